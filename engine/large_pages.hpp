// Uses memory pages of 2 MB instead of 4 KB, which halves the loading time of pictures and rooms.
#pragma once

void use_large_pages(char** argv);  // call it first in main()
