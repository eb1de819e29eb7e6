/*
 * Turns the place after the battle into a lonely walk east that ends at a door. leave_alone takes
 * the partners away, puts texts and walls around Duzazi, Rovire and the fountain, and then makes
 * the smoke and obj_ch3_PTB02_door. That object first only moves the view with the player. When
 * the player has come far enough east, its script takes over: voice, door, Daroz going through,
 * Rova following, then a change of room.
 */
#include "scenes/snow/alone.hpp"

#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/story_scene.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/camera.hpp"
#include "overworld/doors/worlds.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/snow.hpp"
#include "rooms/town.hpp"
#include "scenes/cover.hpp"
#include "scenes/snow/black_smoke.hpp"
#include "scenes/snow/clash.hpp"
#include "sounds/couch.hpp"

namespace {

constexpr double no_way_back_x = 1860, no_return_x = 2800, notices_x = 5900, door_x = 6100, door_y = 124, threshold_y = 300;
// The fountain is 300 pixels wide and is closed off by walls that start at the top of the room.
// The westmost reaches down to 168. Each next one begins 6 pixels further east and reaches 3
// pixels lower: 2420/168, 2426/171, up to 2534/225. All of them end at x 2720.
constexpr double fountain_x = 2420, fountain_width = 300, fountain_foot = 226, slope_foot = 168;

const Talk voice = {
    "alone_voice",
    {{"daroz", "* ...Rova?"}, {"daroz", "* I can't see a thing."}, {"daroz", "* Over here.^1 Follow my voice."}, {"daroz", "* There's something..."}}};
const Talk a_door = {"alone_a_door", {{"daroz", "* It's a door."}}};
const Talk fountain = {"alone_fountain", {"* (The fountain is still there.)", "* (Daroz isn't.^1 She ran on^1, to the right.)"}};
const Talk way_back = {"alone_way_back", {"* (Snow has covered the way back.)"}};

}  // namespace

struct obj_ch3_PTB02_door : Object<obj_ch3_PTB02_door, obj_story_scene> {
    obj_ch3_PTB02_door() { begins = plot::knight_fights, ends = plot::homewards; }

    void prepare() override {
        door = scr_dark_marker(door_x, door_y - 110, spr_grand_door);
        door->depth = layer::standing_at(threshold_y);
        // The door is there from the start but can't be seen until the script raises its opacity
        // to 0.25.
        door->alpha = 0;
        daroz = scr_dark_marker(door_x + 90, threshold_y - 80, spr_daroz_walk_up_dw);
        daroz->frame_speed = 0;
        // Daroz needs the smaller depth to be drawn in front of the door she walks into.
        daroz->depth = door->depth - 10;
        the<obj_mainchara>()->cutscene = 1;
    }

    bool ready() override { return global::interact == 0 && player()->x >= notices_x; }

    // Moves the view with the player, but not to the left of `leftmost`.
    void end_step() override {
        if (con != waiting) return;
        // The test of leftmost makes this happen once. From then on the view can't go back west of
        // 2800, and a wall from 2760 to 2800, just outside the view, stops the player too. The
        // fountain, which ends at 2720, is then out of reach.
        if (leftmost < no_return_x && camerax() >= no_return_x) {
            leftmost = no_return_x;
            scr_sizeexact(make<obj_soliddark>(leftmost - 40, 0), 40, 480);
        }
        // With the player at 2500 the view starts at 2198. At 2100 it would start at 1798 and is
        // held at leftmost, 1900. std::clamp needs a lower limit that is not above the upper one,
        // so the room must be at least leftmost plus the width of the view.
        camerax_set(std::clamp(player()->x - player_x_in_view, leftmost, world::room_width() - camerawidth()));
    }

