// Friends remember the way. Who has come to nothing new for a while hears where it goes on.
//
//     struct obj_b1guide : Object<obj_b1guide, BoardGuide> {
//         const Tip* way_on() const override { return has_all_keys() ? &pyramid : nullptr; }    // nullptr: nobody knows, or needs to
//     };
//
// The map lays it anywhere: put obj_b1guide 0 0
#pragma once

#include <set>

#include "board/piece.hpp"
#include "core/language.hpp"

struct BoardGuide : Object<BoardGuide, obj_board_parent> {
    struct Tip {
        std::string_view who;
        Text text;
    };
    void draw() override {}
    void screen_shown() override;
    void step() override;

protected:
    virtual const Tip* way_on() const { return nullptr; }
    Ref<obj_mainchara_board> rova;

private:
    std::set<std::pair<long, long>> seen;  // screens
    const Tip* last = nullptr;
    int waited = 0;  // frames
};
