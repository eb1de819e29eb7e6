/*
 * Fits one instance's picture to another's box, saves an instance's position and look and puts
 * them back, and compares the story's progress with a given point.
 */
#include "core/spare/instances.hpp"

void scr_hitbox_copy(Ref<> source, Ref<> receiver) {
    const Instance::Box box = source->box();
    scr_sizeexact(receiver, box.right - box.left, box.bottom - box.top);
    setxy(receiver, box.left + draw::sprite_xorigin(receiver->sprite), box.top + draw::sprite_yorigin(receiver->sprite));
}

ImageValues scr_save_image_values(const Instance& it) { return {it.x, it.y, it.frame_speed, it.look()}; }

void scr_load_image_values(Ref<> it, const ImageValues& values) {
    setxy(it, values.x, values.y);
    it->frame_speed = values.frame_speed;
    it->angle = values.look.angle;
    it->colour = values.look.colour;
    it->alpha = values.look.alpha;
    scr_size(it, values.look.xscale, values.look.yscale);
}

// A plot equal to the given one counts as reached.
bool scr_plot_check(double plot) { return global::plot >= plot; }
