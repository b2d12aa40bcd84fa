/*
 * Shows the next step of the permanent dispatcher slots and sells it. Refresh reads the next offer
 * from the dispatcher model, and ShowPrices puts its two prices on the two buttons, keeps them for
 * the click handlers and picks a visual state by which prices the player's level has opened. A
 * click goes through Upgrade, which takes the payment and then sends the upgrade command, guarded
 * by IfUnchanged on the next offer. HasLowPriority stands apart: it needs no card and works from
 * the context alone.
 */
#include "ui/shop2019/dispatchers/Shop2019DispatcherPermanentElementBehaviour.h"

#include <fmt/format.h>

#include "app/presentation/IfUnchanged.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/player/PlayerModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/shop/offers/ShopPayment.h"

using namespace GameSettingConst;

void Shop2019DispatcherPermanentElementBehaviour::Refresh() {
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const auto next = dispatchers->GetNextDispatcherPermanent();
  const std::int32_t current = dispatchers->GetTrainSlotsPermanent();
  // The coloured part is the gain, not the new total: with 3 slots now and 5 in the next offer it
  // reads 3 + 2. Without a next offer the plain number stays.
  CurrentDispatchersCount->Value =
      next ? fmt::format("{} <color=#7FFF19>+ {}", current, next->SlotsCount - current) : std::to_string(current);
  // The card has one button for gems and one for another article, so exactly two prices fit. Any
  // other number is logged and ends in the same state as having no next offer.
  if (next && next->PriceArticles().size() == 2) return ShowPrices(*next);

  if (next) {
    Log::Error("Dispatcher definition contains more or less than 2 price articles! This is incompatible with shop UI!");
  }
  StateMachine->SetState(MaxReached);
  InitNotificationBubble(false);
}

void Shop2019DispatcherPermanentElementBehaviour::ShowPrices(const OfferPermanentDispatcherDefinition& next) {
  using Card = Shop2019DispatcherPermanentElementBehaviour;
  bool gemsOn = false;
  bool articleOn = false;
  for (std::size_t place = 0; place < next.PriceArticles().size(); ++place) {
    const ArticleVO price = next.PriceArticles()[place];
    // The levels run parallel to the prices: the level at a place belongs to the price at that
    // place.
    const std::int32_t unlockLevel = next.UnlockLevels().at(place);
    if (price.Id == SpecialArticles::Gems) {
      // Kept in a field because the click handler takes no arguments and reads the price from
      // there.
      gemPrice = price;
      BuyWithGemsButton->InitBuyWithArticles(price, engine::Bind<&Card::OnBuyWithGemsButtonClicked>(this));
      gemsOn = ShowUnlockLevel(*BuyWithGemsButton, *UnlockAtLevelForGemsText, unlockLevel);
    } else {
      articlePrice = price;
      BuyWithArticlesButton->InitBuyWithArticles(price, engine::Bind<&Card::OnBuyWithArticlesButtonClicked>(this));
      articleOn = ShowUnlockLevel(*BuyWithArticlesButton, *UnlockAtLevelForMaterialsText, unlockLevel);
    }
  }
  // For example, at player level 12, with gems open from 10 and the article from 15, gemsOn is
  // true and articleOn false, so the state is GemON_ArticleOFF.
  const std::string& withGems = articleOn ? GemON_ArticleON : GemON_ArticleOFF;
  const std::string& withoutGems = articleOn ? GemOFF_ArticleON : GemOFF_ArticleOFF;
  StateMachine->SetState(gemsOn ? withGems : withoutGems);
  InitNotificationBubble(gemsOn || articleOn);
}

bool Shop2019DispatcherPermanentElementBehaviour::ShowUnlockLevel(BuyButtonPrefabBehaviour& button,
                                                                  engine::Text& caption, std::int32_t level) {
  // Reaching the level exactly is enough. The caption below is written in both cases, so it is
  // right whichever state is shown.
  const bool isUnlocked = Context()->GetModel<IPlayerModel>()->Level() >= level;
  button.SetEnabled(isUnlocked);
  caption.Value = LocalizationProvider::Translate("GUI078", level);
  return isUnlocked;
}

void Shop2019DispatcherPermanentElementBehaviour::InitNotificationBubble(bool hasOpenPrice) {
  if (!NotificationBubble) return;
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  // The visit is asked for the current player level, so a visit at one level need not silence the
  // bubble at the next.
  NotificationBubble->SetActive(hasOpenPrice &&
                                !Context()->GetModel<IDispatcherModel>()->IsDispatcherPermanentVisitedInShop(level));
}

bool Shop2019DispatcherPermanentElementBehaviour::HasLowPriority(const PresentationContext& context) {
  const auto next = context.GetModel<IDispatcherModel>()->GetNextDispatcherPermanent();
  if (!next) return true;
  const std::int32_t threshold =
      context.Definitions().GetGameSettingIntOrDefault(MODULE_DISPATCHER, DISPATCHER_PRIORITY_LEVEL_THRESHOLD, 10);
  const std::int32_t reach = context.GetModel<IPlayerModel>()->Level() + threshold;
  // True only if each level lies more than the threshold above the player. At level 20 with
  // threshold 10, reach is 30: levels 31 and 35 give true, 30 and 35 give false. An empty list
  // gives true as well.
  return std::ranges::all_of(next->UnlockLevels(), [&](std::int32_t level) { return reach < level; });
}

void Shop2019DispatcherPermanentElementBehaviour::Upgrade(ArticleVO price,
                                                          const engine::Ref<BuyButtonPrefabBehaviour>& button) {
  // Passed as a function and not as a value, so that the next offer can be asked for again later.
  const auto nextLevel = [] { return Context()->GetModel<IDispatcherModel>()->GetNextDispatcherPermanent(); };
  const auto upgrade = IfUnchanged(nextLevel, [=, this] {
    // A false result from the command means no flight.
    if (Context()->ProcessCommand(PermanentDispatcherUpgradeInput{price.Id}))
      StartDispatcherPurchasedAnimation(*button);
  });
  ShopPayment::Pay(*Context(), price, engine::Delegate<>(upgrade).OwnedBy(this));
}
