import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { fillHeroBag } from '../../hero/recruit/testing';
import { takeMail } from '../../social/mail/testing';
import { openActivity } from '../frame/testing';

const [BOX, RESULT, REWARDS] = ['WndAct_LuckyBoxMain', 'WndAct_LuckyBoxGet', 'WndAct_LuckyBoxReward'];

road(
  'lucky boxes are opened until a reward can be taken, and the ranking is paid at the end',
  { level: 26, items: { [Item.luckyKey]: 1, [Item.diamonds]: 2700 } },
  async (player) => {
    const heroes = () => Object.keys(player.record.heroes).length;
    const before = heroes();
    await openActivity(player, 643);
    await player.tap(BOX, 'btnLottety1');
    await player.settle(RESULT);
    await player.picture('one box');
    await player.tap(RESULT, 'btnReturn');
    expect([player.has(Item.luckyKey), player.text(BOX, 'actbox_num'), player.text(BOX, 'topbox_desc')]).toEqual([
      0,
      '1/3',
      'Open 4 boxes to enter the ranking.',
    ]);
    await player.tap(BOX, 'btnLottety10');
    await player.sees(RESULT, 'mult9');
    await player.settle(RESULT);
    await player.tap(RESULT, 'btnReturn');
    expect([player.has(Item.diamonds), heroes() - before]).toEqual([0, 11]);
    player.gains();

    await player.tap(BOX, 'btnActBox');
    await player.tap(REWARDS, 'DataList', 0, 'btnGet');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.luckyKey]: 1 });

    await player.relogin();
    await openActivity(player, 643);
    expect(['pick_total', 'actbox_num', 'actbox_total'].map((part) => player.text(BOX, part))).toEqual(['11', '2/2', '2/4']);
    for (const [button, window] of [
      ['btnMoreLog', 'WndAct_LuckyBoxLog'],
      ['g_topbox', 'WndOpenTalentBox'],
      ['btnToptype', 'WndToptenzHurt'],
    ]) {
      await player.tap(BOX, button);
      await player.settle(window);
      await player.close(window);
    }
    await player.pass({ days: 5 });
    await player.sees(BOX, /Claims end in/);
    player.tips();
    await player.tap(BOX, 'btnLottety1');
    expect([player.tips(), player.popups]).toEqual([['Over'], [BOX]]);
    await player.close(BOX);
    await takeMail(player, /Lucky Box/);
    expect(player.gains()).toEqual({ [Item.lesserTalentBox]: 1 });
  },
);

road('a key lights no dot once the box is open for claims only', { level: 26, items: { [Item.luckyKey]: 1 } }, async (player) => {
  const box = (item: unknown) => Object(item).info.sk_act_id === 643;
  const untilDot = (isLit: boolean) => player.until(() => player.hasDot('WndMapEntrance', 'act_btn_list', box) === isLit);
  await player.tap('WndBattle', 'btnMap');
  await untilDot(true);
  await player.pass('Sat 00:01');
  await untilDot(false);
  await openActivity(player, 643);
  expect(player.shows(BOX, 'flag_1')).toBe(false);
});

road(
  'a lucky box is not opened without room for its hero',
  { level: 26, items: { [Item.luckyKey]: 1 }, prepare: fillHeroBag },
  async (player) => {
    await openActivity(player, 643);
    await player.tap(BOX, 'btnLottety1');
    expect([await player.confirm(), player.gains()]).toEqual([expect.stringContaining('hero list is full'), {}]);
    await player.sees('WndHeroList');
    expect(player.windows).not.toContain(BOX);
  },
);

road('in the second week, a key leads to the second box', { level: 26, items: { [Item.luckyKey]: 1 }, serverAge: 77 }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'list', { TypeID: Item.luckyKey });
  await player.tap('WndTipItemInfo', 'btnR');
  await player.tap(BOX, 'btnLottety1');
  await player.settle(RESULT);
  expect(player.has(Item.luckyKey)).toBe(0);
});
