#include "engine/core/Ref.h"

#include <atomic>

namespace engine {
namespace {
std::atomic<PlaceFinder> findPlace = nullptr;
}

NullReference::NullReference(const std::string& type, const std::string& place)
    : std::runtime_error("Reference to " + type + " is empty or gone" + place) {}

void ThrowNullReference(const std::type_info& type, const void* reference) {
  const PlaceFinder find = reference == nullptr ? nullptr : findPlace.load();
  throw NullReference(reflect::NameOf(type), find == nullptr ? "" : find(reference));
}

void SetPlaceFinder(PlaceFinder finder) { findPlace = finder; }

Lived::Lived() : _life(std::make_shared<char>(), this) {}
Lived::~Lived() = default;
std::weak_ptr<void> Lived::GetLife() const { return _life; }

Life::Life() = default;
Life::Life(std::weak_ptr<void> life) : _life(std::move(life)) {}
Life::Life(const Lived* lived) {
  if (lived != nullptr) _life = lived->GetLife();
}
Life::Life(const Life& other) = default;
Life::Life(Life&& other) noexcept = default;
Life& Life::operator=(const Life& other) = default;
Life& Life::operator=(Life&& other) noexcept = default;
Life::~Life() = default;
const Lived* Life::Owner() const { return static_cast<const Lived*>(_life.lock().get()); }

}  // namespace engine
