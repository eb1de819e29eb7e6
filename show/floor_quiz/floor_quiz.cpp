/*
 * Runs a quiz that the player answers by walking onto one of two keys on the floor. Stepping into
 * range of the wall starts one coroutine, play, which step resumes every frame until the quiz is
 * over. It moves the party into lanes, then asks, waits and reacts for each question, and finally
 * gathers everyone again. The screen owns the questions, the countdown and the shots, and the
 * coroutine polls it to keep in time. Rova is held except while answering or dodging, so each
 * release has to be followed by a new hold until the end.
 */
#include "show/floor_quiz/floor_quiz.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/overworld.hpp"
#include "gfx/markers.hpp"
#include "overworld/camera.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/heroes.hpp"
#include "show/floor_quiz/letter_tile.hpp"
#include "show/floor_quiz/spikes.hpp"
#include "sounds/answers.hpp"
#include "sounds/moves.hpp"

namespace {

// Positions from the wall's corner.
struct Spot {
    double x, y;
};
// Indexed like `lanes`: Rova first, then the partners in the order in which they were added. There
// are three spots in each array, so there can be no more than three lanes.
constexpr Spot between_keys[] = {{220, 232}, {15, 215}, {420, 220}}, afterwards[] = {{271, 232}, {210, 215}, {167, 220}};
constexpr double keys_y = 280, key_a = -60, key_b = 60;  // the keys' y, and their x from the figure between them
constexpr double watched_at = 220, near_enough = 20, floor_ends = 320;
constexpr int sets_across = 6, sets_down = 3;
constexpr double close_enough = 10;                               // pixels: a shorter way back has no sound
constexpr int jump_time = 15, back_time = 10, static_lasts = 15;  // frames
constexpr double jump_speed = 20;

}  // namespace

void obj_dw_ch3_teevie_quiz_controller::put(const std::string& set, double wall_x, double wall_y, int flag) {
    setxy(this, wall_x, wall_y);
    visible = false;
    quiz_set = set;
    quiz_flag = flag;
    // The flag is set only at the end of play, so a finished quiz doesn't start again, but one
    // that was left halfway does.
    waits = same(scr_flag_get(flag), 0);
    screen = make<obj_dw_ch3_teevie_quiz_screen>(wall_x, wall_y);
    screen->arrange(sets_across, sets_down, depth - 20);
    for (int i = 0; i < 2; i++) {
        Ref<obj_dw_ch3_teevie_spikes>& row = spikes[static_cast<std::size_t>(i)];
        row = make<obj_dw_ch3_teevie_spikes>(wall_x + 120 + 200 * i, wall_y + 240);
        row->depth = depth - 5;
        row->hide();
    }
}

void obj_dw_ch3_teevie_quiz_controller::step() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    // Rova must be within 20 pixels of the middle, 220 from the wall's corner, and less than 320
    // below its top. Clearing `waits` keeps the quiz from starting again on the next frame.
    if (waits && global::interact == 0 && std::abs(rova->x - (x + watched_at)) < near_enough && rova->y >= y && rova->y < y + floor_ends) {
        waits = false;
        act = play();
    }
    // Noted before the coroutine is resumed, so wait_for_answer sees a press in the same frame.
    if (left_p() || right_p()) has_turned = true;
    act.step();
}
void obj_dw_ch3_teevie_quiz_controller::room_end() {
    // Leaving the room in the middle of a quiz means that gather_again never opens the menu again,
    // so it is done here.
    if (!act.over()) global::flag[flag_menu_shut] = 0;
}

Sequence obj_dw_ch3_teevie_quiz_controller::play() {
    global::flag[flag_menu_shut] = 1;
    hold_rova(true);
    scr_caterpillar_facing(facing::up);
    screen->begin_quiz(floor_questions(quiz_set));
    the<obj_mainchara>()->cutscene = 1;
    scr_pan_lerp(x - 80, y - 40, 8);
    co_await frames(30);
    // The question is asked before the jump, so its card can come up while the party moves.
    // wait_for_answer then waits for whatever is left of that.
    screen->ask_next();
    co_await jump_into_lanes();
    for (;;) {
        co_await wait_for_answer();
        if (screen->answer == screen->asked().right) co_await be_right();
        else co_await be_wrong();
        if (!screen->has_more()) break;
        // be_right leaves the static on, so it has to go before the next question is shown.
        screen->show_static(false);
        for (const Lane& it : lanes)
            for (const auto& key : it.keys) key->reset();
        screen->ask_next();
    }
    co_await gather_again();
    scr_flag_set(quiz_flag, 1);
}

