// The host introduces a fight, although the heroes have had plenty of them. The caller waits until this is destroyed, and begins the fight. The player
// stays held.
#include "board/battles/introduction.hpp"

#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "gfx/screen_copy.hpp"
#include "gfx/shaders.hpp"
#include "pictures/effects.hpp"
#include "pictures/host.hpp"
#include "sounds/host.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"
#include "text/writer.hpp"

// Plays a timed scene over a still picture of the screen. introduce() is a coroutine that counts
// frames: it asks draw_end() for one copy through `copies_now`, then eases the tone, static and
// grey that draw() lays over that copy. Once the host has slid in, talk() runs the dialogue and
// picks his poses by message number. After his leap the enemies are woken, the effects are eased
// back and the object destroys itself.
struct obj_monsterparent;

namespace {

// The waits of 37 and 3 frames in introduce() add up to `host_slides_for`, so that the talk begins
// when the slide ends. Change them together.
constexpr int plays_on_for = 36, host_slides_for = 40;  // frames
constexpr Colour dark = hexcolor(0x493f5f), light = hexcolor(0xa2b6c7);

const Talk fighting = {"board_fighting",
                       {{"darud", "* WELCOME TO VE ZOVI PRESENTS: FIGHTING!"},
                        {"daroz", '0', "* We've done this before."},
                        {"darud", "* YOU HAVE?!"},
                        {"duzazi", '2', "* Yes^1, quite a few times."},
                        {"darud", "* HOW AM I SUPPOSED TO INTRODUCE THIS THEN?"},
                        {"daroz", '3', "* You don't need to."},
                        {"duzazi", '2', "* Yep^1! We've got this. Right Rova?"}}};
const Talk placeholder = {"board_fighting_placeholder", {{"darud", "* Well fine^1, this is all placeholder anywho."}}};

}  // namespace

obj_board_battleintroduction::obj_board_battleintroduction() { depth = layer::boxes - 5; }
// The host made in introduce() belongs to this object, so he goes with it, also when it is
// destroyed before the scene has ended.
void obj_board_battleintroduction::clean_up() { safe_delete(darud); }

Sequence obj_board_battleintroduction::introduce() {
    co_await frames(plays_on_for);
    hold_player(*this);
    copies_now = true;
    // This frame lets draw_end() take the copy before the enemies are put aside.
    co_await frames(1);
    put_aside<obj_monsterparent>();  // the enemies are to be a surprise
    // Starts from the value the field has now, so the closing fades go on from wherever the
    // opening ones have left it.
    const auto ease_to = [this](double obj_board_battleintroduction::*field, double to, int time, ease::Way way) {
        scr_lerpvar(this, field, this->*field, to, time, ease::quad, way);
    };
    ease_to(&obj_board_battleintroduction::tone_saturation, 0.1, 30, ease::out);
    ease_to(&obj_board_battleintroduction::tone_factor, 0.5, 30, ease::out);
    co_await frames(1);
    ease_to(&obj_board_battleintroduction::staticalpha, 0.015, 15, ease::out);
    co_await frames(1);
    ease_to(&obj_board_battleintroduction::grayalpha, 0.35, 15, ease::out);
    co_await frames(2);

    darud = make<obj_actor_darud>(camerax() - 320, cameray() + 260);
    darud->depth = depth - 10;
    darud->auto_depth = 0;
    darud->dropshadow = true;
    darud->preset = stance::laughing;
    // He starts 320 pixels left of the view and stops 320 inside it, which is 640 pixels in 40
    // frames. ease::back carries him a little too far before he settles.
    scr_lerpvar(darud, &Instance::x, darud->x, camerax() + 320, host_slides_for, ease::back, ease::out);
    co_await frames(37);
    darud->bounce = 1;
    darud->preset = stance::pointing_up;
    co_await frames(3);
    co_await talk();
    co_await frames(30);
    darud->preset = stance::laughing;
    open_box(placeholder);
    while (d_ex()) co_await frames(1);

    co_await frames(15);
    darud->preset = stance::at_rest;
    // As in talk(), the preset comes first and the sprite a frame later, so that the sprite set by
    // hand has the last word.
    co_await frames(1);
    darud->sprite = spr_darud_attack;
    darud->frame = darud->frame_speed = 0;
    // In the 29 frames waited below, he moves 29 * 12 = 348 pixels to the right, from 320 to 668
    // in the view. He rises for about 7 frames (9 / 1.25) and then falls.
    darud->gravity = 1.25, darud->vspeed = -9, darud->hspeed = 12;
    darud->xscale = -2;
    snd_play(snd_host_leap);
    co_await frames(29);
    wake<obj_monsterparent>();
    // These are the values the fields began with, so the picture looks as it was copied when
    // destroy() takes it away.
    ease_to(&obj_board_battleintroduction::tone_saturation, 1, 15, ease::in);
    ease_to(&obj_board_battleintroduction::tone_factor, 0, 15, ease::in);
    ease_to(&obj_board_battleintroduction::staticalpha, 0, 15, ease::in);
    ease_to(&obj_board_battleintroduction::grayalpha, 0, 15, ease::in);
    co_await frames(15);
    destroy();
}

void obj_board_battleintroduction::open_box(const Talk& words) {
    const Ref<obj_dialoguer> box = say(words);
    box->side = box_at::bottom;
    box->depth = layer::letters - 10;
}

// Changes the host's pose with the lines: each line upsets him more.
Sequence obj_board_battleintroduction::talk() {
    // Sorted by line, because talk() looks at nothing but the next entry. An empty sprite leaves
    // the picture to the preset.
    static const struct {
        int line, preset;
        Sprite sprite;
    } poses[] = {{2, stance::at_rest, {}},
                 {3, stance::sad, {}},
                 {4, stance::trembling, {}},
                 {5, stance::grasping, {}},
                 {6, stance::at_rest, spr_darud_grasp_d},
                 {7, stance::at_rest, spr_darud_grasp_b}};
    open_box(fighting);
    std::size_t next = 0;
    while (!d_ex()) co_await frames(1);
    while (d_ex()) {
        const std::optional<int> message = scr_getmsgno_d();
        // With >= a line that is skipped quickly doesn't lose its pose: the entries that were
        // passed are taken one after another, two frames each.
        if (message && next < std::size(poses) && *message >= fighting.message(poses[next].line)) {
            darud->preset = poses[next].preset;
            co_await frames(1);
            if (poses[next].sprite) darud->sprite = poses[next].sprite;
            next++;
        }
        co_await frames(1);
    }
}

void obj_board_battleintroduction::draw_end() {
    // The request is cleared while it is read, so each request gives one copy.
    if (std::exchange(copies_now, false)) copy_screen(frozen);
}

void obj_board_battleintroduction::draw() {
    if (!frozen) return;
    staticindex += 0.25;
    const draw::Keep keep;
    tone_on(tone_saturation, 1, tone_factor, dark, light);
    draw_screen_copy(frozen, camerax(), cameray());
    tone_off();
    draw::state().colour = colour::grey;
    draw::state().alpha = grayalpha;
    draw::rectangle(camerax(), cameray(), camerax() + camerawidth() - 1, cameray() + cameraheight() - 1);
    // Two layers half a picture apart soften the change: at 3.25 they stand at 2.75 and 3.25, on
    // either side of it.
    for (const double moment : {staticindex - 0.5, staticindex})
        draw::sprite_tiled(spr_static_effect, moment, camerax(), cameray(), {2, 2, 0, colour::white, staticalpha});
}
