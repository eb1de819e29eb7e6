// The ice key, the aim of the first night. Taking it ends the night: the television goes out, and Rova can walk away.
#pragma once

#include "board/board_object.hpp"
#include "core/sequence.hpp"

struct obj_board_swordroute_icekey : Object<obj_board_swordroute_icekey, obj_board_interactable> {
    obj_board_swordroute_icekey();
    void create() override;
    void step() override;
    void addressed() override;

private:
    Sequence be_taken();
    Sequence story;
    bool is_found = false;
};
