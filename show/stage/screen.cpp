/*
 * Draws the video wall behind the stage, with contents that depend on a state given as text. Other
 * code sets `screen_state`, or asks for a switch that step() carries out: it lets the results
 * object flash, takes over its grade through transition_to_state() and deletes it. draw() copies
 * the state to `current_screen_state`, draws stars, picture and words through the television
 * effect, and then puts the set on top. Several animations advance while drawing, so they stand
 * still when nothing is drawn.
 */
#include "show/stage/screen.hpp"

#include "core/directions.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/view.hpp"
#include "flags/board.hpp"
#include "flags/show.hpp"
#include "gfx/television.hpp"
#include "pictures/board.hpp"
#include "pictures/lettering.hpp"
#include "pictures/stage.hpp"
#include "pictures/studio.hpp"
#include "show/ranks.hpp"
#include "text/messages.hpp"

namespace {

constexpr double bulb_pace = 0.06;  // animation speed: every second bulb around the screen shines, in turn
constexpr double window_width = 392, window_height = 240;
constexpr double beside_the_host = -48;           // the host stands in front of the right edge, and his horn needs space
constexpr double star_drift = 3, news_drift = 3;  // pixels per frame
constexpr int flash_time = 8, takes_over_at = flash_time + 1, done_at = 32;
constexpr Colour shadow = rgb(6, 11, 60), behind_words = rgb(120, 120, 140);

const struct {
    std::string_view state;
    Sprite picture;
    bool moves = false;
} pictures[] = {{"desert_board", spr_gameshow_screen_pyramid},
                {"island_board", spr_gameshow_screen_island},
                {"dark_fountain", spr_gameshow_screen_dark_fountain, true},
                {"tv_fallen", spr_gameshow_screen_tv},
                {"tv_sepia", spr_gameshow_screen_tv_sepia},
                {"city_board", spr_gameshow_screen_city},
                {"city_ruined", spr_gameshow_screen_city_ruined_scaled}};

using Corners = Colour[4];  // top left, top right, bottom right, bottom left

// The shadow uses the drawing state, the text itself its own corner colours and an alpha of 1.
// With two equal colours at the top and two at the bottom, each letter shades downwards.
void write(double x, double y, std::string_view text, double size, const Corners& colours) {
    const draw::Keep keep;
    draw::state().colour = shadow;
    draw::state().alpha = 0.65;
    draw::text(x + 2, y + 2, text, {size, size});
    draw::text(x, y, text, {size, size}, colours, 1);
}
void write(double x, double y, std::string_view text, double size = 1) {
    write(x, y, text, size, {colour::white, colour::white, colour::white, colour::white});
}

// Words beside or above larger ones. Japanese letters are as large as those: small ones are hard to read, and look like another line.
double words_size() { return langopt(1, 2); }
// In Japanese the words are twice as large, so they start 12 pixels higher to stay in line with
// the number beside them.
void write_words(double x, double y, std::string_view text) { write(x, y - langopt(0, 12), text, words_size()); }

// Returns figures and capitals in full width if the words around them are Japanese: U+FF11 for 1.
std::string in_full_width(std::string_view narrow) {
    if (is_english()) return std::string(narrow);
    std::string wide;
    // Full-width forms start at U+FF01, and EF BC are the first two of their three UTF-8 bytes.
    // '2' gives 0x92, U+FF12, and 'A' gives 0xA1, U+FF21. This holds from '!' to '_'; small
    // letters would need another second byte.
    for (const char letter : narrow) wide += {'\xEF', '\xBC', static_cast<char>(letter - '1' + 0x91)};
    return wide;
}

constexpr Corners gold_to_white = {colour::yellow, colour::yellow, colour::white, colour::white};

// Two colours that swing between white and yellow.
struct Pulse {
    // A swing takes about 47 frames (15 * pi). The second colour starts from yellow instead of
    // white and is 7.5 frames ahead, so the two differ for most of the time.
    Colour first, second;
    explicit Pulse(int timer)
        : first(merge_colour(colour::white, colour::yellow, std::abs(std::sin(timer / 15.0)))),
          second(merge_colour(colour::yellow, colour::white, std::abs(std::sin((timer + 7.5) / 15)))) {}
    void write_number(double x, double y, std::string_view text) const { write(x, y, text, 2, {first, first, second, second}); }
    // Opposite corners share a colour here, whereas write_number() shades from top to bottom.
    void write_line(double x, double y, std::string_view text) const { write(x, y, text, 2, {first, second, first, second}); }
};

}  // namespace

