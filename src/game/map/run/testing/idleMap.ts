/*
 * Brings a test to the point where the heroes run on the idle map. `idleMap` first sets up the
 * stage, the looks and the map table, and then feeds in cards, formation and start data as
 * messages, before it ends the login and starts the run. `lineUp` and `startData` can be called
 * again later to change the formation or the map.
 */
import '#core/controls/elements';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { publishLooks } from '#game/battle/role/testing/looks';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { InitNet } from '#game/msg/InitNet';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import * as MsgCard2 from '#wire/MsgCard2';
import * as Msgh5new from '#wire/Msgh5new';
import * as MsgVD from '#wire/MsgVD';
import { startMap } from '../../testing/startMap';
import { RunMapDataMgr } from '../RunMapDataMgr';

export const HERO = 101000;
export const MONSTERS = [100118, 100119];
export const FIRST_MAP = 100001;

/** Sends a formation with a hero on each of these positions. */
export function lineUp(...positions: number[]): void {
  // Card n stands on position n, and 0 marks an empty one: `lineUp(2, 5)` sends [0, 2, 0, 0, 5, 0,
  // 0, 0, 0].
  const posObj = Array.from({ length: 9 }, (_, i) => (positions.includes(i + 1) ? i + 1 : 0));
  receive(Msgh5new.parseFormInfo, { eForm: FormType.main, posObj });
}

export function startData(map = FIRST_MAP, monsterTypeIDs = MONSTERS): void {
  receive(MsgVD.StartBattleNotify, { u32MapID: map, monsterTypeIDs, monsterStars: monsterTypeIDs.map(() => 1) });
}

/** Enters the game. The heroes run in a chapter of three maps, and one with two maps follows. */
export async function idleMap(...positions: number[]): Promise<TestLink> {
  startMap();
  await publishLooks(HERO, ...MONSTERS);
  // The index gives the id, so 100001 to 100003 form chapter 1, and 100004 and 100005 form chapter
  // 2.
  const maps = [1, 1, 1, 2, 2].map((sk_chapter, i) => ({
    sk_id: FIRST_MAP + i,
    sk_activity_type: MapType.mainLine,
    sk_chapter,
    sk_battle_bg: '',
    sk_nickname: `map ${i + 1}`,
  }));
  fillTable(s_sgmap.Ins, maps);
  InitNet();
  const link = TestLink.open();
  // Gives the player a card for each of the nine positions, so that a later `lineUp` may use any
  // of them.
  receive(
    MsgCard2.parseCardInfoList,
    Array.from({ length: 9 }, (_, i) => ({ idCard: i + 1, idCardType: HERO, u32Star: 5 })),
  );
  lineUp(...positions);
  startData();
  BattleMgr.Ins.SetLoginEnd(true);
  RunMapDataMgr.Ins.StartRunMap();
  return link;
}
