/*
 * Tests the battle against the host, above all his games, his speech and what a second try
 * changes, and at the end two rules of the battle in the glass balls. Each test drives a whole
 * battle frame by frame up to a certain moment, then writes to the host or to the zoom that runs
 * his games, and looks at what follows. The moment matters: what decides about a game has to be
 * set before that game begins. Some tests force an attack through a global variable, which they
 * set back at the end.
 */
#include <doctest/doctest.h>

#include <set>

#include "battle/balloons.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/hits.hpp"
#include "battle/numbers.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "enemies/darud/attacks/guests.hpp"
#include "enemies/darud/host.hpp"
#include "minigames/chef/fire.hpp"
#include "party/party.hpp"
#include "save/chapter_file.hpp"
#include "tests/battle/fighter.hpp"
#include "text/writer.hpp"

// Runs frames until the condition holds, or fails the test after 3000. The condition is asked
// before each frame, so no frame passes if it holds already, and once more at the end; it may
// therefore have effects only if they can be repeated.
static void until(Fighter& fighter, const std::function<bool()>& condition) {
    for (int i = 0; i < 3000 && !condition(); i++) fighter.frame();
    REQUIRE(condition());
}

TEST_CASE("each further point in one of the host's games is worth less") {
    Fighter fighter(121);
    until(fighter, [] { return exists<obj_darud_enemy>() && scr_isphase(Phase::menu); });
    obj_darud_enemy& host = *the<obj_darud_enemy>();
    obj_darud_enemy_bg& stage = *the<obj_darud_enemy_bg>();
    // Outside a game a point is worth 1, whatever the multiplier. In a game the gain falls with
    // each point and then stays at its lowest value: from 6 to 2 with a count of two games, from 4
    // to 1 with seven.
    const struct {
        bool plays;
        int games;
        std::vector<double> gains;  // added score for each successive point
    } turns[] = {{false, 0, {1, 1}}, {true, 2, {6, 5, 4, 3, 2, 2}}, {true, 7, {4, 3, 3, 2, 1, 1}}};
    for (const auto& turn : turns) {
        host.minigameactivated = turn.plays;
        host.minigamecount = turn.games;
        host.pointsmultiplierthisturn = 5;
        std::vector<double> gains;
        for (std::size_t i = 0; i < turn.gains.size(); i++) {
            // Cleared before each point, so that the list holds single gains and not a running
            // total.
            stage.addscore = 0;
            scr_darud_add_score(1);
            gains.push_back(stage.addscore);
        }
        CHECK(gains == turn.gains);
    }

    // The score counts up by ten points per frame, and the last 20 points one by one.
    fighter.manner = Fighter::still;
    stage.addscore = 35;
    stage.myscore = 0;
    int frames = 0;
    // The drawing does the counting: two frames take 35 down to 15, and 15 more take it to zero,
    // which makes 17.
    for (; stage.addscore > 0; frames++) stage.draw();
    CHECK(frames == 17);
    CHECK(stage.myscore == 35);
}

// Three misses cost 56, 26 and 18 hit points, one after the other. In the next game of the same turn, they cost 18 each. A bet
// isn't decided before both games are over.
TEST_CASE("misses in the host's games hurt the whole party, or only the popular hero, and two games are one turn") {
    for (const bool popular : {false, true}) {
        Fighter fighter(121);
        until(fighter, [] { return exists<obj_darud_enemy>() && scr_isphase(Phase::menu); });
        obj_darud_enemy& host = *the<obj_darud_enemy>();
        host.minigameactivated = true;
        // From this count on, a turn has two games, which the loop below needs.
        host.minigamecount = obj_darud_enemy::two_games_from;
        until(fighter, [] { return exists<obj_darud_zoom>(); });
        fighter.manner = Fighter::still;
        Fighter::set_party_hp(500);
        global::battledf = {};
        host.popularboy = popular;
        host.gothit = false;
        host.betamount = 20;
        std::vector<double> rova, duzazi;
        for (int game = 0; game < 2; game++) {
            until(fighter, [] { return the<obj_darud_zoom>()->con == obj_darud_zoom::running; });
            // Filled up before each game, so that nobody falls: the three misses of the first game
            // cost 100 in all, or 200 if one hero bears them alone.
            Fighter::set_party_hp(500);
            host.minigamefailcount = 3;
            the<obj_darud_zoom>()->end_game(0);
            until(fighter, [&] { return host.is_paying(); });
            double rova_had = 500, duzazi_had = 500;
            // Notes each drop between two frames. It looks before it runs a frame, because the
            // first miss may be paid in the same frame in which paying begins.
            do {
                if (global::hp[who::rova] < rova_had) rova.push_back(rova_had - global::hp[who::rova]);
                if (global::hp[who::duzazi] < duzazi_had) duzazi.push_back(duzazi_had - global::hp[who::duzazi]);
                rova_had = global::hp[who::rova], duzazi_had = global::hp[who::duzazi];
                CHECK(host.betamount == 20);
                fighter.frame();
            } while (host.is_paying());
        }
        until(fighter, [] { return scr_isphase(Phase::menu); });
        CHECK(!host.popularboy);  // in the next turn, misses hurt the whole party again
        CHECK(rova == (popular ? std::vector<double>() : std::vector<double>{56, 26, 18, 18, 18, 18}));
        // The popular hero, here Duzazi, pays double: 112 instead of 56, and so on, while Rova
        // loses nothing.
        CHECK(duzazi == (popular ? std::vector<double>{112, 52, 36, 36, 36, 36} : std::vector<double>{56, 26, 18, 18, 18, 18}));
    }
}

