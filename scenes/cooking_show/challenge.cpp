// Rozozi waits at the far end of the kitchen. He has a problem with love, and wants to settle it in a nonviolent battle.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/battle.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/battle.hpp"
#include "flags/cooking_show.hpp"
#include "flags/temporary.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/chef.hpp"
#include "pictures/couple.hpp"
#include "pictures/heroes.hpp"
#include "pictures/people.hpp"
#include "scenes/cooking_show/entrance.hpp"
#include "scenes/cooking_show/lovers_stay.hpp"
#include "scenes/cooking_show/party.hpp"
#include "scenes/cover.hpp"
#include "scenes/restart_point.hpp"

struct obj_dezoda_enemy_rozozi;
struct obj_rerozi_enemy_rozozi;

namespace {

// For the first challenge the party has to walk to x 1480. Rozozi stands at 1730, and the view's
// left edge is at 1280 both in the first meeting and in a rematch.
constexpr double far_end = 1480, waits_at = 1730, view_x = 1280;
constexpr int rozozi_battle = 114, rozozi_outcome = 5;  // index in flag_encounters

const Talk guys = {"cook_guys", {"* Guyse?"}};
const Talk it_fails = {"cook_it_fails",
                       {{"rozozi", 5, "* It doth not work."},
                        {"rozozi", 5, "* We talked about it.^1 There were cards."},
                        {"rozozi", 9, "* I date the second-in-command^1, and STILL I am not he!"}}};
const Talk what_now = {"cook_what_now",
                       {{"rozozi", 8, "* So!^1 What are WE going to do about that?"},
                        {"daroz", 2, "* Fight us^1, and we'll blow you out."},
                        {"rozozi", 3, "* (She hath a point.)"},
                        {"rozozi", 1, "* Then we shall NOT fight!"},
                        {"rozozi", 6, "* Unless... one did so... NONVIOLENTLY."}}};
const Talk please_dont = {"cook_please_dont", {{"duzazi", 6, "* Please don't start a battle."}, {"rozozi", 9, "* Thou art right.^1 I shall not."}}};
const Talk what_if = {"cook_what_if", {{"rozozi", 6, "* ...What if I DO?"}}};

// After a defeat the party is in front of him again at once, and he says something else.
const Talk rematch = {
    "cook_rematch", {{"rozozi", 1, "* Thou didst all fall over!^1 NONVIOLENTLY!"}, {"daroz", 2, "* Again."}, {"rozozi", 3, "* (I hoped she would say that.)"}}};
const Talk new_card = {"cook_new_card", {{"rozozi", 6, "* I have made thee a LOYALTY CARD!"}, {"* (It has ~1 stamps.^1 The tenth defeat is free.)"}}};
const Talk stamp = {"cook_stamp", {{"rozozi", 9, "* Thy card^1, please."}, {"* (~1 stamps.^1 He blows on the ink^1, and nearly goes out.)"}}};
const Talk full_card = {"cook_full_card", {{"rozozi", 1, "* Thy card is FULL!"}, {"* (The free defeat was the one just now.)"}}};

}  // namespace

// Two values steer the scene: flag_cook tells whether it may run, and the temporary cook_has_asked
// counts how often it has begun. A count above 0 means that an earlier start did not get as far as
// over(), so the scene starts by itself and skips the walk, the darkness and the long talk.
struct obj_rozozi_challenges : Object<obj_rozozi_challenges, obj_story_scene> {
protected:
    void prepare() override {
        room = the<obj_room_teevie_chef>();
        // A leftover count would make story() skip the first meeting, so it is cleared as long as
        // he has not been met.
        if (global::flag[flag_cook] == cook_is::not_met) global::tempflag[temp::cook_has_asked] = 0;
        if (global::tempflag[temp::cook_has_asked] > 0) mus_initloop("rozozivuzod.ogg");  // before the room starts its own song
    }
    // True before he is met as well. ready() then holds the scene back until flag_cook is
    // at_the_counter, which may happen during the same visit.
    bool due() const override { return global::flag[flag_cook] < cook_is::gone; }
    bool ready() override {
        return global::flag[flag_cook] == cook_is::at_the_counter && global::interact == 0 &&
               (the<obj_mainchara>()->x >= far_end || global::tempflag[temp::cook_has_asked] > 0);
    }

