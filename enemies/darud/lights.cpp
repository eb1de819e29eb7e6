/*
 * Swaps the battle's heroes for shooting figures, paints what is behind them and swaps everything
 * back at the end. create() makes the sight and the first figures; step() then looks after the
 * cards, the fallen and the right to shoot. The channel number modulo 5 picks pose, floor height
 * and background, so the tables below share one index. Setting transitioninit to other_channel
 * requests a change: step() counts ten frames, then change_channel() replaces the figures.
 * clean_up() has to undo create(), because the heroes themselves are moved and the TP bar is
 * hidden.
 */
#include "enemies/darud/lights.hpp"

#include "battle/flash.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/menus/tension_bar.hpp"
#include "battle/state.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/on_air.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/animations.hpp"
#include "gfx/channel_change.hpp"
#include "gfx/markers.hpp"
#include "minigames/shootout/shootout.hpp"
#include "pictures/arena.hpp"
#include "pictures/band.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/chef.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/rhythm.hpp"
#include "pictures/shootout.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/rozozi.hpp"

namespace {

// The order of `poses` is that of channel(): with channelnumber 1 Rova shows spr_rovab_aim, with 4
// spr_rova_zoosuit, and 5 wraps round to spr_rova_ride_shoot. Another channel needs an entry here,
// in is_battle_pose and in lower, and a larger modulus in channel().
constexpr struct {
    std::string_view name;
    draw::Point place;            // relative to the view
    std::array<Sprite, 5> poses;  // by channel: riding, in battle, in the kitchen, with the band, dressed up
    Sprite card;                  // when dressed up, the hero first holds up a card
    draw::Point shine;            // relative to the hero
} party[] = {
    {"rova", {116, 132}, {spr_rova_ride_shoot, spr_rovab_aim, spr_rova_chef, spr_rova_guitar, spr_rova_zoosuit}, spr_rova_zoosuit_card, {54, 30}},
    {"daroz", {80, 92}, {spr_daroz_ride, spr_darozb_aim, spr_daroz_chef_doubleres, spr_daroz_drum_play, spr_daroz_zoosuit}, spr_daroz_zoosuit_Card, {66, 22}},
    {"duzazi",
     {64, 145},
     {spr_duzazi_horse_run, spr_duzazib_aim, spr_chefs_duzazi, spr_duzazi_sing_loud, spr_duzazi_zoosuit},
     spr_duzazi_zoosuit_Card,
     {58, 34}}};
// By channel. False: take_poses() aligns the figure's feet by stand_as(); true: the figure stays
// where scr_act_charsprite put it.
constexpr bool is_battle_pose[] = {false, true, false, false, true};
constexpr double lower[] = {60, 0, 60, 60, 0};           // pixels; by channel: the floors of desert, kitchen and band begin further down
constexpr int rides = 0, in_battle = 1, dressed_up = 4;  // channels
constexpr double fast_changes = 25;                      // frames from one channel to the next
constexpr double pace = 0.2;                             // sprite frames per frame

// Aligns the figure's feet with the hero's.
void stand_as(const obj_heroparent& hero, Instance& figure) {
    // Figures are drawn at double size, hence the factors of 2. For a hero 40 wide and 80 high and
    // a 30 x 45 sprite with its origin at 0, 0, the figure goes to -10, -10 from the hero: it
    // spans -10 to 50, centred on 20, and ends at 80 like him.
    const Sprite it = figure.sprite;
    figure.x = hero.x + hero.hero_look.width / 2 - draw::sprite_width(it) + 2 * draw::sprite_xorigin(it);
    figure.y = hero.y + hero.hero_look.height - 2 * (draw::sprite_height(it) - draw::sprite_yorigin(it));
}

// Rova and Daroz sit on Duzazi.
void mount() {
    // The seats are offsets from the horse's figure, so stand_as() must have placed that figure
    // before. Without Duzazi the other two keep their own places.
    const Ref<obj_heroparent> horse = battle_hero("duzazi");
    if (!horse) return;
    for (const auto& [name, seat] : {std::pair{"rova", shootout::rovas_seat}, {"daroz", shootout::darozs_seat}}) {
        const Ref<obj_heroparent> rider = battle_hero(name);
        if (!rider) continue;
        rider->stand_in->x = horse->stand_in->x + seat.x;
        rider->stand_in->y = horse->stand_in->y + seat.y;
        rider->stand_in->depth = horse->stand_in->depth - 1;
    }
}

// Fallen heroes don't shoot. On the battle's stage they lie on the ground, too.
void lay_down_fallen() {
    for (const auto& [name, place, poses, card, shine] : party) {
        const Ref<obj_heroparent> hero = battle_hero(name);
        // Compares with the aiming sprite of channel 1, so figures in other channels keep their
        // pose. Once the defeat sprite is set the test fails, and later steps leave the figure
        // alone.
        if (hero && hero->stand_in && !stands(hero->myself) && hero->stand_in->sprite == poses[in_battle]) hero->stand_in->sprite = hero->hero_look.defeat;
    }
}

// The party needs no TP in this game and stands where the TP bar is.
void show_tension(bool shown) {
    if (const Ref<obj_tensionbar> bar = the<obj_tensionbar>()) bar->visible = shown;
}

// A card shines when it is held up. Then the hero aims again.
void show_cards() {
    constexpr double held_up = 9;  // frame of the sprite
    constexpr int held_for = 30;
    for (const auto& [name, place, poses, card, shine] : party) {
        const Ref<obj_heroparent> hero = battle_hero(name);
        const Ref<> figure = hero ? hero->stand_in : Ref<>();
        // take_poses() starts the card at 0.5 sprite frames per frame, so it reaches frame 9 after
        // 18 frames and hits it exactly; a speed that doesn't divide 9 would jump over it. The
        // speed of 0 set below keeps shine, sound and flash from repeating while the card is held.
        if (!figure || figure->sprite != card || !same(figure->frame, held_up) || same(figure->frame_speed, 0)) continue;
        figure->frame_speed = 0;
        scr_dark_animation(hero->x + shine.x, hero->y + shine.y, spr_darud_card_shine, 1, 0.5)->depth = layer::over_the_battle;
        snd_restart(snd_card_shown);
        scr_oflash(figure);
        scr_script_delayed(figure, held_for, [figure, aims = poses[dressed_up]] {
            figure->sprite = aims;
            figure->frame_speed = pace;
        });
    }
}

}  // namespace

