// What things do when they are used in a battle. What they heal stands in party/item_table.cpp.
#pragma once

void item_text(int item, int caster);
int use_item(int item, int caster, int target);  // the frames until the next one casts
