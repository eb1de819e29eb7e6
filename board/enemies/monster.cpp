/*
 * Moves a creature that switches between wandering and hunting, and lets some kinds throw on the
 * way. skips_frame() adapts it to the sword in every frame and act() runs the steps: choose()
 * plans a random way or a path to Rova, and end_move() drops the plan so that the next step
 * chooses again. The flag hunts carries the wish to hunt from one move to the next. attack()
 * counts bulletimer up, and once that is high enough aims() makes act() hold still until the
 * throw.
 */
#include "board/enemies/monster.hpp"

#include "board/controller.hpp"
#include "board/enemies/shots.hpp"
#include "board/enemies/spawner.hpp"
#include "board/enemies/spear_boss.hpp"
#include "core/numbers.hpp"
#include "engine/chance.hpp"
#include "pictures/board_night.hpp"
#include "rooms/board_swords.hpp"

namespace {

// Rova must come within 90 pixels to start a hunt, and within 70 at the end of a stretch to keep
// it going.
constexpr double sight_range = 90, hunt_range = 70;  // pixels
constexpr int throws_at = 30, pause_after_bite = 10, pause_of_fire = 30;

bool is_dungeon() { return world::room() == room_board_dungeon_2 || world::room() == room_board_dungeon_3; }

// Returns the steps of a hunt, after which it looks for Rova again.
int steps_of_hunt(double spd) {
    // Each hunt is replanned after about a cell's length: 16 steps at speed 2 are 32 pixels, 12 at
    // 3 and 9 at 4 are 36.
    if (spd <= 2) return 16;
    if (spd <= 3) return 12;
    if (spd <= 4) return 9;
    return spd <= 8 ? 5 : 1000;  // a very fast one runs to its way's end
}

struct Nature {
    int variant = obj_board_enemy_monster::plain;
    double spd = 3;
    int hp = 1, sword_immunity_lv = 1;
    Colour colour = colour::white;
};
// The values are set after make(), so they replace the defaults.
Handle monster(obj_board_enemy_spawner& from, const Nature& nature) {
    const Ref<obj_board_enemy_monster> it = make<obj_board_enemy_monster>(from.x, from.y);
    it->variant = nature.variant;
    it->spd = nature.spd;
    it->hp = it->maxhp = nature.hp;
    it->sword_immunity_lv = nature.sword_immunity_lv;
    it->colour = nature.colour;
    return it.handle();
}

using Monster = obj_board_enemy_monster;
// At speed 10 a white one of type 1 falls under the 1000 steps above, so it replans only when its
// path ends.
const Spawns white{0, [](obj_board_enemy_spawner& from) { return monster(from, {.spd = from.type == 1 ? 10.0 : 3.0}); }};
const Spawns grey{1, [](obj_board_enemy_spawner& from) {
                      const int variant = world::room() == room_board_2_sword ? Monster::statue : Monster::plain;
                      return monster(from, {.variant = variant, .hp = Monster::invincible, .colour = colour::grey});
                  }};
const Spawns yellow{2, [](obj_board_enemy_spawner& from) {
                        if (from.type == 1) return spear_boss(from.x, from.y);
                        const Handle it = monster(from, {Monster::spears, is_dungeon() ? 6.0 : 4.0, 2, 2, colour::yellow});
                        // This replaces the value from create(). It starts between -14 and 10, so
                        // the first throw takes 20 to 44 counts.
                        Ref<Monster>(it)->bulletimer = 10 - chance::whole(0, 24);  // so that several don't throw at once
                        return it;
                    }};
const Spawns orange{3, [](obj_board_enemy_spawner& from) { return monster(from, {Monster::fire, 4, 2, 3, colour::orange}); }};

}  // namespace

obj_board_enemy_monster::obj_board_enemy_monster() { sprite = spr_board_monster; }

void obj_board_enemy_monster::create() {
    Parent::create();
    bulletimer = chance::one_of({0, -10, 10});
    if (is_dungeon()) frame_speed = 0.2;
}

// Adapts to the level of Rova's sword. On the first board the monsters only wake when it is above 1.
void obj_board_enemy_monster::adapt_to_sword() {
    const int level = rova().swordlv;
    if (level > 1) aggressive = true;
    if (world::room() == room_board_1_sword) {
        frame_speed = level > 1 ? 0.2 : 0.1;
        if (variant == plain) spd = level > 1 ? 3 : 2;
        if (level > 1 && !is_hurt()) active_hitbox = true;
        // With a sword above level 2, one point of hp is left at most. An invincible one is left
        // out, as the cap would make it mortal.
        if (level > 2 && hp != invincible) hp = std::min(hp, 1);
    }
    if (!aggressive) active_hitbox = false;
}

// Draws open eyes on the first board's monsters once they have woken. Until then Rova can walk through them.
void obj_board_enemy_monster::draw() {
    Parent::draw();
    const bool has_woken = world::room() == room_board_1_sword && variant == plain && aggressive;
    if (has_woken && !is_hurt()) draw::sprite(spr_board_monster_eyes, frame, scr_even(x), scr_even(y), {2, 2});
}

bool obj_board_enemy_monster::is_restless() const { return variant == fire && is_dungeon(); }

