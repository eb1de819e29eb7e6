// A patch of weeds. Once Daroz can lift, she pulls all of it out and throws her finds towards Rova: bombs, and a key at the very end.
#include "board/controller.hpp"
#include "board/death.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/bomb.hpp"
#include "board/props/pickup.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_places.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"

// One weed of the patch. The digger destroys them one by one, and the number still existing tells
// her, and the screen when it is left, how much work remains.
struct obj_board_darozdig_groundspots : Object<obj_board_darozdig_groundspots, obj_board_parent> {
    int siner = 0;
    FIELDS(siner)

    obj_board_darozdig_groundspots() {
        sprite = spr_board_grabbablegrass;
        depth = layer::board_things;
    }
    // A random start keeps the weeds from all swaying in step.
    void create() override { siner = chance::whole(0, 90); }
    void draw() override {
        if (active) siner++;
        // Folds the sine to 0..1 and cuts it into frames: siner 8 gives 0.51 * 3 = 1.52, so frame
        // 1, and siner 15 gives 0.84 * 3 = 2.52, so frame 2.
        frame = std::floor(std::abs(std::sin(siner / 15.0)) * 3);
        draw_self_board(*this);
    }
};

// --- Daroz digs --------------------------------------------------------------------------------------------------------------------

struct obj_board_darozdig_fakedaroz : Object<obj_board_darozdig_fakedaroz, obj_board_parent> {
    // The screen's dig() waits for this before it lets her speak and changes the song.
    bool is_ready = false;   // she has come to her place, and begins in a moment
    bool found_key = false;  // the last find
    // Set when a search finds no weed left. The screen then removes her and brings back Daroz's
    // own piece.
    bool finished = false;
    FIELDS(is_ready, found_key, finished)

    void create() override { work = dig_all(); }
    void step() override {
        scr_depth_board(this);
        // Leaving here stops the whole sequence, since its waits advance only through work.step().
        // Duzazi's fear counter stands still as well.
        if (global::interact != 0) return;  // she waits while the player is held
        work.step();
        mind_duzazi();
    }
    void draw() override { draw::sprite(sprite, frame, scr_even(x), scr_even(y), {2, 2}); }

private:
    static constexpr double step_length = 4, dash = 12, pace = 0.25;
    static constexpr int frames_of_rest = 3, frames_between_escapes = 15, frames_before_digging = 30;

    Sequence dig_all() {
        look(facing::left, false);
        for (; x > board_tilex(9); x -= dash) co_await frames(1);  // out of the doorway, which closes
        co_await go(&Instance::x, board_tilex(5), facing::right, facing::left);
        co_await go(&Instance::y, board_tiley(3), facing::down, facing::up);
        look(facing::down, false);
        is_ready = true;
        co_await frames(frames_before_digging);
        for (;;) {
            // The list is gathered anew for each weed, because dig() destroys the one it was
            // given.
            std::vector<Ref<obj_board_darozdig_groundspots>> weeds;
            for (obj_board_darozdig_groundspots& it : each<obj_board_darozdig_groundspots>()) weeds.push_back(it);
            if (weeds.empty()) break;
            const Ref<obj_board_darozdig_groundspots> weed = chance::one_of(weeds);
            co_await go(&Instance::x, weed->x, facing::right, facing::left);
            co_await frames(frames_of_rest);
            // She stops half a cell above the weed, so that it lies at her feet when she looks
            // down.
            co_await go(&Instance::y, weed->y - board::cell / 2.0, facing::down, facing::up);
            look(facing::down, false);
            co_await frames(frames_of_rest);
            // The chosen weed still counts here, so a size of 1 means it is the last. Three weeds
            // give a bomb, a bomb and then the key.
            co_await dig(weed, weeds.size() == 1);
        }
        finished = true;
    }

