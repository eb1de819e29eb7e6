/*
 * Grades a battle by its turns, hits and TP. Each is measured against its global rank1 value and
 * gets a step from 1, the best, to 5. The sum of the three steps decides both rank and points.
 */
#include "board/battles/grade.hpp"

#include "battle/encounters.hpp"
#include "core/colours.hpp"
#include "show/ranks.hpp"

namespace global {
std::array<int, 31> battlegrade{};
GLOBALS(battlegrade)
}  // namespace global

namespace {

constexpr Text perfect{"S! PERFECT!", "battle_perfect"}, awesome{"A! AWESOME!", "battle_awesome"}, not_bad{"B! NOT BAD!", "battle_not_bad"};

BattleGrade::Row for_turns(int late) {
    if (late <= 0) return {1, perfect, colour::yellow};
    if (late == 1) return {2, awesome, colour::white};
    if (late == 2) return {3, not_bad, colour::lime};
    if (late == 3) return {4, {"KINDA SLOW!", "battle_kinda_slow"}, colour::magenta};
    // From here on the step stays 5; being later still changes only the words.
    if (late <= 10) return {5, {"VERY SLOW!", "battle_very_slow"}, colour::red};
    return {5, {"BAD CAR!", "battle_bad_car"}, colour::red};
}
BattleGrade::Row for_hurt(int hits) {
    if (hits <= 0) return {1, perfect, colour::yellow};
    if (hits <= 2) return {2, awesome, colour::white};
    if (hits <= 5) return {3, not_bad, colour::lime};
    if (hits <= 7) return {4, {"OUCH!", "battle_ouch"}, colour::magenta};
    if (hits < 20) return {5, {"BIG OUCH!", "battle_big_ouch"}, colour::grey};
    return {5, {"SALESMAN", "battle_salesman"}, colour::red};
}
BattleGrade::Row for_tp(double share) {
    // A share must be clearly above the line: exactly 0.95 still counts as step 2.
    const auto above = [&](double line) { return share > line + tolerance; };
    if (above(0.95)) return {1, perfect, colour::yellow};
    if (above(0.85)) return {2, awesome, colour::white};
    if (above(0.5)) return {3, not_bad, colour::lime};
    if (above(0.2)) return {4, {"SO THIRSTY!", "battle_thirsty"}, colour::magenta};
    return {5, {"SMALL NOSE!", "battle_small_nose"}, colour::grey};
}

// The limits fall from letter to letter, so the last one that fits is the best. A sum of 5 fits up
// to 7 but not 4, which gives A; only 3 gives T.
int rank_of(int tiers) {
    constexpr int worst[] = {15, 11, 10, 7, 4, 3};  // highest sum of the steps for Z, C, B, A, S, T
    int best = rank::Z;
    for (int letter = rank::C; letter <= rank::T; letter++)
        if (tiers <= worst[letter]) best = letter;
    return best;
}

}  // namespace

BattleGrade grade_battle(int turns, int hurt, double tp) {
    BattleGrade it{for_turns(turns - static_cast<int>(global::rank1turns)), for_hurt(hurt - static_cast<int>(global::rank1hurtcount)),
                   for_tp(tp / std::max(1.0, global::rank1tp)), 0, 0};
    const int tiers = it.turns.tier + it.hurt.tier + it.tp.tier;
    it.rank = rank_of(tiers);
    // The best sum, 3, gives 320 points, 5 gives 267 and the worst, 15, gives 0.
    it.points = static_cast<int>(std::round((5 - tiers / 3.0) * 80));
    if (it.rank == rank::T)
        for (BattleGrade::Row* row : {&it.turns, &it.hurt, &it.tp}) *row = {1, {"T!ULTIMATE!", "battle_ultimate"}, colour::orange};
    return it;
}

// Board 2 has the second group of entries; any other number reads the first. `fought` is clamped
// so the copy stays within one board's group.
std::vector<int> ranks_of_board(int board, int fought) {
    const auto first = global::battlegrade.begin() + (board == 2 ? battles_a_board : 0);
    return {first, first + std::clamp(fought, 0, battles_a_board)};
}