    void begin() override {
        // He stays hidden until the light or rozozi_asks_again() shows him. He has to be moved
        // before that, because the light takes its position from him.
        room->rozozi->visible = false;
        room->rozozi->x = waits_at;
    }
    void enter() override {
        // In the first meeting rozozi_calls() walks the actors and pans the view. A rematch puts
        // them at the same places at once.
        if (global::tempflag[temp::cook_has_asked] == 0) return;
        the<obj_mainchara>()->cutscene = true;  // the view no longer follows the player
        world::view().x = view_x;
        stand({1484, 297}, {1406, 280}, {1333, 284}, "r");
    }
    Sequence story() override {
        c_keep_restart_point();
        // Takes the old count and raises it in one step. The first meeting reads 0 and leaves 1
        // behind, so if the battle is lost, the next start is a rematch with losses at 1.
        losses = static_cast<int>(global::tempflag[temp::cook_has_asked]++);
        global::facing = facing::down;
        boxes_at("top");  // everybody stands at the bottom
        if (losses == 0) {
            co_await rozozi_calls();
            co_await rozozi_asks();
        } else co_await rozozi_asks_again();
        co_await battle({.encounter = rozozi_battle,
                         .enemies = [this] { return std::array<Ref<>, 3>{rozozi_steps_forward()}; },
                         .begins = [] { global::flag[flag_outcome_goes_to] = (flag_encounters + rozozi_outcome).number; },
                         .ends =
                             [this] {
                                 global::flag[flag_cook_fought] = global::flag[flag_battle_outcome];
                                 heroes_run_to_actors();
                                 lovers_run_back();
                             }});
        co_await frames(30);
        // Both are recruited whatever the outcome of the battle was. It is done here because
        // lovers_join() is left out when the old friend comes by.
        for (const int type : {dezoda_type, rerozi_type}) global::flag[flag_recruits + type] = 1;
        co_await queued([this] { the_lovers_stay(cast, *room); });
    }
    void over() override {
        global::facing = facing::down;
        room->clear_up();
        // From now on due() is false and the room's create() makes no guests. The flag is set
        // ahead of keep_restart_point(), so that call already finds the finished state.
        global::flag[flag_cook] = cook_is::gone;
        play_hall_song();
        keep_restart_point();
    }

private:
    Ref<obj_room_teevie_chef> room;
    Ref<obj_marker> dark;
    // Challenges begun before this one; 0 is the first meeting.
    int losses = 0;

    Sequence rozozi_calls() {
        dark = cover(colour::black, layer::behind_all_boxes, 0);
        scr_lerpvar(dark, &Instance::alpha, 0, 0.75, 30);
        mus_volume(global::currentsong[1], 0, 30);
        // Longer than the 30 frames of both fades, so the voice comes 15 frames after it is fully
        // dark and silent.
        co_await frames(45);
        c_party(&obj_dw_teevie_party_people::stop);
        co_await queued([] { c_speak_from_the_dark(guys, 80, 40); });
        lead_camera(true);
        pan(view_x, cameray(), 10);
        scr_lerpvar(dark, &Instance::alpha, 0.75, 0, 10);
        co_await frames(10);
        for (const auto& [who, x, y] : {std::tuple{rova, 1484.0, 297.0}, {daroz, 1406.0, 280.0}, {duzazi, 1333.0, 284.0}}) {
            walk_to(who, x, y, 15);
            // The turn comes one frame after the walk of 15 is over, so the walk can't undo it.
            // The actor is captured by value because the loop has ended by then.
            scr_script_delayed(who, 16, [who] { turn(who, "r"); });
        }
        co_await queued([this] { c_appear_in_a_light(room->rozozi); });
    }

    // Gives an actor back from a pose to its ordinary pictures. The pose has to end first; then
    // one turn hands over the look, such as "darozunhappy", and the next one the direction.
    static void look_right(Ref<obj_actor> who, Facing as) {
        pose_no_more(who);
        turn(who, as);
        turn(who, "r");
    }

