// Binoculars on the shore: ten POINTs a look. Daroz finds that too much, and throws them into the water, where looking is free.
#include "board/effects.hpp"
#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/island/lovers_peak.hpp"
#include "board/levels/remarks.hpp"
#include "board/moves.hpp"
#include "board/points.hpp"
#include "board/props/raft.hpp"
#include "board/text_box.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "gfx/sprites.hpp"
#include "pictures/board.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"
#include "text/messages.hpp"

namespace {

// Binoculars that the party can look through, for points on the shore and for nothing once they
// lie in the water. addressed() holds the player and picks a coroutine by whether Rova is on the
// raft and whether sunk is above 0; step() drives it, and the coroutine gives the player back. A
// paid look and an address from the raft both lead to lift_and_throw(), which ends in sink(). If
// the party leaves before that, screen_left() cleans up in the coroutine's place. obj_b2_binoimage
// only draws the view, and the coroutine that made it destroys it.
constexpr int price = 10;
constexpr double over_head = 24;

// The texts spell out the 10 themselves, so they have to change together with price.
const Talk offer = {"b2bino_offer", {"BINOCULARS. 10 POINTS TO TAKE A VIEW OF DEROZERI STADIUM!"}, {"VIEW", "DO#NOT"}};
const Talk look_inside = {"b2bino_inside", {"BINOCULARS. LOOK INSIDE?"}, {"VIEW", "DO#NOT"}};
const Talk too_poor = {"b2bino_poor", {"YOU DON'T EVEN HAVE 10 POINTS!"}};
const Talk wrong_side = {"b2bino_side", {"BINOCULARS. THEY CANNOT BE VIEWED FROM THIS SIDE."}};

}  // namespace

// The view through the binoculars: the sea and the stadium in it. Below the water there is only water.
struct obj_b2_binoimage : Object<obj_b2_binoimage> {
    bool is_below = false;

    obj_b2_binoimage() { depth = layer::board_front; }
    void draw() override {
        shown++;
        const draw::Keep keep;
        draw::state().colour = colour::black;
        // Blackens all 12 by 8 cells. The view is then drawn into columns 3 to 8 and rows 2 to 5,
        // the same part that the tint below the water covers.
        draw::rectangle(board_tilex(0), board_tiley(0), board_tilex(12) - 1, board_tiley(8) - 1);
        for (int column = 3; column <= 8; column++)
            for (int row = 2; row <= 5; row++) draw::sprite(spr_board_occeananim, shown / 8.0, board_tilex(column), board_tiley(row), {2, 2});
        if (is_below) {
            draw::state().colour = rgb(0x08, 0x4f, 0x54), draw::state().alpha = 0.8;
            draw::rectangle(board_tilex(3), board_tiley(2), board_tilex(9) - 1, board_tiley(6) - 1);
        } else {
            if (the<obj_b2loverscliff>()->con == obj_b2loverscliff::has_bridge) draw_bridge();
            draw::sprite(spr_board_b2_derozeri, 0, board_tilex(5.5), board_tiley(3.5) + scr_even(2 * std::sin(shown / 10.0)), {2, 2});
        }
        draw::sprite(spr_board_binooverview, 0, board_tilex(0), board_tiley(0), {2, 2});
    }

private:
    int shown = 0, warned = 0;  // frames

    // The bridge flashes, so that it doesn't look like a way.
    void draw_bridge() {
        constexpr Colour red = rgb(0xca, 0x2d, 0x2d);
        const double x_there = board_tilex(5), y_there = board_tiley(3);
        draw::sprite(spr_b2_badbridge, 0, x_there, y_there, {2, 2});
        // Rounds the wave to quarters and takes off a half, so the flash goes in steps and is
        // absent for part of the time. With warned at 30, sin(1) * 4 = 3.37 becomes 3, and 3 / 4 -
        // 0.5 gives 0.25; the peak is 0.5.
        const double flash = std::round(std::abs(std::sin(warned++ / 30.0) * 4)) / 4 - 0.5;
        if (flash > 0) draw_sprite_ext_flash(spr_b2_badbridge, 0, x_there, y_there, 2, 2, 0, red, flash);
    }
};

