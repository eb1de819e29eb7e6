// The cafe's waiters and guests, and a jukebox that sets the town's music.
#include "scenes/castle/cafe.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "flags/battle.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/depth.hpp"
#include "party/menu/town_menu.hpp"
#include "party/party.hpp"
#include "party/recruits.hpp"
#include "pictures/band.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"
#include "sounds/castle.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr int vozova = 32, vavevodara = 36, manager = 42;  // types of recruits

const Talk with_his_men = {"cafe_greeting_with_men",
                           {"* Good evening^1, boss.", "* There was an incident. Somebody tried to turn us into a second bakery.",
                            "* My men carried him out. He was spinning^1, and crying.", "* We have wiped the floor. All of it.",
                            "* It is quiet now. The cups are aligned.", "* Sit down^1, boss. You have earned a chair."},
                           {"#Check#Recruits", "#Recommendation", "Exit"}};
const Talk alone = {"cafe_greeting_alone",
                    {"* Good evening^1, boss.", "* There was an incident. Somebody tried to turn us into a second bakery.",
                     "* I threw him out by myself. It took until lunch.", "* My men would have lifted him in one go.",
                     "* They always lifted with their knees...", "* Excuse me. That isn't on the menu.", "* Sit down^1, boss. You have earned a chair."},
                    {"#Check#Recruits", "#Recommendation", "Exit"}};
const Talk good_evening = {"cafe_good_evening", {"* Good evening^1, boss. Unwind a little."}, {"#Check#Recruits", "#Recommendation", "Exit"}};

const Talk for_rova = {"cafe_for_rova", {"* For the quiet guest: a chocolate blueberry latte.", "* Please leave some sugar for the others."}};
const Talk for_daroz = {"cafe_for_daroz", {"* For the lady with the crest: a blackberry tart.", "* On that vest^1, no stain will show. However fast."}};
const Talk for_duzazi = {"cafe_for_duzazi", {"* For the prince: a vanilla green tea.", "* I know little about him. But I know that he is green."}};
const Talk for_zideza = {"cafe_for_zideza", {"* For the young lady: a cinnamon eggnog.", "* With shavings of candy cane on top. It snows in there."}};

// The first function picks the opening text, the second gets the index of the chosen option. All
// three greetings list the same options in the same order, because the second function can't tell
// which of them was shown.
const Dialogue ask{1135,
                   []() -> Reply {
                       // Reads the flag and sets it in one go, so the story of the incident is
                       // told only once. Later talks get the short greeting, even if his men have
                       // been recruited since.
                       if (std::exchange(global::flag[flag_waiter_known], 1) != 0) return good_evening;
                       return global::flag[flag_recruits + vavevodara] == 1 ? with_his_men : alone;
                   },
                   [](int choice) -> Reply {
                       // Opens the list of recruits and then leaves through the next line, as 0
                       // isn't 1 either. "Exit" is 2 and leaves there too.
                       if (choice == 0) make<obj_fusionmenu>()->type = town_menu::recruits;
                       if (choice != 1) return nothing;
                       // The list starts with one drink that needs no party member, so there is
                       // something to pick from even if none of the three below is in the party.
                       // It holds pointers to talks that live as long as the program, so the
                       // picked one can be returned by reference.
                       std::vector<const Talk*> drinks{&for_rova};
                       if (scr_havechar(who::daroz)) drinks.push_back(&for_daroz);
                       if (scr_havechar(who::duzazi)) drinks.push_back(&for_duzazi);
                       if (scr_havechar(who::zideza)) drinks.push_back(&for_zideza);
                       return *chance::one_of(drinks);
                   }};
const Says waiter{room_dw_castle_cafe, spr_npc_vavevodara_cafe, ask};
const NpcPictures staff{room_dw_castle_cafe, {{spr_npc_vavevodara_cafe}}};

