// Speech bubbles that don't stop play: the party on the couch, and the host over his show. "#" breaks the line.
#pragma once

#include "engine/object.hpp"

int reading_time(std::string_view remark);  // frames, without haste

// Base class of speech bubbles. After its first step, x and y are the bubble's centre.
struct obj_speechbubble : Object<obj_speechbubble> {
    double half_width = 0, half_height = 0;
    draw::Point tip;  // of the tail

protected:
    void measure(std::string_view text);
};

// --- The couch -----------------------------------------------------------------------------------------------------------

struct obj_couchwriter : Object<obj_couchwriter, obj_speechbubble> {
    enum Clears { nobody, everybody, same_speaker };
    enum Place { fixed, in_row, above_row } place = fixed;  // the row is below the game on the television

    // --- Set these in the frame in which the bubble is created ---------------------------------------------------------
    std::string mystring, speaker = "none";
    int cleartext = everybody;  // whose bubbles it removes
    int drawtime = -1;          // frames for reading, 10 before it disappears; -1: depends on the text's length
    Sound customsnd;            // in place of the speaker's
    std::optional<Colour> customcolor;
    int talkrate = 2, talklength = 6;        // the voice is heard in the first `talklength` frames, except in each `talkrate`th one
    std::optional<draw::Point> mustnt_hide;  // the host's bubble moves below his head rather than cover this place in the room

    int timer = 0;    // frames shown
    double slid = 0;  // pixels to the right, together with a speaker who leaves
    FIELDS(mystring, speaker, cleartext, drawtime, talkrate, talklength, timer, slid)

    void step() override;
    void end_step() override;
    void draw() override;
    void draw_end() override;
    bool moves_below_head();  // returns true if it has moved

private:
    void set_up();
    void take_seat();
    bool ready = false;
};

// Without x and y, the bubble appears at the speaker's seat.
Ref<obj_couchwriter> scr_couchtalk(std::string_view remark, std::string_view speaker, int clears = obj_couchwriter::everybody, int drawtime = -1, double x = -1,
                                   double y = -1);
void scr_couchclear(std::string_view speaker);

// --- The host --------------------------------------------------------------------------------------------------------------

struct obj_darudtalkbubble : Object<obj_darudtalkbubble, obj_speechbubble> {
    std::string text;
    int lifetime = -1;  // frames; -1: depends on the text's length
    int timer = 0;      // the bubble ends at `lifetime`
    bool clear = true;  // removes all other bubbles of the host
    enum Tail { at_host, by_angle, at_point } bubbletype = at_host;
    Ref<> darud;                            // the host that it points at; by default the first one
    double type1direction = 0;              // by_angle: a direction
    double taillength = -1, tailwidth = 8;  // -1: by the bubble's size; half the tail's width at its base
    FIELDS(text, lifetime, timer, clear, bubbletype, taillength, tailwidth)

    void create() override;
    void step() override;
    void draw() override;

private:
    void set_up();
    bool ready = false;
};

Ref<obj_darudtalkbubble> scr_darudbubble(std::string_view remark, double x, double y, int lifetime = -1, bool clear = true, Ref<> host = {},
                                         double taillength = -1, double tailwidth = 8);
// `angle` is the tail's direction. 0 points down, 90 to the right.
Ref<obj_darudtalkbubble> scr_darudbubble_angle(std::string_view remark, double x, double y, double angle, double taillength, int lifetime = -1,
                                               bool clear = true, double tailwidth = 8);
Ref<obj_darudtalkbubble> scr_darudbubble_xytail(std::string_view remark, double x, double y, double tail_x, double tail_y, int lifetime = -1, bool clear = true,
                                                double tailwidth = 8);
