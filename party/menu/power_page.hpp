#pragma once

#include "party/menu/page.hpp"

// POWER: how strong everybody is, and which spells they know. This chapter has none that can be cast from here.
class PowerPage : public MenuPage {
public:
    void open() override;
    bool step() override;
    void draw() const override;
    std::string about() const override;

private:
    bool choose_member();
    void read_spells();
    void draw_stats() const;
    void draw_spells() const;
    int character() const;

    bool reads_spells = false;
    int member = 0;
    int spell = 0;
    bool dog = false;  // it sleeps on Rova's page, now and then
};
