/*
 * Finds the instances near an area without testing them all. Each handler gets a number; the
 * instances that it can move are stamped with it and put on the waiting list. The next query that
 * uses the grid first files these anew by their present boxes, then looks through the cells around
 * the area. An instance stores its own index in both lists that it can be on, so it is taken out
 * without a search.
 */
#include "space.hpp"

#include <algorithm>

#include "roster.hpp"

namespace {

constexpr double cell_size = 64;
constexpr int cells_a_side = 64;                                  // the grid wraps around in larger rooms: distant instances may share a cell
constexpr int large = cells_a_side * cells_a_side, nowhere = -1;  // `large` lists the instances that are larger than a cell
constexpr std::size_t few_instances = 16;                         // types with at most this many instances are returned whole, without the grid

// Rounds down below zero, too: -10 is in cell -1, where the cast alone would give 0.
long cell_at(double place) { return static_cast<long>(std::floor(place / cell_size)); }
// The masks need a power of two. Column 64 falls on column 0, and column -1 on 63.
int cell(long column, long row) { return static_cast<int>((row & (cells_a_side - 1)) * cells_a_side + (column & (cells_a_side - 1))); }

}  // namespace

class Space {
public:
    void begin_handler() { running++; }

    void touched(Instance& it) {
        it.cells.reached_in = running;
        if (it.cells.waiting < 0) add<&Instance::Cells::waiting>(waiting, it);
    }

    void removed(Instance& it) {
        if (it.cells.waiting >= 0) remove<&Instance::Cells::waiting>(waiting, it);
        move_to(nowhere, it);
    }

    const std::vector<Instance*>& near(const Type& type, const Instance::Box& area) {
        found.clear();
        // These aren't compared with the area at all, and the waiting list is left for a later
        // query.
        if (type.members.size() <= few_instances) {
            for (Instance* it : type.members)
                if (Roster::lives(*it)) found.push_back(it);
            return found;
        }
        settle();
        look_in(large, type, area);
        // An instance is listed in the cell of its top left corner, and extends into the next one at most.
        const long left = cell_at(area.left) - 1, right = std::min(cell_at(area.right + tolerance), left + cells_a_side - 1);
        // For an area from 130 to 300, this gives the cells 1 to 4, as an instance that starts in
        // cell 1 may reach beyond 130. The limit of 64 rows and columns keeps a cell from being
        // searched twice, which would list its instances twice.
        const long top = cell_at(area.top) - 1, bottom = std::min(cell_at(area.bottom + tolerance), top + cells_a_side - 1);
        for (long row = top; row <= bottom; row++)
            for (long column = left; column <= right; column++) look_in(cell(column, row), type, area);
        std::sort(found.begin(), found.end(), [](const Instance* a, const Instance* b) { return a->created() < b->created(); });
        return found;
    }

private:
    using List = std::vector<Instance*>;

    void settle() {
        // There is no step forward after a removal, because another instance has moved to index i.
        for (std::size_t i = 0; i < waiting.size();) {
            Instance& it = *waiting[i];
            update_cell(it);
            if (it.cells.reached_in == running) i++;  // it may be moved again before the handler ends
            else remove<&Instance::Cells::waiting>(waiting, it);
        }
    }

    void update_cell(Instance& it) {
        const Instance::Box box = it.cells.box = it.box();
        if (box.empty()) move_to(nowhere, it);
        else if (box.right - box.left > cell_size || box.bottom - box.top > cell_size) move_to(large, it);
        else move_to(cell(cell_at(box.left), cell_at(box.top)), it);
    }

    void move_to(int to, Instance& it) {
        if (it.cells.cell == to) return;
        if (it.cells.cell != nowhere) remove<&Instance::Cells::place>(cells[it.cells.cell], it);
        it.cells.cell = to;
        if (to != nowhere) add<&Instance::Cells::place>(cells[to], it);
    }

    void look_in(int cell, const Type& type, const Instance::Box& area) {
        for (Instance* it : cells[cell])
            if (meet(it->cells.box, area) && it->type().is(type)) found.push_back(it);
    }

    template <int Instance::Cells::*place>
    static void add(List& list, Instance& it) {
        it.cells.*place = static_cast<int>(list.size());
        list.push_back(&it);
    }
    template <int Instance::Cells::*place>
    static void remove(List& list, Instance& it) {  // the last one takes its place
        // If `it` is the last one itself, its index is written here once more, so the -1 must be
        // set after that.
        Instance& last = *list.back();
        last.cells.*place = it.cells.*place;
        list[static_cast<std::size_t>(it.cells.*place)] = &last;
        list.pop_back();
        it.cells.*place = -1;
    }

    List cells[large + 1], waiting, found;
    std::uint32_t running = 0;
};

namespace {
Space space;
}

void space_begin_handler(Instance& it) {
    // The new number must come first. With the old one, the instance would drop off the waiting
    // list at the next query, and its later moves would be missed.
    space.begin_handler();
    space.touched(it);
}
void space_touched(Instance& it) { space.touched(it); }
void space_removed(Instance& it) { space.removed(it); }
const std::vector<Instance*>& space_near(const Type& type, const Instance::Box& area) { return space.near(type, area); }
