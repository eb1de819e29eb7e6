// Daroz and Duzazi answer by themselves. Until they have chosen, Daroz's mark usually follows Rova's, and Duzazi's stays in its row. Then each mark
// walks to the chosen answer, and is locked in there.
//
// Before Rova has answered, they choose their own guess after some time. Afterwards they choose Rova's answer, unless the question says otherwise,
// and are locked in just before the time is over at the latest. In the encore they only answer after Rova.
#include "core/sounds.hpp"
#include "pictures/heroes.hpp"
#include "show/quiz/quiz.hpp"
#include "show/quiz/stage.hpp"
#include "sounds/menu.hpp"

namespace {

constexpr int daroz_idles = 10, daroz_strolls = 5, duzazi_idles = 10;  // one less than the frames from one row to the next
constexpr int daroz_in_any_case = 5, duzazi_in_any_case = 2;           // frames before the clock runs out

int step_towards(int row, int target, bool short_way) {
    if (short_way && std::abs(row - target) == 3) return target;
    return row + (row < target) - (row > target);
}

void go_for(QuizMark& it, int answer) {
    it.choice = QuizMark::walks_to_answer;
    it.target = answer;
    it.has_begun = false;
}

int guess_or_any(int guess) { return guess == QuizRecord::no_guess ? chance::whole(0, 3) : guess; }

}  // namespace

void obj_quizsequence::reset_partners() {
    restart_daroz();
    restart_duzazi();
}

void obj_quizsequence::restart_daroz() {
    constexpr int before_first_flip = 15;
    daroz_mark = {};
    bored_flips = bored_offset = 0;
    if (darBehavior == is_bored) daroz_mark.timer = before_first_flip;
    if (darBehavior == avoids_rova) daroz_mark.target = row_beside_rova();
}

void obj_quizsequence::restart_duzazi() {
    duzazi_mark = {};
    pondering = ponder();
}

void obj_quizsequence::delay_partners() {
    daroz_mark.follow_delay = chance::whole(8, 14);
    duzazi_mark.follow_delay = chance::whole(15, 20);
}

// Called if Rova's answer came too early to have read the question. If it is wrong, the partners don't copy it.
void obj_quizsequence::early_answer() {
    const auto distrust = [](QuizMark& it) { return it.choice == QuizMark::undecided && (it.choice = QuizMark::guesses, true); };
    const bool is_wrong = !is_right(myanswer), is_vague = quizid == "whattime" && (myanswer == 0 || myanswer == 2);
    if (is_wrong) distrust(duzazi_mark);
    if ((is_wrong || is_vague) && distrust(daroz_mark) && darBehavior == trails_rova) darBehavior = is_bored;
    daroz_guess = guess_or_any(daroz_guess);
    duzazi_guess = guess_or_any(duzazi_guess);
    for (int* wait : {&daroz_wait, &duzazi_wait}) *wait = (*wait - 30) / 5 + 30;
}

void obj_quizsequence::lock(QuizMark& it, double higher) {
    it.is_locked = true;
    choicepitch += higher;
    snd_play(snd_menu_select, 1, choicepitch);
}

// Moves a mark to its target, and locks it in there. `on_its_way`: it is moving already, so there is no first wait.
void obj_quizsequence::walk_to_answer(QuizMark& it, int first_wait, int frames_a_row, bool on_its_way) {
    if (!on_its_way && !std::exchange(it.has_begun, true)) it.timer = first_wait;
    if (--it.timer > 0) return;
    if (it.row == it.target) return lock(it);
    it.row = step_towards(it.row, it.target, false);
    it.timer = frames_a_row;
}

void obj_quizsequence::wander(QuizMark& it, bool short_way, int frames_a_row) const {
    it.timer--;
    if (it.timer >= 0 || it.row == it.target) return;
    it.row = step_towards(it.row, it.target, short_way);
    it.timer = frames_a_row;
}

// --- Daroz -------------------------------------------------------------------------------------------------------------------

void obj_quizsequence::daroz_turn() {
    if (daroz_mark.is_locked || (board4 && con == judges && myanswer < 0)) return;
    const int before = daroz_mark.row;
    if (daroz_mark.choice == QuizMark::undecided && daroz_knows) daroz_mark.choice = QuizMark::guesses;
    if (con == judges && countdown <= daroz_in_any_case && myanswer >= 0) {
        lock(daroz_mark);
    } else if (daroz_mark.choice == QuizMark::walks_to_answer) {
        walk_to_answer(daroz_mark, 10, 7, darBehavior == trails_rova && daroz_mark.row != daroz_mark.target);
    } else if (con == judges && daroz_mark.choice == QuizMark::undecided) {
        if (quizid == "puppetshow" || daroz_remarks_on_answer()) return;
        go_for(daroz_mark, menurow);
    } else if (con == judges || (commenttimer >= daroz_wait && daroz_guess != no_guess)) {
        go_for(daroz_mark, guess_or_any(daroz_guess));
    } else if (darBehavior == is_bored) {
        flip_about();
    } else {
        if (daroz_mark.follow_delay > 0 && --daroz_mark.follow_delay == 0) {
            if (darBehavior == trails_rova) daroz_mark.target = duzBehavior == ponders ? duzazi_mark.row : menurow;
            if (darBehavior == avoids_rova) daroz_mark.target = row_beside_rova();
        }
        wander(daroz_mark, true, darBehavior == idles ? daroz_idles : daroz_strolls);
    }
    if (daroz_mark.row != before) {
        snd_play(snd_menu_move, 0.6, 0.9);
        quizzler->daroz.press(3);
    }
    if (!daroz_mark.is_locked) return;
    quizzler->daroz.press(4);
    if (quizid == "ax") quizzler->daroz.pose(spr_daroz_pose);  // she has no doubts
}

