/** The rules for the guild's red dots. They read the model and change nothing. */

import { gGameAdp } from '#core/host/ZXGameAdp';
import type { ItemBase } from '#game/data/ItemBase';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_config } from '#game/data/tables/s_config';
import { s_guild_battle } from '#game/data/tables/s_guild_battle';
import { s_guild_depot_price } from '#game/data/tables/s_guild_depot_price';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchiState } from '#game/flag/achi';
import { FuncOpen, TeamLev } from '#game/flag/check';
import { IsMe } from '#game/ui/common/main/players';
import { CheckItemArr, CheckItemNum } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { GuildBattlePhase } from '#game/ui/guild/battle/phases';
import { ZXGuildBattleMgr } from '#game/ui/guild/battle/ZXGuildBattleMgr';
import { commissions } from '#game/ui/guild/help/commissions';
import { freeHelps, hasUnclaimed, helpsGiven, mostRequests, needsHelp } from '#game/ui/guild/help/helpRules';
import { ZXGuildHelp } from '#game/ui/guild/help/ZXGuildHelp';
import { isLeaveCooledDown } from '#game/ui/guild/home/membership';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { hasExpired, hasTakesLeft } from '#game/ui/guild/redPackage/redPackages';
import { canRaiseSkill, costsOf, nextSkillLevel, SKILL_TYPES } from '#game/ui/guild/skills/skillRules';
import { GuildStorageMgr } from '#game/ui/guild/storage/GuildStorageMgr';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';

/**
 * Four meltable talents give no dot, five do.
 */
const FEWEST_TO_MELT = 5;
/**
 * The one row that mayTakeFort asks for; its sk_need_map decides how far the player must have
 * come.
 */
const FIRST_FORT = 1;

/**
 * The numbers are also compared with u8ActiveGiftProgress: a box drops out once the progress has
 * reached its number.
 */
const HALL_BOXES = [1, 2, 3];

const myGuild = () => ZXGuildMgr.Ins.GetMyGuildInfo();
/**
 * Stops at the first closed function.
 */
const areOpen = (...functions: number[]) => functions.every((func) => FuncOpen(func));

/**
 * Both limits must leave room: the player's own todayBuildType is still below 1, and the guild's
 * count is below the product of the two global values. If these were 10 and 5, a count of 49 would
 * still give a dot and 50 would not.
 */
export function mayBuild(): boolean {
  const guild = myGuild();
  return !!guild && guild.todayBuildType < 1 && guild.guildTodayBuildNum < ZX_GLOBAL.GUILD_MAXPRAYTIME * ZX_GLOBAL.GUILD_MAXPRAYGETTIME;
}

export const mayJoin = (): boolean => !myGuild() && FuncOpen(Func.guild) && isLeaveCooledDown();

export function hallBoxWaits(): boolean {
  const guild = myGuild();
  // With a progress of 1, box 1 is passed over and boxes 2 and 3 are compared with the points of
  // today. One box within reach is enough.
  return (
    !!guild &&
    HALL_BOXES.some((box) => box > guild.u8ActiveGiftProgress && guild.u32TodayActivePoint >= ZX_GLOBAL.GetFamilyHallTotalVal(box))
  );
}

/**
 * Without the function or a guild the list is empty, so callers can test its length or search it
 * without a null check. The filter also hands canRaiseSkill the index as a second argument, so
 * take care when adding a parameter there.
 */
export const raisableSkills = (): number[] => (FuncOpen(Func.guildSkills) && myGuild() ? SKILL_TYPES.filter(canRaiseSkill) : []);

/** Whether the next level of any skill costs this item. */
export function isSkillPrice(itemType: number): boolean {
  // A skill type without a next level yields an empty list, which flatMap drops, so finished
  // skills add no prices.
  const levels = SKILL_TYPES.flatMap((type) => nextSkillLevel(type) ?? []);
  return levels.flatMap(costsOf).some((cost) => cost.itemType === itemType);
}

/** Whether the storage has a dot. Until its window has been `seen`, any item in it is enough. */
export function storageCalls(seen: boolean): boolean {
  const storage = GuildStorageMgr.Ins;
  if (!FuncOpen(Func.guildStorage) || !storage.GetItemList().length) return false;
  if (!seen) return true;
  const isOnOffer = ({ itemType }: ItemBase) => {
    // An item without a row or without a price in the table is not on offer, however full the bag
    // is.
    const price = s_guild_depot_price.Ins.Query(itemType)?.sk_arrItem;
    return !!price && !storage.CheckExchanged(itemType) && CheckItemArr(price);
  };
  // Once the limit of exchanges is reached, no single item is looked at.
  return !storage.CheckExchangedMaxTimes() && storage.GetItemList().some(isOnOffer);
}

