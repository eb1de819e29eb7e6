// The raft: the party boards it from a dock, rides where the map has rivers, and lands at the next dock.
//
//     ~  shore+waves river             feet stop here, the raft doesn't; a `ford` is for both
//     D  dunes obj_board_dock          one boards and lands here
//     put obj_board_boat 6 5
#pragma once

#include "board/piece.hpp"
#include "core/sequence.hpp"

struct obj_board_dock : Object<obj_board_dock, obj_board_parent> {
    obj_board_dock();
    void draw() override;

private:
    double siner = 0;
};

// Stops only the raft. A map with rivers has one on every cell that isn't river.
struct obj_board_boatsolid : Object<obj_board_boatsolid, obj_board_parent> {
    obj_board_boatsolid();
};

struct obj_board_boat : Object<obj_board_boat, obj_board_parent> {
    bool engaged = false;  // the party is on it
    bool canfreemove = false;
    bool is_closed = false;         // it can't be boarded
    bool updateplayerdepth = true;  // of the riding pieces, the player's is in front; false: the one that acts in a scene
    bool resetpos = false;          // in the frame in which the party has left it
    Ref<obj_board_dock> dock;       // where the party boards or lands
    Ref<obj_mainchara_board> rova;  // the piece that the player controls
    Sound oceansong, shoresong;
    std::string song_ashore;  // song of the shore where it lands; empty: the board's song goes on
    FIELDS(engaged, canfreemove, updateplayerdepth, resetpos)

    obj_board_boat();
    void addressed() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void clean_up() override;
    void go_aboard();                                   // boards it from any place
    void leave_shore();                                 // ends the shore's song, and brings the board's back
    Ref<obj_board_dock> dock_ahead() const;             // the dock at which a press lands
    bool party_jumps() const { return !story.over(); }  // the party jumps aboard or ashore

private:
    Sequence jump_aboard();
    Sequence land();
    void jump(std::string_view who, double to_x, double to_y, double height, double pitch);
    void drift_along();
    void steer();
    bool is_free(double at_x, double at_y) const;
    void go(int px, int py);
    void round_corner(int px, int py);
    void leave_by_edge();
    void look_for_dock();
    bool is_nudged() const;  // the player's piece walks against it from a dock
    void draw_rings() const;

    Sequence story;
    int buffer = 0;  // frames until the next press counts
    int floatsiner = 0;
    int ring_timer = 0;  // frames that the water around it still moves
};
