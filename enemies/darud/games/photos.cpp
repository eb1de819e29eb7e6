// Photograph three smiles among sixteen televisions that fly about. This game is in no plan: `battle 121 attack 177` starts it.
#include "battle/back.hpp"
#include "core/autoplay.hpp"
#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/zavuvo/camera.hpp"
#include "gfx/sprites.hpp"
#include "pictures/photo_motifs.hpp"
#include "sounds/answers.hpp"
#include "sounds/stage.hpp"

// A television that drifts within a fixed part of the view and shows one face at a time. `show`
// holds the one sequence that changes its face; assigning a new one drops whatever was running, so
// a caller must know what it may interrupt.
struct obj_zavuvo_nobyact_tv : Object<obj_zavuvo_nobyact_tv> {
    bool smiles_now_and_then = false;
    FIELDS(smiles_now_and_then)

    obj_zavuvo_nobyact_tv() {
        sprite = spr_photo_tv;
        xscale = yscale = 2;
        frame_speed = 0;
        speed = 2 + chance::below(8);
        direction = chance::below(360);
    }
    bool smiling() const { return face == smile || face == grin; }
    Instance::Box shape() const { return {x - 30, y - 26, x + 30, y + 30}; }

    void step() override {
        show.step();
        const double left = camerax() + 180, right = camerax() + 480, top = cameray() + 100, bottom = cameray() + 260;
        const double before = hspeed + vspeed;
        // The absolute value points the speed inwards whatever its sign was, so a set that already
        // heads back isn't turned out again.
        if (x < left || x > right) hspeed = x < left ? std::abs(hspeed) : -std::abs(hspeed);
        if (y < top || y > bottom) vspeed = y < top ? std::abs(vspeed) : -std::abs(vspeed);
        // A changed sum tells that an edge has turned the set. Its way is then bent by up to 5
        // degrees at the same speed, so that it doesn't repeat one path.
        if (!same(hspeed + vspeed, before)) {
            const double way = direction_to(0, 0, hspeed, vspeed) + chance::between(-5, 5);
            hspeed = x_towards(speed, way), vspeed = y_towards(speed, way);
        }
        x = std::clamp(x, left, right);
        y = std::clamp(y, top, bottom);
    }
    void smile_for_a_moment() {
        // A running show isn't interrupted, so a caught set that is vanishing doesn't start to
        // smile again.
        if (show.over()) show = be_glad();
    }
    void be_caught() { show = vanish(); }
    void be_cross() { show = sulk(); }
    void say_goodbye() {
        speed = 0;
        face = chance::one_of({smile, grin});
        // One call takes a twentieth of the full opacity, so a set needs about 20 calls to
        // disappear.
        if ((alpha -= 0.05) <= 0) destroy();
    }

    void draw() override {
        const draw::Look usual = look();
        draw::sprite(sprite, dark, x, y, usual);
        draw::sprite(sprite, face, x + chance::whole(-1, 1), y + chance::whole(-1, 1), usual);
        draw::sprite(sprite, casing, x, y, usual);
        if (flash > 0) draw_sprite_ext_flash(sprite, casing, x, y, xscale, yscale, 0, colour::white, flash);
    }

private:
    // The values are also the frame numbers that draw() passes for the sprite, so their order must
    // match its frames.
    enum Face { casing, dark, smile, grin, grim, sad, noise, more_noise };
    int face = dark;
    double flash = 0;
    Sequence show;

    Sequence be_glad() {
        // Noise for 12 frames, a smile for 15 and noise for 12 again make about 39 frames, which
        // is less than the 45 between two calls for the same set.
        co_await flicker();
        face = smile;
        co_await frames(15);
        co_await flicker();
        face = dark;
    }
    Sequence flicker() {
        for (int t = 0; t < 12; t++) {
            face = t % 4 == 3 ? more_noise : noise;
            co_await frames(1);
        }
    }
    Sequence sulk() {
        face = chance::one_of({grim, sad});
        co_await frames(25);
        face = dark;
    }
    Sequence vanish() {
        constexpr int flashes_for = 16;
        for (int t = 0; t < flashes_for; t++) {
            face = t % 2 == 0 ? grin : smile;
            flash = t / static_cast<double>(flashes_for);
            co_await frames(1);
        }
        destroy();
    }
};

