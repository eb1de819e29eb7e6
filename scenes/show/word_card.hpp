// The white card between two programmes. One scene ends on it, and the next room opens on it.
#pragma once

#include "core/language.hpp"
#include "core/view.hpp"
#include "pictures/host.hpp"
#include "pictures/stage.hpp"
#include "scenes/cover.hpp"

struct WordCard {
    Ref<obj_marker> white, card, host, word;

    explicit WordCard(double depth) : white(cover(colour::white, depth)) {
        card = scr_dark_marker_depth(camerax(), cameray(), depth - 0.5, spr_word_card);
        host = scr_dark_marker_depth(camerax() + 170, cameray() + 366, depth - 1, spr_darud_whisper);
        host->frame_speed = 0;
        word = scr_marker(camerax() + camerawidth() / 2 + 104, cameray() + cameraheight() / 2, scr_loc_get_sprite("spr_dw_screen_word"));
        word->depth = depth - 1;
    }
    void destroy() const {
        for (const Ref<obj_marker>& part : {white, card, host, word}) safe_delete(part);
    }
};