// It moves in every second frame.
bool obj_board_enemy_monster::skips_frame() {
    // This has to come before the returns, because skips_frame() is where the sword is looked at
    // in every frame, also in those without a step.
    adapt_to_sword();
    if (is_restless()) return false;
    const bool rests_now = !toggle_odd_frame();
    // A path carries it along outside act(), so skipping the step isn't enough: the path has to be
    // halted too while it rests, aims or waits.
    if (follows()) path_speed = rests_now || aims() || delay > 0 ? 0 : spd;
    return rests_now;
}

void obj_board_enemy_monster::act() {
    if (variant == statue) frame_speed = 0, state = stands;
    if (variant == plain && world::room() == room_board_dungeon_3) state = stands;
    // A delay of 10 gives nine steps of standing; in the tenth it goes on.
    if (delay > 0 && --delay > 0) return end_move();
    if (state != moves || is_hurt()) return;
    if (movecon == chooses) choose();
    // The move is kept while it aims. Ending it would set movecon to chooses, and attack() counts
    // only during a walk.
    if (aims()) return;
    if (hunts) return hunt_on();
    if (!walk_on()) return;
    end_move();
    // This is just a wish; choose() checks in the next step whether a hunt is allowed and a path
    // exists.
    hunts = sees_rova();
}

bool obj_board_enemy_monster::may_hunt() const { return hunts && aggressive && !rova().atdoorway; }
bool obj_board_enemy_monster::sees_rova() const { return colour != colour::grey && gap_between(*this, rova()) < sight_range; }

// The path runs from its own middle to the middle of the cell that Rova stands in. If there is
// none, hunts is cleared and it wanders instead.
void obj_board_enemy_monster::choose() {
    movecon = walks;
    hunts = may_hunt();
    if (hunts) {
        const auto middle = [](double at) { return (std::floor(at / board::cell) + 0.5) * board::cell; };
        const Path way = global::grid.way({x + 16, y + 16}, {middle(rova().x), middle(rova().y + 18)});
        hunts = !way.points.empty();
        hunt_steps = 0;
        if (hunts) follow(way, spd, false, true);
    }
    if (!hunts) choose_way();
}

// The stretch may stop between two cells, so it is set onto the grid before the next way is
// planned. path_end() is then called by hand, as the path itself hasn't ended.
void obj_board_enemy_monster::hunt_on() {
    if (++hunt_steps < steps_of_hunt(spd)) return;
    x = std::floor((x + 16) / board::cell) * board::cell;
    y = std::floor((y + 16) / board::cell) * board::cell;
    path_end();
}

void obj_board_enemy_monster::path_end() {
    end_move();
    // While Rova is near, hunts stays true and the next step plans a new path. Otherwise it
    // wanders one way before it looks for him again.
    if (gap_between(*this, rova()) >= hunt_range) hunts = false;
}

void obj_board_enemy_monster::end_move() {
    stop_following();
    speed = 0;
    movecon = chooses;
}

void obj_board_enemy_monster::has_hurt(obj_mainchara_board&) {
    delay = variant == fire ? pause_of_fire : pause_after_bite;
    hunts = false;
    end_move();
}

// --- Throwing --------------------------------------------------------------------------------------------------------------------

void obj_board_enemy_monster::attack() {
    // A spear thrower looks angry from 23 and a fire one from 16, until the throw at 30 sets the
    // count back.
    sprite = aims() ? spr_board_monster_angry : spr_board_monster;
    const bool throws = variant == fire || (variant == spears && aggressive);
    if (throws && movecon == walks && !is_hurt() && rova().leftdoorway && ++bulletimer >= throws_at) throw_something();
}

void obj_board_enemy_monster::throw_something() {
    if (variant == fire) {
        // The next fire comes after 60 to 70 counts; for spears it is 30 to 50.
        bulletimer = chance::one_of({-30, -35, -40});
        make<obj_board_enemy_fire>(x + 16, y + 16);
        return;
    }
    bulletimer = chance::one_of({-20, -10, 0});
    // In the direction that it walks, or towards a piece that is in line with it.
    constexpr double throw_range = 500, lane_start = 40, lane_end = 72;
    const auto is_seen = [&](double x1, double y1, double x2, double y2) {
        return static_cast<bool>(in_rectangle<obj_mainchara_board>(x + x1, y + y1, x + x2, y + y2));
    };
    int way = movedir;
    // These are separate checks, so with pieces on several sides the last match wins: up before
    // right, right before left, left before down.
    if (is_seen(-lane_start, 0, lane_end, throw_range)) way = down;
    if (is_seen(-throw_range, -lane_start, 32, lane_end)) way = left;
    if (is_seen(0, -lane_start, throw_range, lane_end)) way = right;
    if (is_seen(-lane_start, -throw_range, lane_end, 32)) way = up;
    throw_spear_to(way);
}

void obj_board_enemy_monster::throw_spear_to(int way) {
    // The table and the 90 * way below both need the order right, up, left, down, counted from 0.
    constexpr draw::Point hands[] = {{42, 16}, {16, -16}, {-22, 16}, {16, 48}};  // by Way
    throw_spear(x + hands[way].x, y + hands[way].y, 90 * way, 20);
}
