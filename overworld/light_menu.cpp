/*
 * Runs and draws the menu of the light world. step() opens it when global::interact says so, moves
 * the cursor of the current page and passes the confirm key to confirm(), which turns the page,
 * uses or drops an item, or makes a call. Actions that start a talk end in let_speak(): the menu
 * disappears, but the player stays held until step() finds that the talk is over. draw() only
 * reads this state and shows the boxes that belong to the page.
 */
#include "overworld/light_menu.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "overworld/walking/player.hpp"
#include "party/lightitems.hpp"
#include "party/party.hpp"
#include "pictures/menu.hpp"
#include "sounds/answers.hpp"
#include "sounds/items.hpp"
#include "sounds/menu.hpp"
#include "text/captions.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace global {
// The cursor of each page, with the Page as index. The choice between use, info and drop is kept
// in item_action instead.
std::array<int, 10> menucoord{};
GLOBALS(menucoord)
}  // namespace global

namespace {

enum { use, info, drop };     // item_action
// entries() counts just as many places, so the cursor can't leave the rows that are drawn.
constexpr int list_rows = 8;  // rows for items and for phone numbers
constexpr double line = 16;

struct Box {
    double left, top, width, height;
};
// In pixels of the view. write() also takes its limit from `list`: text may reach 94 + 173 - 8 =
// 259, so a name that begins at 116 has 143 pixels.
constexpr Box about_rova{16, 26, 71, 60}, choice{16, 89, 71, 66}, list{94, 26, 173, 181};

// Draws a white area and a smaller black one on it, which leaves a border of 3 pixels. The corners
// are the outermost pixels, hence the -1: about_rova covers 16 to 86 across, and its black part 19
// to 83.
void put_box(const Box& box) {
    constexpr double border = 3;
    const double left = camerax() + box.left, top = cameray() + box.top;
    draw::state().colour = colour::white;
    draw::rectangle(left, top, left + box.width - 1, top + box.height - 1);
    draw::state().colour = colour::black;
    draw::rectangle(left + border, top + border, left + box.width - 1 - border, top + box.height - 1 - border);
    draw::state().colour = colour::white;
}
// Text that is too long for the box is squeezed.
void write(double x, double y, const std::string& text) { draw_text_width(camerax() + x, cameray() + y, text, list.left + list.width - 8 - x); }
void heart(double x, double y) { draw::sprite(spr_heart_small, 0, camerax() + x, cameray() + y); }

const Talk thrown_away = {"lightmenu_thrown", {"* The ~1 was thrown away."}};

std::string whole(double number) { return fmt::format("{:.0f}", number); }

}  // namespace

static const MenuOfWorld itself{0, type_of<obj_overworldc>()};

obj_overworldc::obj_overworldc() { depth = layer::before_texts - 100; }

void obj_overworldc::open() {
    is_open = true;
    // step() lets two frames pass, the opening one included, before it reads keys. The press that
    // opened the menu thus can't also choose something.
    threebuffer = 2;
    // All cursors go back to 0, so none can point past the end of a list that became shorter since
    // the last time.
    global::menucoord = {};
    page = top;
    snd_play(snd_menu_move);
}

void obj_overworldc::close() {
    is_open = false;
    free_player(*this);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    player->onebuffer = player->twobuffer = player->threebuffer = 2;
}

// Closes the menu for a talk. The player is free after it.
void obj_overworldc::let_speak() {
    // Frees nobody by itself: with this reason for the hold, step() lets the player go once no
    // text box exists.
    is_open = false;
    hold_player(*this, player_is::using_an_item);
}

// The number of places the cursor can take on the current page. For items and phone numbers it
// counts the filled places, which must therefore come first without gaps: with two of them, the
// cursor reaches places 0 and 1. The stat page counts as 1, so that it can be opened.
int obj_overworldc::entries() const {
    const auto used = [](const auto& places) {
        return static_cast<int>(std::count_if(places.begin(), places.begin() + list_rows, [](int id) { return id != 0; }));
    };
    return page == top || page == item_actions ? 3 : page == items ? used(global::litem) : page == phone ? used(global::phone) : 1;
}

void obj_overworldc::turn_to(Page next) {
    // The page has to change first, because entries() looks at the current one. If the new page
    // turns out empty, the old one returns with the sound of refusal.
    const Page before = std::exchange(page, next);
    if (entries() > 0) return void(snd_play(snd_menu_select));
    page = before;
    snd_play(snd_refuse);
}

void obj_overworldc::step() {
    // The end of a talk that let_speak() began. This must come before the test below, which leaves
    // the method whenever the menu isn't in use.
    if (global::interact == player_is::using_an_item && !d_ex()) {
        free_player(*this);
        the<obj_mainchara>()->onebuffer = 5;
    }
    if (global::interact != player_is::in_the_menu) return;
    if (!is_open) open();
    if (threebuffer-- > 0) return;

    // A reference, so the step below changes the right cursor. The actions need one of their own,
    // since menucoord[items] must go on naming the chosen item.
    int& at = page == item_actions ? item_action : global::menucoord[static_cast<std::size_t>(page)];
    // Opposite keys cancel each other out. The cursor doesn't wrap: at 2 of 3 entries, another
    // step down would give 3 and is ignored.
    const int step = page == item_actions ? right_p() - left_p() : down_p() - up_p();
    if (step != 0 && at + step >= 0 && at + step < entries()) {
        at += step;
        snd_play(snd_menu_move);
    }
    if (button1_p()) return confirm();
    if (button3_p()) return close();
    if (!button2_p()) return;
    if (page == top) return close();
    // Goes back by one page: from the actions to the items, from any other list to the top.
    page = page == item_actions ? items : top;
    snd_play(snd_menu_move);
}

