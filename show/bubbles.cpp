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
    double x, y;  // its centre
    double half_width, half_height;
    draw::Point base[2], tip;  // the tail
    double tail_outline;       // width of the lines along it

    void draw() const {
        draw_shape(colour::black, roundness + outline);
        const auto& [left, right] = base;
        draw::line(left.x, left.y, tip.x, tip.y, tail_outline);
        draw::line(right.x, right.y, tip.x, tip.y, tail_outline);
        draw_shape(colour::white, roundness);
        draw::triangle(left.x, left.y, right.x, right.y, tip.x, tip.y);
    }

private:
    void draw_shape(Colour colour, double radius) const {
        draw::state().colour = colour;
        for (const int dx : {-1, 1})
            for (const int dy : {-1, 1}) draw::circle(x + dx * half_width, y + dy * half_height, radius);
        draw::rectangle(x - half_width, y - half_height - radius, x + half_width, y + half_height + radius);
        draw::rectangle(x - half_width - radius, y - half_height, x + half_width + radius, y + half_height);
    }
};

void draw_remark(double x, double y, std::string_view text, Colour shadow) {
    draw::state().colour = shadow;
    draw::state().alpha = 0.25;
    for (const auto& [dx, dy] : {std::pair{0, 1}, {1, 0}, {1, 1}}) draw::text(x + dx, y + dy, text);
    draw::state().colour = colour::black;
    draw::state().alpha = 1;
    draw::text(x, y, text);
}

void prepare_drawing() {
    scr_loc_set_draw_font("dotumche");
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
}

double half(double size) { return round_even(size / 2); }

// --- Several at once ---------------------------------------------------------------------------------------------------------

constexpr double below_the_set = 322;  // the couch's bubbles stay below the game
constexpr double rim = roundness + outline, tail = 20, tail_width = 12;
constexpr double gap = 2 * rim + 2;         // between two texts side by side
constexpr double beside_head = 452 - tail;  // right edge of a bubble beside the host's head

bool covers(const BubblePlace& upper, const BubblePlace& lower) {
    const double apart = std::abs(upper.x - lower.x), bottom = upper.y + upper.half_height + rim, top = lower.y - lower.half_height - rim;
    const bool with_tail = upper.has_tail && apart < lower.half_width + rim + tail_width;
    return apart < upper.half_width + lower.half_width + 2 * rim && bottom + (with_tail ? tail : 0) > top;
}

bool is_text_box_at_bottom() {
    for (const obj_textbox& it : each<obj_textbox>())
        if (it.on_board && !it.at_top()) return true;
    return false;
}

std::vector<BubblePlace> all_places() {
    std::vector<BubblePlace> all;
    for (const obj_couchwriter& it : each<obj_couchwriter>())
        if (const auto place = it.place()) all.push_back(*place);
    for (const obj_darudtalkbubble& it : each<obj_darudtalkbubble>())
        if (const auto place = it.place()) all.push_back(*place);
    return all;
}

// Returns by how many pixels a bubble has to be raised. Bubbles with a higher place stay above the others. Of two at
// the same height, the newer one is raised.
double needed_rise(const Instance& bubble) {
    std::vector<BubblePlace> all = all_places();
    std::ranges::sort(all, [](const BubblePlace& a, const BubblePlace& b) { return a.y > b.y || (!(a.y < b.y) && a.bubble->created() < b.bubble->created()); });
    for (std::size_t i = 0; i < all.size(); i++) {
        BubblePlace& it = all[i];
        const double from = it.y;
        for (std::size_t below = 0; below < i; below++)
            if (covers(it, all[below]) && !(all[below].is_read && all[below].bubble->created() < it.bubble->created()))
                it.y = all[below].y - all[below].half_height - it.half_height - 2 * rim - (it.has_tail ? tail : 0);
        if (it.bubble == &bubble) return from - it.y;
    }
    return 0;
}

// Returns how much longer the tail of a raised bubble has to be, so that it reaches the speaker. 0: it would cross another bubble.
double longer_tail(const Instance& bubble, double raised) {
    const auto is_in_the_way = [&](const BubblePlace& it) { return it.bubble != &bubble && std::abs(it.x - bubble.x) < it.half_width + rim + tail_width; };
    return std::ranges::any_of(all_places(), is_in_the_way) ? 0 : raised;
}

}  // namespace

