// The host's memory: in the holidays, all sat around him. Then they stopped coming, one after the other.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "gfx/outlines.hpp"
#include "pictures/cast.hpp"
#include "pictures/tv_world.hpp"
#include "rooms/show.hpp"
#include "scenes/cover.hpp"
#include "scenes/snow/living_room.hpp"
#include "sounds/stage.hpp"
#include "sounds/tv.hpp"
#include "text/talk.hpp"
#include "text/writer.hpp"

namespace {

const Talk once = {"holidays_once",
                   {{"darud", 0, "There was a little old TV."},
                    {"darud", 0, "In the holidays^1, everybody came."},
                    {"darud", 0, "They sat around his glow."},
                    {"darud", 0, "They laughed."},
                    {"darud", 0, "They ate pie."},
                    {"darud", 0, "He was so happy."},
                    {"darud", 0, "Then^3.^3.^3."}}};
const Talk empty_seat = {"holidays_empty_seat", {{"darud", 0, "One seat stayed empty."}}};
const Talk one_by_one = {"holidays_one_by_one", {{"darud", 0, "Then another one."}}};
const Talk no_tv = {"holidays_no_tv", {{"darud", 0, "Nobody wanted to watch TV anymore."}}};
const Talk no_games = {"holidays_no_games", {{"darud", 0, "Nobody wanted to play games anymore."}}};
const Talk alone = {"holidays_alone", {{"darud", 0, "He was all alone."}}};
const Talk until_now = {"holidays_until_now", {{"darud", 0, "Until now."}}};
const Talk promise = {"holidays_promise",
                      {{"darud", 0, "The Deveda came."},
                       {"darud", 0, "The Zadozed Uvazez."},
                       {"darud", 0, "Keep those three busy^1, he was told^1,"},
                       {"darud", 0, "and as many people will watch as you like."}}};

// The value of the room's disappear_index at which the first group of visitors is gone.
constexpr int dazi_has_left = 5, beat = 30;
constexpr double stand_y = 172;

bool silence() { return !exists<obj_writer>(); }

// Opens the text and returns at once, so the caller can let other things happen meanwhile;
// closed() waits for the end. The messages are set before the writer is made.
void tell(const Talk& talk) {
    talk.set_messages();
    make<obj_writer>(camerax() + 40, cameray() + 60)->rate = 2;
}

}  // namespace

// The knight's outline: a rim of light around a black figure.
struct obj_outline_of_who_came : Object<obj_outline_of_who_came> {
    obj_outline_of_who_came() {
        sprite = spr_hollowknave_idle;
        depth = layer::foreground - 5;  // behind the set
        xscale = yscale = 3;
        alpha = 0;
        colour = colour::black;
        frame_speed = 0.1;
    }
    void create() override { scr_lerpvar(this, &Instance::alpha, 0, 1, 60); }
    void draw() override {
        // The outline goes first, so the black figure covers all but its rim. Both use the same
        // alpha and fade in together.
        scr_draw_hard_outline(sprite, frame, x, y, xscale, yscale, 0, rim, alpha, 2);
        draw_self();
    }

private:
    static constexpr Colour rim = rgb(96, 84, 120);
};

// Runs the memory as nested sequences: remember() tells and waits, visitor_leaves() works with the
// room's object, and the last two parts darken the room and bring the television back. A single
// step() moves them all on.
struct obj_ch3_BTB05 : Object<obj_ch3_BTB05> {
    void create() override {
        // Music that is already playing isn't started over.
        if (!snd_is_playing(global::currentsong[1])) mus_initloop("flashback_excerpt.ogg");
        // remember() sets this plot at its end, so the memory doesn't play a second time.
        if (global::plot >= plot::host_fights) return destroy();
        hold_player(*this);
        // Puts the player 200 pixels above the view, out of sight.
        player()->y = cameray() - 200;
        black = cover(colour::white, layer::foreground);
        scr_lerpvar(black, &Instance::alpha, 1, 0, 60);
        memory = remember();
    }
    void step() override { memory.step(); }

private:
    Sequence memory;
    Ref<obj_marker> black;  // the cover; white at the beginning