void obj_overworldc::confirm() {
    if (page == top) {
        // In the order in which draw() writes the three choices.
        constexpr Page pages[] = {items, stat, phone};
        turn_to(pages[global::menucoord[top]]);
    } else if (page == items) {
        // The action always starts at "use", whatever was chosen for the previous item.
        item_action = use;
        turn_to(item_actions);
    } else if (page == item_actions) {
        use_item();
    } else if (page == phone) {
        call();
    }
}

void obj_overworldc::use_item() {
    // The id is copied, since using an item may change the list.
    const int place = global::menucoord[items], id = global::litem[static_cast<std::size_t>(place)];
    if (item_action == drop) return throw_away();
    if (item_action == use) scr_litemuseb(place, id);
    if (item_action == info) {
        scr_litemdesc(id);
        d_make();
    }
    // Whether a text box appeared decides what happens: with one the menu gives way to it, without
    // one it stays open at the same item.
    if (d_ex()) let_speak();
    else snd_play(snd_refuse);  // nothing can be done with it
}

void obj_overworldc::throw_away() {
    const int place = global::menucoord[items], id = global::litem[static_cast<std::size_t>(place)];
    // Nothing is removed from the list here, and the sound of discarding isn't played.
    if (id == light::ball_of_junk) {  // it has a talk of its own
        scr_text(talk_about_junk);
        d_make();
    } else {
        say(thrown_away, {light_item_name(id)});
        // Removes by place, not by id, so a second item of the same kind stays.
        scr_litemshift(place);
        snd_play(snd_discard);
    }
    let_speak();
}

void obj_overworldc::call() {
    const int place = global::menucoord[phone];
    // Phone numbers go through the same function as items. No test for a text box is needed: if
    // none appears, the next step() frees the player.
    scr_litemuseb(place, global::phone[static_cast<std::size_t>(place)]);
    let_speak();
}

void obj_overworldc::draw() {
    if (!is_open) return;
    const draw::Keep keep;
    scr_loc_set_draw_font("main");

    put_box(about_rova);
    write(23, 31, global::lcharname);
    scr_loc_set_draw_font("small");
    write(23, 47, stringsetsubloc("LV  ~1", "lightmenu_lv", whole(global::llv)));
    write(23, 58, stringsetsubloc("HP  ~1/~2", "lightmenu_hp", whole(global::lhp), whole(global::lmaxhp)));
    write(23, 69, stringsetsubloc("$   ~1", "lightmenu_money", whole(global::lgold)));

    scr_loc_set_draw_font("main");
    put_box(choice);
    const std::string choices[] = {stringsetloc("ITEM", "lightmenu_item"), stringsetloc("STAT", "lightmenu_stat"), stringsetloc("PHONE", "lightmenu_phone")};
    for (int i = 0; i < 3; i++) write(42, 96 + 18 * i, choices[i]);
    // The top page has only the two boxes on the left, so drawing ends here.
    if (page == top) return heart(28, 100 + 18 * global::menucoord[top]);

    put_box(list);
    // Draws all eight rows, 16 pixels apart. While an action is being chosen, the item's row turns
    // yellow and the heart moves to the actions below. Row 3 is at 38 + 48 = 86, and its heart 4
    // pixels lower.
    const auto rows = [&](auto name, int at) {
        for (int i = 0; i < list_rows; i++) {
            draw::state().colour = page == item_actions && i == at ? colour::yellow : colour::white;
            write(116, 38 + line * i, name(static_cast<std::size_t>(i)));
        }
        draw::state().colour = colour::white;
        if (page != item_actions) heart(102, 42 + line * at);
    };
    if (page == phone) return rows([](std::size_t i) { return phone_name(global::phone[i]); }, global::menucoord[phone]);
    if (page == stat) {
        write(108, 38, fmt::format("\"{}\"", global::lcharname));
        write(108, 70, stringsetsubloc("LV  ~1", "lightmenu_lv", whole(global::llv)));
        write(108, 86, stringsetsubloc("HP  ~1 / ~2", "lightmenu_stat_hp", whole(global::lhp), whole(global::lmaxhp)));
        write(108, 110, stringsetsubloc("AT  ~1 (~2)", "lightmenu_at", whole(global::lat), whole(global::lwstrength)));
        write(108, 126, stringsetsubloc("DF  ~1 (~2)", "lightmenu_df", whole(global::ldf), whole(global::ladef)));
        write(108, 146, stringsetsubloc("WEAPON  ~1", "lightmenu_weapon", light_item_name(global::lweapon)));
        write(108, 162, stringsetsubloc("ARMOR   ~1", "lightmenu_armor", light_item_name(global::larmor)));
        write(108, 182, stringsetsubloc("MONEY   ~1", "lightmenu_stat_money", whole(global::lgold)));
        return;
    }
    // Only the items and their actions get this far. The actions are visible on both pages, but
    // the heart stands beside them only on the second.
    rows([](std::size_t i) { return light_item_name(global::litem[i]); }, global::menucoord[items]);
    const std::string names[] = {stringsetloc("USE", "lightmenu_use"), stringsetloc("INFO", "lightmenu_info"), stringsetloc("DROP", "lightmenu_drop")};
    for (int i = 0; i < 3; i++) write(116 + 50 * i, 180, names[i]);
    if (page == item_actions) heart(104 + 50 * item_action, 184);
}
