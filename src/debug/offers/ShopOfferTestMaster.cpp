/*
 * Start reads the offers and FillList makes a button for each, spread over frames. A click goes to
 * SelectButton, which loads the card's template, builds a group through ShopOfferCreator and
 * passes the chosen pack to the card in SetPackToInstance. The group and the two indexes remember
 * the selection, and ReloadAsset repeats it after a switch of templates or an edit. Edits go into
 * _draft and reach a card only when PackDefinitions puts a copy of it into the next group.
 */
#include "debug/offers/ShopOfferTestMaster.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "debug/offers/ShopOfferCreator.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/TransformExtensions.h"

namespace {

// Setting items keep pointers to these fields, hence the reference to the type's own list.
const std::vector<reflect::Field>& PackColumns() { return reflect::TypeOf<OfferSpecialPackDefinition>().Fields; }

// Copies through text, column by column, so the copy starts without anything the row has unpacked.
// Each column must be of a kind that Read can spell.
Shared<OfferSpecialPackDefinition> CopyOf(const OfferSpecialPackDefinition& pack) {
  const auto copy = MakeShared<OfferSpecialPackDefinition>();
  for (const reflect::Field& column : PackColumns()) {
    ShopOfferSettingItem::Write(column, copy.get(), ShopOfferSettingItem::Read(column, &pack));
  }
  return copy;
}

}  // namespace

void ShopOfferTestMaster::Start() {
  PrefabPathText->Value = " ";
  ABToggle->OnValueChanged.Set(engine::Bind<&ShopOfferTestMaster::OnABChanged>(this));
  _shopOfferDefinitions = Context()->Definitions().Get<OfferSpecialDefinition>();
  StartRoutine(FillList());
}

engine::Routine ShopOfferTestMaster::FillList() {
  constexpr std::size_t ButtonsPerFrame = 100;
  for (std::size_t index = 0; index < _shopOfferDefinitions.size(); ++index) {
    const OfferSpecialDefinition& offer = *_shopOfferDefinitions[index];
    // Buttons are added in the order of the definitions, so a button's place in the list is also
    // its offer's index; SelectButton relies on that.
    TestSceneList(OfferListButtonParent)
        .Add(GenericListButtonPrefab, fmt::format("{}; {}", offer.Id, offer.ShopElement),
             [this, index] { SelectButton(index, 0); });
    // Waits after indexes 0, 100, 200 and so on, so that a long list does not hold up a single
    // frame.
    if (index % ButtonsPerFrame == 0) co_await engine::NextFrame();
  }
}

// Upper and lower case differ here. Titles look like "12; Element", so both the id and the element
// can be searched.
void ShopOfferTestMaster::SearchList(std::string text) {
  TestSceneList(OfferListButtonParent).ShowOnly([&](const std::string& title) {
    return title.find(text) != std::string::npos;
  });
}

void ShopOfferTestMaster::SelectButton(std::size_t offerIndex, std::size_t packIndex) {
  const Row<OfferSpecialDefinition>& definition = _shopOfferDefinitions.at(offerIndex);
  TestSceneList(OfferListButtonParent).SelectOnly(offerIndex);
  TestSceneList(OfferPackListButtonParent).Clear();
  // The last card holds its offer weakly, and lives to the end of the frame.
  for (engine::SceneObject* card : OfferParent->Object().Children()) card->SetActive(false);
  TransformExtensions::DestroyChildren(*OfferParent);

  const std::string path = PathToAsset() + definition->ShopElement;
  const auto prefab = AssetManager::LoadPrefab(path);
  // The checks come before anything is stored: after an error, _group and _offerIndex still belong
  // to the last offer that worked, and a reload returns to it.
  if (!prefab) return ShowError("Can not find '" + path + "' prefab in project.");
  if (definition->OfferSpecialPackIds().empty()) {
    return ShowError(fmt::format("offer_special definition id={} does not contain any packs", definition->Id));
  }
  if (!prefab->GetComponent<ISpecialOffer>()) {
    return ShowError("Prefab '" + path + "' is not a special offer. It can not be initialised in this category.");
  }

  engine::SceneObject& card = engine::Instantiate(*prefab, &OfferParent->Object());
  card.SetActive(true);
  card.GetTransform().SetLocalPosition({0, 0, 0});
  _currentInstance = card.GetComponent<ISpecialOffer>();
  // The group must be kept in a member, because the card does not keep its offer alive.
  _group = ShopOfferCreator::CreateShopOffer(definition, PackDefinitions(), Context()->ServerTime());
  _offerIndex = offerIndex;
  PrefabPathText->Value = path;
  InstantiatePackButtons();
  SetPackToInstance(packIndex);
}

