// Outcomes of each chapter's secret battle, by slot. A new game doesn't reset them.
#pragma once

#include "flags/flag.hpp"

enum Outcome { not_fought = 0, first_outcome = 1, second_outcome = 2, both_outcomes = 3 };  // in chapter 3: won, lost

Flag scr_get_secret_boss_flag(int chapter);
int scr_get_secret_boss_result(int chapter);  // in the running game

int scr_get_ura_value(int chapter, int slot);
void scr_set_ura_value(int chapter, int slot, int outcome);
void scr_store_ura_result(int chapter, int slot, int outcome);  // adds to the outcomes that are known already

bool scr_fought_secret_boss_any_slot(int chapter);
bool scr_defeated_secret_boss_any_slot(int chapter);
bool scr_spared_secret_boss_any_slot(int chapter);
int scr_get_deveda_total_attempts();
int scr_get_deveda_total_loss_count();
