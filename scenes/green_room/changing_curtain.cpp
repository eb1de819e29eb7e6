// The left one of two curtains. When it is examined, it opens for a moment. A guest is behind it until the studio empties.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/plot.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/green_room.hpp"
#include "pictures/sharpshoot.hpp"
#include "pictures/vezuroror.hpp"
#include "rooms/green_room.hpp"
#include "sounds/doors.hpp"
#include "text/dialoguer.hpp"

namespace {
constexpr int open_for = 45, slides_for = 8;        // frames
constexpr double bunched = 0.2;                     // share of the curtain's width that is left when it is open
constexpr double wide = 176, tall = 174;            // pixels
constexpr draw::Point guest{44, 56}, eyes{36, 54};  // relative to the curtain; relative to the guest
}  // namespace

struct obj_dw_changing_room_curtain : Object<obj_dw_changing_room_curtain> {
    bool curtain_start = false;  // a request to open it
    double drawn = 1;            // share of the width that it covers; 1: shut
    FIELDS(curtain_start, drawn)

    obj_dw_changing_room_curtain() { depth = layer::painted; }
    void create() override {
        const Ref<obj_readable_room1> it = make<obj_readable_room1>(x, 160);
        it->extflag = "curtain_left";
        scr_sizeexact(it, wide, 40);
    }
    void step() override {
        if (curtain_start && global::interact == 0 && !d_ex()) {
            curtain_start = false;
            if (moves.over()) moves = opens();
        }
        moves.step();
    }
    void draw() override {
        if (drawn < 1 && global::plot < plot::studio_empties) draw_guest();
        draw::sprite_stretched(spr_changing_curtain, 0, x, y, wide * drawn, tall);
    }

private:
    Sequence moves;
    int seen = 0;  // frames since the curtain began to open

    // The guest behind the curtain: a dark figure with a hat and socks, whose eyes notice the player.
    void draw_guest() const {
        constexpr int notices_at = 16, shuts_eyes_at = 30;
        constexpr Colour look = rgb(255, 224, 130);
        const double left = x + guest.x, top = y + guest.y;
        const draw::Keep keep;
        draw::state().solid = true;
        draw::state().solid_colour = colour::black;
        draw::sprite(spr_shadowman_idle_b, 0, left, top, {.xscale = 2, .yscale = 2, .alpha = 0.6});
        draw::state().solid = false;
        for (const Sprite part : {spr_shadowman_idle_hat, spr_shadowman_idle_socks}) draw::sprite(part, 0, left, top, {2, 2});
        draw::state().colour = look;
        const double tall = seen < notices_at ? 4 : seen < shuts_eyes_at ? 8 : 2;
        for (const double aside : {0, 12}) draw::rectangle(left + eyes.x + aside, top + eyes.y, left + eyes.x + aside + 3, top + eyes.y + tall - 1);
    }

    Sequence opens() {
        snd_play(snd_curtain);
        scr_lerpvar(this, &obj_dw_changing_room_curtain::drawn, 1, bunched, slides_for, ease::quad, ease::out);
        for (seen = 0; seen < open_for; seen++) co_await frames(1);
        snd_play(snd_curtain);
        scr_lerpvar(this, &obj_dw_changing_room_curtain::drawn, drawn, 1, slides_for, ease::quad, ease::in);
        co_await frames(slides_for);
    }
};

const Says curtain_left{room_dw_changing_room, "curtain_left", [](Addressable&, int) -> Reply {
                            the<obj_dw_changing_room_curtain>()->curtain_start = true;
                            return nothing;
                        }};
