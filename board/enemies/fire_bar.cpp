// A row of fires that turns about a place, in jerks. The spawner's `type` is where it begins, in degrees; from 226 it is a long one.
#include "board/enemies/spawner.hpp"
#include "board/hazard.hpp"
#include "pictures/board_night.hpp"

struct obj_fire_bar_base : Object<obj_fire_bar_base, obj_board_parent> {
    double place = 45;  // degrees
    FIELDS(place)

    obj_fire_bar_base() { visible = false; }
    void create() override;
    void step() override;
    void screen_left() override { destroy(); }
    void party_stands_up() override { destroy(); }

private:
    static constexpr int frames_a_jerk = 5, long_one = 226;
    static constexpr double jerk = 12, apart = 20;
    std::vector<Ref<>> fires;
    int timer = 0;
};

struct obj_fire_bar_piece : Object<obj_fire_bar_piece, obj_board_hazard> {
    Ref<obj_fire_bar_base> rotator_target;

    obj_fire_bar_piece() {
        sprite = spr_board_fire;
        depth = 900000;
        active = true;
    }
    void step() override {
        if (!rotator_target) destroy();
    }
    void screen_shown() override { active = true; }
};

void obj_fire_bar_base::create() {
    const int count = same(place, long_one) ? 7 : 5;
    for (int i = 0; i < count; i++) fires.push_back(make<obj_fire_bar_piece>(x, y, [this](obj_fire_bar_piece& it) { it.rotator_target = this; }));
}

void obj_fire_bar_base::step() {
    if (++timer % frames_a_jerk != 0) return;
    for (std::size_t i = 0; i < fires.size(); i++) {
        const double length = apart * static_cast<double>(i);
        fires[i]->x = x + x_towards(length, place), fires[i]->y = y + y_towards(length, place);
        fires[i]->frame++;
    }
    place += jerk;
}

namespace {
const Spawns fire_bar{18, [](obj_board_enemy_spawner& from) {
                          return make<obj_fire_bar_base>(from.x + 16, from.y + 16, [&](obj_fire_bar_base& it) { it.place = from.type; }).handle();
                      }};
}
