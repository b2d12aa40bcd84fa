/*
 * Draws two kinds of article tile. The required article keeps its need from Init and redraws
 * itself whenever the warehouse reports a change of that article. The warehouse tile has no such
 * event and shows new stock only when Init or Refresh is called. A tap on either leads to a popup:
 * an explanation, the city plans tooltip, or the popup that sells.
 */
#include "ui/popups/common/ArticleTiles.h"

#include "app/managers/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/ArticleTypeDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/popups/common/ArticlePopups.h"
#include "utils/colors/ColorUtils.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/text/DebugId.h"

void RequiredArticleElementBehaviour::Init(const ArticleVO& requiredArticle, bool showArticleInfo) {
  // Kept before the event is registered, because the handler compares ids with it.
  _requiredArticle = requiredArticle;
  Object().SetActive(true);
  RegisterEvent<&RequiredArticleElementBehaviour::OnArticleChanged>();
  // A button set beforehand wins; otherwise the one on this object is looked up and kept for later
  // calls.
  if (!MainButton) MainButton = GetComponent<engine::Button>();
  GameObjectUtils::SetOnClickListener(MainButton,
                                      engine::Bind<&RequiredArticleElementBehaviour::ShowArticleInfo>(this));
  // The click stays bound in both cases. What switches it off is that the graphics under the
  // button no longer take touches.
  for (const engine::Ref<engine::Graphic>& part : MainButton->Object().GetComponentsInChildren<engine::Graphic>(true))
    part->TakesTouches = showArticleInfo;
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(requiredArticle.Id);
  UpdateUiElements();
}

void RequiredArticleElementBehaviour::UpdateUiElements() {
  const std::int32_t stock = Context()->GetModel<IWarehouseModel>()->GetAmount(_requiredArticle.Id);
  const bool isEnough = stock >= _requiredArticle.Amount;
  // Having enough shows the tick and the ticked colour only if the tick is wanted; the text below
  // goes by the stock alone.
  const bool showsTick = isEnough && showTickWhenReady;
  TickImage->Object().SetActive(showsTick);
  ArticleImage->Color = showsTick ? TickedColor : RegularColor;
  // For a need of 5, stock 7 gives "7 / 5". Stock 3 gives the same form with the 3 in the missing
  // colour, and the closing tag ends the colour before the slash.
  ProgressText->Value = isEnough ? fmt::format("{} / {}", stock, _requiredArticle.Amount)
                                 : fmt::format("{}{}</color> / {}", ColorUtils::ToRichTextTag(MissingColor), stock,
                                               _requiredArticle.Amount);
}

void RequiredArticleElementBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& event) {
  // The event comes for other articles too, and those do not change this tile.
  if (event.ArticleId == _requiredArticle.Id) UpdateUiElements();
}

void RequiredArticleElementBehaviour::ShowArticleInfo() {
  // City plans have a tooltip of their own, which needs Init after opening to get its text.
  if (!SpecialArticlesHelper::IsCityPlan(_requiredArticle.Id))
    return ArticleInfoPopupBehaviour::Open(_requiredArticle.Id);
  Context()->PopupManager->Open<CityPlansTooltipBehaviour>()->Init();
}

void ArticleBehaviour::Awake() {
  GameObjectUtils::SetOnClickListener(SelfButton, engine::Bind<&ArticleBehaviour::OnClick>(this));
}

void ArticleBehaviour::Init(const ArticleData* articleData, bool readOnlyArticle) {
  // Null data marks an empty place. Otherwise only the definition is kept, and Refresh asks the
  // warehouse for the amount.
  _article = articleData != nullptr ? articleData->Definition : nullptr;
  _readOnlyArticle = readOnlyArticle;
  EmptyArticle->SetActive(!_article);
  NormalArticle->SetActive(static_cast<bool>(_article));
  Refresh();
}

void ArticleBehaviour::Refresh() {
  // An empty place keeps its old name and image, which do not matter while NormalArticle is
  // inactive.
  if (!_article) return;
  ArticleName->Value = LocalizationProvider::Translate(_article->LocaKey);
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*ArticleName, _article->Id);
  ArticleValue->Value = std::to_string(Context()->GetModel<IWarehouseModel>()->GetAmount(_article->Id));
  Image->Sprite = Context()->AssetManager->GetArticleSprite(_article->Id);
  if (const auto type = Context()->Definitions().GetArticleTypeDefinition(_article->Type, _article->EventId))
    Background->Color = type->UiBackgroundColor();
}

void ArticleBehaviour::OnClick() {
  if (!_article) return;
  // A read-only tile passes the id to the explaining popup; the other passes the row itself to the
  // popup that sells.
  if (_readOnlyArticle) return ArticleInfoPopupBehaviour::Open(_article->Id);
  Context()->PopupManager->Open<ArticlePopupBehaviour>({_article});
}
