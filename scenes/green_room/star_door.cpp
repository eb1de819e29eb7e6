// The door with the star, behind which Rova goes on alone. The first time, the friends say goodbye.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "cutscene/speak_up.hpp"
#include "cutscene/verbs.hpp"
#include "flags/board.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "gfx/fades.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/scenery.hpp"
#include "overworld/walking/alone.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/effects.hpp"
#include "pictures/green_room.hpp"
#include "rooms/studio.hpp"
#include "scenes/green_room/green_room.hpp"
#include "show/ranks.hpp"
#include "sounds/doors.hpp"

namespace {

const Talk a_bathroom = {
    "green_star_door",
    {{"daroz", '2', "* Wait^1, is that a BATHROOM?^1 With a STAR on it?"}, {"duzazi", '2', "* Take your time^1, Rova.^1 We shall play some games out here."}}};

const Talk it_twinkles = {
    "green_star_door_twinkles",
    {{"duzazi", '2', "* Rova^1, the pink door is twinkling.^1 It would be rude not to knock!"}, {"daroz", '2', "* It's got your S on it^1, show-off."}}};

// The star on the door glints if the player has an S rank and hasn't been inside. The friends point it out once, when the party comes
// back from the hall of ranks.
struct StarDoorTwinkles : Object<StarDoorTwinkles> {
    static constexpr draw::Point tips[] = {{1036, 62}, {1058, 76}, {1050, 94}, {1020, 94}, {1014, 76}};
    static constexpr int frames_on_tip = 14, glint_scale = 4;
    static constexpr int time_to_look = 20;

    StarDoorTwinkles() { depth = layer::flat - 1; }
    void step() override {
        timer++;
        hint.step();
    }
    void draw() override {
        if (!has_s_rank() || global::flag[flag_bathroom_was_seen] != 0) return;  // the rank that counts changes during a scene in this room
        const draw::Point& tip = tips[static_cast<std::size_t>(timer / frames_on_tip) % std::size(tips)];
        const bool is_full = timer % frames_on_tip > frames_on_tip / 4 && timer % frames_on_tip < frames_on_tip * 3 / 4;
        draw::sprite(spr_5x5shine, is_full ? 2 : 1, tip.x, tip.y, {glint_scale, glint_scale});
    }
    void give_hint() { hint = tell(); }

private:
    int timer = 0;
    Sequence hint;

    Sequence tell() {
        co_await frames(time_to_look);
        global::flag[flag_star_door_twinkled] = 1;
        co_await speak_up(*this, it_twinkles);
        the<obj_mainchara>()->onebuffer = 5;
    }
};

// Lets an actor walk to its place at the usual pace. Returns the frames that this takes.
int walk_beside_the_door(int who, const Ref<obj_actor>& actor, double x, double y) {
    const int time = static_cast<int>(std::clamp(distance(actor->x, actor->y, x, y) / 8, 10.0, 30.0));
    c_sel(who);
    c_walkdirect(x, y, time);
    return time;
}

}  // namespace

void obj_room_green_room::point_to_the_stars() {
    if (global::flag[flag_bathroom_was_seen] != 0) return;
    const Ref<StarDoorTwinkles> star = make<StarDoorTwinkles>();
    if (has_s_rank() && global::entrance == entrance_number("E") && global::flag[flag_star_door_twinkled] == 0) star->give_hint();
}

void obj_room_green_room::go_in_alone() {
    constexpr double door_x = 1017, before_door = 114, in_door = 98;
    constexpr int door_is_open = 30;  // frames
    const bool part = global::flag[flag_bathroom_was_seen] == 0;
    global::flag[flag_bathroom_was_seen] = 1;
    begin(0, 0);
    c_sel(cast.rova);
    c_walkdirect(door_x, before_door, 10);
    if (part) c_delayfacing(11, "d");
    const int hers = walk_beside_the_door(cast.daroz, cast.daroz_actor, 1060, 130);
    c_delayfacing(hers + 2, "u");
    c_wait(walk_beside_the_door(cast.duzazi, cast.duzazi_actor, 970, 135));
    c_facing("u");
    if (part) c_say(a_bathroom);
    c_wait(part ? 15 : 5);
    c_sel(cast.rova);
    c_facing("u");
    c_walkdirect_wait(door_x, in_door, 30);
    c_script([] {
        make<obj_fadeout>()->fadespeed = 0.06;
        for (obj_scenery& it : each<obj_scenery>())
            if (it.sprite == spr_green_door_star) it.frame = 1;
        snd_play(snd_dooropen);
    });
    c_wait(door_is_open);
    c_script([] { go_on_alone(room_dw_inbetween); });
}
