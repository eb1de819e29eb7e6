// Dodges with a person's means: it knows the positions and speeds of all dangers, plans ten frames ahead, and moves no faster than the game allows.
#include <array>
#include <cmath>
#include <deque>
#include <sstream>

#include "core/autoplay.hpp"
#include "engine/engine.hpp"
#include "tests/pilots/pilots.hpp"

namespace {

constexpr int frames_ahead = 10;
// Ten steps each way and the centre make a grid of 21 x 21 cells. Step (0, 0) is at index
// [10][10].
constexpr int reach = frames_ahead, side = 2 * reach + 1;  // steps in each direction within that time
constexpr double narrow = 6;                               // pixels; being closer than this has a cost

// Costs. The cheapest path is taken.
constexpr double touched = 1000, close = 20, a_step = 0.1, away_from_home = 0.02, way_made = 0.5;

using Box = Instance::Box;

// Shifts a box and then widens it on all four sides. {0, 0, 10, 10} with dx 5 and wider 6 becomes
// {-1, -6, 21, 16}.
Box moved(const Box& box, double dx, double dy, double wider = 0) {
    return {box.left + dx - wider, box.top + dy - wider, box.right + dx + wider, box.bottom + dy + wider};
}
// Edges count: boxes that share only a border meet.
bool meet(const Box& a, const Box& b) { return a.left <= b.right && b.left <= a.right && a.top <= b.bottom && b.top <= a.bottom; }

// Holds a plain pointer to the instance, so it is good only for the planning of one frame and
// isn't kept in `memory`.
struct Danger {
    const Instance* it;
    Box box;
    double dx, dy;                              // pixels per frame
    double ax, ay;                              // acceleration by gravity, per frame
    std::vector<std::vector<Box>> predicted{};  // boxes by frame, for dangers that don't move in a straight line
};

// The positions in the last frame, because some dangers move without hspeed and vspeed.
struct Memory {
    // The last frame in which dodge() planned a step. It tells whether `places` and `home`
    // continue from the frame before or are out of date.
    long frame = -1;
    std::vector<std::pair<Handle, draw::Point>> places;
    draw::Point home;
} memory;

// Collects everything that hurts now, with its speed. `frames` is the last frame that will be
// asked for; near() and cost() use it as an index into `predicted`, so the predictions include it.
std::vector<Danger> look_around(int frames) {
    // After a pause, the difference between two positions would span several frames and give too
    // high a speed. Then hspeed and vspeed are used instead.
    const bool fresh = memory.frame == world::frame() - 1;
    std::vector<Danger> dangers;
    std::vector<std::pair<Handle, draw::Point>> places;
    for (const Instance& it : each<Instance>()) {
        const auto* danger = dynamic_cast<const Hurts*>(&it);
        if (!danger || !danger->hurts()) continue;
        Danger& now = dangers.emplace_back(
            Danger{&it, it.box(), it.hspeed, it.vspeed, x_towards(it.gravity, it.gravity_direction), y_towards(it.gravity, it.gravity_direction)});
        if (!danger->goes_straight_on())
            for (int frame = 0; frame <= frames; frame++) now.predicted.push_back(danger->will_hurt(frame));
        places.emplace_back(it.handle(), draw::Point{it.x, it.y});
        const auto before = std::ranges::find(memory.places, it.handle(), [](const auto& place) { return place.first; });
        // The measured way replaces hspeed and vspeed: a danger that went from x 100 to 103 gets
        // dx 3, even if its hspeed is 0.
        if (fresh && before != memory.places.end()) now.dx = it.x - before->second.x, now.dy = it.y - before->second.y;
    }
    // Replaced only after the loop, which still looks up the old places.
    memory.places = std::move(places);
    return dangers;
}

// Returns how far the danger moves in `frames` frames.
draw::Point flown(const Danger& danger, int frames) {
    // Gravity is added to the speed before each move, so its share is 1 + 2 + ... + frames. With
    // speed 2, acceleration 0.5 and 3 frames: 2.5 + 3 + 3.5 = 9, the same as 2 * 3 + 0.5 * 6.
    const double fallen = frames * (frames + 1) / 2.0;
    return {danger.dx * frames + danger.ax * fallen, danger.dy * frames + danger.ay * fallen};
}

// Returns the dangers that can touch `around` in that frame.
std::vector<const Danger*> near(const std::vector<Danger>& dangers, const Box& around, int frame) {
    // A coarse choice by boxes, made once per frame, so that cost() needn't test every danger for
    // each cell. The pointers lead into `dangers`, which must not grow or go away while they are
    // used.
    std::vector<const Danger*> found;
    for (const Danger& danger : dangers) {
        const auto comes = [&](int when) {
            const draw::Point way = flown(danger, when);
            return meet(moved(danger.box, way.x, way.y), around);
        };
        // A danger in straight flight is tested at two moments, as in cost(). A predicted one has
        // its boxes for exactly this frame.
        const bool matters = danger.predicted.empty() ? comes(frame - 1) || comes(frame)
                                                      : std::ranges::any_of(danger.predicted[static_cast<std::size_t>(frame)],
                                                                            [&](const Box& there) { return meet(there, around); });
        if (matters) found.push_back(&danger);
    }
    return found;
}

// Returns the cost of being at `body` in that frame.
double cost(const std::vector<const Danger*>& dangers, const Box& body, int frame) {
    // The costs add up: being close to two predicted boxes costs 40, and a flying danger that
    // touches at both of its moments costs 2000.
    double sum = 0;
    for (const Danger* const it : dangers) {
        const Danger& danger = *it;
        if (!danger.predicted.empty()) {
            for (const Box& there : danger.predicted[static_cast<std::size_t>(frame)])
                sum += meet(there, body) ? touched : meet(there, moved(body, 0, 0, narrow)) ? close : 0;
            continue;
        }
        for (const int when : {frame - 1, frame}) {  // the player may move before the danger or after it
            const draw::Point way = flown(danger, when);
            // The body is moved the opposite way instead of the danger, because
            // touches_rectangle() tests the instance where it stands now. For a drop that will
            // have fallen 20 pixels, the body is put 20 pixels higher.
            const double dx = -way.x, dy = -way.y;
            // The cheap test of boxes comes first and spares most cells the exact one.
            if (!meet(danger.box, moved(body, dx, dy, narrow))) continue;
            const auto hit = [&](double wider) {
                const Box there = moved(body, dx, dy, wider);
                return touches_rectangle(*danger.it, there.left, there.top, there.right, there.bottom);
            };
            if (hit(0)) sum += touched;
            else if (hit(narrow)) sum += close;
        }
    }
    return sum;
}

// An empty word gives {0, 0}, which best_step() takes as having no aim.
draw::Point direction_of(const std::string& word) {
    if (word == "left") return {-1, 0};
    if (word == "right") return {1, 0};
    if (word == "up") return {0, -1};
    if (word == "down") return {0, 1};
    if (!word.empty()) throw std::runtime_error("`dodge to` needs left, right, up or down, not '" + word + "'");
    return {};
}

struct Steps {
    int x = 0, y = 0;
};

// Opposite keys cancel each other out, so each axis gives -1, 0 or 1.
Steps steps_of(const Keys& keys) {
    const auto held = [&](const char* key) { return std::ranges::find(keys, key) != keys.end(); };
    return {held("right") - held("left"), held("down") - held("up")};
}

// Returns the position after the key presses in `under_way`.
draw::Point after(const Instance& me, const Steered& steered, const std::deque<Keys>& under_way) {
    draw::Point at{me.x, me.y};
    for (const Keys& keys : under_way) {
        const Steps step = steps_of(keys);
        // Each axis is tried by itself, so a wall on the right doesn't stop the way down. The
        // second test starts from the new x.
        if (steered.can_stand(at.x + step.x * steered.pace(), at.y)) at.x += step.x * steered.pace();
        if (steered.can_stand(at.x, at.y + step.y * steered.pace())) at.y += step.y * steered.pace();
    }
    return at;
}

// Returns the first step of the cheapest path through the coming frames. The path begins after the key presses in `under_way`.
Steps best_step(const Instance& me, const Steered& steered, draw::Point towards, const std::deque<Keys>& under_way) {
    // The cheapest known way to one position of the grid, and the step with which that way began.
    // Infinite cost means that no path leads there.
    struct Cell {
        double cost = INFINITY;
        Steps first;
    };
    using Grid = std::array<std::array<Cell, side>, side>;
    // Keys already pressed can't be changed, so planning starts after them. With 3 under way, the
    // plan's first frame is the fourth from now, and the predictions must cover 13 frames.
    const int late = static_cast<int>(under_way.size());
    const std::vector<Danger> dangers = look_around(late + frames_ahead);
    const draw::Point from = after(me, steered, under_way);
    const Box body = moved(steered.weak_spot(), from.x - me.x, from.y - me.y);
    const double pace = steered.pace();

    // The same position is reached by many paths and in many frames, so the answer of can_stand()
    // is kept.
    std::array<std::array<int, side>, side> free{};  // 0 not asked yet, 1 yes, -1 no
    const auto can_stand = [&](int x, int y) {
        int& known = free[static_cast<std::size_t>(x + reach)][static_cast<std::size_t>(y + reach)];
        // The start is allowed without asking, so that standing still remains possible even where
        // can_stand() would refuse it.
        if (known == 0) known = (x == 0 && y == 0) || steered.can_stand(from.x + x * pace, from.y + y * pace) ? 1 : -1;
        return known == 1;
    };

    Grid now;
    now[reach][reach].cost = 0;
    // Goes forward frame by frame: each cell takes its cheapest neighbour from the frame before,
    // or the cell itself for standing still, and then adds the danger at its own position. This
    // covers all paths without listing them.
    for (int frame = 1; frame <= frames_ahead; frame++) {
        Grid next;
        // Covers every position within reach by this frame, and the margin in which closeness
        // costs. At pace 4, frame 3 looks 12 + 6 + 1 = 19 pixels beyond the body.
        const std::vector<const Danger*> near_dangers = near(dangers, moved(body, 0, 0, frame * pace + narrow + 1), late + frame);
        for (int x = -frame; x <= frame; x++)
            for (int y = -frame; y <= frame; y++) {
                if (!can_stand(x, y)) continue;
                Cell& cell = next[static_cast<std::size_t>(x + reach)][static_cast<std::size_t>(y + reach)];
                for (int dx = -1; dx <= 1; dx++)
                    for (int dy = -1; dy <= 1; dy++) {
                        // The neighbour may lie outside the grid: from x = 10 with dx = -1 it
                        // would be 11, which is index 21 of 21.
                        if (std::abs(x - dx) > reach || std::abs(y - dy) > reach) continue;
                        const Cell& before = now[static_cast<std::size_t>(x - dx + reach)][static_cast<std::size_t>(y - dy + reach)];
                        const double sum = before.cost + a_step * (std::abs(dx) + std::abs(dy));
                        // The first step is set in frame 1 and only handed on afterwards. An
                        // unreached neighbour has infinite cost and never passes this comparison.
                        if (sum < cell.cost) cell = {sum, frame == 1 ? Steps{dx, dy} : before.first};
                    }
                // Added once, after the cheapest way here is known, since the danger of a position
                // doesn't depend on the way to it.
                if (cell.cost < INFINITY) cell.cost += cost(near_dangers, moved(body, x * pace, y * pace), late + frame);
            }
        now = next;
    }

    Cell best;
    for (int x = -reach; x <= reach; x++)
        for (int y = -reach; y <= reach; y++) {
            Cell cell = now[static_cast<std::size_t>(x + reach)][static_cast<std::size_t>(y + reach)];
            const double at_x = from.x + x * pace, at_y = from.y + y * pace;
            const bool has_aim = std::abs(towards.x) + std::abs(towards.y) > 0;
            // Judges where the path ends. With an aim at pace 4, ten steps that way earn 20, far
            // less than a touch costs. Without one, ending 40 pixels from home costs 0.8.
            cell.cost += has_aim ? -way_made * pace * (x * towards.x + y * towards.y) : away_from_home * std::hypot(at_x - memory.home.x, at_y - memory.home.y);
            if (cell.cost < best.cost) best = cell;
        }
    return best.first;
}

// Adds the keys of a text such as "left + confirm".
void add_words(const std::string& text, Keys& keys) {
    // Splits at white space only, so a plus sign needs spaces around it; "left+confirm" would
    // become one key.
    std::istringstream words(text);
    for (std::string word; words >> word;)
        if (word != "+") keys.push_back(word);
}

}  // namespace

