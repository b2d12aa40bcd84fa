/*
 * Implements the functions built into expressions and finds them by name. A function reads its
 * arguments through the FunctionCall and ends in Give, which stores the result and returns true,
 * or in Fail, which leaves a message and returns false. Problems inside an argument can also throw
 * an ExpressionError, which ends the whole evaluation instead of just reporting a failed call. The
 * argument values belong to the call object, so spans and references to them hold until Evaluate
 * is called again. The message is shared by all functions and must be read before another one
 * fails.
 */
#include "graph/expressions/ExpressionFunctions.h"

#include <cmath>
#include <unordered_map>

#include "engine/core/Random.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "graph/expressions/Expression.h"
#include "graph/utils/TransformExtensions.h"
#include "reflect/ParseNumber.h"

namespace Ostrel {
namespace {

using engine::Color;
using engine::Transform;
using engine::Vector2;
using engine::Vector3;
using Target = engine::Ref<Transform>;
using Rectangle = engine::Ref<engine::RectTransform>;
namespace Random = engine::Random;

bool Fail(std::string message) {
  ExpressionFunctions::errorMessage = std::move(message);
  return false;
}

// Taking a Value lets callers pass floats, vectors and references directly; they convert on the
// way in.
bool Give(FunctionCall& call, Value result) {
  call.SetResult(std::move(result));
  return true;
}

/// Any number, a truth value, a text with a number in it, and nothing as 0.
float ToFloat(const Value& value) {
  if (const auto number = value.AsNumber()) return static_cast<float>(*number);
  if (const auto truth = value.As<bool>()) return *truth ? 1.0f : 0.0f;
  if (!value.HasValue()) return 0;
  if (const std::string* text = value.AsText()) {
    // A text that does not parse goes on to the throw, so it never passes silently as 0.
    if (const std::optional<float> number = reflect::ParseNumber<float>(*text)) return *number;
  }
  throw ExpressionError("\"" + value.ToText() + "\" is no number");
}

/// The name of its type; a value is needed here.
std::string TypeName(const Value& value) {
  // Several functions call this while building their Fail message. With an empty argument the
  // throw wins, and the user reads that a value is missing.
  if (value.GetType() == nullptr) throw ExpressionError("A value is missing");
  return NameOf(*value.GetType());
}

std::optional<Target> ToTarget(const Value& value) {
  // Empty values are sorted out first, so one test in the callers covers both a missing and a
  // wrongly typed transform.
  if (!value.HasValue()) return std::nullopt;
  return value.As<Target>();
}

bool FromToRect(FunctionCall& call) {
  if (call.Count() == 2) {
    const auto rects = call.Evaluate();
    // Falling back to nullptr folds a wrong type and a null reference into the single check below.
    const auto from = rects[0].As<Rectangle>().value_or(nullptr);
    const auto to = rects[1].As<Rectangle>().value_or(nullptr);
    if (from && to) return Give(call, RectTransformExtensions::FromToRectTransform(*from, *to));
  }
  return Fail("Invalid parameters in FromToRect function.");
}

bool GetSiblingIndex(FunctionCall& call) {
  // The count is tested before the first argument is read, since indexing an empty span is
  // undefined.
  const auto target = call.Count() == 1 ? ToTarget(call.Evaluate()[0]) : std::nullopt;
  if (!target) return Fail("Invalid parameters in GetChildIndex function.");
  return Give(call, (*target)->Object().SiblingIndex());
}

bool GetChild(FunctionCall& call) {
  if (call.Count() == 2) {
    const auto arguments = call.Evaluate();
    const auto target = ToTarget(arguments[0]);
    // The name points into the argument values, which the call keeps alive while Find runs.
    if (const std::string* name = arguments[1].AsText(); target && name != nullptr) {
      // Whatever Find gives counts as success; only wrong arguments fail here.
      return Give(call, TransformExtensions::Find(*target, *name));
    }
  }
  return Fail("Invalid parameters in GetChild function.");
}

bool GetParent(FunctionCall& call) {
  const auto target = call.Count() == 1 ? ToTarget(call.Evaluate()[0]) : std::nullopt;
  if (!target) return Fail("Invalid parameters in GetParent function.");
  engine::SceneObject* parent = (*target)->Object().Parent();
  // A root object has no parent. That is a valid answer, so the call succeeds with an empty value.
  return Give(call, parent == nullptr ? Value() : Value(&parent->GetTransform()));
}

bool GetChildAt(FunctionCall& call) {
  if (call.Count() != 2) return Fail("Invalid parameters in GetChildAt function.");
  const auto arguments = call.Evaluate();
  const auto target = ToTarget(arguments[0]);
  const auto index = arguments[1].As<std::int32_t>();
  if (!target || !index) return Fail("Invalid parameters in GetChildAt function.");
  const auto& children = (*target)->Object().Children();
  // With three children the indices 0 to 2 are accepted. The sign is tested first, so the cast to
  // an unsigned size only sees numbers from 0 up.
  if (*index < 0 || static_cast<std::size_t>(*index) >= children.size()) {
    return Fail("Invalid transform or child index in GetChildAt function.");
  }
  return Give(call, &children[static_cast<std::size_t>(*index)]->GetTransform());
}

bool GetSprite(FunctionCall& call) {
  if (call.Count() != 1) return Fail("Invalid number of parameters in GetSprite function.");
  const auto target = ToTarget(call.Evaluate()[0]);
  if (!target) return Fail("Invalid parameters in GetSprite function.");
  // Only the object itself is searched, while GetCanvas also looks through the parents.
  const auto image = (*target)->Object().GetComponent<engine::Image>();
  if (!image) return Fail("Transform has no Image component in GetSprite function.");
  return Give(call, *image->Sprite);
}

bool GetCanvas(FunctionCall& call) {
  const auto target = call.Count() == 1 ? ToTarget(call.Evaluate()[0]) : std::nullopt;
  if (!target) return Fail("Invalid parameters in GetCanvas function.");
  const auto canvas = (*target)->Object().GetComponentInParent<engine::Canvas>();
  if (!canvas) return Fail("Transform or its parents has no Canvas component in GetCanvas function.");
  return Give(call, canvas);
}

bool MakeVector2(FunctionCall& call) {
  if (call.Count() != 2) return Fail("Invalid parameters in Vector2 function.");
  const auto parts = call.Evaluate();
  // The parts go through ToFloat, so truth values and empty ones are accepted: Vector2(true, 3)
  // gives (1, 3).
  return Give(call, Vector2(ToFloat(parts[0]), ToFloat(parts[1])));
}

bool MakeVector3(FunctionCall& call) {
  if (call.Count() != 3) return Fail("Invalid parameters in Vector3 function.");
  const auto parts = call.Evaluate();
  return Give(call, Vector3(ToFloat(parts[0]), ToFloat(parts[1]), ToFloat(parts[2])));
}

bool MakeColor(FunctionCall& call) {
  if (call.Count() != 3 && call.Count() != 4) return Fail("Invalid parameters in Color function.");
  const auto parts = call.Evaluate();
  // Without a fourth argument alpha is 1, so Color(1, 0, 0) is opaque red. The components are not
  // clamped here.
  return Give(call, Color{ToFloat(parts[0]), ToFloat(parts[1]), ToFloat(parts[2]),
                          parts.size() == 4 ? ToFloat(parts[3]) : 1.0f});
}

/// What `combine` gives for two values of these types, nothing when they are others.
template <class Left, class Right, class Combine>
std::optional<Value> Try(std::span<const Value> values, const Combine& combine) {
  // Both places are read unchecked, so callers must have made sure that there are two values.
  const auto left = values[0].As<Left>();
  const auto right = values[1].As<Right>();
  return left && right ? std::optional<Value>(combine(*left, *right)) : std::nullopt;
}

bool Add(FunctionCall& call) {
  if (call.Count() != 2) return Fail("Invalid parameters in Add function.");
  const auto values = call.Evaluate();
  const auto add = [](const auto& left, const auto& right) { return left + right; };
  // Each attempt runs only while there is no sum yet. Two vectors of different size match neither
  // pair and fail, and so do plain numbers, which have the + operator.
  std::optional<Value> sum = Try<Vector2, Vector2>(values, add);
  if (!sum) sum = Try<Vector3, Vector3>(values, add);
  if (sum) return Give(call, *std::move(sum));
  return Fail("Add function not implemented for parameters " + TypeName(values[0]) + " and " + TypeName(values[1]));
}

bool Mul(FunctionCall& call) {
  if (call.Count() != 2) return Fail("Invalid parameters in Mul function.");
  const auto values = call.Evaluate();
  const auto multiply = [](const auto& left, const auto& right) { return left * right; };
  // The factor may stand on either side. Two vectors are multiplied component by component: (2, 3)
  // and (4, 5) give (8, 15).
  std::optional<Value> product = Try<Vector2, float>(values, multiply);
  if (!product) product = Try<float, Vector2>(values, multiply);
  if (!product) product = Try<Vector2, Vector2>(values, multiply);
  if (!product) product = Try<Vector3, float>(values, multiply);
  if (!product) product = Try<float, Vector3>(values, multiply);
  if (!product) product = Try<Vector3, Vector3>(values, multiply);
  if (product) return Give(call, *std::move(product));
  return Fail("Mul function not implemented for parameters " + TypeName(values[0]) + " and " + TypeName(values[1]));
}

template <class Vector>
std::optional<Value> TryScale(std::span<const Value> values) {
  const auto multiply = [](const auto& vector, const auto& factor) { return vector * factor; };
  // AsNumber also accepts enumerators, which are not meant as factors here, so their kind is
  // excluded. The type is read only once a number was found, hence it is not null.
  if (const auto number = values[1].AsNumber(); number && values[1].GetType()->Kind != reflect::Kind::Enum) {
    // The first value is dereferenced unchecked: Scale calls this only after seeing that it is a
    // Vector. Scaling (1, 2) by 3 gives (3, 6).
    return *values[0].As<Vector>() * static_cast<float>(*number);
  }
  return Try<Vector, Vector>(values, multiply);
}

bool Scale(FunctionCall& call) {
  if (call.Count() != 2) return Fail("Invalid parameters in Scale function.");
  const auto values = call.Evaluate();
  std::optional<Value> scaled;
  // The first argument alone picks the branch. A second one that does not fit fails there, without
  // trying the other vector size.
  if (values[0].As<Vector2>()) {
    scaled = TryScale<Vector2>(values);
    if (!scaled) return Fail("Invalid second parameter in Scale function.");
  } else if (values[0].As<Vector3>()) {
    scaled = TryScale<Vector3>(values);
    if (!scaled) return Fail("Invalid second parameter of type " + TypeName(values[1]) + " for Scale function.");
  } else {
    return Fail("Scale function for types " + TypeName(values[0]) + ", " + TypeName(values[1]) +
                " is not implemented.");
  }
  return Give(call, *std::move(scaled));
}

bool RandomF(FunctionCall& call) {
  if (call.Count() != 0 && call.Count() != 2) return Fail("Invalid parameters in RandomF function");
  const auto bounds = call.Evaluate();
  // Without arguments the span is empty and the range is 0 to 1. The cached tree holds no drawn
  // number, so each evaluation draws again.
  return Give(call, bounds.empty() ? Random::Range(0.0f, 1.0f) : Random::Range(ToFloat(bounds[0]), ToFloat(bounds[1])));
}

Vector2 Normalized(Vector2 vector) {
  const float length = glm::length(vector);
  // Vectors this short count as zero; dividing by a zero length would give NaN.
  return length > 1e-5f ? vector / length : Vector2(0);
}

/// One draw for each component: between 0 and 1, between the same two bounds, or between two of its own.
template <class Vector>
Vector RandomVector(std::span<const Value> bounds) {
  Vector drawn(0);
  for (int i = 0; i < Vector::length(); ++i) {
    // With more than two bounds, component i uses the pair at 2i and 2i + 1: for (0, 1, 5, 6) x
    // lies between 0 and 1 and y between 5 and 6. With two bounds the index stays 0. The callers
    // check the count, so no pair is read past the end.
    const std::size_t first = bounds.size() > 2 ? static_cast<std::size_t>(i) * 2 : 0;
    drawn[i] =
        bounds.empty() ? Random::Range(0.0f, 1.0f) : Random::Range(ToFloat(bounds[first]), ToFloat(bounds[first + 1]));
  }
  return drawn;
}

bool RandomV2(FunctionCall& call) {
  const std::size_t count = call.Count();
  if (count != 0 && count != 2 && count != 4) return Fail("Invalid parameters in RandomV2 function");
  const Vector2 drawn = RandomVector<Vector2>(call.Evaluate());
  // Without arguments the result is a direction. Both components are drawn between 0 and 1, so it
  // never points to the negative side of an axis.
  return Give(call, count == 0 ? Normalized(drawn) : drawn);
}

bool RandomV3(FunctionCall& call) {
  const std::size_t count = call.Count();
  if (count != 0 && count != 2 && count != 6) return Fail("Invalid parameters in RandomV3 function");
  // Unlike in RandomV2, a draw without arguments is not brought to length 1.
  return Give(call, RandomVector<Vector3>(call.Evaluate()));
}

/// Scaled by one radius or by one for each axis.
Vector2 OnRadius(Vector2 point, std::span<const Value> radii) {
  // This has to come first, since front and back are undefined on an empty span.
  if (radii.empty()) return point;
  // With a single radius front and back are the same element, which gives a circle; with two, the
  // first scales x and the second y.
  return point * Vector2(ToFloat(radii.front()), ToFloat(radii.back()));
}

bool RandomInsideCircle(FunctionCall& call) {
  if (call.Count() > 2) return Fail("Invalid parameters in RandomInsideCircle function");
  // The radii are evaluated before the point is drawn, so random calls among them use up their
  // numbers first.
  const auto radii = call.Evaluate();
  return Give(call, OnRadius(Random::InsideUnitCircle(), radii));
}

bool RandomOnCircle(FunctionCall& call) {
  if (call.Count() > 2) return Fail("Invalid parameters in RandomOnCircle function");
  const auto radii = call.Evaluate();
  const Vector2 point = Random::InsideUnitCircle();
  // Normalizing moves a point from inside the circle to its edge: (0.3, 0.4) has length 0.5 and
  // becomes (0.6, 0.8). Radii of 10 and 5 then make it (6, 4).
  return Give(call, OnRadius(point == Vector2(0) ? Vector2(1) : Normalized(point), radii));
}

bool Magnitude(FunctionCall& call) {
  if (call.Count() != 1) return Fail("Invalid parameters in Magnitude function.");
  // The reference stays valid because the value lives in the call, not in the temporary span.
  const Value& value = call.Evaluate()[0];
  if (const auto vector = value.As<Vector2>()) return Give(call, glm::length(*vector));
  if (const auto vector = value.As<Vector3>()) return Give(call, glm::length(*vector));
  return Fail("Magnitude function for type " + TypeName(value) + " is not implemented.");
}

bool Normalize(FunctionCall& call) {
  if (call.Count() != 1) return Fail("Invalid parameters in Normalize function.");
  const Value& value = call.Evaluate()[0];
  if (const auto vector = value.As<Vector2>()) return Give(call, Normalized(*vector));
  if (const auto vector = value.As<Vector3>()) {
    const float length = glm::length(*vector);
    // The same limit as in Normalized, which takes two components only.
    return Give(call, length > 1e-5f ? *vector / length : Vector3(0));
  }
  return Fail("Normalize function for type " + TypeName(value) + " is not implemented");
}

// Changes the sign; it is no reciprocal, so 4 becomes -4.
bool Inverse(FunctionCall& call) {
  if (call.Count() != 1) return Fail("Invalid parameters in Inverse function.");
  const Value& value = call.Evaluate()[0];
  if (const auto number = value.As<std::int32_t>()) {
    // Negating as unsigned avoids signed overflow, which is undefined. The smallest int,
    // -2147483648, comes back unchanged.
    return Give(call, static_cast<std::int32_t>(0u - static_cast<std::uint32_t>(*number)));
  }
  if (const auto number = value.As<float>()) return Give(call, -*number);
  // A double is narrowed, so the result is a float like in the case above.
  if (const auto number = value.As<double>()) return Give(call, -static_cast<float>(*number));
  if (const auto vector = value.As<Vector2>()) return Give(call, -*vector);
  if (const auto vector = value.As<Vector3>()) return Give(call, -*vector);
  return Fail("Invalid parameters in Inverse function.");
}

bool Ceil(FunctionCall& call) {
  // The arguments are evaluated before they are counted, so a failure inside one is reported ahead
  // of a wrong count.
  const auto values = call.Evaluate();
  if (values.size() != 1) return Fail("Invalid parameters in Ceil function.");
  const reflect::Type* type = values[0].GetType();
  // Whole numbers are refused too, not passed through.
  if (type == nullptr || type->Kind != reflect::Kind::Real) {
    return Fail("Ceil function for type " + TypeName(values[0]) + " is not implemented.");
  }
  const float whole = std::ceil(ToFloat(values[0]));
  // The cast below is undefined outside 32 bits. The negated comparison catches NaN as well.
  // Within range, 2.1 gives 3 and -2.1 gives -2.
  if (!(std::abs(whole) < 0x1p31f)) throw ExpressionError("The number is too large for Ceil");
  return Give(call, static_cast<std::int32_t>(whole));
}

bool ScreenToLocal(FunctionCall& call) {
  if (call.Count() != 2) return Fail("Invalid parameters in ScreenToLocal function.");
  const auto values = call.Evaluate();
  const auto rect = values[0].As<Rectangle>().value_or(nullptr);
  const auto screen = values[1].As<Vector2>();
  // A null rectangle of the right type also misses this and ends in the message below.
  if (rect && screen) return Give(call, RectTransformExtensions::ScreenToLocal(*rect, *screen));
  return Fail("ScreenToLocal function for types " + TypeName(values[0]) + ", " + TypeName(values[1]) +
              " is not implemented.");
}

bool String(FunctionCall& call) {
  if (call.Count() != 1) {
    return Fail("Invalid number of parameters in String function " + std::to_string(call.Count()));
  }
  const Value& value = call.Evaluate()[0];
  // An empty value is an error here and does not become an empty text.
  if (!value.HasValue()) throw ExpressionError("String has nothing to write");
  return Give(call, value.ToText());
}

bool If(FunctionCall& call) {
  if (call.Count() != 3) return Fail("Invalid number of parameters in If function " + std::to_string(call.Count()));
  // All three arguments are evaluated before the choice, unlike with the ? : operator. A failure
  // in the branch not taken still ends the evaluation.
  const auto values = call.Evaluate();
  const auto condition = values[0].As<bool>();
  if (!condition) throw ExpressionError("The condition of If is no bool");
  return Give(call, *condition ? values[1] : values[2]);
}

}  // namespace

ExpressionFunction ExpressionFunctions::Find(std::string_view name) {
  // Built on the first call and kept from then on. The keys are views onto string literals, which
  // live as long as the program. Names match exactly, capitals included.
  static const std::unordered_map<std::string_view, ExpressionFunction> functions{
      {"FromToRect", FromToRect},
      {"GetSiblingIndex", GetSiblingIndex},
      {"GetChild", GetChild},
      {"GetParent", GetParent},
      {"GetChildAt", GetChildAt},
      {"GetSprite", GetSprite},
      {"GetCanvas", GetCanvas},
      {"Vector2", MakeVector2},
      {"Vector3", MakeVector3},
      {"Color", MakeColor},
      {"Add", Add},
      {"Mul", Mul},
      {"RandomF", RandomF},
      {"RandomV2", RandomV2},
      {"RandomInsideCircle", RandomInsideCircle},
      {"RandomOnCircle", RandomOnCircle},
      {"RandomV3", RandomV3},
      {"Magnitude", Magnitude},
      {"Normalize", Normalize},
      {"Inverse", Inverse},
      {"Ceil", Ceil},
      {"ScreenToLocal", ScreenToLocal},
      {"Scale", Scale},
      {"String", String},
      {"If", If},
  };
  const auto found = functions.find(name);
  // Null tells the caller that the name is not built in, so it can go on to the custom functions.
  return found == functions.end() ? nullptr : found->second;
}

}  // namespace Ostrel
