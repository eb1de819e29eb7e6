// Shows black words on a dark board, with a pale light on them for as long as they are there.
#pragma once

#include "board/typed_sign.hpp"

Ref<obj_board_shopwriter> leave_dark_words(const Text&, double y = 140);
