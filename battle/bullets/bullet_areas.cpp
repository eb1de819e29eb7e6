/*
 * Decides whether the walking player is in danger, and shows it by darkening the room and lighting
 * the floor's border. The shared state is the player's battlemode: an area writes it when the
 * player's box overlaps it, or obj_battlealphaer does so in autobattle, and in_danger() reads it
 * for the effects. An area creates obj_battlealphaer if there is none, which in turn creates the
 * border's highlight.
 */
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "overworld/bullets.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/menu/field_menu.hpp"
#include "pictures/shapes.hpp"

namespace {
constexpr double darkening = 0.04;  // per frame
constexpr int panel_stays = 60;     // frames after the danger
bool in_danger() { return exists<obj_mainchara>() && the<obj_mainchara>()->battlemode == 1; }
}  // namespace

// Makes the floor's border glow in danger. The border is the room's tile layer TILES_BATTLEBORDER.
struct obj_battleLayerHighlight : Object<obj_battleLayerHighlight> {
    double myalpha = 0;
    FIELDS(myalpha)

    void create() override { show(); }
    void step() override {
        // In danger it closes a quarter of the gap to 1 per frame (0, 0.25, 0.44), afterwards it
        // loses 35% per frame (1, 0.65, 0.42).
        myalpha += in_danger() ? (1 - myalpha) / 4 : -myalpha * 0.35;
        show();
    }
    void draw() override {}

private:
    void show() const {
        Layer* const border = world::layer("TILES_BATTLEBORDER");
        if (!border) return;
        // One less than the depth of the darkening rectangle, so that the two don't compete for
        // the same place in the drawing order.
        border->depth = layer::danger - 1;
        border->alpha = myalpha;
    }
};

obj_battlealphaer::obj_battlealphaer() { depth = layer::danger; }
void obj_battlealphaer::create() {
    if (!exists<obj_battleLayerHighlight>()) make<obj_battleLayerHighlight>();
}
void obj_battlealphaer::draw() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    // Autobattle replaces the areas' verdict in each frame: the existence of a bullet is enough,
    // wherever the player stands.
    if (autobattle && player) player->battlemode = exists<obj_overworldbulletparent>();
    // The comparison comes before the addition, so battlealpha can end up to one step above
    // `darkest`.
    if (in_danger()) battlealpha += battlealpha < darkest ? darkening : 0;
    else battlealpha = std::max(0.0, battlealpha - darkening);
    timer = in_danger() ? 0 : timer + 1;
    const Ref<obj_darkcontroller> menu = the<obj_darkcontroller>();
    // From 60 frames after the danger this is repeated in each frame, except while the player is
    // in the menu.
    if (menu && timer >= panel_stays && global::interact != player_is::in_the_menu) menu->charcon = 0;

    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = battlealpha;
    if (battlealpha > 0) draw::rectangle(camerax() - 100, cameray() - 100, camerax() + 740, cameray() + 540);
    // At battlealpha 0 this yields white, which also gives the followers their normal colour back.
    for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) follower.colour = merge_colour(colour::white, colour::black, battlealpha * shade);
}

// An area in which bullets can hurt the player. Several in a room act as one: the area that holds the player disables the others for a moment.
struct obj_overworld_bulletarea : Object<obj_overworld_bulletarea> {
    bool onlyActiveIfBulletsExist = false;
    bool onlyActiveIfSpecialObjectExists = false;
    std::string specialObject;  // name of its type
    // It must fall below 0 before the area tests the player again. Set to 2, it blocks the steps
    // at 2, 1 and 0.
    int ignorebuffer = 0;       // frames in which it ignores the player
    FIELDS(onlyActiveIfBulletsExist, onlyActiveIfSpecialObjectExists, specialObject, ignorebuffer)

    obj_overworld_bulletarea() { sprite = shape_area; }
    void create() override {
        if (!exists<obj_battlealphaer>()) make<obj_battlealphaer>();
    }
    void destroyed() override {
        // Without this, battlemode would keep its last value when no other area is left to write
        // it.
        if (const Ref<obj_mainchara> player = the<obj_mainchara>()) player->battlemode = 0;
    }

    void step() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (player && ignorebuffer < 0) {
            // This writes 0 as well as 1. An empty area that steps later would undo the 1 of the
            // area that holds the player, hence quiet_others().
            player->battlemode = works() && holds(player->box());
            if (player->battlemode) quiet_others();
        }
        ignorebuffer--;
    }
    void draw() override {}

private:
    bool works() const {
        if (onlyActiveIfBulletsExist && !exists<obj_overworldbulletparent>()) return false;
        // With both conditions set, both must hold. A name for which no type is found makes the
        // area inactive.
        const Type* const special = onlyActiveIfSpecialObjectExists ? Type::named(specialObject) : nullptr;
        return !onlyActiveIfSpecialObjectExists || (special && special->living_count > 0);
    }
    // Partial overlap is enough, and touching edges count: an area from 100 to 140 holds a box
    // whose left edge is at 140.
    bool holds(const Box& it) const { return it.right >= x && it.left <= x + width() && it.bottom >= y && it.top <= y + height(); }
    void quiet_others() const {
        for (obj_overworld_bulletarea& other : each<obj_overworld_bulletarea>())
            if (&other != this) other.ignorebuffer = 2;
    }
};
