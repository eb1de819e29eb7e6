// The third night: the show's city. Daroz and Duzazi follow Rova. The way leads into the tower, whose open door is blocked by posts.
#include "board/better_sword.hpp"
#include "board/controller.hpp"
#include "board/enemies/creature.hpp"
#include "board/layers.hpp"
#include "board/night/arrival.hpp"
#include "board/night/follower.hpp"
#include "board/night/glow.hpp"
#include "board/night/night_room.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "pictures/board_cold.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/board.hpp"
#include "sounds/board_night.hpp"

namespace {
constexpr Colour sky = rgb(77, 175, 255), deep_sky = rgb(0, 60, 206);
}

// Runs the night as one story: the arrival plays first, and stepping into the tower's doorway
// replaces it with leave().
struct obj_b3s_swordmanager : Object<obj_b3s_swordmanager, obj_board_parent> {
    obj_b3s_swordmanager() { visible = false; }
    void step() override {
        // The set-up waits for the first step and comes before the story is stepped, so the flags
        // and followers are there when the arrival moves on.
        if (!std::exchange(has_begun, true)) begin();
        // leaves is never reset, so standing in the doorway for more frames doesn't start the
        // story again.
        if (!leaves && stands_in_the_tower()) leaves = true, story = leave();
        story.step();
    }

private:
    bool has_begun = false, leaves = false;
    Sequence story = arrive_at_night(sky, "board_ocean.ogg", slow_rise);

    static void begin() {
        global::flag[flag_sword_route] = night_is::over_again;
        // The maximum keeps the plot from going backwards when it is already further on.
        global::plot = std::max<Number>(global::plot, plot::third_board);
        for (const char* friend_of_his : {"daroz", "duzazi"}) bring_follower(friend_of_his);
    }

    static bool stands_in_the_tower() {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        // Any active trigger in the room counts as the doorway, so an active one placed elsewhere
        // would also end the night.
        for (const obj_board_trigger& doorway : each<obj_board_trigger>())
            if (doorway.active && touch(doorway, *rova)) return true;
        return false;
    }

    Sequence leave() {
        hold_player(*this);
        snd_play(snd_board_stairs);
        mus_fade(global::currentsong[1], 50);
        darken_board(deep_sky);
        // Longer than the music's fade of 50, so the song is out before the room changes.
        co_await frames(60);
        global::swordscreencolor = colour::black;
        ::free_player(*this);
        // Set before the change of room, so the next room already finds the new stage.
        global::flag[flag_sword_route] = night_is::at_the_shelter;
        world::go_to(room_board_dungeon_3);
    }
};

// A post in the tower's door.
struct obj_board_b3s_stanchion : Object<obj_board_b3s_stanchion, obj_board_solid> {
    static constexpr int defense = 2;  // a sword must be better
    static constexpr int clink_frames = 10;

    obj_board_b3s_stanchion() {
        sprite = spr_board_night_post;
        mask = {};
        xscale = yscale = 2;
        visible = true;
        depth = layer::board_doors;
    }
    void step() override { clink_timer = std::max(0, clink_timer - 1); }
    void draw() override { draw_self_board(*this); }
    // A sword of level 2 only clinks, and the post then shows that 3 is needed. Level 3 breaks it.
    void struck(int swordlv) override {
        if (swordlv <= defense) {
            // The timer limits the sound alone: blows within 10 frames are silent, but each weak
            // blow still shows the needed swords.
            if (clink_timer == 0) {
                snd_restart(snd_night_clink);
                clink_timer = clink_frames;
            }
            return show_needed_swords(*this, defense + 1);
        }
        board_splash(*this);
        scr_board_gridreset();
        destroy();
    }

private:
    int clink_timer = 0;
};
