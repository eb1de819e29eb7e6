// Divo, in front of the closed store, and his favor. He asks for it when Rova is already leaving.
#pragma once

#include "scenes/town/town_event.hpp"

struct obj_divos_favor : Object<obj_divos_favor, obj_town_event> {
    bool has_talked = false;  // in this visit
    FIELDS(has_talked)

    void step() override;

private:
    Sequence call_back();
};