int reading_time(std::string_view remark) { return langopt(frames_a_letter, frames_a_kana) * static_cast<int>(letters_of(remark).size()); }

// --- The couch -------------------------------------------------------------------------------------------------------------

namespace {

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

const Viewer& viewer_named(std::string_view name) {
    for (const Viewer& viewer : viewers)
        if (std::find(std::begin(viewer.names), std::end(viewer.names), name) != std::end(viewer.names)) return viewer;
    return anybody_else;
}

// A speaker can have several names.
bool are_the_same(std::string_view one, std::string_view other) {
    const Viewer &a = viewer_named(one), &b = viewer_named(other);
    return &a == &b && (&a != &anybody_else || one == other);
}

constexpr int couch_line_length = 22, long_couch_line = 28, host_line_length = 32;  // letters per line

// Japanese lines are shorter, and have no spaces. A line ends after punctuation, or where hiragana are followed by another script.
std::string wrapped_japanese(std::string_view text, double letters_a_line) {
    const auto is_hiragana = [](char32_t letter) { return U'ぁ' <= letter && letter <= U'ん'; };
    const auto ends_a_phrase = [&](char32_t before, char32_t after) {
        const bool is_stop = std::u32string_view(U"、。！？… 　").find(before) != std::u32string_view::npos;
        return draw::may_break(before, after) && (is_stop || (is_hiragana(before) && !is_hiragana(after)));
    };
    const Letters letters = letters_of(text);
    Letters lines;
    std::size_t gap = 0;
    double width = 0, behind_gap = 0;
    for (std::size_t i = 0; i < letters.size(); i++) {
        if (i > 0 && ends_a_phrase(letters[i - 1], letters[i])) gap = lines.size(), behind_gap = 0;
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
    if (text.find('#') != std::string::npos) return text;
    if (!is_english()) return wrapped_japanese(text, 0.6 * letters_a_line);
    std::size_t blank = 0;
    int letters = 0;
    for (std::size_t i = 0; i + 1 < text.size(); i++) {
        letters++;
        if (text[i] == ' ') blank = i;
        if (letters < letters_a_line || blank == 0) continue;
        text[blank] = '#';
        i = std::exchange(blank, 0);
        letters = 0;
    }
    return text;
}

}  // namespace

void obj_couchwriter::step() {
    if (std::exchange(ready, true)) return;
    set_up();
    if (same(x, -1) && same(y, -1)) take_seat();
}

// Decided before any bubble is drawn, because the others leave space beside the host's head.
void obj_couchwriter::end_step() {
    if (!ready) return;
    const draw::Keep keep;
    prepare_drawing();
    steps_aside = steps_aside || hides_area();  // it doesn't move back while it is being read
}

void obj_couchwriter::set_up() {
    quiz = exists<obj_quizsequence>();
    if (drawtime < 0 || !is_english()) drawtime = std::max(drawtime, reading_time(mystring));  // times are set for English texts
    std::string lines = wrapped(mystring, couch_line_length);
    if (std::ranges::count(lines, '#') > 1) lines = wrapped(mystring, long_couch_line);  // a third line would cover the speaker's head
    mystring = string_hash_to_newline_ex(lines);
    const Viewer& viewer = viewer_named(speaker);
    if (&viewer == &anybody_else && same(x, -1) && same(y, -1)) note("nobody on the couch is called {}", speaker);
    if (viewer.voice == &voice::host && talklength == 6) talklength = 12;
    for (obj_couchwriter& other : each<obj_couchwriter>())
        if (&other != this && (cleartext == everybody || (cleartext == same_speaker && are_the_same(other.speaker, speaker)))) other.destroy();
    depth = layer::bubbles;
    for (const obj_couchwriter& other : each<obj_couchwriter>())
        if (&other != this) depth = std::min(depth, other.depth - 2);
}

void obj_couchwriter::take_seat() {
    const bool host_in_disguise = viewer_named(speaker).voice == &voice::host && speaker != "darud";  // under his other names the host has no seat
    const Viewer& viewer = host_in_disguise ? anybody_else : viewer_named(speaker);
    const draw::Point seat = quiz ? viewer.quiz_seat : viewer.seat;
    sits_on_couch = !host_in_disguise && viewer.voice != &voice::host;
    x = camerax() + seat.x;
    y = cameray() + seat.y;
    if (quiz) return;
    for (obj_couchwriter& other : each<obj_couchwriter>()) {  // Duzazi sits beside the host, so the host's bubble is above Duzazi's
        if (viewer.voice == &voice::host && viewer_named(other.speaker).voice == &voice::duzazi) y = cameray() + 294;
        if (viewer.voice == &voice::duzazi && other.speaker == "darud") other.y = std::min(other.y, cameray() + 294);
    }
}

std::optional<BubblePlace> obj_couchwriter::place() const {
    if (!ready || quiz) return {};
    const double w = half(draw::text_width(mystring)), h = half(draw::text_height(mystring));
    return BubblePlace{this, middle(w), y, w, h, true, timer >= drawtime};
}

// While a text box is at the board's lower edge, the host's bubble is beside his head, so that it doesn't cover the text.
bool obj_couchwriter::is_beside_head() const { return viewer_named(speaker).voice == &voice::host && !quiz && (steps_aside || is_text_box_at_bottom()); }

bool obj_couchwriter::hides_area() const {
    if (!mustnt_hide) return false;
    const double half_width = half(draw::text_width(mystring)), half_height = half(draw::text_height(mystring));
    const double at = middle(half_width), w = half_width + rim, h = half_height + rim, middle_y = y - needed_rise(*this);
    return mustnt_hide->right > at - w && mustnt_hide->left < at + w && mustnt_hide->bottom > middle_y - h && mustnt_hide->top < middle_y + h;
}

// Returns x of the bubble's centre. The whole bubble is on the screen, and a friend's one to the left of the host's head and of a bubble beside it.
double obj_couchwriter::middle(double half_width) const {
    const double from = camerax() + half_width + 12;
    double to = camerax() + (sits_on_couch && !quiz ? beside_head - rim : 628) - half_width;
    for (const obj_couchwriter& other : each<obj_couchwriter>())
        if (&other != this && other.is_beside_head())
            to = std::min(to, camerax() + beside_head - 2 * half(draw::text_width(other.mystring)) - 4 * rim - half_width);
    double behind = from;  // a neighbour at the screen's edge can't move by its half
    for (const obj_couchwriter& other : each<obj_couchwriter>())
        if (is_neighbor(other) && other.x < x) {
            const double w = half(draw::text_width(other.mystring));
            behind = std::max(behind, other.middle(w) + w + half_width + gap);
        }
    return std::clamp(x + shift_for_neighbors(), behind, std::max(behind, to)) + slid;
}

bool obj_couchwriter::is_neighbor(const obj_couchwriter& other) const {
    constexpr double another_seat = 60;
    return !quiz && sits_on_couch && other.sits_on_couch && std::abs(x - other.x) > another_seat && same(y, other.y);
}

// Two bubbles side by side can't be raised, because they would cover the game. Instead, each one moves aside by half of the overlap.
double obj_couchwriter::shift_for_neighbors() const {
    double shift = 0;
    for (const obj_couchwriter& other : each<obj_couchwriter>()) {
        const double apart = x - other.x, needed = half(draw::text_width(mystring)) + half(draw::text_width(other.mystring)) + gap;
        if (is_neighbor(other) && std::abs(apart) < needed) shift += std::copysign((needed - std::abs(apart)) / 2, apart);
    }
    return shift;
}

void obj_couchwriter::draw() {
    if (!ready) return;
    timer++;
    const Viewer& viewer = viewer_named(speaker);
    if (timer < talklength && timer % talkrate != 0) {
        if (customsnd) snd_play(customsnd);
        else if (viewer.voice) say_letter(*viewer.voice);
    }

    const draw::Keep keep;
    prepare_drawing();
    raised = needed_rise(*this);
    const double w = half(draw::text_width(mystring)), h = half(draw::text_height(mystring)), up = quiz ? -1 : 1;
    if (is_beside_head()) {
        const double right = camerax() + beside_head + slid, middle_y = cameray() + below_the_set + h + rim;
        Bubble{right - rim - w, middle_y, w, h, {{right - rim, middle_y - 6}, {right - rim, middle_y + 6}}, {right + tail, middle_y}, 4}.draw();
        return draw_remark(right - rim - w, middle_y, mystring, customcolor.value_or(viewer.colour));
    }
    const double lowest = cameray() + draw::frame_height - h - rim;  // with three lines, it is higher than usual
    const double y = sits_on_couch && !quiz ? std::max(this->y - raised, cameray() + below_the_set + h + rim) : std::min(this->y - raised, lowest);
    const double edge = y + up * h, middle = this->middle(w), x = this->x + slid;
    const double inside = std::max(0.0, w - 10), from = std::clamp(x, middle - inside, middle + inside);
    Bubble{middle, y, w, h, {{from - 10, edge}, {from + 10, edge}}, {x, edge + up * tail + longer_tail(*this, this->y - y)}, 4}.draw();
    draw_remark(middle, y, mystring, customcolor.value_or(viewer.colour));
}

// Not in draw(): bubbles that are drawn later in its last frame would cover it, as if it were gone.
void obj_couchwriter::draw_end() {
    constexpr int frames_to_vanish = 10;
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
        if (--words > 0) alarm[0] = frames_a_word;
        else destroy();
    }
};

