// A quiz from its title to its end. The states are checked in order, so that the next one can begin within the same frame.
#include "show/quiz/quiz.hpp"

#include <algorithm>
#include <numeric>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/letters.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/quiz.hpp"
#include "pictures/host.hpp"
#include "show/bubbles.hpp"
#include "show/quiz/balloon.hpp"
#include "show/quiz/question_writer.hpp"
#include "show/quiz/stage.hpp"
#include "show/stage/confetti.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/menu.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"

namespace {

// Plays a quiz as a chain of states: `con` names the present one, and step() runs down the list
// once a frame, so a state that ends can hand over to the next at once. A question passes from
// title to typing, answers, judgement and reaction, then back to the title with the next index or
// on to the results. Several states share `timer` and `scene`, so a change of `con` has to leave
// both as the next state expects them. `quiz_index` picks the question as well as its row in
// `judgements`.
constexpr int title_lasts = 60, stage_rises_at = 45, pause_between = 5, next_question_after = 15;  // frames
constexpr int usual_time = 360, short_time = 150;                                                  // frames for an answer
constexpr int first_fast = 15, last_fast = 19;
// Confirm works from frame 10 on, and up to frame 14 the answer still counts as early in
// lock_in().
constexpr int no_answer_yet = 10;      // frames in which confirm does nothing
constexpr int too_short_to_read = 14;  // frames
// The first judgement falls at 20. The timer then drops by 12 to 8, so the other two follow 12
// frames apart, as if at 32 and 44.
constexpr int judged_at = 20, between_judgements = 12;
constexpr double writer_x = 146, writer_y = 82;

bool is_fast(int question) { return question >= first_fast && question <= last_fast; }

}  // namespace

obj_quizsequence::obj_quizsequence() {
    depth = layer::flat;
    global::flag[flag_quiz_right] = 0;
}

int obj_quizsequence::total_correct() const {
    int sum = 0;
    for (const QuizAnswers& question : judgements) sum += static_cast<int>(std::ranges::count(question, true));
    return sum;
}

// at() throws until begin() has sized the list, so nothing may ask for the answers before the
// first step.
QuizAnswers& obj_quizsequence::current_answers() { return judgements.at(static_cast<std::size_t>(quiz_index)); }

void obj_quizsequence::step() {
    // The setup waits for the first step because the caller fills in `quizQs`, `board4` and the
    // callbacks after the quiz has been created.
    if (!std::exchange(has_begun, true)) begin();
    if (scr_debug()) debug_keys();
    show_lights();
    if (con == title) wait_for_question();
    if (con == asks) ask();
    if (con == types) type_out();
    if (con == answers) let_answer();
    if (con == judges) judge();
    if (con == reacts) react();
    if (con == moves_on && ++timer >= next_question_after) next_question();
    if (con == results) scene.step();
    if (con == leaves) leave();
}

void obj_quizsequence::begin() {
    if (quizQs.empty()) quizQs = {quizno};
    judgements.resize(quizQs.size());
    quizno = quizQs.front();
    scr_quiztext(*this, quizno);
    if (!board4) snd_free_all();
    song = snd_init(board4 ? "board_4_challenge.ogg" : "TV_GAME.ogg");
    snd_play(snd_board_start);
}

// --- A question ----------------------------------------------------------------------------------------------------------------

void obj_quizsequence::wait_for_question() {
    timer++;
    // `quizzler` also marks that the stage is up: for later questions the timer restarts at 55,
    // past this point, and neither the stage nor the music may begin twice.
    if (timer >= stage_rises_at && !quizzler) {
        quizzler = make<obj_quizroom>();
        if (board4) quizzler->colour = rgb(255, 110, 120);
        playing = mus_loop(song);
    }
    if (timer < title_lasts) return;
    con = asks;
    timer = 0;
}

void obj_quizsequence::ask() {
    msgset(0, question);
    global::typer = style_of::board;
    questionwriter = make<obj_writer_quiz>(camerax() + writer_x, question_top() + writer_y);
    questionwriter->depth = depth;
    if (is_fast(quizno)) questionwriter->shake = 0.505;
    timelimit = is_fast(quizno) ? short_time : usual_time;
    con = types;
}

void obj_quizsequence::type_out() {
    timer++;
    // Whichever comes first ends the typing: the writer reaching its end, or as many frames as the
    // question has letters plus 4. A text of 30 letters takes 34 frames at most.
    if (timer < static_cast<int>(letters_of(question).size()) + 4 && !questionwriter->reachedend) return;
    con = answers;
    timer = 0;
    countdown = timelimit;
}

// --- Answers -------------------------------------------------------------------------------------------------------------------

