// A row of fires that rotates around a place in jerks. The spawner's `type` is its first angle in degrees; 226 makes a long row.
#include "board/enemies/spawner.hpp"
#include "board/hazard.hpp"
#include "board/layers.hpp"
#include "pictures/board_night.hpp"

// The invisible centre of the row. It makes the fires, moves them in every fifth frame and,
// through fire_at(), also tells a fire where it will be later.
struct obj_fire_bar_base : Object<obj_fire_bar_base, obj_board_parent> {
    double place = 45;  // degrees
    FIELDS(place)

    obj_fire_bar_base() { visible = false; }
    void create() override;
    void step() override;
    void screen_left() override { destroy(); }
    void party_stands_up() override { destroy(); }
    draw::Point fire_at(std::size_t which, int frames) const;  // `frames` frames from now

private:
    static constexpr int frames_a_jerk = 5, long_one = 226;
    static constexpr double degrees_a_jerk = 12, flame_gap = 20;
    std::vector<Ref<>> fires;
    int timer = 0;
};

struct obj_fire_bar_piece : Object<obj_fire_bar_piece, obj_board_hazard> {
    Ref<obj_fire_bar_base> rotator_target;
    std::size_t which = 0;

    obj_fire_bar_piece() {
        sprite = spr_board_fire;
        depth = layer::board_shots;
        active = true;
    }
    void step() override {
        // The centre doesn't destroy its fires; each one goes by itself once the centre is gone.
        if (!rotator_target) destroy();
    }
    void screen_shown() override { active = true; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override {
        const draw::Point then = rotator_target->fire_at(which, frames);
        return {box_at(then.x, then.y)};
    }
};

void obj_fire_bar_base::create() {
    // The fires are 20 pixels apart and the first stands on the centre, so the last is 80 pixels
    // out, or 120 in the long row.
    const int count = same(place, long_one) ? 7 : 5;
    for (int i = 0; i < count; i++)
        fires.push_back(make<obj_fire_bar_piece>(x, y, [&](obj_fire_bar_piece& it) { it.rotator_target = this, it.which = static_cast<std::size_t>(i); }));
}

void obj_fire_bar_base::step() {
    // Until the first jerk, in the fifth frame, the fires lie together on the centre.
    if (++timer % frames_a_jerk != 0) return;
    for (std::size_t i = 0; i < fires.size(); i++) {
        const auto [to_x, to_y] = fire_at(i, 0);
        fires[i]->x = to_x, fires[i]->y = to_y;
        fires[i]->frame++;
    }
}

draw::Point obj_fire_bar_base::fire_at(std::size_t which, int frames) const {
    // The whole-number division changes the angle only at a jerk: it is place at timer 5 and place
    // + 12 at timer 10. At timer 7, looking 4 frames ahead gives 11 / 5 = 2, so also place + 12.
    const double length = flame_gap * static_cast<double>(which), then = place + degrees_a_jerk * ((timer + frames) / frames_a_jerk - 1);
    return {x + x_towards(length, then), y + y_towards(length, then)};
}

namespace {
const Spawns fire_bar{18, [](obj_board_enemy_spawner& from) {
                          // place has to be set inside make(), because create() reads it to choose
                          // the length.
                          return make<obj_fire_bar_base>(from.x + 16, from.y + 16, [&](obj_fire_bar_base& it) { it.place = from.type; }).handle();
                      }};
}
