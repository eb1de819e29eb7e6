// Speech bubbles that don't stop play: the party on the couch, and the host over his show. "#" breaks the line.
#pragma once

#include "engine/object.hpp"

struct BubblePlace {
    const Instance* whose;
    double x, y, half_width, half_height;  // its middle, and its text
    bool has_tail;                         // below it; another kind goes wherever its speaker is
    bool is_read = false;                  // it is about to vanish: a younger one doesn't go round it
};

// --- The couch -----------------------------------------------------------------------------------------------------------

struct obj_couchwriter : Object<obj_couchwriter> {
    enum Clears { nobody, everybody, same_speaker };

    // --- To be set in the frame in which it is made --------------------------------------------------------------------
    std::string mystring, speaker = "none";
    int cleartext = everybody;  // whose bubbles make room for it
    int drawtime = -1;          // frames; -1: by its length
    Sound customsnd;            // in place of the speaker's
    std::optional<Colour> customcolor;
    int talkrate = 2, talklength = 6;  // it speaks in the first frames, but not in every second
    std::optional<Box> mustnt_hide;    // on the television: rather than over it the host speaks from beside his head

    int timer = 0;      // frames shown
    double raised = 0;  // pixels; so that it covers nobody's
    double slid = 0;    // pixels to the right, along with who leaves while he speaks
    FIELDS(mystring, speaker, cleartext, drawtime, talkrate, talklength, timer, raised, slid)

    void step() override;
    void draw() override;
    std::optional<BubblePlace> place() const;  // with the drawing prepared

private:
    void set_up();
    void take_seat();
    bool is_neighbor(const obj_couchwriter&) const;
    double room_for_neighbors() const;
    bool is_beside_head() const;
    bool hides_it(double half_width, double half_height) const;
    double middle(double half_width) const;
    bool ready = false, quiz = false, sits_on_couch = false, steps_aside = false;
    double aside = 0;  // pixels that it has moved for them
};

// Without a place it stands over the speaker's seat.
Ref<obj_couchwriter> scr_couchtalk(std::string_view remark, std::string_view speaker, int clears = obj_couchwriter::everybody, int drawtime = -1, double x = -1,
                                   double y = -1);
void scr_couchclear(std::string_view speaker);

// --- The host --------------------------------------------------------------------------------------------------------------

struct obj_darudtalkbubble : Object<obj_darudtalkbubble> {
    std::string text;
    int lifetime = -1;  // steps; -1: by its length
    int timer = 0;      // at `lifetime` it goes
    bool clear = true;  // other host bubbles make room
    enum Tail { at_host, by_angle, at_point } bubbletype = at_host;
    Ref<> darud;                            // whom it points at: the first host there is, unless it is told another
    double tx = 0, ty = 0;                  // his head
    double type1direction = 0;              // or a direction
    double t2x = 0, t2y = 0;                // or a place
    double taillength = -1, tailwidth = 8;  // -1: by the bubble's size; half the width where it begins
    double raised = 0;                      // pixels; so that it covers nobody's
    FIELDS(text, lifetime, timer, clear, bubbletype, taillength, tailwidth, raised)

    void create() override;
    void step() override;
    void draw() override;
    std::optional<BubblePlace> place() const;  // with the drawing prepared

private:
    void set_up();
    bool ready = false;
};

Ref<obj_darudtalkbubble> scr_darudbubble(std::string_view remark, double x, double y, int lifetime = -1, bool clear = true, Ref<> host = {},
                                         double taillength = -1, double tailwidth = 8);
// `angle` is that of a picture that points up.
Ref<obj_darudtalkbubble> scr_darudbubble_angle(std::string_view remark, double x, double y, double angle, double taillength, int lifetime = -1,
                                               bool clear = true, double tailwidth = 8);
Ref<obj_darudtalkbubble> scr_darudbubble_xytail(std::string_view remark, double x, double y, double tail_x, double tail_y, int lifetime = -1, bool clear = true,
                                                double tailwidth = 8);
