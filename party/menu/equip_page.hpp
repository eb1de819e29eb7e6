#pragma once

#include "party/equipment.hpp"
#include "party/menu/held_key.hpp"
#include "party/menu/page.hpp"

// EQUIP: what the members wear, and what they could wear instead.
class EquipPage : public MenuPage {
public:
    void open() override;
    bool step() override;
    void draw() const override;
    std::string about() const override;

private:
    enum Stage { members, slots, list };
    struct Window {     // the visible part of a list
        int at = 0;     // the selected row
        int first = 0;  // the first visible row
    };

    bool choose_member();
    void choose_slot();
    void choose_gear();
    void scroll();
    void put_on();

    int character() const;
    Gear worn(int in_slot) const;
    bool for_weapons() const { return slot == 0; }
    Window& window() { return for_weapons() ? weapons : armors; }
    const Window& window() const { return for_weapons() ? weapons : armors; }
    Gear carried(int place) const;

    void draw_worn() const;
    void draw_list() const;
    void draw_stats() const;

    Stage stage = members;
    int member = 0;
    int slot = 0;  // the weapon, then two armours
    Window weapons, armors;
    HeldKey up, down;
};
