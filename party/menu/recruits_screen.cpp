// The screen of the recruits: a list, a page for each, and seats at the cafe.
#include "core/colours.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "party/menu/cafe_seat.hpp"
#include "party/menu/drawing.hpp"
#include "party/menu/town_menu.hpp"
#include "party/recruits.hpp"
#include "pictures/people.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"

namespace {

// The most names on one page of the list. With fewer recruits the grid shrinks to their number,
// and with more it turns pages.
constexpr int rows = 9;
constexpr Text unknown{"?", "recruits_unknown"}, not_yet{"Not yet fully recruited", "recruits_not_yet"};
constexpr Text info_keys{"~1: More Info#~2: Quit", "recruits_info_keys"}, seat_keys{"~1: Place   ~2: Return", "recruits_seat_keys"},
    place_key{"~1: Place", "recruits_place_key"}, return_key{"~1: Return", "recruits_return_key"}, cannot_place{"Cannot Place", "recruits_cannot_place"},
    back_key{"Press ~1 to Return", "recruits_back_key"};
// A pad's buttons are pictures, drawn into the gaps or beside the word.
constexpr Text more_info{"More Info", "recruits_info"}, quit{"Quit", "recruits_quit"}, place{"Place", "recruits_place"}, go_back{"Return", "recruits_return"},
    seat_buttons{"   Place         Return", "recruits_seat_buttons"}, back_button{"Press     to Return", "recruits_back_button"};

double squished() { return langopt(0.5, 1.0); }  // English words are long

std::string confirm_name() { return scr_get_input_name(button::confirm); }
std::string cancel_name() { return scr_get_input_name(button::cancel); }

// Writes the word 34 pixels right of the button's picture. Without `does`, just the picture
// appears, for callers whose own text leaves a gap for it.
void draw_button(double x, double y, int button, const Text& does = {"", ""}) {
    menu::picture(scr_getbuttonsprite(global::input_g[static_cast<std::size_t>(button)]), 0, x, y + 2);
    menu::write(x + 34, y, does());
}

// `menu::width` measures the text unscaled, so the width is multiplied by `scale` before it is
// taken off the right edge.
void write_right(double right, double y, const std::string& text, double scale = squished()) {
    menu::write(right - menu::width(text) * scale, y, text, colour::white, scale);
}

// Types that aren't in the table of recruits have a number instead of a name.
std::string name_of(const Recruit& it) {
    return it.name.english.empty() ? stringsetsubloc("Known Quantity ~1", "recruits_known_quantity", it.type) : it.name();
}

// Chapter 2 gives cyan. Chapter 0 and those above 3 give black, which makes the portrait's
// background plain. The number must not be negative, as it is used as an index.
Colour light_of(int chapter) {
    constexpr Colour lights[] = {colour::black, colour::purple, colour::cyan, colour::green};
    return lights[chapter > 3 ? 0 : chapter];
}
// Returns an empty reference when the room has no seat of this number, so callers test the result
// before they use it.
Ref<obj_cafe_seat> seat(int number) {
    for (obj_cafe_seat& it : each<obj_cafe_seat>())
        if (it.seat == number) return it;
    return {};
}

// The English word is the key by which `element_name` finds a row, so it must be spelled exactly
// as in the recruits' data.
constexpr Text elements[] = {
    {"ADBLOCK", "element_adblock"}, {"BOREDOM", "element_boredom"}, {"CAT", "element_cat"},     {"ELEC", "element_elec"},   {"ORDER", "element_order"},
    {"CHAOS", "element_chaos"},     {"LUCK", "element_luck"},       {"MUSIC", "element_music"}, {"COLOR", "element_color"}, {"COPY", "element_copy"},
    {"FIGHT", "element_fight"},     {"FIRE", "element_fire"},       {"WIND", "element_wind"},   {"FROG", "element_frog"},   {"DUST", "element_dust"},
    {"HEART", "element_heart"},     {"ICE", "element_ice"},         {"JEWEL", "element_jewel"}, {"BLADE", "element_blade"}, {"MOUSE", "element_mouse"},
    {"PUZZ", "element_puzz"},       {"RABBIT", "element_rabbit"},   {"RUVOD", "element_ruvod"}, {"VIRUS", "element_virus"}, {"WATER", "element_water"}};

// Translates elements such as CAT:ELEC part by part.
std::string element_name(std::string_view parts) {
    // Takes the part before the first colon and calls itself for the rest. For CAT:ELEC, `end` is
    // 3, so `first` is CAT and the next call gets ELEC. There `end` is `npos`, `substr` takes
    // everything, and the recursion ends.
    const std::size_t end = parts.find(':');
    const std::string_view first = parts.substr(0, end);
    const Text* known = std::ranges::find(elements, first, &Text::english);
    // A part that isn't in the table is kept as it is, so an unlisted element still appears,
    // untranslated.
    return (known == std::end(elements) ? std::string(first) : (*known)()) + (end == parts.npos ? "" : ":" + element_name(parts.substr(end + 1)));
}

}  // namespace

