/*
 * Runs interface code on a real engine, one frame at a time. The helpers that act as the hand
 * change the state of engine::Input and then step the engine once, or twice for a tap, so a test
 * can look at the result as soon as they return. Objects are built below a given parent and placed
 * in pixels.
 */
#pragma once
#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "engine/frame/Screen.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerInputModule.h"
#include "engine/ui/RegisterInterface.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

/// A screen of 1000 x 600 pixels with an empty canvas and a hand that points.
class InterfaceTest : public testing::Test {
 protected:
  using SceneObject = engine::SceneObject;
  using RectTransform = engine::RectTransform;
  using Vector2 = engine::Vector2;

  InterfaceTest() {
    engine::RegisterInterface();
    engine::Screen::SetSize(1000, 600);
    _root.AddComponent<engine::Canvas>();
    _root.AddComponent<engine::GraphicRaycaster>();
    SceneObject& events = SceneObject::New("Events");
    _events = &events.AddComponent<engine::EventSystem>();
    events.AddComponent<engine::PointerInputModule>();
  }

  /// By its bottom left corner in the parent's rectangle.
  static RectTransform& Box(const std::string& name, SceneObject& parent, float x, float y, float width, float height) {
    RectTransform& rect = *SceneObject::New(name, &parent).GetTransform().AsRect();
    // With both anchors and the pivot in the corner, SizeDelta is the size itself: x 100, y 50,
    // width 200 and height 80 cover 100 to 300 across and 50 to 130 up, whatever the parent's
    // size.
    rect.SetAnchoring({.AnchorMin = {0, 0},
                       .AnchorMax = {0, 0},
                       .Pivot = {0, 0},
                       .AnchoredPosition = {x, y},
                       .SizeDelta = {width, height}});
    return rect;
  }
  template <class T>
  static T& Shown(const std::string& name, SceneObject& parent, float x, float y, float width, float height) {
    SceneObject& object = Box(name, parent, x, y, width, height).Object();
    object.AddComponent<engine::Image>();
    return object.AddComponent<T>();
  }

  void Move(float x, float y) {
    engine::Input::Get().MoveMouse({x, y});
    _engine.Step();
  }
  void Press(float x, float y) {
    engine::Input::Get().MoveMouse({x, y});
    engine::Input::Get()[engine::MouseButton::Left].Press();
    _engine.Step();
  }
  void Release() {
    // The pointer isn't moved, so the button comes up where the last Move or Press left it.
    engine::Input::Get()[engine::MouseButton::Left].Release();
    _engine.Step();
  }
  void Tap(float x, float y) {
    Press(x, y);
    Release();
  }
  void Type(engine::Key key) {
    // Down and up fall before the same step, unlike in Tap, which gives each a frame.
    engine::Input::Get()[key].Press();
    engine::Input::Get()[key].Release();
    _engine.Step();
  }

  // The order counts: the engine takes its folders from _folder, and the root is made once the
  // engine stands. Destruction runs backwards, so the engine goes before the log and the folder.
  TempFolder _folder;
  LogCapture _log;
  engine::Engine _engine{{.ContentFolder = _folder.Path(), .DataFolder = _folder.Path()}};
  SceneObject& _root = SceneObject::New("Canvas");
  engine::Ref<engine::EventSystem> _events;
};
