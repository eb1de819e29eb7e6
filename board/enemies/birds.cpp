// Three kinds of a bird: one flies about and drops feathers, one on the first board flies from place to place, and one in the ice bars the way.
#include "board/enemies/creature.hpp"
#include "board/enemies/shots.hpp"
#include "board/enemies/spawner.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "engine/chance.hpp"
#include "pictures/board.hpp"
#include "pictures/board_cold.hpp"
#include "rooms/board_swords.hpp"

namespace {

// Base class of the birds. They move in every second frame, so a step is two frames.
struct Bird : Object<Bird, obj_board_enemy_parent> {
    void create() override {
        Parent::create();
        frame_speed = 0;
    }

protected:
    bool skips_frame() override { return toggle_odd_frame(); }
};

}  // namespace

// --- In the air --------------------------------------------------------------------------------------------------------------------

// An invisible guide that leads the birds across the screen once. After that they slow down and stay in the air.
struct obj_board_enemy_bluebird_path : Object<obj_board_enemy_bluebird_path, obj_board_parent> {
    static constexpr double path_length = 256;  // pixels to the right

    obj_board_enemy_bluebird_path() { visible = false; }
    void step() override {
        if (!active) return;
        x += 2;
        way += 2;
        if (way >= path_length) destroy();
    }

private:
    double way = 0;
};

struct obj_board_enemy_bluebird : Object<obj_board_enemy_bluebird, Bird> {
    static constexpr double half_width = 64, half_height = 32;  // pixels: it flies a horizontal figure eight
    static constexpr int drops_at = 30;
    double pathspd = 8;  // degrees per step
    int bulletimer = 0;
    FIELDS(pathspd, bulletimer)

    obj_board_enemy_bluebird() { sprite = spr_board_blue_bird; }
    void create() override {
        Parent::create();
        target_x = x, target_y = y;
    }

protected:
    bool is_in_the_air() const override { return true; }
    Box field() const override { return {board_tilex(0), board_tiley(1), board_tilex(11), board_tiley(6)}; }
    void act() override {
        if (const Ref<obj_board_enemy_bluebird_path> guide = the<obj_board_enemy_bluebird_path>()) target_x = guide->x, target_y = guide->y;
        else pathspd = std::max(0.0, pathspd - 0.4);
        phase += pathspd;
        x = target_x + x_towards(half_width, phase);
        y = target_y + y_towards(half_height, 2 * phase);
        frame += 0.5;
    }
    void attack() override {
        if (++bulletimer < drops_at) return;
        bulletimer = chance::one_of({-60, -30, 0});
        for (const double slant : {45, 135, 225, 315}) {
            const Ref<obj_board_enemy_spear> feather = throw_spear(x + 16 + x_towards(8, slant), y + 16 + y_towards(8, slant), slant, 16);
            feather->sprite = spr_board_blue_bird_feather;
            feather->angle = slant - 45;  // the sprite is drawn at a slant
            feather->frame_speed = 0.1;
            feather->lifetime = 90;  // enough to cross the whole screen
        }
    }

private:
    double target_x = 0, target_y = 0, phase = 0;  // phase: degrees
};

// --- On the ground, before Rova --------------------------------------------------------------------------------------------------------

// Stays level with Rova and bars his way. No sword hurts it, but ice does.
struct obj_board_enemy_guard_bird : Object<obj_board_enemy_guard_bird, Bird> {
    obj_board_enemy_guard_bird() { sprite = spr_board_blue_bird_waddle; }
    void create() override {
        Parent::create();
        bar_the_way();
    }

protected:
    bool is_immune_to_sword() const override { return true; }
    bool pauses_at_clink() const override { return true; }
    void act() override { bar_the_way(); }
    void attack() override { active_hitbox = true; }

private:
    void bar_the_way() {
        const Box ground = field();
        const double to_y = std::clamp(rova().y, ground.top, ground.bottom);
        frame = same(to_y, y) ? 0 : frame + 1;
        y = to_y;
        rova().x = std::min(rova().x, x - board::cell);
    }
};

// --- From place to place ----------------------------------------------------------------------------------------------------------------

struct obj_board_enemy_bluebird_board1 : Object<obj_board_enemy_bluebird_board1, Bird> {
    static constexpr int pause_start = -50;  // steps between two flights, counted up to 0: landing, a pause, and rising
    static constexpr double high_up = -22, within_reach = -15;
    int clock = -1;
    double yoffset = -10;  // pixels over the ground, negative
    FIELDS(clock, yoffset)

    obj_board_enemy_bluebird_board1() {
        sprite = spr_board_blue_bird;
        hp = maxhp = 8;
        sword_immunity_lv = 4;
    }
    void create() override {
        Parent::create();
        shadow = scr_board_marker(x, y, spr_board_shadow, 0);
        lay_shadow();
    }
    void destroyed() override { safe_delete(shadow); }
    void draw() override {
        const double ground = y;
        y += yoffset;
        Parent::draw();
        y = ground;
    }

protected:
    bool is_in_the_air() const override { return true; }
    bool can_be_struck() const override { return yoffset > within_reach; }
    bool pauses_at_clink() const override { return true; }
    void attack() override { lay_shadow(); }
    void act() override {
        if (is_hurt() && hitdir < 0) return;  // a hit that only clinks makes it pause
        if (clock < 0) return rest();
        movespd = brakes ? std::max(0.3, movespd - 0.1) : std::min(2.0, movespd + 0.1);
        brakes = brakes || way >= length - 11 * movespd;
        way = std::min(length, way + movespd);
        frame += 1;
        const double share = length > 0 ? way / length : 1;
        x = from.x + (to.x - from.x) * share, y = from.y + (to.y - from.y) * share;
        if (way >= length) clock = pause_start, frame = movespd = 0;
    }

private:
    // Places the shadow on the ground below the bird.
    void lay_shadow() {
        shadow->x = x, shadow->y = y + 22;
        shadow->frame = yoffset > high_up;
        shadow->visible = yoffset < -8;
        scr_depth_board(shadow);
    }
    // Comes down, folds its wings, and beats them faster and faster before it flies on.
    void rest() {
        if (clock < -30) {
            if (clock > pause_start) yoffset = scr_even(24 * (clock + 30) / 20.0), frame -= (clock + 30) / 20.0;
        } else if (clock < -20) frame = 1;
        else frame += 1 + clock / 20.0;
        if (clock >= -9) yoffset = scr_even(-24 - 24 * clock / 10.0);
        if (clock == -1) set_out();
        clock++;
    }
    void set_out() {
        static constexpr draw::Point places[] = {{448, 256}, {160, 256}, {160, 96}, {448, 96}, {256, 160}, {352, 192}};
        int next = chance::whole(0, 5);
        if (next == last) next = (next + 1) % 6;
        last = next;
        from = {x, y}, to = places[next];
        length = distance(from.x, from.y, to.x, to.y) / 5.3;
        way = 0;
        brakes = false;
    }
    Ref<obj_board_marker> shadow;
    draw::Point from, to;
    double way = 0, length = 0, movespd = 1;
    bool brakes = false;  // until it lands
    int last = 0;
};

namespace {
const Spawns bird{13, [](obj_board_enemy_spawner& from) -> Handle {
                      if (world::room() == room_board_1_sword) return make<obj_board_enemy_bluebird_board1>(from.x, from.y).handle();
                      if (world::room() == room_board_dungeon_2) return make<obj_board_enemy_guard_bird>(from.x, from.y).handle();
                      return make<obj_board_enemy_bluebird>(from.x, from.y).handle();
                  }};
}  // namespace
