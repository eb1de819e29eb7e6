/*
 * Runs a small house from its rise out of the ground to its ruin, in the arena or in a street. It
 * can't be struck until the script that create() delays gives it health and clears explo. In the
 * arena, step() then tests it against Daroz, the dozers' shovels and flying figures; strike()
 * takes its health, and once the pause after the blow is over, step() calls explode(), which
 * scores and may leave a repair spark. In a street, addressed() makes it fall instead, and
 * leave_ruin() replaces it with a plain marker.
 */
#include "minigames/arena/house.hpp"

#include "core/instances.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/dozer.hpp"
#include "minigames/arena/sparks.hpp"
#include "minigames/arena/statue.hpp"
#include "minigames/arena/words.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/arena.hpp"
#include "sounds/answers.hpp"
#include "sounds/houses.hpp"

namespace {

enum Picture { whole, ruin };
constexpr int rises_in = 18, closes_in = 10, smokes_for = 6;  // frames
constexpr double last_of_rise = 9, last_of_close = 5;         // pictures
constexpr int safe_for = 10, halts_for = 4;                   // frames after a hit
constexpr double arena_depth = 2000;                          // moves houses further back, but not behind the stage
constexpr double chain_bonus = 50;

// The paths of the moving houses, in room coordinates.
const Path& way(int type) {
    static const Path long_one = curve({{-40, 200}, {160, 180}, {320, 300}, {480, 180}, {680, 200}, {480, 340}, {160, 340}, {-40, 200}});
    static const Path round_one = curve({{120, 260}, {320, 180}, {520, 260}, {320, 340}, {120, 260}});
    static const Path short_one = curve({{60, 320}, {320, 350}, {580, 320}, {320, 290}, {60, 320}});
    return type == obj_zidoduduru_house_single::on_long_way ? long_one : type == obj_zidoduduru_house_single::on_round_way ? round_one : short_one;
}

}  // namespace

obj_zidoduduru_house_single::obj_zidoduduru_house_single() {
    sprite = spr_zidoduduru_house_rise;
    xscale = yscale = 2;
}

void obj_zidoduduru_house_single::create() {
    // Without a controller it becomes a street house whatever type was set, because the other
    // types rely on the arena in their steps.
    if (!exists<obj_zidoduduru_gamecontroller>()) type = in_street;
    if (type == in_street) scr_depth_alt(this);
    const Ref<obj_zidoduduru_house_single> self = this;
    scr_lerpvar(self, &Instance::frame, 0, last_of_rise, rises_in);
    // One frame later than the rise takes, so that the animation of frame is finished before frame
    // is set to `whole`.
    scr_script_delayed(self, rises_in + 1, [self] {
        self->sprite = spr_zidoduduru_house;
        self->frame = whole;
        self->myhealth = 1;
        self->explo = false;
    });
}

void obj_zidoduduru_house_single::destroyed() {
    // The block is an object of its own and would stay behind. Houses in the arena have none,
    // hence the test.
    if (mysolid) mysolid->destroy();
}

// Sets a depth between the stage and the figures on it.
void obj_zidoduduru_house_single::stand_behind_all() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    scr_depth(this);
    // On air, a house whose box ends at 300 gets a depth 4 below the controller's, and one that
    // ends at 400 gets 5 below, so the lower house covers the higher one.
    if (game && game->on_air()) depth = game->depth - 1 - box().bottom / 100;
    else depth += arena_depth;
}

// --- A frame ------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_house_single::settle() {
    // This runs in the first step and not in create(), so type and _path_position can still be set
    // in between.
    begun = true;
    if (type == in_street) {
        mysolid = make<obj_solidblocksized>(x + 4, y + 26);
        mysolid->xscale = 0.8, mysolid->yscale = 0.35;
    } else if (type == on_long_way || type == on_round_way || type == on_short_way) {
        follow(way(type), type == on_long_way ? 12 : 10, true);
        if (type != on_round_way) path_position = _path_position;
    }
}

void obj_zidoduduru_house_single::step() {
    if (!begun) settle();
    if (type != in_street) stand_behind_all();
    // Nothing is tested during the pause. A blow sets hitstop to 4, and the same step already
    // lowers it to 3, so the house explodes four steps after the blow. The safe frames run down
    // outside the pause only.
    if (hitstop <= 0) {
        iframes--;
        // While the house rises, its health is 0 as well; explo, still true then, keeps it from
        // exploding.
        if (myhealth <= 0 && !explo) explode();
        else if (type != in_street && stands() && iframes < 0) meet_giants();
    }
    hitstop--;
    move();
    myxcenter = x + 20, myycenter = y + 20;
}

