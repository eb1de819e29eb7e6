// The island's boss: a face that wants a photo of all three heroes. Then it wants to be photographed itself.
#include "board/battles/manager.hpp"
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/grey.hpp"
#include "board/levels/island/face.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/moves.hpp"
#include "board/props/npc.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/typed_sign.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "pictures/board.hpp"
#include "pictures/effects.hpp"
#include "sounds/doors.hpp"

namespace {

// Leads the party through the boss's screen, with con as the state and story as the coroutine that
// belongs to it. shown() shuts the party in when it reaches the trigger with a friend in the bag,
// then hands each frame to watch_camera() until a photo shows all three. That starts wake_boss(),
// which talks, starts the battle and waits for its end. After a victory it goes on to is_quiet,
// which is final. After a defeat party_stands_up() drops it and sets retry, which shortens the
// talk and changes the sign the next time.
constexpr int photo_shoot = 111;
constexpr Flag boss_outcome = flag_encounters + 4;
constexpr Text final_photo = {"THE FINAL PHOTO#THE THREE HEROES", "board2_final_photo"},
               final_photo_again = {"THE FINAL PHOTO#THE THREE HEROES#    (AGAIN)", "board2_final_photo_again"};
constexpr Text uh_oh = {"Uh oh.", "board2_uh_oh"}, uh_oh_too = {"Uh oh.", "board2_uh_oh_too"};
constexpr draw::Point door_screen{896, 3392}, before_door{1024, 3552};  // on the map

const Talk mugshot = {
    "board2_mugshot",
    {"A MUGSHOT OF THE THREE CRIMINALS^1! DELIGHTFUL!", "YOU TOOK MY CAMERA^1. THE DESERT'S MOON^1. EVEN ITS CLOUDS.", "AND SINCE YOU KEEP TAKING..."}};
const Talk take_me = {"board2_take_me", {"WON'T YOU AT LEAST TAKE A PHOTO OF ME!?"}};
const Talk retake = {"board2_retake", {"THE LAST PHOTO SHOOT DIDN'T GO SO WELL.", "HOW ABOUT A RETAKE!?"}};

}  // namespace

struct obj_b2bossencounterroom : Object<obj_b2bossencounterroom, obj_board_event> {
    // has_photo covers the time between the accepted photo and the camera's frame going away, so
    // that no further photo is looked at.
    enum { open_door = 0, sealed = 1, wants_photo = 2, has_photo = 3, fights = 4, is_quiet = 5 };
    bool retry = false;
    FIELDS(retry)

    void create() override { face.appear(*this); }

    void comes_into_view() override {
        if (con == open_door && !face.is_there()) face.appear(*this);  // after a defeat
    }

    void shown() override {
        if (timer == 15) stroll();
        if (con == open_door && has_friend() && is_piece_on_trigger("b2bosstrig")) {
            // Changed at once, or the next frame on the trigger would shut the party in a second
            // time.
            con = sealed;
            story = lock_party_in();
        }
        if (con == wants_photo) watch_camera();
    }
    void left() override {
        // After the victory the room is open already, and going back to open_door would start it
        // all over.
        if (con == is_quiet) return;
        con = open_door;
        open_up();
    }

    // After a defeat the party stands outside.
    void party_stands_up() override {
        // Before the doors shut and after the victory, a defeat has nothing to do with this boss.
        if (con == open_door || con == is_quiet) return;
        retry = true;
        // This story is waiting for the battle to go away. Left alone, it would then take the
        // defeat for a victory and go on to is_quiet.
        story = {};
        face.vanish();
        scr_board_instawarp(door_screen.x, door_screen.y, before_door.x, before_door.y);
    }

private:
    SleepingFace face;
    std::vector<Ref<obj_board_solid>> bricks;
    Ref<obj_board_shopwriter> sign;

    static bool has_friend() {
        const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
        return bag && bag->skyfriendo != obj_board_inventory::nobody;
    }
    void stroll() const {
        daroz->sleepy = true;
        // Sends her towards the other side, so that she does cross the room: from x = 310 to
        // column 2, from x = 200 to column 6.
        if (daroz->x > 300) scr_pathfind_to_point("daroz", 2, 2, facing::up);
        else scr_pathfind_to_point("daroz", 6, 6, facing::down);
    }

    // May be called again when all is open: bricks that are gone are skipped and the list is
    // emptied. After a defeat, left() can come here although wake_boss() has opened up before.
    void open_up() {
        for (const Ref<obj_board_solid>& it : bricks)
            if (it) it->destroy();
        bricks.clear();
        if (sign) sign->destroy();
        scr_board_gridreset();
    }

