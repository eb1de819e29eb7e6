/*
 * Runs the menu as one object that steps the open page or, when none is open, the row of tabs, and
 * slides the black bars in and out. `opened` decides who gets the keys: choose_page() sets it and
 * opens the page, and a page gives control back by returning false from its step(). Pages and tabs
 * share the locks in MenuPage::buffers, so that one press isn't taken twice, and the locks pass
 * after the keys have been read. Remarks come in through say() and age in draw_remarks(), so their
 * time counts drawn frames.
 */
#include "party/menu/field_menu.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/party.hpp"
#include "flags/show.hpp"
#include "overworld/walking/player.hpp"
#include "party/duvor.hpp"
#include "party/menu/drawing.hpp"
#include "party/panel.hpp"
#include "pictures/lettering.hpp"
#include "pictures/menu.hpp"
#include "sounds/menu.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {

constexpr double bar_height = 80, panel_height = 60;

constexpr struct {
    Sprite tab;
    int caption;  // picture of the words beside the tabs
} tabs[] = {{spr_dmenu_tab_item, 0}, {spr_dmenu_tab_equip, 1}, {spr_dmenu_tab_power, 3}, {spr_dmenu_tab_config, 4}};
constexpr double caption_x = 12, first_tab_x = 120, tab_distance = 100, purse_x = 520, purse_width = 112;
enum { lit, dim, framed };  // pictures of a tab

constexpr int remark_clear = 51, remark_fades = 10;  // frames
constexpr double remark_y = 460;

// Fast at first, then slower.
double slide_in(double at, double goal) {
    const double gap = goal - at;
    // From 0 to 60 the values are 30, 42, 49, 53, 56, 58, 59, 60. The last pixel is a jump,
    // because std::round(1 / 2.5) is 0 and the slide would never arrive.
    return gap <= 1 ? goal : at + (gap > 40 ? 30 : std::round(gap / 2.5));
}
double slide_out(double at, double fast_below) {
    if (at <= 0) return 0;
    // With `fast_below` 40 the panel goes 60, 36, 6, -24, 0. It may be below 0 for a frame, which
    // seen() treats as closed.
    return at - (at >= fast_below ? std::round(at / 2.5) : 30);
}

}  // namespace

bool MenuPage::move(int& at, int count, bool back, bool forth) {
    if (back == forth) return false;
    // Going back adds count - 1 to keep the remainder from turning negative: with 4 entries, 0
    // becomes 3. `count` must not be 0 here.
    at = (at + (forth ? 1 : count - 1)) % count;
    snd_play(snd_menu_move);
    return true;
}
// The range is tested before move(), so the selection stops at both ends, and an empty list with
// `at` 0 never reaches the remainder.
bool MenuPage::move_within(int& at, int count, bool back, bool forth) { return (forth ? at < count - 1 : at > 0) && move(at, count, back, forth); }
bool MenuPage::confirms_silently(int lock) {
    // A lock of 0 still blocks the press; the button is free only below 0.
    if (!button1_p() || buffers.onebuffer >= 0) return false;
    buffers.onebuffer = lock;
    return true;
}
bool MenuPage::confirms(int lock) {
    if (!confirms_silently(lock)) return false;
    snd_play(snd_menu_select);
    return true;
}
bool MenuPage::cancels() {
    if (!button2_p() || buffers.twobuffer >= 0) return false;
    buffers.twobuffer = lock_frames;
    snd_play(snd_menu_cancel);
    return true;
}

static const MenuOfWorld itself{1, type_of<obj_darkcontroller>()};

obj_darkcontroller::obj_darkcontroller() {
    depth = layer::menu;  // in front of the room, behind texts and fades
    MenuPage::buffers = {};
    select_member(-1);  // a battle may have left another picture of a head
}

void obj_darkcontroller::step() {
    if (global::interact == player_is::in_the_menu) {
        if (!running) {  // this frame's press has opened it
            opened = -1;
            // choose_page() runs further down in this same frame. Without the lock, the press of
            // button 3 that opened the menu could close it at once.
            MenuPage::buffers.threebuffer = MenuPage::lock_frames;
        }
        charcon = 1;
        if (opened >= 0 && !page().step()) {
            opened = -1;
            select_member(-1);
        }
        // Also runs in the frame in which a page has closed. If the page left through cancels(),
        // button 2 is locked by now, so the same press doesn't close the menu too.
        if (opened < 0) choose_page();
    } else if (running) {
        // Happens for one frame only, as `running` turns false below. After that, other objects
        // can set charcon themselves.
        charcon = 0;  // something in the room has taken over the player
    }
    running = global::interact == player_is::in_the_menu;
    if ((global::interact == player_is::held || global::interact == player_is::using_an_item) && d_ex()) charcon = 0;  // a text box needs the room
    // Keeps its value once the menu has closed, so a page's text slides out with the bar instead
    // of giving way to the tabs.
    if (running) top_text = opened >= 0 ? page().about() : "";
    if (global::interact == player_is::using_an_item && !d_ex()) free_player(*this);
    slide();
    MenuPage::buffers.pass();
    update_duvor();
}

