// Shows the weather couple's poses without a battle.
#include "core/keyboard.hpp"
#include "enemies/weather/weather.hpp"

// Draws Dezoda's reference picture beside her, transparent. Her parts together have to look like it.
struct obj_animtester_dezoda : Object<obj_animtester_dezoda, obj_dezoda_enemy> {
    obj_animtester_dezoda() { head = Mood::gleeful; }
    void step() override {}
    void draw() override {
        draw::sprite(sprite, 0, x - 100, y, {2, 2, 0, colour::white, 0.25});
        Parent::draw();
    }
};

// Hides Rerozi while H is held, to show what is behind him.
struct obj_animtester_rerozi : Object<obj_animtester_rerozi, obj_rerozi_enemy> {
    void step() override {}
    void draw() override {
        if (!tavik_kb_check('H')) Parent::draw();
    }
};
