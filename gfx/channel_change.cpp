/*
 * Distorts the finished picture of the screen while a timer runs down. change() or
 * change_silently() fills the timer, and show() then draws one frame of the effect at a time: the
 * optional roll, the shifted rows, and the static on top. It is called from draw() or draw_end(),
 * depending on above_all. While the timer is 0, the object stays idle and can be used for another
 * change.
 */
#include "gfx/channel_change.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/screen_copy.hpp"
#include "gfx/tiling.hpp"
#include "pictures/effects.hpp"
#include "sounds/tv.hpp"

static constexpr int noise_columns = 480;
static constexpr double scroll_speed = 5;  // columns per frame, times `columns`
static constexpr double full_strength = 200;

void obj_screen_channel_change::create() {
    // The count includes this new object, so it is the newcomer that goes and the earlier one that
    // stays.
    if (count<obj_screen_channel_change>() > 1) return destroy();
    scroll_dir = randomsign();
    scan_x = chance::below(noise_columns);
}

void obj_screen_channel_change::change_silently() {
    silent = true;
    timer = lifetime;
    // Jumps far enough from the last column, in either direction around the picture, that the rows
    // get a new pattern.
    scan_x = scr_wrap_new(scan_x + chance::whole(40, 440), 0, noise_columns - 1);
}

void obj_screen_channel_change::change() {
    change_silently();
    // Has to follow change_silently(), which sets it to true; otherwise the noise wouldn't be
    // stopped when the timer runs out.
    silent = false;
    stop_noise();
    static_noise = snd_play(snd_channel_static);
}

void obj_screen_channel_change::hold(bool on) {
    infinite = on;
    // When the hold ends, the timer is still full, so a whole change follows.
    if (on) timer = lifetime;
}

void obj_screen_channel_change::draw() {
    if (!above_all) show();
}
void obj_screen_channel_change::draw_end() {
    if (above_all) show();
}
void obj_screen_channel_change::show() {
    if (is_finished) return;
    if (timer <= 0 || strength <= 0) {
        // Keeps the latest undisturbed picture for roll(). Copying stops when a change begins, so
        // `scroll` has to be set at least one drawn frame earlier for the old picture to be there.
        if (scroll) copy_screen(old_screen);
        return;
    }
    const double progress = static_cast<double>(timer) / lifetime;
    if (scroll) roll(progress);
    // Comes after roll(), because it copies what that has drawn. With the usual values the
    // greatest shift is 200 pixels in the first frame, 147 in the second and 4 in the seventh; a
    // third of that with `scroll`.
    tear(strength * std::pow(progress, fade_exponent) / (scroll ? 3 : 1));
    scan_x = scr_wrap_new(scan_x + scroll_speed * scroll_dir * progress * columns, 0, noise_columns - 1);
    if (!infinite && --timer == 0 && !silent) stop_noise();
    if (has_static) draw_static(std::pow(progress, fade_exponent));
}

void obj_screen_channel_change::clean_up() { stop_noise(); }

void obj_screen_channel_change::stop_noise() {
    if (static_noise) snd_stop(static_noise);
}

// Each row reads one grey value from the same column of the noise. A value of 128 leaves the row
// in place, 0 shifts it by the full strength one way and 192 by half of it the other way. What
// leaves one side comes back in on the other, through fract().
static const draw::ShaderRef torn = draw::lasting_shader(R"(
uniform sampler2D noise;
uniform vec4 noise_rect;
uniform float column, strength;
vec4 shade(vec4 texel, vec4 tint, vec2 uv) {
    float grey = texture(noise, mix(noise_rect.xy, noise_rect.zw, vec2(column, uv.y))).r;
    float off = strength * (grey * 255 - 128) / 128;
    return texture(picture, vec2(fract(uv.x - off), uv.y)) * tint;
})");

void obj_screen_channel_change::roll(double progress) {
    constexpr int gap = 20;  // pixels between the two pictures
    // At progress 1 the old picture fills the screen and the new one waits below it; towards 0
    // both move up by `way`.
    const double way = cameraheight() + gap, top = cameray() - (1 - progress) * way;
    // The new picture must be saved before the screen is cleared.
    copy_screen(screen);
    draw::clear(colour::black);
    if (old_screen) draw_screen_copy(old_screen, camerax(), top);
    draw_screen_copy(screen, camerax(), top + way);
}

void obj_screen_channel_change::tear(double pixels) {
    copy_screen(screen);
    draw::uniform(torn, "noise", spr_perlin_noise_480, 0);
    // Points at the middle of a whole column, so that neighbouring columns don't mix.
    draw::uniform(torn, "column", (std::floor(scan_x) + 0.5) / noise_columns);
    draw::uniform(torn, "strength", pixels / camerawidth());
    const draw::Keep keep;
    draw::state().shader = torn;
    draw_screen_copy(screen, camerax(), cameray());
}

void obj_screen_channel_change::draw_static(double progress) {
    // At the start of a change the static has an alpha of 1/2, or with `thin` 1/3 at a strength of
    // 200 and 1/6 at 100.
    const double alpha = thin ? progress / 3 * std::min(strength / full_strength, 1.0) : progress / 2;
    scr_draw_sprite_tiled_area(spr_static_effect, timer / 2.0, 0, 0, camerax(), cameray(), camerax() + camerawidth() - 1, cameray() + cameraheight() - 1, 2, 2,
                               colour::white, alpha);
}
