// Things in the city that only a photo shows: a rose, a word, a blush.
#include "board/grey.hpp"
#include "board/layers.hpp"
#include "board/points.hpp"
#include "board/props/flirting_cactus.hpp"
#include "board/props/tree_gate.hpp"
#include "board/warps.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "overworld/scenery/movers.hpp"
#include "pictures/board.hpp"
#include "pictures/city.hpp"
#include "pictures/lettering.hpp"
#include "sounds/board_places.hpp"

// Base class of things that keep their colour in a grey photo. They are drawn over the television's finished picture.
struct InColour : Object<InColour> {
    Ref<obj_board_parent> who;
    InColour() { depth = layer::tv_glass - 1; }
    void draw() override {}

protected:
    // The order of the tests matters: an unset who gives false before anything is read through it,
    // and an inactive owner counts as not in the photo.
    bool is_in_photo() const { return who && who->active && touching<obj_board_grayregion>(*who); }
};

// --- A rose that a photo reveals on a bush ---------------------------------------------------------------------------------------------

struct RedRose : Object<RedRose, InColour> {
    Ref<obj_board_marker> rose;
    void draw() override {
        // Sprite and frame are read from the board's marker at every draw, so the coloured rose
        // opens in step with the animation that photographed() starts on that marker.
        if (is_in_photo()) draw::sprite(rose->sprite, rose->frame, rose->x, rose->y, {2, 2});
    }
};

struct obj_b3_darudblossom : Object<obj_b3_darudblossom, obj_board_parent> {
    obj_b3_darudblossom() { sprite = spr_board_city_rose; }
    // The bush spot itself stays unseen; its sprite is only passed on to the marker that the photo
    // creates.
    void draw() override {}
    void photographed() override {
        // exchange returns the old value, so the first photo passes and sets photod, and a second
        // photo gives neither another rose nor another 100 points.
        if (std::exchange(photod, true)) return;
        const Ref<obj_board_marker> rose = scr_board_marker(x, y, sprite, 0, layer::board_floor);
        scr_animate(rose, 0, 3, 0.25);
        const Ref<RedRose> in_photo = make<RedRose>();
        in_photo->who = this;
        in_photo->rose = rose;
        const Ref<obj_board_pointsGetDisplay> reward = make<obj_board_pointsGetDisplay>(x + 16, y + 32);
        reward->amount = 100;
        // A lower depth is drawn later, so the points appear in front of the rose.
        reward->depth = rose->depth - 1;
    }
};

// --- A sign that flickers too fast to be read ------------------------------------------------------------------------------------------

struct obj_b3gameshow_tvseq : Object<obj_b3gameshow_tvseq, obj_board_parent> {
    obj_b3gameshow_tvseq() {
        sprite = scr_loc_get_sprite("spr_board_city_sign");
        frame_speed = 0.5;
        depth = layer::board_doors;
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = rgb(248, 104, 176);
        draw::rectangle(x + 4, y + 4, x + 123, y + 59);
        draw::state().colour = rgb(27, 20, 38);
        // This one starts four pixels further in on each side, 8 to 119 inside 4 to 123, which
        // leaves a pink frame four pixels wide.
        draw::rectangle(x + 8, y + 8, x + 119, y + 55);
        // With photod set, one still frame is drawn, which langopt picks from 0 and 1; until then
        // the sprite keeps running at half a frame per step.
        if (photod) draw::sprite(spr_board_b3gameshow_word, langopt(0, 1), x, y, {2, 2});
        else draw_self_board(*this);
    }
};

// --- A cactus that blushes ----------------------------------------------------------------------------------------------------------------

struct Blush : Object<Blush, InColour> {
    double strength = -1;
    void draw() override {
        // Leaving the photo resets the blush to -1, which works as a short delay: each draw covers
        // a fifth of the way to 1, so it goes -0.6, -0.28, -0.024, and the fourth draw is the
        // first to show anything, at about 0.18.
        if (!is_in_photo()) return void(strength = -1);
        strength += (1 - strength) / 5;
        if (strength <= 0) return;
        // Four copies, one pixel off in each direction and at a fifth of the strength, give the
        // blush a soft edge under the full one.
        for (const auto& [dx, dy] : {draw::Point{-1, 0}, {1, 0}, {0, -1}, {0, 1}})
            draw::sprite(who->sprite, 1, who->x + dx, who->y + dy, {2, 2, 0, colour::white, strength / 5});
        draw::sprite(who->sprite, 1, who->x, who->y, {2, 2, 0, colour::white, strength});
    }
};

// It can be pushed once, which uncovers a way down.
struct obj_b3cactusflirt : Object<obj_b3cactusflirt, FlirtingCactus> {
    void create() override {
        Parent::create();
        make<Blush>()->who = this;
    }
    void addressed() override {
        // Only the locked state is answered here, with two quiet bumps at slightly different
        // pitches; the parent handles the others.
        if (con != locked) return Parent::addressed();
        for (const double pitch : {0.7, 0.65}) snd_play(snd_board_bump, 0.25, pitch);
    }
    void step() override {
        Parent::step();
        // waspushed may stay set for many steps, so opens makes sure that the way down is laid
        // only once.
        if (waspushed == 0 || std::exchange(opens, true)) return;
        scr_script_delayed(this, 6, [this] { open_way_down(); });
    }

private:
    bool opens = false;

    void open_way_down() const {
        const auto [at_x, at_y] = board_place(*this, 9, 2);
        // Lies one layer behind the sand at the same place, so the stairs come into view as the
        // sand plays its frames and is then removed.
        scr_board_marker(at_x, at_y, spr_board_downstairs, 0, layer::board_floor + 1);
        const Ref<obj_board_marker> sand = scr_board_marker(at_x, at_y, spr_board_city_sand, 0, layer::board_floor);
        scr_animate(sand, 0, 4, 0.5);
        scr_doom(sand, 18);
        const Ref<obj_board_warptouch> way_down = make<obj_board_warptouch>(at_x, at_y);
        way_down->warpx = 896, way_down->warpy = 1344;  // on the map: the storage below the city
        way_down->playerX = 1184, way_down->playerY = 1440;
        way_down->active = true;
    }
};
