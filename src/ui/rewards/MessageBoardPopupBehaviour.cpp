/*
 * Shows the message board as a list of rows beside the content of the chosen message. Opening
 * fills the list from the model and selects the first message; a press on a row takes the same
 * path through OnSelectMessage. Rows and content share the message objects, so a change to one is
 * seen by both at their next redraw. Claiming a reward runs a command and then draws the same
 * message anew.
 */
#include "ui/rewards/MessageBoardPopupBehaviour.h"

#include <fmt/chrono.h>

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/ModelContextUtils.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/collections/ArrayUtils.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/CultureForms.h"
#include "utils/time/UpdateState.h"

namespace {

std::string Readable(const MessageBoardMessageVO& message, const std::string& text) {
  // For a localized message the fields hold keys to translate; otherwise they are the text itself.
  return message.Localized ? LocalizationProvider::Translate(text) : text;
}

std::string ShortDate(DateTime time) {
  // Converts to the local time zone, so the same message can show different dates in different
  // places.
  return CultureForms::ShortDate(fmt::localtime(static_cast<std::time_t>(time.UnixSeconds())));
}

}  // namespace

void MessageBoardMessageItemBehaviour::Init(const Message& messageVo, engine::Delegate<const Message&> onClick) {
  _message = messageVo;
  MainButton->OnClick.Set([messageVo, onClick] { onClick(messageVo); });
  MessageTitle->Value = Readable(*_message, _message->Subject);
  MessageDate->Value = ShortDate(_message->CreatedAt);
  SetSelected(false);
}

void MessageBoardMessageItemBehaviour::SetSelected(bool isSelected) {
  // Selection outranks the read state, which shows again when another row is chosen.
  ButtonState->SetState(isSelected ? StateSelected : _message->Read ? StateRead : StateUnread);
  // Recorded once, before the first tint. Rows are pooled, and tinting an already tinted colour
  // would darken it further with each use.
  if (!_plainColor) _plainColor = Background->Color;
  // Every second row is 5% darker and 5% nearer to opaque: a red of 0.8 becomes 0.76, an alpha of
  // 0.6 becomes 0.62. Rows with an even index keep the plain colour.
  const float shade = Object().SiblingIndex() % 2 == 1 ? 0.05f : 0;
  const auto [red, green, blue, alpha] = *_plainColor;
  Background->Color = {red * (1 - shade), green * (1 - shade), blue * (1 - shade), engine::Lerp(alpha, 1, shade)};
}

void MessageBoardRewardElementBehaviour::Init(const ItemVO& item, std::int32_t count) const {
  Reward.Set(ItemExtensions::GetVisuals(item, *Context()).Sprite, std::to_string(count));
}

