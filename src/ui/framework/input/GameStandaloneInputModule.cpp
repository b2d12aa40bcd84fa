#include "ui/framework/input/GameStandaloneInputModule.h"

void GameStandaloneInputModule::FilterInteraction(const engine::Ref<engine::SceneObject>& object,
                                                  engine::Delegate<> reaction) {
  _isFiltering = static_cast<bool>(object);
  _interactableObject = object;
  _reactionOnInteractionFilter = std::move(reaction);
}

bool GameStandaloneInputModule::PassesFilter(const engine::SceneObject& target) const {
  if (!_isFiltering) return true;
  return _interactableObject && (_interactableObject == &target || target.IsChildOf(*_interactableObject));
}

bool GameStandaloneInputModule::IsObjectInteractable(const engine::Ref<engine::SceneObject>& target) const {
  return !target || PassesFilter(*target) || target->GetComponentInParent<InteractionFilterExemption>();
}

void GameStandaloneInputModule::OnClicked(const engine::Ref<engine::SceneObject>& hit) {
  if (!PassesFilter(*hit)) return;
  _clickedObject = hit;
  const engine::Delegate<> reaction = _reactionOnInteractionFilter;  // it may set the next one
  engine::Guard("Reaction to a click", [&] { reaction(); });
}

engine::MouseState GameStandaloneInputModule::GetMousePointerEventData() {
  engine::MouseState state = PointerInputModule::GetMousePointerEventData();
  if (!GenerateMouseInputHandler) return state;
  const engine::PointerButtonState generated = GenerateMouseInputHandler();
  if (generated.Data == nullptr || (!generated.WentDown && !generated.WentUp)) return state;
  engine::PointerEventData& pointer = *generated.Data;
  if (!pointer.CurrentRaycast.Object) {
    const auto hits = GetComponent<engine::EventSystem>()->RaycastAll(pointer.Position);
    if (!hits.empty()) pointer.CurrentRaycast = hits.front();
  }
  state[static_cast<std::size_t>(pointer.Button)] = generated;
  return state;
}