    // The axis is a pointer to a member, so one loop serves for x and y. She walks along one axis
    // at a time and never diagonally.
    Sequence go(double Instance::*axis, double to, int forwards, int backwards) {
        while (std::abs(this->*axis - to) > 0.5) {
            const double left = to - this->*axis;
            look(left > 0 ? forwards : backwards, false);
            frame += pace;
            // The clamp shortens the last step so that she can't overshoot and swing back and
            // forth: with 10 pixels left she moves 4, 4 and 2.
            this->*axis += std::clamp(left, -step_length, step_length);
            co_await frames(1);
        }
        frame = 0;
    }

    Sequence dig(Ref<obj_board_darozdig_groundspots> weed, bool is_last) {
        sprite = spr_board_daroz_dig;
        frame = 0;
        snd_play(snd_board_dig);
        co_await frames(2);
        frame = 1;
        Ref<obj_board_parent> find;
        // Whichever kind is made, `find` holds it as their common base, so activating and throwing
        // need no second branch.
        if (is_last) {
            const Ref<obj_board_pickup> key = make<obj_board_pickup>(x, y);
            key->type = "key";
            key->sprite = spr_board_key, key->frame = 6;
            snd_play(snd_right);
            found_key = true;
            find = key;
        } else {
            const Ref<obj_board_bomb> bomb = make<obj_board_bomb>(x, y);
            bomb->reach = board::width;
            find = bomb;
        }
        find->active = true;
        weed->destroy();
        co_await frames(1);
        throw_to_rova(find);
        // Ten frames outlast the seven after which the delayed call in throw_to_rova() lowers her
        // arms, so she doesn't walk off with them raised.
        co_await frames(10);
    }

    // Throws a find in Rova's direction.
    void throw_to_rova(const Ref<obj_board_parent>& find) {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        const double dx = rova->x - x, dy = rova->y - y;
        // The longer distance picks the direction, and a tie goes sideways. With Rova 64 pixels to
        // the left and 96 below, she throws down.
        const int way = std::abs(dy) > std::abs(dx) ? (dy > 0 ? facing::down : facing::up) : dx > 0 ? facing::right : facing::left;
        look(way, true);
        const auto [step_x, step_y] = board::ahead(way);
        double to_x = board::round_to_cell(x), to_y = board::round_to_cell(y + 8);
        // Moves the target on by up to three steps and stops before the edge of the field or
        // something solid. If even the first step is blocked, the find lands on the cell nearest
        // to her.
        for (int cells = 0; cells < 3; cells++) {
            const double next_x = to_x + step_x, next_y = to_y + step_y;
            if (next_x < board_tilex(1) || next_x > board_tilex(10) || next_y < board_tiley(1) || next_y > board_tiley(6) ||
                touching_at<obj_board_solid>(*find, next_x, next_y))
                break;
            to_x = next_x, to_y = next_y;
        }
        find->x = x, find->y = y - 26;
        find->depth = depth - 1;
        scr_script_delayed(this, 7, [this, way] {
            snd_play(snd_throw);
            look(way, false);
        });
        // The find leaves her hands 7 frames after the throw begins and lands 13 frames later, at
        // 20. It is set exactly on its target before landed() runs.
        scr_script_delayed(find, 7, [find, to_x, to_y] {
            scr_jump_to_point_board(find, to_x, to_y, 8, 12);
            scr_script_delayed(find, 13, [find, to_x, to_y] {
                find->x = to_x, find->y = to_y;
                find->landed();
            });
        });
    }

    // Once Duzazi has been hit, he runs about.
    void mind_duzazi() {
        const Ref<obj_mainchara_board> duzazi = board_piece("duzazi");
        if (!duzazi || duzazi->myhealth <= 0) return;
        // A running iframes count is the sign of a hit. After the first one is_afraid stays true,
        // so he keeps running when the count has run out.
        if (!is_afraid && duzazi->iframes <= 0) return;
        // The exchange gives back the old value, so his following is switched off once, at the
        // first hit, and not on every frame.
        if (!std::exchange(is_afraid, true)) duzazi->follow = false;
        // The counter rises before he is asked whether he can move. An escape is due at 15, 30, 45
        // and so on, and one that falls while he can't move is skipped until the next.
        if (++fear % frames_between_escapes != 0 || !duzazi->canfreemove) return;
        scr_pathfind_end("duzazi");
        scr_pathfind_to_point("duzazi", chance::whole(1, 9), chance::whole(1, 6));
    }

