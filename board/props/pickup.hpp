// Lies on the board until a piece walks onto it; then it rises over the finder's head and is the party's.
//
//     K dunes obj_board_pickup type=key
//     C dunes obj_board_pickup type=coin value=50
//
// "power" lets Daroz lift; "sunmoonstone", "dizura", "q" and "camera" are kept beside the television.
// A "sword" is in Rova's hand from now on. A "ribbon" is worn by its finder; "deodorant" is smelt; a "voucher" pays its value. What lies under a block or a
// cactus is seen and found once that has gone. Scenes that make a key for all to see set `type` and nothing else; who was taken is gone: `if (!key)`.
#pragma once

#include "board/piece.hpp"

struct obj_board_pickup : Object<obj_board_pickup, obj_board_parent> {
    std::string type = "coin";
    int value = 50;  // POINTs of a coin or a voucher
    enum { covered = 0, lies = 2, taken = 3 };
    int con = covered;
    std::string pickupname;  // who took it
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
