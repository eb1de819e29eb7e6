// Ruroza Rangers: diamonds that fight for justice. The party wins them over with compliments.
#include "battle/enemy.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "flags/earlier_foes.hpp"
#include "pictures/earlier_foes.hpp"

namespace {

constexpr double thrown_swords = 3;  // a pattern

// Played while flag_ranger_complimented is still 0, so one time for all Rangers together.
const Talk first_compliment = {"ranger_first_compliment",
                               {{"* You told Daroz to COMPLIMENT the enemy!"},
                                {"daroz", 0, "* ... uhhh^1, are you serious?"},
                                {"daroz", 2, "* What good can I say about someone trying to kill us?"},
                                {"duzazi", 6, "* Aww^1, Daroz..^1. if you're stuck^1, why not try..."},
                                {"duzazi", 6, "* ... saying something you wish someone'd say to you?"},
                                {"daroz", 0, "* ..."},
                                {"daroz", 2, "* \"You are unbanned from free ham sandwich day\""}}};
// One of these is drawn for a Ranger's first compliment once the flag is set.
const Talk compliments[] = {
    {"ranger_compliment_1", {{"* Daroz COMPLIMENTed the enemy...?"}, {"daroz", 2, "* \"Your outfit is NOT disgusting.\""}}},
    {"ranger_compliment_2", {{"* Daroz COMPLIMENTed the enemy...?"}, {"daroz", 2, "* \"Please keep body tackling the soda machine.\""}}},
    {"ranger_compliment_3", {{"* Daroz COMPLIMENTed the enemy...?"}, {"daroz", 2, "* Nice^1, you guys look like you're gonna kill me."}}}};
const Talk fighting_is_bad = {"ranger_lecture", {{"* You tried to explain why fighting is bad."}, {"* But Ruroza Ranger just became \\cBTIRED\\cW..."}}};
// For a Ranger that has already had its compliment, whatever the flag says.
const Talk no_compliment = {"ranger_no_compliment",
                            {{"* Daroz actively didn't COMPLIMENT the enemy!"}, {"daroz", 0, "* Look^1, it's just gonna be weird if I keep going."}}};

}  // namespace

// The two ACTs with a method of their own leave a note in heard, and the next call of line() turns
// that note into the spoken answer. A Ranger therefore replies to what was last done to it, and
// then returns to its usual lines.
struct obj_rurozaranger : Object<obj_rurozaranger, obj_monsterparent> {
    obj_rurozaranger() {
        sprite = idlesprite = spr_ruroza_ranger;
        hurtsprite = spr_ruroza_ranger_hurt;
        sparedsprite = spr_ruroza_ranger_spared;
        frame_speed = 1 / 6.0;
    }

    // Answers the last ACT.
    std::string line() override {
        const std::string usual = Parent::line();
        // Reading the note also clears it, so an answer is given once. The parent's line was
        // fetched before this, even if an answer now replaces it.
        switch (std::exchange(heard, nothing)) {
            case lecture: return stringsetloc("Enough!&You can't&convince&me!", "ranger_convinced");
            case compliment:
                // Values of 0 and 1 in said give the first flattered answer, and from 2 on the
                // second one comes.
                return said < 2 ? stringsetloc("No one ever&said THAT to&me before&...", "ranger_flattered_1")
                                : stringsetloc("The King&never said&THAT to me&before...", "ranger_flattered_2");
            case silence: return stringsetloc("Yeah it&would be&weird.", "ranger_weird");
            default: return usual;
        }
    }
    Attack attack() override { return {"SwordThrow", thrown_swords, 1, 180}; }

    void be_convinced() {
        heard = lecture;
        global::enemy[myself].tired = true;  // set first, so that no "TIRED" pops up
        scr_monster_make_tired(myself);
        reply(fighting_is_bad);
    }
    // Runs over several frames: the text starts at once, and the mercy is held back until the
    // player has read it.
    Sequence be_complimented() {
        // The count is compared before it rises, so this is false for the first compliment and
        // true from the second on.
        const bool again = compliments_heard++ > 0;
        heard = again ? silence : compliment;
        // Sets the flag and learns its old value in one step. Suppose two Rangers are complimented
        // in turn while the flag is 0: the first gets first_compliment, the second one of the
        // three random ones. Complimenting either of them again gives no_compliment.
        const bool first_ever = std::exchange(global::flag[flag_ranger_complimented], 1) == 0;
        reply(again ? no_compliment : first_ever ? first_compliment : chance::one_of(compliments));
        co_await all_read();
        add_mercy(100);
    }

private:
    // Holds a single note, so if both ACTs are used before the Ranger speaks, the later one wins.
    enum { nothing, lecture, compliment, silence } heard = nothing;
    // Belongs to one Ranger, unlike the flag, which they share.
    int compliments_heard = 0;
};

// Convince gives its 50 mercy through this row, while Compliment has no number here because
// be_complimented() adds its 100 itself. Check needs no method, as its answer is plain text. The
// named members must stay in the order in which their types declare them, or this doesn't compile.
static const Monster ranger{{
    .type = 22,
    .name = {"Ruroza Ranger", "monster_ruroza_ranger"},
    .hp = 170,
    .at = 8,
    .gold = 45,
    .sparepoint = 25,
    .rova = {{.name = check_act.name, .answer = {"* RUROZA RANGER - AT 8 DF 0&* Ideally multicolored, but they all wanted to be red.", "ranger_check"}},
             {.name = {"Convince", "old_act_convince"}, .mercy = 50, .starts = on_enemy<&obj_rurozaranger::be_convinced>},
             {.name = {"Compliment", "old_act_compliment"}, .with = With::daroz, .starts = on_enemy<&obj_rurozaranger::be_complimented>}},
    .lines = {{"Long live&the king!", "ranger_line_1"},
              {"Glimmer&glammor", "ranger_line_2"},
              {"Perish,&Lamplings!", "ranger_line_3"},
              {"I'm the,&diamond,&here's the&rough!", "ranger_line_4"}},
    .remarks = {.usual = {{"* Ruroza Ranger gleams gallantly.", "ranger_remark_1"},
                          {"* Ruroza Ranger puts a power limiter on its feelings.", "ranger_remark_2"},
                          {"* Ruroza Ranger fantasizes about divine gems.", "ranger_remark_3"},
                          {"* Ruroza Ranger pledges allegiance.", "ranger_remark_4"},
                          {"* Smells like crystal.", "ranger_remark_5"}},
                .weak = {"* Ruroza Ranger's luster begins to fade.", "ranger_weak"},
                .tired = {"* Ruroza Ranger is starting to fall asleep.", "ranger_tired"},
                .happy = {"* Ruroza Ranger seems totally flattered.", "ranger_happy"},
                .weak_priority = 10,
                .happy_priority = 100},
}};
