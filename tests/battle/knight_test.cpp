/*
 * Tests the battle against the knight: its rules for damage, the shapes of its cuts and swords,
 * the plan of its attacks, and whether a party that dodges can survive them. The tests share a
 * pattern: wait until the knight exists, set the attack and its difficulty before the turn begins,
 * give up the heroes' moves until the soul appears, and only then let it dodge. The forced attack
 * is a global variable, so each test that sets it puts it back to -1. The battles are played with
 * fixed random seeds, so that a failure can be repeated.
 */
#include <doctest/doctest.h>
#include <fmt/ranges.h>

#include "battle/balloons.hpp"
#include "battle/bullets/box.hpp"
#include "battle/bullets/soul.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/split_slash.hpp"
#include "enemies/deveda/deveda.hpp"
#include "enemies/deveda/rules.hpp"
#include "engine/draw/png.hpp"
#include "flags/battle.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "save/secret_bosses.hpp"
#include "tests/battle/fighter.hpp"
#include "tests/folder.hpp"
#include "tests/frame.hpp"

// Only declared here: that is enough to make, find and await these objects. A test that needs one
// of their members has to go through their list of fields.
struct obj_deveda_zodivud2;
struct obj_deveda_zodivud_fx;
struct obj_sword_tunnel_sword;
struct obj_tracking_sword1;

namespace {

constexpr int knight_battle = 115;  // the encounter

struct KnightAttack {
    double pattern;
    int difficulty;
};
// Pairs of a pattern and a difficulty. Each pair is fought once per seed, so two seeds mean 32
// fights.
constexpr KnightAttack all_attacks[] = {{98, 0},  {98, 1},  {98, 2},  {99, 0},  {99, 1},  {99, 3},  {104, 0}, {104, 1},
                                        {104, 2}, {107, 0}, {151, 0}, {151, 3}, {153, 0}, {153, 3}, {153, 4}, {154, 3}};

double party_hp() {
    double hp = 0;
    // A fallen hero has negative hit points, down to -999, and must count as none, or one fall
    // would outweigh what the others have left.
    for (const int slot : slots) hp += std::max(0.0, global::hp[character_in(slot)]);
    return hp;
}

// Returns the share of its hit points that the party loses in one turn of the attack.
double lost_to(const KnightAttack& attack, unsigned seed) {
    Fighter fighter(knight_battle, seed);
    while (!exists<obj_deveda_enemy>()) fighter.frame();
    // Difficulty and pattern have to be set before the first turn picks its attack.
    the<obj_deveda_enemy>()->difficulty = attack.difficulty;
    global::onlyattack = attack.pattern;
    // The heroes do nothing in the menu, so the turn comes quickly and the knight isn't weakened.
    fighter.manner = Fighter::gives_up;
    while (!exists<obj_heart>()) fighter.frame();
    fighter.manner = Fighter::strikes;
    // Measured when the soul appears, so that only this attack counts.
    const double before = party_hp();
    // The limit keeps an attack that never ends from blocking the tests; the check of mnfight
    // below then reports it.
    for (int frames = 0; frames < 1500 && global::mnfight != side::idle; frames++) fighter.frame();
    global::onlyattack = -1;
    CHECK(global::mnfight == side::idle);
    CHECK(fighter.lost_accesses() == 0);
    // If 400 hit points shrink to 300, the share is 0.25.
    return 1 - party_hp() / before;
}

}  // namespace

TEST_CASE("after the first defeat by the knight the story goes on, after the second the game is over") {
    for (const bool again : {false, true}) {
        Fighter fighter(knight_battle);
        // Pretends that the first defeat lies behind the player, so that this one is the second.
        if (again) scr_set_ura_value(3, 0, second_outcome);
        // The party gives up both times, but the first defeat is counted as won, because the
        // battle ends without a game over.
        CHECK(fighter.fight(Fighter::gives_up) == (again ? Fighter::lost : Fighter::won));
        if (!again) CHECK(global::flag[flag_battle_outcome] == 2);
    }
}

TEST_CASE("the knight roars for 253 frames before its battle") {
    TestWorld world;
    make<obj_deveda_zodivud_fx>();
    world.run(252);
    CHECK(exists<obj_deveda_zodivud_fx>());
    world.run();
    CHECK_FALSE(exists<obj_deveda_zodivud_fx>());
}

