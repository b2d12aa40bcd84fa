/*
 * Fills the marked fields of a record through reflection. Registration comes first, because it
 * decides which type a section is read into; filling then matches sections to marks by name and
 * copies the values.
 */
#include "backend/initial-data/InitialDataParser.h"

#include <algorithm>

#include "framework/logging/Log.h"

void RegisterMarkedFields(std::span<const InitialDataAttribute> marks, const reflect::Type& holderType) {
  for (const InitialDataAttribute& mark : marks) {
    // Each mark must name an existing field, since the result of FindField is used unchecked.
    InitialDataConverter::Add(std::string(mark.EnvelopeTypeName), holderType.FindField(mark.Field)->Type());
  }
}

void FillMarkedFields(std::span<const InitialDataAttribute> marks, const reflect::Type& holderType, void* holder,
                      const InitialDataResponse& response) {
  for (const InitialDataEnvelope& envelope : response.Data) {
    const auto mark = std::ranges::find(marks, envelope.Type, &InitialDataAttribute::EnvelopeTypeName);
    if (mark == marks.end()) {
      Log::Warning("Detected unknown envelope '" + envelope.Type + "'!");
      continue;
    }
    const reflect::Field& field = *holderType.FindField(mark->Field);
    const reflect::Type& type = field.Type();
    // Differs when the name was registered with another type, for instance by a second holder.
    if (envelope.InitialData && *envelope.InitialData.GetType() != type) {
      Log::Error("Cannot convert envelope '" + envelope.Type + "' to field type " + type.Name + "!");
      continue;
    }
    // A section without data resets its field to a fresh value, while a field whose section is
    // absent keeps what it had.
    type.Assign(field.Address(holder), envelope.InitialData ? envelope.InitialData.Data() : type.Create().get());
  }
}