void obj_quizsequence::let_answer() {
    commenttimer++;
    if (!paused) countdown--;
    show_remarks();
    if (quizid == "puppetshow") {
        if (commenttimer == 1) scene = cancelled_show();
        scene.step();
        if (con != answers) return;
    }
    nudge_to_answer();
    if (paused) return;
    // The short circuit keeps the mark still while `movelock` is set, and confirm is refused along
    // with it.
    const bool is_free = !movelock && !move_mark();
    daroz_turn();
    duzazi_turn();
    if (is_free && button1_p() && myanswer < 0 && commenttimer >= no_answer_yet) lock_in();
    if (con == answers && countdown <= 0) con = judges, timer = 0;
}

void obj_quizsequence::show_remarks() {
    constexpr double host_x = 480, host_y = 100, tail = 64;
    for (QuizRemark& it : remarks) {
        if (it.shown || commenttimer < it.from) continue;
        it.shown = true;
        if (it.who == QuizRemark::host) {
            scr_darudbubble(it.text, host_x, host_y, it.lifetime, true, quizzler->darud, tail);
            continue;
        }
        const std::string_view who = it.who == QuizRemark::daroz ? "daroz" : "duzazi";
        scr_couchclear(who);
        scr_couchtalk(it.text, who, obj_couchwriter::nobody, it.lifetime);
    }
}

// Returns true if Rova's mark has moved. It can't be locked in within the same frame.
bool obj_quizsequence::move_mark() {
    const int way = down_p() ? 1 : up_p() ? -1 : 0;
    if (way == 0) return false;
    // The 4 keeps the sum from going negative: up from row 0 gives (0 - 1 + 4) % 4 = 3, the last
    // row.
    menurow = (menurow + way + 4) % 4;
    delay_partners();
    quizzler->rova.press(4);
    snd_play(snd_menu_move);
    return true;
}

void obj_quizsequence::lock_in() {
    close_balloons();
    quizzler->rova.press(4);
    snd_play(snd_menu_select, 1, choicepitch);
    choicepitch += 0.1;
    myanswer = menurow;
    if (commenttimer <= too_short_to_read) early_answer();
    // Here the answer is kept but doesn't end the state: cancelled_show() runs on and does that
    // itself.
    if (quizid == "puppetshow") return;
    con = judges;
    timer = 0;
}

// --- Judging ---------------------------------------------------------------------------------------------------------------------

void obj_quizsequence::judge() {
    if (scene_runs) {
        scene.step();
        scene_runs = !scene.over();
        return;
    }
    daroz_turn();
    duzazi_turn();
    const bool all_are_locked = daroz_mark.is_locked && duzazi_mark.is_locked;
    // Rova may be finished long before the partners, so the clock runs on for them. At 0, whoever
    // isn't locked goes without an answer.
    if (!all_are_locked && countdown > 0) return void(countdown--);
    if (++timer < judged_at) return;
    // The exchange lets this happen once. With the timer put back to 19, the first frame after the
    // scene reaches 20 and judges Duzazi, by the answer that the scene may have changed.
    if (quizid == "dizura" && std::exchange(extra, false)) {
        scene = name_the_kid();
        scene_runs = true;
        timer = judged_at - 1;
        return;
    }
    if (judge_next()) return void(timer -= between_judgements);
    // react() follows within this frame, so the new scene has to be in place by then.
    con = reacts;
    scene = reaction();
    remarks.clear();
}

// Judges the contestants in the order Duzazi, Daroz, Rova. Returns false after the last one.
bool obj_quizsequence::judge_next() {
    const Contestant who = subcon == 0 ? contestant_duzazi : subcon == 1 ? contestant_daroz : contestant_rova;
    const int answer = who == contestant_rova    ? myanswer
                       : who == contestant_daroz ? (daroz_mark.is_locked ? daroz_mark.row : -1)
                       : duzazi_mark.is_locked   ? duzazi_mark.row
                                                 : -1;
    const bool right = current_answers()[who] = is_right(answer);
    snd_play(right ? snd_right : snd_wrong);
    (who == contestant_rova ? quizzler->rova : who == contestant_daroz ? quizzler->daroz : quizzler->duzazi).hear(right);
    // This has to come before `subcon` goes up, as pose_at_judgement() reads it as the index of
    // the one just judged: 0 for Duzazi, 2 for Rova.
    pose_at_judgement();
    return ++subcon < 3;
}

