/*
 * Holds the code of small independent components: colouring graphics, playing picture sequences,
 * opening a web page and passing on a toggle's opposite. The last two hook into a button or toggle
 * on their own object when they wake or start.
 */
#include "ui/framework/widgets/SmallModules.h"

#include "app/main/MainContext.h"
#include "engine/device/Device.h"
#include "engine/ui/Toggle.h"
#include "model/definitions/PresentationDefinition.h"

void ColorizerBehaviour::Init(const PresentationDefinition& presentation) const {
  for (const engine::Ref<engine::Graphic>& graphic : Colorables) graphic->Color = presentation.BackgroundColor();
}

void AnimatedScreenBehaviour::Update() {
  if (Sequences.empty() || (_waitTime -= engine::Time::FrameTime()) > 0) return;
  // With sequences of 3 and 2 pictures, index 3 leads to the first picture of the second, and
  // index 2 there leads back to the first sequence.
  if (++_currentSprite >= Sequences[_currentSequence].Sprites.size()) {
    _currentSprite = 0;
    _currentSequence = (_currentSequence + 1) % Sequences.size();
  }
  const SpriteSequence& sequence = Sequences[_currentSequence];
  // An empty sequence leaves the last picture standing for its delay.
  if (!sequence.Sprites.empty()) Target->Sprite = sequence.Sprites[_currentSprite];
  _waitTime = sequence.DelayBetweenFrames;
}

void OpenURLButtonBehaviour::Awake() {
  GetComponent<engine::Button>()->OnClick.Set(engine::Bind<&OpenURLButtonBehaviour::Open>(this));
}

void OpenURLButtonBehaviour::Open() const {
  const std::string address = VornethBehavior<MainContext>::Context()->Backend->GetUrl(BackendURLKey);
  if (!address.empty()) engine::Engine::Get().GetDevice().OpenUrl(address);
}

void InvertedToggleEvent::Start() {
  GetComponent<engine::Toggle>()->OnValueChanged.Add(engine::Bind<&InvertedToggleEvent::OnSwitched>(this));
}
