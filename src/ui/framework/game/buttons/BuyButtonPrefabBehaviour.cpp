/*
 * Fills a prefab button with one of three looks: a price in articles, a custom text, or a claim
 * that opens at a given time. The Init methods build a strategy and pass it to Install, which
 * stores it, makes the button interactable and has it drawn. Later redraws come from SetEnabled,
 * from article changes for a price, and from Update for a claim. The strategies share the
 * Interactable flag of ButtonElement, from which they choose sprite, text and colour.
 */
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace NestedPanels {

// Not the global class of the same name, which serves BuyButtonBehaviour. It holds the button by
// reference and so must not be used after the button is gone.
class BuyButtonStrategy : public engine::Lived {
 public:
  BuyButtonStrategy(BuyButtonPrefabBehaviour& button, bool showsPrice) : BuyButton(button) {
    // The button may still look as the previous strategy left it, so price and label are both set,
    // one on and the other off.
    button.Price.SetActive(showsPrice);
    button.CustomLabel->Object().SetActive(!showsPrice);
    // A button may lack this part, so it is tested wherever it is used.
    if (button.NotEnoughPaper) button.NotEnoughPaper->SetEnabled(false);
  }

  virtual void UpdateState() = 0;
  virtual void Update() {}

 protected:
  static PresentationContext& Context() { return *BuyButtonPrefabBehaviour::Context(); }
  bool IsInteractable() const { return BuyButton.ButtonElement->Interactable; }
  // The disabled sprite is the same for all strategies; only the interactable one is theirs to
  // choose.
  void ShowBackground(const engine::Ref<engine::Sprite>& whileInteractable) const {
    BuyButton.Background->Sprite = IsInteractable() ? whileInteractable : BuyButton.DisabledBackground;
  }

  BuyButtonPrefabBehaviour& BuyButton;
};

}  // namespace NestedPanels

namespace {

class BuyButtonArticlesStrategy : public NestedPanels::BuyButtonStrategy {
 public:
  BuyButtonArticlesStrategy(BuyButtonPrefabBehaviour& button, ArticleVO price, engine::Delegate<> onClick)
      : BuyButtonStrategy(button, true), _price(price), _onClickAction(std::move(onClick)) {
    Context().EventAggregator()->Register(engine::Bind<&BuyButtonArticlesStrategy::OnArticleChanged>(this));
    button.Price.Set(Context().AssetManager->GetArticleSprite(price.Id), GameFormatUtils::FormatArticle(price));
    // Here the strategy takes the click itself to check the stock first. The other two looks hand
    // the caller's action straight to the button.
    button.ButtonElement->OnClick.Set(engine::Bind<&BuyButtonArticlesStrategy::OnClick>(this));
  }

  void UpdateState() override {
    ShowBackground(_price.Id == SpecialArticles::Gems ? BuyButton.GemsBackground : BuyButton.DefaultBackground);
    // The missing look is only for an interactable button. A disabled one keeps the disabled
    // colour, whatever the player owns.
    if (IsInteractable() && !HasEnough()) return BuyButton.ShowPriceAsMissing();
    BuyButton.ShowPriceIn(IsInteractable() ? BuyButton.DefaultPriceColor : BuyButton.DisabledPriceColor);
  }

  // When set, a tap runs the action even if the player has too little, and both the hints and the
  // shop are skipped.
  bool IgnoreRedirectToShop = false;

 private:
  bool HasEnough() const { return Context().GetModel<IWarehouseModel>()->HasEnough(_price); }
  // A change of any article redraws the price, not just a change of the one it asks for.
  void OnArticleChanged(const WarehouseModel::OnArticleChanged&) { UpdateState(); }

  void OnClick() {
    if (HasEnough() || IgnoreRedirectToShop) {
      const engine::Delegate<> action = _onClickAction;  // it may replace this strategy
      action();
    } else if (_price.Id == SpecialArticles::Gems) {
      Say("GUI037");
      OpenShop();
    } else if (_price.Id == SpecialArticles::Gold) {
      Say("GUI168");
      OpenShop();
    } else if (_price.Id == SpecialArticles::Keys) {
      // A lack of keys gives a hint but opens no shop. For an article not named in this chain the
      // tap does nothing.
      Say("GUI178");
    }
  }

  static void Say(const char* key) { FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate(key)); }

  void OpenShop() const {
    // OnClick calls this only for gems and gold, so whatever isn't gems is gold. Another article
    // would need its own tab here.
    const auto tab = _price.Id == SpecialArticles::Gems ? ShopCategoryOrder::Gems : ShopCategoryOrder::Gold;
    PopupManager& popups = *Context().PopupManager;
    // A shop that is already visible only switches its category.
    if (!popups.IsVisible<ShopPopup2019Behaviour>()) return Context().ScreenNavigatorManager->NavigateToShop(tab);
    popups.Get<ShopPopup2019Behaviour>()->SelectCategory(tab);
  }

  ArticleVO _price;
  engine::Delegate<> _onClickAction;
};