struct obj_b2_bino_v2 : Object<obj_b2_bino_v2, obj_board_interactable> {
    // Both a state and a clock: 0 until sink() sets it to 1, after which draw() counts it up for
    // the bobbing.
    int sunk = 0;                              // frames in the water
    double splash_column = 7, splash_row = 6;  // where Daroz throws them
    FIELDS(sunk, splash_column, splash_row)

    obj_b2_bino_v2() { sprite = spr_board_binos; }
    void create() override { mysolid = make<obj_board_boatsolid>(x, y); }
    void addressed() override {
        const Ref<obj_mainchara_board> rova = controlled_piece();
        if (global::interact != 0 || !story.over() || !rova) return;
        if (sunk > 0 && !rova->boat) {  // out of reach, but perhaps the raft isn't
            const auto [dx, dy] = board::ahead(rova->facing);
            if (const Ref<obj_board_boat> raft = touching_at<obj_board_boat>(*rova, rova->x + dx, rova->y + dy)) raft->addressed();
            // Leaves before hold_player(), because no coroutine starts here that would let the
            // player go again.
            return;
        }
        hold_player(*this);
        destroy_all<obj_board_grayregion>();  // else a photo's grey area would cover the view
        // On foot, sunk is certainly 0 here, since the other case has returned above. From the
        // raft, sunk decides between looking in and throwing.
        story = !rova->boat ? take_view() : sunk > 0 ? look_in() : throw_from_raft();
    }
    void step() override {
        // While they are held, the depth set in lift_and_throw() has to stay, or they could slip
        // behind Daroz.
        if (!is_held) scr_depth_board(this);
        story.step();
        // Runs beside story, so that the friends can talk while the question is still waiting for
        // its answer.
        wondering.step();
    }
    void end_step() override {
        if (!mysolid || is_held || touching_at<obj_board_boat>(*mysolid, x, y)) return;  // if they were thrown at the raft, it can sail on first
        mysolid->x = x, mysolid->y = y;
    }
    // The party can go through a door while Daroz has yet to throw them. They stay on this screen.
    void screen_left() override {
        if (story.over()) return;
        story = {};
        // The flight has to go before sink(), else it could carry the binoculars on from where
        // sink() puts them.
        safe_delete(flight);
        // If Daroz hasn't lifted them yet, they stay on the shore and can be looked through again
        // for points.
        if (is_held) sink();
        keep_party(false);
    }
    void draw() override {
        const double bob = sunk > 0 ? std::abs(std::sin(sunk++ / 25.0)) * 3 : 0;
        draw::Look shown = look();
        const bool is_upside_down = is_held || sunk > 0;
        if (is_upside_down) shown.yscale *= -1;
        // Turned over, the picture extends upwards from y, so it is moved down by a cell to stay
        // in its place.
        draw::sprite(sprite, 0, scr_even(x), scr_even(y + bob) + (is_upside_down ? board::cell : 0), shown);
    }

private:
    Sequence ask(const Talk& question) {
        // -1 stands for no answer yet. Without the reset, the answer to an earlier question would
        // end the wait at once.
        global::choice = -1;
        question.set_messages();
        bw_make()->stay = 1;
        while (global::choice == -1) co_await frames(1);
        // The box is told to stay, so it has to be removed here after the answer.
        destroy_all<obj_board_writer>();
    }
    Sequence until_pressed() {
        // The pause keeps the press that answered the question from closing the view as well.
        co_await frames(3);
        while (!button1_p() && !button2_p() && !button3_h()) co_await frames(1);
    }

    // take_view() starts this before the box is made, so a missing box means to wait, not that the
    // text is done.
    static Sequence wonder() {  // once the text has been typed
        while (!exists<obj_board_writer>() || the<obj_board_writer>()->halt == 0) co_await frames(1);
        co_await frames(15);
        remark("duzazi", {"It must be beautiful...", "b2bino_beautiful"}, 80);
        co_await frames(91);
        if (darudhere()) remark("darud", {"Trust me, it's a sight to behold!!!", "b2bino_trust_me"}, 80);
    }

