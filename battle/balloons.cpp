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

constexpr double margin = 12, tail = 16, letter_width = 9, line_height = 20;
constexpr double hangs = 11, tail_on_top = 12;  // from this style on pictures hang below who speaks; their text stands lower

constexpr Colour paper = rgb(246, 244, 236);  // as in the pictures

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

// Nobody reads while he flies for his life: words go out of the box's way, and stay in the picture.
Instance::Box leaves_box_free(const Instance::Box& words) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    constexpr double apart = 6;
    if (!box || !exists<obj_heart>()) return words;
    const double w = words.right - words.left, h = words.bottom - words.top;
    const double box_left = gt_minx() - apart, box_top = gt_miny() - apart, box_right = gt_maxx() + apart, box_bottom = gt_maxy() + apart;
    if (words.right <= box_left || words.left >= box_right || words.bottom <= box_top || words.top >= box_bottom) return words;
    const double view_right = camerax() + 640 - apart, panel = cameray() + 322;
    const struct {
        double dx, dy;
        bool fits;
    } ways[] = {{0, box_top - words.bottom, box_top - h >= cameray()},
                {box_right - words.left, 0, box_right + w <= view_right},
                {box_left - words.right, 0, box_left - w >= camerax()},
                {0, box_bottom - words.top, box_bottom + h <= panel}};
    const auto* best = &ways[0];
    for (const auto& way : ways) {
        const bool shorter = std::abs(way.dx + way.dy) < std::abs(best->dx + best->dy);
        if (way.fits && (shorter || !best->fits)) best = &way;
    }
    return {words.left + best->dx, words.top + best->dy, words.right + best->dx, words.bottom + best->dy};
}

// The faces of everybody but the one who speaks: it is the one nearest to the tail.
std::vector<Instance::Box> listening_faces(double tail_x, double tail_y) {
    std::vector<Instance::Box> faces;
    const auto add = [&](const Ref<>& it) {
        if (!it || !it->visible || it->alpha <= 0 || !it->sprite) return;
        const Instance::Box body = it->box();
        faces.push_back({body.left, body.top, body.right, body.top + 0.55 * (body.bottom - body.top)});
    };
    for (obj_heroparent& it : each<obj_heroparent>()) add(it.alpha > 0 ? Ref<>(it) : it.stand_in);
    for (obj_monsterparent& it : each<obj_monsterparent>()) add(it);
    const auto distance = [&](const Instance::Box& it) {
        return std::hypot(tail_x - std::clamp(tail_x, it.left, it.right), tail_y - std::clamp(tail_y, it.top, it.bottom));
    };
    if (!faces.empty()) faces.erase(std::ranges::min_element(faces, {}, distance));
    return faces;
}

// The shortest way, up, down or aside, to where nobody's face is covered.
draw::Point leaves_faces_free(const Instance::Box& words, const std::vector<Instance::Box>& faces) {
    constexpr double apart = 4, panel = 322;
    const auto is_free = [&](const draw::Point& way) {
        const Instance::Box it{words.left + way.x, words.top + way.y, words.right + way.x, words.bottom + way.y};
        if (it.left < camerax() || it.top < cameray() || it.right > camerax() + 640 || it.bottom > cameray() + panel) return false;
        return std::ranges::none_of(
            faces, [&](const Instance::Box& face) { return it.left < face.right && it.right > face.left && it.top < face.bottom && it.bottom > face.top; });
    };
    if (is_free({0, 0})) return {0, 0};
    draw::Point best{0, 0};
    double shortest = 640;
    for (const Instance::Box& face : faces)
        for (const draw::Point way : {draw::Point{0, face.top - apart - words.bottom}, draw::Point{0, face.bottom + apart - words.top},
                                      draw::Point{face.right + apart - words.left, 0}, draw::Point{face.left - apart - words.right, 0}}) {
            const double length = std::abs(way.x + way.y);
            if (length < shortest && is_free(way)) best = way, shortest = length;
        }
    return best;
}

}  // namespace

obj_battleblcon::obj_battleblcon() {
    depth = layer::balloons;
    frame_speed = 0;
}

void obj_battleblcon::create() {
    if (global::typer == 0) global::typer = style_of::balloon;
    writer = make<obj_writer>(x + margin, y + margin);
    writer->depth = depth - 1;
}

