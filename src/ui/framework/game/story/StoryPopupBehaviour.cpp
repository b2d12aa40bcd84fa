/*
 * Shows a contractor's story page by page in a speech bubble, with an optional hole in the
 * darkened screen. OnOpenPopup resets the window and Init then fills it, in that order, because
 * opening drops whatever story is set. Taps advance the page index until the last page closes the
 * popup, and OnClose runs the story's own action. EndStory is the common reset for opening,
 * replacing and closing.
 */
#include "ui/framework/game/story/StoryPopupBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/tutorial/HoleImages.h"

namespace {

engine::Vector3 Mirrored(bool isMirrored) { return {isMirrored ? -1 : 1, 1, 1}; }

}  // namespace

std::int32_t TemporaryStoryPopupCharacterToContractorId::TranslateToId(StoryPopupCharacter character) {
  constexpr std::array Ids{0, 49, 31, 32, 33, 34, 35, 75, 105, 109};
  // NONE is -1, so adding one makes it index 0: NONE gives 0, Guide (0) gives 49 and CityArchitect
  // (9) gives 109. Anything below NONE wraps to a huge index and throws as well.
  const auto index = static_cast<std::size_t>(static_cast<int>(character) + 1);
  if (index >= Ids.size()) throw std::out_of_range("character");
  return Ids[index];
}

void SpeechBubbleBehavior::SetText(const std::string& name, const std::string& text, engine::Color headerColor) {
  NameText->Value = name;
  HeaderImage->Color = headerColor;
  SpeechBubbleText->SetText(text);
}

void SpeechBubbleBehavior::SetSide(SpeechBubbleSide side) {
  const bool isLeft = side == SpeechBubbleSide::LEFT;
  BubbleHolder->SetLocalScale(Mirrored(isLeft));
  // The texts get the opposite sign of the holder: for LEFT the holder has -1 and the texts 1.
  SpeechBubbleText->GetTransform().SetLocalScale(Mirrored(!isLeft));
  NameText->GetTransform().SetLocalScale(Mirrored(!isLeft));
}

void StoryPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  NextTextButton->OnClick.Set(engine::Bind<&StoryPopupBehaviour::OnNextText>(this));
  GamePopupBehaviour::OnOpenPopup(args);
  PlayAnim("PopupOpen");  // also when it was open
  EndStory();
  // EndStory leaves the hole as it is, so a window opened anew has to hide it here.
  SetMaskedArea(nullptr);
}

void StoryPopupBehaviour::Init(const StoryPopupParameters& parameters) {
  _contractorDef = Context()->Definitions().Get<ContractorDefinition>(parameters.ContractorId);
  // Has to come before the new parameters are stored, since it undoes the desaturation according
  // to the old ones. The old story's close action is not called.
  EndStory();
  _story = parameters;
  SetPosition(_story.Position);
  RefreshText();
  SetContractor();
  SetMaskedArea(_story.MaskedAreaTransform);
  if (_story.MaskedAreaTransform) StartRoutine(RefreshMaskedArea());
  if (_story.DesaturateBackground) Context()->SharedMaterialManager->SetGlobalSaturation(Saturation::Desaturated);
  Object().SetAsLastSibling();
}

void StoryPopupBehaviour::OnClose() {
  // Copied, because EndStory empties _story and the action with it.
  const engine::Delegate<> onClose = _story.OnClose;
  EndStory();  // first: the action may begin the next one
  onClose();
}

/// What was lit up stays so while the window fades.
void StoryPopupBehaviour::EndStory() {
  // Read before _story is emptied, or the background would stay desaturated.
  if (_story.DesaturateBackground) Context()->SharedMaterialManager->ClearHighlights();
  // Ends RefreshMaskedArea, which would otherwise find no target in the emptied story and hide the
  // hole at its next turn.
  StopAllRoutines();
  _story = {};
  _locaKeyIndex = 0;
}

void StoryPopupBehaviour::SetPosition(StoryPositionTypeEnum type) {
  const int index = static_cast<int>(type) - 1;
  if (index < 0 || index > 5) return;
  const std::array heights{HolderPositionTop, HolderPositionCenter, HolderPositionBottom};
  // MIDDLE_RIGHT is 4, so index 3: row 1 is the center, and the odd index means right.
  const auto row = static_cast<std::size_t>(index / 2);
  const bool isLeft = index % 2 == 0;
  SpeechBubbleHolder->SetLocalPosition(heights[row]->LocalPosition());
  // The contractor never stands higher than the center, even when the bubble is in the top row.
  ContractorHolder->SetLocalPosition(heights[std::max<std::size_t>(row, 1)]->LocalPosition());
  ContractorHolder->SetLocalScale(Mirrored(isLeft));
  SpeechBubble->SetSide(isLeft ? SpeechBubbleSide::LEFT : SpeechBubbleSide::RIGHT);
}

void StoryPopupBehaviour::OnNextText() {
  // With three keys the third tap closes. Without keys the limit is 1, so the first tap closes the
  // empty bubble.
  if (++_locaKeyIndex == std::max<std::size_t>(_story.LocaKeys.size(), 1)) return OnClosePopup();
  RefreshText();
}

void StoryPopupBehaviour::RefreshText() {
  if (_locaKeyIndex >= _story.LocaKeys.size()) return SpeechBubble->SetText("", "", {0, 0, 0, 1});
  SpeechBubble->SetText(LocalizationProvider::Translate(_contractorDef->LocaKey),
                        LocalizationProvider::Translate(_story.LocaKeys[_locaKeyIndex]), _story.HeaderColor);
}

void StoryPopupBehaviour::SetContractor() {
  const bool hasFigure = !_contractorDef->Skeleton.empty();
  const bool isShown = _story.DisplayContractor && (hasFigure || !_contractorDef->SpriteId.empty());
  ContractorHolder->Object().SetActive(isShown);
  if (!isShown) return;
  ContractorSkeletonElement->Init(*_contractorDef);
  // The portrait only stands in for a missing skeleton; otherwise both would show at once.
  ContractorPortrait->SetEnabled(!hasFigure);
  ContractorPortrait->Sprite = Context()->AssetManager->GetContractorSprite(_contractorDef->Id);
}

void StoryPopupBehaviour::SetMaskedArea(const engine::Ref<engine::RectTransform>& maskedAreaTarget) {
  UIRoundedHoleImage& hole = *MaskedAreaRectTrainsform->Object().GetComponent<UIRoundedHoleImage>();
  hole.TargetRect = maskedAreaTarget;
  hole.MarkDirty();  // the target may have moved
  MaskedAreaRectTrainsform->Object().SetActive(static_cast<bool>(maskedAreaTarget));
}

engine::Routine StoryPopupBehaviour::RefreshMaskedArea() {
  // Has no end of its own; it runs until EndStory stops the routines. The repetition lets the hole
  // follow a target that moves.
  while (true) {
    SetMaskedArea(_story.MaskedAreaTransform);
    co_await engine::RealSeconds(0.25);
  }
}
