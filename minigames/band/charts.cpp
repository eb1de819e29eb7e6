#include "minigames/band/charts.hpp"

#include "charts/all.hpp"

// --- Checks at compile time: what a band can play ------------------------------------------------------------------------------

static consteval bool in_order(std::span<const ChartNote> notes) {
    for (std::size_t i = 0; i < notes.size(); i++)
        if ((i > 0 && notes[i].time < notes[i - 1].time) || (notes[i].end > 0 && notes[i].end <= notes[i].time)) return false;
    return true;
}
// Two hands: a lead never has two notes at once, nor one during a hold.
static consteval bool one_at_a_time(std::span<const ChartNote> notes) {
    for (std::size_t i = 1; i < notes.size(); i++)
        if (notes[i].time <= notes[i - 1].time || notes[i].time < notes[i - 1].end) return false;
    return in_order(notes);
}

using namespace chart;
static_assert(one_at_a_time(karaoke_lead));
static_assert(one_at_a_time(karaoke_solo_easy));
static_assert(one_at_a_time(karaoke_solo_medium));
static_assert(one_at_a_time(karaoke_solo_hard));
static_assert(one_at_a_time(karaoke_finale));
static_assert(in_order(karaoke_drums));
static_assert(in_order(karaoke_vocals));
static_assert(one_at_a_time(practice_lead));
static_assert(in_order(practice_drums));
static_assert(in_order(practice_vocals));
static_assert(one_at_a_time(darud_lead));
static_assert(in_order(darud_drums));
static_assert(in_order(darud_vocals));
static_assert(one_at_a_time(tutorial_lead));
static_assert(in_order(tutorial_drums));
static_assert(in_order(tutorial_vocals));
static_assert(in_order(board4_lead));
static_assert(one_at_a_time(brashbuster_boss_lead));
static_assert(one_at_a_time(vapor_lead));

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
