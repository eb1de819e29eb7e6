// The slide down a slope at the end of the chase. It lasts for `over_at` frames, and each hit prolongs it.
#include <algorithm>

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "core/view.hpp"
#include "flags/overworld.hpp"
#include "flags/settings.hpp"
#include "gfx/markers.hpp"
#include "overworld/camera.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/heroes.hpp"
#include "rooms/castle.hpp"
#include "scenes/cover.hpp"
#include "scenes/first_journey/spade_rain.hpp"
#include "sounds/moves.hpp"
#include "sounds/walking.hpp"
#include "text/talk.hpp"

// Plays the slide from the call at the top to the change of room. The sequence play() acts out the
// start with markers, then puts the player on the slope and sets cameracon to descends; from there
// step() drives descend() and then slide(). In the descent the player and the view move down,
// while afterwards the view rests and the slope's layer moves instead. The player is held from
// create() until the end of the descent, and slidetimer decides when the fade and the exit come.
struct obj_slidedust;
struct obj_wobblything_slide;

namespace {

constexpr double steers_from = 880;           // y of the view from which on the player can steer
constexpr int fades_at = 390, over_at = 540;  // frames of sliding
constexpr int a_hit_costs = 10;               // frames
constexpr double repeats_every = 480;         // pixels after which the slope's picture repeats

const Talk down_here = {"slope_down_here", {{"daroz", 9, "* Rova! Down here! COME ON!"}}};

}  // namespace

struct obj_dizuraslideevent : Object<obj_dizuraslideevent> {
    enum { stands, descends, slides, is_over };
    int cameracon = stands;
    int slidetimer = 0;
    double shifted = 0;  // pixels by which the slope has moved
    FIELDS(cameracon, slidetimer, shifted)

    void create() override {
        hold_player(*this);
        scene = play();
    }
    void step() override {
        // Runs before the phase is tested, so the descent begins in the same frame in which play()
        // sets it.
        scene.step();
        if (cameracon == descends) descend();
        else if (cameracon == slides) slide();
    }
    void clean_up() override { snd_stop(slidesfx); }

private:
    Sequence scene;
    Sound slidesfx;
    Ref<obj_marker> white;
    int dust_for = 0;  // frames

    // Pixels per frame. It changes only how fast things pass: the slide is counted in frames and
    // lasts as long at 10 as at 20.
    static double pace() { return global::flag[flag_simple_effects] == 1 ? 10 : 20; }

    Sequence play() {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        player->visible = false;
        const Ref<obj_marker> rova = scr_dark_marker_animated(0, player->y, spr_rovar_dark, 0.25);
        const Ref<obj_marker> daroz = scr_dark_marker_depth(340, player->y - 10, layer::flying, spr_daroz_walk_down_dw);
        rova->depth = layer::flying;
        rova->hspeed = 12;
        co_await frames(22);
        rova->hspeed = 0;
        rova->frame = rova->frame_speed = 0;
        daroz->sprite = spr_daroz_walk_left_dw_unhappy;
        co_await say(down_here);

        snd_play(snd_slide_start);
        daroz->sprite = spr_daroz_walk_down_dw;
        daroz->vspeed = 20;
        rova->sprite = spr_rovad_dark;
        co_await frames(30);
        rova->vspeed = 4;
        rova->frame_speed = 0.25;
        co_await frames(10);

        snd_play(snd_slide_start);
        // The marker's place must be copied before it is destroyed below, so that the player
        // appears exactly where it stood.
        player->x = rova->x, player->y = rova->y;
        player->visible = true;
        player->sprite = spr_rovad_slide;
        player->cutscene = player->fun = 1;
        player->autorun = 2;
        rova->destroy();
        slidesfx = snd_loop(snd_slide);
        cameracon = descends;
    }

    void descend() {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        player->y += pace();
        // The limit makes the view stop at exactly 880: from 870 a step of 20 would reach 890. The
        // test below then ends this phase.
        cameray_set(std::min(steers_from, cameray() + pace()));
        raise_dust();
        if (cameray() < steers_from) return;
        free_player(*this);
        make<obj_overworld_spademaker>();
        for (const double wall : {40.0, 440.0}) scr_sizeexact(make<obj_soliddark>(0, steers_from + wall), 640, 20);
        // They stand 240 pixels apart on alternating sides and rise at the slope's own pace, so
        // they seem fixed to it.
        for (const auto& [at_x, at_y] : {std::pair{70.0, 2280.0}, {550.0, 1560.0}, {70.0, 1800.0}, {550.0, 2040.0}})
            Ref<>(make<obj_wobblything_slide>(at_x, at_y))->vspeed = -pace();
        cameracon = slides;
    }

    void raise_dust() {
        // Lets every fourth call through, and the count runs on from the descent into the slide.
        if (++dust_for % 4 != 0) return;
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        const Ref<> dust = make<obj_slidedust>(player->x + 20, player->y + 30);
        dust->vspeed = -6;
        dust->hspeed = chance::between(-1, 1);
        dust->depth = player->depth + 10;
    }

    // The slope moves, not the player.
    void slide() {
        raise_dust();
        slidetimer++;
        shifted += pace();
        // Goes back by one whole picture, so the jump can't be seen. At a pace of 20 this happens
        // every 24 frames.
        if (shifted >= repeats_every) shifted -= repeats_every;
        if (Layer* const slope = world::layer("slope")) slope->y = -shifted;
        // A hit at frame 200 sets the timer to 190. It must come before the test for the fade, and
        // stop counting after 390, or the timer could pass 390 twice and start the fade again.
        if (slidetimer <= fades_at && same(global::inv, 1)) slidetimer -= a_hit_costs;
        if (slidetimer == fades_at) fade();
        // Empty until fade() has run. From 390 to 540 there is time for more than the 100 steps
        // from 0 to 1.
        if (white) white->alpha += 0.01;
        if (slidetimer < over_at) return;
        // Keeps step() from sliding on, and so from leaving the room twice.
        cameracon = is_over;
        snd_stop(slidesfx);
        snd_free_all();
        global::flag[flag_menu_shut] = 0;
        enter_room(*this, room_dw_castle_area_1, "X");
    }
    void fade() {
        mus_fade(global::currentsong[1], 120);
        snd_volume(slidesfx, 0, 120);
        for (obj_overworld_spademaker& it : each<obj_overworld_spademaker>()) it.alarm[0] = -1;  // it stays, because it darkens the view
        for (obj_overworld_spade& it : each<obj_overworld_spade>()) it.gravity = -0.4, it.active = 0, it.alpha = 1;
        white = cover(colour::white, layer::before_the_scene, 0);
    }
};
