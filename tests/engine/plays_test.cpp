/*
 * Tests plays from the outside: each test writes a play's text, runs it in a new process and reads
 * what that printed or drew. Plays::run() starts this same program with a command line for plays,
 * and run_test_plays() handles it there, with obj_photographer as the whole game. The two sides
 * share only the test folder, which holds the assets, the play, its output and its pictures, so
 * one Plays object can carry results from one run to the next.
 */
#include <doctest/doctest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>

#include "engine/draw/png.hpp"
#include "engine/engine.hpp"
#include "engine/files.hpp"
#include "engine/plays/copy.hpp"
#include "engine/program.hpp"
#include "tests/folder.hpp"

// Copies its second frame to `photo`, and paints `wall` over a copy of `sketch`, and `page` over `print`, a copy of frame 100 that is freed then.
// From frame 400 on, it draws `photo`, `wall` and `page` over another colour.
struct obj_photographer : Object<obj_photographer> {
    draw::Surface photo, sketch{2, 1}, wall{2, 1}, print, page{2, 1};
    // Plays read and set both by name. `wait` has no effect on drawing but changes the speed in
    // step(), which makes two runs differ.
    int age = 0, wait = 0;
    void draw() override {
        age++;
        draw::state().colour = age < 400 ? colour::red : colour::blue;
        draw::rectangle(0, 0, 639, 479);
        if (age == 2) draw::copy_frame(photo);
        // Pixel 0 is lime here, and `wall` copies it at 200. Painting the sketch black at 300 must
        // not reach that copy.
        if (age == 20) paint(sketch, 0, colour::lime);
        if (age == 200) paint(wall, 1, colour::white, &sketch);
        if (age == 300) paint(sketch, 0, colour::black);
        if (age == 100) draw::copy_frame(print);
        // Drawing `print` at the corner leaves one pixel of the red frame beside the white one.
        // The surface is freed right after, so what `page` shows can't depend on it later.
        if (age == 200) paint(page, 1, colour::white, &print), print.free();
        // Half as wide, the photo covers x from 0 to 319 and leaves the blue on the right visible.
        if (age >= 400) draw::surface(photo, 0, 0, {0.5, 1});
        if (age >= 400) draw::surface(wall, 400, 0, {1, 1});
        if (age >= 400) draw::surface(page, 410, 0, {1, 1});
    }
    static void paint(const draw::Surface& on, int x, Colour colour, const draw::Surface* first = nullptr) {
        // Drawing goes to `on` as long as this object lives, which is to the end of the function.
        const draw::Onto it(on);
        draw::clear(colour::black, 0);
        // Drawn before the point, so that the point stays on top.
        if (first) draw::surface(*first, 0, 0);
        draw::state().colour = colour;
        draw::point(x, 0);
    }
    void step() override { x += wait == 0 ? 2 : 3; }
    FIELDS(age, wait)
};

namespace {

class Plays {
public:
    Plays() {
        // 16 x 12 tiles of 40 give 640 x 480, the area that obj_photographer fills.
        std::ofstream(folder / "rooms/room_test.tmj") << R"({"width":16,"height":12,"tilewidth":40,"tileheight":40,"layers":[]})";
        std::ofstream(folder / "pictures.tsv") << "name\n";
    }

    // Runs a play in a process of its own and returns the output.
    std::string run(const std::string& play, std::vector<std::string> options = {}) const {
        // The stream is a temporary and closes at the end of the statement, so the play is
        // complete before the new process reads it.
        std::ofstream(folder / "some.play") << play;
        options.insert(options.begin(), {"mossgrove-tests", "plays"});
        options.insert(options.end(), {"--assets", folder, folder / "some.play"});
        std::vector<char*> words;
        // These pointers lead into the strings of `options`, which therefore mustn't change any
        // more. execv() needs the null at the end.
        for (std::string& option : options) words.push_back(option.data());
        words.push_back(nullptr);
        // Text still in the buffer would exist in both processes after the fork and could appear
        // twice.
        std::cout.flush();
        // Starts the program again instead of only forking: after a fork, a graphics driver that another test has used no longer works.
        if (fork() == 0) {
            // Open files survive execv(), so what the new program prints goes into this file.
            std::freopen((folder / "said").c_str(), "w", stdout);
            execv("/proc/self/exe", words.data());
            // Reached only if execv() fails. It leaves without running the exit handlers taken
            // over from the parent.
            _exit(1);
        }
        ::wait(nullptr);
        // The process has ended by now, so its output is complete. Its exit status isn't kept, and
        // callers judge a run by the text alone.
        std::ostringstream said;
        said << std::ifstream(folder / "said").rdbuf();
        return said.str();
    }
    TestFolder folder;
};

bool has(const std::string& text, const std::string& part) { return text.find(part) != std::string::npos; }

// Plays each line in a copy of the game. The copy removes its saved file, which must not affect the play's own file.
void tries(const std::string& line, const std::function<void(const std::string&)>& play) {
    const std::filesystem::path saved = files::user_folder() + "/saved";
    std::ofstream(saved) << "by the play";
    // True only in the copy. Both processes go on from here with the same variables.
    if (begin_copy()) {
        play(line);
        // Asks for the folder again instead of using `saved`, since the copy has one of its own.
        // remove() returns false if there was no file, so this also checks that the copy received
        // one.
        if (!std::filesystem::remove(files::user_folder() + "/saved")) throw std::runtime_error("the copy has no saved file");
        end_copy();
    }
    failed_copies();  // waits for the copy's end
    if (!std::filesystem::exists(saved)) throw std::runtime_error("the play's own file is gone");
}

}  // namespace

