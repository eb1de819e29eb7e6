/*
 * Lets the player steer a sight and shoot hearts at moving targets. While the button is held, the
 * sight sends volleys, one heart from each hero who still stands, towards the place where it is at
 * that moment. A heart finds its target by collision or by the check along its last step; both
 * lead to hits(), which tells the target and lets the heart drop. The sight must finish its entry
 * before it can be moved or fired, and it fades when it is stopped or, with limited ammo, when
 * hearts or targets run out.
 */
#include "enemies/vezuroror/hearts.hpp"

#include "battle/heroes/heroes.hpp"
#include "battle/state.hpp"
#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/animations.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"
#include "pictures/enemy_bullets.hpp"
#include "sounds/enemies.hpp"

namespace {
constexpr int between_volleys = 4;  // frames
constexpr double steps = 12;        // pixels per frame
constexpr double heart_speed = 50;  // pixels per frame
}  // namespace

static void splash(double x, double y) {
    const Ref<obj_animation> splash = scr_animation(x, y, spr_attack_slap2, 0.5);
    splash->colour = colour::red;
    splash->depth = layer::before_the_black;
}

obj_shadowman_sharpshoot_heart::obj_shadowman_sharpshoot_heart() {
    sprite = spr_shadowman_sharpshoot_heart;
    xscale = yscale = 0.5;
    depth = layer::before_the_black;
}
void obj_shadowman_sharpshoot_heart::create() {
    // Without this the first trail would stretch from the room's corner.
    older_x = last_x = x, older_y = last_y = y;
    splash(x, y);
}
void obj_shadowman_sharpshoot_heart::hits(obj_shadowman_sharpshoot_target& target) {
    // Collision and the check on the way can both report a hit, so a heart counts once.
    if (spent || !target.hittable) return;
    spent = true;
    hspeed = chance::one_of({2, -1, -2, 1});
    vspeed = -10 - chance::below(3);
    gravity = 2;
    // The spent heart hops up first and starts to fade when it is 20 pixels below the place of the
    // hit.
    fades_below = y + 20;
    splash(x, y);
    target.be_hit();
}
// Checks the places on the way, because a heart is so fast that it would skip a small target.
void obj_shadowman_sharpshoot_heart::hit_passed_targets() {
    // At 50 pixels per frame this tests four places 10 pixels apart, from the newest back. The two
    // ends are left to the collisions. It hides the file's `steps`, which is the pace of the
    // sight.
    constexpr int steps = 5;
    for (int i = 1; i < steps && !spent; i++)
        for (obj_shadowman_sharpshoot_target& target : each<obj_shadowman_sharpshoot_target>())
            if (target.hittable &&
                touches_point(target, std::lerp(x, xprevious, static_cast<double>(i) / steps), std::lerp(y, yprevious, static_cast<double>(i) / steps)))
                return hits(target);
}
void obj_shadowman_sharpshoot_heart::end_step() {
    if (!spent) hit_passed_targets();
}
void obj_shadowman_sharpshoot_heart::step() {
    if (spent && y > fades_below) alpha -= 0.2;
    const double left = x - camerax(), top = y - cameray();
    // A heart that missed doesn't fade, so leaving the view is what removes it.
    if (alpha <= 0 || left < -80 || left > 760 || top < -80 || top > 580) destroy();
}
void obj_shadowman_sharpshoot_heart::draw() {
    // Eight copies, fainter towards the back, fill the way since the draw before last. At full
    // speed that is 100 pixels, so they lie 12.5 apart.
    for (int i = 0; i < 8; i++) {
        const double share = i / 8.0;
        draw::sprite(sprite, 0, std::lerp(older_x, x, share), std::lerp(older_y, y, share), {xscale, yscale, 0, colour, alpha * (0.1 + i / 16.0)});
    }
    draw_self();
    older_x = std::exchange(last_x, x);
    older_y = std::exchange(last_y, y);
}