void obj_darkcontroller::choose_page() {
    const int count = static_cast<int>(std::size(tabs));
    const MenuBuffers& buffers = MenuPage::buffers;
    MenuPage::move(at, count, left_p(), right_p());
    if (buffers.twobuffer < 0 && MenuPage::confirms()) {
        opened = at;
        page().open();
    } else if ((button2_p() && buffers.twobuffer < 0) || (button3_p() && buffers.threebuffer < 0)) {
        close();
    }
}

void obj_darkcontroller::close() {
    scr_closemenu();
    free_player(*this);
    if (const Ref<obj_mainchara> player = the<obj_mainchara>()) player->twobuffer = player->threebuffer = 2;  // the same press shouldn't open the menu again
}

void obj_darkcontroller::slide() {
    panel = charcon ? slide_in(panel, panel_height) : slide_out(panel, 40);
    // The bar comes in only for the menu itself. When another object has set charcon, the panel
    // appears alone.
    if (!charcon) bar = slide_out(bar, 80);
    else if (running) bar = slide_in(bar, bar_height);
}

void obj_darkcontroller::draw() {
    if (!seen() || is_hidden) return;
    menu::fill(-10, -10, 650, bar, colour::black);
    menu::fill(-10, 480 - panel - 3, 650, 500, colour::black);
    draw_party_panel(480 - panel);
    if (top_text.empty()) draw_top_bar();
    else menu::write(20, bar - 70, top_text);
    if (running && opened >= 0) page().draw();
    draw_remarks();
}

void obj_darkcontroller::draw_top_bar() const {
    const double y = bar - 60;
    menu::picture(scr_loc_get_sprite("spr_darkmenudesc"), tabs[at].caption, caption_x, y + 4);
    for (int i = 0; i < static_cast<int>(std::size(tabs)); i++)
        menu::picture(tabs[i].tab, opened == i ? framed : at == i ? lit : dim, first_tab_x + tab_distance * i, y);
    const double points = global::flag[flag_points];
    const double purse_y = y + (points > 0 ? 3 : 10);
    menu::write_within(purse_x, purse_y, purse_width, stringsetsubloc("D$ ~1", "menu_money", global::gold));
    if (points > 0) menu::write_within(purse_x, purse_y + 28, purse_width, stringsetsubloc("PTs ~1", "menu_points", points));
}

void obj_darkcontroller::say(int slot, const std::string& text) {
    // Age 0 means that nothing has been drawn since the last remark, so a second member's remark
    // in the same frame joins the first. Later, the old remarks make way even if the party is
    // silent.
    if (remarks_age > 0) older_remarks = std::exchange(remark, {});
    if (remarks_age > remark_clear) older_remarks = {};  // fading remarks would light up again
    remarks_age = 0;
    if (global::flag[flag_silent_party] != 1) remark[static_cast<std::size_t>(slot)] = text;
}

void obj_darkcontroller::draw_remarks() {
    if (!running || ++remarks_age > remark_clear + remark_fades) remark = {};
    const draw::Keep keep;
    scr_loc_set_draw_font("main");
    // Full up to age 51, 0.5 at 56 and 0 at 61; at 62 the texts are dropped.
    draw::state().alpha = std::min(1.0, 1 - static_cast<double>(remarks_age - remark_clear) / remark_fades);
    for (const auto& said : {std::exchange(older_remarks, {}), remark})
        for (int slot = 0; slot < 3; slot++) draw::text(camerax() + scr_charbox_x(slot), cameray() + remark_y, said[static_cast<std::size_t>(slot)]);
}

void scr_closemenu() {
    select_member(-1);
    // The controller lives on: with charcon 0, slide() moves panel and bar out over the next
    // frames.
    if (const Ref<obj_darkcontroller> menu = the<obj_darkcontroller>()) menu->charcon = 0;
}

void scr_itemcomment(int slot, const std::string& text) {
    if (const Ref<obj_darkcontroller> menu = the<obj_darkcontroller>()) menu->say(slot, text);
}
