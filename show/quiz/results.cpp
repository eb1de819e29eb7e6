// The last screen: the marks appear one after the other, then the POINTs or PAIN for them.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/quiz.hpp"
#include "fonts.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/host.hpp"
#include "pictures/studio.hpp"
#include "show/quiz/quiz.hpp"
#include "show/quiz/stage.hpp"
#include "show/stage/confetti.hpp"
#include "sounds/answers.hpp"
#include "sounds/board.hpp"
#include "sounds/crowd.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/stage.hpp"

namespace {

// Ties one contestant's index in the answers to the place, sprites and colour used on this screen.
// The order of `looks` differs from that of `Contestant`, so answers are read through `who`, while
// `figures` is indexed by place.
struct Look {
    Contestant who;
    std::string_view name;
    Sprite well, hurt;
    double x;
    Colour tint;
};
// From left to right, also in the marks of a question.
const Look looks[] = {{contestant_daroz, "daroz", spr_board_daroz_walk_down, spr_board_daroz_hurt, 256, rgb(242, 45, 129)},
                      {contestant_rova, "rova", spr_board_rova_walk_down, spr_board_rova_hurt, 304, rgb(6, 191, 191)},
                      {contestant_duzazi, "duzazi", spr_board_duzazi_walk_down, spr_board_duzazi_hurt, 352, rgb(19, 210, 111)}};
constexpr double figures_y = 242;
constexpr int pain = 2, between_marks = 8;

constexpr Text bonus_label = {"BONUS", "quiz_bonus"}, pain_label = {"PAIN", "quiz_pain"};

// The number of pieces grows with the right answers: 6 give 18 from each side, and a perfect 9
// gives 3 * (9 + 10) = 57.
void throw_confetti(double depth, const QuizOutcome& outcome) {
    const auto pop = [&](double x, double y, double aim, int pieces) {
        const Ref<obj_confetti_popper> it = scr_confetti(camerax() + x, cameray() + y, aim, pieces);
        it->topdrop = 1;
        it->start_depth = depth;
        it->maxDepth = depth - 10;
    };
    // A bonus of 0 covers PAIN as well as a result without any effect.
    if (outcome.bonus == 0) {  // a single piece, from a random side
        const bool left = chance::whole(0, 1) == 0;
        return pop(left ? -10 : 650, 400, left ? 20 : 160, 1);
    }
    const int pieces = 3 * (outcome.right + (outcome.perfect ? 10 : 0));
    pop(-10, 440, 20, pieces);
    pop(650, 440, 160, pieces);
}

}  // namespace

// Runs over many frames and only advances the counters and switches that draw_results() reads. The
// outcome comes first, because everything after it depends on it.
Sequence obj_quizsequence::show_results() {
    outcome = outcome_of(judgements);
    global::flag[flag_quiz_right] = outcome.right;
    mus_fade(playing, 30);
    safe_delete(questionwriter);
    // The figures are kept by place, so that hurt() can find them again.
    for (std::size_t i = 0; i < 3; i++) figures[i] = scr_dark_marker_depth(looks[i].x, figures_y, depth - 5, looks[i].well);

    co_await frames(23);
    for (const QuizAnswers& question : judgements)
        for (const Look& it : looks) {
            // The sound and the new mark belong to the same frame. This loop must take the
            // questions and contestants in the same order as draw_results(), or the sound would
            // not fit the mark. Three questions take 9 * 8 = 72 frames.
            snd_play(question[it.who] ? snd_right : snd_wrong);
            marks_shown++;
            co_await frames(between_marks);
        }
    co_await frames(5);
    snd_play(snd_sign_drop);
    shows_bonus = true;
    co_await frames(30);
    throw_confetti(quizzler->depth, outcome);
    snd_play(outcome.bonus > 0 ? snd_game_clear : snd_crickets);
    quizzler->host_pose(outcome.bonus > 0 ? spr_darud_hooray_armsup : spr_darud_pose_podium, outcome.bonus > 0 ? 0 : 4);
    shows_sum = true;
    co_await frames(20);
    // Each hurt() is awaited, so the contestants are hurt one after the other, 10 frames apart.
    for (int i = 0; i < 3; i++)
        if (outcome.hurts[looks[i].who]) co_await hurt(i);
    co_await frames(10);

    // Without a bonus, the callback isn't called at all.
    if (outcome.bonus > 0 && pays) pays(outcome.bonus);
    snd_free_all();
    mus_initloop(outcome.bonus > 0 ? "zuzi_varozaru.ogg" : "tv_results_screen.ogg");
    // The counter also makes the rating blink. The button counts only from 12 on, so a press
    // during the first 11 frames doesn't skip the rating.
    for (rating_shown = 1; rating_shown <= 120 && !(rating_shown > 11 && button1_p()); rating_shown++) co_await frames(1);
    // The stage needs 10 frames to sink, which is the wait that follows. Only then does `con` move
    // on.
    quizzler->con = obj_quizroom::sinks;
    co_await frames(10);
    con = leaves;
}