// Daroz comments on Rova's answer. Returns true if that has settled what she does.
bool obj_quizsequence::daroz_remarks_on_answer() {
    if (quizid == "vadar" && menurow == 0) {
        remark("daroz", {"You? Dream on.", "quiz_dream_mocked"});
        daroz_mark.choice = QuizMark::guesses;
        return true;
    }
    if (quizid == "forest" && menurow == 3) {
        remark("daroz", {"NOBODY?! I'd hear it!", "quiz_forest_mocked"});
        go_for(daroz_mark, daroz_guess);
        return true;
    }
    if (quizid == "forest" && menurow != 2) remark("daroz", {"Sure. Trees gossip.", "quiz_forest_agreed"});
    if (quizid == "favfood") remark("daroz", {"You'd know. It's your mouth.", "quiz_food_deferred"});
    return false;
}

int obj_quizsequence::row_beside_rova() const {
    const int row = chance::whole(0, 1);
    return row == menurow ? row + 1 : row;
}

// A bored Daroz moves her mark up and down, faster and faster, and then locks in a random answer.
void obj_quizsequence::flip_about() {
    constexpr int most_flips = 33, last_wait = 27;
    if (--daroz_mark.timer > 0) return;
    if (bored_flips >= most_flips) {
        daroz_mark.row = chance::whole(0, 2);
        return lock(daroz_mark, 0);  // without a higher pitch
    }
    daroz_mark.row = ++bored_flips % 2;
    const int next = bored_flips + 1, beat = next < 10 ? 15 : next < 20 ? 12 : 5;
    const int offset = std::clamp(bored_offset + chance::whole(-1, 1), -1, 1);
    daroz_mark.timer = bored_flips >= most_flips ? last_wait : beat + offset - std::exchange(bored_offset, offset);
}

// --- Duzazi ------------------------------------------------------------------------------------------------------------------

void obj_quizsequence::duzazi_turn() {
    if (duzazi_mark.is_locked || (board4 && con == judges && myanswer < 0)) return;
    const int before = duzazi_mark.row;
    if (con == judges && countdown <= duzazi_in_any_case && myanswer >= 0) {
        lock(duzazi_mark);
    } else if (duzazi_mark.choice == QuizMark::walks_to_answer) {
        walk_to_answer(duzazi_mark, duzazi_mark.row == duzazi_mark.target && duzazi_mark.row == myanswer ? 15 : 12, 12);
    } else if (quizid == "cable" && con == answers && commenttimer == 150) {
        duzazi_mark.target = 1;
    } else if (quizid == "puppetshow") {
        return;
    } else if (con == judges && (board4 || duzazi_mark.choice == QuizMark::guesses || (quizid == "vadar" && menurow == 0))) {
        go_for(duzazi_mark, guess_or_any(duzazi_guess));
    } else if (con == judges) {
        go_for(duzazi_mark, menurow);
    } else if (commenttimer >= duzazi_wait) {
        go_for(duzazi_mark, duzazi_guess == no_guess ? menurow : duzazi_guess);
    } else if (duzBehavior == ponders) {
        pondering.step();
    } else {
        if (duzazi_mark.follow_delay > 0 && --duzazi_mark.follow_delay == 0 && duzBehavior == follows_rova) duzazi_mark.target = menurow;
        wander(duzazi_mark, false, duzazi_idles);
    }
    if (duzazi_mark.row != before) {
        snd_play(snd_menu_move, 0.6, 1.1);
        quizzler->duzazi.press(6);
    }
    if (duzazi_mark.is_locked) quizzler->duzazi.press(8);
}

// Duzazi's mark goes to a random answer first, then in most cases to the right one, and is locked in there.
Sequence obj_quizsequence::ponder() {
    constexpr int hesitates = 40;
    const auto is_there = [this] { return duzazi_mark.row == duzazi_mark.target; };
    duzazi_mark.target = chance::whole(0, 3);
    for (; !is_there(); co_await frames(1)) wander(duzazi_mark, false, duzazi_idles);
    const int idea = chance::whole(0, 7);
    duzazi_mark.target = idea > 2 && is_right(correctanswer) ? std::min(correctanswer, 3) : idea % 4;
    for (; !is_there(); co_await frames(1)) wander(duzazi_mark, false, duzazi_idles);
    co_await frames(hesitates);
    lock(duzazi_mark);
}
