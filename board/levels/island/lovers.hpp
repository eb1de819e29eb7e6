// The two weather people on the island. One waits at Lover's Peak, the other one is carried there. flag_likes_shine tells which:
// the one whose attack was liked better waits.
//
//   lovers.cpp           both as they stand in the studio, and on the board     lovers_hallway.cpp   they meet again
//   lovers_peak.cpp      the legend, and Rozozi's use of it
#pragma once

#include "board/board_object.hpp"
#include "core/sequence.hpp"
#include "show/moods.hpp"
#include "text/talk.hpp"

bool sun_waits();

// A lover in the studio, with a controller in both hands.
struct obj_studio_lover : Object<obj_studio_lover> {
    bool sun = false;
    Mood mood = Mood::calm;
    bool holds = true;  // false: the controller lies on the floor
    FIELDS(sun, holds)

    void step() override;
    void draw() override;
    void drop(int after);  // frames

private:
    int breath = 0;
    void draw_cord() const;
};
Ref<obj_studio_lover> studio_lover(bool sun, double x, double y);
void draw_cord_on_floor(double x, double y, int way, int length);  // in blocks of two pixels

// Pictures of a lover's figure on the board.
struct LoverPictures {
    Sprite calm, eyesclosed, sad, gloat, pose;
};
const LoverPictures& board_pictures(bool sun);

// Shows a talk in the studio. `shows` is called when a line begins, with its number from 1 on.
Sequence in_studio(const Talk& talk, std::function<void(int line)> shows = {});
