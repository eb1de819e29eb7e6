// Which number is which of his attacks. Some last as long as the turn does, others end it.
#include "enemies/deveda/kept_back/knight.hpp"

namespace {

using namespace knight;

void stand_in(obj_dbulletcontroller& it) {
    if (!it.creatorid) return;
    const Ref<obj_deveda_figure> stands = it.place<obj_deveda_figure>(it.creatorid->x, it.creatorid->y);
    stands->depth = it.creatorid->depth;
    stands->who = it.creatorid;
    it.creatorid->alpha = 0;
}

template <Segment attack>
struct Beside : Pattern {
    void begin(obj_dbulletcontroller& it) override { stand_in(it); }
    Sequence play(obj_dbulletcontroller& it) override { return attack(it, static_cast<int>(global::turntimer)); }
};

template <Segment attack, int lasts>
struct Whole : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        stand_in(it);
        global::turntimer = slow_burning;
    }
    Sequence play(obj_dbulletcontroller& it) override { return all_of_it(it); }
    static Sequence all_of_it(obj_dbulletcontroller& it) {
        co_await attack(it, lasts);
        co_await frames(40);  // the last of it flies on
        global::turntimer = 1;
    }
};

// Swords fall, he wheels round, and at last there is a tunnel.
Sequence combination(obj_dbulletcontroller& it, int /*lasts*/) {
    co_await fall(it, 70);
    co_await wheel(it, 110);
    co_await gates(it, 120);
}

const PatternOf<Beside<duel>> slasher(100);
const PatternOf<Beside<lines>> knightlines(101);
const PatternOf<Whole<gates, 240>> swordtunnel(102);
const PatternOf<Beside<streams>> xattacks(103);
const PatternOf<Whole<combination, 0>> combinationattack(105);
const PatternOf<Whole<circles, 260>> underboxattack(106);
const PatternOf<Whole<fall, 164>> swords_falling(108);
const PatternOf<Beside<crescents>> swordslash(109);
const PatternOf<Beside<diagonals>> diagonal_bullets(152);

}  // namespace
