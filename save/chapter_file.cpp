#include "save/chapter_file.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/platform.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "engine/fact.hpp"
#include "flags/show.hpp"
#include "flags/temporary.hpp"
#include "overworld/doors/room_ids.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "save/layout.hpp"
#include "save/new_game.hpp"
#include "save/seal.hpp"
#include "save/trouble.hpp"
#include "sounds/answers.hpp"
#include "text/messages.hpp"

namespace global {
double lastsavedtime = 0, lastsavedlv = 0;
GLOBALS(lastsavedtime, lastsavedlv)
}  // namespace global

namespace {

const Fact<double> takes_in_lost_players{"takes_in_lost_players"};

// The English letters of Rova's name in the show if it was chosen in Japanese: R, O and V as indices in the alphabet.
constexpr int letters_by_default[] = {17, 14, 21};

// A copy of the temporary save, which a defeat returns to. The file itself is shared by all slots, and writing it may fail.
std::vector<std::string> last_temporary_save;

std::vector<std::string> lines_of(const std::string& name) {
    std::vector<std::string> lines;
    const FileHandle file = ossafe_file_text_open_read(name);
    for (; !ossafe_file_text_eof(file); ossafe_file_text_readln(file)) lines.push_back(ossafe_file_text_read_string(file));
    return lines;
}

void remember_last_save() {
    global::lastsavedtime = global::time;
    global::lastsavedlv = global::lv;
}

// Resets the game, then takes over what the file contains.
void replace_game(const SavedGame& saved) {
    snd_free_all();
    const int slot = global::filechoice;
    scr_gamestart();
    global::filechoice = slot;
    saved.take_over();
    remember_last_save();
}

void apply_volumes() {
    apply_effects_volume();
    apply_master_volume();
}

void fit_name_to_language() {
    const bool japanese = global::flag[flag_show_name_is_japanese] == 1;
    for (std::size_t i = 0; i < std::size(letters_by_default); i++)
        global::flag[flag_show_name + i] =
            japanese != is_english() ? global::flag[flag_show_name_as_chosen + i] : Number(is_english() ? letters_by_default[i] : 0);
}

std::string load(const SavedGame& saved) {
    if (!saved.wrong().empty()) return saved.wrong();
    replace_game(saved);
    fit_name_to_language();
    apply_volumes();
    controls_load(global::filechoice);
    global::currentroom = id_of_saved_room(global::currentroom);
    const Room room = scr_dogcheck() ? takes_in_lost_players.where() : scr_get_room_by_id(global::currentroom);
    warn_if_save_failed(scr_tempsave());
    if (room) world::go_to(room);
    else snd_play(snd_wrong);  // debug mode stays here, because the saved room doesn't exist
    return "";
}

}  // namespace

std::string chapter_file(int chapter, int slot) { return fmt::format("filech{}_{}", chapter, slot); }
static std::string own_file(int slot) { return chapter_file(static_cast<int>(global::chapter), slot); }

static SaveFormat own_format() { return {static_cast<int>(global::chapter), global::is_console}; }

// Adds the new lines' checksum. If the old file is damaged or was changed, its backup replaces it first, or the damage would become the next backup.
// The temporary save needs neither, because its file is never read again.
static std::string seal_file(const std::string& name, const std::vector<std::string>& lines) {
    if (ossafe_file_exists(name)) {
        const std::vector<std::string> old = lines_of(name);
        if (!SavedGame(old, own_format()).wrong().empty() || seal::is_broken(name, old)) restore_backup(global::savepath + name);
    }
    return seal::put_on(name, lines_of(name), lines);
}

std::string scr_saveprocess(int slot) {
    remember_last_save();
    const std::string name = own_file(slot);
    const std::vector<std::string> lines = saved_lines(own_format());
    if (!global::is_console && slot != slot::temporary)
        if (const std::string wrong = seal_file(name, lines); !wrong.empty()) return wrong;
    const FileHandle file = ossafe_file_text_open_write(name);
    for (std::size_t i = 0; i < lines.size(); i++) {
        if (i > 0) ossafe_file_text_writeln(file);
        ossafe_file_text_write_string(file, lines[i]);
    }
    return ossafe_file_text_close(file);
}

std::string scr_tempsave() {
    last_temporary_save = saved_lines(own_format());
    return scr_saveprocess(slot::temporary);
}

std::string scr_load() { return is_only_changed() ? stringsetloc("It was changed after it was saved.", "save_changed") : load_changed(); }
bool is_only_changed() {
    const std::string name = own_file(global::filechoice);
    const std::vector<std::string> lines = lines_of(name);
    return seal::is_broken(name, lines) && SavedGame(lines, own_format()).wrong().empty();
}
std::string load_changed() { return load(SavedGame(lines_of(own_file(global::filechoice)), own_format())); }
// Restores all hit points after a defeat, because there may be no save point nearby. After a defeat by the knight, the scene begins when the knight draws
// the sword, not with the ceremony minutes earlier.
std::string scr_tempload() {
    const bool knight_won = global::tempflag[temp::knight_is_fought] == 1;
    const std::string wrong = last_temporary_save.empty() ? scr_load() : load(SavedGame(last_temporary_save, own_format()));
    if (!wrong.empty()) return wrong;
    restore_heroes();
    if (!knight_won) return "";
    global::tempflag[temp::scene_begins_at] = temp::before_the_knights_sword;
    global::tempflag[temp::knight_has_won] += 1;
    return "";
}

static std::string backup(int slot) { return own_file(slot) + ".bak"; }
bool has_backup(int slot) { return ossafe_file_exists(backup(slot)); }
std::string load_backup() { return load(SavedGame(lines_of(backup(global::filechoice)), own_format())); }

SavedGame read_save(int slot) {
    const SavedGame saved(lines_of(own_file(slot)), own_format());
    return saved.wrong().empty() ? saved : SavedGame(lines_of(backup(slot)), own_format());
}

// Old files contain the room's index in the order of rooms.
static const Fact<double> old_place{"index", -1};
int id_of_saved_room(double saved) {
    const int place = static_cast<int>(saved);
    if (place >= 10000) return place;
    for (const Room room : world::rooms())
        if (same(old_place.of(room), place)) return scr_get_id_by_room(room);
    return static_cast<int>(global::chapter) * 10000 + place - 1;
}

bool scr_dogcheck() { return !scr_debug() && !scr_get_room_by_id(global::currentroom); }

std::string scr_load_prev_chapter_file(int chapter) {
    if (chapter != 1 && chapter != 2) return "";
    const std::string name = chapter_file(chapter, global::filechoice);
    const SavedGame saved(lines_of(name), {chapter, global::is_console});
    if (!saved.wrong().empty()) return saved.wrong();
    replace_game(saved);
    if (chapter == 1) global::weapon[12] = global::armor[12] = 0;  // chapter 1's lists had twelve entries and an end mark
    scr_gamestart_chapter_override();
    if (chapter == 2) global::darkzone = 1;
    apply_volumes();
    warn_if_save_failed(scr_tempsave());
    return "";
}
