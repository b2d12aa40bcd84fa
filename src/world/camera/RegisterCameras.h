/*
 * Declares the single call that registers the camera components and events.
 */
#pragma once

void RegisterCameras();
