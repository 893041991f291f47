import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { CrystalSlotFlag } from '#game/flag/hero/CrystalSlotFlag';
import { FusionTempleFlag } from '#game/flag/hero/FusionTempleFlag';
import { GodKingContractFlag } from '#game/flag/hero/GodKingContractFlag';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { HeroSoulFlag } from '#game/flag/hero/HeroSoulFlag';
import { LotteryFlag } from '#game/flag/hero/LotteryFlag';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { AncientTempleFlag } from '#game/flag/pve/AncientTempleFlag';
import { MineFlag } from '#game/flag/pve/MineFlag';
import { MistIllusionFlag } from '#game/flag/pve/MistIllusionFlag';
import { ServerPKGuessFlag } from '#game/flag/pvp/ServerPKGuessFlag';
import { RuneFlag } from '#game/flag/rune/RuneFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { FriendFlag } from '#game/flag/social/FriendFlag';
import { MailFlag } from '#game/flag/social/MailFlag';
import { SeekHelpFlag } from '#game/flag/social/SeekHelpFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ActWndInfo } from '#game/ui/activity/frame/ActWndInfo';
import { getWnd } from '#game/ui/getWnd';
import { homeDots } from '#game/ui/guild/home/homeDots';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { CAMP_DRAWS, canPayCampDraw } from '#game/ui/hero/campTemple/campDraws';
import { MailDataMgr } from '#game/ui/social/mail/MailDataMgr';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { hasCyclicDot } from '../hud/activityIcons';

/** Groups of activities that have their own house. */
export const CityActs = { festival: 17, festival0: 18, eudemonArena: 24, eudemonShop: 25, monthFund: 26 } as const;
const RMB_SHOP = 163;
const DIAMOND_SHOP = 24;

const hasGroupDot = (group: number) => () => ActWndInfo.Ins.HasFlag(group);
const hasFriendDot = () => FuncOpen(Func.friends) && FriendFlag.Ins.AllFlag;
const hasTaskDot = () => FuncOpen(Func.dailyTasks) && AchieveFlag.Ins.FlagWndAchi;
const hasShopDot = () => ShopFlag.Ins.GetArrFlag(getWnd('WndShopNew').mShopList);

/** The red dots of the city, by the parts that show them. */
export const cityDots = {
  flagSeek: () => MineFlag.Ins.GetAllFlag(),
  mailFlag: () => MailFlag.Ins.flagAll,
  fusionFlag: () => FusionTempleFlag.Ins.GetFlagAll() || !!s_achieve.Ins.QueryCanGet(AchieveType.fusionTempleReward),
  shop2Flag: () => ShopFlag.Ins.GetFlag(DIAMOND_SHOP),
  ShopFlag: hasShopDot,
  RecoverFlag: () => HeroFlag.Ins.DecFlag,
  goddessBlessFlag: () => CrystalSlotFlag.Ins.FlagAll,
  friendFlag: hasFriendDot,
  flagAddRmb: () => FuncOpen(Func.rechargeCentre) && hasRechargeDot(),
  FlagEquipCompound: () => (EquipFlag.Ins.OpenFlag() && EquipFlag.Ins.GetComposeFlag()) || RuneFlag.Ins.GetFlagTab(),
  flagLike: () => getWnd('WndVideoList').HasFlagAll(),
  FestivalActFlag: hasGroupDot(CityActs.festival),
  FestivalActFlag0: hasGroupDot(CityActs.festival0),
  EudArenaFlag: hasGroupDot(CityActs.eudemonArena),
  flagEudShop: hasGroupDot(CityActs.eudemonShop),
  flagContract: () => GodKingContractFlag.Ins.GetFlag(),

  soulFlag: () => HeroSoulFlag.Ins.GetFlag,
  lotteryFlag: () => LotteryFlag.Ins.GetAllFlag(),
  familyFlag: () => LeagueFlag.Ins.GetFlagAll(),
  guildFlag: () => GuildFlag.Ins.FlagCacheX || SeekHelpFlag.Ins.FlagCache || hasGuildDot(),
  campTempleFlag: () => FuncOpen(Func.campTemple) && CAMP_DRAWS.some(canPayCampDraw),
  ancientTempleFlag: () => AncientTempleFlag.Ins.GetFlag(),
  mistFlag: () => MistIllusionFlag.Ins.FlagAll,
  serverPKFlag: () => ServerPKGuessFlag.Ins.GetFlag(),
  flagDailyEvent: () => hasCyclicDot(),
  flagAchieve: hasTaskDot,
} satisfies Readonly<Record<string, () => boolean>>;

