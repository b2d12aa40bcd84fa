/*
 * Runs the scrolling shop: it picks the categories to show, lays out their sections side by side
 * and makes a button for each. Init scrolls to the category asked for and, a second later, starts
 * to follow the scroll position, which from then on decides which button is highlighted. Taps on
 * buttons end in ScrollTo and change the highlight only through the scrolling they cause.
 * StepAside hides the popup for a while and hands back the means to restore it, whereas OnClose
 * ends the visit and calls the opener's callback.
 */
#include "ui/shop/ShopPopupBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/screens/TutorialManager.h"
#include "backend/tracking/EventTracking.h"
#include "engine/ui/InterfaceTweens.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/values/SpecialArticles.h"
#include "ui/shop/ShopStock.h"
#include "ui/shop/sections/OfferCategoryBehaviour.h"

namespace {

/// The higher priority first.
std::weak_ordering CategoryComparer(const Row<ShopCategoryDefinition>& left, const Row<ShopCategoryDefinition>& right) {
  // The sides are swapped to sort downwards: with 5 on the left and 3 on the right it compares 3
  // with 5, which is less, so the 5 comes first.
  return right->Priority <=> left->Priority;
}

bool CategoryEqualityComparer(const Row<ShopCategoryDefinition>& left, const Row<ShopCategoryDefinition>& right) {
  // Rows are matched by TabId and not by priority, so two categories of equal priority stay
  // distinct.
  return left->TabId == right->TabId;
}

/// The section asks for the next offer when this one is over, so it is shown then, sold out or not.
bool ShowsDailyOffer(const PresentationContext& context) {
  if (ShopStock::NeedsDailyRefresh(context)) return true;
  // The items can be unset, as RefreshDailyOffer leaves them. That counts as nothing to show, and
  // so does a list in which no item is available at its purchase count; a single available item is
  // enough.
  const auto& items = context.GetModel<IShopModel>()->GetDailyOffer()->OfferItems;
  return items && std::ranges::any_of(*items, [&](const Shared<ShopDailyOfferItemSessionData>& item) {
           return context.Definitions().Get<DailyOfferDefinition>(item->DefinitionId)->IsAvailable(item->PurchaseCount);
         });
}

}  // namespace

void ShopPopupBehaviour::Init(std::int32_t category, engine::Delegate<> onClose) {
  // The layout gets its comparers before InitCategories hands it rows to order and match.
  _layoutAnimator.Init(Object(), CategoryComparer, CategoryEqualityComparer);
  InitCategories();
  _onClose = std::move(onClose);
  _openingCategory = category;
  _isShopOpeningScroll = true;
  // ScrollTo gives up when the layout has no rectangle for a section, so the opening scroll waits
  // a tick after the rows were handed over.
  ScheduleOnNextTick<&ShopPopupBehaviour::SelectOpeningCategory>();

  // The sections that the first scroll passes have not been visited.
  _layoutAnimator.ScrollRect()->OnValueChanged.Clear();
  // The opening tween takes 0.4 seconds, so it should be over by then. With a delay shorter than
  // the tween, each section passed would gain and lose the highlight and so count as visited.
  ScheduleOnce<&ShopPopupBehaviour::FollowScrolling>(1.0);
  // During a tutorial this flag is off. ScrollTo does not consult it, as it tweens the content
  // directly.
  _layoutAnimator.ScrollRect()->Horizontal = !Context()->TutorialManager->IsTutorialActive();
}

std::vector<Row<ShopCategoryDefinition>> ShopPopupBehaviour::GetVisibleCategories() {
  auto categories = Context()->Definitions().Get<ShopCategoryDefinition>();
  std::erase_if(categories, [](const Row<ShopCategoryDefinition>& row) {
    const auto category = static_cast<ShopCategory>(row->TabId);
    // Daily and SpecialOffer are the only categories that can drop out; a row of any other
    // category is kept.
    return (category == ShopCategory::Daily && !ShowsDailyOffer(*Context())) ||
           (category == ShopCategory::SpecialOffer && ShopStock::SpecialGroups(*Context()).empty());
  });
  return categories;
}

void ShopPopupBehaviour::InitCategories() {
  const std::vector<Row<ShopCategoryDefinition>> categories = GetVisibleCategories();
  _layoutAnimator.Set(categories);
  // The list is emptied in the same step, so no button that is back in the pool stays in it and
  // the loop below starts from nothing.
  ObjectPool::ReturnInstancesToPool(std::exchange(_categoryButtons, {}), _categoryButtonPrefab);
  for (const auto& category : categories) {
    auto& button = ObjectPool::RetrieveInstanceFromPool(*_categoryButtonsParent, _categoryButtonPrefab);
    button.Init(category, engine::Bind<&ShopPopupBehaviour::SelectCategory>(this));
    _categoryButtons.push_back(&button);
  }
}

Row<ShopCategoryDefinition> ShopPopupBehaviour::Listed(std::int32_t category) const {
  for (const auto& listed : _layoutAnimator) {
    // Null tells the callers that the category has no section at present, either because it was
    // filtered out or because it is unknown.
    if (listed->TabId == category) return listed;
  }
  return nullptr;
}

void ShopPopupBehaviour::SelectCategory(std::int32_t category) {
  // A category that is not on show is ignored, and the scroll stays where it is.
  if (const auto listed = Listed(category)) ScrollTo(listed);
}