    Sequence lock_party_in() {
        for (const auto& [column, row] : {draw::Point{1, 1}, {8, 7}, {9, 7}}) {  // the stairs and the way out
            bricks.push_back(board_wall(*this, column, row, spr_board_b2pantheonbrick));
            board_puff(board_tilex(column), board_tiley(row), rgb(255, 215, 140));
        }
        scr_board_gridreset();
        snd_play(snd_curtain, 0.8, 0.8);
        snd_play(snd_curtain, 0.8, 1);
        co_await frames(10);
        daroz->sleepy = false;
        remark("daroz", uh_oh, 60);
        remark("duzazi", uh_oh_too, 60);
        co_await frames(15);
        sign = type_sign(retry ? final_photo_again : final_photo);
        // The retake's text has a third line, so the sign starts 8 higher, at 4 instead of 12.
        sign->yloc = board_tiley(1) + (retry ? 4 : 12);
        while (is_clicking()) co_await frames(1);  // that photo was taken before it was asked for
        // Only from here on does shown() pass the photos to watch_camera().
        con = wants_photo;
        daroz->poses_for_photos = true;
    }

    // In the middle, where the face was.
    void stand_together() {
        const struct {
            Ref<obj_mainchara_board> piece;
            double column, row;
        } places[] = {{rova, 5.5, 4.5}, {daroz, 6.5, 3.5}, {duzazi, 4.5, 3.5}};
        for (const auto& it : places) {
            // Ends a walk that is still going on, or it would lead the piece away from its place
            // again.
            scr_pathfind_end(it.piece->name);
            it.piece->x = board_tilex(it.column);
            it.piece->y = board_tiley(it.row);
            it.piece->facing = facing::down;
        }
    }

    static bool is_clicking() {
        const Ref<obj_board_playercamera> frame = the<obj_board_playercamera>();
        // Without a frame the answer is false, so a caller that gets true may use the frame.
        return frame && frame->con == obj_board_playercamera::clicks;
    }

    // Accepts only a photo with all three heroes.
    void watch_camera() {
        constexpr double edge = 4;
        const Ref<obj_board_playercamera> frame = the<obj_board_playercamera>();
        // is_clicking() has to come first, because it also makes sure that there is a frame. Only
        // timer 0 counts, so a missed photo brings one remark and not one for each frame of the
        // click.
        if (!is_clicking() || frame->timer > 0) return;  // once for each photo
        // The picture is taken as 4 smaller on each side: a hero who only touches its outermost
        // edge counts as cut off.
        const double right = frame->x + frame->camwidth * board::cell - edge, bottom = frame->y + frame->camheight * board::cell - edge;
        // The first one missing, in this order, ends the check. con stays at wants_photo, so the
        // player can simply try again.
        for (const Ref<obj_mainchara_board>& piece : {rova, daroz, duzazi})
            if (!touches_rectangle(*piece, frame->x + edge, frame->y + edge, right, bottom)) return miss(piece->name);
        con = has_photo;
        rova->facing = facing::down;
        if (!retry) take_uncounted_photo(frame->x + 64, frame->y + 46, 72);  // only the first time
        daroz->poses_for_photos = false;
        story = wake_boss();
    }

    static void miss(std::string_view who) {
        if (who == "daroz") remark("daroz", {"Hey! You cut me off!", "board2_cut_off"}, 80);
        else if (who == "duzazi") remark("duzazi", {"I think I'm outside of it, Rova!", "board2_outside"}, 80);
        else remark("duzazi", {"You have to be in it, too, Rova!", "board2_you_too"}, 80);
    }

    Sequence wake_boss() {
        while (exists<obj_board_playercamera>()) co_await frames(1);
        destroy_all<obj_board_grayregion>();  // left by the photo of a retake
        con = fights;
        take_player();
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.canfreemove = false;
        co_await frames(15);
        sign->destroy();
        if (!retry) {
            co_await say(mugshot);
            // The player is taken again after each talk, because nobody may walk about before the
            // battle starts.
            take_player();
        }
        for (const Ref<obj_mainchara_board>& piece : {rova, daroz, duzazi}) piece->facing = facing::up;
        face.wake();
        co_await frames(42);
        face.look_down();
        co_await frames(10);
        co_await say(retry ? retake : take_me);
        take_player();

        global::flag[flag_battle_music] = battle_music::none;
        const Ref<obj_gameshow_battlemanager> battle = make<obj_gameshow_battlemanager>(x, y);
        battle->encounterno = photo_shoot;
        battle->encounterflag = boss_outcome.number;
        battle->retry = retry;
        // The battle is running by now. Face, bricks and heroes change behind it, so the room is
        // in order when it ends.
        co_await frames(60);
        face.vanish();
        open_up();
        stand_together();
        while (battle) co_await frames(1);  // after a defeat, party_stands_up() ends this story
        // Reached only after a victory. From now on left() and party_stands_up() leave the room as
        // it is.
        con = is_quiet;
        for (obj_board_npc& it : each<obj_board_npc>())
            if (it.extflag == "b2intro") it.destroy();  // the host's welcome is out of date
        duzazi->follow = true;
        scr_board_caterpillar_interpolate_duzazi(this);
        free_player();
    }
};
