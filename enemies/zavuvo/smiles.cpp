// Veradez and some lookalikes dance in a ring, with their backs to the camera. They all turn at once, and only Veradez smiles.
#include "core/colours.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "gfx/sprites.hpp"
#include "pictures/zavuvo.hpp"

// Runs the ring of dancers for the smile photo. Smile places them on a flattened circle in every
// frame and makes them turn on one shared clock, while each dancer plays its own turn as a
// sequence and draws itself as a black figure or, when facing, in full. The dancer at index 0 is
// the one who smiles, and the camera's start, busy() and caught() all rely on that index. begin()
// has to fill the list before the other methods use it.
struct obj_zavuvo_nobyact_zavuvo : Object<obj_zavuvo_nobyact_zavuvo> {
    bool smiles = false;
    bool gives_away = false;  // true: the colour of its rim shows at first whether it is the smiling one
    bool facing = false;
    bool has_turned = false;
    FIELDS(smiles, facing)

    obj_zavuvo_nobyact_zavuvo() {
        xscale = -2;  // from behind
        yscale = 2;
        alpha = 0;
        frame_speed = 0;
    }
    // A fixed size around the middle, so the narrowing during a turn doesn't affect whether the
    // camera is focused.
    Instance::Box shape() const { return {x - 30, y - 60, x + 30, y + 66}; }
    bool turns() const { return !turning.over(); }
    void turn() { turning = turn_round(); }
    void step() override { turning.step(); }

    void draw() override {
        alpha = std::min(1.0, alpha + 0.2);
        // Keeps the figure from vanishing when it is edge-on: a scale of -0.1 is drawn as -0.3,
        // with the side it shows unchanged.
        const double wide = std::abs(xscale) < 0.3 ? std::copysign(0.3, xscale) : xscale;
        // The signed width keeps a mirrored sprite centred too. At scale -2, a sprite 40 wide
        // starts at x + 40 and reaches back to x - 40.
        const double left = x - wide * draw::sprite_width(sprite) / 2, top = y - height() / 2;
        if (facing) return draw::sprite(sprite, frame, left, top, {wide, yscale, 0, colour, alpha});
        draw_sprite_ext_flash(sprite, frame, left - 4, top - 4, wide, yscale, 0, rim(), alpha);
        draw_sprite_ext_flash(sprite, frame, left, top, wide, yscale, 0, colour::black, alpha);
    }

private:
    Colour rim() {
        if (!gives_away) return colour::cyan;
        // Counts only draws from behind, since draw() returns earlier for a facing dancer. From
        // -35, the hint stays pure for about 56 draws and has faded to cyan after 70.
        seen_for += 1.5;
        return merge_colour(smiles ? colour::lime : colour::red, colour::cyan, std::clamp((seen_for - 50) / 20, 0.0, 1.0));
    }
    Sequence turn_round() {
        // The first turn is slower, and has_turned stays set from then on. Smile waits for it
        // before it moves the ring.
        const int half = std::exchange(has_turned, true) ? 5 : 10;  // frames of a half turn
        widen(0, half, ease::in);
        co_await frames(half);
        // Switched when the width reaches 0, so the change from black figure to full picture
        // happens edge-on. It lasts 19 + 5 + 2 = 26 frames.
        facing = true;
        widen(2, half, ease::out);
        co_await frames(19);
        widen(0, 5, ease::in);
        co_await frames(5);
        widen(-2, 5, ease::out);
        co_await frames(2);
        facing = false;
    }
    void widen(double to, int frames, ease::Way way) { scr_lerpvar(this, &Instance::xscale, xscale, to, frames, ease::cubic, way); }

    Sequence turning;
    double seen_for = -35;
};

namespace {

class Smile : public Motif {
public:
    explicit Smile(bool hard) : hard(hard) {}
    ~Smile() override { destroy_all<obj_zavuvo_nobyact_zavuvo>(); }

private:
    bool hard;
    double ring = chance::below(360);  // degrees
    int swing = 0;
    int clock = 55;
    std::vector<Ref<obj_zavuvo_nobyact_zavuvo>> dancers;

    void begin(Camera& camera) override {
        make_room();
        const int count = hard ? 7 : 4;
        for (int i = 0; i < count; i++) {
            const Ref<obj_zavuvo_nobyact_zavuvo> it = make<obj_zavuvo_nobyact_zavuvo>();
            it->smiles = i == 0;
            it->gives_away = !hard;
            it->sprite = i == 0 ? spr_zavuvo_jump : spr_zavuvo_pose;
            it->frame = i == 0 ? 1 : chance::one_of({2, 4});
            dancers.push_back(it);
        }
        place(camera);
        // Needs the places set just above. A smiling dancer in the left half puts the camera 250
        // pixels to its right, and otherwise to its left.
        camera.x = dancers[0]->x + (dancers[0]->x < camerax() + 320 ? 250 : -250);  // the camera starts far from the smiling one
    }

    void frame(Camera& camera) override {
        // The ring stands still until the smiling dancer has finished its first turn. After that
        // swing is above 0 and keeps growing through later turns.
        if (dancers[0]->has_turned && (swing > 0 || !dancers[0]->turns())) swing += 2;  // the ring turns to and fro
        ring += hard ? 10 * std::sin(swing / 20.0) : 5 * std::sin(swing / 26.0);
        place(camera);
        if (++clock == 60)
            for (const auto& it : dancers) it->turn();
        // The next turn comes 61 to 81 frames after the last: 25 up to here, then 36 to 56 more. A
        // turn takes at most 36 frames, so it is over before another one replaces it.
        if (clock == 85) clock = 4 + chance::whole(0, 20);
    }

    void place(const Camera& camera) {
        constexpr double radius = 190, flat = 3;
        for (std::size_t i = 0; i < dancers.size(); i++) {
            const double at = ring + 360.0 * static_cast<double>(i) / static_cast<double>(dancers.size());
            dancers[i]->x = camerax() + 320 + x_towards(radius, at);
            dancers[i]->y = cameray() + 180 + y_towards(radius, at) / flat;
            // Dancers lower on the screen get a smaller depth and cover those behind them, while
            // the whole ring stays behind the camera.
            dancers[i]->depth = camera.depth + 1 + (480 - dancers[i]->y) / 1000;
        }
    }

    bool busy() const override { return dancers[0]->facing; }
    bool caught(const Camera& camera) const override { return dancers[0]->facing && camera.focuses(dancers[0]->shape(), 40); }
    Verdict judge(const Camera& camera) const override {
        const Verdict photo = Motif::judge(camera);
        // The inherited verdict decides first, and only a great photo is noted on the enemies.
        if (photo.great)
            for (obj_zavuvo_enemy& it : each<obj_zavuvo_enemy>()) it.acedrotationphoto = true;
        return photo;
    }
    Text missed(const Camera& /*unused*/) const override { return {"* Wrong! No! I need a picture of Veradez's SMILE!!", "photo_no_smile"}; }
};

}  // namespace
std::unique_ptr<Motif> smile(bool hard) { return std::make_unique<Smile>(hard); }
