/*
 * Plays a console's start on the television's glass: flashes of colour, a title among stars, then
 * a request for a controller. A single timer drives it; step() sets flags and colours at fixed
 * frames, and draw() and glow() read them. The sequence then rests in asks until answer() is
 * called, which restarts the timer for one of two endings: static and a dark screen, or green
 * blocks, a heart and the controls. Both end in over, where the timer stops and the last picture
 * stays.
 */
#include "show/console_starter.hpp"

#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/markers.hpp"
#include "gfx/television.hpp"
#include "pictures/board.hpp"
#include "pictures/effects.hpp"
#include "pictures/studio.hpp"
#include "show/tv_room.hpp"
#include "sounds/console.hpp"
#include "sounds/stage.hpp"
#include "sounds/tv.hpp"
#include "text/button_prompt.hpp"

namespace {

constexpr double screen_depth = layer::tv_frame + 2;  // behind the television's frame, before the wall
// The band grows by band_height to either side of its middle, so this is half its full height:
// with boxy at 0.5 it reaches from 103 to 249.
constexpr double band_middle = 176, band_height = 146;
constexpr Colour green = rgb(181, 230, 29), blue = rgb(63, 72, 204), noise = rgb(173, 199, 235);
constexpr Text no_controller = {"NO CONTROLLER", "console_no_controller"}, there_it_is = {"OH. THERE IT IS.", "console_there_it_is"};
constexpr Text action = {"ACTION", "console_night_action"}, stand_up = {"HOLD: GET UP", "console_night_stand_up"};

// Green blocks on the screen, after a controller has been found. The board follows them.
struct Block {
    int from, to;                  // frames
    int left, top, right, bottom;  // cells, the last ones included; row -1 is the board's display
};
// Both frames of a block are included, and each block starts in the frame after the one before;
// the last ends just before heart_from. The second, for example, fills columns 6 to 11 and rows -1
// to 3 in frames 52 to 60.
constexpr Block blocks[] = {{45, 51, 0, 4, 5, 7},  {52, 60, 6, -1, 11, 3}, {61, 67, 0, -1, 5, 3}, {68, 73, 6, 4, 11, 7},
                            {74, 84, 0, 5, 11, 7}, {85, 89, 0, -1, 11, 2}, {90, 95, 0, 2, 11, 5}, {96, 133, 0, -1, 11, 7}};
// All of these count from answer(), not from the start of the console.
constexpr int plugged_in = 15, prompt_goes = 45, bars_from = 96, heart_from = 134, board_comes = 208, static_until = 10, dark_until = 40;

// Cuts the area to the glass, so callers may pass edges beyond it. It leaves its colour in the
// drawing state, which draw() guards with its Keep.
void fill_glass(Colour colour, double top = tv_glass::top, double bottom = tv_glass::bottom) {
    draw::state().colour = colour;
    draw::rectangle(tv_glass::left, std::max(top, tv_glass::top), tv_glass::right - 1, std::min(bottom, tv_glass::bottom) - 1);
}

// Shows the controls below the heart. They aren't explained again later.
void draw_buttons() {
    constexpr double right = 448, top = 226, line = 28;
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("8bit");
    draw::state().align = draw::Align::right;
    draw::state().colour = colour::white;
    draw_button_prompt(right, top, button::confirm, "", " " + action());
    draw_button_prompt(right, top + line, button::menu, "", " " + stand_up());
}

}  // namespace

obj_swordroute_consolestarter::obj_swordroute_consolestarter() { depth = screen_depth; }

void obj_swordroute_consolestarter::step() {
    if (con == starting) start_up();
    // Runs after start_up(), so in the frame in which that clears createstars and removes the
    // stars, no new one is made.
    if (createstars && timer % 4 == 0) make_star();
    // Here the timer just paces the stars. In asks it stands still until answer() sets it to 0.
    if (con == parked) timer++;
    if (con != refuses && con != connects) return;
    timer++;
    if (con == refuses && timer == static_until) snd_stop(snd_tv_static);
    if (timer >= (con == refuses ? dark_until : board_comes)) con = over;
}

