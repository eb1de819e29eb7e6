// Rerozi and Dezoda leave, too. Then a light goes on, and the host recognises it as Zova's.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "gfx/masks.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/host.hpp"
#include "pictures/people.hpp"
#include "pictures/stage.hpp"
#include "scenes/dust/farewell.hpp"
#include "sounds/stage.hpp"

namespace {

// The view then moves 540 to the right and later another 208, which leaves him at 1065 - 540 - 208
// = 317, about the middle of a view 640 wide.
constexpr double host_stands = 1065;  // from the view's left edge, before it moves
constexpr double view_y = 233;        // at which the couple is above the text box

const Talk oldest_friends = {"dust_oldest_friends",
                             {{"darud", "* Dezoda! Rerozi! My OLDEST friends!"}, {"darud", "* You can't leave! We still have half a THURSDAY to do!"}}};
const Talk then_go = {"dust_then_go",
                      {{"darud", "* FINE! Go! Go if you WANT to!"}, {"darud", "* Let's see how far those Lamplings get! It looks like RAIN out there!"}}};
const Talk weather_channel = {
    "dust_weather_channel",
    {{"darud", "* Ha! They're leaving WITHOUT the weather channel!"}, {"darud", "* How will they know if it's SUNNY!? By looking UP!?"}}};
const Talk an_app = {"dust_an_app",
                     {{"darud", "* ...An APP!? What's an APP!? Can you eat it!?"}, {"darud", "* I went to make ONE sandwich^1, and everything moved on."}}};
const Talk zova = {"dust_zova", {{"darud", "* ...Zova?^1 That's your light."}, {"darud", "* You only leave it on when you go home."}}};
const Talk not_you = {"dust_not_you", {{"darud", "* No! Not YOU! Take the CAMERAS! Take the CARPET!"}, {"darud", "* Anybody but you^1, Zova!"}}};

}  // namespace

struct obj_ch3_BTB03_spotlight : Object<obj_ch3_BTB03_spotlight> {
    // Also sets the strength of the beam itself, so fading this one value puts out both.
    double overlay_alpha = 0.4;  // how dark it is around the beam
    FIELDS(overlay_alpha)

    obj_ch3_BTB03_spotlight() { depth = layer::spotlight - 10; }
    // The fade takes 30 frames and the object goes one frame later, so it does not vanish while
    // some darkness is left.
    void go_out() {
        scr_lerpvar(this, &obj_ch3_BTB03_spotlight::overlay_alpha, overlay_alpha, 0, 30);
        scr_doom(this, 31);
    }
    // Works in two passes. First a mask is written that holds the darkness everywhere except in
    // the cone and its pool on the floor, and black is drawn through it. Then the same two shapes
    // are added on top as light.
    void draw() override {
        constexpr double lamp_y = -392, floor_y = 498, half_width = 140, half_pool_height = 30;
        {
            // The inner block puts the drawing state back before the black is drawn. Otherwise
            // writing to the mask only, with an alpha of 0, would still be in force.
            const draw::Keep keep;
            write_mask_only();
            draw::state().alpha = overlay_alpha;
            draw::rectangle(-10, -50, world::room_width() + 10, world::room_height() + 10);
            // Alpha 0 cuts the lit shapes out of the mask that has just been filled, so this has
            // to follow the large rectangle.
            draw::state().alpha = 0;
            draw::triangle(x, lamp_y, x - half_width, floor_y, x + half_width, floor_y);
            draw::ellipse(x - half_width, floor_y - half_pool_height, x + half_width, floor_y + half_pool_height);
        }
        scr_draw_in_mask_begin();
        draw::rectangle(-10, -50, world::room_width() + 10, world::room_height() + 10, {colour::black, colour::black, colour::black, colour::black});
        scr_draw_in_mask_end();
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        // Scaled to the starting darkness: at 0.4 the light has 0.25, at 0.2 it has 0.125, and at
        // 0 nothing.
        draw::state().alpha = 0.25 * overlay_alpha / 0.4;
        draw::triangle(x, lamp_y, x - half_width, floor_y, x + half_width, floor_y);
        draw::ellipse(x - half_width, floor_y - half_pool_height, x + half_width, floor_y + half_pool_height);
    }
};

struct obj_ch3_BTB03 : Object<obj_ch3_BTB03, obj_farewell> {
    obj_ch3_BTB03() {
        pile_at = {2111, 420};
        test_number = 2;
        ends = plot::alone_with_host;
    }

    void prepare() override {
        rerozi = scr_dark_marker(2498, 448, spr_npc_rerozi_talk);
        dezoda = scr_dark_marker(2594, 449, spr_npc_dezoda_talk);
        for (const Ref<obj_marker>& it : {rerozi, dezoda}) {
            // Their pictures are chosen by hand in walk_out() until they finally run off.
            it->frame_speed = 0;
            scr_depth(it);
        }
    }

