#include "engine/core/Ref.h"

namespace engine {

NullReference::NullReference(const std::string& type)
    : std::runtime_error("Reference to " + type + " is empty or gone") {}

void ThrowNullReference(const std::type_info& type) { throw NullReference(reflect::NameOf(type)); }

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
