/*
 * Splits a text once and keeps each piece with its numeric readings, so that lookups by position
 * parse nothing.
 */
#include "ectype/EctypeParameters.h"

#include "common/Text.h"

namespace zq {

EctypeParameters::EctypeParameters(const std::string& text, std::string_view separator) : _all(text) {
  for (const std::string& piece : split(text, separator))
    _values.push_back({piece, toNumber(piece).value_or(0), toInteger(piece).value_or(0)});
}

// For "3;4.5", 2 gives "4.5", while 0 and 3 give the static fallback, which outlives the call as a
// returned reference must.
const EctypeParameters::Value& EctypeParameters::at(int n) const {
  static const Value missing{"0", 0, 0};
  return n >= 1 && n <= std::ssize(_values) ? _values[n - 1] : missing;
}

}  // namespace zq