TEST_CASE("whom the knight hits, and how hard") {
    Fighter fighter(knight_battle);
    fighter.manner = Fighter::gives_up;
    while (!exists<obj_heart>()) fighter.frame();
    double &rova = global::hp[who::rova], &daroz = global::hp[who::daroz], &duzazi = global::hp[who::duzazi];
    // doctest runs the whole test case again for each subcase, so each starts with a new battle.
    // Within one, this helper ends the party's invincibility before every blow.
    const auto hit = [](auto how) {
        global::inv = -1;
        how();
    };
    // Aimed at Rova's slot on purpose: the knight's rules have to turn it away from her.
    const auto blow = [] { scr_damage({.damage = 30, .target = 0}); };

    SUBCASE("Rova isn't hit while another hero stands") {
        rova = daroz = duzazi = 100;
        while (daroz > 0 || duzazi > 0) hit(blow);
        CHECK(count<obj_battleblcon>() == 1);  // only the first fall is answered by a shout
        CHECK(rova == 100);
        CHECK(daroz == -999);
        CHECK(duzazi == -999);
        hit(blow);
        CHECK(rova < 100);
    }
    SUBCASE("the balloon of a hero who saw another one fall is above the speaker") {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        box->xscale = box->maxxscale = 4;  // it reaches the heroes, as while a cut is open
        the<obj_deveda_enemy>()->warn_party(slot_of(who::daroz));
        fighter.frame();
        const obj_battleblcon& shout = *the<obj_battleblcon>();
        // The speaker's x lies between the balloon's left and right edge, so the balloon is above
        // and not beside.
        CHECK(shout.area.left < shout.x);
        CHECK(shout.area.right > shout.x);
    }
    SUBCASE("a hero who wears the mantle draws two blows, and takes less than half of their damage") {
        global::chararmor1[who::duzazi] = armor::reradi_direre;
        rova = daroz = duzazi = 500;
        hit(blow), hit(blow);
        CHECK(daroz == 500);
        // Two full blows of 30 would leave 440, and half of that damage 470; she must keep more.
        CHECK(duzazi > 500 - 2 * 30 / 2);
    }
    SUBCASE("a cut with mercy leaves one hit point, and a cut without it fells the hero") {
        // The other two have no hit points, so Daroz is the only one whom the cut can choose.
        rova = 0, duzazi = 0, daroz = 20;
        hit([] { knight::cut_down(0.66, knight::Mercy::leaves_one); });
        CHECK(daroz == 1);
        hit([] { knight::cut_down(1.25); });
        CHECK(daroz == -999);
    }
    SUBCASE("the Zodivud's stars cost each hero 40 hit points, but leave one, except to a hero who has only one") {
        rova = 100, daroz = 30, duzazi = 1;
        make<obj_deveda_zodivud2>();  // while it exists, nothing reduces the damage
        hit([] { the<obj_deveda_enemy>()->hit_all_heroes(); });
        // 100 loses the full 40; 30 would drop below zero and stops at 1; the hero who starts with
        // 1 falls.
        CHECK(rova == 60);
        CHECK(daroz == 1);
        CHECK(duzazi == -999);
        CHECK(count<obj_battleblcon>() == 0);  // nobody sees the party now
    }
}

TEST_CASE("a hero's balloon that makes room for the knight keeps its tail") {
    Fighter fighter(knight_battle);
    fighter.manner = Fighter::still;
    while (!exists<obj_deveda_enemy>() || !scr_isphase(Phase::menu)) fighter.frame();
    Sequence speech = balloon_says("daroz", "You actually messed up,&picking a fight with US!");
    // One step opens the balloon, and the frame after it lets the balloon find its place.
    speech.step();
    fighter.frame();
    const obj_battleblcon& words = *the<obj_battleblcon>();
    // The balloon lies wholly to the right of its own x, which leaves the space for the tail
    // between it and the hero.
    CHECK(words.area.left > words.x);
}

TEST_CASE("a cut through the box hits only a soul on its line") {
    // On the line, and 14 pixels off it.
    for (const double beside : {0.0, 14.0}) {
        Fighter fighter(knight_battle);
        global::onlyattack = 99;
        fighter.manner = Fighter::gives_up;
        while (!exists<obj_hollowknave_splitslash>()) fighter.frame();
        const Ref<obj_hollowknave_splitslash> slash = the<obj_hollowknave_splitslash>();
        const Ref<obj_heart> soul = the<obj_heart>();
        // Ends when the strike is over or when the soul's alpha has reached zero, which is how
        // this cut shows that it has hit.
        while (slash->timer < obj_hollowknave_splitslash::strikes_at + obj_hollowknave_splitslash::strikes_for && soul->alpha > 0) {
            // Set anew in each frame, so the soul can't dodge. Its place is that of its upper left
            // corner, hence half its size is taken off; the offset beside the line is measured at
            // a right angle to the cut.
            soul->x = slash->xstart - obj_heart::size / 2 + slash->cut.dx + x_towards(beside, slash->cut.way() + 90);
            soul->y = slash->ystart - obj_heart::size / 2 + slash->cut.dy + y_towards(beside, slash->cut.way() + 90);
            fighter.frame();
        }
        global::onlyattack = -1;
        CHECK((soul->alpha <= 0) == same(beside, 0));
    }
}

