// The dog's interlude. It begins when the dog's button has been pressed often enough.
#include "battle/back.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/rozozi/guests.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "pictures/dog.hpp"
#include "pictures/effects.hpp"
#include "pictures/props.hpp"
#include "sounds/rozozi.hpp"

// Runs the interlude as one coroutine, which step() moves on by a frame at a time. dog_comes()
// silences the music, stops the heroes and brings the dog down, and then hands over to reveal(),
// which shows the title, starts everything again and destroys the controller. The two share the
// three markers made in create(). draw() has nothing to paint until reveal() sets shown, and from
// then on the drawing itself counts the title's frames.
struct obj_slidedust;

namespace {
constexpr double platform_stands = 180, dog_lands = 260;  // pixels below the view's top
constexpr int settles_for = 80;                           // frames
}  // namespace

struct obj_rozozi_meddling_dog_controller : Object<obj_rozozi_meddling_dog_controller> {
    void create() override {
        const double middle = camerax() + camerawidth() / 2;
        platform = scr_dark_marker(middle, cameray() - 80, spr_recovery_platform);
        glow = scr_dark_marker(middle, cameray() - 80, spr_recovery_platform_glow);
        glow->xscale = 1.2;
        dog = scr_dark_marker(middle, cameray() - 110, spr_dog_stand);
        // A greater depth is further back: the dog stands behind the platform's edge and the glow
        // behind both. The controller is in front of them, so that its title covers them.
        dog->depth = platform->depth + 1;
        glow->depth = dog->depth + 1;
        depth = dog->depth - 40;
    }
    void step() override {
        interlude.step();
        for (obj_rozozi_goon& it : each<obj_rozozi_goon>()) it.siner = 0;
        for (obj_darkener& dark : each<obj_darkener>()) dark.darken = false;  // the guests' turn has already begun, but the dog comes in the light
        // Swings between 0.92 and 1.08, about once in 12.6 frames.
        glow->yscale = 1 + 0.08 * std::sin(world::frame() / 2.0);
    }
    void draw() override {
        if (shown > 0) draw_reveal();
    }

private:
    Ref<obj_marker> platform, glow, dog;
    int shown = 0;  // frames of the title
    // settled goes from 0 to 1 and moves the dog and the captions to their places. drift adds up
    // text_speed, which loses 0.005 with each frame drawn: after 100 frames the speed is 0.5 and
    // drift is about 75.
    double settled = 0, text_speed = 1, drift = 0;
    // As the last member it is initialized after the fields that its coroutine uses.
    Sequence interlude = scr_debug() && !exists<obj_battleback>() ? reveal(5) : dog_comes();  // only the title, to look at it outside a battle

    // true: stops all heroes and the background. false: they go on.
    static void stop_heroes(bool on) {
        for (obj_heroparent& hero : each<obj_heroparent>()) {
            if (!on) hero.rest();
            else hero.state = obj_heroparent::given_sprite, hero.frame = hero.frame_speed = 0;
        }
        // Outside a battle there is no background, so it may be null here.
        const Ref<obj_battleback> back = the<obj_battleback>();
        if (back && on) scr_lerpvar(back, &obj_battleback::bgspeed, 1, 0, 60);
        else if (back) back->bgspeed = 1;
    }

    void descend() {
        // Each call covers a twentieth of the way that is left, so the platform slows down as it
        // comes. It starts 260 pixels above its goal, and after the 40 calls in dog_comes() about
        // 33 are still missing: it hangs near 147, with the dog 34 higher.
        platform->y += 0.05 * (cameray() + platform_stands - platform->y);
        glow->y = platform->y - 70;
        dog->y = platform->y - 34;
    }