export function redPackageWaits(): boolean {
  if (gGameAdp.GetData().IsIOSShopClose() || !FuncOpen(Func.guild) || !myGuild()) return false;
  const packages = [...ZXGuildMgr.Ins.GetAllRPInfo().values()];
  // The player's own package without a guild id counts even if he has no takes left, so it is
  // tested before hasTakesLeft.
  if (packages.some((info) => !info.idGuild && IsMe(info.idOwner) && !hasExpired(info))) return true;
  return hasTakesLeft() && packages.some((info) => ZXGuildMgr.Ins.CheckRPCanGet(info.idRedPackage, true, false));
}

export function bossWaits(): boolean {
  if (!areOpen(Func.guild, Func.guildBoss) || !myGuild() || !s_activity_map.Ins.CheckOpen(MapType.guildBoss)) return false;
  return ZXActivityMapMgr.Ins.triesLeft(MapType.guildBoss) > 0;
}

export function helpWaits(): boolean {
  if (!FuncOpen(Func.guild)) return false;
  const own = ZXGuildHelp.Ins.GetAllMyGHInfo();
  // Any of three things is enough: a claimable achievement, room for another request, or an own
  // request with something unclaimed. With a limit of 3, two own requests already give a dot.
  if (s_achieve.Ins.QueryCanGet(AchieveType.guildHelpBoxes) || own.length < mostRequests() || own.some(hasUnclaimed)) return true;
  // Requests of the whole list matter while free helps remain; after that they cause no dot.
  return helpsGiven() < freeHelps() && [...ZXGuildHelp.Ins.GetAllGHInfo().values()].some(needsHelp);
}

export function battleCalls(): boolean {
  const guild = myGuild();
  if (!guild || !FuncOpen(Func.guildBattle) || !TeamLev(ZX_GLOBAL.GetJoinGuildBattleLev(guild.nGuildBattleBatch)).bOpen) return false;
  const phase = ZXGuildBattleMgr.Ins.GetTimeState();
  // Outside the two fighting phases the dot depends on u8JoinGuildBattle alone and shows while
  // that is 0.
  if (phase !== GuildBattlePhase.map && phase !== GuildBattlePhase.forts) return !guild.u8JoinGuildBattle;
  // A position of 0 or less means no place in the entry ranking, and then neither maps, forts nor
  // dragons give a dot.
  if (ZXToptenzMgr.Ins.GetMyPos(Ranking.guildBattleEntry) <= 0) return false;
  // A missing record counts as map 0.
  const reached = ZXActivityMapMgr.Ins.GetInfo(MapType.guildBattleMap, true)?.nCurMap ?? 0;
  return (
    (phase === GuildBattlePhase.map ? reached < s_sgmap.Ins.GetEndMapId(MapType.guildBattleMap) : mayTakeFort(reached)) || dragonWaits()
  );
}

function mayTakeFort(reachedMap: number): boolean {
  const fort = s_guild_battle.Ins.Query(FIRST_FORT);
  // Without a row for the fort there is no condition, and the answer is true. Otherwise the needed
  // map must be reached and the player must not have a fort yet.
  return !fort || (reachedMap >= fort.sk_need_map && !ZXGuildBattleMgr.Ins.GetMyFort());
}

function dragonWaits(): boolean {
  const battle = ZXGuildBattleMgr.Ins;
  // Takes both an attack left and at least one dragon with health above 0.
  return battle.GetUserInfo().dragonLeftAtkNum >= 1 && [...battle.GetDragonInfoAll().values()].some(({ nCurHp }) => nCurHp > 0);
}

export function mayMelt(): boolean {
  if (!areOpen(Func.guild, Func.talentMelting)) return false;
  // The quality must equal the configured one exactly; talents of a higher quality do not count.
  // Materials and talents without a master skill are left out too.
  const meltable = [...ZxTalentMgr.Ins.GetAllUTInfo().values()].filter(
    ({ nType, u8Quality }) =>
      !s_card_talent.GetIsMaterial(nType) &&
      u8Quality === s_config.Ins.QueryVal('TALENT_MELTING_MIN_QUALITY') &&
      s_card_talent.Ins.Query(nType)?.sk_master_skill,
  );
  if (meltable.length < FEWEST_TO_MELT) return false;
  const melting = getWnd('WndGuildMelting');
  // Both costs must be covered, and a cost without an item type counts as covered. The window
  // supplies types and amounts, so the dot follows the same costs as the window.
  return [0, 1].every((n) => !melting.GetCostType(n) || CheckItemNum(melting.GetCostType(n), melting.GetCostNum(n)));
}

export const commissionWaits = (): boolean =>
  areOpen(Func.guild, Func.guildMissions) && commissions().some(({ state }) => state === AchiState.claimable);
