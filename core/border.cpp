/*
 * Picks, fades and draws the picture around the game. The controller registers draw_around, which
 * only reads the state that end_step advances each frame. Unless a scene has set a border,
 * end_step takes the one that fits the player's choice, the room and the plot from usual(), and
 * turn_to starts a crossfade if it differs. Opacity is a separate fade, which covers the result
 * with a plain colour.
 */
#include "core/border.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "engine/fact.hpp"
#include "flags/plot.hpp"
#include "pictures/borders.hpp"

namespace global {
// Not reset by a new game: they belong to the player, not to the story.
bool screen_border_active = true;
std::string screen_border_id;
}  // namespace global

namespace {

constexpr double full_width = 1920, full_height = 1080;  // the window size that the art is made for
constexpr double pixel = 2;                              // width of an art pixel in that window

struct Chapter {
    double plot;
    Sprite art;
};
// Keep the entries in rising order of plot: scr_get_border takes the last one that has been
// reached.
constexpr Chapter story[] = {{plot::begins, border_cushions},         {plot::house_lights_down, border_curtain},
                             {plot::first_round_over, border_studio}, {plot::stage_door_lit, border_cushions},
                             {plot::had_enough, border_studio},       {plot::locked_up, border_static},
                             {plot::encore_off, border_city},         {plot::ceremony, border_cushions},
                             {plot::last_curtain, border_curtain},    {plot::host_beaten, border_cushions},
                             {plot::homewards, border_grove}};

constexpr double studio_closes = plot::alone_with_host;  // from then on, its lights are red

// Facts of a room: `has border=border_castle`.
const Fact<Sprite> own_border{"border"}, instead_of_cushions{"instead_of_cushions"};

// x and y are in units of the 1920 pixel wide art. In a window 960 wide, the scale is 0.5 and an
// art pixel is 1 wide.
void scr_draw_background_ps4(Sprite art, double x, double y, double window_width, double alpha) {
    const double scale = window_width / full_width;
    draw::sprite(art, 0, x * scale, y * scale, {pixel * scale, pixel * scale, 0, colour::white, alpha});
}

void draw_around(int width, int height) {
    const Ref<obj_border_controller> border = the<obj_border_controller>();
    if (!border || !global::screen_border_active) return;
    // The window's height in art units, minus the art's, halved. For 1280 x 800 that is (1200 -
    // 1080) / 2 = 60, drawn at 40 after scaling. In a wider window y is negative, and top and
    // bottom are cut off equally.
    const double y = (height * full_width / width - full_height) / 2;  // centred vertically
    draw::state().smooth = true;                                       // the scale is seldom a whole number
    scr_draw_background_ps4(border->art, 0, y, width, 1);
    if (border->leaving_share > 0) scr_draw_background_ps4(border->leaving, 0, y, width, border->leaving_share);
    draw::state().colour = border->hidden_by;
    draw::state().alpha = 1 - border->opacity;
    draw::rectangle(0, 0, width, height);
}

}  // namespace

Sprite scr_get_border(Room room) {
    if (const Sprite own = own_border.of(room)) return own == border_studio && global::plot >= studio_closes ? border_encore : own;
    // Before the first plot value is reached, the first entry applies.
    const Chapter* now = story;
    for (const Chapter& chapter : story)
        if (global::plot >= chapter.plot) now = &chapter;
    return now->art;
}

void scr_enable_screen_border(bool on) {
    if (on == global::screen_border_active) return;
    global::screen_border_active = on;
    if (exists<obj_border_controller>()) the<obj_border_controller>()->end_change();
}

void choose_border(std::string_view word) {
    // An unknown word leaves the earlier choice in place. The English name is stored, so the
    // choice survives a change of language.
    for (const Text& choice : border_choices)
        if (word == choice.english || word == choice()) global::screen_border_id = choice.english;
    scr_enable_screen_border(global::screen_border_id != "None");
}

obj_border_controller::obj_border_controller() {
    visible = false;
    persistent = true;
    draw::surround(draw_around);
}

Sprite obj_border_controller::usual() const {
    if (global::screen_border_id == "Simple") return border_simple;
    const Sprite art = scr_get_border(world::room()), instead = instead_of_cushions.here();
    return art == border_cushions && instead ? instead : art;
}

// Asking for the current picture again does nothing, so end_step can call this every frame without
// restarting the fade. A change during a fade drops the older picture at once. With 30 frames the
// old share falls by 1/30 per frame; with 1 or fewer, the change is immediate.
void obj_border_controller::turn_to(Sprite next, double frames) {
    if (next == art) return;
    leaving = std::exchange(art, next);
    leaving_share = leaving && frames > 1 ? 1 : 0;
    leaving_rate = 1 / std::max(1.0, frames);
}

void obj_border_controller::set_border(Sprite next, double frames) {
    set_by_scene = true;
    turn_to(next, frames);
}
void obj_border_controller::show_border(double at_rate) {
    goal_opacity = 1;
    rate = at_rate;
}
void obj_border_controller::hide_border(double at_rate, Colour behind) {
    goal_opacity = 0;
    rate = at_rate;
    hidden_by = behind;
}
void obj_border_controller::init_border() {
    set_by_scene = false;
    turn_to(usual(), 1);
}

// Only the flag is cleared here; the next end_step then fades from the scene's picture to the
// usual one.
void obj_border_controller::room_end() {
    set_by_scene = false;
    show_border();
}

void obj_border_controller::end_step() {
    if (!set_by_scene) turn_to(usual(), 30);  // the story may have gone on
    leaving_share = scr_approach(leaving_share, 0, leaving_rate);
    opacity = scr_approach(opacity, goal_opacity, rate);
}

void obj_border_controller::clean_up() { draw::surround(nullptr); }
