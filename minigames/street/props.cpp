// The city: houses and trees break when Daroz walks into them, big buildings take three hits, and cars can be kicked.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "minigames/arena/figures.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/giant.hpp"
#include "minigames/street/money.hpp"
#include "minigames/street/wrecks.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/grown_ups.hpp"
#include "pictures/street.hpp"
#include "sounds/arena.hpp"
#include "sounds/houses.hpp"
#include "sounds/things.hpp"

namespace {
// These are picture numbers in the sprites, and also the state of a prop.
enum Picture { whole, broken };
}

// --- What breaks at a touch --------------------------------------------------------------------------------------------------------------------

struct obj_street_prop : Object<obj_street_prop> {
    obj_street_prop() {
        xscale = yscale = 2;
        frame_speed = 0;
    }
    // The depth comes from the lower edge, where the prop stands. It can't be set in the
    // constructor above, which runs before a derived one has chosen the sprite. Once is enough, as
    // props don't move.
    void create() override { depth = on_street(y + height()); }
    // Only Daroz herself has to be near the ground. A vezuroror or a blow breaks the prop at any
    // height.
    void meet_daroz(obj_zidoduduru& she) {
        if (she.height <= low_enough) be_broken();
    }
    void meet_vezuroror(obj_zidoduduru_vezuroror& /*unused*/) { be_broken(); }
    void meet_blow(obj_zidoduduru_player_hitbox& /*unused*/) { be_broken(); }
    static void collisions(Touch<obj_street_prop>& when) {
        when.touches<&obj_street_prop::meet_daroz>();
        when.touches<&obj_street_prop::meet_vezuroror>();
        when.touches<&obj_street_prop::meet_blow>();
    }

protected:
    double low_enough = 1;  // Daroz's greatest height for a touch
    // Called once for each prop, when it already shows its broken picture.
    virtual void breaks() {}

private:
    void be_broken() {
        constexpr int puffs = 22;
        // A broken prop stays in the street and is still touched, so without this check it would
        // break again in every step of contact.
        if (!same(frame, whole)) return;
        frame = broken;
        for (int i = 0; i < puffs; i++) puff(x + chance::below(20), y + chance::below(20), chance::between(0.4, 0.5));
        breaks();
    }
};

struct obj_house_breakable : Object<obj_house_breakable, obj_street_prop> {
    obj_house_breakable() { sprite = spr_zidoduduru_house; }

protected:
    void breaks() override {
        constexpr int coin_at = 3, diamond_at = 6;  // houses
        snd_restart(snd_house_falls, 0.8);
        scr_dark_animation(x + 16, y + 16, spr_zidoduduru_explosion1, 0.25)->depth = depth - 1000;
        // A reference to the count kept by Daroz, so all houses share it. The third house gives a
        // coin, the sixth a diamond, and then the count starts again.
        int& broken_so_far = the<obj_zidoduduru>()->smallbuildingsdestroyed;
        if (++broken_so_far == coin_at) drop(money::coin, x + 16, y + 12);
        if (broken_so_far < diamond_at) return;
        drop(money::diamond, x + 16, y + 12);
        broken_so_far = 0;
    }
};

struct obj_tree_breakable : Object<obj_tree_breakable, obj_street_prop> {
    obj_tree_breakable() { sprite = spr_street_tree, low_enough = 5; }

protected:
    void breaks() override { snd_restart(snd_house_falls, 0.8, 1.5); }
};

// --- Big ones ----------------------------------------------------------------------------------------------------------------------------------------

struct obj_building_breakable : Object<obj_building_breakable> {
    int hp = 30;
    FIELDS(hp)

    obj_building_breakable() {
        sprite = spr_street_building;
        xscale = yscale = 2;
        frame_speed = 0;
    }
    void create() override { depth = on_street(y + height()); }
    void step() override {
        constexpr int rubble = 3;
        if (hurt > 0) hurt--;
        // The rubble picture marks the end of the collapse. Without this check the gold would drop
        // again and again.
        if (hp > 0 || same(frame, rubble)) return;
        if (++fallen_for == flames_at) go_up_in_flames(x + 44, y + 50, depth - 11);
        // Switches between visible and invisible in each step from the flames on. It may end on
        // invisible, so alpha is put back to 1 for the rubble.
        if (fallen_for >= flames_at) alpha = 1 - alpha;
        if (fallen_for < gone_at) return;
        alpha = 1;
        frame = rubble;
        drop(money::gold, x + 40, y + 80);
    }
    void struck(obj_zidoduduru_player_hitbox& box) {
        constexpr int hurts_for = 12;
        const Box wall{x + 10, y + 10, x + 20, y + 70};
        // One blow can touch the building for several frames. While `hurt` runs, further contact
        // costs nothing.
        if (hp <= 0 || hurt > 0) return;
        hp -= box.damage;
        hurt = hurts_for;
        // Hits go no further than picture 2. Picture 3 is the rubble, and step() would take it for
        // a finished collapse.
        frame = std::min(2.0, frame + 1);
        throw_pieces(*this, hp > 0 ? 3 : 6, wall);
        tremble(this, 12);
        snd_restart(snd_house_hit);
        box.show_hit();
    }
    static void collisions(Touch<obj_building_breakable>& when) { when.touches<&obj_building_breakable::struck>(); }

private:
    int hurt = 0, fallen_for = 0;  // frames
};

// --- Cars -----------------------------------------------------------------------------------------------------------------------------------------------

