// The posters in the halls, with or without a word on them, and a statue.
#include "core/depth.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "overworld/answers/interactable.hpp"
#include "pictures/halls.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {
constexpr int word = 1, more_word = 4;  // the posters with a word
const Talk with_word = {"poster_with_word", {"* (It's a poster. It has word on it.)"}};
const Talk without = {"poster_without", {"* (It's a poster. It doesn't have any words on it.)"}};
}  // namespace

struct obj_posterchecker : Object<obj_posterchecker, obj_interactable> {
    int poster = 0;  // frame of its sprite
    FIELDS(poster)

    obj_posterchecker() { sprite = spr_dw_teevie_posters; }
    void create() override {
        // Copied once: a later change of poster would alter the text chosen in addressed, but not
        // the picture.
        frame = poster;
        scr_darksize(this);
        // A larger depth lies further back, so the poster is behind whatever is at layer::marks.
        depth = layer::marks + 10;
        mask = sprite;
    }
    void addressed() override {
        begin_talk();
        // Frame 4 gets the text with a word, frame 2 the other one.
        mydialoguer = say(poster == word || poster == more_word ? with_word : without);
        myinteract = interaction::on;
    }
    // addressed returns as soon as the talk has begun, so its end is dealt with here, step by
    // step.
    void step() override { release_after_talk(*this); }
};

struct obj_dw_teevie_statue : Object<obj_dw_teevie_statue> {
    obj_dw_teevie_statue() { sprite = spr_dw_teevie_statue; }
    void create() override {
        scr_darksize(this);
        scr_depth(this);
        scr_size(make<obj_solidblocksized>(x + 10, y + 120), 1.5, 0.75);
    }
};
