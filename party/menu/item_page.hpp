#pragma once

#include <array>

#include "party/menu/page.hpp"

// ITEM: to use things, to throw them away, to use key items.
class ItemPage : public MenuPage {
public:
    void open() override;
    bool step() override;
    void draw() const override;
    std::string about() const override;

private:
    enum Mode { use, toss, key };
    enum Stage { modes, things, targets, sure };

    bool choose_mode();
    void choose_thing();
    void choose_target();
    void ask_whether_sure();

    void use_thing();
    void toss_thing();
    void back_to_things();
    int thing_at(int place) const;  // of the list that the mode shows
    std::string name_at(int place) const;

    int mode = use;
    Stage stage = modes;
    int thing = 0;               // selected place in the list
    std::array<int, 2> marks{};  // last selected place in the bag, and among the key items
    int member = 0;              // party slot of the member that got the last item
};
