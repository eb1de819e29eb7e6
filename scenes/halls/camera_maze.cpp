// A maze with pits full of guests. Two dancers jump in when Rova enters its centre; their steps are always the same.
#include "battle/controller.hpp"
#include "battle/outcomes.hpp"
#include "battle/roaming/aura.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "flags/far_halls.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/triggers.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/props.hpp"
#include "pictures/studio.hpp"
#include "pictures/vovazo.hpp"
#include "show/crowd/spectators.hpp"
#include "show/tv_walls/tv_wall.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "sounds/walking.hpp"

namespace {

// step() reads flag_dancers to keep beaten dancers away, and fight() names it as the place for the
// outcome.
const Flag flag_dancers = flag_encounters + 6, flag_vovazo_recruit = flag_recruits + 56;
constexpr int vovazo_and_the_press = 118, two_vovazos = 112;

// --- The dance: a step begins every 22 frames and takes 18 --------------------------------------------------------------
enum Step { down, right, up, left };
// That leaves 4 frames of rest between two steps. A step must be over before the next begins,
// because movejump() starts from where the dancer is.
constexpr int beat = 22, step_time = 18;
constexpr double down_by = 160, right_by = 200;
// Both dances hold two steps in each direction, so they end where they began and can be repeated
// without drifting. The first goes from 850, 302 down to 450, 622 and back.
constexpr Step first_dances[] = {left, down, down, left, up, right, right, up}, second_dances[] = {down, right, right, down, left, up, up, left};

// --- Pits: where the guests rise -------------------------------------------------------------------------------------------
struct Pit {
    const char* tag;
    double left, top, width;
};
// The tags are what rise() looks for. stir_guests() raises "a" and "botRightCrowd" together, and
// "b" and "c" for reasons of their own.
constexpr Pit pits[] = {{"a", 60, 80, 240}, {"b", 1640, 80, 260}, {"botRightCrowd", 1640, 640, 260}, {"c", 60, 960, 240}};

// Televisions hang where the player can't walk.
constexpr draw::Point between_the_ways[] = {{480, 20}, {1360, 420}, {480, 780}};
constexpr double below_the_floor = layer::landscape + 99900;  // depth

constexpr double laughs_from_x = 1530, laughs_above = 400;

// Several triggers may share a tag; touching one is enough. If no trigger has the tag, the answer
// is false.
bool rova_is_in(std::string_view tag) {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    for (const obj_trigger& it : each<obj_trigger>()) {
        const Instance::Box area = it.box();
        if (it.extflag == tag && touches_rectangle(*rova, area.left, area.top, area.right, area.bottom)) return true;
    }
    return false;
}

}  // namespace

// Runs two things that hardly touch: the guests with their chest, and the dancers. The guests
// depend on cheering, which stays empty if the audience stays away. The dancers come in either
// case.
struct obj_dw_teevie_veradezmaze : Object<obj_dw_teevie_veradezmaze> {
    // Goes from waits to dances to caught, and nothing here leads back. While the dancers are
    // still jumping in, it stays at waits.
    enum { waits, dances, caught };
    int does = waits;
    int timer = 0;  // frames of the dance
    FIELDS(does, timer)

    void create() override {
        for (const auto& [left, top] : between_the_ways) make<obj_dw_teevie_tv_screens>(left, top)->arrange(5, 3, below_the_floor);
        // The televisions hang already, but there will be no guests, no noise and no chest. step()
        // and draw() test for that through cheering and chest.
        if (audience_stays_away()) return;
        for (const Pit& it : pits) fill_pit(it.left, it.top, it.width)->extflag = it.tag;
        cheering = make<obj_crowd_noise>();
        cheering->fade_share = 0.125;
        put_chest();
    }

