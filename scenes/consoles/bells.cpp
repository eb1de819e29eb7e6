// Four bells swing between the pieces' start and a block, which has to be pushed up. A piece that touches a bell has to start again, but within a photo
// the bells don't ring. Guards watch from the dark, and like to see the party win.
#include "board/effects.hpp"
#include "board/grey.hpp"
#include "board/props/block.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/consoles.hpp"
#include "gfx/flashes.hpp"
#include "gfx/shake.hpp"
#include "overworld/answers/emotes.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board.hpp"
#include "pictures/consoles.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/vovazo.hpp"
#include "rooms/backstage.hpp"
#include "scenes/consoles/console_room.hpp"
#include "show/stealth/searchlight.hpp"
#include "show/stealth/vovazo_arrives.hpp"
#include "sounds/board_places.hpp"
#include "sounds/impacts.hpp"
#include "sounds/tv_world.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

// A declaration is enough here, as the room makes one but uses none of its members.
struct obj_board_camsolid;

namespace {

// ahead shifts a bell's swing by that many frames, and slowness divides the frames before the sine
// is taken. A full swing takes about 6.28 times slowness: 38 frames for 6, 94 for 15.
struct Swing {
    double x, ahead, slowness;
};
// In the order in which create() makes the bells; swing() pairs them by index.
constexpr Swing swings[] = {{224, 32, 6}, {272, 0, 8}, {320, 0, 15}, {368, 0, 12}};
// The bells move between y = 64 and y = 192.
constexpr double middle = 128, reach = 64;  // centre and amplitude of a swing, in room coordinates
constexpr double half_cell = board::cell / 2.0;
// The goal is 32 above the block's first place, at the same x.
constexpr draw::Point start{448, 128}, block_at{160, 128}, goal{160, 96}, lens_at{416, 128};
constexpr Instance::Box spot{80, 340, 120, 380};  // the floor that is lit after the victory
constexpr double away_from_bells = 388;           // x at which the guard lands
constexpr Colour violet = rgb(43, 34, 74), green = rgb(6, 71, 36), green_light = rgb(19, 210, 111);

const Talk where_to = {
    "bells_where_to", {"* Hey^1! Youse guys ain't sposeda be here!", "* So^1, uh..^1. where'd you wanna go instead?"}, {"#Backstage#Entrance", "#Stay Here"}};
const Talk you_got_it = {"bells_you_got_it", {"* You got it^1, boss."}};

// flag_bells is 0 before the victory, 1 if the room's own block was the only one at that moment,
// and 2 if there was another pushable block.
bool won_with_a_stool() { return global::flag[flag_bells] > 1; }

}  // namespace

// A guard in the dark: a black silhouette, which gets a colour after the victory.
struct obj_dark_head : Object<obj_dark_head, obj_dw_ch3_b3bs_vovazohead> {
    // The parent's create() goes first, so that the sprite and the colour set here are the ones
    // that stay.
    void create() override {
        Parent::create();
        sprite = spr_dw_couch_vovazo_outline_white;
        colour = colour::black;
    }
    void draw() override {
        // Only the top 17 rows of the sprite are drawn, at double size, so a head is 34 pixels
        // high.
        constexpr double visible_rows = 17;
        draw::sprite_part(sprite, 0, {0, 0, static_cast<double>(draw::sprite_width(sprite)), visible_rows}, x, y, {2, 2, 0, colour, alpha});
    }
};

// One sequence, act, carries the room from puzzle() through celebrate() to offer_a_lift(), and
// step() moves it on by a frame. After a victory, flag_bells makes later visits start with the
// offer.
struct obj_dw_b3bs_camerareminder : Object<obj_dw_b3bs_camerareminder, obj_console_room> {
    void create() override {
        lens = make<obj_board_camsolid>(lens_at.x, lens_at.y);
        // No bells or block are made on a later visit, and the guards get their colour in 5 frames
        // instead of 60.
        if (global::flag[flag_bells] > 0) return void(act = offer_a_lift(5));
        for (const Swing& it : swings) {
            bells.push_back(scr_board_marker(it.x, middle, spr_board_rovaresetbell));
            scr_depth_board(bells.back());
        }
        block = make<obj_pushableblock_board>(block_at.x, block_at.y);
        block->sprite = spr_board_crate;
        act = puzzle();
    }

