// Dodge fire: ten seconds in the kitchen. The fire runs along the floor and drops from above. `battle 121 attack 165` starts a version with more
// fire, which is in no plan.
#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/darud/host.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/prompt.hpp"
#include "minigames/chef/spawners.hpp"
#include "minigames/chef/villains.hpp"
#include "pictures/tv_world.hpp"
#include "text/captions.hpp"
#include "text/glyphs.hpp"

struct obj_kitchen_game : Object<obj_kitchen_game, obj_darud_game> {
    void begin() override {
        visible = true;
        room = scr_dark_marker_depth(x, y, layer::standing_at(50), spr_dw_kitchen);
        scr_chefs_start(part());
        destroy_all<obj_chef_controls_ui>();
        const Ref<obj_chefs_game> kitchen = the<obj_chefs_game>();
        kitchen->short_part = true;
        kitchen->gameover_done = true;                                // suppresses the kitchen's own result
        kitchen->shows_time = !the<obj_darud_zoom>()->final_episode;  // its channels end before the time is up
        for (obj_chefs_spawner& it : each<obj_chefs_spawner>()) it.firedie = true;
        for (int stove = 0; stove < stoves; stove++) {
            if (surfing()) throw_at_once();
            else if (times_flawless() > 0) throw_late();
        }
    }

    void step() override {
        constexpr int frames_a_point = 12, frames_between_fires = 35;
        constexpr double for_a_jump = 3;
        const Ref<obj_chefs_game> kitchen = the<obj_chefs_game>();
        const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
        if (!kitchen || !rova || is_leaving()) return;
        has_jumped = has_jumped || rova->jumping != obj_chefs_rova::on_the_ground;
        if (rova->firewait > burn_time) missed();
        burn_time = rova->firewait;
        if (rova->stun < 1 && static_cast<int>(the<obj_darud_minigame_ui>()->timer) % frames_a_point == 0) scr_darud_add_score(1);
        for (; jumps < kitchen->firesjumped; jumps++) scr_darud_add_score(for_a_jump);
        if (times_flawless() > 0 && !surfing())
            for (obj_chefs_spawner& it : each<obj_chefs_spawner>()) it.freq = frames_between_fires, it.side = randomsign();
        for (obj_chefs_fire& it : each<obj_chefs_fire>()) hurry(it);
        if (kitchen->gameover) over();
    }

    // Shows the key for a jump below Rova until the first jump.
    void draw_screen() override {
        constexpr double below_rova = 24, half_a_button = 11;
        const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
        if (!rova || has_jumped || surfing() || !is_on_air()) return;
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        const double middle = rova->x - camerax(), top = rova->box().bottom - cameray() + below_rova;
        draw::state().align = draw::Align::centre;
        if (pad_mode()) draw_input(button::cancel, middle - half_a_button, top);
        else draw_text_outline(middle, top, scr_get_input_name(button::cancel), colour::black, 2);
    }

    void clean_up() override {
        scr_chefs_end();
        destroy_all<obj_darud_chef_marker1>();
        destroy_all<obj_vfx_twinkle>();
        destroy_all<obj_flickerdie>();
        destroy_all<obj_chef_controls_ui>();
        if (room) room->destroy();
    }

protected:
    virtual int part() const { return kitchen::dodge_a_little; }

private:
    static constexpr int stoves = 2;
    int burn_time = 0;  // frames that Rova still burns
    int jumps = 0;      // jumps over fires that have already earned points
    bool has_jumped = false;
    Ref<obj_marker> room;

    Ref<obj_chefs_fire> fire(double at_x, double at_y, int side) const {
        const Ref<obj_chefs_fire> made = make<obj_chefs_fire>(x + at_x, y + at_y);
        made->side = side;
        made->minigameinsanity = true;  // at once, without a warning
        hurry(*made);
        return made;
    }
    void throw_late() const { fire(320, 200, randomsign())->extrafar = true; }

    // Doubles the speed after a flawless game, and in short channels.
    void hurry(obj_chefs_fire& it) const {
        constexpr double short_channel = 70;
        const bool is_short = surfing() && channel_length() <= short_channel;
        it.haste = times_flawless() > 0 || (is_short && it.minigameinsanity) ? 2 : 1;
    }

    // A channel of the FINAL EPISODE is short, so it has all fires from the start.
    void throw_at_once() const {
        const Ref<obj_chefs_fire> drop = fire(120 + chance::whole(0, 440), 30 + chance::whole(0, 120), -1);
        drop->falling = 1;
        drop->vspeed = 0;
        drop->gravity = 0.125;
        drop->gravity_direction = 270;
        drop->forcefall = true;
        fire(320, 200, randomsign());
        if (times_surfed() > 0) throw_late();
    }
};

struct obj_hot_kitchen_game : Object<obj_hot_kitchen_game, obj_kitchen_game> {
    int part() const override { return kitchen::dodge_fire; }
};

constexpr Text dodge{"DODGE FIRE!", "host_game_kitchen"};
const Game in_the_kitchen{{.number = 161, .name = "kitchen", .title = dodge, .object_type = &type_of<obj_kitchen_game>}};
const Game hot_kitchen{{.number = 165, .name = "hot_kitchen", .title = dodge, .object_type = &type_of<obj_hot_kitchen_game>}};
