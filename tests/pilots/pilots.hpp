// Automatic players: each looks at the game before a frame and says which keys it holds in it, in the words of plays.
#pragma once

#include <string>
#include <vector>

using Keys = std::vector<std::string>;

Keys dodge(const std::string& towards);  // keeps away from what hurts; "right": and goes there when it can
