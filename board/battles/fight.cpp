/*
 * Times a battle on a board and turns a defeat into the board's own game over. create() calls in
 * the host, and step() runs the clock until nobody stands. lose() then sets an alarm, draw_end()
 * copies the screen before it rings, and alarm11() shows that copy while it clears the battle
 * away.
 */
#include "board/battles/fight.hpp"

#include "battle/bullets/box.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/menus/tension_bar.hpp"
#include "battle/numbers.hpp"
#include "board/death.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/battle.hpp"
#include "flags/show.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "gfx/screen_copy.hpp"
#include "minigames/results.hpp"
#include "party/party.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

struct obj_darudbattleconvo_controller;

static const RulesOfPlace boards{on_board, type_of<obj_boardbattle>()};

namespace global {
std::string boardbattleresult = "won";
GLOBALS(boardbattleresult)
}  // namespace global

namespace {
constexpr int without_comment[] = {111, 113};  // the photo battle and the weather couple: they have talks of their own
}  // namespace

void obj_boardbattle::create() {
    // The result is a win from the start, so only a defeat has to write it.
    global::boardbattleresult = "won";
    if (global::flag[flag_host_is_away] == 1 || std::ranges::find(without_comment, global::encounterno) != std::end(without_comment)) return;
    make<obj_darudbattleconvo_controller>(x, y);
}

void obj_boardbattle::step() {
    // The timer is last in the condition, so it doesn't advance while a rule holds the battle or
    // hides the panel.
    if (!any_rule(&obj_battlerules::stands_still) && !any_rule(&obj_battlerules::panel_hidden) && ++battletimer == world::frames_per_second) {
        battletimer = 0;
        if (++battleseconds == 60) battleseconds = 0, battleminutes++;
    }
    // boardend makes sure that lose() runs once, since the heroes still lie in the next step.
    if (!boardend && scr_isphase(Phase::bullets) && std::ranges::none_of(slots, stands)) lose();
}

void obj_boardbattle::lose() {
    boardend = visible = true;
    global::specialbattle = battle_end::back_at_once;
    for (obj_heroparent& hero : each<obj_heroparent>()) hero.sprite = hero.hero_look.defeat;
    destroy_all<obj_dmgwriter>();
    // Leaves time for one drawing with the defeated heroes, which draw_end() copies.
    alarm[11] = 1;
}

void obj_boardbattle::draw_end() {
    if (boardend && !last_picture) copy_screen(last_picture);
}

void obj_boardbattle::alarm11() {
    global::boardbattleresult = "lost";
    const Ref<obj_gameover_minigame> picture = make<obj_gameover_minigame>();
    // Needs the copy from draw_end(). The picture is made first because the markers below are
    // compared with its depth.
    picture->show(last_picture);
    destroy_all<obj_tensionbar>();
    snd_stop(global::batmusic[1]);
    end_turn();
    global::flag[flag_battle_music] = battle_music::none;
    destroy_all<obj_writer>();
    destroy_all<obj_face>();
    destroy_all<obj_lerpvar>();
    destroy_all<obj_script_delayed>();
    destroy_all<obj_afterimage_grow>();
    for (obj_marker& it : each<obj_marker>())
        if (it.depth < picture->depth) it.destroy();  // an attack's pictures, which already are in the frozen one
    scr_endcombat();
    // No piece has fallen on the board. Created last, because scr_endcombat() resumes the board's song, and this event pauses it.
    make<obj_board_deathevent>()->con = obj_board_deathevent::begins_game_over;
}
