#include "save/new_game.hpp"

#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "overworld/room_ids.hpp"
#include "party/equipment.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"
#include "rooms.hpp"
#include "save/chapter_file.hpp"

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

// What Rova doesn't take along into this chapter.
constexpr int light_items[] = {light::hot_chocolate, light::bouquet, light::egg, light::cards, light::heart_candy};
constexpr int key_items[] = {key::egg,     key::broken_cake, key::broken_key_a, key::door_key, key::broken_key_b,  key::broken_key_c, key::dizura, key::rozozi_vuzod,
                             key::empty_disk, key::loaded_disk, key::key_gen,      key::ravorezodo, key::pure_crystal};

constexpr struct {
    std::size_t who;
    double hp, at, mag;
} grown[] = {{who::rova, 160, 14, 0}, {who::daroz, 190, 18, 2}, {who::duzazi, 140, 12, 11}};

void set(std::span<const Flag> flags) {
    for (const Flag& flag : flags) global::flag[flag.number] = flag.value;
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
    apply_equipment();
    apply_master_volume();
}

void scr_gamestart_chapter_override() {
    global::plot = 0;
    global::party = {who::rova, who::nobody, who::nobody};
    for (const int id : light_items) scr_litemremove(id);
    global::phone[1] = global::phone[2] = 0;
    for (const int id : key_items) scr_keyitemremove(id);
    scr_itemremove(item::manual);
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
