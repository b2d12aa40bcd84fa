/*
 * Adapts four kinds of game data rows to the one IOffer interface that cards and sections work
 * with. OfferOfRow answers from the row where the kinds agree and gives permissive defaults
 * elsewhere; a derived class overrides just what its kind restricts or shows. Price and Reward
 * have no default here, so each of the four classes supplies them. The offers copy little: most
 * answers are read from the row, the daily slot or the shop model at the moment of the call.
 */
#pragma once
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferGemDefinition.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/shop/IOffer.h"
#include "model/shop/ShopModel.h"

// A forward declaration is enough, as the header uses the context only by reference.
class PresentationContext;

/// An offer over a row of the game data: for everybody, at all times and without limit, unless its class says more.
template <class Definition>
class OfferOfRow : public IOffer {
 public:
  // The context is kept by reference and must outlive the offer; the row is moved in and never
  // replaced.
  OfferOfRow(PresentationContext& context, Row<Definition> row, engine::Color color)
      : _context(context), _row(std::move(row)), _color(color) {}

  std::int32_t Id() const override { return _row->Id; }
  std::string NameLocaKey() const override { return _row->LocaKey; }
  std::int32_t Priority() const override { return _row->Priority; }
  // Level 0 puts no level condition on the offer.
  std::int32_t LevelFrom() const override { return 0; }
  // -1 stands for unlimited, not for an error; DailyOffer returns the same value for a row without
  // a limit.
  std::int32_t AvailableCount() const override { return -1; }
  std::string ShopElement() const override { return {}; }
  // Together with MaxValue below this makes a window that is always open. A class may narrow one
  // end alone, as ContainerOffer does with its start.
  DateTime AvailableFrom() const override { return DateTime::MinValue(); }
  DateTime AvailableTo() const override { return DateTime::MaxValue(); }
  std::string SpriteId() const override { return {}; }
  std::string BackgroundSpriteId() const override { return {}; }
  engine::Color BackgroundColor() const override { return _color; }
  // Does nothing by default, so a class whose purchase needs a command has to override it.
  // GemOffer does not, and confirming one has no effect here.
  void OnPurchaseConfirmed(DateTime) override {}
  void OnShowRoulette() override {}

 protected:
  // Open to derived classes, which need the context for commands, models and navigation.
  PresentationContext& _context;
  const Row<Definition> _row;

 private:
  engine::Color _color;
};

// Sells the containers listed in its row. The shop model decides from when it is available, and no
// end is set.
class ContainerOffer : public OfferOfRow<OfferContainerDefinition> {
 public:
  using OfferOfRow::OfferOfRow;

  std::int32_t LevelFrom() const override { return _row->MinPlayerLevel; }
  PriceVO Price() const override;
  RewardVO Reward() const override;
  DateTime AvailableFrom() const override;
  std::string SpriteId() const override;
  /// Several at once; a single one is bought in the roulette.
  void OnPurchaseConfirmed(DateTime purchasedAt) override;
  void OnShowRoulette() override;
};

// Joins a fixed definition row with the player's slot for it. Price, reward and purchases so far
// come from the slot; limit, shop element and background come from the row.
class DailyOffer : public OfferOfRow<DailyOfferDefinition>, public engine::Lived {
 public:
  DailyOffer(PresentationContext& context, Shared<ShopDailyOfferItemSessionData> slot, std::int32_t levelFrom,
             engine::Color color);

  // Passed in by the creator, unlike ContainerOffer, which reads its level from the row.
  std::int32_t LevelFrom() const override { return _levelFrom; }
  std::int32_t AvailableCount() const override;
  std::string ShopElement() const override { return _row->ShopElement; }
  PriceVO Price() const override { return _slot->Price; }
  RewardVO Reward() const override { return _slot->Reward; }
  std::string BackgroundSpriteId() const override { return _row->UiOfferImage; }
  void OnPurchaseConfirmed(DateTime purchasedAt) override;
  void OnShowRoulette() override;

 private:
  void OnDailyOfferPurchased(const ShopModel::OnDailyOfferPurchasedEvent& event);

  // Shared rather than copied, so a change to the slot's purchase count shows in the next
  // AvailableCount.
  Shared<ShopDailyOfferItemSessionData> _slot;
  std::int32_t _levelFrom;
};

// Its price is built from a payment reference, where the container and gold offers take theirs
// from an article price or Price() of the row.
class GemOffer : public OfferOfRow<OfferGemDefinition> {
 public:
  using OfferOfRow::OfferOfRow;

  PriceVO Price() const override { return _row->PaymentReferenceId(); }
  RewardVO Reward() const override { return _row->Reward(); }
  DateTime AvailableFrom() const override { return _row->StartTime; }
  DateTime AvailableTo() const override { return _row->EndTime; }
  std::string SpriteId() const override { return _row->SpriteId; }
};

// The amount of gold is not in the row alone: Reward asks the shop model to calculate it on each
// call.
class GoldOffer : public OfferOfRow<OfferGoldDefinition> {
 public:
  using OfferOfRow::OfferOfRow;

  PriceVO Price() const override { return _row->Price(); }
  RewardVO Reward() const override;
  DateTime AvailableFrom() const override { return _row->AvailableFrom; }
  DateTime AvailableTo() const override { return _row->AvailableTo; }
  std::string SpriteId() const override { return _row->SpriteId; }
  std::string BackgroundSpriteId() const override { return _row->BackgroundSpriteId; }
  void OnPurchaseConfirmed(DateTime purchasedAt) override;
};
