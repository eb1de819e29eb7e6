/*
 * Animates the figures of a cutscene and casts them into the slots of the cutscene master. In a
 * step, an actor compares its position with the last one to choose its facing and walking speed,
 * then applies spinning, depth, bobbing and shaking. scr_actor_facing turns a direction into one
 * of the four walking sprites, which scr_set_facing_sprites loads by name.
 * scr_maincharacters_actors hides the player and the followers behind actors in their places, and
 * add_actor puts further figures in the slots after them.
 */
#include "cutscene/actor.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "cutscene/master.hpp"
#include "cutscene/sprite_sets.hpp"
#include "gfx/shaders.hpp"
#include "gfx/shadows.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/heroes.hpp"
#include "sounds/walking.hpp"

namespace {

constexpr double animation_per_pixel = 0.04;  // sprite frames; an actor at 4 pixels per frame steps about as fast as the player
constexpr double standing_still = 0.01;
constexpr double half_a_step = 0.5;  // a walk begins there: otherwise, a slow one would slide for ten frames first

// Returns the direction after a quarter turn.
std::string next_facing(const std::string& facing, bool clockwise) {
    // The letters are in clockwise order as seen on the screen. Adding 3 modulo 4 goes one back:
    // from d at 0 to r at 3.
    const std::string_view order = "dlur";
    const std::size_t at = order.find(facing);
    return std::string(1, order[(at + (clockwise ? 1 : 3)) % 4]);
}

}  // namespace

obj_actor::obj_actor() {
    sprite = spr_rovad_dark;
    frame_speed = 0;
}

void obj_actor::create() {
    if (global::darkzone == 1) scr_darksize(this);
    dsprite = rsprite = usprite = lsprite = sprite;
    specialsprite.fill(sprite);
    xlast = x, ylast = y;
    if (auto_depth) scr_depth(this);  // an actor that is made in the middle of a frame is drawn before its first step
}

void obj_actor::step() {
    walk_by_motion();
    // Comes after walk_by_motion, so in the frame of a quarter turn the spin wins over the facing
    // from the motion.
    if (spin()) scr_actor_facing(this, facing);
    count_down();
    if (auto_depth) find_depth();
    bob_and_shake();
    if (stepsound) {
        snd_play(steps_heard++ % 2 == 0 ? snd_step1 : snd_step2);
        stepsound = 0;
    }
}

// Derives the walk from the distance since the last frame, because an actor can be moved in many ways.
void obj_actor::walk_by_motion() {
    // Adding the height back gives the place on the ground, so a jump on the spot doesn't count as
    // a walk upwards.
    const double ground = y + height_of_jump(this);
    double dx = 0, dy = 0;
    // During a shake, the last position stays as it was, so the shaking neither turns nor animates
    // the actor.
    if (!is_shaken(this)) {
        dx = x - xlast, dy = ground - ylast;
        xlast = x, ylast = ground;
    }
    if (fake_speed < 0 || fake_speed > 0) dx = x_towards(fake_speed, fake_direction), dy = y_towards(fake_speed, fake_direction);
    const double pace = std::hypot(dx, dy);
    const bool moves = pace > standing_still;
    // The longer axis decides: (3, -2) faces right, and a tie goes to up or down. This stands
    // before the return below, so an actor with its walking animation off still turns.
    if (auto_facing && moves) scr_actor_facing(this, std::abs(dx) > std::abs(dy) ? (dx > 0 ? "r" : "l") : (dy > 0 ? "d" : "u"));
    if (!auto_walk || !walk) return;
    if (!moves) frame = 0;
    else if (same(frame_speed, 0)) frame = half_a_step;
    // 4 pixels per frame give 0.16. The limits take effect below 2.5 and above 7.5 pixels, so even
    // a very slow walk moves its legs.
    frame_speed = moves ? std::clamp(pace * animation_per_pixel, 0.1, 0.3) : 0;
}

void obj_actor::forget_motion() { xlast = x, ylast = y + height_of_jump(this); }

void obj_actor::put(double to_x, double to_y) {
    setxy(this, to_x, to_y);
    forget_motion();
    if (auto_depth) find_depth();
}

void obj_actor::find_depth() {
    scr_depth(this);
    depth += depthbonus - 10 * height_of_jump(this);  // a jump doesn't change the depth
}

bool obj_actor::spin() {
    // Switching the spin off drops a turn in progress; the next spin begins with a full quarter.
    if (same(spinspeed, 0)) {
        spintimer = 0;
        return false;
    }
    // A spinspeed of 4 adds 0.25 per frame and turns after 4 frames; a negative one counts towards
    // -1. The tolerance below absorbs rounding, since ten times 0.1 adds up to slightly less than
    // 1.
    spintimer += 1 / spinspeed;
    if (std::abs(spintimer) < 1 - tolerance) return false;
    facing = next_facing(facing, spintimer > 0);
    spintimer = 0;
    return true;
}

void obj_actor::count_down() {
    if (debug_killtimer > 0 && --debug_killtimer == 0) destroy();
}

void obj_actor::bob_and_shake() {
    sinerx = sinery = 0;
    for (Bobbing& wave : siner) {
        if (same(wave.step, 0)) continue;
        wave.phase += wave.step;
        const double m = (wave.cosine ? std::cos(wave.phase) : std::sin(wave.phase)) * wave.amplitude;
        const double dx = x_towards(m, wave.direction), dy = y_towards(m, wave.direction);
        // A wave that isn't drawn_only moves the actor itself, and walk_by_motion sees that
        // movement in the next step.
        if (wave.drawn_only) sinerx += dx, sinery += dy;
        else x += dx, y += dy;
    }
    if (shakeamt <= 0) {
        shakex = shakey = 0;
    } else if (--shaketimer <= 0) {
        // shaketimer starts at 0, so the first shaken step picks an offset at once. With a
        // shaketime of 3, the offset then changes every third step.
        shakex = chance::between(-shakeamt, shakeamt);
        shakey = chance::between(-shakeamt, shakeamt);
        shaketimer = shaketime;
    }
}

