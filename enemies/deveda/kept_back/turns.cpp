// The pattern numbers of the knight's small attacks. Each lasts for the whole turn.
#include "enemies/deveda/kept_back/knight.hpp"

namespace {

using namespace knight;

// The creator isn't removed: it stays with alpha 0, and the figure at its place refers to it
// through who. Without a creator no figure is placed.
void stand_in(obj_dbulletcontroller& it) {
    if (!it.creatorid) return;
    const Ref<obj_deveda_figure> stands = it.place<obj_deveda_figure>(it.creatorid->x, it.creatorid->y);
    stands->depth = it.creatorid->depth;
    stands->who = it.creatorid;
    it.creatorid->alpha = 0;
}

template <SmallAttack attack>
struct WholeTurn : Pattern {
    void begin(obj_dbulletcontroller& it) override { stand_in(it); }
    // The turn timer is read once, as the attack starts, and cut to a whole number. Later changes
    // to the timer don't alter the length passed here.
    Sequence play(obj_dbulletcontroller& it) override { return attack(it, static_cast<int>(global::turntimer)); }
};

const PatternOf<WholeTurn<slanted_cuts>> slasher(100);
const PatternOf<WholeTurn<spears>> knightlines(101);
const PatternOf<WholeTurn<streams>> xattacks(103);
const PatternOf<WholeTurn<crescents>> swordslash(109);
const PatternOf<WholeTurn<diagonals>> diagonal_bullets(152);

}  // namespace
