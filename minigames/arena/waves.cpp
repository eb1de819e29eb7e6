// The nine waves of the full game, the host's comments on them, and the enemies of the short games.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/enemy.hpp"
#include "minigames/arena/house.hpp"
#include "minigames/arena/layouts.hpp"
#include "minigames/arena/sparks.hpp"
#include "minigames/arena/statue.hpp"
#include "minigames/arena/words.hpp"
#include "minigames/results.hpp"
#include "sounds/answers.hpp"
#include "sounds/arena.hpp"
#include "sounds/houses.hpp"

struct obj_zidoduduru_singlescreen_vezuroror;
struct obj_zidoduduru_singlescreen_vezuroror_with_gun;
struct obj_zidoduduru_singlescreen_vezuroror_in_dozer;
struct obj_zidoduduru_singlescreen_vezuroror_laser_machine;
struct obj_zidoduduru_singlescreen_vezuroror_red;
struct obj_zidoduduru_singlescreen_karadarud;

namespace {

using Game = obj_zidoduduru_gamecontroller;

constexpr Kind melee = &type_of<obj_zidoduduru_singlescreen_vezuroror>, gun = &type_of<obj_zidoduduru_singlescreen_vezuroror_with_gun>,
               dozer = &type_of<obj_zidoduduru_singlescreen_vezuroror_in_dozer>, laser = &type_of<obj_zidoduduru_singlescreen_vezuroror_laser_machine>,
               red = &type_of<obj_zidoduduru_singlescreen_vezuroror_red>, darud = &type_of<obj_zidoduduru_singlescreen_karadarud>;

// rush() sends one enemy for each point still missing, and check_enemies() starts the last ending
// once the score gets here.
constexpr int winning_score = 800;  // points at which all enemies are beaten

double anywhere() { return -50 + chance::below(110); }
double either_side(double left, double right, double more) { return (chance::whole(0, 1) == 0 ? left : right) + chance::below(more); }
// The random part is added to the left end of either range: -460 to -380 on the left, 380 to 460
// on the right. With further_out = 20 both ranges move outwards, to -480 to -400 and 400 to 480.
void kicker(Game& game, int in, double further_out = 0) { game.spawn(either_side(-460 - further_out, 380 + further_out, 80), anywhere(), melee, in); }

// --- The waves ---------------------------------------------------------------------------------------------------------------------------

void first_ones(Game& game) {
    constexpr Text here_they_come{"* Here come the baddies, folks!! Take 'em down!!", "arena_wave_1"};
    if (!game.on_air()) make<obj_minigame_quit_ui>()->depth = layer::before_the_picture;
    game.schedule.shout(here_they_come, 0, 150);
    int in = 1;
    for (int i = 0; i < 18; i++) {
        kicker(game, in);
        if (i % 9 == 8) game.spawn(either_side(-540, 540, 10), -40 + chance::below(130), gun, in);
        in += std::max(30, 45 - i);
    }
}

constexpr struct {
    double dx, dy;
    int in;
} six_gunners[] = {{360, 80, 46}, {400, 0, 54}, {360, -80, 62}, {-360, 80, 70}, {-400, 0, 78}, {-360, -80, 86}};

void gunners(Game& game) {
    constexpr Text more{"* More TV haters!!! Show' em what this house stands for!!!", "arena_wave_2"};
    game.schedule.shout(more, 40, 150);
    for (const auto& [dx, dy, in] : six_gunners) game.spawn(dx, dy, gun, in);
}

void ring_of_houses(Game& game) {
    constexpr Text bonus{"* Bonus round...", "arena_wave_3_popular"}, no_bonus{"* Not!!! You dont need it!!!", "arena_wave_3_no_need"},
        time{"* Bonus time!", "arena_wave_3"}, destroy{"* These homes gave me bad ratings! Destroy them to restore my popularity!!", "arena_wave_3_houses"};
    // begin_bonus() both sets the round going and tells which lines fit. For a popular statue the
    // end comes at 105, just 20 after the houses are due at 85; otherwise they stand until 295.
    if (game.begin_bonus(layout::ring, 85, 105, 295, -160)) {
        game.schedule.shout(bonus, 55, 45);
        game.schedule.shout(no_bonus, 99, 125);
    } else {
        game.schedule.shout(time, 40, 45);
        game.schedule.shout(destroy, 84, 120);
    }
}

void first_dozer(Game& game) {
    constexpr Text tough{"* Uh oh! A dozer! The front's tough! Smack it from behind!!", "arena_wave_4"};
    game.schedule.shout(tough, 75, 150);
    const int side = game.daroz->x > game.xorig + 640 ? -1 : 1;  // the side away from Daroz
    // This runs after first_dozer() has returned, so side is copied, while game refers to the game
    // object itself. The view turns at 20, well before the dozer is due at 60 at the same offset.
    scr_script_delayed(game, 20, [&game, side] { game.pan(game.xorig + game.width / 2 + 480 * side); });
    game.spawn(480 * side, 0, dozer, 60);
}

void all_kinds(Game& game) {
    for (int i = 0; i < 3; i++) kicker(game, 4);
    // These five come from the left, the four kickers below from the right. The dozers follow the
    // same order, left at 190 and right at 336.
    for (const int in : {1, 31, 60, 88, 141}) game.spawn(-460 + chance::below(80), anywhere(), melee, in);
    for (const int in : {115, 235, 336}) game.spawn(540 + chance::below(10), -40 + chance::below(130), gun, in);
    for (const int in : {213, 256, 276, 296}) game.spawn(380 + chance::below(80), anywhere(), melee, in);
    game.spawn(-540, -50, dozer, 190);
    game.spawn(540, 50, dozer, 336);
}

void twelve_gunners(Game& game) {
    constexpr Text so_many{"* Oh no! So many Daruds balls! Who is responsible for this madness!?", "arena_wave_6"};
    constexpr int second_after = 150, further_out = 100;
    game.schedule.shout(so_many, 50, 150);
    for (const auto& [dx, dy, in] : six_gunners) {
        game.spawn(dx, dy, gun, in);
        // The second gunner stands further out on the same side: (360, 80) at 46 is followed by
        // (460, 80) at 196. The first six are all due by 86, so there is a pause between the two
        // groups.
        game.spawn(dx + (dx > 0 ? further_out : -further_out), dy, gun, in + second_after);
    }
}

void eye_of_houses(Game& game) {
    constexpr Text too_good{"* Zova! Delete those houses!! These guys are too good!!", "arena_wave_7_popular"},
        heal_up{"* Heal up! I think i hear the boss coming...", "arena_wave_7"};
    if (game.begin_bonus(layout::eye, 30, 50, 240, -120)) game.schedule.shout(too_good, 30, 125);
    else game.schedule.shout(heal_up, 15, 125);
}

void worst_hater(Game& game) {
    constexpr struct {
        Text text;
        int in, shown_for;
    } words[] = {{{"* Oh no!!! In paper mache!!! It's my worst hater!!!", "arena_wave_8_1"}, 0, 140},
                 {{"* He's charging a big shot!!! Hit him to reset the charge!!!", "arena_wave_8_2"}, 140, 141},
                 {{"* Look how small and disgusting his nose is!!! Yuck!!!", "arena_wave_8_3"}, 280, 141},
                 {{"* Kill him!!! Kill him now!!!", "arena_wave_8_4"}, 420, 141},
                 {{"* Show dominance!!! Show dominance now!!! Show it!!!", "arena_wave_8_5"}, 560, 141}};
    constexpr struct {
        double dy;
        int in;
    } dozers[] = {{-50, 180}, {50, 480}, {-50, 780}, {50, 980}, {0, 1180}, {0, 1380}, {0, 1580}, {35, 1780}, {-35, 1980}, {35, 2180}, {35, 2380}, {0, 2580}};
    for (const auto& [text, in, shown_for] : words) game.schedule.shout(text, in, shown_for);
    scr_script_delayed(game, 20, [&game] { game.pan(game.xorig + game.width / 2 - 480, 50); });
    game.spawn(-520, 20, laser, 90);
    for (const auto& [dy, in] : dozers) game.spawn(520, dy, dozer, in);
    // The last of these is due at 140 + 40 * 99 = 4100. All are planned and counted at once, so
    // enemy_count grows by 1 + 12 + 100 = 113 when the wave starts.
    for (int i = 0; i < 100; i++) game.spawn(-300 + chance::below(90), anywhere(), melee, 140 + 40 * i);
}

// The last wave. The enemies don't know yet that the game is over, and come in large numbers.
void rush(Game& game) {
    constexpr Text words[] = {{"* Hey, guys? Guys, they won! They won, I said!!", "arena_wave_9_1"},
                              {"* You can stop trying to beat me up now!!!", "arena_wave_9_2"},
                              {"* Hey!!! I'm not paying you guys for this!!!", "arena_wave_9_3"},
                              {"* Paycuts!!! You guys are actually gonna get paycuts!", "arena_wave_9_4"},
                              {"* Is anybody gonna listen to me?!?!", "arena_wave_9_5"}};
    game.enemy_limit = 99;
    // start_waves() adds 1/600 at each call, so the climb from here to the limit of 1 takes 750
    // calls.
    game.rush_modifier = -0.25;
    int in = 150;
    for (const Text& text : words) game.schedule.shout(text, in, 180), in += 179;
    scr_script_delayed(game, 150, [] { mus_play_ext("minigame_kart.ogg", true, 1, 1.2); });
    in = 100;
    // check_enemies() is what compares the score with winning_score, so one more enemy has to come
    // even if the points are already there. A score of 650 gives 150 enemies.
    const double left = std::max(1.0, winning_score - game.score);  // at least one enemy
    // The gap falls from 25 to 10 and stays there from the sixteenth enemy on: 125, 149, 172 and
    // so on.
    for (int i = 0; i < left; i++) kicker(game, in += std::min(30, std::max(10, 25 - i)), 20);
}

// start_waves() goes through this table by index, so the order here is the order of play.
constexpr void (*waves[])(Game&) = {first_ones, gunners, ring_of_houses, first_dozer, all_kinds, twelve_gunners, eye_of_houses, worst_hater, rush};

}  // namespace

