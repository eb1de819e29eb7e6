// Three screens of a city, and a giant at its left end.
#include "minigames/street/giant.hpp"
#include "minigames/street/street.hpp"
#include "pictures/arena.hpp"

struct obj_building_breakable;
struct obj_house_breakable;
struct obj_tree_breakable;

struct obj_street_tester : Object<obj_street_tester> {
    void create() override {
        constexpr double screens = 3, width = 640;
        make<obj_zidoduduru>(200, 280);
        make<obj_zidoduduru_controller>();
        for (int i = 0; i < screens; i++) {
            const double left = width * i;
            for (int j = 0; j < 5; j++) make(type_of<obj_house_breakable>(), left + 90 + 110 * j, 214 + 40 * (j % 3));
            for (int j = 0; j < 4; j++) make(type_of<obj_tree_breakable>(), left + 40 + 150 * j, 250 + 20 * (j % 2));
            if (i < 2) make(type_of<obj_building_breakable>(), left + 420, 236);
        }
        depth = 1000000;
    }
    void draw() override {
        for (const double left : {0.0, 1280.0}) {
            draw::sprite(spr_zidoduduru_background_backstage, 0, left, 0, {2, 2});
            draw::sprite(spr_zidoduduru_background, 0, left, 0, {2, 2});
        }
    }
};
