/*
 * Makes speech balloons, fits them to their text and keeps them off faces and the soul's box.
 * scr_enemyblcon() picks the style; the balloon's create() makes the writer that shows the
 * messages, and the balloon lives as long as that writer. Balloons that fit their text are
 * measured in draw(), which asks must_be_seen() what to spare and way_out() where to go. The
 * sequences at the end set text and style first, then make the balloon and wait in
 * balloon_heard().
 */
#include "battle/balloons.hpp"

#include "battle/bullets/box.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/state.hpp"
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

constexpr double margin = 12, tail = 16, longest_tail = 40, letter_width = 9, line_height = 20;
// From style `first_hanging` on, pictures hang below the speaker, and their text is lower by `tail_on_top` pixels.
constexpr double first_hanging = 11, tail_on_top = 12;

constexpr draw::Point page_mark{16, 7};       // pixels from the lower right corner
constexpr int balloon_patience = 45;          // frames until a mark asks for confirm: balloons are short, and many players would wait for the attack
constexpr Colour paper = rgb(246, 244, 236);  // the pictures have the same colour

// clang-format off
constexpr struct {
    double style;
    Sprite picture;
    int frame;
} pictures[] = {{1, spr_battleblcon_v, 0},          {2, spr_battleblcon_v, 0},          {3, spr_battleblcon_long, 0},        {4, spr_battleblcon_long, 0},
                {5, spr_battleblcon_long, 1},       {6, spr_battleblcon_clubs, 2},      {7, spr_battleblcon_long_r, 2},      {8, spr_battleblcon_long_tall, 0},
                {11, spr_battleblcon_v2_left, 0},   {12, spr_battleblcon_v2_right, 0},  {12.1, spr_battleblcon_v2_right2, 0}, {12.2, spr_battleblcon_v2_right3, 0},
                {12.3, spr_battleblcon_v2_right4, 0}, {12.4, spr_battleblcon_v2_right5, 0}};
// clang-format on

using Box = Instance::Box;

Box moved(const Box& it, draw::Point way) { return {it.left + way.x, it.top + way.y, it.right + way.x, it.bottom + way.y}; }
double shared_area(const Box& a, const Box& b) {
    // Each factor is cut off at 0. Without that, two boxes apart in both directions would multiply
    // two negative lengths into a positive area.
    return std::max(0.0, std::min(a.right, b.right) - std::max(a.left, b.left)) * std::max(0.0, std::min(a.bottom, b.bottom) - std::max(a.top, b.top));
}

// Returns the areas that balloons should leave visible: faces, and the box while the soul is in it.
std::vector<Box> must_be_seen(double tail_x, double tail_y) {
    constexpr double face = 0.55;  // of a figure's height
    std::vector<Box> all;
    const auto add = [&](double x, double top, double width, double height) {
        const auto [left, right] = std::minmax({x, x + width});  // a mirrored figure has a negative width
        all.push_back({left, top, right, top + face * height});
    };
    for (const obj_heroparent& it : each<obj_heroparent>()) {
        const Ref<> seen = it.alpha > 0 ? Ref<>(it) : it.stand_in;
        if (it.visible && seen) add(seen->x, seen->y, it.hero_look.width, it.hero_look.height);
    }
    for (const obj_monsterparent& it : each<obj_monsterparent>())
        if (it.visible && it.alpha > 0 && it.sprite)
            add(it.x - draw::sprite_xorigin(it.sprite) * it.xscale, it.y - draw::sprite_yorigin(it.sprite) * it.yscale, it.width(), it.height());
    // With box and soul present the list is complete here: the speaker's face stays in it, so even
    // that one is avoided.
    if (exists<obj_growtangle>() && exists<obj_heart>()) {
        all.push_back({gt_minx(), gt_miny(), gt_maxx(), gt_maxy()});
        return all;
    }
    // A face beside the tail's tip is the speaker's. It doesn't count, because the balloon belongs there. The host has no face in this list.
    constexpr double speaker_within = 60;
    // Distance from the tail's tip to the nearest point of the area; 0 if the tip is inside.
    const auto distance = [&](const Box& it) {
        return std::hypot(tail_x - std::clamp(tail_x, it.left, it.right), tail_y - std::clamp(tail_y, it.top, it.bottom));
    };
    const auto nearest = std::ranges::min_element(all, {}, distance);
    if (nearest != all.end() && distance(*nearest) < speaker_within) all.erase(nearest);
    return all;
}

double hidden_by(const Box& words, const std::vector<Box>& seen) {
    double area = 0;
    for (const Box& it : seen) area += shared_area(words, it);
    return area;
}

