#include "show/console_starter.hpp"

#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "gfx/markers.hpp"
#include "gfx/television.hpp"
#include "pictures/board.hpp"
#include "pictures/effects.hpp"
#include "show/tv_room.hpp"
#include "sounds/stage.hpp"

namespace {

constexpr double screen_depth = 99992;  // behind the television's frame, before the wall
constexpr double band_middle = 176, band_height = 146;
constexpr Colour green = rgb(181, 230, 29), blue = rgb(63, 72, 204);

void fill_glass(Colour colour, double top = tv_glass::top, double bottom = tv_glass::bottom) {
    draw::state().colour = colour;
    draw::rectangle(tv_glass::left, std::max(top, tv_glass::top), tv_glass::right - 1, std::min(bottom, tv_glass::bottom) - 1);
}

}  // namespace

obj_swordroute_consolestarter::obj_swordroute_consolestarter() { depth = screen_depth; }

void obj_swordroute_consolestarter::step() {
    if (con == starting) start_up();
    if (createstars && timer % 4 == 0) make_star();
    if (con == parked) timer++;
}

void obj_swordroute_consolestarter::start_up() {
    timer++;
    const auto screens = [this](bool green_intro, bool blue_screen, bool green_screen) {
        draw_green_intro = green_intro;
        draw_blue = blue_screen;
        draw_green = green_screen;
    };
    if (timer == 1) {
        snd_play(snd_console_boot);
        screens(true, false, false);
        scr_lerpvar(this, &obj_swordroute_consolestarter::boxy, 0, 1, 20, ease::quint, ease::in);
    }
    if (timer == 31) screens(false, true, false);
    if (timer == 55) screens(false, false, true);
    if (timer == 77) screens(false, true, false);
    if (timer == 100) {
        screens(false, false, false);
        if (standalone == 1) return destroy();
    }
    if (timer == 110) {
        snd_play(snd_console_title);
        drawlogo = createstars = true;
        logocolor = colour::black;
    }
    if (timer == 111 && standalone == 2) {
        timer = 0;
        con = parked;
    }
}

void obj_swordroute_consolestarter::make_star() const {
    const Ref<obj_marker_animateOnce> star = scr_dark_marker_playonce(tv_glass::left + 16 * chance::whole(0, 22), 64 + 16 * chance::whole(0, 14), spr_5x5shine);
    star->frame_speed = 0.125;
    star->depth = depth - 1;
}

void obj_swordroute_consolestarter::clean_up() {
    for (obj_marker_animateOnce& star : each<obj_marker_animateOnce>())
        if (star.sprite == spr_5x5shine) star.destroy();
}

void obj_swordroute_consolestarter::draw() {
    if (con < starting) return;
    const draw::Keep keep;
    crttimer = std::fmod(crttimer + 0.5, 3);
    crt_on({.time = crttimer});
    fill_glass(colour::black);
    if (draw_blue) fill_glass(blue);
    if (draw_green) fill_glass(green);
    if (drawboxcolor) fill_glass(drawcolor);
    if (draw_green_intro) fill_glass(green, band_middle - band_height * boxy, band_middle + band_height * boxy);
    if (drawlogo && standalone == 2) draw::sprite(spr_board_title_land, 0, tv_glass::left, tv_glass::top, {2, 2, 0, logocolor});
    if (drawlogo) draw::sprite(spr_board_game_title, 0, 172, 136, {2, 2, 0, logocolor});
    crt_off();
}
