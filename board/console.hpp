// A games console that stands in an ordinary room, wired to a screen: Rova takes its controller, and the player steers a piece on the
// board that lies in that screen, until he holds cancel. What it needs to know stands beside it in the room's map.
#pragma once

#include "board/piece.hpp"
#include "cutscene/actor.hpp"
#include "overworld/answers/interactable.hpp"

struct obj_b3bs_console : Object<obj_b3bs_console, obj_interactable> {
    enum Step { idle = 0, walks_up = 1, plays = 2, looks_back = 3, wakes = 27 };
    Con con = idle;
    std::string playerid = "rova daroz duzazi";  // who can be played; the menu button hands on
    int characterIndex = 0;
    bool only_these = false;  // else also whoever's controller was found
    bool canswitch = true, cantuse = false;
    bool sword = false;                   // it has Rova's sword in its hand
    double playx = 420, playy = 190;      // where the piece is brought in, in the room: later on, where it was left
    bool starts_anew = false;             // no, always there
    bool dontdelete = false;              // it stays on the board while nobody plays
    double gscreenx = 32, gscreeny = 32;  // the screen in the room: its picture is a television's
    int gscreenw = 320, gscreenh = 240;
    double controlxpos = 0, controlypos = 0;  // where Rova stands
    double camx = -1, camy = 0;               // what the view glides to for a play; -1: it stays
    bool follows = false;                     // the television is longer than the picture: the view goes along
    int endplay = 0;                          // a request: 1 and more ends the play at once, and Rova faces that much less one
    int canceltimer = 0;
    FIELDS(con, playerid, characterIndex, canswitch, cantuse, sword, playx, playy, starts_anew, dontdelete, gscreenx, gscreeny, gscreenw, gscreenh, controlxpos,
           controlypos, camx, camy, endplay, canceltimer)

    obj_b3bs_console();
    void create() override;
    void addressed() override;
    void step() override;
    void draw_screen() override;
    void hand_to(std::string_view name);  // at once, if somebody else is played
    Ref<obj_mainchara_board> player;      // on the board

protected:
    virtual int wake_screens() { return 0; }  // who uses it for the first time: frames until something is seen

private:
    void bring_in(double x, double y);
    void walk_up();
    void take_controller();
    void begin_play();
    void bring_in_place(int index);
    bool is_at_something() const;
    bool may_hand_on() const;
    void put_it_down();
    void free_rova();
    bool holds_cancel() const;
    bool has_left_photo();
    void glide_to(double x, double y, int frames);
    std::vector<std::string> characters() const;

    int buffer = 0;
    double prompts = 0;  // how far they have come in
    bool leads_view = false;
    double viewx = 0, viewy = 0;
    draw::Point way_out;  // where the piece last stood free of blocks that only a photo opens
};
