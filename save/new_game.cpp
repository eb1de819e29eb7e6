#include "save/new_game.hpp"

#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "engine/engine.hpp"
#include "overworld/rooms.hpp"
#include "party/party.hpp"
#include "save/chapter_file.hpp"

#include <rooms.hpp>

namespace {

struct Flag {
    std::size_t number;
    double value;
};

constexpr Flag settings[] = {
    {7, 0},      // the field menu may be opened
    {9, 1},      // battles have their own music
    {10, 1},     // holding the menu button hurries texts
    {16, 0.85},  // volume of music
    {17, 0.6},   // volume of everything
    {20, 0},     // cue of the text writer
    {21, 0},     // frames that the player stands still behind a door
    {31, 1},     // silent feet
    {32, 0},     // remarks about items
};
constexpr Flag starts[] = {
    {15, 1},  // volume of effects
    {457, 1},
    // Enemies of the earlier chapters that were recruited, by 600 + type, and who of them sits in the cafe.
    {605, 1}, {606, 1}, {611, 1}, {613, 1}, {614, 1}, {615, 1}, {622, 1}, {623, 1}, {632, 1}, {633, 1}, {636, 1}, {642, 1},
    {800, 15}, {801, 5}, {802, 6}, {803, 5},
};
constexpr std::size_t ranks[] = {1173, 1174, 1194, 1196, 1198};  // of the show's rounds and challenges
constexpr std::size_t storage_size = 64;                      // a flag, too
constexpr double least_storage = 24;
constexpr std::size_t machine_parts = 220;  // three shapes, then three colours: a quiz asks for them

constexpr int left_behind[] = {1, 4, 8, 9, 10};                                    // light-world items
constexpr int keys_left_behind[] = {2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 14, 15};
constexpr int manual = 4;

constexpr struct {
    std::size_t who;
    double hp, at, mag;
} grown[] = {{who::rova, 160, 14, 0}, {who::daroz, 190, 18, 2}, {who::duzazi, 140, 12, 11}};

void set(std::span<const Flag> flags) {
    for (const Flag& flag : flags) global::flag[flag.number] = flag.value;
}

// Takes the first of its kind out; those behind it move up. A bag's last entry is its end mark.
template <class Bag>
void take_out(Bag& bag, int id) {
    const auto end = bag.end() - 1, found = std::find(bag.begin(), end, id);
    if (found == end) return;
    std::move(found + 1, end, found);
    *(end - 1) = 0;
}

}  // namespace

void scr_gamestart() {
    // Not part of a playthrough: marks that last as long as the program runs, and debug mode.
    const auto marks = global::tempflag;
    const int debug = global::debug;
    globals::reset();
    global::tempflag = marks;
    global::tempflag[93] = 0;  // the confrontation with the knight is over; later defeats are ordinary ones
    global::debug = debug;

    scr_initialize_charnames();
    set(starts);
    for (std::size_t part = 0; part < 3; part++) {
        global::flag[machine_parts + part] = chance::whole(0, 3);
        global::flag[machine_parts + 3 + part] = chance::whole(0, 30);
    }
    scr_gamestart_chapter_override();
    apply_master_volume();
}

void scr_gamestart_chapter_override() {
    global::plot = 0;
    global::party = {who::rova, who::nobody, who::nobody};
    for (const int id : left_behind) take_out(global::litem, id);
    global::phone[1] = global::phone[2] = 0;
    for (const int id : keys_left_behind) take_out(global::keyitem, id);
    take_out(global::item, manual);
    global::flag[storage_size] = std::max<double>(global::flag[storage_size], least_storage);
    for (const std::size_t rank : ranks) global::flag[rank] = 0;
    for (const auto& hero : grown) {
        global::hp[hero.who] = global::maxhp[hero.who] = hero.hp;
        global::at[hero.who] = hero.at;
        if (hero.mag > 0) global::mag[hero.who] = hero.mag;
    }
    set(settings);
}

std::string begin_story(int slot) {
    global::filechoice = slot;
    global::darkzone = 1;
    // Written before the first defeat can load it: the last temporary save may be another playthrough's.
    global::currentroom = scr_get_id_by_room(room_dw_couch_overworld_intro);
    world::go_to(room_dw_couch_overworld_intro);
    return scr_tempsave();
}

std::string scr_timedisp(double frames) {
    const long seconds = static_cast<long>(frames) / world::frames_per_second;
    return fmt::format("{}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}
