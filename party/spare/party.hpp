// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

int scr_weaponcheck_equipped_any(int id);  // everybody, travelling or not
int scr_weaponcheck_equipped_party(int id);
bool scr_recruited_all();
bool scr_recruited_all_previous();    // in the chapters before this one
int scr_sideb_checkencounters();      // its battles that ended otherwise than frozen
int scr_sideb_remainingencounters();  // those not frozen yet