double obj_dw_gameshow_screen::middle() const { return left() + window_width / 2; }

void obj_dw_gameshow_screen::create() {
    depth = layer::video_wall;
    evaluation_screen = the<obj_screen_results>();
}

bool obj_dw_gameshow_screen::is_bg_active(std::string_view state) {
    // States that aren't listed here get no stars behind them.
    constexpr std::string_view starry[] = {"default", "tv_logo", "round_complete", "round_complete_2", "bonus_confirmed", "breaking", "next_board_2"};
    return std::ranges::find(starry, state) != std::end(starry);
}
bool obj_dw_gameshow_screen::is_logo_active(std::string_view state) { return state == "tv_logo" || state == "breaking"; }

// --- Taking over a round's results ---------------------------------------------------------------------------------------------

void obj_dw_gameshow_screen::step() {
    if (!switch_game_screen) return;
    switch_game_screen_timer++;
    // The results get 8 frames for their overlay. The wall takes over in the ninth with a white of
    // its own, which fades for another 8, so the change of picture is hidden.
    if (switch_game_screen_timer == 1 && evaluation_screen) evaluation_screen->show_overlay(flash_time);
    if (switch_game_screen_timer == takes_over_at) {
        // Must come before the deletion, because the grade is read from the results object.
        transition_to_state(switch_game_screen_target, flash_time);
        safe_delete(evaluation_screen);
    }
    if (switch_game_screen_timer < done_at) return;
    // The request is cleared at frame 32, and the timer with it, so that a later switch starts
    // from 1 again.
    switch_game_screen = false;
    switch_game_screen_timer = 0;
}

void obj_dw_gameshow_screen::transition_to_state(const std::string& state, int frames) {
    white_overlay = true;
    white_overlay_alpha = 1;
    // The grade of the second round is kept in the flag after the first one's. The flags are used
    // if there is no results object to ask.
    const Flag kept_in = flag_board_rank + (state == "round_complete_2" ? 1 : 0);
    const std::string letter = evaluation_screen ? evaluation_screen->_lettergrade : scr_get_rank_letter(kept_in);
    rank_text = stringsetsubloc("~1-RANK!!", "stage_screen_your_rank", in_full_width(letter));
    scr_lerpvar(this, &obj_dw_gameshow_screen::white_overlay_alpha, 1, 0, frames);
    // One frame later than the fade, so that the white has reached 0 before it is switched off.
    scr_delay_var(this, &obj_dw_gameshow_screen::white_overlay, false, frames + 1);
    screen_state = state;
}

// --- Drawing ---------------------------------------------------------------------------------------------------------------------

void obj_dw_gameshow_screen::draw() {
    bulbs += bulb_pace;
    if (exists<obj_screen_results>()) {  // the results are visible through the wall
        draw::sprite(spr_dw_gameshow_bg, bulbs, 0, 0, {2, 2});
        return;
    }
    // The stars are decided when the state changes, not in every frame.
    if (screen_state != current_screen_state) {
        current_screen_state = screen_state;
        star_bg_active = is_bg_active(screen_state);
    }
    {
        // The scope confines the font and the television effect to the wall. The set around it is
        // drawn afterwards, without them.
        const draw::Keep keep;
        scr_loc_set_draw_font("8bit");
        crttimer = std::fmod(crttimer + 0.5, 3);
        television_on();
        draw_wall();
    }
    draw::sprite(spr_dw_gameshow_bg, bulbs, 0, 0, {2, 2});
    draw::sprite(spr_dw_gameshow_screen_vignette, 0, left(), top());
}

void obj_dw_gameshow_screen::television_on() {
    crt_on({.texel_x = 1 / (6 * camerawidth()), .texel_y = 1 / cameraheight(), .chromatic_scale = 0.25, .filter_amount = 0.1, .time = crttimer});
}

void obj_dw_gameshow_screen::draw_wall() {
    // The order is from back to front. The white comes last, because it has to cover the words as
    // well.
    if (star_bg_active) draw_stars();
    draw_picture();
    if (is_logo_active(current_screen_state)) {
        screen_anim += 0.2;
        constexpr double above_heads = 28;  // of the contestants at their podiums
        draw::sprite(scr_loc_get_sprite("spr_gameshow_screen_logo"), screen_anim, middle(), top() + window_height / 2 - above_heads,
                     {2, 2, 0, merge_colour(colour::white, colour::blue, 0.5), 0.5});
    }
    if (current_screen_state == "round_complete") draw_results();
    if (current_screen_state == "round_complete_2") draw_bonus_results();
    if (current_screen_state.starts_with("round_complete") && screen_sub_state == "breaking") draw_news();
    if (current_screen_state == "bonus_confirmed") draw_bonus_card();
    if (!white_overlay) return;
    draw::state().colour = colour::white;
    draw::state().alpha = white_overlay_alpha;
    fill_view();
}

