// The party rides in, between black bars as in a western. Then everything stops, because Duzazi asks why he is the horse.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/west.hpp"
#include "gfx/markers.hpp"
#include "minigames/shootout/shootout.hpp"
#include "overworld/walking/members.hpp"
#include "party/healing.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"

namespace {

const Talk west = {"west_ride", {{"daroz", "* Whoa^1. The wild west^1! You can see the tape."}}};
const Talk good_one = {"west_good_one",
                       {{"daroz", 2, "* This one's gonna be good^1! Right^1, Duzazi?"}, {"duzazi", 2, "* W-well^1, I am sure it will^1, but..."}}};
const Talk why_me = {"west_why_me", {{"duzazi", 'U', "* Why do I have to be the HORSE!?"}}};

// `speeds` is filled in this order and read by the same index, so a new layer can be added here
// without other changes.
constexpr const char* scenery[] = {"fg", "md", "md_back", "bg"};
constexpr const char* song = "ch3_south_of_the_border.ogg";

}  // namespace

// Black bars above and below. They open when the riders need the room.
struct obj_ch3_GSD03_letterbox : Object<obj_ch3_GSD03_letterbox> {
    double top_y_limit = 50, bottom_y_limit = 300;  // their edges on the screen
    bool change_mode = false;                       // true while the bars open
    bool hide_bottom = false;
    FIELDS(top_y_limit, bottom_y_limit, change_mode, hide_bottom)

    obj_ch3_GSD03_letterbox() { depth = layer::before_the_room; }
    // The bars move while they are drawn, one step a frame. The upper edge goes from 50 to 20 by
    // 2, which takes 15 frames, the lower from 300 to 416 by 4, which takes 29. The lower one
    // arrives last, so it alone decides when `change_mode` ends, and the cutscene waits for that.
    void draw() override {
        constexpr double top = 20, bottom = 416;
        if (change_mode) {
            top_y_limit = scr_movetowards(top_y_limit, top, 2);
            bottom_y_limit = scr_movetowards(bottom_y_limit, bottom, 4);
            if (same(bottom_y_limit, bottom)) change_mode = false;
        }
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(camerax(), cameray(), camerax() + camerawidth(), cameray() + top_y_limit);
        if (!hide_bottom) draw::rectangle(camerax(), cameray() + bottom_y_limit, camerax() + camerawidth(), cameray() + cameraheight());
    }
};

struct obj_ch3_GSD03 : Object<obj_ch3_GSD03, obj_story_scene> {
    obj_ch3_GSD03() {
        begins = plot::encore_off, ends = plot::in_the_west;
        depth = layer::foreground;
    }

    void create() override {
        // Has to come before the song, which it would otherwise stop as well.
        snd_free_all();
        mus_initloop(song);
        letterbox = make<obj_ch3_GSD03_letterbox>();
        // Without the story the bars are open from the start. `speeds` stays empty and no black
        // sheet is made, as only the cutscene uses them.
        if (!is_new()) {
            letterbox->top_y_limit = 20;
            letterbox->hide_bottom = true;
            return;
        }
        // The speeds are noted while the layers still move, because the halt sets them to 0 and
        // the ride goes on with the old values.
        for (const char* name : scenery) speeds.push_back(world::layer(name)->hspeed);
        // Covers the picture until the cutscene has moved the camera.
        blackall = scr_dark_marker_depth(-10, -10, layer::behind_all_boxes, spr_pxwhite);
        blackall->xscale = blackall->yscale = 999;
        blackall->colour = colour::black;
    }

    void step() override {
        if (con == waiting && !is_new()) {  // they have lost, or it's the second ride
            // Changed first: if `con` stayed at `waiting`, the next step would start the shootout
            // again.
            con = done;
            begin_shootout();
        }
        obj_story_scene::step();
    }
    void draw() override {}

    // These are plain functions and can't wait. Their c_ calls line up the commands of the
    // cutscene, so a change that belongs between two lines has to go through c_script(), or it
    // would happen at once.
    void play() override {
        party_rides_in();
        party_halts();
        party_rides_on();
    }
    void over() override {
        // party_halts() has paused the song, and nothing in the cutscene resumes it.
        snd_resume(global::currentsong[1]);
        scr_delay_var(letterbox, &obj_ch3_GSD03_letterbox::hide_bottom, true, 30);
        begin_shootout();
    }

private:
    Ref<obj_ch3_GSD03_letterbox> letterbox;
    Ref<obj_marker> blackall;
    std::vector<double> speeds;

