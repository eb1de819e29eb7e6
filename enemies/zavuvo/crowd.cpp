// Sixteen Duzazis walk about. Only the right one looks happy.
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "pictures/heroes.hpp"

// Scatters the walkers over the view, marks the first as the real one, and then compares the
// reticle with that one alone. Each walker runs by itself: a counter switches it between walking
// and standing, and the edges of the view turn it back. The mark decides which sprites turn_to()
// picks and how long stand() lasts. The motif owns the walkers and removes them all when it is
// destroyed.
struct obj_zavuvo_duzazi : Object<obj_zavuvo_duzazi> {
    bool is_real = false;
    FIELDS(is_real)

    obj_zavuvo_duzazi() {
        xscale = yscale = 2;
        waited = chance::whole(0, 10);
        turn_to(up);
    }

    void step() override {
        // walk() and stand() give `waited` a head start, which shortens the new state: a start at
        // 20 leaves 10 steps until 30, a start at 0 leaves 30.
        if (++waited >= 30) speed > 0 ? stand() : walk();
        if (x > camerax() + 470) x -= 4, turn_to(left);
        if (x < camerax() + 130) x += 4, turn_to(right);
        if (y > cameray() + 200) y -= 4, turn_to(up);
        if (y < cameray() + 10) y += 4, turn_to(down);
        frame_speed = speed > 0 ? 0.25 : 0;
        if (speed <= 0) frame = 0;
    }

private:
    enum Way { right, up, left, down };
    Way way = up;
    int waited = 0;

    void walk() {
        waited = chance::whole(0, 20);
        speed = 2;
        turn_to(static_cast<Way>(chance::whole(right, down)));
    }
    void stand() {  // the right one shows his face only for a moment
        // He stands for 10 to 15 steps when his face shows, the others for 20 to 30. From behind
        // he looks like the rest, so he may stand as long as they do.
        waited = is_real && way != up ? 15 + chance::whole(0, 5) : chance::whole(0, 10);
        speed = 0;
    }
    void turn_to(Way to) {
        constexpr Sprite his[] = {spr_duzazi_walk_right, spr_duzazi_walk_up, spr_duzazi_walk_left, spr_duzazi_walk_down};
        constexpr Sprite theirs[] = {spr_duzazi_walk_right_unhappy, spr_duzazi_walk_up, spr_duzazi_walk_left_unhappy, spr_duzazi_walk_down_unhappy};
        way = to;
        // The order of Way serves twice: as the index into both tables, and times 90 as the angle,
        // so up is 90 and down is 270.
        direction = 90 * to;
        sprite = (is_real ? his : theirs)[to];
    }
};

namespace {

class Crowd : public Motif {
public:
    ~Crowd() override { destroy_all<obj_zavuvo_duzazi>(); }

private:
    Ref<obj_zavuvo_duzazi> real_one;

    void begin(Camera& /*unused*/) override {
        constexpr int all = 16;
        make_room();
        for (int i = 0; i < all; i++) {
            const Ref<obj_zavuvo_duzazi> it = make<obj_zavuvo_duzazi>(camerax() + 140 + chance::below(300), cameray() + 20 + chance::below(170));
            if (i == 0) real_one = it;
        }
        // This may come after the constructor, because everyone starts facing up, and that sprite
        // is the same in both tables.
        real_one->is_real = true;
    }
    void frame(Camera& camera) override {
        // Who stands lower is drawn in front: y = 180 adds 0.3, y = 80 adds 0.4, and the greater
        // depth lies further back.
        for (obj_zavuvo_duzazi& it : each<obj_zavuvo_duzazi>()) it.depth = camera.depth + 1 + (480 - it.y) / 1000;
    }
    bool caught(const Camera& camera) const override { return camera.focuses(real_one->box(), 35); }
    bool promising(const Camera& /*unused*/) const override { return false; }  // no hint: the player has to recognize him
    Text missed(const Camera& /*unused*/) const override { return {"* Wrong! No! I need a picture of Duzazi!!", "photo_no_duzazi"}; }
};

}  // namespace
std::unique_ptr<Motif> crowd() { return std::make_unique<Crowd>(); }
