// Two shops for clothes, in which everything is free.
#include "board/camera.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/island/shop.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/battle.hpp"
#include "sounds/board.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr Text touch_it = {"TOUCH THE ITEM#TO WEAR IT!", "fashion_touch"}, you_look_great = {"YOU LOOK GREAT!#HEH, HEH!", "fashion_great"},
               retired = {"GUESS I'M RETIRED.", "fashion_retired"}, please_leave = {"PLEASE LEAVE,#YOU SMELL SO BAD.", "fashion_leave"},
               smells_like = {"SMELLS LIKE#DEZEDOZUV", "fashion_smells"}, daroz_wears = {"WOW, DAROZ#WEARS RIBBONS?", "fashion_daroz_wears"};
constexpr Text ribbon_label = {"RIBBON", "fashion_ribbon"}, deodorant_label = {"PIZZA#DEODORANT#(FOR NERDS)", "fashion_deodorant"};
// The first point is the corner of the screen, the second the place in it: 256 pixels further
// right and 192 further down.
constexpr draw::Point before_stairs_screen{2432, 3392}, before_stairs{2688, 3584};  // on the map: where the party came from

}  // namespace

// The first shop offers only a ribbon. The sign, the host's teasing and the friends' praise all
// depend on whether it still lies there.
struct obj_b2fashionshop1 : Object<obj_b2fashionshop1, obj_island_shop> {
    void entered() override {
        Parent::entered();
        // The order matters: a smelly party is turned away even if the ribbon is still there, and
        // only then does the sign look at the goods.
        put_up(rova->stink || daroz->stink ? please_leave : is_there(bow) ? touch_it : retired);
        if (is_there(bow) && darudhere() && !was_teased) story = daroz_is_teased();
        // was_admired is set at the end of the scene, so a scene that didn't get that far starts
        // again on the next visit.
        if (is_worn && !was_admired) story = friends_admire_bow();
    }
    void shown() override {
        // is_worn changes only once the ribbon is gone, because the first test stops the second.
        // The rest therefore runs a single time, in the frame in which the ribbon disappears.
        if (is_there(bow) || std::exchange(is_worn, true)) return;
        // Only the invitation is replaced. A sign that asks the party to leave stays as it is.
        if (says(touch_it)) put_up(you_look_great);
        // Clears the bubbles of the teasing, whose sequence is dropped by the next assignment to
        // story.
        destroy_all<obj_couchwriter>();
        story = friends_admire_bow();
    }

private:
    Ref<obj_board_pickup> bow;
    bool is_worn = false, was_teased = false, was_admired = false;

    void open() override { bow = lay_out("ribbon", 5.5, 4); }
    void draw_labels() const override {
        if (is_there(bow)) label(*bow, ribbon_label());
    }

    Sequence daroz_is_teased() {
        while (!sign->textcomplete) co_await frames(1);
        co_await frames(30);
        // Awaiting said() holds the scene until the line is over, while remark() lets it go on at
        // once. The last line of a scene is therefore a remark().
        co_await said("darud", {"Daroz, darling! It's YOU!#Shall I wrap it?", "fashion_wrap"}, 80);
        pose(*this, "daroz", spr_daroz_walk_right_dw_unhappy, 90);
        scr_shakeobj(daroz_real);
        snd_play(snd_noise);
        remark("daroz", {"Wrap YOURSELF!", "fashion_yourself"}, 80);
        was_teased = true;
    }
    Sequence friends_admire_bow() {
        co_await frames(80);
        pose(*this, "duzazi", spr_duzazi_smile_up, 90);
        co_await said("duzazi", {"Daroz, doesn't Rova look nice?", "fashion_nice"}, 90);
        pose(*this, "daroz", spr_daroz_walk_right_dw, 100);
        pose(*this, "duzazi", spr_duzazi_walk_left_unhappy, 100);
        remark("daroz", {"Yeah, for a second grader.", "fashion_second_grade"}, 90);
        was_admired = true;
    }
};

// --- The second one --------------------------------------------------------------------------------------------------------------
//
// On the first visit Daroz has Rova's controller, and the player has hers. She lets "Rova" tell Duzazi that he needs the deodorant. The scene ends once
// her own piece wears something, because she can't bear that.