// Works with three grids: the list of names, the page of one recruit and the seats to place it on.
// `set_up` builds them once, `step` carries the chosen recruit from grid to grid, and `draw` adds
// what the grids don't draw themselves. In the progress lists the pages can't be selected and the
// grid of seats stays empty.
class RecruitsScreen : public TownScreen {
    // Indices into `on.menus`, so they must keep the order in which `set_up` puts the grids there.
    enum { list, page, seats };
    // In the same order as the options of the list and of the pages, so the `coord` of either grid
    // is an index into it.
    std::vector<Recruit> recruits;
    bool with_seats = true;
    // Grows by a quarter with each drawing outside the seats, so a figure moves on by one picture
    // every four drawings.
    double animation = 0;

    void set_up(obj_fusionmenu& on) override {
        with_seats = on.subtype == town_menu::cafe;
        // `progress_of_all` asks for `either`. The cafe and the other progress list ask for
        // `full`.
        for (const int type : scr_recruits_to_array(on.subtype == town_menu::progress_of_all ? Recruits::either : Recruits::full))
            recruits.push_back(scr_recruit_info(type));
        // At least 1 even without recruits, because `step` divides by the page size. 4 recruits
        // give 4 rows, and 20 give 9.
        const int count = static_cast<int>(recruits.size()), shown = std::max(1, std::min(count, rows));
        // At the cafe the box ends at 300, which leaves room for the details that `draw_list` puts
        // into a box from 330 on. In the progress lists it takes nearly the whole width.
        grid::Menu names{.height = shown,
                         .page_size = shown,
                         .scroll_add = shown,
                         .horizontal = count > rows ? grid::turn_page : grid::stop,
                         .vertical = grid::wrap,
                         .x = on.xx + 50,
                         .y = on.yy + 90,
                         .spacing_y = 35,
                         .text_y = 2,
                         .text_width = 180,
                         .x1 = 30,
                         .y1 = 10,
                         .x2 = with_seats ? 300.0 : 620.0,
                         .y2 = 440,
                         .shown = grid::while_current};
        // One option per recruit and one option per page, so turning the page leads to the next
        // recruit.
        grid::Menu pages{.height = 1,
                         .page_size = 1,
                         .scroll_add = 1,
                         .horizontal = grid::turn_page,
                         .x = on.xx + 50,
                         .y = on.yy + 400,
                         .x1 = 30,
                         .y1 = 10,
                         .x2 = 610,
                         .y2 = 450,
                         .shown = grid::while_current};
        // The options lie where the seats stand in the room, so this grid has neither a box nor a
        // spacing of its own.
        grid::Menu tables{.width = 4, .height = 1, .page_size = 4, .horizontal = grid::wrap, .box = false, .shown = grid::while_current, .own_places = true};
        for (const Recruit& it : recruits) {
            grid::Option name{.text = name_of(it)};
            // The progress lists say beside a name whether the recruit is complete, or else how
            // far it is: 2 of 5 reads 2/5.
            if (!with_seats && recruited(it.type)) name.comments = {{stringsetloc("Recruited!", "recruits_recruited"), colour::lime, squished(), 195, 0}};
            else if (!with_seats) name.comments = {{fmt::format("{}/{}", recruit_progress(it.type), it.spares), colour::light_grey, 0, 200, 0}};
            names.options.push_back(name);
            // The text is blank because `draw_page` writes the contents. A page leads on to the
            // seats if this is the cafe and the recruit can be placed.
            pages.options.push_back({.text = " ", .selectable = with_seats && it.placeable});
        }
        // The options are added in the order of the seat numbers, because `step` takes the
        // position of an option as the number of its seat.
        for (int i = 0; with_seats && i < 4; i++)
            if (const Ref<obj_cafe_seat> there = seat(i))
                tables.options.push_back({.text = " ",
                                          .effect = grid::custom,
                                          .top_comment = pad_mode() ? seat_buttons() : stringsetsub(seat_keys(), confirm_name(), cancel_name()),
                                          .x = there->x + 40,
                                          .y = there->y + 35});
        // With seat 1 missing, the option of seat 2 would move to position 1 and the guest would
        // be noted for the wrong seat. So unless all four exist, no page leads to the seats.
        if (tables.options.size() < 4)
            for (grid::Option& it : pages.options) it.selectable = false;  // there aren't enough seats
        on.menus = {names, pages, tables};
        on.display_buttons = pad_mode();
    }

