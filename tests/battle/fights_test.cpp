#include <doctest/doctest.h>

#include "battle/bullets/patterns.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/encounters.hpp"
#include "battle/enemy.hpp"
#include "battle/slots.hpp"
#include "battle/state.hpp"
#include "party/party.hpp"
#include "tests/battle/fighter.hpp"

struct obj_monster1;
struct obj_placeholderenemy;

// Returns all encounters except those that can't be fought in the usual way. These are listed here with the reason.
static std::vector<int> encounters() {
    constexpr int others[] = {133, 134, 135, 777};  // the host's encore, which has a test of its own; targets for trying out attacks
    std::vector<int> numbers = all_encounters();
    std::erase_if(numbers, [&](int number) { return std::ranges::find(others, number) != std::end(others); });
    return numbers;
}

constexpr int knight = 115;                                // the story goes on after a defeat; a player that hardly attacks can fight it for ever
constexpr int lesson = 100;                                // needs ACT and SPARE in one turn, and the automatic player spares too late. See dojo_rezaza.play
constexpr int harmless[] = {3, 72, 89, lesson, 124, 170};  // can't be lost: teachers, and two cameras without bullets
constexpr int heals_itself[] = {12, 27};                   // blows only make it stronger, so it lasts while the player can dodge. izivi.play shows the solution

static bool is_in(int encounter, std::span<const int> of) { return std::ranges::find(of, encounter) != of.end(); }

TEST_CASE("every battle ends, however it is played") {
    // `MANY_FIGHTS=100 build/mossgrove-tests -tc="every battle*"` uses a hundred random seeds, MANY_FIGHTS=51-100 the second half of them.
    unsigned first = 1, last = 1;
    if (const char* const many = std::getenv("MANY_FIGHTS"); many && std::sscanf(many, "%u-%u", &first, &last) == 1) last = std::exchange(first, 1);
    for (unsigned seed = first; seed <= last; seed++)
        for (const int encounter : encounters())
            for (const Fighter::Manner manner : {Fighter::strikes, Fighter::befriends, Fighter::mashes, Fighter::gives_up}) {
                if (manner == Fighter::gives_up && is_in(encounter, harmless)) continue;
                if (manner == Fighter::befriends && encounter == lesson) continue;
                if (manner != Fighter::gives_up && is_in(encounter, heals_itself)) continue;
                INFO("encounter ", encounter, ", manner ", static_cast<int>(manner), ", seed ", seed);
                Fighter fighter(encounter, seed);
                const Fighter::End end = fighter.fight(manner);
                const bool is_determined = manner == Fighter::strikes || manner == Fighter::gives_up;
                if (encounter != knight || is_determined) CHECK_MESSAGE(end != Fighter::hangs, fighter.where());
                if (manner == Fighter::strikes) CHECK(end == Fighter::won);
                if (manner == Fighter::gives_up && encounter != 0 && encounter != knight) CHECK(end == Fighter::lost);
                CHECK(fighter.frames_with_unreadable_text == 0);
                CHECK(fighter.lost_accesses() == 0);
            }
}

// A player that looks ten frames ahead is rarely hit more than once per turn, whichever attacks are combined.
TEST_CASE("every attack can be dodged") {
    constexpr int frames = 12000;
    for (const int encounter : encounters()) {
        Fighter fighter(encounter, 7);
        fighter.manner = Fighter::gives_up;
        std::map<std::string, std::pair<int, long>> attacks;  // turns, and hits in them
        for (int i = 0; i < frames; i++) {
            Fighter::set_party_hp(900);
            const bool flies = exists<obj_heart>();
            fighter.manner = flies ? Fighter::strikes : Fighter::gives_up;
            const long before = fighter.hits;
            std::string names;
            for (const int enemy : slots) names += global::enemy[enemy].attack_name + " ";
            fighter.frame();
            attacks[names].first += flies && !exists<obj_heart>();
            attacks[names].second += fighter.hits - before;
        }
        for (const auto& [names, count] : attacks) {
            INFO("encounter ", encounter, ", ", names, ": ", count.second, " hits in ", count.first, " turns");
            const double each_turn = scr_monsterpop() == 3 ? 2 : 0.75;  // three enemies at once leave little room
            CHECK(static_cast<double>(count.second) <= 2 + count.first * each_turn);
        }
        INFO("encounter ", encounter);
        CHECK(fighter.frames_with_hidden_bullets == 0);
        CHECK(fighter.frames_with_covered_box == 0);
        CHECK(fighter.lost_accesses() == 0);
    }
}

