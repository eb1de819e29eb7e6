/*
 * Plays a dusty enemy that turns out to be a frog or a rabbit. Each instance points to one of two
 * shared descriptions, and while the dust is on it has the frog's name, numbers and looks,
 * whichever it is. The first step may put a rabbit under the dust. CroakOn then leads to
 * take_breath(), which adds mercy and, when that is full, copies the hidden animal's data into the
 * global enemy and ACT tables. From then on blown steers the words, remarks, attacks and pictures.
 */
#include "enemies/dozadov/dozadov.hpp"

#include "board/enemies/look.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/battle.hpp"
#include "flags/plot.hpp"
#include "gfx/animations.hpp"
#include "party/party.hpp"
#include "pictures/board_foes.hpp"
#include "pictures/cast.hpp"
#include "pictures/dozadov.hpp"

struct obj_volumeup;
struct Flies;
struct Frogs;
struct Rabbits;

namespace {

enum { frog_type = 57, rabbit_type = 13 };
// These index both .rova of a Monster and the rows of acts, where row 0 is the check, so they must
// follow the order of the rows below.
enum { croak = 1, croak_on_all };  // rows that have other names for a rabbit

const Monster frog{{
    .type = frog_type,
    .name = {"Dozadov", "monster_dozadov"},
    .hp = 421,
    .at = 14,
    .gold = 72,
    .rova = {{.name = check_act.name, .about = check_act.about, .starts = on_enemy<&obj_dozadov_enemy::be_checked>},
             {.name = {"CroakOn", "dozadov_croak"},
              .about = {"Mercy#by#mashing", "dozadov_croak_about"},
              .starts = on_enemy<&obj_dozadov_enemy::be_croaked_on>},
             {.name = {"CroakOnX", "dozadov_croak_x"},
              .about = {"Targets#all by#mashing", "dozadov_croak_x_about"},
              .with = With::duzazi,
              .starts = on_enemy<&obj_dozadov_enemy::all_be_croaked_on>}},
    .daroz = {{.name = standard_names[0],
               .about = {"50%#Mercy", "dozadov_daroz"},
               .simultaneous = true,
               .mercy = 50,
               .answer = {"* Daroz dirties the enemy further! It seemed to like it!", "dozadov_daroz_alone"},
               .together = {{"* Daroz generates filth!", "dozadov_daroz_1"},
                            {"* Daroz shows gum from her shoe!!", "dozadov_daroz_2"},
                            {"* Daroz says dirty words!", "dozadov_daroz_3"}}}},
    .duzazi = {{.name = standard_names[1],
                .about = {"25%#and#Tired", "dozadov_duzazi"},
                .simultaneous = true,
                .mercy = 25,
                .tires = true,
                .answer = {"* Duzazi tried to clean the enemy! It became TIRED...", "dozadov_duzazi_alone"},
                .together = {{"* Duzazi tries tidying up!", "dozadov_duzazi_1"},
                             {"* Duzazi uses a feather duster!", "dozadov_duzazi_2"},
                             {"* Duzazi croaks sympathetically!", "dozadov_duzazi_3"}}}},
    .remarks = {.usual = {{"* Dozadov wants to be friends with a dancing trash can.", "dozadov_remark_1"},
                          {"* The battlefield is filled with the smell of pungent mustard.", "dozadov_remark_2"},
                          {"* Dozadov enriches the back stage floor with nutrients.", "dozadov_remark_3"},
                          {"* Dozadov emits a groany must.", "dozadov_remark_4"}},
                .weak = {"* Dozadov's getting dangerously clean.", "dozadov_weak"},
                .happy = {"* Dozadov is dirtier than ever, but that's fine.", "dozadov_happy"}},
}};
// A dusty enemy that turns into a rabbit takes only the name, AT, gold and two ACT names from
// here; its HP and what those ACTs do stay as the frog's row set them.
const Monster rabbit{{
    .type = rabbit_type,
    .name = {"Varidev", "monster_varidev"},
    .hp = 120,
    .at = 8,
    .df = 1,
    .gold = 38,
    .rova = {{.name = check_act.name},
             {.name = {"Blow On", "varidev_blow"}, .mercy = 100},
             {.name = {"BreathAll", "varidev_blow_x"}, .with = With::duzazi, .mercy = 100}},
    .extra_setup =
        [](int enemy) {  // until the concert, the party can warn it about Daroz
            // Rows 0 to 2 are taken by the ACTs above, so the warning goes into row 3.
            if (global::plot < plot::concert_over && scr_havechar(who::daroz))
                acts[enemy][who::rova][3] = {.name = {"Warning", "old_act_warning"}, .with = With::duzazi};
        },
    .remarks = {.usual = {{"* Varidev is looking for a couch to get stuck under.", "varidev_remark_1"},
                          {"* The battlefield is filled with the smell of dusty mustard.", "varidev_remark_2"},
                          {"* Varidev ambiently damages the soil.", "varidev_remark_3"},
                          {"* Varidev emits a musty groan.", "varidev_remark_4"}},
                .weak = {"* Varidev is starting to look wispy.", "varidev_weak"},
                .happy = {"* Varidev is now nice and clean. ", "varidev_happy"},
                .priority = 200},
}};

constexpr Text frog_dusty[] = {{"Guruuuu---", "dozadov_1"}, {"Woof.", "dozadov_2"}, {"Sizzy snuzz,&what's the buzz?", "dozadov_3"}, {"Hip, hip", "dozadov_4"}};
constexpr Text frog_dirty[] = {{"A messy and&unfocused girl.", "dozadov_dirty_1"},
                               {"A rowdy and&dirty girl.", "dozadov_dirty_2"},
                               {"A poorly&trimmed boy.", "dozadov_dirty_3"},
                               {"A quiet and&smelly boy.", "dozadov_dirty_4"}};
constexpr Text frog_lost[] = {{"A lost&and lost&and lost girl.", "dozadov_lost_1"}, {"A crying&and crying&and crying boy.", "dozadov_lost_2"}};
constexpr Text rabbit_dusty[] = {{"Duruuuu---", "varidev_1"},
                                 {"Meow.", "varidev_2"},
                                 {"Snitter snatter,&what's the matter", "varidev_3"},
                                 {"Hop, hop", "varidev_4"},
                                 {"Bunnies are the&sequel to frogs.", "varidev_5"}};
constexpr Text rabbit_clean[] = {{"A sweet and&fresh girl.", "varidev_clean_1"},
                                 {"A nice and&tidy girl.", "varidev_clean_2"},
                                 {"A soft and&clean boy.", "varidev_clean_3"},
                                 {"A refreshing&boy.", "varidev_clean_4"}};

}  // namespace

