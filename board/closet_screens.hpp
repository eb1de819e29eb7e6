// A wall of televisions that shows a console's board. The board is in the same room, out of sight, and each television shows a part of it:
//
//     obj_puzzlecloset_reroriz 1280 192 384 160  closet_width=944 flag_on=flag.closet_1_screens  where the board lies; how far the view goes
//     obj_closet_tv 384 96 128 160  boardx=1280 boardy=192                        what it shows begins there
//     obj_closet_tv 560 96 128 160  boardx=1408 boardy=192 delay=3                it is switched on three frames later
//     obj_closet_console 584 300 88 50  ...                                       a console (board/console.hpp)
//
// The layers and pictures of the closet itself need a depth of at most `layer::closet_wall`; all that lies deeper belongs to the board.
#pragma once

#include <optional>

#include "board/console.hpp"
#include "board/screen.hpp"
#include "core/instances.hpp"
#include "show/tv_cover.hpp"

struct obj_puzzlecloset_reroriz : Object<obj_puzzlecloset_reroriz>, ScreenPicture {
    double closet_width = draw::frame_width;  // pixels; the view ends there
    int flag_on = 0;                          // its flag: 1 once the televisions have been switched on; 0: no flag, they are always on
    FIELDS(closet_width, flag_on, drawcrt)

    obj_puzzlecloset_reroriz();
    void create() override;
    void end_step() override;
    void draw() override;
    void finish();

    bool is_on() const;
    void switch_on();
    const draw::Surface& board() const { return picture; }

private:
    draw::Surface picture;  // as large as the view; its corner is the board's
    std::optional<draw::Onto> onto;
    View view;  // saved while the board is drawn
};

struct obj_closet_tv : Object<obj_closet_tv> {
    double boardx = 0, boardy = 0;  // in the room
    int delay = 0;                  // frames
    FIELDS(boardx, boardy, delay)

    obj_closet_tv();
    void create() override;
    void draw() override;
    Ref<obj_puzzlecloset_tvturnon> cover;  // covers the television while it is dark

private:
    void light_the_floor() const;
};

struct obj_closet_console : Object<obj_closet_console, obj_b3bs_console> {
    int time_to_wake = 0;  // frames before the first play, in which it switches the televisions on; 0: it doesn't
    FIELDS(time_to_wake)
    void create() override;
    void addressed() override;

protected:
    int wake_screens() override;
};
