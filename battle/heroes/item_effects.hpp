// The effects of items in a battle. How much they heal is in party/item_table.cpp.
#pragma once

void item_text(int item, int caster);
int use_item(int item, int caster, int target);  // returns the frames until the next hero acts
