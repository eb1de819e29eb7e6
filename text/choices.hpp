// Where the player chooses. Messages open it with "\C1" to "\C4"; the answer stands in global::choice, and the talk
// goes on with the next number of text/dialogue.
#pragma once

#include "engine/object.hpp"

struct obj_writer;

void open_choice(int code);  // 1: two words within the message; 2 to 4: so many labels of global::choicemsg

struct obj_choicer_parent : Object<obj_choicer_parent> {
    int canchoose = 0;  // the first frames don't count
    int choiced = 0;
    int mychoice = 0;
    int remfc = 0;  // the portrait that was there
    double dar = 1;
    FIELDS(canchoose, choiced, mychoice, dar)

    void create() override;
    void alarm0() override { canchoose = 1; }
    void alarm1() override;  // hands over

protected:
    void take_answer();
};

struct obj_choicer_old : Object<obj_choicer_old, obj_choicer_parent> {
    double add = 0;  // the view's left edge
    void create() override;
    void step() override;
    void draw() override;
};

struct obj_choicer_neo : Object<obj_choicer_neo, obj_choicer_parent> {
    int choicetotal = 3;  // the last one's number
    int fighting = 0;
    double xx = 0, yy = 0;
    double d_add = 0;     // 155 when the box is at the bottom
    FIELDS(choicetotal, fighting, xx, yy, d_add)
    void create() override;
    void step() override;
    void draw() override;

private:
    struct Place {
        double heart_x, heart_y, text_x, text_y;
    };
    std::array<Place, 4> places() const;
    bool adjusted = false;
};
