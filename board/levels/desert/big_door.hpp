// The pyramid's great door: three keys and a stone open it.
#pragma once

#include "board/screen_event.hpp"

struct obj_board_event_bigdoor : Object<obj_board_event_bigdoor, obj_board_event> {
    bool dooropened = false;
    bool read = false;  // it has been tried without a key
    FIELDS(dooropened, read)

    obj_board_event_bigdoor();
    void create() override;
    void draw() override;
    void shown() override;
    void be_tried();  // button 1 in front of it
    int keys_inside() const;

private:
    Sequence use_keys();
    Sequence open_up();
    void fill_keyhole();
    void draw_glow();

    Ref<obj_board_solid> mysolid;
    std::vector<Ref<obj_board_marker>> key;     // the keyholes that are still empty
    std::vector<Ref<obj_board_marker>> lintel;  // drawn over pieces that go in
    int siner = 0;
};