    void look(int way, bool holds) {
        // The facing number is the index, so both lists must keep the same order: down, right, up,
        // left.
        static constexpr Sprite walks[] = {spr_board_daroz_walk_down, spr_board_daroz_walk_right, spr_board_daroz_walk_up, spr_board_daroz_walk_left};
        static constexpr Sprite carries[] = {spr_board_daroz_walk_down_armsup, spr_board_daroz_walk_right_armsup, spr_board_daroz_walk_up_armsup,
                                             spr_board_daroz_walk_left_armsup};
        sprite = holds ? carries[way] : walks[way];
    }

    // Holds the place that dig_all() has reached between frames; step() resumes it.
    Sequence work;
    bool is_afraid = false;
    int fear = 0;
};

// --- The screen ----------------------------------------------------------------------------------------------------------------------

namespace {

constexpr int daroz_complains_at = 40;  // frames
constexpr Colour statue_dust = rgb(0xe2, 0x7a, 0x5c);
constexpr double statues_at[] = {10, 11}, way_out = 5, before_statues = 9;
constexpr std::string_view
    looks_about = "still 28 left 37 still 26 right 12 still 22 up 17 left 14 still 17 left 17 still 17 down 8 still 29 right 41 still 3 down 2 still 50",
    looks_again = "left 56 still 24 right 16 still 26 left 15 still 25 right 30 down 10 right 9 up 2";

}  // namespace

struct obj_b1darozdig : Object<obj_b1darozdig, obj_board_event> {
    // Goes from untouched to digs to done. Leaving in the middle of a dig can set it back to
    // untouched.
    enum { untouched, digs, done };
    int state = untouched;
    FIELDS(state)

    void entered() override {
        duzazi->follow = true;
        if (state == done) {
            // The goodbye is spoken on the first return after the dig, and on later visits the
            // exchange finds it already said.
            if (!std::exchange(has_said_goodbye, true)) story = say_goodbye();
        } else if (state == untouched && !can_lift()) {
            daroz->sleepy = hinted;
            // `hinted` turns true five frames into hint(), so a later visit gets the other
            // recording, a sleepy Daroz and no hint.
            scr_play_daroz_recording(walk_of(hinted ? looks_again : looks_about));
            if (!hinted) story = hint();
        }
    }

    void shown() override {
        // dig() sets the state to digs at its start, which keeps this condition from starting it a
        // second time.
        if (state == untouched && can_lift() && is_on_trigger(rova, "darozdig")) story = dig();
        if (state == untouched && can_lift() && timer == daroz_complains_at)
            remark("daroz", {"Dude. You're standing between me and WEEDS.", "b1weeds_move"}, 90);
        // Daroz's own piece stays hidden but is carried along, so whoever asks for its position
        // gets the digger's. Once the digger is destroyed this stops.
        if (state == digs && digger) {  // `digger` replaces Daroz's piece
            daroz->visible = daroz->canfreemove = false;
            daroz->x = digger->x, daroz->y = digger->y;
        }
    }

    void party_stands_up() override {
        constexpr int host_sits_down = 10;
        if (state != digs || !digger || digger->found_key) return;
        scr_script_delayed(this, host_sits_down, [] { remark("darud", {"She's STILL at it! DODGE!#The LAST weed hides a KEY!", "b1weeds_still"}, 120); });
    }

    // While she digs, only a fall or a warp leads out. Afterwards she begins again with the weeds that are left.
    void left() override {
        if (state != digs) return;
        if (digger) digger->destroy();
        play_board_song();
        end_dig();
        // Asked after the digger is gone: if she had already pulled the last weed, nothing is left
        // to begin again and the state becomes done.
        bool has_weeds = exists<obj_board_darozdig_groundspots>();
        state = has_weeds ? untouched : done;
    }

private:
    static bool can_lift() { return global::flag[flag_daroz_can_lift] == 1; }

