/*
 * Passes key queries on to the input system unless they are blocked. A block lasts from
 * tavik_kb_block until scr_input_reroriz_process. For repeating keys, until_repeat holds a
 * countdown for each key.
 */
#include "core/keyboard.hpp"

#include "engine/engine.hpp"

namespace {

constexpr double repeat_delay = 5.0 / 12;  // seconds from the press to the first repeat
constexpr double repeat_interval = 0.1;
constexpr double frame_length = 1.0 / world::frames_per_second;

bool blocked = false;
std::map<int, double> until_repeat;  // seconds, by key

}  // namespace

void scr_input_reroriz_init() { until_repeat.clear(); }
void scr_input_reroriz_process() { blocked = false; }
void tavik_kb_block() { blocked = true; }

bool tavik_kb_check(int key) { return !blocked && (key == 1 ? input::now().keys.any() : input::key_held(key)); }
bool tavik_kb_check_pressed(int key) { return !blocked && (key == 1 ? input::any_key_pressed() : input::key_pressed(key)); }
bool tavik_kb_check_released(int key) { return !blocked && input::key_released(key); }
bool tavik_kb_check_direct(int key) { return tavik_kb_check(key); }
void tavik_kb_clear(int key) {
    // A blocked caller can't clear a key either.
    if (!blocked) input::clear_key(key);
}

bool tavik_kb_check_pressed_with_repeat(int key) {
    if (blocked) return false;
    if (input::key_pressed(key)) {
        until_repeat[key] = repeat_delay;
        return true;
    }
    const auto left = until_repeat.find(key);
    // A held key without an entry, such as after scr_input_reroriz_init, doesn't repeat until it
    // is pressed anew.
    if (!input::key_held(key) || left == until_repeat.end()) return false;
    // Each call takes off one frame, so a second call in the same frame would make the key repeat
    // faster.
    left->second -= frame_length;
    if (at_least(left->second, 0)) return false;
    left->second = repeat_interval;
    return true;
}