// --- Order of the waves ---------------------------------------------------------------------------------------------------------------------

void Game::start_waves() {
    constexpr double rush_growth = 1.0 / 600;
    if (rush_modifier > -1) rush_modifier = std::min(1.0, rush_modifier + rush_growth);
    if (wave_offset < 0) wave_offset++;
    if (mode != protect_statue) return;
    if (next_wave_in > 0) next_wave_in--;
    if (next_wave_in != 0 || wave_offset != 0 || wave >= static_cast<int>(std::size(waves))) return;
    // This must leave 0, or the next call would start another wave at once. check_enemies() also
    // takes a negative value as the sign that it may set a new countdown.
    next_wave_in = -1;
    waves[wave++](*this);
}

// Places are relative to the middle of the arena's width and to a height of 280. The enemy counts
// from the moment it is planned, so a wave isn't over while some of its enemies are still to come.
void Game::spawn(double dx, double dy, Kind kind, int delay) {
    schedule.plan_enemy(kind, width / 2 + dx, 280 + dy, delay);
    enemy_count++;
}

// Unlike enemy_count, this leaves out enemies that are still planned, and those that are beaten
// but still exist.
int Game::living_enemies() const {
    int living = 0;
    for (const obj_zidoduduru_singlescreen_vezuroror_parent& it : each<obj_zidoduduru_singlescreen_vezuroror_parent>()) living += !it.is_beaten;
    return living;
}

