// A chain of menus. Each is a grid of texts with a heart at the selected one.
//
// A screen derives from it: it fills `menus` in its first step, lets the parent's `step` read the keys, then looks at the results (`confirm_custom`,
// `cancel_press` ...). The positions of options are in the room, those of boxes and headers on the screen.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "core/language.hpp"
#include "engine/object.hpp"

namespace grid {

enum Effect { advance, custom, cancel };            // what confirm does
enum Edge { stop, wrap, turn_page };                // what happens beyond the last row or column
enum Shown { always, while_current, from_now_on };  // `from_now_on`: while this menu or a later one is current

// 0: unchanged. Below 5: a scale. From 5 on: the maximum width in pixels; longer text is squeezed, to half its width at most.
using Width = double;

struct Comment {
    std::string text{};
    Colour colour = colour::grey;
    Width width = 0;
    double x = 100, y = 100;  // offset from the option's text
};

struct Option {
    std::string text;
    bool selectable = true;
    Effect effect = advance;
    std::vector<Comment> comments{};
    std::string top_comment{};  // shown at the top of the screen while the heart is here
    bool selected = false;      // chosen, which is visible while another menu is current
    double x = 0, y = 0;        // in the room
};

struct Header {
    std::string text;
    double x, y;
    Colour colour = colour::white;
};

struct Menu {
    std::vector<Option> options{};
    int width = 1, height = 6;  // of a page, in options
    int page_size = 6;
    int scroll_add = 6;  // options by which it scrolls: a page or a row
    Edge horizontal = stop, vertical = stop;
    double x = 0, y = 0;  // the first option, in the room
    double spacing_x = 100, spacing_y = 40;
    double text_x = 30, text_y = 0;  // from the option to its text
    Width text_width = 0;
    std::string font = "mainbig";
    bool box = true;
    double x1 = 0, y1 = 0, x2 = 0, y2 = 0;
    std::vector<Header> headers{};
    Shown shown = from_now_on;
    bool own_places = false;     // true: the options stay where the screen has put them
    int held_before_repeat = 8;  // frames; below 0: a held key moves once

    int coord = 0;   // the option with the heart
    int scroll = 0;  // the first visible option
    int last() const { return static_cast<int>(options.size()) - 1; }
    int page() const { return scroll / std::max(1, page_size) + 1; }
    int pages() const { return (last() + page_size) / std::max(1, page_size); }
    Option* here() { return coord >= 0 && coord <= last() ? &options[static_cast<std::size_t>(coord)] : nullptr; }
    const Option* here() const { return const_cast<Menu*>(this)->here(); }
};

}  // namespace grid

struct obj_custommenu : Object<obj_custommenu> {
    std::vector<grid::Menu> menus;
    int menu = 0;  // index of the current one
    Sprite menuSprite;
    bool display_buttons = false;  // true: the description shows the gamepad's confirm and cancel
    FIELDS(menu, display_buttons)

    // The results of this frame's presses.
    bool confirm_moved = false, confirm_custom = false, cancel_press = false, quit_now = false;

    void create() override;
    void step() override;
    void draw() override;
    void scr_custommenu_optionxy();  // puts the options into their rows

protected:
    grid::Menu& now() { return menus[static_cast<std::size_t>(menu)]; }
    grid::Menu& in(int which) { return menus[static_cast<std::size_t>(which)]; }
    double heartX = 0, heartY = 0;

private:
    void move();
    void turn_page(int way, bool sideways);
    void choose();
    void draw_menu(int which);
    void draw_arrows(const grid::Menu&, bool more);
    void draw_description(const std::string&) const;

    int reminteract = 0;           // the player's state, kept while the menu exists
    int buffer1 = 0, buffer2 = 0;  // frames left in which confirm and cancel do nothing, after a confirm and a cancel
    std::array<int, 4> held{};     // frames for which each direction is held
    int scrolltimer = 0, siner = 0;
};
