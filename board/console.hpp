// A games console in an ordinary room, with a screen. Rova takes its controller, and the player steers a piece on the screen's board until cancel is
// held. Its settings are in the room's map.
#pragma once

#include "board/piece.hpp"
#include "cutscene/actor.hpp"
#include "overworld/answers/interactable.hpp"

bool consoles_are_dead();  // since the last night with the sword: no console works, and its television is dark

struct obj_b3bs_console : Object<obj_b3bs_console, obj_interactable> {
    enum Step { idle = 0, walks_up = 1, plays = 2, looks_back = 3, wakes = 27 };
    Con con = idle;
    std::string playerid = "rova daroz duzazi";  // the playable characters; the menu button switches to the next one
    int characterIndex = 0;
    bool only_listed_characters = false;  // false: also the characters whose controllers were found
    bool canswitch = true, cantuse = false;
    bool sword = false;                   // the piece has Rova's sword
    double playx = 420, playy = 190;      // where the piece appears, in the room; after a play, where it was left
    bool returns_to_start = false;        // true: the piece appears at its first place in every play
    bool dontdelete = false;              // the piece stays on the board between plays
    double gscreenx = 32, gscreeny = 32;  // the screen's place in the room, where the television's filter is applied
    int gscreenw = 320, gscreenh = 240;
    double controlxpos = 0, controlypos = 0;  // where Rova stands
    double camx = -1, camy = 0;               // the view's position during a play; -1: it stays
    bool view_follows_piece = false;          // the screen is wider than the view, so the view scrolls with the piece
    int endplay = 0;                          // a request: above 0 ends the play at once, and Rova faces `endplay - 1`
    int canceltimer = 0;
    FIELDS(con, playerid, characterIndex, canswitch, cantuse, sword, playx, playy, returns_to_start, dontdelete, gscreenx, gscreeny, gscreenw, gscreenh,
           controlxpos, controlypos, camx, camy, endplay, canceltimer)

    obj_b3bs_console();
    void create() override;
    void addressed() override;
    void step() override;
    void draw_screen() override;
    void switch_to(std::string_view name);  // switches to this character at once
    Ref<obj_mainchara_board> player;        // on the board

protected:
    virtual int wake_screens() { return 0; }  // called before a play: returns the frames until the screen shows something

private:
    void make_piece(double x, double y);
    void walk_up();
    void take_controller();
    void begin_play();
    void switch_to_index(int index);
    bool is_at_something() const;
    bool may_switch() const;
    void put_controller_down();
    void free_rova();
    bool may_quit() const;
    bool is_clear_of_photo_walls();
    void glide_to(double x, double y, int frames);
    std::vector<std::string> characters() const;

    int buffer = 0;
    double prompts = 0;  // 0 to 1: how far the prompts have slid in
    bool moves_view = false;
    double viewx = 0, viewy = 0;
    draw::Point way_out;  // the piece's last place outside of walls that only a photo opens
};
