/*
 * Plays the weather couple's battle and checks what the player sees and reads in each round, then
 * tests the bouncing balls one landing at a time. The first test notes the sun's place beside the
 * box at the start of each attack, while the rounds noted so far decide when the hint has to be
 * there. The second builds its own soul, box and ball during the menu, sets the ball's fields and
 * waits for it to land.
 */
#include <doctest/doctest.h>

#include "battle/bullets/box.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/view.hpp"
#include "enemies/weather/umbrella.hpp"
#include "enemies/weather/weather.hpp"
#include "tests/battle/fighter.hpp"

TEST_CASE("a player who only attacks the weather couple sees the sky mirrored, then from below, and is told what to press") {
    Fighter fighter(113);
    std::vector<std::string> suns;  // the sun's position in each round
    const auto says = [](std::string_view words) { return global::battlemsg.find(words) != std::string::npos; };
    bool attacked = false;
    while (suns.size() < 6 && fighter.frames < 20000) {
        Fighter::set_party_hp(9000);
        fighter.frame();
        constexpr int looks_around = 2;  // rounds; then the host says what to press
        // The inner parentheses are needed, as doctest can't take a bare || apart.
        if (scr_isphase(Phase::menu) && suns.size() >= looks_around) CHECK((says("ILoveTV") || says("under ACT")));
        const Ref<obj_dezoda_mascotattack> attack = the<obj_dezoda_mascotattack>();
        const bool attacks = attack && attack->mascot[0];
        // Goes on only in the first frame of an attack that has its sun; further frames of the
        // same attack find attacked already true. Each round thus adds one position.
        if (!attacks || std::exchange(attacked, true)) {
            attacked = attacks;
            continue;
        }
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const obj_weather_mascot& sun = *attack->mascot[0];
        // y grows downwards, so a sun that isn't above the box's y counts as below.
        suns.push_back(std::string(sun.x > box->x ? "right" : "left") + (sun.y < box->y ? "" : ", below"));
    }
    // The positions come in pairs: two rounds as usual, two mirrored, two from below.
    CHECK(suns == std::vector<std::string>{"right", "right", "left", "left", "right, below", "right, below"});
}

TEST_CASE("a ball that has bounced often brings more balls when it lands, and only coloured ones throw lightning") {
    using Ball = obj_dezoda_bouncingbullet;
    struct Case {
        int difficulty, bounces_left;
        Colour colour;
        int balls, silver_ones, bolts;
    };
    // The balls counted include the one that lands. At difficulty 2 a ball with 10 bounces left
    // stays alone, and with 9 it brings a silver one. At difficulty 3 the second ball comes at 23,
    // still coloured, and at 14 there are three, one of them silver. A silver ball that lands
    // gives no bolts, a yellow one gives five.
    constexpr Case cases[] = {{0, 5, colour::yellow, 1, 0, 0}, {2, 10, colour::yellow, 1, 0, 5}, {2, 9, colour::yellow, 2, 1, 5},
                              {2, 9, Ball::silver, 2, 2, 0},   {3, 24, colour::yellow, 1, 0, 5}, {3, 23, colour::yellow, 2, 0, 5},
                              {3, 14, colour::yellow, 3, 1, 5}};
    for (const Case& it : cases) {
        INFO("difficulty ", it.difficulty, ", ", it.bounces_left, " bounces left, silver ", it.colour == Ball::silver);
        Fighter fighter(0);
        fighter.manner = Fighter::still;
        while (!scr_isphase(Phase::menu)) fighter.frame();
        make<obj_heart>(camerax(), cameray());
        const Ref<obj_growtangle> box = make<obj_growtangle>(camerax() + 320, cameray() + 170);
        const Ref<Ball> ball = make<Ball>(box->x, box->y);
        // The damage of 55 is set on this ball alone. The loop below expects it on the new balls
        // and bolts too, so they must take it over.
        ball->difficulty = it.difficulty, ball->bounce_count = it.bounces_left, ball->colour = it.colour, ball->damage = 55;
        while (!ball->has_landed) fighter.frame();
        int silver_ones = 0, bolts = 0;
        for (const Ball& each_ball : each<Ball>()) silver_ones += each_ball.colour == Ball::silver;
        for (const obj_regularbullet& bullet : each<obj_regularbullet>()) {
            CHECK(bullet.damage == 55);
            // Balls turn up in this loop as well and must not count as bolts.
            bolts += bullet.active && !is<Ball>(bullet);
        }
        CHECK(count<Ball>() == it.balls);
        CHECK(silver_ones == it.silver_ones);
        CHECK(bolts == it.bolts);
    }
}
