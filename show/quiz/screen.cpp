// The quiz on the television.
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/view.hpp"
#include "pictures/studio.hpp"
#include "show/quiz/question_writer.hpp"
#include "show/quiz/quiz.hpp"
#include "show/quiz/stage.hpp"

namespace {

// With the right and bottom edges below, which are inclusive, the board is 384 by 256 pixels.
constexpr draw::Point board{128, 64};  // its corner on the screen
constexpr double board_right = 511, board_bottom = 319;
constexpr double marks_x = 200, answers_x = 224, answers_y = 192, row_height = 26;
constexpr double clock_y = 282;                  // doesn't touch the contestants' marks in the last row
constexpr int yellow_from = 150, red_from = 75;  // frames left

constexpr double wall_is_higher = 60;  // than the television in front of the couch
constexpr double frame_covers = 8;     // pixels of the wall's upper and lower edge
constexpr Colour red = rgb(136, 34, 34), red_marks = rgb(120, 26, 30), blue_marks = rgb(0, 148, 216), red_rim = rgb(80, 10, 20), blue_rim = rgb(0, 70, 140);

// Relative to answers_top(), not to the board's corner: row 0 is at 192, row 3 at 270.
double row_y(int row) { return answers_y + row * row_height; }

// The font is set before the text is measured, because the box takes its width from it. The box is
// drawn first, so that the text lies on it.
void draw_label(double middle, double y, std::string_view text) {
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("8bit");
    draw::state().align = draw::Align::centre;
    const double half = draw::text_width(text) / 2;
    draw::state().colour = red;
    draw::rectangle(middle - half - 8, y - 2, middle + half + 4, y + 17);
    draw::state().colour = rgb(255, 228, 44);
    draw::text(middle, y, text);
}

}  // namespace

double obj_quizsequence::top() const { return cameray() - (board4 ? wall_is_higher : 0); }
// On the wall the question moves down and the answers move up by the same 8 pixels, so both stay
// clear of the frame. Relative to the camera, that makes -52 for the question and -68 for the
// answers.
double obj_quizsequence::question_top() const { return top() + (board4 ? frame_covers : 0); }
double obj_quizsequence::answers_top() const { return top() - (board4 ? frame_covers : 0); }
Colour obj_quizsequence::background() const { return board4 ? red : gameshowblue; }

// Draws from back to front: wallpaper, answers and marks, question box, picture, text, and the
// dark veil of a pause. The comparisons of `con` rely on the order of its values, so a new state
// must be put in at the right place.
void obj_quizsequence::draw() {
    if (!has_begun) return;
    const draw::Keep keep;
    const double left = camerax(), up = top();
    draw::state().colour = background();
    draw::rectangle(left + board.x, up + board.y, left + board_right, up + board_bottom);
    draw_wallpaper();
    draw::state().colour = colour::white;
    if (con == title) draw_title();
    // The results replace everything that follows, including the veil.
    if (con == results) return draw_results();
    if (con >= answers && con <= moves_on) {
        if (con <= judges) draw_clock();
        draw_answers();
        draw_marks();
    }
    if (questionwriter) draw::sprite(spr_quiz_questionbox, 0, left + board.x + 4, question_top() + board.y + 4, {2, 2});
    if (con >= types) draw_picture();
    if (questionwriter) questionwriter->draw_text();
    if (!paused) return;
    draw::state().colour = colour::black;
    draw::state().alpha = 0.5;
    draw::rectangle(left, up, left + 600, up + 400);
}

// Draws drifting question marks. The television's frame covers the edges.
void obj_quizsequence::draw_wallpaper() {
    constexpr int tile_size = 64, frames_a_pixel = 2;
    const draw::Keep keep;
    // Advances once per drawn frame, so the pattern moves a pixel every 2 frames and repeats after
    // 128. Odd rows are half a tile ahead: at a drift of 40, even rows start at 40 and odd ones at
    // (40 + 32) % 64 = 8.
    const int drift = ++wallpaper / frames_a_pixel % tile_size;
    draw::state().font = scr_loc_get_font("8bit");
    draw::state().colour = board4 ? red_marks : blue_marks;
    for (int row = 0; row < 4; row++)
        for (int column = 0; column < 6; column++)
            draw::text(camerax() + board.x + column * tile_size + (drift + row % 2 * tile_size / 2) % tile_size, top() + board.y + row * tile_size + 8, "?",
                       {2, 2});
}