// Moves the viewfinder over the televisions and takes photos until the three smiles are caught or
// the clock runs out. Caught sets destroy themselves, so the entries of `tvs` can become empty and
// are tested before use; the indices stay as they were.
struct obj_photos_game : Object<obj_photos_game, obj_darud_game>, KeyHints {
    void begin() override {
        constexpr int all = 16;
        visible = true;
        back = make<obj_battleback>(x, y);
        back->alpha = 1;
        finder = {x + 320, y + 160};
        for (int i = 0; i < all; i++) {
            const Ref<obj_zavuvo_nobyact_tv> it = make<obj_zavuvo_nobyact_tv>(x + 180 + chance::below(280), y + 100 + chance::below(160));
            it->smiles_now_and_then = i < smiling_faces;
            // The three smiling sets are drawn in front of the others, so none of those can cover
            // a smile. The others get a depth each, and the viewfinder lies above them all.
            it->depth = back->depth - 10 - (i < smiling_faces ? 100 : i);
            tvs.push_back(it);
        }
        depth = back->depth - 200;
    }
    void step() override {
        constexpr int each_after = 15;  // frames from one smile to the next
        timer++;
        // From the last catch on, this return keeps the clock from counting misses or ending the
        // game a second time.
        if (smiles_left == 0) return leave_happily();
        // The three take turns: frame 15 calls set 1, frame 30 set 2, frame 45 set 0. Each is
        // called every 45 frames.
        if (const int whose = timer / each_after % smiling_faces; timer % each_after == 0 && tvs[whose]) tvs[whose]->smile_for_a_moment();
        constexpr double pace = 10;
        finder.x = std::clamp(finder.x + pace * (right_h() - left_h()), x + 100, x + 540);
        finder.y = std::clamp(finder.y + pace * (down_h() - up_h()), y + 80, y + 256);
        cool_down--;
        if (button1_p() && cool_down < 0) take_photo();
        if (timer < row->clock || is_leaving()) return;
        // Each smile that wasn't caught counts as one miss.
        for (int i = 0; i < smiles_left; i++) missed();
        over();
    }
    void draw() override {
        draw_viewfinder(finder.x, finder.y, Camera::width, Camera::height, 1, seen_smile());
        const draw::Keep keep;
        // draw() lowers `flash` without a limit, so it is negative most of the time and must be
        // cut off at 0 here. A photo's 0.9 fades within about nine frames.
        draw::state().alpha = std::max(0.0, flash);
        draw::rectangle(finder.x - Camera::width / 2, finder.y - Camera::height / 2, finder.x + Camera::width / 2, finder.y + Camera::height / 2);
        flash -= 0.1;
    }
    void clean_up() override {
        destroy_all<obj_zavuvo_nobyact_tv>();
        if (back) back->destroy();
    }

    // For automatic players: moves to a television that smiles now and then.
    std::string hold() const override {
        for (const auto& it : tvs) {
            if (!it || !it->smiles_now_and_then) continue;
            const double dx = it->x - finder.x, dy = it->y - finder.y;
            // The dead zone of 10 pixels equals one step of the viewfinder, which keeps it from
            // swinging to and fro around its target.
            return std::string(dx < -10 ? "left " : dx > 10 ? "right " : "") + (dy < -10 ? "up" : dy > 10 ? "down" : "");
        }
        return "";
    }
    // step() counts down before it tests for less than 0, so a 0 seen here before the step is
    // enough for a photo.
    std::string press() const override { return seen_smile() && cool_down <= 0 ? "confirm" : ""; }

private:
    static constexpr int smiling_faces = 3;
    Ref<obj_battleback> back;
    std::vector<Ref<obj_zavuvo_nobyact_tv>> tvs;
    draw::Point finder{};
    int timer = 0, cool_down = 0, smiles_left = smiling_faces;
    double flash = 0;

    // Overlap is enough: a set that only touches the edge of the picture counts as in it.
    bool in_picture(const Instance::Box& it) const {
        return it.left <= finder.x + Camera::width / 2 && it.right >= finder.x - Camera::width / 2 && it.top <= finder.y + Camera::height / 2 &&
               it.bottom >= finder.y - Camera::height / 2;
    }
    bool seen_smile() const {
        return std::ranges::any_of(tvs, [this](const auto& it) { return it && it->smiles_now_and_then && it->smiling() && in_picture(it->shape()); });
    }
    void take_photo() {
        constexpr int rest_time = 30, points_a_photo = 10;
        // Decided once before the loop, since a catch clears the very flag that seen_smile()
        // reads. Two smiles in one picture therefore both count.
        const bool good = seen_smile();
        for (const auto& it : tvs) {
            if (!it || !in_picture(it->shape())) continue;
            if (!good) {
                // Sets that can smile are left out, because sulking would replace a smile that is
                // just beginning.
                if (!it->smiles_now_and_then) it->be_cross();
            } else if (it->smiles_now_and_then && it->smiling()) {
                // The vanishing set still shows smiling faces. Without this it would count as a
                // new smile in the next frames, and automatic players would keep following it.
                it->smiles_now_and_then = false;
                it->be_caught();
                smiles_left--;
                scr_darud_add_score(points_a_photo);
                snd_play_volume(snd_right, 0.9);
            }
        }
        // The time left is worth points too: with a clock of 215 and the last catch at frame 115,
        // (215 - 115) / 5 gives 20.
        if (smiles_left == 0) scr_darud_add_score(std::round((row->clock - timer) / 5));
        flash = 0.9;
        snd_play_volume(snd_camera_flash, 0.8);
        // The rest must outlast the 16 frames of vanish(); otherwise a failed photo could make a
        // caught set sulk, and it would never disappear.
        cool_down = rest_time;
    }
    void leave_happily() {
        // With a call in every third frame, the sets fade over about 60 frames. The game ends when
        // the last one is gone.
        if (timer % 3 == 0)
            for (const auto& it : tvs)
                if (it) it->say_goodbye();
        if (std::ranges::none_of(tvs, [](const auto& it) { return static_cast<bool>(it); }) && !is_leaving()) over();
    }
};

const Game photos{
    {.number = 177, .name = "photos", .title = {"CATCH THE SMILES!", "host_game_photos"}, .clock = 215, .object_type = &type_of<obj_photos_game>}};
