/*
 * Draws the parts of a pack's card, each module filling its own widgets from the pack definition
 * or the group data. The modules do not call each other, so a card can combine them freely. Show
 * may run again on the same card, so each one sets its widgets anew and pooled icons are returned
 * first. Several parts are optional, and CardParts::Show both switches a part and answers whether
 * it should be filled.
 */
#include "ui/shop/packs/PackDisplayModules.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/shop/cards/CardParts.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "utils/collections/ArrayUtils.h"

void SpecialOfferNameModuleBehaviour::Show() {
  CardParts::SetName(nameText, LocalizationProvider::Translate(PackDefinition().NameLocaKey), PackDefinition().Id);
}

void SpecialOfferImageModuleBehaviour::Show() {
  CardParts::ShowSprite(_backgroundImage, PackDefinition().UiOfferImage);
  CardParts::ShowSprite(_foregroundImage, PackDefinition().UiForegroundImage);
  OfferDisplay::Tint(_coloredImages, PackDefinition().UiBackgroundColor());
}

void SpecialOfferImageModuleBehaviour::OnDisable() {
  // Both the controller and its graph may be missing, so each is tested before the graph is
  // stopped along with the card.
  if (_ostrel && _ostrel->Graph() != nullptr) _ostrel->Graph()->Stop();
}

void SpecialOfferBadgeModuleBehaviour::Show() {
  // Without a text the sprite is not touched either, because the test stops at the first half.
  if (_badgeText && CardParts::ShowSprite(_badgeImage, PackDefinition().UiBadgeSprite)) {
    std::string key = PackDefinition().UiBadgeText;
    // Quotation marks are stripped before the lookup, so a key written as "SALE" with its quotes
    // is looked up as SALE.
    std::erase(key, '"');
    _badgeText->Value = LocalizationProvider::Translate(key);
  }
  if (_eventLogo && _eventShipPanel) ShowEventLogo();
}

void SpecialOfferBadgeModuleBehaviour::ShowEventLogo() {
  const Definitions& definitions = Context()->Definitions();
  const auto train = definitions.Find<TrainDefinition>(OfferGroupData().Metadata().SpecificTrainId);
  // A train id that finds no train gives no event, which hides the panel; the event is read only
  // inside the guarded block.
  const auto event = train ? definitions.Find<EventDefinition>(train->EventId) : nullptr;
  if (CardParts::Show(_eventShipPanel, static_cast<bool>(event))) {
    CardParts::ShowSprite(_eventLogo, event->PresentationData()->HudSpriteId);
  }
}

void SpecialOfferExpirationModuleBehaviour::Show() {
  _countdown->Init(OfferGroupData().Availability().ExpiresAt, LocalizationProvider::Translate("GUI344"));
}

void SpecialOfferRewardModuleBehaviour::Show() {
  _rewards->Init(
      Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(PackDefinition().Reward()).Normalize());
}

void SpecialOfferPrimaryRewardModuleBehaviour::Show() {
  const RewardVO reward =
      Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(PackDefinition().Reward());
  _majorRewardText->Value = reward.IsEmpty() ? "" : std::to_string(reward[0].Amount);
  // Returning here also protects the line below, where begin() + 1 would lie past the end of an
  // empty reward. With amounts 500, 2 and 1 the headline is 500 and the list receives the last two
  // items.
  if (reward.IsEmpty()) return _rewards->Clear();
  _rewards->Init(RewardVO(std::vector(reward.begin() + 1, reward.end())));
}

void SpecialOfferRewardIconsModuleBehaviour::Show() {
  // Without this, icons from an earlier Show would stay beside the new ones.
  _icons.ReturnAll();
  // A copy, because the articles are erased from it and the definition must stay as it is.
  std::vector items(PackDefinition().Reward().begin(), PackDefinition().Reward().end());
  std::erase_if(items, [](const ItemVO& item) { return item.Id == ItemType::Article; });
  const auto kinds = ArrayUtils::GenerateUniqueWithCounts(items, ItemExtensions::IsSameKind, ArrayUtils::Keep::Last);
  // The second row appears from the third kind on. With three kinds, indices 0 and 1 go to the
  // first row and 2 to the second; with exactly two the second row is hidden.
  CardParts::Show(_secondaryIconsParent, kinds.size() > PrimaryIconsMaxCount);
  for (std::size_t index = 0; index < kinds.size(); ++index) {
    const auto& row = index < PrimaryIconsMaxCount ? _primaryIconsParent : _secondaryIconsParent;
    _icons.Take(row, _iconPrefab).Init(kinds[index].Item);
  }
}

void SpecialOfferTrainModuleBehaviour::Show() {
  const Row<ContainerDefinition> container = OfferContents::GetFirstContainer(PackDefinition().Reward(), *Context());
  // This flag is false when there is no container, so the tests that start with it never
  // dereference a null row.
  const bool hasOnlyTrains = container && container->IsTrainOnlyContainer();
  const bool hasArticles = PackDefinition().Reward().HasItems(ItemType::Article);
  CardParts::Show(_uniqueTrainText, hasOnlyTrains && container->HasUniqueTrain());
  // A pack without a container shows the articles part and no badges. A container together with
  // articles shows that part but no region badge, and a container without articles shows the
  // region badge instead.
  CardParts::Show(_articlesParent, !container || hasArticles);
  if (CardParts::Show(_regionBadge, container && !hasArticles)) _regionBadge->Init(*container);
  if (CardParts::Show(_capacityBadge, hasOnlyTrains)) _capacityBadge->Init(*container);
  if (CardParts::Show(_rarityBadge, hasOnlyTrains)) _rarityBadge->Init(*container);
}
