// Draws the band: the stage, its popularity, and the three lanes in front.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "gfx/perspective.hpp"
#include "gfx/shaders.hpp"
#include "minigames/band/band.hpp"
#include "pictures/heroes.hpp"
#include "pictures/rhythm.hpp"
#include "text/captions.hpp"
#include "text/glyphs.hpp"

// Declared just so that exists() can ask for it; none of its members are needed here.
struct obj_rhythmgame_score;

static constexpr double stage_top = 100;
static constexpr Colour blue = rgb(74, 124, 232), sky = rgb(121, 215, 255);

// Draws from back to front: the backdrop, the shadows on it, the glows, the lamps, and the lanes
// on top. The song selection replaces all of it. Some timers and fades advance here as well, so
// their speed depends on one call per frame.
void obj_rhythmgame::draw() {
    if (freeplay < story) return draw_track_select();
    draw_backdrop();
    draw_shadows();
    draw_glows();
    draw_lamps();
    // Lanes that are open, or partly so, are drawn even if no song is ready.
    if (song_initialized || kchart_ease > 0) draw_lanes();
    // Set in frames without lanes, too, so that bottomy follows the opening of the chart.
    bottomy = hit_line(kchart_ease);
    if (song_initialized || tutorial > 0) settle_miss();
    if (scr_debug() && show_debug) draw_debug();
}

// --- The stage -------------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::draw_backdrop() {
    const draw::Keep keep;
    // The boss's stage has no valance, so the strip above the backdrop is filled with black
    // instead.
    if (darud_boss) {
        draw::state().colour = colour::black;
        draw::rectangle(camerax(), cameray(), camerax() + camerawidth(), cameray() + stage_top);
        draw::state().colour = colour::white;
    }
    const double top = y + stage_top;
    const draw::Look look{2, 2, 0, colour, alpha};
    bg_timer++;
    draw::sprite(spr_rhythmgame_bg, bg_con, x, top, look);
    if (palette_active) {  // the dark stage fades out over the lit one
        // With bg_con at 1 the dark picture loses a tenth per frame and is dropped after ten. With
        // bg_con at 0 it heads for full strength and stays.
        palette_pos = scr_approach(palette_pos, 1 - bg_con, 0.1);
        draw::sprite(spr_rhythmgame_bg, 0, x, top, {2, 2, 0, colour, alpha * palette_pos});
        if (palette_pos <= 0) palette_active = false;
    }
    draw::state().blend = draw::blend::add;
    // The stage lights pulse while the chart is open: the added strength swings between 0.035 and
    // 0.165. With the chart closed it rests at 0.1.
    draw::sprite(spr_rhythmgame_bg, bg_con, x, top, {2, 2, 0, colour, std::max(0.0, 0.1 + 0.065 * kchart_ease * std::sin(bg_timer / 6))});
    draw::state().blend = draw::blend::normal;
    if (!darud_boss) draw::sprite(spr_rhythmgame_valance, bg_con, x, top - stage_top, look);
    // A haze behind the lanes, which begins above the stage
    const double haze = 0.65 * kchart_ease;
    draw::sprite(spr_rhythmgame_bg_mask, 1, x, top, {2, 2, 0, colour::white, haze});
    draw::state().colour = rgb(13, 10, 20);
    draw::state().alpha = haze;
    // The mask begins at the backdrop's top, so this rectangle continues the haze through the
    // strip above it.
    draw::rectangle(x, top - stage_top, x + draw::frame_width, top - 1);
}

