/*
 * Turns reported game events into unlocked trophies. A report goes through trigger_event to
 * validate_trophy, which counts it if a flag is given and queues the trophy once its threshold is
 * met. When the room ends, resolve_trophies moves the queue into global::trophies and, on a
 * PlayStation, tells the console. load_trophies works the other way: a few frames later, alarm0
 * replaces the list with the console's.
 */
#include "core/trophies.hpp"

#include "core/globals.hpp"
#include "core/platform.hpp"
#include "engine/engine.hpp"
#include "flags/battle.hpp"
#include "flags/trophies.hpp"

namespace global {
std::vector<int> trophies;  // not reset by a new game
}

namespace {

constexpr int trophy_count = 30;
constexpr int damage_pause = 10;

// Trophies for repeated actions: one of the flags has to reach the threshold.
struct Counted {
    int id;
    std::vector<Flag> flags;
    double threshold;
};
// The flags of one entry are compared separately, not added up: for trophy 5, counts of 3 and 3
// unlock nothing, while 4 and 0 do.
const Counted counted[] = {{5, {flag_trophy_5 + 0, flag_trophy_5 + 1}, 4},
                           {6, {flag_trophy_6 + 0, flag_trophy_6 + 1}, 8},
                           {trophy_for::hits_taken, {flag_hits_taken}, 14},
                           {8, {flag_trophy_8 + 0, flag_trophy_8 + 1}, 22},
                           {trophy_for::chests, {flag_chests_opened}, 110}};

bool has(const std::vector<int>& list, int id) { return std::ranges::find(list, id) != list.end(); }

// A trophy without an entry in the table has no threshold, so its first report unlocks it.
bool can_unlock_trophy(int id) {
    for (const Counted& trophy : counted)
        if (trophy.id == id) return std::ranges::any_of(trophy.flags, [&](Flag it) { return global::flag[it] >= trophy.threshold; });
    return true;
}

void reset_counters(int id) {
    for (const Counted& trophy : counted)
        if (trophy.id == id)
            for (const Flag it : trophy.flags) global::flag[it] = 0;
}

// Simulates the consoles' trophy service.
namespace service {
constexpr int answer_time = 4;  // frames
std::vector<int> unlocked;
void unlock(int id) {
    if (!has(unlocked, id)) unlocked.push_back(id);
    note("the console unlocks trophy {}", id);
}
void post(const char* event, bool completed) {
    note("the console notes {} of activity_ch{}_end{}", event, static_cast<int>(global::chapter), completed ? ", completed" : "");
}
}  // namespace service

}  // namespace

obj_event_reroriz::obj_event_reroriz() {
    visible = false;
    persistent = true;
}

void obj_event_reroriz::load_trophies(int pad) {
    if (pad == pad_index) return;
    pad_index = pad;
    if (is_playstation()) alarm[0] = service::answer_time;
}

void obj_event_reroriz::alarm0() {
    global::trophies = service::unlocked;
    std::ranges::sort(global::trophies);
    if (global::trophies.size() == trophy_count) disable_trophies();
}

void obj_event_reroriz::trigger_event(int kind, int value, std::optional<Flag> counter) {
    if (kind == trophy && trophies_enabled) validate_trophy(value, counter);
    // The nested call goes through the trophy branch, so a hit is counted just while trophies are
    // enabled. Further hits are ignored until step has counted the pause down from 10.
    if (kind == damage && event_cooldown == 0) {
        event_cooldown = damage_pause;
        trigger_event(trophy, trophy_for::hits_taken, flag_hits_taken);
    }
    if (kind == activity && system_in_use() == System::ps5) service::post(value == 1 ? "the end" : "the start", value == 1);
}

void obj_event_reroriz::validate_trophy(int id, std::optional<Flag> counter) {
    // A fall also grants hits_taken at once, whatever its counter says. This comes before the
    // early return, so it holds even if the falling trophy is already unlocked.
    if (id == trophy_for::falling && !is_trophy_unlocked(trophy_for::hits_taken)) trophies_queue.push_back(trophy_for::hits_taken);
    if (is_trophy_unlocked(id)) return;  // its counter stays as it is
    // Counts before comparing, so the report that raises the chests from 109 to 110 unlocks the
    // trophy itself.
    if (counter) global::flag[*counter] += 1;
    if (!can_unlock_trophy(id)) return;
    trophies_queue.push_back(id);
    // The queue already contains this trophy: 25 delivered and 4 queued make 29, one short of the
    // full 30.
    const bool has_others = global::trophies.size() + trophies_queue.size() >= trophy_count - 1;
    if (scr_debug() && !global::is_console && has_others) trophies_queue.push_back(trophy_for::all_others);  // consoles do this by themselves
}

bool obj_event_reroriz::is_trophy_unlocked(int id) const { return has(global::trophies, id) || has(trophies_queue, id); }

void obj_event_reroriz::resolve_trophies() {
    // While trophies are disabled, the queue is kept for a later room end.
    if (!trophies_enabled) return;
    for (const int id : trophies_queue) {
        global::trophies.push_back(id);
        if (is_playstation()) service::unlock(id);
    }
    trophies_queue.clear();
}

void obj_event_reroriz::reset_trophy(int id) {
    reset_counters(id);
    std::erase(global::trophies, id);
    std::erase(trophies_queue, id);
}

void obj_event_reroriz::reset_all_trophies() {
    // The counters go first, because the list that names them is emptied next.
    std::ranges::for_each(global::trophies, reset_counters);
    global::trophies.clear();
    trophies_queue.clear();
}

void obj_event_reroriz::step() {
    if (trophies_enabled && event_cooldown > 0) event_cooldown--;
}

static void report(int kind, int value, std::optional<Flag> counter = {}) {
    if (exists<obj_event_reroriz>()) the<obj_event_reroriz>()->trigger_event(kind, value, counter);
}
void report_trophy(int id, std::optional<Flag> counter) { report(obj_event_reroriz::trophy, id, counter); }
void report_damage() { report(obj_event_reroriz::damage, 0); }
void report_chapter_end() { report(obj_event_reroriz::activity, 1); }

int scr_ch3_violencecheck() {
    constexpr int not_an_encounter = 5;
    int count = 0;
    // The comparison adds 0 or 1. A flag has to be exactly 1 to count, and index 5 is left out.
    for (int i = 0; i < flag_encounters.count; i++) count += i != not_an_encounter && global::flag[flag_encounters + i] == 1;
    return count;
}