// Takes control of Rova, who then looks at the wall, or gives it back to the player.
void obj_dw_ch3_teevie_quiz_controller::hold_rova(bool held) {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    held ? hold_player(*this) : free_player(*this);
    // Cleared when Rova is held, not when he is released, so in a hurried quiz a turn made while
    // he was held still counts as a new one.
    if (held) has_turned = false;
    global::facing = held ? facing::up : facing::down;
    rova->fun = held ? 1 : 0;
    rova->frame = 0;
    rova->sprite = held ? rova->usprite : rova->dsprite;
}

// --- Into the lanes, and out again ----------------------------------------------------------------------------------------------

Sequence obj_dw_ch3_teevie_quiz_controller::jump_into_lanes() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    partners = scr_markify_caterpillar();
    // Rova has to be lane 0: his keys are the ones that wait_for_answer reads, and the partners
    // are moved from index 1 on.
    lanes = {{rova, rova->usprite, rova->lsprite, rova->rsprite, spr_rova_jump_ball_fixed, spr_rova_pose, rova->usprite, 0, 0, {}}};
    for (const Ref<obj_caterpillarchara>& it : global::cinstance) {
        if (!it) continue;
        // A partner gets a lane only if a marker was made for them, since the marker is what jumps
        // and walks during the quiz.
        if (it->name == "daroz" && partners.daroz)
            lanes.push_back(
                {partners.daroz, it->usprite, it->lsprite, it->rsprite, spr_daroz_dw_jump_ball_fixed, spr_daroz_pose, spr_daroz_shocked_behind, 0, 0, {}});
        if (it->name == "duzazi" && partners.duzazi)
            lanes.push_back(
                {partners.duzazi, it->usprite, it->lsprite, it->rsprite, spr_duzazi_jump_ball_fixed, spr_duzazi_pose, spr_duzazi_shocked_behind, 0, 0, {}});
    }
    snd_play(snd_jump);
    for (int i = 0; i < static_cast<int>(lanes.size()); i++) {
        Lane& it = lane(i);
        it.x = x + between_keys[i].x, it.y = y + between_keys[i].y;
        it.who->frame_speed = 0;
        scr_jump_to_point_sprite(it.who, it.x, it.y, jump_speed, jump_time, it.jumps, it.up);
    }
    // Longer than the jump's 15 frames, so everyone has landed before the spikes and the keys
    // appear.
    co_await frames(20);
    for (const auto& row : spikes) row->show();
    drop_keys();
    co_await frames(20);
}

// Returns the frames for which a lane's keys move. Those on the left arrive first.
double obj_dw_ch3_teevie_quiz_controller::key_time(const Lane& it) const { return 5 + 5 * std::floor((it.x - x) / 200); }

void obj_dw_ch3_teevie_quiz_controller::drop_keys() {
    snd_play(snd_wing);
    for (int i = 0; i < static_cast<int>(lanes.size()); i++) {
        for (const int j : {0, 1}) {
            const Ref<obj_dw_ch3_teevie_keyboard_tile> key = make<obj_dw_ch3_teevie_keyboard_tile>(lane(i).x + (j ? key_b : key_a), cameray() - 60);
            key->letter = j ? 'B' : 'A';
            key->shows_arrow = i == 0;
            key->depth = layer::standing_at(y + keys_y);  // in front of the darkness, behind all feet
            scr_lerpvar(key, &Instance::y, key->y, y + keys_y, key_time(lane(i)), ease::quart, ease::out);
            lane(i).keys[static_cast<std::size_t>(j)] = key;
        }
    }
}
void obj_dw_ch3_teevie_quiz_controller::lift_keys() {
    snd_play(snd_wing);
    for (int i = 0; i < static_cast<int>(lanes.size()); i++) {
        for (const auto& key : lane(i).keys) {
            scr_lerpvar(key, &Instance::y, key->y, cameray() - 60, key_time(lane(i)), ease::quad, ease::in);
            // Removed only after the longest flight of 15 frames, when the key has already left
            // the view.
            scr_doom(key, 20);
        }
    }
}

Sequence obj_dw_ch3_teevie_quiz_controller::gather_again() {
    for (const auto& row : spikes) row->hide();
    lift_keys();
    snd_play(snd_jump);
    for (int i = 0; i < static_cast<int>(lanes.size()); i++) {
        const Lane& it = lane(i);
        scr_jump_to_point_sprite(it.who, x + afterwards[i].x, y + afterwards[i].y, jump_speed, jump_time, it.jumps, it.up);
    }
    co_await frames(20);
    screen->end_quiz();
    scr_camerareset(15);
    co_await frames(15);
    // Control comes back only after the jump and the camera's return have had their time. The
    // partners' markers are given up last, as the jump still needed them.
    the<obj_mainchara>()->cutscene = 0;
    hold_rova(false);
    scr_unmarkify_caterpillar(partners);
    global::flag[flag_menu_shut] = 0;
}

// --- A question --------------------------------------------------------------------------------------------------------------------