struct obj_b2fashionshop2 : Object<obj_b2fashionshop2, obj_island_shop> {
    // A visit runs in one of two ways. With swapped controllers the deodorant scene runs as the
    // story, and watch_daroz() looks out for what may break it off. Otherwise shown() only reacts
    // to goods that are taken.
    void entered() override {
        Parent::entered();
        if (zezeruv) zezeruv->go_back(*this);
        put_up(is_there(bow) || is_there(deodorant) ? touch_it : retired);
        // Once the party has been thrown out, the swap is over for good and later visits are plain
        // ones.
        swapped = controllers_are_swapped() && !was_thrown_out;
        bow_is_worn = !is_there(bow), party_smells = !is_there(deodorant);  // Daroz comments only on what is taken in this visit
        if (!swapped) return;
        hand_controller_to("daroz");
        point_at_steered();
        story = duzazi_is_told();
    }
    void shown() override {
        turn_rova();
        // During the swap the plain reactions below are skipped, as the scene has its own lines
        // for the same goods.
        if (swapped) return watch_daroz();
        // The scene makes Duzazi stop following, so a plain visit turns that on again.
        if (timer == 1) duzazi->follow = true;
        // On a visit that starts with the ribbon there, bow_is_worn is false, and the first frame
        // without the ribbon sets it and brings the remark. If the ribbon was gone on entering,
        // the flag is true from the start and Daroz says nothing.
        if (!is_there(bow) && !std::exchange(bow_is_worn, true)) {
            put_up(you_look_great);
            daroz_says({"THAT'S what we came back for!?", "fashion_came_back"}, spr_daroz_exasperated);
        }
        if (!is_there(deodorant) && !std::exchange(party_smells, true)) {
            put_up(smells_like);
            daroz_says({"You've earned that controller.#And you needed that.", "fashion_needed"}, spr_daroz_walk_right_dw);
        }
    }
    void left() override {
        Parent::left();
        // Otherwise Rova's piece would go on turning on the next visit, even without a scene.
        frames_between_turns = 0;
    }

private:
    Ref<obj_board_pickup> bow, deodorant;
    bool bow_is_worn = false, party_smells = false;
    bool swapped = false, was_thrown_out = false, is_angry = false, was_lifted = false, was_called_back = false;
    int frames_between_turns = 0;  // Rova's piece turns about, as a hint for Duzazi; 0: it doesn't turn
    static constexpr int slowly = 9, quickly = 5;

    void open() override {
        bow = lay_out("ribbon", 3, 4);
        deodorant = lay_out("deodorant", 8, 4);
    }
    void look_around() const override {
        // From the left half of the screen Daroz goes to one fixed place. From the right half she
        // picks one of four cells: column 9 or 10, row 5 or 6.
        if (daroz->x < 320) scr_pathfind_to_point("daroz", 5, 5, facing::down);
        else scr_pathfind_to_point("daroz", chance::whole(9, 10), chance::whole(5, 6), facing::down);
    }
    void draw_labels() const override {
        if (is_there(bow)) label(*bow, ribbon_label());
        if (is_there(deodorant)) label(*deodorant, deodorant_label());
    }
    void daroz_says(const Text& text, Sprite looks) const {
        pose(*this, "daroz", looks, 101);
        scr_shakeobj(daroz_real);
        snd_play(snd_noise);
        remark("daroz", text, 90);
    }

    // --- Rova's hints ---
    void turn_rova() const {
        // The test for 0 has to come first, because a remainder by 0 is undefined. At the slow
        // pace the piece turns when the timer is at 9, 18, 27 and so on.
        if (frames_between_turns > 0 && timer % frames_between_turns == 0) rova->facing = rova->facing == facing::right ? facing::left : facing::right;
    }
    void rova_looks(int way) {
        // Stops the turning first, or turn_rova() would soon undo the new direction.
        frames_between_turns = 0;
        rova->facing = way;
    }

