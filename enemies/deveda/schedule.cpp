// The order of the knight's attacks: three phases of five turns each, then the third phase again and again. When a fifth of the knight's hit points is
// gone, the Zodivud interrupts them.
#include "battle/bullets/patterns.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/deveda/deveda.hpp"
#include "party/party.hpp"

struct obj_heartmarker;

struct KnightMove {
    const char* name;
    double pattern;
    double invincibility;  // seconds of invincibility after a hit, for global::invc
    BoxWish box{};
    double damage = BulletValues::unset;  // unset: 200
    double second_pattern = 0;            // a second pattern, or 0
};

namespace {

enum Pattern { hunt = 151, vortex = 154, tunnel = 153 };
constexpr double sword_hurts = 206, tunnel_hurts = 62;
constexpr BoxWish lower_box{.y = 190}, wide_box{.xscale = 2.25, .yscale = 1.75}, long_box{.x = 300, .y = 190, .xscale = 3};

constexpr KnightMove stars{"Stars", 98, 1, wide_box}, flurry{"Flurry", 99, 0.4}, rotating_slash{"rotatingslash", 104, 1}, zodivud{"zodivud", 107, 1},
    first_swords{"tracking swords", hunt, 0.4, lower_box, sword_hurts}, tracking_swords{"tracking swords", hunt, 0.4, {}, sword_hurts},
    sword_tunnel{"sword tunnel new", tunnel, 0.14, long_box, tunnel_hurts}, sword_vortex{"sword vortex", vortex, 0.4, {}, sword_hurts, hunt},
    diagonals{"diagonal bullets", 152, 0.4}, combination{"combinationattack", 105, 0.4, {}, sword_hurts},
    slash_and_swords{"rotatingslash", 104, 0.4, {}, BulletValues::unset, hunt}, charge_up_move{"", patterns::none, 1, {.has_box = false, .has_soul = false}};

struct Turn {
    const KnightMove* move;
    int difficulty;
    double frames;  // minimum duration of the bullets
};
constexpr int turns_in_phase = 5;

// Turns after the fifth one are only reached by a debug key, or by `attack` in a play.
const std::vector<Turn> phases[] = {
    {{&stars, 0, 240},
     {&first_swords, 0, 292},
     {&flurry, 0, 350},
     {&sword_tunnel, 0, 330},
     {&rotating_slash, 0, 240},
     {&diagonals, 0, 300},
     {&slash_and_swords, 0, 240},
     {&tracking_swords, 2, 240},
     {&combination, 0, 270}},
    {{&stars, 1, 240}, {&flurry, 1, 350}, {&sword_tunnel, 3, 360}, {&sword_vortex, 3, 300}, {&rotating_slash, 1, 240}},
    {{&stars, 2, 240}, {&flurry, 3, 350}, {&tracking_swords, 3, 300}, {&sword_tunnel, 4, 330}, {&rotating_slash, 2, 240}},
};
const Turn before_zodivud[] = {{&rotating_slash, 2, 240}, {&charge_up_move, 1, 240}, {&zodivud, 0, 240}};

constexpr int last_phase = 3;
constexpr double highest_damage_share = 0.35, damage_share_after_zodivud = 0.4;

}  // namespace

bool obj_deveda_enemy::uses(double pattern) const { return move && same(move->pattern, pattern); }

void obj_deveda_enemy::next_turn() {
    const auto take = [this](const Turn& turn) {
        move = turn.move;
        difficulty = turn.difficulty;
        move_frames = turn.frames;
    };
    if (phase == zodivud_phase) {
        phase4turn++;
        if (phase4turn == last_attack && rotatingslash3used) phase4turn = gathering_strength;
        take(before_zodivud[std::min<int>(phase4turn, zodivud_turn) - 1]);
        if (phase4turn < zodivud_turn) return;
        damagereduction = damage_share_after_zodivud;
        haveusedfinale = true;
        phase = last_phase;
        return;
    }
    phaseturn++;
    if (scr_debug() && overrideAttack > 0) phaseturn = overrideAttack;
    const std::vector<Turn>& turns = phases[phase - 1];
    if (phaseturn <= static_cast<int>(turns.size())) take(turns[static_cast<std::size_t>(phaseturn - 1)]);
    if (phaseturn != turns_in_phase) return;
    phaseturn = 0;
    if (phase == last_phase) rotatingslash3used = true;
    else phase++;
}

// Finds the turn for the single attack that a play wants, if possible with the difficulty that the play has set.
void obj_deveda_enemy::choose_single_attack() {
    const Turn* found = nullptr;
    const auto look_at = [&](const Turn& turn) {
        const bool fits = !found || (turn.difficulty == difficulty && found->difficulty != difficulty);
        if (fits && same(turn.move->pattern, global::onlyattack)) found = &turn;
    };
    for (const std::vector<Turn>& turns : phases) std::ranges::for_each(turns, look_at);
    std::ranges::for_each(before_zodivud, look_at);
    move = found ? found->move : nullptr;
    move_frames = found ? found->frames : 300;
}

Attack obj_deveda_enemy::attack() {
    if (global::onlyattack >= 0) choose_single_attack();
    else next_turn();
    if (damagereduction < highest_damage_share - tolerance) damagereduction += 0.01;
    if (!move) return {.name = "practice", .pattern = global::onlyattack, .frames = move_frames};
    // The swords come from the right, so the soul starts in the left half of the box.
    if (uses(tunnel)) make<obj_heartmarker>(camerax() + long_box.x - 40, cameray() + long_box.y - 8);
    return {.name = move->name, .pattern = move->pattern, .frames = move_frames, .box = move->box};
}

void obj_deveda_enemy::attack_begins(Ref<obj_dbulletcontroller> first) {
    destroy_all<obj_heartmarker>();
    aoedamage = false;
    first->difficulty = difficulty;
    if (!move) return;
    const auto set = [this](Ref<obj_dbulletcontroller> it, int level) {
        it->difficulty = level;
        if (!same(move->damage, BulletValues::unset)) it->damage = move->damage;
    };
    global::invc = move->invincibility;
    set(first, difficulty);
    if (move->second_pattern > 0) {
        const Ref<obj_dbulletcontroller> swords = scr_bulletspawner(*this, move->second_pattern);
        set(swords, 0);
        swords->damage = sword_hurts;
    }
    if (move == &charge_up_move) chargeupcon = charging;
    if (move == &stars && phase == 1) warn_of_stars();
}
