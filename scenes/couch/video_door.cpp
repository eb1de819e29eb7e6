// The door from the stage to the room with the video, which isn't built yet: it leads back to the file menu.
//
// When room_dw_couch_video is there, delete this file and its door in room_dw_couch_overworld_05, and let the scene in
// spotlight.cpp end with world::go_to(room_dw_couch_video).
#include "overworld/doors.hpp"
#include "rooms.hpp"

struct obj_doorVideo : Object<obj_doorVideo, obj_doorparent> {
    obj_doorVideo() {
        doorRoom = PLACE_MENU;
        doorFadeMusic = true;
    }
    void alarm2() override {
        note("The room with the video isn't built yet. Back to the file menu.");
        Parent::alarm2();
    }
};