void obj_zidoduduru_house_single::move() {
    constexpr double pace = 24, out_of_view = 700;
    // delay is counted down for this type alone. A delay of 10 starts the house in its tenth step,
    // and 0 starts it at once.
    if (type != to_the_right || --delay > 0) return;
    x += pace;
    if (x > out_of_view) x = 0;
}

// --- Destruction ----------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_house_single::meet_giants() {
    // step() calls this when the house stands and is out of its safe frames, so the first strike
    // counts. It takes the one point of health, and further strikes in the same call return false.
    constexpr int hit_pause = 2, dashes_on = 10;  // frames
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    const Ref<obj_zidoduduru_player> she = game->daroz;
    if (she && she->hitactive && game->houses_can_be_struck() && touch(*this, *she)) {
        strike();
        she->lands_hit(hit_pause);
        // Winding the timer back lengthens her dash: 14 becomes 4, while 6 stops at 0.
        if (she->dashcon == obj_zidoduduru_player::dashes) she->dashtimer = std::max(0, she->dashtimer - dashes_on);
    }
    for (const obj_zidoduduru_singlescreen_vezuroror_in_dozer& it : each<obj_zidoduduru_singlescreen_vezuroror_in_dozer>()) {
        const Box way = it.shovels();
        if (touches_rectangle(*this, way.left, way.top, way.right, way.bottom)) strike();
    }
    for (const obj_arena_flier& it : each<obj_arena_flier>()) {
        const Box way = it.flying_box();
        if (it.canhit && touches_rectangle(*this, way.left, way.top, way.right, way.bottom)) strike();
    }
}

bool obj_zidoduduru_house_single::strike() {
    if (!stands() || hitstop > 0 || iframes >= 0) return false;
    myhealth--;
    iframes = safe_for;
    hitstop = drawshake = halts_for;
    snd_restart(snd_house_hit);
    scr_zidoduduru_hiteffect(*this, *this, 3);
    return true;
}

void obj_zidoduduru_house_single::explode() {
    // Set first, because it makes stands() false and keeps step() from exploding the house again.
    // It also tells close() later that there is a ruin to sink.
    explo = true;
    frame = ruin;
    snd_stop(snd_house_hit);
    snd_restart(snd_house_falls);
    scr_dark_animation(x, y, spr_zidoduduru_houseexplosion, 0.5)->depth = depth - 100;
    if (type == in_street) return;

    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    if (!dontsayperfect) game->score_on_air(3);
    // house_falls() comes first in the condition, so the game hears of this fall even when the
    // time is over and no bonus is given.
    if (game->house_falls() && !dontsayperfect) {
        constexpr double margin = 160;
        snd_play(snd_houses_destroyed);
        snd_play(snd_right);
        // Keeps the words 160 pixels away from the arena's sides: with the arena starting at 0, a
        // house at 50 would put them at 70, but they appear at 160.
        make<obj_zidoduduru_perfect_chain>(std::clamp(x + 20, game->xorig + margin, game->xorig + game->width - margin), y + 30)->depth = game->depth - 900000;
        game->score_change(chain_bonus);
        game->score_on_air(20);
    }
    if (const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>()) make<obj_zidoduduru_repair_spark>(x + 20, y + 20)->depth = statue->depth - 1;
}

void obj_zidoduduru_house_single::close() {
    const Ref<obj_zidoduduru_house_single> self = this;
    // explo is read here before it is set below: a ruin sinks with pictures of its own, while a
    // house that stands plays its rise backwards, from 9 to 0. Setting it afterwards keeps the
    // house from being struck during the 10 frames it has left.
    sprite = explo ? spr_zidoduduru_house_close : spr_zidoduduru_house_rise;
    if (explo) scr_lerpvar(self, &Instance::frame, 0, last_of_close, closes_in);
    else scr_lerpvar(self, &Instance::frame, last_of_rise, 0, closes_in);
    explo = true;
    scr_doom(self, closes_in);
}

void obj_zidoduduru_house_single::draw() {
    constexpr double jolts[] = {0, -2, 2, -4, 4};
    draw_self_sprite(*this, sprite, frame, jolts[drawshake]);
    if (drawshake > 0) drawshake--;
}

// --- In a street ------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_house_single::addressed() {
    if (!stands()) return;
    scr_shakeobj(this);
    fall();
    if (!is_picked) alarm[1] = smokes_for;
}

void obj_zidoduduru_house_single::leave_ruin() {
    // Uses the starting position, so that a shake which has moved the house doesn't shift its
    // ruin.
    const Ref<obj_marker> rest = scr_dark_marker_depth(xstart, ystart, depth, sprite);
    rest->frame = ruin;
    rest->colour = colour;
    destroy();
}
