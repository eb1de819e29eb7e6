// The planned enemies, and the planned shouts of the host. Each list can be cleared without the other.
#pragma once

#include "core/language.hpp"
#include "engine/engine.hpp"

using Kind = Type& (*)();  // &type_of<obj_...>

class Schedule {
public:
    void plan_enemy(Kind, double x, double y, int in);  // frames
    void shout(const Text&, int in, int shown_for, bool skippable = true);
    void frame(bool is_full);  // true: an enemy that is due waits, and so do all later ones

    void forget_enemies() { coming.clear(); }
    void forget_shouts() { words.clear(); }
    int enemies() const { return static_cast<int>(coming.size()); }

private:
    struct Coming {
        Kind kind;
        double x, y;
        int in;
    };
    struct Words {
        Text text;
        int in, shown_for;
        bool skippable;
    };
    std::vector<Coming> coming;
    std::vector<Words> words;
};
