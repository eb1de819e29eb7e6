// Memory comes in pages of 2 MB then, not of 4 KB: pictures and rooms are loaded in half the time.
#pragma once

void use_large_pages(char** argv);  // main's own, before all else
