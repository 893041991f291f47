import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_order_act } from '#game/data/tables/s_order_act';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ActInfo } from '#game/model/ActInfo';
import { ActItem } from '#game/model/ActItem';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { Evt } from '#wire/Evt';
import { WndActMain } from '../frame/WndActMain';
import { goodsOfOffer } from './offerKinds';
import { TimeLimitedGiftMgr } from './TimeLimitedGiftMgr';
import { WndLimitedTimeBreach } from './WndLimitedTimeBreach';
import { WndPassMapGift } from './WndPassMapGift';

let shown: number[];
let userData: Record<number, number>;

beforeEach(() => {
  [shown, userData] = [[], {}];
  const show = (actId: number) => void shown.push(actId);
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  vi.spyOn(UserDataMgr.Ins, 'GetData').mockImplementation((key) => userData[key] ?? 0);
  vi.spyOn(UserDataMgr.Ins, 'SetData').mockImplementation((key, value) => !!Object.assign(userData, { [key]: value }));
  vi.spyOn(WndPassMapGift.Ins, 'OpenWindow').mockImplementation(show);
  vi.spyOn(WndLimitedTimeBreach.Ins, 'Open').mockImplementation(show);
  vi.spyOn(WndActMain.Ins, 'OpenForAct').mockImplementation(show);
  fillTable(
    s_activity_config.Ins,
    [700, 701, 900, 3605, 3610, 3612, 3650].map((sk_actID) => ({ sk_actID })),
    'sk_actID',
  );
  fillTable(
    s_order_act.Ins,
    [3605, 3610, 3612, 3650].map((sk_id) => ({ sk_id, sk_type: sk_id === 3650 ? 2 : 1 })),
  );
});

const triggers = {
  packs: () => TimeLimitedGiftMgr.Ins.OpenDialog(),
  breach: () => Observer.dispatchEvent(Evt.crystalSlotChanged, 1),
  boss: () => Observer.dispatchEvent(Evt.battleEndedWithoutResult, {} as BtlTypeBase),
};

it.each([
  { queue: 'packs', announced: [700, 701, 3500, 1234, 2501, 2502, 900], pops: [700, 2501, 2502, 900], kept: { 110: 1, 111: 1 } },
  { queue: 'breach', announced: [3610, 3605, 3699, 3650, 3612], pops: [3610, 3650, 3612], kept: { 250: 3612, 251: 3650 } },
  { queue: 'boss', announced: [3811, 3810], pops: [3811], kept: { 109: 3811 } },
] as const)('of the $queue offers $announced, $pops pop up, one at a time', ({ queue, announced, pops, kept }) => {
  for (const actId of announced) TimeLimitedGiftMgr.Ins.AddActID(actId);
  triggers[queue]();
  expect(shown).toEqual([pops[0]]);
  for (const _ of announced) triggers[queue]();
  expect([shown, userData]).toEqual([pops, kept]);
});

it('keeps an offer until the game has been entered', () => {
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValueOnce(false);
  TimeLimitedGiftMgr.Ins.AddActID(700);
  Observer.dispatchEvent(Evt.activityLineParsed, 700);
  expect(shown).toEqual([]);
  triggers.packs();
  expect(shown).toEqual([700]);
});

it("adds a package's diamonds to a line's own, or puts them first, and leaves the line as it was", () => {
  fillTable(s_rmbpackage_lev.Ins, [{ sk_lev_id: 1, sk_sdk: 0, sk_emoney: 60 }], 'sk_lev_id', 'sk_sdk');
  const lines = [[new ItemBase(301, 2), new ItemBase(100, 5)], [new ItemBase(301, 2)], []];
  const ArrActItem = lines.map((ArrItem, i) => Object.assign(new ActItem(i), { ArrItem }));
  const info = Object.assign(new ActInfo(700), { u32Param2: 1, ArrActItem });
  const goods = [0, 0, 1, 2].map((line) => goodsOfOffer(info, line).map(({ itemType, itemNum }) => `${itemNum} of ${itemType}`));
  expect(goods).toEqual([['2 of 301', '65 of 100'], ['2 of 301', '65 of 100'], ['60 of 100', '2 of 301'], []]);
});
