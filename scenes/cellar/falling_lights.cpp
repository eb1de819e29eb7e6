// The second guard room: lights fall in rows, and the party has to run along with them. If it is caught, it starts again behind a chain.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "cutscene/speak_up.hpp"
#include "flags/tv_world.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/musicer.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/effects.hpp"
#include "pictures/halls.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/backstage.hpp"
#include "scenes/cellar/coolers.hpp"
#include "show/stealth/searchlight.hpp"
#include "show/stealth/stealth.hpp"
#include "show/stealth/vovazo_arrives.hpp"
#include "show/stealth/zones.hpp"
#include "sounds/items.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

// Drops rows of lights that the party has to outrun, and keeps a pen for a party that was caught.
// obj_b3bs_vovazo_b moves the lights at one speed and adds rows at a steady beat, both only while
// global::interact is 0. The first catch raises flag_chains from 0 to 1 and sends the party into
// the same room again, where obj_dw_teevie_vovazobtimeout reads the flag on creation and builds
// the pen. Taking down the chain sets the flag to 2, which later catches leave alone.
constexpr int columns = 4, rows_at_first = 4, row_every = 40;             // row_every: frames
// Left edges of the two groups of columns. With the gap, the lights are made at 420, 600, 780 and
// 960, then at 1680, 1860, 2040 and 2220.
constexpr double banks[] = {420, 1680}, light_gap = 180, row_slant = 70;  // pixels
constexpr double fall_speed = 6, start_y = -130, wall_top = 120, wall_foot = 280;
constexpr double from_the_middle = 1110, from_the_right = 1880;  // Rova's x on entering
constexpr int behind_the_chain = 6;                              // the entrance F
constexpr double pen_arrival = 80, middle_of_pen = 108;

const Talk back_here = {"falling_lights_caught", {"* Hey^1! Youse ain't supposed to be back here!"}};
const Talk a_chain = {"falling_lights_chain", {"* There's a chain stopping the way.", "* Take it down?"}, {"#Yes", "#No"}};
const Talk chain_off = {"falling_lights_chain_off", {"* You removed the flimsy chains."}};
const Talk as_fast_as_we = {"falling_lights_as_fast_as_we",
                            {{"duzazi", 'J', "* The lights fall one after the other^1, just as fast as we run!"},
                             {"daroz", '2', "* Wait RIGHT before the first one.^1 It goes out^1, we run^1, nobody stops."}}};
const Talk nobody_stops = {"falling_lights_nobody_stops", {{"daroz", 'A', "* Wait RIGHT before the first one.^1 It goes out^1, we run^1, nobody stops."}}};

}  // namespace

struct obj_b3bs_vovazo_b : Object<obj_b3bs_vovazo_b> {
    void create() override {
        visible = false;
        // Has to come first: it can move Rova, whose x is read below, and reset the visits, by
        // which obj_lost_coolers decides whether coolers wait outside.
        if (lost_to_coolers()) stand_at_coolers_door();
        stealth = make<obj_b3bs_stealth>();
        // The lights fall one after the other, away from the side from which Rova enters.
        const double rova_x = the<obj_mainchara>()->x;
        // Each bank has its own limit. From the coolers' door at 1360 only the first bank is
        // turned, so both run away from the middle.
        turned = {rova_x > from_the_middle, rova_x > from_the_right};
        // Fills the room at once, as if rows had been falling before. At 6 pixels per frame and 40
        // frames per row, they start 0, 240, 480 and 720 pixels lower.
        for (int row = 0; row < rows_at_first; row++) add_row(fall_speed * row_every * row);
        hang_lamps();
        scr_stealth_drawmarkers();
        make<obj_lost_coolers>();
    }

    void step() override {
        const bool free = global::interact == 0;
        // The timer counts only free frames. If it ran on while the lights stand still, the rows
        // would bunch up.
        if (free && ++lighttimer % row_every == 0) add_row(0);
        // Set anew in each step, so the rows stop for a text or a catch and then go on with their
        // gaps unchanged. A light that is alerted stays where it is.
        for (obj_dw__backstagelight& light : each<obj_dw__backstagelight>()) light.vspeed = free && !light.alerted ? fall_speed : 0;
        if (stealth->alert == obj_b3bs_stealth::caught && act.over()) act = be_caught();
        act.step();
    }

private:
    Ref<obj_b3bs_stealth> stealth;
    std::array<bool, 2> turned{};
    int lighttimer = 0;
    Sequence act;

    // After a defeat by the coolers: puts the party in front of the quiet room's door. The coolers are gone, and the visits are counted from 0 again.
    static void stand_at_coolers_door() {
        // With 0 visits, obj_lost_coolers puts no coolers outside.
        global::flag[flag_cooler_visits] = 0;
        scr_fadein(10);
        the<obj_musicer_gen>()->fadein = 60;
        place_party({1360, 220}, {1314, 224}, {1392, 228}, facing::up);
    }

