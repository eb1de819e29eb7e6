// Figures that give hints in the desert. Those that belong to one screen's story are declared beside it, in board/levels.
#include "board/game_room.hpp"
#include "board/levels/desert/big_door.hpp"
#include "board/props/npc.hpp"
#include "board/props/pickup.hpp"
#include "pictures/board.hpp"
#include "save/completion.hpp"

namespace {

// --- The host, on his own board ---
const Talk welcome = {"board1_host",
                      {"WELCOME TO THE BOARD GAME^1! SHOES OFF!", "YOUR GOAL: ENTER THE PYRAMID^1, AND FACE THE FINAL CHALLENGE!",
                       "BUT IT'S LOCKED^1! IT TAKES THREE KEYS AND THE MOONCLOUD STONE!", "GOOD LUCK^1! I'D HELP^1, BUT I'M ONLY TWO FRAMES."}};
// Also the answer on a first talk if the stone has been found but fewer than three keys.
const Talk reminder = {"board1_host_again", {"FIND THREE KEYS AND THE MOONCLOUD STONE TO OPEN THE DOOR!"}};
const Talk has_keys = {"board1_host_keys", {"THREE KEYS^1! CLAP^1, CLAP^1, CLAP!", "BUT CAN YOU FIND THE MOONCLOUD STONE?"}};
const Talk has_all = {"board1_host_all", {"YOU FOUND EVERYTHING^1? ALREADY?", "I HAD THREE MORE HOURS OF SAND PREPARED!"}};

const Talk why_me = {"board1_host_open", {"THE DOOR'S OPEN!^1! WHAT ARE YOU TALKING TO ME FOR?"}};

const BoardSays intro{"intro", spr_board_npc_darud, [](obj_board_npc& him) -> Reply {
                          // Both lookups may come back empty, so the door and the bag are tested
                          // before use. Without them the host counts no keys and no stone.
                          const Ref<obj_board_event_bigdoor> door = the<obj_board_event_bigdoor>();
                          // Comes before the count, since an open door makes the other answers
                          // pointless.
                          if (door && door->dooropened) return why_me;
                          const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
                          // Keys put into the door are added to those in the bag, so the host
                          // doesn't ask again for keys that have been used.
                          const int keys = (bag ? bag->keycount : 0) + (door ? door->keys_inside() : 0);
                          const bool has_stone = bag && bag->sunmoonstone;
                          // A first talk gives the welcome even with three keys; has_keys then
                          // follows on the second talk. With four keys or the stone the welcome is
                          // skipped, because it would explain what the player has plainly worked
                          // out.
                          if (!him.read && keys < 4 && !has_stone) return welcome;
                          return keys < 3 ? reminder : has_stone ? has_all : has_keys;
                      }};

// --- Stone cats: obstacles for pieces and pushed blocks ---
const Talk stone_cat = {"board1_stone_cat", {"A CAT OF STONE. NOBODY PUSHES IT.", "NOT BECAUSE IT'S STONE. BECAUSE IT'S A CAT."}};
const BoardSays cat{"b1cat", {}, [](obj_board_npc&) -> Reply { return stone_cat; }};

// --- Toys that were lost in the couch ---
const Talk lost = {"board1_lost_toy", {"HELP^1! I FELL BETWEEN THE CUSHIONS^1, AND NOW I LIVE HERE.", "I SPEAK FOR ALL TOYS LOST IN THE COUCH."}};

const Talk cactus_loves = {"board1_cactus_hint", {"THE CACTUS UPSTAIRS LOVES YOU. IT SITS ON A KEY.", "PUSH IT ASIDE. WEAR GLOVES."}};
const Talk cactus_again = {"board1_cactus_again", {"THE CACTUS LOVES YOU.", "THERE'S A KEY UNDER IT.", "IT'S IN THE CACTUS FIELD. I'D START THERE."}};
// The first answer is made of two talks: lost goes ahead through go_on(), and the returned one
// follows it. Later talks leave out the introduction.
const BoardSays cactus_hint{"1Q", spr_board_npc_zezeruv, [](obj_board_npc& it) -> Reply {
                                if (it.read) return cactus_again;
                                go_on(lost);
                                return cactus_loves;
                            }};

const Talk pushed = {"board1_cactus_pushed",
                     {"YOU DID IT^1! YOU PUSHED SOMEBODY WHO LOVES YOU.", "SOMETIMES YOU PUSH A LOVED ONE AWAY^1, AND LOOK UNDERNEATH."}};
const Talk forgot_key = {"board1_cactus_key", {"YOU PUSHED IT ASIDE^1, AND LEFT THE KEY?", "THEN WHAT WAS IT ALL FOR?"}};
const Talk spare_me = {"board1_cactus_spare_me", {"PLEASE DON'T PUSH ME ASIDE."}};
const BoardSays cactus_moral{"1Qa", spr_board_npc_zezeruv, [](obj_board_npc& it) -> Reply {
                                 // Looks for the cactus key among the pickups that still exist.
                                 // One that is just being taken may still be there, hence the test
                                 // of con. If none is found, the key counts as collected.
                                 for (const obj_board_pickup& find : each<obj_board_pickup>())
                                     if (find.type == "key" && find.con != obj_board_pickup::taken && find.extflag == "flirt") {
                                         // -1 would itself count as read below, so pushed can come
                                         // only when the count has moved on to 0.
                                         it.read = -1;  // so that it asks again
                                         return forgot_key;
                                     }
                                 // The moral is told once, after the key has been taken; from then
                                 // on the toy just pleads.
                                 return it.read ? spare_me : pushed;
                             }};

const Talk tension = {
    "board1_tension",
    {"SEE THE LINE ON THE TENSION BAR IN BATTLE?", "WIN WITH YOUR TP ABOVE IT^1, AND YOU GET AN S RANK!", "DEFENDING GAINS TP. SO DOES NEARLY GETTING HIT."}};
const BoardSays tension_hint{"TP", spr_board_npc_zezeruv, [](obj_board_npc& it) -> Reply {
                                 // The handler can change the figure's box before it returns the
                                 // talk.
                                 it.textside = box_at::top;
                                 return tension;
                             }};

// These talks come in pairs that differ in the number of keys; keys_hint picks the same side of
// both pairs.
const Talk four_keys = {"board1_four_keys", {"THERE ARE FOUR KEYS IN ALL^1, THOUGH YOU JUST NEED THREE."}};
const Talk five_keys = {"board1_five_keys", {"THERE ARE FIVE KEYS IN ALL^1, THOUGH YOU JUST NEED THREE."}};
const Talk four = {"board1_four", {"THERE ARE FOUR KEYS."}};
const Talk five = {"board1_five", {"THERE ARE FIVE KEYS."}};
const Talk whose_keys = {"board1_whose_keys", {"ONE FOR THE RICH^1, ONE FOR THOSE WHO DIG...", "ONE FOR KNOW-IT-ALLS^1, AND ONE FOR THE CACTUS."}};
const BoardSays keys_hint{"1C", spr_board_npc_zezeruv, [](obj_board_npc& it) -> Reply {
                              // A finished chapter 3 in any save slot is enough, not just in the
                              // one being played.
                              const bool has_finished = scr_completed_chapter_any_slot(3);
                              // Read the nested choice as two cases. Without a finished chapter,
                              // the first talk gives lost and then four_keys, and later ones give
                              // four and then whose_keys. With one, five_keys and five take their
                              // places. whose_keys names four owners either way, so the fifth key
                              // gets no hint.
                              go_on(it.read ? has_finished ? five : four : lost);
                              if (it.read) return whose_keys;
                              return has_finished ? five_keys : four_keys;
                          }};

}  // namespace