    void step(obj_fusionmenu& on) override {
        grid::Menu &names = on.menus[list], &pages = on.menus[page];
        // Opens the page of the name that was chosen. As these pages hold one option each,
        // `scroll` is the same number as `coord`.
        if (on.confirm_moved && on.menu == page) pages.coord = pages.scroll = names.coord;
        // Back in the list, the cursor goes to the recruit whose page was seen last, as the player
        // may have turned pages meanwhile.
        if (on.cancel_press && on.menu == list && !on.quit_now) {
            names.coord = pages.coord;
            // The integer division rounds down to the first name of a page: with 9 names on a
            // page, name 13 gives 13 / 9 * 9 = 9.
            names.scroll = names.coord / names.page_size * names.page_size;
        }
        // Clears the previews on every step and before the return below. Otherwise a figure would
        // stay on a seat after the cursor has moved on or the player has gone back.
        for (obj_cafe_seat& it : each<obj_cafe_seat>()) it.candidate = {};
        if (on.menu != seats) return;
        const Recruit& guest = recruits[static_cast<std::size_t>(pages.coord)];
        const int chosen = on.menus[seats].coord;
        if (on.confirm_custom) {
            // The seat's flag holds the type of its guest. It is written before the seats refresh,
            // and then the player returns to the page.
            global::flag[flag_cafe_seats + chosen] = guest.type;
            for (obj_cafe_seat& it : each<obj_cafe_seat>()) it.refresh();
            on.menu = page;
        } else if (const Ref<obj_cafe_seat> there = seat(chosen)) {
            // Until the choice is confirmed, the guest is just previewed on the seat under the
            // cursor. The flag stays as it was.
            there->candidate = guest.figure;
        }
    }

    void draw(obj_fusionmenu& on) override {
        // Nothing covers the room while a seat is chosen, so the seats and the preview can be
        // seen.
        if (on.menu == seats) return;
        animation += 0.25;
        if (on.menu == list) draw_list(on);
        else if (!recruits.empty()) draw_page(recruits[static_cast<std::size_t>(on.menus[page].coord)], on.menus[page].coord + 1);
    }

