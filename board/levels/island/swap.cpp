// The first bridge puzzle. Daroz swaps her controller with Rova's, so the player steers her piece. Meanwhile she teases Duzazi with Rova's piece.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/grey.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/block.hpp"
#include "board/props/bridge.hpp"
#include "board/props/bridge_puzzle.hpp"
#include "board/props/water_tile.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "show/tv_room.hpp"
#include "sounds/couch.hpp"
#include "sounds/impacts.hpp"

namespace {

constexpr int puzzle_number = 0;
// Compared with play_time, which counts only frames in which Duzazi's piece is visible and isn't a
// surfboard yet.
constexpr int surfboard_after = 900;  // frames of play
constexpr int whispers_after = 95;    // frames
constexpr double beside_duzazi = 10;  // pixels
constexpr Colour wood = rgb(180, 106, 55);

// Joins several rounds of the same steps into one recording. For example, "right 8 up 8 left 8
// down 8" is 32 frames long, and 10 times that makes 320.
std::string again(std::string_view steps, int times) {
    std::string all;
    for (int i = 0; i < times; i++) all += std::string(steps) + " ";
    return walk_of(all);
}

}  // namespace

// The scene has three stages. daroz_swaps() runs as story until it sets plays; then play() watches
// the puzzle in each frame, while pester() moves Rova's piece; at last be_praised() ends both and
// starts rova_goes_on(). remarks and mischief are sequences of their own, so each can be replaced
// without disturbing story.
struct obj_b2bridgepuzzle1 : Object<obj_b2bridgepuzzle1, obj_board_event> {
    void create() override {
        Parent::create();
        visible = false;
    }
    void entered() override {
        puzzle = bridge_puzzle(puzzle_number);
        // was_played is set only after the controllers have been exchanged. Leaving before that
        // lets the whole scene start again, leaving after it doesn't.
        if (was_played) return;
        duzazi->follow = false;
        scr_pathfind_to_point("duzazi", 2, 4, facing::down);
        scr_pathfind_to_point("daroz", 1, 5, facing::right);
        story = daroz_swaps();
    }

    void shown() override {
        remarks.step();
        mischief.step();
        if (plays) play();
        // Tested a second time because play() clears plays in the frame in which the puzzle is
        // solved.
        if (plays) show_whose_turn();
        if (squabble_is_over() && !was_remembered && is_on_trigger(rova, "b2retreadcomment")) {
            was_remembered = true;
            story = couch({{0, "duzazi", {"Umm, nice job on this puzzle, Rova...", "bridge2_nice_job"}, 80},
                           {91, "daroz", {"Hey, I got the throwing thingy.", "bridge2_thingy"}, 80}});
        }
        // From here on it is about later visits, when timer passes 1 and 8 after the scene has
        // been played.
        if (!was_played) return;
        if (timer == 1) duzazi->follow = true;
        if (timer != 8) return;
        // Sends Daroz across to the other side: from the right to column 1 or 2, otherwise to
        // column 10.
        if (daroz->x > 320) scr_pathfind_to_point("daroz", chance::whole(1, 2), chance::whole(2, 5), facing::down);
        else scr_pathfind_to_point("daroz", 10, chance::whole(3, 6), facing::down);
    }
    void end_step() override {  // in the frame in which the puzzle takes all planks back
        Parent::end_step();
        // lay_surfboard() uses the stored place, so the board comes back to the cell where Duzazi
        // first turned into it.
        if (plays && is_surfboard && !surfboard_exists()) lay_surfboard();
    }
    // Puts things in order at whatever stage the player leaves. The sequences are dropped first,
    // so no recording or remark starts any more, and Duzazi's piece is shown again even if he was
    // a surfboard. If the puzzle is still unsolved, Rova's piece gets the controller back.
    void left() override {
        remarks = {};
        mischief = {};
        if (duzazi) duzazi->visible = duzazi->follow = true;
        for (obj_board_bridge_placed& plank : each<obj_board_bridge_placed>())
            if (plank.sprite == spr_board_duzazi_surfboard) plank.destroy();
        if (std::exchange(plays, false) && !puzzle->solved) hand_controller_to("rova");
    }

private:
    Ref<obj_board_event_bridgepuzzle> puzzle;
    Sequence remarks, mischief;
    bool plays = false, was_played = false, pestering = false, annoys = false, is_surfboard = false, was_remembered = false;
    int play_time = 0, watched = 0;  // frames
    bool has_begun = false;
    draw::Point surfboard_place;

