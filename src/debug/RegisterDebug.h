#pragma once
/// The developer tools. Content decides where they can be reached: only in development mode.
void RegisterDebug();
