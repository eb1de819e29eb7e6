// The light world's menu: ITEM, STAT and PHONE.
#pragma once

#include <array>

#include "overworld/menu_of_world.hpp"

namespace global {
extern std::array<int, 10> menucoord;  // the selected row of each obj_overworldc::Page
}

inline constexpr int talk_about_junk = 10;  // the talk about throwing away the ball of junk: scenery/ball_of_junk.cpp

struct obj_overworldc : Object<obj_overworldc, obj_menu_of_world> {
    enum Page { top, items, item_actions, stat, phone };
    Page page = top;
    int threebuffer = 0;  // frames in which keys are ignored
    FIELDS(page, threebuffer)

    obj_overworldc();
    void step() override;
    void draw() override;

private:
    void open();
    void close();
    void turn_to(Page);
    void confirm();
    int entries() const;
    void use_item();
    void throw_away();
    void call();
    void let_speak();
    bool is_open = false;
    int item_action = 0;
};
