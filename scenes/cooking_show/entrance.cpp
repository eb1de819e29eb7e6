/*
 * Stages an arrival out of the dark: text without a box, a cone of light with a figure sinking in
 * it, and the fall of the two lovers. The c_ functions only queue steps, so whatever they capture
 * must still be valid when its turn comes. The light draws a copy of the hidden guest, and the
 * queue shows the real one at the frame in which the copy reaches the ground. The lovers' fall
 * runs beside this in an object of its own, which removes itself after both have landed.
 */
#include "scenes/cooking_show/entrance.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "gfx/sprites.hpp"
#include "overworld/scenery/musicer.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/cook_light.hpp"
#include "pictures/people.hpp"
#include "sounds/moves.hpp"
#include "sounds/stage.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

struct obj_slidedust;

namespace {
// guest_is_up is used by the light's drawing and by the queue. Both have to agree, or the figure
// would jump or be missing for a moment.
constexpr int guest_is_up = 30, light_is_gone = 90;  // frames
}  // namespace

// A cone of light in which a figure comes down.
struct obj_durid_appear : Object<obj_durid_appear> {
    Ref<> who;
    void draw() override {
        timer++;
        const draw::Keep keep;
        draw_light();
        // Nothing is drawn until the light is open, nor after the real guest has become visible.
        if (timer < open_at || who->visible) return;
        // Sinks from 32 pixels above the ground at frame 15, over 12.8 at frame 24, to 0 at frame
        // 30. The lower limit keeps it on the ground if the guest is shown later.
        const double height_left = std::max(0.0, 32.0 * (guest_is_up - timer) / (guest_is_up - open_at));
        draw::sprite(sprite, frame, x, y - height_left, {xscale, yscale});
    }

private:
    static constexpr int gold_from = 6, open_at = 15, closes_from = 36;  // frames: it begins with a white flash
    static constexpr double widest = 50;
    int timer = 0;
    double half_width = 1;

    void draw_light() {
        if (half_width > 1) {
            const double middle = scr_get_sprite_point(this).x, feet = y + height() - 8, opened = std::min(1.0, half_width / widest);
            // Picture 0 is the flash. From frame 6 on, pictures 1 to 3 take turns every four
            // frames: frame 6 gives 2, frame 8 gives 3, frame 12 gives 1.
            const int picture = timer < gold_from ? 0 : 1 + timer / 4 % 3;
            const draw::Keep keep;
            if (picture > 0) draw::state().blend = draw::blend::add;
            draw::sprite(spr_cook_light, picture, middle, feet, {2 * opened, 2, 0, colour::white, picture == 0 ? 1 : 0.5 * opened});
        }
        // Grows 1, 7.5, 23.75, 64.375 and then stops, being wider than widest; opened is capped at
        // 1 for that reason.
        if (timer <= open_at && half_width <= widest) half_width = (half_width + 2) * 2.5;
        // Subtracting 1 as well as shrinking makes sure that it gets below 2 and ends at 0. From
        // 64.375 it is too narrow to be drawn after 19 steps, long before the queue destroys the
        // light.
        if (timer >= closes_from) half_width = half_width < 2 ? 0 : (half_width - 1) * 0.9;
    }
};

// Dezoda and Rerozi fall down on both sides of Rozozi.
struct obj_lovers_fall : Object<obj_lovers_fall> {
    void create() override {
        const Ref<obj_room_teevie_chef> room = the<obj_room_teevie_chef>();
        both = {{room->dezoda, -1, 935, 170, spr_npc_dezoda_float_appear, spr_npc_dezoda_float_frantic, spr_npc_dezoda_float, spr_npc_dezoda_float_land_sit},
                {room->rerozi, 1, 1030, 160, spr_npc_rerozi_float_appear, spr_npc_rerozi_float_frantic, spr_npc_rerozi_float, spr_npc_rerozi_float_land_sit}};
    }
    void step() override { fall.step(); }
    void draw() override {}

private:
    struct Falling {
        Ref<obj_snack_guest> who;
        int side;  // -1: to the left of Rozozi, 1: to the right
        double from_x, from_y;
        Sprite appears, panics, floats, sits;
    };
    std::vector<Falling> both;
    // This begins with the object, before create() has filled the list, so the list may not be
    // used ahead of the first wait.
    Sequence fall = lovers_fall();

