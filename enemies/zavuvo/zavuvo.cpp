/*
 * Runs a camera enemy in battle: its data row, its talk, its turn and its ACTs. Photo ACTs go
 * through be_photographed(), which leaves flags that remark() reads by way of about_photo() when
 * the enemy next speaks. step() drives two sequences, `speech` for timed balloons and `posing` for
 * the body. attack() sets attackorder, and attack_begins() and comment_on_turn() index their
 * tables with it, so attack() must run first. amiabossfight, set in create(), switches health,
 * lines, mercy for poses and the narrator to those of the show.
 */
#include "enemies/zavuvo/zavuvo.hpp"

#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/rules.hpp"
#include "board/enemies/look.hpp"
#include "core/controls.hpp"
#include "core/fresh.hpp"
#include "core/globals.hpp"
#include "enemies/zavuvo/axes.hpp"
#include "engine/log.hpp"
#include "flags/battle.hpp"
#include "party/party.hpp"
#include "pictures/board_foes.hpp"
#include "pictures/zavuvo.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

struct obj_vovazo_enemy;
struct obj_shadowman_enemy;

namespace {

enum { type = 55, photo_battle = 111 };  // monster; the encounter on the show
constexpr int smell_percent = 3;
constexpr const char* until_read = "/%";        // confirm closes a balloon once its text is complete
constexpr int easy_for = 300, tough_for = 150;  // frames for a photo
constexpr double mercy_on_show = 5;             // mercy for a pose
constexpr int turning_photo = 64;               // pattern
// Indexed by attackorder - 1, so it needs an entry for each value that attack() cycles through, as
// does while_it_turns.
constexpr int rains[] = {146, 147, 145};        // what it photographs when it is alone

// The figures for an ordinary battle; on the show set_up() replaces the health and the gold. The
// `.starts` entries link each ACT to a member function further down.
const Monster row{{
    .type = type,
    .name = {"Veradez", "monster_zavuvo"},
    .hp = 421,
    .at = 8,
    .gold = 100,
    .rova = {check_says({"* VERADEZ - When its eyes snap shut, memories are made in grey.", "zavuvo_check"}),
             {.name = {"EasyPhoto", "zavuvo_easy"},
              .about = {"Timely#photo", "zavuvo_easy_about"},
              .with = With::duzazi,
              .starts = on_enemy<&obj_zavuvo_enemy::easy_photo>},
             {.name = {"ToughPhoto", "zavuvo_tough"}, .about = {"Fast#photo", "zavuvo_tough_about"}, .starts = on_enemy<&obj_zavuvo_enemy::tough_photo>},
             {.name = {"PowerPhoto", "zavuvo_power"},
              .about = {"Extra#Mercy", "zavuvo_power_about"},
              .cost = 62.5,
              .with = With::daroz,
              .starts = on_enemy<&obj_zavuvo_enemy::power_photo>}},
    .daroz = {{.name = standard_names[0], .simultaneous = true, .starts = on_enemy<&obj_zavuvo_enemy::daroz_poses>}},
    .duzazi = {{.name = standard_names[1], .simultaneous = true, .starts = on_enemy<&obj_zavuvo_enemy::duzazi_poses>}},
    .remarks = {.usual = {{"* Veradez swaggas.", "zavuvo_remark_1"},
                          {"* Veradez sings in a gasping voice.", "zavuvo_remark_2"},
                          {"* Veradez takes selfies from two angles at once.", "zavuvo_remark_3"},
                          {"* Veradez considers the best lighting for its attack.", "zavuvo_remark_4"}},
                .weak = {"* Veradez's starting to look sepia.", "zavuvo_weak"},
                .tired = {"* Veradez is so TIRED, it can't keep its shutters open.", "zavuvo_tired"},
                .happy = {"* Veradez preps for its RECRUITment portrait.", "zavuvo_spareable"},
                .rare = {"* Smells like a darkroom... ironically enough.", "zavuvo_smell"},
                .rare_percent = smell_percent},
}};

constexpr Text lines[] = {{"How are we&LOOKING today?", "zavuvo_1"},
                          {"POSE and... HOLD!&Can we get a little smolder?", "zavuvo_2"},
                          {"The energy, baby,&EYE am LOVING it!", "zavuvo_3"},
                          {"Work it baby,&WORK it!", "zavuvo_4"},
                          {"How's my ATTACK ALBUM?&I'll let you in it too!", "zavuvo_5"},
                          {"My memory is&photographic,&photo-TASTIC!&Wanna see?", "zavuvo_6"}};
constexpr Text while_it_turns[] = {{"Aaannd&TURN!", "zavuvo_turn"}, {"A lil'&turn?", "zavuvo_little_turn"}, {"Hold it&a sec!", "zavuvo_hold"}};

// Words for two of them. They have no bullets, so each lets the other go first.
constexpr std::pair<Text, Text> after_you[] = {
    {{"After YOU,&baby!", "zavuvo_politely_1"}, {"No, no, baby!&After YOU!", "zavuvo_politely_2"}},
    {{"You have the&better light!", "zavuvo_politely_3"}, {"You have the&better LEGS!", "zavuvo_politely_4"}},
    {{"EYE went first&on Tuesday!", "zavuvo_politely_5"}, {"EYE have a picture&of that. It's ME!", "zavuvo_politely_6"}},
    {{"On three, baby!&One... two...", "zavuvo_politely_7"}, {"...EYE blinked!", "zavuvo_politely_8"}},
    {{"Let's let THEM&go first!", "zavuvo_politely_9"}, {"They WENT first!&They always do!", "zavuvo_politely_10"}}};

constexpr Text host_remarks[] = {{"* LIGHTS! CAMERA! ... CAMERAAAA!", "zavuvo_host_1"},
                                 {"* HEY, GET ONE FOR FUNKIEST HOME VIDEOS, FOLKS!", "zavuvo_host_2"},
                                 {"* MAKE MEMORIES YOU'LL LOOK BACK ON! ^1... EVERY DAY!", "zavuvo_host_3"}};

// The first entry has a fixed role: daroz_poses() asks for it by index the first time, so the
// blink must stay in front.
constexpr Text daroz_acts[] = {{"* Daroz blinks during a photo!", "zavuvo_daroz_1"},
                               {"* Daroz sneezes during a photo!", "zavuvo_daroz_2"},
                               {"* Daroz blurs during a photo!", "zavuvo_daroz_3"}};
constexpr Text duzazi_acts[] = {{"* Duzazi stared into the camera!", "zavuvo_duzazi_1"},
                                {"* Duzazi has a perfect hair day!", "zavuvo_duzazi_2"},
                                {"* Duzazi's photo got overexposed!", "zavuvo_duzazi_3"}};

}  // namespace

