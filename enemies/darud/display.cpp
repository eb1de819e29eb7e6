// The display around a game: its clock, the points, three misses, and in the FINAL EPISODE the channel.
#include "battle/controller.hpp"
#include "battle/layers.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/darud/host.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "pictures/effects.hpp"
#include "pictures/host.hpp"

namespace {

// Draws the frame around a running game, placed relative to the camera: black bands, a bar for the
// time or the enemy, the score and the crosses. draw() does this in one pass and stops early where
// less is wanted: before the finale of the FINAL EPISODE only the channel is shown, and in the
// finale score and misses are left out. Drawing also moves state on, namely the clock's timer and
// the shaking of the crosses, so both stand still while the display is not drawn.
constexpr double bar_length = 150, bar_height = 14, box_every = 52;
constexpr int shakes_for = 15, first_shift = 10;

void write(double x, double y, const std::string& words, Colour ink = colour::white) {
    draw::state().colour = ink;
    draw::text(camerax() + x, cameray() + y, words, {3, 2});
}
void fill(double x, double y, double width, double height, Colour ink) {
    draw::sprite_stretched(spr_whitepixel, 0, camerax() + x, cameray() + y, width, height, {.colour = ink});
}

}  // namespace

obj_darud_minigame_ui::obj_darud_minigame_ui() { depth = layer::over_the_battle + 1; }

// Alternates between right and left, less each time.
double obj_darud_minigame_ui::Cross::shift() const {
    // The first draw after a miss has shakes at 14, which gives 14 - 4 = 10. Then 13 gives -9 and
    // 12 gives 8, until the cross rests at 0 from 4 downwards.
    const int left = std::max(0, shakes - (shakes_for - 1 - first_shift));
    return left % 2 == 0 ? left : -left;
}

void obj_darud_minigame_ui::draw() {
    const Ref<obj_darud_enemy> host = the<obj_darud_enemy>();
    const Ref<obj_darud_zoom> air = the<obj_darud_zoom>();
    if (!host || !air) return;
    if (host->is_finale) depth = the<obj_battlecontroller>()->depth - 100;
    const draw::Keep keep;
    if ((air->final_episode || host->is_finale) && !exists<obj_tvturnoff_reroriz>()) draw_channel();
    if (!game || !air->game || host->has_fallen() || (air->final_episode && !host->is_finale)) return;

    scr_loc_set_draw_font("main");
    const GameDisplay& look = game->display;
    if (look.top_band > 0) fill(0, 0, camerawidth(), look.top_band, colour::black);
    // bottom_band is a position, not a height: the band reaches from there to the lower edge of
    // the view.
    if (look.bottom_band < cameraheight()) fill(0, look.bottom_band, camerawidth(), cameraheight() - look.bottom_band, colour::black);
    if (!look.shows_enemy && air->game->clock_runs()) timer++;
    // With a clock of 600 and the timer at 150 the share is 0.75, so 112.5 of the bar's 150 pixels
    // stay white. The floor of 0 keeps the white from growing to the left once the time is up.
    draw_bar(look, look.shows_enemy ? air->game->enemy_left() : std::max(0.0, 1 - timer / game->clock));
    if (host->is_finale) return;
    write(look.score.x, look.score.y, stringsetloc("SCORE", "host_display_score"));
    draw::state().align = draw::Align::right;
    write(look.score.x + 175, look.score.y, fmt::format("{:03.0f}", myscore));
    // Back to the left, because draw_misses() writes its word next with the same state.
    draw::state().align = draw::Align::left;
    draw_misses(look, host->minigamefailcount);
}

void obj_darud_minigame_ui::draw_channel() const {
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().colour = colour::lime;
    draw::text(camerax() + camerawidth() - 70, cameray() + 10, fmt::format("Ch{:02}", channelnumber));
}

void obj_darud_minigame_ui::draw_bar(const GameDisplay& look, double share) const {
    const auto bar = [share](double x, double y, double length) {
        // Red lies under the full length, so whatever the white leaves open shows as the part that
        // is lost.
        fill(x, y, length, bar_height, colour::red);
        fill(x, y, length * share, bar_height, colour::white);
    };
    if (look.shows_enemy) {
        write(look.enemy_word.x, look.enemy_word.y, stringsetloc("ENEMY", "host_display_enemy"));
        return bar(look.enemy_bar.x, look.enemy_bar.y, look.enemy_length);
    }
    draw::sprite(spr_darud_minigame_ui, 0, camerax() + look.bar.x, cameray() + look.bar.y, {0.5, 0.5});
    bar(look.bar.x + 26, look.bar.y + 4, bar_length);
}

void obj_darud_minigame_ui::draw_misses(const GameDisplay& look, int misses) {
    const double x = look.misses.x, y = look.misses.y;
    write(x - 93, y + 18, stringsetloc("MISS", "host_display_miss"), misses > 0 ? colour::red : colour::white);
    for (int i = 0; i < 3; i++) {
        Cross& cross = crosses[i];
        const bool is_lost = misses > i;
        // misses_before is the count at the last draw. When the misses go from 1 to 2, only the
        // cross with i = 1 passes both tests and starts to shake.
        if (is_lost && misses_before <= i) cross.shakes = shakes_for;
        cross.shakes = std::max(0, cross.shakes - 1);
        const double left = camerax() + x + box_every * i, top = cameray() + y;
        draw::sprite(spr_darud_minigame_ui, 1, left, top, {1.1, 1.1, 0, is_lost ? colour::red : colour::white});
        if (is_lost) draw::sprite(spr_darud_x, 1, left + 22 + cross.shift(), top + 22);
    }
    // This has to follow the loop, or no cross would ever count as new. It follows the count
    // downwards too, so the crosses shake again after the misses have gone back to zero.
    misses_before = misses;
}
