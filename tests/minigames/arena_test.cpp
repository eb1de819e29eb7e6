// Tests the arena's rules: damage to the statue, collisions between enemies, the order of arrivals, and the endings.
#include <doctest/doctest.h>

#include <filesystem>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/arena.hpp"
#include "flags/minigames.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/dozer.hpp"
#include "minigames/arena/hazard.hpp"
#include "minigames/arena/laser_machine.hpp"
#include "minigames/arena/sparks.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/effects.hpp"
#include "tests/frame.hpp"

// These types serve only as template arguments here, so declarations are enough.
struct obj_zidoduduru_singlescreen_vezuroror;
struct obj_zidoduduru_singlescreen_vezuroror_blue;
struct obj_zidoduduru_singlescreen_vezuroror_with_gun;
struct obj_zidoduduru_singlescreen_vezuroror_with_rpg;

namespace {

// An arena with the real pictures, because collisions depend on them. No enemy appears by itself.
struct Arena : TestWorld {
    Ref<obj_zidoduduru_gamecontroller> game;
    Ref<obj_zidoduduru_statue> statue;
    Arena() {
        draw::close();
        draw::open(draw::Renderer::null, "test", built_assets());
        game = make<obj_zidoduduru_gamecontroller>();
        game->setup(obj_zidoduduru_gamecontroller::protect_statue);
        game->start();
        // This comes after setup and start so that it replaces whatever value they leave.
        game->next_wave_in = -1;
        statue = the<obj_zidoduduru_statue>();
    }
    // Makes an enemy that has already arrived and does nothing.
    static Ref<obj_zidoduduru_singlescreen_vezuroror_parent> enemy(double x, double y, Kind kind = &type_of<obj_zidoduduru_singlescreen_vezuroror>) {
        const Ref<obj_zidoduduru_singlescreen_vezuroror_parent> it = make(kind(), x, y).as<obj_zidoduduru_singlescreen_vezuroror_parent>();
        // The arrival is cut short once make has returned: waiting actions are cancelled, the
        // alarm is cleared and the rope's height is 0. A test that wants the enemy to act sets its
        // state by hand, as the one about kicks does.
        cancel_timed(it);
        it->alarm[0] = 0;
        it->ropeheight = 0;
        return it;
    }
    // Takes the point between Daroz's feet and turns it into the position of her sprite. The spin
    // is set directly, without any input.
    void spin_at(double x, double y) const {
        game->daroz->x = x - obj_zidoduduru_player::middle_x, game->daroz->y = y - obj_zidoduduru_player::feet;
        game->daroz->spin = 1;
    }
};

}  // namespace

TEST_CASE("the statue takes less damage the less it has left, but never less than half") {
    struct Blow {
        double hp, damage, left;
        int hits;
    };
    // At 200 the blow of 10 counts in full, at 100 it counts half, and at 20 it is still half. The
    // second of two blows takes only 4, so 200 - 10 - 4 = 186. The last case shows that hp stops
    // at 0 however large the damage is.
    for (const Blow& blow : {Blow{200, 10, 190, 1}, {100, 10, 95, 1}, {20, 10, 15, 1}, {200, 10, 186, 2}, {200, 1, 199, 1}, {1, 9999, 0, 1}}) {
        CAPTURE(blow.hp);
        CAPTURE(blow.hits);
        // A new arena for each case keeps the end of the game and the time of the last hit from
        // reaching the next one.
        const Arena arena;
        arena.statue->hp = blow.hp;
        for (int i = 0; i < blow.hits; i++) arena.statue->take_hit(1, blow.damage, 0);  // the second hit comes too soon to hurt much
        CHECK(same(arena.statue->hp, blow.left));
        CHECK(arena.game->gameover == (blow.left <= 0));
    }
}

TEST_CASE("kicks and balls reach the statue from every part of the floor") {
    for (const Kind kind : {&type_of<obj_zidoduduru_singlescreen_vezuroror>, &type_of<obj_zidoduduru_singlescreen_vezuroror_with_gun>})
        for (const double y : {230.0, 340.0}) {
            CAPTURE(kind().name);
            CAPTURE(y);
            Arena arena;
            // The enemy comes from make and not from enemy(), because here it has to arrive and
            // attack by itself.
            make(kind(), 900, y);
            arena.run(240);
            CHECK(arena.statue->hp < arena.statue->maxhp);
        }
}