// The title shrinks to its size, a little too far at first.
void obj_quizsequence::draw_title() const {
    constexpr int frames_to_settle = 9;
    const draw::Keep keep;
    // `rest` falls from 1 to 0 in 9 frames. The zoom starts at 2, is about 0.91 at frame 6, and
    // ends at exactly 1. The cubic term makes it dip below 1 before it settles.
    const double rest = std::max(0.0, 1 - timer / static_cast<double>(frames_to_settle));
    const double zoom = 1 + rest * rest * (2.70158 * rest - 1.70158), x = camerax() + 332, y = top() + 194;
    const std::string text = stringsetloc("QUIZ!", "quiz_title");
    draw::state().font = scr_loc_get_font("8bit");
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
    draw::state().colour = board4 ? red_rim : blue_rim;
    // Four shifted copies make the rim, and the white text then covers their middle. The shift
    // grows with the zoom, so the rim keeps its proportion to the letters.
    for (const auto& [dx, dy] : {std::pair{-1, 0}, {0, -1}, {1, 0}, {0, 1}}) draw::text(x + 6 * zoom * dx, y + 6 * zoom * dy, text, {3 * zoom, 3 * zoom});
    draw::state().colour = colour::white;
    draw::text(x, y, text, {3 * zoom, 3 * zoom});
}

void obj_quizsequence::draw_clock() const {
    const draw::Keep keep;
    // The cast keeps the fraction; `timelimit` must not be 0.
    const double share = static_cast<double>(countdown) / timelimit, left = camerax(), up = answers_top();
    // Rounded to an even number, to fit sprites drawn at double size: a full bar has 346 pixels,
    // half the time 174. At 0 the right edge would lie left of the left one, so no bar is drawn.
    const double length = 2 * std::round(173 * share);
    draw::state().colour = countdown <= red_from ? colour::red : countdown <= yellow_from ? colour::yellow : colour::white;
    if (length > 0) draw::rectangle(left + 160, up + 302, left + 160 + length - 1, up + 315);
    draw::sprite(spr_quiz_bottomtimebar, 0, left + 156, up + 298, {2, 2});
    // Picture 0 belongs to the full time and picture 28 to the end.
    draw::sprite(spr_quiz_hud_timer, 28 - std::round(28 * share), left + 132, up + clock_y, {2, 2});
    // The hand of the sine gives 0, 2 or 4 pixels. It follows the countdown, so it rests when that
    // rests, and it moves twice as fast with a short time limit.
    const double bob = 2 * std::round(std::abs(2 * std::sin(countdown / (timelimit < 200 ? 2.0 : 4.0))));
    draw::state().colour = colour::white;
    draw::rectangle(left + 148, up + clock_y - 2 - bob, left + 155, up + clock_y - 1 - bob);
    if (paused) draw::sprite(spr_quiz_hud_timer_pause, 0, left + 132, up + clock_y, {2, 2});
}

