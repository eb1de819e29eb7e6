// A wheel that rolls along the walls, always with the wall on its left. No sword stops it.
#include "board/enemies/spawner.hpp"
#include "board/hazard.hpp"
#include "core/colours.hpp"
#include "pictures/board_night.hpp"

struct obj_board_enemy_rotaty : Object<obj_board_enemy_rotaty, obj_board_hazard> {
    enum Way { right, up, left, down };
    int way = down;
    int spd = 4;    // pixels per frame
    int delay = 0;  // frames for which it ignores walls, while it turns a corner
    FIELDS(way, spd, delay)

    obj_board_enemy_rotaty() {
        sprite = spr_board_rotaty;
        frame_speed = 0.25;
        damage = 2;
        active = true;
    }

    void step() override {
        scr_depth_board(this);
        for (int pixel = 0; pixel < spd; pixel++) {
            if (delay < 1) look_for_wall();
            constexpr double dx[] = {1, 0, -1, 0}, dy[] = {0, -1, 0, 1};
            x += dx[way], y += dy[way];
        }
        delay--;
    }
    // Also draws the tips of its feelers, at the two points where it last looked for a wall.
    void draw() override {
        draw_self_board(*this);
        const draw::Keep keep;
        for (const auto& [at, tint] : {std::pair{tips.beside, colour::red}, {tips.ahead, colour::green}}) {
            draw::state().colour = tint;
            draw::rectangle(at.x, at.y, at.x + 1, at.y + 1);
        }
    }
    void screen_shown() override { active = true; }
    void screen_left() override { destroy(); }

private:
    static constexpr int outer_corner = 8, inner_corner = 4;  // frames
    struct Feelers {
        draw::Point beside, ahead;
    };
    Feelers tips;  // on the board

    void look_for_wall() {
        static constexpr Feelers feelers[] = {{{0, -16}, {33, 0}}, {{-16, 31}, {4, -1}}, {{31, 48}, {-1, 1}}, {{48, 0}, {1, 33}}};  // from its corner, by Way
        const auto& [beside, ahead] = feelers[way];
        tips = {{x + beside.x, y + beside.y}, {x + ahead.x, y + ahead.y}};
        const auto feels = [](const draw::Point& at) { return static_cast<bool>(at_point<obj_board_solid>(at.x, at.y)); };
        if (feels(tips.ahead)) way = (way + 3) % 4, delay = inner_corner;
        else if (!feels(tips.beside)) way = (way + 1) % 4, delay = outer_corner;
    }
};

namespace {
const Spawns rotaty{16, [](obj_board_enemy_spawner& from) { return make<obj_board_enemy_rotaty>(from.x, from.y).handle(); }};
}
