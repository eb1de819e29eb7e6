// The dojo: practice battles, with a prize for the first victory in each. A defeat doesn't end the game here.
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "flags/battle.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "party/gifts.hpp"
#include "party/healing.hpp"
#include "party/items.hpp"
#include "party/menu/drawing.hpp"
#include "party/menu/town_menu.hpp"
#include "pictures/people.hpp"
#include "scenes/castle/piece_moods.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

namespace {

// Written by speak() once the prize has been handed over.
constexpr double taken = 2;     // value of a prize's flag
constexpr int first_fight = 4;  // index in flag_dojo_prizes; this prize is all that the keeper owns
constexpr int grazing = 0;      // index in flag_dojo_prizes, of the challenge with aimed bullets

// One row serves the menu, the battle and the prize. A row with encounter 0 is a blank line in the
// list and can't be chosen.
struct Challenge {
    Text name;
    int encounter;
    int ambush;  // a value of first_turn
    Text prize;
    std::string_view kind;
    // The index is independent of the row: the first row uses 4, the second 0. Rows can be moved
    // freely, but a changed index would tie a challenge to the flag of another prize.
    int value, flag;  // item or amount; index of the prize's flag
    Text about;
};
// clang-format off
const Challenge challenges[] = {
    {{"Rezaza Rad", "dojo_spare"}, 100, first_turn::usual, {"Zud's Life Savings", "dojo_savings"}, "money", 1, first_fight, {"Learn how to spare like a champ.", "dojo_spare_about"}},
    {{"Graze Challenge 1", "dojo_graze"}, 72, first_turn::enemies, {"$100", "dojo_hundred"}, "money", 100, grazing, {"Get 100% TP without getting hit!#You can do it, boss!", "dojo_graze_about"}},
    {{"Zariri Rematch", "dojo_rematch"}, 71, first_turn::usual, {"ClubsSandwich", "dojo_sandwich"}, "item", item::clubs_sandwich, 1, {"It's not Zariri's birthday anymore!#She won't go easy on you now!", "dojo_rematch_about"}},
    {{"-------------", "dojo_nobody"}, 0, first_turn::enemies, {"---", "dojo_nothing"}, "", 0, 2, {" ", "dojo_no_words"}},
    {{"-------------", "dojo_nobody"}, 0, first_turn::usual, {"---", "dojo_nothing"}, "", 0, 3, {" ", "dojo_no_words"}},
};
// clang-format on

// True if the game has the object type of at least one of the battle's enemies.
bool has_come(const Challenge& it) {
    // Leaves before encounter() is asked about a blank row.
    if (it.encounter <= 0) return false;
    const std::vector<Foe>& foes = encounter(it.encounter).foes;
    // One enemy with an object that can be made is enough. A battle without enemies gives false.
    return std::ranges::any_of(foes, [](const Foe& foe) { return foe.object && foe.object->make; });
}
// Returns a reference, so speak() can write the flag through it.
auto& prize_flag(const Challenge& it) { return global::flag[flag_dojo_prizes + it.flag]; }
bool all_won() {
    return std::ranges::all_of(challenges, [](const Challenge& it) { return same(prize_flag(it), taken); });
}

// Has to be called in pairs: DojoScreen::step() turns the rules on before the battle, and
// obj_npc_dojo::end() turns them off. If they stayed on, they would also apply to battles outside
// the dojo.
void set_practice_rules(double on) {
    for (const Flag it : {flag_practice_defeat, flag_no_money, flag_wordless_victory, flag_no_recruits}) global::flag[it] = on;
}

// --- What he says ---------------------------------------------------------------------------------------------------------------

const Talk greeting = {"dojo_greeting", {{"no_name", "* Boss^1! What'll it be today?"}}, {"#Challenge", "#Nothing"}};
const Talk introduction = {"dojo_introduction",
                           {{"no_name", "* Boss..^1. it's really you..."},
                            {"no_name", "\\M1* You came all this way^1, just to see how we're doing..."},
                            {"no_name", "* I've had bosses before^1. None of them ever knocked!"},
                            {"no_name", "\\M2* No^1! I'm on duty^1! No tears on duty!"},
                            {"no_name", "* I'll save them^1. I'll cry them at home^1, into the big bowl."},
                            {"no_name", "\\M0* Ahem^1. After the tutorial comes the training!"},
                            {"no_name", "* So the boys and I built a dojo^1. The floor is real!"},
                            {"no_name", "* Win a challenge^1, take home a prize^1. That's the whole deal."},
                            {"no_name", "* We'll make you the strongest boss a puzzle piece ever had!"}},
                           {"#Challenge", "#Nothing"}};
const Talk nothing_left = {"dojo_nothing_left",
                           {{"no_name", "* You beat every challenge we have^1, boss^1! I've nothing left to teach^1, or to give."},
                            {"no_name", "* But the floor's still here^1. Practice any time!"}},
                           {"#Challenge", "#Nothing"}};
const Talk next_time = {"dojo_next_time", {{"no_name", "* We're building new challenges^1, boss^1. As soon as we find the hammer."}}};
const Talk stays_open = {"dojo_stays_open", {{"no_name", "* The dojo never closes^1, boss^1. We forgot to put in a door."}}};

const Talk well_fought = {"dojo_well_fought", {{"no_name", "* An amazing battle!"}, {"no_name", "* As promised^1, here is your reward!"}}};
const Talk not_spared = {"dojo_not_spared",
                         {{"no_name", "* Hey^1! That's not how you \\cYSPARE\\cW someone!"}, {"no_name", "* ..^1. but I guess a win is a win."}}};
const Talk savings = {"dojo_life_savings", {{"no_name", "* You received Zud's Life Savings ($1)!"}}};
// speak() fills ~1 with the name of the prize.
const Talk received = {"dojo_received", {"* (You received ~1!)"}};
const Talk no_room = {"dojo_no_room", {{"no_name", "* Boss!^1 Your inventory is full!!"}, {"no_name", "* You'll just have to try again^1, boss!"}}};
const Talk no_second_prize = {"dojo_no_second_prize",
                              {{"no_name", "* An amazing battle!"}, {"no_name", "* But you already won that prize^1, so we don't have another!"}}};
const Talk has_nothing = {"dojo_has_nothing",
                          {{"no_name", "* An amazing battle!"}, {"no_name", "* ...I don't have any more to give. You've already taken everything I have."}}};
const Talk bit_by_bit = {"dojo_bit_by_bit", {{"no_name", "* Boss^1! For bullets aimed right at you^1, try moving \\cYone direction bit by bit\\cW...!"}}};
const Talk better_luck = {"dojo_better_luck", {{"no_name", "* You beefed it! Better luck next time^1, boss!"}}};

const Dialogue ask{1107,
                   []() -> Reply {
                       // Done before anything is returned, so the long introduction is used up by
                       // the first talk, whichever text that talk shows.
                       const bool known = std::exchange(global::flag[flag_dojo_known], 1) != 0;
                       if (all_won()) return nothing_left;
                       if (known) return greeting;
                       return introduction;
                   },
                   [](int choice) -> Reply {
                       // Any answer but the first ends the talk with a farewell, and no menu is
                       // made.
                       if (choice != 0) return all_won() ? stays_open : next_time;
                       // The menu exists before the box closes. obj_npc_dojo::step() looks for it
                       // then, and doesn't release the player.
                       make<obj_fusionmenu>()->type = town_menu::dojo;
                       return nothing;
                   }};

}  // namespace

