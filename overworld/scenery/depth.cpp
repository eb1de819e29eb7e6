#include "overworld/scenery/depth.hpp"

#include "core/layers.hpp"

namespace {
double origin(const Instance& it) { return draw::sprite_yorigin(it.sprite) * it.yscale; }
}  // namespace

void scr_depth_alt(Ref<> it) { scr_depth_ext_alt(it); }
void scr_depth_ext(Ref<> it, double base, double factor) { it->depth = base - factor * (it->y + it->height()); }
void scr_depth_ext_alt(Ref<> it, double base, double factor) { it->depth = base - factor * (it->y + it->height() - origin(*it)); }
void scr_depth_relative(Ref<> it, double base, double offset, double factor) { it->depth = base - factor * (it->y + it->height() - offset); }
void scr_depth_height(Ref<> it, double height) { it->depth = layer::standing_at(it->y - height + it->height() - origin(*it)); }
void scr_depth_pivot(Ref<> it) { it->depth = layer::standing_at(it->y); }
void scr_depth_offset(Ref<> it, double offset) { it->depth = layer::standing_at(it->y - origin(*it) + offset * it->yscale); }