// Made only on the show, where a second balloon may follow the first. The talk must not end in
// between, so the enemy itself is asked whether it still speaks.
struct zavuvo_rules : Object<zavuvo_rules, obj_battlerules> {
    bool talk_goes_on() const override { return the<obj_zavuvo_enemy>()->speaks(); }
};

obj_zavuvo_enemy::obj_zavuvo_enemy() {
    sprite = idlesprite = spr_zavuvo_idle;
    hurtsprite = spr_zavuvo_hurt;
    sparedsprite = spr_zavuvo_spare;
    // Six frames for each picture of the sprite.
    frame_speed = 1.0 / 6;
    recruitcount = 2;
}

void obj_zavuvo_enemy::create() {
    Parent::create();
    // Decided here because set_up(), the lines and the ACTs depend on it later.
    amiabossfight = global::encounterno == photo_battle;
}

void obj_zavuvo_enemy::set_up() {
    Parent::set_up();
    // Only a note for testers; the battle goes on without them.
    if (scr_debug() && !(battle_hero("daroz") && battle_hero("duzazi"))) note_once("You need Daroz and Duzazi for this battle");
    if (!amiabossfight) return;
    // Both are set, so that it begins with full health: 2527 in place of the 421 in the row.
    global::enemy[myself].hp = global::enemy[myself].maxhp = 2527;
    global::enemy[myself].gold = 250;
    tires = false;
    make<zavuvo_rules>();
}

void obj_zavuvo_enemy::step() {
    Parent::step();
    if (scr_debug()) wish_by_key();
    speech.step();
    // Assigning a new sequence drops whatever was left of the last turn's pose. It happens on one
    // frame of the phase only; otherwise the pose would start over.
    if (scr_isphase(Phase::bullets) && rtimer == 1) posing = pose();
    posing.step();
    const bool bullets_end = scr_isphase(Phase::bullets) && global::turntimer <= 1;
    // Done as the bullets end, so the next request is already one that can be met. The wish for
    // Duzazi takes its place.
    if (bullets_end && wish() == Wish::explosion && global::hp[who::daroz] < 1) photoactcount = static_cast<int>(Wish::duzazi);  // Daroz causes the explosions
}

