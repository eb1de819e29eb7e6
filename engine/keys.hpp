#pragma once

namespace input {

bool is_key(int code);  // whether any keyboard has this key: a damaged file may hold any number

}  // namespace input
