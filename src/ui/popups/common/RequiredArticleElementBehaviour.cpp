/*
 * Shows one needed article as a picture with a "stock / need" text and keeps both current while
 * the warehouse changes. Init stores the article and subscribes to stock changes, and a later
 * change of the same article redraws through UpdateUiElements, where tick, tint and text are
 * decided together. A tap goes to ShowArticleInfo, which picks the popup by the kind of article.
 */
#include "ui/popups/common/RequiredArticleElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "model/articles/ArticleUtils.h"
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"
#include "ui/popups/common/CityPlansTooltipBehaviour.h"
#include "utils/colors/ColorUtils.h"

void RequiredArticleElementBehaviour::Init(const ArticleVO& requiredArticle, bool showArticleInfo) {
  // Stored before the registration and the first redraw, since OnArticleChanged and
  // UpdateUiElements read the id and the amount from this copy.
  _requiredArticle = requiredArticle;
  Object().SetActive(true);
  RegisterEvent<&RequiredArticleElementBehaviour::OnArticleChanged>();
  if (!MainButton) MainButton = GetComponent<engine::Button>();
  MainButton->OnClick.Set(engine::Bind<&RequiredArticleElementBehaviour::ShowArticleInfo>(this));
  // The click handler is set either way; it is the graphics that decide whether a tap can reach
  // it.
  for (const engine::Ref<engine::Graphic>& part : MainButton->Object().GetComponentsInChildren<engine::Graphic>(true))
    part->TakesTouches = showArticleInfo;
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(requiredArticle.Id);
  UpdateUiElements();
  Log::Debug(fmt::format("Article {} {} button created!", requiredArticle.Id, requiredArticle.ToString()));
}

void RequiredArticleElementBehaviour::OnDestroy() { Log::Debug("Article button destroyed!"); }

void RequiredArticleElementBehaviour::UpdateUiElements() {
  const std::int32_t stock = Context()->GetModel<IWarehouseModel>()->GetAmount(_requiredArticle.Id);
  const bool isEnough = stock >= _requiredArticle.Amount;
  const bool showsTick = isEnough && showTickWhenReady;
  TickImage->Object().SetActive(showsTick);
  ArticleImage->Color = showsTick ? TickedColor : RegularColor;
  // Stock equal to the need is enough: 5 of 5 gives a plain "5 / 5", while 3 of 5 puts only the 3
  // in MissingColor.
  ProgressText->Value = isEnough ? fmt::format("{} / {}", stock, _requiredArticle.Amount)
                                 : fmt::format("{}{}</color> / {}", ColorUtils::ToRichTextTag(MissingColor), stock,
                                               _requiredArticle.Amount);
}

void RequiredArticleElementBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& event) {
  if (event.ArticleId == _requiredArticle.Id) UpdateUiElements();
}

void RequiredArticleElementBehaviour::ShowArticleInfo() {
  if (!SpecialArticlesHelper::IsCityPlan(_requiredArticle.Id))
    return ArticleInfoPopupBehaviour::Open(_requiredArticle.Id);
  Context()->PopupManager->Open<CityPlansTooltipBehaviour>()->Init();
}
