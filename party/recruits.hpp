// Recruits: enemies that join after they were spared often enough. A type that is struck down is lost.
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
    int level = 0;  // 0: unknown
    int attack = 0, defense = 0;
    std::string_view element = " ";
    int spares = 1;  // number of spares that it takes
    Sprite figure{};
    Text at_the_cafe{"%%", ""};  // in the writer's markup
    bool placeable = false;
};

Recruit scr_recruit_info(int type);  // a nameless row for types that can't be recruited

// --- Progress ----------------------------------------------------------------------------------------------------------------

bool recruited(int type);
bool recruit_lost(int type);
int recruit_progress(int type);  // number of spares that counted
// Counts one more spare. Returns false if the type is lost or already recruited, or if the battle is only practice.
bool scr_recruit(int type, int spares_needed);
void lose_recruit(int type);

enum class Recruits { full, half, either };                                          // fully recruited, partly recruited, both
std::vector<int> scr_recruits_to_array(Recruits = Recruits::full, int chapter = 0);  // 0: of all chapters

std::vector<int> scr_get_chapter_recruit_data(int chapter);
bool scr_recruited_all_in_chapter(int chapter);
int scr_get_total_recruits(int chapter);

// `name`: as rooms write it, such as "vezuroror" or "vovazo".
bool scr_enemylostcheck(std::string_view name);
bool scr_enemyrecruitcheck(std::string_view name);