    // Hangs a lamp above each column of falling lights.
    static void hang_lamps() {
        constexpr double middle_of_light = 60, lamp_top = 96;
        constexpr Colour wire = rgb(18, 15, 10);
        for (const double bank : banks)
            for (int i = 0; i < columns; i++) {
                // The first lamp hangs at 420 + 0 + 60 = 480, over the middle of its light and not
                // over its left edge.
                const double x = bank + light_gap * i + middle_of_light;
                for (const int side : {-2, 4}) {
                    const Ref<obj_marker> line = scr_dark_marker_depth(x + side, 0, layer::painted, spr_pxwhite);
                    // The line starts at y 0, so this length makes it end where the lamp begins.
                    line->yscale = lamp_top;
                    line->colour = wire;
                }
                scr_dark_marker_depth(x, lamp_top, layer::painted, spr_b3bs_decor_spotlight);
            }
    }

    void add_row(double lower) const {
        for (const std::size_t bank : {0u, 1u}) {
            for (int i = 0; i < columns; i++) {
                // A light that starts higher arrives later. Unturned, the columns start 0, 70, 140
                // and 210 pixels higher, so the left one leads; turned, the order is reversed and
                // the right one leads.
                const double higher = row_slant * (turned[bank] ? columns - 1 - i : i);
                // The last column of a new row starts at -130 - 210 = -340, and the leading one at
                // -130.
                const Ref<obj_dw__backstagelight> light = make<obj_dw__backstagelight>(banks[bank] + light_gap * i, start_y - higher + lower);
                light->type = obj_dw__backstagelight::beam;
                light->wally = wall_foot, light->walltop = wall_top;
                // The lamps from hang_lamps() stay in place, so the falling lights don't bring
                // their own.
                light->drawlamp = light->drawparts = false;
            }
        }
    }

    static Sequence be_caught() {
        const Ref<obj_vovazo_arrives> guard = vovazo_jumps_out(36);
        while (!guard->landed) co_await frames(1);
        // Only 0 becomes 1. A 2 has to stay, or a chain that was taken down would be back after
        // the next catch.
        if (global::flag[flag_chains] == 0) global::flag[flag_chains] = 1;
        co_await frames(12);
        co_await say(back_here);
        send_party_to(room_dw_b3bs_vovazo_b, behind_the_chain);
        // Keeps act busy until the room is left, so that step() doesn't start another catch.
        for (;;) co_await frames(60);
    }
};

// --- The pen for the caught party, which exists after the first catch ----------------------------------------------------------

struct obj_dw_teevie_vovazobtimeout : Object<obj_dw_teevie_vovazobtimeout> {
    void create() override {
        visible = false;
        if (global::flag[flag_chains] == 0) return;
        scr_dark_marker_depth(x, y, layer::painted - 10, spr_b3bs_pen)->frame = 1;
        const Ref<obj_marker> front = scr_dark_marker(x, y, spr_b3bs_pen);
        front->frame_speed = 0;
        scr_depth(front);
        scr_size(make<obj_solidblocksized>(x, y + 118), 2.75, 0.25);
        scr_size(make<obj_solidblocksized>(x - 10, y + 78), 0.25, 1.25);
        chain = scr_dark_marker_depth(x + 110, y + 86, front->depth - 1, spr_b3bs_chain);
        chain->frame_speed = 0;
        chain->frame = global::flag[flag_chains] == 1 ? 0 : 1;
        // Only a party that has just been put here talks. It gets the longer talk while the chain
        // is up, and the short one once it is down.
        if (line_up()) act = speak_up(*this, global::flag[flag_chains] == 1 ? as_fast_as_we : nobody_stops);
        // With the chain down, wall and touch stay empty: the way is open, and step() never asks.
        if (global::flag[flag_chains] != 1) return;
        wall = make<obj_solidblocksized>(x + 110, y + 86);
        touch = make<obj_trigger_interact>(x, y + 89);  // the whole pen, because nothing else in it can be addressed
        scr_sizeexact(touch, 163, 20);
    }

    void step() override {
        if (touch && touch->myinteract == interaction::on && act.over()) act = ask();
        act.step();
    }

private:
    Ref<obj_marker> chain;
    Ref<> wall;
    Ref<obj_trigger_interact> touch;
    Sequence act;

    // If the party has just been put into the pen, lines it up side by side, facing the player. Otherwise returns false.
    static bool line_up() {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // The arrival is recognised by Rova's x alone. Moving the entrance without changing
        // pen_arrival would end both the line-up and the talk.
        if (!same(rova->x, pen_arrival)) return false;
        place_party({middle_of_pen, rova->y}, {70, rova->y - 16}, {44, rova->y - 12}, facing::down);
        return true;
    }

    Sequence ask() {
        hold_player(*this);
        co_await say(a_chain);
        // The answers count from 0, so this is "Yes".
        if (global::choice == 0) {
            global::flag[flag_chains] = 2;
            safe_delete(wall);
            // Without touch, the test in step() fails from now on, and the question can't come
            // again.
            safe_delete(touch);
            chain->frame = 1;
            snd_play(snd_locker);
            co_await say(chain_off);
        } else {
            // Left on, it would make step() ask again as soon as this sequence is over.
            touch->myinteract = interaction::off;
        }
        // Reached after both answers, since the player is held in either case.
        free_player(*this);
    }
};
