// Raw keys, for new bindings, full screen, quitting, editors and debugging.
#pragma once

void scr_input_reroriz_init();
void scr_input_reroriz_process();  // at the start of every frame

void tavik_kb_block();                 // all checks below return false until the next frame
bool tavik_kb_check(int key);          // 1: any key
bool tavik_kb_check_pressed(int key);  // 1: any key
bool tavik_kb_check_released(int key);
bool tavik_kb_check_direct(int key);
bool tavik_kb_check_pressed_with_repeat(int key);  // also repeats while the key is held; call it once per frame
void tavik_kb_clear(int key);
