// The order of the scenes with the knight. After a defeat they start right before the knight draws its sword.
#include "battle/back.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "cutscene/battle.hpp"
#include "flags/battle.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/temporary.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "save/secret_bosses.hpp"
#include "save/summaries.hpp"
#include "scenes/cover.hpp"
#include "scenes/snow/alone.hpp"
#include "scenes/snow/fallen.hpp"
#include "scenes/snow/fallen_host.hpp"
#include "scenes/snow/knight_stage.hpp"

struct obj_fadeout;

namespace {
constexpr double ceremony_x = 1840, capsule_x = 2062, battle_view = 2230, hovers_at = 106;
constexpr int encounter = 115, frames_to_fall = 8;
}  // namespace

// prepare() settles `again`, which ready(), begin() and play() read, so it has to run first.
// play() only fills the queue; what depends on the battle's outcome sits in c_then, because
// teamdefeated isn't known until read_result() has run.
struct obj_ch3_PTB02 : Object<obj_ch3_PTB02, obj_story_scene>, KnightStage {
    bool again = false;         // after a defeat, without the ceremony
    bool teamdefeated = false;  // true: the knight has won the battle
    FIELDS(again, teamdefeated)

    bool due() const override { return global::plot >= plot::host_beaten && global::plot < plot::knight_fights + 10; }

    // `again` needs both the plot and the temporary flag. The flag is cleared at once, so that a
    // later visit doesn't take the short way by mistake. On the long way nothing else is touched.
    void prepare() override {
        again = global::plot >= plot::knight_fights && global::tempflag[temp::scene_begins_at] == temp::before_the_knights_sword;
        if (!again) return;
        global::tempflag[temp::scene_begins_at] = 0;
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        setxy(rova, 2356, 104);
        rova->cutscene = 1;
        camerax_set(battle_view);
    }

    // The scene is already due from host_beaten on, but waits for knight_fights. The long way then
    // starts once `interact` is 0 and the player has reached x 1840; the short way doesn't ask, as
    // prepare() has put the player in place.
    bool ready() override { return global::plot >= plot::knight_fights && (again || (global::interact == 0 && player()->x >= ceremony_x)); }

    void begin() override {
        global::facing = facing::down;
        black = cover(colour::black, layer::marks, 0);
        white = cover(colour::white, layer::before_the_scene, 0);
        streak = scr_marker(0, 0, spr_deveda_slash_mark);
        // A smaller depth lies in front. c_black_out puts its cover at streak->depth + 5, so the
        // order from the front is streak, black cover, white cover.
        streak->depth = layer::before_the_scene - 10;
        streak->visible = false;
        capsule = make<obj_ch3_PTB02_rovire>(capsule_x, again ? obj_ch3_PTB02_rovire::lands_at : -205);
        capsule->depth = layer::standing_at(240);
        if (again) capsule->open();
        knight = make<Knight>(again ? shore_x : 2350, hovers_at);
        knight->sprite = again ? spr_hollowknave_sword_appear : spr_hollowknave_faceaway_eye;
        knight->depth = layer::standing_at(245);
        knight->visible = again;  // otherwise it appears in the dark
        darken_snow_below_heroes();
    }

    void play() override {
        if (again) {
            stand({2356, 104}, {2310, 142}, {2288, 190}, "r");
            c_ready_for_battle(cast);
            // Starts the count at 120, so the snow is already dark when the white fades and
            // doesn't darken a second time.
            c_darken_snow(frames_to_darken);
            c_var_lerp_instance(white, &Instance::alpha, 1, 0, 30);
            c_wait(60);
        } else {
            c_ceremony(cast);
            c_knight_reaches_for_prize(cast);
            c_take_places(cast);
        }
        // The cry belongs to the long way; on a retry it is heard only while the flag is at most
        // 1.
        if (!again || global::tempflag[temp::knight_has_won] <= 1) c_roar();
        c_script([this] { knight->draw_sword(); });
        c_wait_until([this] { return knight->battle_ready; });
        c_wait(20);
        fight();
        c_then([this] {
            if (!teamdefeated) c_struck_down(cast);
        });
        c_then([this] {  // queued only now, because it makes Officer Vazore's actor, who would be visible earlier
            c_errand(cast);
            // Read inside the script, because the actor's place is settled only when the queue
            // gets here.
            c_script([this] { scr_pan_lerp(cast.rova_actor->x - player_x_in_view, 0, 15); });
            c_wait(15);
            c_script([this] { leave_alone(!teamdefeated, cast.duzazi_actor, capsule); });
            c_actortorova();
            c_terminatekillactors();
        });
    }

