/*
 * Goes through the cells of the area, collects those that pass the checks and picks one of them by
 * chance.
 */
#include "board/free_cell.hpp"

#include "board/board_object.hpp"
#include "board/piece.hpp"
#include "core/one_of.hpp"

std::optional<draw::Point> free_cell(const CellArea& area, double nearest, double farthest, const std::function<bool(double, double)>& is_taken) {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    const Instance::Box him = rova ? rova->box() : Instance::Box{};
    // Distance between the edges of the cell and of Rova's box, 0 if they touch or overlap. With
    // 30 pixels between them across and 40 down it is 50, and a cell exactly at either limit still
    // counts.
    const auto gap = [&](double x, double y) {
        const double dx = std::max({0.0, him.left - (x + board::cell), x - him.right}), dy = std::max({0.0, him.top - (y + board::cell), y - him.bottom});
        return std::hypot(dx, dy);
    };
    std::vector<draw::Point> found;
    for (int column = area.left; column <= area.right; column++)
        for (int row = area.top; row <= area.bottom; row++) {
            const double x = board_tilex(column), y = board_tiley(row), distance = gap(x, y);
            if (distance < nearest || distance > farthest || at_point<obj_board_solid>(x + 16, y + 16) || (is_taken && is_taken(x, y))) continue;
            found.push_back({x, y});
        }
    if (found.empty()) return {};
    return chance::one_of(found);
}
