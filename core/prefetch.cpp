#include "engine/engine.hpp"

// Reads the pages of pictures, one a frame, while the first screen is still black.
struct obj_prefetchtex : Object<obj_prefetchtex> {
    obj_prefetchtex() {
        visible = false;
        persistent = true;
    }
    void step() override {
        if (!draw::prefetch_page()) destroy();
    }
};
