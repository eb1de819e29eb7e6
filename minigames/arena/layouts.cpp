/*
 * Places houses in the arena, relative to its origin, and tells the chain how many there are.
 * build() reads a fixed pattern of characters; build_moving_houses() uses its own table and starts
 * a chain of 0.
 */
#include "minigames/arena/layouts.hpp"

#include "minigames/arena/arena.hpp"
#include "minigames/arena/house.hpp"

void obj_zidoduduru_gamecontroller::build(const Layout& layout) {
    int houses = 0;
    for (std::size_t j = 0; j < layout.rows.size(); j++)
        for (std::size_t i = 0; i < layout.rows[j].size(); i++) {
            if (layout.rows[j][i] != 'X') continue;
            // The first X of `fish` is in row 0, column 3, so its house stands at xorig - 10 + 3 *
            // 66 = xorig + 188 and yorig + 190. That layout yields 14 houses.
            make<obj_zidoduduru_house_single>(xorig + layout.left + layout.apart_x * static_cast<double>(i),
                                              yorig + layout.top + layout.apart_y * static_cast<double>(j));
            houses++;
        }
    begin_chain(houses);
}

// Six moving houses. They never give a chain bonus.
void obj_zidoduduru_gamecontroller::build_moving_houses() {
    using House = obj_zidoduduru_house_single;
    constexpr int sets_out_after = 30;
    constexpr struct {
        House::Type type;
        double x, y, from;
    } houses[] = {{House::on_long_way, -40, 0, 0.1}, {House::to_the_right, 0, 180, 0},   {House::on_round_way, -40, 0, 0},
                  {House::on_short_way, -40, 0, 0},  {House::on_short_way, -40, 0, 0.1}, {House::on_short_way, -40, 0, 0.2}};
    begin_chain(0);
    for (const auto& [type, at_x, at_y, from] : houses) {
        const Ref<House> it = make<House>(xorig + at_x, yorig + at_y);
        it->type = type;
        // The three houses on the short way start at 0, 0.1 and 0.2 of it, so they follow one
        // another instead of overlapping.
        it->_path_position = from;
        it->delay = sets_out_after;
    }
}
