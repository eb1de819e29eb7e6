#include "text/smallfaces.hpp"

void bring_in_smallface(int, obj_writer&) {}
