// Tests saves: their format, which other programs rely on, and what happens when something goes wrong.
#include <doctest/doctest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "core/controls.hpp"
#include "core/storage.hpp"
#include "flags/battle.hpp"
#include "flags/temporary.hpp"
#include "save/layout.hpp"
#include "tests/save/saves.hpp"

// The declaration is enough, because the test makes the dialog by its type and reads its text by
// the field's name.
struct obj_savemenu;

namespace {

// Two games are compared by the lines they would save, so a difference in a value that isn't saved
// doesn't show here.
std::vector<std::string> state() { return saved_lines({}); }

}  // namespace

TEST_CASE("every saved value has its line") {
    Saves saves;
    change_saved_values(77);
    struct {
        SaveFormat format;
        std::size_t lines;
        std::vector<std::pair<std::size_t, const char*>> values;  // by the number of the line, from 1
    } const cases[] = {
        {{3, false}, 3055, {{1, "Tuesday"},      {7, "g"},           {8, "2"},      {11, "77"},  {17, "10"},      {17 + 62, "11"},  {17 + 62 + 49, "0.1"},
                            {17 + 62 + 61, "1"}, {327, "100"},       {331, "100"},  {332, "1"},  {356, "200"},    {357, "300"},     {451, "347"},
                            {452, "400"},        {523, "471"},       {525, "250"},  {526, "2"},  {536, "0"},      {537, "500"},     {538, "600"},
                            {553 + 16, "0.85"},  {553 + 700, "177"}, {3052, "434"}, {3053, "0"}, {3054, "30097"}, {3055, "1234567"}}},
        {{3, true},
         308,
         {{2, R"(["a","b","","d, e","\"f\"","g"])"},
          {3, "2"},
          {12, "[10,11,12,13,14]"},
          {73, "0"},
          {22 + 52 + 39, "0.1"},
          {22 + 52 + 51, "1"},
          {282, "100"},
          {285, "[0,1,2,3,4,5,6,7,8,9,10,11,12]"},
          {303, "[500,501,502,503,504,505,506,507]"},
          {304, "[600,601,602,603,604,605,606,607]"},
          {308, "1234567"}}},
        {{1, false},
         10318,
         {{17 + 54, "11"},
          {17 + 54 + 53, "1"},
          {233, "100"},
          {236, "0"},
          {237, "100"},
          {238, "200"},
          {239, "300"},
          {240, "1"},
          {288, "0"},
          {301, "500"},
          {317 + 700, "177"},
          {10316, "0"},
          {10318, "1234567"}}},
        {{1, true}, 223, {{223, "1234567"}}},
    };
    for (const auto& it : cases) {
        CAPTURE(it.format.chapter);
        CAPTURE(it.format.console);
        const std::vector<std::string> lines = saved_lines(it.format);
        // Must stop the test if it fails, because the loop below indexes the lines without a
        // check, up to the last one.
        REQUIRE(lines.size() == it.lines);
        for (const auto& [line, value] : it.values) {
            CAPTURE(line);
            CHECK(lines[line - 1] == value);
        }
    }
}

TEST_CASE("loading restores everything that was saved, and resets the rest") {
    for (const System system : {System::linux_desktop, System::ps5}) {
        Saves saves;
        pretend_system(system);
        global::filechoice = 2;
        // With 0.3, nearly all flags are fractions without an exact binary form, so the comparison
        // also covers how numbers are written and read back.
        change_saved_values(0.3);
        const std::vector<std::string> before = state();
        REQUIRE(scr_save() == "");
        scr_gamestart();
        // Set after the new game has begun, so that only the load can clear it.
        global::tempflag[temp::knight_is_fought] = 1;
        global::filechoice = 2;
        REQUIRE(scr_load() == "");
        CHECK(state() == before);
        CHECK(global::filechoice == 2);
        // change_saved_values has filled this flag, but 2499 is the last one in the file, so it
        // must be 0 again after loading.
        CHECK(global::flag.all[2500] == 0);
        CHECK(global::othername[6] == "");
        CHECK(global::tempflag[temp::knight_is_fought] == 0);
        CHECK(!scr_loc_load_ini()[1].exists);
    }
}