    void step() override {
        if (const Ref<obj_mainchara_board> rova = board_piece("rova")) rova->camera = true;
        act.step();
    }

private:
    std::vector<Ref<obj_board_marker>> bells;
    Ref<obj_pushableblock_board> block;
    Ref<> lens;
    int swung = 0;  // frames
    Sequence act;

    void swing() {
        // The bells stand still while the player is held. They also do during begin_anew(), as
        // puzzle() waits for it and doesn't call this.
        if (global::interact == 0) swung++;
        // The first bell starts 32 frames ahead, near y = 76; the other three start in the middle,
        // at 128.
        for (std::size_t i = 0; i < bells.size(); i++) bells[i]->y = scr_even(middle + reach * std::sin((swung + swings[i].ahead) / swings[i].slowness));
    }

    // True if a piece touches a bell outside of the photo. The halves of a bell are checked separately.
    bool bell_is_touched() const {
        for (const Ref<obj_board_marker>& bell : bells)
            for (const double left : {bell->x, bell->x + half_cell})
                if (reaches<obj_mainchara_board>(left, bell->y) && !reaches<obj_board_grayregion>(left, bell->y)) return true;
        return false;
    }
    template <class T>
    static bool reaches(double left, double top) {  // into this half of a cell
        // The far edges are part of the rectangle, hence the -1; without it the two halves would
        // overlap by a pixel.
        return static_cast<bool>(in_rectangle<T>(left, top, left + half_cell - 1, top + board::cell - 1, Precise::box));
    }

    bool is_solved() const {
        // The rectangle is a pixel smaller than the cell on each side, so a block that merely lies
        // next to the goal doesn't count. Any pushable block will do, not only the room's own.
        return static_cast<bool>(in_rectangle<obj_pushableblock_board>(goal.x + 1, goal.y + 1, goal.x + board::cell - 2, goal.y + board::cell - 2));
    }

    Sequence puzzle() {
        for (;;) {
            swing();
            const bool rings = bell_is_touched();
            // Checked before the bell's answer is used, so a bell touched in the same frame can't
            // undo the victory.
            if (is_solved()) break;
            if (rings) co_await begin_anew();
            co_await frames(1);
        }
        // Counted before celebrate() removes the room's block, and saved before anything else can
        // interrupt the victory.
        global::flag[flag_bells] = count<obj_pushableblock_board>() > 1 ? 2 : 1;
        // The goal counts as reached while the block is still sliding into it. The celebration
        // waits until no block moves.
        const auto slides = [] {
            for (const obj_pushableblock_board& it : each<obj_pushableblock_board>())
                if (it.con == obj_pushableblock_board::moves) return true;
            return false;
        };
        while (slides()) co_await frames(1);
        co_await celebrate();
        co_await offer_a_lift(60);
    }

