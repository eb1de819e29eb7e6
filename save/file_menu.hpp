#pragma once

// The title names each language in its own letters, and many letters take a tenth of a second to read. Whoever comes before it reads them while
// all is black.
void read_letters_of_title();