// Marks in the same row are side by side: Rova's on the right, then Daroz's, then Duzazi's.
void obj_quizsequence::draw_marks() const {
    const draw::Keep keep;
    // The comparisons count as 0 or 1. If all three share a row, the marks are 0, 1 and 2 steps
    // aside, at x 200, 180 and 160.
    const int daroz_aside = daroz_mark.row == menurow, duzazi_aside = (duzazi_mark.row == menurow) + (duzazi_mark.row == daroz_mark.row);
    // As `subcon` rises, the judgements appear for Duzazi at 1, Daroz at 2 and Rova at 3.
    // `judgements` is read for the current question even before that, so its entry must exist as
    // soon as marks are drawn.
    const struct {
        int picture, row, aside;
        bool is_locked, judged, right;
    } all[] = {{0, menurow, 0, paused || con >= judges || myanswer >= 0, subcon > 2, judgements[static_cast<std::size_t>(quiz_index)][contestant_rova]},
               {1, daroz_mark.row, daroz_aside, daroz_mark.is_locked, subcon > 1, judgements[static_cast<std::size_t>(quiz_index)][contestant_daroz]},
               {2, duzazi_mark.row, duzazi_aside, duzazi_mark.is_locked, subcon > 0, judgements[static_cast<std::size_t>(quiz_index)][contestant_duzazi]}};
    for (const auto& it : all) {
        const double x = camerax() + marks_x - 20 * it.aside, y = answers_top() + row_y(it.row) - 2;
        draw::sprite(spr_quiz_selectionicons, it.picture, x, y, {2, 2, 0, it.judged ? rgb(70, 80, 120) : colour::white});
        draw::state().blend = draw::blend::add;
        // A second, half transparent copy is added to the first and brightens a locked mark.
        // Blending must return to normal before the sign for right or wrong is drawn.
        if (it.is_locked && !it.judged) draw::sprite(spr_quiz_selectionicons, it.picture, x, y, {2, 2, 0, colour::white, 0.5});
        draw::state().blend = draw::blend::normal;
        if (it.judged) draw::sprite(spr_quiz_answer_cursor, it.right ? 0 : 1, x, y, {2, 2});
    }
}

void obj_quizsequence::draw_answers() {
    constexpr int flash = 24;
    const draw::Keep keep;
    // While the answers flash, they are hidden for the second 12 of every 24 steps. The counter
    // stops after frame 72.
    if (con == reacts && timer <= 72) flashtimer = (flashtimer + 1) % flash;
    if (con == reacts && flashtimer >= flash / 2) return;
    draw::state().font = scr_loc_get_font("8bit_mixed");
    for (int row = 0; row < 4; row++) {
        std::string text = answeroption[static_cast<std::size_t>(row)];
        double width = 1, height = 1;
        // One leading "~" halves the width, a second one also the height: "~~text" is drawn at
        // half size both ways. The marks are removed from a copy, so the option keeps them for the
        // next frame.
        if (text.starts_with("~")) width = 0.5, text.erase(0, 1);
        if (text.starts_with("~")) height = 0.5, text.erase(0, 1);
        // The two partners' rows count only once locked, since their marks may still move before
        // that.
        const bool was_chosen = row == myanswer || (daroz_mark.is_locked && row == daroz_mark.row) || (duzazi_mark.is_locked && row == duzazi_mark.row);
        // If every answer is right, only the chosen ones turn yellow. Otherwise the right one does
        // so even if nobody chose it, and wrong choices turn red.
        const bool is_yellow = correctanswer == every_answer ? was_chosen : is_right(row);
        draw::state().colour = con != reacts ? colour::white : is_yellow ? colour::yellow : was_chosen ? colour::red : colour::white;
        const double higher = langopt(height < 1 ? 4 : 0, 4);  // three lines of small letters end above the clock's bar
        draw::text(camerax() + answers_x, answers_top() + row_y(row) - higher, string_hash_to_newline_ex(text), {width, height});
    }
}

void obj_quizsequence::draw_picture() const {
    constexpr draw::Point machine_at{416, 168};
    // The two animated pictures advance every 2 frames. The one for "cable" changes once, when the
    // answers appear.
    const double frame = quizid == "zezeruv" || quizid == "button" ? (timer + commenttimer) / 2.0 : quizid == "cable" && con >= answers ? 1 : 0;
    if (picture) draw::sprite(picture, frame, camerax() + board.x + spritex, top() + board.y + spritey, {2, 2});
    // The picture is drawn at double size, so its plain width is half of what is seen, and the
    // label's middle is above the picture's middle.
    if (picture && quizid == "button") draw_label(camerax() + board.x + spritex + draw::sprite_width(picture), top() + board.y + spritey - 6, "OFF");
    if (quizid == "thrash") machine.draw(camerax() + machine_at.x, top() + machine_at.y);
}
