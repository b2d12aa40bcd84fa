/*
 * Shows one column of a row as text and writes the edited text back, using the reflected type of
 * the column. Init ties the item to a field and a row; from then on each finished edit goes
 * through Write and, if it fits, through Read again.
 */
#include "debug/offers/ShopOfferSettingItem.h"

#include "utils/text/FormatExtensions.h"

std::string ShopOfferSettingItem::SplitWords(std::string_view name) {
  const auto isLower = [&](std::size_t i) { return i < name.size() && name[i] >= 'a' && name[i] <= 'z'; };
  std::string words;
  for (std::size_t i = 0; i < name.size(); ++i) {
    // A capital starts a word if a small letter stands on either side, so runs of capitals stay
    // whole: "ABTestId" becomes "AB Test Id".
    if (i > 0 && name[i] >= 'A' && name[i] <= 'Z' && (isLower(i - 1) || isLower(i + 1))) words += ' ';
    words += name[i];
  }
  return words;
}

std::string ShopOfferSettingItem::Read(const reflect::Field& field, const void* row) {
  const reflect::Type& type = field.Type();
  const void* value = field.AddressIn(row);
  switch (type.Kind) {
    case reflect::Kind::Integer: return std::to_string(type.Number.GetInteger(value));
    case reflect::Kind::Text: return *static_cast<const std::string*>(value);
    case reflect::Kind::Coded: return type.Code.ToText(value);
    // Lists and other kinds cannot be edited as one text, so a row type with such a column ends
    // here.
    default: throw std::logic_error("The column " + std::string(field.Name) + " has no text");
  }
}

bool ShopOfferSettingItem::Write(const reflect::Field& field, void* row, const std::string& text) {
  const reflect::Type& type = field.Type();
  void* value = field.Address(row);
  if (type.Kind == reflect::Kind::Integer) {
    const std::optional<std::int32_t> number = FormatExtensions::TryParseInt(text);
    // Fails for text that is no number and for a number that the column's type refuses.
    return number && type.Number.SetInteger(value, *number);
  }
  if (type.Kind != reflect::Kind::Text) return type.Kind == reflect::Kind::Coded && type.Code.FromText(text, value);
  *static_cast<std::string*>(value) = text;
  return true;
}

void ShopOfferSettingItem::Init(const reflect::Field& field, std::shared_ptr<void> row) {
  // The field is only pointed to and must outlive the item, while the row is shared and stays
  // alive with it.
  _field = &field;
  _row = std::move(row);
  Object().Name = field.Name;
  Object().SetActive(true);
  SettingName->Value = SplitWords(field.Name) + ":";
  SettingValue->SetTextWithoutNotify(Read(field, _row.get()));
  SettingValue->OnEndEdit.Set(engine::Bind<&ShopOfferSettingItem::OnEndEdit>(this));
}

void ShopOfferSettingItem::OnEndEdit(std::string text) {
  if (!Write(*_field, _row.get(), text)) return Log::Error("'" + text + "' does not fit " + std::string(_field->Name));
  // Shows the value as the row now holds it, without setting off another edit.
  SettingValue->SetTextWithoutNotify(Read(*_field, _row.get()));
}