// Replaces the edited pack in this list only; the game data keeps its own row.
std::vector<Row<OfferSpecialPackDefinition>> ShopOfferTestMaster::PackDefinitions() const {
  auto packs = Context()->Definitions().Get<OfferSpecialPackDefinition>();
  for (Row<OfferSpecialPackDefinition>& pack : packs) {
    if (!_draft || pack->Id != _draftId) continue;
    const Shared<OfferSpecialPackDefinition> edited = CopyOf(*_draft);
    // The id is a column like the others and may have been edited. The copy gets the old one back,
    // or the offer would no longer find its pack.
    edited->Id = _draftId;
    pack = edited;
  }
  return packs;
}

void ShopOfferTestMaster::InstantiatePackButtons() {
  std::vector<std::string> labels;
  for (const Shared<SpecialOffer>& offer : _group->SpecialOffers) {
    const std::string name = LocalizationProvider::Translate(offer->Definition->NameLocaKey);
    labels.push_back(fmt::format("{}; {}", offer->DefinitionId(), name));
  }
  TestSceneList(OfferPackListButtonParent)
      .Fill(GenericListButtonPrefab, labels, engine::Bind<&ShopOfferTestMaster::SetPackToInstance>(this));
}

// Also the handler of the pack buttons, whose order is that of the group's offers. Changing packs
// initialises the same card again.
void ShopOfferTestMaster::SetPackToInstance(std::size_t packIndex) {
  _packIndex = packIndex;
  TestSceneList(OfferPackListButtonParent).SelectOnly(packIndex);
  if (_currentInstance) _currentInstance->Init(_group->SpecialOffers.at(packIndex));
}

void ShopOfferTestMaster::OnABChanged(bool isOn) {
  ToggleOff->SetActive(!isOn);
  ToggleOn->SetActive(isOn);
  ReloadAsset();
}

// Does nothing until an offer has been shown once.
void ShopOfferTestMaster::ReloadAsset() {
  if (_group) SelectButton(_offerIndex, _packIndex);
}

void ShopOfferTestMaster::PupulateSettingsList() {
  if (!_group) return ShowError("Select a base offer first!");
  // Starts from the definition that the group was built with. Edits made since the last reload are
  // dropped, and so is the draft of another pack, as there is one draft at a time.
  _draft = CopyOf(*_group->SpecialOffers.at(_packIndex)->Definition);
  // Noted before the settings can change the id.
  _draftId = _draft->Id;
  TransformExtensions::DestroyChildren(*SettingItemParent);
  for (const reflect::Field& column : PackColumns()) {
    // Each item shares ownership of the same draft, so edits of different columns come together in
    // one row.
    GameObjectUtils::InstantiatePrefab(*SettingItemParent, SettingItemPrefab).Init(column, _draft.GetPointer());
  }
}

void ShopOfferTestMaster::ShowError(const std::string& text) {
  TransformExtensions::DestroyChildren(*OfferParent);
  engine::SceneObject& view = engine::Instantiate(*ErrorPrefab, &OfferParent->Object());
  view.GetComponentInChildren<engine::Text>(true)->Value = text;
  view.SetActive(true);
  PrefabPathText->Value = " ";
}
