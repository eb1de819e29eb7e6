// Swords in rows, and a gap between them that wanders.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/kept_back/knight.hpp"
#include "pictures/suits.hpp"

namespace {

// All that still fly stop, and go for the soul.
void all_lunge(int after) {
    for (obj_deveda_sword& it : each<obj_deveda_sword>()) {
        if (it.waits == 0 && it.x > gt_minx()) it.lunge(after);
        else it.active = false, scr_lerpvar(it, &Instance::alpha, it.alpha, 0, 8), scr_doom(it, 8);
    }
}

}  // namespace

// He slashes at the air, and out of each slash comes a spear that waits for its moment.
Sequence knight::lines(obj_dbulletcontroller& it, int lasts) {
    constexpr int slashes = 12, round = 110;
    if (const Ref<obj_growtangle> box = the<obj_growtangle>()) {
        box->x -= 70;
        if (const Ref<obj_heart> soul = the<obj_heart>()) soul->x -= 70;
        knight::resize_box(2.5, 2);
    }
    if (knight::figure()) knight::figure()->point();
    for (; lasts > 80; lasts -= round) {
        co_await frames(16);
        for (int i = 0; i < slashes; i++) {
            const double height = (gt_miny() + gt_maxy()) / 2 + std::sin(i * 1.7) * 90;
            if (const Ref<obj_deveda_sword> spear = knight::sword(it, gt_maxx() + 50 + chance::below(20) - 2 * i, height, chance::between(120, 240), 0)) {
                spear->waits = 24 + 6 * i;
                spear->aims = true;
                spear->aside = chance::whole(0, 5) == 0 ? 0 : chance::between(-14, 14);
                spear->gain = 2;
            }
            co_await frames(2);
        }
        co_await frames(round - 16 - 2 * slashes);
    }
}

// Two long blades with a gap between them, every 8 frames. The further the gap has jumped, the larger it is.
Sequence knight::gates(obj_dbulletcontroller& it, int lasts) {
    constexpr int every = 8;
    constexpr double first_gaps[] = {100, 90, 75, 60}, from_right = 40;
    double middle = 0, before = 0;
    if (knight::figure()) knight::figure()->point();
    co_await frames(12);
    for (int volley = 0; lasts > 60; volley++, lasts -= every) {
        double gap = 0;
        if (volley < 4) {
            middle = before = chance::whole(-15, 15);
            gap = first_gaps[volley];
        } else {
            double next = before + chance::whole(15, 105);
            if (next > 60) next -= 120;
            before = middle;
            middle = std::clamp(next, before - 50, before + 50);
            const double jump = std::abs(middle - before);
            gap = jump < 20 ? 36 : jump < 30 ? 44 : jump < 40 ? 52 : 60;
        }
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) co_return;
        for (const int side : {-1, 1}) {  // above and below
            if (side * middle >= 20) continue;
            const double edge = box->y + middle + side * gap / 2, far = side < 0 ? edge - gt_miny() + 40 : gt_maxy() + 40 - edge;
            const double length = std::max(side < 0 ? 50.0 : 60.0, far * chance::between(0.5, 1));
            const Ref<obj_deveda_sword> blade = knight::sword(it, gt_maxx() + from_right, edge + side * length / 2, 180, 0.5);
            if (!blade) co_return;
            blade->turned = false;
            blade->angle = side < 0 ? 270 : 90;
            blade->gain = 0.4;
            scr_lerpvar(blade, &Instance::xscale, 0, length / draw::sprite_width(blade->sprite), 14);
        }
        co_await frames(every);
    }
    all_lunge(24);
    co_await frames(50);
}
