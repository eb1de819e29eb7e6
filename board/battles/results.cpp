// Draws BATTLE RESULTS: row by row, then the rank, then the POINTs.
#include "board/battles/manager.hpp"
#include "core/colours.hpp"
#include "core/numbers.hpp"
#include "fonts.hpp"
#include "pictures/board.hpp"
#include "pictures/menu.hpp"
#include "show/ranks.hpp"
#include "text/messages.hpp"

namespace {

// Draws the results card, in screen coordinates, while `con` is shows_results. Each frame
// draw_screen() grades the battle's counters anew and adds the next part when `rtimer`, which
// read_results() advances, has passed 10, 20, 30, 40 and 50. The helpers above it place one text,
// one figure or one whole row. The only thing changed here is `dark`, which read_results() later
// hands to the fade.
constexpr double right_of_counts = 295, right_of_words = 480;
// Indexed by the rank's number, so the order has to follow the ranks, and a further rank needs a
// colour here.
constexpr Colour letter_colours[] = {colour::red, colour::magenta, colour::lime, colour::white, colour::yellow, colour::orange};  // Z to T

// Leaves its alignment and colour set, so a caller can't rely on what was set before.
void write(double x, double y, std::string_view text, draw::Align align = draw::Align::left, Colour ink = colour::white, double size = 1) {
    draw::state().align = align;
    draw::state().colour = ink;
    draw::text(x, y, text, {size, size});
}
void write_figures(double x, double y, std::string_view text, draw::Align align, Colour ink = colour::white, double size = 1) {
    const draw::Keep keep;
    draw::state().font = fnt_8bit;
    write(x, y, text, align, ink, size);
}
void row(double y, draw::Point label_at, const Text& label, const std::string& count, const BattleGrade::Row& grade) {
    write(label_at.x, label_at.y, label());
    write_figures(right_of_counts, y, count, draw::Align::right);
    write(right_of_words, y, grade.words(), draw::Align::right, grade.colour);
    const bool second_mark = grade.tier <= 3 && is_english();  // the Japanese words contain it
    // Drawn to the right of the words' edge, so that the words line up with or without the mark.
    if (second_mark) draw::sprite(spr_board_battle_results_exclamation, 0, right_of_words + 2, y, {1, 1, 0, grade.colour});
}

}  // namespace

void obj_gameshow_battlemanager::draw_screen() {
    if (con != shows_results) return;
    // Darkens by a tenth with each frame drawn, which takes about eight frames.
    dark = std::min(dark + 0.1, 0.8);
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = dark;
    draw::rectangle(0, 0, 640, 480);
    draw::state().alpha = 1;
    scr_loc_set_draw_font("8bit");
    const BattleGrade it = grade();
    write(322, 85, stringsetloc("BATTLE RESULTS", "battle_results"), draw::Align::centre);
    draw::sprite(spr_shopicon, 0, 198, 80, {-2, 2});
    draw::sprite(spr_shopicon, 0, 440, 80, {2, 2});
    if (rtimer > 10) row(128, {154, 127}, {"TURNS", "battle_turns"}, fmt::format("{}", turns), it.turns);
    if (rtimer > 20) row(152, {155, 152}, {"HURT", "battle_hurt"}, fmt::format("{}X", hitcount), it.hurt);
    // Shown as a percentage, where 2.5 TP make one: 130 gives 52, and 400 would give 160 but is
    // cut to 100. The grade uses the uncut `tpgained`.
    if (rtimer > 30) row(176, {155, 176}, {"TP", "battle_tp"}, fmt::format("{}", std::min(100, static_cast<int>(std::round(tpgained / 2.5)))), it.tp);
    if (rtimer > 40) {
        const std::string letter = rank::letter(it.rank);
        write(310, 242, stringsetloc("YOU GET", "battle_you_get"), draw::Align::right);
        write_figures(335, 228, letter, draw::Align::centre, letter_colours[it.rank], 2);
        write(360, 242, stringsetloc("RANK", "battle_rank"));
    }
    if (rtimer > 50) write(330, 268, stringsetsubloc("+~1 POINTS", "battle_points", it.points), draw::Align::centre);
    // Visible for 20 of every 30 frames, and only after the count from which read_results()
    // accepts button 1.
    if (rtimer > 70 && world::frame() % 30 < 20) draw::sprite(spr_custommenu_arrow_nooutline, 0, 496, 304, {2, 2});
}
