/** The marks on the tabs of the main screens: red dots, and "new" for functions that have just opened. */

import { s_achieve } from '#game/data/tables/s_achieve';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { RewardOrderFlag } from '#game/flag/activity/RewardOrderFlag';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { AuctionFlag } from '#game/flag/family/AuctionFlag';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { CrystalSlotFlag } from '#game/flag/hero/CrystalSlotFlag';
import { FusionTempleFlag } from '#game/flag/hero/FusionTempleFlag';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { HeroSaintFlag } from '#game/flag/hero/HeroSaintFlag';
import { LotteryFlag } from '#game/flag/hero/LotteryFlag';
import { TotemFlag } from '#game/flag/hero/TotemFlag';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { BagFlag } from '#game/flag/hub/BagFlag';
import { KataFlag } from '#game/flag/kata/KataFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { AncientTempleFlag } from '#game/flag/pve/AncientTempleFlag';
import { MistIllusionFlag } from '#game/flag/pve/MistIllusionFlag';
import { ServerPKGuessFlag } from '#game/flag/pvp/ServerPKGuessFlag';
import { RuneFlag } from '#game/flag/rune/RuneFlag';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { WishesFlag } from '#game/flag/rune/WishesFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { ChatFlag } from '#game/flag/social/ChatFlag';
import { FriendFlag } from '#game/flag/social/FriendFlag';
import { MailFlag } from '#game/flag/social/MailFlag';
import { SeekHelpFlag } from '#game/flag/social/SeekHelpFlag';
import type { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { GetFlagActOpenNewGift } from '#game/ui/activity/carnival/actOpenNewGift';
import { ActWndInfo } from '#game/ui/activity/frame/ActWndInfo';
import { getWnd } from '#game/ui/getWnd';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import type { FuncWithNews } from '../city/cityMarks';

const ACTIVITY_HUB = 0;
/** Shops whose own flags count for the city. */
const [SHOP_24, SHOP_50, SHOP_159] = [24, 50, 159];

/** The city's tab has a red dot if any of these is true. */
const cityDots: readonly (() => boolean)[] = [
  () => ActWndInfo.Ins.HasFlag(ACTIVITY_HUB),
  () => AchieveFlag.Ins.FlagWndAchi,
  () => !!s_achieve.Ins.QueryCanGet(AchieveType.rechargeGoals),
  () => FuncOpen(Func.shop) && hasShopDot(),
  () => MailFlag.Ins.flagAll,
  () => FusionTempleFlag.Ins.GetFlagAll(),
  () => EquipFlag.Ins.OpenFlag() && (EquipFlag.Ins.GetComposeFlag() || RuneFlag.Ins.GetFlagTab() || RuneFlag.Ins.GetCanUpQuality()),
  () => CrystalSlotFlag.Ins.FlagAll,
  () => LotteryFlag.Ins.GetAllFlag(),
  () => LeagueFlag.Ins.GetFlagAll(),
  () => ActInfoFlag.Ins.Get7DayAny(),
  () => GetFlagActOpenNewGift(),
  () => SeekHelpFlag.Ins.FlagCache,
  () => HeroFlag.Ins.DecFlag,
  () => WishesFlag.Ins.FlagCache,
  () => GuildFlag.Ins.FlagCache,
  () => ShopFlag.Ins.GetFlag(SHOP_50),
  () => AuctionFlag.Ins.GetAllFlag(),
  () => TalentFlag.Ins.GetFlagOut(),
  () => AncientTempleFlag.Ins.GetFlag(),
  () => RewardOrderFlag.Ins.FlagGuild,
  () => ServerPKGuessFlag.Ins.GetFlag(),
  () => MistIllusionFlag.Ins.FlagAll,
];

function hasShopDot(): boolean {
  const flags = ShopFlag.Ins;
  return flags.GetArrFlag(getWnd('WndShopNew').mShopList) || flags.GetFlag(SHOP_159) || flags.GetFlag(SHOP_24);
}

/** The functions for which the city's tab gets a "new" mark when they open. Each also has one in the city, where the player looks for it. */
const cityFunctions = [
  Func.shop,
  Func.equipCompound,
  Func.campTemple,
  Func.league,
  Func.heroRecovery,
  Func.crystalSlots,
  Func.fusionTemple,
  Func.recruitment,
  Func.mine,
  Func.ancientTemple,
  Func.voidTower,
] as const satisfies readonly FuncWithNews[];

/** The red dots and "new" marks of the tabs, by the parts that show them. */
export const tabMarks = {
  FlagCard: () =>
    FuncOpen(Func.heroList) &&
    (HeroFlag.Ins.GetAllFlag() || EudemonFlag.Ins.GetFormFlag() || TotemFlag.Ins.GetFlag() || HeroSaintFlag.Ins.GetAllFlag()),
  FlagMap: () => FuncOpen(Func.city) && cityDots.some((hasDot) => hasDot()),
  FlagAdventure: () => FuncOpen(Func.dailyBattles) && getWnd('WndAdventure').GetFlags(E_BATTLE_TYPE.DailyBattle),
  FlagTrialBattle: () => FuncOpen(Func.trialBattles) && getWnd('WndAdventure').GetFlags(E_BATTLE_TYPE.TrialBattle),
  FlagEudemon: () =>
    (FuncOpen(Func.eudemons) && EudemonFlag.Ins.FlagAll) ||
    (getWnd('WndAct_EudemonWeekCard').GetAllActivated() && getWnd('WndAct_EudemonWeekCard').GetAllSign()) ||
    KataFlag.Ins.GetAllFlag(),
  FlagBagNew: () => BagFlag.Ins.AllFlag(),

  newCard: () => OpenNewFlag.Ins.GetFlag(Func.heroList),
  newMap: () =>
    OpenNewFlag.Ins.GetFlagArr(cityFunctions) || (FuncPreShow(Func.rechargeGifts) && getWnd('WndRmbGiftPackage').CheckShowAllNewflag()),
  newEudemon: () => OpenNewFlag.Ins.GetFlag(Func.eudemons),
  newBagNew: () => OpenNewFlag.Ins.GetFlag(Func.bag),
  newAdventure: () => FuncOpen(Func.dailyBattles) && getWnd('WndAdventure').GetNews(E_BATTLE_TYPE.DailyBattle),
  newTrialBattle: () => FuncOpen(Func.trialBattles) && getWnd('WndAdventure').GetNews(E_BATTLE_TYPE.TrialBattle),
} satisfies Readonly<Record<string, () => boolean>>;

/** The flags that the heroes' dot depends on. */
export const heroFlags = (): ZXFlagBase[] => [HeroFlag.Ins, TotemFlag.Ins, RuneFlag.Ins, HeroSaintFlag.Ins, EudemonFlag.Ins];

/** The flags that the city's dot depends on. */
export const cityFlags = (): ZXFlagBase[] => [
  HeroFlag.Ins,
  AchieveFlag.Ins,
  BagFlag.Ins,
  GuildFlag.Ins,
  TalentFlag.Ins,
  AuctionFlag.Ins,
  ShopFlag.Ins,
  MailFlag.Ins,
  ChatFlag.Ins,
  FriendFlag.Ins,
  FusionTempleFlag.Ins,
  ActInfoFlag.Ins,
  SeekHelpFlag.Ins,
  WishesFlag.Ins,
  AncientTempleFlag.Ins,
  RewardOrderFlag.Ins,
  MistIllusionFlag.Ins,
  ServerPKGuessFlag.Ins,
  LotteryFlag.Ins,
  LeagueFlag.Ins,
  RuneFlag.Ins,
  EquipFlag.Ins,
  CrystalSlotFlag.Ins,
];
