#include "model/definitions/Definitions.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"

DefinitionNotFoundException::DefinitionNotFoundException(const std::type_info& row, std::string_view key)
    : runtime_error(fmt::format("Definition 'Definitions.{}' with key={} not found!", reflect::NameOf(row), key)) {}

DuplicateDefinitionException::DuplicateDefinitionException(const std::type_info& row, std::string_view key)
    : runtime_error(fmt::format("Definition 'Definitions.{}' with key={} is there twice!", reflect::NameOf(row), key)) {
}

const Definitions& DefinitionBase::GetDefinitions() const {
  if (_definitions == nullptr) throw engine::NullReference("Definitions");
  return *_definitions;
}

std::shared_ptr<const Definitions> Definitions::Open(std::string version, const std::filesystem::path& databasePath) {
  return std::make_shared<const Definitions>(Private(), std::move(version), databasePath);
}

Definitions::Definitions(Private, std::string version, const std::filesystem::path& databasePath)
    : Version((Log::Debug("Initializing definitions! version=" + version), std::move(version))), _data(databasePath) {}

std::size_t Definitions::NextPlace() {
  static std::size_t next = 0;
  return next++;
}