// The ids and indices are in the table that the constructor of Saves writes: 98 is the index of
// room 30097, and 20001 is an id itself. 5 is neither, so the player ends up in room 30004, the
// one that scr_dogcheck reports.
TEST_CASE("a save's room is found by its id, that of an older save by its index") {
    constexpr struct { int saved, found; } cases[] = {{30097, 30097}, {98, 30097}, {20001, 20001}, {5, 30004}};
    for (const auto& it : cases) {
        CAPTURE(it.saved);
        Saves saves;
        global::currentroom = it.saved;
        REQUIRE(scr_tempsave() == "");
        REQUIRE(scr_tempload() == "");
        CHECK(global::currentroom == it.found);
        CHECK(scr_dogcheck() == (it.found == 30004));
        CHECK(world::leaving());
    }
}

// Slot 1 with 55 gold stands for the other game, slot 0 with 77 for the player's. doctest runs the
// test once for each subcase, and both times filech3_9 holds the game with 55 at the moment of the
// defeat. The load must still bring back 77.
TEST_CASE("a defeat loads the player's own game, whatever is in the shared file") {
    Saves saves;
    const auto plays = [](int slot, double money) {
        global::filechoice = slot;
        change_saved_values(money);
    };
    plays(1, 55);
    REQUIRE(scr_save() == "");
    const std::string of_another = *files::read(global::savepath + "filech3_9");
    SUBCASE("the disk is full") {
        plays(0, 77);
        files::inject_faults([] { return ENOSPC; });
        CHECK(scr_tempsave() != "");
        files::inject_faults(nullptr);
    }
    SUBCASE("another game runs on the same folder") {
        plays(0, 77);
        REQUIRE(scr_tempsave() == "");
        REQUIRE(files::write(global::savepath + "filech3_9", of_another) == "");
    }
    // Gold is changed to show that the load restores it, the count of losses to show that the load
    // leaves it alone.
    global::gold = 0;
    globals::find("dezodalosscount")->write(2.0);
    REQUIRE(scr_tempload() == "");
    CHECK(number_of(globals::find("dezodalosscount")->read()) == 2);  // makes the next try easier
    CHECK(same(global::gold, 77));
    CHECK(global::filechoice == 0);
    CHECK(same(global::hp[who::rova], global::maxhp[who::rova]));
    CHECK(global::tempflag[temp::knight_has_won] == 0);  // only a defeat by the knight counts
}

// The folder still has the save with 55 gold and the name Tuesday. After begin_story, a defeat
// must lead to no gold, no name and the room that the table marks as the story's beginning.
TEST_CASE("a defeat before the first save restarts the new game, and doesn't load the game before") {
    Saves saves;
    change_saved_values(55);
    REQUIRE(scr_save() == "");
    scr_gamestart();
    begin_story(0);
    global::gold = 3;
    REQUIRE(scr_tempload() == "");
    CHECK(same(global::gold, 0));
    CHECK(global::truename == "");
    CHECK(global::currentroom == 30097);
}

TEST_CASE("the summary of saves that all chapters share is restored after a power cut") {
    Saves saves;
    change_saved_values(1);
    // The second save is needed for a backup of mg.ini, from which the summary can be restored.
    for (int twice = 0; twice < 2; twice++) REQUIRE(scr_save() == "");
    for (const std::string& damage : {std::string(), std::string(900, '\0')}) {
        std::ofstream(global::savepath + "mg.ini", std::ios::binary) << damage;
        CHECK(scr_get_ini_value(3, 0, "Time") == global::time);
        // Damaged once more, because the read above may have repaired the file. This time a write
        // comes first, and it must start from the backup's values, or Time would be gone.
        std::ofstream(global::savepath + "mg.ini", std::ios::binary) << damage;
        scr_set_ini_value(3, 0, "SideB", 1);  // the next write doesn't lose it either
        CHECK(scr_get_ini_value(3, 0, "Time") == global::time);
    }
}

