// A maze full of sleeping lamps, and a piece of cheese that is slightly out of place.
#include "battle/controller.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/far_halls.hpp"
#include "flags/studio.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/triggers.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/halls.hpp"
#include "pictures/props.hpp"
#include "show/crowd/spectators.hpp"
#include "show/stealth/chase_lamp.hpp"
#include "sounds/enemies.hpp"
#include "sounds/items.hpp"
#include "sounds/stage.hpp"
#include "sounds/tv_world.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

// Runs a maze whose lamps wake by an alarm. Touching a trigger volume, opening the treasure chest
// or eating the cheese raises it through sound_alarm(), and step() ends it when the lamp watch
// counts a catch. If a battle starts after a catch, the maze is emptied and a flag keeps it empty
// for later visits. The cheese handle doubles as the sign that the maze is still in play, since
// step() does nothing without it.
struct obj_treasure_room;

namespace {

constexpr draw::Point cheese_lies{348, 676}, finish{660, 600};
constexpr double last_lane_y = 560, last_lane_x = 140;

const Talk out_of_place = {"lights_cheese", {"* (This cheese seems slightly out of place.)", {"daroz", 'H', "* Aw hell yeah^1, free cheese."}}};
const Talk consumed = {"lights_consumed", {"* (The cheese has been consumed)", "* (The lights didn't like that)"}};

}  // namespace

struct obj_dw_teevie_lightmaze : Object<obj_dw_teevie_lightmaze> {
    bool alarm_on = false;
    FIELDS(alarm_on)

    void create() override {
        visible = false;
        if (global::flag[flag_light_maze_empty] == 1) return empty_maze();
        for (obj_dw_teevie_stealth_chaselamp& it : each<obj_dw_teevie_stealth_chaselamp>()) it.ignores_audience = true;
        watch = make<obj_lamp_watch>();
        noise = make<obj_crowd_noise>();
        fill_pit(160, 400, 280);  // between the lanes
        fill_pit(440, 440, 360);
        cheese = make<obj_trigger_interact>(cheese_lies.x, cheese_lies.y);
        cheese->sprite = spr_mazecheese;
        cheese->visible = cheese->issolid = true;
        cheese->frame_speed = 0;
        scr_darksize(cheese);
        scr_depth(cheese);
        finish_line = scr_dark_marker_depth(finish.x, finish.y, layer::marks, spr_dw_teevie_finish_line);
        finish_line->visible = false;
    }

    // The siren loops, so it would go on after the scene if nothing stopped it here.
    void clean_up() override { snd_stop(snd_siren); }

    void step() override {
        if (!cheese) return;  // the maze is empty already
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (rova->y > last_lane_y && rova->x > last_lane_x) finish_line->visible = true;
        // Frame 0 means that the cheese is still whole. eat() sets it to 1, so the cheese can be
        // eaten once; until then eating.over() keeps a second sequence from starting.
        if (eating.over() && cheese->myinteract == interaction::on && same(cheese->frame, 0)) eating = eat();
        eating.step();
        if (watch->catches == 0) {
            // A cheered alarm sets noise->loud, which keeps this line from raising it again in
            // each frame.
            if (!noise->loud && touching<obj_triggervolume>(*rova)) sound_alarm(4, true);  // also after the silent alarm of the cheese
            // Waits until the text from the chest is closed. Here alarm_on prevents the
            // repetition, so after the cheese's alarm the chest adds none.
            if (!alarm_on && global::flag[flag_employees_read] == 0 && !exists<obj_dialoguer>() && chest_is_open()) sound_alarm(30, true);
        } else if (std::exchange(alarm_on, false)) {  // Rova is caught, so the alarm ends
            // The exchange clears alarm_on as it reads it, so the rimshot sounds once for a catch
            // and not in each later frame.
            snd_stop(snd_siren);
            snd_play(snd_rimshot);
        }
        if (watch->catches > 0 && exists<obj_battlecontroller>()) {
            global::flag[flag_light_maze_empty] = 1;
            empty_maze();
        }
    }

private:
    Ref<obj_lamp_watch> watch;
    Ref<obj_crowd_noise> noise;
    Ref<obj_trigger_interact> cheese;
    Ref<obj_marker> finish_line;
    Sequence eating;

    static bool chest_is_open() {
        const Ref<> chest = the<obj_treasure_room>();
        // The chest's type is just declared here, so it is handled as a plain instance. A room
        // without a chest counts as closed.
        return chest && chest->frame >= 1;
    }

    // Wakes the lamps after this number of frames, each with a random delay of up to 7 more.
    void sound_alarm(int after, bool cheered) {
        alarm_on = true;
        if (cheered) {
            snd_loop(snd_siren);
            for (obj_dw_teevie_cameras_cheer& it : each<obj_dw_teevie_cameras_cheer>()) it.active = true;
            noise->loud = true;
        }
        for (obj_dw_teevie_stealth_chaselamp& it : each<obj_dw_teevie_stealth_chaselamp>()) {
            it.startled = true;
            // With 30 frames the lamps wake between frames 30 and 37, so they don't all rise at
            // once.
            scr_delay_var(it, &obj_dw_teevie_stealth_chaselamp::manualtrigger, true, after + chance::whole(0, 7));
        }
    }

    Sequence eat() {
        hold_player(*this);
        say(out_of_place);
        while (scr_getmsgno_d() != 1) co_await frames(1);
        scr_caterpillar_facing_single("daroz", "d");
        if (const Ref<> daroz = follower_named("daroz")) scr_jump_in_place(daroz, 12, 8);
        while (d_ex()) co_await frames(1);
        snd_play(snd_swallow);
        cheese->frame = 1;
        cheese->depth = layer::flat;  // the party can walk over the empty plate
        cheese->issolid = false;
        // The obstacle is an instance of its own, so it has to go as well.
        cheese->mysolid->destroy();
        co_await frames(30);
        co_await say(consumed);
        // The player must be free before the lamps wake, which begins one frame later at the
        // earliest.
        free_player(*this);
        sound_alarm(1, false);
    }

    // create() calls this for a maze that was emptied earlier, before the cheese and the finish
    // line are made. step() calls it when the battle begins, and clearing the cheese then ends its
    // work.
    void empty_maze() {
        destroy_all<obj_dw_teevie_stealth_chaselamp>();
        destroy_all<obj_dw_teevie_cameras_cheer>();
        destroy_all<obj_crowd_noise>();
        safe_delete(cheese);
        safe_delete(finish_line);
    }
};
