// Doors: areas that lead to an entrance of another room.
//
// A room file places obj_doorA ... and gives each its `doorRoom` and, where it isn't the door's own letter, its `doorEntrance`.
#pragma once

#include "engine/object.hpp"

namespace global {
extern int entrance;  // where the player comes out in the next room: A = 1, B = 2 ...; 0 and below: where the room put it
extern int way_in;    // the facing with which the player went through the last door
}  // namespace global
int entrance_number(std::string_view letter);  // "A" or "a" is 1

struct obj_doorparent : Object<obj_doorparent> {
    std::string letter = "A";  // the entrance of a door of this kind
    Room doorRoom;             // where it leads; none: as many rooms on in the table as its kind says
    int places = 1;
    std::string doorEntrance;    // another entrance than the kind's own: a letter
    bool doorFadeMusic = false;  // the song ends with the room
    int doorFadeMusicTime = 14;
    double fadesBefore = 0;       // ... only until the story has come so far
    int doorFacing = -1;          // how the player faces on arrival; -1 as before
    int doorPreset = -1;          // 1 a house door, 2 a heavy one: sets delay, pause and sounds
    Sound doorSound, doorSound2;  // at the first touch, and on leaving
    int doorDelay = -1;           // frames from the first touch to leaving
    int doorPostDelay = -1;       // frames before the player can walk in the next room
    int touched = 0;
    FIELDS(letter, doorRoom, doorEntrance, doorFadeMusic, doorFadeMusicTime, fadesBefore, doorFacing, doorPreset, doorSound, doorSound2, doorDelay,
           doorPostDelay, touched)

    obj_doorparent();
    void create() override;
    virtual void entered();  // the player stands in it, every frame
    void alarm2() override;  // time to leave
    void alarm3() override;  // the song has faded
    Room target() const;

protected:
    int own_delay = 8;
};