void obj_actor::draw() {
    if (auto_depth && room_has_shadows()) draw_shadow_of(*this);
    if (sprite_palette) pal_swap_set(sprite_palette, current_pal);
    draw::sprite(sprite, frame, x + sinerx + shakex, y + sinery + shakey, {xscale, yscale, angle, color_blend, alpha});
    if (sprite_palette) pal_swap_reset();
}

// --- Facing and pictures ---------------------------------------------------------------------------------------------

Ref<obj_actor> actor_called(std::string_view name) {
    for (const obj_actor& it : each<obj_actor>())
        if (it.name == name) return it;
    return {};
}

void scr_actor_facing(Ref<obj_actor> actor, std::string_view direction) {
    actor->facing = direction;
    const obj_actor& it = *actor;
    const Sprite shown = direction == "d"   ? it.dsprite
                         : direction == "r" ? it.rsprite
                         : direction == "u" ? it.usprite
                         : direction == "l" ? it.lsprite
                                            : it.sprite;
    // An empty sprite keeps the current picture, while facing has changed all the same.
    if (shown) actor->sprite = shown;
}

void scr_set_facing_sprites(Ref<obj_actor> actor, std::string_view name) {
    obj_actor& it = *actor;
    it.name = name;
    const SpriteSet* set = sprite_set(set_of_character(name));
    const bool walks = set && set->down;
    if (walks) it.dsprite = set->down, it.rsprite = set->right, it.usprite = set->up, it.lsprite = set->left;
    if (set) {
        if (!set->name.empty()) it.name = set->name;
        if (set->pose4) it.specialsprite[4] = set->pose4;
        if (set->pose5) it.specialsprite[5] = set->pose5;
    }
    // Poses 0 to 3 repeat the walking sprites in the order down, right, up, left, so this has to
    // follow their assignment.
    it.specialsprite[0] = it.dsprite, it.specialsprite[1] = it.rsprite, it.specialsprite[2] = it.usprite, it.specialsprite[3] = it.lsprite;
    // An actor without walking sprites keeps the scene's sprite. Otherwise it would turn into Rova at its first step.
    if (!walks && it.sprite == spr_rovad_dark) it.dsprite = it.rsprite = it.usprite = it.lsprite = {};
}

void scr_set_facing_sprites_single(Ref<obj_actor> actor, Sprite sprite) {
    obj_actor& it = *actor;
    it.sprite = it.dsprite = it.rsprite = it.usprite = it.lsprite = sprite;
}

// --- Casting ---------------------------------------------------------------------------------------------------------

void scr_actor_setup(int slot, Ref<obj_actor> actor, std::string_view name) {
    scr_actor_setup_nofacing(slot, actor, name);
    actor->number = slot;
    // Comes last because the set may give the actor another name; the master keeps the one passed
    // here.
    scr_set_facing_sprites(actor, name);
}

void scr_actor_setup_nofacing(int slot, Ref<> actor, std::string_view name) {
    if (slot < 0 || slot >= static_cast<int>(obj_cutscene_master::most_actors)) return;
    the<obj_cutscene_master>()->actors[static_cast<std::size_t>(slot)] = {std::string(name), actor};
    if (const Ref<obj_actor> named = actor.as<obj_actor>()) named->name = name;
}

static Ref<obj_actor> stand_in(Instance& real, int slot, std::string_view name) {
    const Ref<obj_actor> actor = make<obj_actor>(real.x, real.y);
    scr_actor_setup(slot, actor, name);
    // Replaces the sprite from the setup, so the actor starts with the picture the figure had. The
    // walking sprites take over when it is turned.
    actor->sprite = real.sprite;
    actor->depth = real.depth;
    real.visible = false;
    return actor;
}

Cast scr_maincharacters_actors() {
    Cast cast;
    cast.rova_actor = stand_in(*the<obj_mainchara>(), cast.rova, "rova");
    for (std::size_t i = 0; i < global::cinstance.size(); i++) {
        const Ref<obj_caterpillarchara> follower = global::cinstance[i];
        if (!follower) continue;
        const std::string name = follower->name;
        const bool is_daroz = name == "daroz", is_duzazi = name == "duzazi";
        if (!is_daroz && !is_duzazi && name != "zideza") continue;
        // The slot follows the place in line, not the number of followers found: followers at 0
        // and 2 get slots 1 and 3, and next_slot then gives 4.
        const int slot = static_cast<int>(i) + 1;
        cast.actor_count++;
        cast.last_slot = std::max(cast.last_slot, slot);
        (is_daroz ? cast.daroz : is_duzazi ? cast.duzazi : cast.zideza) = slot;
        (is_daroz ? cast.daroz_actor : is_duzazi ? cast.duzazi_actor : cast.zideza_actor) = stand_in(*follower, slot, name);
    }
    return cast;
}

int add_actor(Cast& cast, double x, double y, std::string_view name) {
    const int slot = cast.next_slot();
    const Ref<obj_actor> actor = make<obj_actor>(x, y);
    scr_actor_setup(slot, actor, name);
    scr_actor_facing(actor, "d");
    return slot;
}
