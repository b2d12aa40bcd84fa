/*
 * Declares one registration function, so callers need no window class's header.
 */
#pragma once

void RegisterInfoWindows();