    // Holds the player, clears away the camera, the photo and whatever is carried, puts the block
    // back, and then flies all pieces to the start. The puzzle goes on where it left off.
    Sequence begin_anew() {
        hold_player(*this);
        snd_play(snd_board_reset);
        snd_play_delay(this, snd_board_reset, 4);
        destroy_all<obj_board_playercamera>();
        destroy_all<obj_board_grayregion>();
        put_down_what_is_carried();
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.unstoole = piece.stoolforme != 0, piece.fun = 0;
        // A block that hasn't been moved stays as it is, without a puff.
        if (!same(block->x, block_at.x) || !same(block->y, block_at.y)) {
            setxy(block, block_at.x, block_at.y);
            board_puff(block->x, block->y);
        }
        co_await frames(14);
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
            // x and y are eased in different ways, so the pieces fly in a curve.
            scr_lerpvar(piece, &Instance::x, piece.x, start.x, 14, ease::back, ease::out);
            scr_lerpvar(piece, &Instance::y, piece.y, start.y, 14, ease::back, ease::in);
        }
        // One frame longer than the flight, so that no piece can be moved before it has landed.
        co_await frames(15);
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.canfreemove = true;
        free_player(*this);
    }

    // The puff needs the object's position, so the object is destroyed last.
    void vanish(const Ref<>& it) {
        snd_play(snd_board_plate);
        board_puff(it->x, it->y);
        it->destroy();
    }

    Sequence celebrate() {
        hold_player(*this);
        snd_play(snd_board_chime);
        // Empties the member before the first bell goes, so that it never holds bells that are
        // gone. They vanish one by one, 5 frames apart.
        for (const Ref<obj_board_marker>& bell : std::exchange(bells, {})) {
            co_await frames(5);
            vanish(bell);
        }
        vanish(block);
        co_await frames(35);
        scr_shakescreen();
        snd_play(snd_impact);
        free_player(*this);
    }

    // --- The guard's offer ----------------------------------------------------------------------------------------------------

    Sequence offer_a_lift(int brightens_for) {
        for (obj_dark_head& head : each<obj_dark_head>())
            scr_lerp_imageblend(head, colour::black, won_with_a_stool() ? green : violet, brightens_for, ease::quad, ease::in);
        const Ref<obj_dw__backstagelight> light = make<obj_dw__backstagelight>(44, 412);
        light->type = obj_dw__backstagelight::beam;
        light->movetype = obj_dw__backstagelight::ellipse;
        light->range = 4, light->xrange = 6, light->amplitude = 30;
        light->drawlamp = false;
        if (won_with_a_stool()) light->colour = green_light;

        const auto rova_stands_in_light = [] {
            const Ref<obj_mainchara> rova = the<obj_mainchara>();
            return rova->x >= spot.left && rova->x <= spot.right && rova->y >= spot.top && rova->y <= spot.bottom;
        };
        while (global::interact != 0 || !rova_stands_in_light()) co_await frames(1);
        hold_player(*this);
        snd_play(snd_light_found);
        const Ref<obj_vovazo_arrives> guard = vovazo_jumps_out(36, {}, away_from_bells);
        while (!guard->landed) co_await frames(1);
        global::facing = facing::right;
        scr_caterpillar_facing(facing::right);
        co_await frames(8);

        // Not awaited, because the guard's picture has to change while the text is still open.
        say(where_to);
        while (d_ex() && scr_getmsgno_d().value_or(0) < where_to.message(2)) co_await frames(1);
        // Kept so that the guard can be put back on the same spot once the other sprite has been
        // shown.
        const draw::Point stood{guard->x, guard->y};
        guard->sprite = spr_vovazo_spare, guard->frame_speed = 0.125;
        while (d_ex()) co_await frames(1);
        // Read before the next text comes up.
        const bool leaves = global::choice == 0;
        guard->sprite = spr_vovazo_jump_noshadow, guard->frame_speed = 0, guard->frame = 8;
        setxy(guard, stood.x, stood.y);
        co_await say(you_got_it);
        if (leaves) {
            send_party_to(room_dw_b3bs_jail1, backstage_entrance);
            // The party is on its way to another room. The sequence must not go on from here, or
            // the guard would leave and the player would be freed.
            for (;;) co_await frames(60);
        }
        co_await vovazo_leaves(guard);
        scr_lerpvar(light, &Instance::alpha, 1, 0, 30, ease::quad, ease::in);
        // Removes the light after the same 30 frames that its fading takes.
        scr_doom(light, 30);
        global::facing = facing::down;
        scr_caterpillar_facing(facing::keep);
        free_player(*this);
    }
    static constexpr int backstage_entrance = 4;  // D
};