TEST_CASE("the title shows what each save contains, whatever happened to the files beside it") {
    Saves saves;
    global::filechoice = 2;
    // The save with level 3 becomes the backup when the one with level 4 is written, so the level
    // tells which of the two files the title has read.
    for (const double level : {3, 4}) {
        change_saved_values(level);
        global::lv = level;
        REQUIRE(scr_save() == "");
    }
    const auto told = [] {
        const Summary it = scr_loc_load_ini()[2];
        return fmt::format("{}, {}, {}, {}", it.name, it.level, it.time, it.place);
    };
    const std::string place = scr_roomname(scr_get_room_by_id(30097));
    // The time is counted in frames, 30 a second: 1234567 / 30 is 41152 seconds, or 11:25:52.
    CHECK(told() == "Tuesday, 4, 11:25:52, " + place);
    // With the summary and its backup both unreadable, the same text can only come from the save
    // itself.
    for (const char* name : {"mg.ini", "mg.ini.bak"}) std::ofstream(global::savepath + name) << "[damaged";
    CHECK(told() == "Tuesday, 4, 11:25:52, " + place);
    // If the save's file is missing, the title shows the backup. The slot still counts as taken, so that a new game doesn't replace it unasked.
    files::remove(global::savepath + "filech3_2");
    CHECK(told() == "Tuesday, 3, 11:25:52, " + place);
    CHECK(scr_loc_load_ini()[2].exists);
    CHECK(scr_load() != "");
    CHECK(load_backup() == "");
}

TEST_CASE("unfinished files of a killed game are removed at the next start, those of a running game aren't") {
    Saves saves;
    const pid_t child = fork();
    if (child == 0) _exit(0);
    // Until it is waited for, a child that has ended keeps its process id and would still look
    // like a running game.
    waitpid(child, nullptr, 0);
    // The number in the name is the process id of the game that was writing. my.new has none, so
    // it isn't the game's to delete.
    const std::string killed = fmt::format("filech3_0.{}.new", child), alive = fmt::format("filech3_0.{}.new", getpid());
    for (const std::string& name : {killed, alive, std::string("my.new")}) std::ofstream(global::savepath + name) << "half";
    files::use_folder(global::savepath);
    CHECK(!files::exists(global::savepath + killed));
    CHECK(files::exists(global::savepath + alive));
    CHECK(files::exists(global::savepath + "my.new"));
}

TEST_CASE("a save that was changed by hand isn't loaded without notice, but the player can choose it") {
    Saves saves;
    global::filechoice = 0;
    for (const double money : {55, 77}) {
        change_saved_values(money);
        REQUIRE(scr_save() == "");
    }
    const std::string path = global::savepath + "filech3_0", whole = *files::read(path);
    const std::size_t money = whole.find("\r\n77\r\n");
    // The match begins at the line break before 77, so skipping 4 characters drops the break and
    // both digits. The new text has the same length and line ends as the old one, and only the
    // checksum can tell that it was changed.
    const std::string text = whole.substr(0, money) + "\r\n99" + whole.substr(money + 4);
    std::ofstream(path, std::ios::binary) << text;
    CHECK(scr_load() != "");
    CHECK(is_only_changed());
    REQUIRE(load_backup() == "");
    CHECK(same(global::gold, 55));
    REQUIRE(load_changed() == "");
    CHECK(same(global::gold, 99));
    REQUIRE(scr_save() == "");  // once saved, the changed game is valid again
    CHECK(scr_load() == "");
    SUBCASE("a save without a checksum is trusted") {
        std::ofstream(path, std::ios::binary) << whole;
        // The checksum there belongs to the game with 99 gold, saved a moment ago, and would
        // refuse this text.
        files::remove(path + ".sum");
        CHECK(scr_load() == "");
        CHECK(same(global::gold, 77));
    }
}

