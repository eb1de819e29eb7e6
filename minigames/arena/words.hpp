// The words of a bonus. Their letters hop up one by one, wobble, and fall flat again.
#pragma once

#include <string>

#include "core/language.hpp"
#include "core/letters.hpp"
#include "engine/engine.hpp"

struct obj_zidoduduru_perfect_chain : Object<obj_zidoduduru_perfect_chain> {
    void create() override;
    void step() override;
    void draw() override {}

protected:
    Text upper{"PERFECT", "arena_perfect"}, lower{"CHAIN", "arena_chain"};
    std::string_view bonus = "+50";

private:
    Letters letters1, letters2;
    int timer = 0;
    double xoff = 0, yoff = 0;  // on the screen
    void write(char32_t letter, double dx, double dy) const;
};

struct obj_zidoduduru_perfect_popularity : Object<obj_zidoduduru_perfect_popularity, obj_zidoduduru_perfect_chain> {
    obj_zidoduduru_perfect_popularity() {
        upper = {"POPULARITY", "arena_popularity"}, lower = {"BONUS", "arena_bonus"};
        bonus = "+99";
    }
};
