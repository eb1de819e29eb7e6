// The kitchen's background: a wall, two burners, and a screen full of stars. The screen shows the popularity: it lights
// up from the left, first white, then gold.
#include "core/colours.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/shake.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"
#include "minigames/chef/prompt.hpp"
#include "pictures/chef.hpp"
#include "pictures/host.hpp"
#include "pictures/studio.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/fanfares.hpp"
#include "text/captions.hpp"
#include "text/glyphs.hpp"

namespace {

constexpr Colour unlit = rgb(151, 163, 184), navy = rgb(2, 10, 88), gold_text = rgb(255, 242, 0), pale_gold = rgb(255, 255, 178);
constexpr double dark_until = 100, lit_width = 428;  // pixels: start of the light, and its greatest width
// Frames of introtimer: the countdown sounds at 1, 31, 61 and 91, the song starts with the last of
// these, and GO stays until 120.
constexpr int beat = 30, song_at = 91, go_until = 120;
// draw_lamps picks from these with lamp_colour, which it wraps at 7. A colour added or removed
// here needs the same change there.
constexpr Colour rainbow[] = {colour::red, rgb(250, 177, 58), colour::yellow, rgb(77, 204, 142), rgb(117, 251, 237), colour::blue, rgb(136, 23, 106)};

// Compares with <, so HUGE_VAL as the limit accepts a special guest at any place. draw_lamps asks
// that way, while draw_texts waits until his x is under 490.
bool special_guest_is_here(double left_of) {
    for (const obj_chefs_customer& it : each<obj_chefs_customer>())
        if (it.special && it.x < left_of) return true;
    return false;
}

// Draws a glow at the end of the light, so that its movement is easy to see.
void draw_front(double x, Colour colour) {
    constexpr double top = 52, bottom = 168;
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::state().colour = colour;
    // The three bars share their right edge and their light adds up: the last pixel gets 0.2 +
    // 0.35 + 1 of the colour, the tenth from the edge only 0.2. That makes a glow that fades to
    // the left.
    for (const auto& [wide, alpha] : {std::pair{10.0, 0.2}, {5.0, 0.35}, {1.0, 1.0}}) {
        draw::state().alpha = alpha;
        draw::rectangle(x - wide, top, x, bottom);
    }
}

void big_text(double x, const std::string& text, Colour colour = colour::white, double shadow = 0.8) {
    const draw::Keep keep;
    scr_loc_set_draw_font("8bit");
    draw::state().align = draw::Align::centre;
    draw::state().colour = navy;
    draw::state().alpha = shadow;
    draw::text(x + 6, 96, text, {.xscale = 3, .yscale = 3});
    draw::state().colour = colour;
    draw::state().alpha = 1;
    draw::text(x, 90, text, {.xscale = 3, .yscale = 3});
}

}  // namespace

// The layers take their frame and scroll from the same fields. With offsets of their own, the
// stars would jump at the edge of the light.
void obj_chefs_game::draw_screen_stars(Sprite stars) { draw::sprite_tiled(stars, star_anim, bg_speed, bg_speed_y, {2, 2}); }

// Also runs the clocks: siner, star_anim and flashtimer advance here, introtimer in draw_countdown
// and endtimer in draw_end_of_game. A second call in the same frame would speed up the countdown
// and the ending.
void obj_chefs_game::draw() {
    const draw::Keep keep;
    if (scr_debug()) debug_gauge();
    siner++;
    star_anim += 0.5;
    bg_speed = std::fmod(bg_speed - 3, world::room_width());
    bg_speed_y = std::fmod(bg_speed_y + 3, world::room_height());
    if (rank_set || short_part) draw_screen_stars(spr_chefs_stars_lit);
    else draw_gauge();
    if (shows_time) big_text(320, fmt::format("{}", timer), merge_colour(colour::grey, colour::cyan, 0.5), 0.5);
    LaserShow::draw();

    draw::sprite(spr_dw_kitchen_wall, 0, camerax(), cameray() + shake_offset().y, {2, 2});
    for (const double x : {66.0, 574.0}) draw::sprite(spr_chefs_burner, flashtimer / 6, x, 226, {2, 2});
    flashtimer++;
    draw_lamps();
    if (gameover) draw_end_of_game();
}

