// Dadere: a pawn with one eye, which sweeps to and fro and shoots when it sees the soul. It can be spared when it sleeps.
#include "battle/bullets/patterns.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/directions.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "party/party.hpp"
#include "pictures/band.hpp"
#include "pictures/cast.hpp"
#include "pictures/earlier_foes.hpp"
#include "pictures/suits.hpp"
#include "sounds/items.hpp"
#include "sounds/things.hpp"
#include "text/messages.hpp"

namespace {

// The attack uses no bullet pattern: step moves the eye through look_about, which fires diamonds
// along the gaze while shoots is set. attack_begins resets the counters, and in the last frames of
// the turn shoots gives way to closes, which clears the bullets away. The ACTs put the enemy to
// sleep and give it full mercy; a hit undoes both. How many enemies count as awake decides how
// fast the eye sweeps and how much it shoots.
constexpr double socket_x = 50, socket_y = 38;                         // the eye's socket, relative to the enemy
constexpr double half_view = 25, highest_aim = 120, lowest_aim = 240;  // degrees: how far it sees beside its gaze, and the directions in which it shoots

// The more of them are awake, the less each one shoots.
constexpr struct { int shots, volleys, pause; } manners[] = {{3, 5, 10}, {2, 4, 13}, {1, 3, 22}};  // if one, two or three of them are awake

// Being awake is judged by mercy, not by the sleeping flag, so that it works for enemies of other
// kinds as well.
int awake() {
    int count = 0;
    for (const int enemy : slots) count += in_fight(enemy) && global::enemy[enemy].mercy < 100;
    return count;
}
void set_comments(const std::string& comment) {
    for (EnemySlot& it : global::enemy) it.comment = comment;
}
// message compares a slot's comment with this text, so the lullaby must set the comment through
// this function too.
std::string sleepy() { return stringsetloc("(Sleepy)", "dadere_sleepy"); }

}  // namespace

struct obj_dadere_enemy : Object<obj_dadere_enemy, obj_monsterparent> {
    bool sleeping = false;
    bool second_song = false;  // the next lullaby is the second song
    FIELDS(sleeping)

    obj_dadere_enemy() {
        sprite = idlesprite = sparedsprite = spr_dadere_idle;
        hurtsprite = spr_dadere_hurt;
        frame_speed = 0.1;
        tires = false;
    }

    // --- It shoots from its eye ----------------------------------------------------------------------------------------------------------
    Attack attack() override { return {.name = "Eye", .pattern = patterns::none, .frames = 150}; }
    void attack_begins(Ref<obj_dbulletcontroller> /*unused*/) override {
        if (awake() == 0) end_turn(10);  // no enemy is awake
        shots = volleys = 0;
        pause = 8;
        // An enemy that can be spared sits the attack out.
        shoots = !spareable();
    }
    std::string message() override {
        const std::string words = Parent::message();
        // The comment is tested first, so the panel is claimed only if the lullaby's line is
        // wanted.
        return global::enemy[myself].comment == sleepy() && claim_panel(300)
                   ? stringsetloc("* The enemies became SLEEPY from Duzazi's lullaby!", "dadere_all_sleepy")
                   : words;
    }

    void step() override {
        Parent::step();
        if (state == hurt) {
            if (in_fight(myself) && hp_share() <= 1 / 3.0 && !tired()) {
                // The comment is saved because it has to outlast the call: "(Warned)" stays, and
                // "(Weak)" appears only where there was none.
                const std::string before = global::enemy[myself].comment;
                scr_monster_make_tired(myself);
                global::enemy[myself].comment = before.empty() ? stringsetloc("(Weak)", "dadere_is_weak") : before;
            }
            // The exchange clears the flag, so the 100 mercy is taken once and not in each frame
            // of the hurt state.
            if (std::exchange(sleeping, false)) add_mercy(-100);
        }
        if (shoots && global::turntimer < 10) shoots = false, closes = true;
        if (!sleeping) look_about();
        swing += 1;
        pause--;
    }

    void farewell() override {
        sparedsprite = spr_dadere_asleep;  // awake, it would leave without its eye, which is a picture of its own
        Parent::farewell();
    }

