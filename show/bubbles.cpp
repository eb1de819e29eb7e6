/*
 * Shows spoken remarks in bubbles, for the viewers on the couch and for the host. The scr_
 * functions make a bubble and fill in its fields; its first step then wraps and measures the text,
 * when those fields are known. Couch bubbles take a seat by the speaker's name, and
 * arrange_bubbles() then shifts them as a group. The host's talk bubbles stay where their caller
 * puts them, apart from a limit at the right edge. Both kinds hand their size and tail to Bubble
 * to be drawn, and destroy themselves when their time is over.
 */
#include "show/bubbles.hpp"

#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "text/dialoguer.hpp"
#include "text/markup.hpp"
#include "text/voices.hpp"
#include "text/writer.hpp"

struct obj_quizsequence;
struct obj_actor_darud;

namespace {

constexpr int frames_a_letter = 4, frames_a_kana = 6;
constexpr double roundness = 8, outline = 2;  // pixels

// A white bubble with a black outline and a pointed tail.
struct Bubble {
    double x, y;                     // its centre
    double half_width, half_height;  // of its text
    draw::Point base[2], tip;        // the tail
    double tail_outline;             // width of the lines along it

    // The order makes the outline: a black shape that is 2 pixels larger, the two lines of the
    // tail, then the white shape and the white triangle. The white parts cover the inner ends of
    // the lines, so the tail opens into the bubble.
    void draw() const {
        draw_shape(colour::black, roundness + outline);
        const auto& [left, right] = base;
        draw::line(left.x, left.y, tip.x, tip.y, tail_outline);
        draw::line(right.x, right.y, tip.x, tip.y, tail_outline);
        draw_shape(colour::white, roundness);
        draw::triangle(left.x, left.y, right.x, right.y, tip.x, tip.y);
    }

private:
    // Four circles sit on the corners of the text, and two crossing rectangles fill the rest. With
    // a half width of 40 and a radius of 8 the shape reaches 48 to each side.
    void draw_shape(Colour colour, double radius) const {
        draw::state().colour = colour;
        for (const int dx : {-1, 1})
            for (const int dy : {-1, 1}) draw::circle(x + dx * half_width, y + dy * half_height, radius);
        draw::rectangle(x - half_width, y - half_height - radius, x + half_width, y + half_height + radius);
        draw::rectangle(x - half_width - radius, y - half_height, x + half_width + radius, y + half_height);
    }
};

// The coloured shadow is three faint copies to the right and below. The alpha goes back to 1
// before the black text, which would be faint as well.
void draw_remark(double x, double y, std::string_view text, Colour shadow) {
    draw::state().colour = shadow;
    draw::state().alpha = 0.25;
    for (const auto& [dx, dy] : {std::pair{0, 1}, {1, 0}, {1, 1}}) draw::text(x + dx, y + dy, text);
    draw::state().colour = colour::black;
    draw::state().alpha = 1;
    draw::text(x, y, text);
}

// Used for measuring and for drawing. With another font or alignment in one of them, the text
// wouldn't fit its bubble.
void prepare_drawing() {
    scr_loc_set_draw_font("dotumche");
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
}

double half(double size) { return round_even(size / 2); }

// --- Places ------------------------------------------------------------------------------------------------------------------

constexpr double rim = roundness + outline, tail = 20;
constexpr double below_the_set = 322, screen_margin = 2, between_bubbles = 2;
constexpr double hosts_head = 452;   // its left edge
constexpr double friends_end = 388;  // the right edge of the last friend on the couch

bool is_text_box_at_bottom() {
    for (const obj_textbox& it : each<obj_textbox>())
        if (it.on_board && !it.at_top()) return true;
    return false;
}

// Moves bubbles that would cover each other. They don't move back, because a remark would jump while it is being read.
// - The friends' bubbles are side by side below the game, in the order of their seats. They end at the host's head.
// - The host's bubble is above them. If it would hide a text box or the player's piece there, it moves below his head.
void arrange_bubbles() {
    // Fixed bubbles are in neither list: they aren't moved, and the others don't make room for
    // them.
    std::vector<obj_couchwriter*> row, above;
    for (obj_couchwriter& it : each<obj_couchwriter>())
        if (it.place != obj_couchwriter::fixed) (it.place == obj_couchwriter::in_row ? row : above).push_back(&it);
    // Sorted by the tip, because x is changed by earlier arrangements while the tip stays at the
    // seat. Bubbles from the same seat keep their order.
    std::ranges::stable_sort(row, {}, [](const obj_couchwriter* it) { return it->tip.x; });

    // From right to left, each bubble is only pushed left. The row ends at 452 - 20 = 432: with a
    // half width of 60, a bubble at 400 moves to 372, and the next one has to end at 310.
    double end = camerax() + hosts_head - tail;
    for (auto it = row.rbegin(); it != row.rend(); ++it) {
        obj_couchwriter& bubble = **it;
        bubble.x = std::min(bubble.x, end - bubble.half_width);
        end = bubble.x - bubble.half_width - between_bubbles;
    }
    // From left to right, bubbles that were pushed out of the screen come back. With a half width
    // of 60, one at 40 moves to 62, and the next one can't start before 124.
    double start = camerax() + screen_margin;  // if there isn't enough room for all, the last one covers the host's head
    for (obj_couchwriter* it : row) {
        it->x = std::max(it->x, start + it->half_width);
        start = it->x + it->half_width + between_bubbles;
    }
    for (obj_couchwriter* it : above) {
        for (const obj_couchwriter* lower : row)
            if (std::abs(it->x - lower->x) < it->half_width + lower->half_width) it->y = std::min(it->y, lower->y - lower->half_height - it->half_height);
        // A bubble that stays joins the row, so that the next one of the host is stacked above it
        // as well.
        if (!it->moves_below_head()) row.push_back(it);
    }
}

}  // namespace

