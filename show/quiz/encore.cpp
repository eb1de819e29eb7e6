// The encore's quiz: a single question with little time, and without POINTs or results. Lightning strikes each
// contestant who was wrong, but leaves at least 1 hit point.
#include "battle/numbers.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "overworld/scenery/shakes.hpp"
#include "party/menu/field_menu.hpp"
#include "party/party.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/props.hpp"
#include "show/quiz/quiz.hpp"
#include "show/quiz/stage.hpp"
#include "sounds/battle.hpp"

namespace {
constexpr int least_loss = 30, greatest_loss = 38;  // hit points
constexpr int between_strikes = 10, after_the_last = 30, dazzled_for = 5;
}  // namespace

Ref<obj_quizsequence> ask_in_encore(int question, double depth) {
    const Ref<obj_quizsequence> quiz = make<obj_quizsequence>();
    quiz->board4 = true;
    quiz->depth = depth;
    quiz->quizQs = {question};
    return quiz;
}

// Strikes the contestants with wrong answers one after another, then clears up: the numbers are
// finished before the podiums sink, and charcon goes back to 0 after strike has set it to 1.
Sequence obj_quizsequence::punish() {
    auto left = std::ranges::count(current_answers(), false);
    if (left > 0) quizzler->host_pose(spr_darud_point_up_b);
    for (const int who : {contestant_daroz, contestant_rova, contestant_duzazi}) {
        if (current_answers()[static_cast<std::size_t>(who)]) continue;
        strike(who);
        // The wait depends on whether more strikes follow: with two wrong answers it is 10 frames,
        // then 30. If all were right, the loop neither strikes nor waits.
        co_await frames(--left > 0 ? between_strikes : after_the_last);
    }
    mus_fade(playing, 10);
    finish_numbers();  // they don't sink with the podiums
    quizzler->con = obj_quizroom::sinks;
    co_await frames(10);
    destroy_all<obj_dmgwriter>();
    the<obj_darkcontroller>()->charcon = 0;
    con = leaves;
}

void obj_quizsequence::strike(int who) {
    // Indexed by contestant, so it must keep that order. The parameter doesn't hide the who before
    // ::, because variables are ignored in that lookup.
    constexpr std::size_t characters[] = {who::rova, who::daroz, who::duzazi};
    double& hp = global::hp[characters[who]];
    // The loss is 30 to 38, but at most hp - 1 and at least 0: with 20 hit points it is 19, and
    // with 0 or fewer nothing is lost.
    const double loss = std::max(0.0, std::min<double>(chance::whole(least_loss, greatest_loss), hp - 1));
    hp -= loss;
    const QuizPodium& place = who == contestant_rova ? quizzler->rova : who == contestant_daroz ? quizzler->daroz : quizzler->duzazi;
    place.pose(who == contestant_rova ? spr_rova_dw_landed : who == contestant_daroz ? spr_daroz_dw_landed : spr_teacup_duzazi_land);
    place.figure->dazzled = dazzled_for;
    scr_shakeobj(place.figure);
    scr_shakescreen();
    snd_play(snd_hurt);
    const Ref<obj_animation> bolt = scr_animation(place.figure->x, place.figure->y - 100, spr_darud_smash_lightning, 0.5);
    bolt->xscale = bolt->yscale = 3;
    bolt->depth = place.figure->depth - 4;
    // Until a strike has set makes_room, the number is placed higher by the panel's height; later
    // numbers aren't. So this has to be read before the assignment at the end.
    const double still_rises = quizzler->makes_room ? 0 : obj_quizroom::height_of_panel;
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(place.figure->x, place.figure->y - 40 - still_rises);
    number->damage = loss;
    number->type = obj_dmgwriter::to_party;
    the<obj_darkcontroller>()->charcon = 1;
    quizzler->makes_room = true;
}
