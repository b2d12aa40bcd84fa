/*
 * Runs the factory popup: it shows one factory's products, its furnace and its two rows of slots,
 * and turns taps into commands. Init clears everything and builds it up for a factory; from then
 * on Update watches the time and refreshes when production moves on. Orders travel from the
 * factory into _factoryProductsInfo and from there into the containers that the slots follow.
 * Player actions mostly pass through a payment or confirmation dialog, so their callbacks check
 * again what has changed before they send a command. While a new order falls into the furnace,
 * refreshes are held back until the fall ends.
 */
#include "ui/popups/production/factory/FactoryPopupBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/IfUnchanged.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GenericAudioClip.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/events/EventsModel.h"
#include "model/factories/FactoryCommands.h"
#include "model/factories/FactoryModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "model/shop/SpecialOffer.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/framework/lists/ShownCount.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/production/factory/FactoryNavigationElementBehaviour.h"
#include "ui/popups/production/factory/ProductButtonBehaviour.h"
#include "ui/popups/production/factory/ProductInCreation.h"
#include "ui/popups/production/factory/ProductInfoBehaviour.h"
#include "ui/shop/offers/SpecialOfferPopup.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/TransformExtensions.h"
#include "utils/text/DebugId.h"
#include "utils/time/UpdateState.h"

using namespace GameSettingConst;

namespace {

/// The first container gets the order at `first`; those beyond the last order are emptied.
void AssignOrders(const FactoryPopupBehaviour::Placeholders& containers,
                  const std::vector<Shared<ProductOrder>>& orders, std::size_t first) {
  // With three containers, two orders and first = 1, the first container gets orders[1] and the
  // other two get null.
  for (std::size_t index = 0; index < containers.size(); ++index)
    containers[index]->Assign(first + index < orders.size() ? orders[first + index] : nullptr);
}

/// Finished products come first, then the order in the furnace.
bool WaitsForFurnace(const FactoryData& factory, const Shared<ProductOrder>& order, DateTime now) {
  // With two finished products among five orders, index 2 is in the furnace and 3 and 4 wait. An
  // order that is no longer in the list gets place 5, the list's size, and so doesn't count as
  // waiting.
  const auto place = std::ranges::find(factory.Orders(), order) - factory.Orders().begin();
  return place > factory.GetFinishedProductsCount(now) && place < std::ssize(factory.Orders());
}

}  // namespace

void FactoryPopupBehaviour::Awake() {
  GamePopupBehaviour::Awake();
  SpeedUpButton->OnClick.Set(engine::Bind<&FactoryPopupBehaviour::OnSpeedUpButtonClicked>(this));
  UpgradeFactoryButton->OnClick.Set(engine::Bind<&FactoryPopupBehaviour::OnUpgradeFactoryButtonClicked>(this));
  _factoryModel = Context()->GetModel<IFactoryModel>();
  // The rows have to exist before the first Init, whose ClearUI already removes instances from
  // them.
  ConstructLayoutGroups();
}

void FactoryPopupBehaviour::ConstructLayoutGroups() {
  _finishedSlotsLayout =
      std::make_unique<SlotRow<FinishedSlotBehaviour>::element_type>(*FinishedSlotsParent, FinishedSlotUiPrefab);
  _orderedSlotsLayout =
      std::make_unique<SlotRow<OrderSlotBehaviour>::element_type>(*OrderSlotsParent, OrderSlotUiPrefab);
}

void FactoryPopupBehaviour::Init(std::int32_t factoryId) {
  // A negative id is a caller's mistake and throws, whereas a null factory from the overload below
  // just leaves the popup empty.
  if (factoryId < 0) throw std::out_of_range("Provided factory id is out of range");
  Init(_factoryModel->GetFactory(factoryId));
}