TEST_CASE("none of the last two channels is chosen again, and each one gets its turn") {
    for (const bool short_ones : {false, true}) {
        GamePicker picker;
        std::map<const Game*, int> shown;
        for (int i = 0; i < 400; i++) {
            // A copy, since the pick itself changes the list of the last ones.
            const auto before = picker.last;
            const Game* const now = picker.pick(short_ones);
            CHECK(std::ranges::count(before, now) == 0);
            shown[now]++;
        }
        // A channel that has to sit out two picks can come at most 134 times in 400, which is
        // below the limit of 160.
        for (const auto& [game, times] : shown) CHECK(times < 400 * 0.4);
        // There are fewer channels to choose from when only the short ones are allowed.
        CHECK(shown.size() == (short_ones ? 4 : 6));
    }
}

TEST_CASE("the host's kitchen has two more fires for a player who wasn't burnt there before, and all of them move") {
    for (const int unburnt : {0, 1}) {
        Fighter fighter(121);
        global::onlyattack = 161;
        until(fighter, [] { return exists<obj_darud_enemy>(); });
        // Written as soon as the host exists, because the kitchen reads it when it starts.
        the<obj_darud_enemy>()->played[game_named("kitchen")].flawless = unburnt;
        until(fighter, [] { return exists<obj_darud_zoom>() && the<obj_darud_zoom>()->game; });
        for (int i = 0; i < 3; i++) fighter.frame();
        CHECK(count<obj_chefs_fire>() == 2 * unburnt);
        // The two sides differ in speed: a fire on the negative side moves at twice its fall
        // speed, the others at 2.6 times. A fire that stood still would fail here.
        for (const obj_chefs_fire& it : each<obj_chefs_fire>()) CHECK(std::abs(it.hspeed) == doctest::Approx(it.fallspeed * (it.side < 0 ? 2 : 2.6)));
    }
    global::onlyattack = -1;
}

TEST_CASE("in a kitchen that is on the air for only a moment, fire drops from above at once") {
    Fighter fighter(121);
    global::onlyattack = 161;
    until(fighter, [] { return exists<obj_darud_zoom>() && the<obj_darud_zoom>()->game; });
    // The kitchen that has started in the usual way is ended, so that the same game can begin
    // again with surfing set.
    the<obj_darud_zoom>()->end_this_game();
    the<obj_darud_zoom>()->surfing = true;
    the<obj_darud_zoom>()->begin(game_named("kitchen"));
    for (int i = 0; i < 20; i++) fighter.frame();
    int drops = 0;
    // Counts only fires that were made to fall and are already more than 10 pixels below their
    // start.
    for (const obj_chefs_fire& it : each<obj_chefs_fire>()) drops += it.forcefall && it.y > it.ystart + 10;
    CHECK(drops == 2);
    global::onlyattack = -1;
}

