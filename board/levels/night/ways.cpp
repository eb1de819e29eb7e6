// Ways that exist only at night: a mouth that swallows Rova, a cliff that lets him in once, and a cellar that is dark beyond two steps.
#include "board/better_sword.hpp"
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/transition.hpp"
#include "board/warps.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "gfx/shake.hpp"
#include "pictures/board.hpp"
#include "pictures/first_night.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board.hpp"
#include "sounds/doors.hpp"
#include "sounds/first_night.hpp"

// A hole with green around it. It closes slowly over Rova, and he comes out somewhere else.
struct obj_board_b1swordentrance : Object<obj_board_b1swordentrance, obj_board_parent>, BoardTarget {
    FIELDS(warpx, warpy, playerX, playerY)

    obj_board_b1swordentrance() {
        mask = shape_cell;
        xscale = yscale = 1;
        frame_speed = 0.05;
    }
    void draw() override { draw::sprite(spr_board_throat, frame, x, y, {2, 2}); }
    void step() override {
        const Ref<obj_mainchara_board> rova = touching<obj_mainchara_board>(*this);
        const bool is_falling = rova && rova->myhealth <= 0;  // the cactus beside it has knocked him here
        if (story.over() && active && board_idle() && rova && !is_falling) story = swallow();
        story.step();
    }

private:
    Sequence story;

    Sequence swallow() {
        hold_player(*this);
        co_await frames(1);
        snd_play(snd_board_stairs, 1, 0.8);
        const Ref<obj_board_transition> black = make<obj_board_transition>();
        black->transitionspeed = 5;
        while (black && black->con != obj_board_transition::opens) co_await frames(1);
        scr_board_instawarp(warpx, warpy, playerX, playerY);
        co_await frames(1);
        hold_player(*this);  // every move of the board frees the player
        board_piece("rova")->facing = facing::up;
        while (black) co_await frames(1);
        free_player(*this);
    }
};

// Boulders that fall into the doorway as soon as Rova has stepped out of it, so that the player sees and hears that there is no way back.
struct Boulders : Object<Boulders, obj_board_solid> {
    static constexpr int frames_falling = 5;
    static constexpr double speed = 16;
    int timer = 0;

    Boulders() { visible = active = true; }
    void step() override {
        scr_depth_board(this);
        if (++timer != frames_falling) return;
        snd_play(snd_night_rock);
        if (const Ref<obj_shake> shake = scr_shakescreen()) shake->shakex = shake->shakey = 8;
        board_puff(x - board::cell / 2, y + board::cell / 2);
        board_puff(x + board::cell / 2, y + board::cell / 2);
    }
    void draw() override {
        if (active) draw::sprite(spr_board_boulders, 0, x, y - speed * std::max(0, frames_falling - timer), {2, 2});
    }
};

// The rock that closes the crevice behind Rova.
struct FallenRock : Object<FallenRock, obj_board_solid> {
    bool followed = false;  // by the boulders

    FallenRock() { visible = true; }
    void step() override {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        if (followed || !rova || rova->y < y + 2 * board::cell) return;
        followed = true;
        make<Boulders>(x, y + board::cell);
        scr_board_gridreset();
    }
    void draw() override { draw::sprite(spr_board_crevice, 1, x, y, {2, 2}); }
};

// A crevice to which footprints lead. Once Rova has passed it, it is closed by rock.
struct obj_board_sword_fakeentrance : Object<obj_board_sword_fakeentrance, obj_board_parent> {
    bool passed = false;
    FIELDS(passed)

    obj_board_sword_fakeentrance() {
        mask = shape_cell;
        xscale = yscale = 1;
    }
    void draw() override { draw::sprite(spr_board_crevice, 0, x, y, {2, 2}); }
    void step() override {
        if (!board_idle() && touching<obj_mainchara_board>(*this)) passed = true;
        if (!passed || !board_idle() || active) return;
        make<FallenRock>(x, y);
        scr_board_gridreset();
        destroy();
    }
};

// The first footprints lead to the sword, and vanish once Rova has it. Then others lead on; earlier they would lead him past the sword.
static bool has_sword() {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    return rova && rova->sword;
}

struct obj_board_first_prints : Object<obj_board_first_prints, obj_board_parent> {
    obj_board_first_prints() { depth = layer::board_marks; }
    void draw() override {
        if (!has_sword()) draw::sprite(spr_board_first_prints, 0, x, y, {2, 2});
    }
};

struct obj_board_later_prints : Object<obj_board_later_prints, obj_board_parent> {
    int cells = 1;
    FIELDS(cells)

    obj_board_later_prints() { depth = layer::board_marks; }
    void draw() override {
        if (!has_sword()) return;
        for (int i = 0; i < cells; i++) draw::sprite(spr_board_later_prints, 0, x + board::cell * i, y, {2, 2});
    }
};

