#pragma once
#include "Engine/Core/Math.hpp"
#include "Engine/Data/Json.hpp"

namespace Engine {

// Places are [x, y], or one number for both. Colours are "#RRGGBB" or "#RRGGBBAA".
void ReadData(const DataReader& from, Vec2& place);
void WriteData(DataWriter& to, const Vec2& place);
void ReadData(const DataReader& from, Color& color);
void WriteData(DataWriter& to, const Color& color);

}  // namespace Engine
