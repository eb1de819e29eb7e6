/*
 * Builds the state in which this chapter begins. scr_gamestart() resets everything, fills in what
 * the earlier chapters would have left behind, and then runs scr_gamestart_chapter_override(),
 * which takes away old items and sets the party, its stats and the settings. begin_story() is the
 * last step: it picks the slot, enters the first room and makes the temporary save, so the state
 * has to be complete before it.
 */
#include "save/new_game.hpp"

#include "core/fresh.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"
#include "engine/fact.hpp"
#include "flags/battle.hpp"
#include "flags/board.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/minigames.hpp"
#include "flags/overworld.hpp"
#include "flags/party.hpp"
#include "flags/plot.hpp"
#include "flags/settings.hpp"
#include "flags/show.hpp"
#include "flags/temporary.hpp"
#include "flags/texts.hpp"
#include "overworld/doors/room_ids.hpp"
#include "party/equipment.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"
#include "save/chapter_file.hpp"
#include "save/trouble.hpp"

namespace {

struct Start {
    Flag flag;
    double value;
};

constexpr Start settings[] = {
    {flag_menu_shut, 0},       {flag_battle_music, battle_music::by_battle},
    {flag_texts_run, 1},       {flag_music_volume, 0.85},
    {flag_master_volume, 0.6}, {flag_mood, 0},
    {flag_door_pause, 0},      {flag_silent_steps, 1},
    {flag_silent_party, 0},
};
// Set by scr_gamestart() alone, whereas the settings above are part of the override and so also
// replace what a state from an earlier chapter holds.
constexpr Start starts[] = {
    {flag_effects_volume, 1},
    {flag_for_later_chapters, 1},
};
// Each number is an offset from flag_recruits, and scr_gamestart() sets the flag there to 1.
constexpr int recruits[] = {5, 6, 11, 13, 14, 15, 22, 23, 32, 33, 36, 42};  // enemies of the earlier chapters, by type
constexpr int cafe_guests[] = {15, 5, 6, 5};
constexpr Flag ranks[] = {flag_board_rank + 0, flag_board_rank + 1, flag_chef_rank, flag_concert_rank, flag_arena_rank};
constexpr double least_storage = 24;

// Items that Rova loses at the start of this chapter.
constexpr int light_items[] = {light::hot_chocolate, light::bouquet, light::egg, light::cards, light::heart_candy};
constexpr int key_items[] = {key::egg,          key::broken_cake, key::broken_key_a, key::door_key, key::broken_key_b, key::broken_key_c, key::dizura,
                             key::rozozi_vuzod, key::empty_disk,  key::loaded_disk,  key::key_gen,  key::ravorezodo,   key::pure_crystal};

constexpr struct {
    std::size_t who;
    double hp, at, mag;
} grown[] = {{who::rova, 160, 14, 0}, {who::daroz, 190, 18, 2}, {who::duzazi, 140, 12, 11}};

void set(std::span<const Start> starts) {
    for (const Start& it : starts) global::flag[it.flag] = it.value;
}

}  // namespace

void scr_gamestart() {
    globals::reset_for_new_game();
    global::tempflag[temp::knight_is_fought] = 0;  // later defeats are ordinary ones
    global::tempflag[temp::fell_in_the_ice] = 0;   // the fall may belong to another playthrough

    scr_initialize_charnames();
    set(starts);
    for (const int type : recruits) global::flag[flag_recruits + type] = 1;
    for (std::size_t seat = 0; seat < std::size(cafe_guests); seat++) global::flag[flag_cafe_seats + seat] = cafe_guests[seat];
    for (std::size_t part = 0; part < 3; part++) {
        global::flag[flag_machine_parts + part] = chance::whole(0, 3);
        global::flag[flag_machine_parts + (3 + part)] = chance::whole(0, 30);
    }
    scr_gamestart_chapter_override();
    apply_equipment();
    // The volumes are applied after the override because that is where flag_master_volume gets its
    // value.
    apply_effects_volume();
    apply_master_volume();
}

void scr_gamestart_chapter_override() {
    global::plot = plot::begins;
    global::party = {who::rova, who::nobody, who::nobody};
    for (const int id : light_items) scr_litemremove(id);
    global::phone[1] = global::phone[2] = 0;
    for (const int id : key_items) scr_keyitemremove(id);
    scr_itemremove(item::manual);
    // Storage only grows here: 12 places become 24, while 36 stay 36.
    global::flag[flag_storage_size] = std::max<double>(global::flag[flag_storage_size], least_storage);
    for (const Flag rank : ranks) global::flag[rank] = 0;
    for (const auto& hero : grown) {
        global::hp[hero.who] = global::maxhp[hero.who] = hero.hp;
        global::at[hero.who] = hero.at;
        // A 0 in the table means that mag stays as it is, as for Rova; hp and at are replaced in
        // any case.
        if (hero.mag > 0) global::mag[hero.who] = hero.mag;
    }
    set(settings);
}

static const Fact<double> story_begins{"story_begins"};
void begin_story(int slot) {
    global::filechoice = slot;
    global::darkzone = 1;
    // Saved before the first defeat is possible, because the temporary save may still be another playthrough's.
    const Room first = story_begins.where();
    // The room is entered in the variable by hand because currentroom and darkzone are among the
    // saved values, so both must be right before scr_tempsave() runs.
    global::currentroom = scr_get_id_by_room(first);
    world::go_to(first);
    warn_if_save_failed(scr_tempsave());
}