// Also the way to rebuild after a change of factory or of its slot count. The order matters:
// containers must exist before the refresh fills them, and the video button reads the production
// info that the refresh has updated.
void FactoryPopupBehaviour::Init(Shared<::FactoryData> factory) {
  ClearUI();
  _factory = std::move(factory);
  if (!_factory) return;

  // Needs a factory with a definition. The navigation element leaves out those without one.
  const FactoryDefinition& definition = *_factory->Definition;
  FactoryName->Value = LocalizationProvider::Translate(definition.LocaKey);
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*FactoryName, definition.Id);
  SetColors();
  CreateSlots();
  CreateProductButtons();
  RefreshSlotsData(false);
  RefreshVideoSpeedUpButton();
  RefreshUnlockedContent();
  NavigationElement->Init(_factory);
}

void FactoryPopupBehaviour::ClearUI() {
  // Ends the hold of a fall that is still running. Otherwise the refresh in Init would return at
  // once and the new factory's slots would stay empty.
  _nextRefreshAllowed = 0;
  // The routine would otherwise go on to its last step and shift the containers of the next
  // factory.
  _fall.Stop();
  _factoryProductsInfo.Clear();
  ProductInfo->Object().SetActive(false);
  ClearLayouts();
  TransformExtensions::DestroyChildren(*ProductButtonsParent);
  ProductInCreation->Clear();
}

void FactoryPopupBehaviour::ClearLayouts() {
  // The slots can be tapped until the frame ends, and must not offer their orders to the next factory.
  AssignOrders(_finishedSlotDataPlaceholders, {}, 0);
  AssignOrders(_orderedSlotDataPlaceholders, {}, 0);
  // The instances go before the container lists are cleared, after the slots have lost their
  // orders.
  _finishedSlotsLayout->RemoveAllInstances();
  _orderedSlotsLayout->RemoveAllInstances();
  _finishedSlotDataPlaceholders.clear();
  _orderedSlotDataPlaceholders.clear();
}

void FactoryPopupBehaviour::SetColors() {
  const FactoryDefinition& definition = *_factory->Definition;
  const std::vector<engine::Color>& colors = definition.BackgroundColors();
  // The shorter list decides: with four colours and three images the fourth colour is ignored, and
  // surplus images keep their colour.
  for (std::size_t index = 0; index < std::min(colors.size(), ImagesToColorize.size()); ++index)
    ImagesToColorize[index]->Color = colors[index];

  Background->Object().SetActive(!definition.BackgroundSpriteId.empty());
  // The image is hidden by now, so the sprite of an earlier factory may stay in it unseen.
  if (definition.BackgroundSpriteId.empty()) return;
  Background->Sprite = Context()->AssetManager->GetSprite(definition.BackgroundSpriteId);
  Background->Kind = engine::ImageType::Tiled;
}

void FactoryPopupBehaviour::CreateSlots() {
  const auto onCancel = engine::Bind<&FactoryPopupBehaviour::OnCancelProductClicked>(this);
  const auto onCollect = engine::Bind<&FactoryPopupBehaviour::OnProductCollectClicked>(this);
  // A count of four gives four finished places but three order places.
  for (std::int32_t slot = 0; slot < ShownCount(_factory->Session->SlotCount); ++slot) {
    // The furnace takes the place of the first order slot.
    if (slot > 0) _orderedSlotDataPlaceholders.push_back(MakeShared<ProductOrderContainer>(onCancel, _factory->Id()));
    _finishedSlotDataPlaceholders.push_back(MakeShared<ProductOrderContainer>(onCollect, _factory->Id()));
  }
  UpgradeFactoryButton->Object().SetActive(!_factory->HasMaxSlots());
}

void FactoryPopupBehaviour::CreateProductButtons() {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  const std::int32_t previewLevels = Context()->Definitions().GetGameSettingIntOrDefault(
      MODULE_FACTORY, FACTORY_LEVELS_BEFORE_PREVIEW_NEXT_PRODUCT, 50);
  // Relies on products sorted by rising level. At level 10 with a preview of 5, products for
  // levels 8, 10, 13 and 14 give buttons for 8, 10 and 13: the loop ends at the first locked
  // product, whether or not it got a button.
  for (const Row<ProductDefinition>& product : _factory->ProductsDefinitions) {
    const std::int32_t levelsAhead = product->LevelRequirement - level;
    // The lower bound of 0 keeps a negative setting from hiding products that are already
    // unlocked.
    if (levelsAhead <= std::max(previewLevels, 0)) CreateProductButton(product);
    if (levelsAhead > 0) return;
  }
}

