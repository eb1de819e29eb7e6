/*
 * Lights a dojo with one colour and one counter that all the coloured parts share. create() has to
 * run before the others, since both step() and draw() use the ball it makes. step() moves the ball
 * and its halo and picks the colour of the frame, and draw() then paints the swaying spots and the
 * boomboxes in it. The spotlights belong to a separate object with its own depth, which create()
 * also makes and which draws only during a battle.
 */
#include "enemies/dojo/lights.hpp"

#include "battle/back.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "party/party.hpp"
#include "pictures/earlier_foes.hpp"
#include "pictures/tv_world.hpp"

namespace {

constexpr double ball_hangs = -10, ball_hidden = -200;  // relative to the room

void light_up(double x, double floor, double width) {
    constexpr double lamp = 280;  // pixels above the feet
    const draw::Keep keep;
    draw::state().alpha = 0.25;
    draw::state().colour = colour::white;
    draw::triangle(x, floor - lamp, x - width / 2 + 2, floor - 2, x + width / 2, floor - 2);
    draw::state().colour = colour::grey;
    draw::ellipse(x - width / 2, floor - 10, x + width / 2, floor + 4);
}

}  // namespace

// Spotlights on all heroes and enemies in a battle.
struct obj_dojofx_front : Object<obj_dojofx_front> {
    obj_dojofx_front() { depth = layer::darkener - 3; }
    void draw() override {
        if (!global::fighting) return;
        for (const int slot : slots)
            if (const Ref<obj_heroparent> hero = global::hero[slot].instance) {
                const bool broad = character_in(slot) == who::daroz || character_in(slot) == who::duzazi;
                light_up(hero->x + (broad ? 35 : 20), hero->y + hero->hero_look.height, 80);
            }
        constexpr int first_round = 90, last_round = 94;  // encounters whose enemies have no spotlight
        // The heroes are already lit at this point, so these encounters lose only the enemies'
        // spotlights.
        if (global::encounterno >= first_round && global::encounterno <= last_round) return;
        for (const int slot : slots)
            if (const Ref<obj_monsterparent> enemy = global::enemy[slot].instance)
                light_up(enemy->x + enemy->width() / 2, enemy->y + enemy->height(), enemy->width());
    }
};

void obj_dojofx::create() {
    ball = scr_marker_animated(world::room_width() / 2, 0, spr_dojo_ball, 0.18);
    ballback = scr_marker(ball->x, ball->y, spr_dojo_ball_halo);
    ball->depth = layer::battle_land - 5000;
    ballback->depth = layer::battle_land - 4000;
    ballback->alpha = 0.5;
    make<obj_dojofx_front>();
}

void obj_dojofx::step() {
    depth = global::fighting ? layer::battle_land - 1000 : layer::landscape;
    if (global::fighting && global::mnfight > side::idle) {
        // The pull gets faster by 1 each frame: from y = 0 the ball is at -1, -3, -6, and at -210
        // after 20 frames. That is beyond ball_hidden, so it stops there.
        ball_speed = ball->y >= ball_hidden ? ball_speed + 1 : 0;
        ball->y -= ball_speed;
    } else {
        ball_speed = 0;
        // Halving brings it back quickly at first and gently at the end: from -210 it takes five
        // frames to reach about -6.6, where it stays.
        if (ball->y < ball_hangs) ball->y /= 2;
    }
    siner++;
    light = scr_make_color_hsv(std::fmod(siner / 4.0, 256), 255, 220 + 30 * std::sin(siner / 15.0));
    ballback->colour = light;
    ballback->y = ball->y;
}

void obj_dojofx::draw() {
    const draw::Keep keep;
    draw::state().alpha = 0.5;
    draw::state().colour = light;
    for (int i = 0; i < 16; i++) {
        const double sway = std::sin(i / 2.0 + siner / 48.0);
        draw::circle(ball->x + 200 * sway, ball->y + 60 + 20 * std::sin(i / 4.0), 16 + 12 * std::abs(sway));
    }
    const draw::Vertex beam[] = {{x, y + 80, colour::white, 0.5}, {x - 80, y + 200, colour::black, 0.5}, {x + 80, y + 200, colour::black, 0.5}};
    draw::vertices(draw::Shape::triangles, beam);

    constexpr int boxes = 12, box_gap = 80;
    // The boxes stand box_gap apart, so when moved falls back to 0 each box is where its neighbour
    // would have been, and the columns seem endless.
    const int moved = siner % box_gap;
    for (int i = 0; i < boxes; i++)
        for (const auto& [column, way] : {std::pair{4, -1}, {570, 1}})
            draw::sprite(spr_cc_boombox, siner / 8.0, column, y - 240 + box_gap * i + way * moved, {2, 2, 0, light});
}