Keys key_hints() {
    Keys keys;
    for (const Instance& it : each<Instance>())
        if (const auto* game = dynamic_cast<const KeyHints*>(&it)) {
            add_words(game->hold(), keys);
            // Pressed in even frames only, so that the key is released in between and counts as a
            // new press each time.
            if (world::frame() % 2 == 0) add_words(game->press(), keys);
        }
    return keys;
}

static Keys dodge(const std::string& towards, const std::deque<Keys>& under_way) {
    const Keys hinted = key_hints();
    const Instance* me = nullptr;  // the newest one, because a soul is newer than its owner
    for (const Instance& it : each<Instance>())
        if (const auto* steered = dynamic_cast<const Steered*>(&it); steered && steered->is_steered()) me = &it;
    // The hints of a game replace dodging altogether. Returning here leaves memory.frame as it is,
    // so dodging starts with a new home after a break.
    if (!hinted.empty() || !me) return hinted;

    // Home is where the player stood when this unbroken run of dodging began.
    if (memory.frame != world::frame() - 1) memory.home = {me->x, me->y};
    const Steps step = best_step(*me, dynamic_cast<const Steered&>(*me), direction_of(towards), under_way);
    // Set only after best_step(), because look_around() compares it with the frame before.
    memory.frame = world::frame();
    Keys keys;
    if (step.x != 0) keys.emplace_back(step.x < 0 ? "left" : "right");
    if (step.y != 0) keys.emplace_back(step.y < 0 ? "up" : "down");
    return keys;
}

Keys dodge(const std::string& towards) { return dodge(towards, {}); }
// The keys must be in the order in which they will take effect, because after() plays them through
// from the front.
Keys dodge_late(const std::deque<Keys>& under_way) { return dodge("", under_way); }