void FactoryPopupBehaviour::CreateProductButton(const Row<ProductDefinition>& product) {
  ProductButtonBehaviour& button = GameObjectUtils::InstantiatePrefab(*ProductButtonsParent, ProductButtonUIPrefab);
  // The handler keeps a reference to the very button it belongs to, so that the popup knows which
  // one to select.
  button.Init(
      product, [this, &button](const Row<ProductDefinition>& selected) { OnProductSelected(selected, button); },
      engine::Bind<&FactoryPopupBehaviour::OnProductConfirmed>(this));
}

// A point in time and not a flag, so the hold lapses by itself. Zero means that nothing is
// falling.
bool FactoryPopupBehaviour::IsOrderFalling() const { return engine::Time::Now() < _nextRefreshAllowed; }

void FactoryPopupBehaviour::RefreshSlotsData(bool playFadeInAnimation) {
  // A refresh now would take the falling order out of its slot too early. The skipped one is made
  // up for when the routine ends.
  if (IsOrderFalling()) return;
  _factoryProductsInfo.Update(*_factory, Context()->ServerTime());
  ProductInCreation->Init(_factoryProductsInfo.CurrentProduct(), playFadeInAnimation);
  // Entry 0 of the queue is the order in the furnace, so the waiting row begins at 1.
  AssignOrders(_orderedSlotDataPlaceholders, _factoryProductsInfo.QueuedProducts, 1);
  AssignOrders(_finishedSlotDataPlaceholders, _factoryProductsInfo.FinishedProducts, 0);
  _finishedSlotsLayout->SetInstances(_finishedSlotDataPlaceholders, playFadeInAnimation);
  _orderedSlotsLayout->SetInstances(_orderedSlotDataPlaceholders, playFadeInAnimation);
}

void FactoryPopupBehaviour::RefreshVideoSpeedUpButton() {
  const DateTime now = Context()->ServerTime();
  const TimeSpan longestVideo = TimeSpan::FromSeconds(
      Context()->Definitions().GetGameSettingIntOrDefault(MODULE_VIDEO_REWARD, MAX_VIDEO_DURATION, 0));
  // If the longest video takes 30 seconds and the product needs another 10, the button becomes
  // available in 10 seconds, or later if the model says so.
  const TimeSpan remaining = _factoryProductsInfo.GetProductRemainingTime(now);
  DateTime availableFrom = _factoryModel->NextVideoSpeedUpAt();
  // No video for a product that would be done before its end.
  if (remaining < longestVideo && _factoryProductsInfo.IsInProduction())
    availableFrom = std::max(availableFrom, now + remaining);
  // The order is captured with its factory, so a reward that arrives late can be matched against
  // what is in the furnace by then.
  const Shared<ProductOrder> order = _factoryProductsInfo.CurrentProduct();
  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::SpeedUpProduct, availableFrom,
                          engine::Delegate<DateTime>([this, factory = _factory, order](DateTime startedAt) {
                            OnSpeedUpRewardedVideoFinished(factory, order, startedAt);
                          }).OwnedBy(this));
}