    void draw_list(const obj_fusionmenu& on) const {
        menu::write(80, 30, stringsetloc("Recruits", "recruits_title"));
        if (with_seats) {
            // The black rectangle is 4 pixels smaller on each side than the white one, which
            // leaves a white frame.
            menu::fill(330, 10, 620, 440, colour::white);
            menu::fill(334, 14, 616, 436, colour::black);
        } else {
            const std::string title = stringsetloc("PROGRESS", "recruits_progress");
            menu::write(298 - menu::width(title) * squished() / 2, 30, title, colour::lime, squished());
        }
        // Without recruits `coord` has nothing to point to. The title and the box are drawn by
        // now, so an empty list still has them.
        if (recruits.empty()) return;
        const Recruit& it = recruits[static_cast<std::size_t>(on.menus[list].coord)];
        draw_portrait(it, 370, 75);
        // 473 is the middle of the portrait above, which starts at 370 and is 205 wide.
        menu::write(473 - menu::width(name_of(it)) / 2, 240, name_of(it));
        constexpr double left = 368, right = 576, gap = 8;
        const std::string chapter = stringsetsubloc("CHAPTER ~1", "recruits_chapter", it.chapter), lv = stringsetsubloc("LV ~1", "recruits_level", level(it));
        menu::write(left, 280, chapter);
        // The level gets what the chapter leaves of the 208 pixels, less the gap. If the chapter
        // takes 120, 80 remain, so a level 100 wide is scaled to 0.8. A shorter one keeps its full
        // size.
        write_right(right, 280, lv, std::min(1.0, (right - left - menu::width(chapter) - gap) / menu::width(lv)));
        if (!pad_mode()) return menu::write_within(380, 320, 216, stringsetsub(info_keys(), confirm_name(), cancel_name()));
        draw_button(380, 320, button::confirm, more_info);
        draw_button(380, 350, button::cancel, quit);
    }

    // For a recruit that isn't complete, the description, the likes and the dislikes are withheld.
    // Its level, attack, defense and element are shown all the same.
    void draw_page(const Recruit& it, int number) const {
        const bool known = recruited(it.type);
        draw_portrait(it, 80, 70);
        menu::write(300, 30, stringsetsubloc("CHAPTER ~1", "recruits_chapter", it.chapter), colour::white, squished());
        write_right(590, 30, fmt::format("{}/{}", number, recruits.size()));
        menu::write(300, 70, name_of(it));
        {
            // Holds the change of font within this block, as the lines below are written in the
            // menu's own font.
            const draw::Keep keep;
            scr_loc_set_draw_font("dotumche");
            draw::text(camerax() + 300, cameray() + 120, known ? it.about() : not_yet(), {.line_height = langopt(20.0, 25.0), .wrap = 280});
        }
        const std::string secret = "?????";
        // Each row has a label with its value on the left and a stat with its number on the right.
        // The left halves of the last two rows are secret for every recruit.
        const struct {
            std::string label, value, stat, number;
        } lines[] = {{stringsetloc("LIKE", "recruits_like"), known ? it.likes() : unknown(), stringsetloc("LEVEL", "recruits_level_label"), level(it)},
                     {stringsetloc("DISLIKE", "recruits_dislike"), known ? it.dislikes() : unknown(), stringsetloc("ATTACK", "recruits_attack"),
                      fmt::format("{}", it.attack)},
                     {secret, "?????????", stringsetloc("DEFENSE", "recruits_defense"), fmt::format("{}", it.defense)},
                     {secret, "?????????", stringsetloc("ELEMENT", "recruits_element"), element_name(it.element)}};
        double y = 240;
        for (const auto& [label, value, stat, figure] : lines) {
            constexpr double column = 80, squeezed_from = 60;  // pixels; a label from this width on is fitted to the column
            const double wide = menu::width(label);
            // From 60 pixels on, an English label is made exactly 80 wide, be it by shrinking or
            // by stretching: 160 gives a scale of 0.5, and 64 gives 1.25. Shorter labels keep
            // their shape.
            menu::write(80, y, label, colour::white, is_english() && wide >= squeezed_from ? column / wide : 1);
            menu::write_within(180, y, 290, value);
            constexpr double widest = 200;  // pixels; in Japanese, an element of three parts would be wider
            // 250 pixels would give 200 / 250 = 0.8. The smaller scale wins, so English text stays
            // at 0.5 until it is wider than 400.
            const double scale = std::min(squished(), widest / menu::width(figure));
            write_right(590, y, figure, scale);
            // The stat ends 10 pixels before its number, but no further right than 560, so that
            // stats beside short numbers line up. At scale 0.5, a number 16 wide would allow 572
            // and gets 560, while one 100 wide moves the stat to 530.
            write_right(std::min(560.0, 580 - menu::width(figure) * scale), y, stat);
            y += 40;
        }
        const bool buttons = pad_mode();
        if (!with_seats) {
            // The gap for the button is elsewhere in the other language: there the text starts at
            // 118 instead of 80, and the picture at 84 instead of 165.
            const double to_left = is_english() ? 0 : 81, to_right = is_english() ? 0 : 38;
            menu::write(80 + (buttons ? to_right : 0), 400, buttons ? back_button() : stringsetsub(back_key(), cancel_name()));
            if (buttons) draw_button(165 - to_left, 400, button::cancel);
            return;
        }
        if (!it.placeable) menu::write(80, 400, cannot_place(), menu::inactive);
        else if (buttons) draw_button(80, 400, button::confirm, place);
        else menu::write_within(80, 400, 230, stringsetsub(place_key(), confirm_name()));
        if (buttons) draw_button(320, 400, button::cancel, go_back);
        else menu::write_within(320, 400, 270, stringsetsub(return_key(), cancel_name()));
    }