    // --- Look over there ---------------------------------------------------------------------------------------------------------

    Sequence daroz_swaps() {
        while (!is_on_trigger(rova, "b2bridgepuzzle1trig")) co_await frames(1);
        rova->cantleave = true;
        // The numbers are frames from here, and the waits below keep step with them: 60 + 25 + 65
        // = 150 is where Daroz shakes and says "Look over there!", and 40 more make 190, Duzazi's
        // "Huh?". Changing one side means changing the other.
        remarks = couch({{0, "duzazi", {"Oh! Another puzzle!", "bridge2_another"}, 80},
                         {31, "daroz", {"...", "bridge2_thinks"}, 60, spr_daroz_walk_up_dw},
                         {90, "duzazi", {"So, um, should be easy for you, right?", "bridge2_easy_for_you"}, 80},
                         {150, "daroz", {"Look over there!", "bridge2_over_there"}, 45, spr_darozb_attackready_unarmed, snd_noise},
                         {190, "duzazi", {"Huh?", "bridge2_huh"}, 50},
                         {242, "duzazi", {" ? ", "bridge2_wonders"}, 30, spr_duzazi_walk_right, snd_blink}});
        co_await frames(60);
        duzazi_real->sprite = spr_duzazi_walk_left;
        co_await frames(25);
        rova_real->sprite = spr_roval_dark;
        for (obj_board_playercamera& frame : each<obj_board_playercamera>()) frame.put_away();  // also ends the poses for a photo
        destroy_all<obj_board_grayregion>();
        // The player must not walk off while the controllers are being exchanged. free_player()
        // comes after the rewiring.
        rova->canfreemove = rova->controlled = false;
        co_await frames(65);
        scr_shakeobj(daroz_real, 4);
        co_await frames(40);  // now neither of the two looks at Daroz
        duzazi_real->sprite = spr_duzazi_walk_right;
        co_await frames(15);
        scr_resetgameshowcharacter("rova");
        co_await rewire(daroz_real, spr_controllerwires_skr);
        remarks = couch({{0, "daroz", {"Let's go, easy puzzle.", "bridge2_lets_go"}, 90}});
        // From now on no piece may leave the screen, as the player steers Daroz's. rova_goes_on()
        // lifts this again.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.cantleave = true;
        hand_controller_to("daroz");
        daroz->facing = facing::down;
        ::free_player(*this);
        plays = was_played = true;
        mischief = pester();
    }

    // --- Daroz steers Rova's piece, and pesters Duzazi --------------------------------------------------------------------

    Sequence pester() {
        // Set at once, while annoys follows only after 90 frames. play() tells the two apart: if
        // the player lifts a friend before anything has happened, Daroz doesn't complain.
        pestering = true;
        scr_pathfind_end("rova");
        co_await frames(90);
        annoys = true;
        co_await walk("rova", 1, 4, facing::right);
        co_await frames(90);
        scr_play_recording("rova", again("right 3 still 2 left 3 still 2", 15));
        remarks = couch({{60, "daroz", {"Eww, Rova, stop trying to hug Duzazi.", "bridge2_hug"}, 90}, {140, "duzazi", {"R... Rova!?", "bridge2_r_rova"}, 80}});
        // One frame longer than the recording, which is 15 rounds of 10 frames.
        co_await frames(151);
        // Puts both pieces on exact cells, since the square has no correction of its own and would
        // otherwise start from wherever the earlier walks had ended.
        setxy(rova, board_tilex(1), board_tiley(4));
        setxy(duzazi, board_tilex(2), board_tiley(4));
        while (true) {  // both walk in a square, one corner apart
            scr_play_recording("rova", again("right 8 up 8 left 8 down 8", 10));
            scr_play_duzazi_recording(again("up 8 left 8 down 8 right 8", 10));
            // The length of both recordings: 4 sides of 8 frames, 10 times. They end together and
            // start again together.
            co_await frames(320);
        }
    }
    static void setxy(Ref<> piece, double to_x, double to_y) { piece->x = to_x, piece->y = to_y; }

