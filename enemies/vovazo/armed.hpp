// Base class of Vovazo's figures with a weapon. A figure takes the enemy's place while it attacks, with an offset.
#pragma once

#include "battle/bullets/patterns.hpp"

struct obj_vovazo_armed : Object<obj_vovazo_armed, obj_bulletparent> {
    int sameattacker = 0, sameattack = 1;  // index and number of the enemies with the same attack
    bool nuisance = false;                 // there are enemies with other attacks, too
    FIELDS(sameattacker, sameattack, nuisance)

    obj_vovazo_armed();
    void step() override;
    void destroyed() override;

    template <class T>
    static Ref<T> take_out(obj_dbulletcontroller& it, double aside_x, double aside_y) {
        if (!it.creatorid) return {};
        const Ref<T> armed = it.place<T>(it.creatorid->x, it.creatorid->y);
        armed->stand_in(it, aside_x, aside_y);
        return armed;
    }
    static int way_aside(const obj_dbulletcontroller& it) { return 1 - it.creator; }  // 1, 0 and -1 for the enemy slots 0, 1 and 2
    void stand_in(obj_dbulletcontroller&, double aside_x, double aside_y);

protected:
    bool goes_back = false;

private:
    Ref<> who;
};
