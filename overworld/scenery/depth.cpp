/*
 * Gives a figure a depth from its bottom edge: with the default factor, standing one pixel lower
 * makes it 10 less.
 */
#include "overworld/scenery/depth.hpp"

#include "core/layers.hpp"

namespace {
double origin(const Instance& it) { return draw::sprite_yorigin(it.sprite) * it.yscale; }
}  // namespace

void scr_depth_alt(Ref<> it) { scr_depth_ext_alt(it); }
void scr_depth_ext_alt(Ref<> it, double base, double factor) { it->depth = base - factor * (it->y + it->height() - origin(*it)); }
