// The third night's dungeon: first with many enemies, then without any.
#include "board/camera.hpp"
#include "board/enemies/black_deer.hpp"
#include "board/enemies/fish.hpp"
#include "board/enemies/lizard.hpp"
#include "board/layers.hpp"
#include "board/night/arrival.hpp"
#include "board/night/death.hpp"
#include "board/night/glow.hpp"
#include "board/night/night_room.hpp"
#include "board/props/door_wall.hpp"
#include "board/props/plates.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "flags/party.hpp"
#include "flags/temporary.hpp"
#include "gfx/shake.hpp"
#include "pictures/board.hpp"
#include "pictures/effects.hpp"
#include "sounds/board_places.hpp"

namespace {

constexpr Colour dusk = rgb(124, 52, 79);
constexpr draw::Point between_the_stones{1072, 1456}, below_stones{1072, 1552};  // on the map
// Compared with the enemies beaten since the controller was created.
constexpr int enemy_count = 68;

}  // namespace

// Picks one of three beginnings: after a fall, straight from the console, or on foot. They differ
// in where Rova is put and in what brings in the picture and the song.
struct obj_board_b3s_repeatintro : Object<obj_board_b3s_repeatintro, obj_board_parent> {
    obj_board_b3s_repeatintro() { visible = false; }
    void step() override { story.step(); }

private:
    Sequence story = arrive();

    Sequence arrive() {
        const std::string song = "root_8bit.ogg";
        // The console flag is spent by reading it, so it counts for one arrival only. It is spent
        // even if Rova has fallen, and the fall is then the case that is played.
        const bool has_fallen = global::swordboardeath == 1, sat_down = std::exchange(global::tempflag[temp::straight_from_console], 0) == 1;
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        if (has_fallen) {
            // The place is set before the arrival is awaited, so the arrival already plays at the
            // right spot.
            setxy_board(rova, below_stones.x, below_stones.y);
            co_await scr_board_sword_repeat(song);
            the<obj_gameshow_swordroute>()->ease_glow(dusk, 16);
            co_return;
        }
        if (sat_down) {
            setxy_board(rova, between_the_stones.x, between_the_stones.y);
            co_await heart_arrival(dusk, song);
            co_return;
        }
        mus_initloop(song);
        lighten_board(dusk);
        rova->facing = facing::up;
        // On foot Rova keeps her place, but can't walk freely for the first 50 frames.
        rova->canfreemove = false;
        co_await frames(50);
        rova->canfreemove = true;
    }
};

// --- A sound for 68 beaten enemies, and the silver fish's ambush ------------------------------------------------------------------------------

struct obj_board_dungeon_3_jingle_controller : Object<obj_board_dungeon_3_jingle_controller, obj_board_parent> {
    int killcount = 0;
    FIELDS(killcount)

    obj_board_dungeon_3_jingle_controller() { visible = false; }
    // The flag may already hold enemies beaten elsewhere. With 12 at the start, the sound comes
    // when the flag reaches 80, as 80 - 12 = 68.
    void create() override { before = global::flag[flag_beaten_on_board]; }
    void step() override {
        killcount = static_cast<int>(global::flag[flag_beaten_on_board] - before);
        // The exchange is only evaluated once the count is high enough, so has_told changes in
        // that very step and the sound plays once.
        if (killcount >= enemy_count && !std::exchange(has_told, true)) snd_restart(snd_board_level);
        // An ambush that hasn't begun also counts as over, so is_over is needed to tell the two
        // apart.
        if (ambush.over() && !is_over)
            for (const obj_board_enemy_bluefish& fish : each<obj_board_enemy_bluefish>())
                if (fish.silverfishcon == 1) ambush = lock_rova_in();
        ambush.step();
    }

private:
    Number before = 0;
    bool has_told = false, is_over = false;
    Sequence ambush;

    Sequence lock_rova_in() {
        // Set at the start of the ambush, not at its end, so that a fish still at 1 afterwards
        // can't begin another.
        is_over = true;
        const Ref<obj_board_solid> block = instance_create_board<obj_board_solid>(8, 3);
        // The solid is scaled in whole cells and the picture from a single pixel, hence the factor
        // board::cell below. Both cover the same 4 by 2 cells and must be changed together.
        block->xscale = 4, block->yscale = 2;
        const Ref<obj_board_marker> darkness = scr_board_marker(block->x, block->y, spr_whitepixel, 0, layer::board_finds);
        darkness->xscale = 4 * board::cell, darkness->yscale = 2 * board::cell;
        darkness->colour = colour::black;
        // The wait below lasts until the last lizard is gone, so none should be out of Rova's
        // reach beyond the wall.
        for (obj_board_enemy_lizard& lizard : each<obj_board_enemy_lizard>()) lizard.keep_left_of(block->x);
        sound_of_wall(0.6, 0.8);
        while (exists<obj_board_enemy_bluefish>() || exists<obj_board_enemy_lizard>()) co_await frames(1);
        if (exists<obj_board_death_event_sword>()) co_return;  // they are only gone because Rova has fallen
        co_await frames(15);
        sound_of_wall(1.1, 0.6);
        block->destroy();
        darkness->destroy();
        // The block must be gone before the grid is reset.
        scr_board_gridreset();
    }
    // The boulder sounds low when the wall shuts (0.6) and higher when it opens (1.1). The pitch
    // of the push stays the same and only its volume differs.
    static void sound_of_wall(double pitch, double push_volume) {
        snd_play(snd_board_boulder, 0.8, pitch);
        snd_play(snd_board_push, push_volume, 0.8);
    }
};

// --- The last enemy, the black deer ----------------------------------------------------------------------------------------------------------------

struct obj_board_dungeon3_switch : Object<obj_board_dungeon3_switch, BoardPlate> {
    // The deer's weight counts too, so it can hold one plate while Rova stands on another.
    bool is_stood_on() override { return touching<obj_mainchara_board>(*this) || touching<obj_board_enemy_black_deer>(*this); }
    // Every plate makes this check at the end of the step. The first to find all of them pressed
    // solves the puzzle for all, and a single free plate is enough to stop it.
    void end_step() override {
        if (used) return;
        for (const obj_board_dungeon3_switch& plate : each<obj_board_dungeon3_switch>())
            if (!plate.pressed) return;
        solve();
    }

private:
    // Removes the deer's maze, shuts the way back, and makes the deer vulnerable.
    static void solve() {
        // Marks every plate first, so the others return at once in their own end_step() and
        // solve() runs only once.
        for (obj_board_dungeon3_switch& plate : each<obj_board_dungeon3_switch>()) plate.used = true;
        destroy_all<obj_board_puzzle_wall>();
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        // Stops Rova at once; the next flag is what gives control back.
        rova->controlled = false;
        rova->abouttoregaincontrol = true;  // once the player has released the keys
        for (obj_board_enemy_black_deer& deer : each<obj_board_enemy_black_deer>()) deer.be_mortal();
        scr_shakescreen();
        snd_play(snd_board_chime);
        shut_doorway({{0, 3}, {0, 4}}, spr_board_door_right);
    }
};
