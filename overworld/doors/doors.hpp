// Doors: areas that lead to an entrance of another room.
//
// A room's file places obj_doorA ... and sets its `doorRoom` and, if it isn't the door's own letter, its `doorEntrance`.
#pragma once

#include "engine/object.hpp"

namespace global {
extern int entrance;  // the player's entrance to the next room: A = 1, B = 2 ...; 0 or less: the place that the room sets
extern int way_in;    // the player's direction when going through the last door
}  // namespace global
int entrance_number(std::string_view letter);  // "A" or "a" is 1

// Goes to an entrance of another room, by default to the place that the room sets. `by` holds the player until the room begins.
void enter_room(const Instance& by, Room, std::string_view entrance = "");

struct obj_doorparent : Object<obj_doorparent> {
    std::string letter = "A";  // letter of the entrance to which this kind of door leads
    Room doorRoom;             // its target; none: the room that is `room_offset` further in the table
    int room_offset = 1;
    std::string doorEntrance;    // letter of another entrance than the kind's own
    bool doorFadeMusic = false;  // true: the song fades out
    int doorFadeMusicTime = 14;
    double fadesBefore = 0;       // the song also fades out while global::plot is below this
    int doorFacing = -1;          // the player's direction on arrival; -1: unchanged
    int doorPreset = -1;          // 1 a house door, 2 a heavy one: sets delay, pause and sounds
    Sound doorSound, doorSound2;  // at the first touch, and on leaving
    int doorDelay = -1;           // frames from the first touch to leaving
    int doorPostDelay = -1;       // frames before the player can walk in the next room
    int touched = 0;
    bool shut = false;  // true: can't be used at present. A wall in front of it would stop players who walk past
    FIELDS(letter, doorRoom, doorEntrance, doorFadeMusic, doorFadeMusicTime, fadesBefore, doorFacing, doorPreset, doorSound, doorSound2, doorDelay,
           doorPostDelay, touched)

    obj_doorparent();
    void create() override;
    virtual void entered();  // called in each frame in which the player touches it
    void alarm2() override;  // leaves the room
    void alarm3() override;  // frees the faded song
    Room target() const;

protected:
    int own_delay = 8;
};
