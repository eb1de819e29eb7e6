// A thing that lies on the board until a piece walks onto it. Then it rises over the finder's head and belongs to the party.
//
//     K dunes obj_board_pickup type=key
//     C dunes obj_board_pickup type=coin value=50
//
// "power" lets Daroz lift, "camera" lets Rova take photos; "key", "sunmoonstone", "dizura" and "q" are shown beside the television.
// A "sword" arms its finder, a "ribbon" is worn, "deodorant" is smelt, a "voucher" pays its value. A thing under a block or a cactus is only seen and
// found once that is gone. A scene that makes a key only has to set `type`. A taken thing is destroyed: `if (!key)`.
#pragma once

#include "board/piece.hpp"

struct obj_board_pickup : Object<obj_board_pickup, obj_board_parent> {
    std::string type = "coin";
    int value = 50;  // POINTs of a coin or a voucher
    enum { covered = 0, lies = 2, taken = 3 };
    int con = covered;
    std::string pickupname;  // the piece that has taken it
    FIELDS(type, value, con, pickupname)

    obj_board_pickup();
    void step() override;
    void draw() override;
    void be_taken(Ref<obj_mainchara_board> finder);  // at once, wherever it lies

private:
    void take_shape();
    void count() const;
    Ref<obj_mainchara_board> finder;
    int timer = 0;
};
