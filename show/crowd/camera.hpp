// Some floors are on air. Who steps onto such a band is watched: a crowd rises behind it, another one in front, and the press is there.
// Rooms place it; its width is the band's.
#pragma once

#include "engine/object.hpp"
#include "show/crowd/spectators.hpp"

struct obj_dw_teevie_cameras : Object<obj_dw_teevie_cameras> {
    int cheer_flag = 0;                       // while this flag is 0, nobody watches; 0: they always do
    double band_top = 40, band_bottom = 120;  // where on the floor one is seen, from its place
    int figures = 8;                          // in the first row in front; 0: nobody is there
    bool has_wall = false;                    // behind the floor, and too high for anybody to look over it
    bool framed = false;                      // they are seen in an opening as wide as the band
    bool glitz_active = false;                // Rova is on air
    bool disable = false;
    FIELDS(cheer_flag, band_top, band_bottom, figures, has_wall, framed, glitz_active, disable)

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

bool on_air();  // does a camera see Rova, or does a pit cheer?
