/*
 * Shakes a figure by moving it to alternating sides of a stored resting place, by less each time.
 * The scr_ functions make a shake, and start fills in its amounts and resting place; its step then
 * jolts the figure until both amounts are 0. Shakes of the same figure share one resting place,
 * which start copies from those already running.
 */
#include "overworld/scenery/shakes.hpp"

#include "core/globals.hpp"

namespace {
constexpr double dark_amount = 10, light_amount = 5, dark_reduction = 2, light_reduction = 1;
}

// Shakes along both axes, or only sideways; then y isn't changed.
struct obj_shakeobj_ext : Object<obj_shakeobj_ext> {
    Ref<> target;
    bool sideways = false;
    double shakexamt = 0, shakeyamt = 0, shakereduct = 0;
    int shakespeed = 1, timer = 0;  // frames between two jolts
    int on = 1;
    double nowx = 0, nowy = 0;  // the figure's place at rest
    FIELDS(target, shakexamt, shakeyamt, shakereduct, shakespeed, on, nowx, nowy)

    void step() override {
        if (!target) return destroy();
        if (++timer < shakespeed) return;
        timer = 0;
        // Shrinks before the jolt, so the full amount is never shown. With 5 and a reduction of 1,
        // the offsets are -4, 3, -2, 1 and 0, and the last one leaves the figure at rest.
        shakexamt = std::max(0.0, shakexamt - shakereduct);
        shakeyamt = std::max(0.0, shakeyamt - shakereduct);
        on = -on;
        target->x = nowx + shakexamt * on;
        if (!sideways) target->y = nowy + shakeyamt * on;
        if (shakexamt <= 0 && shakeyamt <= 0) destroy();
    }
};
struct obj_shakeobj : Object<obj_shakeobj, obj_shakeobj_ext> {
    obj_shakeobj() { sideways = true; }
};

static void start(obj_shakeobj_ext& shake, const Ref<>& it, double x_amount, double y_amount, double reduction) {
    const double usual = global::darkzone ? dark_amount : light_amount;
    // Only -1 means the default; 0 keeps this axis still.
    shake.shakexamt = same(x_amount, -1) ? usual : x_amount;
    shake.shakeyamt = same(y_amount, -1) ? usual : y_amount;
    shake.shakereduct = !same(reduction, -1) ? reduction : global::darkzone ? dark_reduction : light_reduction;
    shake.nowx = it->x;
    shake.nowy = it->y;
    // A figure that is already shaking isn't at its place. The first shake knows the place.
    for (const obj_shakeobj_ext& first : each<obj_shakeobj_ext>())
        if (first.target == it) {
            shake.nowx = first.nowx;
            // A sideways shake doesn't move y, so the figure's current y is the better value.
            if (!first.sideways) shake.nowy = first.nowy;
        }
    // Set after the search, so that the new shake can't be taken for an earlier one.
    shake.target = it;
}

void scr_shakeobj(Ref<> it, double amount, double reduction) { start(*make<obj_shakeobj>(), it, amount, 0, reduction); }
void scr_shakeobj_ext(Ref<> it, double x_amount, double y_amount, double reduction, int frames_apart) {
    obj_shakeobj_ext& shake = *make<obj_shakeobj_ext>();
    start(shake, it, x_amount, y_amount, reduction);
    shake.shakespeed = frames_apart;
}
void scr_minishakeobj(Ref<> it) { scr_shakeobj(it, 4, 1); }

bool is_shaken(Ref<> it) {
    for (const obj_shakeobj_ext& shake : each<obj_shakeobj_ext>())
        if (shake.target == it) return true;
    return false;
}