// Runs each pattern alone for an easy turn and a hard one, also patterns whose enemies appear later.
TEST_CASE("every pattern ends and can be dodged") {
    constexpr double most = 3000;  // frames, for both turns together
    for (const double number : {72.0,  72.1,  73.0,  73.1,  73.5,  74.0,  75.0,  76.0,  77.0,  98.0,  99.0,  100.0, 101.0, 102.0, 103.0,
                                104.0, 105.0, 106.0, 107.0, 108.0, 109.0, 125.0, 126.0, 127.0, 128.0, 129.0, 140.0, 141.0, 151.0, 152.0,
                                153.0, 154.0, 190.0, 191.0, 20.0,  32.0,  35.0,  186.0, 187.0, 188.0, 180.0, 181.0, 182.0}) {
        Fighter fighter(125, 3);
        global::onlyattack = number;
        int turns = 0;
        double flown = 0;
        while (turns < 2 && flown < most) {
            Fighter::set_party_hp(9000);
            const bool flies = exists<obj_heart>();
            fighter.manner = flies ? Fighter::strikes : Fighter::gives_up;
            fighter.frame();
            for (obj_dbulletcontroller& fresh : each<obj_dbulletcontroller>())
                if (same(fresh.btimer, 99)) fresh.difficulty = 2 * turns;
            flown += flies;
            turns += flies && !exists<obj_heart>();
        }
        global::onlyattack = -1;
        INFO("pattern ", number, ": ", fighter.hits, " hits in ", turns, " turns of ", flown / 2, " frames");
        CHECK(flown < most);
        CHECK(fighter.hits <= 2 * turns);
        CHECK(fighter.frames_with_hidden_bullets == 0);
        CHECK(fighter.lost_accesses() == 0);
    }
}

TEST_CASE("an attack without a pattern is logged with its enemy and number") {
    Fighter fighter(125);
    fighter.manner = Fighter::gives_up;
    global::onlyattack = 9999;
    for (int frame = 0; frame < 600 && !exists<obj_dbulletcontroller>(); frame++) fighter.frame();
    fighter.frame();
    global::onlyattack = -1;
    CHECK(logbook::count("attacks with the pattern 9999") == 1);
    CHECK(logbook::count("which has no number") == 0);  // each type of pattern that an enemy uses is registered with a number
}

TEST_CASE("a player who stands still is hurt, also by each kind of weather") {
    for (const double number : {68.0, 69.0, 70.0, 71.0, 72.0, 73.0, 98.0, 99.0, 100.0, 101.0, 102.0, 103.0, 104.0, 105.0, 106.0, 107.0, 108.0, 109.0}) {
        Fighter fighter(125, 3);
        global::onlyattack = number;
        fighter.manner = Fighter::gives_up;
        for (int turns = 0, frames = 0; turns < 3 && fighter.hits == 0 && frames < 4000; frames++) {
            Fighter::set_party_hp(9000);
            const bool flies = exists<obj_heart>();
            fighter.frame();
            turns += flies && !exists<obj_heart>();
        }
        global::onlyattack = -1;
        INFO("pattern ", number);
        CHECK(fighter.hits > 0);
    }
}

TEST_CASE("battles with the two oldest types of enemies end, too") {
    for (Type* const kind : {&type_of<obj_placeholderenemy>(), &type_of<obj_monster1>()})
        for (const Fighter::Manner manner : {Fighter::strikes, Fighter::befriends, Fighter::mashes, Fighter::gives_up}) {
            Fighter fighter(0, 2);
            while (!scr_isphase(Phase::menu)) fighter.frame();
            scr_monster_change(0, 1, *kind);
            const Fighter::End end = fighter.fight(manner);
            INFO("manner ", static_cast<int>(manner), ", ", fighter.where());
            CHECK(end != Fighter::hangs);
            if (manner <= Fighter::befriends) CHECK(end == Fighter::won);
            CHECK(fighter.lost_accesses() == 0);
        }
}