// A balloon that covers the tail's tip, or hangs below it, has no tail.
bool covers(const Box& words, draw::Point tip) { return tip.x > words.left && tip.x < words.right && tip.y <= words.bottom; }

// Returns the shortest move to a place where the balloon hides as little as possible of `seen`. To keep its tail, it moves a little further.
draw::Point way_out(const Box& words, const std::vector<Box>& seen, draw::Point tip) {
    // The candidates are all pairs of one sideways and one vertical shift, each of which brings
    // the balloon just past an edge of some area. For words from 100 to 300 and a face from 250 to
    // 290, the sideways shifts are -56 (right edge at 244) and 196 (left edge at 296). Four areas
    // give 9 times 9 pairs.
    constexpr double gap = 6, width = 640, panel_top = 322, further_for_tail = 100;
    std::vector<double> aside{0}, up_or_down{0};
    for (const Box& it : seen) {
        aside.insert(aside.end(), {it.left - gap - words.right, it.right + gap - words.left});
        up_or_down.insert(up_or_down.end(), {it.top - gap - words.bottom, it.bottom + gap - words.top});
    }
    draw::Point best;
    // The unmoved place sets the mark to beat. If no candidate within the view is better, `best`
    // is still zero and the balloon stays.
    double least = hidden_by(words, seen);
    for (const double dx : aside)
        for (const double dy : up_or_down) {
            const Box there = moved(words, {dx, dy});
            if (there.left < camerax() || there.top < cameray() || there.right > camerax() + width || there.bottom > cameray() + panel_top) continue;
            const double way = std::abs(dx) + std::abs(dy) + (covers(there, tip) ? further_for_tail : 0);
            // One hidden square pixel weighs as much as 640 pixels of way, so distance mainly
            // decides between places that hide equally little. Losing the tail counts as 100
            // pixels, about 0.16.
            const double cost = hidden_by(there, seen) + way / width;
            if (cost < least) best = {dx, dy}, least = cost;
        }
    return best;
}

}  // namespace

obj_battleblcon::obj_battleblcon() {
    depth = layer::balloons;
    frame_speed = 0;
}

void obj_battleblcon::create() {
    // Has to be settled before the writer is made in the next line. A style that the caller has
    // already chosen is kept.
    if (global::typer == 0) global::typer = style_of::balloon;
    writer = make<obj_writer>(x + margin, y + margin);
    writer->depth = depth - 1;
    writer->patience = balloon_patience;
}

// The balloon is destroyed together with its text.
void obj_battleblcon::step() {
    if (!writer) destroy();
}

void obj_battleblcon::draw() {
    if (!writer) return;
    if (!auto_length) {
        // Set again in each frame, so the text follows a balloon that is moved.
        writer->writingx = writer->x = x + margin;
        writer->writingy = writer->y = y + text_top;
        area = box();
        return draw_self();
    }
    writer->lay_out_once();
    // Room for at least three letters, so a very short text still gets a proper balloon. In
    // English, 20 letters with a linecount of 1 give 20 * 9 + 24 = 204 by 2 * 20 + 20 = 60 pixels.
    const double w = std::max(3, writer->stringmax) * (is_english() ? letter_width : writer->hspace) + 2 * margin;
    const double h = (writer->linecount + 1) * (is_english() ? line_height : writer->vspace) + 2 * margin - 4;
    const bool above = side == 2;
    const double beside = side == 1 ? x - tail - w : x + tail, leftmost = camerax() + 4, rightmost = camerax() + camerawidth() - w - 4;
    // A balloon above the speaker is centred on the tip and kept 4 pixels inside the view; if it
    // is too wide for that, the left edge wins. One beside the speaker isn't limited here.
    const double left = above ? std::max(leftmost, std::min(x - w / 2, rightmost)) : beside, top = above ? y - tail - h : y - h / 2;
    const Box place{left, top, left + w, top + h};
    const std::vector<Box> seen = must_be_seen(x, y);
    constexpr double a_little = 100;  // square pixels: a figure that breathes doesn't move the balloon
    // Compared with what was still hidden after the last move, not with 0. If 500 square pixels
    // were unavoidable, a new search starts only above 600; otherwise the balloon would be placed
    // anew in each frame.
    if (!stays && hidden_by(moved(place, aside), seen) > hidden + a_little) {
        aside = way_out(place, seen, {x, y});
        hidden = hidden_by(moved(place, aside), seen);
    }
    area = moved(place, aside);
    writer->writingx = writer->x = area.left + margin;
    writer->writingy = writer->y = area.top + margin;
    // Counted from the start of the text, which is `margin` inside the balloon. For a width of 204
    // this is 176, and 12 + 176 = 188 is 16 short of the right edge.
    writer->corner = draw::Point{w - margin - page_mark.x, h - margin - page_mark.y};
    const draw::Keep keep;
    // First everything in black, 2 pixels larger, then everything in paper. Body and tail share
    // each pass, so no black line is left where they meet. The two crossed rectangles leave the
    // corners notched.
    for (const auto& [rim, ink] : {std::pair{2, colour::black}, {0, paper}}) {
        draw::state().colour = ink;
        draw::rectangle(area.left - rim, area.top + 4 - rim, area.right + rim, area.bottom - 4 + rim);
        draw::rectangle(area.left + 4 - rim, area.top - rim, area.right - 4 + rim, area.bottom + rim);
        draw_tail(rim);
    }
}

