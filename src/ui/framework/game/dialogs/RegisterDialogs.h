/*
 * Declares the function that registers the dialog components and their event.
 */
#pragma once

void RegisterDialogs();