const Talk dish_of_the_day = {"cafe_dish_of_the_day",
                              {{"no_name", "* Today's dish is green^1, boss."},
                               {"no_name", "* Yesterday's was green^1, too. It's yesterday's."},
                               {"no_name", "* I wouldn't be blue about it."}}};
const Says second_waiter{room_dw_castle_cafe, spr_npc_vavevodara_down, dish_of_the_day};
const Talk cat_cafe = {"cafe_cat_cafe",
                       {{"no_name", "* What this cafe needs is CATS. Four. In time."},
                        {"no_name", "* One on each table^1, one on the till^1, one on the one."},
                        {"no_name", "* And whoever orders off the beat goes hungry!"}}};
const Says their_manager{room_dw_castle_cafe, spr_npc_vozovamanager, [](Addressable&, int) -> Reply {
                             // Only asks for the sound. This runs as the text is being chosen, and
                             // obj_npc_castle_cafe::step() plays the whip once the box has closed.
                             // It relies on that object being in the room; its create() is also
                             // what places the manager.
                             the<obj_npc_castle_cafe>()->tm_con = 1;
                             return cat_cafe;
                         }};

// Any other guest has the text that recruits of its type have in the cafe's seats.
const Says guests{room_dw_castle_cafe, [](Addressable& it, int) -> Reply {
                      // The idle cat gets its sound the same way as the manager, and its text from
                      // the search below, like the other guests.
                      if (it.body().sprite == spr_vozova_idle) the<obj_npc_castle_cafe>()->t_con = 1;
                      // Goes through the recruits of chapters 1 and 2 and compares their figures
                      // with the sprite of the guest. The first match wins, so if two types shared
                      // a figure, the one listed earlier would speak for both.
                      for (const int chapter : {1, 2})
                          for (const int type : scr_get_chapter_recruit_data(chapter))
                              if (const Recruit recruit = scr_recruit_info(type); recruit.figure == it.body().sprite) return recruit.at_the_cafe();
                      // A sprite that belongs to no recruit of these chapters has nothing to say.
                      return nothing;
                  }};

}  // namespace

// Fills the room according to who has been recruited at the moment it is created. The early
// returns make a chain: the manager appears only if she and the cat have both been recruited,
// while the second waiter depends on nobody else.
void obj_npc_castle_cafe::create() {
    if (recruited(vavevodara)) make<obj_npc_room>(517, 187)->sprite = spr_npc_vavevodara_down;
    if (!recruited(vozova)) return;
    make<obj_npc_room>(255, 63)->sprite = spr_vozova_idle;
    if (!recruited(manager)) return;
    const Ref<obj_npc_room> it = make<obj_npc_room>(237, 64);
    it->sprite = spr_npc_vozovamanager;
    // Negative, so she is mirrored; the 2 is the size.
    it->xscale = -2;
}
void obj_npc_castle_cafe::step() {
    // While a box is open, both requests stay at 1 and wait. Without this line the sounds would
    // play over the text.
    if (d_ex()) return;
    // Clears the request as it reads it, so that the sound starts once and not again in each
    // following step.
    if (std::exchange(tm_con, 0) == 1) snd_play(snd_managers_whip);
    if (std::exchange(t_con, 0) == 1) snd_play(snd_cat_in_time);
}

// Opens the music menu at once instead of a text. The player is held when it is addressed, and
// nothing in this type lets him go again.
struct obj_castle_jukebox : Object<obj_castle_jukebox, obj_interactablesolid> {
    obj_castle_jukebox() { sprite = spr_band_amplifier; }
    void create() override {
        scr_darksize(this);
        Parent::create();
    }
    void addressed() override {
        // No box opens here, so the jukebox mustn't stay in a talk that has no end to wait for.
        myinteract = interaction::off;
        hold_player(*this);
        const Ref<obj_fusionmenu> menu = make<obj_fusionmenu>();
        menu->type = town_menu::music;
        // Set along with type right after the menu is made, to choose the town's music among the
        // menu's uses.
        menu->subtype = town_menu::for_the_town;
    }
};
