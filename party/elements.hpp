// Elements of attacks, and of the armor against them. 0: none.
#pragma once

namespace element {
enum { electric = 1, water = 3, dark = 5, cat, mouse };
}