TEST_CASE("two games can save into one folder at the same time") {
    Saves saves;
    const auto saves_often = [](double money) {
        // The count becomes the child's exit status, which keeps only 8 bits. 40 rounds fit; 256
        // failures would look like none.
        int failed = 0;
        for (int i = 0; i < 40; i++) {
            change_saved_values(money);
            failed += scr_save() != "";
        }
        return failed;
    };
    global::filechoice = 0;
    std::fflush(stdout);
    const pid_t other = fork();
    // _exit skips the destructors, so the child doesn't clean up the folder that the parent still
    // uses.
    if (other == 0) _exit(saves_often(2));
    const int failed = saves_often(1);
    int status = 0;
    waitpid(other, &status, 0);
    CHECK(failed == 0);
    CHECK(status == 0);
    REQUIRE(scr_load() == "");
    const std::vector<std::string> found = state();
    // Either game may have saved last. The seed is also the gold, so the loaded gold is enough to
    // rebuild the complete game of that process. A mixture of the two would differ in its flags.
    change_saved_values(global::gold);
    CHECK(found == state());
}

TEST_CASE("values that another game has written while a file was open are kept") {
    Saves saves;
    scr_set_ini_value(3, 0, "Time", 1);
    ossafe_ini_open("mg.ini");
    ini_write(scr_ini_chapter(3, 0), "Time", 2);
    const pid_t other = fork();
    // The child writes slot 1 while the parent has the file open with its own change to slot 0. If
    // closing wrote back everything as it was read at opening, the 3 would be lost.
    if (other == 0) _exit((scr_set_ini_value(3, 1, "Time", 3), 0));
    waitpid(other, nullptr, 0);
    ossafe_ini_close();
    CHECK(same(scr_get_ini_value(3, 0, "Time"), 2));
    CHECK(same(scr_get_ini_value(3, 1, "Time"), 3));
}

// Each process writes only its own slot and reads it back at once. A wrong number means that the
// other one has written the whole file from an older copy.
TEST_CASE("two games that update the title's summary in turns don't reset each other's time") {
    Saves saves;
    const auto sets_back = [](int slot) {
        int times = 0;
        for (double time = 1; time < 60; time++) {
            scr_set_ini_value(3, slot, "Time", time);
            times += !same(scr_get_ini_value(3, slot, "Time"), time);
        }
        return times;
    };
    std::fflush(stdout);
    const pid_t other = fork();
    if (other == 0) _exit(sets_back(1));
    CHECK(sets_back(0) == 0);
    int status = 0;
    waitpid(other, &status, 0);
    CHECK(status == 0);
}

// Saves another game in a process that is killed at the given step of its writing. Returns false if it was killed, true if the save was finished before.
static bool saves_until(int step) {
    const pid_t child = fork();
    if (child == 0) {
        change_saved_values(2);
        // Step 0 ends the process at the first call, step 1 at the second. The comma only gives
        // both branches the type int, and 0 lets the writing go on. The hook is set in the child
        // alone, so the parent's writes aren't affected.
        files::inject_faults([left = step]() mutable { return left-- == 0 ? (_exit(1), 0) : 0; });
        _exit(scr_save() == "" ? 0 : 2);
    }
    int status = 0;
    waitpid(child, &status, 0);
    REQUIRE(WIFEXITED(status));
    // 2 means that the save itself reported an error, which is neither a kill nor a finished save.
    REQUIRE(WEXITSTATUS(status) != 2);
    return WEXITSTATUS(status) == 0;
}

