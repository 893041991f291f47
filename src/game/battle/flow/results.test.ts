/*
 * Checks how award messages find the battles they belong to, and which window and type the summary
 * of a result gets. The award messages here name no battle, so BtlTypeResMgr has to go by the
 * order in which battles asked. The helper ended makes a battle ask, and award sends the answer.
 * Looking up a battle by its award id goes to the map queued, which lets a test make a battle
 * disappear after it has asked.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { hearing } from '#game/msg/testing/hearing';
import { TestLink } from '#game/msg/testing/TestLink';
import { WndBattleRes } from '#game/ui/hub/result/WndBattleRes';
import { Evt } from '#wire/Evt';
import * as wirePk from '#wire/MsgCard2';
import * as wire from '#wire/MsgVD';
import { newBattle } from '../report/testing/reports';
import { BattleResMgr, ResWnd } from './BattleResMgr';
import { BtlKind } from './BtlKind';
import type { BtlTypeBase } from './BtlTypeBase';
import { Slot } from './BtlTypeData';
import { BtlTypeMgr } from './BtlTypeMgr';
import { BtlTypeResMgr } from './BtlTypeResMgr';
import { EndType, ResPha } from './phases';

const results = () => BtlTypeResMgr.Ins;
const queued = new Map<number, BtlTypeBase>();
let link: TestLink;

beforeEach(() => {
  gGameCfg.sdkType = 1;
  link = TestLink.open();
  queued.clear();
  vi.spyOn(BtlTypeMgr.Ins, 'GetBtlByAwardId').mockImplementation((id) => queued.get(id));
  vi.spyOn(WndBattleRes.Ins, 'Open').mockReturnValue(true);
  vi.spyOn(UIFlyWndMgr.Ins, 'openErrorTipWindow').mockImplementation(() => {});
});

/** A battle that has ended and waits for its award. */
function ended(idAward: number, kind = BtlKind.normal, target = 0): BtlTypeBase {
  const battle = newBattle(kind);
  battle.Data.SetData(Slot.awardId, idAward);
  battle.Data.SetData(Slot.target, target);
  queued.set(idAward, battle);
  // The slots and the map entry come before the request, which needs the award id and the target.
  battle.GetPhaRes().ReqRes();
  return battle;
}

/**
 * Called without arguments, this is a success without items. The flag carries the number of items.
 */
const award = (suc = 1, ...items: { itemType: number; itemNum: number }[]) =>
  link.send(wire.OnAwardRetEnd, { suc, flag: items.length, items });

describe('awards', () => {
  it('belong to battles by their order', () => {
    const heard = hearing(Evt.battleAwardHandled);
    const pk = ended(7, BtlKind.pk, 5);
    const second = ended(8);
    // A fight with a player asks twice, for its result and for its award. A normal battle asks for
    // the award only.
    expect(link.taken().map(([name]) => name)).toEqual([
      'MsgCard2.CreatePKResult',
      'MsgVD.CreateBattleAwardReq',
      'MsgVD.CreateBattleAwardReq',
    ]);
    // Both battles have ended before the first answer. Each still gets its own.
    results().OnAwardRet([new ItemBase(3, 50)]);
    link.send(wirePk.OnPKResRetEnd, { nCurPos: 4, bWin: 1 });
    // This award closes the first battle, and the items and the player result that came before it
    // go into result 7. The next award belongs to battle 8.
    award();
    award(1, { itemType: 101, itemNum: 200 });
    expect(heard).toEqual([pk, second]);
    // The place is kept one higher than it was sent, 4 as 5, and bWin becomes a boolean.
    expect(results().GetResByID(7)).toMatchObject({ mItems: [{ itemType: 3, itemNum: 50 }], mPkInfo: { nCurPos: 5, bWin: true } });
    // DelResByID hands the result out and removes it, so the next look for 8 finds nothing. The
    // player result of battle 7 must not show up here.
    expect(results().DelResByID(8)).toMatchObject({ mItems: [{ itemType: 101, itemNum: 200 }], mPkInfo: undefined });
    expect([results().GetResByID(8), pk.GetPhaRes().GetEPha()]).toEqual([undefined, ResPha.shown]);
  });

  it('that nobody waits for change nothing', () => {
    const heard = hearing(Evt.battleAwardHandled);
    // Nobody has asked yet. The event is still told, but with undefined for the battle.
    award(1, { itemType: 101, itemNum: 200 });
    link.send(wirePk.OnPKResRetEnd, {});
    results().OnAwardRet([new ItemBase(3, 50)]);
    ended(7);
    queued.clear();
    award();
    // The first battle no longer exists. The next award must still find its own.
    const next = ended(8);
    award();
    // Result 8 has no items: neither the 200 nor the 50 that came while nobody could take them may
    // end up in it.
    expect([heard, results().GetResByID(7), results().GetResByID(8)?.mItems]).toEqual([[undefined, undefined, next], undefined, []]);
  });

  it('can fail', () => {
    const battle = ended(7);
    award(0);
    expect([battle.GetPhaRes().GetEEndType(), battle.GetPhaRes().NoRes()]).toEqual([EndType.noAward, true]);
  });
});

describe('the summary of a result', () => {
  // Window and outcome are separate: types 34 and 85 open ResWnd.won although base_bWin stays
  // false. The unlisted type 999 falls back to the map window with type 1.
  it.each<[string, BtlKind, number, boolean, ResWnd, number]>([
    ['a won map', BtlKind.normal, 0, true, ResWnd.wonMap, 8],
    ['a lost tower', BtlKind.normal, 27, false, ResWnd.lostMap, 9],
    ['a boss that stands', BtlKind.normal, 34, false, ResWnd.won, 12],
    ['a dragon', BtlKind.normal, 85, false, ResWnd.won, 18],
    ['any other map', BtlKind.normal, 999, true, ResWnd.wonMap, 1],
    ['no map', BtlKind.report, -1, false, ResWnd.lost, 0],
    ['a player', BtlKind.pk, 0, true, ResWnd.won, 2],
    ['a dungeon', BtlKind.roguelike, 0, false, ResWnd.lost, 30],
  ])('tells of %s', (_what, kind, mapType, isWon, wnd, type) => {
    // A map type of -1 leaves the table empty, so the battle's map 5 has no row. Otherwise that
    // row gives the activity type.
    s_sgmap.Ins.init('s_sgmap_json', { s_sgmap_field: ['sk_id', 'sk_activity_type'], s_sgmap: mapType < 0 ? [] : [[5, mapType]] });
    const battle = newBattle(kind);
    battle.Data.SetData(Slot.map, 5);
    // The outcome comes from bWin of this one unit.
    battle.Data.Info.OnOneUnitBeg({ battleId: 1, roundCount: 1, bWin: Number(isWon) });
    battle.Data.Info.OnAllEvtRcv();
    BattleResMgr.Ins.SetResInfo(battle, undefined);
    expect(BattleResMgr.Ins.GetResInfo()).toMatchObject({ base_Wnd: wnd, base_Type: type, base_bWin: isWon });
  });
});
