// Base class of board objects that hurt pieces on touch.
#pragma once

#include "board/board_object.hpp"
#include "core/autoplay.hpp"

struct obj_mainchara_board;

struct obj_board_hazard : Object<obj_board_hazard, obj_board_parent>, Hurts {
    int damage = 1;             // of a piece's 12 health
    bool active_hitbox = true;  // false: it can't hurt now
    bool rovaonly = false;      // it passes through all pieces but Rova's
    bool sparesdaroz = false;
    bool destroyonhit = false;  // destroyed at the first touch, even if that didn't hurt
    FIELDS(damage, active_hitbox, rovaonly, sparesdaroz, destroyonhit)

    bool hurts() const override { return active && active_hitbox; }
    virtual void has_hurt(obj_mainchara_board&) {}                            // called after a hit; enemies pause then
    virtual draw::Point came_from() const { return {xprevious, yprevious}; }  // a hurt piece is knocked away from there
    virtual bool takes_fallen(obj_mainchara_board&) { return false; }         // true: the hazard itself handles Rova's fall
};
