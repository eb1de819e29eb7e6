#include "battle/balloons.hpp"

#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/state.hpp"
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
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
        return draw_self();
    }
    writer->lay_out_once();
    const double w = std::max(3, writer->stringmax) * (is_english() ? letter_width : writer->hspace) + 2 * margin;
    const double h = (writer->linecount + 1) * (is_english() ? line_height : writer->vspace) + 2 * margin - 4;
    const bool above = side == 2;
    const double left = above ? x - w / 2 : side == 1 ? x - tail - w : x + tail, top = above ? y - tail - h : y - h / 2;
    writer->writingx = writer->x = left + margin;
    writer->writingy = writer->y = top + margin;
    const draw::Keep keep;
    for (const auto& [rim, ink] : {std::pair{2, colour::black}, {0, paper}}) {
        draw::state().colour = ink;
        draw::rectangle(left - rim, top + 4 - rim, left + w + rim, top + h - 4 + rim);
        draw::rectangle(left + 4 - rim, top - rim, left + w - 4 + rim, top + h + rim);
        const double root = above ? top + h : side == 1 ? left + w : left, tip = above ? y : x;
        for (int i = 0; i <= 8; i++) {  // steps, as all else is made of pixels
            const double reach = lerp(root, tip, i / 8.0), half = 8 - i + rim, from = std::min(root, reach) - rim, to = std::max(root, reach) + rim;
            if (above) draw::rectangle(x - half, from, x + half, to);
            else draw::rectangle(from, y - half, to, y + half);
        }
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