// Silhouettes stand between the audience and a light, so their shadows fall towards the viewer.
void obj_rhythmgame::draw_shadows() {
    bool any = false;
    all_performers([&](obj_rhythmgame_performer& it) { any = any || it.silhouette; });
    // Without a silhouette no surface is needed, so none is created.
    if (!any) return;
    // Kept from frame to frame, and created again if it is gone.
    if (!silhouette_surf) silhouette_surf = draw::Surface(640, 480);
    const double floor = y + 394;
    {
        const draw::Onto onto(silhouette_surf);
        // The surface still holds the last frame's shadows; without this, they would pile up.
        draw::clear(colour::black, 0);
        all_performers([&](obj_rhythmgame_performer& it) {
            if (!it.silhouette || !it.visible) return;
            // Daroz's shadow begins 8 pixels higher than those of the others.
            const double line = it.name == "daroz" ? floor - 6 : floor + 2;
            // Two lights, so each figure casts two shadows, and so does its amplifier or
            // microphone.
            for (const double light : {350, 290}) {
                scr_perspective_shadow_ext(&it, light, floor - 90, line, colour::black, 120);
                if (it.marker) scr_perspective_shadow_ext(it.marker, light, floor - 78, floor, colour::black, 120);
            }
        });
        const draw::Keep keep;
        // Subtracts the overlay from the shadows within the surface, before any of it reaches the
        // screen.
        draw::state().blend = draw::blend::subtract;
        draw::sprite(spr_rhythmgame_bg_overlay, 0, x, y + stage_top, {2, 2});
    }
    // Drawn after the block, when the surface is no longer the target. The opacity applies to the
    // finished picture, not to each shadow.
    draw::surface(silhouette_surf, x, 0, {.alpha = 0.6});
}

void obj_rhythmgame::draw_glows() {
    const draw::Keep keep;
    const double top = y + stage_top;
    if (stage_con >= 1) {
        // A flash when the stage lights up: a stage_con of 2 gives 0.75, which falls to a lasting
        // 0.25 over 20 frames.
        draw::sprite(spr_rhythmgame_bg_mask, 0, x, top, {2, 2, 0, sky, (stage_con - 1) / 2 + 0.25});
        stage_con = scr_approach(stage_con, 1, 0.05);
    }
    const bool is_low = fame <= 2000 && (song_id != song::none || replayversion);  // no warning while the band talks about its sound check
    // Cleared before the return below, so that the last warning's value doesn't remain.
    red_glow = 0;
    if ((miss_timer <= 0 && !is_low) || tutorial >= tutorial_step::all_gone) return;
    red_glow = miss_timer / 20;
    if (is_low) {
        // The warning throbs between 0 and 0.5, once in 40 frames. It comes on top of a miss, so
        // the sum can exceed 1 and is clamped when drawn.
        red_glow += 0.25 + 0.25 * std::sin(std::numbers::pi * siner / 20);
        // Once the band has lost, the throbbing freezes at its current strength.
        if (lose_con != is_lost) siner++;
    }
    draw::state().blend = draw::blend::add;
    draw::sprite(spr_rhythmgame_bg_mask, 0, x, top, {2, 2, 0, colour::red, clamp01(red_glow)});
}

// --- Popularity -----------------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::draw_lamps() {
    enum { light = 5, glow = 6 };  // frames 0 and 1: the lamp's body, dark and lit
    const draw::Keep keep;
    const double left = camerax(), width = camerawidth();
    // With the chart closed this is -124, outside the screen; with the chart open it is 16, in
    // line with the first pair.
    const double side = 16 - 140 * (1 - chart_ease);  // the other pairs slide in
    const double top = y + stage_top + 66 - 50 * chart_ease;
    // The top pair is there from the start, and the two below it join as the chart opens.
    for (int k = 0; k < (chart_ease > 0 ? 3 : 1); k++) {
        const Colour colour = spotlight_col(k);
        const double in = k == 0 ? 16 : side, row = top + 44 * k;
        // The lamps go out from the top as popularity drops: the first needs 12000, the second
        // 10000, the third 8000.
        const bool shines = fame >= 12000 - 2000 * k;
        // The right lamp is the left one with a negative scale, and its position is measured from
        // the right edge.
        for (const double mirrored : {1, -1}) {
            const double lamp_x = mirrored > 0 ? left + in : left + width - in;
            const draw::Look look{2 * mirrored, 2};
            draw::sprite(spr_rhythmgame_spotlight, bg_con, lamp_x, row, look);
            draw::sprite(spr_rhythmgame_spotlight, light, lamp_x, row, {2 * mirrored, 2, 0, colour});
            draw::state().blend = draw::blend::add;
            if (shines) draw::sprite(spr_rhythmgame_spotlight, glow, lamp_x, row, {2 * mirrored, 2, 0, colour, 0.1});
            if (miss_timer > 0) draw::sprite(spr_rhythmgame_spotlight, glow, lamp_x, row, {2 * mirrored, 2, 0, colour::red, miss_timer / 20});
            draw::state().blend = draw::blend::normal;
        }
    }
    // What follows belongs to the open chart. The countdown of miss_timer is part of it, so a miss
    // keeps its glow until then.
    if (chart_ease <= 0) return;
    // Counted down after the red glow and the lamps have used this frame's value.
    if (miss_timer > 0) miss_timer--;
    scr_loc_set_draw_font("main");
    draw::state().align = draw::Align::centre;
    draw::state().colour = blue;
    draw_text_transformed_outline(left + side + 34, top - 34, stringsetloc("POPU", "band_popu"), 2, 2);
    draw_text_transformed_outline(left + width - side - 34, top - 34, stringsetloc("LARITY", "band_larity"), 2, 2);
    // The score is left out here as long as an obj_rhythmgame_score exists.
    if (!exists<obj_rhythmgame_score>()) draw_score();
}

