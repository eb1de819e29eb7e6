// Texts of the things in the west.
#include "core/globals.hpp"
#include "flags/west.hpp"
#include "overworld/answers/says.hpp"
#include "party/equipment.hpp"
#include "rooms/studio.hpp"
#include "scenes/west/costume.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"

// --- Hay ---
const Talk hay = {"west_hay", {"* (It's a pile of hay.)", {"duzazi", 'D', "* It's^1... It's actually quite tasty!"}}};
const Talk hay_like_moss = {"west_hay_like_moss",
                            {{"daroz", 'K', "* Dude^1, that's a prop."},
                             {"daroz", '7', "* ...Gimme some!"},
                             {"daroz", '0', "* Not as good as the moss."},
                             {"daroz", '1', "* Rova gets the crunchy part."},
                             "* (\\S0You shared a pile of hay.)"}};
const Talk hay_for_rova = {"west_hay_for_rova",
                           {{"daroz", '2', "* Rova^1, open up."}, {"duzazi", 'K', "* Daroz^1, that was the scenery."}, "* (\\S0You ate some of the scenery.)"}};
const Talk glasses_shout = {"west_hay_glasses", {"* (If your glasses could see this^1, they'd shout:)", "* (\"HAY^1! HOW MUCH!?\")"}};
const Talk dry_grass = {"west_hay_dry", {"* (Dry grass^1. Somebody has combed it.)"}};

// The first question can lead to a shared meal, later ones get a short remark. The checks go in
// order: hay already eaten, moss shared, no moss eaten in the cell. If none fits, only the plain
// text is shown and the flag stays 0.
const Says haystack{room_dw_teevie_cowboy_zone_02_after, "haystack", [](Addressable&, int talked) -> Reply {
                        // One party member who wears it is enough for the shouting glasses.
                        if (talked > 0) return scr_armorcheck_equipped_party(armor::rarerevev) > 0 ? glasses_shout : dry_grass;
                        if (global::flag[flag_hay_eaten] != 0) return hay;
                        if (global::flag[flag_moss_shared] > 0) {
                            // 2 notes that the hay was shared, 1 below that Rova ate it alone.
                            // This function only asks whether the flag is 0.
                            global::flag[flag_hay_eaten] = 2;
                            // The text plays this slot at its \S0, so the sound has to be chosen
                            // before the text begins.
                            global::writersnd[0] = snd_heal;
                            // `hay` is shown first and the returned text follows it, because Daroz
                            // answers what Duzazi says there.
                            go_on(hay);
                            return hay_like_moss;
                        }
                        if (global::flag[flag_cell_moss_eaten] == 0) {
                            global::flag[flag_hay_eaten] = 1;
                            global::writersnd[0] = snd_item;
                            go_on(hay);
                            return hay_for_rova;
                        }
                        return hay;
                    }};

// --- Behind the hay ---
const Talk mountains = {"west_mountains", {"* (Two mountains.^1 A stick holds them up.)"}};
const Talk cactus = {"west_cactus", {"* (The cactus is made of wood.^1 Somebody waters it.)"}};
const Talk paint = {"west_paint", {"* (It's a pot of sunset.^1 \"USE BEFORE DARK.\")"}};

// --- Before the first ride ---
const Talk hats = {"west_hats", {"* (Hats for the next act.^1 One has holes for the ears.)"}};
const Talk barrel = {"west_barrel", {"* (It's a barrel of tumbleweed.^1 \"RELEASE ONE AT A TIME.\")"}};

// --- Before the second one ---
const Talk sun = {"west_sun", {"* (The sun has a cord.^1 You pull it.^1 It's midnight.)", "* (You pull it again.)"}};
const Talk bitten = {"west_hats_bitten",
                     {"* (The hats from the last ride.^1 Somebody took a bite out of one.)", {"duzazi", 'X', "* ...Nobody had brought hay."}}};

// --- The closet ---
const Talk cool_ranch = {"west_wardrobe", {{"daroz", 2, "* The only ranch we need is the cool one^1. Right^1, Rova?"}}, {"#Yes", "...#...#Yes"}};
const Talk sounds_nice = {"west_wardrobe_nice", {{"daroz", 2, "* Nice."}}};
// The number of the choice is ignored: both answers get the same reply.
const Dialogue wardrobe_joke{1327, cool_ranch, [](int) -> Reply { return sounds_nice; }};
// Only the first question opens the closet. It returns no text, because the scene in the room
// shows its own; from then on the joke is told.
const Says wardrobe{room_dw_teevie_cowboy_zone_02_after, "wardrobe", [](Addressable&, int talked) -> Reply {
                        if (talked > 0) return wardrobe_joke;
                        // This only puts the scene in place. It runs in the room's own steps and
                        // waits until the player is free, so this function can return at once.
                        the<obj_room_teevie_cowboy_after_02>()->open_closet();
                        return nothing;
                    }};
