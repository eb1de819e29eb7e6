// Labels that rise over an enemy that leaves a battle: the number of recruits ("12/25"), or a word.
#pragma once

struct obj_monsterparent;

void show_recruit_count(const obj_monsterparent&);
void show_recruit_count(double x, double y, int recruit);  // outside of a battle; `recruit`: the enemy's type

enum class LastWord { lost = 7, frozen = 12 };  // pictures of spr_battlemsg
void show_last_word(const obj_monsterparent&, LastWord);

double below_labels(double middle, double top);  // returns the top of a text at this place, lowered if it would lie over a label
