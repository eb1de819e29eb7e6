// The audience of a floor that is on air. Some look over its far edge, some rise in front of everybody; both are hidden until a camera
// shows them. In a pit they have no camera: whoever made them says `active`.
#pragma once

#include "engine/object.hpp"

bool nobody_watches();  // a party as violent as this one

// Over the far edge.
struct obj_dw_teevie_cameras_crowd : Object<obj_dw_teevie_cameras_crowd> {
    bool framed = false;             // seen only in an opening as wide as the band
    double current = 0, target = 0;  // heights
    FIELDS(framed, current, target)

    void init_crowd();
    void show_crowd() { target = shown; }
    void hide_crowd() { target = hidden; }
    void step() override;
    void draw() override;

private:
    void draw_rows(double left, double right) const;
    double shown = 0, hidden = 0, siner = 0;
    bool hovers = false;  // from when they are up until they are all down
};

// In front of everybody, and they can't sit still.
struct obj_dw_teevie_cameras_cheer : Object<obj_dw_teevie_cameras_cheer> {
    bool framed = false, pit = false, active = false;
    int figures = 8;                                    // in the front row, unless they are framed
    double fade_x = -80, fade_y = 320, fade_width = 0;  // the dark into which they vanish, from their place; 0: none
    std::string extflag = "none";
    double base = 0;  // the height of their middle
    FIELDS(framed, pit, active, figures, fade_x, fade_y, fade_width, extflag, base)

    void init_crowd(double shown, double hidden);
    void show_crowd() { move(hidden, shown, 0.4, 0.2); }
    void hide_crowd() { move(shown, hidden, 0, 0); }
    void step() override;
    void draw() override;

private:
    void move(double from, double to, double sway, double pace);
    void draw_open() const;
    void draw_framed() const;
    void draw_faces(double width) const;
    struct Row {
        Sprite who;
        int count;
        double first_x, apart;  // from their place, and from each other
        double odd_y, even_y;
        double bob;  // pixels
        double picture;
        bool drifts = false;                     // from side to side
        double later = 0, pictures_further = 0;  // than the one before: in its swing, in its pictures
    };
    void draw_row(const Row&) const;
    double shown = 0, hidden = 0, siner = 0, siner_speed = 0, anim = 0, anim_speed = 0.2;
};

// A pit whose guests rise in it, 160 high.
Ref<obj_dw_teevie_cameras_cheer> fill_pit(double left, double top, double width);

// What they sound like: it swells while somebody is seen, and is silent while the player isn't free.
struct obj_crowd_noise : Object<obj_crowd_noise> {
    bool loud = false;
    double volume = 0;
    FIELDS(loud, volume)

    void create() override;
    void step() override;
    void clean_up() override;

private:
    Sound noise, playing;
};