void MessageBoardRewardElementBehaviour::Init(ArticleVO article) const {
  Reward.Set(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
}

void MessageBoardContentBehaviour::Init(Shared<MessageBoardMessageVO> message) {
  _message = std::move(message);
  ShowHeader();
  TitleText->Value = Readable(*_message, _message->Title);
  DateText->Value = ShortDate(_message->CreatedAt);
  Body->Value = Readable(*_message, _message->Body);
  // Must follow the plain body text, which it replaces with the filled pattern if the message is a
  // countdown.
  UpdateCountdown();
  RewardPanel->SetActive(!_message->Reward.IsEmpty());
  if (!_message->Reward.IsEmpty()) ShowReward();
}

void MessageBoardContentBehaviour::ShowHeader() {
  AssetManager& assets = *Context()->AssetManager;
  const engine::Ref<engine::Sprite> header = assets.GetSpriteOrDefault(_message->HeaderAssetName, DefaultHeaderSprite);
  HeaderImage->Sprite = header;
  engine::Delegate<> fallBack = [this, message = _message] {
    // A download may fail after the player has moved on, so the default is set only if the message
    // that asked for it is still shown.
    if (_message == message) HeaderImage->Sprite = DefaultHeaderSprite;
  };
  assets.RegisterSpriteDownloadErrorCallback(header, std::move(fallBack).OwnedBy(this));
}

void MessageBoardContentBehaviour::ShowReward() {
  engine::Transform& panel = RewardPanel->GetTransform();
  ClaimStateMachine->SetState(_message->Claimed ? StateClaimed : StateNotClaimed);
  ObjectPool::ReturnChildrenInstancesToPool(panel, RewardElementPrefab);
  // The old elements are already back in the pool, so a claimed reward leaves none on display.
  if (_message->Claimed) return;

  // Items of the same kind share one element. A container shows how many there are, an article its
  // own amount, and other kinds are not drawn.
  for (const auto& [item, count] : ArrayUtils::GenerateUniqueWithCounts(_message->Reward, ItemExtensions::IsSameKind)) {
    if (item.Id == ItemType::Article)
      ObjectPool::RetrieveInstanceFromPool(panel, RewardElementPrefab).Init(item.ToArticle());
    if (item.Id == ItemType::Container)
      ObjectPool::RetrieveInstanceFromPool(panel, RewardElementPrefab).Init(item, count);
  }
  // The elements were just added to the panel, so the button is moved behind them each time.
  ClaimButton->Object().SetAsLastSibling();
  ClaimButton->OnClick.Set(engine::Bind<&MessageBoardContentBehaviour::ClaimReward>(this));
}

void MessageBoardContentBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) UpdateCountdown();
}

void MessageBoardContentBehaviour::UpdateCountdown() const {
  // Update can run before the first Init, when there is no message yet.
  if (!_message || _message->MessageType != MessageBoardMessageType::Countdown) return;
  // Held at zero once the time is up, so the countdown does not turn negative.
  const TimeSpan left = std::max(_message->AvailableTo - Context()->ServerTime(), TimeSpan());
  // Starts from the message's pattern each time, since the text on display no longer has the
  // placeholder.
  Body->Value = FillPattern(Readable(*_message, _message->Body), {FormatExtensions::FormatTime(left)});
}

void MessageBoardContentBehaviour::ClaimReward() {
  // Each change of an article that the command causes in the warehouse starts its own animation,
  // so the amounts come from the model and not from the message.
  ModelContextUtils::ProcessCommand<WarehouseModel::OnArticleChanged>(
      Context()->GameModel(), ClaimMessageRewardInput{_message->Id},
      [](const WarehouseModel::OnArticleChanged& change) {
        Context()->ArticleAnimatorManager->AnimateCollect({change.ArticleId, change.Amount}, 0.5f);
      });
  // Draws the message again so that the panel follows its Claimed flag.
  Init(_message);
}

void MessageBoardPopupBehaviour::OnOpenPopup(const PopupArgs&) {
  GamePopupBehaviour::OnOpenPopup({});
  Init(Context()->GetModel<IMessageBoardModel>()->GetMessages());
}

void MessageBoardPopupBehaviour::Init(const std::vector<Shared<MessageBoardMessageVO>>& messages) {
  // The list is emptied as its rows go back to the pool, so no row is returned twice.
  ObjectPool::ReturnInstancesToPool(std::exchange(_instances, {}), MessageItemPrefab);
  for (const Shared<MessageBoardMessageVO>& message : messages) {
    _instances.push_back(&ObjectPool::RetrieveInstanceFromPool(*MessageItemParent, MessageItemPrefab));
    _instances.back()->Init(message, engine::Bind<&MessageBoardPopupBehaviour::OnSelectMessage>(this));
  }
  // This also marks the first message as read. With no messages the content stays as it was.
  if (!messages.empty()) OnSelectMessage(messages.front());
}

void MessageBoardPopupBehaviour::OnSelectMessage(const Shared<MessageBoardMessageVO>& message) {
  Content->Init(message);
  for (const auto& row : _instances) row->SetMessageSelected(message);
  // Sent only for an unread message, so choosing it again costs no further command once it is
  // marked.
  if (!message->Read) Context()->ProcessCommand(MarkMessageAsReadInput{message->Id});
}
