/*
 * Brings in a title piece by piece in time with a jingle. Setting `show_text` starts the sound;
 * each step then moves `con` through counting and popping until the last piece, and drawing
 * shrinks the pieces that have appeared. The lights lie under the pieces, and black boxes hide
 * those that aren't on yet.
 */
#include "show/stage/title_card.hpp"

#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "pictures/stage.hpp"
#include "pictures/studio.hpp"
#include "rooms/menus.hpp"
#include "sounds/tv.hpp"

namespace {

constexpr std::array<double, 4> beats{0, 1.2, 2, 2.85};  // seconds into the jingle
constexpr int lights_after = 4, rest_after_last = 90;    // frames
constexpr double first_scale = 3, shrinking = 0.4;       // times its size; decrease per frame
constexpr double card_height = 130;

struct Piece {
    std::string_view sprite;
    double x, y;
};
const std::array<Piece, 4> pieces{
    {{"spr_dw_tv_time_title_1", 97, 73}, {"spr_dw_tv_time_title_2", 200, 64}, {"spr_dw_tv_time_title_3", 231, 76}, {"spr_dw_tv_time_title_4", 386, 71}}};

struct Section {
    double from, to;
};
constexpr std::array<Section, 4> lights{{{310, 500}, {240, 310}, {165, 240}, {0, 165}}};  // between the pieces; the first one is the last to go on

}  // namespace

void obj_darud_tv_time::create() {
    depth = layer::cards;
    intro_mode = world::room() == room_intro;
    room_scale = intro_mode ? 0.5 : 1;
    x_pos = camerax() + 64 * room_scale;
    y_pos = cameray() + (intro_mode ? 150 : 326) * room_scale;
    // Pieces start at three times their final size: at normal pitch the shrinking takes five
    // frames at full scale, and three in the intro.
    size.fill(first_scale * room_scale);
}

void obj_darud_tv_time::step() {
    if (!show_text) return;
    if (con == waiting) {
        snd_play_pitch(snd_its_tv_time, tv_pitch);
        is_active = true;
        con = counting;
    }
    // `text_timer` isn't reset between pieces, so beats are measured from the jingle's start. A
    // higher pitch shortens them: 1.2 seconds is 36 frames at 30 per second, but 18 at a pitch of
    // 2. The first beat is 0, so its piece appears in the step that starts the sound.
    if (con == counting && ++text_timer >= beats[timestamp_index] * world::frames_per_second / tv_pitch) {
        con = popping;
        // After the last beat the index stays on it, within the array.
        timestamp_index = std::min(timestamp_index + 1, beats.size() - 1);
    }
    if (con == popping) {
        tv_max++;
        // The new value is computed now and set later, so the delay must be shorter than the gap
        // between beats, or two pieces would put on just one light.
        scr_delay_var(this, &obj_darud_tv_time::lights_max, lights_max - 1, static_cast<int>(std::lround(lights_after / tv_pitch)));
        con = tv_max == static_cast<int>(pieces.size()) ? complete : counting;
    }
    if (con == complete) {
        con = resting;
        if (!intro_mode) alarm[0] = rest_after_last;
    }
    if (con == over) {
        con = waiting;
        timestamp_index = 0;
        text_timer = 0;
        show_text = is_active = false;
    }
}

void obj_darud_tv_time::draw() {
    if (!is_active) return;
    if (!intro_mode) box.draw_frame();
    draw_lights();
    for (std::size_t i = 0; i < static_cast<std::size_t>(tv_max); i++) {
        // Only pieces that have appeared shrink, so each starts from its full first size.
        size[i] = scr_approach(size[i], room_scale, shrinking * tv_pitch);
        draw::sprite(scr_loc_get_sprite(pieces[i].sprite), 0, x_pos + pieces[i].x * room_scale, y_pos + pieces[i].y * room_scale, {size[i], size[i]});
    }
}

void obj_darud_tv_time::draw_lights() {
    lights_anim += lights_anim_speed;
    draw::sprite(spr_dw_tv_time_lights, lights_anim, x_pos, y_pos, {room_scale, room_scale});
    const draw::Keep keep;
    draw::state().colour = colour::black;
    // The boxes go from the right, so one fewer uncovers the leftmost section still dark.
    // `lights_max` must not exceed the four sections.
    for (int dark = 0; dark < lights_max; dark++) {
        const Section& part = lights[static_cast<std::size_t>(dark)];
        draw::rectangle(x_pos + part.from * room_scale, y_pos, x_pos + part.to * room_scale - 1, y_pos + card_height * room_scale - 1);
    }
}

void c_title_card(double depth) {
    constexpr int until_it_is_active = 10;
    const Ref<obj_darud_tv_time> card = make<obj_darud_tv_time>();
    card->depth = depth;
    c_var_instance(card, &obj_darud_tv_time::show_text, true);
    // The card becomes active only in its own step; without this wait, the next condition could
    // hold at once and destroy it before it starts.
    c_wait(until_it_is_active);
    c_wait_until([card] { return !card->is_active; });
    c_script([card] { card->destroy(); });
}
