#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

// For a value in an address: all but letters, digits and "-._~" becomes "%XX".
std::string PercentEncode(std::string_view text);
// The body of a form, "a=1&b=2".
std::string EncodeForm(const std::vector<std::pair<std::string, std::string>>& fields);

// Empty for a text that is no absolute address.
std::string HostOf(const std::string& address);
// Whether a secret may travel there: over https, or over http to 127.0.0.1.
bool IsPrivateWay(const std::string& address);

}  // namespace Engine
