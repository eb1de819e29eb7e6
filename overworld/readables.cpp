/*
 * Lets an area answer when addressed: myinteract stays 3 while text is open, and step() releases
 * the player once the last box is gone.
 */
#include "overworld/readables.hpp"

#include "core/globals.hpp"
#include "overworld/says.hpp"
#include "pictures/shapes.hpp"
#include "text/dialoguer.hpp"

static constexpr int confirm_buffer = 3;
static const Talk nothing_there = {"readable_nothing_there", {"* Suddenly^1, your body seizes up^1.&* What are you looking at?"}};

obj_readable_room1::obj_readable_room1() {
    mask = shape_area;
    visible = false;
}

void obj_readable_room1::addressed() {
    myinteract = 3;
    begin_talk();
    const Reply reply = reply_of(*this, read, nothing_there);
    // Counted after the reply is chosen, so the first reading is chosen with 0.
    read++;
    // A scene keeps the player: myinteract 0 stops step() from releasing too early. With neither
    // text nor scene, the release comes at once.
    if (reply.add_messages()) mydialoguer = d_make();
    else if (reply.is_scene()) myinteract = 0;
    else release_player(*this, confirm_buffer);
}

// It waits for every box, also for one that a scene has opened meanwhile.
void obj_readable_room1::step() {
    if (myinteract != 3 || d_ex()) return;
    release_player(*this, confirm_buffer);
    if (selfdestruct) alarm[0] = 2;
}

int read_together(std::string_view tag) {
    int times = 0;
    for (const obj_readable_room1& it : each<obj_readable_room1>())
        if (it.extflag == tag) times += it.read;
    return times;
}
