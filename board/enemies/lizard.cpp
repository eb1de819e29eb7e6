/*
 * Drives a creature that picks one move at a time and carries it out in steps. act() calls
 * choose() when no move is running, and the walk, the look and the leap each set movecon back to
 * chooses when they end. The leap is computed from movetimer between a stored start and target, so
 * nothing else may move x and y alone while it lasts. Spitting has its own counter in attack(),
 * and jumpedrecentlytimer is set on all lizards together to space out their leaps.
 */
#include "board/enemies/lizard.hpp"

#include "board/enemies/shots.hpp"
#include "board/enemies/spawner.hpp"
#include "board/free_cell.hpp"
#include "board/layers.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "engine/chance.hpp"
#include "pictures/board.hpp"
#include "pictures/board_night.hpp"
#include "sounds/board_places.hpp"

namespace {

// Steps; a step is two frames.
constexpr int look_steps = 15, turns_head_every = 6, rests_after_leap = 50, twitches_for = 28;
// Counts of bulletimer. One that stands still spits less often.
constexpr int spits_at = 28, spits_at_standing = 50;
// Values of movetimer, which counts a leap up by 2 per step, a fast one by 4. The last three are steps in the air, counted down by `hover`.
constexpr int top_of_leap = 30, falls_until = 60, hovers_for = 16, first_ring = 12, second_ring = 6;
// The height follows sin(movetimer / 19), which is about 1 at 30 and about 0 at 60. These values,
// top_of_leap and falls_until therefore have to change together.
constexpr double height_of_leap = 50, over_ground = 15, near_rova = 30;

struct Looks {
    Sprite left, right;
    double spd;
};
// Indexed by variant, so the order must be that of Kind.
const Looks looks_of[] = {
    {spr_board_lizard_l, spr_board_lizard_r, 5}, {spr_board_lizard_l_alt, spr_board_lizard_r_alt, 5}, {spr_board_lizard_l_jumpy, spr_board_lizard_r_jumpy, 6}};

// The variant is set through make's callback because create() already picks the sprites and the
// speed by it.
template <int kind>
Handle lizard(obj_board_enemy_spawner& from) {
    const Ref<obj_board_enemy_lizard> it = make<obj_board_enemy_lizard>(from.x, from.y, [](obj_board_enemy_lizard& lizard) { lizard.variant = kind; });
    it->dontmove = from.type == 1;
    return it.handle();
}
const Spawns plain{10, lizard<obj_board_enemy_lizard::spits>}, fast{11, lizard<obj_board_enemy_lizard::throws_lightning>},
    jumpy{12, lizard<obj_board_enemy_lizard::leaps_at_rova>};

}  // namespace

obj_board_enemy_lizard::obj_board_enemy_lizard() { hp = maxhp = 2; }

void obj_board_enemy_lizard::create() {
    sprite = looks_of[variant].left;
    spd = looks_of[variant].spd;
    Parent::create();
    bulletimer = chance::one_of({-30, -20, 10});
    dietimer = chance::whole(0, 5);  // so that lizards that die together don't fall in the same frame
}

void obj_board_enemy_lizard::face(bool to_right) {
    looks_right = to_right;
    sprite = to_right ? looks_of[variant].right : looks_of[variant].left;
}

bool obj_board_enemy_lizard::skips_frame() { return !toggle_odd_frame(); }

// The arc rises up to 65 pixels (50 + 15) above the straight way from start to target, so in the
// air the upper edge is moved to 0.
Instance::Box obj_board_enemy_lizard::field() const {
    Box ground = Parent::field();
    if (movecon == leaps) ground.top = 0;
    return ground;
}

// The order matters: the rest after a leap also runs down for one that stands still, and a dying
// one twitches even if dontmove is set. A newly chosen move makes its first step at once.
void obj_board_enemy_lizard::act() {
    if (jumpedrecentlytimer > 0) jumpedrecentlytimer--;
    if (state == dies) return twitch();
    if (!aggressive) dontmove = true;
    if (dontmove) return;
    if (is_hurt() && movecon != leaps) {  // a hit ends any move but a leap
        movecon = chooses;
        frame = 0;
        return;
    }
    if (movecon == chooses) choose();
    if (movecon == walks) walk();
    else if (movecon == looks) look_about();
    else leap();
}

// The first move is a walk, as lastattack is still 0. Later a look or a leap isn't drawn twice
// running, except by the jumpy kind. The checks after the draw can still replace a leap: by a walk
// or a look during the rest, by a look while Rova is in the doorway, by a walk if another lizard
// is in the air.
void obj_board_enemy_lizard::choose() {
    int next = walks;
    if (lastattack != 0) {
        do next = variant == leaps_at_rova ? chance::one_of({walks, leaps}) : chance::one_of({walks, looks, leaps});
        while (next == lastattack && next != walks && variant != leaps_at_rova);
    }
    if (jumpedrecentlytimer > 0) next = chance::one_of({walks, looks});
    if (next == leaps && !rova().leftdoorway) next = looks;
    for (const obj_board_enemy_lizard& other : each<obj_board_enemy_lizard>())
        if (next == leaps && other.movecon == leaps) next = walks;  // only one lizard leaps at a time
    movecon = lastattack = next;
    // leap() takes a movetimer of 0 as the sign to take off, so it must be cleared for each new
    // move.
    movetimer = 0;
    frame_speed = 0.1;
    if (next == walks) choose_way();
}

void obj_board_enemy_lizard::walk() {
    if (movedir == right || movedir == left) face(movedir == right);
    if (walk_on()) movecon = chooses;
}

