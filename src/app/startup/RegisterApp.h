#pragma once
/// Makes the components and assets of the start known to scenes.
void RegisterApp();
/// Its greater part: the build finds what the Register.cpp of each folder lists.
void RegisterFolders();
