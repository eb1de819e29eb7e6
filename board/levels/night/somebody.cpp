// Stairs that lead home by day. At night a figure waits at their end, once.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/night/dark_words.hpp"
#include "board/piece.hpp"
#include "board/warps.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "pictures/board_night.hpp"
#include "sounds/board_night.hpp"

constexpr double below_rova = 204;  // Rova stands where the figure was

struct obj_board_b1_shadowteaseentrance : Object<obj_board_b1_shadowteaseentrance, obj_board_warptouch> {};

struct obj_board_1_sword_shadowtease : Object<obj_board_1_sword_shadowtease, obj_board_parent> {
    enum { waits, rises, is_gone };
    int con = waits;
    FIELDS(con)

    obj_board_1_sword_shadowtease() {
        sprite = spr_board_somebody;
        frame_speed = 0.125;
        depth = layer::board_wheel;  // over the board, under the black that covers a warp
    }
    void create() override {
        if (global::flag[flag_saw_somebody] == 1) destroy();
    }

    void step() override {
        const Ref<obj_mainchara_board> rova = touching<obj_mainchara_board>(*this);
        if (con == waits && rova && active && board_idle()) {
            global::flag[flag_saw_somebody] = 1;
            snd_play(snd_night_warp);
            con = rises;
            vspeed = -8;
            rova->cantleave = true;  // Rova stays until the figure has vanished
        }
        if (con != rises) return;
        if (++timer % 4 == 0) scr_board_afterimage(this, 0, 4, 2);
        if (y < 32) vanish();
    }
    void screen_left() override { safe_delete(sign); }

private:
    void vanish() {
        con = is_gone;
        visible = false;
        vspeed = 0;
        board_piece("rova")->cantleave = false;
        destroy_all<obj_board_b1_shadowteaseentrance>();
        sign = leave_dark_words({"See you soon.", "night_see_you"}, below_rova);
    }
    int timer = 0;
    Ref<obj_board_shopwriter> sign;
};