void obj_lightemup_controller::create() {
    // May be null. The sight then gets the longer entry of 12 frames, and step() doesn't let the
    // party shoot.
    const Ref<obj_darud_zoom> air = the<obj_darud_zoom>();
    depth = layer::behind_everybody - 1000;
    sight = make<obj_shadowman_sharpshoot_cursor>(camerax() + 200, cameray() + 157);
    sight->ammo = obj_shadowman_sharpshoot_cursor::endless;
    sight->leftmost = 220;
    sight->topmost = 42;
    sight->entry_frames = air && air->surfing ? 6 : 12;
    show_tension(false);
    take_poses();
}

// Call it after create(), which makes the sight, and before clean_up().
void obj_lightemup_controller::keep_sight_near(double sinks) {
    sight->entry_distance = 20;
    sight->entry_vspeed = sinks;
}

// The hero is moved first, since stand_as() reads his position, and mount() comes after the loop,
// since it reads the horse's finished figure. Rova on channel 0 gets y = 132 + 60 = 192 below the
// top of the view.
void obj_lightemup_controller::take_poses() const {
    for (const auto& [name, place, poses, card, shine] : party) {
        if (const Ref<obj_heroparent> hero = battle_hero(name)) hero->x = camerax() + place.x, hero->y = cameray() + place.y + lower[channel()];
        const bool draws_card = channel() == dressed_up;
        const Ref<obj_marker> figure = scr_act_charsprite(name, draws_card ? card : poses[channel()], draws_card ? 0.5 : pace);
        if (figure && !is_battle_pose[channel()]) stand_as(*battle_hero(name), *figure);
    }
    if (channel() == rides) mount();
    // These belong to the figures just replaced and would hang over the new background.
    destroy_all<obj_afterimage>();
    destroy_all<obj_oflash>();
}

