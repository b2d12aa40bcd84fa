/*
 * Declares the one call that registers the UX library's components.
 */
#pragma once

void RegisterUxLibrary();
