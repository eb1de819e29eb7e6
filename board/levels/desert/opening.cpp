// The first minutes of the video adventure: the player finds out how to move, and is sent down a hole.
#include "board/camera.hpp"
#include "board/cells.hpp"
#include "board/effects.hpp"
#include "board/levels/guide.hpp"
#include "board/levels/walks.hpp"
#include "board/props/door_wall.hpp"
#include "board/screen_event.hpp"
#include "board/transition.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "flags/overworld.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/heroes.hpp"
#include "rooms/board.hpp"
#include "sounds/moves.hpp"

// --- Everything moves ----------------------------------------------------------------------------------------------------

struct obj_b0entrance : Object<obj_b0entrance, obj_board_event> {
    // Sets the flag as soon as the object exists, so it holds before the first visit begins.
    // Nothing in this class sets it back.
    void create() override {
        Parent::create();
        global::flag[flag_menu_shut] = 1;
    }

    // Prepares the first visit only. The count already stands at 1 here, while end_step() acts at
    // 0, before this call. The timer steps that go with these remarks are in shown(), so a change
    // to a frame number in one place needs a look at the other.
    void entered() override {
        if (visit > 1) return;
        snd_free_all();
        ::free_player(*this);
        place = {rova->x, rova->y};
        // The number in front is the frame in which a remark starts, the one behind the text is
        // its time on the screen: the first stays for 95 frames, and the next starts in frame 94.
        // The walk at timer 320 and the shake at timer 350 each come one frame after a remark, 319
        // and 349.
        story = couch({{0, "darud", {"Start your THUMBS! It's a#VIDEO ADVENTURE!", "board0_start"}, 95},
                       {94, "daroz", {"Hey, that's me! I'm moving!", "board0_moving"}, 60},
                       {129, "duzazi", {"H-how does it work?", "board0_how"}, 60},
                       {319, "daroz", {"...Are these the GRAPHICS?", "board0_graphics"}, 80, spr_daroz_walk_right_dw_unhappy},
                       {349, "duzazi", {"Daroz!!", "board0_daroz"}, 60, spr_duzazi_shocked_left},
                       {379, "darud", {"We have a SQUARE!#We have TWO!", "board0_edge"}, 80}});
    }

    // Has an effect only while visit is 0. From the first visit on the Ref is empty and the method
    // returns at once, so Duzazi isn't held at this place any longer.
    void end_step() override {  // not in entered(): the pieces are seen a frame earlier
        const Ref<obj_mainchara_board> piece = visit == 0 ? board_piece("duzazi") : Ref<obj_mainchara_board>();
        if (!piece) return;
        piece->follow = false;
        setxy_board(piece, 272, 384);
    }

    // Each step waits for one exact value of the timer, so it runs once in a visit. Later visits
    // branch off to wander() and see none of these steps.
    void shown() override {
        if (visit > 1) return wander();
        if (timer == 80) {
            daroz->sleepy = true;
            scr_play_daroz_recording(
                walk_of("down 22 still 20 left 17 still 20 right 21 still 15 left 10 still 12 left 12 still 6 up 31 still 2 right 22 still 19 down 29 still 10 "
                        "down 2 still 12 left 25 still 13 right 23 still 18 left 23 still 24 down 3 still 35 right 1 still 31"));
        }
        if (timer == 125) scr_play_duzazi_recording(walk_of("up 11"));
        // Compares the present place with the one kept by entered(), not the way between. A player
        // who has walked about and stands on exactly the same point in frame 190 gets the sign
        // too.
        const bool waits_for_a_turn = same(rova->x, place.x) && same(rova->y, place.y);
        if (timer == 190 && waits_for_a_turn) board_sign(rova, rova->x, rova->y - 24, spr_board_controlledicon, 60);
        if (timer == 320) scr_play_daroz_recording(walk_of("down 1 still 2"));
        if (timer == 350) {
            duzazi_real->x -= 16;
            duzazi_real->y -= 6;
            scr_shakeobj(duzazi_real);
        }
    }
    void left() override { break_off_talk(); }  // the friends aren't surprised again on the next visit

private:
    draw::Point place;  // Rova's place at the start

    // Called in each frame of a later visit; the timer checks let each part run once. Frame 1
    // gives Duzazi back the following that end_step() took from him, and frame 30 sends Daroz to a
    // random cell.
    void wander() const {
        if (timer == 1) duzazi->follow = true;
        if (timer != 30) return;
        daroz->sleepy = true;
        scr_pathfind_to_point("daroz", chance::whole(4, 7), chance::whole(1, 5), chance::whole(0, 3));
    }
};

