// The encore's third challenge: an empty arena, in which the host comes closer from far away.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/overworld.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/arena.hpp"
#include "pictures/host.hpp"
#include "rooms/show.hpp"
#include "scenes/cover.hpp"
#include "show/stage/screen_wipe.hpp"
#include "text/dialoguer.hpp"

namespace {
// far_away is added to cameray() when the host is placed, whereas past_view is the end value of
// his y itself.
constexpr double far_away = 190, past_view = 3680;  // y in the view
// The open strip of floor is 192 pixels high: the upper wall ends at y 200 and the lower one
// starts at y 392.
constexpr double floor_begins = 200, floor_ends = 392;
}  // namespace

struct obj_room_zidoduduru_empty : Object<obj_room_zidoduduru_empty> {
    // 0 until alarm0 runs, 1 while the host comes, 2 once leave() has begun.
    Con con = 0;
    int customcon = 0;
    FIELDS(con, customcon)

    void create() override {
        global::flag[flag_menu_shut] = 1;
        free_player(*this);
        build_stage();
        cover(colour::black, layer::standing_at(600), 0.65);
        song = snd_init("rdarud_zoom.ogg");
        hide_followers();
        // The cutscene is built in alarm0, after create has finished with the stage, the cover and
        // the song.
        alarm[0] = 1;
    }
    void alarm0() override {
        con = 1;
        scr_cutscene_make(this);
        host_comes();
    }
    void step() override {
        if (con == 1 && customcon == 1 && !d_ex()) leave();
    }
    void clean_up() override { global::flag[flag_menu_shut] = 0; }

private:
    Sound song;

    static void build_stage() {
        const double cut = camerax() - 320;
        scr_dark_marker_depth(cut, cameray(), layer::painted, spr_zidoduduru_background_backstage);
        scr_dark_marker_depth(cut, cameray(), layer::marks, spr_zidoduduru_background);
        // Positions and sizes are in room coordinates, unlike the pictures above, which follow the
        // camera. The four walls leave x 0 to 640 and y 200 to 392 free; the side walls lie just
        // outside, at x -40 to 0 and 640 to 680.
        const auto wall = [](double x, double y, double width, double height) { scr_sizeexact(make<obj_solidblock>(x, y), width, height); };
        wall(0, 0, 640, floor_begins);
        wall(0, floor_ends, 640, 90);
        wall(-40, 0, 40, 480);
        wall(640, 0, 40, 480);
    }

    void host_comes() {
        Cast nobody;
        const int host = add_host(nobody, camerax() + 320, cameray() + far_away);
        const Ref<obj_actor_darud> he = the<obj_actor_darud>();
        he->sprite = spr_darud_jumpscare;
        he->preset = stance::at_rest;
        he->golden_mode = true;
        // At scale 0 he can't be seen, so he is in place long before the first grow() shows him.
        he->xscale = he->yscale = 0;
        he->auto_depth = 0;
        he->depth = layer::standing_at(700);
        // Both axes get the same target and time, which keeps his proportions. It only starts the
        // change: grow(0.04, 15) followed by c_wait(60) means 15 frames of growth and 45 of
        // standing still.
        const auto grow = [](double to, int frames, ease::Way way = ease::out) {
            c_var_lerp_to<Instance>(&Instance::xscale, to, frames, ease::linear, way);
            c_var_lerp_to<Instance>(&Instance::yscale, to, frames, ease::linear, way);
        };
        c_sel(host);
        c_wait(60);
        c_script([this] { mus_loop(song); });
        c_wait(120);
        c_imagespeed(0.8);
        grow(0.04, 15);
        c_wait(60);
        grow(0.08, 15);
        c_wait(30);
        grow(0.24, 180);
        c_wait(180);
        c_var_lerp_to<Instance>(&Instance::frame_speed, 0.1, 45);
        // From scale 0.24 to 40 in 120 frames, with y moving down meanwhile. The script waits for
        // only 45 of them, so what follows comes while he is still growing.
        c_var_lerp_to<Instance>(&Instance::xscale, 40, 120, ease::quad, ease::out);
        c_var_lerp_to<Instance>(&Instance::yscale, 40, 120, ease::quad, ease::out);
        c_var_lerp_to<Instance>(&Instance::y, past_view, 120, ease::quad, ease::out);
        c_wait(45);
        c_waitcustom();
    }

    void leave() {
        // Leaving 1 first makes the test in step() fail from now on, so the song is freed once and
        // one wipe is made.
        con = 2;
        snd_free(song);
        hold_player(*this);
        cover(colour::black, layer::screen);
        const Ref<obj_ch3_screen_wipe> wipe = make<obj_ch3_screen_wipe>();
        wipe->target_room = room_ch3_gameshowroom;
        wipe->start = true;
    }
};
