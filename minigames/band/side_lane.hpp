// The lanes of Daroz's drums and Duzazi's voice. They play by themselves. At times Daroz ignores her notes, and hits what she likes.
#pragma once

#include "minigames/band/lane.hpp"

struct obj_rhythmgame_chart : Object<obj_rhythmgame_chart, obj_rhythmgame_lane> {
    enum Drumming { none = -1, left, right, middle, both = 5, both_next, anything };

    Ref<obj_rhythmgame> rhythmgame;
    int con = none;     // how Daroz drums without her notes
    int mash_hit = -1;  // the drum that she hits now
    double masher = 0;  // frames until the next one
    int note_streak = 0;
    FIELDS(con, mash_hit, masher, note_streak)

    obj_rhythmgame_chart() { visible = false; }
    void step() override;
    void begin_next_round();  // called when the song has looped

private:
    double averagetimeunit = 0;
    std::vector<std::size_t> near_notes() const;
    void drum();
    bool strike(int pad);
    void hold_on(int pad);
    void judge(int pad, const std::vector<std::size_t>& notes);
    void score(int pad, Note&, double points);
    void settle_miss();
    bool in_concert() const;
};