void obj_darudtalkbubble::create() {
    const int others = count<obj_darudtalkbubble>() - 1;
    depth = others == 0 ? layer::bubbles : layer::bubbles - 10 * (others + 1);
    tx = camerax() + 100;
    ty = cameray() + 100;
}

void obj_darudtalkbubble::set_up() {
    if (!darud) darud = the<obj_actor_darud>();
    if (clear)
        for (obj_darudtalkbubble& other : each<obj_darudtalkbubble>())
            if (&other != this) other.destroy();
    if (lifetime < 0 || !is_english()) lifetime = std::max(lifetime, reading_time(text));
    text = string_hash_to_newline_ex(wrapped(text, host_line_length));
    make<obj_hostvoice>()->alarm[0] = 1;
}

void obj_darudtalkbubble::step() {
    if (!std::exchange(ready, true)) set_up();
    if (bubbletype == at_host && darud) {
        tx = darud->x;
        ty = darud->y - darud->height() * 0.55;
    }
    if (++timer >= lifetime) destroy();
}

// Only bubbles that point at a fixed position are raised, or make others rise. The scene chooses the place of the others, on the stage.
std::optional<BubblePlace> obj_darudtalkbubble::place() const {
    if (!ready || bubbletype != at_point) return {};
    return BubblePlace{this, x, y, half(draw::text_width(text)), half(draw::text_height(text)), false};
}

