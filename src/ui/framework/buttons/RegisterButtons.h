/*
 * Declares the free function RegisterButtons, which takes and returns nothing.
 */
#pragma once

void RegisterButtons();
