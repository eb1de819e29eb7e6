// The menu of the dark world. It also draws the party's panel when other objects ask for it (`charcon`).
#pragma once

#include <array>
#include <string>

#include "overworld/menu_of_world.hpp"
#include "party/menu/config_page.hpp"
#include "party/menu/equip_page.hpp"
#include "party/menu/item_page.hpp"
#include "party/menu/power_page.hpp"

struct obj_darkcontroller : Object<obj_darkcontroller, obj_menu_of_world> {
    int charcon = 0;                    // 1: the party's panel is visible
    std::array<std::string, 3> remark;  // the members' remarks below their boxes
    std::string top_text;               // replaces the top bar
    int at = 0;                         // selected entry of the top bar
    bool is_hidden = false;             // true: a battle has no room for it
    FIELDS(charcon, remark, top_text, at)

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
    int opened = -1;                           // index of the open page; -1: the top bar
    double bar = 0, panel = 0;                 // pixels by which they have slid in
    int remarks_age = 0;                       // frames
    std::array<std::string, 3> older_remarks;  // visible for one more frame
};

void scr_closemenu();  // doesn't free the player: the caller has to do so

// Shows a short remark below a member's box. It replaces all remarks of earlier frames.
void scr_itemcomment(int slot, const std::string& text);
