// Scissors that dance through the forest in long rows. Invisible walls, which the player can pass, turn them.
#include "core/instances.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/bullets.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/forest.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"
#include "rooms/field.hpp"
#include "sounds/forest.hpp"

// Moves scissors through a room and lets them hurt the player. Picture and danger are two objects:
// the scissors choose their way and their picture, and in every step they put an invisible bullet
// in place and give it the matching shape. They turn by a quarter when they touch a wall, or at
// the sides of a fixed rectangle if specturn is set. The generator places the rows in one room,
// and in each step it derives the player's battlemode from where the player stands.
struct obj_solidenemy;
struct obj_solidenemy_2;

struct obj_scissordancer : Object<obj_scissordancer, obj_interactable> {
    int dancetimer = 0;
    bool specturn = false;  // true: needs no walls, because it dances round a table
    FIELDS(dancetimer, specturn)

    obj_scissordancer() { sprite = spr_scissordancer; }
    void create() override {
        scr_darksize(this);
        // The more dancers are alive, the further below zero the timer starts: with 3 it is -6,
        // with 4 it is -8. Each of them thus reaches the first opening two frames after the one
        // before.
        dancetimer = -2 * type_of<obj_scissordancer>().living_count;  // so that neighbours aren't in step
        blades = make<obj_overworldbulletparent>(x, y);
        blades->sprite = spr_scissordancer_precise;
        blades->xscale = blades->yscale = 2;
        // The blades must not animate by themselves, because step() sets their picture from
        // opened().
        blades->frame_speed = 0;
        blades->visible = false;
        blades->damage = 15;
        blades->destroyoffscreen = false;
    }

    void step() override {
        dance();
        if (specturn) dance_round();
        else if (touching<obj_solidenemy>(*this)) turn(-90);
        else if (touching<obj_solidenemy_2>(*this)) turn(90);
        // Comes after the turn, so that the blades are put ahead in the new direction and not in
        // the old one.
        setxy(blades, x + hspeed, y + vspeed);
        blades->frame = opened();
        scr_depth_alt(this);
        snips.step();
    }
    void addressed() override {
        myinteract = interaction::off;
        if (snips.over()) snips = snip();
    }

private:
    Ref<obj_overworldbulletparent> blades;  // the part that hurts
    Sequence snips;

    void dance() {
        constexpr int opens_between[] = {30, 75}, closes_between[] = {112, 157}, starts_again = 166;  // frames
        constexpr double pace = 0.25;
        if (++dancetimer >= starts_again) dancetimer = 0;
        // Both spans last 46 frames, ends included: 46 * 0.25 = 11.5 pictures forward, then as
        // many back. If only one span is changed, the picture drifts from round to round.
        frame_speed = dancetimer >= opens_between[0] && dancetimer <= opens_between[1]     ? pace
                      : dancetimer >= closes_between[0] && dancetimer <= closes_between[1] ? -pace
                                                                                           : 0;
    }
    int opened() const {  // picture of the blades: 0 closed, 3 wide open. They open and close twice while the scissors turn round
        constexpr int half_turn = 6;
        // Picture 4, for example, is as far open as picture 2, since min(4, 6 - 4) = 2.
        const int picture = static_cast<int>(frame) % half_turn;
        return std::min(picture, half_turn - picture);
    }
    void dance_round() {
        constexpr double width = 170, height = 160, pace = 6;
        if (speed <= 0) speed = pace;
        const double dx = x - xstart, dy = y - ystart;
        // From the start to the right, dx grows by 6 up to 174, the first multiple that isn't
        // below 170. A side counts only while the scissors move towards it, so they don't turn
        // again on their way back.
        if ((hspeed > 1 && dx >= width) || (vspeed > 1 && dy >= height) || (hspeed < -1 && dx <= 0) || (vspeed < -1 && dy <= 0)) turn(-90);
    }
    void turn(double degrees) {
        // Takes back the last movement while hspeed and vspeed still belong to the old direction.
        // Otherwise the scissors could still touch the wall in the next step, and turn once more.
        x -= hspeed;
        y -= vspeed;
        direction += degrees;
    }
    Sequence snip() {
        for (int i = 0; i < 5; i++) {
            if (i > 0) co_await frames(3);
            snd_play_pitch(snd_snip, chance::between(0.5, 1.2));
        }
        // Keeps the sequence running after the last snip, so addressed() can't start a new one for
        // 4 * 3 + 12 = 24 frames.
        co_await frames(12);
    }
};

// Creates the dancers of the forest, and decides where dancers are dangerous.
struct obj_dancer_gen : Object<obj_dancer_gen> {
    void create() override {
        if (!exists<obj_battlealphaer>()) make<obj_battlealphaer>();
        if (world::room() != room_forest_dancers1) return;
        constexpr double right = 0, up = 90, left = 180, down = 270, pace = 5;
        static constexpr struct {
            int dancers;
            double x, y, next_x, next_y, way;
        } rows[] = {{5, 320, 160, 0, 80, up}, {4, 520, 450, 80, 0, left}, {2, 500, 170, 0, -80, down}, {4, 960, 440, 0, -80, down}, {4, 960, 40, 0, -80, down},
                    {1, 280, 830, 0, 0, up},  {1, 580, 820, 0, 0, right}, {1, 590, 1050, 0, 0, down},  {1, 290, 1060, 0, 0, left}};
        // The first row, for example, stands at x 320 and y 160, 240, 320, 400 and 480.
        for (const auto& row : rows)
            for (int i = 0; i < row.dancers; i++) {
                const Ref<obj_scissordancer> it = make<obj_scissordancer>(row.x + i * row.next_x, row.y + i * row.next_y);
                it->speed = pace;
                it->direction = row.way;
            }
    }
    void step() override {
        static constexpr struct {
            Room room;
            Box floor;
        } floors[] = {{room_forest_dancers1, {120, 100, 760, 580}},
                      {room_forest_dancers1, {880, 360, 1360, 880}},
                      {room_forest_dancers1, {200, 720, 760, 1360}},
                      {room_cc_4f, {260, 40, 1120, 820}}};
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (!player) return;
        player->battlemode = std::ranges::any_of(floors, [&](const auto& it) {  // at the edge, the player is safe
            const Box& floor = it.floor;
            return it.room == world::room() && player->x > floor.left && player->x < floor.right && player->y > floor.top && player->y < floor.bottom;
        });
    }
};
