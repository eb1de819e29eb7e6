// The island's last screen. The lights go out, and the party is taken to the next challenge.
#include "board/camera.hpp"
#include "board/screen_event.hpp"
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/texts.hpp"
#include "gfx/markers.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "rooms/challenges.hpp"
#include "show/bubbles.hpp"
#include "sounds/stage.hpp"

// entered() starts the whole scene as one sequence, while shown() separately keeps the pieces
// hidden and still until the room changes.
struct obj_b2derozeri : Object<obj_b2derozeri, obj_board_event> {
    void entered() override { story = lights_out(); }
    void shown() override {
        // The pieces stay in sight for the first ten frames. After that their state is set again
        // on each call, so nothing can bring them back during the scene.
        if (timer < 10) return;
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.visible = piece.canfreemove = piece.stink = false;
    }

private:
    Sequence lights_out() {
        take_player();
        while (exists<obj_couchwriter>()) co_await frames(1);
        co_await frames(10);
        mus_volume(global::currentsong[1], 0, 30);
        co_await frames(50);
        Sequence remark = couch({{0, "duzazi", {"Huh? It seems pretty dark--", "board2_dark"}, 60, spr_duzazi_walk_left_unhappy}});
        // The remark advances only when it is stepped, and it gets just 20 steps. The power
        // failure cuts it off in mid-sentence.
        for (int i = 0; i < 20; i++) {
            remark.step();
            co_await frames(1);
        }
        snd_play(snd_power_down);
        snd_play(snd_power_down, 0.5, 0.8);
        snd_play(snd_power_down, 0.5, 0.6);
        // The pixel is stretched to 700 and starts 10 pixels outside the camera's corner, so no
        // edge of the picture stays lit.
        const Ref<obj_marker> black = scr_marker(camerax() - 10, cameray() - 10, spr_pixel_white);
        black->xscale = black->yscale = 700;
        black->colour = colour::black;
        black->depth = layer::screen;
        the<obj_border_controller>()->hide_border();
        co_await frames(20);
        global::flag[flag_texts_take_their_time] = global::flag[flag_menu_shut] = 0;
        restore_heroes();
        // The larger value wins, so a plot that is already further on isn't set back.
        global::plot = std::max<double>(global::plot, plot::island_over);
        world::go_to(room_dw_rhythm);
    }
};