    void step() override {
        // cheering and the chest are made together in create(), so stir_guests() may use the chest
        // without a test.
        if (cheering) stir_guests();
        // act.over() is needed because does stays at waits during the jump; without it the dancers
        // would be made anew every frame.
        if (does == waits && act.over() && global::flag[flag_dancers] != outcome::beaten && touching<obj_triggervolume>(*the<obj_mainchara>())) act = jump_in();
        // The dance stands still while something else holds the player, and its timer with it.
        if (does == dances && global::interact == 0) dance();
        act.step();
    }
    void end_step() override {
        if (does != dances || global::interact != 0) return;
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        for (const Ref<obj_enemy_marker>& it : dancers) {
            // Rova is caught by a box around the feet, 60 wide, from 50 above them to 6 below, and
            // not by the whole picture.
            const double middle = it->x + it->width() / 2, feet = it->box().bottom;
            if (!touches_rectangle(*rova, middle - 30, feet - 50, middle + 30, feet + 6)) continue;
            does = caught;
            hold_player(*this, player_is::meeting_enemies);
            act = fight(it);
            // If both dancers touch Rova in the same frame, the first in the list gets the fight.
            return;
        }
    }
    void draw() override {
        if (!chest || chest->frame < 1) return;
        cheer_siner++;
        // The guests are fully opaque from a third of their size on: at a scale of 0.2 the alpha
        // is 0.6. The clamp also covers a scale above 1.
        draw::sprite(spr_gameshow_crowd_tiny, cheer_siner / 4.0, chest->x + 20, chest->y + 20 + 2 * std::sin(cheer_siner / 2.0),
                     {tiny, tiny, 0, colour, clamp01(3 * tiny)});
    }

private:
    std::array<Ref<obj_enemy_marker>, 2> dancers;
    Ref<obj_crowd_noise> cheering;
    Ref<obj_trigger_interact> chest;
    double tiny = 0;  // scale of the guests in the chest
    int cheer_siner = 0, laughter = 0;
    Sequence act, opening;

    // --- Guests ---------------------------------------------------------------------------------------------------------------

    static void rise(std::string_view tag, bool up) {
        for (obj_dw_teevie_cameras_cheer& it : each<obj_dw_teevie_cameras_cheer>())
            if (it.extflag == tag) it.active = up;
    }

    void stir_guests() {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        // Either of the two places raises both pits.
        const bool seen = rova_is_in("topleftCrowd") || rova_is_in("botRightCrowd");
        rise("a", seen);
        rise("botRightCrowd", seen);
        // The flag stays set, so after one visit to this corner the guests in "b" laugh wherever
        // their trigger is touched.
        if (rova->x >= laughs_from_x && rova->y <= laughs_above) global::flag[flag_maze_laughs] = 1;
        const bool funny = global::flag[flag_maze_laughs] == 1 && rova_is_in("laughingRightCrowd");
        rise("b", funny);
        // The count runs only while it is funny and the player is free. The first laugh comes at
        // once; after a draw of 50, the next comes 51 frames later.
        if (funny && global::interact == 0 && laughter-- <= 0) {
            snd_play(snd_crowd_laugh, 0.7, chance::between(0.9, 1.1));
            laughter = chance::whole(50, 90);
        }
        opening.step();
        // open_chest() sets the frame to 1, and this test then keeps it from starting again.
        if (chest->myinteract == interaction::on && chest->frame < 1) opening = open_chest();
        if (scr_debug() && chest->frame >= 1 && tavik_kb_check_pressed('T')) show_tiny_guests();  // once more
        // The pit waits until the opening is over, 48 frames after its start, so the tiny guests
        // are seen first. A chest from an earlier visit has no opening to wait for.
        const bool for_the_chest = chest->frame >= 1 && opening.over() && rova_is_in("treasureBottomLeft");
        rise("c", for_the_chest);
        cheering->loud = seen || for_the_chest;
    }

    // --- A chest for an audience --------------------------------------------------------------------------------------------------

    void put_chest() {
        chest = make<obj_trigger_interact>(82, 898);
        chest->sprite = spr_treasurebox;
        chest->visible = true;
        chest->frame = chest->frame_speed = 0;
        scr_darksize(chest);
        scr_depth(chest);
        // This object draws the tiny guests, so it has to lie just in front of the chest.
        depth = chest->depth - 1;
        scr_size(make<obj_solidblocksized>(80, 898), 1, 1);
        // An emptied chest comes back open, with its guests at full size and without the
        // animation.
        if (global::flag[flag_maze_chest] == 0) return;
        chest->myinteract = interaction::on;
        chest->frame = 1;
        tiny = 1;
    }
    // The flag is set before the first wait, so leaving the room halfway still counts as opened.
    Sequence open_chest() {
        global::flag[flag_maze_chest] = 1;
        snd_play(snd_locker);
        chest->frame = 1;
        co_await frames(5);
        show_tiny_guests();
        co_await frames(43);
    }
    void show_tiny_guests() {
        snd_play(snd_twinkle, 1, 1.2);
        scr_lerpvar(this, &obj_dw_teevie_veradezmaze::tiny, 0, 1, 18, ease::back, ease::out);
        start_tween(
            this, [this](double share) { colour = merge_colour(colour::black, colour::white, share); }, 0, 1, 10, ease::linear, ease::out);
    }

