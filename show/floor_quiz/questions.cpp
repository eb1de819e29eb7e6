/*
 * Builds the list of questions for a set. Each question carries its text, two answers, the right
 * letter and its time, so the quiz screen can show and judge it without knowing the set. Sets A
 * and B have a fixed order, though B reads the ranks from the flags. Set C draws new questions at
 * each call, so the result has to be kept for the length of a quiz.
 */
#include "show/floor_quiz/questions.hpp"

#include <fmt/format.h>

#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/one_of.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "show/ranks.hpp"

namespace {

// The screen divides by these when it draws the time that is left, so none may be zero.
constexpr int time_for_easy = 240, time_for_personal = 180, time_in_a_hurry = 50, time_of_a_blink = 40;

std::vector<FloorQuestion> about_the_show() {
    return {{stringsetloc("WHAT DOES A C-RANK WIN IN OUR SHOW?", "floor_quiz_prize"), stringsetloc("A CAR", "floor_quiz_prize_a"),
             stringsetloc("WATER", "floor_quiz_prize_b"), 'B', time_for_easy},
            {stringsetloc("WHO POURS THE JUICE IN THE GREEN ROOM?", "floor_quiz_bar"), stringsetloc("DAVI", "floor_quiz_bar_a"),
             stringsetloc("DAVO", "floor_quiz_bar_b"), 'A', time_for_easy}};
}

// The wrong rank always differs from the right one.
std::vector<FloorQuestion> about_you_all() {
    const std::string real = scr_get_rank_letter(flag_board_rank + 0), other = scr_get_rank_letter(flag_board_rank + 1);
    // If both ranks are A, the wrong answer becomes B; if both are B, it becomes C. If they
    // differ, the other rank is used as it is.
    std::string fake = real == other ? stringsetloc("B", "floor_quiz_rank_b") : other;
    if (fake == real) fake = stringsetloc("C", "floor_quiz_rank_c");
    return {{stringsetloc("HOW DO YOU SPELL THE KID WHO NEVER TALKS?", "floor_quiz_name"), stringsetloc("ROVA", "floor_quiz_name_a"),
             stringsetloc("ROVE", "floor_quiz_name_b"), 'A', time_for_personal},
            {stringsetloc("YOUR RANK ON THE FIRST BOARD?", "floor_quiz_rank"), fake, real, 'B', time_for_personal}};
}

bool heads() { return chance::whole(0, 1) == 0; }

FloorQuestion compare_numbers() {
    const int a = chance::whole(0, 999), b = chance::whole(0, 999);
    const bool bigger = heads();
    // With 120 and 45 and the smaller one wanted, a < b is false, so B is right.
    return {bigger ? stringsetloc("WHICH IS BIGGER?", "floor_quiz_bigger") : stringsetloc("WHICH IS SMALLER?", "floor_quiz_smaller"), fmt::format("{}", a),
            fmt::format("{}", b), (bigger ? a > b : a < b) ? 'A' : 'B', time_in_a_hurry};
}

FloorQuestion look_at_letters() {
    struct Spelling {
        const char *text, *key;
        char right;
    };
    constexpr Spelling spellings[] = {{"\"ANTENNA\" BEGINS WITH...", "floor_quiz_antenna", 'A'},
                                      {"\"BUTTON\" BEGINS WITH...", "floor_quiz_button", 'B'},
                                      {"\"BATHTUB\" ENDS WITH...", "floor_quiz_bathtub", 'B'},
                                      {"\"PIZZA\" ENDS WITH...", "floor_quiz_pizza", 'A'},
                                      {"\"ZUBBEDIBUBBODOBBIDA\" ENDS WITH...", "floor_quiz_made_up_a", 'A'},
                                      {"\"BLORBADABBAZANDABBO\" BEGINS WITH...", "floor_quiz_made_up_b", 'B'}};
    const Spelling& it = chance::one_of(spellings);
    return {stringsetloc(it.text, it.key), "", "", it.right, time_in_a_hurry};
}

std::vector<FloorQuestion> whatever_comes() {
    const bool a = heads(), again = heads();
    const std::string choose_a = again ? stringsetloc("A! TAKE A!", "floor_quiz_take_a") : stringsetloc("CHOOSE A!", "floor_quiz_choose_a"),
                      choose_b = again ? stringsetloc("B! TAKE B!", "floor_quiz_take_b") : stringsetloc("CHOOSE B!", "floor_quiz_choose_b");
    // The first question compares numbers in one case out of four, and otherwise asks for a
    // letter. The second is a plain command, with ten frames less to obey it.
    return {chance::whole(0, 3) == 0 ? compare_numbers() : look_at_letters(), {a ? choose_a : choose_b, "", "", a ? 'A' : 'B', time_of_a_blink}};
}

}  // namespace

std::vector<FloorQuestion> floor_questions(std::string_view set) {
    if (set == "A") return about_the_show();
    if (set == "B") return about_you_all();
    if (set == "C") return whatever_comes();
    // An unknown set gives an empty list, for which has_more() is false from the start.
    return {};
}