void obj_quizsequence::show_lights() {
    if (!quizzler) return;
    const auto judged = [this](Contestant who) { return current_answers()[who] ? QuizPodium::right : QuizPodium::wrong; };
    const auto chosen = [](bool is_locked) { return is_locked ? QuizPodium::chosen : QuizPodium::idle; };
    if (con > reacts) return;
    quizzler->duzazi.light(subcon > 0 ? judged(contestant_duzazi) : chosen(duzazi_mark.is_locked));
    quizzler->daroz.light(subcon > 1 ? judged(contestant_daroz) : chosen(daroz_mark.is_locked));
    quizzler->rova.light(subcon > 2 ? judged(contestant_rova) : chosen(con == judges && myanswer >= 0));
    if (con < answers && (down_h() || up_h() || button1_h())) quizzler->rova.press(2);  // Rova presses too early
    if (con > judges || host_rests_in == 0) return;
    // The rest runs down during the title and the typing. Once the answers are up it is cut to 0,
    // so the podium pose comes with them at the latest.
    host_rests_in = con < answers ? host_rests_in - 1 : 0;  // the host stands still while they answer
    if (host_rests_in == 0) quizzler->host_pose(spr_darud_pose_podium, 3);
}

// --- The next question -------------------------------------------------------------------------------------------------------------

void obj_quizsequence::react() {
    timer++;
    scene.step();
    // punish() has to change `con` before it ends: while that is still `reacts`, a finished scene
    // would start the punishment over.
    if (!scene.over() || con != reacts) return;
    paused = false;
    if (board4) {  // the answers stay visible meanwhile
        scene = punish();
        return scene.step();
    }
    timer = 0;
    if (!is_last()) return void(con = moves_on);
    show_outcome();
}

void obj_quizsequence::show_outcome() {
    con = results;
    picture = {};
    scene = show_results();
}

void obj_quizsequence::next_question() {
    // This copy is taken first, as current_answers() looks at another row once `quiz_index` has
    // gone up.
    const QuizAnswers last = current_answers();
    const bool went_well = last[contestant_rova] || std::ranges::count(last, true) >= 2;
    safe_delete(questionwriter);  // before the title is drawn
    quiz_index++;
    con = title;
    timer = title_lasts - pause_between;
    menurow = commenttimer = ktimer = subcon = flashtimer = 0;
    myanswer = -1;
    movelock = false;
    choicepitch = 0.9;
    quizzler->take_usual_poses();
    quizno = quizQs.at(static_cast<std::size_t>(quiz_index));
    scr_quiztext(*this, quizno);
    reset_partners();
    remark("darud", {"Next question!", "quiz_next"}, 30);
    quizzler->host_pose(spr_darud_pose_podium, went_well ? 2 : 4);
    host_rests_in = 50;
}

void obj_quizsequence::leave() {
    close_balloons();
    // The encore's quiz ends just its own song here, and leaves the player and the other sounds as
    // they are.
    if (board4) {
        snd_free(song);
        return destroy();
    }
    free_player(*this);
    snd_free_all();
    if (over) over();
    destroy();
}

void obj_quizsequence::clean_up() {
    safe_delete(questionwriter);
    safe_delete(quizzler);
    for (const Ref<>& figure : figures) safe_delete(figure);
    destroy_all<obj_confetti_overworld>();
}

// --- Its questions -------------------------------------------------------------------------------------------------------------------

// In debug mode, a key that is held during the setup selects the first question: 4 to 8, or 1 to 5 on the number pad.
static int scr_quizdebug(int start) {
    constexpr int pad_1 = 97, keys = 5, questions_apart = 3;
    if (!scr_debug()) return start;
    // There is no break, so of several held keys the highest wins. Key 6 gives i = 2 and thus
    // question 6.
    for (int i = 0; i < keys; i++) {
        if (!tavik_kb_check('4' + i) && !tavik_kb_check(pad_1 + i)) continue;
        start = i * questions_apart;
        note("Starting question overriden ({})", start);
    }
    return start;
}

void scr_quizsetup(int count, int start, int end, bool shuffle) {
    if (!shuffle) start = scr_quizdebug(start);
    // With shuffle the pool includes both ends, 28 numbers for 0 to 27. Without it, `end` is
    // ignored.
    std::vector<int> numbers(static_cast<std::size_t>(shuffle ? end - start + 1 : count));
    std::iota(numbers.begin(), numbers.end(), start);
    if (shuffle) {
        // Each place, from the last down to the second, swaps with one at or before it. Numbers
        // are neither lost nor doubled, so no question comes twice.
        for (std::size_t i = numbers.size(); i > 1; i--)
            std::swap(numbers[i - 1], numbers[static_cast<std::size_t>(chance::whole(0, static_cast<int>(i) - 1))]);
        // The minimum matters when `count` exceeds the pool: resize() would otherwise fill up with
        // zeros, each of them question 0.
        numbers.resize(std::min(numbers.size(), static_cast<std::size_t>(count)));
    }
    // This has to reach the quiz before its first step, as begin() sizes `judgements` to the list
    // only once.
    for (obj_quizsequence& quiz : each<obj_quizsequence>()) quiz.quizQs = numbers;
}
