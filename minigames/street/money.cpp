#include "minigames/street/money.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "fonts.hpp"
#include "minigames/street/giant.hpp"
#include "pictures/arena.hpp"
#include "sounds/chef.hpp"

namespace {

const struct {
    double value;
    Sprite look;
    double scale;
} kinds[] = {{100, spr_zidoduduru_coin, 1}, {500, spr_zidoduduru_coin, 2}, {1500, spr_zidoduduru_deed, 1}, {2000, spr_zidoduduru_diamond, 0.25}};

constexpr int taken_from = 20, blinks_from = 180, gone_at = 270;  // frames

}  // namespace

// "$100": its letters hop one after the other.
struct obj_zidoduduru_collectible_text : Object<obj_zidoduduru_collectible_text> {
    std::string text;

    obj_zidoduduru_collectible_text() { depth = -99999; }
    void step() override {
        constexpr int fades_from = 40, lasts = 60;
        if (++timer > fades_from) alpha -= 1.0 / (lasts - fades_from);
        if (timer >= lasts) destroy();
    }
    void draw() override {
        constexpr double apart = 16, hops = 24;
        const draw::Keep keep;
        draw::state().font = fnt_main;
        draw::state().alpha = clamp01(alpha);
        for (std::size_t i = 0; i < text.size(); i++) {
            const double t = clamp01((timer - 2.0 * static_cast<double>(i)) / 16), at_x = x + apart * static_cast<double>(i),
                         at_y = y - hops * std::sin(M_PI * t);
            draw::state().colour = colour::black;
            draw::text(at_x + 2, at_y + 2, text.substr(i, 1), {2, 2});
            draw::state().colour = timer % 2 == 0 ? colour::white : colour::yellow;
            draw::text(at_x, at_y, text.substr(i, 1), {2, 2});
        }
    }

private:
    int timer = 0;
};

struct obj_zidoduduru_collectible : Object<obj_zidoduduru_collectible> {
    int itemtype = money::coin;
    double floor = 200;
    FIELDS(itemtype)

    obj_zidoduduru_collectible() { frame_speed = 0.2; }
    void step() override {
        timer++;
        if (vspeed > 0 && y >= floor) y = floor, speed = gravity = 0;
        depth = 100000 - 10 * y;
        if (timer > blinks_from) visible = timer % 4 < 2;
        if (timer > gone_at) return destroy();
        const bool lies = same(gravity, 0) && timer >= taken_from;
        if (lies && (touching<obj_zidoduduru>(*this) || touching<obj_zidoduduru_player_hitbox>(*this))) take();
    }

private:
    int timer = 0;
    void take() {
        const double value = kinds[itemtype].value;
        the<obj_zidoduduru>()->zidoduduru_score += value;
        snd_play(snd_kitchen_coin);
        make<obj_zidoduduru_collectible_text>(x - 20, y - 30)->text = fmt::format("${:.0f}", value);
        destroy();
    }
};

void drop(money::Kind kind, double x, double y, bool scattered) {
    constexpr double nearest_ground = 210;
    const Ref<obj_zidoduduru_collectible> it = make<obj_zidoduduru_collectible>(x, y);
    it->itemtype = kind;
    it->sprite = kinds[kind].look;
    it->xscale = it->yscale = kinds[kind].scale;
    it->floor = std::max(y, nearest_ground) + (scattered ? chance::below(60) : 0);
    it->vspeed = -8;
    it->gravity = 1;
    it->hspeed = scattered ? chance::between(-8, 8) : 0;
}