// Both halves include the rim, and the draw functions take it off again. A text of 100 by 20 gives
// 60 and 20.
void obj_speechbubble::measure(std::string_view text) {
    const draw::Keep keep;
    prepare_drawing();
    half_width = half(draw::text_width(text)) + rim;
    half_height = half(draw::text_height(text)) + rim;
}

// A remark of 20 letters gets 20 * 4 = 80 frames, or 20 * 6 = 120 in Japanese.
int reading_time(std::string_view remark) { return langopt(frames_a_letter, frames_a_kana) * static_cast<int>(letters_of(remark).size()); }

// --- The couch -------------------------------------------------------------------------------------------------------------

namespace {

// Seats are relative to the camera. `voice` is null for an unknown speaker, who then makes no
// sound unless the bubble has one of its own.
struct Viewer {
    std::string_view names[4];
    Colour colour;
    const Voice* voice;
    draw::Point seat, quiz_seat;  // on the screen
};
const Viewer viewers[] = {
    {{"duzazi", "Duzazi", "du", "r"}, rgb(19, 210, 111), &voice::duzazi, {362, 354}, {400, 446}},
    {{"daroz", "Daroz", "da", "s"}, rgb(131, 12, 116), &voice::daroz, {164, 354}, {100, 446}},
    {{"dizura", "Dizura", "la", "l"}, rgb(85, 133, 189), &voice::dizura, {320, 430}, {320, 446}},
    {{"darud", "Darud", "te", "t"}, colour::yellow, &voice::host, {482, 310}, {540, 446}},
};
constexpr Viewer anybody_else{{}, colour::white, nullptr, {320, 430}, {320, 446}};

// Returns a reference into the table or to `anybody_else`, never a copy, because callers compare
// the addresses to recognise a viewer.
const Viewer& viewer_named(std::string_view name) {
    for (const Viewer& viewer : viewers)
        if (std::find(std::begin(viewer.names), std::end(viewer.names), name) != std::end(viewer.names)) return viewer;
    return anybody_else;
}

// A speaker can have several names.
bool are_the_same(std::string_view one, std::string_view other) {
    // "da" and "Daroz" lead to the same entry. Two unknown names also share one, so for them the
    // names themselves have to be equal.
    const Viewer &a = viewer_named(one), &b = viewer_named(other);
    return &a == &b && (&a != &anybody_else || one == other);
}

constexpr int couch_line_length = 22, long_couch_line = 28, longest_couch_line = 36, host_line_length = 32;  // letters per line

// Japanese lines are shorter, and have no spaces. A line ends after punctuation, or where hiragana are followed by another script.
std::string wrapped_japanese(std::string_view text, double letters_a_line) {
    const auto is_hiragana = [](char32_t letter) { return U'ぁ' <= letter && letter <= U'ん'; };
    const auto ends_a_phrase = [&](char32_t before, char32_t after) {
        const bool is_stop = std::u32string_view(U"、。！？… 　").find(before) != std::u32string_view::npos;
        return draw::may_break(before, after) && (is_stop || (is_hiragana(before) && !is_hiragana(after)));
    };
    // Works on whole letters, because a Japanese letter takes several bytes in UTF-8.
    const Letters letters = letters_of(text);
    Letters lines;
    // `gap` is the last good place for a break, as an index into `lines`, which also holds the
    // breaks made so far; 0 means none. `width` counts from the last break, `behind_gap` from the
    // gap.
    std::size_t gap = 0;
    double width = 0, behind_gap = 0;
    for (std::size_t i = 0; i < letters.size(); i++) {
        if (i > 0 && ends_a_phrase(letters[i - 1], letters[i])) gap = lines.size(), behind_gap = 0;
        // With a limit of 13.2 and wide letters, 14 letters are placed before a break is due. If
        // the gap is after the tenth, the break goes there, and the new line already has a width
        // of 4.
        if (gap > 0 && width >= letters_a_line && draw::may_break(letters[i - 1], letters[i])) {
            lines.insert(gap, 1, U'#');
            gap = 0;
            width = behind_gap;
        }
        lines += letters[i];
        const double more = is_narrow_in_japanese(letters[i]) ? 0.5 : 1;
        width += more;
        behind_gap += more;
    }
    return utf8_of(lines);
}

// Breaks a line at its last space once it has `letters_a_line` letters.
std::string wrapped(std::string text, int letters_a_line) {
    // A remark with a # has been broken by hand and stays as it is.
    if (text.find('#') != std::string::npos) return text;
    if (!is_english()) return wrapped_japanese(text, 0.6 * letters_a_line);
    std::size_t blank = 0;
    int letters = 0;
    // The last letter isn't counted: with a limit of 22, a text of 22 letters stays on one line,
    // and one of 23 breaks at the last space among its first 22. If there is none, the line goes
    // on to the next space.
    for (std::size_t i = 0; i + 1 < text.size(); i++) {
        letters++;
        if (text[i] == ' ') blank = i;
        if (letters < letters_a_line || blank == 0) continue;
        text[blank] = '#';
        // Counting starts again right behind the break, so the letters between it and the limit
        // count for the new line.
        i = std::exchange(blank, 0);
        letters = 0;
    }
    return text;
}

}  // namespace

