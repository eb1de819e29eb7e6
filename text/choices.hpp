// The player's choice between answers. A message opens it with "\C1" to "\C4". The answer is in global::choice. Then the box continues with
// the next number of text/dialogue, or closes.
#pragma once

#include "engine/object.hpp"

struct obj_writer;
struct obj_textbox;

// Frames in which a menu that follows a text ignores confirm and cancel, because the player may still press them for the text.
inline constexpr int lock_after_text = 8;

void open_choice(int code, const obj_writer&);  // code 1: two words within the message; 2 to 4: that many labels of global::choicemsg

struct obj_choicer : Object<obj_choicer> {
    int mychoice = 0;
    int canchoose = 0;  // 0 in the first frames, when input is ignored
    int choiced = 0;    // 1 once it is answered
    double dar = 1;     // 2 in the dark world
    FIELDS(mychoice, canchoose, choiced, dar)

    Ref<obj_writer> writer;  // the text with the question

    void create() override;
    void begin_step() override;
    void alarm0() override { canchoose = 1; }
    void alarm1() override;  // continues the dialogue with the answer

protected:
    bool at_top() const;
    void answer();
    virtual void before_answer() {}
};

// Two words within the message itself, with room for the heart before each.
struct obj_choicer_old : Object<obj_choicer_old, obj_choicer> {
    void create() override;
    void step() override;
    void draw() override;
};

// Labels to the left, right, top and bottom. Nothing is chosen until a direction is held.
struct obj_choicer_neo : Object<obj_choicer_neo, obj_choicer> {
    int choicetotal = 3;  // the last label's number
    FIELDS(choicetotal)

    void create() override;
    void step() override;
    void draw() override;

protected:
    void before_answer() override;

private:
    void draw_in_box(double x, double y) const;
    void draw_on_board(double x, double y) const;
    Colour colour_of(int label) const;
    int remfc = 0;       // the portrait, which is hidden during the choice
    int blink_time = 0;  // frames left; the labels blink if the player confirms without a selection
};
