// Who will come to the arena, and what the host will shout. Each can be counted, held back and given up alone.
#pragma once

#include "core/language.hpp"
#include "engine/engine.hpp"

using Kind = Type& (*)();  // &type_of<obj_...>

class Schedule {
public:
    void come(Kind, double x, double y, int in);  // frames
    void shout(const Text&, int in, int lasts, bool skippable = true);
    void frame(bool nobody_else);  // who is due waits, and whoever comes later with him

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
        int in, lasts;
        bool skippable;
    };
    std::vector<Coming> coming;
    std::vector<Words> words;
};