void obj_swordroute_consolestarter::answer(bool has_controller) {
    con = has_controller ? connects : refuses;
    // Kept apart from con, because both endings finish in over and draw() still has to tell them
    // apart.
    has_refused = !has_controller;
    draw_blue = false;
    timer = 0;
    if (!has_controller) snd_play(snd_tv_static);
}

// The screen's main colour at this moment as a single value. Its order of tests mirrors draw(),
// where a later fill covers an earlier one: the intro goes before drawcolor, and that before the
// plain blue and green. In over the flags are all off after a full start, which gives black.
Colour obj_swordroute_consolestarter::glow() const {
    if (con == refuses) return timer < static_until ? noise : colour::black;
    if (con == connects) return timer < prompt_goes ? blue : colour::black;
    if (draw_green_intro) return merge_colour(colour::black, green, boxy);
    return drawboxcolor ? drawcolor : draw_blue ? blue : draw_green ? green : colour::black;
}

void obj_swordroute_consolestarter::start_up() {
    timer++;
    // Sets all three flags together, so that no earlier colour is left on when the next one
    // begins.
    const auto screens = [this](bool green_intro, bool blue_screen, bool green_screen) {
        draw_green_intro = green_intro;
        draw_blue = blue_screen;
        draw_green = green_screen;
    };
    // The moments are compared with ==, so the timer has to advance by exactly one a step; a
    // skipped number would leave out its change for good.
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
        // With standalone at 1 the show is just the flashes of colour, and the object ends before
        // the title.
        if (standalone == 1) return destroy();
    }
    if (timer == 110) {
        snd_play(snd_console_title, 1, standalone == 2 ? 1.25 : 1);  // a higher pitch on the title screen
        drawlogo = createstars = true;
        logocolor = colour::black;
    }
    // With standalone at 2 it stays on the title. The timer is 0 when look_for_controller() runs
    // below, so none of its moments match.
    if (timer == 111 && standalone == 2) {
        timer = 0;
        con = parked;
    }
    look_for_controller();
}

// Lights the title's background in two steps, then asks for a controller.
void obj_swordroute_consolestarter::look_for_controller() {
    if (timer == 154) {
        drawboxcolor = true;
        drawcolor = rgb(27, 32, 99);
        logocolor = rgb(12, 16, 64);
    }
    if (timer == 174) {
        drawcolor = rgb(47, 56, 176);
        logocolor = rgb(31, 40, 159);
    }
    if (timer == 214) {
        // Clearing createstars stops new stars, but those already there would play on in front of
        // the prompt, so clean_up() removes them.
        createstars = drawlogo = drawboxcolor = false;
        clean_up();
        draw_blue = true;
        snd_play(snd_console_prompt);
    }
    // The prompt has been visible since 214; for these 60 frames con is still starting.
    if (timer == 274) con = asks;
}

void obj_swordroute_consolestarter::make_star() const {
    const Ref<obj_marker_animateOnce> star = scr_dark_marker_playonce(tv_glass::left + 16 * chance::whole(0, 22), 64 + 16 * chance::whole(0, 14), spr_5x5shine);
    star->frame_speed = 0.125;
    // One nearer than the screen, or the glass would be painted over the star.
    star->depth = depth - 1;
}

// The stars aren't stored anywhere, so they are found by their picture. This takes in any marker
// of this type that shows spr_5x5shine, whoever made it.
void obj_swordroute_consolestarter::clean_up() {
    for (obj_marker_animateOnce& star : each<obj_marker_animateOnce>())
        if (star.sprite == spr_5x5shine) star.destroy();
}

