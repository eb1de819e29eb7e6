/*
 * Tests what a hit does in a battle: which hero it meets, how much it takes, what a near miss
 * gives, and where the numbers appear. Most cases run in a battle with adjustable rules, change
 * the global party state, cause one hit directly and then read that state and the number's writer.
 * A hit makes the party invincible for a while, so a test has to clear global::inv before it can
 * cause another one. The last tests use fixed encounters and compare the places of numbers with
 * the figures of the enemies.
 */
#include <doctest/doctest.h>

#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/hits.hpp"
#include "battle/numbers.hpp"
#include "battle/recruit_label.hpp"
#include "battle/rules.hpp"
#include "core/view.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "pictures/couple.hpp"
#include "pictures/effects.hpp"
#include "pictures/suits.hpp"
#include "tests/battle/fighter.hpp"

namespace {

// Rules whose results each test case can set.
struct obj_test_rules : Object<obj_test_rules, obj_battlerules> {
    // A hero's slot, or -1 to leave the hit where it was going.
    int other_target = -1;
    double left_by_armor = 1;
    bool misses = false, is_true_damage = false, allows_game_over = true;
    // reset() doesn't clear it, so it adds up over all the cases of a test.
    int hits = 0;
    void before_hit() override { hits++; }
    bool true_damage() const override { return is_true_damage; }
    int aim(int slot) override { return other_target < 0 ? slot : other_target; }
    // Rounds to whole hit points: 30 at a share of 0.33 is 9.9 and becomes 10.
    double damage_after_armor(int, double damage) override { return std::round(damage * left_by_armor); }
    bool only_a_miss() override { return misses; }
    bool game_over() const override { return allows_game_over; }
};

// Runs frames until the battle's controller exists, then adds the test rules and sets a known
// state. The rules have to be made before reset(), which looks them up.
struct Battle : Fighter {
    Battle() : Fighter(0) {
        while (!exists<obj_battlecontroller>()) frame();
        make<obj_test_rules>();
        reset();
    }
    // Lets one battle serve many cases. Two kinds of index meet here: hit points and item tables
    // go by character, but battledf and hero go by slot. Daroz is in slot 1.
    static void reset() {
        obj_test_rules& rules = *the<obj_test_rules>();
        rules.other_target = -1;
        rules.left_by_armor = 1;
        rules.misses = rules.is_true_damage = false;
        rules.allows_game_over = true;
        for (const int who : {who::rova, who::daroz, who::duzazi}) global::hp[who] = global::maxhp[who] = 100;
        global::battledf = {};
        global::itemelement = global::itemelementamount = {};
        for (HeroSlot& it : global::hero) it.action = action::none, it.can_be_hit = it.can_act = true;
        // Below zero the next hit lands; a hit then raises it, to 30 in the cases below.
        global::inv = -1;
    }
};

}  // namespace

