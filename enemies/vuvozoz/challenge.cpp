// Zidadu Vuvozoz Says: three rounds of four questions, with one, two and three letters. After a strike the round restarts, and
// after the third strike the challenge is lost.
#include "battle/layers.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/vuvozoz/vuvozoz.hpp"
#include "flags/battle.hpp"
#include "gfx/markers.hpp"
#include "pictures/cast.hpp"
#include "sounds/answers.hpp"

namespace {

constexpr int rounds = 3, questions = 4, strikes_allowed = 3;
constexpr int first_level = 4;
constexpr double leaving_speed = 10;
constexpr int thinks_for = 20, result_shown = 45, goes_on_after = 11;  // frames

}  // namespace

// A mark over the box, for right or wrong.
struct obj_tm_quiz_result : Object<obj_tm_quiz_result, obj_bulletparent> {
    int max_time = result_shown;
    void create() override {
        depth = layer::balloons;  // in front of the soul
        scr_lerpvar(this, &Instance::xscale, 6, 3, 8, ease::back);
        scr_lerpvar(this, &Instance::yscale, 6, 3, 8, ease::back);
        scr_doom(*this, max_time);
    }
};

static Sequence show_result(obj_vozova_reroriz_enemy& her, bool right, int earlier) {
    constexpr double mark_gap = 40, circles_y = 175, crosses_y = 215;  // pixels; the last two: below her position
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    co_await frames(thinks_for);
    her.mood = right ? her.pleased : her.shocked;
    snd_play(right ? snd_right : snd_wrong);
    const Ref<obj_bulletparent> mark = make<obj_bulletparent>(her.x + mark_gap * earlier, her.y + (right ? circles_y : crosses_y));
    mark->sprite = right ? spr_tm_maru : spr_tm_batsu;
    mark->xscale = mark->yscale = 2;
    if (box) make<obj_tm_quiz_result>(box->x, box->y)->sprite = right ? spr_tm_maru_big : spr_tm_batsu_big;
    co_await frames(result_shown);
    her.mood = her.strict;
}

Sequence quiz::challenge(obj_dbulletcontroller& it) {
    const Ref<obj_vozova_reroriz_enemy> her = the<obj_vozova_reroriz_enemy>();
    if (!her) co_return;
    hold_turn();
    int won = 0, strikes = 0, last = -1;
    while (won < rounds && strikes < strikes_allowed) {
        bool hit = false;
        for (int asked = 0; asked < questions && !hit; asked++) {
            const Ref<obj_tm_quizzler> question = quiz::ask(it, first_level + won, last);
            while (question) co_await frames(1);
            hit = her->hits_in_question > 0;
        }
        const int before = hit ? strikes++ : won++;
        co_await show_result(*her, !hit, before);
        if (won < rounds && strikes < strikes_allowed) co_await frames(goes_on_after);
    }
    if (won < rounds) global::flag[flag_practice_lost] = 1;
    global::flag[flag_won_at_turns_end] = 1;
    end_turn(10);
    her->hspeed = leaving_speed;
}
