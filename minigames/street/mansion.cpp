// The mansion. It fires missiles from its five doors: first some that aim at Daroz, then two long lines of them.
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/view.hpp"
#include "minigames/arena/figures.hpp"
#include "minigames/street/armed.hpp"
#include "minigames/street/giant.hpp"
#include "minigames/street/money.hpp"
#include "minigames/street/wrecks.hpp"
#include "pictures/street.hpp"
#include "sounds/houses.hpp"

// --- Missiles -------------------------------------------------------------------------------------------------------------------------------

struct obj_zidoduduru_missile_marker : Object<obj_zidoduduru_missile_marker> {
    obj_zidoduduru_missile_marker() {
        sprite = spr_street_target;
        xscale = yscale = 0;
    }
    void create() override {
        // This moves only the mark. The missile keeps the y it chose, so for a target at y = 200
        // the mark lies 2 pixels lower.
        constexpr double highest = 202;
        y = std::max(y, highest);
    }
    void step() override {
        depth = on_street(y) + 10000;
        // Grows from nothing to double size in four steps: 0.5, 1, 1.5, 2.
        if (xscale < 2) xscale = yscale = xscale + 0.5;
    }
    void draw() override {
        draw::sprite(sprite, 0, x, y + 2, {xscale, yscale, 0, merge_colour(colour::red, colour::black, 0.5)});
        draw::sprite(sprite, 0, x, y, {xscale, yscale, 0, colour::red});
    }
};

// It climbs from a door, waits high above its target while a mark shows the place, then falls and
// explodes there. The new position is chosen between the climb and the wait, so the x and y it was
// made with serve only for the climb.
struct obj_zidoduduru_missile : Object<obj_zidoduduru_missile, obj_zidoduduru_object> {
    bool tracker = false;               // it aims at Daroz
    double target_x = 0, target_y = 0;  // 0: anywhere

    obj_zidoduduru_missile() {
        sprite = spr_street_missile;
        xscale = yscale = 2;
        frame_speed = 0;
        height = 40;
    }
    void step() override {
        constexpr int flies_for = 26;
        constexpr double falls_at = 20;
        if (state == flies) {
            // Adds 11, 12 and so on up to 36 in 26 frames. With the 40 it starts from, the missile
            // reaches a height of 651 before it changes place.
            height += ++acceleration;
            if (++timer >= flies_for) choose_place();
        }
        if (state != falls) return;
        // From a height of 400 the fall takes 20 steps. With the 30 frames of waiting before it,
        // about 50 frames pass between mark and blast.
        height -= falls_at;
        if (height > 0) return;
        if (marker) marker->destroy();
        blast(x, y + 10, on_street(y + 26) - 70);
        destroy();
    }
    void alarm0() override { state = falls; }

private:
    enum { flies, waits, falls } state = flies;
    int timer = 0;
    double acceleration = 10;
    Ref<obj_zidoduduru_missile_marker> marker;

    // Returns a guess of Daroz's future position, or a place near her.
    static double guess(double now, double before, double off) {
        // The first choice continues her last movement for 11 to 23 frames: at 4 pixels a frame to
        // the right, that is 44 to 92 pixels, less `off`. The second ranges from 64 pixels before
        // her to almost 56 beyond.
        return chance::whole(0, 1) == 0 ? now - off + (now - before) * chance::whole(11, 23) : now - 64 + chance::below(120);
    }
    void choose_place() {
        constexpr double drop_height = 400;
        constexpr int waits_for = 30;
        // Daroz must exist here, even for a missile whose target is already given.
        const obj_zidoduduru& she = *the<obj_zidoduduru>();
        // x and y are decided separately: a target above 0 comes first, then tracking, then a
        // random place in the view.
        x = target_x > 0 ? target_x : tracker ? guess(she.x, she.xprevious, 4) : camerax() + chance::between(40, 600);
        y = target_y > 0 ? target_y : tracker ? guess(she.y, she.yprevious, 10) : cameray() + chance::between(200, 300);
        height = drop_height;
        yscale = -2;
        state = waits;
        alarm[0] = waits_for;
        marker = make<obj_zidoduduru_missile_marker>(x, y);
    }
};

// --- The mansion -----------------------------------------------------------------------------------------------------------------------------

obj_zidoduduru_mansion::obj_zidoduduru_mansion() {
    sprite = spr_street_mansion;
    xscale = yscale = 2;
    frame_speed = 0;
}