TEST_CASE("a repair doesn't raise a statue that has already fallen") {
    Arena arena;
    arena.statue->hp = 1;
    // The spark exists before the blow fells the statue, so its repair is already under way when
    // hp reaches 0. The 40 frames give it time to act.
    make<obj_zidoduduru_repair_spark>(300, 300);
    arena.statue->take_hit(1, 99, 0);
    arena.run(40);
    CHECK(same(arena.statue->hp, 0));
}

TEST_CASE("an enemy stands still as a warning before it kicks") {
    struct Kick {
        Kind kind;
        int winds_back;  // frames from the enemy's arrival at the statue until it steps back for the kick
    };
    for (const Kick& kick : {Kick{&type_of<obj_zidoduduru_singlescreen_vezuroror>, 14}, {&type_of<obj_zidoduduru_singlescreen_vezuroror_blue>, 10}}) {
        CAPTURE(kick.winds_back);
        Arena arena;
        const Ref<obj_zidoduduru_singlescreen_vezuroror_parent> kicker = arena.enemy(120, 300, kick.kind);
        constexpr int walks = 1;
        // Wakes the idle enemy by making it walk. The loop below ends when it leaves that state at
        // the statue, and the count of frames starts there.
        kicker->state = walks, kicker->state_timer = 0;
        while (kicker->state == walks) arena.run(1);
        int waited = 0;
        // Counts the frames in which the enemy doesn't move sideways. The limit of 99 ends the
        // loop if it never steps back.
        for (; same(kicker->hspeed, 0) && waited < 99; waited++) arena.run(1);
        CHECK(waited == kick.winds_back);
    }
}

TEST_CASE("one blow knocks down a whole row of enemies, and each counts once") {
    Arena arena;
    for (const double x : {300.0, 360.0, 420.0}) arena.enemy(x, 300);
    arena.game->enemy_count = 99;
    arena.spin_at(240, 300);
    // Daroz starts 60 pixels left of the first enemy and slides to the right into the row.
    arena.game->daroz->hspeed = 12;
    arena.run(60);
    CHECK(same(arena.game->score, 3));
    // Three enemies leave 99 - 3 = 96. An enemy counted twice would make this number smaller and
    // the score larger than 3.
    CHECK(arena.game->enemy_count == 96);
}

TEST_CASE("an enemy that flies into two others at once flies on") {
    Arena arena;
    const Ref<obj_zidoduduru_singlescreen_vezuroror_parent> first = arena.enemy(300, 300);
    // Both stand at the same x, 2 pixels above and below the first enemy's line, so that it meets
    // them together.
    for (const double y : {298.0, 302.0}) arena.enemy(360, y);
    arena.game->enemy_count = 99;
    arena.spin_at(240, 300);
    arena.game->daroz->hspeed = 12;
    while (same(arena.game->score, 0)) arena.run(1);
    while (same(arena.game->score, 1)) arena.run(1);
    // The two loops wait until the score has left 0, when Daroz hits the first enemy, and then 1,
    // when that enemy hits another. Eight frames later it must still be moving faster than 4.
    arena.run(8);
    CHECK(first->speed > 4);
}

TEST_CASE("arena: while there are eight enemies, the next ones wait, and keep their intervals") {
    Arena arena;
    for (int i = 0; i < arena.game->enemy_limit; i++) arena.enemy(60 + 20 * i, 210);
    // The two are due 10 and 30 frames from now. Both times pass within the 100 frames below, but
    // the arena is full, so both stay in the schedule.
    for (const int in : {10, 30}) arena.game->spawn(0, 0, &type_of<obj_zidoduduru_singlescreen_vezuroror>, in);
    arena.run(100);
    CHECK(arena.game->schedule.enemies() == 2);
    // Two places become free at once, so only the interval of 20 frames can hold the second enemy
    // back. After 2 frames one has come, after 20 the other still waits, and after 23 it has come
    // too.
    for (int i = 0; i < 2; i++) the<obj_zidoduduru_singlescreen_vezuroror_parent>()->destroy();
    arena.run(2);
    CHECK(arena.game->schedule.enemies() == 1);
    arena.run(18);
    CHECK(arena.game->schedule.enemies() == 1);  // still twenty frames apart
    arena.run(3);
    CHECK(arena.game->schedule.enemies() == 0);
}

