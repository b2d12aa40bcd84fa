#pragma once
#include <memory>
#include <type_traits>
#include <utility>

namespace reflect {

/// A callable passed down a call: no allocation, must not be kept.
template <class Signature>
class FunctionRef;

template <class Result, class... Arguments>
class FunctionRef<Result(Arguments...)> {
 public:
  template <class Callable>
  requires(!std::is_same_v<std::remove_cvref_t<Callable>, FunctionRef>)
      FunctionRef(Callable&& callable)  // NOLINT: meant to convert
      : _callable(const_cast<void*>(static_cast<const void*>(std::addressof(callable)))),
        _call([](void* target, Arguments... arguments) -> Result {
          return (*static_cast<std::remove_reference_t<Callable>*>(target))(std::forward<Arguments>(arguments)...);
        }) {}

  Result operator()(Arguments... arguments) const { return _call(_callable, std::forward<Arguments>(arguments)...); }

 private:
  void* _callable;
  Result (*_call)(void*, Arguments...);
};

}  // namespace reflect