class BuyButtonTextStrategy : public NestedPanels::BuyButtonStrategy {
 public:
  BuyButtonTextStrategy(BuyButtonPrefabBehaviour& button, engine::Ref<engine::Sprite> background, std::string text)
      : BuyButtonStrategy(button, false), _defaultBackground(std::move(background)), _text(std::move(text)) {}

  void UpdateState() override {
    ShowBackground(_defaultBackground);
    // An empty DisabledText means no override, so the normal text stays while the button is
    // disabled.
    BuyButton.CustomLabel->Value = IsInteractable() || DisabledText.empty() ? _text : DisabledText;
  }

  std::string DisabledText;

 private:
  engine::Ref<engine::Sprite> _defaultBackground;
  std::string _text;
};

class BuyButtonClaimStrategy : public NestedPanels::BuyButtonStrategy {
 public:
  BuyButtonClaimStrategy(BuyButtonPrefabBehaviour& button, DateTime availableAt)
      : BuyButtonStrategy(button, false), _availableAt(availableAt) {}

  void UpdateState() override {
    const DateTime now = Context().ServerTime();
    // The time alone decides here: this overwrites the value that SetEnabled wrote just before it
    // called UpdateState.
    BuyButton.ButtonElement->Interactable = _availableAt <= now;
    ShowBackground(BuyButton.ClaimBackground);
    // The button is ready at exactly _availableAt, so a remaining time that is shown is above
    // zero.
    BuyButton.CustomLabel->Value =
        IsInteractable() ? LocalizationProvider::Translate("GUI040") : FormatExtensions::FormatTime(_availableAt - now);
  }
  void Update() override { UpdateState(); }

 private:
  DateTime _availableAt;
};

}  // namespace

void BuyButtonPrefabBehaviour::Update() {
  // Only the claim strategy overrides Update, because its label changes with the time alone.
  if (_strategy && UpdateState::LowPriorityPrimeUpdate()) _strategy->Update();
}

BuyButtonPrefabBehaviour& BuyButtonPrefabBehaviour::Install(std::shared_ptr<NestedPanels::BuyButtonStrategy> strategy) {
  // Stored first, because SetEnabled draws with whatever strategy the field holds.
  _strategy = std::move(strategy);
  SetEnabled(true);  // it may have been off for what it showed before
  return *this;
}

BuyButtonPrefabBehaviour& BuyButtonPrefabBehaviour::InitBuyWithArticles(ArticleVO price, engine::Delegate<> onClick) {
  // An amount of 0 or the Free article becomes a text button on the claim background, so its tap
  // checks no stock and runs the action directly.
  if (price.Amount == 0 || price.Id == SpecialArticles::Free) {
    return InitBuyWithCustomText(ClaimBackground, GameFormatUtils::FormatArticle(price), std::move(onClick));
  }
  return Install(std::make_shared<BuyButtonArticlesStrategy>(*this, price, std::move(onClick)));
}

BuyButtonPrefabBehaviour& BuyButtonPrefabBehaviour::InitBuyWithCustomText(const engine::Ref<engine::Sprite>& background,
                                                                          const std::string& text,
                                                                          engine::Delegate<> onClick) {
  ButtonElement->OnClick.Set(std::move(onClick));
  return Install(std::make_shared<BuyButtonTextStrategy>(*this, background, text));
}

BuyButtonPrefabBehaviour& BuyButtonPrefabBehaviour::InitClaim(engine::Delegate<> onClick, DateTime availableAt) {
  ButtonElement->OnClick.Set(std::move(onClick));
  return Install(std::make_shared<BuyButtonClaimStrategy>(*this, availableAt));
}

void BuyButtonPrefabBehaviour::ShowPriceIn(engine::Color color) const {
  Price.Text->Color = color;
  // Clears the mark that ShowPriceAsMissing may have set before.
  if (NotEnoughPaper) NotEnoughPaper->SetEnabled(false);
}

void BuyButtonPrefabBehaviour::ShowPriceAsMissing() const {
  Price.Text->Color = NotEnoughPriceColor;
  if (NotEnoughPaper) NotEnoughPaper->SetEnabled(true);
}

void BuyButtonPrefabBehaviour::SetEnabled(bool isEnabled) {
  ButtonElement->Interactable = isEnabled;
  // Before the first Init method there is no strategy, and then only the flag changes.
  if (_strategy) _strategy->UpdateState();
}

// Has no effect on the other looks, nor on a free price, which InitBuyWithArticles turns into a
// text button. Call it after the Init method, since a new strategy starts with false.
void BuyButtonPrefabBehaviour::SetIgnoreRedirectToShop(bool ignore) {
  if (auto* articles = dynamic_cast<BuyButtonArticlesStrategy*>(_strategy.get()))
    articles->IgnoreRedirectToShop = ignore;
}

// Works for text buttons only, free prices included. It too belongs after the Init method, as the
// text is lost with the strategy.
void BuyButtonPrefabBehaviour::OverrideDisabledLabel(const std::string& text) {
  auto* caption = dynamic_cast<BuyButtonTextStrategy*>(_strategy.get());
  if (caption == nullptr) return;
  caption->DisabledText = text;
  // Redrawn at once, so that a button that is already disabled shows the new text.
  caption->UpdateState();
}
