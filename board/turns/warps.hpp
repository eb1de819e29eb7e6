// Warps to another screen of a board with turns. There the piece goes on by moves or on foot.
#pragma once

#include "board/camera.hpp"
#include "board/warps.hpp"

struct TurnsTarget : BoardTarget {
    std::string movetype = "0";  // "board", "free"; "0": as before
    void lead_there() const;
};
