// He throws two volleys of three heads, later of four. If Rova hasn't struck him meanwhile, he laughs.
#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/heads.hpp"
#include "pictures/reradi_direre.hpp"

namespace {

struct Area {  // a part of the arena's ten by six cells
    int left, right, top, bottom;
};
constexpr std::array bands{Area{0, 9, 0, 1}, Area{0, 9, 2, 3}, Area{0, 9, 4, 5}};
constexpr std::array quarters{Area{0, 4, 0, 2}, Area{5, 9, 0, 2}, Area{0, 4, 3, 5}, Area{5, 9, 3, 5}};

struct Volleys {
    std::span<const Area> areas;  // one head for each
    double from_y;                // the heads' start, relative to his place
    int frames_between_bursts;    // frames
};
constexpr Volleys calm{bands, 29, 90}, wild{quarters, 16, 40};

}  // namespace

Sequence obj_reradi_direre_enemy::throw_heads() {
    const Volleys& volleys = phase == 1 ? calm : wild;
    motion = in_legs;
    for (const int pause : {volleys.frames_between_bursts, 31}) {
        show(spr_reradi_direre_release, 0.5);
        co_await frames(10);
        for (std::size_t i = 0; i < volleys.areas.size(); i++) {
            if (i > 0) {
                co_await frames(6);
                show(spr_reradi_direre_release_abbreviated, 0.5);
                co_await frames(4);
            }
            const Area& area = volleys.areas[i];
            throw_head(*this, volleys.from_y, arena_cell(chance::whole(area.left, area.right), chance::whole(area.top, area.bottom)));
        }
        co_await frames(pause);
    }
    come_to_rest();
    if (damagetakenduringattack == 0) co_await laugh(60, true);
    attack = nothing;
}
