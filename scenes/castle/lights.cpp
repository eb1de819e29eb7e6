// Decorative lights that drift over the castle's town. Over the dancers' forest, they shine only while the party is in danger.
#include <cmath>

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "overworld/bullets.hpp"
#include "pictures/battle.hpp"

struct obj_dancer_gen;

struct obj_lightfairy : Object<obj_lightfairy> {
    double siner = chance::below(6000.0);
    double sinx = 18 + chance::below(15.0), siny = 18 + chance::below(15.0), period = 0.5 + chance::below(1.0);
    double factor = 1;  // of its brightness
    FIELDS(siner, factor)

    obj_lightfairy() {
        sprite = spr_lightfairy;
        depth = layer::foreground;
    }
    void step() override {
        x += std::sin(siner / sinx) * period;
        y += std::sin(siner / siny) * period;
        siner++;
        if (exists<obj_dancer_gen>()) factor = 2 * the<obj_battlealphaer>()->battlealpha;
    }
    void draw() override {
        const double size = 3 + std::sin(siner / 12);
        draw::sprite(sprite, siner / 10, x, y, {size, size, 0, colour::white, std::sin(siner / 26) * factor});
    }
};
