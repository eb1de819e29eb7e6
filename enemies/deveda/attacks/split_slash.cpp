/*
 * Plays one slash from its warning to its damage. step() counts timer: on frame 1 it picks the
 * cut, and until frame 30 draw() shows a line there. strike() then moves the slash onto that line,
 * passes the cut to the box object that the turn's slashes share, and lets the slash hit for four
 * frames. A hit costs nothing at once: hits() cuts the soul and notes a later frame in damage_at,
 * and step() takes the hit points when that frame comes.
 */
#include "enemies/deveda/attacks/split_slash.hpp"

#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "enemies/deveda/rules.hpp"
#include "party/party.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "sounds/knight.hpp"

namespace {
constexpr double damage_share = 0.66;               // share of the maximum hit points; a hero with more than one hit point keeps one
constexpr double long_one = 2.4, line_width = 0.8;  // scale; no wider than the line that announced it
constexpr int earliest_damage = 35;                 // value of `timer`, plus the box's split_wait
}  // namespace

obj_hollowknave_splitslash::obj_hollowknave_splitslash() {
    sprite = spr_rk_quickslash;
    frame_speed = 0;
    active = destroyonhit = wall_destroy = false;
    element = element::dark;
    grazepoints = 10;
    flip = randomsign();
}

// Runs on the first step because number and cut still hold their defaults in the constructor.
// Diagonal cuts alternate: an odd number gives way() tilt + 135, an even one tilt + 45. A straight
// cut is shifted only across its own line.
void obj_hollowknave_splitslash::aim() {
    const bool odd = number % 2 == 1;
    if (cut.diagonal) cut.vertical = odd;
    cut.tilt = chance::between(-12, 12);
    if (cut.diagonal) cut.dx = chance::between(-4, 4), cut.dy = chance::between(-4, 4);
    else (cut.vertical ? cut.dx : cut.dy) = chance::between(-16, 16);
    if (const Ref<obj_growtangle> box = the<obj_growtangle>()) depth = box->depth - 2;
}

void obj_hollowknave_splitslash::step() {
    if (++timer == 1) aim();
    if (timer == strikes_at) strike();
    if (timer == strikes_at + strikes_for) active = false;
    // damage_at is -1 until a hit, so the timer alone can't tell whether damage is due.
    if (!soul.is_cut() || timer < damage_at) return;
    soul.let_go();
    knight::cut_down(damage_share, knight::Mercy::leaves_one);
    destroy();
}

void obj_hollowknave_splitslash::strike() {
    // Must happen once only: will_hurt() adds this offset itself before the strike, and no longer
    // does so afterwards.
    x += cut.dx, y += cut.dy;
    angle = cut.way();
    xscale = long_one;
    yscale = line_width;
    active = true;
    frame = 0;
    frame_speed = 1;
    // The first slash to strike makes the box object. Later ones find it and just announce their
    // cut.
    Ref<obj_deveda_split_growtangle> halves = the<obj_deveda_split_growtangle>();
    if (!halves) {
        halves = make<obj_deveda_split_growtangle>(the<obj_growtangle>()->x, the<obj_growtangle>()->y);
        inherit(*halves);
        halves->grazepoints = 5;
        halves->begin(attacker->difficulty);
    }
    halves->announce(cut);
    attacker->swing();
    snd_restart(snd_knight_slash, 0.8, 0.9 + chance::below(0.4));
    throw_sparks();
}

// Sparks fly outwards from both ends of the line.
void obj_hollowknave_splitslash::throw_sparks() const {
    // Eight sparks leave each end. Quick ones keep closer to the line: pace 10 strays by 5
    // degrees, pace 20 by none.
    for (int i = 0; i < 16; i++) {
        const bool back = i % 2 == 0;
        const double way = cut.way() + (back ? 0 : 180), pace = chance::between(10, 20);
        const Ref<obj_afterimage> spark = make<obj_afterimage>(x + x_towards(60, way), y + y_towards(60, way));
        spark->sprite = spr_deveda_slash_mark;
        spark->direction = spark->angle = way + (20 - pace) * randomsign() / 2;
        spark->speed = (pace + chance::between(-2, 2)) * (back ? 0.75 : 1);
        spark->friction = 0.5;
        spark->fadeSpeed += chance::below(0.02);
        spark->yscale = 0.2;
        spark->depth = depth;
        scr_lerpvar(spark, &Instance::xscale, pace / 20, 0.05, 5);
    }
}

// Only hits the soul's centre. The soul is drawn in two pieces, and hit points are lost when the box opens.
void obj_hollowknave_splitslash::hits() {
    // Clearing active limits a slash to one hit. With split_wait at 5, damage_at is 40, so a soul
    // hit on frame 31 loses hit points nine frames later. The 35 in earliest_damage equals
    // strikes_at plus this split_delay of 5: change them together.
    if (!active || !scr_precise_hit(*this, 3)) return;
    active = false;
    soul.cut(y);
    const Ref<obj_deveda_split_growtangle> halves = the<obj_deveda_split_growtangle>();
    halves->split_delay = 5;
    damage_at = earliest_damage + halves->split_wait;
    attacker->soul_was_hit();
}
// After a hit the slash only hides, because step() still needs it to deal the damage at damage_at.
void obj_hollowknave_splitslash::animation_end() {
    if (timer <= strikes_at) return;
    if (!soul.is_cut()) return destroy();
    frame_speed = 0;
    xscale = 0;  // only the soul is still visible
}

// Before the first step no cut is chosen, so there is nothing to foretell. At timer 20, a look 12
// frames ahead gives 32 and returns the line; 5 frames ahead gives 25 and returns nothing.
std::vector<Instance::Box> obj_hollowknave_splitslash::will_hurt(int frames) const {
    const int then = timer + frames;
    if (timer == 0 || then < strikes_at || then > strikes_at + strikes_for) return {};
    const double from_x = timer < strikes_at ? x + cut.dx : x, from_y = timer < strikes_at ? y + cut.dy : y;
    std::vector<Box> line;
    knight::add_boxes(line, from_x, from_y, cut.way(), 108, 9, 7);
    if (const Ref<obj_deveda_split_growtangle> halves = the<obj_deveda_split_growtangle>())
        for (Box& box : line) halves->push_onto(box, frames);
    return line;
}

// --- Its look --------------------------------------------------------------------------------------------------------------------------------

double obj_hollowknave_splitslash::line_angle() const {
    // Starts 15 degrees off, on the side given by flip, and reaches cut.way() just as the strike
    // comes.
    constexpr double turned_by = 15;
    return cut.way() + (scr_ease_out(warned(), ease::cubic) - 1) * turned_by * flip;
}

void obj_hollowknave_splitslash::draw() {
    if (timer < strikes_at) {
        if (attacker) attacker->light_up(*this);
        const double grown = scr_ease_out(warned(), ease::cubic);
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::sprite(spr_pxwhite10_center, 0, x + cut.dx, y + cut.dy,
                     {grown * 20, std::max(0.2, 2 * (1 - grown)), line_angle(), merge_colour(colour::black, colour::red, 0.3 + 0.7 * warned())});
        return;
    }
    draw_self();
    soul.draw();
}
