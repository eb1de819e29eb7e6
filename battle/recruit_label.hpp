// What rises over somebody who leaves a battle: "12/25" have come over to the party, or a word.
#pragma once

struct obj_monsterparent;

void show_recruit_count(const obj_monsterparent&);
void show_recruit_count(double x, double y, int recruit);  // outside of a battle: his kind's number in the recruits

enum class LastWord { lost = 7, frozen = 12 };  // pictures of spr_battlemsg
void show_last_word(const obj_monsterparent&, LastWord);
