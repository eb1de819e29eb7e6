// A light that wanders over a checkered floor. If Rova steps on it, the screen turns white, and the party is back at the beginning.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "overworld/bullets.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"
#include "rooms/field.hpp"
#include "sounds/impacts.hpp"

namespace {

// The light is dangerous from frame 10 up to and including 19, exactly while it is at its full
// brightness.
constexpr int fades_in = 10, bright_until = 20;  // frames
// A light that has moved left of `first_column` is destroyed.
constexpr double size = 40, first_column = 500;
// The screen is fully white from count 15, and the party is moved at 20, so the jump is hidden.
constexpr int white_after = 15, set_back_after = 20;
constexpr double begins_at = 340;

// The light's next position after it has faded. Below `lowest` it comes back in the first row.
struct Way {
    Room room;
    double dx, dy, lowest, back;
    int pause;  // frames
};
// Each light wanders to the left. In the first room `lowest` can never be reached, so it stays in
// its row. In room_field_checkers4 a light at y = 310 would come to 350, so it goes back to 240,
// and its x changes by -40 + 120 = 80 in all.
const Way ways[] = {{room_field_checkers1, -80, 0, HUGE_VAL, 0, 10}, {room_field_checkers4, -40, 40, 350, 120, 4}, {room_field_checkers6, -40, 40, 310, 80, 6}};
constexpr double first_row = 240;

}  // namespace

// Turns the screen white after a hit, puts the party back, and lets the picture return. dazzle()
// starts it, draw_screen() counts `whitetimer` up and later down again, and step() moves the party
// when the count is high enough. The player is held from dazzle() until the count is back at 0.
struct obj_ob_gen : Object<obj_ob_gen, obj_battlealphaer> {
    enum { unseen, whitens, clears };
    int whitecon = unseen;
    int whitetimer = 0;
    FIELDS(whitecon, whitetimer)

    obj_ob_gen() {
        darkest = 0.8;
        shade = 0.5;
    }

    // Calling it again while the screen whitens only starts the count anew.
    void dazzle() {
        hold_player(*this);
        whitecon = whitens;
        whitetimer = 0;
    }
    void step() override {
        if (whitecon != whitens || whitetimer < set_back_after) return;
        whitecon = clears;
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // The followers are moved by the same distance as Rova, so the row keeps its spacing. From
        // x = 700 everybody goes 360 to the left. Their heights stay as they were.
        const double back = begins_at - player->x;
        player->x += back;
        for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) follower.x += back;
    }
    void draw_screen() override {
        if (whitecon == unseen) return;
        if (whitecon == whitens) the<obj_mainchara>()->battlemode = 0;
        whitetimer += whitecon == whitens ? 1 : -1;
        const draw::Keep keep;
        // Above 15 the value is cut off at 1. On the way down from 20, the screen therefore stays
        // white for a few frames after the party has been moved.
        draw::state().alpha = std::min(1.0, whitetimer / static_cast<double>(white_after));
        draw::rectangle(0, 0, 640, 480);
        // Reached on the way down only, as the first count upwards already makes it 1.
        if (whitetimer > 0) return;
        whitecon = unseen;
        free_player(*this);
    }
};

// One light on the floor, which fades in, burns, fades out, and moves on to its next place. All of
// this hangs on `timer`, which go_on() sets below 0 for a pause in the dark. A touch while it
// burns is handed to every obj_ob_gen, which does the rest.
struct obj_ob_checkertile : Object<obj_ob_checkertile, obj_overworldbulletparent> {
    int timer = 0;
    FIELDS(timer)

    obj_ob_checkertile() {
        mask = shape_area;
        depth = layer::danger - 1;
        active = 0;
        alpha = 0;
        destroyoffscreen = false;
        tolerance = 0;
    }
    void create() override {
        // The scale makes the mask one tile of 40 pixels wide, whatever the width of the sprite.
        xscale = yscale = size / draw::sprite_width(shape_area);
        if (world::room() == room_field_checkers4) x += 2;
    }

    void step() override {
        // The light stands still while the player is held, so it does not wander on behind the
        // white screen.
        if (global::interact != 0) return;
        timer++;
        active = timer >= fades_in && timer < bright_until;
        // Rises to 1 at frame 10 and is held there by the clamp. From 20 on it falls: 25 gives 0.5
        // and 30 gives 0. During the pause the timer is negative, which the clamp turns into 0.
        alpha = clamp01(timer < bright_until ? timer / 10.0 : 3 - timer / 10.0);
        if (timer >= bright_until && alpha <= 0) go_on();
        if (x < first_column) destroy();
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().alpha = alpha;
        draw::rectangle(x, y, x + size - 1, y + size - 1);
    }

    // Reached as a bullet's hit and through stepped_on(). The test of global::interact keeps a
    // second touch from starting the white again while the player is held.
    void hits() override {
        if (active != 1 || global::interact != 0) return;
        snd_play(snd_flash);
        for (obj_ob_gen& it : each<obj_ob_gen>()) it.dazzle();
    }
    void stepped_on(obj_mainchara& /*unused*/) { hits(); }
    static void collisions(Touch<obj_ob_checkertile>& when) { when.touches<&obj_ob_checkertile::stepped_on>(); }

private:
    void go_on() {
        for (const Way& way : ways) {
            if (way.room != world::room()) continue;
            x += way.dx;
            y += way.dy;
            // With a pause of 10, the timer needs 10 frames to get back to 0, and the light stays
            // dark for that long at its new place.
            timer = -way.pause;
            if (y < way.lowest) continue;
            y = first_row;
            x += way.back;
        }
    }
};