    // A level of 0 counts as unknown if the recruit has a chapter. Without a chapter it is shown
    // as 0.
    static std::string level(const Recruit& it) { return it.level || !it.chapter ? fmt::format("{}", it.level) : "???"; }

    // Draws the figure in the light of its chapter.
    void draw_portrait(const Recruit& it, double x, double y) const {
        constexpr double width = 205, height = 150;
        const double left = camerax() + x, top = cameray() + y;
        const Colour light = light_of(it.chapter);
        draw::rectangle(left, top, left + width, top + height, {colour::black, colour::black, light, light});
        draw::state().colour = colour::white;
        draw::rectangle(left, top, left + width, top + height, true);
        if (!it.figure) {  // there is no picture of it
            const std::string who = "?";
            return menu::write(x + width / 2 - menu::width(who) / 2, y + height / 2 - 16, who);
        }
        const double foot_x = x + 100, foot_y = y + height - 5;
        // Places the origin so that a figure drawn at twice its size stands centred on `foot_x`
        // with its lower edge at `foot_y`. With `foot_x` 470, a picture 40 wide with its origin at
        // 0 gets 430 and reaches to 510.
        const double at_x = foot_x + 2 * draw::sprite_xorigin(it.figure) - draw::sprite_width(it.figure),
                     at_y = foot_y + 2 * draw::sprite_yorigin(it.figure) - 2 * draw::sprite_height(it.figure);
        menu::picture(it.figure, animation, at_x, at_y);
        constexpr int hanging_recruit = 33;  // type of the recruit that hangs from the ceiling
        if (it.type != hanging_recruit) return;
        const double wire_x = at_x + 36, ceiling = y + 1;
        // The vertical scale that stretches the wire from just below the box's top down to the
        // figure's origin: a distance of 40 with a picture 10 high gives 4.
        const double length = (at_y - ceiling) / draw::sprite_height(spr_varurivo_wire_vertical);
        draw::sprite(spr_varurivo_wire_vertical, 0, camerax() + wire_x, cameray() + ceiling, {2, length});
        menu::picture(spr_varurivo_wire_curve, 0, wire_x, ceiling);
    }
};
static const TownScreenOf<RecruitsScreen> recruits_screen(town_menu::recruits);
