// What happens when something is used from the field menu.
#pragma once

struct ItemUse {
    bool used_up = false;
    int becomes = 0;  // what lies in its place now
};

// For the member that global::charselect picks, or for everybody. Things that talk close the menu.
ItemUse scr_itemuse(int item);
void use_key_item(int key, int place);  // the sound of some depends on where they lie