void obj_couchwriter::step() {
    // The fields are filled in after the bubble has been made, so the set-up waits for the first
    // step. Until then draw() shows nothing.
    if (!std::exchange(ready, true)) set_up();
}

// By now the bubbles have made their step, so new ones are seated and measured. Each bubble
// arranges the whole group; running it again does no harm, because positions only move towards
// fixed limits.
void obj_couchwriter::end_step() { arrange_bubbles(); }

void obj_couchwriter::set_up() {
    // A negative time stands for the reading time. For 20 letters, -1 becomes 80 in English, and a
    // given 100 stays. In Japanese the same 100 is raised to 120.
    if (drawtime < 0 || !is_english()) drawtime = std::max(drawtime, reading_time(mystring));  // times are set for English texts
    std::string lines = wrapped(mystring, couch_line_length);
    // Each try wraps the original text again with a longer line, from 28 to 36 letters, until
    // there are at most two lines. At 36 the result is taken as it is.
    for (int length = long_couch_line; std::ranges::count(lines, '#') > 1 && length <= longest_couch_line; length++)
        lines = wrapped(mystring, length);  // a third line would cover the speaker's head
    mystring = string_hash_to_newline_ex(lines);
    const Viewer& viewer = viewer_named(speaker);
    if (viewer.voice == &voice::host && talklength == 6) talklength = 12;
    for (obj_couchwriter& other : each<obj_couchwriter>())
        if (&other != this && (cleartext == everybody || (cleartext == same_speaker && are_the_same(other.speaker, speaker)))) other.destroy();
    depth = layer::bubbles;
    // A newer bubble lies in front: the first has the depth of the layer, the next ones 2 and 4
    // less.
    for (const obj_couchwriter& other : each<obj_couchwriter>())
        if (&other != this) depth = std::min(depth, other.depth - 2);
    take_seat();
}