int run_test_plays(int argc, char** argv) {
    Program program;
    program.title = "test";
    program.start = [](const Program&) {
        // Persistent, so that it survives the change to the play's room on the next line.
        make<obj_photographer>()->persistent = true;
        world::go_to(Room("room_test"));
    };
    // Entered under the name that the option --manners picks.
    program.manners = {{"tries", tries}};
    return run_plays(program, argc, argv);
}

TEST_CASE("a play's picture contains what the game copied from the frame or painted on surfaces long before") {
    const Plays plays;
    // Required, because without a passed play there may be no picture to read.
    REQUIRE(has(plays.run("wait 500\npicture late.png"), "1 passed"));
    const Image late = read_png(plays.folder / "pictures/late.png");
    const auto colour_at = [&late](int x, int y) { return rgb(late.at(x, y)[0], late.at(x, y)[1], late.at(x, y)[2]); };
    CHECK(colour_at(100, 100) == colour::red);
    CHECK(colour_at(500, 100) == colour::blue);
    // Lime and white come from `wall` at 400 and 401, and the red at 410 is what remains of the
    // freed `print`.
    CHECK(colour_at(400, 0) == colour::lime);
    CHECK(colour_at(401, 0) == colour::white);
    CHECK(colour_at(410, 0) == colour::red);
}

TEST_CASE("a sheet has small pictures of those frames in which something has changed") {
    const Plays plays;
    REQUIRE(has(plays.run("wait 500", {"--sheets", plays.folder / "sheets"}), "1 passed"));
    const Image sheet = read_png(plays.folder / "sheets/some_001.png");
    // Five pictures in a row, each 320 wide, half the size of a frame.
    REQUIRE(sheet.width == 5 * 320);
    CHECK(sheet.at(100, 100)[0] == 255);  // red, then blue, and no third picture
    // 620 is 300 within the second small picture, or 600 in the frame, to the right of the photo
    // and therefore blue.
    CHECK(sheet.at(620, 100)[2] == 255);
    CHECK(sheet.at(740, 100)[2] == 0);
}

TEST_CASE("a trace reports instances at other places than before, until it is renewed") {
    const Plays plays;
    // The second play moves by 3 instead of 2 per frame and so differs from the stored trace in
    // the first frame already.
    const std::string same = "trace obj_photographer 20 frames", other = "wait 5\nset obj_photographer.wait = 1\n" + same;
    CHECK(has(plays.run(same), "there is no"));
    // Stores the trace in the test folder, where the next runs find it. That is why all of them
    // use one Plays object.
    CHECK(has(plays.run(same, {"--renew"}), "1 passed"));
    CHECK(has(plays.run(same), "1 passed"));
    CHECK(has(plays.run(other), "frame 1 of 20"));
    CHECK(has(plays.run(other, {"--renew"}), "1 passed"));
    CHECK(has(plays.run(other), "1 passed"));
}

TEST_CASE("a play that waits in vain reports its condition") {
    const std::string said = Plays().run("press enter until obj_photographer.age == 1000, at most 20");
    CHECK(has(said, "waited 20 frames for obj_photographer.age == 1000, but: "));
}

TEST_CASE("a failure in a copy of the game fails the play, and the copy has save files of its own") {
    const Plays plays;
    CHECK(has(plays.run("expect obj_photographer.wait == 0", {"--manners", "tries"}), "1 passed"));
    CHECK(has(plays.run("expect obj_photographer.wait == 1", {"--manners", "tries"}), "1 failed"));
}

TEST_CASE("A play's conditions: `and` binds more tightly than `or`, and flags, things and points of the story have names") {
    const Plays plays;
    struct Case {
        const char* condition;
        bool holds;
    };
    // With `or` binding more tightly, this would be (true or false) and false, and fail.
    const Case cases[] = {{"1 == 1 or 1 == 2 and 1 == 3", true},
                          {"1 == 2 and 1 == 1 or 1 == 3", false},
                          {"global.flag[582] == 7 and flag.encounters[2] == 7 and flag.encounters == 0", true},
                          {"global.plot == plot.awake and plot.awake == 10", true},
                          {"global.item[0] == item.dark_candy and item.dark_candy == 1", true},
                          {"global.item[0] == item.that_nobody_knows", false},
                          {"flag.that_nobody_knows == 0", false},
                          {"room != room_that_nobody_knows", false},
                          {"heard(\"that_nobody_knows.ogg\") == 0", false},
                          {"seen(\"spr_that_nobody_knows\") == 0", false}};
    for (const Case& it : cases) {
        CAPTURE(it.condition);
        const std::string said =
            plays.run(std::string("set flag.encounters[2] = 7\nset plot = plot.awake\nset item[0] = item.dark_candy\nexpect ") + it.condition);
        CHECK(has(said, "1 passed") == it.holds);
    }
}

TEST_CASE("the checksum of what is seen differs if two runs differ") {
    const Plays plays;
    const auto sum_after = [&](const std::string& lines) {
        const std::string said = plays.run("set obj_photographer.sprite = \"spr_anything\"\n" + lines + "print sum");
        // Keeps the first line only, the one with the sum.
        return said.substr(0, said.find('\n'));
    };
    const std::string sum = sum_after("wait 9\n");
    // Makes sure that the comparisons below are between sums and not between two error messages.
    CHECK(has(sum, "sum = "));
    CHECK(sum_after("wait 9\n") == sum);
    // After 9 frames at 3 instead of 2 per frame, the instance is 9 further to the right, and the
    // sum has to show it.
    CHECK(sum_after("set obj_photographer.wait = 1\nwait 9\n") != sum);
}
