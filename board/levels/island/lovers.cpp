/*
 * Draws the two lovers, as large figures in the studio and as small pictures on the board, and
 * holds what their scenes share. sun_waits() decides who is who: code that needs the carried one
 * negates it. A studio figure is put together from parts on each draw, and gives its controller
 * away to a separate marker when it drops it. in_studio() plays a talk and tells the scene which
 * line has begun, so that moods and movements can follow the text. The sad lover on the board
 * joins the inventory once its talk is over.
 */
#include "board/levels/island/lovers.hpp"

#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/props/npc.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/weather.hpp"
#include "gfx/markers.hpp"
#include "pictures/board.hpp"
#include "pictures/couple.hpp"
#include "pictures/lovers.hpp"
#include "sounds/impacts.hpp"
#include "sounds/items.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr draw::Point hands{46, 86};  // of a figure
constexpr double floor_y = 376;       // y of the cords on the floor
// The controller ends at 358 + 14 = 372, just above the cords at 376.
constexpr double lies_at = 358;
constexpr Colour cord = rgb(35, 10, 22);
constexpr Colour cord_light = rgb(90, 40, 60);

struct Part {
    Sprite picture;
    double x, y, frame;
};

}  // namespace

bool sun_waits() { return global::flag[flag_likes_shine] == 1; }

const LoverPictures& board_pictures(bool sun) {
    static const LoverPictures his{spr_board_rerozi, spr_board_rerozi_eyesclosed, spr_board_rerozi_sad, spr_board_rerozi_gloat, spr_board_rerozi_pose},
        hers{spr_board_dezoda, spr_board_dezoda_eyesclosed, spr_board_dezoda_sad, spr_board_dezoda_gloat, spr_board_dezoda_cute};
    return sun ? his : hers;
}

// talk is held by reference while the sequence waits, so it must outlive it; the scenes pass
// constants. shows is taken by value and lives in the sequence itself.
Sequence in_studio(const Talk& talk, std::function<void(int line)> shows) {
    ::say(talk)->side = box_at::top;
    // The last line reported. The inner loop catches up by more than one if the message number has
    // jumped, so the scene gets the numbers in order and without gaps.
    int line = 0;
    while (d_ex()) {
        const std::optional<int> message = scr_getmsgno_d();
        while (shows && message && line < talk.size() && *message >= talk.message(line + 1)) shows(++line);
        co_await frames(1);
    }
}

// --- In the studio ------------------------------------------------------------------------------------------------------------------------

Ref<obj_studio_lover> studio_lover(bool sun, double x, double y) {
    const Ref<obj_studio_lover> it = make<obj_studio_lover>(x, y);
    it->sun = sun;
    return it;
}

void obj_studio_lover::step() { depth = layer::standing_at(y + 136); }

// Drops the controller. It falls in front of the figure, and stays on the floor.
void obj_studio_lover::drop(int after) {
    // From here on draw() leaves out the held controller and its cord. The marker takes over at
    // the same place, and hangs there until `after` frames have passed.
    if (!std::exchange(holds, false)) return;
    const Ref<obj_marker> it = scr_dark_marker(x + hands.x, y + hands.y, spr_lovers_controller);
    it->depth = depth - 20;
    constexpr int falls_for = 12;
    scr_script_delayed(this, after, [it] { scr_lerpvar(it, &Instance::y, it->y, lies_at + 14, falls_for, ease::quad, ease::in); });
    // Timed for the landing: with after = 6 it sounds at frame 6 + 12 = 18.
    snd_play_delay(this, snd_noise, after + falls_for, 0.25, 0.8);
}

void obj_studio_lover::draw() {
    breath++;
    // b swings between -2 and 0, so the upper parts rise by up to two pixels, about every 38
    // frames. The mood with number n shows frame 2n of the head.
    const double b = -2 * std::abs(std::sin(breath / 12.0)), face = 2.0 * static_cast<int>(mood);
    if (holds) draw_cord();
    // Painted in this order, from back to front. Parts without b stay still on the floor while the
    // others breathe.
    const Part his[] = {{spr_rerozi_legs, 42, 122, 0},
                        {spr_rerozi_chest_posing, 40, 76 + b, 0},
                        {spr_rerozi_shoulders, 40, 56 + b, breath / 8.0},
                        {spr_rerozi_head, 48, 50 + b, face},
                        {spr_rerozi_holds, 0, b, 0}};
    const Part hers[] = {{spr_dezoda_hairtufts, 42, 50 + b, 0},
                         {spr_dezoda_waist, 42, 112, 0},
                         {spr_dezoda_skirt, 42, 70 + b, 0},
                         {spr_dezoda_head, 44, 62 + b, face},
                         {spr_dezoda_holds, 0, b, 0}};
    // Both lists must have the same number of parts: the conditional needs two arrays of one type,
    // or it doesn't compile.
    for (const Part& part : sun ? his : hers) draw::sprite(part.picture, part.frame, x + part.x, y + part.y, {2, 2, 0, colour, alpha});
    if (holds) draw::sprite(spr_lovers_controller, 0, x + hands.x, y + hands.y + b, {2, 2});
}

// Draws the cord down to the floor and out to the side, like the show's other cords.
void obj_studio_lover::draw_cord() const {
    const draw::Keep keep;
    const double left = x + hands.x;
    draw::state().colour = cord;
    draw::rectangle(left, y + hands.y, left + 1, y + 130);
    // The cord runs towards the nearer side of the view, 70 blocks or 140 pixels long.
    draw_cord_on_floor(left, std::max(floor_y, y + 130), left < camerax() + 320 ? -1 : 1, 70);
}
void draw_cord_on_floor(double x, double y, int way, int length) {
    const draw::Keep keep;
    for (int i = 0; i < length; i++) {
        const double at = x + way * 2 * i, wave = 2 * std::round(std::sin(i / 3.0));
        draw::state().colour = i % 9 == 4 ? cord_light : cord;
        draw::rectangle(at, y + wave, at + 1, y + wave + 1);
    }
}

// --- The lover that the party carries ------------------------------------------------------------------------------------------------------------------

namespace {

const Talk lonely_sun = {"board2_friend_sun",
                         {"THE SUN NEVER SETS HERE. I FORGOT HOW.", "SHE IS WAITING AT SOME PEAK^1, AND I CAN'T SWIM.", "CAN I SIT IN YOUR POCKET? I'M WARM!"}};
const Talk lonely_cloud = {"board2_friend_cloud",
                           {"I RAINED UNTIL THIS WAS AN ISLAND.", "HE IS WAITING AT SOME PEAK^1, AND I CAN'T SWIM.", "CAN I SIT IN YOUR POCKET? I'M DAMP!"}};
// The answer is reversed because this is the one who does not wait: if the sun waits at the peak,
// the cloud speaks here.
const BoardSays friendo{"b2friend", spr_board_dezoda_sad, [](obj_board_npc&) -> Reply { return sun_waits() ? lonely_cloud : lonely_sun; }};

}  // namespace

struct obj_board_sadfriendo : Object<obj_board_sadfriendo, obj_board_npc> {
    void create() override {
        extflag = "b2friend";
        textside = box_at::bottom;
        animate = false;
        Parent::create();
        sprite = board_pictures(!sun_waits()).sad;
    }
    void step() override {
        Parent::step();
        // The lover gets into the bag only after it has been spoken to and the talk has closed.
        if (read == 0 || myinteract != interaction::off || global::interact != 0) return;
        the<obj_board_inventory>()->skyfriendo = obj_board_inventory::carried;
        board_puff(x, y);
        snd_play(snd_item);
        destroy();
        scr_board_gridreset();
    }
};
