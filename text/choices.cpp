/*
 * Lets the player pick an answer and feeds it back into the dialogue. open_choice creates one of
 * two kinds of chooser and ties it to the question's writer. Input stays locked until alarm 0;
 * then step moves `mychoice`, and answer() stores it in global::choice and sets alarm 1. That
 * alarm starts the next dialogue in the same box, if there is one, and destroys the chooser.
 */
#include "text/choices.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/texts.hpp"
#include "pictures/board.hpp"
#include "pictures/menu.hpp"
#include "sounds/answers.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {
constexpr int frames_locked = 3;
constexpr int blinks_for = 20, each_blink = 4;  // frames
constexpr double bottom = 155;                  // how much lower a box at the bottom is, times `dar`

std::string label(std::size_t n) { return string_hash_to_newline_ex(global::choicemsg[n]); }
bool in_battle() { return global::fighting == 1; }
}  // namespace

void open_choice(int code, const obj_writer& writer) {
    Ref<obj_choicer> choicer;
    if (code == 1 && !exists<obj_choicer_old>()) choicer = make<obj_choicer_old>();
    if (code >= 2 && code <= 4 && !exists<obj_choicer_neo>()) {
        const Ref<obj_choicer_neo> labels = make<obj_choicer_neo>();
        // The labels count from 0: code 4 gives 3 as the last number, so four labels.
        labels->choicetotal = code - 1;
        choicer = labels;
    }
    if (!choicer) return;
    choicer->writer = writer;
    choicer->depth = writer.depth - 1;
}

void obj_choicer::create() {
    // Clears the previous answer, so that -1 means that this question is still open.
    global::choice = -1;
    dar = global::darkzone == 1 ? 2 : 1;
    alarm[0] = frames_locked;
}

// Ends without an answer if the text with the question is gone.
void obj_choicer::begin_step() {
    // Once answered, the chooser must outlive its writer, because alarm1 still has to continue the
    // dialogue.
    if (!writer && !choiced) destroy();
}

// The same side as the text's box. Without a box, the side away from the player.
bool obj_choicer::at_top() const {
    if (in_battle()) return false;
    if (const Ref<obj_textbox> box = the<obj_textbox>()) return box->at_top();
    // In the dark world this means more than 260 pixels below the view's upper edge. Without a
    // player the result is the bottom.
    return player() && player()->y > cameray() + 130 * dar;
}

void obj_choicer::answer() {
    // The second test keeps a repeated confirm from changing the answer or restarting the alarm.
    if (!canchoose || choiced) return;
    choiced = 1;
    global::choice = mychoice;
    alarm[1] = 1;
}

void obj_choicer::alarm1() {
    // Comes first, so that the portrait is back in global::fc before the next script runs and may
    // choose another.
    before_answer();
    if (const Ref<obj_textbox> box = the<obj_textbox>()) {
        destroy_all<obj_face>();
        safe_delete(box->writer);
        // After question 10 this runs dialogue 11, which reads global::choice. If no script has
        // that number, the message is just the code that closes the box.
        if (!scr_text(++global::msc)) msgset(0, "%%");
        box->begin();
    }
    destroy();
}

// --- Two words within the message ------------------------------------------------------------------------------------------

void obj_choicer_old::create() {
    Parent::create();
    sprite = spr_heart_small;
    xstart = camerax();
    // In the light world the heart is 210 below the view's corner, or 55 with the box at the top;
    // the dark world doubles both.
    y = cameray() + (at_top() ? 210 - bottom : 210) * dar;
}

void obj_choicer_old::step() {
    // Confirm is handled before the directions, so the answer is the word that the heart was at
    // when the step began.
    if (button1_p()) answer();
    if (!choiced) {
        // With two words, either direction leads to the other one. Both in the same step cancel
        // out.
        if (left_p()) mychoice = 1 - mychoice;
        if (right_p()) mychoice = 1 - mychoice;
    }
    x = xstart + (mychoice == 0 ? 89 : 185) * dar;
}

void obj_choicer_old::draw() { draw::sprite(sprite, 0, x, y, {dar, dar}); }

// --- Labels ------------------------------------------------------------------------------------------------------------------

void obj_choicer_neo::create() {
    Parent::create();
    mychoice = -1;
    global::flag[flag_hesitation] = 0;
    remfc = std::exchange(global::fc, face::nobody);
    x = camerax();
    // In battle at_top() is false, so with a `dar` of 2 the labels start 155 * 2 + 30 = 340 below
    // the corner.
    y = cameray() + (at_top() ? 0 : bottom) * dar + (in_battle() ? 30 : 0);
}

void obj_choicer_neo::step() {
    // Stands before the return, so the locked frames count too.
    global::flag[flag_hesitation] += 1;
    if (!canchoose || choiced) return;
    if (button1_p() && mychoice >= 0) return answer();
    if (blink_time > 0) blink_time--;
    // Confirm gets here only while nothing is chosen, as the line above has returned otherwise.
    if (button1_p()) {
        snd_play(snd_refuse);
        blink_time = blinks_for;
    }
    // If several directions are held, the last match wins: left and down with four labels give 3.
    // The tests of `choicetotal` keep the choice off labels that aren't shown.
    if (left_h()) mychoice = 0;
    if (right_h()) mychoice = 1;
    if (up_h() && choicetotal >= 2) mychoice = 2;
    if (down_h() && choicetotal >= 3) mychoice = 3;
}

