// What the host says when a board was lost, and what he takes for it.
#include "board/piece.hpp"
#include "board/points.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/show.hpp"
#include "minigames/results.hpp"
#include "party/items.hpp"
#include "pictures/host.hpp"
#include "show/bubbles.hpp"
#include "sounds/board_places.hpp"
#include "sounds/items.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"
#include "text/writer.hpp"

namespace {

constexpr int rich = 200, poor = 20, dinner = item::duveviro, frames_to_leave = 41;

const Talk lost = {"board_lost_first", {{"darud", "* What the...!? You actually LOST!?"}}};
const Talk show_goes_on = {"board_lost_show",
                           {{"darud", "* We can't have THAT on TV!^1! The SHOW MUST GO ON!!"}, {"darud", "* You're gonna continue RIGHT where you left off!"}}};
const Talk lost_again = {"board_lost_again", {{"darud", "* GAME OVER!!^1! Another LOSS^1, another PUNISHMENT!!!"}}};
const Talk heard_of_it = {"board_lost_away", {{"darud", "* HEY^1! I was just out of the room and I heard you got a GAME OVER!!"}}};
const Talk loss_punishment = {"board_lost_away_punishment", {{"darud", "* Another LOSS^1, another PUNISHMENT!!!"}}};
const Talk a_little = {"board_lost_except", {{"darud", "* ..^1. Well^1, except for a LITTLE punishment."}}};
const Talk some_points = {"board_lost_some", {{"darud", "* I WILL be taking some of your POINTs!"}}};
const Talk all_points = {"board_lost_all", {{"darud", "* I WILL be taking ALL of your POINTs!"}}};
const Talk pathetic = {"board_lost_dinner",
                       {{"darud", "* Well^1, actually I would punish you^1, but you look so pathetic and hungry!"},
                        {"darud", "* Here^1! Take two \\cYTV Dinners\\cW and call me in the morning!"}}};
const Talk no_points = {"board_lost_nothing", {{"darud", "* Punishment for ME to have to watch you TANK THESE RATINGS losing at 0 POINTs!!!"}}};

struct Punishment {
    enum Kind { some, all, dinners, none } kind;
    int points;
};
// The order of the checks counts. With room for dinners, fewer than 20 POINTs bring dinners.
// Otherwise 0 costs nothing, 1 and 21 to 200 cost everything, and the rest a third, rounded down:
// 20 costs 6, 300 costs 100. The minimum of 1 is for 2 POINTs, where 2 / 3 gives 0.
Punishment punishment_for(int points, bool can_eat) {
    if (points < poor && can_eat) return {Punishment::dinners, 0};
    if (points < 1) return {Punishment::none, 0};
    if (points == 1 || (points > poor && points <= rich)) return {Punishment::all, points};
    return {Punishment::some, std::max(1, points / 3)};
}

}  // namespace

// Plays the scene as one sequence, punish(), which step() moves on by a frame while it holds the
// player and clears the couch of remarks.
struct obj_gameover_board : Object<obj_gameover_board, obj_gameover_scene> {
    int times_lost = 0;
    FIELDS(times_lost)

    void create() override { times_lost = static_cast<int>(global::flag[flag_board_defeats] += 1); }

    void step() override {
        hold_player(*this);
        destroy_all<obj_couchwriter>();
        for (obj_writer& writer : each<obj_writer>()) writer.patience = 1;  // the arrow comes with the last letter, as in a board's own box
        talk.step();
    }

private:
    // Made while the object is constructed, but it reads times_lost, which create() sets: its body
    // must not begin before the first talk.step().
    Sequence talk = punish();

    template <class Act>
    static void each_host(Act act) {
        for (obj_actor_darud& host : each<obj_actor_darud>()) act(host);
    }

    Sequence punish() {
        // An obj_gameover_minigame has to exist by now, as it is used at once and again for
        // leave().
        const Ref<obj_gameover_minigame> over = the<obj_gameover_minigame>();
        if (times_lost > 1) each_host([](obj_actor_darud& host) { host.sprite = spr_darud_grasp; });
        over->darud_arrive = true;
        co_await frames(30);

        const bool can_eat = scr_inventoryspace() >= 2 && scr_itemcheck(dinner) == 0;
        const Punishment punishment = punishment_for(static_cast<int>(global::flag[flag_points]), can_eat);
        announce(punishment.kind);
        // Read right after announce(), when it still names the last message that was added; the
        // waits below compare with it.
        const int last = global::msgno;
        // With nothing to take, he turns sad when the last message begins, and the sound follows
        // at its end. d_ex() ends each wait if the box closes sooner.
        if (punishment.kind == Punishment::none) {
            while (d_ex() && scr_getmsgno_d() != last) co_await frames(1);
            despair();
        }
        if (punishment.kind == Punishment::dinners || punishment.kind == Punishment::none) {
            while (d_ex() && !scr_msgno_end(last)) co_await frames(1);
            if (punishment.kind == Punishment::dinners) hand_out_dinners();
            else snd_play(snd_board_fall);
        }
        while (d_ex()) co_await frames(1);

        each_host([](obj_actor_darud& host) {
            host.sprite = spr_darud_hooray_armsup;
            host.bounce = 1;
            // The move takes 30 frames and the wait below 41, so it has ended before the scene
            // does.
            scr_lerpvar(host, &Instance::x, host.x, 800, 30, ease::quart, ease::in);
        });
        over->leave();
        co_await frames(frames_to_leave);
        if (punishment.points > 0) scr_board_score(this, -punishment.points);
        // step() holds the player anew in each frame, so freeing and destroy() have to happen in
        // the same one.
        free_player(*this);
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.myhealth = piece.maxhealth;
        // Stays last, since the running sequence is a member of the object that it destroys.
        destroy();
    }

    // Puts the talk together from parts: a second loss with 300 POINTs gives lost_again and
    // some_points, or, if the host was away, heard_of_it, loss_punishment and some_points.
    // lost_again already has the words of loss_punishment in it.
    void announce(Punishment::Kind kind) const {
        const bool is_away = global::flag[flag_host_is_away] == 1, is_first = times_lost == 1;
        const Talk& opening = is_away ? heard_of_it : is_first ? lost : lost_again;
        opening.set_messages();
        if (is_first) go_on(show_goes_on);
        else if (is_away) go_on(loss_punishment);
        if (is_first && kind != Punishment::dinners) go_on(a_little);
        go_on(kind == Punishment::some ? some_points : kind == Punishment::all ? all_points : kind == Punishment::dinners ? pathetic : no_points);
        const Ref<obj_dialoguer> box = d_make();
        box->side = box_at::top;
        if (is_away) box->stay = 5;
    }

    static void hand_out_dinners() {
        snd_play(snd_item);
        scr_itemget(dinner);
        scr_itemget(dinner);
    }
    static void despair() {
        each_host([](obj_actor_darud& host) { host.bounce = 1, host.sprite = spr_darud_sad; });
    }
};
