#pragma once
#include <deque>
#include <mutex>

#include "engine/ui/Text.h"

/// The latest lines of the log over everything else; a button behind the game's own panels shows and hides them.
class InGameConsoleBehaviour : public engine::Component {
 public:
  void Awake() override;
  void Update() override;
  void OnDestroy() override;
  void Toggle() { _panel->SetActive(!_panel->IsActiveSelf()); }

 private:
  void Add(const std::string& message);

  engine::Ref<engine::SceneObject> _panel;
  engine::Ref<engine::Text> _text;
  int _listener = 0;

  std::mutex _mutex;  ///< any thread may log
  std::deque<std::string> _lines;

  BOOST_DESCRIBE_CLASS(InGameConsoleBehaviour, (), (Toggle), (), (_panel, _text))
};