    void play() override {
        c_sel(cast.rova);
        c_facing("r");
        c_wait(15);
        c_pannable(true);
        c_pan(5900, 0, 60);
        c_walkdirect_wait(6000, 266, 60);
        c_facing("r");
        c_wait(60);
        c_msgside("top");
        c_say(voice);
        c_var_lerp_instance(door, &Instance::alpha, 0, 0.25, 30);
        c_wait(60);
        c_msgside("top");
        c_say(a_door);
        c_var_instance(daroz, &Instance::frame_speed, 0.2);
        c_var_lerp_to_instance(daroz, &Instance::y, threshold_y - 120, 8);
        // Her step takes 8 frames and the fade begins after 4, so she vanishes while still moving.
        c_wait(4);
        c_var_lerp_instance(daroz, &Instance::alpha, 1, 0, 8);
        c_wait(30);
        c_walkdirect_wait(door_x + 96, 266, 45);
        c_facing("u");
        c_mus_volume(0, 30);
        c_walkdirect_wait(door_x + 96, 222, 30);
        c_wait(15);
        // No instance is named, so this fades the selected actor, Rova, who has just reached the
        // threshold.
        c_var_lerp(&Instance::alpha, 1, 0, 15);
        c_wait(45);
        c_mus_free_all();
        c_soundplay(snd_glow);
        // Both covers are made here at opacity 0 and stay unseen until their fades. The black one
        // has the smaller depth because it has to hide the white one.
        const Ref<obj_marker> light = cover(colour::white, layer::before_the_scene, 0), night = cover(colour::black, layer::before_the_scene - 1, 0);
        c_var_lerp_instance(light, &Instance::alpha, 0, 1, 60, ease::quad);
        c_wait(90);
        c_var_lerp_instance(night, &Instance::alpha, 0, 1, 60);
        c_wait(120);
        c_leave_for(room_town_rovayard_dark, [this] {
            scr_become_light();
            hold_player(*this);
        });
    }

private:
    Ref<obj_marker> door, daroz;
    // Left limit of the view. It starts at 1900, the east edge of the wall that leave_alone puts
    // at no_way_back_x, and only ever grows.
    double leftmost = no_way_back_x + 40;
};

// Both references must point to existing instances. They are only read, for positions and a
// sprite, and are not destroyed here.
void leave_alone(bool won, Ref<> duzazi, Ref<> rovire) {
    scr_losechar();
    destroy_all<obj_caterpillarchara>();
    const Ref<obj_npc_room> friend_ = make<obj_npc_room>(duzazi->x, duzazi->y);
    friend_->extflag = won ? "duzazi_down_deveda" : "duzazi_down";
    friend_->sprite = duzazi->sprite;
    friend_->normalanim = obj_npc_room::never;
    for (const double side : {-50, 0}) {  // both halves of her armchair
        const Ref<obj_readable_room1> mother = make<obj_readable_room1>(rovire->x + side, rovire->y + 10);
        mother->extflag = won ? "rovire_sleep_deveda" : "rovire_sleep";
        mother->xscale = 2.5, mother->yscale = 2;
    }
    if (const Ref<obj_shard> shard = the<obj_shard>()) make<obj_readable_room1>(shard->x - 20, shard->y - 20)->extflag = "shard";
    scr_sizeexact(make<obj_soliddark>(rovire->x - 50, 0), 100, rovire->y + 66);  // her armchair, and the slope behind it
    scr_sizeexact(make<obj_soliddark>(no_way_back_x, 0), 40, 480);
    // Covers the same rectangle as the wall before it, so that the wall has a text.
    const Ref<obj_readable_room1> west = make<obj_readable_room1>(no_way_back_x, 0);
    west->says = way_back.name();
    scr_sizeexact(west, 40, 480);
    const Ref<obj_readable_room1> light = make<obj_readable_room1>(fountain_x, 0);
    light->says = fountain.name();
    scr_sizeexact(light, fountain_width, fountain_foot);
    // Keeps Rova out of the fountain. The wall's west side is slanted, so that it leads Rova around the fountain.
    for (double foot = slope_foot, x = fountain_x; foot < fountain_foot; foot += 3, x += 6)
        scr_sizeexact(make<obj_soliddark>(x, 0), fountain_x + fountain_width - x, foot);
    make<obj_dw_blacksmoke>(0, 0);
    make<obj_ch3_PTB02_door>(0, 0);
}