    Sequence dog_comes() {
        mus_volume(global::batmusic[1], 0, 60);
        stop_heroes(true);
        // The music and the background both need 60 frames to die down; the rest is silence.
        co_await frames(71);
        for (int i = 0; i < 40; i++, co_await frames(1)) descend();
        co_await frames(31);

        snd_play(snd_paws_jump);
        dog->vspeed = -12;
        dog->gravity = 1;
        co_await frames(10);
        // Gravity has brought the speed from -12 to about -2 by now, near the top of the jump. He
        // rises behind the platform and falls in front of it.
        dog->depth = platform->depth - 1;
        while (dog->y + dog->vspeed < cameray() + dog_lands) co_await frames(1);
        // The loop stops before the step that would pass the ground, so he is set on it exactly.
        // Without clearing speed and gravity he would fall on.
        dog->y = cameray() + dog_lands;
        dog->vspeed = dog->gravity = 0;
        snd_play(snd_paws_land);
        for (const int way : {-1, 1}) {
            const Ref<> dust = make<obj_slidedust>(dog->x + (way > 0 ? 12 : -15), dog->y + 20);
            dust->hspeed = 2 * way;
            dust->depth = depth - 1;
        }

        co_await reveal(60);
    }

    Sequence reveal(int pause) {
        co_await frames(pause);
        snd_play(snd_reveal);
        shown = 1;
        scr_lerpvar(this, &obj_rozozi_meddling_dog_controller::settled, 0, 1, settles_for, ease::sine, ease::out);
        co_await frames(72);
        // Hidden while the title covers them, so that only the dog is there when it goes. The
        // title stands for 72 + 28 = 100 frames.
        platform->visible = glow->visible = false;
        co_await frames(28);

        snd_play(snd_paws_off);
        mus_volume(global::batmusic[1], 1);
        stop_heroes(false);
        dog->hspeed = -20;
        // The markers live on after the controller, and the dog needs time to run out: 60 frames
        // at 20 pixels are 1200.
        for (const Ref<obj_marker>& it : {platform, glow, dog}) scr_doom(it, 60);
        if (const Ref<obj_act_buttons> buttons = the<obj_act_buttons>()) buttons->dogcon = buttons->never_again;  // the dog only comes once
        destroy();
    }

    // Draws the dog's title, which fills the view.
    void draw_reveal() {
        constexpr double slows_down = 0.005;
        if (text_speed > slows_down) text_speed -= slows_down;
        drift += text_speed;
        const double left = camerax(), top = cameray();
        const draw::Keep keep;
        draw::sprite(spr_smashreveal1, 0, left, top, {2, 2});
        draw::sprite(spr_smashreveal2, 0, left + drift / 5 - 20, top + 10, {2, 2});
        const bool japanese = global::lang == "ja";
        if (japanese) draw::sprite(spr_txt_ja_whitedog, 0, left + 470 + 12 * settled, top + 146);
        else draw_title(left + 432, top + 86, 10 - drift / 30);

        const double dog_x = left + 198 - 8 * settled, dog_y = top + 310 - 40 * settled, turned = -8 * settled;
        // The shadow starts right under the dog and slides out by 10 pixels each way as he
        // settles, while it fades from 0.5 to 0.3.
        draw::sprite(spr_dog_walk, 0, dog_x + 10 * settled, dog_y + 10 * settled, {14, 14, turned, colour::black, 0.5 - 0.2 * settled});
        draw::sprite(spr_dog_walk, 0, dog_x, dog_y, {14, 14, turned});
        draw::sprite(japanese ? spr_txt_ja_dogcaption : spr_txt_dogcaption, 0, left + 460 + 10 * japanese + 8 * settled, top + 292);

        draw::state().colour = colour::white;
        // The first frame is fully white, the next has 0.8, and the sixth has 0, so the rectangle
        // is left out from then on. shown is counted up here and nowhere else.
        draw::state().alpha = 1 - 0.2 * (shown++ - 1);  // a flash
        if (draw::state().alpha > 0) draw::rectangle(left, top, left + draw::frame_width, top + draw::frame_height);
    }
    static void draw_title(double x, double y, double turned) {
        scr_loc_set_draw_font("mainbig");
        draw::state().align = draw::Align::centre;
        // Five black copies, from 10 pixels away down to 2, make a solid shadow. The white one
        // comes last and lies on top.
        for (int behind = 10; behind >= 0; behind -= 2) {
            draw::state().colour = behind ? colour::black : colour::white;
            draw::text(x + turned / 10 + behind, y + turned / 10 + behind, "ANNOYING\nDOG", {3, 3, turned});
        }
    }
};
