#include "tests/watcher/rules.hpp"

#include "tests/pilots/pilots.hpp"

namespace {

constexpr double view_leap = 20;  // pixels by which a step of the view is longer than those before and after it
constexpr int shortest_text = 6;  // letters
constexpr int skipped = 10000;    // frames: the player has pressed a key, and may have ended the text
constexpr int echo = 2;           // frames between two equal sounds that are heard as a fault

}  // namespace

Faults faults_of_view(const Sight& before, const Sight& now) {
    static double last = 0, last_but_one = 0;
    const bool is_seen = std::ranges::any_of(now.figures, [](const auto& it) { return !it.second.is_covered; });
    const double step = now.room == before.room && is_seen ? std::max(std::abs(now.view.x - before.view.x), std::abs(now.view.y - before.view.y)) : 0;
    const bool leaps = last > std::max(last_but_one, step) + view_leap;
    last_but_one = std::exchange(last, step);
    return leaps ? Faults{fmt::format("the view leaps (by {:.0f} pixels)", last_but_one)} : Faults();
}

// A text that disappears without a press of the player's must have been there for a frame for each letter, at the very least.
Faults faults_of_texts(const Sight& now) {
    static std::map<std::pair<Id, std::string>, int> shown;  // frames
    Faults faults;
    std::map<std::pair<Id, std::string>, int> next;
    for (const auto& [text, at] : now.texts) next[text] = now.is_press ? skipped : 0;
    for (const auto& [text, frames] : shown) {
        const auto& [writer, words] = text;
        const auto goes_on = std::ranges::find_if(next, [&](const auto& it) { return it.first.first == writer && it.first.second.starts_with(words); });
        const auto letters = std::ranges::count_if(words, [](unsigned char it) { return std::isalpha(it); });
        if (goes_on != next.end()) goes_on->second += frames + 1;
        else if (frames < letters && letters >= shortest_text && !now.is_game)
            faults.push_back(fmt::format("a text can't be read (for {} frames): {}", frames, words));
    }
    shown = std::move(next);
    return faults;
}

Faults faults_of_sounds(const Sight& before, const Sight& now) {
    static std::map<std::string, long> begun;
    Faults faults;
    for (const auto& [name, count] : now.sounds) {
        if (is_typing(name)) continue;
        const auto was = before.sounds.find(name);
        if (was != before.sounds.end() && was->second >= count) continue;
        const long apart = now.frame - std::exchange(begun[name], now.frame);
        if (apart <= echo && !now.is_game) faults.push_back(fmt::format("{} is doubled (after {} frames)", name, apart));
    }
    return faults;
}