    Sequence take_view() {
        if (!std::exchange(was_asked, true)) wondering = wonder();
        co_await ask(offer);
        // An answer cuts off whatever the friends still had to say.
        wondering = {};
        if (global::choice == 0 && global::flag[flag_points] < price) {
            snd_play(snd_refuse);
            co_await bw_say(too_poor);
        } else if (global::choice == 0) {
            scr_board_score(this, -price);
            co_await frames(20);
            snd_play(snd_board_switch, 1, 1.2);
            const Ref<obj_b2_binoimage> view = make<obj_b2_binoimage>();
            co_await frames(30);
            remark("daroz", {"ANOTHER pyramid!?", "b2bino_pyramid"}, 90);
            co_await hurried(102);
            if (darudhere()) {
                remark("darud", {"What? What? We have a budget to keep in mind you know!!!", "b2bino_budget"}, 110);
                co_await hurried(122);
            }
            co_await until_pressed();
            view->destroy();
            snd_play(snd_board_switch, 1, 1.4);
            // The player is free again before Daroz walks up, which is why rip_off() has to keep
            // the party here.
            free_player(*this);
            co_await rip_off();
            // Skips the common ending below, because the player has been freed already.
            co_return;
        }
        co_await frames(3);
        free_player(*this);
    }

    // Shuts or opens both ways off the screen, on foot and by raft. Each call with true needs one
    // with false, from rip_off() or from screen_left().
    static void keep_party(bool here) {
        board_piece("rova")->cantleave = here;
        if (const Ref<obj_board_boat> raft = the<obj_board_boat>()) raft->is_closed = here;
    }

    Sequence rip_off() {
        keep_party(true);
        // Daroz's goal is the cell to the left of Rova's, diagonally above the binoculars.
        const double beside_rova = x - board::cell, above = y - board::cell;  // Rova stands directly above the binoculars
        scr_pathfind_to_point("daroz", beside_rova, above, facing::down);
        co_await frames(15);
        remark("daroz", {"What a rip-off.", "b2bino_rip_off"}, 91);
        // Waits 150 frames at most. If something blocks Daroz's way, she throws from where she has
        // got to.
        for (int waited = 0; waited < 150 && !scr_board_checklocation("daroz", beside_rova, above); waited++) co_await frames(1);
        scr_pathfind_end("daroz");
        co_await lift_and_throw({"H-HEY!!", "b2bino_hey"});
        keep_party(false);
    }

    Sequence throw_from_raft() {
        co_await bw_say(wrong_side);
        const Ref<obj_board_boat> raft = the<obj_board_boat>();
        raft->updateplayerdepth = false;  // else Rova would hide Daroz
        board_piece("daroz")->fun = 1;
        remark("daroz", {"How about THIS side?", "b2bino_this_side"}, 80);
        co_await frames(10);
        co_await lift_and_throw({"HEY!!", "b2bino_hey_raft"});
        raft->updateplayerdepth = true;
        free_player(*this);
    }

    // Shared by the shore and the raft. From here until sink(), is_held keeps the binoculars
    // upside down and their solid in the old place.
    Sequence lift_and_throw(Text protest) {
        const Ref<obj_mainchara_board> daroz = board_piece("daroz");
        is_held = true;
        daroz->fun = 1;
        daroz->sprite = daroz->carry_sprite(facing::down);
        snd_play(snd_grab);
        x = daroz->x, y = daroz->y - over_head;
        depth = daroz->depth - 1;
        if (darudhere()) remark("darud", protest, 91);
        co_await frames(20);
        snd_play(snd_throw);
        flight = scr_jump_to_point_board(this, board_tilex(splash_column), board_tiley(splash_row), 12, 16);
        co_await frames(17);
        sink();
        snd_play(snd_put_down, 1, 0.6);
        daroz->fun = 0;
    }
    // Sets the place outright, so a finished throw and one cut short by screen_left() end alike.
    void sink() {
        x = board_tilex(splash_column), y = board_tiley(splash_row);
        is_held = false;
        sunk = 1;
    }

    Sequence look_in() {
        co_await ask(look_inside);
        if (global::choice == 0) {
            const Ref<obj_b2_binoimage> view = make<obj_b2_binoimage>();
            view->is_below = true;
            // Only the first look below the water gets the remark.
            if (!std::exchange(was_disappointed, true)) {
                co_await frames(30);
                remark("daroz", {"...dunno what I expected.", "b2bino_dunno"}, 80);
            }
            co_await until_pressed();
            view->destroy();
        }
        co_await frames(3);
        free_player(*this);
    }

    Sequence story, wondering;
    // Kept so that screen_left() can stop the flight halfway.
    Ref<> flight;  // into the water
    Ref<obj_board_boatsolid> mysolid;
    bool is_held = false, was_asked = false, was_disappointed = false;
};