    Sequence lovers_fall() {
        co_await frames(20);
        snd_play(snd_popup);
        for (const Falling& it : both) {
            setxy(it.who, it.from_x, it.from_y);
            // Without this, begin_step() would set the picture back in every frame.
            it.who->posed = true;
            it.who->sprite = it.appears;
            it.who->hspeed = it.side, it.who->vspeed = -6, it.who->gravity = 1;
            scr_lerpvar(it.who, &Instance::frame, 0, draw::sprite_frames(it.appears) - 1, 15);
        }
        co_await frames(10);
        // By now gravity has turned the first hop into a fall, and the new upward speed throws
        // them higher.
        for (const Falling& it : both) it.who->sprite = it.panics, it.who->frame_speed = 0.2, it.who->vspeed = -12;
        co_await frames(26);
        for (const Falling& it : both) it.who->sprite = it.floats, it.who->frame_speed = 0, it.who->frame = 0;
        co_await frames(4);
        // They start at different heights and may land in different frames. land() sets gravity to
        // 0, which keeps a guest from being counted twice.
        for (int down = 0; down < 2; co_await frames(1))
            for (const Falling& it : both)
                if (it.who->gravity > 0 && it.who->y > obj_room_teevie_chef::seat_y) land(it), down++;
        destroy();
    }
    void land(const Falling& it) const {
        // One sound is enough for both.
        if (it.side < 0) snd_play(snd_land);
        const Ref<> dust = make<obj_slidedust>(it.who->x + (it.side < 0 ? 30 : 60), it.who->y + (it.side < 0 ? 90 : 70));
        dust->hspeed = it.side < 0 ? -chance::below(2) : 1 + chance::below(2);
        dust->vspeed = -6;
        dust->depth = it.who->depth - 10;
        it.who->sprite = it.sits;
        it.who->frame = obj_snack_guest::lands;
        scr_delay_var(it.who, &Instance::frame, obj_snack_guest::sits, 6);
        it.who->hspeed = it.who->vspeed = it.who->gravity = 0;
        // The last step of the fall may have carried the guest below the seat.
        it.who->y = obj_room_teevie_chef::seat_y;
        scr_shakeobj(it.who);
    }
};

// The words are captured by reference, so they must outlive the queue, as the constants at
// namespace level do. The view's position is read when the text appears, not when it is queued.
void c_speak_from_the_dark(const Talk& line, double x, double y) {
    c_script([&line, x, y] {
        line.set_messages();
        global::typer = style_of::slow_silence;
        make<obj_writer>(camerax() + x, cameray() + y);
        snd_free_all();
    });
    c_wait_until([] { return !exists<obj_writer>(); });
}

void c_appear_in_a_light(const Ref<obj_snack_guest>& who) {
    // The light is made only when the first step runs. The shared holder lets the last step find
    // it.
    const auto light = std::make_shared<Ref<>>();
    c_script([who, light] {
        snd_free_all();
        snd_play(snd_power_up);
        *light = make<obj_durid_appear>(who->x, who->y, [&](obj_durid_appear& it) {
            it.who = who;
            it.sprite = who->sprite;
            it.xscale = it.yscale = 2;
            it.depth = who->depth + 1;
        });
        // A negative y means that the lovers are still parked out of sight.
        if (the<obj_room_teevie_chef>()->dezoda->y < 0) make<obj_lovers_fall>();
    });
    c_wait(guest_is_up);
    c_var_instance(who, &Instance::visible, true);
    c_wait(light_is_gone - guest_is_up);
    c_script([light] { (*light)->destroy(); });
}

void play_hall_song() {
    // The volume rises only if the song was started here; music that was already playing is left
    // alone.
    if (start_into_silence("tv_world.ogg", 0.7)) mus_rise(global::currentsong[1], 30);
}