    // Waits one frame before it looks, so it takes at least a frame even when no text is open.
    static Sequence closed() {
        do co_await frames(1);
        while (!silence());
    }
    // The flag is a request to the room: it is set here, and the wait lasts until it has been
    // cleared again.
    static Sequence visitor_leaves() {
        const Ref<obj_ch3_BTB05_screenbloom> room = the<obj_ch3_BTB05_screenbloom>();
        room->disappeared = true;
        while (room->disappeared) co_await frames(1);
    }

    Sequence remember() {
        const Ref<obj_ch3_BTB05_screenbloom> room = the<obj_ch3_BTB05_screenbloom>();
        co_await frames(90);
        tell(once);
        co_await closed();
        // The text stays open while the visitors leave, one after another, until the index reaches
        // 5. Later ones leave only after the text before them is closed.
        tell(empty_seat);
        while (room->disappear_index < dazi_has_left) co_await visitor_leaves();
        co_await frames(beat);
        co_await closed();
        tell(one_by_one);
        co_await closed();
        co_await frames(2 * beat);
        co_await visitor_leaves();
        co_await frames(beat);
        tell(no_tv);
        co_await closed();
        co_await visitor_leaves();
        tell(no_games);
        co_await closed();
        co_await visitor_leaves();
        co_await frames(beat);
        co_await light_goes_out();
        co_await television_promises();
        // Has to be set before the room changes, since create() checks it on the next visit.
        global::plot = plot::host_fights;
        // Stopped before its volume goes back up, or the static would be heard again at full
        // strength.
        snd_stop(snd_tv_static);
        snd_volume(snd_tv_static, 1);  // the fade has silenced the sound itself, also for later
        world::go_to(room_dw_snow_zone_battle);
    }

    Sequence light_goes_out() {
        const Ref<obj_ch3_BTB05_screenbloom> room = the<obj_ch3_BTB05_screenbloom>();
        scr_lerpvar(room, &obj_ch3_BTB05_screenbloom::blackfade, 0, 1, 60);
        mus_volume(global::currentsong[1], 0, 60);
        co_await frames(60);
        // The text is open while the television dims and its static fades. The 60 frames count
        // even if the player closes the text sooner.
        tell(alone);
        scr_lerpvar(room, &obj_ch3_BTB05_screenbloom::tvstrength, 1, 0, 60);
        snd_volume(snd_tv_static, 0, 60);
        co_await frames(60);
        co_await closed();
        tell(until_now);
        co_await frames(60);
        co_await closed();
    }

    // The television is still there, and smiles.
    Sequence television_promises() {
        snd_play(snd_console_boot);
        // Screen and smile are placed from the stand and get lower depths in turn (-15, -20, -30),
        // so each lies before the last. The knight's outline, at -5, stays behind them all.
        const Ref<obj_marker> stand = scr_dark_marker_depth(320 - draw::sprite_width(spr_sepia_tv_stand), stand_y, layer::foreground - 15, spr_sepia_tv_stand);
        const Ref<obj_marker> screen = scr_dark_marker_depth(stand->x + 18, stand->y + 44, layer::foreground - 20, spr_sepia_tv_screen);
        screen->frame_speed = 0.2;
        scr_dark_marker_depth(screen->x + 5, screen->y + 8, layer::foreground - 30, spr_sepia_tv_smile);
        const Sound wind = mus_loop_ext(snd_init("wind_highplace.ogg"), 0.75, 1);
        co_await frames(60);
        tell(promise);
        // Centres the figure on x 320: at scale 3, half its width is 1.5 times that of the sprite.
        // A sprite 40 wide would start at 260 and end at 380.
        make<obj_outline_of_who_came>(320 - 1.5 * draw::sprite_width(spr_hollowknave_idle), 130);
        co_await frames(60);
        co_await closed();
        // The cover from the beginning serves again. It has faded to alpha 0 since then, so nobody
        // sees it change colour and depth.
        black->colour = colour::black;
        black->depth = layer::behind_all_boxes;
        scr_lerpvar(black, &Instance::alpha, 0, 1, 60);
        mus_volume(wind, 0, 60);
        // Outlasts both fades by 30 frames, so the wind is silent when it stops and the screen is
        // black when the room changes.
        co_await frames(90);
        snd_stop(wind);
    }
};
