/*
 * Runs the shop's tabs. Init shows the buttons of tabs that have something to offer and selects
 * the wanted one; SelectCategory removes the cards of the old tab, builds those of the new one and
 * lets FollowOffers set a timer for the earliest end of an offer. When it fires, OnOfferEnded
 * updates buttons and cards and sees to the next timer. _onClose holds the way back and runs on
 * closing. StepAside hides the shop while another popup works and returns an action that ends in
 * ComeBack, valid as long as _visit has not moved on.
 */
#include "ui/shop2019/ShopPopup2019Behaviour.h"

#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/tracking/EventTracking.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

namespace {

constexpr const char* ShopTag = "ShopPopup2019Behaviour";

// Gives null both for an empty entry and for a button without a category component, so callers
// need to test just one result.
engine::Ref<Shop2019CategoryBehaviour> CategoryOf(const engine::Ref<Shop2019CategoryButtonBehaviour>& button) {
  return button ? button->GetComponent<Shop2019CategoryBehaviour>() : nullptr;
}

}  // namespace

void Shop2019CategoryButtonBehaviour::SetSelection(bool selected) {
  TabButtonBase::SetSelection(selected);
  // Sends tabCategory, the one for the badge, and not TabCategory, by which SelectCategory finds
  // the button. The event goes out on each selection, also when the tab was selected already.
  if (selected) TriggerEventAsync(ShopModel::OnShopCategoryVisitedEvent{{}, static_cast<std::int32_t>(tabCategory)});
}

void ShopPopup2019Behaviour::Init(ShopCategoryOrder initialCategory, engine::Delegate<> onClose) {
  // The navigator always gives a way back.
  if (!onClose && Context()->ScreenManager->ActiveScreen() != ScreenEnum::Turntable) {
    Log::Warning("This popup should be opened from ScreenNavigatorManager!");
  }
  ++_visit;
  // Has to come before the selection: SelectCategory reads from the buttons' active state whether
  // a tab may be shown.
  InitCategoryButtons();
  OnCategoryButtonClicked(initialCategory);
  _onClose = std::move(onClose);
}

void ShopPopup2019Behaviour::InitCategoryButtons() {
  for (const auto& button : CategoryButtons) {
    if (!button) {
      Log::Error("There is a null button assigned", ShopTag);
    } else if (const auto category = CategoryOf(button)) {
      button->Object().SetActive(!category->IsEmpty());
      button->SetOnClickHandler(engine::Bind<&ShopPopup2019Behaviour::OnCategoryButtonClicked>(this));
    } else {
      Log::Error("Assigned button does not have Shop2019CategoryBehaviour", ShopTag);
    }
  }
}

void ShopPopup2019Behaviour::OnCategoryButtonClicked(ShopCategoryOrder category) {
  // A click resets the scrollbar even on the selected tab; SelectCategory by itself does so just
  // when the tab changes.
  ContentScrollbar->Value = 1;
  SelectCategory(category);
}

void ShopPopup2019Behaviour::SelectCategory(ShopCategoryOrder category) {
  PopupManager& popups = *Context()->PopupManager;
  if (popups.IsVisible<ShopDetailPopup2019Behaviour>()) popups.Close<ShopDetailPopup2019Behaviour>();
  if (category != GetSelectedCategory()) ContentScrollbar->Value = 1;

  for (const auto& button : CategoryButtons) {
    // A pass of its own, while IsSelected still tells the old tab: its cards go before the new tab
    // makes any, whichever button comes first in the list.
    if (CategoryOf(button) && button->IsSelected()) CategoryOf(button)->UninitializeCategory();
  }
  for (const auto& button : CategoryButtons) {
    if (!CategoryOf(button)) continue;
    const bool isWanted = button->TabCategory == category;
    if (isWanted && !button->Object().IsActive()) {
      // The wanted tab is hidden, so the trains take its place, and the inner call does the rest,
      // including FollowOffers. The comparison keeps a hidden trains tab from calling itself
      // without end.
      if (category != ShopCategoryOrder::Train) SelectCategory(ShopCategoryOrder::Train);
      return;
    }
    button->SetSelection(isWanted);
    if (isWanted) CategoryOf(button)->InitializeCategory();
  }
  FollowOffers();
}

void ShopPopup2019Behaviour::FollowOffers() {
  // MaxValue stands for no end. With groups that end at 12:00 and 15:00 and a card of the open tab
  // that ends at 11:00, the timer is set to 11:00.
  DateTime firstEnd = DateTime::MaxValue();
  for (const auto& group : Context()->GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(Context()->ServerTime()))
    firstEnd = std::min(firstEnd, group->Availability().ExpiresAt);
  if (const auto category = CategoryOf(SelectedButton())) firstEnd = std::min(firstEnd, category->FirstEnd());
  ScheduleOnce<&ShopPopup2019Behaviour::OnOfferEnded>(firstEnd);
}

void ShopPopup2019Behaviour::OnOfferEnded() {
  // A shop that has stepped aside is inactive and ignores the timer; the SelectCategory in
  // ComeBack follows the offers again.
  if (!IsActiveAndEnabled() || IsClosing()) return;
  InitCategoryButtons();
  const auto shown = SelectedButton();
  // The open tab has become empty and its button was hidden just now. SelectCategory sees to the
  // next timer itself, hence the return.
  if (!shown || !shown->Object().IsActive()) return SelectCategory(ShopCategoryOrder::Train);
  CategoryOf(shown)->RemoveEndedOffers();
  FollowOffers();
}

void ShopPopup2019Behaviour::OnClose() {
  Context()->EventTracking().SendShopClose();
  // Emptied before it is called, so that an action set by the way back, for instance by opening
  // the shop again, is kept.
  std::exchange(_onClose, {})();
}

engine::Ref<Shop2019CategoryButtonBehaviour> ShopPopup2019Behaviour::SelectedButton() const {
  const auto found =
      std::ranges::find_if(CategoryButtons, [](const auto& button) { return button && button->IsSelected(); });
  return found == CategoryButtons.end() ? nullptr : *found;
}

ShopCategoryOrder ShopPopup2019Behaviour::GetSelectedCategory() const {
  const auto button = SelectedButton();
  return button ? button->TabCategory : ShopCategoryOrder::Train;
}

engine::Ref<engine::SceneObject> ShopPopup2019Behaviour::FindShopElementById(std::int32_t id) const {
  const auto category = CategoryOf(SelectedButton());
  return category ? category->FindShopElementById(id) : nullptr;
}

engine::Delegate<> ShopPopup2019Behaviour::StepAside(ShopCategoryOrder category) {
  Object().SetActive(false);
  SelectCategory(category);
  // The visit is copied by value. Given out at visit 3, the action works while _visit is 3;
  // opening the shop anew makes it 4, and ComeBack then does nothing.
  return engine::Delegate<>([this, category, visit = _visit] { ComeBack(category, visit); }).OwnedBy(this);
}

void ShopPopup2019Behaviour::ShowOnTurntable(const Shared<SpecialOffer>& offer) {
  SpecialOfferPurchase::TrackActivation(*offer, *Context());
  // StepAside is evaluated as an argument, so the shop is hidden before the navigation to the
  // roulette starts.
  Context()->ScreenNavigatorManager->NavigateToTrainRoulette(offer, StepAside(ShopCategoryOrder::SpecialOffer));
}

void ShopPopup2019Behaviour::ComeBack(ShopCategoryOrder category, std::int32_t visit) {
  if (visit != _visit) return;  // it has been opened anew, over the other popup
  PopupBehaviour::OnOpenPopup({});
  SelectCategory(category);
}
