import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { AchieveFlag } from '#game/flag/AchieveFlag';
import { AncientTempleFlag } from '#game/flag/AncientTempleFlag';
import { CrystalSlotFlag } from '#game/flag/CrystalSlotFlag';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { EquipFlag } from '#game/flag/EquipFlag';
import { FriendFlag } from '#game/flag/FriendFlag';
import { FusionTempleFlag } from '#game/flag/FusionTempleFlag';
import { GodKingContractFlag } from '#game/flag/GodKingContractFlag';
import { GuildFlag } from '#game/flag/GuildFlag';
import { HeroFlag } from '#game/flag/HeroFlag';
import { HeroSoulFlag } from '#game/flag/HeroSoulFlag';
import { LeagueFlag } from '#game/flag/LeagueFlag';
import { LotteryFlag } from '#game/flag/LotteryFlag';
import { MailFlag } from '#game/flag/MailFlag';
import { MineFlag } from '#game/flag/MineFlag';
import { MistIllusionFlag } from '#game/flag/MistIllusionFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { RuneFlag } from '#game/flag/RuneFlag';
import { SeekHelpFlag } from '#game/flag/SeekHelpFlag';
import { ServerPKGuessFlag } from '#game/flag/ServerPKGuessFlag';
import { ShopFlag } from '#game/flag/ShopFlag';
import { TalentFlag } from '#game/flag/TalentFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { ActWndInfo } from '../../activity/ActWndInfo';
import { WndVideoList } from '../../reports/WndVideoList';
import { WndAct_Accumulate } from '../../shop/WndAct_Accumulate';
import { WndAct_AddRmb } from '../../shop/WndAct_AddRmb';
import { WndAct_EssenseDay } from '../../shop/WndAct_EssenseDay';
import { WndRmbGiftPackage } from '../../shop/WndRmbGiftPackage';
import { WndShopNew } from '../../shop/WndShopNew';
import { MailDataMgr } from '../../social/MailDataMgr';
import { hasCyclicDot } from '../hud/activityIcons';

/** Groups of activities with a house of their own. */
export const CityActs = { festival: 17, festival0: 18, eudemonArena: 24, eudemonShop: 25 } as const;
const [RMB_SHOP, DIAMOND_SHOP] = [163, 24];

const hasGroupDot = (group: number) => () => ActWndInfo.Ins.HasFlag(group);
const hasFriendDot = () => FuncOpen(Func.friends) && FriendFlag.Ins.AllFlag;
const hasTaskDot = () => FuncOpen(Func.dailyTasks) && AchieveFlag.Ins.FlagWndAchi;
const hasShopDot = () => ShopFlag.Ins.GetArrFlag(WndShopNew.Ins.mShopList);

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
  flagLike: () => WndVideoList.Ins.HasFlagAll(),
  FestivalActFlag: hasGroupDot(CityActs.festival),
  FestivalActFlag0: hasGroupDot(CityActs.festival0),
  EudArenaFlag: hasGroupDot(CityActs.eudemonArena),
  flagEudShop: hasGroupDot(CityActs.eudemonShop),
  flagContract: () => GodKingContractFlag.Ins.GetFlag(),

  soulFlag: () => HeroSoulFlag.Ins.GetFlag,
  lotteryFlag: () => LotteryFlag.Ins.GetAllFlag(),
  familyFlag: () => LeagueFlag.Ins.GetFlagAll(),
  guildFlag: () => GuildFlag.Ins.FlagCache || SeekHelpFlag.Ins.FlagCache,
  campTempleFlag: () => TalentFlag.Ins.GetFlagOut(),
  ancientTempleFlag: () => AncientTempleFlag.Ins.GetFlag(),
  mistFlag: () => MistIllusionFlag.Ins.FlagAll,
  serverPKFlag: () => ServerPKGuessFlag.Ins.GetFlag(),
  flagDailyEvent: () => hasCyclicDot(),
  flagAchieve: hasTaskDot,
} satisfies Readonly<Record<string, () => boolean>>;

export type CityDot = keyof typeof cityDots;
export const allCityDots = Object.keys(cityDots) as CityDot[];

function hasRechargeDot(): boolean {
  return (
    ShopFlag.Ins.GetFlag(RMB_SHOP) ||
    (FuncOpen(Func.rechargeVip) && !!s_achieve.Ins.QueryCanGet(AchieveType.vipGift)) ||
    WndRmbGiftPackage.Ins.GetFreeFlag() ||
    (WndAct_EssenseDay.Ins.CheckFlag() && !!WndAct_AddRmb.Ins.Level) ||
    WndAct_Accumulate.Ins.CheckFlag()
  );
}

/** What waits behind the folded buttons at the foot. */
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

/** Marks of houses that have opened, by the parts that show them, with their functions. */
export const cityNews = {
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
  newSoul: [Func.heroSouls],
  newEudShop: [Func.eudemonShopActivity],
  newServerPK: [Func.serverPk],
} as const satisfies Readonly<Record<string, readonly number[]>>;

export type CityNews = keyof typeof cityNews;
export const allCityNews = Object.keys(cityNews) as CityNews[];

export const isNews = (mark: CityNews): boolean => OpenNewFlag.Ins.GetFlagArr(cityNews[mark]);
export const hasNewPackage = (): boolean => FuncPreShow(Func.rechargeGifts) && WndRmbGiftPackage.Ins.CheckShowAllNewflag();
