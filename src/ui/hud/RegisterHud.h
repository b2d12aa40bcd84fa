/*
 * Declares one free function without parameters or result, which callers need nothing else for.
 */
#pragma once

void RegisterHud();
