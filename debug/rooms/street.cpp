// Tests the street: three screens from the suburb to the hill, with the giant at the left end and a dummy beside her.
#include "core/layers.hpp"
#include "minigames/street/giant.hpp"
#include "minigames/street/street.hpp"
#include "pictures/street.hpp"

struct obj_building_breakable;
struct obj_house_breakable;
struct obj_tree_breakable;
struct obj_zidoduduru_dummy;

namespace {

// Positions of houses (H) and trees (T) on the road, for each screen: the suburb, the city, the hill.
constexpr struct {
    std::string_view rows[3];
} districts[] = {{{"    T   H T  H  T ", "       H    T  H  ", "  H T     H    T H"}},
                 {{"   H    T    H    ", "     H    H     T ", " T H    T    H  H "}},
                 {{"  T     T         ", "     H     T      ", " T     H    T     "}}};
constexpr double screen = 640, highest = 214, row_every = 38, place_every = 35;

}  // namespace

struct obj_street_tester : Object<obj_street_tester> {
    void create() override {
        depth = layer::marks;
        make<obj_zidoduduru>(160, 280);
        make<obj_zidoduduru_controller>();
        make(type_of<obj_zidoduduru_dummy>(), 290, 290);
        for (int i = 0; i < 3; i++) {
            build(i);
            if (i < 2) {
                make(type_of<obj_building_breakable>(), screen * i + 420, 150);
                make(type_of<obj_building_breakable>(), screen * i + 30, 146);
            }
        }
    }
    void draw() override {
        for (int i = 0; i < 3; i++) draw::sprite(spr_street_set, i, screen * i, 0, {2, 2});
    }

private:
    static void build(int district) {
        double y = highest;
        for (const std::string_view row : districts[district].rows) {
            double x = screen * district;
            for (const char it : row) {
                if (it == 'H') make(type_of<obj_house_breakable>(), x, y);
                if (it == 'T') make(type_of<obj_tree_breakable>(), x, y - 24);
                x += place_every;
            }
            y += row_every;
        }
    }
};
