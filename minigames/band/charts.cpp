#include "minigames/band/charts.hpp"

#include "charts/all.hpp"

// --- What the game counts on: fame, points and scenes are balanced for these numbers -----------------------------------------

struct Shape {
    int lanes[3];        // notes in each column
    double first, last;  // seconds
    int holds;
    double held_until;  // the latest end
    int poses;
};

static consteval bool near(double a, double b) { return a - b < 0.001 && b - a < 0.001; }

static consteval bool fits(std::span<const ChartNote> notes, const Shape& shape) {
    int lanes[3] = {}, holds = 0, poses = 0;
    double held_until = 0;
    for (std::size_t i = 0; i < notes.size(); i++) {
        const ChartNote& note = notes[i];
        if (i > 0 && note.time < notes[i - 1].time) return false;
        if (note.end > 0 && note.end <= note.time) return false;
        lanes[note.lane]++;
        poses += note.anim;
        if (note.end <= 0) continue;
        holds++;
        if (note.end > held_until) held_until = note.end;
    }
    return lanes[0] == shape.lanes[0] && lanes[1] == shape.lanes[1] && lanes[2] == shape.lanes[2] && near(notes.front().time, shape.first) &&
           near(notes.back().time, shape.last) && holds == shape.holds && near(held_until, shape.held_until) && poses == shape.poses;
}
// Two hands: a lead never has two notes at once, nor one during a hold.
static consteval bool one_at_a_time(std::span<const ChartNote> notes) {
    for (std::size_t i = 1; i < notes.size(); i++)
        if (notes[i].time <= notes[i - 1].time || notes[i].time < notes[i - 1].end) return false;
    return true;
}

using namespace chart;
static_assert(fits(karaoke_lead, {{24, 31}, 16.17, 35.35, 9, 37.3, 5}) && one_at_a_time(karaoke_lead));
static_assert(fits(karaoke_solo_easy, {{14, 20}, 37.57, 56.35, 1, 56.87, 1}) && one_at_a_time(karaoke_solo_easy));
static_assert(fits(karaoke_solo_medium, {{27, 26}, 58.43, 78.26, 5, 77.74, 2}) && one_at_a_time(karaoke_solo_medium));
static_assert(fits(karaoke_solo_hard, {{39, 32}, 79.3, 99.13, 15, 98.61, 0}) && one_at_a_time(karaoke_solo_hard));
static_assert(fits(karaoke_finale, {{79, 75}, 100.43, 168.91, 59, 170.7, 22}) && one_at_a_time(karaoke_finale));
static_assert(fits(karaoke_drums, {{272, 508, 249}, 16.7, 172.17, 0, 0, 0}));
static_assert(fits(karaoke_vocals, {{67, 81, 48}, 16.17, 168.91, 196, 170.7, 0}));
static_assert(fits(practice_lead, {{11, 8}, 3.2, 19.2, 4, 22.4, 2}) && one_at_a_time(practice_lead));
static_assert(fits(practice_drums, {{0, 16}, 0, 21.6, 0, 0, 0}));
static_assert(fits(practice_vocals, {{0, 2, 1}, 3.2, 19.2, 3, 22.4, 0}));
static_assert(fits(darud_lead, {{229, 272}, 0, 165.2, 52, 163.68, 21}) && one_at_a_time(darud_lead));
static_assert(fits(darud_drums, {{436, 383}, 6.49, 163.58, 0, 0, 0}));
static_assert(fits(darud_vocals, {{105, 166, 73}, 19.66, 158.92, 344, 162.16, 3}));
static_assert(fits(tutorial_lead, {{12, 25}, 0, 30.32, 10, 32.21, 5}) && one_at_a_time(tutorial_lead));
static_assert(fits(tutorial_drums, {{42, 71}, 0.32, 32.68, 0, 0, 0}));
static_assert(fits(tutorial_vocals, {{18, 27, 17}, 0.32, 30.16, 62, 31.58, 0}));
static_assert(fits(board4_lead, {{0, 1}, 10, 10, 1, 40.75, 0}));
static_assert(fits(brashbuster_boss_lead, {{9, 10}, 6.86, 10.93, 2, 11.89, 0}) && one_at_a_time(brashbuster_boss_lead));
static_assert(fits(vapor_lead, {{34, 17}, 9.6, 37.05, 29, 38.32, 2}) && one_at_a_time(vapor_lead));

namespace charts {

using Notes = std::span<const ChartNote>;

Notes of(int song, Part part) {
    constexpr Notes none;
    static constexpr Notes table[][3] = {{karaoke_lead, karaoke_drums, karaoke_vocals},
                                         {practice_lead, practice_drums, practice_vocals},
                                         {darud_lead, darud_drums, darud_vocals},
                                         {tutorial_lead, tutorial_drums, tutorial_vocals},
                                         {board4_lead, none, none},
                                         {brashbuster_boss_lead, none, none},
                                         {vapor_lead, none, none}};
    return song >= 0 && song < static_cast<int>(std::size(table)) ? table[song][static_cast<int>(part)] : none;
}

Notes solo(int take) {
    static constexpr Notes takes[] = {karaoke_solo_easy, karaoke_solo_medium, karaoke_solo_hard};
    return take >= 0 && take < 3 ? takes[take] : Notes();
}

Notes finale() { return karaoke_finale; }

}  // namespace charts