TEST_CASE("if the game is killed during a save, either the old save or the new one is complete") {
    Saves saves;
    const std::vector<std::string> mine = (change_saved_values(1), state());
    REQUIRE(scr_save() == "");
    REQUIRE(scr_save() == "");  // from now on there are backups to write, too
    const std::vector<std::string> next = (change_saved_values(2), state());
    int deaths = 0;
    // Each round puts game 1 back and lets the next save live one step longer, until it finishes
    // before the kill. The finishing round is counted too, so 24 steps make 25.
    for (bool finished = false; !finished; deaths++) {
        global::filechoice = 0;
        change_saved_values(1);
        REQUIRE(scr_save() == "");
        finished = saves_until(deaths);
        CAPTURE(deaths);
        scr_gamestart();
        REQUIRE(scr_load() == "");
        const std::vector<std::string> found = state();
        // Before the end either game is fine, but it must be one of them entirely. Once the save
        // has finished, only the new game will do.
        CHECK((found == next || (!finished && found == mine)));
        CHECK(scr_get_ini_value(3, 0, "Time") == global::time);
    }
    CHECK(deaths > 20);  // four files, six steps each
}

TEST_CASE("a save with a flag number out of range is refused") {
    const Saves saves;
    change_saved_values(1);
    // The flags are numbered from 0 to 9998, so this is the first number out of range. Saving
    // accepts it, and the load has to notice.
    global::flag[flag_outcome_goes_to] = 9999;
    REQUIRE(scr_save() == "");
    CHECK(scr_load() != "");
}

TEST_CASE("a damaged save never replaces the good backup") {
    Saves saves;
    bool finished = false;
    for (int deaths = 0; !finished; deaths++) {
        global::filechoice = 0;
        change_saved_values(1);
        for (int twice = 0; twice < 2; twice++) REQUIRE(scr_save() == "");
        // The backup is still good at this point. If the next save turned this damaged file into
        // the backup before the new one was in place, a kill between the two would leave nothing
        // to load.
        std::ofstream(global::savepath + "filech3_0") << "damaged";
        finished = saves_until(deaths);
        CAPTURE(deaths);
        CHECK((scr_load().empty() || load_backup().empty()));
    }
}

TEST_CASE("if the disk gets full at any step of a save, the player is told whether it was written") {
    Saves saves;
    change_saved_values(1);
    REQUIRE(scr_save() == "");
    int told = 0;
    for (int step = 0; step < 30; step++) {
        // Unlike a kill at one step, the error stays: every call from this step on fails, as on a
        // disk that remains full.
        files::inject_faults([left = step]() mutable { return left-- > 0 ? 0 : ENOSPC; });
        change_saved_values(step + 2);
        const bool written = scr_save().empty();
        files::inject_faults(nullptr);
        CAPTURE(step);
        REQUIRE(scr_load() == "");
        // Each round has its own amount of gold, so a save from an earlier round can't pass for
        // this one. The amount must be there exactly if scr_save reported success.
        CHECK(same(global::gold, step + 2) == written);
        told += !written;
    }
    // Both limits make sure that the 30 rounds have covered failed saves as well as written ones.
    CHECK(told > 5);
    CHECK(told < 20);
}

TEST_CASE("an error while saving is shown, and the old save stays") {
    constexpr struct {
        int error;
        const char* told;
    } cases[] = {{ENOSPC, "The disk is full."}, {EACCES, "No right to write there."}};
    for (const auto& it : cases) {
        Saves saves;
        change_saved_values(1);
        REQUIRE(scr_save() == "");
        change_saved_values(2);
        files::inject_faults([&] { return it.error; });
        const Ref<> dialog = make<obj_savemenu>();
        for (int i = 0; i < 8; i++) saves.world.run();  // at first, it ignores confirm
        input::Devices confirm;
        confirm.keys['Z'] = true;
        input::frame(confirm);
        saves.world.run();
        FieldList fields;
        dialog->fields(fields);
        CHECK(text_of(fields.find("wrong")->read()) == std::string(it.told) + "\n" + global::savepath);
        files::inject_faults(nullptr);
        REQUIRE(scr_load() == "");
        CHECK(same(global::gold, 1));
        // Releases the key, so that the next case's confirm is a new press.
        input::frame({});
    }
}
