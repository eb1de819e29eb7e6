// Decides when which window opens. The four corners only open when all other windows are busy. Each window that opens shortens the delay before the
// next one. After eight seconds there is a short pause.
#include "core/one_of.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/window.hpp"

namespace {

constexpr int round_ends = 270, breath = 10;  // frames

constexpr int learned_after = 3;  // hits after which several gunmen can appear at once
// Each of the nine windows once: the centre, its four neighbours, then the corners.
constexpr struct { int column, row; } lesson[] = {{1, 1}, {2, 1}, {1, 0}, {0, 1}, {1, 2}, {0, 0}, {0, 2}, {2, 2}, {2, 0}};

bool in_middle(const obj_shootout_window& it) { return it.column == 1 || it.row == 1; }
bool is_free(const obj_shootout_window& it) { return it.state == obj_shootout_window::closed && it.active; }

}  // namespace

void obj_shootout_controller::run_pattern() {
    if (endminigame) return;
    if (timer == 0) pattern = undecided;
    if (pattern == undecided) {
        pattern = spawning;
        pattern_timer = pattern_begins;
    }
    if (pattern == pause && pattern_timer == breath) {
        pattern = undecided;
    } else if (pattern == spawning && pattern_timer >= round_ends) {
        pattern = pause;
        // -1 lets the pause begin at 0 after the next increment. The counter is not advanced in
        // this function.
        pattern_timer = -1;
    } else if (pattern == spawning && pattern_timer % windowdelay == 0) {
        const bool is_safe = alarm[1] >= 0;
        if (!stopspawns && !is_safe && opens_regularly() && !is_waited_for()) open_window();
    }
}

// Until the third hit, the lesson keeps to one occupied window at a time.
bool obj_shootout_controller::is_waited_for() const {
    if (!tutorialmode || hitcount >= learned_after) return false;
    for (const obj_shootout_window& it : each<obj_shootout_window>())
        if (it.is_occupied()) return true;
    return false;
}

void obj_shootout_controller::open_window(int waited) {
    if (const Ref<obj_shootout_window> window = choose_window()) {
        window->open_up();
        window->waited = waited;
    }
    // Shortens the delay even if no window was free, down to windowdelaymin.
    if (windowdelay > windowdelaymin) windowdelay--;
}

Ref<obj_shootout_window> obj_shootout_controller::choose_window() {
    std::vector<Ref<obj_shootout_window>> free, free_in_middle;
    bool middle_is_busy = true;
    for (const obj_shootout_window& it : each<obj_shootout_window>()) {
        // An inactive window that is closed also counts as not busy. The corners then stay shut,
        // and if no middle window is free, nothing opens.
        if (in_middle(it) && it.state == obj_shootout_window::closed) middle_is_busy = false;
        if (!is_free(it)) continue;
        free.emplace_back(it);
        if (in_middle(it)) free_in_middle.emplace_back(it);
    }
    const auto& choice = tutorialmode || middle_is_busy ? free : free_in_middle;
    if (choice.empty()) return {};
    if (tutorialmode && tutorialorder <= static_cast<int>(std::size(lesson))) {
        // Orders 0 to 8 follow the lesson's table and 9 takes a random window. After that, the
        // choice falls on a free one.
        const int next = tutorialorder++;
        if (next < static_cast<int>(std::size(lesson))) return windows[lesson[next].column][lesson[next].row];
        return windows[chance::whole(0, window_columns - 1)][chance::whole(0, window_rows - 1)];
    }
    return chance::one_of(choice);
}
