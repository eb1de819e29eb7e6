// The results after a replay: the statistics, the score, and a rank for the score alone.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "save/summaries.hpp"
#include "show/evaluation.hpp"
#include "show/ranks.hpp"
#include "sounds/answers.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"
#include "sounds/menu.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"
#include "text/messages.hpp"

namespace {

constexpr int a_row = 14;                                  // frames from one row to the next
constexpr int roll_at = 14, rank_at = 54, prompt_at = 82;  // frames after the score is counted
constexpr int sparkles_after = 5;                          // frames until a record's sound
// Not shorter than sparkles_after: a held button skips only once rtimer is past this many frames,
// and by then a record's sound has played.
constexpr int holds_for = 5;                               // frames until the menu button can skip a row
constexpr double counts_at_least = 100;                    // points of the score, before the menu button can skip the rest
constexpr double title_row = 1.25, first_statistic = 2.25, letter_row = 7.4, prompt_row = 9.75;
using enum draw::Align;

}  // namespace

// Each call moves rtimer on by one frame and draws what that time allows: the rows, then the
// counting score, then the rank and the prompt. The early returns keep the later stages back until
// the score has reached its target.
void obj_round_evaluation::replay_results() {
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("8bit_mixed");
    // The extra row is the score's own. With 3 statistics and first_row 28, the statistics appear
    // at 28, 42 and 56, the score at 70, and counting starts at 84.
    const int first_row = played->first_row, count_at = first_row + (static_cast<int>(round.statistics.size()) + 1) * a_row;
    if (rtimer < 1) snd_play(snd_impact), shakes = 12;
    rtimer++;
    const double last = rtimer < first_row ? 0 : first_row + std::floor((rtimer - first_row) / a_row) * a_row, next = std::max<double>(first_row, last + a_row);
    // Stops one frame short of the next row, because the rows' sounds need rtimer to equal their
    // frame exactly. With the button held, a row shown at 28 lasts until 34, rtimer jumps to 41,
    // and the next call lands on 42.
    if (rtimer < std::min<double>(next, count_at) - 1 && (button1_p() || (button3_h() && rtimer > last + holds_for))) rtimer = next - 1;

    write_title(title_row, played->title());
    write_replay_rows();
    if (rtimer < count_at) return;
    if (challenge.shown < challenge.target) return count_replay_score();
    wait_for_replay_rank();
    if (waited >= rank_at) show_replay_rank();
    if (waited >= prompt_at) end_replay();
}

// Writes the statistics, and the score below them.
void obj_round_evaluation::write_replay_rows() const {
    const std::size_t rows = round.statistics.size();
    // The pass with i equal to rows writes the score, so round.statistics must not be indexed
    // there.
    for (std::size_t i = 0; i <= rows; i++) {
        const double at = played->first_row + static_cast<double>(i) * a_row, row = first_statistic + static_cast<double>(i);
        const Round::Statistic it = i < rows ? round.statistics[i] : Round::Statistic{{"TOTAL SCORE", "results_total"}, challenge.shown};
        if (same(rtimer, at)) snd_play(snd_popup);
        if (same(rtimer, at + sparkles_after) && it.is_record) snd_play(snd_twinkle);
        if (rtimer < at) break;
        write(140, row, it.label(), left, it.is_record ? colour::white : it.colour);
        write(500, row, it.is_time ? scr_timedisp(it.value * world::frames_per_second) : fmt::format("{}", it.value), right, it.colour);
    }
}

void obj_round_evaluation::count_replay_score() {
    const double before = challenge.shown;
    const bool is_skipped = button1_p() || (button3_h() && before > counts_at_least);
    // The cap makes shown meet target exactly, which ends the counting.
    challenge.shown = is_skipped ? challenge.target : std::min(challenge.target, before + played->step);
    // With a tick of 100, a step from 90 to 110 sounds once, and so does a skip across several
    // hundreds.
    if (std::floor(challenge.shown / played->tick) > std::floor(before / played->tick)) snd_restart(snd_menu_move);
}

void obj_round_evaluation::wait_for_replay_rank() {
    // Goes to the frame before the next milestone, so that the increment below lands on it and the
    // equality checks still fire. A held button takes waited from 0 to 14, 54 and 82 in three
    // calls. Without the break, one call would run through to the last milestone.
    for (const int next : {roll_at, rank_at, prompt_at})
        if (button3_h() && waited < next) {
            waited = next - 1;
            break;
        }
    waited++;
    if (waited == roll_at) snd_play(snd_drumroll);
}

void obj_round_evaluation::show_replay_rank() {
    const std::vector<double>& thresholds = played->replay_thresholds.empty() ? played->thresholds : played->replay_thresholds;
    // The rank is the number of thresholds reached: a score of 350 against 100, 200, 300, 400 and
    // 500 gives 3, the rank A.
    grade.challenge_rank = static_cast<int>(std::ranges::count_if(thresholds, [this](double it) { return challenge.target >= it; }));
    const bool has_rank = challenge.target >= 1 || played->zero_has_rank;
    if (waited == rank_at) cue(grade.challenge_rank);
    if (waited == prompt_at && grade.challenge_rank > rank::Z) report_challenge();
    const std::string letter =
        has_rank ? stringsetsubloc("~1-RANK", "results_letter_rank", rank::letter(grade.challenge_rank)) : stringsetloc("NO RANK", "results_no_rank");
    write_letter(320, 56 + 32 * letter_row, letter, 3);
}

void obj_round_evaluation::end_replay() {
    if (waited == prompt_at) {
        snd_free_all();
        if (grade.challenge_rank > rank::Z) snd_play(snd_crowd_cheer);
        mus_play_ext(grade.challenge_rank > rank::Z ? "nes_intro_extended_part2.ogg" : "tv_changingroom.ogg", true, 0.7);
    }
    if (waited == prompt_at + 1) snd_play(snd_menu_select);
    write(320, prompt_row, stringsetloc("PRESS ANY BUTTON", "results_press"), centre,
          merge_colour(colour::white, colour::yellow, clamp01(0.4 + std::sin(waited * 0.3) / 3)));
    // Once con is results_leave, further presses do nothing, so the score is filed and `over` is
    // called only once.
    if (con >= results_leave || !(button1_p() || button2_p() || button3_p())) return;
    con = results_leave;
    snd_free_all();
    snd_play(snd_menu_select);
    file_best_score();
    if (over) over();
}
