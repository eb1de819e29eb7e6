// What hurts a piece that touches it.
#pragma once

#include "board/board_object.hpp"
#include "core/autoplay.hpp"

struct obj_mainchara_board;

struct obj_board_hazard : Object<obj_board_hazard, obj_board_parent>, Hurts {
    int damage = 1;             // of a piece's 12
    bool active_hitbox = true;  // false: it can't hurt now
    bool rovaonly = false;      // it passes through everybody else
    bool sparesdaroz = false;   // her own fun
    bool destroyonhit = false;  // it is gone at the first touch, even if that didn't hurt
    FIELDS(damage, active_hitbox, rovaonly, sparesdaroz, destroyonhit)

    bool hurts() const override { return active && active_hitbox; }
    virtual void has_hurt(obj_mainchara_board&) {}                            // an enemy pauses, then
    virtual draw::Point came_from() const { return {xprevious, yprevious}; }  // who is hurt is knocked away from there
    virtual bool takes_fallen(obj_mainchara_board&) { return false; }         // true: it says itself what becomes of Rova
};