    Sequence hint() {
        co_await frames(5);
        hinted = true;
        remark("darud", {"WEED ALERT! WEED ALERT!", "b1weeds_alert"}, 61);
        co_await frames(60);
        remark("darud", {"Plucking them is KEY! Get it?", "b1weeds_key"}, 71);
        co_await frames(70);
        remark("darud", {"It takes a TREASURE#to grip them!", "b1weeds_treasure"}, 71);
        co_await frames(70);
        remark("darud", {"Can YOU find it on this board!?", "b1weeds_find"}, 70);
        // The long wait leaves time to look around. The last line comes 5 + 60 + 70 + 70 + 370 =
        // 575 frames after the start.
        co_await frames(370);
        snd_play(snd_wrong);
        remark("darud", {"Not in THIS room! In ANOTHER room!#PLEASE!", "b1weeds_other_room"}, 90);
    }

    Sequence dig() {
        state = digs;
        // Daroz's x is kept before the loop below moves her piece onto Rova, because the digger
        // has to set out from where Daroz really stood.
        const double y0 = rova->y, runs_from = daroz->x;
        for (const Ref<obj_mainchara_board>& piece : {daroz, duzazi})
            scr_pathfind_end(piece->name), scr_stop_recording(piece->name), piece->x = rova->x, piece->y = y0;
        scr_board_caterpillar_interpolate_duzazi(this);
        duzazi->follow = true;
        daroz->sleepy = false;
        // Two statues side by side in the way out keep the party in until end_dig() destroys them.
        for (const double column : statues_at) {
            const Ref<obj_board_solid> statue = make<obj_board_solid>(board_tilex(column), board_tiley(way_out));
            statue->visible = true;
            statue->sprite = spr_board_darudstatueblocker;
            statue->mask = {};
            statue->xscale = statue->yscale = 1;
            scr_depth_board(statue);
            board_puff(statue->x, statue->y, statue_dust);
            statues.push_back(statue);
        }
        snd_play(snd_board_switch, 1, 0.6), snd_play(snd_board_switch, 1, 1.2);
        remark("darud", {"SURVIVE until she has pulled#the very LAST weed!", "b1weeds_survive"}, 110);
        // Anyone further right than column 9 is pulled back to it, so that no piece is caught
        // among the statues in columns 10 and 11. Pieces further left stay where they are.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.x = std::min(piece.x, board_tilex(before_statues));
        // The grid is reset whenever the statues come or go, here and in end_dig(), so it has to
        // follow their creation.
        scr_board_gridreset();

        digger = make<obj_board_darozdig_fakedaroz>(runs_from, daroz->y);
        digger->active = true;
        while (!digger->is_ready) co_await frames(1);
        co_await frames(15);
        pose(*this, "daroz", spr_daroz_walk_right_dw, 30);
        scr_couchtalk(Text{"Weeds? I got this.", "b1weeds_got_this"}(), "daroz", obj_couchwriter::everybody, 60);
        co_await frames(15);
        play_song("zuzi_varozaru.ogg", 1.2);
        has_weeding_song = true;
        // The talk is a separate sequence, stepped by hand in the loop, so it can be dropped
        // halfway without stopping the dig.
        Sequence talk = friends_talk_about_weeds();
        while (!digger->finished) {
            talk.step();
            // Comparing with the frame before makes her loss of him a single event: the cry comes
            // when his health reaches 0, not on every frame he is down. If he recovers and falls
            // again, it comes again.
            const bool had_lost_him = lost_duzazi;
            lost_duzazi = duzazi->myhealth <= 0;
            if (lost_duzazi && !had_lost_him) {
                talk = {};
                remark("duzazi", {"DAROOOOZ!!", "b1weeds_daroz"}, 80);
                scr_shakeobj(duzazi_real);
            }
            // Reached on every frame after the key is found, but play_board_song() acts only the
            // first time. The call after the loop covers a dig that ends without a key.
            if (digger->found_key) play_board_song();
            co_await frames(1);
        }
        play_board_song();
        co_await frames(20);
        // Her place is copied before she is destroyed. Daroz is shown only afterwards, since
        // shown() would hide the piece again as long as the digger exists.
        const double at_x = digger->x, at_y = digger->y;
        digger->destroy();
        daroz->x = at_x, daroz->y = at_y;
        daroz->visible = daroz->canfreemove = true;
        co_await give_key();
    }

