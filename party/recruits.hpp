// Enemies that were spared instead of slain may come along. Each spare is a share of the way; who is struck down is lost.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/language.hpp"
#include "engine/types.hpp"

struct Recruit {
    int type = 0;  // as in the monster table
    Text name{};
    Text about{"It is known.", "recruit_known"};
    Text likes{" ", ""}, dislikes{" ", ""};
    int chapter = 0;
    int level = 0;  // 0: nobody can tell
    int attack = 0, defense = 0;
    std::string_view element = " ";
    int spares = 1;  // that it takes
    Sprite figure{};
    Text at_the_cafe{"%%", ""};  // in the writer's markup
    bool placeable = false;
};

Recruit scr_recruit_info(int type);  // a nameless row for those that never come along

// --- How far each is ---------------------------------------------------------------------------------------------------------

bool recruited(int type);
bool recruit_lost(int type);
int recruit_progress(int type);  // spares that counted
// One more spare. True when it counted, and not for those who are lost, recruited already, or only practise.
bool scr_recruit(int type, int spares_needed);
void lose_recruit(int type);

enum class Recruits { full, half, either };                                          // all of the way, some of it, any of it
std::vector<int> scr_recruits_to_array(Recruits = Recruits::full, int chapter = 0);  // 0: of all chapters

std::vector<int> scr_get_chapter_recruit_data(int chapter);
bool scr_recruited_all_in_chapter(int chapter);
int scr_get_total_recruits(int chapter);

// By a name as rooms write it: "vezuroror", "vovazo".
bool scr_enemylostcheck(std::string_view name);
bool scr_enemyrecruitcheck(std::string_view name);
