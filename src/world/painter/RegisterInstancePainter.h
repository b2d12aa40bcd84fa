#pragma once

void RegisterInstancePainter();
