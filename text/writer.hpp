// The typewriter: shows the messages one letter at a time, with a voice, and waits for confirm.
//
// It is a clock. Its letters come on alarm 0, everything else happens when it is drawn; signs within a message cost
// frames too, and scenes count on that.
#pragma once

#include "text/markup.hpp"

struct obj_smallface;

struct obj_writer : Object<obj_writer> {
    // --- Layout and style (styles.cpp sets most of it) -----------------------------------------------------------------
    double writingx = 0, writingy = 0;  // where lines begin, and the first one's height
    Font myfont;
    Colour mycolor = colour::white, shadcolor = rgb(19, 210, 111);
    int charline = 33, originalcharline = 33;  // letters a line; the latter without a portrait
    double hspace = 8, vspace = 18;
    int rate = 1;  // frames a letter
    std::string textsound = "default";
    double shake = 0, textscale = 1;
    int special = 0;  // the letters' effect
    double f = 1;      // 2 in the dark world, where boxes are twice as large
    int autocenter = 0;

    // --- Behaviour: whoever makes it may set these in the same frame --------------------------------------------------------
    int skippable = 1;   // cancel shows the whole message at once
    int dialoguer = 0;   // it belongs to a dialogue box
    int facer = 0;       // the portraits go with it
    int jpspecial = 0;   // Japanese letters come from the large font
    int reachedend_sound_play = 0;
    Sound reachedend_sound;
    double fadeonend = 0, textalpha = 1, textalphagain = 0;
    int forcebutton1 = 0;  // moves on as soon as it can, once
    int skipme = 0;

    // --- Where it is ------------------------------------------------------------------------------------------------------
    enum { typing = 0, next_on_confirm = 1, close_on_confirm = 2, choosing = 5 };
    int msgno = 0;
    int halt = typing;
    int reachedend = 0;
    int pos = 2;  // the first letter not shown yet, counted from 1
    int siner = 0;  // frames drawn
    double sound_timer = 0;
    int miniface_pos = 0;
    Colour xcolor = colour::white;
    bool colorchange = false;
    FIELDS(writingx, writingy, charline, hspace, vspace, rate, skippable, dialoguer, msgno, halt, reachedend, pos, siner, textalpha)

    void create() override;
    void alarm0() override;
    void alarm1() override;
    void alarm2() override;
    void draw() override;

    char32_t letter(int at) const { return at >= 1 && at <= length() ? text[static_cast<std::size_t>(at - 1)] : U'\0'; }
    int length() const { return static_cast<int>(text.size()); }
    void next_message();

private:
    void read_input(bool& confirm, bool& cancel);
    void lay_out();    // room for a portrait, then the line breaks
    void wrap();       // writer_wrap.cpp
    void look_ahead(const markup::Mark&, int& cells);
    void show();       // writer_draw.cpp
    void run_code(const markup::Mark&, std::size_t at);
    void draw_letter(char32_t letter, bool first);
    void leave();      // closes on confirm

    std::array<std::string, 100> nstring;
    Letters text;
    bool formatted = false, ticked = false, first_blip = false;
    bool sound_played = false, end_sound_played = false, message_changed = false;
    std::array<bool, 9> object_made{};
    int prevent_mash_buffer = 0;
    bool automash = false;
    bool has_asterisk = false, draws_asterisk = true, beside_portrait = false;
    int miniface_current = -1;
    double wx = 0, wy = 0;  // the pen
    Colour pen_colour = colour::white;
    bool pen_coloured = false;
    int widest = 0, breaks = 0;
    std::array<draw::Point, 7> trail{};
};

void scr_nextmsg(Ref<obj_writer>);
