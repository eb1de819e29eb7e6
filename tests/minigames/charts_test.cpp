// Fame, points and scenes are balanced for the songs' current notes. After an intended change of a chart, update its row here.
#include <doctest/doctest.h>

#include "charts/all.hpp"

// Counts the notes, lanes, holds and poses of each chart in one pass and compares them with a
// table row, so that a changed chart fails under its name.
TEST_CASE("the charts have the numbers of notes for which the show is balanced") {
    struct Shape {
        // Rows for charts with two columns give two numbers; the third is then 0, and the check of
        // lane 2 demands that no note is there.
        int lanes[3];        // notes in each column
        double first, last;  // seconds
        int holds;
        // This needn't belong to the last note: karaoke_solo_medium ends its last hold at 77.74,
        // before its last note at 78.26.
        double held_until;  // the latest end
        int poses;
    };
    using namespace chart;
    // In the rows for vocals, the holds equal the sum of the lanes, as in 67 + 81 + 48 = 196,
    // because each of those notes is held.
    const struct {
        std::string_view name;
        std::span<const ChartNote> notes;
        Shape shape;
    } charts[] = {
        {"karaoke_lead", karaoke_lead, {{24, 31}, 16.17, 35.35, 9, 37.3, 5}},
        {"karaoke_solo_easy", karaoke_solo_easy, {{14, 20}, 37.57, 56.35, 1, 56.87, 1}},
        {"karaoke_solo_medium", karaoke_solo_medium, {{27, 26}, 58.43, 78.26, 5, 77.74, 2}},
        {"karaoke_solo_hard", karaoke_solo_hard, {{39, 32}, 79.3, 99.13, 15, 98.61, 0}},
        {"karaoke_finale", karaoke_finale, {{79, 75}, 100.43, 168.91, 59, 170.7, 22}},
        {"karaoke_drums", karaoke_drums, {{272, 508, 249}, 16.7, 172.17, 0, 0, 0}},
        {"karaoke_vocals", karaoke_vocals, {{67, 81, 48}, 16.17, 168.91, 196, 170.7, 0}},
        {"practice_lead", practice_lead, {{11, 8}, 3.2, 19.2, 4, 22.4, 2}},
        {"practice_drums", practice_drums, {{0, 16}, 0, 21.6, 0, 0, 0}},
        {"practice_vocals", practice_vocals, {{0, 2, 1}, 3.2, 19.2, 3, 22.4, 0}},
        {"darud_lead", darud_lead, {{229, 272}, 0, 165.2, 52, 163.68, 21}},
        {"darud_drums", darud_drums, {{436, 383}, 6.49, 163.58, 0, 0, 0}},
        {"darud_vocals", darud_vocals, {{105, 166, 73}, 19.66, 158.92, 344, 162.16, 3}},
        {"tutorial_lead", tutorial_lead, {{12, 25}, 0, 30.32, 10, 32.21, 5}},
        {"tutorial_drums", tutorial_drums, {{42, 71}, 0.32, 32.68, 0, 0, 0}},
        {"tutorial_vocals", tutorial_vocals, {{18, 27, 17}, 0.32, 30.16, 62, 31.58, 0}},
        {"board4_lead", board4_lead, {{0, 1}, 10, 10, 1, 40.75, 0}},
        {"brashbuster_boss_lead", brashbuster_boss_lead, {{9, 10}, 6.86, 10.93, 2, 11.89, 0}},
        {"vapor_lead", vapor_lead, {{34, 17}, 9.6, 37.05, 29, 38.32, 2}},
    };
    for (const auto& [name, notes, shape] : charts) {
        CAPTURE(name);
        int lanes[3] = {}, holds = 0, poses = 0;
        double held_until = 0;
        for (const ChartNote& note : notes) {
            // The lane is used as an index without a check, so a chart may only contain lanes 0 to
            // 2.
            lanes[note.lane]++;
            poses += note.anim;
            // An end of 0 marks a note that isn't held, so a chart without holds keeps held_until
            // at 0.
            holds += note.end > 0;
            held_until = std::max(held_until, note.end);
        }
        for (int lane = 0; lane < 3; lane++) CHECK(lanes[lane] == shape.lanes[lane]);
        // The first and last notes stand for the earliest and latest time, which needs a chart
        // that is sorted by time and not empty.
        CHECK(notes.front().time == doctest::Approx(shape.first));
        CHECK(notes.back().time == doctest::Approx(shape.last));
        CHECK(holds == shape.holds);
        CHECK(held_until == doctest::Approx(shape.held_until));
        CHECK(poses == shape.poses);
    }
}
