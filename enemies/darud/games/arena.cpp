// The arena's games in the host's battle: PROTECT DUZAZI!, and FIGHT...? against the living statue. DESTROY HOUSES! and BREAK THE STATUE!
// are in no plan: `battle 121 attack 173`, `174` or `176` starts them, `178` an empty arena.
#include "battle/hits.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/darud/games/hazards.hpp"
#include "enemies/darud/host.hpp"
#include "flags/minigames.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/kickboxer.hpp"
#include "party/party.hpp"
#include "show/ranks.hpp"

namespace {
constexpr int last_picture = 30;                           // frames
constexpr double tower_damage = 50, popular_damage = 150;  // hit points
}  // namespace

// Stands between the arena and the host's game. Points, misses and the end go out from the arena
// through these hooks, and the arena's questions are answered from the game or from `level`. The
// game can be gone before the arena is, so each hook that uses `game` tests it first. Without a
// game the arena counts as not on.
struct obj_arena_on_air : Object<obj_arena_on_air, obj_zidoduduru_gamecontroller> {
    Ref<obj_darud_game> game;
    int level = 1;

    bool on_air() const override { return true; }
    bool channels_change() const override { return game && game->surfing(); }
    bool is_on() const override { return game && !game->is_leaving(); }
    int difficulty() const override { return level; }
    void score_on_air(double points) override { scr_darud_add_score(points); }
    void missed() override {
        if (game) game->missed(last_picture);
    }
    void over() override {
        if (game) game->over(last_picture);
    }

    // The fallen tower costs hit points at once.
    void tower_falls() override {
        // Duzazi alone pays 150 if the host's `popularboy` is set and Duzazi has a slot. Otherwise
        // the whole party pays 50 each. The test for `duzazi >= 0` keeps a negative slot from
        // becoming a target. The host must exist here, since the reference is used untested.
        const Ref<obj_darud_enemy> host = the<obj_darud_enemy>();
        const int duzazi = slot_of(who::duzazi);
        global::inv = -1;
        if (host->popularboy && duzazi >= 0) scr_damage({.damage = popular_damage, .target = duzazi});
        else scr_damage_all({.damage = tower_damage});
    }
};

// The common part of the arena's games. A derived game only has to call open() with its mode from
// begin(). Opening, level, the opponent's bar and the removal of the arena are handled here.
struct obj_arena_game : Object<obj_arena_game, obj_darud_game> {
    void clean_up() override {
        if (arena) arena->zidoduduru_destroy();
    }
    // The share of hit points that the opponent has left. Without an opponent it is 0, which also
    // avoids reading through an empty reference.
    double enemy_left() const override {
        const Ref<obj_zidoduduru_singlescreen_kickboxin_darud> he = the<obj_zidoduduru_singlescreen_kickboxin_darud>();
        return he ? he->hp / he->maxhp : 0;
    }

protected:
    void open(obj_zidoduduru_gamecontroller::Mode mode) {
        arena = make<obj_arena_on_air>(x, y);
        // The game and the level go in before setup(), so that hooks such as is_on() and
        // difficulty() already give the right answers if the arena asks during its setup.
        arena->game = this;
        arena->level = level();
        arena->setup(mode);
    }

private:
    Ref<obj_arena_on_air> arena;

    // Returns 1 to 3. The best rank in the arena sets the first level. Each flawless game in the battle raises it by one.
    int level() const {
        // Lower rank numbers are better, hence the `<=`. `has_played` keeps a rank flag from
        // counting when there is no score yet. For example, a best rank of A gives 2, and one
        // flawless game makes it 3. A best rank of Z starts at 3 and stays there, because the sum
        // is capped.
        const bool has_played = global::flag[flag_arena_score] > 0;
        const int best = static_cast<int>(global::flag[flag_arena_rank]);
        const int first = has_played && best <= rank::Z ? 3 : has_played && best <= rank::A ? 2 : 1;
        return std::min(3, first + times_flawless());
    }
};

