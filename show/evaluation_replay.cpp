// After a replay: what was played, note by note, the score, and a rank for it alone.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "show/evaluation.hpp"
#include "show/ranks.hpp"
#include "sounds/answers.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"
#include "sounds/menu.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"

static constexpr int a_row = 14;                                  // frames
static constexpr int roll_at = 14, rank_at = 54, prompt_at = 82;  // frames after the score is counted
static constexpr int sparkles_after = 5;                          // frames: a record
static constexpr int holds_for = 5;                               // frames of a row before the menu button hurries to the next

static std::string as_time(double seconds) {
    const int all = static_cast<int>(seconds);
    return fmt::format("{}:{:02}:{:02}", all / 3600, all / 60 % 60, all % 60);
}

void obj_round_evaluation::replay_results() {
    enum { left = 0, centre = 1, right = 2 };
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("8bit_mixed");
    const std::vector<double>& lines = played->replay_lines.empty() ? played->lines : played->replay_lines;
    const int first_row = played->first_row, rows = static_cast<int>(round.statistics.size()), score_at = first_row + rows * a_row, count_at = score_at + a_row;
    if (rtimer < 1) snd_play(snd_impact), shakes = 12;
    rtimer++;
    const double last = rtimer < first_row ? 0 : first_row + std::floor((rtimer - first_row) / a_row) * a_row, next = std::max<double>(first_row, last + a_row);
    if (rtimer < std::min<double>(next, count_at) - 1 && (button1_p() || (button3_h() && rtimer > last + holds_for))) rtimer = next - 1;

    write_title(1.25, played->title());
    for (int i = 0; i <= rows; i++) {
        const double at = first_row + i * a_row, row = 2.25 + i;
        const Round::Statistic it =
            i < rows ? round.statistics[static_cast<std::size_t>(i)] : Round::Statistic{{"TOTAL SCORE", "results_total"}, challenge.shown};
        if (same(rtimer, at)) snd_play(snd_popup);
        if (same(rtimer, at + sparkles_after) && it.is_record) snd_play(snd_twinkle);
        if (rtimer < at) break;
        write(140, row, it.label(), left, it.colour);
        write(500, row, it.is_time ? as_time(it.value) : fmt::format("{}", it.value), right, it.colour);
    }
    if (rtimer < count_at) return;
    if (challenge.shown < challenge.target) {
        const double before = challenge.shown;
        challenge.shown = button1_p() || button3_h() ? challenge.target : std::min(challenge.target, before + played->step);
        if (std::floor(challenge.shown / played->tick) > std::floor(before / played->tick)) snd_play(snd_menu_move);
        return;
    }
    for (const int next : {roll_at, rank_at, prompt_at})
        if (button3_h() && waited < next) {
            waited = next - 1;
            break;
        }
    waited++;
    if (waited == roll_at) snd_play(snd_drumroll);
    if (waited < rank_at) return;
    grade.challenge = static_cast<int>(std::ranges::count_if(lines, [this](double line) { return challenge.target >= line; }));
    const bool has_rank = challenge.target >= 1 || played->zero_has_rank;
    if (waited == rank_at) cue(grade.challenge);
    if (waited == prompt_at && grade.challenge > rank::Z) report_challenge();
    draw::state().align = draw::Align::centre;
    const std::string letter = has_rank ? rank::letter(grade.challenge) + "-" + stringsetloc("RANK", "results_rank") : "NO RANK";
    draw::text(camerax() + 320, cameray() + 56 + 32 * 7.4, letter, {.xscale = 3, .yscale = 3}, {colour::yellow, colour::yellow, colour::white, colour::white},
               1);
    if (waited < prompt_at) return;
    if (waited == prompt_at) {
        snd_free_all();
        if (grade.challenge > rank::Z) snd_play(snd_crowd_cheer);
        mus_play_ext(grade.challenge > rank::Z ? "nes_intro_extended_part2.ogg" : "tv_changingroom.ogg", true, 0.7);
    }
    if (waited == prompt_at + 1) snd_play(snd_menu_select);
    write(320, 9.75, stringsetloc("PRESS ANY BUTTON", "results_press"), centre,
          merge_colour(colour::white, colour::yellow, clamp01(0.4 + std::sin(waited * 0.3) / 3)));
    if (con >= they_leave || !(button1_p() || button2_p() || button3_p())) return;
    con = they_leave;
    snd_play(snd_menu_select);
    file_best_score();
    if (over) over();
}
