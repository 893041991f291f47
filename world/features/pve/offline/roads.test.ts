import { expect } from 'vitest';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import type { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { equipType } from '#world/content/tables/equipment';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';

const CHEST = ['WndBarrageTalkBattle', 'eftBX'] as const;

/** What sixteen hours on the first map bring besides the team's experience. */
const ofSixteenHours = {
  [Item.gold]: 57_600,
  [Item.heroExperience]: 19_200,
  [Item.information]: 960,
  [equipType(1, 1, 1)]: 8,
  [Item.breakthroughStone]: 16,
};

function awayForADay({ player, now }: Actor): void {
  player.attributes[Attr.offlineStart] = now - DAY_S;
}

function withMonthCard(actor: Actor): void {
  awayForADay(actor);
  actor.player.attributes[Attr.monthCardExpiry] = actor.now + HOUR_S;
}

road(
  'the month card lets the chest fill for four hours more, and is paid for them',
  { level: 60, prepare: withMonthCard },
  async (player) => {
    expect(await player.decline()).toMatch(/chest is full/);
    await player.tap(...CHEST);
    await player.sees('WndOfflineIncome', /16 h 0 min/);
    expect(player.gains()).toEqual({ [Item.teamExperience]: 1056, ...ofSixteenHours });
    await player.settle('WndOfflineIncome');
    await player.close('WndOfflineIncome');

    await player.relogin();
    await player.tap(...CHEST);
    expect(player.gains()).toEqual({});
  },
);

const atFourthLevel = { level: 60, prepare: awayForADay, attributes: { [Attr.growthVipLevel]: 4 } };

road('each level of the growth VIP lets the chest fill for an hour more', atFourthLevel, async (player) => {
  expect(await player.decline()).toMatch(/chest is full/);
  await player.tap(...CHEST);
  await player.sees('WndOfflineIncome', /16 h 0 min/);
  expect(player.gains()).toEqual({ [Item.teamExperience]: 960, ...ofSixteenHours });
});

road('at the highest level the experience counts for no further one, and the bars are full', { level: 100 }, async (player) => {
  await player.command(`additem ${Item.teamExperience} 900000`);
  // The chest has held five minutes before.
  await player.pass({ hours: 1 });
  await player.tap(...CHEST);
  await player.sees('WndOfflineIncome', 'CurPrg1');
  expect([player.text('WndOfflineIncome', 'my_lev'), player.text('WndOfflineIncome', 'CurPrg1')]).toEqual(['LV.100', '900065']);
  const bars = [player.control('WndOfflineIncome', 'ProBar0'), player.control('WndBattleInfo', 'TeamLevelPrgBar')] as ProgressBar[];
  expect(bars.map(({ value }) => value)).toEqual([100, 100]);
});

road('on WeChat the reminder of a full chest is offered until the player has it', { host: 'wechat', veteran: true }, async (player) => {
  const isOffered = async () => {
    await player.tap(...CHEST);
    await player.sees('WndOfflineIncome', /Reminder when full/);
    return player.shows('WndOfflineIncome', 'wxSub');
  };
  expect(await isOffered()).toBe(true);
  await player.settle('WndOfflineIncome');
  await player.picture('with the reminder');
  await player.tap('WndOfflineIncome', 'wxSub');
  await player.close('WndOfflineIncome');
  await player.pass({ hours: 1 });
  expect(await isOffered()).toBe(false);
});
