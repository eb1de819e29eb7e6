#include "tests/watcher/rules.hpp"

#include "tests/pilots/pilots.hpp"

namespace {

constexpr double view_leap = 20;  // pixels by which a step of the view is longer than those before and after it
constexpr int longest_lost = 30;  // frames in which the player walks outside of the view
constexpr double light_leap = 0.2;
constexpr int shortest_text = 6;  // letters
constexpr int skipped = 10000;    // frames: the player has pressed a key, and may have ended the text
constexpr int echo = 2;           // frames between two equal sounds that are heard as a fault

bool is_in_frame(draw::Point it) { return it.x >= 0 && it.x < draw::frame_width && it.y >= 0 && it.y < draw::frame_height; }

}  // namespace

Faults ViewRule::check(const Sight& before, const Sight& now) {
    const bool is_seen = std::ranges::any_of(now.figures, [&](const auto& it) {  // false: all that is seen moves with the view, such as a card
        const auto was = before.figures.find(it.first);
        return was != before.figures.end() && !it.second.is_covered && length(shift(was->second.box, it.second.box)) > 1;
    });
    const double step = now.room == before.room && is_seen ? std::max(std::abs(now.view.x - before.view.x), std::abs(now.view.y - before.view.y)) : 0;
    const bool leaps = last > std::max(last_but_one, step) + view_leap;
    last_but_one = std::exchange(last, step);
    lost = now.is_lost && !now.is_game ? lost + 1 : 0;
    if (lost == longest_lost) return {"the view doesn't follow rova"};
    return leaps ? Faults{fmt::format("the view leaps (by {:.0f} pixels)", last_but_one)} : Faults();
}

Faults LightRule::check(const Sight& before, const Sight& now) {
    const auto leaps = [](double from, double to) { return from > 0.1 && from < 0.9 && std::abs(to - from) > light_leap; };
    const bool leaves = now.room != before.room, changes_room = std::exchange(has_left, leaves) || leaves;
    const bool is_cut = changes_room && !same(last_but_one, before.darkness) && leaps(before.darkness, now.darkness);
    const bool flickers = same(last_but_one, now.darkness) && leaps(last_but_one, before.darkness);
    last_but_one = before.darkness;
    return is_cut ? Faults{"a fade is cut short"} : flickers ? Faults{"the light flickers"} : Faults();
}

// A text that disappears without a press of the player's must have been there for a frame for each letter, at the very least.
Faults TextRule::check(const Sight& before, const Sight& now) {
    for (const auto& [text, at] : now.texts) {
        int& frames = shown[text];
        frames = now.is_press && !now.typing.contains(text.first) ? skipped : frames + 1;
    }
    Faults faults;
    for (const auto& [text, at] : before.texts) {
        if (now.texts.contains(text)) continue;
        const auto& [writer, words] = text;
        const auto goes_on = std::ranges::find_if(now.texts, [&](const auto& it) {
            const auto& [other, longer] = it.first;
            return other == writer && (longer.starts_with(words) || words.starts_with(longer));
        });
        const int frames = shown[text];
        const bool is_closed = now.is_press && !before.typing.contains(writer);
        const auto letters = std::ranges::count_if(words, [](unsigned char it) { return std::isalpha(it); });
        if (goes_on != now.texts.end()) shown[goes_on->first] = std::max(shown[goes_on->first], frames + 1);
        else if (frames < letters && letters >= shortest_text && is_in_frame(at) && !is_closed && !now.is_game)
            faults.push_back(fmt::format("\"{}\" can't be read (for {} frames)", words.substr(0, words.find('\n')), frames));
    }
    if (now.room != before.room) shown.clear();
    return faults;
}

Faults SoundRule::check(const Sight& before, const Sight& now) {
    Faults faults;
    for (const auto& [sound, count] : now.sounds) {
        if (is_typing(sound.first)) continue;
        const auto was = before.sounds.find(sound);
        if (was != before.sounds.end() && was->second >= count) continue;
        const long apart = now.frame - std::exchange(begun[sound], now.frame);
        if (apart <= echo && count > 1 && !now.is_press && !now.is_game) faults.push_back(fmt::format("{} is doubled (after {} frames)", sound.first, apart));
    }
    return faults;
}

Faults AllRules::check(const Sight& before, const Sight& now) {
    Faults all;
    for (const Faults& found : {characters.check(before, now), fighters.check(now), view.check(before, now), light.check(before, now), texts.check(before, now),
                                sounds.check(before, now)})
        all.insert(all.end(), found.begin(), found.end());
    return all;
}
