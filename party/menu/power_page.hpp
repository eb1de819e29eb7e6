#pragma once

#include "party/menu/page.hpp"
#include "party/spells.hpp"

// POWER: the members' values and spells. Spells that work outside of battles can be cast from here while there are enough TP.
class PowerPage : public MenuPage {
public:
    void open() override;
    bool step() override;
    void draw() const override;
    std::string about() const override;

private:
    bool choose_member();
    void read_spells();
    void choose_target();
    Spell chosen() const;
    void draw_stats() const;
    void draw_spells() const;
    int character() const;

    enum { members, spells, targets } stage = members;
    int member = 0, target = 0;
    int spell = 0;
    bool dog = false;  // true: a dog sleeps on Rova's page
};