// `next` is the index of the missile to fire, or negative between salvos. As fire_on() runs before
// choose_pattern(), a salvo begun there fires its first missile one step later.
void obj_zidoduduru_mansion::step() {
    constexpr int next_pattern = 'N';
    if (safe > 0) safe--;
    if (next >= 0) fire_on();
    choose_pattern();
    if (scr_debug() && input::key_pressed(next_pattern)) {
        // The names are looked up by pattern number, so they must keep the order of the patterns.
        constexpr std::string_view names[] = {"random", "tracking", "linear", "reset salvo", "tracker salvo", "linear tracker"};
        pattern = (pattern + 1) % all_patterns;
        note("missile pattern set to type {} ({})", pattern, names[pattern]);
    }
    if (hp > 0) return;
    // The count passes this value once, so the flames start once.
    if (++fallen_for == flames_at) go_up_in_flames(x, y - 60, depth - 11);
    if (fallen_for < gone_at) return;
    drop(money::deed, x, y - 20);
    destroy();
}

// Tracking and linear_tracker take turns; other patterns start no salvo here. When tracking ends,
// the second condition holds in the same step, so the first line begins at once. The controller's
// reinforce() waits for a patterntimer of exactly 100 or 120, so it must rise by one a step.
void obj_zidoduduru_mansion::choose_pattern() {
    constexpr int tracks_for = 180, lines_for = 220, second_line = 61, salvo_every = 4;  // frames
    if (pattern == tracking) {
        if (++patterntimer % salvo_every == 0 && salvos < most_salvos) salvos++, begin_salvo();
        if (patterntimer >= tracks_for) {
            salvos = patterntimer = 0;
            most_salvos += 2;
            pattern = linear_tracker;
        }
    }
    if (pattern == linear_tracker) {
        patterntimer++;
        if (patterntimer == 1 || patterntimer == second_line) begin_salvo();
        if (patterntimer >= lines_for) patterntimer = 0, pattern = tracking;
    }
}

void obj_zidoduduru_mansion::begin_salvo() {
    next = 0;
    timer = 0;
    last = in_a_line() ? 9 : 4;
    // Outside the tracking pattern, the one missile of a five-missile salvo that aims at Daroz.
    tracker = chance::whole(0, 4);
    way = randomsign();
    // Her y is read once for the whole line, so she can step out of it while it is being fired.
    line_y = pattern == linear ? chance::between(200, 300) : the<obj_zidoduduru>()->y;
}

void obj_zidoduduru_mansion::fire_on() {
    if (timer-- > 0) return;
    launch();
    // The count must run down to 0 before the next launch: missiles follow each other 3 steps
    // apart in a line, otherwise 5.
    timer = in_a_line() ? 2 : 4;
    next = next == last ? -1 : next + 1;
}

void obj_zidoduduru_mansion::launch() const {
    // The doors are at -60, -30, 0, 30 and 60 from the middle. Missiles 5 to 9 of a line use them
    // again.
    constexpr double door_every = 30, first_door = -60;
    const Ref<obj_zidoduduru_missile> it = make<obj_zidoduduru_missile>(x + first_door + next % 5 * door_every, y - 2);
    if (in_a_line()) {
        // With way = 1, the ten targets go from 580 pixels into the view down to 40; with way =
        // -1, from 60 up to 600.
        it->target_x = camerax() + 320 + way * (260 - 60 * next);
        it->target_y = line_y + chance::between(-10, 10);
    } else {
        it->tracker = pattern == tracking || next == tracker;
    }
}

void obj_zidoduduru_mansion::struck(obj_zidoduduru_player_hitbox& box) {
    constexpr int safe_for = 9;
    if (hp <= 0 || safe > 0) return;
    x = xstart;
    hp--;
    frame = hp < 24 ? 2 : hp < 45 ? 1 : 0;
    flash = 3;
    safe = safe_for;
    snd_restart(snd_house_hit, 1, 0.7);
    tremble(this, 6);
    throw_pieces(*this, 1, {x - 50, y - 100, x + 25, y - 50});
    box.show_hit();
    pay_out();
}

// Drops some of the money with each lost tenth of the hit points.
void obj_zidoduduru_mansion::pay_out() {
    constexpr struct {
        money::Kind kind;
        int many;
    } tenths[] = {{money::gold, 1}, {money::diamond, 1}, {money::coin, 5},  {money::coin, 3}, {money::gold, 1},
                  {money::coin, 3}, {money::coin, 7},    {money::coin, 10}, {money::coin, 10}};
    // Pays at most once a hit, and stops after the last row. With an hpmax of 50, the first row is
    // due at 44 hit points, because 45 is still exactly nine tenths.
    if (paid_out >= static_cast<int>(std::size(tenths)) || hp * 10 >= hpmax * (9 - paid_out)) return;
    const auto& [kind, many] = tenths[paid_out++];
    for (int i = 0; i < many; i++) scatter(kind, x, y - 40);
}

void obj_zidoduduru_mansion::draw() {
    draw_self();
    if (flash > 0) flash--, draw_flash(*this, x, y, look(), colour::white, 1);
}