// The keeper of the dojo, who also sees a challenge through from start to end. DojoScreen::step()
// sets con to 10; 40 frames later it is 12 and waits for the end of the battle; then it is 13, and
// 15 frames later 14, where he gives the result. At 15 he waits for the box to close, and end()
// brings con back to 0.
struct obj_npc_dojo : Object<obj_npc_dojo, obj_interactablesolid> {
    enum { begins = 10, fights = 12, result = 14, answers = 15 };
    Con con = 0;
    // Null until a challenge is chosen. It points into the table above, which lasts as long as the
    // program. speak() uses it unchecked, so con mustn't reach result before it has been set.
    const Challenge* challenge = nullptr;
    FIELDS(con)

    obj_npc_dojo() { sprite = spr_npc_puzzlepiece; }
    void create() override {
        Parent::create();
        if (global::darkzone == 1) scr_darksize(this);
    }

    void addressed() override {
        begin_talk();
        scr_speaker("noone");
        // The same number as in ask, which provides the text and handles the answer.
        scr_text(global::msc = 1107);
        mydialoguer = d_make();
        myinteract = interaction::on;
    }

    void step() override {
        scr_depth(this);
        move_mouth();
        // The opening talk has just ended. With a menu open the player stays held; otherwise he
        // can go.
        if (myinteract == interaction::on && !d_ex()) {
            myinteract = interaction::off;
            if (!exists<obj_fusionmenu>()) release_player(*this);
        }
        if (con >= begins && !global::fighting) clear_holders();
        // The pause lets the battle start. If con were 12 at once, the next line could find no
        // battle yet and take it for finished. The values 11 and 13 have no branch here, so only
        // alarm4() leads on from them.
        if (con == begins) con = begins + 1, alarm[4] = 40;
        if (con == fights && !global::fighting) con = fights + 1, alarm[4] = 15;
        if (con == result) {
            speak();
            // The box is looked for from the next step on, as the branch below is skipped in this
            // one. speak() has opened it by then.
            con = answers;
        } else if (con == answers && !d_ex()) {
            end();
        }
    }
    // Moves on from 11 to 12 and from 13 to 14.
    void alarm4() override { con += 1; }

private:
    void move_mouth() {
        // A mood counts only in a talk that the player has started. At other times the pace is 0,
        // and the sprite stays as the last mood left it.
        const std::optional<PieceMood> mood = myinteract == interaction::on ? mood_of_piece() : std::nullopt;
        if (mood) sprite = mood->sprite;
        ::move_mouth(*this, mood ? mood->pace : 0);
    }