TEST_CASE("a ball hurts Daroz, unless she spins: then it flies back and can't hurt the statue") {
    for (const bool spins : {false, true}) {
        CAPTURE(spins);
        Arena arena;
        arena.spin_at(300, 300);
        if (!spins) arena.game->daroz->spin = 0;
        const Ref<obj_zidoduduru_singlescreen_hazard> ball = make<obj_zidoduduru_singlescreen_hazard>(350, 270);
        ball->sprite = spr_tennis_ball_bullet;
        ball->xscale = ball->yscale = 2.5;
        // The ball flies left towards Daroz, at 3 pixels a frame: 12 frames take it from 350 to
        // about 314 if nothing stops it.
        ball->direction = 180, ball->speed = 3;
        arena.run(12);
        // The reference turns false when the ball is gone, which happens if it hits her. After a
        // spin it must still exist.
        CHECK(static_cast<bool>(ball) == spins);
        CHECK(arena.game->daroz->canmove == spins);
        if (spins) CHECK(ball->friendly);
        arena.run(60);
        CHECK(same(arena.statue->hp, arena.statue->maxhp));
    }
}

TEST_CASE("a dozer breaks from behind only") {
    for (const int side : {-1, 1}) {  // of the dozer, which drives to the right
        CAPTURE(side);
        Arena arena;
        const Ref<obj_zidoduduru_singlescreen_vezuroror_parent> dozer = arena.enemy(300, 300, &type_of<obj_zidoduduru_singlescreen_vezuroror_in_dozer>);
        // The dozer drives to the right, so side -1 puts Daroz behind it at 260 and side 1 puts
        // her in front of it at 340.
        arena.spin_at(300 + 40 * side, 300);
        arena.run(8);
        CHECK(dozer->is_beaten == (side < 0));
    }
}

TEST_CASE("arena: what happened to the laser machine decides which of the three endings follows") {
    enum Fate { untouched, hit_once, broken };
    struct End {
        Fate fate;
        int ending;  // 0: defeat
    };
    for (const End& end : {End{untouched, 1}, {hit_once, 0}, {broken, 2}}) {
        CAPTURE(end.fate);
        Arena arena;
        // The flags are global and outlive an arena, so each case starts by clearing them.
        global::flag[flag_arena_losses] = global::flag[flag_arena_ending] = 0;
        arena.enemy(120, 300, &type_of<obj_zidoduduru_singlescreen_vezuroror_laser_machine>);
        const int hits = end.fate == untouched ? 0 : end.fate == hit_once ? 1 : obj_zidoduduru_singlescreen_vezuroror_laser_machine::maxhp;
        for (int i = 0; i < hits; i++) {
            // The spin is set again for each hit, and 60 frames pass before the next one.
            arena.spin_at(150, 300);
            arena.run(60);
        }
        arena.game->daroz->x = 900;
        arena.run(700);  // enough for the machine's beam, or for the last wave, to come
        // If the statue still stands, it is felled by hand, so that cases without a beam also
        // reach an ending. The reference is tested first, because the statue may be gone by now.
        if (arena.statue && arena.statue->hp > 0) arena.statue->hp = 1, arena.statue->take_hit(1, 99, 0);
        arena.run(200);
        CHECK(same(global::flag[flag_arena_ending], end.ending));
        CHECK(same(global::flag[flag_arena_losses], end.ending == 0 ? 1 : 0));
    }
}

TEST_CASE("arena: the enemy with the rocket launcher fires every 87 frames") {
    Arena arena;
    make<obj_zidoduduru_singlescreen_vezuroror_with_rpg>(1000, 300);
    std::vector<int> shots;
    for (int frame = 1; frame <= 240; frame++) {
        arena.run();
        if (!exists<obj_zidoduduru_singlescreen_hazard>()) continue;
        shots.push_back(frame);
        // Removing the rocket in the frame in which it is seen makes each shot count once. 63 + 87
        // = 150 and 150 + 87 = 237, so three shots fit into 240 frames.
        destroy_all<obj_zidoduduru_singlescreen_hazard>();
    }
    CHECK(shots == std::vector{63, 150, 237});
}
