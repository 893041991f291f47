import { expect } from 'vitest';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { road } from '#world/game/testing/road';
import { openActivity } from '../frame/testing';

const PAGE = 'WndAct_GiftCode';

road('a code is redeemed once, and other codes are refused with their reasons', { level: 10 }, async (player) => {
  async function redeem(code: string) {
    await player.type(code, PAGE, 'input');
    await player.tap(PAGE, 'btnGet');
    return [player.gains(), player.tips()];
  }
  await openActivity(player, SpareAct.giftCode);
  await player.type('wel', PAGE, 'input');
  await player.command(`actbegin ${Act.artifactOrder}`);
  expect(player.text(PAGE, 'input')).toBe('wel');
  expect(await redeem('welcome')).toEqual([
    { [Item.diamonds]: 200, [Item.recruitmentScroll]: 3 },
    ['Diamonds x200', 'Recruitment Scroll x3'],
  ]);

  await player.relogin();
  await openActivity(player, SpareAct.giftCode);
  expect(await redeem('WELCOME')).toEqual([{}, ['You have already had a gift of this kind.']]);
  expect(await redeem('FIRSTONE')).toEqual([{}, ['This gift code has been used already.']]);
  expect(await redeem('LASTYEAR')).toEqual([{}, ['This gift code has expired.']]);
  expect(await redeem('NONSENSE')).toEqual([{}, ['This gift code does not exist.']]);
});