    // The story is played only before the second ride, and only if it is due; debug mode can stand
    // in for being due. A retry after a lost shootout goes straight to the game.
    bool is_new() const { return global::flag[flag_second_ride] == 0 && (due() || scr_debug()); }

    void begin_shootout() {
        restore_heroes();  // the party can't go and heal first
        hide_party();
        destroy_all<obj_actor>();  // in the same frame that shows the game's riders
        make<obj_shootout_controller>(0, -32, [&](obj_shootout_controller& it) {
            it.depth = depth;
            // The flag of the second ride is set behind the scenery, before the wipe to the
            // shootout's room starts, so here it already tells the two rides apart.
            it.shootout_type = global::flag[flag_second_ride] == 0 ? shootout::first_ride : shootout::second_ride;
        });
    }

    // Stopping keeps `speeds` as it is, so the scenery can be started again with its own values.
    void scenery_moves(bool on) const {
        for (std::size_t i = 0; i < speeds.size(); i++) world::layer(scenery[i])->hspeed = on ? speeds[i] : 0;
    }

    void party_rides_in() {
        const int shadow = add_actor(cast, 316, 392, "shadow");

        c_pannable(true);
        c_pan_wait(camerax(), -40, 1);
        // There is no wait between this and c_wait(46) below, so the riders are in place when the
        // picture appears.
        c_var_instance(blackall, &Instance::visible, false);
        c_sel(cast.duzazi);
        c_autowalk(false);
        c_sprite(spr_duzazi_horse_run);
        c_imagespeed(0.5);
        c_setxy(260, 390);
        // The horse isn't seen yet, but it is already the one that moves: both riders and the
        // shadow stick to it, so one walk command carries them all.
        c_visible(false);
        c_sel(cast.daroz);
        c_autowalk(false);
        c_autodepth(false);  // without a shadow of its own below the horse
        c_sprite(spr_daroz_ride);
        c_imagespeed(0.2);
        c_setxy(298, 318);
        c_stickto(cast.duzazi_actor, -10);
        c_sel(cast.rova);
        c_autowalk(false);
        c_autodepth(false);
        c_sprite(spr_rova_ride_1);
        c_imagespeed(0.2);
        c_setxy(328, 324);
        c_stickto(cast.duzazi_actor, -10);
        c_sel(shadow);
        c_sprite(spr_duzazi_horse_shadow);
        c_var(&Instance::yscale, 3);
        c_stickto(cast.duzazi_actor, 10);

        c_wait(46);
        c_msgside("bottom");
        c_say(west);
        c_sel(cast.duzazi);
        c_walkdirect_wait(0, 330, 15);
        c_wait(30);
        c_say(good_one);
    }

    void party_halts() {
        c_wait(5);
        c_sel(cast.duzazi);
        c_sprite(spr_duzazi_horse_doubt);
        c_imagespeed(0);
        // Made transparent before it is made visible, so it can't flash up for a frame. It fades
        // in within 10 frames, while the walk takes 15.
        c_var(&Instance::alpha, 0);
        c_visible(true);
        c_var_lerp(&Instance::alpha, 0, 1, 10);
        c_walkdirect_wait(0, 280, 15);
        for (const int rider : {cast.rova, cast.daroz}) {
            c_sel(rider);
            c_halt();
        }
        c_mus_pause();
        c_script([this] { scenery_moves(false); });
        c_wait(30);
        c_say(why_me);
    }

    void party_rides_on() {
        c_pan_wait(camerax(), 0, 15);
        // The scenery and the bars start in one command, in the same frame.
        c_script([this] {
            scenery_moves(true);
            letterbox->change_mode = true;
        });
        for (const int rider : {cast.rova, cast.daroz}) {
            c_sel(rider);
            c_imagespeed(0.2);
        }
        c_sel(cast.duzazi);
        c_sprite(spr_duzazi_horse_run);
        c_imagespeed(0.5);
        c_walkdirect_wait(80, 380, 16);
        // The bars need 29 frames to open and the walk takes 16 of them, so about 13 are left to
        // wait here.
        c_wait_if(letterbox, &obj_ch3_GSD03_letterbox::change_mode, "=", 0);
        c_wait(15);
        c_pannable(false);
    }
};
