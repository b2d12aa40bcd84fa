#pragma once
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/game/buttons/ClaimButtonType.h"

/// None always passes.
using AvailabilityTest = std::function<bool()>;

/// A price in one article. Who has too little is told so; gems are confirmed when the player wants that.
class BuyWithArticlesStrategy : public BuyButtonStrategy {
 public:
  BuyWithArticlesStrategy(PresentationContext& context, ArticleVO price, AvailabilityTest isAvailable = {})
      : BuyButtonStrategy(context), _price(price), _isAvailable(std::move(isAvailable)) {}

  void Init(BuyButtonBehaviour& button) override;
  void OnButtonClick(const Outcome& callback) override;

 private:
  bool IsAvailable() const { return !_isAvailable || _isAvailable(); }
  void UpdateState();
  void OnArticleChanged(const WarehouseModel::OnArticleChanged& event);
  void Confirm(const Outcome& callback);

  ArticleVO _price;
  AvailabilityTest _isAvailable;
};

/// Free, from a time on.
class ClaimStrategy : public BuyButtonStrategy {
 public:
  ClaimStrategy(PresentationContext& context, DateTime availableFrom, ClaimButtonType type = ClaimButtonType::Claim,
                bool showTimer = false)
      : BuyButtonStrategy(context), _availableFrom(availableFrom), _type(type), _showTimer(showTimer) {}

  void Init(BuyButtonBehaviour& button) override;

 private:
  void UpdateState();

  DateTime _availableFrom;
  ClaimButtonType _type;
  bool _showTimer;
};