Colour obj_choicer_neo::colour_of(int label) const {
    // Rounds up to blocks of four frames, and odd blocks are yellow: 20 to 17 give 5, yellow; 16
    // to 13 give 4, white. At 0 the labels rest in white.
    if (mychoice < 0) return (blink_time + each_blink - 1) / each_blink % 2 ? colour::yellow : colour::white;
    return label == mychoice ? colour::yellow : colour::white;
}

void obj_choicer_neo::before_answer() {
    if (exists<obj_textbox>()) global::fc = remfc;
    // alarm1 deletes the writer only through a box, so in battle the question is removed here.
    if (in_battle()) destroy_all<obj_writer>();
}

void obj_choicer_neo::draw() {
    if (!canchoose) return;
    const draw::Keep keep;
    const Ref<obj_textbox> box = the<obj_textbox>();
    if (box && box->on_board) draw_on_board(box->x, box->y);
    else draw_in_box(x, y);
}

// Left and right labels are at the frame's edges, the others halfway between them, all with room for the heart before them.
void obj_choicer_neo::draw_in_box(double left, double top) const {
    scr_loc_set_draw_font(dar > 1 ? "mainbig" : "main");
    draw::Point heart{left + 140 * dar, top + 36 * dar};  // while nothing is chosen
    if (choicetotal == 2 && dar > 1) heart = {heart.x + 31, heart.y + 39};
    if (choicetotal == 1) top -= dar > 1 ? langopt(3, 5) : 2;
    const double heart_width = 16 * dar, upper_line = top + 13 * dar, lower_line = top + 56 * dar;
    std::array<double, 4> width{};
    // Unused labels count as 0 wide, so words left in global::choicemsg can't push the middle
    // column aside.
    for (std::size_t n = 0; n < width.size(); n++) width[n] = static_cast<int>(n) <= choicetotal ? draw::text_width(label(n)) : 0;

    // These are the places of the hearts; the words follow 16 * `dar` later. In the dark world the
    // right label therefore ends at 552 + 32 = 584 from the left.
    const double first = left + 30 * dar, second = left + 276 * dar - width[1];
    const double first_end = first + heart_width + width[0];
    // Centres the wider middle label, with its heart, in the free space. If that runs from 100 to
    // 200 and both need 40, the column starts at 130.
    const double between = first_end + (second - first_end) / 2 - (std::max(width[2], width[3]) + heart_width) / 2;
    const struct {
        double x, heart_y, label_y;
    } places[] = {{first, top + 34 * dar, upper_line},
                  {second, top + 34 * dar, upper_line},
                  {between, top + 16 * dar, upper_line},
                  {between, top + 60 * dar, lower_line}};

    for (int n = 0; n <= choicetotal; n++) {
        const auto& place = places[n];
        draw::state().colour = colour_of(n);
        draw::text(place.x + heart_width, place.label_y, label(static_cast<std::size_t>(n)));
        if (n == mychoice) heart = {place.x, place.heart_y};
    }
    draw::sprite(spr_heart_small, 0, heart.x, heart.y, {dar, dar});
}

// The television's games have larger letters in the middle of their box.
void obj_choicer_neo::draw_on_board(double left, double top) const {
    scr_loc_set_draw_font("8bit");
    const double middle = top + 59, resting = middle - langopt(10, 6);
    const struct {
        draw::Align align;
        double x, y;
    } places[] = {{draw::Align::right, left + 154, middle},
                  {draw::Align::left, left + 230, middle},
                  {draw::Align::centre, left + 192, middle - 28},
                  {draw::Align::centre, left + 192, middle + 32}};
    draw::Point heart{left + 182, resting};
    draw::state().valign = draw::Valign::middle;
    for (int n = 0; n <= choicetotal; n++) {
        std::string text = label(static_cast<std::size_t>(n));
        if (text.starts_with('\n')) text.erase(0, 1);  // the text is centred anyway
        const double width = draw::text_width(text, 320);
        draw::state().align = places[n].align;
        // Once something is chosen, the colour is left alone and only the heart marks the label.
        if (mychoice < 0) draw::state().colour = colour_of(n);
        draw::text(places[n].x, places[n].y, text, {.line_height = 18, .wrap = 320});
        if (n != mychoice) continue;
        // The heart stands 20 pixels before the words. The left label ends at 154, so one that is
        // 50 wide begins at 104 and has its heart at 84. The other places follow the same rule.
        if (n == 0) heart = {left + 134 - width, resting};
        if (n == 1) heart = {left + 210, resting};
        if (n >= 2) heart = {left + 172 - round_even(width / 2), n == 2 ? middle - 39 : middle + 21};
    }
    draw::sprite(spr_board_heart, 0, heart.x, heart.y, {2, 2});
}
