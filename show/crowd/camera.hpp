// An area of the floor that is on air. When Rova steps onto it, a crowd rises behind it, another one in front, and photographers take
// pictures. Rooms place it; its width is the area's and the crowds'.
#pragma once

#include "engine/object.hpp"
#include "show/crowd/spectators.hpp"

struct obj_dw_teevie_cameras : Object<obj_dw_teevie_cameras> {
    int cheer_flag = 0;                       // number of the flag that must be set for an audience; 0: there always is one
    double band_top = 40, band_bottom = 120;  // Rova is on air between these, in pixels below the camera's y
    bool has_wall = false;                    // behind the floor, and too high for a crowd behind it
    bool framed = false;                      // the crowds are only visible in an opening as wide as the area
    bool glitz_active = false;                // Rova is on air
    bool disable = false;
    FIELDS(cheer_flag, band_top, band_bottom, has_wall, framed, glitz_active, disable)

    obj_dw_teevie_cameras();
    void create() override;
    void step() override;
    void room_end() override;

private:
    bool sees_rova() const;
    void begin();
    void end();
    void make_a_fuss();
    void take_picture();

    Sound applause, playing;
    Ref<obj_dw_teevie_cameras_crowd> crowd;
    Ref<obj_dw_teevie_cameras_cheer> cheer;
    int whoop_timer = 0, whoop_interval = 60, flash_timer = 0, flash_interval = 30;
};

bool on_air();  // true if a camera sees Rova, or if the crowd in a pit cheers