void ShopPopupBehaviour::ScrollTo(const Row<ShopCategoryDefinition>& category) {
  const std::optional<engine::Rect> section = _layoutAnimator.TryGetElementRect(category, true);
  if (!section) return;
  const float width = _layoutAnimator.ViewportSize().x;
  // A section that fits is centered, a wider one is shown from its left edge. In a view 1000 wide,
  // a section at 1200 with width 600 has its center at 1500 and wants 1000; with width 1400 it
  // wants 1200.
  const float wanted = section->Width > width ? section->X : section->Center().x - width / 2;
  // The limit at 0 is applied last on purpose: content of 800 in a view of 1000 gives an upper
  // limit of -200, and the result must still be 0.
  const float x = std::max(0.0f, std::min(wanted, _layoutAnimator.ContentSize().x - width));

  engine::ScrollView& view = *_layoutAnimator.ScrollRect();
  // Leftover momentum and an earlier tween would both work against the new one.
  view.StopMovement();
  engine::KillTweens(*view.Content);
  engine::TweenAnchoredPosition(*view.Content, {-x, view.Content->AnchoredPosition().y}, 0.4f).Start();
  // Nothing follows the scroll position yet during the opening scroll, so the button is
  // highlighted here. Later scrolls leave that to OnScroll.
  if (std::exchange(_isShopOpeningScroll, false)) Highlight(category->TabId);
}

void ShopPopupBehaviour::FollowScrolling() {
  _layoutAnimator.ScrollRect()->OnValueChanged.Set(engine::Bind<&ShopPopupBehaviour::OnScroll>(this));
}

void ShopPopupBehaviour::OnScroll(engine::Vector2) {
  // The point is measured along the content: with a view 1000 wide, a share of 0.5 and a scroll
  // position of -800 it lies at 1300.
  const float point =
      _layoutAnimator.ViewportSize().x * _categorySelectionPercentage - _layoutAnimator.ScrollPosition().x;
  for (const auto& category : _layoutAnimator.VisibleElements()) {
    const engine::Rect section = _layoutAnimator.TryGetElementRect(category, false).value();
    // Both edges count, so where two sections touch, the first one in the list wins. If the point
    // falls in a gap, nothing matches and the last highlight stays.
    if (section.X <= point && point <= section.XMax()) return Highlight(category->TabId);
  }
}

void ShopPopupBehaviour::Highlight(std::int32_t category) {
  // Each button is told its state, and SetSelected ignores those that do not change, so just the
  // button that loses the highlight reports a visit.
  for (const auto& button : _categoryButtons) button->SetSelected(button->Category()->TabId == category);
}

void ShopPopupBehaviour::InitCategory(std::int32_t category) {
  const auto listed = Listed(category);
  if (const auto section = listed ? _layoutAnimator.TryGetElementVisual(listed) : nullptr) section->Init(listed);
}

engine::Ref<engine::SceneObject> ShopPopupBehaviour::GetOffer(std::int32_t category, std::int32_t offerId) const {
  const auto listed = Listed(category);
  if (!listed) return {};
  // The cast gives null for a section of another kind and also for one without a visual, so both
  // end as no card.
  const auto* section = dynamic_cast<OfferCategoryBehaviour*>(_layoutAnimator.TryGetElementVisual(listed).get());
  return section != nullptr ? section->GetOffer(offerId) : nullptr;
}

engine::Delegate<> ShopPopupBehaviour::StepAside(std::optional<ShopCategory> toRefill) {
  // Its cards are also shown elsewhere.
  if (!Context()->PopupManager->IsVisible<ShopPopupBehaviour>()) return {};
  const engine::Ref<ShopPopupBehaviour> shop = Context()->PopupManager->Get<ShopPopupBehaviour>();
  if (shop->IsClosing()) return {};
  // It is deactivated rather than closed, so _onClose is kept and the buttons hold their
  // highlight.
  shop->Object().SetActive(false);
  return [shop, toRefill] {
    // Shown again after it has begun to close, it would take no taps and never end.
    if (!shop || shop->IsClosing()) return;
    shop->Object().SetActive(true);
    shop->PlayAnim("PopupOpen");
    if (toRefill) shop->InitCategory(static_cast<std::int32_t>(*toRefill));
  };
}

void ShopPopupBehaviour::OnDispatcherPurchased(const DispatcherPresentationEvents::OnDispatcherPurchased& event) {
  Context()->ArticleAnimatorManager->AnimateCollect({SpecialArticles::ShipPilotVisual, event.GainedCount},
                                                    event.FromPosition);
}

void ShopPopupBehaviour::LateUpdate() {
  // The check comes after the base call, so that it sees a deactivation made in there.
  GamePopupBehaviour::LateUpdate();
  // Once it has closed, its sections must neither refresh offers nor mark them as seen.
  if (!Object().IsActiveSelf()) _layoutAnimator.Clear();
}

void ShopPopupBehaviour::OnClose() {
  for (const auto& button : _categoryButtons) button->SetSelected(false);  // the last one was visited too
  Context()->EventTracking().SendShopClose();
  // The member is emptied before the call, so a callback that runs Init again can store a new
  // delegate without losing it afterwards.
  std::exchange(_onClose, nullptr)();
}