// Draws the tail from the edge that is nearest to the speaker.
void obj_battleblcon::draw_tail(int rim) const {
    if (covers(area, {x, y})) return;
    // covers() has already ruled out a tip at or above the lower edge here, so a tip between the
    // sides is below the balloon.
    const bool below = x > area.left && x < area.right;
    const double root = below ? area.bottom : x > area.right ? area.right : area.left;
    // A sideways tail is cut at 40 pixels: if the balloon had to move 120 pixels away, the tail
    // only points towards the speaker.
    const double tip = below ? y : std::clamp(x, root - longest_tail, root + longest_tail);
    const double across = below ? x : std::clamp(y, area.top + 14, area.bottom - 14);
    for (int i = 0; i <= 8; i++) {  // in steps, to match the pixel art
        // Each rectangle starts at the root, and the longer ones are thinner. From root 300 to tip
        // 316, step 4 reaches 308 and is 4 + rim to either side.
        const double reach = lerp(root, tip, i / 8.0), half = 8 - i + rim, from = std::min(root, reach) - rim, to = std::max(root, reach) + rim;
        if (below) draw::rectangle(across - half, from, across + half, to);
        else draw::rectangle(from, across - half, to, across + half);
    }
}

Ref<> scr_enemyblcon(double x, double y, double style) {
    // Without a balloon the writer itself is returned, which is why the result is an untyped Ref.
    if (same(style, balloon::bare)) return make<obj_writer>(x, y);
    const Ref<obj_battleblcon> made = make<obj_battleblcon>(x, y);
    made->auto_length = same(style, balloon::to_text) || same(style, balloon::to_text_above) || same(style, balloon::to_text_left);
    if (same(style, balloon::to_text_above)) made->side = 2;
    if (same(style, balloon::to_text_left)) made->side = -1;
    for (const auto& it : pictures)
        if (same(it.style, style)) {
            made->sprite = it.picture;
            made->frame = it.frame;
            if (style >= first_hanging) made->text_top += tail_on_top;
        }
    if (made->auto_length || made->sprite) return made;
    // An unknown style. The writer already exists at this point and would go on showing its text
    // without a balloon.
    safe_delete(made->writer);
    made->destroy();
    return {};
}

Ref<> scr_heroblcon(std::string_view who) {
    constexpr std::string_view names[] = {"rova", "daroz", "duzazi", "zideza"};
    const auto* const name = std::ranges::find_if(names, [&](std::string_view it) { return who == it || who == it.substr(0, 2); });
    const Ref<obj_heroparent> hero = name == std::end(names) ? Ref<obj_heroparent>() : battle_hero(*name);
    return hero ? scr_enemyblcon(hero->x + 100, hero->y + 40, balloon::to_text_left) : Ref<>();
}

Sequence balloon_heard() {
    constexpr int shown_at_least = 15;  // frames
    for (obj_writer& writer : each<obj_writer>()) writer.closed_on_confirm = true;
    // This loop heeds the keys only from the 16th frame on, so a press meant for the previous text
    // doesn't end this one. It also ends when the last writer is gone.
    for (int shown = 0; exists<obj_writer>() && !(shown > shown_at_least && (button1_p() || button3_p())); shown++) co_await frames(1);
    destroy_all<obj_writer>();
}
Sequence balloon_says(double x, double y, std::string text, int style_of_text, double style) {
    global::typer = style_of_text;
    msgset(0, text);
    scr_enemyblcon(x, y, style);
    co_await balloon_heard();
}
// If the hero isn't in the battle, no writer is made, and the wait ends at once unless another
// text is open.
Sequence balloon_says(std::string_view name, std::string text) {
    global::typer = name == "daroz" ? speech::daroz : speech::duzazi;
    msgset(0, text);
    scr_heroblcon(name);
    co_await balloon_heard();
}
