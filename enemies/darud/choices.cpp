// Chooses the host's next attack or game.
#include "core/globals.hpp"
#include "core/one_of.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/on_air.hpp"
#include "flags/minigames.hpp"
#include "flags/temporary.hpp"

namespace {

// Decides what the host does next: one of three attacks in a fixed rotation, or one or two games.
// attack() lets choose() move the rotation, the season and the count of games on, and
// choose_games() then fills games_this_turn, from the plan until that is used up and from the
// random picker afterwards. Until attackchosen is cleared, further calls of attack() skip all this
// and give back the same decision.
constexpr double tires_of_attacks = 0.5, has_enough = 0.2;  // shares of the host's hit points

// The first games in order. `with_arena` replaces the game if the player knows the arena.
constexpr struct {
    std::string_view game, with_arena;
} plan[] = {{"kitchen", {}}, {"band", {}},     {"lights", {}}, {"shootout", {}}, {"band", {}},    {"ball", "tower"},  {"duck", {}},
            {"band", {}},    {"shootout", {}}, {"ball", {}},   {"band", {}},     {"kitchen", {}}, {"lights", "ring"}, {"duck", {}}};

// Pools for the games after the plan. `quick` suits the FINAL EPISODE's shortest channels.
constexpr std::string_view any[] = {"band", "band", "band", "kitchen", "shootout", "duck", "lights", "ball", "tower", "last_ring"};
constexpr std::string_view quick[] = {"kitchen", "shootout", "lights", "ball"};
constexpr std::size_t of_arena = 2;  // the last ones in `any`, only for players who know the arena

bool knows_arena() { return global::flag[flag_arena_score] > 0; }

const Attack attacks[] = {{"all star cast", 125, 1, 200}, {"smashcut", 126, 1, 260}, {"rimshot lensflare", 128, 1, 260}};

}  // namespace

const Game* GamePicker::pick(bool only_quick_ones) {
    const std::span<const std::string_view> pool = only_quick_ones ? std::span(quick) : std::span(any).first(std::size(any) - (knows_arena() ? 0 : of_arena));
    std::vector<const Game*> fresh_ones;
    // A name that stands in the pool more than once is more likely to be picked. With kitchen and
    // band in `last` and no arena, the eight names lose one kitchen and three bands, which leaves
    // shootout, duck, lights and ball once each.
    for (const std::string_view name : pool)
        if (const Game* const game = game_named(name); std::ranges::count(last, game) == 0) fresh_ones.push_back(game);
    last = {last[1], chance::one_of(fresh_ones)};
    return last[1];
}

void obj_darud_enemy::choose_games(int how_many) {
    games_this_turn.clear();
    for (int i = 0; i < how_many; i++) {
        // The values 0 to 13 read the plan. At 5, for example, a player who knows the arena gets
        // the tower and others get the ball.
        const std::size_t next = static_cast<std::size_t>(global::tempflag[temp::host_has_played]++);
        if (next >= std::size(plan)) games_this_turn.push_back(picker.pick());
        else games_this_turn.push_back(game_named(knows_arena() && !plan[next].with_arena.empty() ? plan[next].with_arena : plan[next].game));
    }
    if (minigameinsanity) games_this_turn.front() = game_named("band");
}

double obj_darud_enemy::stage_score() const { return the<obj_darud_enemy_bg>()->myscore; }

void obj_darud_enemy::choose() {
    // phaseturn counts 1, 2, 3 and wraps to 0, which gives the attacks 0, 1 and 2, and the season
    // rises with the first of each round. While minigameactivated is set, the && skips the
    // increment and the rotation stands still.
    if (!minigameactivated && ++phaseturn == 1) season++;
    if (hp_share() <= has_enough || stage_score() >= obj_darud_enemy_bg::maxscore) minigameinsanity = true;
    if (phaseturn > 0) myattackchoice = phaseturn - 1;
    phaseturn %= 3;

    int games = 1;
    if (hp_share() <= tires_of_attacks) minigameactivated = true, minigamecount++;
    // These tests work on the same count one after the other. From two_games_from - 2, at half the
    // hit points or fewer, the line above and this one reach the limit, so the next line grants
    // two games in the same turn.
    if (minigameactivated && minigamecount < two_games_from) minigamecount++;
    if (minigameactivated && minigamecount >= two_games_from) minigamecount++, games = 2;
    if (minigameinsanity) minigameactivated = true;
    if (minigameactivated) myattackchoice = game_time, choose_games(games);
}

Attack obj_darud_enemy::attack() {
    if (!std::exchange(attackchosen, true)) {
        choose();
        if (const Game* const only = game_numbered(global::onlyattack)) {  // `battle ... attack N` in a play
            myattackchoice = game_time;
            minigameactivated = true;
            games_this_turn = {only};
        }
        // The first match wins. Turn 16 with a score of 600 gives 1.6; with 700 both score tests
        // fail and the multiplier stays as it was.
        pointsmultiplier = turns >= 20 ? 2 : turns >= 15 && stage_score() < 650 ? 1.6 : turns >= 10 && stage_score() < 500 ? 1.3 : pointsmultiplier;
        speech = speak(words_before_attack());
    }
    if (myattackchoice != game_time) return attacks[myattackchoice];
    return {.name = "television", .pattern = games_this_turn.front()->number, .frames = 999, .box = {.has_box = false, .has_soul = false}};
}
