// What things do when they are used in a battle. The field menu has numbers of its own.
#pragma once

void item_text(int item, int caster);
int use_item(int item, int caster, int target);  // the frames until the next one casts