void obj_lightemup_controller::step() {
    constexpr int changes_after = 10;  // frames
    invincibility--;
    show_cards();
    lay_down_fallen();
    if (sight) {
        const Ref<obj_darud_zoom> air = the<obj_darud_zoom>();
        sight->stopshooting = !shooting_enabled;
        // The countdown stands first in the condition, so it goes on even when the rest is false.
        // A delay of 0 allows shooting in the next step, a delay of 3 in the fourth. `<= running`
        // includes the flight in, but neither the flight out nor the pause between two games.
        sight->may_shoot = --shooting_delay < 0 && air && air->con <= obj_darud_zoom::running;
    }
    if (transitioninit == other_channel && ++extra_timer >= changes_after) change_channel();
}

void obj_lightemup_controller::change_channel() {
    extra_timer = 0;
    transitioninit = none;
    // Must come before take_poses(), which reads channel(). The old figures are ended in between,
    // so that the new ones start from the heroes again.
    channelnumber++;
    scr_act_charsprite_end();
    take_poses();
    const Ref<obj_darud_minigame_ui> display = the<obj_darud_minigame_ui>();
    if (display) display->channelnumber++;
    if (!exists<obj_screen_channel_change>()) make<obj_screen_channel_change>()->thin = true;
    const Ref<obj_screen_channel_change> torn = the<obj_screen_channel_change>();
    const Ref<obj_darud_fighter> host = the<obj_darud_fighter>();
    // Quick changes get weaker: the first has strength 200, the second 190, and from the
    // twenty-first on it is 0. Changes 25 or more frames apart, or without a host, neither use nor
    // lower it.
    if (host && host->changechanneltimermax < fast_changes) {
        torn->strength = strength;
        strength = std::max(0.0, strength - 10);
    }
    torn->lifetime = obj_screen_channel_change::usual_lifetime;  // a change that is already running may have a longer lifetime
    torn->change_silently();
}

void obj_lightemup_controller::draw() {
    const double x = camerax(), y = cameray();
    const draw::Look doubled{2, 2};
    // Channel 1 has no case: nothing is painted, and the battle's own stage stays visible.
    switch (channel()) {
        case 2:
            for (const Sprite part : {spr_dw_kitchen, spr_dw_kitchen_wall}) draw::sprite(part, 0, x, y - 30, doubled);
            return;
        case 3: return draw::sprite(spr_rhythmgame_bg, 0, x, y - 55, doubled);
        case 4:
            for (const Sprite part : {spr_zidoduduru_background_backstage, spr_zidoduduru_background})
                draw::sprite(part, 0, x + 20 - camerawidth() / 2, y - 30, doubled);
            return;
        case 0:
            draw::sprite(spr_desert_loop_backrgound_4, 0, x, y, doubled);
            for (const Sprite part : {spr_desert_loop_middle_back_3, spr_desert_loop_middle_2, spr_desert_loop_foreground})
                draw::sprite(part, 0, x - 240, y - 120, doubled);  // horse and host are on the floor, and no cactus is behind the riders
    }
}

void obj_lightemup_controller::clean_up() {
    if (sight) sight->destroy();
    destroy_all<obj_shadowman_sharpshoot_heart>();
    destroy_all<obj_shadowman_sharpshoot_target>();
    destroy_all<obj_clearbullets_fx>();
    scr_act_charsprite_end();
    show_tension(true);
    // take_poses() moved the heroes themselves, not just their figures, so they return to where
    // they started.
    for (const auto& [name, place, poses, card, shine] : party)
        if (const Ref<obj_heroparent> hero = battle_hero(name)) hero->x = hero->xstart, hero->y = hero->ystart;
}