// Footprints of an invisible figure that walks ahead on every screen, once Rova has three swords, to the frost that they cut. Where no other trail
// leads on, as before the hut, one sword is enough.
struct obj_board_frozen_prints : Object<obj_board_frozen_prints, obj_board_parent> {
    static constexpr int frames_a_step = 7, steps_a_cell = 2, stays_for = 40;
    static constexpr double from_middle = 5;    // pixels from the middle of the way
    int cells = 1, left_first = 0, swords = 3;  // cells along `facing`; cells to the left before that; the sword's level
    FIELDS(cells, left_first, swords)

    obj_board_frozen_prints() { depth = layer::board_marks - 1; }
    void step() override {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        const bool leads_on = active && board_idle() && rova && rova->sword && rova->swordlv >= swords;
        timer = leads_on ? (timer + 1) % (steps() * frames_a_step + stays_for) : 0;
    }
    void draw() override {
        const int newest = timer / frames_a_step - 1, turns_at = left_first * steps_a_cell;
        for (int i = 0; i <= std::min(newest, steps() - 1); i++) {
            if (i < turns_at) draw_print(i, facing::left, i, 0, i == newest);
            else draw_print(i, facing, turns_at, i - turns_at, i == newest);
        }
    }

private:
    int timer = 0;

    int steps() const { return (left_first + cells) * steps_a_cell; }
    void draw_print(int i, int to, int to_the_left, int ahead, bool is_newest) const {
        constexpr double half_cell = board::cell / 2.0, stride = static_cast<double>(board::cell) / steps_a_cell;
        const auto [dx, dy] = board::ahead(facing, stride);
        const bool is_sideways = to == facing::left || to == facing::right;
        const double aside = i % 2 == 0 ? from_middle : -from_middle;
        const double at_x = x + half_cell - to_the_left * stride + ahead * dx + (is_sideways ? 0 : aside);
        const double at_y = y + half_cell + ahead * dy + (is_sideways ? aside : 0);
        draw::sprite(spr_board_frozen_prints, is_newest, at_x, at_y, {2, 2, is_sideways ? 90.0 : 0.0});
    }
};

// An obstacle that no sword removes, for the whole night.
struct obj_board_stays_shut : Object<obj_board_stays_shut, obj_board_parent> {
    obj_board_stays_shut() {
        mask = shape_cell;
        xscale = yscale = 1;
        visible = false;
    }
    void struck(int) override {
        snd_play(snd_knock, 1, 0.6);
        show_no_sword_helps(*this);
    }
};

// A boarded-up door that can't be opened. When Rova comes out of it, it is soon nailed up again behind him.
struct obj_board_boarded_door : Object<obj_board_boarded_door, obj_board_interactable> {
    static constexpr int frames_open = 40;
    static constexpr double doorstep = 2 * board::cell;  // pixels below it
    int open_for = 0;

    obj_board_boarded_door() {
        mask = shape_cell;
        xscale = yscale = 1;
        depth = layer::board_marks;
    }
    void addressed() override { snd_play(snd_knock, 1, 0.6); }
    bool lets_swing() const override { return true; }
    void struck(int) override { show_no_sword_helps(*this); }
    void step() override {
        Parent::step();
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        const bool comes_out = !board_idle() && rova && std::abs(rova->x - x) < board::cell && std::abs(rova->y - y) < doorstep;
        if (comes_out) open_for = frames_open;
        else if (!active) open_for = 0;
        else if (open_for > 0 && --open_for == 0) snd_play(snd_knock, 1, 0.6);
    }
    void draw() override {
        if (open_for > 0) draw::sprite(spr_board_open_hut, 0, x, y, {2, 2});
    }
};

// A little light that falls down the stairs, and marks the way back.
struct obj_board_light_from_above : Object<obj_board_light_from_above, obj_board_parent> {
    obj_board_light_from_above() { depth = layer::board_front + 9; }
    void draw() override {
        if (active) draw::sprite(spr_board_pale_light, 0, x, y, {1, 1, 0, colour, 0.5 + 0.1 * std::sin(timer++ / 20.0)});
    }

private:
    int timer = 0;
};

struct obj_board_shadowspotlight : Object<obj_board_shadowspotlight, obj_board_parent> {
    static constexpr double reach = 48, size = 128;  // pixels: from Rova's corner to the circle's; the circle's width

    obj_board_shadowspotlight() { depth = layer::board_front + 10; }
    void draw() override {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        if (!rova || !active) return;
        const double left = rova->x - reach, top = rova->y - reach, right = left + size, bottom = top + size;
        draw::sprite(spr_board_shadow_circle, 0, left, top, {2, 2, 0, colour::black, alpha});
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::state().alpha = alpha;
        draw::rectangle(0, 0, 640, top - 1);
        draw::rectangle(0, bottom, 640, 480);
        draw::rectangle(0, top, left - 1, bottom);
        draw::rectangle(right, top, 640, bottom);
    }
};
