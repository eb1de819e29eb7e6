// Speakers: each has a text style with a voice, and a portrait.
#pragma once

#include <optional>
#include <string_view>

// Sets the speaker of the next messages, with expression 0: "daroz", "duzazi", "no_name" ...  The name has to match exactly.
void scr_speaker(std::string_view name);
bool is_speaker(std::string_view name);  // all other names get the narrator's voice

// Adds a message without text that only changes the face, between the lines of two speakers. It takes ten frames.
void scr_anyface(std::string_view speaker, int slot, int expression);
void scr_anyface_next(std::string_view speaker, int expression);
void scr_anyvoice_next(std::string_view speaker);  // without a face

std::optional<int> style_by_letter(char32_t letter);  // for the code "\T"; depends on the world, and on whether there is a battle