void obj_darudtalkbubble::draw() {
    if (!ready) return;
    const draw::Keep keep;
    prepare_drawing();
    const double w = half(draw::text_width(text)), h = half(draw::text_height(text));
    x = std::min(x, camerax() + 640 - w - 20);  // not beyond the screen's edge
    raised = needed_rise(*this);
    const double y = this->y - raised;
    const draw::Point target = bubbletype == at_host ? draw::Point{tx, ty} : draw::Point{t2x, t2y};
    const double way = bubbletype == by_angle ? type1direction : direction_to(x, y, target.x, target.y);
    const double length = bubbletype == at_point ? distance(x, y, t2x, t2y) : taillength < 0 ? 1.25 * (w + h) : taillength;
    const auto from_middle = [&](double far, double direction) { return draw::Point{x + x_towards(far, direction), y + y_towards(far, direction)}; };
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
    bubble->darud = host;
    return bubble;
}

Ref<obj_darudtalkbubble> scr_darudbubble_angle(std::string_view remark, double x, double y, double angle, double taillength, int lifetime, bool clear,
                                               double tailwidth) {
    const Ref<obj_darudtalkbubble> bubble = host_bubble(remark, x, y, lifetime, clear, taillength, tailwidth);
    bubble->bubbletype = obj_darudtalkbubble::by_angle;
    bubble->type1direction = angle - 90;
    return bubble;
}

Ref<obj_darudtalkbubble> scr_darudbubble_xytail(std::string_view remark, double x, double y, double tail_x, double tail_y, int lifetime, bool clear,
                                                double tailwidth) {
    const Ref<obj_darudtalkbubble> bubble = host_bubble(remark, x, y, lifetime, clear, -1, tailwidth);
    bubble->bubbletype = obj_darudtalkbubble::at_point;
    bubble->t2x = tail_x;
    bubble->t2y = tail_y;
    return bubble;
}
