/*
 * Flames rise from the stove, and once they pass the top or the left edge they start again at one
 * side of the floor and cross the screen. begin_step() decides this from `falling`, and also
 * notices when Rova jumps over a flame. Touching a caught dish burns Rova's stack and uses up the
 * flame. A stationary flame just holds its starting point until alarm0.
 */
#include "minigames/chef/fire.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sound_restart.hpp"
#include "gfx/animations.hpp"
#include "minigames/chef/cook.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"
#include "minigames/chef/popups.hpp"
#include "pictures/chef.hpp"
#include "pictures/host.hpp"
#include "sounds/chef.hpp"

namespace {
constexpr double floor_below_rova = 40, sees_above = 146, warns_inside = 64;
constexpr double from_right = 1.3;  // speed factor
}  // namespace

void obj_chefs_fire::create() {
    sprite = spr_chefs_fire;
    frame_speed = 0.5;
    xscale = yscale = 2;
    depth = chefs_depth(10, -5);
    vspeed = -12;
    // The pull towards 180 degrees bends the flight to the left, so it can end at x < 0 before the
    // top edge is reached.
    if (the<obj_chefs_game>()->microgame == kitchen::full_game) gravity = 0.3, gravity_direction = 180;
}

void obj_chefs_fire::begin_step() {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    if (!game) return destroy();
    if (const Ref<obj_chefs_customer> guest = the<obj_chefs_customer>(); guest && guest->darud) depth = layer::new_room + 1;
    if (game->gameover) {
        speed = 0;
        return;
    }
    if (stationary) {
        x = xstart, y = ystart;
        speed = gravity = 0;
        return;
    }
    if (jumpover != touched && (!flamewhip || sprite == spr_darud_grasp_chef_nose_5)) watch_for_jump();
    if (flamewhip) return;
    // Only the far edge counts, since a runner can start well outside the near one.
    if (falling && (side < 0 ? x > world::room_width() : x < 0)) return destroy();
    if (!falling && (y < -16 || x < 0 || minigameinsanity)) start_running();
    if (!falling || forcefall) return;
    // Fires get faster as time runs out: with 30 seconds left fallspeed is 3.75 + 60 / 60 = 4.75,
    // and with a haste of 1 a fire from the right moves at -6.175.
    fallspeed = 3.75 + (90 - game->timer) / 60.0;
    hspeed = haste * (side < 0 ? fallspeed : -from_right * fallspeed);
}

// Each jump over a fire gives points, if Rova doesn't touch it.
void obj_chefs_fire::watch_for_jump() {
    const Ref<obj_chefs_rova> rova = on_line<obj_chefs_rova>(x, y, x, y - sees_above);
    // This is checked before `above` is set below, so a jump is judged from the step after it was
    // noticed.
    if (jumpover == above) {
        if (touching<obj_chefs_rova>(*this)) jumpover = touched;
        if (!rova) {
            jumpover = cleared;
            snd_restart(snd_fire_jumped);
            make<obj_chefs_100pts>(x, y)->sprite = spr_chefs_plus2;
        }
    }
    if (rova && rova->jumping != obj_chefs_rova::on_the_ground && rova->invincible == 0 && rova->firewait == 0) jumpover = above;
}

void obj_chefs_fire::start_running() {
    falling = 1;
    vspeed = gravity = 0;
    hspeed = fallspeed * -side;
    y = the<obj_chefs_rova>()->ystart + floor_below_rova;
    // With extrafar the run begins 310 to 350 pixels outside, on whichever side the fire comes
    // from.
    const double inside = extrafar ? -310 - chance::between(0, 40) : minigameinsanity ? -10 + chance::between(0, 40) : 0;
    x = side < 0 ? inside : world::room_width() - inside;
    if (!minigameinsanity) make<obj_chefs_foodnotice>(side < 0 ? warns_inside : world::room_width() - warns_inside, y - 20);
}

void obj_chefs_fire::collisions(Touch<obj_chefs_fire>& when) { when.touches<&obj_chefs_fire::touch_food>(); }

void obj_chefs_fire::touch_food(obj_chefs_food& dish) {
    const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
    if (rova->invincible > 0 || !dish.caught || dish.thrown || dish.on_fire) return;
    rova->burn_stack();
    destroy();
}

void obj_chefs_fire::destroyed() {
    const Ref<obj_flickerdie> rest = make<obj_flickerdie>(x, y);
    scr_image_copy(rest, this);
    rest->frame_speed = 0;
}