void obj_dw_gameshow_screen::draw_stars() {
    star_anim += 0.5;
    star_x -= star_drift;
    // Moves by a whole frame's width, which goes unnoticed as long as the doubled tile fits into
    // the frame a whole number of times.
    if (star_x < -draw::frame_width) star_x += draw::frame_width;
    star_y += star_drift;
    if (star_y > draw::frame_height) star_y -= draw::frame_height;
    const Colour light = current_screen_state.starts_with("round_complete") ? behind_words : colour::white;
    draw::sprite_tiled(spr_dw_tv_starbgtile, star_anim, camerax() + star_x, cameray() + star_y, {2, 2, 0, light});
}

void obj_dw_gameshow_screen::draw_picture() {
    if (current_screen_state == "game_controller") {
        const double wide = draw::sprite_width(spr_gameshow_screen_controller), tall = draw::sprite_height(spr_gameshow_screen_controller);
        // Drawn at its own size and centred: a picture 200 wide starts (392 - 200) / 2 = 96 from
        // the left. The pictures in the table are doubled and start in the corner.
        draw::sprite(spr_gameshow_screen_controller, 0, left() + (window_width - wide) / 2, top() + (window_height - tall) / 2);
    }
    for (const auto& row : pictures) {
        if (row.state != current_screen_state) continue;
        if (row.moves) screen_anim += 0.2;
        draw::sprite(row.picture, row.moves ? screen_anim : 0, left(), top(), {2, 2});
    }
    if (current_screen_state == "city_ruined") draw_ruins();
}

void obj_dw_gameshow_screen::draw_ruins() {  // the ruins glow
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    // Adds the same picture to the one draw_picture() has just drawn. The strength swings between
    // 0 and 0.3 and is rounded to eighths, so the glow changes in visible steps.
    const double glow = 0.3 - 0.3 * std::abs(std::sin(++ruined_timer / 30.0));
    draw::sprite(spr_gameshow_screen_city_ruined_scaled, 0, left(), top(), {2, 2, 0, colour::white, round_to_multiple(glow, 1 / 8.0)});
}

void obj_dw_gameshow_screen::draw_results() {
    const Pulse pulse(++text_timer);
    const double centre = middle() + beside_the_host;
    const std::string round = stringsetloc("ROUND", "stage_screen_round"), complete = stringsetloc("COMPLETE!!", "stage_screen_complete"),
                      digit = in_full_width(round_text);
    // The line has parts in two sizes, so it is measured and centred by hand. If ROUND is 40 wide,
    // the digit 8 and COMPLETE!! 80, the parts take 44, 20 and 80, and the line starts 72 to the
    // left of the centre.
    const double gap = langopt(4, 0), first = words_size() * draw::text_width(round) + gap, number = 2 * draw::text_width(digit) + gap;
    const double left = centre - (first + number + words_size() * draw::text_width(complete)) / 2;
    write_words(left, top() + 58, round);
    pulse.write_number(left + first, top() + 46, digit);
    write_words(left + first + number, top() + 58, complete);
    // Only now, because the three parts above are placed by their left edges.
    draw::state().align = draw::Align::centre;
    if (screen_sub_state == "next_board_2") {
        write_words(centre, top() + 116, stringsetloc("NEXT:", "stage_screen_next"));
        pulse.write_line(centre, top() + 148, stringsetsubloc("ROUND ~1", "stage_screen_round_number", in_full_width("2")));
        return;
    }
    write_words(centre, top() + 116, stringsetloc("YOU GOT", "stage_screen_you_got"));
    write(centre, top() + 148, rank_text, 2, gold_to_white);
}

