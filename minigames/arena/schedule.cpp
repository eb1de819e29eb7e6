/*
 * Counts down planned enemies and shouts by one with each call of frame(), and carries out those
 * that are due. A shout without a delay skips the list and appears at once.
 */
#include "minigames/arena/schedule.hpp"

#include "minigames/arena/shouts.hpp"

void Schedule::plan_enemy(Kind kind, double x, double y, int in) { coming.push_back({kind, x, y, in}); }

void Schedule::shout(const Text& text, int in, int shown_for, bool skippable) {
    if (in > 0) words.push_back({text, in, shown_for, skippable});
    else scr_darudshouter(text(), shown_for, skippable);
}

void Schedule::frame(bool is_full) {
    // Due entries are copied out first, so nothing is shown or made while the list is being
    // changed.
    std::vector<Words> now;
    std::erase_if(words, [&now](Words& it) {
        if (--it.in > 0) return false;
        now.push_back(it);
        return true;
    });
    for (const Words& it : now) scr_darudshouter(it.text(), it.shown_for, it.skippable);

    // No enemy's counter moves during the wait, so the gaps between arrivals are kept.
    if (is_full && std::ranges::any_of(coming, [](const Coming& it) { return it.in <= 1; })) return;
    std::vector<Coming> arrived;
    std::erase_if(coming, [&arrived](Coming& it) {
        if (--it.in > 0) return false;
        arrived.push_back(it);
        return true;
    });
    for (const Coming& it : arrived) make(it.kind(), it.x, it.y);
}
