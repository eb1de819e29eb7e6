// Base class of attacks that fill a turn or are a part of a chain. In a chain, each attack starts the next one while its own last blows
// still fall, and the last one ends the turn.
#pragma once

#include "enemies/deveda/attacks/stand_in.hpp"

struct obj_knight_segment : Object<obj_knight_segment, obj_knight_figure> {
    enum Code { quick_slashes = 1, rotating_slash, tunnel, sword_fall, circles };
    enum Place { full, start, end, short_start, short_mid, short_end };  // alone; in a chain of two; in a chain of three
    Place turn_type = full;
    std::vector<int> next_up;  // codes of the attacks after it
    int local_turntimer = 0;   // frames that are left
    int start_delay = 0;       // frames until it begins
    int difficulty = 0;
    FIELDS(local_turntimer, difficulty)

    virtual void set_up() {}  // called when turn_type is set
    void step() override { local_turntimer--; }
    void begin_alone(int level);
    bool is_last() const { return next_up.empty() && !handed_over; }
    bool is_first() const { return turn_type == full || turn_type == start || turn_type == short_start; }
    bool hands_over_to(int code) const { return !next_up.empty() && next_up.front() == code; }
    Ref<obj_knight_segment> hand_over(double at_x, double at_y, bool warps = true);  // null: it has already done so, or is the last one

protected:
    void glide(double to_x, double to_y, double frames);
    Sequence go_home(int frames_long);
    void point_at_box(double to_x, double to_y, int frames_long);
};

namespace knight {
Ref<obj_knight_segment> make_segment(int code, double x, double y);
void warp_in(Ref<> figure);  // the figure appears
void warp_out(Ref<> figure);
}  // namespace knight
