// What Duzazi says in his lessons (dummy.cpp, duzazi.cpp).
#pragma once

#include "text/talk.hpp"

namespace lesson {

// Opens the lesson at Rova's side: answer() in dummy.cpp returns it as long as plot is
// dodge_first. In the battle against Duzazi soul_of_a_human takes its place.
inline const Talk soul = {"lesson_soul",
                          {{"duzazi", 0, "* Rova^1, do you see the little red heart?"},
                           {"duzazi", 2, "* That is your SOUL!"},
                           {"duzazi", 0, "* Your will is in it^1. And your compassion."},
                           {"duzazi", 6, "* ...And the fate of the world^1. It doesn't weigh much."},
                           {"duzazi", 0, "* If something hits it^1, you lose HP^1. So do your friends."},
                           {"duzazi", 1, "* When everybody's HP are gone^1, the battle is lost."},
                           {"duzazi", 0, "* So when an enemy attacks^1, move out of the way."},
                           {"duzazi", 2, "* Are you ready^1? Dodge!"}}};
// Chosen by after_dodging() if Rova's HP aren't below what they were in set_up(). The box was
// empty, so that is the usual case.
inline const Talk dodged = {"lesson_dodged", {{"duzazi", 2, "* You dodged wonderfully^1! It didn't even try!"}}};
// The other case of the same comparison: Rova has fewer HP than at the start of the battle.
inline const Talk was_hit = {"lesson_was_hit", {{"duzazi", 6, "* That's all right^1. Nobody is born dodging."}}};
// Follows dodged or was_hit, whichever was said, and leads into the fight step.
inline const Talk now_fight = {"lesson_now_fight",
                               {{"duzazi", 0, "* After the enemy^1, it is always our turn."},
                                {"duzazi", 0, "* The first thing we can do is FIGHT. \\I0"},
                                {"duzazi", 6, "* Nobody has to^1, in this world."},
                                {"duzazi", 2, "* But a whole lesson has a beginning!"}}};

// --- FIGHT ---
inline const Talk amazing = {"lesson_amazing", {{"duzazi", 3, "* R-Rova^1! What an attack!"}, {"duzazi", 2, "* I could feel that from here!"}}};
inline const Talk timing = {"lesson_timing",
                            {{"duzazi", 2, "* You hit it^1! Well done!"}, {"duzazi", 0, "* Press when the mark is inside the box^1. Then it hurts more."}}};
// Replaces both amazing and timing after six or more misses, however strong the hit was. In
// duzazi.cpp it stands alone, without on_to_acting.
inline const Talk at_last = {"lesson_at_last", {{"duzazi", 8, "* You did it^1! You really did it!"}, {"duzazi", 6, "* I had no more ways to explain it."}}};
// For hits after the fight step. dummy.cpp goes through all three and ends the lesson with the
// fourth hit; duzazi.cpp uses only the first and goes on with likes_attacking.
inline const Talk enough_hits[] = {
    {"lesson_enough_hits_1", {{"duzazi", 0, "* You don't have to hit it any more."}, {"duzazi", 2, "* You're good at it^1. It knows."}}},
    {"lesson_enough_hits_2",
     {{"duzazi", 6, "* Rova..^1. You do see whom it looks like?"},
      {"duzazi", 6, "* I made it after myself^1. I had nobody else."},
      {"duzazi", 1, "* Is there something you want to tell me?"}}},
    {"lesson_enough_hits_3",
     {{"duzazi", 7, "* I think I understand."},
      {"duzazi", 6, "* If you'd like to hit me now and then^1, on our adventure..."},
      {"duzazi", 2, "* Then that's fine^1! Only tell me before!"}}}};
// One for each miss, in order, so there must be as many as lesson::most_misses, which is 9. ~1
// becomes the name of the confirm button in tells(). After the last one both lessons move on
// without a hit.
inline const Talk misses[] = {
    {"lesson_miss_1", {{"duzazi", 3, "* Oh^1! I forgot to say!"}, {"duzazi", 0, "* Press ~1 once more when the mark is in the box."}}},
    {"lesson_miss_2", {{"duzazi", 2, "* The dummy says thank you^1! Do try again!"}}},
    {"lesson_miss_3", {{"duzazi", 0, "* Press when the white rectangle is in the blue box."}}},
    {"lesson_miss_4", {{"duzazi", 0, "* You may press ~1 as often as you like."}}},
    {"lesson_miss_5", {{"duzazi", 6, "* Please try to press ~1^1. Once."}}},
    {"lesson_miss_6", {{"duzazi", 6, "* Can you see the white rectangle?"}}},
    {"lesson_miss_7", {{"duzazi", 7, "* A rectangle is a square that had a hard day."}}},
    {"lesson_miss_8", {{"duzazi", 1, "* ..."}}},
    {"lesson_miss_9", {{"duzazi", 6, "* ...Perhaps we should try something else."}}}};

// --- DEFEND ---
inline const Talk now_defend = {"lesson_now_defend",
                                {{"duzazi", 0, "* Next comes DEFENDing! \\I1"},
                                 {"duzazi", 0, "* Whoever defends is hurt less."},
                                 {"duzazi", 2, "* And gathers TP!"},
                                 {"duzazi", 0, "* Watch the big orange bar on the left."}}};
// Takes the place of now_defend if Rova has defended during the fight step already. One of the two
// talks about spells follows directly.
inline const Talk bar_is_full = {"lesson_bar_is_full",
                                 {{"duzazi", 0, "* Do you see the orange bar?"}, {"duzazi", 2, "* It filled when you DEFENDED^1! That's TP."}}};
// There must be as many as lesson::patience, which is 4. The first is heard only if Rova defends
// during the fight step in dummy.cpp; once the lesson about DEFEND is done, the counter stands at
// 1 and goes on with the second. duzazi.cpp starts with not_in_this_lesson and also goes on with
// the second.
inline const Talk defends[] = {
    {"lesson_defend_1", {{"duzazi", 0, "* That was DEFENDING^1. You gather TP^1, and it hurts less."}, {"duzazi", 2, "* But first let's learn to ATTACK!"}}},
    {"lesson_defend_2", {{"duzazi", 2, "* You're good at defending!"}, {"duzazi", 6, "* The dummy isn't attacking^1, though."}}},
    {"lesson_defend_3",
     {{"duzazi", 6, "* There are no bullets^1, Rova."},
      {"duzazi", 6, "* And nothing to spend the TP on."},
      {"duzazi", 1, "* Could you stop defending yourself^1? Please?"}}},
    {"lesson_defend_4", {{"duzazi", 1, "* ..."}}}};
// For defending when it is asked for. now_spell or now_spell_unhurt follows in the same turn.
inline const Talk well_defended = {"lesson_well_defended", {{"duzazi", 2, "* Well done^1! Now we have TP!"}}};

// --- SPELL ---
inline const Talk now_spell = {"lesson_now_spell",
                               {{"duzazi", 0, "* With TP^1, I can cast a SPELL! \\I2"},
                                {"duzazi", 0, "* The dummy is TIRED^1. You hit it quite a lot."},
                                {"duzazi", 2, "* So let me use PACIFY!"},
                                {"duzazi", 2, "* It falls asleep^1, and everybody has won."}}};
// Said if the dummy isn't TIRED, for instance after nine misses or after a hug in the fight step.
// Another spell then serves as well, and gets well_cast.
inline const Talk now_spell_unhurt = {"lesson_now_spell_unhurt",
                                      {{"duzazi", 0, "* With TP^1, I can cast a SPELL! \\I2"},
                                       {"duzazi", 6, "* If you had hit it^1, it would be TIRED now."},
                                       {"duzazi", 0, "* Then I'd use PACIFY^1, and it would fall asleep."},
                                       {"duzazi", 2, "* But look^1! I have others^1, too!"}}};
// For a turn in the spell step without a real spell: an item, SPARE, or no Duzazi in the party.
// There must be as many as lesson::patience; the last announces the next step, which is explained
// right after it.
inline const Talk wrong_commands[] = {
    {"lesson_wrong_1", {{"duzazi", 6, "* Wouldn't you rather learn about SPELLs?"}}},
    {"lesson_wrong_2", {{"duzazi", 6, "* Do you know what a SPELL is^1, Rova?"}, {"duzazi", 1, "* Can humans not even ask for one?"}}},
    {"lesson_wrong_3", {{"duzazi", 7, "* A hand sign would do."}}},
    {"lesson_wrong_4", {{"duzazi", 6, "* This one is too hard^1. That's my fault."}, {"duzazi", 2, "* On to the next!"}}}};
// For a spell that didn't spare the dummy. now_act or hugged_before follows.
inline const Talk well_cast = {"lesson_well_cast",
                               {{"duzazi", 2, "* Well done^1! A healing one works^1, too!"}, {"duzazi", 0, "* There is only a little left to learn."}}};
// For PACIFY: spared() has noted that it worked, although the dummy stays where it is.
inline const Talk would_sleep = {"lesson_would_sleep",
                                 {{"duzazi", 2, "* A real enemy would be asleep by now!"}, {"duzazi", 0, "* There is only a little left to learn."}}};

// --- ACT ---
inline const Talk now_act = {"lesson_now_act",
                             {{"duzazi", 8, "* Now comes the best part: \\I3 ACTing!"},
                              {"duzazi", 0, "* Even somebody very angry can be won over^1. I once did it with a door."},
                              {"duzazi", 2, "* Why don't you HUG the dummy?"}}};
// Replaces now_act if the dummy's mercy is at 100 already, so the lesson goes straight on to
// SPARE.
inline const Talk hugged_before = {"lesson_hugged_before",
                                   {{"duzazi", 8, "* You have HUGGED it already^1! That was ACTing!"},
                                    {"duzazi", 0, "* Do you see^1? Its name is YELLOW."},
                                    {"duzazi", 2, "* Now we win with SPARE! \\I4"}}};
// For a hug that changes nothing: between the fight and the ACT step in dummy.cpp, or in
// duzazi.cpp once sparing is allowed.
inline const Talk kind_one = {"lesson_kind_one", {{"duzazi", 2, "* You care for it^1! I like that about you."}}};
// For the first further hug when SPARE is already asked for.
inline const Talk one_is_enough = {"lesson_one_is_enough", {{"duzazi", 6, "* One hug is enough^1. It's only stuffed with cotton."}}};
// For each hug after that one; it may be repeated without end.
inline const Talk no_more_hugs = {"lesson_no_more_hugs", {{"duzazi", 7, "* You can let go^1, Rova."}}};
// For hugging the dummy in the fight step. In dummy.cpp the lesson goes on with DEFEND or spells,
// in duzazi.cpp now_spare follows at once.
inline const Talk rather_hugs = {
    "lesson_rather_hugs",
    {{"duzazi", 3, "* You'd rather hug it than fight it?"}, {"duzazi", 6, "* That's fine."}, {"duzazi", 2, "* Then nobody has to fight here!"}}};
// In dummy.cpp the answer to the hug that the ACT step asks for. In duzazi.cpp the first hug of
// the dummy leads here from either step, unless sparing is allowed already.
inline const Talk now_spare = {"lesson_now_spare",
                               {{"duzazi", 0, "* For each enemy there is an ACT that makes it happy."},
                                {"duzazi", 0, "* The name of a happy enemy turns YELLOW."},
                                {"duzazi", 2, "* Then SPARE it! \\I4"},
                                {"duzazi", 6, "* Whoever spares everybody never has to FIGHT."},
                                {"duzazi", 8, "* That's how I'd like our adventure to be."}}};

// --- SPARE ---
inline constexpr Text try_spare{"* Let's SPARE!&  (\\I4    )", "lesson_try_spare"};
// For SPARE while the dummy hasn't been hugged. The third is repeated from then on, and the lesson
// never ends because of it.
inline const Talk spares[] = {{"lesson_spare_1", {{"duzazi", 0, "* Don't worry about that one yet!"}}},
                              {"lesson_spare_2", {{"duzazi", 2, "* You're very merciful^1, Rova."}}},
                              {"lesson_spare_3", {{"duzazi", 6, "* You do know that it's only a dummy?"}}}};
// For SPARE after a hug, but before the lesson has come to it. The step stays the same, so Rova
// may go on or insist.
inline const Talk spared_early = {"lesson_spared_early",
                                  {{"duzazi", 3, "* You ACTed^1, and then you SPARED it!"},
                                   {"duzazi", 2, "* That would have won a real battle!"},
                                   {"duzazi", 6, "* ...Wouldn't you like the rest of the lesson^1, too?"}}};
// The second early SPARE: it is taken as a wish to stop, and the battle is won.
inline const Talk good_enough = {"lesson_good_enough",
                                 {{"duzazi", 7, "* You'd like to stop here."},
                                  {"duzazi", 2, "* Then we stop here^1! You know how it ends."},
                                  {"duzazi", 2, "* That's the part that counts."}}};
// The regular end, for SPARE in the last step; the battle is won after it is read.
inline const Talk well_spared = {
    "lesson_well_spared", {{"duzazi", 8, "* You did it^1! That's how a battle is won!"}, {"duzazi", 2, "* Nobody has ever let me teach them anything."}}};

// --- ITEM, and the end of his patience ---
inline const Talk items[] = {
    {"lesson_item_1", {{"duzazi", 3, "* Oh^1, you found an ITEM!"}, {"duzazi", 0, "* They explain themselves."}, {"duzazi", 2, "* So we'll skip them!"}}},
    {"lesson_item_2",
     {{"duzazi", 6, "* Very well^1. The ITEM lesson."},
      {"duzazi", 0, "* This is an item."},
      {"duzazi", 0, "* You use it."},
      {"duzazi", 0, "* Something happens."},
      {"duzazi", 2, "* That was the ITEM lesson!"}}},
    {"lesson_item_3", {{"duzazi", 6, "* It's a very pretty item."}, {"duzazi", 2, "* I'm glad that you like it."}}},
    {"lesson_item_4", {{"duzazi", 6, "* There are many more of them out there."}, {"duzazi", 1, "* After the lesson^1, Rova."}}}};
inline const Talk gives_up = {"lesson_gives_up",
                              {{"duzazi", 1, "* ..."},
                               {"duzazi", 7, "* I think that's all I can teach today."},
                               {"duzazi", 6, "* It isn't you^1. It's my first lesson."},
                               {"duzazi", 2, "* Let's go and find Daroz!"}}};
// Used only in dummy.cpp, for the fourth hit after the fight step.
inline const Talk it_breaks = {
    "lesson_it_breaks",
    {{"duzazi", 3, "* R-Rova^1! You're going to break it!"}, {"duzazi", 7, "* It has no one to sew it but me."}, {"duzazi", 6, "* Let's stop here."}}};

// --- What ACTs make him say ---
inline const Talk looks_like_me = {"lesson_looks_like_me",
                                   {{"* DUMMY - AT 0 DF 0&* Cotton on a stick.&* It has somebody's smile."},
                                    {"duzazi", 6, "* It looks like me^1. I know."},
                                    {"duzazi", 7, "* There was nobody else to draw."},
                                    {"duzazi", 6, "* So please be kind to it."}}};
// From the second Check on. It repeats the first box of looks_like_me and leaves out what Duzazi
// adds there.
inline const Talk check_again = {"lesson_check_again", {"* DUMMY - AT 0 DF 0&* Cotton on a stick.&* It has somebody's smile."}};
// For hugging Duzazi while he is at Rova's side. One for each time; the index stops at 3, so the
// last is repeated. It has no effect on the step or on the mercy.
inline const Talk own_hugs[] = {
    {"lesson_own_hug_1",
     {{"duzazi", 2, "* R-Rova!?"}, {"duzazi", 2, "* I meant the DUMMY!"}, {"duzazi", 2, "* This is not in the lesson."}, {"duzazi", 2, "* ...It could be."}}},
    {"lesson_own_hug_2", {{"duzazi", 2, "* Again!?"}, {"duzazi", 2, "* Are you asking for a lesson about hugs?"}, {"duzazi", 2, "* I haven't prepared one."}}},
    {"lesson_own_hug_3",
     {{"duzazi", 2, "* To be honest^1, I've never hugged anybody."},
      {"duzazi", 2, "* Only the dummy^1. To see if it holds."},
      {"duzazi", 2, "* So now you are the teacher."},
      {"duzazi", 2, "* You're good at it^1, too."}}},
    {"lesson_own_hug_4", {{"duzazi", 2, "* ..."}}}};

// --- With Duzazi as an enemy ---
inline const Talk soul_of_a_human = {"lesson_soul_of_a_human",
                                     {{"duzazi", 0, "* That heart is a SOUL^1. All that a HUMAN is."},
                                      {"duzazi", 6, "* Your will is in it^1, and your compassion."},
                                      {"duzazi", 0, "* They say that it can DETERMINE FATE."},
                                      {"duzazi", 0, "* When somebody attacks^1, BULLETS appear."},
                                      {"duzazi", 1, "* I've made some^1. They're very soft."},
                                      {"duzazi", 0, "* Keep away from them^1, for everybody's sake."},
                                      {"duzazi", 2, "* Ready^1? I'm a little nervous^1, too!"}}};
// Said if none of the three balls hit, but also if one did and the single ball after them was
// dodged.
inline const Talk cheers = {"lesson_cheers", {{"duzazi", 8, "* Not a scratch^1! You're a natural!"}}};
// Said if at least one of the first three balls took HP. A single ball follows when it has been
// read.
inline const Talk too_many = {"lesson_too_many", {{"duzazi", 3, "* Oh no^1! Was that too many?"}, {"duzazi", 6, "* Let's try just one."}}};
// Used twice: before the shy ball, and as the answer to commands that he has nothing to say about,
// such as a miss after the fight step.
inline const Talk silence = {"lesson_silence", {{"duzazi", 1, "* ..."}}};
// Follows the shy ball, which flies away from the soul. It is said in any case, without a look at
// the HP.
inline const Talk dodged_one = {"lesson_dodged_one", {{"duzazi", 2, "* Look^1! You dodged one!"}}};
// Ends the dodging whichever way it went. The step changes to fight as soon as it is read.
inline const Talk icons = {"lesson_icons",
                           {{"duzazi", 0, "* With the icons you tell the party what to do."},
                            {"duzazi", 0, "* The first one is a SWORD \\I0"},
                            {"duzazi", 0, "* That's the ATTACK command."},
                            {"duzazi", 6, "* It hurts people."},
                            {"duzazi", 7, "* Sometimes one has to defend oneself^1. So they say."}}};
// The second hit on the dummy after the fight step; one more and he gives up.
inline const Talk likes_attacking = {"lesson_likes_attacking",
                                     {{"duzazi", 6, "* You do like attacking^1, don't you?"}, {"duzazi", 0, "* But you can win without it."}}};
// Follows amazing or timing in the same turn, when the first hit on the dummy ends the fight step.
inline const Talk on_to_acting = {"lesson_on_to_acting",
                                  {{"duzazi", 8, "* And now my favorite^1: ACTING! \\I3"},
                                   {"duzazi", 0, "* That icon does all sorts of things."},
                                   {"duzazi", 2, "* Whole battles are won without one ATTACK!"}}};
// Only for the first time Rova defends. It shares its first sentence with lesson_defend_1, which
// is why that one is left out here.
inline const Talk not_in_this_lesson = {
    "lesson_not_in_this_lesson",
    {{"duzazi", 0, "* That was DEFENDING^1. You gather TP^1, and it hurts less."}, {"duzazi", 6, "* It isn't part of this lesson^1, though."}}};
// For each item alike. Unlike in dummy.cpp they aren't counted, so items never end this lesson.
inline const Talk great_item = {"lesson_great_item", {{"duzazi", 6, "* You got an item^1. That's^1, um^1, great."}}};
// The first hit on Duzazi himself. you_can_attack or not_acting follows, depending on the step.
inline const Talk you_missed = {"lesson_you_missed", {{"duzazi", 3, "* Ow!"}, {"duzazi", 6, "* Ha ha^1... You must have missed."}}};
// If that hit came in the fight step: it counts as having learnt to attack, and the lesson goes on
// to ACTing.
inline const Talk you_can_attack = {"lesson_you_can_attack", {{"duzazi", 7, "* ...But now you know how to attack."}, {"duzazi", 2, "* So on to ACTING! \\I3"}}};
// If it came when ACTing had already been asked for.
inline const Talk not_acting = {"lesson_not_acting", {{"duzazi", 6, "* Weren't you going to ACT?"}}};
// The second hit on Duzazi; the next one ends the lesson with hard_to_teach.
inline const Talk missed_again = {
    "lesson_missed_again",
    {{"duzazi", 6, "* You missed^1... again?"}, {"duzazi", 7, "* If you wanted to hit me..."}, {"duzazi", 2, "* Then that's fine^1, too!"}}};
// The third hit on Duzazi. Both enemies can be spared from then on.
inline const Talk hard_to_teach = {"lesson_hard_to_teach",
                                   {{"duzazi", 1, "* ..."},
                                    {"duzazi", 7, "* It's hard to teach while one is being hit."},
                                    {"duzazi", 6, "* I read about that^1. I didn't believe it."},
                                    {"duzazi", 2, "* Let's take a break^1, and find Daroz!"}}};
// For hugging Duzazi as an enemy. After the second has been read, he and the dummy can be spared;
// the third is repeated for each further hug.
inline const Talk enemy_hugs[] = {
    {"lesson_enemy_hug_1",
     {{"duzazi", 2, "* R-Rova!?"},
      {"duzazi", 2, "* I'm the enemy!"},
      {"duzazi", 2, "* You're supposed to do that to the dummy."},
      {"duzazi", 2, "* ...I'm not telling you to stop."}}},
    {"lesson_enemy_hug_2",
     {{"duzazi", 2, "* If that's what you really want to do..."}, {"duzazi", 2, "* Then in my book it's a victory."}, {"duzazi", 8, "* You win^1, Rova!"}}},
    {"lesson_enemy_hug_3", {{"duzazi", 2, "* Eep!"}}}};

}  // namespace lesson