// Holds a reference and spans, so it owns neither the row nor the lines; they must outlive it, as
// the constants of this file do.
struct DustyAnimal {
    const Monster& row;
    Text check_answer;
    std::span<const Text> dusty, clean;  // its lines
    Sprite spared, hurt;
};

namespace {

// is_rabbit() compares addresses, so enemies must point at this object or at a_rabbit, not at
// copies.
const DustyAnimal a_frog{frog,
                         {"* DOZADOV - This dusty frog needs a bit of an autumn dirtying.", "dozadov_check"},
                         frog_dusty,
                         frog_dirty,
                         spr_dozadov_small,
                         spr_dozadov_small_hurt};
const DustyAnimal a_rabbit{rabbit,
                           {"* VARIDEV - This dusty bunny needs a bit of spring cleaning.", "varidev_check"},
                           rabbit_dusty,
                           rabbit_clean,
                           spr_varidev_enemy_spared,
                           spr_varidev_enemy_hurt};

// In the battle with two of them, one is a rabbit if the party has recruited a frog.
void let_one_be_a_rabbit() {
    constexpr int encounter_of_two = 126;
    if (global::encounterno != encounter_of_two || global::flag[flag_recruits + frog_type] < 1) return;
    const int which = chance::whole(0, 1);
    // If the slot holds another kind of enemy, the condition fails and nothing changes. Otherwise
    // just the hidden animal and the type change; the name stays the frog's until the dust is off.
    if (const auto it = Ref<>(global::enemy[which].instance).as<obj_dozadov_enemy>()) {
        it->animal = &a_rabbit;
        global::enemy[which].type = rabbit_type;
    }
}

}  // namespace

obj_dozadov_enemy::obj_dozadov_enemy() : animal(&a_frog) {
    sprite = idlesprite = spr_dozadov_Idle;
    hurtsprite = spr_dozadov_hurt2;
    sparedsprite = spr_dozadov_spare;
    frame_speed = 0.1;
}

void obj_dozadov_enemy::step() {
    // std::exchange lets this run on the first step alone, and slot 0 does it for both enemies, so
    // the draw can't make two rabbits.
    if (!std::exchange(settled, true) && myself == 0) let_one_be_a_rabbit();
    Parent::step();
}

// --- Its turn ---------------------------------------------------------------------------------------------------------------------------

std::string obj_dozadov_enemy::line() {
    constexpr int rarely = 10;  // percent
    // The first line after the dust comes off can't be a lost one, since blownturn is still 0
    // then.
    if (blown && !is_rabbit() && blownturn > 0 && chance::whole(0, 100) < rarely) {
        // said keeps the range 0 to 3 for message(); halved, 0 and 1 give the first line, 2 and 3
        // the second.
        said = chance::whole(0, 3);
        return frog_lost[said / 2]();
    }
    if (blown) blownturn++;
    // A rabbit speaks its own lines even under the dust, while message() and be_checked() still
    // answer as the frog, so its words can give it away.
    const std::span<const Text> lines = blown ? animal->clean : animal->dusty;
    said = chance::whole(0, static_cast<int>(lines.size()) - 1);
    return lines[static_cast<std::size_t>(said)]();
}

