// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include "core/instances.hpp"

struct ImageValues {
    double x = 0, y = 0, frame_speed = 0;
    draw::Look look;
};
void scr_hitbox_copy(Ref<> source, Ref<> receiver);  // the receiver's picture covers the source's box
ImageValues scr_save_image_values(const Instance&);
void scr_load_image_values(Ref<>, const ImageValues&);
bool scr_plot_check(double plot);  // has the story come so far?
