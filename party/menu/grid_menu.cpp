/*
 * Moves the heart through the current menu, turns presses into results and draws the chain. step()
 * moves before it chooses, so confirm acts on the option reached in the same frame. `menus` must
 * hold at least one menu before step() or draw() runs, because now() indexes it at once; that menu
 * may lack options, as here() then gives null. draw_menu() writes the places of the visible
 * options, and the heart is drawn after it because it glides towards them.
 */
#include "party/menu/grid_menu.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "party/menu/drawing.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "sounds/answers.hpp"
#include "sounds/menu.hpp"
#include "text/choices.hpp"
#include "text/dialoguer.hpp"
#include "text/glyphs.hpp"

using grid::Menu, grid::Option;

namespace {
constexpr int repeats_every = 4;  // frames of a held key
double scale(grid::Width width, const std::string& text) {
    if (width <= 0) return 1;
    // With width 250, a text of 400 pixels gets 0.625, while one of 600 stops at 0.5 and still
    // takes 300. The text is measured in the current font, so the font has to be set first.
    // std::max keeps an empty text from dividing by 0.
    return width < 5 ? width : std::clamp(width / std::max(1.0, draw::text_width(text)), 0.5, 1.0);
}
}  // namespace

void obj_custommenu::create() {
    reminteract = global::interact;
    menuSprite = spr_heart;
    if (d_ex()) buffer1 = lock_after_text;
}

void obj_custommenu::scr_custommenu_optionxy() {
    for (Menu& it : menus)
        for (int i = 0; i <= it.last() && !it.own_places; i++) {
            // Rows count from the start of the list here. draw_menu() counts them from `scroll`
            // and overwrites the places of the visible options.
            it.options[static_cast<std::size_t>(i)].x = it.x + i % it.width * it.spacing_x;
            it.options[static_cast<std::size_t>(i)].y = it.y + i / it.width * it.spacing_y;
        }
}

void obj_custommenu::step() {
    clear_holders(reminteract);
    const int before = now().coord;
    move();
    // Compares places instead of keys, so a press against an edge that stops is silent.
    if (now().coord != before) snd_play(snd_menu_move);
    choose();
    if (quit_now) {
        if (reminteract == player_is::held) free_player(*this);
        destroy();
    }
    buffer1--, buffer2--;
}

// --- Keys -----------------------------------------------------------------------------------------------------------------------

void obj_custommenu::move() {
    using namespace button;
    Menu& it = now();
    std::array<bool, 4> go{};
    // Both lists must follow the order of the `button` constants, which index `go` and `held`
    // below.
    const bool presses[] = {down_p(), right_p(), up_p(), left_p()}, holds[] = {down_h(), right_h(), up_h(), left_h()};
    for (std::size_t i = 0; i < 4; i++) {
        go[i] = presses[i];
        held[i] = holds[i] ? held[i] + 1 : 0;
    }
    for (const auto& [forth, back] : {std::pair{down, up}, std::pair{right, left}}) {
        const int longest = std::max(held[static_cast<std::size_t>(forth)], held[static_cast<std::size_t>(back)]);
        // The timer runs only once the key has been held long enough. With 8 frames and a timer at
        // 0, it counts 1 to 4 in the held frames 8 to 11, so the first repeat comes in frame 11
        // and the next in 15.
        if (it.held_before_repeat < 0 || longest < it.held_before_repeat || ++scrolltimer < repeats_every) continue;
        go[static_cast<std::size_t>(held[static_cast<std::size_t>(forth)] >= 1 ? forth : back)] = true;
        scrolltimer = 0;
    }

    // `page_height` is the distance from the first row to the last, not the size of the page: 5
    // for one column of 6.
    const int column = it.coord % it.width, page_height = it.width * (it.height - 1);
    if (go[left] != go[right]) {
        const bool at_edge = it.width == 1 || column == (go[left] ? 0 : it.width - 1);
        const int way = go[left] ? -1 : 1;
        if (!at_edge) it.coord += way;
        else if (it.horizontal == grid::wrap) it.coord -= way * (it.width - 1);
        else if (it.horizontal == grid::turn_page) turn_page(way, true);
    }
    if (go[up] != go[down]) {
        const bool at_edge = go[down] ? it.coord >= page_height + it.scroll : it.coord < it.width + it.scroll;
        const int way = go[up] ? -1 : 1;
        if (!at_edge) it.coord += way * it.width;
        else if (it.vertical == grid::wrap && it.height >= 2) it.coord -= way * page_height;
        else if (it.vertical == grid::turn_page) turn_page(way, false);
    }
    // A step into the gap of an unfinished row or page lands on the last option. Without options
    // last() is -1, and coord becomes 0.
    it.coord = std::clamp(it.coord, 0, std::max(0, it.last()));
}