// If Daroz walks into a car, it tumbles out of the view. If she hits it, it bounces about in the view, faster and faster, until it bursts.
struct obj_car_breakable : Object<obj_car_breakable> {
    obj_car_breakable() {
        sprite = spr_car_right;  // for a giant, it is a small car: it isn't doubled
        frame_speed = 0.25;
        // Mostly 40. fly() starts at a speed of 24 and adds 0.5 a step, so such a car bursts after
        // 33 steps of acceleration, one with 30 after 13, and one with 90 after 133.
        explodetime = chance::one_of({30, 40, 40, 40, 40, 40, 40, 40, 40, 40, 40, 50, 90});
    }
    void step() override {
        const double right = x - camerax(), down = y - cameray();
        // The limits must lie beyond the places where the controller lets cars begin, -120 and 700
        // from the view's left edge, or new cars would vanish at once.
        if (right < -130 || right > 760 || down < -80 || down > 580) return destroy();
        if (state == tumbles && timer++ % 5 == 0) angle += 90;
        if (state == bounces) fly();
    }
    void end_step() override {
        // Only a driving car is sorted by its place in the street. A launched one keeps the depth
        // that launch() gave it, before the street.
        if (state == drives) depth = on_street(y + height());
    }
    void draw() override {
        draw_self();
        if (flash > 0) flash--, draw_flash(*this, x, y, look(), colour::white, 1);
    }

    void meet_daroz(obj_zidoduduru& she) {
        constexpr double low_enough = 4;
        if (state != drives || she.height > low_enough) return;
        launch(tumbles);
        // Comes after launch(), which sets a speed to the right. The car flies away from Daroz;
        // its upward speed stays.
        hspeed = she.x < x ? thrown_at : -thrown_at;
    }
    void struck(obj_zidoduduru_player_hitbox& box) {
        if (state != drives) return;
        launch(bounces);
        // Cancels the speeds from launch(), so that the car hangs still. The direction waits in
        // `dirsave` until fly() bats it away.
        speed = hspeed = vspeed = 0;
        dirsave = the<obj_zidoduduru>()->facing() > 0 ? 45 : 135;
        flash = 5;
        scr_shakeobj(this);
        snd_play(snd_arena_armour, 1, 1.4);
        box.show_hit();
    }
    // Both methods act only on a car that still drives, so the first contact decides whether it
    // bounces or tumbles.
    static void collisions(Touch<obj_car_breakable>& when) {
        when.touches<&obj_car_breakable::struck>();
        when.touches<&obj_car_breakable::meet_daroz>();
    }

private:
    static constexpr double thrown_at = 12;  // pixels per frame, aside and up
    enum { drives, tumbles, bounces } state = drives;
    int timer = 0, flash = 0, just_bounced = 0;  // frames
    double dirsave = 0, explodetime = 40;        // direction after the hit; speed at which it bursts

    // The common start of both flights. The callers change the speeds afterwards.
    void launch(decltype(state) next) {
        state = next;
        frame = 1;
        frame_speed = 0;
        hspeed = thrown_at;
        vspeed = -thrown_at;
        depth = layer::before_the_black;
        cry();
    }
    static void cry() {
        for (const Sound it : {snd_smallcar_yelp, snd_hitcar_little}) snd_restart(it);
    }

    // The car hangs in the air for a moment. Then it rotates, and gets faster.
    void fly() {
        constexpr int hangs_for = 5;
        constexpr double turning = 25, acceleration = 0.5, batted_at = 24;
        // Steps 1 to 4 only count. Step 5 sends the car off, and from step 6 on it turns and
        // speeds up.
        if (++timer < hangs_for) return;
        if (timer == hangs_for) speed = batted_at, direction = dirsave, cry();
        if (timer > hangs_for) angle += turning, speed += acceleration;
        // For three steps after a bounce the edges aren't tested, which gives the car time to get
        // away from them.
        if (just_bounced > 0) just_bounced--;
        else bounce();
        if (speed > explodetime) burst();
    }

    // Directions are in degrees, counterclockwise from the right. Each edge sends the car off on a
    // diagonal that keeps its movement along that edge: flying up and left at 135, it leaves the
    // left edge at 45.
    void bounce() {
        constexpr double left = 20, right = 620, top = 20, bottom = 310;
        const double at_x = x - camerax(), at_y = y - cameray();
        const auto turn = [this](double& place, double edge, double to) {
            // A fast car can be well past the edge by now, so it is first put back onto it.
            place = edge;
            direction = to;
            just_bounced = 3;
            scr_shakescreen();
            snd_play(snd_house_hit, 0.7, 1.3);
        };
        if (at_x < left) turn(x, camerax() + left, direction > 180 ? 315 : 45);
        if (at_x > right) turn(x, camerax() + right, direction > 0 && direction < 90 ? 135 : 225);
        // Uses the direction that a side edge may just have changed. In the upper left corner, 135
        // becomes 45 and then 315, so the car leaves both edges.
        if (at_y < top) turn(y, cameray() + top, direction > 90 ? 225 : 315);
        if (at_y > bottom) turn(y, cameray() + bottom, direction > 270 ? 45 : 135);
    }

    void burst() {
        constexpr int pieces = 8;
        snd_play(snd_arena_breaks, 1, 1.3);
        for (int i = 0; i < pieces; i++) {
            const Ref<obj_animation> it = scr_animation(x, y, spr_realisticexplosion);
            it->direction = chance::below(360);
            it->speed = chance::between(10, 15);
            // The different frictions stop the pieces at different distances.
            it->friction = chance::between(0.5, 2.5);
            it->depth = depth;
        }
        drop(money::coin, x + 16, y + 12);
        destroy();
    }
};
