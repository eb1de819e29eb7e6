// Earlier versions of the channel change, and a test of the show's present one. Keys in debug mode:
//
//     B  changes the channel          I, U  more or less distortion     with shift: a longer or shorter change
//     N  holds the change, or not     F     draws it in the room, or above everything
//     V  rolls the picture, or not
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "gfx/channel_change.hpp"
#include "pictures/arena.hpp"
#include "pictures/rhythm.hpp"

static void change_by_keys(obj_screen_channel_change& it) {
    if (tavik_kb_check_pressed('B')) it.change();
    if (tavik_kb_check_pressed('N')) it.hold(!it.infinite), note("infinite: {}", it.infinite);
    if (tavik_kb_check_pressed('V')) it.scroll = !it.scroll, note("scroll: {}", it.scroll);
}

// An earlier version, which faded out evenly and had no static.
struct obj_screen_channel_change_backup : Object<obj_screen_channel_change_backup, obj_screen_channel_change> {
    obj_screen_channel_change_backup() {
        fade_exponent = 1;
        columns = 4;
        has_static = false;
    }
    void step() override {
        if (scr_debug()) change_by_keys(*this);
    }
};
struct obj_screen_channel_change_backup_2 : Object<obj_screen_channel_change_backup_2, obj_screen_channel_change> {
    obj_screen_channel_change_backup_2() {
        columns = 4;
        above_all = false;
    }
    void step() override {
        if (scr_debug()) change_by_keys(*this);
    }
};
// Meant to distort a single figure. It was never used.
struct obj_screen_channel_change_sprite_test : Object<obj_screen_channel_change_sprite_test> {
    obj_screen_channel_change_sprite_test() {
        xscale = yscale = 2;
        frame_speed = 0.5;
    }
};

struct obj_screen_channel_change_tester : Object<obj_screen_channel_change_tester> {
    int backdrop = 0;  // 0: none
    FIELDS(backdrop)

    obj_screen_channel_change_tester() { depth = layer::standing_at(100); }
    void step() override {
        constexpr int shift = 16, poses = 38, no_pose = 35;
        if (scr_debug() && tavik_kb_check_pressed('B')) {
            backdrop = (backdrop + 1) % 4;
            for (obj_actor_darud& host : each<obj_actor_darud>()) do
                    host.preset = chance::whole(0, poses);
                while (host.preset == no_pose);
        }
        const int more = tavik_kb_check_pressed('I') - tavik_kb_check_pressed('U');
        for (obj_screen_channel_change& it : each<obj_screen_channel_change>()) {
            if (more != 0 && tavik_kb_check(shift)) it.lifetime = std::max(1, it.lifetime + more), note("lifetime: {}", it.lifetime);
            else if (more != 0) it.strength = std::max(0.0, it.strength + 10 * more), note("strength: {}", it.strength);
            if (tavik_kb_check_pressed('F')) it.above_all = !it.above_all, note("{}", it.above_all ? "above all" : "in the room");
            change_by_keys(it);
        }
    }
    void draw() override {
        constexpr Sprite backdrops[] = {spr_rhythmgame_bg, spr_zidoduduru_background, spr_zidoduduru_background_backstage};
        if (backdrop > 0) draw::sprite(backdrops[backdrop - 1], 0, camerax(), cameray(), {2, 2});
    }
};
