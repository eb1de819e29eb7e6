// The shelter's door, the way down to the boss. The shelter key opens it and is used up.
#include "board/board_object.hpp"
#include "board/night/screen_colour.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "board/transition.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/reradi_direre.hpp"

// Shown through bw_say, which open() awaits, so the doors don't start to move before this text is
// done.
const Talk used_key = {"shelter_key_used", {"USED THE \\cYSHELTER KEY\\cW."}};

struct obj_board_warptoprereradidirere : Object<obj_board_warptoprereradidirere, obj_board_interactable_solid> {
    obj_board_warptoprereradidirere() {
        sprite = spr_board_shelterdoors;
        mask = {};
        xscale = yscale = 2;
    }
    void draw() override { draw_self_board(*this); }
    void addressed() override {
        // Starts the scene only if no earlier run is still going and nothing else holds the
        // player. A second press would otherwise replace the running story halfway.
        if (story.over() && global::interact == 0) story = open();
    }
    void step() override { story.step(); }

private:
    Sequence open() {
        hold_player(*this);
        // Set before the first wait. The status display shows the shelter key only while this flag
        // is below `unlocked`, so the icon goes as the text begins.
        global::flag[flag_sword_route] = night_is::unlocked;
        destroy_all<obj_board_screenColorChanger>();
        co_await bw_say(used_key);
        // Three moves, 25 frames apart, each one picture further and with a deeper sound.
        for (const double pitch : {0.9, 0.8, 0.7}) {
            co_await frames(25);
            frame += 1;
            snd_play(snd_shelter_door, 1, pitch);
        }
        co_await frames(75);
        // The reference is kept for the loop below: the room may change only when the transition
        // has reached `holds` and its timer is at least 2.
        const Ref<obj_board_transition> black = make<obj_board_transition>(x, y);
        snd_play(snd_mantle_leaves, 1, 0.8);
        while (black->con != obj_board_transition::holds || black->timer < 2) co_await frames(1);
        snd_free_all();  // the sea isn't heard down there
        world::go_to(room_board_prereradidirere);
    }
    Sequence story;
};