    void end_pestering() {
        pestering = false;
        // Has to go before the recordings are replaced, or pester() would start new ones.
        mischief = {};
        for (const std::string_view who : {"rova", "duzazi"}) {
            scr_pathfind_end(who);
            // A recording of one idle frame takes the place of the long one that may still be
            // running.
            scr_play_recording(who, walk_of("still 1"));
        }
    }

    // --- The player's turn ------------------------------------------------------------------------------------------------------------------

    // Tells the player whose turn it is, if Daroz's piece hasn't moved for a while.
    void show_whose_turn() {
        if (has_begun) return;
        // Latched at the first move or press, after which the hint isn't considered again.
        has_begun = daroz->any_direction() || daroz->press_1;
        // Counts frames without input. The inequality lets just the 95th through, so the hint
        // comes once.
        if (has_begun || ++watched != whispers_after) return;
        remark("daroz", {"Psst. Rova. You're ME now.", "bridge2_psst"}, 110);
        constexpr double below_daroz = 68;  // Rova stands above her
        const Ref<obj_board_marker> sign = scr_board_marker(daroz->x, daroz->y + below_daroz, spr_board_controlledicon, 0.2, daroz->depth - 100);
        // The negative scale turns the icon upside down, as it is placed below the piece.
        sign->yscale = -2;
        sign->camkill = true;
    }

    void play() {
        const Ref<obj_board_grabobject> held = the<obj_board_grabobject>();
        if (puzzle->solved) return be_praised();
        // Lifting other things, such as planks, doesn't end the pestering; only one of the party's
        // pieces does.
        const bool holds_friend = held && is<obj_mainchara_board>(held->grabbedid);
        // end_pestering() clears pestering, so this runs once and not in each frame in which the
        // friend is held.
        if (pestering && holds_friend) {
            end_pestering();
            if (!annoys) scr_pathfind_to_point("rova", 1, 4, facing::down);
            else if (play_time < surfboard_after)
                remarks =
                    couch({{55, "daroz", {"Uhh... knock it off, \"Rova\".#You're uh, distracting me.", "bridge2_distracting"}, 120, spr_daroz_walk_right_dw},
                           {175, "duzazi", {"S-Sorry, Daroz!", "bridge2_sorry"}, 60, spr_duzazi_walk_left}});
        }
        // Adds 1 or 0. The count stands still while Duzazi is hidden.
        play_time += duzazi->visible && !is_surfboard;
        if (play_time == surfboard_after && !is_surfboard) remarks = {};  // she has forgotten what she complained about
        constexpr double near = board::cell + beside_duzazi;
        const bool is_close = std::abs(daroz->x - duzazi->x) < near && std::abs(daroz->y - duzazi->y) < near;
        // Even when the time has come, the change waits until nothing is held and Daroz's piece is
        // more than a cell away on at least one axis, so that the board doesn't appear right
        // beside or under her.
        if (play_time < surfboard_after || is_surfboard || held || is_close) return;
        // Set before the board is laid. It keeps this step from running again and lets end_step()
        // put a lost board back.
        is_surfboard = true;
        end_pestering();
        become_surfboard();
    }