void obj_couchwriter::take_seat() {
    const Viewer& viewer = viewer_named(speaker);
    const bool quiz = exists<obj_quizsequence>(), is_host = speaker == "darud";
    // (-1, -1) means that the caller gave no place, so the speaker's seat is used. Any other place
    // is kept.
    if (same(x, -1) && same(y, -1)) {
        if (&viewer == &anybody_else) note("nobody on the couch is called {}", speaker);
        const Viewer& seated = viewer.voice == &voice::host && !is_host ? anybody_else : viewer;  // under his other names the host has no seat
        const draw::Point seat = quiz ? seated.quiz_seat : seated.seat;
        x = camerax() + seat.x;
        y = cameray() + seat.y;
    }
    measure(mystring);
    place = quiz ? fixed : is_host ? above_row : in_row;
    // Set before the clamping below, so the tail still points at the seat when the bubble has to
    // move. It ends 10 pixels outside the outline: for a half height of 20, 30 from the centre. In
    // the quiz it points up, otherwise down.
    tip = {x, y + (quiz ? -1 : 1) * (half_height - rim + tail)};
    x = std::clamp(x, camerax() + screen_margin + half_width, camerax() + draw::frame_width - screen_margin - half_width);
    y = std::clamp(y, cameray() + (place == in_row ? below_the_set : 0) + half_height, cameray() + draw::frame_height - half_height);
}

bool obj_couchwriter::moves_below_head() {
    const bool hides_piece = mustnt_hide && std::abs(mustnt_hide->x - x) < half_width && std::abs(mustnt_hide->y - y) < half_height;
    if (!hides_piece && !is_text_box_at_bottom()) return false;
    // From now on arrange_bubbles() leaves it alone, so it doesn't jump back when the text box
    // closes.
    place = fixed;
    // It starts to the right of the friends if there is room; the edge of the screen is applied
    // last and wins.
    x = std::min(std::max(x, camerax() + friends_end + half_width), camerax() + draw::frame_width - screen_margin - half_width);
    y = cameray() + draw::frame_height - screen_margin - half_height;
    // The bubble is now below the head, so the tail has to leave at the top.
    tip.y = y - half_height + rim - tail;
    return true;
}

void obj_couchwriter::draw() {
    if (!ready) return;
    timer++;
    const Viewer& viewer = viewer_named(speaker);
    // With a `talklength` of 6 and a `talkrate` of 2, it sounds in frames 1, 3 and 5. A sound of
    // the bubble's own replaces the voice.
    if (timer < talklength && timer % talkrate != 0) {
        if (customsnd) snd_play(customsnd);
        else if (viewer.voice) say_letter(*viewer.voice);
    }

    const draw::Keep keep;
    prepare_drawing();
    // `slid` shifts only what is drawn, so the arrangement goes on with the resting place.
    const double w = half_width - rim, h = half_height - rim, inside = std::max(0.0, w - 10), x = this->x + slid;
    // The tail starts at the point of the text area that is nearest to the tip, but 10 pixels from
    // its sides, as its base is 10 wide to each side. In a very narrow bubble it starts in the
    // middle.
    const draw::Point to{tip.x + slid, tip.y}, from{std::clamp(to.x, x - inside, x + inside), std::clamp(to.y, y - h, y + h)};
    Bubble{x, y, w, h, {{from.x - 10, from.y}, {from.x + 10, from.y}}, to, 4}.draw();
    draw_remark(x, y, mystring, customcolor.value_or(viewer.colour));
}

// Not in draw(): bubbles that are drawn later in its last frame would cover it, as if it were gone.
void obj_couchwriter::draw_end() {
    constexpr int frames_to_vanish = 10;
    // The bubble stays 10 frames longer than its time: with a `drawtime` of 80 it goes at 90.
    if (timer >= drawtime + frames_to_vanish) destroy();
}

Ref<obj_couchwriter> scr_couchtalk(std::string_view remark, std::string_view speaker, int clears, int drawtime, double x, double y) {
    const Ref<obj_couchwriter> bubble = make<obj_couchwriter>(x, y);
    bubble->mystring = remark;
    bubble->speaker = speaker;
    bubble->cleartext = clears;
    bubble->drawtime = drawtime;
    return bubble;
}

void scr_couchclear(std::string_view speaker) {
    for (obj_couchwriter& bubble : each<obj_couchwriter>())
        if (are_the_same(bubble.speaker, speaker)) bubble.destroy();
}

// --- The host ----------------------------------------------------------------------------------------------------------------

// The host's voice. It finishes its words even if the bubble has been destroyed.
struct obj_hostvoice : Object<obj_hostvoice> {
    int words = 5;
    FIELDS(words)

    void alarm0() override {
        constexpr int frames_a_word = 3;
        say_host_word();
        // Five words that begin with an alarm of 1 are said in frames 1, 4, 7, 10 and 13.
        if (--words > 0) alarm[0] = frames_a_word;
        else destroy();
    }
};

