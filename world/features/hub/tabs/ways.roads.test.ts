import { expect } from 'vitest';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { getWnd } from '#game/ui/getWnd';
import { hubRoutes } from '#game/ui/hub/hubRoutes';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';

/** The functions that open in front of what is there. The way to the others leads over the bottom tabs, and a change of tabs closes everything. */
const ways = () => Object.values(s_getway_detail.Ins.QueryAll()).filter(({ sk_id: way }) => FuncOpen(way) && !hubRoutes.placeOf(way));

road('wherever somebody goes from a dialog over a shop, he arrives', { veteran: true }, async (player) => {
  const arrivals: Record<number, readonly string[]> = {};
  const [behind, lost]: string[][] = [[], []];
  for (const { sk_id: way, sk_name: name } of ways()) {
    UIMgr.Ins.CloseAllWindow();
    getWnd('WndShop').OpenWindow();
    getWnd('WndTipItemGetway').Open(Item.gold);
    await player.wait(100);
    const targets: number[] = [];
    // News of somebody else may come at any time.
    const hear = ({ data }: { readonly data: number }) => data !== WND.WndRadio && targets.push(data);
    UIMgr.Ins.AddListener(UIEvent.ON_OPEN_WINDOW, hear);
    ZXGoFuncMgr.Ins.OnGoFunc(way);
    await player.wait(100);
    UIMgr.Ins.RemoveListener(UIEvent.ON_OPEN_WINDOW, hear);
    const isBehind = ['WndTipItemGetway', 'WndShop'].includes(player.popups[0]);
    if (targets.some((id) => UIMgr.Ins.IsOpen(id))) {
      arrivals[way] = player.popups;
      if (isBehind) behind.push(name);
    } else if (!isBehind) lost.push(name); // Some only tell him that nothing is there today. Then he stays where he is.
  }
  expect([behind, lost]).toEqual([[], []]);
  expect(Object.keys(arrivals).length).toBeGreaterThan(70);
  // What does not cover the target stays, for the way back.
  expect([arrivals[Func.quickFight], arrivals[Func.growthVip]]).toEqual([['WndRapidFight', 'WndShop'], ['WndVipPrivilege']]);
});
