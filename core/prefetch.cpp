#include "engine/engine.hpp"

// Loads all texture pages and compiles all shaders, one of each per frame, while the first screen is still black.
struct obj_prefetchtex : Object<obj_prefetchtex> {
    obj_prefetchtex() {
        visible = false;
        persistent = true;
    }
    void step() override {
        const bool had_all_programs = !draw::prefetch_program(), had_all_pages = !draw::prefetch_page();
        if (had_all_programs && had_all_pages) destroy();
    }
};
