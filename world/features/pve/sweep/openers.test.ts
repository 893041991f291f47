import { Observer } from '#core/host/Observer';
import { MsgVD } from '#game/msg/MsgVD';
import { WndBossSweepCost } from '#game/ui/pve/sweep/WndBossSweepCost';
import { WndEliteSweep } from '#game/ui/pve/sweep/WndEliteSweep';
import { WndSweep } from '#game/ui/pve/sweep/WndSweep';
import { WndTipBuyTimes } from '#game/ui/pve/sweep/WndTipBuyTimes';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { opener } from '#world/game/testing/road';
import { trialFloor } from '../trialTower/content';

opener('WndSweep', async (player) => {
  WndSweep.Ins.Open(trialFloor(12));
  MsgVD.CreateSweepMap(trialFloor(12), 2).send();
  await player.sees('WndSweep', /In all/);
});
opener('WndEliteSweep', () => {
  const wnd = WndEliteSweep.Ins;
  for (const itemNum of [1, 2])
    Observer.dispatchEvent(Evt.sweepAwardArrived, [
      { itemType: Item.recruitmentScroll, itemNum },
      { itemType: Item.gold, itemNum: 500 },
    ]);
  wnd.OpenWindow();
});
opener('WndBossSweepCost', () => WndBossSweepCost.Ins.Open(MapType.yearBoss, Item.recruitmentScroll, 1, 10));
opener('WndTipBuyTimes', () => WndTipBuyTimes.Ins.OpenFor(5));