void FactoryPopupBehaviour::RefreshUnlockedContent() {
  // Switched off first, because the factory shown before may have left it on.
  UnavailableOverlay->Object().SetActive(false);
  const std::int32_t content = _factory->Definition->UnlockedBy;
  // Content 0 means that the factory needs no unlocking.
  if (content == 0 || Context()->GetModel<IUnlockedContentModel>()->IsUnlocked(content)) return;

  const auto offer = ShopOfferUtils::GetFirstSpecialOfferFor(ItemType::UnlockedContent, content, *Context());
  // An offer takes precedence over the overlay, which then stays off. The offer popup receives
  // this popup's closing method as its callback.
  if (!SpecialOfferExtensions::IsNullOrEmpty(offer)) {
    return Context()->PopupManager->Open<SpecialOfferPopup>()->Init(offer,
                                                                    engine::Bind<&PopupBehaviour::OnClosePopup>(this));
  }
  UnavailableOverlay->Object().SetActive(true);
  UnavailableText->Value =
      LocalizationProvider::Translate(Context()->Definitions().Get<UnlockedContentDefinition>(content)->LocaKey);
}

void FactoryPopupBehaviour::Update() {
  if (!_factory) return;
  // Checked on each call, so a finished product moves on without a tap from the player.
  if (_factoryProductsInfo.ShouldUpdate(Context()->ServerTime())) OnProductionBegun();
  // Compared first, so the particle object is switched on a change and not on each frame.
  if (ProductionParticleSystems->IsActiveSelf() != _factoryProductsInfo.IsInProduction())
    ProductionParticleSystems->SetActive(_factoryProductsInfo.IsInProduction());
  if (UpdateState::LowPriorityPrimeUpdate()) {
    // The second condition keeps a popup that is already closing from being closed again.
    if (HasGone() && !IsClosing()) return OnClosePopup();
    RefreshVideoSpeedUpButton();
  }
  // Repeated while a product is selected, so the info stays with its button if that moves.
  if (_selectedProduct) PlaceProductInfo();
}

bool FactoryPopupBehaviour::HasGone() const {
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByFactoryId(_factory->Id());
  // A factory that belongs to no event can't expire.
  return event && event->Availability().HasExpired(Context()->ServerTime());
}

// The front container goes to the back so that the others keep their orders. Say A, B and C hold
// orders 2, 3 and 4, and 2 enters the furnace: the row becomes B, C, A, the refresh gives B and C
// the orders they already hold, and only A changes, to null.
void FactoryPopupBehaviour::OnProductionBegun() {
  if (!_orderedSlotDataPlaceholders.empty())
    ResetPlaceholderAsLast(_orderedSlotDataPlaceholders, _orderedSlotDataPlaceholders.front());
  RefreshSlotsData(true);
  RefreshVideoSpeedUpButton();
}

void FactoryPopupBehaviour::ResetPlaceholderAsLast(Placeholders& placeholders,
                                                   const Shared<ProductOrderContainer>& container) {
  const auto found = std::find(placeholders.begin(), placeholders.end(), container);
  // A container from outside the list would mean that slots and data have drifted apart, so this
  // throws instead of going on.
  if (found == placeholders.end()) throw std::logic_error("The placeholder list does not contain the given data");
  // Moves one element to the end and lets the rest close up: A, B, C, D with B given becomes A, C,
  // D, B. The parameter may refer to an element of this list, so it must not be read after this
  // step.
  std::rotate(found, found + 1, placeholders.end());
}

void FactoryPopupBehaviour::OnProductSelected(const Row<ProductDefinition>& product, ProductButtonBehaviour& button) {
  ProductInfo->Object().SetActive(false);
  SelectProduct(&button);
  ProductInfo->Object().SetActive(true);
  ProductInfo->Init(product, [this] { SelectProduct(nullptr); });
  // Needs the selection made above, since the position is taken from the selected button.
  PlaceProductInfo();
}

void FactoryPopupBehaviour::PlaceProductInfo() const {
  engine::RectTransform& info = *ProductInfo->GetTransform().AsRect();
  info.SetPosition(_selectedProduct->GetTransform().Position());
  // How far the info may lie from the middle of its parent. With widths of 1000 and 400 that is
  // 300 to either side, which keeps a centred info within the edges.
  const float room = (info.ParentRect()->Width() - info.Width()) / 2;
  const engine::Vector3 place = info.LocalPosition();
  info.SetLocalPosition({std::clamp(place.x, -room, room), place.y, place.z});
}

