// Words in the ice, at several places. The first one that is found tells whom to follow, all others how it began.
#include "board/screen_event.hpp"
#include "board/typed_sign.hpp"
#include "core/instances.hpp"

namespace {
constexpr Text whom_to_follow = {"FOLLOW THE#WHITE CLOAK", "night_white_cloak"},
               where_it_began = {"THE FORBIDDEN#PATH BEGAN WITH#ICE MAGIC", "night_forbidden_path"};
}

struct obj_board_dungeon_2_roomWriterReroriz : Object<obj_board_dungeon_2_roomWriterReroriz, obj_board_parent> {
    int con = 0;  // number of places that were found
    FIELDS(con)

    obj_board_dungeon_2_roomWriterReroriz() { visible = false; }
};

struct obj_board_dungeon_2_roomWriter : Object<obj_board_dungeon_2_roomWriter, obj_board_event> {
    void entered() override {
        if (visit == 1) is_first = the<obj_board_dungeon_2_roomWriterReroriz>()->con++ == 0;
        sign = type_sign(is_first ? whom_to_follow : where_it_began);
        sign->yloc = 108;
        sign->small_letters = true;
    }
    void left() override { safe_delete(sign); }

private:
    bool is_first = false;
    Ref<obj_board_shopwriter> sign;
};
