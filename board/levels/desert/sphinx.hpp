// The sphinx with the host's face. Its screen's event sets what it wears.
#pragma once

#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "pictures/quiz.hpp"

struct obj_board_event_sphinx_darud : Object<obj_board_event_sphinx_darud, obj_board_interactable_solid> {
    int face = 0;  // 1 delighted
    int qs = 0;    // number of Q's that it wears
    bool hurt = false, has_nose = true, has_glasses = false;
    bool nointeract = false;
    double lifted = 0;  // pixels
    double glasses_above = 0;
    FIELDS(face, qs, hurt, has_nose, has_glasses, nointeract, lifted)

    obj_board_event_sphinx_darud() {
        sprite = spr_board_sphinx;
        mask = {};
        xscale = yscale = 2;
    }
    void step() override { scr_depth_board(this); }
    void addressed() override {
        if (!nointeract) myinteract = interaction::on;
    }
    void draw() override;
    void put_on_glasses();  // the glasses come from above
};

bool is_sphinx_waiting();  // for its Q's: true from the first talk until its quiz is over

// Base class of the events on screens with the sphinx.
struct SphinxStory : Object<SphinxStory, obj_board_event> {
protected:
    Ref<obj_board_event_sphinx_darud> sphinx() const;  // the sphinx on this screen
    Sequence say_below(const Talk&);
};