void FactoryPopupBehaviour::OnProductConfirmed(Row<ProductDefinition> product) {
  ProductInfo->Object().SetActive(false);
  TryAddToProduction(product);
  SelectProduct(nullptr);
}

void FactoryPopupBehaviour::SelectProduct(const engine::Ref<ProductButtonBehaviour>& button) {
  // Choosing the same button again doesn't deselect it. Null as the argument just drops the
  // selection.
  if (_selectedProduct && _selectedProduct != button) _selectedProduct->Select(false);
  _selectedProduct = button;
}

void FactoryPopupBehaviour::TryAddToProduction(const Row<ProductDefinition>& product) {
  // Asked before the payment, so the player isn't led through a purchase for which there is no
  // slot.
  if (!_factory->HasFreeSlot(Context()->ServerTime())) {
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI058"), 2);
    return Log::Debug("Full slots!");
  }
  // Holds the product row by value, because the payment may be confirmed long after this call has
  // returned.
  const auto order = [this, product](bool forGems) { AddToProduction(*product, forGems); };
  Context()->PaymentConfirmationManager->PayInArticles(product->Articles(),
                                                       engine::Delegate<bool>(order).OwnedBy(this));
}

void FactoryPopupBehaviour::AddToProduction(const ProductDefinition& product, bool forGems) {
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::product_start);
  const bool isOrdered = forGems ? Context()->ProcessCommand(OrderProductForGemsInput{product.FactoryId, product.Id})
                                 : Context()->ProcessCommand(OrderProductInput{product.FactoryId, product.Id});
  // By the time of the confirmation the popup may be closed or show another factory. The order
  // stands all the same, but there is nothing here to animate.
  if (isOrdered && Shows(product.FactoryId)) AnimateAddToProduction();
}

bool FactoryPopupBehaviour::Shows(std::int32_t factoryId) const {
  return IsActiveAndEnabled() && _factory && _factory->Id() == factoryId;
}

// An order for an empty queue appears in the front order slot and then falls into the furnace.
// Behind other orders it takes its place through an ordinary refresh.
void FactoryPopupBehaviour::AnimateAddToProduction() {
  // The queue is still that from before the order.
  if (!IsOrderFalling() && !_factoryProductsInfo.QueuedProducts.empty()) return RefreshSlotsData(true);

  UpdateOrderedSlotLayoutAnimatorWithQueuedProductData();
  // A further order during a fall joins the row and leaves the running routine and its deadline
  // alone.
  if (IsOrderFalling()) return;
  // Set before the routine starts, since the routine loops on this deadline and would otherwise
  // end at once.
  _nextRefreshAllowed = engine::Time::Now() + SecondsBeforeTheFall;
  _fall = StartRoutine(AnimateFirstItemFallToFurnace());
}

void FactoryPopupBehaviour::UpdateOrderedSlotLayoutAnimatorWithQueuedProductData() {
  _factoryProductsInfo.Update(*_factory, Context()->ServerTime());
  // Starts at 0, unlike the ordinary refresh, so the order meant for the furnace is visible in the
  // first slot until it has fallen.
  AssignOrders(_orderedSlotDataPlaceholders, _factoryProductsInfo.QueuedProducts, 0);
  _orderedSlotsLayout->SetInstances(_orderedSlotDataPlaceholders);
}

engine::Routine FactoryPopupBehaviour::AnimateFirstItemFallToFurnace() {
  while (IsOrderFalling()) {
    ProductInCreation->HideHint();
    co_await engine::NextFrame();
  }
  // The order now belongs to the furnace. Its container is emptied before it moves to the end of
  // the row, so the order isn't shown in both places.
  if (!_orderedSlotDataPlaceholders.empty()) _orderedSlotDataPlaceholders.front()->Assign(nullptr);
  OnProductionBegun();
}

