#include "battle/bullets/patterns.hpp"

#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "core/numbered.hpp"

static std::map<Con, MakePattern>& patterns() {
    static std::map<Con, MakePattern> all;
    return all;
}
void know_pattern(double number, MakePattern make) { give_number(patterns(), number, make, "patterns"); }
bool pattern_exists(double number) { return patterns().contains(Con(number)); }

obj_dbulletcontroller::obj_dbulletcontroller() { visible = false; }
void obj_dbulletcontroller::create() {
    const int enemies = scr_monsterpop();
    ratio = enemies == 2 ? 1.6 : enemies == 3 ? 2.3 : 1;
}

void obj_dbulletcontroller::step() {
    if (!began) look_around();
    btimer += 1;
    const bool first = !std::exchange(began, true);
    if (!pattern) return;
    if (first) {
        pattern->begin(*this);
        playing = pattern->play(*this);
    }
    pattern->frame(*this);
    playing.step();
}

void obj_dbulletcontroller::look_around() {
    const auto& names = global::monsterattackname;
    const int mine = std::max(0, creator);
    sameattack = scr_monsterattacknamecount(names[at(mine)]);
    if (sameattack > 1 && mine == 2) sameattacker = sameattack - 1;
    if (sameattack > 1 && mine == 1) sameattacker = sameattack == 3 || names[0] == names[1] ? 1 : 0;
    if (exists<obj_growtangle>()) minx = gt_minx(), miny = gt_miny(), maxx = gt_maxx(), maxy = gt_maxy();
    const auto found = patterns().find(Con(type));
    if (found != patterns().end()) pattern = found->second();
}

bool obj_dbulletcontroller::every(double frames) {
    if (btimer < frames * ratio) return false;
    btimer = 0;
    return true;
}

Ref<obj_regularbullet> obj_dbulletcontroller::launch(Sprite picture, double at_x, double at_y, Flight legs) {
    const Ref<obj_regularbullet> bullet = place<obj_regularbullet>(at_x, at_y);
    if (!bullet) return bullet;
    bullet->sprite = picture;
    bullet->fly(std::move(legs));
    return bullet;
}

Ref<obj_dbulletcontroller> obj_dbulletcontroller::fellow(double type) {
    for (obj_dbulletcontroller& it : each<obj_dbulletcontroller>())
        if (same(it.type, type)) return it;
    return {};
}

Ref<obj_dbulletcontroller> scr_bulletspawner(obj_monsterparent& by, double pattern) {
    const Ref<obj_dbulletcontroller> made = make<obj_dbulletcontroller>(by.x, by.y);
    made->type = pattern;
    made->creator = by.myself;
    made->creatorid = by;
    made->target = by.mytarget;
    made->damage = global::monsterat[at(by.myself)] * 5;
    return made;
}
