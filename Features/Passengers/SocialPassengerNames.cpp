/*
 * Gives out nicknames from a fixed table. The handler is made for as many indexes as there are
 * names, and each request draws one index and returns the name at that place. Which name comes
 * next is therefore decided by the handler's state alone.
 */
#include "Features/Passengers/SocialPassengerNames.hpp"

namespace Game::inline Passengers {
namespace {

// The handler's size is taken from this table, so a name can be added or removed without changing
// a number elsewhere in these lines.
constexpr const char* Names[] = {
    "AlexTheRed", "Ashley_77",  "Bard0",       "BenBolts",    "Bobby_K",    "BrakeMike",  "Brenda99",
    "Cal1ber",    "CarlaX",     "Cass_M",      "ChooChooJo",  "Chris2Fast", "CoalCleo",   "Cody_B",
    "CopperKim",  "DanDrift",   "Dave_O",      "DeeDee5",     "Dex_13",     "DinaMight",  "DocHolly",
    "DorianQ",    "DustyRose",  "EddieSteam",  "Eli_Axle7",   "Elsa_V",     "EmberLee",   "Erik_the2nd",
    "Fay_Flint",  "FinnRail",   "Fox_Tina",    "FrankTank",   "Gabby_G",    "GearGwen",   "GilTheBolt",
    "Greta_H",    "GusOnRails", "HalfPintHal", "Hank_61",     "HazelNut8",  "Hugo_R",     "IdaIron",
    "IggyPuffs",  "InkaDinka",  "IvyLever3",   "Jack_of9",    "JadeJet",    "JanneK",     "Jess_TNT",
    "Jim_Bolt4",  "JoJoRocket", "Juno_x",      "KaiTheGuy",   "KateKettle", "Ken_D0",     "KiraSpark",
    "Kurt_42",    "LarsLoco",   "Lea_Fox",     "LennyLamp",   "Leo_XIV",    "LilyPad12",  "LouLoud",
    "Lucky_Luz",  "MaxTorque",  "MayaB33",     "Meg_a_watt",  "MiloSmiles", "Mona_L",     "NedNeedle",
    "NinaNitro",  "NoahsArk1",  "Nora_K",      "OlafOil",     "OllieOops",  "Otto_matic", "PatchPia",
    "PeteRepeat", "PiperPipe",  "Quinn_Q",     "RaulOnTour",  "RexRust",    "RitaRivet",  "Rob_n_Roll",
    "RoxyRoad",   "Sam_I_Was",  "SashaSoot",   "SidSideways", "Skye_8",     "StokerStu",  "TaraBull",
    "TedTender",  "TheoDore",   "TinaTurbine", "Tom_Toot2",   "UmaThunder", "VeraValve",  "WalterWhizz",
    "YaraYeah",   "ZackAttack",
};

}  // namespace

// The table has 100 names now, so the indexes that may be drawn are 0 to 99.
SocialPassengerNames::SocialPassengerNames() : _rerollHandler(int(std::size(Names))) {}
// The caller gets a string of his own, which he may keep or change.
std::string SocialPassengerNames::GetRandomName() { return Names[_rerollHandler.Draw()]; }

}  // namespace Game::inline Passengers
