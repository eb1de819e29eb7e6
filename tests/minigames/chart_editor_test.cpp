// Tests the chart editor: each edit can be undone, no note is lost, and an unchanged chart is saved as it was.
#include <doctest/doctest.h>

#include <fstream>
#include <sstream>

#include "minigames/band/charts.hpp"
#include "minigames/band/editor/chart_edits.hpp"
#include "minigames/band/song.hpp"

// Drives the chart editor by its calls and compares the resulting chart as text, so that a lost,
// added or changed note shows up in one string. Each case fills its own Notes, and the ChartEdits
// made on top of them does the edits. The range from -1 to 1000 covers the times that the cases
// use. A line holds time, lane and end, plus a fourth field if anim is set.
static std::string all(const ChartEdits& chart) { return chart.text_between(-1, 1000); }

TEST_CASE("a lead's note replaces another one at the same time, drums keep both") {
    for (const bool drums : {false, true}) {
        CAPTURE(drums);
        Notes notes;
        ChartEdits chart(notes);
        chart.has_chords = drums;
        chart.scr_rhythmgame_editor_insert_note({12, 0});
        chart.scr_rhythmgame_editor_insert_note({12, 1});
        CHECK(all(chart) == (drums ? "12,0,0\n12,1,0\n" : "12,1,0\n"));
    }
}

TEST_CASE("every edit of a chart can be undone and redone, and a new edit clears the redo list") {
    Notes notes;
    ChartEdits chart(notes);
    chart.scr_rhythmgame_editor_load("1,0,1.5\n2,1,0,1\n3,0,0\n");
    std::vector<std::string> seen{all(chart)};
    // Each edit is joined to this call by a comma, so the edit is finished before the text is
    // taken: seen[0] is the loaded chart and seen[n] the chart after edit n.
    const auto did = [&] { seen.push_back(all(chart)); };
    chart.scr_rhythmgame_editor_move_note(0, 2, 0), did();  // onto another note, which it replaces
    chart.scr_rhythmgame_editor_note_anim(0), did();
    chart.set_end(0, 2.25), did();
    chart.scr_rhythmgame_editor_delete_note(1), did();
    CHECK(seen.back() == "2,0,2.25\n");

    for (std::size_t i = seen.size() - 1; i > 0; i--) {
        CHECK(chart.scr_rhythmgame_editor_undo());
        CHECK(all(chart) == seen[i - 1]);
    }
    // The four edits are undone by now, and loading doesn't count as a fifth.
    CHECK(!chart.scr_rhythmgame_editor_undo());
    CHECK(chart.scr_rhythmgame_editor_redo());
    CHECK(all(chart) == seen[1]);
    // Three undone edits are still waiting to be redone here, and the insertion drops them.
    chart.scr_rhythmgame_editor_insert_note({9, 1});
    CHECK(!chart.scr_rhythmgame_editor_redo());
}

TEST_CASE("a copied bar includes notes just before its beginning, and long notes keep their length") {
    Notes notes;
    ChartEdits chart(notes);
    chart.scr_rhythmgame_editor_load("3.9,0,0\n4,0,5\n7.9,1,0\n");  // 60 beats a minute: a bar takes 4 s
    // The bar counts from 4, not from 3.95: the pasted notes are shifted by 12 - 4 = 8 s, so 3.9
    // becomes 11.9 and the end 5 becomes 13. The note at 7.9 belongs to the next bar and stays
    // out.
    chart.scr_rhythmgame_editor_copy(3.95, 60, 1);
    chart.scr_rhythmgame_editor_paste(12, 60);
    CHECK(all(chart) == "3.9,0,0\n4,0,5\n7.9,1,0\n11.9,0,0\n12,0,13\n");
}

TEST_CASE("lines of a chart that aren't notes are ignored") {
    Notes notes;
    ChartEdits chart(notes);
    // Rejected are a line with too few fields, lane 7 and a fourth field that isn't a number. The
    // last line counts although no line break ends it.
    chart.scr_rhythmgame_editor_load("16.6,1,16.89\n\nhello\n17,0\n18,7,0\n18.1,1,0,x\n18.26,1,0,1");
    CHECK(all(chart) == "16.6,1,16.89\n18.26,1,0,1\n");
}

TEST_CASE("an unchanged chart is saved exactly as its source") {
    for (const auto& [name, part] : {std::pair("lead", Part::lead), std::pair("drums", Part::drums), std::pair("vocals", Part::vocals)}) {
        CAPTURE(name);
        std::ostringstream source;
        source << std::ifstream(std::string("assets/music/tutorial_") + name + ".chart").rdbuf();
        Notes notes;
        for (const ChartNote& it : charts::of(song::tutorial, part)) notes.scr_rhythmgame_addnote(it);
        CHECK(ChartEdits(notes).scr_rhythmgame_editor_save() == source.str());
    }
}
