/*
 * Answers for areas and signs that the player reads, and counts the readings. addressed() hands
 * the work to answer(), which leaves myinteract on while a box is open; step() then waits until no
 * box is left and releases the player. What follows, removal or a signal to a scene, is started
 * there too.
 */
#include "overworld/answers/readables.hpp"

#include "core/depth.hpp"
#include "core/instances.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/shapes.hpp"
#include "text/dialoguer.hpp"

static constexpr int confirm_buffer = 3;
static const Talk nothing_there = {"readable_nothing_there", {"* Suddenly^1, your body seizes up^1.&* What are you looking at?"}};
static const Talk strange_symbols = {"sign_strange", {"* You can't read these symbols...&* Or maybe it's the handwriting."}};

obj_readable_room1::obj_readable_room1() {
    mask = shape_area;
    visible = false;
}

void obj_readable_room1::addressed() {
    answer(*this, read, nothing_there, confirm_buffer);
    // Counted after the answer, so the first reading gets the number 0.
    read++;
}

// Waits for every text box, even if a scene has opened it in the meantime.
void obj_readable_room1::step() {
    if (myinteract != interaction::on || d_ex()) return;
    release_player(*this, confirm_buffer);
    // alarm0 then destroys the area, two frames after the release.
    if (selfdestruct) alarm[0] = 2;
}

obj_npc_sign::obj_npc_sign() { mask = Sprite(); }

void obj_npc_sign::create() {
    if (global::darkzone == 1 && same(std::abs(xscale), 1)) scr_darksize(this);
    // Sets the depth before the first frame. The qualified name calls this version even if a
    // derived class overrides begin_step.
    obj_npc_sign::begin_step();
}

void obj_npc_sign::begin_step() {
    if (!setdepth) return;
    scr_depth(this);
    depth += depthbonus;
}

void obj_npc_sign::addressed() {
    answer(*this, read, strange_symbols);
    read++;
}

void obj_npc_sign::step() {
    if (myinteract != interaction::on || d_ex()) return;
    release_player(*this);
    if (doafter) docon = 1;
}

int times_read(std::string_view tag) {
    int times = 0;
    for (const obj_readable_room1& it : each<obj_readable_room1>())
        if (it.extflag == tag) times += it.read;
    return times;
}