    void play() override {
        // Taken before any pan, so the host's place and the pan's goal are both counted from where
        // the view is when the scene starts.
        const double view_x = camerax();
        put_host(view_x + host_stands, 485);
        darud->sprite = spr_darud_grasp_anim;
        c_come_closer();
        c_pannable(true);
        c_pan_wait(view_x + 540, view_y, 90);
        c_msgside("bottom");
        c_sel(host);
        c_host(stance::leaning_both_ways, spr_darud_grasp_anim);
        c_imagespeed(0.25);
        c_say(oldest_friends);
        couple_leaves();
        host_talks_to_himself();
        spotlight_goes_on();
        party_walks_on();
    }

private:
    Ref<obj_marker> rerozi, dezoda;
    Ref<obj_ch3_BTB03_spotlight> spotlight;

    // They have no pictures with steps, so they bob.
    static void trot(Ref<obj_marker> who, double to_x, int time) {
        constexpr int step = 6;  // frames
        scr_lerpvar(who, &Instance::x, who->x, to_x, time);
        // Only whole bobs are started, so the last one is back on the ground before the walk ends.
        // With a time of 50, `t` runs from 0 to 42, which is 8 bobs in 48 frames.
        for (int t = 0; t + step <= time; t += step) {
            // Both heights are worked out now, not when the delay is up. `who` must therefore
            // stand on the ground when trot() is called; a call in the middle of a bob would take
            // the raised height for the floor.
            scr_delay_var(who, &Instance::y, who->y - 4, t + 1);
            scr_delay_var(who, &Instance::y, who->y, t + 1 + step / 2);
        }
    }
    // Counted from its start: Rerozi steps aside at 10 and Dezoda at 30. Dezoda turns at 85, 130
    // and 160, Rerozi at 195. Then both hurry off, 4 frames apart, and are gone at about 229.
    // Three turns leave Dezoda facing the other way, just as one does for Rerozi.
    Sequence walk_out() {
        const auto step_aside = [](Ref<obj_marker> who, double by, int time) { trot(who, who->x - by, time); };
        co_await frames(10);
        step_aside(rerozi, 40, 50);
        co_await frames(20);
        step_aside(dezoda, 30, 25);
        co_await frames(55);
        scr_flip(dezoda, "x");
        co_await frames(15);
        rerozi->frame = 1;
        co_await frames(30);
        scr_flip(dezoda, "x");
        co_await frames(30);
        scr_flip(dezoda, "x");
        co_await frames(10);
        dezoda->frame = 1;
        co_await frames(25);
        scr_flip(rerozi, "x");
        for (const Ref<obj_marker>& it : {rerozi, dezoda}) {
            it->frame_speed = 0.2;
            // The view's edge is read again for each of them, because the view may be moving by
            // then.
            trot(it, camerax() - 100, 30);
            co_await frames(4);
        }
    }

    void couple_leaves() {
        // Runs beside the steps below and is not waited for. The waits of 160, 30 and 100 frames
        // add up to 290, more than the 229 it needs. Whoever makes it longer must lengthen them
        // too, as party_walks_on() destroys both markers.
        c_script([this] { leaving = walk_out(); });
        c_imagespeed(0.75);
        c_wait(160);
        c_var_lerp_instance(darud, &Instance::frame_speed, 0.5, 0, 100);
        c_wait(30);
        // 4 pixels a frame for 52 frames bring the view 208 further to the right, back to the host
        // alone.
        c_panspeed(4, 0, 52);
        c_wait(100);
    }

    void host_talks_to_himself() {
        c_host(stance::shivering, spr_darud_point_left);
        c_say(then_go);
        c_host(stance::leaning_both_ways, spr_darud_laugh_pose);
        c_imagespeed(0.2);
        c_say(weather_channel);
        c_host(stance::shivering, spr_darud_grasp_b);
        c_imagespeed(0.5);
        c_shakeobj();
        c_say(an_app);
    }

    void spotlight_goes_on() {
        // The music is silenced at once, so the lamp's sounds stand alone. party_walks_on() brings
        // it back over 240 frames.
        c_mus_volume(0, 0);
        c_imagespeed(0);
        c_soundplay(snd_sign_drop);
        c_soundplay_x(snd_power_up, 0.6, 1.4);
        // Made inside the script so that the beam gets the host's x at that moment, and kept so
        // that go_out() can be called on it later.
        c_script([this] { spotlight = make<obj_ch3_BTB03_spotlight>(darud->x); });
        c_wait(60);
        c_host(stance::at_rest, spr_darud_faceaway);
        c_say(zova);
        c_host(stance::shivering, spr_darud_grasp);
        c_imageindex(1);
        c_shakeobj();
        c_say(not_you);
        c_host(stance::slumped, spr_darud_sad);
        c_wait(60);
    }

    void party_walks_on() {
        // The couple is out of view by now. The wall is taken away before the party starts
        // walking.
        c_script([this] {
            rerozi->destroy();
            dezoda->destroy();
            pile->open_way();
        });
        c_pan(2050, 240, 30);
        c_mus_volume(1, 240);
        c_wait(60);
        c_walk_on();
        c_wait(20);
        // The light begins to fade 20 frames into the walk. With the 30 that follow, that is 50
        // frames, enough for the 48 the party needs and nearly all of the fade.
        c_script([this] { spotlight->go_out(); });
        c_wait(30);
        c_pannable(false);
        c_party_back("d");
    }
};
