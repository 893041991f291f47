import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { tapObject } from '#platform/input/TouchInput';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgT7VQ2';
import { OpenType } from '../detail/OpenType';
import { WndEudemonsMain } from '../detail/WndEudemonsMain';
import { WndEudemonsName } from '../detail/WndEudemonsName';
import { WndEudemonsFuse } from '../growth/WndEudemonsFuse';
import { WndEudemonsFuseSuc } from '../growth/WndEudemonsFuseSuc';
import { WndEudemonsChoiceItem } from '../hatching/WndEudemonsChoiceItem';
import { WndRecGetEudemons } from '../release/WndRecGetEudemons';
import type { EudemonInfo } from './EudemonInfo';
import { arrives, DRAGON, fillKinds, WOLF } from './testing/kinds';

let link: TestLink;
let player: TestPlayer;
let first: EudemonInfo;
let second: EudemonInfo;

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  fillKinds();
  [first, second] = [arrives(1, DRAGON), arrives(2, WOLF)];
});

/** Each opens a window for a eudemon, or for the hatch slot with its id. `ask` makes it send its request. */
const windows = {
  release(eudemon: EudemonInfo) {
    WndRecGetEudemons.Ins.Open(eudemon);
    const wnd = openTestWindow(WndRecGetEudemons);
    return { wnd, ask: () => tapObject(wnd.ui.btnYes) };
  },
  rename({ idEudemon }: EudemonInfo) {
    WndEudemonsName.Ins.Open(idEudemon);
    const wnd = openTestWindow(WndEudemonsName);
    const ask = () => {
      wnd.ui.txt.text = 'Ash';
      tapObject(wnd.ui.btnYes);
      player.pressYes();
    };
    return { wnd, ask };
  },
  hatch({ idEudemon }: EudemonInfo) {
    WndEudemonsChoiceItem.Ins.Open(idEudemon);
    const wnd = openTestWindow(WndEudemonsChoiceItem);
    wnd.OnSel(Item.emberEgg);
    return { wnd, ask: () => tapObject(wnd.ui.btnConfirm) };
  },
};

it.each([
  ['release', wire.OnEudemonSellRet],
  ['rename', wire.OnSetEudemonRet],
  ['hatch', wire.OnEudemonHatchRet],
] as const)('the window for "%s" closes with its own answer, not with that to an earlier request', (name, answer) => {
  const open = windows[name];
  const earlier = open(first);
  earlier.ask();
  earlier.wnd.SimpleClose();
  const { wnd, ask } = open(second);
  receive(answer, { ok: 1 });
  expect(wnd.mIsShow).toBe(true);
  ask();
  receive(answer, { ok: 1 });
  expect([wnd.mIsShow, link.taken().length]).toEqual([false, 2]);
});

it('a fusion shows its result although its window was left, and the window of another eudemon stays open', () => {
  const [third, fourth] = [arrives(3, DRAGON), arrives(4, DRAGON)];
  const result = vi.spyOn(WndEudemonsFuseSuc.Ins, 'Open');
  const open = (eudemon: EudemonInfo) => {
    WndEudemonsFuse.Ins.Open(eudemon);
    const wnd = openTestWindow(WndEudemonsFuse);
    wnd.SetSelList([third]);
    return wnd;
  };
  const earlier = open(first);
  tapObject(earlier.ui.btnCompose);
  earlier.SimpleClose();
  const wnd = open(fourth);
  receive(wire.parseDelEudemon, { idEudemon: third.idEudemon });
  receive(wire.OnEudemonMergeRet, { ok: 1 });
  expect([result.mock.calls.map(([now]) => now), wnd.mIsShow]).toEqual([[first], true]);
});

it('the details stay with a eudemon that is still there, and keep its materials', () => {
  const third = arrives(3, WOLF);
  WndEudemonsMain.Ins.Open(second, OpenType.owned, false);
  const wnd = openTestWindow(WndEudemonsMain);
  wnd.SetSelList([first, third]);
  receive(wire.parseDelEudemon, { idEudemon: first.idEudemon });
  receive(wire.OnEudemonSellRet, { ok: 1 });
  receive(wire.OnEudemonMergeRet, { ok: 1 });
  expect([wnd.mIsShow, Reflect.get(wnd, 'mSelList')]).toEqual([true, [third]]);
  receive(wire.parseDelEudemon, { idEudemon: second.idEudemon });
  receive(wire.OnEudemonSellRet, { ok: 1 });
  expect(wnd.mIsShow).toBe(false);
});
