/** Which tabs a hub has, in which order, and which of them is chosen. */

import { arrStableSort } from '#core/base/data';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { LOGIN_BIT_ACTS } from '#game/flag/activity/actDots';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { Act } from '#wire/Act';
import { type ActRow, ActWndInfo } from '../ActWndInfo';
import { knownAct } from '../registry';

export interface Type_Tbl_Data {
  nIndex: number;
  readonly info: ActRow;
  bSel: boolean;
  /** Whether it has a red dot. */
  flag: boolean;
}

/** The group of offers whose tabs run from the latest end to the earliest. */
const LATEST_END_FIRST = 4;
/** The group of offers for heroes: their tabs show portraits, and run from the earliest end to the latest. */
export const HERO_OFFERS = 7;

const actsOfTab = (actId: number) => ActWndInfo.Ins.GetGroupTypes(actId, actId);
export const endOfRow = ({ sk_actID }: ActRow): number | undefined => ActInfoMgr.Ins.QueryActInfo(sk_actID)?.endTime;
const endOf = ({ info }: Type_Tbl_Data) => endOfRow(info);

/** The tabs of a group, sorted and numbered. */
export function tabsOfGroup(group: number, isLeftOut: (row: ActRow) => boolean): Type_Tbl_Data[] {
  const flag = ActInfoFlag.Ins;
  const hasDot = (actId: number) => (LOGIN_BIT_ACTS.includes(actId) ? flag.GetBitFlag(actId) : flag.GetNormal(actId));
  const placed = new Set<number>();
  const tabs: Type_Tbl_Data[] = [];
  for (const info of ActWndInfo.Ins.shownRows(group)) {
    const { sk_actID } = info;
    if (placed.has(sk_actID) || isLeftOut(info) || knownAct(sk_actID).hasTab?.(sk_actID) === false) continue;
    for (const actId of actsOfTab(sk_actID)) placed.add(actId);
    tabs.push({ nIndex: 0, info, bSel: false, flag: actsOfTab(sk_actID).some(hasDot) });
  }
  arrStableSort(tabs, sortAct);
  if (group === HERO_OFFERS) tabs.sort((a, b) => (endOf(a) ?? 0) - (endOf(b) ?? 0));
  for (const [i, tab] of tabs.entries()) tab.nIndex = i;
  return tabs;
}

/** Compares two neighbouring tabs. Returns 1 if they have to change places. Tabs with a dot come first. */
export function sortAct(a?: Type_Tbl_Data, b?: Type_Tbl_Data): number {
  if (!a || !b) return -1;
  const [endA, endB] = [a, b].map((tab) => (tab.info.sk_actwnd === LATEST_END_FIRST ? endOf(tab) : undefined));
  if (endA !== undefined && endB !== undefined) return Number(timeOfYYMMDDHHMM(endA) <= timeOfYYMMDDHHMM(endB));
  return Number(b.flag) - Number(a.flag);
}

/** The last tab that shows this activity. */
export function tabOfAct(tabs: readonly Type_Tbl_Data[], actId: number): Type_Tbl_Data | undefined {
  let found: Type_Tbl_Data | undefined;
  for (const tab of tabs) {
    const holdsIt = actsOfTab(tab.info.sk_actID).includes(actId) && (actId !== Act.guildCompetition || (!!found && tab.flag));
    if (tab.info.sk_actID === actId || holdsIt) found = tab;
  }
  return found;
}

/** The dot of a tab that is already listed. */
export const dotOfTab = ({ info }: Type_Tbl_Data): boolean => ActInfoFlag.Ins.GetArrNormal(actsOfTab(info.sk_actID));
