#pragma once
#include <string>

#include "engine/scene/Component.h"

/// Lets the button beside it open a web page that the server announces.
class OpenURLButtonBehaviour : public engine::Component {
 public:
  std::string BackendURLKey;

  void Awake() override;

 private:
  void Open() const;

  BOOST_DESCRIBE_CLASS(OpenURLButtonBehaviour, (), (BackendURLKey), (), ())
};