TEST_CASE("defence, guard, armor and a boss's rules reduce a hit on the party") {
    Battle battle;
    obj_test_rules& rules = *the<obj_test_rules>();
    struct Case {
        const char* what;
        std::function<void()> given;
        double damage, left, number;  // of the hit; then the hit points that Daroz has left, and the number shown beside her
        // The cases that leave it out expect an ordinary number; those that end with a hero down
        // name the other type.
        int type = obj_dmgwriter::to_party;
    };
    const auto guards = [] { global::hero[1].action = action::defend; };
    // The slot is that of the item, not of the hero; the hero is Daroz in each case.
    const auto wears = [](int slot, int element, double share) {
        global::itemelement[who::daroz][static_cast<std::size_t>(slot)] = element;
        global::itemelementamount[who::daroz][static_cast<std::size_t>(slot)] = share;
    };
    constexpr int fire = 2;
    // Four points of defence take 12 from a hit of 30, three each. With two armors, 40 comes down
    // to 10, half of the 20 that one would let through, so the armor with element 10 counts
    // against fire, too. In the last case the rules aim at slot 1 although its hero is down, and a
    // quarter of 40 takes her from -50 to -60.
    const Case cases[] = {
        {"no protection", [] {}, 30, 70, 30},
        {"each point of defence takes less from a smaller hit", [] { global::battledf[1] = 4; }, 30, 82, 18},
        {"at least one", [] { global::battledf[1] = 20; }, 10, 99, 1},
        {"a guard keeps a third off", guards, 30, 80, 20},
        {"armor against the element", [&] { wears(1, fire, 0.5); }, 30, 85, 15},
        {"armor against another one", [&] { wears(1, 5, 0.5); }, 30, 70, 30},
        {"two armors: a quarter always comes through", [&] { wears(1, fire, 0.5), wears(2, 10, 0.5); }, 40, 90, 10},
        {"a fall sets the hit points to minus half of the maximum", [] { global::hp[who::daroz] = 10; }, 30, -50, 70, obj_dmgwriter::fallen},
        {"true damage ignores defence and guard", [&] { guards(), global::battledf[1] = 9, rules.is_true_damage = true; }, 30, 70, 30},
        {"a boss's armor instead of the element's", [&] { wears(1, fire, 0.5), rules.left_by_armor = 0.33; }, 30, 90, 10},
        {"a miss does no damage", [&] { rules.misses = true; }, 30, 100, 0},
        {"redirected to a fallen hero: a quarter", [&] { global::hp[who::daroz] = -50, rules.other_target = 1; }, 40, -60, 10, obj_dmgwriter::fallen},
    };
    const obj_heroparent& daroz = *global::hero[1].instance;
    for (const Case& it : cases) {
        CAPTURE(it.what);
        // The reset comes before the case's own changes, or it would wipe them out.
        Battle::reset();
        it.given();
        const Struck struck = scr_damage({.damage = it.damage, .target = 1, .element = fire});
        CHECK(struck.slot == 1);
        CHECK(global::hp[who::daroz] == doctest::Approx(it.left));
        // A miss expects the number 0, which stands for no writer at all.
        CHECK(static_cast<bool>(struck.dmgwriter) == (it.number > 0));
        if (struck.dmgwriter) CHECK(struck.dmgwriter->damage == doctest::Approx(it.number));
        if (struck.dmgwriter) CHECK(struck.dmgwriter->type == it.type);
        if (struck.dmgwriter) CHECK(struck.dmgwriter->y < daroz.y + daroz.myheight);  // beside Daroz, not beside the next hero
        CHECK(global::inv == doctest::Approx(30));
        CHECK(scr_damage({.damage = it.damage, .target = 1}).slot == -1);  // no second hit right after the first
    }
    // Each case calls scr_damage twice, but the second call is refused before it reaches
    // before_hit(), so there is one count per case.
    CHECK(rules.hits == std::size(cases));
}

TEST_CASE("hits on the party: their targets, and when the game is over") {
    Battle battle;
    // A hit on a fallen hero is redirected to a standing one.
    scr_dead(1);
    global::hp[who::daroz] = -50;
    // Repeated, in case the replacement is chosen at random. Twenty hits of 1 can't fell a hero
    // who has 100 hit points.
    for (int i = 0; i < 20; i++) {
        global::inv = -1;
        CHECK(scr_damage({.damage = 1, .target = 1}).slot != 1);
    }
    // After Daroz has recovered, she is hit as often as the others.
    global::hp[who::daroz] = 100;
    // The hero needs a frame to notice that she has hit points again.
    battle.frame();
    int met = 0;
    for (int i = 0; i < 60; i++) {
        global::inv = -1;
        met += scr_damage({.damage = 1}).slot == 1;
    }
    // An even choice among three heroes would give about 20 of 60; the low limit leaves room for
    // chance.
    CHECK(met > 5);
    // A hit on the whole party hurts each standing hero, although a single hit makes the party invincible for a moment.
    Battle::reset();
    // A fallen hero has to stay at exactly -50: the hit on everyone neither hurts nor raises her.
    global::hp[who::rova] = -50;
    scr_damage_all({.damage = 20});
    CHECK(global::hp[who::rova] == doctest::Approx(-50));
    CHECK(global::hp[who::daroz] == doctest::Approx(80));
    CHECK(global::hp[who::duzazi] == doctest::Approx(80));
    // A hit without a fixed target rarely picks a hero with few hit points.
    Battle::reset();
    global::hp[who::rova] = 5;
    int weak = 0;
    for (int i = 0; i < 300; i++) {
        global::inv = -1;
        weak += scr_damage({.damage = 0}).slot == 0;
        // Sets the hit points again after each hit, so that no loss builds up and the odds are the
        // same in all 300 rounds.
        global::hp[who::rova] = 5, global::hp[who::daroz] = global::hp[who::duzazi] = 100;
    }
    // An even choice would give about 100.
    CHECK(weak < 30);

    // When the last hero falls, the game goes on if the boss's rules forbid the game over.
    for (const bool allowed : {false, true}) {
        // The forbidden game over is tried first, because reset() doesn't undo the leaving of the
        // world.
        Battle::reset();
        the<obj_test_rules>()->allows_game_over = allowed;
        global::hp[who::rova] = global::hp[who::daroz] = -50;
        // Only the last standing hero can be hit, so the blow of 999 is sure to end the party.
        for (const int slot : slots) global::hero[slot].can_be_hit = slot == 2;
        scr_damage({.damage = 999});
        CHECK(world::leaving() == allowed);
    }
}

