// Friends remember the way. Who has come to nothing new for a while hears where it goes on.
//
//     struct obj_b1guide : Object<obj_b1guide, BoardGuide> {
//         const Tip* way_on() const override { return has_all_keys() ? &pyramid : nullptr; }    // nullptr: nobody knows, or needs to
//     };
//
// What they say is true from wherever one stands, and of a place that nobody has seen yet (`has_seen({3, 11})`) they speak as of one.
// The map lays it anywhere: put obj_b1guide 0 0
#pragma once

#include <set>

#include "board/piece.hpp"
#include "core/language.hpp"

struct obj_couchwriter;

struct BoardGuide : Object<BoardGuide, obj_board_parent> {
    struct Tip {
        std::string_view who;
        Text text;
        bool is_news = false;  // the first time it is said at once, also to those who aren't lost
    };
    using Screen = std::pair<long, long>;  // column and row, as the map's text numbers them
    void draw() override {}
    void screen_shown() override;
    void step() override;

protected:
    virtual const Tip* way_on() const { return nullptr; }
    bool has_seen(Screen it) const { return seen.contains(it); }
    Screen here;
    Ref<obj_mainchara_board> rova;

private:
    void make_room();
    std::set<Screen> seen;
    std::set<const Tip*> old_news;
    Ref<obj_couchwriter> bubble;
    const Tip* last = nullptr;
    int waited = 0;  // frames
    bool has_news = false;
};
