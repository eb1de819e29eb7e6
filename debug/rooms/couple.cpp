// How the weather couple stands, without a battle.
#include "core/keyboard.hpp"
#include "enemies/weather/weather.hpp"

// Beside her, paler, the picture that her parts have to look like.
struct obj_animtester_dezoda : Object<obj_animtester_dezoda, obj_dezoda_enemy> {
    obj_animtester_dezoda() { head = Mood::gleeful; }
    void step() override {}
    void draw() override {
        draw::sprite(sprite, 0, x - 100, y, {2, 2, 0, colour::white, 0.25});
        Parent::draw();
    }
};

// Gone while H is held: what stands behind him?
struct obj_animtester_rerozi : Object<obj_animtester_rerozi, obj_rerozi_enemy> {
    void step() override {}
    void draw() override {
        if (!tavik_kb_check('H')) Parent::draw();
    }
};
