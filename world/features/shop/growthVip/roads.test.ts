import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';

const [LADDER, GIFTS] = ['WndVipPrivilege', 'WndVipPrivilegeGift'];

road('four claimed conditions bring a level, and with it a gift a day', { veteran: true }, async (player) => {
  const power = () => player.record.attributes[Attr.battlePower];
  await player.tap('WndBarrageTalkBattle', 'btnGrowthVip');
  await player.tap(LADDER, 'btnTask0');
  expect([player.gains(), player.text(LADDER, 'txt_ratio')]).toEqual([{ [Item.diamonds]: 50 }, '1/4']);
  await player.picture('one claimed');
  await player.tap(LADDER, 'btnOneKey');
  expect([player.gains(), player.text(LADDER, 'btnOneKey')]).toEqual([
    { [Item.heroExperience]: 10000, [Item.recruitmentScroll]: 2, [Item.gold]: 20000 },
    'Rise to 1',
  ]);

  const before = power();
  await player.tap(LADDER, 'btnOneKey');
  expect([player.text(LADDER, 'txt_own'), player.text(LADDER, 'txt_page'), power() > before]).toEqual(['Your level: 1', '2', true]);

  await player.until(() => player.shows(LADDER, 'flag_gift'));
  await player.tap(LADDER, 'btnGift');
  await player.tap(GIFTS, 'btnGet0');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 10, [Item.gold]: 5000 });

  await player.relogin();
  await player.tap('WndBarrageTalkBattle', 'btnGrowthVip');
  await player.tap(LADDER, 'btnGift');
  await player.tap(GIFTS, 'btnGet0');
  expect([await player.decline(), player.gains()]).toEqual([expect.stringMatching(/Moon Card/), {}]);
});

/** Nothing can be paid on his device yet. He has bought the card on another one. */
const cardHolder = { level: 20, query: 'asIOS', attributes: { [Attr.growthVipLevel]: 1 }, commands: ['pay 4'] };

road('the month card brings a second gift a day', cardHolder, async (player) => {
  const hasDot = () => player.hasDot('WndBarrageTalkBattle', 'btnGrowthVip');
  await player.until(hasDot);
  await player.tap('WndBarrageTalkBattle', 'btnGrowthVip');
  await player.tap(LADDER, 'btnRight');
  await player.tap(LADDER, 'btnGift');
  for (const gift of [
    { [Item.diamonds]: 10, [Item.gold]: 5000 },
    { [Item.recruitmentScroll]: 1, [Item.breakthroughStone]: 10 },
  ]) {
    await player.tap(GIFTS, 'btnGet0');
    await player.closeRewards();
    expect(player.gains()).toEqual(gift);
  }
  expect([player.control(GIFTS, 'btnGet0').enabled, player.text(GIFTS, 'txt_days')]).toEqual([false, expect.stringMatching(/29 days/)]);
  await player.close(GIFTS);
  await player.until(() => !player.shows(LADDER, 'flag_gift') && !hasDot());
  expect(player.text(LADDER, 'txt_page')).toBe('3');
});

road('conditions that are not met lead to where they are', { level: 10 }, async (player) => {
  await player.tap('WndBarrageTalkBattle', 'btnGrowthVip');
  await player.sees(LADDER);
  expect([0, 1].map((n) => player.text(LADDER, `txt_task${n}`))).toEqual([
    'Reach team level 12 (10/12)',
    'Raise 3 heroes to level 20 (0/3)',
  ]);
  expect(player.text(LADDER, 'btnTask0')).toBe('Go');
});
