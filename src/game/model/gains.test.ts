import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { UIMgr } from '#core/window/UIMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_ore_vein, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { MsgCard2 as Requests } from '#game/msg/MsgCard2';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import type { OreVeinCaptureInfo, UserOreVeinInfo } from '#game/ui/pve/mine/mineRecords';
import { WndOfflineIncome } from '#game/ui/pve/offline/WndOfflineIncome';
import { ZXSweepMgr } from '#game/ui/pve/sweep/ZXSweepMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import { GainGroup } from '#wire/GainGroup';
import * as MsgCard2 from '#wire/MsgCard2';
import * as MsgRoleAttr from '#wire/MsgRoleAttr';
import { ActInfoMgr } from './ActInfoMgr';
import { AMDynInfoMgr } from './AMDynInfoMgr';

const POPUP = 128;
const SILENT = 78;
const UNKNOWN = 9999;

/** What the player has seen, and in which way. */
let shown: unknown[];
const summary = (items: readonly ItemBase[]) => items.map(({ itemType, itemNum, ID }) => [itemType, itemNum, ID]);

beforeEach(() => {
  shown = [];
  vi.spyOn(UIFlyWndMgr2.Ins, 'openItemWindow').mockImplementation((type, amount) => void shown.push(['notice', type, amount]));
  vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation((items, _excluded, clear = true, open = true) => {
    shown.push(['popup', summary(items), clear, open]);
  });
  vi.spyOn(WndOfflineIncome.Ins, 'Open').mockImplementation((items, showType) => void shown.push(['income', showType, summary(items)]));
});

/** One operation of the server: its messages between the start and the end of the group. */
function operation(group: number, messages = () => gain(5, 100)): void {
  receive(MsgCard2.LockGroup, { group });
  messages();
  receive(MsgCard2.LockGroup, { group: 0 });
}

const gain = (TypeID: number, amount: number, ID = TypeID) => receive(MsgRoleAttr.parseItemAdd, { ID, TypeID, amount });
const change = (TypeID: number, newValue: number) => receive(MsgRoleAttr.parseItemUpdate, { ID: TypeID, TypeID, attrType: 1, newValue });

test('a group shows single things first, then sums, and what was spent not at all', () => {
  gain(9, 50);
  operation(POPUP, () => {
    gain(7, 100);
    for (const idCard of [2, 1]) receive(MsgCard2.parseCardInfoAdd, { idCard, idCardType: 100100 });
    change(7, 70);
    gain(3, 1);
    change(9, 20);
  });
  const items = [
    [100100, 1, 2],
    [100100, 1, 1],
    [3, 1, 0],
    [7, 70, 0],
    [9, -30, 0],
  ];
  expect(shown).toEqual([['popup', items, true, true]]);
  operation(UNKNOWN, () => change(9, 10));
  expect(shown).toHaveLength(1);
});

test('only what came since the last start belongs to a group, and its list stays as it was handed on', () => {
  let kept: readonly ItemBase[] = [];
  vi.mocked(WndFlyGetItem2.Ins.AddItem).mockImplementation((items) => void (kept = items));
  receive(MsgCard2.LockGroup, { group: POPUP });
  gain(5, 1);
  operation(POPUP, () => gain(6, 2));
  expect(summary(kept)).toEqual([[6, 2, 0]]);
  gain(8, 1);
  operation(SILENT, () => gain(7, 3));
  receive(MsgCard2.LockGroup, { group: 0 });
  expect([summary(kept), shown]).toEqual([[[6, 2, 0]], []]);
});

test('a group that the link has cut in two is shown whole, and one without an end collects no more', () => {
  receive(MsgCard2.LockGroup, { group: UNKNOWN });
  gain(5, 100);
  Observer.dispatchEvent(Evt.linkLost);
  gain(6, 2);
  receive(MsgCard2.LockGroup, { group: 0 });
  expect(shown).toEqual([
    ['notice', 5, 100],
    ['notice', 6, 2],
  ]);

  receive(MsgCard2.LockGroup, { group: UNKNOWN });
  Observer.dispatchEvent(Evt.missedMessagesArrived);
  gain(5, 100);
  expect([AMDynInfoMgr.Ins.IsLockGroup(), AMDynInfoMgr.Ins.GetItemArr()]).toEqual([false, []]);
});