    // --- What ACTs do ------------------------------------------------------------------------------------------------------------------------
    void fall_asleep() { sleeping = true; }
    Sequence hear_lullaby();
    void be_warned() {
        set_comments(stringsetloc("(Warned)", "dadere_warned"));
        for (EnemySlot& it : global::enemy) it.on_guard = true;
        reply(scr_monsterpop() > 1 ? stringsetloc("* You and Duzazi warned the enemies about Daroz^1.&* Everyone went on guard.", "dadere_warned_all")
                                   : stringsetloc("* You and Duzazi warned Dadere about Daroz^1.&* The enemy went on guard...", "dadere_warned_one"));
    }

    void draw_body() override {
        // The lid goes from 5 to 0.5 in 18 frames. It is never reset, so a Dadere that falls
        // asleep again has its eye shut at once.
        if (sleeping) return draw_part(spr_dadere_asleep, lid = std::max(0.5, lid - 0.25));
        Parent::draw_body();
    }
    void draw() override {
        Parent::draw();
        // The eye is drawn after the body, so that it lies on top. Its frame is 1 while the enemy
        // shoots, otherwise 0.
        if (!sleeping && state != hurt) draw::sprite(spr_dadere_eye, shoots, eye().x, eye().y, {2, 2, 0, colour});
    }

private:
    bool shoots = false, closes = false;
    int shots = 0, volleys = 0, pause = 0;
    double gaze = 180, reach = 0;  // degrees; pixels from the socket's centre
    double swing = 0, swing_speed = 0;
    double lid = 5;  // frame of spr_dadere_asleep, which plays backwards, but only the first time

    // A gaze of 180 with a reach of 8 puts the eye 8 pixels left of the socket's centre, at x +
    // 42, y + 38.
    draw::Point eye() const { return {x + socket_x + x_towards(reach, gaze), y + socket_y + y_towards(reach, gaze)}; }

    void look_about() {
        if (closes) return close();
        if (!shoots) {
            reach = std::min(reach + 2, 8.0);
            gaze = 180 + 30 * std::sin(swing / 8);
            return;
        }
        // This is an index into manners. The clamp keeps it between 0 and 2 even if nobody counts
        // as awake.
        const int others = std::clamp(awake(), 1, 3) - 1;
        swing_speed = std::min(swing_speed + 1, 10.0);
        // This comes on top of the 1 that step adds. At full speed swing grows by 1.5 per frame
        // for a lone enemy and by 2.25 with others, so a sweep to and fro takes about 34 or 22
        // frames.
        swing += swing_speed / (others > 0 ? 8 : 20);
        reach = std::min(reach + 1, 8.0);
        gaze = 180 + 70 * std::sin(swing / 8);
        const Ref<obj_heart> soul = the<obj_heart>();
        const auto& manner = manners[others];
        // The gaze swings between 110 and 250 degrees, so no shots come at the outer 10 degrees of
        // either end. pause must have run below zero, which takes nine frames after attack_begins
        // sets it to 8.
        if (!soul || pause >= 0 || volleys >= manner.volleys || gaze < highest_aim || gaze > lowest_aim) return;
        if (std::abs(angle_difference(scr_at_player(eye().x, eye().y), gaze)) < half_view) shoot(manner.shots, manner.pause, others == 0);
    }

    void shoot(int each_volley, int rests, bool alone) {
        snd_play(snd_poison);
        const Ref<obj_regularbullet> diamond = scr_fire_bullet<obj_regularbullet>(eye().x, eye().y, gaze, 2, spr_diamondbullet, true);
        if (!diamond) return;
        // Negative friction speeds the diamond up: from 2 it reaches 5.6 after 30 frames if the
        // enemy is alone.
        diamond->friction = alone ? -0.12 : -0.11;
        diamond->damage = global::enemy[myself].at * 5;
        diamond->target = mytarget;
        diamond->timepoints = 2.5;
        // pause isn't touched until the volley is complete, so its shots follow in successive
        // frames while the soul is in view. If the gaze moves off, the rest of the volley waits
        // for the next sighting.
        if (++shots < each_volley) return;
        shots = 0;
        volleys++;
        pause = rests;
    }