TEST_CASE("a sword of the tunnel hurts along its whole blade as it passes, and along its red line when it lunges") {
    struct Case {
        bool lunges;
        double along, beside;  // offset of the soul's centre from the sword's: along the blade, and across it; the sword flies sideways
        bool hurts;
    };
    // The limits are close on both sides: the passing blade hurts at 42 and -46 pixels along it,
    // but not at 50 and -55. The line of the lunge reaches 150 pixels far, yet it is narrow: 8
    // pixels beside it hurt, 12 don't.
    constexpr Case cases[] = {{false, 42, 0, true}, {false, 50, 0, false}, {false, -46, 0, true},  {false, -55, 0, false},
                              {true, 150, 0, true}, {true, 150, 8, true},  {true, 150, 12, false}, {true, 150, -12, false}};
    for (const Case& it : cases)
        for (int later = 0; later < 30; later += 6) {  // pixels; the sword flies further than that per frame
            INFO("lunges: ", it.lunges, ", ", it.along, " along it, ", it.beside, " beside it, ", later, " later");
            Fighter fighter(0);
            fighter.manner = Fighter::still;
            while (!scr_isphase(Phase::menu)) fighter.frame();
            constexpr int lunges_at = 10, line_lies = 35, watched_for = 50;  // frames
            const double half = obj_heart::size / 2, left = camerax() + 300, top = cameray() + 150;
            // A passing sword meets the soul where it stands, so the offset along the blade is set
            // at once. For a lunge the soul is moved later, when the red line lies.
            const Ref<obj_heart> soul = make<obj_heart>(left - half, top - half + (it.lunges ? 0 : it.along));
            const Ref<> sword = make(type_of<obj_sword_tunnel_sword>(), left + 360 + later, top);
            // Points down, as up is 90 degrees, so a positive offset along the blade is below the
            // sword.
            sword->angle = 270;
            FieldList fields;
            sword->fields(fields);
            for (int frame = 0; frame < watched_for && sword; frame++) {
                // The sword's type is only declared, so its state is written by name. The loop
                // asks first whether the sword still exists.
                if (it.lunges && frame == lunges_at) fields.find("con")->write(1.0);
                if (it.lunges && frame == line_lies) {
                    // Worked out from the sword's place and angle in this frame. At 270 degrees,
                    // 150 along and 8 beside mean 150 pixels down and 8 to the right.
                    soul->x = sword->x - half + x_towards(it.along, sword->angle) + x_towards(it.beside, sword->angle + 90);
                    soul->y = sword->y - half + y_towards(it.along, sword->angle) + y_towards(it.beside, sword->angle + 90);
                }
                fighter.frame();
            }
            // Any hit within the 50 frames counts. The five starts, 0 to 24 pixels apart, change
            // where the sword is at the end of each frame, so a test of those places alone would
            // miss some.
            CHECK((fighter.hits > 0) == it.hurts);
        }
}

TEST_CASE("before a sword cuts, a red line shows where") {
    const TestFolder folder;
    // The picture has to be drawn for real, so this battle uses the offscreen renderer.
    Fighter fighter(knight_battle, 1, draw::Renderer::offscreen);
    global::onlyattack = 151;
    fighter.manner = Fighter::gives_up;
    while (!exists<obj_tracking_sword1>()) fighter.frame();
    for (int i = 0; i < 32; i++) fighter.frame();  // it winds up
    // Set back before the REQUIRE below, which leaves the test at once if it fails.
    global::onlyattack = -1;
    REQUIRE(draw::save_frame_png(folder / "seen.png"));
    const Image seen = read_png(folder / "seen.png");
    const Ref<obj_heart> soul = the<obj_heart>();  // excluded below, because it is red, too
    int red = 0;
    for (double y = gt_miny(); y < gt_maxy(); y++)
        for (double x = gt_minx(); x < gt_maxx(); x++) {
            // The box is measured in the world, the picture from the camera's corner.
            const std::uint8_t* const pixel = seen.at(static_cast<int>(x - camerax()), static_cast<int>(y - cameray()));
            // Even a dark red counts, but hardly any green may be mixed in, which rules out white
            // and grey.
            red += distance(x, y, soul->centre_x(), soul->centre_y()) > obj_heart::size && pixel[0] > 40 && pixel[1] < 5;
        }
    CHECK(red > 60);
}