Attack obj_dozadov_enemy::attack() {
    constexpr BoxWish longer{.frames = 200};
    if (exists<obj_volumeup>()) return {"DozadovFly", pattern<Flies>(), 1, 140, longer};  // the raised volume attracts flies
    // A rabbit that is still dusty doesn't pass this test and attacks like a frog.
    if (blown && is_rabbit()) return {"VaridevBounce", pattern<Rabbits>(), 50, 140, longer};
    return chance::whole(0, 1) == 0 ? Attack{"DozadovJump", pattern<Frogs>(), 1, 140, longer} : Attack{"DozadovFly", pattern<Flies>(), 1, 140, longer};
}

std::string obj_dozadov_enemy::message() { return remark((blown ? *animal : a_frog).row.remarks, said); }

// --- ACTs -------------------------------------------------------------------------------------------------------------------------------

void obj_dozadov_enemy::be_checked() { reply((blown ? *animal : a_frog).check_answer()); }
void obj_dozadov_enemy::be_croaked_on() { croak_on(*this, false); }
void obj_dozadov_enemy::all_be_croaked_on() { croak_on(*this, true); }

// Strength 100 gives 64 mercy, and 60 gives 38 (38.4 rounded). So even a full breath takes the
// dust off only if at least 36 mercy was there before.
void obj_dozadov_enemy::take_breath(double strength) {
    constexpr double most_mercy = 64;
    if (blown) return;
    add_mercy(std::round(strength / 100 * most_mercy));
    if (!all_clean()) return;
    blown = true;
    sparedsprite = animal->spared;
    hurtsprite = animal->hurt;
    const int slot = myself;
    global::enemy[slot].name = animal->row.name();
    global::enemy[slot].at = animal->row.at;
    global::enemy[slot].gold = animal->row.gold;
    // Only the names change: these rows go on starting CroakOn, although the rabbit's own rows
    // give 100 mercy directly.
    for (const std::size_t row : {croak, croak_on_all}) acts[slot][who::rova][row].name = animal->row.rova[row].name;
}

bool obj_dozadov_enemy::is_rabbit() const { return animal == &a_rabbit; }

void obj_dozadov_enemy::farewell() {
    // An enemy can fill its mercy through the partners' ACTs and leave with the dust still on,
    // without take_breath() having set this picture.
    sparedsprite = animal->spared;
    Parent::farewell();
}

// --- Its look ---------------------------------------------------------------------------------------------------------------------------

void obj_dozadov_enemy::shake() {
    constexpr int shown_for = 20;
    blowanimtimer = shown_for;
    shakeamt = 5;
    onoff = 0;
}

// A puff starts at a random spot of the body, at least 10 in from the left and 20 down, and flies
// off at 10 to 80 degrees while gravity pulls it towards 0 degrees.
void puff_dust(const Instance& off, int puffs, double clear, double depth) {
    for (int i = 0; i < puffs; i++) {
        const Ref<obj_animation> puff =
            scr_dark_animation(off.x + 10 + chance::below(off.width() - 10), off.y + 20 + chance::below(off.height() - 20), spr_varidev_dustorb, 0.5);
        puff->speed = 6;
        puff->direction = 10 + chance::below(70);
        puff->gravity = 0.7;
        puff->gravity_direction = 0;
        puff->friction = 0.4;
        puff->alpha = clear;
        puff->depth = depth;
    }
}
// CroakOn asks for its last dust after take_breath(), so the breath that reveals the animal
// already puffs with alpha 1.
void obj_dozadov_enemy::dust(int puffs) { puff_dust(*this, puffs, blown ? 1 : 0.5, blown ? -10 : 15); }

void obj_dozadov_enemy::draw() {
    // This counts on below 0, which is why the tests on it use <=. It goes down before the parent
    // draws, so the first drawing after shake() sees 19.
    blowanimtimer--;
    Parent::draw();
}

void obj_dozadov_enemy::draw_body() {
    constexpr int calm_again = 6;
    if (blowanimtimer <= calm_again) return Parent::draw_body();
    // Three drawings make a cycle: one side, the other side, hold. The strength drops by 1 in each
    // cycle, so from 5 the offsets run -5, 5, 5, -4, 4, 4, -3 and so on.
    if (onoff == 0) ashake = -shakeamt;
    if (onoff == 1) ashake = std::exchange(shakeamt, std::max(0.0, shakeamt - 1));
    onoff = (onoff + 1) % 3;
    draw::sprite(blown ? animal->spared : spr_dozadov_hurt2, 0, x + ashake, y, {2, 2, 0, colour, alpha});
}

static const BoardLook on_a_board{frog_type, {spr_board_dozadov}};
