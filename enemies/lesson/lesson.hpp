// Duzazi's lessons: at Rova's side (dummy.cpp), or as an enemy (duzazi.cpp). His words are in words.hpp.
#pragma once

#include "battle/enemy.hpp"
#include "text/talk.hpp"

// Base class of the lessons' enemies. Duzazi explains things between their turns.
struct obj_lesson_enemy : Object<obj_lesson_enemy, obj_monsterparent> {
    void set_up() override;
    void step() override;
    bool speaks() const { return !speech.over(); }

protected:
    using Says = std::vector<const Talk*>;  // talks that follow one another
    Sequence speech;                        // between two turns
    Sequence tells(const Talk&);
    Sequence tells(Says);
};

namespace lesson {
constexpr int most_misses = 9, patience = 4;
enum Verdict { hugged = 1, duzazi_hugged, duzazi_hit_too_much, hit_too_much, defended_too_much, missed_too_much };  // flag_lesson
Sequence hug(double x, double y, Sequence meanwhile);  // Rova runs there, and back when `meanwhile` is over
}  // namespace lesson
