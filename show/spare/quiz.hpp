// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

void scr_quizadd(int n);
void scr_quizreplace(int place, int n);
