#pragma once

namespace input {

bool is_key(int code);  // some keyboard has it: a damaged file may hold any number

}  // namespace input
