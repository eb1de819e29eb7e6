// The typewriter: shows the messages one letter at a time, with a voice, and waits for confirm.
//
// Scenes rely on its timing: letters are typed on alarm 0, everything else happens in draw(), and the markup within a message takes frames, too.
#pragma once

#include "engine/object.hpp"
#include "text/markup.hpp"
#include "text/voices.hpp"

struct obj_smallface;

struct obj_writer : Object<obj_writer> {
    // --- Look and sound: set by its style (styles.cpp), can be changed after it is made -------------------------------------
    double writingx = 0, writingy = 0;  // where its lines begin
    Font myfont;
    Colour mycolor = colour::white, shadcolor = rgb(19, 210, 111);
    int charline = 33, originalcharline = 33;  // letters per line; the latter without a portrait
    double hspace = 8, vspace = 18;
    double japanese_width = 1;  // factor of a letter's width in Japanese
    double line_step = 0;       // overrides vspace if above 0
    int rate = 1;               // frames per letter
    Voice textsound = voice::plain;
    double shake = 0, textscale = 1;
    int special = 0;  // the letters' effect, see writer_letters.cpp
    double f = 1;     // 2 in the dark world, where boxes are twice as large
    int autocenter = 0;

    // --- How it behaves: to be set in the frame in which it is made -----------------------------------------------------------
    int skippable = 1;  // cancel shows the whole message at once
    int dialoguer = 0;  // 1: leaves room for a portrait
    int facer = 0;      // 1: removes the portraits when it ends
    int jpspecial = 0;  // Japanese letters come from the large font
    int reachedend_sound_play = 0;
    Sound reachedend_sound;
    double fadeonend = 0, textalpha = 1, textalphagain = 0;
    int forcebutton1 = 0;               // continues with the next message by itself, once
    int skipme = 0;                     // shows all of it now
    int patience = 90;                  // frames until a mark shows that it waits for confirm; 0: no mark, because its box has one
    std::optional<draw::Point> corner;  // place of that mark, relative to the writer; by default it follows the last letter
    bool closed_on_confirm = false;     // waits for confirm without an end code, because the caller closes it

    // --- Progress ---------------------------------------------------------------------------------------------------------------
    enum Halt { typing = 0, next_on_confirm = 1, close_on_confirm = 2, choosing = 5 };
    int msgno = 0;
    int halt = typing;
    int reachedend = 0;  // all of the message is shown
    int pos = 2;         // the first letter not shown yet, counted from 1
    int siner = 0;       // frames drawn
    int sound_timer = 0;
    int miniface_pos = 0;
    int stringmax = 0, linecount = 0;  // of the message: letters of its widest line, line breaks
    Colour pen_colour = colour::white;
    FIELDS(writingx, writingy, charline, hspace, vspace, rate, skippable, dialoguer, facer, msgno, halt, reachedend, pos, siner, textalpha, stringmax,
           linecount)

    void create() override;
    void alarm0() override;
    void alarm1() override;
    void alarm2() override;
    void draw() override;

    int length() const { return static_cast<int>(text.size()); }
    char32_t letter(int at) const { return at >= 1 && at <= length() ? text[static_cast<std::size_t>(at - 1)] : U'\0'; }
    std::string message() const { return utf8_of(text); }  // with the line breaks that were added
    void next_message();
    void lay_out_once();  // for callers that need its size before the first frame

private:
    double line_height() const { return line_step > 0 ? line_step : vspace; }
    markup::Mark mark(int at) const { return markup::mark_at(text, static_cast<std::size_t>(at - 1)); }
    void type_on();
    struct Presses {
        bool confirm, cancel;
    };
    Presses presses();
    void fade();
    void sound_the_end();
    void show_waiting_mark();
    void leave();

    // writer_wrap.cpp
    void lay_out();
    void make_room(int portrait);
    void wrap();
    void wrap_japanese();
    int look_ahead(const markup::Mark&, bool nothing_said_yet);

    // writer_marks.cpp
    void show();
    void run_code(const markup::Mark&, int at);
    double line_start() const { return writingx + portrait_room; }
    void show_miniface(std::size_t slot, int at);
    void place_object(std::size_t slot);
    void show_button(char letter);

    // writer_letters.cpp
    void show_letter(char32_t letter, bool first);
    void advance(char32_t letter, bool large_japanese);

    std::array<std::string, 100> nstring;  // its own copy of the messages
    Letters text;                          // the current message
    struct Message {                       // reset for each message
        bool formatted = false, first_blip = false, sound_played = false, end_sound_played = false, asked = false;
        bool has_asterisk = false, draws_asterisk = true;
        int miniface = -1;  // position of the one that talks
        int waited = 0;     // frames
        std::array<bool, 10> object_made{};
    } now;
    bool has_started = false;
    int presses_ignored_for = 0;  // frames left
    bool automash = false;
    double portrait_room = 0;
    double wx = 0, wy = 0;  // the pen
    std::array<draw::Point, 7> trail{};
};

// Moves the mouth of a speaking figure while letters appear. `pace`: pictures per frame; 0: another one speaks.
void move_mouth(Instance& figure, double pace);

bool is_narrow_in_japanese(char32_t letter);  // half as wide as the others