// --- Its turn -------------------------------------------------------------------------------------------------------------------------------

std::string obj_zavuvo_enemy::line() {
    if (amiabossfight) return remark();
    // Being shot is mentioned once: the exchange clears the mark as it reads it.
    return std::exchange(shot_at, false) ? stringsetloc("My handlashes&are so curled!", "zavuvo_shot") : fresh(lines)();
}

// On the show: a remark about the last photo.
std::string obj_zavuvo_enemy::remark() {
    const auto [first, then] = about_photo();
    // The sequence runs on from step() after this function has returned, which is why it takes its
    // own copy of the text.
    speech = second_balloon(then);
    // An empty first part means there is nothing to say about a photo, so a usual line fills in.
    return (first.empty() ? fresh(lines)() : first) + until_read;
}
// Before the text is complete, only the menu button skips the first balloon.
Sequence obj_zavuvo_enemy::second_balloon(std::string then) {
    constexpr int skipped_after = 15;  // frames
    // Ends when the balloon is gone, or on the menu button once `shown` has passed 15, so a press
    // in the first frames is ignored.
    for (int shown = 1; exists<obj_writer>() && !(shown > skipped_after && button3_p()); shown++) co_await frames(1);
    destroy_all<obj_writer>();
    // Even without a second text the wait above has done its work: it lets the menu button close
    // the first balloon.
    if (then.empty()) co_return;
    balloon_opens(then);
    co_await all_read();
}
void obj_zavuvo_enemy::balloon_opens(const std::string& words, double dx, double dy) const {
    global::typer = speech::enemy;
    msgset(0, words + until_read);
    scr_enemyblcon(mouth().x + dx, mouth().y + dy, balloon::to_text);
}

// A single camera makes its own bullets. With other enemies it photographs theirs. Two cameras without others have no bullets.
bool obj_zavuvo_enemy::alone() { return scr_monsterpop() == 1; }
// Not the opposite of alone(): two cameras together are neither alone nor with partners, and
// attack() gives them no pattern.
bool obj_zavuvo_enemy::has_partners() { return exists<obj_vovazo_enemy>() || exists<obj_shadowman_enemy>(); }

Attack obj_zavuvo_enemy::attack() {
    if (alone()) {
        // Goes 1, 2, 3 and back to 1, with 0 leading to 1 as well. It moves on only in turns spent
        // alone.
        attackorder = attackorder % 3 + 1;
        return {.name = fmt::format("zavuvo {}", attackorder), .pattern = turning_photo, .frames = 200};
    }
    return {.name = "", .pattern = has_partners() ? turning_photo : patterns::none, .frames = 200};
}

void obj_zavuvo_enemy::attack_begins(Ref<obj_dbulletcontroller> photo) {
    // A turn with others leaves attackorder as it was, so its value alone would not tell; alone()
    // is needed as well.
    const bool first = alone() && attackorder == 1;
    photo->difficulty = first ? for_good : many;
    // Three cases follow. A camera on its own also spawns the rain it will photograph. Among
    // several cameras without partners only the one that the<>() returns starts the dialogue, as
    // it would otherwise run once for each of them.
    if (same(photo->type, obj_zavuvo_photo_attack::pattern)) scr_bulletspawner(*this, turning_photo);  // only in plays: a photo with axes
    else if (alone()) scr_bulletspawner(*this, rains[attackorder - 1]);
    else if (!has_partners() && count<obj_zavuvo_enemy>() > 1 && the<obj_zavuvo_enemy>()->myself == myself) speech = lets_other_begin();
}

Sequence obj_zavuvo_enemy::lets_other_begin() {
    // The waits add up to 8 + 92 + 92 = 192 frames, within the 200 that attack() gives the turn. A
    // change to one of these numbers has to respect the others.
    constexpr int waits_for = 8, heard_for = 92;  // frames; both balloons are closed before the turn is over
    // Expects turns to be at least 1. The five pairs come in order and repeat: turn 6 gives (6 -
    // 1) % 5 = 0, the first pair again.
    const auto& [first, then] = after_you[(turns - 1) % std::size(after_you)];
    co_await frames(waits_for);
    call_out(first, above_head(), balloon::to_text_above);
    co_await frames(heard_for);
    // The question is closed before the answer opens, so the two are never shown together.
    destroy_all<obj_writer>();
    for (const obj_zavuvo_enemy& it : each<obj_zavuvo_enemy>())
        if (it.myself != myself) it.call_out(then, it.mouth(), balloon::to_text);  // the first balloon is above both of them
    co_await frames(heard_for);
    destroy_all<obj_writer>();
}

