import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';
import { openActivity } from '../frame/testing';
import { claim } from '../packs/testing';

const [CYCLIC, DAILY] = ['WndAct_CyclicActivitys', 'WndAct_DailyCumulativePay'];
/** The packages that cost 30 and 68. */
const [POUCH, SACK] = [2, 3];

road('cyclic lines are claimed, also in the show phase, and the dot goes', { level: 20, commands: [`pay ${POUCH}`] }, async (player) => {
  await openActivity(player, SpareAct.cyclicRecharge);
  await player.sees(CYCLIC, 'list', /Pay 68 CNY/, /Times left: 1/);
  expect(await claim(player, CYCLIC, 'list', 0, 'btnDo')).toEqual({
    [Item.gold]: 75_000,
    [Item.breakthroughStone]: 150,
    [Item.recruitmentScroll]: 5,
  });
  grantPackage(player.session, SACK);
  await player.until(() => player.hasDot('Wnd_Cyclic_ActMainEnter', 'TypeList', 0));

  await player.pass('Sun 00:05');
  grantPackage(player.session, SACK);
  await player.sees(CYCLIC, /Claims end in/);
  await player.tap(CYCLIC, 'list', /980\/1200/, 'btnDo');
  expect(player.tips()).toContain('Over');
  expect(await claim(player, CYCLIC, 'list', /Pay 68 CNY/, 'btnDo')).toEqual({ [Item.breakthroughStone]: 200, [Item.heroChest]: 1 });
  expect(player.text(CYCLIC, 'list', 0, 'prg_num')).toBe('980/1200');
  await player.until(() => !player.hasDot('Wnd_Cyclic_ActMainEnter', 'TypeList', 0));
});

road("the day's totals of two activities share a list, and begin anew", { level: 20, commands: ['pay 1'] }, async (player) => {
  await openActivity(player, SpareAct.dailyRecharge);
  expect(await claim(player, DAILY, 'list', 0, 'btn_do')).toEqual({
    [Item.gold]: 15_000,
    [Item.breakthroughStone]: 30,
    [Item.recruitmentScroll]: 1,
  });
  expect([player.items(DAILY, 'list').length, player.text(DAILY, 'list', 0, 'txt_pro')]).toEqual([5, '60/300']);
  await player.relogin({ hours: 7 });
  await openActivity(player, SpareAct.dailyRecharge);
  expect(player.text(DAILY, 'list', 0, 'txt_pro')).toBe('0/60');
  await player.tap(DAILY, 'list', 0, 'btn_do');
  await player.sees('WndRmbMain');
});
