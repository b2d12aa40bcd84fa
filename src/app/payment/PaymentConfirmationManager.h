#pragma once
#include <optional>
#include <span>

#include "app/presentation/Manager.h"
#include "engine/core/Delegate.h"
#include "engine/time/DateTime.h"
#include "model/values/MissingArticlesVO.h"

/// Stands before everything that spends: it runs the action at once, asks first, offers what is missing for gems, or
/// leads to the shop in its place. It takes nothing itself: the action sends the command.
class PaymentConfirmationManager : public Manager {
 public:
  using Action = engine::Delegate<>;
  /// Translated already; none: the usual question.
  using Question = std::optional<std::string>;

  using Manager::Manager;

  /// Gems are confirmed when the player wants that, or always with `ignoreConfirmationSetting`; gold never.
  void PayForAction(ArticleVO price, Action successAction, const Question& customConfirmationText = {},
                    bool ignoreConfirmationSetting = false);
  /// Only the confirmation, whether the gems are there or not.
  void PayWithGems(std::int32_t gemPrice, Action successAction, const Question& customConfirmationText = {});
  void PayForArticles(const std::optional<MissingArticlesVO>& missingArticles, Action successAction,
                      Action cancelAction = {});
  /// Offers what the stock lacks of the price for gems, and asks anew when that has changed by the answer. The action
  /// hears whether gems are to be taken.
  void PayInArticles(std::span<const ArticleVO> price, engine::Delegate<bool> successAction, Action cancelAction = {});
  /// Nothing happens when the time has passed; the last seconds are free.
  void PayForSpeedUp(DateTime finishTime, std::int32_t priceCoefficient, Action successAction,
                     const Question& customConfirmationText = {});
  void PayForSpeedUp(DateTime finishTime, Action successAction, const Question& customConfirmationText = {}) {
    PayForSpeedUp(finishTime, 1, std::move(successAction), customConfirmationText);
  }
  void PayForTrainSpeedUp(DateTime finishTime, Action successAction, const Question& customConfirmationText = {});

 private:
  // Each gives what is to run in place of the action, and decides that at once.
  Action WrapGemPaymentConfirmation(std::int32_t amount, Action action, const Question& text,
                                    bool ignoreConfirmationSetting);
  Action WrapSpeedUpPaymentConfirmation(DateTime finishTime, std::int32_t priceCoefficient, Action action,
                                        const Question& text);
  /// The action itself when the player has this much gold or gems, else the way to the shop.
  Action WrapNotEnough(ArticleVO price, Action action);

  template <class Properties>
  Action AskFirst(Properties question);
  void OfferShop(ArticleVO price);
  void VisitShop(bool forGems);
};