// Takes one enemy off the count that spawn() raised. In break_statue mode a replacement is planned
// at once, so the count stays level. In protect_statue mode the score is tested first:
// last_words() sets ending_type, which then keeps the line after it from calling another wave.
void Game::check_enemies() {
    constexpr int next_wave_after = 4;
    enemy_count--;
    if (mode == break_statue) spawn(randomsign() * (120 + chance::whole(0, 120)), chance::whole(-60, 60), darud, 16);
    if (mode != protect_statue) return;
    if (score >= winning_score && ending_type != all_beaten) last_words();
    if (enemy_count <= 0 && next_wave_in < 0 && ending_type != all_beaten) next_wave_in = next_wave_after;
}

void Game::beat_all_enemies() {
    for (obj_zidoduduru_singlescreen_vezuroror_parent& it : each<obj_zidoduduru_singlescreen_vezuroror_parent>())
        if (Ref<>(it) != statue) it.instant_defeat();
}

// --- Houses ------------------------------------------------------------------------------------------------------------------------------------

// Returns true if the statue needs no repairs. Then there is a bonus instead.
bool Game::begin_bonus(const Layout& layout, int houses_in, int ends_at_once, int ends_in, int then_waits) {
    scr_script_delayed(this, houses_in, [this, &layout] { build(layout); });
    popularity_is_due = statue.as<obj_zidoduduru_statue>()->is_popular();
    alarm[0] = popularity_is_due ? ends_at_once : ends_in;
    if (popularity_is_due) wave_offset = then_waits;
    return popularity_is_due;
}

