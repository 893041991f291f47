import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { withHeroes } from '#world/features/hero/recruit/testing';
import type { Actor } from '#world/game/Actor';
import { spendHeroes } from '#world/game/heroes';
import { road } from '#world/game/testing/road';
import { HOME, openInFamily } from '../league/testing';

const [OFFERS, LOG] = ['WndFamilyOfferReward', 'WndFamilyOfferRewardLog'] as const;
const TASK = [OFFERS, 'List', /quick fights/] as const;

road('an offered task is done, taken and found in its log, until the holy land opens', { level: 30, serverAge: 5 }, async (player) => {
  await openInFamily(player, 'FamilyHonor');
  await player.tap(OFFERS, 'tblB');
  expect(['cur_prg', 'leftTime'].map((part) => player.text(...TASK, part))).toEqual(['0/2', '17/20']);
  await player.tap(...TASK, 'btnGo');
  for (const _fight of [1, 2]) {
    await player.tap('WndRapidFight', 'btnOk');
    await player.close('WndOfflineIncome');
  }

  await player.relogin();
  player.gains();
  await openInFamily(player, 'FamilyHonor');
  await player.sees(OFFERS, /quick fights/);
  expect([player.shows(HOME, 'FlagHonor'), player.shows(OFFERS, 'flag_b')]).toEqual([true, true]);
  await player.picture('a reward waits');
  await player.tap(...TASK, 'btnGo');
  expect([player.gains(), player.text(...TASK, 'leftTime')]).toEqual([
    { [Item.diamonds]: 50, [Item.familyCrest]: 100, [Item.breakthroughStone]: 20 },
    '16/20',
  ]);
  await player.until(() => !player.shows(OFFERS, 'flag_b') && !player.shows(HOME, 'FlagHonor'));
  await player.tap(...TASK, 'btnGo');
  await player.settle(LOG);
  expect([player.rows(LOG, 'ListLog').length, player.text(LOG, 'ListLog', -1, 'playerName')]).toEqual([4, player.record.name]);
  await player.close(LOG);

  await player.pass({ days: 2 });
  await player.until(() => !player.windows.includes(OFFERS) && player.shows(HOME, 'HolyLand'));
  expect(player.shows(HOME, 'Honor')).toBe(false);
});

function gaveUpHisChampion(actor: Actor): void {
  withHeroes([101004, 1, 5, 50])(actor);
  spendHeroes(
    actor,
    Object.values(actor.player.heroes).flatMap(({ idCard, u8Lev }) => (u8Lev === 50 ? idCard : [])),
  );
}

road('the reward for a champion waits, though he is gone', { level: 40, serverAge: 3, prepare: gaveUpHisChampion }, async (player) => {
  await openInFamily(player, 'FamilyHonor');
  await player.tap(OFFERS, 'tblB');
  await player.tap(OFFERS, 'List', /level 50/, 'btnGo');
  expect(player.gains()).toEqual({ [Item.diamonds]: 50, [Item.familyCrest]: 100, [Item.breakthroughStone]: 20 });
});
