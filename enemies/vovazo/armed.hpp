// Vovazo with a weapon out. It stands in his place while he attacks, a step aside when there are several.
#pragma once

#include "battle/bullets/patterns.hpp"

struct obj_vovazo_armed : Object<obj_vovazo_armed, obj_bulletparent> {
    int sameattacker = 0, sameattack = 1;  // of those who attack alike
    bool nuisance = false;                 // others attack, too, and in another way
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
    static int way_aside(const obj_dbulletcontroller& it) { return 1 - it.creator; }  // 1 from above, 0 in the middle, -1 from below
    void stand_in(obj_dbulletcontroller&, double aside_x, double aside_y);

protected:
    bool goes_back = false;

private:
    Ref<> who;
};