    // The attack ends: bullets in flight fade out, and the eye returns to the socket's centre.
    void close() {
        // This covers the regular bullets of every enemy, so they fade faster if several eyes
        // close together.
        for (obj_regularbullet& it : each<obj_regularbullet>()) {
            it.active = false;
            it.alpha -= 0.1;
        }
        reach *= 0.7;
        if (global::turntimer <= 1) closes = false;
    }
};

Sequence obj_dadere_enemy::hear_lullaby() {
    constexpr int sings_at_least = 30;  // frames
    const long began = world::frame();
    snd_pause(global::batmusic[1]);
    const Sound song = snd_play(second_song ? snd_duzazising2 : snd_duzazising1);
    // The value is stored before the loop, because the loop changes this enemy's own second_song
    // as well. All of them switch together, so the songs alternate no matter which one is chosen.
    const bool next = !second_song;
    for (obj_dadere_enemy& it : each<obj_dadere_enemy>()) it.second_song = next;
    scr_act_charsprite("duzazi", spr_duzazi_sing, 0.2);
    co_await says(stringsetloc("* Duzazi sang a soft and entrancing lullaby!", "dadere_lullaby"));
    while (world::frame() < began + sings_at_least) co_await frames(1);
    // The text may be dismissed early, but the song lasts at least 30 frames. Duzazi's picture and
    // the battle music return before the effects are applied.
    scr_act_charsprite_end();
    snd_stop(song);
    snd_resume(global::batmusic[1]);

    Text heard{"* DADERE fell asleep^1!&* The enemies became TIRED!", "dadere_lulled"};
    const int her = slot_of(who::daroz);
    // Daroz falls asleep only if there is more than one enemy. The slot is checked before it is
    // used as an index, since it is negative when she isn't in the party.
    if (scr_monsterpop() > 1 && her >= 0 && !global::hero[her].asleep) {
        global::hero[her].asleep = true;
        global::faceaction[her] = head::asleep;
        global::hero[her].can_act = false;
        heard = {"* DADERE fell asleep^1!&* DAROZ fell asleep^1!&* The enemies became TIRED!", "dadere_lulled_daroz"};
    }
    fall_asleep();
    add_mercy(100);
    // The others merely become tired; sleep and full mercy go to the chosen Dadere.
    for (const int enemy : slots)
        if (in_fight(enemy)) global::enemy[enemy].tired = true;
    set_comments(sleepy());
    co_await says(heard());
}

static void warning(int enemy) {  // until the concert, the party can warn enemies about Daroz
    // Entry 3 comes right after the three ACTs that the table below gives Rova.
    if (global::plot < plot::concert_over && scr_havechar(who::daroz))
        acts[enemy][who::rova][3] = {.name = {"Warning", "old_act_warning"}, .with = With::duzazi, .starts = on_enemy<&obj_dadere_enemy::be_warned>};
}
static const Monster dadere{{
    .type = 11,
    .name = {"Dadere", "monster_dadere"},
    .hp = 140,
    .at = 7,
    .df = 1,
    .gold = 23,
    .rova = {{.name = check_act.name, .answer = {"* DADERE - AT 8 DF 0&* Its nucleus doubles as an eyespot.", "dadere_check"}},
             {.name = {"Goodnight", "old_act_goodnight"},
              .mercy = 100,
              .starts = on_enemy<&obj_dadere_enemy::fall_asleep>,
              .answer = {"* You whispered goodnight to Dadere^1.&* It fell asleep...", "dadere_goodnight"}},
             {.name = {"Lullaby", "old_act_lullaby"}, .with = With::duzazi, .starts = on_enemy<&obj_dadere_enemy::hear_lullaby>}},
    .extra_setup = warning,
    .remarks = {.usual = {{"* Dadere advances one step at a time.", "dadere_remark_1"},
                          {"* Dadere listens politely^1, despite having no ears.", "dadere_remark_2"},
                          {"* Dadere seems hypnotized by your idle animation.", "dadere_remark_3"},
                          {"* Dadere gazes enigmatically.", "dadere_remark_4"},
                          {"* Smells like a pawn shop.", "dadere_remark_5"}},
                .weak = {"* Dadere looks dilated.", "dadere_weak"},
                .tired = {"* Dadere can't keep its eye open.", "dadere_tired"},
                .happy = {"* Dadere is sleeping soundly.", "dadere_happy"},
                .weak_priority = 10,
                .happy_priority = 100},
}};