void obj_darudtalkbubble::create() {
    // The count includes this bubble itself. The first gets the depth of the layer, one made
    // beside it 20 less, the third 30 less, so newer ones lie in front.
    const int others = count<obj_darudtalkbubble>() - 1;
    depth = others == 0 ? layer::bubbles : layer::bubbles - 10 * (others + 1);
    tip = {camerax() + 100, cameray() + 100};
}

void obj_darudtalkbubble::set_up() {
    // A host given by the caller is kept. If there is none at all, step() leaves the tip where it
    // was.
    if (!darud) darud = the<obj_actor_darud>();
    if (clear)
        for (obj_darudtalkbubble& other : each<obj_darudtalkbubble>())
            if (&other != this) other.destroy();
    if (lifetime < 0 || !is_english()) lifetime = std::max(lifetime, reading_time(text));
    text = string_hash_to_newline_ex(wrapped(text, host_line_length));
    measure(text);
    // Only the right edge is guarded. `half_width` already contains the rim, so another 10 pixels
    // stay free.
    x = std::min(x, camerax() + draw::frame_width - rim - half_width);
    make<obj_hostvoice>()->alarm[0] = 1;
}

void obj_darudtalkbubble::step() {
    if (!std::exchange(ready, true)) set_up();
    // Looked up in each step, so that the tail follows the host when he moves. With y 300 and a
    // height of 100, it points at 245.
    if (bubbletype == at_host && darud) tip = {darud->x, darud->y - darud->height() * 0.55};
    if (++timer >= lifetime) destroy();
}

void obj_darudtalkbubble::draw() {
    if (!ready) return;
    const draw::Keep keep;
    prepare_drawing();
    const double w = half_width - rim, h = half_height - rim;
    const double way = bubbletype == by_angle ? type1direction : direction_to(x, y, tip.x, tip.y);
    // A tail to a given point is as long as the way there. Otherwise a negative length stands for
    // one that fits the text: halves of 50 and 10 give 1.25 * 60 = 75.
    const double length = bubbletype == at_point ? distance(x, y, tip.x, tip.y) : taillength < 0 ? 1.25 * (w + h) : taillength;
    const auto from_middle = [&](double far, double direction) { return draw::Point{x + x_towards(far, direction), y + y_towards(far, direction)}; };
    // The base lies across the tail's direction, `tailwidth` to each side of the centre, and the
    // white body hides where it starts.
    Bubble{x, y, w, h, {from_middle(tailwidth, way + 90), from_middle(tailwidth, way - 90)}, from_middle(length, way), 4}.draw();
    draw_remark(x, y, text, colour::yellow);
}

static Ref<obj_darudtalkbubble> host_bubble(std::string_view remark, double x, double y, int lifetime, bool clear, double taillength, double tailwidth) {
    const Ref<obj_darudtalkbubble> bubble = make<obj_darudtalkbubble>(x, y);
    bubble->text = remark;
    bubble->lifetime = lifetime;
    bubble->clear = clear;
    bubble->taillength = taillength;
    bubble->tailwidth = tailwidth;
    return bubble;
}

Ref<obj_darudtalkbubble> scr_darudbubble(std::string_view remark, double x, double y, int lifetime, bool clear, Ref<> host, double taillength,
                                         double tailwidth) {
    const Ref<obj_darudtalkbubble> bubble = host_bubble(remark, x, y, lifetime, clear, taillength, tailwidth);
    // May be empty; the set-up then looks for the host.
    bubble->darud = host;
    return bubble;
}

Ref<obj_darudtalkbubble> scr_darudbubble_angle(std::string_view remark, double x, double y, double angle, double taillength, int lifetime, bool clear,
                                               double tailwidth) {
    const Ref<obj_darudtalkbubble> bubble = host_bubble(remark, x, y, lifetime, clear, taillength, tailwidth);
    bubble->bubbletype = obj_darudtalkbubble::by_angle;
    // Turns the caller's angle by a quarter: 90 becomes direction 0.
    bubble->type1direction = angle - 90;
    return bubble;
}

Ref<obj_darudtalkbubble> scr_darudbubble_xytail(std::string_view remark, double x, double y, double tail_x, double tail_y, int lifetime, bool clear,
                                                double tailwidth) {
    // The -1 is never used as a length, since draw() measures the distance to the given point.
    const Ref<obj_darudtalkbubble> bubble = host_bubble(remark, x, y, lifetime, clear, -1, tailwidth);
    bubble->bubbletype = obj_darudtalkbubble::at_point;
    bubble->tip = {tail_x, tail_y};
    return bubble;
}