    void over() override {
        knight->destroy();
        destroy_all<obj_daruddeath_event>();
        destroy();
    }

private:
    // The battle gets a marker with the knight's idle picture, at its place and depth, as the one
    // enemy; the other two entries stay empty. The real knight is just hidden, so read_result()
    // can show it again. The lambdas run with the battle, not when it is queued.
    void fight() {
        c_battle({.encounter = encounter,
                  .song = "deveda.ogg",
                  .enemies = [this]() -> std::array<Ref<>, 3> {
                      global::flag[flag_outcome_goes_to] = encounter;
                      global::tempflag[temp::knight_is_fought] = 1;
                      knight->stopsiner2 = true;
                      knight->visible = false;
                      const Ref<obj_marker> place = scr_dark_marker(knight->x, knight->y, spr_hollowknave_idle);
                      place->depth = knight->depth;
                      return {place};
                  },
                  .begins = [] { destroy_all<obj_battleback>(); },
                  .ends = [this] { read_result(); }});
    }

    void read_result() {
        // An outcome other than 1 counts as a defeat.
        teamdefeated = global::flag[flag_battle_outcome] != 1;
        const Outcome result = teamdefeated ? second_outcome : first_outcome;
        global::flag[flag_secret_boss_3] = result;
        // Stores the result in the slot's summary at once. The outcomes of save/secret_bosses.hpp are only stored when the player saves.
        scr_set_ini_value(static_cast<int>(global::chapter), global::filechoice, "UraBoss", result);
        ossafe_savedata_save();
        for (const int hero : {who::rova, who::daroz, who::duzazi}) global::hp[hero] = 1;
        if (!teamdefeated) {  // the battle ends in white
            white->alpha = 1;
            destroy_all<obj_fadeout>();
        }

        for (const auto& [actor, fallen] : {std::pair{cast.rova_actor, rova_fallen}, {cast.daroz_actor, daroz_fallen}, {cast.duzazi_actor, duzazi_fallen}}) {
            if (!teamdefeated) {
                actor->auto_walk = actor->auto_facing = 1;
                scr_actor_facing(actor, "r");
                continue;
            }
            // Lower edge of the standing picture, drawn at double size. Say y is 100, that picture
            // 40 high, `below` 10, and height() 60 once the new picture is set: feet is 180 and
            // the actor is put at 130, so its lower edge lies 10 below the old feet.
            const double feet = actor->y + 2 * draw::sprite_height(actor->rsprite);  // its battle pose has a larger picture
            actor->auto_walk = 0;
            actor->sprite = fallen.picture;
            actor->frame_speed = 0;
            actor->put(actor->x, feet + fallen.below - actor->height());
            // Each one falls forward from where the hero knelt at the battle's end.
            scr_lerpvar(actor, &Instance::x, actor->x - fallen.below, actor->x, frames_to_fall, ease::quad, ease::in);
            scr_lerpvar(actor, &Instance::y, actor->y - fallen.below, actor->y, frames_to_fall, ease::quad, ease::in);
            // Comes last, because the lerps above read the final place from the actor. Moved up,
            // it would make the fall end short by `below`. Here it puts the actor at the start of
            // the fall at once.
            actor->put(actor->x - fallen.below, actor->y - fallen.below);
        }
        knight->visible = true;
        knight->stopsiner2 = false;
        knight->sprite = spr_hollowknave_idle_overworld_sword;
        knight->frame_speed = 0.1;
        knight->put_sword_away();
    }
};