TEST_CASE("a bullet that comes close gives TP and shortens the turn; some armors change how much") {
    struct Case {
        int worn;
        double tp, frames;
    };
    // From 10 TP and 20 frames, the bow gives a tenth more TP, the watch a tenth more time, and
    // the ribbon cuts both to 80 percent.
    for (const Case& it : {Case{armor::none, 10, 20}, {armor::tension_bow, 11, 20}, {armor::silver_watch, 10, 22}, {armor::pink_ribbon, 8, 16}}) {
        CAPTURE(it.worn);
        Battle battle;
        // Both armor slots are emptied for everyone, so that only the armor of this case counts.
        global::chararmor1 = global::chararmor2 = {};
        global::chararmor1[who::duzazi] = it.worn;
        global::tension = 0;
        scr_turntimer(200);
        const Ref<obj_heart> soul = make<obj_heart>(300, 200);
        const Ref<obj_regularbullet> bullet = make<obj_regularbullet>(soul->centre_x(), soul->centre_y());
        bullet->sprite = spr_diamondbullet;
        bullet->grazepoints = 10;
        bullet->timepoints = 20;
        // Runs only this step instead of a whole frame, so that nothing else a frame does to TP or
        // to the turn's timer gets into the numbers.
        the<obj_grazebox>()->end_step();
        CHECK(global::tension == doctest::Approx(it.tp));
        CHECK(200 - global::turntimer == doctest::Approx(it.frames));
    }
}

TEST_CASE("a bullet at the corner of the soul's square is grazed but doesn't hit, because the heart doesn't reach there") {
    struct Case {
        double dx, dy;  // from the square's corner
        bool hits;
    };
    // The first four points are the corners of the square, the next two are the middles of two
    // sides, and the last is the centre.
    for (const Case& it : {Case{1, 1, false}, {18, 1, false}, {1, 18, false}, {18, 18, false}, {10, 1, true}, {1, 10, true}, {10, 10, true}}) {
        Battle battle;
        // The party has to keep still, or the soul might leave the point under test.
        battle.manner = Fighter::still;
        CAPTURE(it.dx);
        CAPTURE(it.dy);
        global::tension = 0;
        const Ref<obj_heart> soul = make<obj_heart>(300, 200);
        const Ref<obj_regularbullet> bullet = make<obj_regularbullet>(soul->x + it.dx, soul->y + it.dy);
        // A bullet of a single pixel tests one point of the heart's shape.
        bullet->sprite = spr_pixel_white;
        bullet->damage = 10;
        bullet->destroyonhit = false;
        battle.frame();
        // Battle sets inv to -1, so a positive value here can only come from a hit in this one
        // frame.
        CHECK((global::inv > 0) == it.hits);
        if (!it.hits) CHECK(global::tension > 0);
    }
}