// Leaves out until_read, unlike balloon_opens(), so confirm doesn't close these balloons.
// lets_other_begin() clears its own by the clock.
void obj_zavuvo_enemy::call_out(const Text& words, draw::Point tail, double style) const {
    global::typer = speech::enemy;
    msgset(0, words());
    scr_enemyblcon(tail.x, tail.y, style);
}
void obj_zavuvo_enemy::comment_on_turn() {
    if (alone()) call_out(while_it_turns[attackorder - 1], above_head(), balloon::to_text_above);
}

std::string obj_zavuvo_enemy::message() {
    if (!amiabossfight) return Parent::message();
    // Draws a whole number from 0 up and compares it with 3, so 0, 1 and 2 give the rare line.
    return chance::whole(0, 100) < smell_percent ? stringsetloc("* WOUGH! SMELLS LIKE A DARKROOM! ... GET IT???", "zavuvo_host_4") : fresh(host_remarks)();
}
// On the show the host narrates, so speaker, face and text style are switched together. Elsewhere
// nothing is touched.
void obj_zavuvo_enemy::set_speaker() const {
    if (!amiabossfight) return;
    scr_speaker("darud");
    global::fc = face::host;
    global::typer = style_of::host;
}

// --- ACTs -----------------------------------------------------------------------------------------------------------------------------------

Sequence obj_zavuvo_enemy::easy_photo() { return be_photographed(easy_for); }
Sequence obj_zavuvo_enemy::tough_photo() { return be_photographed(tough_for); }
// Has the long time of the easy photo; what differs is the flag, which is handed on to the camera.
Sequence obj_zavuvo_enemy::power_photo() { return be_photographed(easy_for, true); }

void obj_zavuvo_enemy::daroz_poses() {
    add_mercy(amiabossfight ? mercy_on_show : 25);
    // While `together` is set the flag is neither read nor written, because && stops there. The
    // first-time line is then kept for a later occasion.
    const bool for_the_first_time = !together && std::exchange(global::flag[flag_daroz_blinked], 1) == 0;
    // Index 0 asks for the blink, and -1 leaves the choice to fresh().
    reply(fresh(daroz_acts, for_the_first_time ? 0 : -1)());
}
void obj_zavuvo_enemy::duzazi_poses() {
    add_mercy(amiabossfight ? mercy_on_show : 35);
    reply(fresh(duzazi_acts)());
}

// --- Its look ------------------------------------------------------------------------------------------------------------------------------------

// Holds its pose until the turn is over.
Sequence obj_zavuvo_enemy::pose() {
    constexpr double pace = 0.5;
    worn_pose = spr_zavuvo_pose;
    // Each picture lasts two frames. The test looks one step ahead: with four pictures pose_frame
    // stops at 3.5, so the last picture stays up while the loop below waits for the end of the
    // turn.
    for (pose_frame = 0; pose_frame + pace < draw::sprite_frames(worn_pose); pose_frame += pace) co_await frames(1);
    while (scr_isphase(Phase::bullets) && global::turntimer >= 1) co_await frames(1);
    // The way back plays only after the turn is over, so step() has to keep driving the sequence
    // beyond the bullets.
    worn_pose = spr_zavuvo_pose_return;
    for (pose_frame = 0; pose_frame + pace < draw::sprite_frames(worn_pose); pose_frame += pace) co_await frames(1);
    // An empty sprite hands the drawing back to Parent in draw_body().
    worn_pose = {};
}

void obj_zavuvo_enemy::draw_body() {
    // The pose replaces the normal body entirely, and pose() alone sets its picture, independent
    // of frame_speed.
    if (worn_pose) draw::sprite(worn_pose, pose_frame, x, y, look());
    else Parent::draw_body();
}

// Uses the same type number as the row above, so its look on a board and its battle data belong to
// one monster.
static const BoardLook on_a_board{type, {spr_board_zavuvo}};
