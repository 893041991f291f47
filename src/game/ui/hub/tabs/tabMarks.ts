import { s_achieve } from '#game/data/tables/s_achieve';
import { AchieveFlag } from '#game/flag/AchieveFlag';
import { ActInfoFlag } from '#game/flag/ActInfoFlag';
import { AncientTempleFlag } from '#game/flag/AncientTempleFlag';
import { AuctionFlag } from '#game/flag/AuctionFlag';
import { BagFlag } from '#game/flag/BagFlag';
import { ChatFlag } from '#game/flag/ChatFlag';
import { CrystalSlotFlag } from '#game/flag/CrystalSlotFlag';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { EquipFlag } from '#game/flag/EquipFlag';
import { EudemonFlag } from '#game/flag/EudemonFlag';
import { FriendFlag } from '#game/flag/FriendFlag';
import { FusionTempleFlag } from '#game/flag/FusionTempleFlag';
import { GuildFlag } from '#game/flag/GuildFlag';
import { HeroFlag } from '#game/flag/HeroFlag';
import { HeroSaintFlag } from '#game/flag/HeroSaintFlag';
import { KataFlag } from '#game/flag/KataFlag';
import { LeagueFlag } from '#game/flag/LeagueFlag';
import { LotteryFlag } from '#game/flag/LotteryFlag';
import { MailFlag } from '#game/flag/MailFlag';
import { MistIllusionFlag } from '#game/flag/MistIllusionFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { RewardOrderFlag } from '#game/flag/RewardOrderFlag';
import { RuneFlag } from '#game/flag/RuneFlag';
import { SeekHelpFlag } from '#game/flag/SeekHelpFlag';
import { ServerPKGuessFlag } from '#game/flag/ServerPKGuessFlag';
import { ShopFlag } from '#game/flag/ShopFlag';
import { TalentFlag } from '#game/flag/TalentFlag';
import { TotemFlag } from '#game/flag/TotemFlag';
import { WishesFlag } from '#game/flag/WishesFlag';
import type { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { ActWndInfo } from '../../activity/ActWndInfo';
import { GetFlagActOpenNewGift } from '../../activity/actOpenNewGift';
import { WndAct_EudemonWeekCard } from '../../activity/WndAct_EudemonWeekCard';
import { E_BATTLE_TYPE, WndAdventure } from '../../pve/WndAdventure';
import { WndRmbGiftPackage } from '../../shop/WndRmbGiftPackage';
import { WndShopNew } from '../../shop/WndShopNew';

/** What marks the tabs of the main screens: red dots where something waits, and marks for new functions. */

const ACTIVITY_HUB = 0;
/** Shops whose own flags count for the city. */
const [SHOP_24, SHOP_50, SHOP_159] = [24, 50, 159];

/** Anything of these puts a dot on the city. */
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
  return flags.GetArrFlag(WndShopNew.Ins.mShopList) || flags.GetFlag(SHOP_159) || flags.GetFlag(SHOP_24);
}

/** Functions of the city whose opening is news. */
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
] as const;

/** By the part that shows it. */
export const tabMarks = {
  FlagCard: () =>
    FuncOpen(Func.heroList) &&
    (HeroFlag.Ins.GetAllFlag() || EudemonFlag.Ins.GetFormFlag() || TotemFlag.Ins.GetFlag() || HeroSaintFlag.Ins.GetAllFlag()),
  FlagMap: () => FuncOpen(Func.city) && cityDots.some((hasDot) => hasDot()),
  FlagAdventure: () => FuncOpen(Func.dailyBattles) && WndAdventure.Ins.GetFlags(E_BATTLE_TYPE.DailyBattle),
  FlagTrialBattle: () => FuncOpen(Func.trialBattles) && WndAdventure.Ins.GetFlags(E_BATTLE_TYPE.TrialBattle),
  FlagEudemon: () =>
    (FuncOpen(Func.eudemons) && EudemonFlag.Ins.FlagAll) ||
    (WndAct_EudemonWeekCard.Ins.GetAllActivated() && WndAct_EudemonWeekCard.Ins.GetAllSign()) ||
    KataFlag.Ins.GetAllFlag(),
  FlagBagNew: () => BagFlag.Ins.AllFlag(),

  newCard: () => OpenNewFlag.Ins.GetFlag(Func.heroList),
  newMap: () =>
    OpenNewFlag.Ins.GetFlagArr(cityFunctions) || (FuncPreShow(Func.rechargeGifts) && WndRmbGiftPackage.Ins.CheckShowAllNewflag()),
  newEudemon: () => OpenNewFlag.Ins.GetFlag(Func.eudemons),
  newBagNew: () => OpenNewFlag.Ins.GetFlag(Func.bag),
  newAdventure: () => FuncOpen(Func.dailyBattles) && WndAdventure.Ins.GetNews(E_BATTLE_TYPE.DailyBattle),
  newTrialBattle: () => FuncOpen(Func.trialBattles) && WndAdventure.Ins.GetNews(E_BATTLE_TYPE.TrialBattle),
} satisfies Readonly<Record<string, () => boolean>>;

/** Whose changes may change the mark of the heroes. */
export const heroFlags = (): ZXFlagBase[] => [HeroFlag.Ins, TotemFlag.Ins, RuneFlag.Ins, HeroSaintFlag.Ins, EudemonFlag.Ins];

/** The same for the city. */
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
];
