// The audience of a floor that is on air. One crowd looks over its far edge, another one rises in front. A camera shows and hides them. A crowd in a
// pit has no camera: its creator sets `active`.
#pragma once

#include "engine/object.hpp"

bool audience_stays_away();  // true if the party has been too violent

// The crowd behind the far edge.
struct obj_dw_teevie_cameras_crowd : Object<obj_dw_teevie_cameras_crowd> {
    bool framed = false;             // only visible in an opening as wide as the area
    double current = 0, target = 0;  // y now, and the y that it moves to
    FIELDS(framed, current, target)

    void init_crowd();
    void show_crowd() { target = shown; }
    void hide_crowd() { target = hidden; }
    void step() override;
    void draw() override;

private:
    void draw_rows(double width) const;
    double shown = 0, hidden = 0, siner = 0;
    bool hovers = false;  // the crowd sways, from the time when it is up until it is all down
};

// The crowd in front of the floor, or in a pit.
struct obj_dw_teevie_cameras_cheer : Object<obj_dw_teevie_cameras_cheer> {
    bool framed = false, pit = false, active = false;
    double fade_x = -80, fade_y = 320, fade_width = 0;  // the dark area below the crowd, from its position; width 0: none
    std::string extflag = "none";
    double base = 0;  // the crowd's y at present
    FIELDS(framed, pit, active, fade_x, fade_y, fade_width, extflag, base)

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
        double first_x, figure_gap;  // from the crowd's position; distance between two figures
        double odd_y, even_y;
        double bob;  // pixels
        double picture;
        bool drifts = false;                          // from side to side
        double swing_lead = 0, pictures_further = 0;  // from one figure to the next: in the swing, and in the sprite's frames
    };
    void draw_row(const Row&) const;
    double shown = 0, hidden = 0, siner = 0, siner_speed = 0, anim = 0, anim_speed = 0.2;
};

// Creates a crowd in a pit that is 160 pixels high.
Ref<obj_dw_teevie_cameras_cheer> fill_pit(double left, double top, double width);

// The crowd's noise. It is heard while `loud` is set, unless the player is held.
struct obj_crowd_noise : Object<obj_crowd_noise> {
    bool loud = false;
    double volume = 0;
    double fade_share = 0.25;  // share of the volume that is lost per frame when `loud` ends
    FIELDS(loud, volume, fade_share)

    void create() override;
    void step() override;
    void clean_up() override;

private:
    Sound noise, playing;
};