    // Goes by the picture and not by the type, so it finds the board both as a loose plank and as
    // a placed one.
    static bool surfboard_exists() {
        for (const obj_board_parent& it : each<obj_board_parent>())
            if (it.sprite == spr_board_duzazi_surfboard) return true;
        return false;
    }
    void lay_surfboard() const {
        const Ref<obj_board_bridge> plank = make<obj_board_bridge>(surfboard_place.x, surfboard_place.y);
        plank->sprite = spr_board_duzazi_surfboard;
        // Ties the board to this puzzle, so that it counts among its planks.
        plank->puzzleid = puzzle_number;
        plank->active = true;
    }
    void become_surfboard() {
        // Rounded to the grid, since Duzazi may be between two cells when he changes. The place is
        // kept for end_step() and be_praised().
        surfboard_place = {board::round_to_cell(duzazi->x), board::round_to_cell(duzazi->y)};
        lay_surfboard();
        duzazi->visible = false;
        // The hidden piece is parked in a corner, out of the way of the board that now lies in its
        // place.
        setxy(duzazi, board_tilex(11), board_tiley(0));
        // The delays of 8 and 30 are the same as the start times of the two remarks below, so each
        // one shakes as they speak.
        scr_script_delayed(this, 8, [this] { scr_shakeobj(duzazi_real); });
        scr_script_delayed(this, 30, [this] { scr_shakeobj(daroz_real); });
        remarks = couch({{8, "duzazi", {"--oh!!", "bridge2_oh"}, 80, {}, snd_noise},
                         {30, "daroz", {"I KNEW YOU COULD TURN INTO#A SURF BOARD!", "bridge2_surfboard"}, 100, spr_daroz_point_right, snd_pose}});
    }

    void be_praised() {
        // Cleared first, so that the rest of this frame and left() no longer treat the puzzle as
        // being played.
        plays = false;
        end_pestering();
        for (obj_board_bridge& plank : each<obj_board_bridge>()) {
            if (!plank.active) continue;
            board_puff(plank.x, plank.y, wood);
            plank.destroy();
        }
        scr_board_gridreset();
        // Asked after the loose planks have been removed, so a board found now is one that the
        // loop left alone. In that case Duzazi stays hidden and doesn't follow until left() brings
        // him back.
        const bool surfboard_lies = surfboard_exists();  // in the water
        if (!duzazi->visible && !surfboard_lies) {
            duzazi->visible = true;
            // If he was hidden without having become a board, there is no stored place, so he
            // appears where Rova's piece is.
            if (is_surfboard) setxy(duzazi, surfboard_place.x, surfboard_place.y);
            else setxy(duzazi, rova->x, rova->y);
        }
        duzazi->follow = !surfboard_lies;
        scr_board_caterpillar_interpolate_duzazi(this);
        global::flag[flag_lifts_no_pieces] = 0;
        const int resets = puzzle->resetcount;
        // The praise depends on the number of resets: 5 or more, 2 to 4, or at most 1.
        remarks = resets >= 5   ? couch({{15, "daroz", {"Took you long enough, dumbass.", "bridge2_long_enough"}, 60},
                                         {60, "duzazi", {"Huh? No, Daroz, you did great!", "bridge2_did_great"}, 60}})
                  : resets >= 2 ? couch({{15, "duzazi", {"Wow!! Great job, Daroz!!", "bridge2_great_job"}, 60},
                                         {60, "daroz", {"Yeah, great job, \"Daroz.\"", "bridge2_quotes"}, 60}})
                                : couch({{15, "duzazi", {"Daroz!! That was amazing!!", "bridge2_amazing"}, 60},
                                         {60, "daroz", {"You doubted my geniusness?", "bridge2_geniusness"}, 60}});
        story = rova_goes_on();
    }

    Sequence rova_goes_on() {
        co_await frames(2);
        co_await walk("rova", 10, 7, facing::down);
        co_await frames(6);
        // Lifts the ban from daroz_swaps() before the camera moves down to the next screen.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.cantleave = false;
        hand_controller_to("rova");
        take_player();
        the<obj_board_camera>()->shift = Shift::down;
    }
};