void obj_dw_gameshow_screen::draw_bonus_results() {
    const double centre = middle() + beside_the_host;
    draw::state().align = draw::Align::centre;
    const bool has_more = screen_sub_state == "bonus_board";
    const std::string complete = stringsetloc("ROUND COMPLETE!!", "stage_screen_round_complete"), you_got = stringsetloc("YOU GOT", "stage_screen_you_got");
    // Without a further round the lines stand at the same heights as in draw_results(). The bonus
    // round needs two more, so the lines below are closer together.
    if (!has_more) {
        write_words(centre, top() + 58, complete);
        write_words(centre, top() + 116, you_got);
        return write(centre, top() + 148, rank_text, 2, gold_to_white);
    }
    // Uses write() instead of write_words(), since the Japanese heights are given here directly.
    write(centre, top() + langopt(46, 24), complete, words_size());
    write(centre, top() + langopt(76, 64), you_got, words_size());
    const Pulse pulse(++text_timer);
    draw_rainbow_text(centre, top() + langopt(112, 105), stringsetloc("BONUS ROUND", "stage_screen_bonus"), words_size());
    pulse.write_line(centre, top() + 146, stringsetsubloc("ROUND ~1", "stage_screen_round_number", in_full_width("3")));
    if (cancelled) draw::sprite(scr_loc_get_sprite("spr_dw_tv_cancelled"), 0, centre, top() + 164, {2, 2});
}

void obj_dw_gameshow_screen::draw_rainbow_text(double centre, double at_y, std::string_view text, double size) {
    draw::state().align = draw::Align::centre;
    draw::state().colour = shadow;
    draw::state().alpha = 0.65;
    // The shadow is drawn before the rainbow is switched on, or it would be coloured too.
    draw::text(centre + 2, at_y + 2, text, {size, size});
    draw::state().alpha = 1;
    rainbow_time -= 0.025;
    const double half = draw::text_width(text) * size / 2;
    // The colours span exactly the width of the text, in screen coordinates. The falling time
    // makes them travel.
    rainbow_on(screenx(centre - half), screenx(centre + half), rainbow_time);
    draw::text(centre, at_y, text, {size, size});
    rainbow_off();
}

void obj_dw_gameshow_screen::draw_news() {
    const double wide = draw::sprite_width(spr_gameshow_screen_news) * 2;
    news_x = std::fmod(news_x + news_drift, wide);
    // Starts up to one picture to the left of the window and goes on until the right edge is
    // covered, at the top and at the bottom. The set is drawn over the wall later.
    for (double at = left() - news_x; at < left() + window_width; at += wide)
        for (const double edge : {top(), top() + window_height - draw::sprite_height(spr_gameshow_screen_news) * 2.0})
            draw::sprite(spr_gameshow_screen_news, 0, at, edge, {2, 2});
}

// A swinging card. It is drawn once into a surface.
void obj_dw_gameshow_screen::draw_bonus_card() {
    constexpr int wide = 220, tall = 96;
    if (!bonus_card) {
        bonus_card = draw::Surface(wide, tall);
        const draw::Onto onto(bonus_card);
        const draw::Keep keep;
        draw::clear(colour::black, 0);
        // The card is drawn to the wall through the television effect, so it must not be applied
        // here as well.
        draw::state().shader = nullptr;
        draw::state().align = draw::Align::centre;
        draw::text(wide / 2.0, 4, stringsetloc("BONUS ROUND", "stage_screen_bonus"), {1, 1.3});
        draw::text(wide / 2.0, 34, stringsetloc("CONFIRMED", "stage_screen_confirmed"), {1, 1.3});
        // Seven marks, 14 pixels apart, take 98 pixels, so the row starts 49 to the left of the
        // middle.
        for (int i = 0; i < 7; i++) draw::sprite(spr_board_battle_results_exclamation, 0, wide / 2.0 - 49 + 14 * i, 66, {2, 2});
        // The first call just fills the surface; the card appears from the next one on.
        return;
    }
    siner++;
    rainbow_time -= 0.025;
    // The card's width swings between 1 and 1.5 times its own, its angle between -2 and 2 degrees.
    const double size = 2 + std::abs(std::sin(siner / 8.0)), turned = 2 * std::sin(siner / 8.0);
    rainbow_on(screenx(left()), screenx(left() + window_width), rainbow_time);
    const double dx = wide * size / 4, dy = tall / 2.0;
    // Finds the top left corner from the middle, so that the card turns and stretches about its
    // centre: back by half its width along the turned edge, then by half its height at right
    // angles to it. At size 2 and angle 0 that is 110 to the left and 48 up.
    draw::surface(bonus_card, middle() - x_towards(dx, turned) - x_towards(dy, turned - 90),
                  top() + window_height / 2 - y_towards(dx, turned) - y_towards(dy, turned - 90), {size / 2, 1, turned});
    rainbow_off();
}
