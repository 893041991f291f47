import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_eudemon_egg } from '#game/data/tables/s_eudemon_egg';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import * as wire from '#wire/MsgT7VQ2';
import { arrives, DRAGON, fillKinds } from '../store/testing/kinds';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';
import { HatchCollector } from './HatchCollector';
import { WndEudemonsAward } from './WndEudemonsAward';
import { WndEudemonsFasthatch } from './WndEudemonsFasthatch';

let link: TestLink;
let player: TestPlayer;
let rewards: (readonly ItemBase[])[];

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  rewards = [];
  fillKinds({ EUDEMON_DEFAULT_BACKPACK: 2, EUDEMONS_FASTHATCHSKIN_NUM: 10 });
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation((items) => void rewards.push(items));
  receive(
    wire.parseEudemonHatchList,
    [1, 2, 3].map((u8Idx) => ({ nEudemonType: Item.emberEgg, nEndTime: 0, u8Idx })),
  );
});

function hatches(u8Idx: number, dust = 10): void {
  receive(wire.parseDelEudemonHatch, { u8Idx });
  arrives(u8Idx, DRAGON);
  if (dust) AMDynInfoMgr.Ins.SetCache([new ItemBase(Item.spiritDust, dust)]);
  receive(wire.OnEudemonGetHatchRet, { ok: 1 });
}

const hatched = (id: number) => new ItemBase(DRAGON, 1, 0, id);

it('collects one slot after the other until the bag is full, and shows all in one list', () => {
  const collector = new HatchCollector();
  collector.collectAll();
  collector.collectAll();
  hatches(1);
  testHost.frame();
  hatches(2);
  expect(link.taken().map(([, request]) => request)).toEqual([{ u8Idx: 1 }, { u8Idx: 2 }]);
  expect([rewards, player.tips]).toEqual([[[hatched(1), hatched(2), new ItemBase(Item.spiritDust, 20)]], ['#410000517']]);
});

it('counts the items of an egg once, though the next one brings none', () => {
  fillKinds({ EUDEMON_DEFAULT_BACKPACK: 9 });
  new HatchCollector().collectAll();
  for (const [slot, dust] of [10, 0, 0].entries()) hatches(slot + 1, dust);
  expect(rewards).toEqual([[hatched(1), hatched(2), hatched(3), new ItemBase(Item.spiritDust, 10)]]);
});

it.each([
  ['a refusal', () => receive(wire.OnEudemonGetHatchRet, { ok: 0 })],
  ['a lost link', () => Observer.dispatchEvent(Evt.linkLost)],
])('shows what it has collected until %s, and ends the batch', (_name, interrupt) => {
  new HatchCollector().collectAll();
  hatches(1);
  interrupt();
  testHost.frame();
  expect([rewards, ZxEudemonMgr.Ins.IsLogNewEInfo()]).toEqual([[[hatched(1), new ItemBase(Item.spiritDust, 10)]], false]);
});

it('lets a hammer be used again after a refusal, but not before the answer', () => {
  fillTable(s_eudemon_egg.Ins, [{ sk_id: Item.emberEgg, sk_fast_hatch_item: Item.smithsHammer }], 'sk_id');
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockImplementation((type) => (type === Item.emberEgg ? 3 : 7));
  const { ui } = openTestWindow(WndEudemonsFasthatch);
  tapObject(ui.btnFast);
  tapObject(ui.btnFast);
  receive(OnUSEITEMRet, { itemType: Item.smithsHammer, count: 3, suc: 0 });
  tapObject(ui.btnOne);
  expect(link.taken().map(([, request]) => request)).toMatchObject(
    [3, 1].map((count) => ({ itemType: Item.smithsHammer, count, param: Item.emberEgg })),
  );
});

it('presents a queue of eudemons with one closing each', () => {
  ZxEudemonMgr.Ins.LogNewEInfoBegin();
  const queue = [1, 2].map((id) => arrives(id, DRAGON, { u32Score: 100 * id }));
  const wnd = openTestWindow(WndEudemonsAward);
  wnd.Open(queue);
  wnd.SimpleClose();
  expect([wnd.mIsShow, wnd.ui.score.text]).toEqual([true, '200']);
  wnd.SimpleClose();
  expect(wnd.mIsShow).toBe(false);
});
