/*
 * Runs an attack in which the knight cuts the box again and again, then goes home. step() counts
 * the turn down and calls slash() when timer reaches spawn_speed; the slash is a child bullet that
 * gets its damage and the direction of its cut here. swing() and draw() share the figure's
 * animation, and light_up() draws the warning line of the slash it is given. Near the end
 * go_home() takes over, so no new slashes start, and it keeps the knight until the box is whole.
 */
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "enemies/deveda/attacks/split_slash.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "pictures/knight.hpp"

namespace {
// Indexed by difficulty, 0 to 3. At 0 the gap falls from 50 through 47, 44 and 41 to 40; at 2 it
// starts below steady_gap and so stays at 31.
constexpr int first_gaps[] = {50, 46, 31, 40}, steady_gap = 40, gap_shrinks_by = 3;  // frames
constexpr int hardest = 3, returns_from = 30;
constexpr double splinters_hurt = 206;
constexpr int inner_size = 142;        // pixels; the size of the box's inside
constexpr double warning_length = 90;  // x scale of a warning's sprite, so that it shows both ends of the cut early on
}  // namespace

void obj_hollowknave_boxsplitter_attack::begin(int level) {
    difficulty = std::clamp(level, 0, hardest);
    spawn_speed = first_gaps[difficulty];
    all_vertical = chance::whole(0, 1) == 1;
    sprite = spr_hollowknave_flurry;
    frame = 5;  // its blade is raised
    ends_turn = true;
    if (const Ref<obj_growtangle> box = the<obj_growtangle>()) depth = box->depth + 2;
}

void obj_hollowknave_boxsplitter_attack::step() {
    if (--local_turntimer <= returns_from) return go_home();
    if (++timer >= spawn_speed) slash();
}

void obj_hollowknave_boxsplitter_attack::slash() {
    timer = 0;
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    const Ref<obj_hollowknave_splitslash> next = box ? childbullet<obj_hollowknave_splitslash>(box->x, box->y) : Ref<obj_hollowknave_splitslash>();
    if (!next) return;
    next->damage = splinters_hurt;
    next->grazepoints = 10;
    next->element = element::dark;
    next->attacker = this;
    next->number = ++slash_count;
    next->cut.vertical = difficulty == 0 ? all_vertical : chance::whole(0, 1) == 1;
    if (difficulty == hardest) {  // no two diagonal slashes in a row, and four more frames after a diagonal one
        next->cut.diagonal = diagonal;
        if (diagonal) timer = -4;
        diagonal = !diagonal && chance::whole(0, 1) == 1;
    } else if (spawn_speed > steady_gap) spawn_speed = std::max(steady_gap, spawn_speed - gap_shrinks_by);
}

void obj_hollowknave_boxsplitter_attack::go_home() {
    if (local_turntimer == 10) sprite = spr_hollowknave_idle, frame = 0;
    if (x < home().x) x += 1;
    // The share of the remaining way grows from 0.4 at 30 to 0.8 at 10 and 1 at 0, so the knight
    // is exactly at home height when the count runs out. The bound keeps the share at 1 while the
    // knight waits for the halves to join.
    y = lerp(y, home().y, (50 - std::max(local_turntimer, 0)) / 50.0);
    const Ref<obj_deveda_split_growtangle> halves = the<obj_deveda_split_growtangle>();
    if (local_turntimer < 0 && !(halves && halves->split)) destroy();
}

void obj_hollowknave_boxsplitter_attack::swing() {
    // The swings alternate: frame 5 goes to 1, which draw() moves on to 2 at the fourth draw; the
    // next swing goes to 4, then 5.
    frame = frame < 4 ? 4 : 1;
    swing_timer = 0;
}

void obj_hollowknave_boxsplitter_attack::draw() {
    constexpr int follows_through = 4;
    if (sprite == spr_hollowknave_flurry && swing_timer < follows_through && ++swing_timer == follows_through) frame += 1;
    draw_self();
    if (++echo_timer % 4 == 0) knight::leave_echo(*this, 2)->depth = depth + 50;
}

// Draws a slash's line as a glitter within the box, unless the box's halves are apart.
void obj_hollowknave_boxsplitter_attack::light_up(const obj_hollowknave_splitslash& line) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    const Ref<obj_deveda_split_growtangle> halves = the<obj_deveda_split_growtangle>();
    if (!box || (halves && halves->distance > 0)) return;
    if (!glitter) glitter = draw::Surface(inner_size, inner_size);
    {
        const draw::Onto onto(glitter);
        const draw::Keep keep;
        draw::clear(colour::black, 0);
        constexpr double red_in = 20;  // frames
        const Colour red = merge_colour(colour::black, colour::red, clamp01(line.timer / red_in));
        const double grown = scr_ease_out(line.warned(), ease::cubic);
        draw::sprite(spr_pxwhite10_center, 0, inner_size / 2.0 + line.cut.dx, inner_size / 2.0 + line.cut.dy,
                     {line.warned() * warning_length, std::max(0.3, 4 * (1 - grown)), line.line_angle(), merge_colour(colour::black, red, 0.5)});
        // The grain is weighted by the alpha already there and leaves that alpha as it is, so it
        // shows only on the line drawn just before, which serves as its mask.
        draw::state().blend = {draw::Factor::target_alpha, draw::Factor::one, draw::Factor::zero, draw::Factor::one};
        for (const double moved : {line.timer + 0.0, 40.0 - line.timer}) draw::sprite_tiled(spr_deveda_grain, 0, moved, moved, {0.5, 0.5, 0, red});
    }
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::surface(glitter, box->x - inner_size / 2.0, box->y - inner_size / 2.0);
}

// begin() clamps the level, so the controller's difficulty can be passed on as it is.
struct Flurry : Pattern {
    void begin(obj_dbulletcontroller& it) override { stand_in<obj_hollowknave_boxsplitter_attack>(it)->begin(it.difficulty); }
};
static const PatternOf<Flurry> flurry(99);