void FactoryPopupBehaviour::OnSpeedUpButtonClicked() {
  // Asks the factory itself and not the cached info, which may lag behind. Nothing happens without
  // a product or without a finish time.
  const Shared<ProductOrder> order = _factory->GetCurrentProduct(Context()->ServerTime());
  if (!order || !order->FinishTime) return;
  // Keeps the factory and order of the tap, as the popup may show others once the payment is
  // confirmed.
  const auto speedUp = [this, factory = _factory, order] { OnSpeedUpConfirmedByPlayer(factory, order); };
  Context()->PaymentConfirmationManager->PayForSpeedUp(*order->FinishTime, engine::Delegate<>(speedUp).OwnedBy(this));
}

void FactoryPopupBehaviour::OnSpeedUpConfirmedByPlayer(const Shared<::FactoryData>& factory,
                                                       const Shared<ProductOrder>& order) {
  // The command finishes whatever is in production, and that may be the next order by now.
  if (order != factory->GetCurrentProduct(Context()->ServerTime())) return;
  const SpeedUpFactoryProductInput input{factory->Id(), factory->GetProductIndex(order)};
  // The command runs even if another factory is on show by now; only the effects depend on what is
  // visible.
  if (Context()->ProcessCommand(input) && Shows(factory->Id())) OnSpeedUpConfirmedByModel(order);
}

void FactoryPopupBehaviour::OnSpeedUpRewardedVideoFinished(const Shared<::FactoryData>& factory,
                                                           const Shared<ProductOrder>& order, DateTime videoStartedAt) {
  // The order is null if nothing was in production when the button was set up. If another order is
  // in the furnace by now, the reward isn't applied to it.
  if (!order || order != factory->GetCurrentProduct(Context()->ServerTime())) return;
  const SpeedUpFactoryProductWithVideoInput input{factory->Id(), factory->GetProductIndex(order), videoStartedAt};
  if (Context()->ProcessCommand(input) && Shows(factory->Id())) OnSpeedUpConfirmedByModel(order);
}

void FactoryPopupBehaviour::OnSpeedUpConfirmedByModel(const Shared<ProductOrder>& order) {
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::speed_up);
  Context()->ArticleAnimatorManager->AnimateCollect(order->Product);
  // Must come before the next line: it updates the production info, so that CurrentProduct() gives
  // the order that follows the finished one.
  OnProductionBegun();
  ProductInCreation->PlaySpeedUpAnimation(order, _factoryProductsInfo.CurrentProduct());
}

void FactoryPopupBehaviour::OnUpgradeFactoryButtonClicked() {
  std::string question = LocalizationProvider::Translate("GUI057");
  if (_factory->Definition->FactoryType == FactoryType::Event)
    question += "\n\n" + LocalizationProvider::Translate("GUI517");
  // Asks the model on each call instead of holding a number, so the price can be read anew at the
  // confirmation.
  const auto slotPrice = [model = _factoryModel, id = _factory->Id()] { return model->GetSlotPrice(id); };
  const auto extend = IfUnchanged(slotPrice, [this, factory = _factory] { ExtendSlots(factory); });
  Context()->PaymentConfirmationManager->PayForAction(slotPrice(), engine::Delegate<>(extend).OwnedBy(this), question,
                                                      true);
}

void FactoryPopupBehaviour::ExtendSlots(const Shared<::FactoryData>& factory) {
  // More slots need more containers, so the popup is built anew and not just refreshed.
  if (Context()->ProcessCommand(ExtendSlotsInput{factory->Id()}) && Shows(factory->Id())) Init(factory);
}