// It may turn its head at steps 6 and 12, and is done at 15.
void obj_board_enemy_lizard::look_about() {
    if (++movetimer % turns_head_every == 0) face(chance::whole(0, 1) == 1);
    if (movetimer >= look_steps) movecon = chooses;
}

// --- The leap -----------------------------------------------------------------------------------------------------------------

void obj_board_enemy_lizard::hold_all() {
    // This is called at take-off and again at landing, so the 50 steps of rest count from the
    // landing.
    for (obj_board_enemy_lizard& it : each<obj_board_enemy_lizard>()) it.jumpedrecentlytimer = rests_after_leap;
}

void obj_board_enemy_lizard::take_off() {
    hold_all();
    hover = 0;
    frame = 1, frame_speed = 0;
    startx = targetx = x, starty = targety = y;  // without a free cell it leaps on the spot
    snd_restart(snd_board_antlion, 0.7, 0.8);
    const CellArea middle_rows{1, 2, 10, 4};
    const std::optional<draw::Point> cell = variant == leaps_at_rova ? free_cell(middle_rows, 0, near_rova) : free_cell(middle_rows);
    if (cell) targetx = cell->x, targety = cell->y;
    if (!same(targetx, x)) face(targetx > x);
    reticle = scr_board_marker(targetx, targety, spr_board_throw_reticle, 0, layer::board_things);
}

// A plain lizard counts by 2 and lands when it reaches 62, in step 31; a jumpy one counts by 4 and
// lands at 64, in step 16. The lightning kind reaches 32 in step 8, is set back to 30 and hovers,
// throwing rings when hover has come down to 12 and to 6. Hover then stays at 1, which makes it
// fall by 2 per step and keeps it from hovering again.
void obj_board_enemy_lizard::leap() {
    if (movetimer == 0) take_off();
    if (hover > 1) hover--;
    else movetimer += variant == spits || hover == 1 ? 2 : 4;
    if (variant == throws_lightning && hover == 0 && movetimer >= top_of_leap) {
        hover = hovers_for;
        movetimer = top_of_leap;
    }
    if (hover == first_ring) throw_ring(0);
    if (hover == second_ring) throw_ring(30);
    if (movetimer > falls_until) return land();
    // At the last count of 60 it has gone 60 / 64 of the way; land() puts it on the target itself.
    const double share = movetimer / 64.0;
    x = startx + (targetx - startx) * share;
    y = starty + (targety - starty) * share - over_ground - height_of_leap * std::sin(movetimer / 19.0);
}

void obj_board_enemy_lizard::land() {
    hold_all();
    safe_delete(reticle);
    snd_restart(snd_board_boulder);
    x = targetx, y = targety;
    frame = 0, frame_speed = 0.1;
    movecon = chooses;
    movetimer = 0;
}

// The leap works out x from startx and targetx in each step, so moving x alone would be undone at
// the next one.
void obj_board_enemy_lizard::keep_left_of(double edge) {
    for (double* at : {&x, &startx, &targetx}) *at = std::min(*at, edge - board::cell);
    if (reticle) reticle->x = targetx;
}

// In the air it may be over a wall or a doorway, where its block of ice couldn't be pushed.
void obj_board_enemy_lizard::iced() {
    if (movecon == leaps) x = targetx, y = targety;
    Parent::iced();
}

// The start points stay at multiples of 45 degrees; only the flight is turned. Two pictures serve
// for eight bolts: bolt 3 is the slanted one turned by 90 * (3 / 2) = 90 degrees.
void obj_board_enemy_lizard::throw_ring(double turned) {
    for (int i = 0; i < 8; i++) {
        const double way = 45 * i;
        const Ref<obj_board_enemy_spear> bolt = throw_spear(x + (looks_right ? 24 : 8) + x_towards(8, way), y + 7 + y_towards(8, way), way + turned, 4);
        const bool is_slanted = i % 2 == 1;
        bolt->sprite = is_slanted ? spr_board_lightningbullet_diag : spr_board_lightningbullet_straight;
        bolt->angle = 90 * (i / 2);
        bolt->frame_speed = 0.1;
        bolt->acc = 4;
        bolt->lifetime = 90;
    }
}

// --- Spitting, dying ------------------------------------------------------------------------------------------------------------

void obj_board_enemy_lizard::attack() {
    if (variant != spits) return;
    // A hit or a leap throws the count away, so it never spits right after landing.
    if (is_hurt() || movecon == leaps || state == dies || !rova().leftdoorway) return void(bulletimer = 0);
    if (++bulletimer < (dontmove ? spits_at_standing : spits_at)) return;
    // A walking lizard spits again after 78, 53 or 28 counts, a standing one after 100, 75 or 50.
    bulletimer = chance::one_of({-50, -25, 0});
    if (!same(x, rova().x)) face(x < rova().x);
    make<obj_board_enemy_pellet>(x + (looks_right ? 24 : 8), y + 7);
}

// The silver fish has fallen: the lizard twitches and dies.
void obj_board_enemy_lizard::twitch() {
    drop_candy = false;
    frame = 1;
    if (++dietimer % 2 == 0) face(!looks_right);
    // As dietimer starts between 0 and 5, this comes after 23 to 28 steps.
    if (dietimer >= twitches_for) hurttimer = frames_hurt, hp = 0;
}

// If it goes while in the air, land() is never reached and the mark would stay on the ground.
void obj_board_enemy_lizard::destroyed() { safe_delete(reticle); }