TEST_CASE("an enemy's mercy is shown beside its face and within the screen") {
    constexpr double word = 80, line = 20;
    // An ordinary place, one near the right edge, and one in the upper right corner, where neither
    // the right side nor the space above has room.
    for (const draw::Point& at : {draw::Point{420, 150}, {560, 150}, {560, 4}}) {
        Battle battle;
        battle.manner = Fighter::still;
        CAPTURE(at.x);
        CAPTURE(at.y);
        const Ref<obj_monsterparent> enemy = global::enemy[0].instance;
        // The slot keeps its own copy of the place, so both are moved together.
        enemy->x = global::enemy[0].x = camerax() + at.x;
        enemy->y = global::enemy[0].y = cameray() + at.y;
        // One blow from each hero fills the space near the enemy before the percents look for
        // theirs.
        for (const int hero : slots) scr_damage_enemy(0, 1, hero);
        scr_mercyadd(0, 20);
        Ref<obj_dmgwriter> number;
        for (obj_dmgwriter& it : each<obj_dmgwriter>())
            if (it.type == obj_dmgwriter::mercy) number = it;
        const double left = number->x + number->aside.x, top = number->y + number->aside.y;
        const Instance::Box figure = enemy->box();
        // The upper half of the figure counts as the face; the percents may cover the lower half.
        const double face_ends = (figure.top + figure.bottom) / 2;
        // One of four has to hold: the text is right of the figure, left of it, above it, or below
        // the face. The extra parentheses are needed because doctest can't take an expression with
        // || or && apart.
        CHECK((left >= figure.right || left + word <= figure.left || top + line <= figure.top || top >= face_ends));
        CHECK(top > enemy->y - 3 * line);  // near its head, even above three blows
        CHECK((left >= camerax() && left + word <= camerax() + 640 && top >= cameray()));
    }
}

TEST_CASE("an enemy's percents don't begin on another enemy") {
    constexpr int three_dozadovs = 131;
    // The place of the first sign within the label, so the test looks at where the text visibly
    // begins rather than at the label's corner.
    constexpr draw::Point first_sign{15, 12};
    Fighter battle(three_dozadovs);
    while (!exists<obj_battlecontroller>()) battle.frame();
    for (const int enemy : slots) scr_mercyadd(enemy, 20);
    // Compares each number with each enemy, its own included.
    for (const obj_dmgwriter& number : each<obj_dmgwriter>())
        for (const EnemySlot& enemy : global::enemy) {
            const Instance::Box figure = enemy.instance->box();
            const double x = number.x + number.aside.x + first_sign.x, y = number.y + number.aside.y + first_sign.y;
            CHECK_FALSE((x > figure.left && x < figure.right && y > figure.top && y < figure.bottom));
        }
}

TEST_CASE("percents are stacked below the count of a recruit that has just left") {
    constexpr int vezuroror_and_two_zezeruvs = 136;
    constexpr double count_ends = 20;  // above the recruit's centre
    Fighter battle(vezuroror_and_two_zezeruvs);
    while (!exists<obj_battlecontroller>()) battle.frame();
    show_recruit_count(*global::enemy[0].instance);
    double free = global::enemy[0].y - count_ends;
    // The percents belong to the second enemy, while the count stands above the first one, so
    // labels of neighbours have to avoid each other, too.
    for (int hero = 0; hero < 2; hero++) scr_mercyadd(1, 10);
    for (const obj_dmgwriter& number : each<obj_dmgwriter>()) {
        const double top = number.y + number.aside.y;
        CHECK(top >= free);
        // Moves the limit down by one line of 20 pixels, so the next percent must not overlap this
        // one. This relies on meeting the percents from top to bottom.
        free = top + 20;
    }
}

TEST_CASE("the damage number is shown beside an enemy whose picture has no shape") {
    Battle battle;
    battle.manner = Fighter::still;
    const Ref<obj_monsterparent> sun = global::enemy[0].instance;
    // Without a mask of its own, the enemy takes its shape from the sprite, which has none here.
    sun->mask = Sprite();
    sun->sprite = spr_rerozi_idle;
    // With a shape, the test would pass or fail for another reason, so it stops here.
    REQUIRE(sun->box().empty());
    const Ref<obj_dmgwriter> number = scr_damage_enemy(0, 20, 0);
    // With no box to go by, the number starts at the right end of the picture's full width.
    CHECK(number->x + number->aside.x == doctest::Approx(sun->x + sun->width()));
}
