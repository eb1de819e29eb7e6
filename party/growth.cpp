/*
 * Strengthens the characters after a win. Each call counts one more win, raises HP, sometimes
 * raises attack and magic, and finally brings the values back within the limits. The gains may
 * overshoot on the way, so the last loop has to stay behind all of them.
 */
#include "party/growth.hpp"

#include "core/globals.hpp"
#include "flags/party.hpp"
#include "party/party.hpp"

namespace {

constexpr struct {
    int id;
    double most;
} limits[] = {{who::rova, 200}, {who::daroz, 240}, {who::duzazi, 180}, {who::zideza, 999}};
constexpr double least_hp = 10;

constexpr double hp_each_time = 2, zideza_each_time = 4;
constexpr int stronger_every = 10, most_times_stronger = 2;  // wins between two increases of attack and magic; number of increases
constexpr int zideza_stronger_every = 4;

void gain(int id, double hp, double maxhp) {
    global::hp[static_cast<std::size_t>(id)] += hp;
    global::maxhp[static_cast<std::size_t>(id)] += maxhp;
}

}  // namespace

bool scr_levelup() {
    const int count = static_cast<int>(++global::flag[flag_wins]);
    bool stronger = false;

    // The first three rows only, so the order of limits matters: zideza grows further down, by
    // other rules.
    for (const auto& [id, most] : std::span(limits).first(3)) {
        if (global::maxhp[static_cast<std::size_t>(id)] >= most) continue;
        gain(id, hp_each_time, hp_each_time);
        stronger = true;
    }
    // Raises only the maximum, on even wins. At 239, daroz goes to 241, then 242, and the clamp
    // below makes it 240.
    if (stronger && count % 2 == 0) gain(who::daroz, 0, 1);

    // Counting both flags from 0, this happens at wins 10 and 20 and then no more.
    if (count % stronger_every == 0 && global::flag[flag_times_stronger] < most_times_stronger) {
        ++global::flag[flag_times_stronger];
        for (const int id : {who::rova, who::daroz, who::duzazi}) global::at[static_cast<std::size_t>(id)]++;
        for (const int id : {who::daroz, who::duzazi}) global::mag[static_cast<std::size_t>(id)]++;
        stronger = true;
    }

    if (scr_havechar(who::zideza)) {
        ++global::flag[flag_wins_with_zideza];
        gain(who::zideza, zideza_each_time, zideza_each_time);
        // Goes by all wins, not by those with zideza.
        if (count % zideza_stronger_every == 0) global::at[who::zideza]++, global::mag[who::zideza]++;
    }

    for (const auto& [id, most] : limits) {
        const auto i = static_cast<std::size_t>(id);
        global::maxhp[i] = std::clamp(global::maxhp[i], least_hp, most);
        global::hp[i] = std::min(global::hp[i], global::maxhp[i]);
    }
    // Stays false if only zideza gained something.
    return stronger;
}