void Game::end_bonus() {
    for (obj_zidoduduru_house_single& it : each<obj_zidoduduru_house_single>()) it.close();
    // The flag is cleared as it is read, so a second call pays no second bonus.
    if (std::exchange(popularity_is_due, false)) popularity_bonus();
    next_wave_in = 0;
}

void Game::popularity_bonus() {
    constexpr double margin = 160, bonus = 99;
    snd_play(snd_houses_destroyed);
    snd_play(snd_right);
    // Keeps the words at least 160 from both ends of the arena. The width must be 320 or more, or
    // the limits of the clamp would cross.
    const double at_x = std::clamp(daroz->myxcenter, xorig + margin, xorig + width - margin);
    make<obj_zidoduduru_perfect_popularity>(at_x, daroz->y + 30)->depth = depth - 900000;
    score_change(bonus);
}

// Returns true just for the fall that brings perfect_counter to 0. Each fall in time renews
// perfect_timer: with a counter of 3, the third one returns true. Once the timer has run out,
// falls no longer count.
bool Game::house_falls() {
    constexpr int until_next = 15;  // frames
    if (perfect_timer == 0) return false;
    perfect_timer = until_next;
    return --perfect_counter == 0;
}

// --- The last ending -----------------------------------------------------------------------------------------------------------------------------

void Game::last_words() {
    constexpr struct {
        Text text;
        int in, shown_for;
        bool skippable;
    } words[] = {{{"* WOW! YOU GUYS BEAT THEM ALL!!! I CAN'T BELIEVE IT!", "arena_all_beaten_1"}, 80, 82, true},
                 {{"* I'M GOING TO GIVE YOU GUYS A MASSIVE BONUS AFTER THIS!", "arena_all_beaten_2"}, 160, 82, true},
                 {{"* GET OUT YOUR WALLETS! THIS TIME, I'M GONNA GIVE YOU", "arena_all_beaten_3"}, 240, 54, false},
                 {{"* WHAT THE HECK!?!?!?", "arena_all_beaten_4"}, 350, 60, true}};
    constexpr int creaks_at = 294, ball_comes_at = 410, for_good = 9999;
    // Set before the enemies are beaten, so a check_enemies() call on the way can start neither
    // this ending again nor another wave.
    ending_type = all_beaten;
    beat_all_enemies();
    forget_plans();
    next_wave_in = -1;
    mus_fade(global::currentsong[1], 60);
    // The times fit together: the third line ends at 240 + 54 = 294, when the creak sounds, and
    // the last one at 350 + 60 = 410, when the object comes.
    for (const auto& [text, in, shown_for, skippable] : words) schedule.shout(text, in, shown_for, skippable);
    snd_play_delay(this, snd_arena_drop, creaks_at);
    scr_script_delayed(this, ball_comes_at, [this] {
        make<obj_zidoduduru_singlescreen_annoying_object>();
        pan(statue->x, for_good);
    });
}

// --- The short games ------------------------------------------------------------------------------------------------------------------------------

void Game::send_first_fighters() {
    for (int i = 0; i < 4; i++) spawn(randomsign() * (120 + chance::whole(0, 120)), chance::whole(-60, 60), darud, 45 + 15 * i);
}

void Game::send_first_attackers() {
    // Drawn once, so all four come from the same side. send_first_fighters() draws a side for each
    // enemy.
    const int side = randomsign();
    for (int i = 0; i < 4; i++) spawn(side * (180 + chance::whole(0, 60)), chance::whole(-60, 60), melee, 1);
}

// Sends a new enemy at regular intervals, as long as there are fewer than `most`.
void Game::send_attackers() {
    constexpr struct { int every, most; } tower[] = {{24, 3}, {20, 5}, {12, 10}}, last[] = {{32, 0}, {32, 1}, {40, 2}};
    constexpr int first_at = 20;
    if (timer < first_at || channels_change() || (mode != protect_duzazi && mode != last_ring)) return;
    // The row is chosen by difficulty, which must be 1 to 3. At 2, protect_duzazi tries every 20
    // frames while fewer than 5 enemies are counted. The first row of last_ring has a limit of 0,
    // so it sends nobody.
    const auto& [every, most] = (mode == protect_duzazi ? tower : last)[difficulty() - 1];
    if (timer % every != 0 || enemy_count >= most || (mode == last_ring && statue)) return;
    spawn(randomsign() * (180 + chance::whole(0, 60)), chance::whole(-60, 60), mode == protect_duzazi ? melee : red, mode == protect_duzazi ? 16 : 8);
}