// Takes a place in `looks`, not a `Contestant`.
Sequence obj_quizsequence::hurt(int place) {
    const Look& it = looks[place];
    const Ref<> figure = figures[static_cast<std::size_t>(place)];
    const Ref<obj_marker_animateOnce> puff = scr_dark_marker_playonce(figure->x, figure->y, spr_board_smokepuff);
    puff->frame_speed = 0.5;
    // One less than the figure's depth, so the puff covers the change of sprite.
    puff->depth = depth - 6;
    figure->sprite = it.hurt;
    scr_shakeobj(figure);
    snd_play(snd_board_hurt);
    if (hurts) hurts(it.name, pain);
    co_await frames(10);
}

void obj_quizsequence::draw_results() const {
    const double left = camerax(), top = cameray();
    const draw::Keep keep;
    draw::sprite(scr_loc_get_sprite("spr_quiz_results"), 0, left + 320, top + 122, {2, 2});
    draw::rectangle(left + 128, top + 168, left + 511, top + 189);
    constexpr int right_mark = 17, wrong_mark = 18, separator = 19;
    constexpr double slot = 22;
    // Three marks for each question and a separator between two questions. Three questions need 11
    // slots, 242 pixels, so the first mark is at left + 200, the first separator at left + 266 and
    // the second question at left + 288.
    const int questions = static_cast<int>(judgements.size()), slots = 4 * questions - 1;
    const double first = left + 320 - slots * slot / 2 + 1;
    for (int question = 0, shown = 0; question < questions; question++) {
        const double x = first + 4 * question * slot;
        if (question > 0) draw::sprite(spr_quiz_answer_cursor, separator, x - slot, top + 170, {2, 2, 0, gameshowblue});
        // `shown` runs on across the questions. With 4 marks shown, the first question has all
        // three and the second only its first.
        for (int i = 0; i < 3 && shown < marks_shown; i++, shown++) {
            const bool right = judgements[static_cast<std::size_t>(question)][looks[i].who];
            draw::sprite(spr_quiz_answer_cursor, right ? right_mark : wrong_mark, x + i * slot, top + 170, {2, 2, 0, looks[i].tint});
        }
    }
    draw::state().font = scr_loc_get_font("8bit");
    draw::state().align = draw::Align::centre;
    if (shows_bonus) {
        draw::text(left + 320, top + 196, bonus_label());
        draw::rectangle(left + 280, top + 214, left + 357, top + 215);
    }
    if (shows_sum) {
        const draw::Keep restores_font;
        if (!outcome.pain) draw::state().font = fnt_8bit;
        // A result with neither bonus nor PAIN appears as "+0".
        draw::text(left + 320, top + 220, outcome.pain ? pain_label() : "+" + std::to_string(outcome.bonus));
    }
    // Visible for 15 of every 30 frames, from 5 to 19. At 0, before the countdown of the rating
    // starts, it is hidden.
    if (rating_shown % 30 >= 5 && rating_shown % 30 < 20) draw::text(left + 320, top + 282, outcome.rating());
}