struct obj_tower_game : Object<obj_tower_game, obj_arena_game> {
    void begin() override { open(obj_zidoduduru_gamecontroller::protect_duzazi); }
};
struct obj_ring_game : Object<obj_ring_game, obj_arena_game> {
    void begin() override { open(obj_zidoduduru_gamecontroller::ring); }
};
// The ring with all of the studio's hazards. It is in no plan: `battle 121 attack 175` starts it.
struct obj_lit_ring_game : Object<obj_lit_ring_game, obj_arena_game> {
    void begin() override { open(obj_zidoduduru_gamecontroller::ring); }
    void step() override {
        constexpr int first_lamps = 40, lamps_every = 130, fire_every = 45;  // frames
        if (is_leaving()) return;
        // `t` is 0 in the 40th step, when the first lamps and the first fire come together. After
        // that, lamps follow at 130, 260 and so on, and fires at 45, 90 and so on. The return
        // above also stops the timer, so nothing new appears while the game leaves.
        const int t = ++timer - first_lamps;
        if (t >= 0 && t % lamps_every == 0) {
            const Ref<obj_spotlightlaser_controller> lamps = make<obj_spotlightlaser_controller>(camerax() + camerawidth(), y);
            // The quotient alternates between even and odd: lamps at t = 0 hang at the upper left,
            // those at t = 130 stand at the lower right, those at t = 260 are at the upper left
            // again. burn() reads `below` at its start to choose its height, so the side is set
            // right after the making.
            lamps->on_right = lamps->below = t / lamps_every % 2 == 1;
        }
        if (t >= 0 && t % fire_every == 0) make<obj_darud_object_falls>(camerax() + chance::whole(40, 600), y + 300)->column = chance::whole(0, 3) == 0;
    }

private:
    int timer = 0;
};
struct obj_last_ring_game : Object<obj_last_ring_game, obj_arena_game> {
    void begin() override { open(obj_zidoduduru_gamecontroller::last_ring); }
};
struct obj_statue_game : Object<obj_statue_game, obj_arena_game> {
    void begin() override { open(obj_zidoduduru_gamecontroller::break_statue); }
    // The clock stands still in this game, and its row below gives no time for one either.
    bool clock_runs() const override { return false; }
};
struct obj_houses_game : Object<obj_houses_game, obj_arena_game> {
    void begin() override { open(obj_zidoduduru_gamecontroller::fish_of_houses); }
};
struct obj_moving_houses_game : Object<obj_moving_houses_game, obj_arena_game> {
    void begin() override { open(obj_zidoduduru_gamecontroller::moving_houses); }
};
struct obj_empty_arena_game : Object<obj_empty_arena_game, obj_arena_game> {
    void begin() override { open(obj_zidoduduru_gamecontroller::no_task); }
};

constexpr Text fight{"FIGHT...?", "host_game_ring"};
constexpr GameDisplay statue_left{.top_band = 0, .shows_enemy = true, .enemy_word = {33, 395}, .enemy_bar = {146, 404}};
// Nothing here refers to these objects by name. Their constructor puts a pointer to each into the
// list of games and registers its number as a pattern, so they must live as long as the program.
// Names and numbers must be unique, because a search returns the first match.
const Game tower{{.number = 170,
                  .name = "tower",
                  .title = {"PROTECT DUZAZI!", "host_game_tower"},
                  .time_limit = 300,
                  .display = {.top_band = 0},
                  .object_type = &type_of<obj_tower_game>}};
const Game ring{{.number = 171, .name = "ring", .title = fight, .title_speed = 3, .display = statue_left, .object_type = &type_of<obj_ring_game>}};
constexpr Text destroy{"DESTROY HOUSES!", "host_game_houses"};
constexpr GameDisplay six_seconds{.top_band = 0};
const Game houses{{.number = 173, .name = "houses", .title = destroy, .clock = 180, .display = six_seconds, .object_type = &type_of<obj_houses_game>}};
const Game moving_houses{
    {.number = 174, .name = "moving_houses", .title = destroy, .clock = 180, .display = six_seconds, .object_type = &type_of<obj_moving_houses_game>}};
const Game statue{{.number = 176,
                   .name = "statue",
                   .title = {"BREAK THE STATUE!", "host_game_statue"},
                   .display = {.top_band = 0},
                   .object_type = &type_of<obj_statue_game>}};
const Game lit_ring{{.number = 175, .name = "lit_ring", .title = fight, .title_speed = 3, .display = statue_left, .object_type = &type_of<obj_lit_ring_game>}};
const Game last_ring{
    {.number = 172, .name = "last_ring", .title = fight, .title_speed = 3, .display = statue_left, .object_type = &type_of<obj_last_ring_game>}};
const Game empty_arena{{.number = 178, .name = "empty_arena", .display = {.top_band = 0}, .object_type = &type_of<obj_empty_arena_game>}};
