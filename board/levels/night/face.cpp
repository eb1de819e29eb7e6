// Eyes in a door, and teeth at the board's edge. They are seen for as long as Rova stands in front of them, and only once.
#include "board/board_object.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/night.hpp"
#include "pictures/board_night.hpp"
#include "sounds/board_night.hpp"

// Shows a thing while Rova stands on its trigger, and takes it away once he steps off. NightFace
// runs the course: create() drops a face whose flag is already 1, and step() moves con from hides
// to looks to goes. The structs below it choose the picture and the way of vanishing, and may
// replace the flag and the trigger's name.
struct NightFace : Object<NightFace, obj_board_parent> {
    enum { hides, looks, goes };
    int con = hides;
    FIELDS(con)

    void create() override {
        visible = false;
        if (global::flag[seen_flag()] == 1) destroy();
    }
    void step() override {
        if (con == goes) return;
        // An inactive face counts as one that Rova doesn't stand in front of, so a face in looks
        // also goes when active turns false.
        const bool stands_there = active && is_on_trigger(board_piece("rova"), part());
        if (con == hides && stands_there) visible = true, con = looks;
        if (con != looks || stands_there) return;
        // Set before vanish(), so that later steps return at the top while the eyes are still
        // fading.
        con = goes;
        global::flag[seen_flag()] = 1;
        snd_play(snd_night_warp, 0.25, 0.8);
        vanish();
    }

protected:
    virtual Flag seen_flag() const { return flag_saw_eyes; }
    virtual std::string_view part() const { return "eyes"; }
    virtual void vanish() {}
};

struct obj_board_sword_shadowtease_face : Object<obj_board_sword_shadowtease_face, NightFace> {
    obj_board_sword_shadowtease_face() { sprite = spr_board_night_eyes; }

protected:
    void vanish() override {
        scr_delay_var(this, &Instance::colour, rgb(38, 38, 38), 5);
        scr_delay_var(this, &Instance::colour, rgb(13, 13, 13), 10);
        scr_doom(this, 15);
    }
};

struct obj_board_sword_shadowtease_teeth : Object<obj_board_sword_shadowtease_teeth, NightFace> {
    obj_board_sword_shadowtease_teeth() { sprite = spr_board_night_teeth; }

protected:
    Flag seen_flag() const override { return flag_saw_teeth; }
    std::string_view part() const override { return "mouth"; }
    void vanish() override {  // the mouth shuts
        scr_board_marker(x, y, sprite, 0.4, depth, 2, true);
        destroy();
    }
};