Sequence obj_dw_ch3_teevie_quiz_controller::wait_for_answer() {
    while (screen->card != obj_dw_ch3_teevie_quiz_screen::question) co_await frames(1);
    hold_rova(false);
    if (!hurried) has_turned = false;  // there is time to read first
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    // With a time of 100, read_at is 75: Rova is frozen for the first quarter at most, and a new
    // press of left or right frees him earlier.
    const int time = screen->asked().time, read_at = time - time / 4;  // frames left
    int letter = -1;
    while (letter < 0 && screen->countdown > 0) {
        // A player who still holds the key from before the question hasn't read it yet.
        rova->freeze = !has_turned && screen->countdown > read_at;
        co_await frames(1);
        // B is checked first and A last, so A wins if both are pressed in the same frame.
        for (const int j : {1, 0})
            if (lane(0).keys[static_cast<std::size_t>(j)]->is_pressed) letter = j;
    }
    hold_rova(true);
    // hold_rova doesn't touch freeze, and the loop can end while it is still set.
    rova->freeze = 0;
    // If the time ran out, letter is still -1: nothing is selected and nobody moves, and only the
    // wait for the result remains.
    if (letter >= 0) {
        screen->select(letter ? 'B' : 'A');
        scr_lerpvar(rova, &Instance::x, rova->x, lane(0).keys[static_cast<std::size_t>(letter)]->x, 6);  // to the centre of the key
        scr_delay_var(screen, &obj_dw_ch3_teevie_quiz_screen::duzazi_select, true, 2);
        scr_delay_var(screen, &obj_dw_ch3_teevie_quiz_screen::daroz_select, true, 6);
        for (int i = 1; i < static_cast<int>(lanes.size()); i++) follow_rova(lane(i), letter, i == 1 ? 6 : 2);
    }
    while (screen->card != obj_dw_ch3_teevie_quiz_screen::result) co_await frames(1);
}

// Makes a partner step onto the key that Rova has chosen.
void obj_dw_ch3_teevie_quiz_controller::follow_rova(Lane& it, int letter, int delay) {
    constexpr int walks_for = 6;
    const Ref<obj_dw_ch3_teevie_keyboard_tile> key = it.keys[static_cast<std::size_t>(letter)];
    const Ref<> who = it.who;
    const Sprite walks = letter ? it.right : it.left, looks_up = it.up;
    // Copies the actor, the key and the sprites, because the delayed calls run after this method
    // has returned and must not rely on `it`. With a delay of 2, the walk starts at 2, the key's
    // alarm goes off at 8 and the partner looks up at 9.
    scr_script_delayed(who, delay, [=] {
        who->sprite = walks;
        who->frame_speed = 0.2;
        scr_lerpvar(who, &Instance::x, who->x, key->x, walks_for);
    });
    scr_script_delayed(who, delay + walks_for + 1, [=] {
        who->sprite = looks_up;
        who->frame = who->frame_speed = 0;
    });
    key->alarm[0] = delay + walks_for;
}

void obj_dw_ch3_teevie_quiz_controller::stand_between_keys() {
    // Only Rova's distance along x decides the sound, so a step of 10 pixels or less back to the
    // middle is silent.
    if (std::abs(lane(0).who->x - lane(0).x) > close_enough) snd_play(snd_wing);
    for (const Lane& it : lanes) {
        it.who->sprite = it.up;
        scr_lerpvar(it.who, &Instance::x, it.who->x, it.x, back_time, ease::cubic, ease::out);
        // y is restored too, because Rova may have moved up or down while he was free.
        scr_lerpvar(it.who, &Instance::y, it.who->y, it.y, back_time, ease::cubic, ease::out);
    }
}

Sequence obj_dw_ch3_teevie_quiz_controller::be_right() {
    snd_play(snd_right);
    for (const Lane& it : lanes) it.who->sprite = it.proud;
    co_await frames(30);
    stand_between_keys();
    // Even the hurried 15 frames outlast the 10 of the way back, so the party stands still before
    // the static comes.
    co_await frames(hurried ? 15 : 30);
    screen->show_static(true);
    co_await frames(static_lasts);
}

// Rova can dodge, in his lane.
Sequence obj_dw_ch3_teevie_quiz_controller::be_wrong() {
    snd_play(snd_wrong);
    for (const Lane& it : lanes) it.who->sprite = it.shocked;
    co_await frames(hurried ? 15 : 45);
    stand_between_keys();
    // Everyone must be back between the keys before the shots start, since Rova gets control from
    // there.
    co_await frames(back_time);
    screen->shoot();
    hold_rova(false);
    while (screen->shoots()) co_await frames(1);
    hold_rova(true);
    // Dodging may have taken Rova anywhere in his lane. The wait after this covers his way back
    // before the next question.
    stand_between_keys();
    co_await frames(static_lasts);
    screen->show_static(false);
}