obj_shadowman_sharpshoot_cursor::obj_shadowman_sharpshoot_cursor() {
    sprite = spr_shadowman_sharpshoot_cursor;
    xscale = yscale = 3;
    alpha = 0;
    depth = layer::before_the_black - 1;
}
// A target that was hit but still flies in view counts as left, so the sight waits for it.
static bool targets_are_left() {
    for (const obj_shadowman_sharpshoot_target& it : each<obj_shadowman_sharpshoot_target>())
        if (!it.gone) return true;
    return false;
}
void obj_shadowman_sharpshoot_cursor::step() {
    if (!ready) return come_in();
    const double pace = ammo == endless && button2_h() ? 2 * steps : steps;
    // Gives -pace, 0 or pace; opposite keys cancel each other.
    const auto axis = [pace](bool less, bool more) { return pace * (more - less); };
    x = std::clamp(x + axis(left_h(), right_h()), camerax() + leftmost, camerax() + 600);
    y = std::clamp(y + axis(up_h(), down_h()), cameray() + topmost, cameray() + 300);
    if (ammo == 0 || stopshooting || (ammo != endless && !targets_are_left())) {
        alpha -= 0.1;
        if (alpha <= 0) destroy();
        return;
    }
    // The count comes first in the condition, so the pause runs down even while no button is held
    // or shooting is forbidden.
    if (++shoottimer > 0 && may_shoot && (button3_h() || (ammo == endless && button1_h()))) volley();
}
// Names the keys that bring the sight to where the last hittable target will be when a heart
// arrives. If that target is 500 pixels from xstart and moves 3 to the left per frame, the flight
// takes 11 frames and the aim is 33 pixels further left.
std::string obj_shadowman_sharpshoot_cursor::hold() const {
    Ref<obj_shadowman_sharpshoot_target> it;
    for (const obj_shadowman_sharpshoot_target& mark : each<obj_shadowman_sharpshoot_target>())
        if (mark.hittable) it = mark;
    if (!ready || !it) return "";
    const draw::Point there = it->bullseye();
    const double flight = (there.x - xstart) / heart_speed + 1;  // frames until a heart is there
    const double dx = there.x + flight * (it->x - it->xprevious) - x, dy = there.y + flight * (it->y - it->yprevious) - y;
    // Within half a step it holds still, or the sight would jump to and fro across the mark.
    const auto towards = [](double way, const char* back, const char* forth) { return way < -steps / 2 ? back : way > steps / 2 ? forth : ""; };
    const bool hurries = ammo == endless && std::max(std::abs(dx), std::abs(dy)) > 2 * steps;
    return fmt::format("menu {} {} {}", hurries ? "cancel" : "", towards(dx, "left", "right"), towards(dy, "up", "down"));
}
void obj_shadowman_sharpshoot_cursor::draw() {
    siner++;
    constexpr double full_size = 2;
    const auto sight = [&](double dx, double dy, double size, double clear) {
        draw::sprite(sprite, 0, x + dx, y + dy, {full_size * size, full_size * size, angle, colour, alpha * clear});
    };
    sight(2 * std::sin(siner / 4), 2 * std::cos(siner / 4), xscale + 0.5, 1 / 4.0);
    sight(0, 0, xscale, 1);
    sight(0, 0, xscale - 0.5, 1 / 1.5);

    if (ammo == endless) return;

    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    const double middle = camerax() + 320;
    draw::text(middle, cameray() + 10, stringsetloc("AMMO", "sharpshoot_ammo"));
    draw::text(middle - 15, cameray() + 43, fmt::format("{} x", ammo));
    draw::sprite(spr_shadowman_sharpshoot_heart, 1, middle + 26, cameray() + 62, {0.5, 0.5});
}
void obj_shadowman_sharpshoot_cursor::come_in() {
    // Reaches exactly 1 in the last frame, so size, alpha and x end on their final values. x slows
    // down on its way: at half time it has covered 215 of the default 280 pixels.
    const double share = ++timer / static_cast<double>(entry_frames);
    alpha = share;
    xscale = yscale = std::lerp(xscale, 1, share);
    angle += (394 - angle) * 0.08;
    x = std::lerp(xstart, xstart + entry_distance + 300 * (1 - share), share);
    y += entry_vspeed;
    if (timer < entry_frames) return;
    // The turn only nears 394, so it is set straight here.
    angle = 0;
    ready = true;
}
void obj_shadowman_sharpshoot_cursor::volley() {
    // Starts at -3, and step() adds 1 before it compares, so the next volley comes 4 frames later.
    shoottimer = 1 - between_volleys;
    constexpr std::pair<std::string_view, draw::Point> muzzles[] = {{"rova", {61, 45}}, {"daroz", {76, 42}}, {"duzazi", {79, 47}}};
    for (const auto& [name, muzzle] : muzzles) {
        const Ref<obj_heroparent> hero = battle_hero(name);
        // Ammo is checked for each hero: with two hearts left, the first two who stand shoot and
        // the third doesn't.
        if (!hero || global::hp[hero->character] <= 0 || ammo == 0) continue;
        if (ammo != endless) ammo--;
        const Ref<obj_shadowman_sharpshoot_heart> heart = make<obj_shadowman_sharpshoot_heart>(hero->x + muzzle.x, hero->y + muzzle.y);
        heart->move_towards(x, y, heart_speed);
    }
    if (ammo == endless) snd_play_x(snd_heart_shot, 0.2, chance::between(1.1, 1.3));  // quieter, because there are many more hearts
    else snd_play_x(snd_heart_shot, 0.8, 1.2);
}
