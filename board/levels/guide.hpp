// The friends' tips. When the player hasn't found a new screen for a while, they tell where the way goes on.
//
//     struct obj_b1guide : Object<obj_b1guide, BoardGuide> {
//         const Tip* current_tip() const override { return has_all_keys() ? &pyramid : nullptr; }    // nullptr: no tip
//     };
//
// A tip has to be true on every screen. If the party hasn't seen a place yet (`has_seen({3, 11})`), the friends speak of it as of an unknown one.
// The guide can be placed anywhere on the map: put obj_b1guide 0 0
#pragma once

#include <set>

#include "board/piece.hpp"
#include "core/language.hpp"

struct obj_couchwriter;

struct BoardGuide : Object<BoardGuide, obj_board_parent> {
    struct Tip {
        std::string_view who;
        Text text;
        bool is_news = false;  // the first time, it is given after two seconds
    };
    using Screen = std::pair<long, long>;  // column and row, as the map's text numbers them
    void draw() override {}
    void screen_shown() override;
    void step() override;

protected:
    virtual const Tip* current_tip() const { return nullptr; }
    bool has_seen(Screen it) const { return seen.contains(it); }
    Screen here;
    Ref<obj_mainchara_board> rova;

private:
    void hide_tip();
    std::set<Screen> seen;
    std::set<const Tip*> old_news;
    Ref<obj_couchwriter> bubble;
    const Tip* last = nullptr;
    int waited = 0;  // frames
    bool has_news = false;
};