    // --- Dancers ----------------------------------------------------------------------------------------------------------------------

    Sequence jump_in() {
        constexpr draw::Point from[] = {{770, 426}, {546, 584}}, to[] = {{850, 302}, {454, 302}};
        for (std::size_t i = 0; i < 2; i++) {
            const Ref<obj_enemy_marker> it = dancers[i] = make<obj_enemy_marker>(from[i].x, from[i].y);
            it->sprite = spr_vovazo_jump;
            it->frame = 4, it->frame_speed = 0;
            scr_darksize(it);
            it->colour = colour::black;
            start_tween(
                it, [it](double share) { it->colour = merge_colour(colour::black, colour::white, share); }, 0, 1, 12, ease::quad,
                i == 0 ? ease::out : ease::in);
            scr_jump_to_point(it, to[i].x, to[i].y, 10, 12);
        }
        snd_play(snd_jump);
        co_await frames(12);
        // The four pictures of the landing take 1, 2, 2 and 1 frames.
        for (int picture = 5; picture <= 8; picture++) {
            for (const Ref<obj_enemy_marker>& it : dancers) it->frame = picture;
            co_await frames(picture == 5 || picture == 8 ? 1 : 2);
        }
        // Set only now, so the dancers can't catch Rova before they have landed.
        does = dances;
    }

    void dance() {
        timer++;
        // Lets 23, 45 and so on up to 177 through, which gives the steps 0 to 7. At 1 the number
        // would be -1, outside the lists, so that frame is skipped.
        if (timer % beat != 1 || timer <= 1) return;
        const int number = timer / beat - 1;
        movejump(dancers[0], first_dances[number]);
        movejump(dancers[1], second_dances[number]);
        // After the last step the count starts over, and the next round begins 23 frames later.
        if (number == 7) timer = 0;
    }
    static void movejump(Ref<obj_enemy_marker> it, Step where) {
        if (where == left || where == right)
            scr_lerpvar_respect(it, &Instance::x, it->x, it->x + (where == right ? right_by : -right_by), step_time, ease::quad);
        else scr_lerpvar_respect(it, &Instance::y, it->y, it->y + (where == down ? down_by : -down_by), step_time, ease::quad);
        it->frame = 1;
        constexpr int next_pictures[] = {2, 4, 6, 8, step_time - 8, step_time - 4, step_time - 2};  // frames after the jump begins
        // Pictures 2 to 8 come 2, 4, 6, 8, 10, 14 and 16 frames after the jump begins, the last
        // one before the step ends at 18. The two lists must keep the same length.
        for (int picture = 2; const int after : next_pictures) scr_delay_var(it, &Instance::frame, picture++, after);
    }

    // The dancer is passed by value, because the sequence outlives the call and needs its own
    // copy.
    Sequence fight(Ref<obj_enemy_marker> he) {
        // Stops the moves and the picture changes of both, which would otherwise go on during the
        // alert.
        for (const Ref<obj_enemy_marker>& it : dancers) cancel_timed(it);
        snd_play(snd_alert);
        snd_play_delay(this, snd_alert, 8, 1, 1.1);
        co_await frames(29);
        // A marker takes his place for the battle, while he himself is hidden and removed a frame
        // later. As does stays at caught, nothing uses the dancers after that.
        const Ref<obj_marker> place = scr_dark_marker(he->x, he->y, spr_vovazo_idle);
        he->visible = false;
        global::flag[flag_outcome_goes_to] = flag_dancers.number;
        scr_battle(global::flag[flag_vovazo_recruit] == 0 ? two_vovazos : vovazo_and_the_press, battle_end::runs_back, {place});
        co_await frames(1);
        for (const Ref<obj_enemy_marker>& it : dancers) it->destroy();
    }
};
