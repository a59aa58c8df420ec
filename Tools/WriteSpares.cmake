# Writes the source file that puts spares of JSON files into the program: Engine/Storage/ShippedFiles.hpp.
# Takes FILES, named from the build folder, in which it runs, and SOURCE.
set(rows)
foreach(name ${FILES})
  file(READ ${name} text)
  string(APPEND rows "    {\"${name}\", R\"spare(${text})spare\"sv},\n")
endforeach()
file(WRITE ${SOURCE} "#include \"Engine/Storage/ShippedFiles.hpp\"
using namespace std::literals;
static constexpr Engine::ShippedFiles::Spare spares[] = {
${rows}};
[[maybe_unused]] static const bool areSet = (Engine::ShippedFiles::SetSpares(spares), true);
")
