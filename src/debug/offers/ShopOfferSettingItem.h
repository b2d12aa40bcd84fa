#pragma once
#include "engine/ui/TextInput.h"

/// Edits one column of a row of the game data, as text.
class ShopOfferSettingItem : public engine::Component {
 public:
  engine::Ref<engine::Text> SettingName;
  engine::Ref<engine::TextInput> SettingValue;

  /// "Name Loca Key" for "NameLocaKey".
  static std::string SplitWords(std::string_view name);
  static std::string Read(const reflect::Field& field, const void* row);
  /// False, and nothing changes, when the text does not fit the column.
  static bool Write(const reflect::Field& field, void* row, const std::string& text);

  void Init(const reflect::Field& field, std::shared_ptr<void> row);

 private:
  void OnEndEdit(std::string text);

  const reflect::Field* _field = nullptr;
  std::shared_ptr<void> _row;

  BOOST_DESCRIBE_CLASS(ShopOfferSettingItem, (), (SettingName, SettingValue), (), ())
};
