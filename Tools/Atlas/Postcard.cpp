#include "Tools/Atlas/Postcard.hpp"

#include <fmt/format.h>

namespace Atlas {
namespace {

// Pixels of the world. Zero is the back edge of the road.
constexpr int Width = 772, Above = 221, Below = 130;
constexpr int Shifts[] = {-240, -20, -330, -100, -60};  // of the layers, where most places look best

std::string_view Content(std::string_view svg) {
  size_t begin = svg.find('>', svg.find("<svg")) + 1;
  return svg.substr(begin, svg.rfind("</svg>") - begin);
}

}  // namespace

std::string DrawPostcard(const std::vector<std::string>& layers) {
  std::string drawing = fmt::format(R"-(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 -{} {} {}">)-",
                                    Above, Width, Above + Below);
  for (size_t i = 0; i < layers.size(); ++i)
    drawing += fmt::format(R"-(<g transform="translate({} 0)">{}</g>)-", Shifts[i % std::size(Shifts)],
                           Content(layers[i]));
  return drawing + "</svg>";
}

}  // namespace Atlas