describe('ways of showing', () => {
  test.each<[string, number, () => void, unknown[]]>([
    ['any group', UNKNOWN, () => {}, [['notice', 5, 100]]],
    ['any group under window 207', UNKNOWN, () => vi.spyOn(UIMgr.Ins, 'IsWndVisible').mockReturnValue(true), []],
    ['a silent group', SILENT, () => {}, []],
    ['a sweep', 58, () => {}, []],
    ['a sweep or a single fight', 41, () => {}, [['notice', 5, 100]]],
    ['a sweep that runs', 41, () => Object.assign(ZXSweepMgr.Ins, { InSweep: true }), []],
    ['income from a vein that nobody holds', GainGroup.oreVein, () => {}, []],
    ['a box', GainGroup.offlineBox, () => {}, [['income', 0, [[5, 100, 0]]]]],
    [
      'the time box',
      GainGroup.offlineBox,
      () => Object.assign(ActInfoMgr.Ins, { LastReceiveGiftAct: 10519 }),
      [['income', 2, [[5, 100, 0]]]],
    ],
    ['a composed item', GainGroup.itemCompose, () => {}, [['popup', [[5, 100, 0]], false, true]]],
  ])('%s', (_, group, prepare, expected) => {
    prepare();
    operation(group);
    expect(shown).toEqual(expected);
    expect(AMDynInfoMgr.Ins.IsLockGroup()).toBe(false);
  });

  it('lets a compound take its time', () => {
    operation(GainGroup.equipCompound);
    expect(shown).toEqual([]);
    testHost.advance(1000);
    expect(shown).toHaveLength(1);
  });

  it('works out the income of a vein that the player holds', () => {
    vi.spyOn(KuangBattleMgr.Ins, 'GetMyKuangInfo').mockReturnValue({ group: 1, pos: 2 } as OreVeinCaptureInfo);
    vi.spyOn(KuangBattleMgr.Ins, 'getPersonInfo').mockReturnValue({} as UserOreVeinInfo);
    const vein = { sk_award_point: 2, sk_award_ore: 10, sk_type: 1 } as s_ore_vein_item;
    vi.spyOn(s_ore_vein.Ins, 'GetItemByGroupPos').mockReturnValue(vein);
    fillTable(s_config.Ins, [
      { sk_key: 'BUY_ORE_VEIN_AWARD_MINUTE', sk_val: 60 },
      { sk_key: 'OREVEIN_STONE_AWARD_ADD_GUILD_PERCENT', sk_val: 2500 },
    ]);
    operation(GainGroup.oreVein);
    const items = [
      [88, 120, 0],
      [59, 600, 0],
      [89, 150, 0],
    ];
    expect(shown).toEqual([['income', 5, items]]);
  });
});

describe('items in use', () => {
  const use = (times: number) => {
    for (let i = 0; i < times; i++) Requests.CreateUSEITEM_REQ(500, 1).send();
  };
  const answer = (suc = 1) => receive(MsgCard2.OnUSEITEMRet, { itemType: 500, count: 1, suc });

  it('are shown together when several were used', () => {
    TestLink.open();
    AMDynInfoMgr.Ins.SetAuto();
    use(2);
    for (let i = 0; i < 2; i++) {
      operation(GainGroup.itemUse);
      answer();
    }
    operation(GainGroup.itemUse);
    expect(shown.map((one) => (one as unknown[]).slice(2))).toEqual([[false, false], [false, true], [100]]);
  });

  it('are shown, too, when the last one was refused', () => {
    TestLink.open();
    AMDynInfoMgr.Ins.SetAuto();
    use(2);
    operation(GainGroup.itemUse);
    answer();
    answer(0);
    expect(shown).toEqual([
      ['popup', [[5, 100, 0]], false, false],
      ['popup', [], false, true],
    ]);
  });

  it('do not count for ever when the link takes the answer along', () => {
    TestLink.open();
    use(3);
    answer();
    Observer.dispatchEvent(Evt.missedMessagesArrived);
    use(1);
    operation(GainGroup.itemUse);
    expect(shown).toEqual([
      ['popup', [], false, true],
      ['notice', 5, 100],
    ]);
  });
});