// Sideways, the heart keeps its row and enters the next page from the other side. Up and down, it keeps its place on the page.
void obj_custommenu::turn_page(int way, bool sideways) {
    Menu& it = now();
    const int page = it.scroll_add, last = it.last(), old = it.coord, old_scroll = it.scroll;
    it.scroll += way * page;
    // With 2 columns and pages of 6, going right from option 1 adds 6 - 2 + 1 = 5 and reaches
    // option 6: the same row, first column.
    it.coord += way * (sideways ? page - it.width + 1 : page);
    // In one column with 6 options and pages of 2, left from option 1 leads to 4 + 1 = 5. Right
    // from 5 makes the scroll 6, which is 3 * 2, so it goes around to 5 - 4 = 1. With only 5
    // options, right from 3 overshoots while the scroll is 4, and the heart takes the last option.
    if (sideways && it.width == 1) {
        const int first_of_last = (it.pages() - 1) * it.page_size;
        if (it.coord < 0) {
            it.coord = first_of_last + old;
            it.scroll = first_of_last;
        } else if (it.coord > last) {
            const bool around = it.scroll >= it.pages() * it.page_size;
            it.coord = around ? old - old_scroll : last;
            if (around) it.scroll = 0;
        }
    } else if (sideways && it.scroll < 0) {
        // With 12 options in 2 columns and pages of 6, left from option 0 gives scroll -6 and
        // coord -5. This makes them 5 and 7, and the rounding below turns the scroll into 6.
        it.scroll += last;
        it.coord += last + it.width - 1;
    } else if (sideways && it.scroll > last) {
        it.scroll = last - it.scroll;
        it.coord -= last + it.width - 1;
    }
    // Rounds the scroll up to a multiple of the row, or of the height in a single column. std::max
    // keeps the divisor from being 0.
    const int step = std::max(1, it.width > 1 ? it.width : it.height);
    it.scroll = (std::clamp(it.scroll, 0, std::max(0, last)) + step - 1) / step * step;
}

void obj_custommenu::choose() {
    // These results last for one step, so a screen has to look at them right after it. quit_now
    // isn't cleared, since step() destroys the object once it is set.
    confirm_moved = confirm_custom = cancel_press = false;
    const bool ready = buffer1 <= 0 && buffer2 <= 0;
    if (button1_p() && ready) {
        Option* option = now().here();
        if (option && option->selectable) {
            snd_play(snd_menu_select);
            option->selected = true;
            // Falls to 1 at the end of this step and to 0 after the next, so confirm and cancel
            // are blocked for one step.
            buffer1 = 2;
            if (option->effect == grid::advance && menu + 1 < static_cast<int>(menus.size())) {
                menu++;
                confirm_moved = true;
            }
            confirm_custom = option->effect == grid::custom;
            cancel_press = option->effect == grid::cancel;
        } else {
            snd_play(snd_refuse);
        }
    }
    // The locks are read afresh instead of through `ready`: an accepted confirm has just set
    // buffer1 and wins over a cancel in the same frame. A refused one sets nothing and lets the
    // cancel through.
    if (button2_p() && buffer1 <= 0 && buffer2 <= 0) {
        cancel_press = true;
        snd_play(snd_menu_move);
    }
    if (cancel_press) {
        buffer2 = 2;
        if (--menu < 0) {
            // Keeps the index valid for now() after the first menu has been cancelled.
            menu = 0;
            quit_now = true;
        } else if (Option* option = now().here()) {
            option->selected = false;
        }
    }
}

// --- Pictures ---------------------------------------------------------------------------------------------------------------------