// It goes with its text.
void obj_battleblcon::step() {
    if (!writer) destroy();
}

void obj_battleblcon::draw() {
    if (!writer) return;
    if (!auto_length) {
        writer->writingx = writer->x = x + margin;
        writer->writingy = writer->y = y + text_top;
        lies = box();
        return draw_self();
    }
    writer->lay_out_once();
    const double w = std::max(3, writer->stringmax) * (is_english() ? letter_width : writer->hspace) + 2 * margin;
    const double h = (writer->linecount + 1) * (is_english() ? line_height : writer->vspace) + 2 * margin - 4;
    const bool above = side == 2;
    const double left = above ? x - w / 2 : side == 1 ? x - tail - w : x + tail, top = above ? y - tail - h : y - h / 2;
    if (!aside) aside = leaves_faces_free({left, top, left + w, top + h}, listening_faces(x, y));
    lies = leaves_box_free({left + aside->x, top + aside->y, left + w + aside->x, top + h + aside->y});
    writer->writingx = writer->x = lies.left + margin;
    writer->writingy = writer->y = lies.top + margin;
    const draw::Keep keep;
    for (const auto& [rim, ink] : {std::pair{2, colour::black}, {0, paper}}) {
        draw::state().colour = ink;
        draw::rectangle(lies.left - rim, lies.top + 4 - rim, lies.right + rim, lies.bottom - 4 + rim);
        draw::rectangle(lies.left + 4 - rim, lies.top - rim, lies.right - 4 + rim, lies.bottom + rim);
        draw_tail(rim);
    }
}

// From the edge that is nearest to who speaks. A balloon that had to move right over him has none.
void obj_battleblcon::draw_tail(int rim) const {
    const bool below = y > lies.bottom && x > lies.left && x < lies.right;
    if (!below && x > lies.left && x < lies.right) return;
    const double root = below ? lies.bottom : x > lies.right ? lies.right : lies.left, tip = below ? y : x;
    const double across = below ? x : std::clamp(y, lies.top + 14, lies.bottom - 14);
    for (int i = 0; i <= 8; i++) {  // steps, as all else is made of pixels
        const double reach = lerp(root, tip, i / 8.0), half = 8 - i + rim, from = std::min(root, reach) - rim, to = std::max(root, reach) + rim;
        if (below) draw::rectangle(across - half, from, across + half, to);
        else draw::rectangle(from, across - half, to, across + half);
    }
}

Ref<> scr_enemyblcon(double x, double y, double style) {
    if (same(style, balloon::bare)) return make<obj_writer>(x, y);
    const Ref<obj_battleblcon> made = make<obj_battleblcon>(x, y);
    made->auto_length = same(style, balloon::to_text) || same(style, balloon::to_text_above) || same(style, balloon::to_text_left);
    if (same(style, balloon::to_text_above)) made->side = 2;
    if (same(style, balloon::to_text_left)) made->side = -1;
    for (const auto& it : pictures)
        if (same(it.style, style)) {
            made->sprite = it.picture;
            made->frame = it.frame;
            if (style >= hangs) made->text_top += tail_on_top;
        }
    if (made->auto_length || made->sprite) return made;
    safe_delete(made->writer);
    made->destroy();
    return {};
}

Ref<> scr_heroblcon(std::string_view name) {
    const Ref<obj_heroparent> hero = battle_hero(name);
    return hero ? scr_enemyblcon(hero->x + 100, hero->y + 40, balloon::to_text_left) : Ref<>();
}

Sequence balloon_heard() {
    constexpr int shown_at_least = 15;  // frames
    for (int shown = 0; exists<obj_writer>() && !(shown > shown_at_least && (button1_p() || button3_p())); shown++) co_await frames(1);
    destroy_all<obj_writer>();
}
Sequence balloon_says(double x, double y, std::string text, int style_of_text, double style) {
    global::typer = style_of_text;
    msgset(0, text);
    scr_enemyblcon(x, y, style);
    co_await balloon_heard();
}
Sequence balloon_says(std::string_view name, std::string text) {
    global::typer = name == "daroz" ? speech::daroz : speech::duzazi;
    msgset(0, text);
    scr_heroblcon(name);
    co_await balloon_heard();
}
