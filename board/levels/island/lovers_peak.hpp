// Lover's Peak, as the hallway below it knows it.
#pragma once

#include "board/levels/island/lovers.hpp"
#include "board/screen_event.hpp"

// The dock below the peak, the only way back.
void shut_hallway();
void open_hallway();

struct obj_b2loverscliff : Object<obj_b2loverscliff, obj_board_event> {
    bool ready = false;                        // the two have met again
    Ref<obj_studio_lover> favored, unfavored;  // in the studio
    FIELDS(ready)

    void entered() override;
    void shown() override;
    void left() override;
    void end_step() override;

private:
    Sequence rozozi_comes();
    Sequence heart_stand();
    Sequence remarks, stand;
    enum { nobody_asked, first_joke, second_joke, no_more_jokes } jokes = nobody_asked;
    bool stand_is_tried = false, is_sent_to_heart = false;
};
