#pragma once
#include <memory>
#include <string_view>
#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"

template <class T>
class BaseQnBehaviour;

/// One step of a questionnaire. It writes the player's answer into the parameters.
template <class T>
class BaseQnPartBehaviour : public engine::Component {
 public:
  virtual std::string_view Id() const = 0;
  bool IsInitial() const { return _isInitial; }

  virtual void Init(BaseQnBehaviour<T>& parent) { _parent = &parent; }
  virtual void ActivateObject() { _mainHolder->Object().SetActive(true); }
  virtual void DeactivateObject() { _mainHolder->Object().SetActive(false); }
  /// At the start only: who comes back to a step finds the earlier answer.
  virtual void SetDefaultState() {}

 protected:
  T& Parameters() const { return _parent->Parameters(); }
  void ChangeState(std::string_view id) const { _parent->ChangeState(id, true); }
  /// The id must outlive the step.
  void LeadTo(engine::Button& button, std::string_view id) const {
    button.OnClick.Set([this, id] { ChangeState(id); });
  }

 private:
  bool _isInitial = false;
  engine::Ref<engine::RectTransform> _mainHolder;
  engine::Ref<BaseQnBehaviour<T>> _parent;

  BOOST_DESCRIBE_CLASS(BaseQnPartBehaviour, (), (), (), (_isInitial, _mainHolder))
};

/// Shows the steps below it one at a time. It sends nothing: its popup gives it callbacks and reads the answers.
template <class T>
class BaseQnBehaviour : public engine::Component {
 public:
  void Init(T parameters) {
    _parameters = std::move(parameters);
    _questionnaireParts = Object().template GetComponentsInChildren<BaseQnPartBehaviour<T>>(true);
    for (const auto& part : _questionnaireParts) {
      part->Init(*this);
      part->DeactivateObject();
      part->SetDefaultState();
    }
    InitCommonQnComponents();
    ActivateInitialQnPart();
  }

  T& Parameters() { return _parameters; }

  void ChangeState(std::string_view id, bool deactivateCurrentState) const {
    if (id.empty()) return;
    for (const auto& part : _questionnaireParts) {
      if (part->Id() == id) {
        part->ActivateObject();
      } else if (deactivateCurrentState) {
        part->DeactivateObject();
      }
    }
  }

 protected:
  virtual void InitCommonQnComponents() {}
  virtual void ActivateInitialQnPart() {
    const auto first = std::ranges::find_if(_questionnaireParts, [](const auto& part) { return part->IsInitial(); });
    if (first != _questionnaireParts.end()) (*first)->ActivateObject();
  }

 private:
  T _parameters;
  std::vector<engine::Ref<BaseQnPartBehaviour<T>>> _questionnaireParts;
};
