/*
 * Shows the warehouse in tabs, with a capacity panel for the materials and a level gate before the
 * city tools. Opening the popup wires the tab buttons and selects the materials; SelectTab then
 * switches the panel, the tabs and the button marks together. The parts listen for stock changes
 * while they are enabled, and a tab is filled each time it is shown, which makes up for changes it
 * missed while hidden.
 */
#include "ui/popups/production/CityLoopWarehousePopupBehaviour.h"

#include "framework/logging/Log.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/player/PlayerModel.h"

void WarehouseListenerBehaviour::OnEnable() {
  RegisterEvent<&WarehouseListenerBehaviour::OnWarehouseChanged>();
  RegisterEvent<&WarehouseListenerBehaviour::OnArticleChanged>();
}

void WarehouseListenerBehaviour::OnDisable() {
  UnregisterEvent<&WarehouseListenerBehaviour::OnWarehouseChanged>();
  UnregisterEvent<&WarehouseListenerBehaviour::OnArticleChanged>();
}

void WarehousePopupUpgradePanelBehaviour::SetActive(bool value) {
  Object().SetActive(value);
  if (value) Capacity.Init(*Context());
}

void WarehousePopupTabBehaviourBase::SetActive(bool value) {
  Object().SetActive(value);
  if (value) Fill();
}

void WarehousePopupCityToolsTabBehaviour::Fill() {
  std::vector<std::int32_t> ids = ArticleIds;
  // Both ends count: 100 to 102 adds 100, 101 and 102 behind ArticleIds, and the default of 0 to
  // -1 adds none.
  for (auto id = static_cast<std::int32_t>(ArticleIdInterval.x); id <= static_cast<std::int32_t>(ArticleIdInterval.y);)
    ids.push_back(id++);
  std::vector<ArticleData> tools;
  for (const std::int32_t id : ids) {
    if (const auto tool = GetArticleData(id)) tools.push_back(*tool);
  }
  Grid.FillArticles(std::move(tools), {}, true);
}

std::optional<ArticleData> WarehousePopupCityToolsTabBehaviour::GetArticleData(std::int32_t articleId) const {
  if (const ArticleData* stocked = Context()->GetModel<IWarehouseModel>()->GetArticle(articleId)) return *stocked;
  // An article that is not in stock is still listed, with amount 0.
  if (const auto article = Context()->Definitions().Find<ArticleDefinition>(articleId))
    return ArticleData{articleId, article, 0};
  Log::Error(fmt::format("Can not get definition for article id={}", articleId));
  return std::nullopt;
}

void CityLoopWarehousePopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  InitTabButtons();
  SelectTab(WarehouseTabs::Materials);
}

void CityLoopWarehousePopupBehaviour::InitTabButtons() {
  // Without the setting the level is 0. With a setting of 12 the tools button is hidden at level
  // 11 and appears at 12.
  const std::int32_t toolsLevel = Context()->Definitions().GetGameSettingIntOrDefault(
      GameSettingConst::MODULE_CITY_LOOP, GameSettingConst::CITY_CURRENCY_TAB_LEVEL, 0);
  for (const auto& button : TabButtons) {
    button->SetOnClickHandler(engine::Bind<&CityLoopWarehousePopupBehaviour::SelectTab>(this));
    if (button->TabCategory == WarehouseTabs::CityTools)
      button->Object().SetActive(Context()->GetModel<IPlayerModel>()->Level() >= toolsLevel);
  }
}

void CityLoopWarehousePopupBehaviour::SelectTab(WarehouseTabs selected) {
  UpgradePanel->SetActive(selected == WarehouseTabs::Materials);
  for (const auto& tab : TabBehaviours) tab->SetActive(tab->TabType() == selected);
  for (const auto& button : TabButtons) button->SetSelection(button->TabCategory == selected);
}
