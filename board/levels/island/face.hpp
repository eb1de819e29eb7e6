// The face in the wall: two eyes and a mouth. It sleeps until wake() is called, but photos show it with open eyes.
//
//     SleepingFace face;
//     face.appear(*this);           in create(), in the middle of the event's own screen
//     face.wake(); ... face.vanish();
#pragma once

#include "board/board_object.hpp"

class SleepingFace {
public:
    void appear(const Instance& event, double higher = 0);  // pixels above its usual place
    void wake();                                            // the pupils appear, and the mouth opens
    void look_down();                                       // at the party
    void vanish();
    bool is_there() const { return static_cast<bool>(mouth); }

private:
    std::array<Ref<obj_board_marker>, 2> eyes, pupils;
    std::array<Ref<>, 2> dreams;  // pupils that only a photo shows
    Ref<obj_board_marker> mouth, open_mouth;
    std::array<Ref<obj_board_solid>, 4> walls;
    void remove_walls();
};