void obj_rhythmgame::draw_score() const {
    if (chart_ease <= 0 || tutorial > 0) return;  // in the tutorial, the host's text box covers it
    const draw::Keep keep;
    // Both blocks come in from the sides: 160 pixels further out with the chart closed, in place
    // with it open.
    const double away = 160 * (1 - chart_ease), bottom = cameray() + cameraheight();
    const auto write = [&](double text_x, draw::Align align, Colour colour, const std::string& title, double number) {
        draw::state().align = align;
        draw::state().colour = colour;
        scr_loc_set_draw_font("main");
        draw_text_outline(text_x, bottom - 43, title);
        draw::state().font = fnt_mainbig;
        draw_text_outline(text_x, bottom - 30, string_format_zero(number, 6, 0));
    };
    write(camerax() + 16 - away, draw::Align::left, note_color[0], stringsetloc("SCORE", "band_score"), score());
    write(camerax() + camerawidth() - 16 + away, draw::Align::right, note_color[1], stringsetloc("MAX COMBO", "band_max_combo"), max_combo);
}

// --- The lanes ---------------------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::draw_lanes() {
    // First, so that the lanes are drawn with this frame's brightness.
    light_lanes();
    for (const Ref<obj_rhythmgame_chart>& lane : {drums, vocals}) {
        const double middle = lane == drums ? 170 : 470;
        // The side lanes open with chart_ease and the middle one with kchart_ease, so they can
        // move separately.
        lane->bottomy = hit_line(chart_ease);
        // The lane's own step() does nothing until the song is ready, so the position for drawing
        // is handed over here.
        lane->trackpos = trackpos;
        lane->scr_rhythmgame_draw(notespeed, x + middle);
        // Once popularity is used up, this starts Daroz's fade. Below 1, the lane's step() takes
        // its 0.02 per frame as well.
        if (tutorial == tutorial_step::daroz_is_out && fame <= 0) lane->fade = scr_approach(lane->fade, 0, 0.05);
        const bool can_be_mute = song_id == song::concert || song_id == song::soundcheck || tutorial > 0;
        // During the count-in trackpos isn't above 0, so the drums aren't darkened before the song
        // begins.
        if (lane == drums && lane->fade < 1 && can_be_mute && trackpos > 0) draw_mute(x + middle, *lane);
        // After the darkening, so the border keeps its full colour.
        lane->scr_rhythmgame_draw_border(x + middle);
    }
    draw_own_lane();  // last: the names of its keys may be longer than the gap beside it
}