// --- The gauge ----------------------------------------------------------------------------------------------------------------

void obj_chefs_game::draw_gauge() {
    const int width = static_cast<int>(world::room_width()), height = static_cast<int>(world::room_height());
    if (!lit) lit = draw::Surface(width, height);
    if (!gold) gold = draw::Surface(width, height);
    // Turns a share into the x where a layer is cut. White covers popularity 0 to 0.5 and gold 0.5
    // to 1: at 0.75 white reaches 100 + 428 = 528, and gold 100 + 428 * 0.5 = 314. A share of 0
    // still gives 100.
    const auto reach = [&](double share) { return dark_until + lit_width * clamp01(share); };
    // The dark picture is drawn directly, and the two brighter ones are laid over its left part.
    // The veil must come between the stars and the texts, or it would dim the texts too.
    draw_screen_stars(spr_dw_tv_starbgtile);
    draw_veil();
    draw_texts(dark);
    {
        const draw::Onto surface(lit);
        draw::clear(colour::black, 0);
        draw_screen_stars(spr_chefs_stars_lit);
        // Must run before the check below: when it counts introtimer up to 121 it draws no more
        // words, and the white texts take their place in the same frame.
        draw_countdown();
        if (introtimer > go_until) draw_texts(white);
    }
    draw::surface_part(lit, {0, 0, reach(2 * popularity), static_cast<double>(height)}, 0, 0);
    if (popularity < 0.5) draw_front(reach(2 * popularity), rgb(152, 200, 248));
    {
        const draw::Onto surface(gold);
        draw::clear(colour::black, 0);
        draw_screen_stars(spr_chefs_stars_gold);
        draw_texts(golden);
    }
    draw::surface_part(gold, {0, 0, reach(2 * popularity - 1), static_cast<double>(height)}, 0, 0);
    if (popularity > 0.5 && popularity < 1) draw_front(reach(2 * popularity - 1), rgb(248, 216, 120));
}

// Darkens the part of the screen that isn't lit yet.
void obj_chefs_game::draw_veil() {
    const draw::Keep keep;
    draw::state().colour = rgb(13, 10, 20);
    draw::state().alpha = 0.6;
    draw::rectangle(0, 0, world::room_width(), 180);
}

void obj_chefs_game::draw_countdown() {
    introtimer++;
    if (introtimer % beat == 1 && introtimer <= song_at) snd_play(snd_countdown, 1, introtimer == song_at ? 1.5 : 1);
    if (introtimer == song_at) {
        global::currentsong[0] = snd_init("minigame_kart.ogg");
        global::currentsong[1] = mus_loop_ext(global::currentsong[0], 1, 1.055);
        if (const Ref<obj_chef_controls_ui> prompt = the<obj_chef_controls_ui>()) prompt->con = prompt->comes;
    }
    if (introtimer > go_until) return;
    // Each limit includes the frame of the next sound, so the word changes one frame after it: the
    // second sound comes at 31, and "2" appears at 32.
    big_text(320, introtimer <= 31 ? "3" : introtimer <= 61 ? "2" : introtimer <= song_at ? "1" : stringsetloc("GO!!!", "chef_go"));
}