void obj_custommenu::draw() {
    const draw::Keep keep;
    for (int i = 0; i < static_cast<int>(menus.size()); i++) {
        const grid::Shown shown = in(i).shown;
        if (shown == grid::always || (shown == grid::while_current ? menu == i : menu >= i)) draw_menu(i);
    }
    if (const Option* option = now().here()) {
        // Halves the distance each frame and jumps once it is below 4: 40, 20, 10, 5, 2.5, 0.
        const auto glide = [](double& at, double to) { at = std::abs(to - at) / 2 < 2 ? to : (at + to) / 2; };
        glide(heartX, option->x);
        glide(heartY, option->y);
        draw::sprite(menuSprite, 0, heartX, heartY + 8);
    }
    siner++;
}

void obj_custommenu::draw_menu(int which) {
    Menu& it = in(which);
    const bool current = menu == which;
    const int end = std::min(it.scroll + it.page_size, it.last() + 1);
    if (it.box) {
        menu::fill(it.x1, it.y1, it.x2, it.y2, colour::white);
        menu::fill(it.x1 + 4, it.y1 + 4, it.x2 - 4, it.y2 - 4, colour::black);
        // `end` is one past the last visible option, so `end <= last()` means that more follow.
        if (current) draw_arrows(it, end <= it.last());
    }
    scr_loc_set_draw_font(it.font);
    for (const grid::Header& header : it.headers) {
        draw::state().colour = header.colour;
        draw::text(camerax() + header.x, cameray() + header.y, string_hash_to_newline_ex(header.text));
    }
    if (const Option* option = it.here(); current && option && !option->top_comment.empty()) draw_description(option->top_comment);

    // Set again, because writing the description may have changed the font.
    scr_loc_set_draw_font(it.font);
    for (int i = it.scroll; i < end; i++) {
        Option& option = it.options[static_cast<std::size_t>(i)];
        const int shown = i - it.scroll;
        if (!it.own_places) {
            option.x = it.x + shown % it.width * it.spacing_x;
            option.y = it.y + shown / it.width * it.spacing_y;
        }
        // An unselectable option stays grey even under the heart.
        draw::state().colour = !current             ? (option.selected ? colour::yellow : colour::grey)
                               : !option.selectable ? colour::grey
                               : i == it.coord      ? colour::yellow
                                                    : colour::white;
        const double x = option.x + it.text_x, y = option.y + it.text_y;
        draw::text(x, y, string_hash_to_newline_ex(option.text), {.xscale = scale(it.text_width, option.text)});
        for (const grid::Comment& comment : option.comments) {
            draw::state().colour = comment.colour;
            draw::text(x + comment.x, y + comment.y, comment.text, {.xscale = scale(comment.width, comment.text)});
        }
    }
}

// Draws bobbing arrows at the edges where the page can be turned.
void obj_custommenu::draw_arrows(const Menu& it, bool more) {
    const double bob = 2 * std::round(std::sin(siner / 6.0)), x = (it.x1 + it.x2) / 2, y = (it.y1 + it.y2) / 2;
    const auto arrow = [](double x, double y, double yscale, double angle) {
        draw::sprite(spr_custommenu_arrow, 0, camerax() + x, cameray() + y, {2, 2 * yscale, angle});
    };
    if (it.vertical == grid::turn_page && more) arrow(x, it.y2 + bob, 1, 0);
    if (it.vertical == grid::turn_page && it.scroll > 0) arrow(x, it.y1 - bob, -1, 0);
    // Sideways, turning goes around at both ends, so both arrows are shown on every page. Up and
    // down, an arrow needs a page in its direction.
    if (it.horizontal != grid::turn_page) return;
    arrow(it.x1 + bob, y, 1, 270);
    arrow(it.x2 - bob, y, -1, 270);
}

void obj_custommenu::draw_description(const std::string& text) const {
    menu::fill(-10, -10, 700, 120, colour::black);
    const double moved = is_english() ? 0 : 36;
    menu::write(display_buttons ? 18 - moved : 20, 20, text);
    // The buttons lie at fixed places over the line of text, so the text itself has to leave gaps
    // for them.
    if (!display_buttons) return;
    menu::picture(scr_getbuttonsprite(global::input_g[button::confirm]), 0, 20, 22);
    menu::picture(scr_getbuttonsprite(global::input_g[button::cancel]), 0, is_english() ? 190 : 150, 22);
}
