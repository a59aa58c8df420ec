/*
 * Gives each text key a C++ name, so that code passes a constant to ILocalizationService instead
 * of spelling out the string. A mistake in a constant's name stops the build, but one in the
 * string shows only at run time, when the lookup falls back to English or the fallback text. A key
 * must therefore change together with its entries in Assets/Texts. The structs are mere scopes
 * without state. Their constants are views of string literals, which live as long as the program,
 * so a Key may be kept without copying its characters.
 */
#pragma once
#include <string_view>

// The keys of the texts in Assets/Texts, by screen or topic. Further ones are built, see
// LocalizationKeyExtensions. Texts whose names end in Format have placeholders.
namespace Game::Localization {

using Key = std::string_view;

// The path says "timer" where the struct says Time. SECONDS is a plain text and SECONDS_FORMAT a
// pattern that takes the number; they aren't interchangeable, since a pattern that nobody fills
// shows its placeholder to the player.
struct Time {
  static constexpr Key SECONDS = "ui/timer/seconds";
  static constexpr Key DAYS_FORMAT = "ui/timer/daysFormat";
  static constexpr Key HOURS_FORMAT = "ui/timer/hoursFormat";
  static constexpr Key MINUTES_FORMAT = "ui/timer/minutesFormat";
  static constexpr Key SECONDS_FORMAT = "ui/timer/secondsFormat";
};

// None of these is a pattern, so what Localize returns can be shown as it is.
struct Menu {
  static constexpr Key HERO = "ui/menu/hero";
  static constexpr Key BATTLE = "ui/menu/battle";
  // The suffix of the name isn't part of the key, which ends in plain "tower". The struct Tower
  // has a path of its own.
  static constexpr Key TOWER_CAMEL_CASE = "ui/menu/tower";
  static constexpr Key PASSENGERS = "ui/menu/passengers";
  static constexpr Key SHOP = "ui/menu/shop";
};

// The path is "ui/main", shorter than the struct's name. NEXT_START_FORMAT is the one that has to
// be filled before it is shown.
struct MainUI {
  static constexpr Key PLAY = "ui/main/play";
  static constexpr Key TAP_TO_CONTINUE = "ui/main/tapToContinue";
  static constexpr Key STAGE = "ui/main/stage";
  static constexpr Key NEXT_START_FORMAT = "ui/main/nextStartFormat";
};

// The publisher's pop-ups. The texts of the rewards are patterns with named places, such as "{amount}".
struct Publisher {
  // These reward keys have no "ui/" path and are written with underscores, so a search for
  // "ui/publisher" doesn't find them. Their constants don't end in FORMAT either, although their
  // texts have places to fill: here the name is no hint that a value is needed.
  static constexpr Key SOFT_REWARD = "tovak_soft_reward_popup";
  static constexpr Key HARD_REWARD = "tovak_hard_reward_popup";
  static constexpr Key SKIP_REWARD = "tovak_skip_reward_popup";
  static constexpr Key BANNER_REWARD = "tovak_banner_reward_popup";
  static constexpr Key NOAD_REWARD = "tovak_noad_reward_popup";
  static constexpr Key CUSTOM_REWARD = "tovak_custom_reward_popup";
  static constexpr Key LOOTBOX_REWARD = "tovak_lootbox_reward_popup";
  static constexpr Key EMPTY_REWARD = "tovak_empty_reward_popup";
  // From here on the keys follow the path style of the other structs, and their names give no sign
  // of a placeholder.
  static constexpr Key OFFER_TITLE = "ui/publisher/offerTitle";
  static constexpr Key OFFER_HINT = "ui/publisher/offerHint";
  static constexpr Key DECLINE = "ui/publisher/decline";
  // Shop has a WATCH with a key of its own. A new wording here leaves that one as it was.
  static constexpr Key WATCH = "ui/publisher/watch";
  static constexpr Key AD_SKIPPED = "ui/publisher/adSkipped";
  static constexpr Key AD_MARK = "ui/publisher/adMark";
  static constexpr Key LOG_IN = "ui/publisher/logIn";
  static constexpr Key LOG_OUT = "ui/publisher/logOut";
  static constexpr Key ACCOUNT = "ui/publisher/account";
  static constexpr Key ACCOUNT_TEXT = "ui/publisher/accountText";
  static constexpr Key CONSENT_TITLE = "ui/publisher/consentTitle";
  static constexpr Key CONSENT_TEXT = "ui/publisher/consentText";
  static constexpr Key CONSENT_ACCEPT = "ui/publisher/consentAccept";
  static constexpr Key CONSENT_TERMS = "ui/publisher/consentTerms";
};

struct Settings {
  static constexpr Key MIN_SYMBOLS_WARNING = "ui/settings/minSymbolsWarning";
  // The key lacks the "Warning" that the constant has, while the one above keeps it. Keys can't be
  // derived from the names of the constants; copy the string when you look for a text.
  static constexpr Key SYMBOL_NOT_SUPPORTED_WARNING = "ui/settings/symbolNotSupported";
  static constexpr Key ID_COPIED = "ui/settings/idCopied";
  static constexpr Key TITLE = "ui/settings/title";
  static constexpr Key VIBRATION = "ui/settings/vibration";
  static constexpr Key SOUND = "ui/settings/sound";
  static constexpr Key MUSIC = "ui/settings/music";
  static constexpr Key RESTORE_PURCHASES = "ui/settings/restorePurchases";
};

// Texts without a single owner, used across screens. A changed wording shows wherever the constant
// is used, so a screen that needs its own words is better given its own key, as Recycle has with
// INFO.
struct Common {
  static constexpr Key CLAIM = "ui/common/claim";
  static constexpr Key CONTINUE = "ui/common/continue";
  static constexpr Key TAP_TO_COLLECT = "ui/common/tapToCollect";
  static constexpr Key TAP_TO_CLAIM = "ui/common/tapToClaim";
  static constexpr Key CONFIRM = "ui/common/confirm";
  static constexpr Key CANCEL = "ui/common/cancel";
  static constexpr Key TIPS = "ui/common/tips";
  static constexpr Key OK = "ui/common/ok";
  static constexpr Key NEW = "ui/common/new";
  // A second key beside NEW, so that the two can be worded differently in each language.
  static constexpr Key NEW_MARK = "ui/common/newMark";
  static constexpr Key REWARD = "ui/common/reward";
  static constexpr Key SKIP = "ui/common/skip";
  static constexpr Key MAX = "ui/common/max";
  static constexpr Key FREE = "ui/common/free";
  static constexpr Key EQUIP = "ui/common/equip";
  static constexpr Key EQUIPPED = "ui/common/equipped";
  static constexpr Key EQUIP_BEST = "ui/common/equipBest";
  static constexpr Key UPGRADE = "ui/common/upgrade";
  static constexpr Key ENHANCE = "ui/common/enhance";
  static constexpr Key MAX_ENHANCE = "ui/common/maxEnhance";
  static constexpr Key CURRENT = "ui/common/current";
  static constexpr Key NEXT = "ui/common/next";
  static constexpr Key CHANGE = "ui/common/change";
  static constexpr Key INFO = "ui/common/info";
  static constexpr Key SPECS = "ui/common/specs";
  static constexpr Key LEVEL_UP = "ui/common/levelUp";
  static constexpr Key NEW_RANK = "ui/common/newRank";
  // A text of its own because languages differ here: one and a half is "1.5" in English and "1,5"
  // in German.
  static constexpr Key DECIMAL_POINT = "ui/common/decimalPoint";
  // Two patterns for a level, one of them short. Both need the number: FillText puts it into what
  // Localize returns.
  static constexpr Key LEVEL_SHORT_FORMAT = "ui/common/levelShortFormat";
  static constexpr Key LEVEL_FORMAT = "ui/common/levelFormat";
  static constexpr Key SUPPORT = "ui/common/support";
  static constexpr Key PRIVACY_POLICY = "ui/common/privacyPolicy";
  static constexpr Key GDPR = "ui/common/gdpr";
  static constexpr Key IMPROVES = "ui/common/improves";
  // Not a pattern by its name, so a time that belongs to it has to be shown beside the text and
  // not inside it.
  static constexpr Key NEXT_DEAL_IN = "ui/common/nextDealIn";
  static constexpr Key NOT_ENOUGH_RESOURCES = "ui/common/notEnoughResources";
  // Takes a value, like LEFT_TODAY_FORMAT in Shop, but has a separate key. Shop::REMAINING is the
  // plain counterpart without a placeholder.
  static constexpr Key LEFT_FORMAT = "ui/common/leftFormat";
  static constexpr Key SUMMON_FORMAT = "ui/common/summonFormat";
  static constexpr Key MAX_LEVEL_REACHED = "ui/common/maxLevelReached";
  static constexpr Key TICKETS = "ui/common/tickets";
};

// DMG and DAMAGE are separate keys, as are DMG and DMG_FORMAT: the first pair differs in length,
// the second in whether a number goes inside the text. Exchanging them compiles without complaint,
// since all are of the type Key.
struct Stats {
  static constexpr Key DMG = "ui/stats/dmg";
  static constexpr Key HP = "ui/stats/hp";
  static constexpr Key DEF = "ui/stats/def";
  // The key says "exp", while the currency of that kind is called XP in CurrencyType; a search for
  // one doesn't find the other.
  static constexpr Key EXP = "ui/stats/exp";
  static constexpr Key DAMAGE = "ui/stats/damage";
  static constexpr Key TOTAL_DAMAGE = "ui/stats/totalDamage";
  static constexpr Key ATK = "ui/stats/atk";
  static constexpr Key DMG_FORMAT = "ui/stats/dmgFormat";
  static constexpr Key AOE_DMG_FORMAT = "ui/stats/aoeDmgFormat";
  static constexpr Key COOLDOWN = "ui/stats/cooldown";
  static constexpr Key REVIVE_HP = "ui/stats/reviveHp";
  static constexpr Key HEAL = "ui/stats/heal";
};

// Labels for what is sold and how much of it is left. Most are shown as they are;
// NO_ADS_TICKETS_FORMAT and LEFT_TODAY_FORMAT must be filled first.
struct Shop {
  static constexpr Key GEMS = "ui/shop/gems";
  static constexpr Key ENERGY = "ui/shop/energy";
  static constexpr Key INSUFFICIENT_GEMS = "ui/shop/insufficientGems";
  static constexpr Key STARTER_PACK = "ui/shop/starterPack";
  static constexpr Key NO_ADS_BUNDLE = "ui/shop/noAdsBundle";
  static constexpr Key GEMS_PACK = "ui/shop/gemsPack";
  static constexpr Key ENERGY_PACK = "ui/shop/energyPack";
  static constexpr Key TICKETS_PACK = "ui/shop/ticketsPack";
  static constexpr Key REWARD_LABEL = "ui/shop/rewardLabel";
  static constexpr Key SALE = "ui/shop/sale";
  // Goes with NO_ADS_BUNDLE by its name, but nothing in the code ties a title to its description.
  // Whoever adds a pack has to add both keys, as with SKIP_PACK and SKIP_PACK_DESCRIPTION.
  static constexpr Key NO_ADS_DESCRIPTION = "ui/shop/noAdsDescription";
  static constexpr Key NO_ADS_TICKETS_FORMAT = "ui/shop/noAdsTicketsFormat";
  static constexpr Key REMAINING = "ui/shop/remaining";
  static constexpr Key DAILY_PACK = "ui/shop/dailyPack";
  static constexpr Key MORE_ENERGY = "ui/shop/moreEnergy";
  static constexpr Key MORE_TICKETS = "ui/shop/moreTickets";
  static constexpr Key MORE_COINS = "ui/shop/moreCoins";
  static constexpr Key LEFT_TODAY_FORMAT = "ui/shop/leftTodayFormat";
  static constexpr Key WATCH = "ui/shop/watch";
  static constexpr Key MOST_POPULAR = "ui/shop/mostPopular";
  static constexpr Key BEST_DEAL = "ui/shop/bestDeal";
  static constexpr Key OWNED = "ui/shop/owned";
  static constexpr Key SKIP_PACK = "ui/shop/skipPack";
  static constexpr Key SKIP_PACK_DESCRIPTION = "ui/shop/skipPackDescription";
};

// PRODUCT_FORMAT is the one pattern here. CANT_WRITE and IN_USE_ELSEWHERE have near twins in
// Saves, with keys of their own, so a message corrected in one struct has to be looked at in the
// other as well.
struct TestStore {
  static constexpr Key TITLE = "ui/testStore/title";
  static constexpr Key DESCRIPTION = "ui/testStore/description";
  static constexpr Key PRODUCT_FORMAT = "ui/testStore/productFormat";
  static constexpr Key BUY = "ui/testStore/buy";
  static constexpr Key CANT_WRITE = "ui/testStore/cantWrite";
  static constexpr Key IN_USE_ELSEWHERE = "ui/testStore/inUseElsewhere";
};

// DAY_FORMAT takes a number for one day and isn't the same text as Time::DAYS_FORMAT, whose key
// lies under "ui/timer".
struct DailyRewards {
  static constexpr Key TITLE = "ui/dailyRewards/title";
  static constexpr Key DAY_FORMAT = "ui/dailyRewards/dayFormat";
  static constexpr Key ALL_COLLECTED = "ui/dailyRewards/allCollected";
  static constexpr Key BUTTON = "ui/dailyRewards/button";
};

// The title is ready to show, while the description waits for its values.
struct Conversion {
  static constexpr Key TITLE = "ui/conversion/title";
  static constexpr Key DESCRIPTION_FORMAT = "ui/conversion/descriptionFormat";
};

// No name here ends in FORMAT, so the numbers of a weapon aren't part of these texts: a value for
// RELOAD or CRIT_CHANCE needs its own place on the screen. The names of the weapons are in
// PlayerWeapons and BlockWeapons.
struct Weapon {
  static constexpr Key BASIC_SPECS = "ui/weapon/basicSpecs";
  static constexpr Key ADDITIONAL_SPECS = "ui/weapon/additionalSpecs";
  static constexpr Key RELOAD = "ui/weapon/reload";
  static constexpr Key CRIT_CHANCE = "ui/weapon/critChance";
  static constexpr Key CRIT_ATTACK = "ui/weapon/critAttack";
  static constexpr Key EQUIP_WEAPON = "ui/weapon/equipWeapon";
  static constexpr Key RAISE_RANK = "ui/weapon/raiseRank";
  static constexpr Key CLEAN = "ui/weapon/clean";
  static constexpr Key RANK_DAMAGE = "ui/weapon/rankDamage";
  static constexpr Key SHOW_ONLY_MORE_POWERFUL = "ui/weapon/showOnlyMorePowerful";
  static constexpr Key LEVEL_UP_ALL_PARTS = "ui/weapon/levelUpAllParts";
  static constexpr Key WEAPON_STATE = "ui/weapon/weaponState";
  static constexpr Key KEEP_WEAPON_CLEAN = "ui/weapon/keepWeaponClean";
  static constexpr Key CURRENT_STATE = "ui/weapon/currentState";
  static constexpr Key EFFICIENCY = "ui/weapon/efficiency";
  static constexpr Key BEST_PARTS_ALREADY_EQUIPPED = "ui/weapon/bestPartsAlreadyEquipped";
  static constexpr Key MAX_RANK = "ui/weapon/maxRank";
};

// A path of its own, "ui/weaponTree", beside the "ui/weapon" of the struct above. A search for the
// shorter path finds both, so add the slash to keep them apart.
struct WeaponTree {
  static constexpr Key COMING_SOON = "ui/weaponTree/comingSoon";
  static constexpr Key INVENTED = "ui/weaponTree/invented";
  static constexpr Key GRADE_TO_INVENT_FORMAT = "ui/weaponTree/gradeToInventFormat";
};

// Three texts speak of everything: RECYCLE_ALL, SELECT_ALL and ALL_FILTER. They have separate keys
// because a translation may need a different form of the word for each. INFO isn't Common::INFO;
// the qualifier decides which text is shown.
struct Recycle {
  static constexpr Key RECYCLE = "ui/recycle/recycle";
  static constexpr Key RECYCLE_ALL = "ui/recycle/recycleAll";
  static constexpr Key SELECT_ALL = "ui/recycle/selectAll";
  static constexpr Key EXCLUDE_POWERFUL = "ui/recycle/excludePowerful";
  static constexpr Key REWARD_FOR_RECYCLING = "ui/recycle/rewardForRecycling";
  static constexpr Key INFO = "ui/recycle/info";
  static constexpr Key CONFIRM_DESCRIPTION = "ui/recycle/confirmDescription";
  static constexpr Key ALL_FILTER = "ui/recycle/allFilter";
  static constexpr Key NO_ITEMS_SELECTED = "ui/recycle/noItemsSelected";
  static constexpr Key TITLE = "ui/recycle/title";
};

// Plain labels without placeholders. SKINS is a heading here; the texts about the bonuses of skins
// are in the struct Skins.
struct Inventory {
  static constexpr Key ARSENAL = "ui/inventory/arsenal";
  static constexpr Key SKINS = "ui/inventory/skins";
  static constexpr Key PREVIEW = "ui/inventory/preview";
  static constexpr Key HEAD = "ui/inventory/head";
  static constexpr Key BODY = "ui/inventory/body";
  static constexpr Key SAVE = "ui/inventory/save";
};

// COOLDOWN_FORMAT takes the time inside its text, unlike Stats::COOLDOWN, which is only the label.
struct Boosters {
  static constexpr Key NEW_ABILITY = "ui/boosters/newAbility";
  static constexpr Key COOLDOWN_FORMAT = "ui/boosters/cooldownFormat";
};

// The two bonus texts aren't patterns by their names, so the size of the bonus is shown outside of
// them. That fits the rule that these numbers look alike in all languages.
struct Skins {
  static constexpr Key NEW_SKIN = "ui/skins/newSkin";
  static constexpr Key TRAIN_DMG_BONUS = "ui/skins/trainDmgBonus";
  static constexpr Key TRAIN_HP_BONUS = "ui/skins/trainHpBonus";
  static constexpr Key OWNED_BONUS_INFO = "ui/skins/ownedBonusInfo";
};

// Three of these are patterns: DISCOVERED_FORMAT, LOCKED_HINT_FORMAT and
// UNLOCKS_AFTER_LEVEL_FORMAT. REACH_TRAIN_LEVEL speaks of a level too, but isn't marked as one, so
// don't expect the level to appear inside it.
struct Passengers {
  static constexpr Key PASSENGER_CARDS = "ui/passengers/passengerCards";
  static constexpr Key UNLOCKED_UPGRADE_CARD = "ui/passengers/unlockedUpgradeCard";
  static constexpr Key CARDS_ONLY_IN_GAME_MODE = "ui/passengers/cardsOnlyInGameMode";
  static constexpr Key DISCOVERED_FORMAT = "ui/passengers/discoveredFormat";
  static constexpr Key UNKNOWN = "ui/passengers/unknown";
  static constexpr Key LOCKED_HINT_FORMAT = "ui/passengers/lockedHintFormat";
  static constexpr Key OWNED_SKILLS = "ui/passengers/ownedSkills";
  static constexpr Key REACH_TRAIN_LEVEL = "ui/passengers/reachTrainLevel";
  static constexpr Key GO = "ui/passengers/go";
  static constexpr Key UPGRADE_CARD = "ui/passengers/upgradeCard";
  static constexpr Key UNLOCKS_AFTER_LEVEL_FORMAT = "ui/passengers/unlocksAfterLevelFormat";
  static constexpr Key MULTIPLAYER = "ui/passengers/multiplayer";
  // REPLACE and REPLACE_PASSENGER are whole texts of their own. Don't build the longer one from
  // the shorter, since other languages may order or bend the words differently.
  static constexpr Key REPLACE = "ui/passengers/replace";
  static constexpr Key REPLACE_PASSENGER = "ui/passengers/replacePassenger";
  static constexpr Key CHOOSE_ABILITY = "ui/passengers/chooseAbility";
  static constexpr Key SOCIAL_SKILL_DESCRIPTION = "ui/passengers/socialSkillDescription";
};

// ENHANCE_ALL and UNEQUIP are kept here, while ENHANCE and EQUIP are in Common. Look in both
// structs before adding a key for a button.
struct Reactor {
  static constexpr Key ENHANCE_ALL = "ui/reactor/enhanceAll";
  static constexpr Key UNEQUIP = "ui/reactor/unequip";
  static constexpr Key NEW_LEVELS = "ui/reactor/newLevels";
  static constexpr Key ABILITY_CARDS = "ui/reactor/abilityCards";
  static constexpr Key TITLE = "ui/reactor/title";
  static constexpr Key NOT_ENOUGH_DUPLICATES = "ui/reactor/notEnoughDuplicates";
};

// Kinds of cards and the words around the choice among them. GRADE_FORMAT and LEVEL_REACHED_FORMAT
// take a number; Common::MAX_LEVEL_REACHED is the fixed text for the last level.
struct Cards {
  static constexpr Key CHEST = "ui/cards/chest";
  static constexpr Key CHOOSE_ONE_ITEM = "ui/cards/chooseOneItem";
  static constexpr Key FOUND_CARRIAGE = "ui/cards/foundCarriage";
  static constexpr Key TAKE_ALL = "ui/cards/takeAll";
  static constexpr Key REROLL = "ui/cards/reroll";
  static constexpr Key DEPOT = "ui/cards/depot";
  // Called a wagon here, but a carriage in FOUND_CARRIAGE and in Skills::CARRIAGES.
  static constexpr Key WAGON = "ui/cards/wagon";
  static constexpr Key BOOSTER = "ui/cards/booster";
  static constexpr Key WEAPON = "ui/cards/weapon";
  static constexpr Key GRADE_FORMAT = "ui/cards/gradeFormat";
  static constexpr Key LEVEL_REACHED_FORMAT = "ui/cards/levelReachedFormat";
};

// Headings without placeholders. WEAPONS is a key of its own beside the singular Cards::WEAPON,
// because a plural can't be made from the singular in a way that suits all languages.
struct Skills {
  static constexpr Key TRAIN = "ui/skills/train";
  static constexpr Key SKILLS = "ui/skills/skills";
  static constexpr Key MY_TRAIN = "ui/skills/myTrain";
  static constexpr Key PASSENGER_SKILLS = "ui/skills/passengerSkills";
  static constexpr Key WEAPON_SKILLS = "ui/skills/weaponSkills";
  static constexpr Key GENERAL_SKILLS = "ui/skills/generalSkills";
  static constexpr Key CARRIAGES = "ui/skills/carriages";
  static constexpr Key WEAPONS = "ui/skills/weapons";
};

// FORTUNE and MACHINE are single words beside the whole FORTUNE_MACHINE. The whole has its own
// key, since a translation needn't be the two words in this order; changing one of the three means
// checking the others.
struct BoostLoot {
  static constexpr Key ROLL = "ui/boostLoot/roll";
  static constexpr Key LUCKY_WHEEL = "ui/boostLoot/luckyWheel";
  static constexpr Key LUCKY_WHEEL_DESCRIPTION = "ui/boostLoot/luckyWheelDescription";
  static constexpr Key FORTUNE_MACHINE = "ui/boostLoot/fortuneMachine";
  static constexpr Key FORTUNE_MACHINE_DESCRIPTION = "ui/boostLoot/fortuneMachineDescription";
  static constexpr Key FORTUNE = "ui/boostLoot/fortune";
  static constexpr Key MACHINE = "ui/boostLoot/machine";
  static constexpr Key YOU_RECEIVED = "ui/boostLoot/youReceived";
};

// The places where the train can stop, with the words of their games. None is marked as a pattern,
// so DANGER_LEVEL and ABANDONED_PLACE_CHANCE name a value without containing it. Pairs such as
// RANGER and FLIP_COIN_TITLE aren't linked by code, only by whoever shows them.
struct Stops {
  static constexpr Key EXPLORE = "ui/stops/explore";
  static constexpr Key PICKUP = "ui/stops/pickup";
  static constexpr Key BUS_STOP = "ui/stops/busStop";
  static constexpr Key PICKUP_PASSENGER = "ui/stops/pickupPassenger";
  static constexpr Key BLOCK = "ui/stops/block";
  static constexpr Key DANGER_LEVEL = "ui/stops/dangerLevel";
  static constexpr Key ABANDONED_PLACE_DESCRIPTION = "ui/stops/abandonedPlaceDescription";
  static constexpr Key ABANDONED_PLACE_CHANCE = "ui/stops/abandonedPlaceChance";
  static constexpr Key PLACE_BOOT = "ui/stops/placeBoot";
  static constexpr Key PLACE_FISH = "ui/stops/placeFish";
  static constexpr Key PLACE_SCOOP = "ui/stops/placeScoop";
  static constexpr Key DEATH_POINT = "ui/stops/deathPoint";
  static constexpr Key DEATH_POINT_DESCRIPTION = "ui/stops/deathPointDescription";
  static constexpr Key ONLINE = "ui/stops/online";
  static constexpr Key STATION = "ui/stops/station";
  static constexpr Key TRAIN_IS_FULL = "ui/stops/trainIsFull";
  static constexpr Key ROULETTE = "ui/stops/roulette";
  static constexpr Key GRAB_MACHINE = "ui/stops/grabMachine";
  static constexpr Key GRAB_MACHINE_DESCRIPTION = "ui/stops/grabMachineDescription";
  static constexpr Key GRAB = "ui/stops/grab";
  static constexpr Key CREDIT = "ui/stops/credit";
  static constexpr Key NEWSSTAND = "ui/stops/newsstand";
  // Two descriptions of the newsstand under different keys: "newsstandDescription" and
  // "newsstandGameDescription". They are easily confused, and the compiler accepts either.
  static constexpr Key NEWSSTAND_DESCRIPTION = "ui/stops/newsstandDescription";
  static constexpr Key NEWSSTAND_GAME_DESCRIPTION = "ui/stops/newsstandGameDescription";
  static constexpr Key SMALL_WIN = "ui/stops/smallWin";
  static constexpr Key BIG_WIN = "ui/stops/bigWin";
  // JACKPOT and JACKPOT_TITLE are separate texts, so that the heading can differ from the name of
  // the win.
  static constexpr Key JACKPOT = "ui/stops/jackpot";
  static constexpr Key JACKPOT_TITLE = "ui/stops/jackpotTitle";
  static constexpr Key TREASURE_FOUND = "ui/stops/treasureFound";
  static constexpr Key PASSENGER_TRAPPED = "ui/stops/passengerTrapped";
  static constexpr Key BAD_LUCK = "ui/stops/badLuck";
  static constexpr Key FLIP_COIN_TITLE = "ui/stops/flipCoinTitle";
  static constexpr Key FLIP_COIN_DESCRIPTION = "ui/stops/flipCoinDescription";
  static constexpr Key RANGER = "ui/stops/ranger";
  static constexpr Key HEADS = "ui/stops/heads";
  static constexpr Key TAILS = "ui/stops/tails";
  static constexpr Key CHOOSE_SIDE = "ui/stops/chooseSide";
  // General words for an outcome, beside FLIP_COIN_WIN and FLIP_COIN_LOSE, which belong to the
  // coin alone.
  static constexpr Key SUCCESS = "ui/stops/success";
  static constexpr Key FAIL = "ui/stops/fail";
  static constexpr Key FLIP_COIN_WIN = "ui/stops/flipCoinWin";
  static constexpr Key FLIP_COIN_LOSE = "ui/stops/flipCoinLose";
  static constexpr Key AD_BREAK = "ui/stops/adBreak";
  static constexpr Key NO_SPACE = "ui/stops/noSpace";
};

// Both are fixed texts; neither takes the name or number of a boss.
struct Bosses {
  static constexpr Key ZOMBIE_SWARM = "ui/bosses/zombieSwarm";
  static constexpr Key BOSS = "ui/bosses/boss";
};

// LONGEST_ROUTE_FORMAT is the only pattern. COMPLETED has a neighbour in LevelResult::COMPLETE,
// whose key differs in more than the last letter: one lies under "ui/levels", the other under
// "ui/levelResult".
struct Levels {
  static constexpr Key COMPLETED = "ui/levels/completed";
  static constexpr Key LONGEST_ROUTE_FORMAT = "ui/levels/longestRouteFormat";
  static constexpr Key LOCKED = "ui/levels/locked";
  static constexpr Key BACK_TO_CURRENT_ROUTE = "ui/levels/backToCurrentRoute";
  static constexpr Key EMPTY = "ui/levels/empty";
  static constexpr Key SAVED_BY_ANGEL = "ui/levels/savedByAngel";
};

// DESCRIPTION also exists in TestStore, RateUs and NoInternet, each with another key, so the
// struct's name has to stay in front of it.
struct ContinueRoute {
  static constexpr Key DESCRIPTION = "ui/continueRoute/description";
};

// RESUME is a separate text from Common::CONTINUE, so the pause can be worded without changing the
// other screens.
struct Pause {
  static constexpr Key TITLE = "ui/pause/title";
  static constexpr Key RESUME = "ui/pause/resume";
  static constexpr Key LEAVE = "ui/pause/leave";
  static constexpr Key EXIT_DESCRIPTION = "ui/pause/exitDescription";
};

// VERSION_FORMAT and ID_FORMAT take their value inside the text. The message that the ID has been
// copied is Settings::ID_COPIED.
struct Profile {
  static constexpr Key TITLE = "ui/profile/title";
  static constexpr Key VERSION_FORMAT = "ui/profile/versionFormat";
  static constexpr Key ID_FORMAT = "ui/profile/idFormat";
  static constexpr Key CHANGE_NAME = "ui/profile/changeName";
  // A key beside CHANGE_NAME, so that the first change can have its own wording.
  static constexpr Key FIRST_CHANGE_NAME = "ui/profile/firstChangeName";
};

// The two patterns take numbers. A pattern has one wording for all of them; where a noun must
// follow its count, LocalizePlural picks the form instead.
struct LevelResult {
  static constexpr Key COMPLETE = "ui/levelResult/complete";
  static constexpr Key DEFEAT = "ui/levelResult/defeat";
  static constexpr Key ROUTE_FORMAT = "ui/levelResult/routeFormat";
  static constexpr Key STOPS_SURVIVED_FORMAT = "ui/levelResult/stopsSurvivedFormat";
  static constexpr Key REWARDS = "ui/levelResult/rewards";
};

// NOT_NOW and Revive::NO_THANKS are both refusals, but separate keys, as is Publisher::DECLINE.
struct RateUs {
  static constexpr Key TITLE = "ui/rateUs/title";
  static constexpr Key DESCRIPTION = "ui/rateUs/description";
  static constexpr Key RATE_US = "ui/rateUs/rateUs";
  static constexpr Key NOT_NOW = "ui/rateUs/notNow";
};

// TITLE and REVIVE have separate keys even where a language uses the same word for both, so that
// each can be translated to fit its place.
struct Revive {
  static constexpr Key TITLE = "ui/revive/title";
  static constexpr Key NO_THANKS = "ui/revive/noThanks";
  static constexpr Key REVIVE = "ui/revive/revive";
};

// A struct for one key, so that further texts of this topic find their place under the same path.
struct NoInternet {
  static constexpr Key DESCRIPTION = "ui/noInternet/description";
};

// The entry of the menu isn't here but in Menu, as TOWER_CAMEL_CASE with the key "ui/menu/tower".
struct Tower {
  static constexpr Key SKIN = "ui/tower/skin";
};

// Below this line, inside Game::Localization, "Game::" finds this struct before the namespace of
// the same name. Code added here that means the namespace has to write "::Game::".
struct Game {
  static constexpr Key FIGHT = "ui/game/fight";
  static constexpr Key WAVE_FORMAT = "ui/game/waveFormat";
};

// Nine weapons, each with a full name and, under the same name with SHORT behind it, a short one.
// Nothing checks that the pairs are complete, so a new weapon needs both constants and both texts.
struct BlockWeapons {
  static constexpr Key ATTACK_FORMAT = "ui/blockWeapons/attackFormat";
  // The next two are a rate and a time, and must not be given the same number: an interval of 0.25
  // seconds means four shots a second.
  static constexpr Key HITS_PER_SECOND_FORMAT = "ui/blockWeapons/hitsPerSecondFormat";
  static constexpr Key SHOT_INTERVAL_FORMAT = "ui/blockWeapons/shotIntervalFormat";
  static constexpr Key FLAME_THROWER = "ui/blockWeapons/flameThrower";
  static constexpr Key MACHINE_GUN = "ui/blockWeapons/machineGun";
  static constexpr Key ROCKET = "ui/blockWeapons/rocket";
  static constexpr Key LASER = "ui/blockWeapons/laser";
  static constexpr Key CRYO_FLAME = "ui/blockWeapons/cryoFlame";
  static constexpr Key PLASMA_GUN = "ui/blockWeapons/plasmaGun";
  static constexpr Key ELECTROGUN = "ui/blockWeapons/electrogun";
  static constexpr Key SAW = "ui/blockWeapons/saw";
  static constexpr Key BOOMERANG = "ui/blockWeapons/boomerang";
  static constexpr Key FLAME_THROWER_SHORT = "ui/blockWeapons/flameThrowerShort";
  static constexpr Key MACHINE_GUN_SHORT = "ui/blockWeapons/machineGunShort";
  static constexpr Key ROCKET_SHORT = "ui/blockWeapons/rocketShort";
  static constexpr Key LASER_SHORT = "ui/blockWeapons/laserShort";
  static constexpr Key CRYO_FLAME_SHORT = "ui/blockWeapons/cryoFlameShort";
  static constexpr Key PLASMA_GUN_SHORT = "ui/blockWeapons/plasmaGunShort";
  static constexpr Key ELECTROGUN_SHORT = "ui/blockWeapons/electrogunShort";
  static constexpr Key SAW_SHORT = "ui/blockWeapons/sawShort";
  static constexpr Key BOOMERANG_SHORT = "ui/blockWeapons/boomerangShort";
};

// UNREADABLE and PARTLY_UNREADABLE tell the player different things, so choose by how much was
// lost. These texts are plain, without a place for a file name or a reason.
struct Saves {
  static constexpr Key OLDER_TAKEN = "ui/saves/olderTaken";
  static constexpr Key UNREADABLE = "ui/saves/unreadable";
  static constexpr Key PARTLY_UNREADABLE = "ui/saves/partlyUnreadable";
  static constexpr Key IN_USE_ELSEWHERE = "ui/saves/inUseElsewhere";
  static constexpr Key CANT_SAVE = "ui/saves/cantSave";
};

// A pattern: shown without being filled, it would leave its placeholder on the screen.
struct Installation {
  static constexpr Key DAMAGED_FORMAT = "ui/installation/damagedFormat";
};

// The names of the guns that the player carries; those of BlockWeapons are kept apart and have
// short forms, which these lack.
struct PlayerWeapons {
  static constexpr Key REVOLVER = "ui/playerWeapons/revolver";
  static constexpr Key SHOTGUN = "ui/playerWeapons/shotgun";
  static constexpr Key UZI = "ui/playerWeapons/uzi";
  static constexpr Key SNIPER = "ui/playerWeapons/sniper";
  static constexpr Key ASSAULT_RIFLE = "ui/playerWeapons/assaultRifle";
};

// Names alone. What a passenger can do is in PassengerAbilities, and the code here doesn't tie the
// two together.
struct PassengerNames {
  static constexpr Key REPAIRMAN = "ui/passengerNames/repairman";
  static constexpr Key SHOOTER = "ui/passengerNames/shooter";
  static constexpr Key GUNSMITH = "ui/passengerNames/gunsmith";
  static constexpr Key MEDIC = "ui/passengerNames/medic";
  static constexpr Key ARMORED = "ui/passengerNames/armored";
  static constexpr Key AVIATOR = "ui/passengerNames/aviator";
  static constexpr Key GANGSTER = "ui/passengerNames/gangster";
  static constexpr Key ANGEL = "ui/passengerNames/angel";
  static constexpr Key BARMAN = "ui/passengerNames/barman";
  static constexpr Key MYSTERIOUS = "ui/passengerNames/mysterious";
  static constexpr Key DEVIL = "ui/passengerNames/devil";
  static constexpr Key LEPRECHAUN = "ui/passengerNames/leprechaun";
  static constexpr Key DRONE_PILOT = "ui/passengerNames/dronePilot";
  static constexpr Key GORGON = "ui/passengerNames/gorgon";
  static constexpr Key THOR = "ui/passengerNames/thor";
  static constexpr Key VAMPIRE = "ui/passengerNames/vampire";
  static constexpr Key ALCHEMIST = "ui/passengerNames/alchemist";
  static constexpr Key COWBOY = "ui/passengerNames/cowboy";
  static constexpr Key DEFENDER = "ui/passengerNames/defender";
  static constexpr Key WIZARD = "ui/passengerNames/wizard";
  static constexpr Key DIVER = "ui/passengerNames/diver";
  static constexpr Key NINJA = "ui/passengerNames/ninja";
};

// THOR_HAMMER and THOR_PARALYSIS start with the name of their passenger; the others, such as
// GEYSER, give no hint of the owner in the key.
struct PassengerAbilities {
  static constexpr Key THOR_HAMMER = "ui/passengerAbilities/thorHammer";
  static constexpr Key THOR_PARALYSIS = "ui/passengerAbilities/thorParalysis";
  static constexpr Key BULLET_DRONE = "ui/passengerAbilities/bulletDrone";
  static constexpr Key FLAME_DRONE = "ui/passengerAbilities/flameDrone";
  static constexpr Key BIG_METEOR = "ui/passengerAbilities/bigMeteor";
  static constexpr Key METEOR_SHOWER = "ui/passengerAbilities/meteorShower";
  static constexpr Key MOLOTOV_COCKTAIL = "ui/passengerAbilities/molotovCocktail";
  static constexpr Key FROST_COCKTAIL = "ui/passengerAbilities/frostCocktail";
  static constexpr Key GEYSER = "ui/passengerAbilities/geyser";
};

// Patterns that tell what is done, followed by nouns for what is counted. Given to LocalizePlural
// as a base, BOTTLE leads to "ui/passengerAbilityBuffs/bottle" with "_one", "_few" or "_many"
// behind it, depending on the count. Renaming such a base therefore means renaming each of its
// forms in Assets/Texts.
struct PassengerAbilityBuffs {
  static constexpr Key THROWS_FORMAT = "ui/passengerAbilityBuffs/throwsFormat";
  static constexpr Key FIRES_FORMAT = "ui/passengerAbilityBuffs/firesFormat";
  static constexpr Key SUMMONS_FORMAT = "ui/passengerAbilityBuffs/summonsFormat";
  static constexpr Key BOTTLE = "ui/passengerAbilityBuffs/bottle";
  static constexpr Key BULLET = "ui/passengerAbilityBuffs/bullet";
  static constexpr Key HAMMER = "ui/passengerAbilityBuffs/hammer";
  static constexpr Key METEOR = "ui/passengerAbilityBuffs/meteor";
  static constexpr Key SHURIKEN = "ui/passengerAbilityBuffs/shuriken";
  // Not the same key as PassengerAbilities::GEYSER: that one lies under "ui/passengerAbilities",
  // this one under "ui/passengerAbilityBuffs".
  static constexpr Key GEYSER = "ui/passengerAbilityBuffs/geyser";
};

}  // namespace Game::Localization