void FactoryPopupBehaviour::OnCancelProductClicked(ProductSlotBehaviour& slot) {
  const Shared<ProductOrder> order = slot.Order();
  // A tap on an empty slot ends here as well.
  if (dynamic_cast<OrderSlotBehaviour*>(&slot) == nullptr || !order) return;
  if (!WaitsForFurnace(*_factory, order, Context()->ServerTime()))
    return Log::Debug("Can not cancel product in furnace");

  const std::vector<ArticleVO> ingredients =
      _factoryModel->GetArticlesFromProduct(_factory->Id(), _factory->GetProductIndex(order));
  // The returned articles need room in the warehouse. This is tested before the question, so the
  // player isn't asked to confirm something that can't be done.
  if (!Context()->GetModel<IWarehouseModel>()->SimulateChanges(ingredients, {}))
    return FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI090"), 2);
  const auto cancel = [this, factory = _factory, order] { OnCancelConfirmedByPlayer(factory, order); };
  Context()->PopupManager->Open<ConfirmationPopupBehaviour>()->Show(
      ConfirmationPopupProperties{LocalizationProvider::Translate("GUI192"), engine::Delegate<>(cancel).OwnedBy(this)});
}

void FactoryPopupBehaviour::OnCancelConfirmedByPlayer(const Shared<::FactoryData>& factory,
                                                      const Shared<ProductOrder>& order) {
  // It may have come into the furnace meanwhile.
  if (factory != _factory || !WaitsForFurnace(*factory, order, Context()->ServerTime())) return;
  // The index is worked out only now, because places shift when products before it are collected.
  const CancelProductOrderInput input{factory->Id(), factory->GetProductIndex(order)};
  if (Context()->ProcessCommand(input) && Shows(factory->Id())) OnCancelConfirmedByModel(order);
}

void FactoryPopupBehaviour::OnCancelConfirmedByModel(const Shared<ProductOrder>& order) {
  // The orders may have moved up since the tap, so the slot is the one that shows it now.
  const auto shown = std::ranges::find(_orderedSlotDataPlaceholders, order, &ProductOrderContainer::Value);
  // If no container holds the order any more, there is no slot to animate and a refresh brings the
  // row up to date.
  if (shown == _orderedSlotDataPlaceholders.end()) return RefreshSlotsData(true);
  // Starts before the container is emptied. A container may have no visual at the moment, and then
  // the clip is left out.
  if (const auto slot = _orderedSlotsLayout->VisualOf(*shown)) slot->AnimateCancel();
  Vacate(_orderedSlotDataPlaceholders, *shown);
}

void FactoryPopupBehaviour::OnProductCollectClicked(ProductSlotBehaviour& slot) {
  auto* finishedSlot = dynamic_cast<FinishedSlotBehaviour*>(&slot);
  const Shared<ProductOrder> order = slot.Order();
  if (finishedSlot == nullptr || !order) return;
  // When the product doesn't fit, no command is sent and the order keeps its slot.
  if (!Context()->GetModel<IWarehouseModel>()->CanAdd(order->Product)) {
    Context()->ArticleAnimatorManager->ShowWarehouseFullWarning();
    return finishedSlot->AnimateWarehouseFull();
  }
  // Taken before the command, which names the product by its place in the factory's list.
  const std::int32_t index = _factory->GetProductIndex(order);
  Log::Debug(fmt::format("OnProductCollectClicked productIndex: {}", index));
  if (Context()->ProcessCommand(CollectProductInput{_factory->Id(), index})) OnProductCollectConfirmed(*finishedSlot);
}

void FactoryPopupBehaviour::OnProductCollectConfirmed(FinishedSlotBehaviour& slot) {
  // The product has to be read here, since Vacate below empties the container and with it
  // slot.Order().
  Context()->ArticleAnimatorManager->AnimateCollect(slot.Order()->Product, 0.5f);
  slot.AnimateCollect();
  Vacate(_finishedSlotDataPlaceholders, slot.Container());
}

// Takes the container by value: callers pass an element of the list or a slot's own member, and
// the copy stays the same through the rotation. If A, B and C hold 1, 2 and 3 and B is vacated,
// the row becomes A, C, B with 1, 3 and null, so A and C keep their orders.
void FactoryPopupBehaviour::Vacate(Placeholders& placeholders, Shared<ProductOrderContainer> container) {
  container->Assign(nullptr);  // at once: the refresh is skipped while an order falls
  ResetPlaceholderAsLast(placeholders, container);
  RefreshSlotsData(true);
}