TEST_CASE("however the knight's attacks are combined, the last one ends the turn") {
    // A third number of 0 means a chain of two attacks.
    constexpr int chains[][3] = {{4, 2, 3}, {1, 2, 4}, {1, 4, 5}, {2, 1, 3}, {2, 5, 1}, {3, 4, 2},
                                 {3, 5, 4}, {4, 5, 2}, {5, 1, 0}, {5, 4, 0}, {1, 3, 0}, {2, 4, 0}};
    for (const auto& chain : chains) {
        Fighter fighter(knight_battle, 5);
        while (!exists<obj_deveda_enemy>()) fighter.frame();
        obj_deveda_enemy& it = *the<obj_deveda_enemy>();
        // All three attacks are written over before the turn begins, together with the switch that
        // allows a third.
        it.combo_power = chain[2] > 0;
        it.first_attack = chain[0], it.second_attack = chain[1], it.third_attack = chain[2];
        global::onlyattack = 105;
        fighter.manner = Fighter::gives_up;
        while (!exists<obj_heart>()) fighter.frame();
        fighter.manner = Fighter::strikes;
        int flown = 0;
        for (; flown < 1500 && exists<obj_heart>(); flown++) {
            // Filled up in each frame, so that the turn can't end early through a defeat.
            Fighter::set_party_hp(9000);
            fighter.frame();
        }
        global::onlyattack = -1;
        INFO("attacks ", chain[0], ", ", chain[1], ", ", chain[2], ": ", fighter.hits, " hits in ", flown, " frames");
        // A turn this long hasn't been cut short, and one below the limit has ended by itself.
        CHECK(flown > 150);
        CHECK(flown < 1500);
        CHECK(fighter.hits <= 3);
        // The knight must be fully visible again, whichever attack came last.
        CHECK(it.alpha == 1);
        CHECK(fighter.lost_accesses() == 0);
    }
}

// Returns the knight's attacks in its first `turns` turns. Before turn `weakened_before` it loses a fifth of its hit points; 0: never.
static std::string turns_of_battle(int turns, int weakened_before) {
    Fighter fighter(knight_battle);
    fighter.manner = Fighter::gives_up;
    std::vector<std::string> attacks;
    // The limit on frames ends the loop if the knight stops taking turns; the list is then shorter
    // and the comparison fails.
    while (static_cast<int>(attacks.size()) < turns && fighter.frames < 20000) {
        Fighter::set_party_hp(9000);
        const Ref<obj_deveda_enemy> it = the<obj_deveda_enemy>();
        // A turn has begun when this counter differs after the frame; the attack's name is read at
        // that moment. Until the knight exists there is nothing to compare.
        const int before = it ? it->turns : 0;
        fighter.frame();
        if (!it || it->turns == before) continue;
        attacks.push_back(global::enemy[0].attack_name);
        // With 3, the loss comes just after the second attack has been noted. The sum is at least
        // 2 here, so 0 never matches.
        if (static_cast<int>(attacks.size()) + 1 == weakened_before) global::enemy[0].hp *= 0.8;
    }
    return fmt::format("{}", fmt::join(attacks, ", "));
}

TEST_CASE("the knight's attacks follow a plan, which the Zodivud interrupts when the knight is weakened") {
    // Both battles begin alike. The weakened knight leaves the plan at its third turn, with
    // rotatingslash in place of Flurry, and the zodivud follows two turns later.
    CHECK(turns_of_battle(7, 0) == "Stars, tracking swords, Flurry, sword tunnel new, rotatingslash, Stars, Flurry");
    CHECK(turns_of_battle(8, 3) == "Stars, tracking swords, rotatingslash, , zodivud, tracking swords, sword tunnel new, rotatingslash");
}

// This is the chapter's hardest battle, so it has to be fair. MANY_FIGHTS=20 runs each attack with twenty random seeds.
TEST_CASE("a party that dodges survives each of the knight's attacks") {
    const char* const many = std::getenv("MANY_FIGHTS");
    const unsigned seeds = many ? static_cast<unsigned>(std::atoi(many)) : 2;
    for (const KnightAttack& attack : all_attacks) {
        double lost = 0;
        std::string each;
        for (unsigned seed = 1; seed <= seeds; seed++) {
            const double share = lost_to(attack, seed);
            // Adds up to the average over all seeds, so one bad fight can be made good by another:
            // 0.6 and 0.3 give 0.45, which passes.
            lost += share / seeds;
            each += fmt::format(" {:.0f}", 100 * share);
        }
        INFO("attack ", attack.pattern, ", difficulty ", attack.difficulty, ": percent lost:", each);
        // With many seeds the shares are printed even if the check passes, while INFO shows them
        // only for a failure.
        if (many) MESSAGE("attack ", attack.pattern, ", difficulty ", attack.difficulty, ":", each);
        CHECK(lost < 0.5);
    }
}