    Sequence friends_talk_about_weeds() {
        co_await frames(5);
        pose(*this, "duzazi", spr_duzazi_walk_left, 60);
        remark("duzazi", {"Such diligence, Daroz!", "b1weeds_hooray"}, 60);
        co_await frames(65);
        pose(*this, "duzazi", spr_duzazi_shocked_behind, 60);
        scr_shakeobj(duzazi_real);
        remark("duzazi", {"D-Daroz! WATCH it, please!", "b1weeds_watch"}, 60);
        co_await frames(75);
        remark("daroz", {"Watch what?", "b1weeds_watch_what"}, 60);
    }

    Sequence give_key() {
        // Read once, so his walk to the way out and the host's words agree even if his health
        // changes later.
        const bool all_stand = duzazi->myhealth > 0;
        if (all_stand) scr_pathfind_to_point("duzazi", 9, 6, facing::up);
        remark("darud",
               all_stand ? Text{"Congratulations! You SURVIVED!#Have a KEY!", "b1weeds_survived"}
                         : Text{"Congratulations! SOME of you survived!#Have a KEY!", "b1weeds_some"},
               70);
        while (key_lies_here()) co_await frames(1);
        // The way opens only when the key no longer lies on the board, so the party can't walk out
        // and forget it.
        end_dig();
        state = done;
        scr_pathfind_to_point("daroz", 9, 4, facing::down);
        while (std::abs(rova->x - board_tilex(9)) > 24 || std::abs(rova->y - board_tiley(way_out)) > 24) co_await frames(1);
        // Duzazi follows again only when Rova has come within 24 pixels of the way out on both
        // axes. His own path is ended first, so that it doesn't compete with the following.
        scr_pathfind_end("duzazi");
        scr_board_caterpillar_interpolate_duzazi(this);
        duzazi->follow = true;
    }

    // The key is active from the moment it is dug up, so one still in the air counts too.
    static bool key_lies_here() {
        for (const obj_board_pickup& it : each<obj_board_pickup>())
            if (it.active && it.type == "key") return true;
        return false;
    }

    void end_dig() {
        for (const Ref<obj_board_solid>& statue : statues) {
            board_puff(statue->x, statue->y, statue_dust);
            statue->destroy();
        }
        // Without this a second dig, after the party left the first one early, would find
        // destroyed statues in the list.
        statues.clear();
        snd_play(snd_board_switch, 1, 1.2);
        scr_board_gridreset();
        // dig() gives Daroz back by itself at its end, but when the screen is left early it never
        // gets that far.
        daroz->visible = true;
        daroz->canfreemove = true;
    }

    Sequence say_goodbye() {
        return couch({{5, "daroz", {"Wanna do that again?", "b1weeds_again"}, 70}, {65, "duzazi", {"No, thank you. Truly. No.", "b1weeds_no"}, 60}});
    }

    void play_board_song() {
        // Does nothing unless the weeding song was started, so callers needn't know which song is
        // playing.
        if (std::exchange(has_weeding_song, false)) play_song(the<obj_ch3_gameshow>()->boardmusic, 1);
    }
    void play_song(const std::string& file, double pitch) {
        mus_volume(global::currentsong[1], 0, 30);
        // The old song is freed one frame after its fade of 30. The file name is captured by
        // value, because the caller's string may be gone by then.
        scr_script_delayed(this, 31, [file, pitch] {
            snd_free(global::currentsong[0]);
            mus_play_ext(file, true, 1, pitch);
            if (exists<obj_board_deathevent>()) snd_pause(global::currentsong[1]);  // it begins when the party stands up
        });
    }

    Ref<obj_board_darozdig_fakedaroz> digger;
    std::vector<Ref<obj_board_solid>> statues;
    bool has_weeding_song = false, hinted = false, lost_duzazi = false, has_said_goodbye = false;
};
