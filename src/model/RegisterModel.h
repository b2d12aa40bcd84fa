#pragma once
/// Makes the components of this room known to scenes. Once, at the start.
void RegisterModel();