    Sequence rozozi_asks() {
        mus_initloop("rozozivuzod.ogg");
        co_await say(it_fails);
        snd_pause(global::currentsong[1]);
        co_await frames(60);
        snd_resume(global::currentsong[1]);
        // Not awaited here, so the box runs on while poses and music change at certain lines.
        // Lines count from 1: the fifth is the last one, and awaiting the box afterwards waits for
        // the end of the talk.
        const Ref<obj_dialoguer> box = say(what_now);
        co_await line(what_now, 3);
        snd_pause(global::currentsong[1]);
        pose(daroz, spr_daroz_point_right);  // refers to "She hath a point"
        co_await line(what_now, 4);
        look_right(daroz, "daroz");
        co_await line(what_now, 5);
        snd_resume(global::currentsong[1]);
        pose(duzazi, spr_duzazi_shocked_right);
        pose(daroz, spr_daroz_shock_r);
        co_await box;
        snd_pause(global::currentsong[1]);
        co_await frames(60);
        look_right(duzazi, "duzaziunhappy");
        look_right(daroz, "darozunhappy");
        co_await say(please_dont);
        co_await frames(60);
        pose(duzazi, spr_duzazi_shocked_standing_right);
        pose(daroz, spr_daroz_exasperated);
        c_party(&obj_dw_teevie_party_people::be_shocked);
        co_await say(what_if);
        look_right(daroz, "darozdarkeyes");
        look_right(duzazi, "duzazinohat");
        snd_free_all();
    }

    Sequence rozozi_asks_again() {
        c_party(&obj_dw_teevie_party_people::stop);
        // No light comes in a rematch, so he is shown directly after begin() has hidden him.
        room->rozozi->visible = true;
        // losses is at least 1 here, so 0 can't pass for a full card. 1 gives the rematch, 2 the
        // new card, 3 to 9 a stamp, 10 the full card, 11 a stamp again and 20 the next full card.
        // The number fills the ~1 in the words.
        const bool full = losses % 10 == 0;
        co_await say(losses == 1 ? rematch : losses == 2 ? new_card : full ? full_card : stamp, {as_value(losses)});
        snd_free_all();
    }

    // A marker takes his place for the battle, and all three guests are hidden so that nobody is
    // seen twice. The lovers return in lovers_run_back(), Rozozi not before rozozi_takes_snacks().
    Ref<> rozozi_steps_forward() {
        const Ref<obj_marker> figure = scr_dark_marker(room->rozozi->x, room->rozozi->y, spr_rozozi_chef);
        for (const Ref<obj_snack_guest>& it : {room->rozozi, room->dezoda, room->rerozi}) it->visible = false;
        return figure;
    }

    // The lovers run from their places in the battle to those in the kitchen, where their pictures are smaller.
    void lovers_run_back() {
        constexpr int runs_for = 10;
        // The guest is put at its goal at once but stays hidden. Meanwhile a marker with the
        // battle picture runs there and changes its scale, and when it is removed after 10 frames
        // the guest is shown instead.
        const auto run_back = [](const Ref<obj_snack_guest>& who, const Ref<>& from, Sprite in_battle, double x, double y, Sprite looks) {
            setxy(who, x, y);
            who->sprite = looks;
            who->rest = 0;
            // Without a figure in the battle there is nothing to run from, so the guest simply
            // appears.
            if (!from) return void(who->visible = true);
            // The guest must already have its new sprite, since its height decides the final
            // scale. If the guest is 60 high and the battle picture 40, the marker ends at scale
            // 1.5.
            const double size = who->height() / draw::sprite_height(in_battle);
            const Ref<obj_marker> figure = scr_dark_marker_depth(from->x, from->y, from->depth, in_battle);
            // A marker is placed by its picture's origin, so the scaled origin is added to the
            // goal. With an origin 20 from the left and a scale of 1.5, it runs to x + 30.
            scr_move_to_point_over_time(figure, x + draw::sprite_xorigin(in_battle) * size, y + draw::sprite_yorigin(in_battle) * size, runs_for);
            scr_lerpvar(figure, &Instance::xscale, 2, size, runs_for);
            scr_lerpvar(figure, &Instance::yscale, 2, size, runs_for);
            scr_doom(figure, runs_for);
            scr_script_delayed(who, runs_for, [who] { who->visible = true; });
        };
        run_back(room->dezoda, the<obj_dezoda_enemy_rozozi>(), spr_dezoda_idle, 1650, 244, spr_npc_dezoda_blush_right);
        // They have stood still since the challenge began; dance() also takes back their shocked
        // pictures.
        for (obj_dw_teevie_party_people& it : each<obj_dw_teevie_party_people>()) it.dance();
        run_back(room->rerozi, the<obj_rerozi_enemy_rozozi>(), spr_rerozi_idle, 1753, 248, spr_npc_rerozi_blush_talk);
    }
};