void obj_rhythmgame::draw_own_lane() {
    const double middle = x + 320;
    // Needed here although draw() sets it, too, because draw() does so after the lanes, which
    // would lag by a frame.
    bottomy = hit_line(kchart_ease);
    const Colour button = tinted(colour::white);
    scr_rhythmgame_draw_backing(notespeed, middle);
    for (int i = 0; i < 2; i++) {
        // A timer of 5 gives the flash its full strength.
        const double button_x = middle - 20 + 40 * i, lit = note_hit_timer[static_cast<std::size_t>(i)] / 5;
        draw::sprite(spr_rhythmgame_button, i, button_x, bottomy, {.colour = button});
        if (lit <= 0) continue;
        const draw::Keep keep;
        // Covers the button's shape with one flat colour, which fades with the timer.
        draw::state().solid = true;
        draw::state().solid_colour = button;
        draw::sprite(spr_rhythmgame_button, i, button_x, bottomy, {.alpha = clamp01(lit)});
    }
    scr_rhythmgame_draw_combo(middle);
    scr_rhythmgame_draw_chart(notespeed, middle);
    scr_rhythmgame_draw_border(middle);
    if (tutorial > 0) {
        draw_tutorial();
    } else if (button_alpha > 0) {
        if (song_id != song::encore || max_combo > 0) button_alpha -= 0.05;  // in the encore, the host covers them at first, and the only note comes late
        draw_prompts(colour::white, clamp01(button_alpha));
    }
    if (darud_boss) draw_speed_sign();
    // After a defeat the player's lane goes dark over 20 frames, without the mute icon.
    if (lose_con != plays_on) {
        fade = scr_approach(fade, 0, 0.05);
        draw_mute(middle, *this, false);
    }
}

// Darkens a lane that isn't heard.
void obj_rhythmgame::draw_mute(double middle, const obj_rhythmgame_lane& lane, bool icon) const {
    const draw::Keep keep;
    draw::state().blend = draw::blend::subtract;
    // The colour is subtracted: black at a fade of 1 changes nothing, and grey at 0 darkens the
    // most.
    draw::state().colour = merge_colour(colour::grey, colour::black, clamp01(lane.fade));
    draw::rectangle(middle - half_width, lane.bottomy - above_line, middle + half_width, lane.bottomy + below_line);
    draw::state().blend = draw::blend::normal;
    // The icon blinks while the lane fades, then stays: it shows at 0.95 and is hidden at 0.8,
    // because the remainder by 0.25 has to exceed 0.125.
    if (icon && (lane.fade <= 0 || std::fmod(lane.fade, 0.25) > 0.125))
        draw::sprite(spr_rhythmgame_mute, 0, middle, lane.bottomy - 75, {2, 2, 0, merge_colour(colour::black, colour::white, lane.brightness)});
}

// In the tutorial, darkens the lanes that the host doesn't talk about.
void obj_rhythmgame::light_lanes() {
    if (tutorial > 0) {
        // The player's own lane is dimmed while the host speaks about the friends.
        target_brightness = tutorial == tutorial_step::ignore_your_friends || tutorial == tutorial_step::daroz_is_out ? 0.5 : 1;
        drums->target_brightness = 1;
        vocals->target_brightness = tutorial >= tutorial_step::playing_badly && tutorial <= tutorial_step::daroz_is_out ? 0.5 : 1;
    }
    // Runs outside the tutorial as well, where the songs' events set the targets. From 1 to 0.75
    // it takes ten frames.
    for (obj_rhythmgame_lane& lane : each<obj_rhythmgame_lane>()) lane.brightness = scr_approach(lane.brightness, lane.target_brightness, 0.025);
}

// --- What to press ---------------------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::draw_prompts(Colour colour, double opacity) const {
    if (opacity <= 0) return;
    const draw::Keep keep;
    // The prompts start 34 pixels further out, and move in as the side lanes open.
    const double middle = x + 320, away = 34 * (1 - chart_ease);
    draw::state().font = scr_loc_get_font("main");
    draw::state().alpha = opacity;
    for (int i = 0; i < 2; i++) {
        // The left prompt is confirm and the right one cancel, or the other way round with
        // button_swap.
        const int input = (i == 0) != button_swap ? button::confirm : button::cancel;
        const bool lit = note_hit_timer[static_cast<std::size_t>(i)] > 0;
        // A lit prompt sits 2 pixels lower, like a pressed key.
        const double pressed = lit ? 2 : 0;
        if (pad_mode()) {
            draw::sprite(scr_getbuttonsprite(global::input_g[static_cast<std::size_t>(input)]), 0, i == 0 ? middle - 70 - away : middle + 47 + away,
                         bottomy - 8 + pressed, {2, 2, 0, colour, opacity});
        } else {
            // The text is aligned towards the lane, so a long key name grows outwards and doesn't
            // cover the notes.
            draw::state().align = i == 0 ? draw::Align::right : draw::Align::left;
            draw::state().colour = lit ? colour::yellow : colour::white;
            draw_text_transformed_outline(i == 0 ? middle - 46 - away : middle + 48 + away, bottomy - 16 + pressed, scr_get_input_name(input), 2, 2);
        }
    }
}

