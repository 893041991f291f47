import { expect } from 'vitest';
import { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import { Item } from '#wire/Item';
import { PAY_LOCK_MS } from '#world/features/activity/packs/testing';
import { pay } from '#world/features/shop/pay/testing';
import { road } from '#world/game/testing/road';

const WAYS = 'WndTipItemGetway';

road('what is missing can be bought in a pack, as often as on the page of the pack', { level: 10 }, async (player) => {
  WndTipItemGetway.Ins.Open(Item.heroExperience);
  for (const bought of [0, 1]) {
    await player.sees(WAYS, 'DataList', /Votive Candle/);
    expect(player.text(WAYS, 'DataList', 0, 'num')).toBe(`Bought: ${bought}/2`);
    await player.tap(WAYS, 'DataList', 0, 'btnBuy');
    await pay(player);
    expect(player.gains()).toEqual({ [Item.diamonds]: 60, [Item.breakthroughStone]: 60, [Item.heroExperience]: 30_000 });
    await player.wait(PAY_LOCK_MS);
  }
  await player.until(() => !player.text(WAYS, 'DataList').includes('Votive Candle'));
});

road('no pack is offered before its page opens', { level: 8 }, async (player) => {
  WndTipItemGetway.Ins.Open(Item.heroExperience);
  await player.sees(WAYS, 'DataList', 0);
  expect(player.text(WAYS, 'DataList')).not.toMatch(/Candle/);
});

road('a pack on offer leads to its page', { level: 10 }, async (player) => {
  WndTipItemGetway.Ins.Open(Item.recruitmentScroll);
  await player.sees(WAYS, 'DataList', /Tailor/);
  await player.picture('with a pack');
  await player.tap(WAYS, 'DataList', 0, 'btnGo');
  await player.sees('WndActSkinHelp', 'list', /Tailor/);
});
