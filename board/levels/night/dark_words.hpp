// Black words that somebody leaves on a dark board. A pale light falls on them for as long as they are there.
#pragma once

#include "board/typed_sign.hpp"

Ref<obj_board_shopwriter> leave_dark_words(const Text&, double y = 140);
