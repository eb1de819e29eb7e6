/*
 * Limits the time for knocking houses down and judges the result. end_step() counts the frames and
 * also advances the sequence that time_is_out() starts, so the judging moves on only while this
 * object and the controller exist.
 */
#include "minigames/arena/house_timer.hpp"

#include "gfx/afterimages.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/figures.hpp"
#include "minigames/arena/house.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/host.hpp"

namespace {

constexpr int runs_for = 180, judged_after = 12, between_misses = 3;  // frames
constexpr int most_misses = 3;

// A red cross rises from the house.
void cross_out(const obj_zidoduduru_house_single& house) {
    const Ref<obj_arena_figure> cross = make<obj_arena_figure>(house.x + 20, house.y);
    cross->sprite = spr_darud_x;
    cross->frame = 1;
    cross->frame_speed = 0;
    cross->depth = house.depth - 200;
    cross->vspeed = -8;
    cross->friction = 1;
    const Ref<obj_afterimage_grow> flash = scr_afterimage_grow(cross);
    // The same speed and friction keep the flash on the cross while both slow down.
    flash->vspeed = cross->vspeed;
    flash->friction = cross->friction;
}

}  // namespace

void obj_zidoduduru_house_timer::end_step() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    if (!game) return destroy();
    act.step();
    if (++timer > runs_for) game->time_counter = world::frames_per_second;  // the clock loses a second per frame
}

Sequence obj_zidoduduru_house_timer::count_what_stands() {
    // A house struck during these 12 frames is no miss, since strike() takes its health at once.
    co_await frames(judged_after);
    int misses = 0;
    for (obj_zidoduduru_house_single& it : each<obj_zidoduduru_house_single>()) {
        // Set before fall(), and on fallen houses too, because explode() reads it in a later step.
        it.dontsayperfect = true;
        if (!it.stands()) continue;
        cross_out(it);
        scr_shakeobj(&it);
        it.fall();
        misses++;
    }
    // With five houses left, all five are crossed out and fall, but missed() is called three
    // times.
    for (int i = 0; i < std::min(misses, most_misses); i++) {
        the_arena()->missed();
        co_await frames(between_misses);
    }
}
