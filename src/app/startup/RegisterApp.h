#pragma once
/// Makes the components and assets of the start known to scenes.
void RegisterApp();