    // The waits are tuned to the lengths of the remarks, so a changed line may need a changed wait
    // too.
    Sequence duzazi_is_told() {
        co_await frames(30);
        // Duzazi must stop following, or she would trail after Rova instead of keeping to the
        // places given here.
        duzazi->follow = false;
        scr_pathfind_to_point("rova", 6.5, 4, facing::right);
        co_await frames(30);
        remark("daroz", {"Ha! \"PIZZA DEODORANT#(FOR NERDS)\"!", "fashion_for_nerds"}, 120);
        co_await frames(2);
        scr_pathfind_to_point("duzazi", 5.5, 4, facing::right);
        // Together with the 2 frames above this makes 120, the length of Daroz's remark, so the
        // hint begins as it ends.
        co_await frames(118);
        frames_between_turns = slowly;
        co_await frames(30);
        co_await said("daroz", {"Hey, Duzazi, I think Rova's#trying to tell you something.", "fashion_telling"}, 130);
        remark("duzazi", {"Rova... do you think I need...?", "fashion_i_need"}, 110);
        co_await frames(95);
        rova_looks(facing::left);
        co_await frames(5);
        remark("duzazi", {"I'm not sure how I would even#need that sort of thing.", "fashion_not_sure"}, 150);
        co_await frames(100);
        frames_between_turns = quickly;
        // The remark lasts 150 frames: 100 with Rova standing still, and then these 50 with him
        // turning quickly.
        co_await frames(50);
        co_await said("duzazi", {"...", "fashion_silence"}, 90);
        remark("duzazi", {"Well, if it's for Rova...", "fashion_for_rova"}, 90);
        co_await frames(76);
        rova_looks(facing::right);
        co_await frames(4);
        // This is the cell where open() has laid the deodorant. Walking there lets her pick it up,
        // and the loop below waits until it is gone.
        co_await walk("duzazi", 8, 4);
        while (deodorant) co_await frames(1);
        co_await duzazi_smells();
    }

    Sequence duzazi_smells() {
        co_await frames(10);
        remark("duzazi", {"I-I hope this is better.", "fashion_better"}, 80);
        co_await frames(90);
        // The recording runs beside the talk and is stopped by hand further down, whatever is left
        // of it.
        scr_play_recording("rova", in_the_fumes());
        co_await frames(30);
        co_await said("daroz", {"HAHA! Rova's huffing the fumes!", "fashion_fumes"}, 60);
        co_await said("duzazi", {"Um, maybe one of you could--", "fashion_one_of_you"}, 50);
        scr_stop_recording("rova");
        rova->facing = facing::down;
        scr_pathfind_to_point("duzazi", 10, 6, facing::down);
        remark("duzazi", {"I'll just go and read the#instruction manual for a bit.", "fashion_manual"}, 120);
    }

    // Returns a walk that changes its direction every one to three frames.
    static std::string in_the_fumes() {
        std::string steps = "still 2";
        // Ninety moves of one to three frames and the 2 still ones make 92 to 272 frames. As
        // "right" is listed three times and "left" twice, the piece tends to drift to the right.
        for (int left = 90; left > 0; left--) {
            // The chosen view has to become a string first, since a string and a string_view can't
            // be joined with +.
            steps += " " + std::string(chance::one_of<std::string_view>(
                               {"left", "left", "right", "right", "right", "up", "down", "up-left", "up-right", "down-left", "down-right"}));
            steps += " " + std::to_string(chance::whole(1, 3));
        }
        return walk_of(steps);
    }

    // --- Daroz objects to what her piece wears ---
    void watch_daroz() {
        if (is_angry) return;
        bool wears_something = false;
        // Goods that are worn count here as active pickups that bear the wearer's name.
        for (const obj_board_pickup& goods : each<obj_board_pickup>()) wears_something = wears_something || (goods.active && goods.pickupname == "daroz");
        // Waiting for the story to end keeps the party from leaving while Duzazi's scene with the
        // fumes is still running.
        const bool all_is_taken = !is_there(bow) && !is_there(deodorant) && story.over();  // the others have taken all, so Daroz won't wear anything
        if (wears_something || all_is_taken) {
            is_angry = true;
            frames_between_turns = 0;
            // If Daroz wears the last of the goods, both conditions can hold. Her anger then comes
            // first, and it leads to party_leaves() anyway.
            story = wears_something ? daroz_loses_temper() : party_leaves();
            return;
        }
        const bool is_at_door = daroz->y > board_tiley(6.5);
        // was_called_back is the last test, so it is used up only when she stands at the door, the
        // ribbon is there and no bubble is in the way.
        if (is_at_door && is_there(bow) && !exists<obj_couchwriter>() && !std::exchange(was_called_back, true))
            remark("duzazi", {"Leaving, Daroz? But you haven't tried on the RIBBON!", "fashion_leaving"}, 120);
        const Ref<obj_board_grabobject> held = the<obj_board_grabobject>();
        if (was_lifted || !held || held->grabbedid != Ref<>(duzazi)) return;
        was_lifted = true;
        frames_between_turns = 0;
        // Drops the scene where it stands. With the story over, taking all the goods can now end
        // the visit.
        story = {};
        remark("duzazi", {"--oh!", "fashion_oh"}, 80);
    }

