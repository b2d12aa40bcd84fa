#pragma once
// What nearly every file of the presentation includes from the rooms that it is built on.
#include "engine/core/Delegate.h"
#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "engine/resources/Resources.h"
#include "engine/tasks/Task.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "framework/commands/CommandProcessor.h"
#include "framework/logging/Log.h"
