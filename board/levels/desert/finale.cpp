// The desert's end: two halls, and the door to the physical challenge. Whatever the player answers, it comes next.
#include "board/camera.hpp"
#include "board/cells.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/props/tree_gate.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "core/border.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/texts.hpp"
#include "gfx/fades.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "pictures/board.hpp"
#include "pictures/heroes.hpp"
#include "pictures/pyramids.hpp"
#include "rooms/challenges.hpp"
#include "show/bubbles.hpp"
#include "sounds/carrying.hpp"
#include "sounds/crowd.hpp"
#include "sounds/tv.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

// Shuts the way back: the cells beyond the gap at once, the gap itself as soon as all pieces have come out of it.
struct WayBack {
    // One solid, stretched to two cells, covers columns 5 and 6 of row 8, below the gap that
    // step() fills in row 7.
    void shut(const obj_board_event& event) {
        const auto [x, y] = board_place(event, 5, 8);
        make<obj_board_solid>(x, y)->xscale = 2;
    }
    void step(const obj_board_event& event) {
        if (is_bricks) return;
        // One piece below the top of row 6 is enough to put it off, as bricks would otherwise land
        // on somebody in the gap. A piece exactly at that height counts as out.
        for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
            if (piece.y > board_tiley(6)) return;
        // Set before building, so later frames return at once and the bricks are laid a single
        // time.
        is_bricks = true;
        for (const int column : {5, 6}) {
            const Ref<obj_board_solid> bricks = board_wall(event, column, 7, spr_board_bricktile);
            board_puff(bricks->x, bricks->y);
        }
        snd_play(snd_put_down);
        // After both bricks, so that the grid takes in the whole wall.
        scr_board_gridreset();
    }

private:
    bool is_bricks = false;
};

// The first answer gives choice 0 and goes to answer_to_yes(); the other goes to answer_to_no().
// Both come to leave().
const Talk are_you_ready = {
    "b1finale_ready",
    {"THIS DOOR LEADS TO THE PHYSICAL CHALLENGE.", "A GRUELING ENCOUNTER^1, TESTING ALL YOUR SKILLS. YES^1, BOTH.", "ARE YOU PREPARED..^1. FOR THE WORST?"},
    {"YES", "LET ME#THINK"}};

}  // namespace

struct obj_b1_finalehalls : Object<obj_b1_finalehalls, obj_board_event> {
    void entered() override {
        // The walk-in belongs to the first visit. shown() makes the same test, so later on no
        // friend is sent about and no wall is built.
        if (visit > 1) return;
        way_back.shut(*this);
        mus_volume(global::currentsong[1], 0, 60);
        story = couch({{0, "darud", {"Next: the FINAL TEST! No music!#That's how SERIOUS it is!", "b1finale_test"}, 120}});
    }
    void shown() override {
        if (visit > 1) return;
        // Exact frames, so each friend is sent once, Duzazi ten frames after Daroz.
        if (timer == 5) scr_pathfind_to_point("daroz", 6, 0, facing::down);
        if (timer == 15) scr_pathfind_to_point("duzazi", 5, 0, facing::down);
        way_back.step(*this);
    }

private:
    WayBack way_back;
};

struct obj_b1_finale : Object<obj_b1_finale, obj_board_event> {
    bool door_used = false;
    FIELDS(door_used)

    void entered() override {
        way_back.shut(*this);
        story = couch({{0, "darud", {"The door to the#PHYSICAL CHALLENGE!", "b1finale_door"}, 90},
                       {89, "daroz", {"Oh. So THAT'S where it goes.", "b1finale_where"}, 90}});
    }
    void shown() override {
        way_back.step(*this);
        // Once the door is used, gather() places the pieces, and these paths would pull the
        // friends away again.
        if (door_used) return;
        if (timer == 5) scr_pathfind_to_point("daroz", 4, 2, facing::right);
        if (timer == 15) scr_pathfind_to_point("duzazi", 7, 2, facing::left);
    }

    void use_door() {
        // The door can be pressed again during the scene. The exchange lets the first press
        // through and drops the rest, so the story isn't started over.
        if (!std::exchange(door_used, true)) story = challenge();
    }

private:
    WayBack way_back;

