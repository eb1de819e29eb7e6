/*
 * Saves the running game and prepares what the file menu shows of each slot. `scr_save` goes
 * through the save file, the temporary file, the summary in mg.ini, the secret battle's outcome
 * and the controls, and an error in one doesn't stop the next. For the menu, `scr_loc_load_ini`
 * calls `summary_of` for each slot, which starts from placeholders and replaces them once the save
 * has proved readable.
 */
#include "save/summaries.hpp"

#include <ctime>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "engine/here.hpp"
#include "flags/settings.hpp"
#include "overworld/doors/room_ids.hpp"
#include "party/party.hpp"
#include "save/secret_bosses.hpp"

namespace global {
const std::string versionno = "3.0";
}

namespace {

// Days since 30 December 1899, local time.
double date_now() {
    std::tm local = here::local_time();
    // `timegm` takes the local clock's fields as if they were UTC, so the days change at local
    // midnight. 25569 is the number of days from 30 December 1899 to 1 January 1970: noon on 2
    // January 1970 gives 25570.5.
    return 25569 + static_cast<double>(timegm(&local)) / 86400;
}

std::string write_summary() {
    const std::string section = scr_ini_chapter(static_cast<int>(global::chapter), global::filechoice);
    ossafe_ini_open("mg.ini");
    ini_write(section, "Name", global::truename);
    ini_write(section, "Level", global::lv);
    ini_write(section, "Love", global::llv);
    ini_write(section, "Time", global::time);
    ini_write(section, "Date", date_now());
    ini_write(section, "Room", scr_get_id_by_room(world::room()));
    ini_write(section, "InitLang", global::flag[flag_first_language]);
    ini_write(section, "UraBoss", scr_get_secret_boss_result(static_cast<int>(global::chapter)));
    ini_write(section, "Version", global::versionno);
    return ossafe_ini_close();
}

}  // namespace

// Only an error of the save file itself is returned. The other files are written again by the next save.
std::string scr_save() {
    const int chapter = static_cast<int>(global::chapter);
    const std::string wrong = scr_saveprocess(global::filechoice);
    const auto log_error = [](const std::string& result) {
        if (!result.empty()) note("{}", result);
    };
    log_error(scr_tempsave());
    log_error(write_summary());
    // Opens mg.ini by itself, after `write_summary` has closed it.
    scr_store_ura_result(chapter, global::filechoice, scr_get_secret_boss_result(chapter));
    log_error(controls_save(global::filechoice));
    ossafe_savedata_save();
    return wrong;
}

// Chapter 1 has no chapter number in its sections: slot 0 is "G0" there, but "G_3_0" in chapter 3.
std::string scr_ini_chapter(int chapter, int slot) { return chapter == 1 ? fmt::format("G{}", slot) : fmt::format("G_{}_{}", chapter, slot); }

void scr_set_ini_value(int chapter, int slot, const std::string& key, double value) {
    ossafe_ini_open("mg.ini");
    ini_write(scr_ini_chapter(chapter, slot), key, value);
    ossafe_ini_close();
}

double scr_get_ini_value(int chapter, int slot, const std::string& key) {
    ossafe_ini_open("mg.ini");
    // A missing value is read as 0, so callers can't tell it from a stored 0.
    const double value = ini_read(scr_ini_chapter(chapter, slot), key, 0);
    ossafe_ini_close();
    return value;
}

std::string scr_timedisp(double frames) {
    // Parts of a second are cut off, not rounded. 3665 seconds become 1 hour, 61 % 60 = 1 minute
    // and 5 seconds; the hours have no upper limit.
    const long seconds = static_cast<long>(frames) / world::frames_per_second;
    return fmt::format("{}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

// Reads the save file itself instead of mg.ini, so that the two can't contradict each other.
static Summary summary_of(int slot) {
    // A slot whose file is gone still counts as existing if it has a backup.
    Summary it{.exists = ossafe_file_exists(chapter_file(static_cast<int>(global::chapter), slot)) || has_backup(slot)};
    it.name = it.exists ? fmt::format("FILE{}", slot) : stringsetloc("[EMPTY]", "file_empty");
    it.place = "------------";
    it.time = "--:--";
    const SavedGame saved = read_save(slot);
    // A save that can't be read keeps the placeholders, but shows as "FILE" and its number instead
    // of as empty.
    if (!saved.wrong().empty()) return it;
    // Works only after the check above, because the value is dereferenced without a test, and
    // `std::get` throws if it isn't a number.
    const auto number = [&saved](const SavedGame::Place& variable) { return std::get<double>(*saved.value_of(variable)); };
    it.name = std::get<std::string>(*saved.value_of(&global::truename));
    if (it.name.empty()) it.name = global::lcharname;  // a playthrough that began with this chapter has no chosen name
    it.time = scr_timedisp(number(&global::time));
    it.level = static_cast<int>(number(&global::lv));
    it.place = scr_roomname(scr_get_room_by_id(id_of_saved_room(number(&global::currentroom))));
    return it;
}

// The slots are listed by hand. With a greater `own_slots`, this would still compile, and the
// further slots would have blank summaries.
std::array<Summary, slot::own_slots> scr_loc_load_ini() { return {summary_of(0), summary_of(1), summary_of(2)}; }
