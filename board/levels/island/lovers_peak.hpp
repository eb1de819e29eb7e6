// Lover's Peak, and what the hallway below it needs of it.
#pragma once

#include "board/levels/island/lovers.hpp"
#include "board/screen_event.hpp"

struct obj_marker;
struct obj_rozozi_facehands;

// Block and free the dock below the peak, the only way back.
void shut_hallway();
void open_hallway();

struct obj_b2loverscliff : Object<obj_b2loverscliff, obj_board_event> {
    enum { nobody_comes, rozozi_is_here, has_bridge };  // con
    bool ready = false;                                 // the two have met again
    Ref<obj_studio_lover> favored, unfavored;           // in the studio
    FIELDS(ready)

    void create() override;
    void entered() override;
    void shown() override;
    void left() override;
    void end_step() override;

private:
    Sequence rozozi_comes();
    void line_up_for_rozozi();
    Sequence rozozi_speaks();
    Sequence lovers_agree();
    Sequence lovers_leave();
    void show_rozozi(int picture, int both_hands);
    Ref<obj_marker> rozozi;
    Ref<obj_rozozi_facehands> hands;
    Ref<obj_board_marker> rozozi_board, other_board, friend_board;  // Rozozi and the two lovers on the board

    Sequence suggest_dizuras();
    Sequence heart_stand();
    Sequence remarks, stand;
    enum { nobody_asked, first_joke, second_joke, no_more_jokes } jokes = nobody_asked;
    bool stand_is_tried = false, is_sent_to_heart = false;
};