// A tip for players who still look for the way when all remarks are over.
struct obj_b0guide : Object<obj_b0guide, BoardGuide> {
protected:
    // The result points to a static constant, because a local tip would be gone before the caller
    // reads it. The manual's screen is asked for first. While it is unseen, obj_b0entrance must
    // exist, since its timer is read without a check.
    const Tip* current_tip() const override {
        // The last remark starts in frame 379 and stays for 80, so it is over in frame 459. The
        // entrance's timer starts anew with each visit, and so does this wait.
        constexpr int all_is_said = 460;  // frames
        static constexpr Screen with_manual{0, 2};
        static constexpr Tip steps{"daroz", {"There's steps.#They go DOWN.", "b0guide_steps"}, true};
        return has_seen(with_manual) || the<obj_b0entrance>()->timer < all_is_said ? nullptr : &steps;
    }
};

// --- There is a manual ---------------------------------------------------------------------------------------------------

struct obj_board_event_intro1 : Object<obj_board_event_intro1, obj_board_event> {
    void entered() override {
        if (visit > 1) return;
        // The host cuts in: his remark starts in frame 59, while Duzazi's stays until frame 80.
        story = couch({{0, "duzazi", {"May I finish the manual first, please?", "board0_manual"}, 80, spr_duzazi_walk_right_unhappy},
                       {59, "darud", {"ADVENTURE waits for nobody!#And it's double-parked!", "board0_no_manual"}, 120}});
    }
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        // Repeated in each frame up to 14, so that no earlier walk of Daroz is still under way
        // when frame 15 gives a new goal.
        if (timer < 15) scr_pathfind_end("daroz");
        if (timer != 15) return;
        daroz->sleepy = true;
        scr_pathfind_to_point("daroz", chance::whole(5, 6), 7, facing::down);
    }
};

// --- A hole -----------------------------------------------------------------------------------------------------------------

struct obj_board_hole : Object<obj_board_hole, obj_board_parent> {
    // The black ellipse must come second, as it covers most of the grey one. Both end at y + 30,
    // but the grey one begins 4 pixels higher and is 4 pixels wider on either side, so a rim is
    // left at the top and the sides.
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = rgb(70, 60, 70);
        draw::ellipse(x - 4, y + 4, x + 36, y + 30);
        draw::state().colour = colour::black;
        draw::ellipse(x, y + 8, x + 32, y + 30);
    }
};

struct obj_board_event_intro2 : Object<obj_board_event_intro2, obj_board_event> {
    void entered() override {
        rova->cantleave = true;  // the party can't go back, also before the doorway shuts
        story = fall();
    }

    // The friends take their places on either side of the hole, at columns 6.5 and 4.5. fall()
    // later waits for exactly these two places, so both methods must name the same ones.
    void shown() override {
        if (timer == 1) duzazi->follow = false, point_at_hole();
        if (timer == 15) {
            scr_pathfind_to_point("daroz", board_tilex(6.5), beside_hole, facing::down);
            daroz->sleepy = true;
        }
        if (timer == 30) scr_pathfind_to_point("duzazi", board_tilex(4.5), beside_hole, facing::down);
        shut_way_back(spr_board_bricktile);
    }

private:
    static constexpr double beside_hole = 184;  // pixels of the room
    static constexpr int patience = 150;        // frames, after which the friends jump from any place
    // Stepped by hand in fall(), not by the event itself. The talk therefore stops as soon as Rova
    // reaches the hole.
    Sequence remarks;

    void point_at_hole() {
        remarks = couch({{0, "darud", {"Now, down that#mysterious HOLE!", "board0_hole"}, 80},
                         {80, "daroz", {"A hole. Wow. Never seen one of those.", "board0_unoriginal"}, 80}});
    }

    // Asks for no extflag: a touch of whichever trigger counts as the hole.
    bool rova_in_hole() const { return bool(touching<obj_board_trigger>(*rova)); }

    // Waits for Rova without a limit, gathers the party, lets it jump and changes the room behind
    // a cover. Rova can't move from the moment the trigger is touched.
    Sequence fall() {
        while (!rova_in_hole()) {
            remarks.step();
            co_await frames(1);
        }
        daroz->sleepy = false;
        rova->canfreemove = false;
        const auto both_are_there = [] {
            return scr_board_checklocation("duzazi", board_tilex(4.5), beside_hole) && scr_board_checklocation("daroz", board_tilex(6.5), beside_hole);
        };
        // Ends early when both friends stand at the hole, and after 150 frames in any case, so a
        // friend who is held up can't stop the adventure here.
        for (int waited = 0; waited < patience && !both_are_there(); waited++) co_await frames(1);
        co_await frames(15);
        snd_play_x(snd_jump, 0.8, 1);
        snd_play_x(snd_jump, 0.5, 1.2);
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) scr_jump_to_point(piece, 304, board_tiley(5.5), 12, 30);
        co_await frames(10);
        // The room changes only when the cover holds, or when it no longer exists. Without the
        // first test of `cover`, a vanished transition would be read through an empty Ref.
        const Ref<obj_board_transition> cover = make<obj_board_transition>();
        while (cover && cover->con < obj_board_transition::holds) co_await frames(1);
        world::go_to(room_board_1);
    }
};