    Sequence daroz_loses_temper() {
        scr_board_forcethrow();
        if (zezeruv) zezeruv->leave();
        duzazi->follow = false;
        // This sequence may replace Duzazi's scene at any point, so whatever walks and recordings
        // that has started must be ended here.
        scr_pathfind_end("rova"), scr_pathfind_end("duzazi");
        scr_stop_recording("rova");
        scr_shakeobj(daroz_real);
        daroz_real->sprite = spr_daroz_exasperated;
        snd_play(snd_noise);
        remark("daroz", {"HEY! WHAT THE --", "fashion_what_the"}, 80);
        co_await frames(40);

        // Daroz pounces on the others across the couch.
        destroy_all<obj_couchwriter>();
        daroz_real->depth = rova_real->depth - 2;
        daroz_real->sprite = spr_daroz_pounceright;
        // The upward speed of 10 is used up by the gravity of 2 in about five frames. After the
        // six frames below she is around the top of her leap, and is then put down at y = 392.
        daroz_real->hspeed = 14, daroz_real->vspeed = -10, daroz_real->gravity = 2, daroz_real->friction = 0.8;
        snd_play(snd_jump);
        co_await frames(6);
        duzazi_real->sprite = spr_duzazi_shocked_left;
        duzazi_real->hspeed = 4, duzazi_real->friction = 0.6;
        duzazi_real->y -= 6;
        daroz_real->y = 392;
        // Half of her speed is kept, so she slides on after landing until friction stops her.
        daroz_real->hspeed /= 2, daroz_real->vspeed = daroz_real->gravity = 0;
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        snd_play(snd_battle_land, 0.8, 1.6);
        rova_real->hspeed = 8, rova_real->friction = 0.9;
        // From here on the scene alone moves the pieces.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = false;
        co_await frames(3);
        rova_real->sprite = spr_roval_dark;
        snd_play(snd_noise);
        // Her anger has one of two causes. If it isn't the ribbon, it is the deodorant, and the
        // sign says so.
        put_up(daroz->ribbon > 0 ? daroz_wears : smells_like);
        co_await frames(11);
        go_back_to_seat(daroz_real, "daroz", spr_daroz_walk_left_dw_unhappy);
        co_await frames(23);
        remark("daroz", {"YOU made me wear that,#didn't you!?", "fashion_made_me"}, 90);
        co_await frames(4);
        duzazi_real->x += 12;
        duzazi_real->sprite = spr_duzazi_walk_left_sad;
        co_await frames(16);
        scr_pathfind_to_point("rova", daroz->x - 32, daroz->y, facing::right);
        co_await frames(40);
        duzazi_real->sprite = spr_duzazi_wonder_left;
        remark("duzazi", {"\"Made\" you...#wear it...?", "fashion_made_you"}, 60);
        co_await frames(50);
        // The piece turns by way of turn_rova(), which shown() still calls while this scene runs.
        frames_between_turns = quickly;
        scr_shakeobj(daroz_real, 8, 2);
        snd_play(snd_noise);
        remark("daroz", {"Get it OFF! Take it OFF!", "fashion_off"}, 80);
        co_await frames(35);
        go_back_to_seat(rova_real, "rova", spr_roval_dark);
        co_await party_leaves();
    }
    void go_back_to_seat(Ref<> it, std::string_view who, Sprite walks) const {
        // Leftover speed or gravity would push the hero off course on the way to the seat.
        it->hspeed = it->vspeed = it->gravity = 0;
        constexpr int way = 15;  // frames
        scr_resetgameshowcharacter(who, way);
        it->sprite = walks;
        it->frame_speed = 0.25;
        scr_resetgameshowcharacter_delay(who, way);
    }

    // "Rova" leaves, and the others come along.
    Sequence party_leaves() {
        // Daroz's scene leaves the piece turning quickly, which would spoil the walk to the door.
        frames_between_turns = 0;
        co_await walk("rova", 5.5, 7, facing::down);
        // Has to be set before the next visit, because entered() reads it to decide whether the
        // controllers are still swapped.
        was_thrown_out = true;
        shopping_is_over();
        hand_controller_to("rova");
        snd_play(snd_board_stairs);
        // Comes last, when the shopping is closed and Rova has the controller again.
        scr_quickwarp(before_stairs_screen.x, before_stairs_screen.y, before_stairs.x, before_stairs.y);
    }
};