export type CityDot = keyof typeof cityDots;
export const allCityDots = Object.keys(cityDots) as CityDot[];

/** The guild's house also shows a member the dots of the guild's home. */
const hasGuildDot = () =>
  GuildFlag.Ins.FlagCache ||
  (FuncOpen(Func.guild) && !!ZXGuildMgr.Ins.GetMyGuildInfo() && Object.values(homeDots).some((hasDot) => hasDot()));

function hasRechargeDot(): boolean {
  return (
    ShopFlag.Ins.GetFlag(RMB_SHOP) ||
    (FuncOpen(Func.rechargeVip) && !!s_achieve.Ins.QueryCanGet(AchieveType.vipGift)) ||
    getWnd('WndRmbGiftPackage').GetFreeFlag() ||
    (getWnd('WndAct_EssenseDay').CheckFlag() && getWnd('WndAct_AddRmb').Level()) ||
    (FuncOpen(Func.rechargeDays) && getWnd('WndAct_Accumulate').CheckFlag())
  );
}

/** Whether one of the folded buttons at the bottom has a red dot. */
export function hasBottomDot(): boolean {
  const canLike = () => ZXComAttrMgr.Ins.Query(Attr.battleReportsLiked, 0) < s_config.Ins.QueryVal('BATTLE_REPORT_LIKE_LIMIT');
  return (
    (FuncOpen(Func.shop) && hasShopDot()) ||
    hasFriendDot() ||
    (FuncPreShow(Func.sharedReports) && canLike()) ||
    (FuncPreShow(Func.mail) && MailDataMgr.Ins.CheckHasMail() && MailFlag.Ins.flagAll) ||
    hasTaskDot()
  );
}

/** The "new" marks on houses, by the parts that show them, with the functions that they announce. */
const cityNews = {
  newFusion: [Func.fusionTemple],
  newRecover: [Func.heroRecovery],
  newShop2: [Func.shop],
  newEquipCompound: [Func.equipCompound],
  newCampTemple: [Func.campTemple],
  newGoddess: [Func.crystalSlots],
  newLottery: [Func.recruitment],
  newFamily: [Func.league],
  newSeek: [Func.mine],
  newGuild: [Func.guild],
  newAuction: [Func.leagueAuction, Func.worldAuction],
  newLeagueAuction: [Func.leagueAuction],
  newFailAuction: [Func.worldAuction],
  newGuildAuction: [Func.guildAuction],
  newGodKingTemple: [Func.godKingTemple],
  newAncientTemple: [Func.ancientTemple],
  newVoidTower: [Func.voidTower],
  newSoul: [Func.heroSouls],
  newEudShop: [Func.eudemonShopActivity],
  newServerPK: [Func.serverPk],
} as const satisfies Readonly<Record<string, readonly number[]>>;

export type CityNews = keyof typeof cityNews;
/** The functions that have such a mark. */
export type FuncWithNews = (typeof cityNews)[CityNews][number];
export const allCityNews = Object.keys(cityNews) as CityNews[];

export const isNews = (mark: CityNews): boolean => OpenNewFlag.Ins.GetFlagArr(cityNews[mark]);
export const hasNewPackage = (): boolean => FuncPreShow(Func.rechargeGifts) && getWnd('WndRmbGiftPackage').CheckShowAllNewflag();