TEST_CASE("the host's stars show himself in season 1, those who have left him in season 2, and cardboard in season 3") {
    Fighter fighter(121);
    until(fighter, [] { return exists<obj_darud_enemy>(); });
    std::vector<std::size_t> faces;
    for (const int season : {1, 2, 3}) {
        the<obj_darud_enemy>()->season = season;
        // A set of names: six stars with the same picture leave one entry, six different guests
        // leave six.
        std::set<std::string> seen;
        for (int star = 0; star < 6; star++) seen.insert(draw::sprite_name(guest_on(star)));
        faces.push_back(seen.size());
    }
    CHECK(faces == std::vector<std::size_t>{1, 6, 1});
}

TEST_CASE("at the second try, the host says something new before each of his attacks") {
    constexpr int attacks = 6;
    Fighter fighter(121);
    fighter.manner = Fighter::gives_up;
    std::set<std::string> known;
    for (const bool again : {false, true}) {
        if (again) {
            // The first battle is cleared away by hand, and the room gets some frames to start
            // again before the next battle opens.
            the<obj_darud_enemy>()->destroy();
            global::fighting = 0;
            world::restart_room();
            for (int i = 0; i < 20; i++) world::run_frame();
            scr_battle(121);
        }
        for (int attack = 0; attack < attacks; attack++) {
            std::set<std::string> heard;
            until(fighter, [] { return exists<obj_battleblcon>(); });
            until(fighter, [&] {
                // Renewed in each frame, as the party doesn't defend itself and would be defeated
                // before the sixth attack.
                Fighter::set_party_hp(9000);
                for (const obj_battleblcon& it : each<obj_battleblcon>())
                    if (it.writer && it.writer->siner > 0) heard.insert(it.writer->message());
                return scr_isphase(Phase::bullets);
            });
            const auto is_new = [&](const std::string& words) { return !known.contains(words); };
            // One new message before the attack is enough; the others may be repeated. Only the
            // first try adds to the known ones, so the second is compared with the first and not
            // with itself.
            if (again) CHECK_MESSAGE(std::ranges::any_of(heard, is_new), *heard.begin());
            else known.merge(heard);
        }
    }
}

TEST_CASE("a retry after a defeat by the host continues his plan of games") {
    Fighter fighter(121);
    // Saved before the first game, so loading also takes back that the kitchen was played. The
    // second try must go on with the band all the same.
    REQUIRE(scr_tempsave() == "");
    std::vector<std::string_view> games;
    for (const bool again : {false, true}) {
        if (again) {
            global::fighting = 0;
            REQUIRE(scr_tempload() == "");
            for (int i = 0; i < 20; i++) world::run_frame();
            scr_battle(121);
        }
        until(fighter, [] { return exists<obj_darud_enemy>() && scr_isphase(Phase::menu); });
        // Set while the menu is open, so that this very turn becomes a game.
        the<obj_darud_enemy>()->minigameactivated = true;
        until(fighter, [] { return exists<obj_darud_zoom>() && the<obj_darud_zoom>()->game; });
        games.push_back(the<obj_darud_enemy>()->games_this_turn.front()->name);
    }
    CHECK(games == std::vector<std::string_view>{"kitchen", "band"});
}

TEST_CASE("in the glass balls, each damage number is shown beside the hero who was hit") {
    Fighter fighter(134);
    fighter.manner = Fighter::gives_up;
    until(fighter, [] { return exists<obj_heart>(); });
    for (const int slot : slots) {
        // Without this, the second and third hero would be protected by the hit on the first.
        global::inv = -1;
        const Ref<obj_dmgwriter> number = scr_damage({.damage = 10, .target = slot}).dmgwriter;
        // Gives the number a few frames, as its place has to be right once it has moved along with
        // the hero.
        for (int i = 0; i < 3; i++) fighter.frame();
        REQUIRE(number);
        const obj_heroparent& hero = *global::hero[slot].instance;
        CHECK(number->y > hero.y);
        CHECK(number->y < hero.y + hero.myheight);
    }
}

TEST_CASE("in the glass balls, the menu waits for a hero who has fallen in the turn's last frame") {
    Fighter fighter(134);
    fighter.manner = Fighter::gives_up;
    // Waits for the very end of the turn, when hardly a frame is left in which the fall could be
    // noticed.
    until(fighter, [] { return scr_isphase(Phase::bullets) && global::turntimer <= 1; });
    global::hp[who::rova] = -20;
    until(fighter, [] { return scr_isphase(Phase::menu); });
    // Not merely standing again: when the menu opens, the hero already has her full 80 hit points
    // from getting up, starting from -20.
    CHECK(global::hp[who::rova] == 80);
}