void obj_swordroute_consolestarter::draw() {
    if (con < starting) return;
    const draw::Keep keep;
    // Leaves before crt_on(), so that the effect is never switched on without the crt_off() at the
    // end. An early return further down would break that pair.
    if (has_refused && timer >= static_until) return fill_glass(colour::black);
    // Advances here rather than in step(), so the effect keeps moving while timer stands still. It
    // runs through six values, 0 to 2.5.
    crttimer = std::fmod(crttimer + 0.5, 3);
    crt_on({.time = crttimer});
    fill_glass(colour::black);
    if (draw_blue) fill_glass(blue);
    if (draw_green) fill_glass(green);
    if (drawboxcolor) fill_glass(drawcolor);
    if (draw_green_intro) fill_glass(green, band_middle - band_height * boxy, band_middle + band_height * boxy);
    if ((con == starting && timer >= 214) || con == asks) draw_prompt();
    if (has_refused) fill_glass(colour::white), draw_static();
    if (con == connects || con == over) draw_blocks();
    if (drawlogo && standalone == 2) draw::sprite(spr_board_title_land, 0, tv_glass::left, tv_glass::top, {2, 2, 0, logocolor});
    if (drawlogo) draw::sprite(scr_loc_get_sprite("spr_board_game_title"), 0, 172, 136, {2, 2, 0, logocolor});
    crt_off();
}

void obj_swordroute_consolestarter::draw_prompt() const {
    const draw::Keep keep;
    draw::sprite(spr_gameshow_nocontroller, timer / 15, 196, 150, {2, 2});
    draw::state().font = scr_loc_get_font("8bit");
    draw::state().align = draw::Align::centre;
    draw::state().colour = colour::white;
    draw::text(320, 178, no_controller());
    // The prompt stays for a while after the answer, and from frame 15 this second line stands
    // below it.
    if (con == connects && timer >= plugged_in) draw::text(320, 274, there_it_is());
}

void obj_swordroute_consolestarter::draw_static() const {
    constexpr double tile = 128;    // in its own pixels, which are shown at double size
    constexpr double faint = 0.44;  // the white behind it shines through
    // A tile covers 256 pixels on the screen, and the last one in a row or column is cut to what
    // is left. On a width of 384, the second tile would take 64 of its own pixels to fill the
    // remaining 128.
    for (double left = tv_glass::left; left < tv_glass::right; left += 2 * tile)
        for (double top = tv_glass::top; top < tv_glass::bottom; top += 2 * tile)
            draw::sprite_part(spr_static_effect, timer / 2.0,
                              {0, 0, std::min(tile, (tv_glass::right - left) / 2), std::min(tile, (tv_glass::bottom - top) / 2)}, left, top,
                              {2, 2, 0, colour::white, faint});
}

void obj_swordroute_consolestarter::draw_blocks() const {
    // Row 0 lies one cell below the glass's top edge, which leaves room for row -1.
    constexpr double cell = 32, first_row = tv_glass::top + cell;
    fill_glass(timer < prompt_goes ? blue : colour::black);
    if (timer < prompt_goes) draw_prompt();
    draw::state().colour = green;
    for (const Block& block : blocks)
        if (timer >= block.from && timer <= block.to)
            draw::rectangle(tv_glass::left + cell * block.left, first_row + cell * block.top, tv_glass::left + cell * (block.right + 1) - 1,
                            first_row + cell * (block.bottom + 1) - 1);
    if (timer >= bars_from && timer < heart_from)  // two bars roll up, faster and faster
        for (const double from : {120, 312}) {
            // The distance is half the square of the time. After 20 frames it is 200: the bar from
            // 312 is at 112, and the one from 120 would be at -80, above the glass, so it comes in
            // again 288 lower, at 208.
            const double fallen = (timer - bars_from) * (timer - bars_from) / 2.0, y = from - std::fmod(fallen, tv_glass::bottom - tv_glass::top);
            fill_glass(colour::black, y < tv_glass::top ? y + 288 : y, (y < tv_glass::top ? y + 288 : y) + 16);
        }
    // From here on the picture no longer changes, and since the timer stops at board_comes, the
    // heart and the controls remain in over.
    if (timer < heart_from) return;
    for (const int half : {0, 1}) draw::sprite(spr_board_heart, half, 312, 182 + 10 * half, {2, 2});
    draw_buttons();
}
