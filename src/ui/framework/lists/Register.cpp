#include "ui/framework/lists/ListAnimatorBehaviour.h"

void RegisterUiFrameworkLists() { engine::RegisterComponents<ListAnimatorBehaviour>(); }
