// The menu of the dark world, and the party's panel when something else wants it on the screen.
#pragma once

#include <array>
#include <string>

#include "overworld/menu_of_world.hpp"
#include "party/menu/config_page.hpp"
#include "party/menu/equip_page.hpp"
#include "party/menu/item_page.hpp"
#include "party/menu/power_page.hpp"

inline constexpr int menu_open = 5;  // global::interact

struct obj_darkcontroller : Object<obj_darkcontroller, obj_menu_of_world> {
    int charcon = 0;                    // 1: the party's panel shall be seen
    std::array<std::string, 3> remark;  // what somebody says under their box
    std::string said_above;             // in place of the top bar
    int at = 0;                         // of the top bar
    bool is_hidden = false;             // by a battle that has no place for it
    FIELDS(charcon, remark, said_above, at)

    obj_darkcontroller();
    void step() override;
    void draw() override;

    void say(int slot, const std::string& text);

private:
    void choose_page();
    void close();
    void slide();
    void draw_top_bar() const;
    void draw_remarks();
    MenuPage& page() { return *pages[static_cast<std::size_t>(opened)]; }
    bool seen() const { return panel > 0; }

    ItemPage items;
    EquipPage equipment;
    PowerPage powers;
    ConfigPage config;
    const std::array<MenuPage*, 4> pages{&items, &equipment, &powers, &config};

    bool running = false;
    int opened = -1;                           // the page; -1: the top bar
    double bar = 0, panel = 0;                 // how far they have slid in
    int remarks_age = 0;                       // frames
    std::array<std::string, 3> older_remarks;  // seen for one frame more
};

void scr_closemenu();  // the player isn't free yet: that is up to whoever closes it

// A short remark under the box of a member. One that is made in a later frame takes the place of all.
void scr_itemcomment(int slot, const std::string& text);
