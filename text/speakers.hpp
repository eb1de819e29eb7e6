// Who speaks: the letters and voice of the text, and the portrait beside it.
#pragma once

#include <optional>
#include <string_view>

// For what is said next, with a calm face: "daroz", "duzazi", "no_name" ...  The name counts to the letter.
void scr_speaker(std::string_view name);
bool is_speaker(std::string_view name);  // all others speak with the narrator's voice

// Messages that say nothing and only change the face, between two speakers' lines. They take ten frames.
void scr_anyface(std::string_view speaker, int slot, int expression);
void scr_anyface_next(std::string_view speaker, int expression);
void scr_anyvoice_next(std::string_view speaker);  // without a face

std::optional<int> style_by_letter(char32_t letter);  // of the code "\T", in this world, in or out of battle