void obj_chefs_game::draw_texts(Layer layer) {
    const draw::Keep keep;
    scr_loc_set_draw_font("8bit");
    const std::string time = stringsetloc("TIME", "chef_time") + " ", points = stringsetloc("SCORE", "chef_score") + " ";
    const std::string label = special_guest_is_here(490) ? stringsetloc("SPECIAL GUEST!", "chef_special_guest") : stringsetloc("POPULARITY", "chef_popularity");
    const Colour shadow = layer == dark ? colour::black : navy;
    const auto write = [&](double away, Colour colour, double alpha) {
        draw::state().colour = colour;
        draw::state().alpha = alpha;
        draw::state().align = draw::Align::left;
        draw::text(128 + away, 58 + away, points);
        draw_number(128 + draw::text_width(points) + away, 58 + away, scorepoints);
        draw::state().align = draw::Align::right;
        draw::text(512 - draw_number(512 + away, 58 + away, timer) + away, 58 + away, time);
        draw::state().align = draw::Align::centre;
        draw::text(320 + away, 90 + away, label);
    };
    write(2, shadow, 0.5);
    // clamp01 cuts off the negative half of the sine, so the golden text rests at gold_text for
    // about 25 frames, then swings to white and back in the next 25.
    write(0, layer == dark ? unlit : layer == white ? colour::white : merge_colour(gold_text, colour::white, clamp01(std::sin(siner / 8.0))), 1);

    // The stars stand at 200, 260, 320, 380 and 440. The white light passes x = 200 at popularity
    // (200 - 100) / 428 / 2, about 0.12, and the golden one at about 0.62.
    for (int i = 0; i < 5; i++) {
        constexpr Sprite star = spr_darud_allstars_star_no_outline_white_shine;
        const double x = 200 + 60 * i, y = 144;
        draw::sprite(star, 39, x + 2, y + 2, {2, 2, 0, shadow, 0.5});
        if (layer == dark) draw::sprite(star, 39, x, y, {2, 2, 0, unlit});
        if (layer == white) draw::sprite(star, 39, x, y, {2, 2, 0, merge_colour(pale_gold, colour::white, clamp01(std::sin((siner + 30 * i) / 8.0)))});
        if (layer == golden) draw::sprite(spr_darud_allstars_star_no_outline_yellow_shine, star_anim * 4, x, y, {2, 2});
    }
}

// --- Lamps: the time that is left ---------------------------------------------------------------------------------------------------

void obj_chefs_game::draw_lamps() {
    const bool party = special_guest_is_here(HUGE_VAL);
    for (std::size_t i = 0; i < lamp_colour.size(); i++) {
        const double x = 98 + 33 * static_cast<double>(i), y = 30;
        if (party && flashtimer % 4 == 0) lamp_colour[i] = (lamp_colour[i] + 1) % 7;
        // Lamps go out from the left. At 60 seconds the left side is 92, which is more than 150 -
        // 10 * i from i = 6 on, so lamps 0 to 5 are dark. This lit is a flag, and hides the
        // surface of that name in here.
        const bool lit = timer * 1.5 + 2 > 150 - 10 * static_cast<double>(i);
        const Colour colour = party ? rainbow[lamp_colour[i]] : lit ? colour::yellow : rgb(40, 30, 60);
        if (gameover || timer <= 10) draw::sprite(spr_chefs_hudscreen3, 0, x, y, {2, 2, 0, rgb(40, 30, 60)});
        // The alpha swings between about 0.27 and 0.93 over the dark lamp drawn just before, so in
        // the last ten seconds the lamps pulse together, even during a party.
        if (timer <= 10) draw::sprite(spr_chefs_hudscreen4, 0, x, y, {2, 2, 0, colour::white, clamp01(0.6 + std::sin(flashtimer / 4.0) / 3)});
        else draw::sprite(spr_chefs_hudscreen4, 0, x, y, {2, 2, 0, colour});
    }
}

// --- The end ------------------------------------------------------------------------------------------------------------------------

void obj_chefs_game::draw_end_of_game() {
    constexpr int guests_leave = 60;
    if (is_test()) {
        const draw::Keep keep;
        scr_loc_set_draw_font("8bit");
        draw::state().align = draw::Align::centre;
        draw::text(320, rank_set ? 60 : 110, fmt::format("Push {} to retry", scr_get_input_name(button::menu)));
    }
    if (rank_set) big_text(334, stringsetloc("FINISH!", "chef_finish"));
    endtimer++;
    if (endtimer == 1 || endtimer == 8 || endtimer == 15) snd_play(snd_whistle);
    if (endtimer == 1) {
        for (obj_chefs_customer& it : each<obj_chefs_customer>()) {
            it.movespeed = it.moves = 0;
            it.frame_speed = it.speed = 0;
            // Keeps the place where the guest stood at the end. The loop below puts him back to it
            // in each frame, so that he can leave only downwards.
            it.xstart = it.x;
        }
        for (obj_chefs_food& it : each<obj_chefs_food>()) it.vspeed = 0;
        destroy_all<obj_chefs_fire>();
    }
    for (obj_chefs_customer& it : each<obj_chefs_customer>()) {
        it.x = it.xstart;
        if (endtimer != guests_leave) continue;
        it.alarm[0] = -1;
        it.go_down(5);
        it.frame_speed = 0.2;
    }
}