void obj_rhythmgame::draw_tutorial() {
    // The timer serves as the opacity of the prompts and the notice: ten frames to appear, ten to
    // vanish. The later step is asked for first, as it would also pass the second test.
    if (tutorial >= tutorial_step::playing_badly) timer = scr_approach(timer, 0, 0.1);
    else if (tutorial >= tutorial_step::notes_come) timer = scr_approach(timer, 1, 0.1);
    constexpr double close_lines = 13;  // so that all of it fits below the lamps
    const double opacity = clamp01(timer), middle = x + 320;
    const draw::Keep keep;
    if (chart_lerp < 1 && opacity > 0) {
        draw::state().font = scr_loc_get_font("main");
        // The notice about the demo gives way as chart_lerp approaches 1, while the prompts stay.
        draw::state().alpha = (1 - chart_lerp) * opacity;
        const std::string notice = string_hash_to_newline_ex(
            stringsetloc("THIS IS#THE BUTTON#YOU WOULD#PRESS IN#THE REAL#SONG BUT#THIS IS#AN AUTO-#MATICALLY#PLAYING#DEMO", "band_demo"));
        for (int i = 0; i < 2; i++) {
            const bool lit = note_hit_timer[static_cast<std::size_t>(i)] > 0;
            // The arrows swing out by up to 12 pixels twice per bar, in time with the song. They
            // rest against the button while it is lit.
            const double side = i == 0 ? -1 : 1, push = lit ? 0 : std::abs(12 * std::sin(2 * std::numbers::pi * trackpos / meter));
            draw::state().colour = lit ? colour::yellow : colour::white;
            draw::state().align = i == 0 ? draw::Align::right : draw::Align::left;
            draw::state().valign = draw::Valign::bottom;
            draw::text(middle + side * 52, bottomy - langopt(42, 52), notice, {.line_height = close_lines});
            // The scale's sign mirrors the arrow, so that the two sides face each other. It shares
            // the text's opacity.
            draw::sprite(spr_rovu_bullet_arrow, 0, middle + side * (44 + push), bottomy, {-2 * side, 2, 0, colour::white, draw::state().alpha});
        }
    }
    draw_prompts(tinted(colour::white), opacity);
    if (tutorial >= tutorial_step::rova_is_out) {
        fade = scr_approach(fade, 0, 0.05);
        draw_mute(middle, *this);
    }
}

void obj_rhythmgame::draw_speed_sign() const {
    if (speed_modifier < 2) return;
    const draw::Keep keep;
    // The faster the song, the stronger the shaking: none at a speed of 2, up to 1.5 pixels each
    // way at 3.
    const double tremble = 1.5 * (speed_modifier - 2);
    // Chosen once per frame, before the loop, so that the text and its shadow shake together.
    const double sign_x = x + 320 + 50 + chance::between(-tremble, tremble), sign_y = bottomy + 8 + chance::between(-tremble, tremble);
    scr_loc_set_draw_font("main");
    // The dark copy comes first, 2 pixels down and to the right, and the red one covers it.
    for (const double shadow : {2, 0}) {
        draw::state().colour = shadow > 0 ? rgb(51, 0, 0) : colour::red;
        draw::text(sign_x + shadow, sign_y + shadow, string_format_auto(speed_modifier, 1) + "x", {.xscale = 2, .yscale = 2});
        draw::text(sign_x + shadow, sign_y + 30 + shadow, stringsetloc("SPEED", "band_speed"));
    }
}
