// The board's own text box. It slides in from the edge that is farther from the player's piece, and is destroyed with its text.
//
//     letter.set_messages();     a Talk, or msgsetloc(0, ...)
//     bw_make();
//     ... once !bw_ex(): the caller frees the player; the box never does
//
// In a sequence all this is `co_await bw_say(letter);`.
#pragma once

#include "core/sequence.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"
#include "text/voices.hpp"

struct obj_board_writer : Object<obj_board_writer, obj_textbox> {
    // --- To be set in the frame in which it is made -------------------------------------------------------------------
    int side = box_at::away_from_player;
    std::string mymessage;  // replaces the list's first message
    int stay = 0;           // frames for which an empty box remains
    bool skip = false;      // shown at once, without a sound
    Colour boxcolor = colour::black, textcolor = colour::white;
    Voice textsound;
    Sound reachedend_sound;
    bool reachedend_sound_play = true, skippable = true, boardopensound = true;
    int rate = 1;  // frames per letter
    double movespeed = 16, xoff = 0, yoff = 0, boxleft = 0, boxright = 0;
    bool reachedend_draw_triangle = true;

    enum { unplaced, slides, types, waits };
    int con = unplaced;
    int halt = 0;  // 1 once the first text has been typed
    double endy = 0;
    FIELDS(side, mymessage, stay, skip, skippable, rate, movespeed, xoff, yoff, boxleft, boxright, reachedend_draw_triangle, con, halt, endy)

    obj_board_writer();
    void step() override;
    void draw() override;
    void begin() override;
    bool at_top() const override;

private:
    void place();
    int blink = 0;
};

Ref<obj_board_writer> bw_make();
inline bool bw_ex() { return exists<obj_board_writer>(); }
Sequence bw_say(const Talk&, int side = box_at::away_from_player, int stay = 0);  // until the box is closed
// For things that are only read: holds the player meanwhile. The press that closes the box doesn't open it again.
//
//     void addressed() override { if (talk.over()) talk = bw_read(*this, beware); }
//     void step() override { talk.step(); }
Sequence bw_read(const Instance& by, const Talk&, int side = box_at::away_from_player);

void scr_boarddizura_voice(bool falling = false);
