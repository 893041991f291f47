import { s_adventure } from '#game/data/tables/s_adventure';
import type { Place, Routes } from '#game/flag/ZXGoFuncMgr';
import { knownEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { Func } from '#wire/Func';
import { TabNo } from './tabs/TabNo';
import { tabs } from './tabs/tabs';

/** The ways to all functions, for `ZXGoFuncMgr.SetRoutes`. */
export const hubRoutes: Routes = { placeOf, openerOf: (func) => knownEntrance(func).open };

function placeOf(func: number): Place | undefined {
  // The chest of the offline income stands on the running map.
  if (func === Func.mainLineBattle || func === Func.offlineIncome) return { tab: TabNo.fight, isTab: true };
  if (func === Func.saints) return { tab: TabNo.heroes, isTab: false, open: (itemType) => getWnd('WndHeroList').OpenTbSaint(itemType) };
  // These are done in a hero's window, so the way to them is the hero bag.
  const isOfHero = func === Func.heroStarUp || func === Func.heroTalents || func === Func.runeSlot1;
  const own = tabs.findIndex((tab) => tab.func === (isOfHero ? Func.heroList : func));
  if (own >= 0) return { tab: own, isTab: true };
  const mode = s_adventure.Ins.QueryAll().find(({ sk_getway }) => sk_getway === func);
  if (mode) return { tab: mode.sk_tblType === E_BATTLE_TYPE.TrialBattle ? TabNo.trials : TabNo.adventure, isTab: false };
  const { inCity, open } = knownEntrance(func);
  if (!inCity) return undefined;
  // Only the guild's auctions read the parameter of a jump.
  return { tab: TabNo.city, isTab: false, ...(func === Func.guildAuction && { open }) };
}