    Sequence challenge() {
        // Control is taken before the walk, or the player could steer against gather(). It isn't
        // given back, since the scene ends in another room.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = false;
        duzazi->follow = false;
        co_await gather({{"rova", 5.5, 1}, {"duzazi", 6, 2}, {"daroz", 5, 2}});

        take_player();
        // -1 stands for no answer yet. It must be set before the box opens, or an old choice would
        // end the wait below at once.
        global::choice = -1;
        are_you_ready.set_messages();
        const Ref<obj_board_writer> box = bw_make();
        box->side = box_at::bottom;
        box->stay = 1;
        while (global::choice == -1) co_await frames(1);
        // The box was told to stay, so it is cleared away here together with its writer.
        destroy_all<obj_board_writer>();
        destroy_all<obj_writer>();
        if (global::choice == 0) co_await answer_to_yes();
        else co_await answer_to_no();
        co_await leave();
    }

    // Most waits are as long as the bubble before them, so the lines follow one another without
    // overlapping. The last one is 10 frames longer.
    Sequence answer_to_yes() {
        face_each_other();
        remark("daroz", {"Eh. Sure.", "b1finale_sure"}, 60);
        co_await hurried(60);
        duzazi_real->sprite = spr_duzazi_walk_right_unhappy;
        remark("darud", {"The contestants have SPOKEN!", "b1finale_spoken"}, 90);
        co_await hurried(90);
        be_shocked();
        remark("darud", {"Those may have been their LAST WORDS!", "b1finale_last"}, 90);
        co_await hurried(90);
        remark("darud", {"Kids at home!#Cover your parents' eyes!", "b1finale_eyes"}, 90);
        co_await hurried(90);
        remark("darud", {"No way back! The door#has ONE handle!", "b1finale_handle"}, 90);
        co_await hurried(100);
    }

    Sequence answer_to_no() {
        co_await frames(10);
        face_each_other();
        remark("duzazi", {"Perhaps there is another w--", "b1finale_another"}, 80);
        co_await hurried(80);
        scr_shakeobj_ext(darud, 2, 10);
        be_shocked();
        // Must come before the host's line, or it would wipe that bubble as well.
        destroy_all<obj_couchwriter>();  // cuts Duzazi short
        remark("darud", {"I CARRIED that door up here!#You're USING it!", "b1finale_budget"}, 100);
        co_await hurried(100);
        remark("darud", {"Crew! Roll the tape!", "b1finale_tape"}, 90);
        co_await hurried(100);
    }

    void face_each_other() {
        daroz_real->sprite = spr_daroz_right_dw;
        rova_real->sprite = spr_rovar_dark;
        duzazi_real->sprite = spr_duzazi_right;
    }
    void be_shocked() {
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        duzazi_real->sprite = spr_duzazi_shocked_right;
        // The shift goes with the shocked picture and is relative, so a second call would move him
        // another 14 pixels right and 8 up. Each answer calls this once.
        duzazi_real->x += 14;
        duzazi_real->y -= 8;
        scr_shakeobj(duzazi_real);
        snd_play(snd_crowd_gasp);
    }

    Sequence leave() {
        co_await frames(10);
        snd_play(snd_channel_change);
        scr_fadeout(0)->depth = layer::screen;
        for (obj_border_controller& border : each<obj_border_controller>()) border.hide_border();
        // The story's state and the heroes are changed after this wait, when the fade has had time
        // to run. The change of room comes last.
        co_await hurried(110);
        global::plot = plot::desert_over;
        global::flag[flag_texts_take_their_time] = global::flag[flag_menu_shut] = 0;
        restore_heroes();
        world::go_to(room_dw_chef);
    }
};

struct obj_b1_finaledoor : Object<obj_b1_finaledoor, obj_board_interactable> {
    obj_b1_finaledoor() {
        sprite = spr_board_finaledoor;
        depth = layer::board_doors;
    }
    void addressed() override {
        // Without a finale on the board a press does nothing. Repeated presses are sorted out by
        // use_door().
        if (const Ref<obj_b1_finale> finale = the<obj_b1_finale>()) finale->use_door();
    }
};
