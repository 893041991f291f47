import { expect } from 'vitest';
import { ShowModuleError } from '#wire/Msgh5new';
import { Counter } from '#world/content/tables/goals';
import { claimGoals } from '#world/game/goals';
import { road } from '#world/game/testing/road';

const firstDays = { level: 12, map: 100030, serverAge: 2, seesGifts: true, seesAdverts: true, seesOffers: true };

road('what greets the player on the next day comes one after the other', firstDays, async (player) => {
  await player.relogin({ hours: 20 });
  const greeted: string[][] = [];
  while (greeted.length < 10) {
    await player.wait(3000);
    if (!player.popups.length) break;
    greeted.push([...player.popups]);
    if (player.popups[0] === 'WndConfirm2') await player.decline();
    else await player.close(player.popups[0]);
  }
  expect(greeted).toEqual([['WndNewbieGift'], ['WndConfirm2'], ['WndAct_Push']]);
});

road('the player reads of a refusal before his first battle, too', {}, async (player) => {
  player.session.send(ShowModuleError, { code: 7 });
  await player.wait(500);
  expect(player.tips().at(-1)).toMatch(/\b7\b/);
});

road(
  'the sign-up for the destiny tower closes at its hour',
  { veteran: true, map: 100060, time: '19:59', prepare: (actor) => void claimGoals(actor, Counter.mapInChapter) },
  async (player) => {
    const signUp = player.control('WndBattleInfo', 'btnTowerSignIn');
    expect(signUp.enabled).toBe(true);
    await player.pass('20:00');
    await player.until(() => !signUp.enabled);
  },
);