    void speak() {
        // A defeat is settled first, so that it can't reach the prizes below. The challenge with
        // aimed bullets has a hint of its own.
        if (global::flag[flag_practice_lost] == 1) return static_cast<void>(::say(challenge->flag == grazing ? bit_by_bit : better_luck));
        const bool all_he_has = challenge->flag == first_fight;
        auto& prize = prize_flag(*challenge);
        // Any value but 0 counts as claimed, the same test that the menu uses for its mark.
        if (prize != 0) return static_cast<void>(::say(all_he_has ? has_nothing : no_second_prize));
        ::say(all_he_has && global::flag[flag_battle_outcome] == 1 ? not_spared : well_fought);
        // The flag is still 0 here, so with a full inventory the prize isn't lost: the challenge
        // can be won again for it.
        if (scr_itemget_anytype(challenge->value, challenge->kind).noroom) return go_on(no_room);
        // Only after the prize has been handed over. For the challenge with aimed bullets, the
        // line above gives 100 of the kind "money", and this marks index 0.
        prize = taken;
        if (all_he_has) go_on(savings);
        else go_on(received, {challenge->prize()});
    }

    // Puts back what the practice changed, after a victory and a defeat alike.
    void end() {
        scr_healall(999);
        set_practice_rules(0);
        // A leftover flag_practice_lost would make speak() treat the next victory as a defeat.
        for (const Flag it : {flag_practice_lost, flag_won_at_turns_end, flag_next_battle}) global::flag[it] = 0;
        // Ends the sequence; at 15, the next step without a box would run end() again.
        con = 0;
        free_player(*this);
        global::facing = facing::down;
    }
};

// The list of challenges. set_up() builds it from the table with a question after it, and step()
// starts the chosen battle and hands over to the keeper.
class DojoScreen : public TownScreen {
    void set_up(obj_fusionmenu& on) override {
        grid::Menu list{
            .height = 5,
            .page_size = 5,
            .scroll_add = 5,
            .vertical = grid::wrap,
            .x = on.xx + 99,
            .y = on.yy + 215,
            .spacing_y = 44,
            .text_width = 150,
            .x1 = 60,
            .y1 = 158,
            .x2 = 580,
            .y2 = 434,
            .headers = {{stringsetloc("Challenge", "dojo_challenge"), 129, 167, colour::grey}, {stringsetloc("Prize", "dojo_prize"), 329, 167, colour::grey}}};
        // Each row becomes an option, even a blank one, because step() uses the position in the
        // list as an index into the table. Leaving a row out here would start the wrong battle for
        // those below it.
        for (const Challenge& it : challenges) {
            const bool claimed = prize_flag(it) != 0;
            list.options.push_back(
                {.text = it.name(),
                 .selectable = has_come(it),
                 .comments = {{claimed ? stringsetloc("Claimed!", "dojo_claimed") : it.prize(), claimed ? colour::yellow : colour::white, 200, 200, 0}},
                 .top_comment = it.encounter > 0 ? it.about() : ""});
        }
        on.menus = {list, yes_or_no(on, stringsetloc("Challenge?", "dojo_sure"))};
    }
    void step(obj_fusionmenu& on) override {
        // Nothing happens until the question after the list has been confirmed.
        if (!on.confirm_custom) return;
        const Challenge& it = challenges[on.menus[0].coord];
        // The ambush, the number and the rules are set before scr_battle(), so that the battle
        // starts with them in force.
        global::ambush = it.ambush;
        global::encounterno = it.encounter;
        set_practice_rules(1);
        scr_battle(it.encounter);
        // The keeper takes over from here: begins starts his sequence, and the pointer tells
        // speak() which prize is at stake.
        for (obj_npc_dojo& keeper : each<obj_npc_dojo>()) {
            keeper.con = obj_npc_dojo::begins;
            keeper.challenge = &it;
        }
        // Comes last, since the choice is read from the menus of this object.
        on.destroy();
    }
    void draw(obj_fusionmenu&) override { menu::fill(110, 206, 530, 208, colour::white); }
};
// Ties the screen to town_menu::dojo, the type that ask gives to the menu it opens.
static const TownScreenOf<DojoScreen> dojo(town_menu::dojo);
