import { expect } from 'vitest';
import type { Image } from '#platform/ui/Image';
import { MapType, mapIdOf } from '#wire/MapType';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { fillHeroBag } from '../../hero/recruit/testing';
import { progressIn, tellModes } from '../../pve/progress/progress';

const [EVENT, RESULT] = ['Wnd_Crazy_Ten', 'WndLotteryGet2'];

function climbTo(actor: Actor, floor: number): void {
  const map = mapIdOf(MapType.trialTower, floor);
  Object.assign(progressIn(actor, MapType.trialTower), { passed: map, highest: map });
  tellModes(actor, MapType.trialTower);
}

const climber = { level: 30, map: 100025, serverAge: 2, prepare: (actor: Actor) => climbTo(actor, 11) };

/** Closes the windows that show single heroes, and then the one that shows all ten. */
async function leaveResult(player: Gamer): Promise<void> {
  await player.until(() => player.windows.includes(RESULT));
  await player.wait(4000);
  while (player.windows.includes('WndLotteryGetSR')) {
    await player.tapAt(360, 1000);
    await player.wait(4000);
  }
  await player.close(RESULT);
}

road('two crazy draws are looked at, and one is kept when the round is unlocked', climber, async (player) => {
  const heroes = () => Object.keys(player.record.heroes).length;
  const buttons = () => [0, 1, 2, 3, 4].map((n) => player.text(EVENT, `lottery${n}`, 'btn'));
  const preview = async () => {
    await player.tap(EVENT, 'lottery2', 'card');
    await player.settle('Wnd_ShowGetCard');
    const pictures = [0, 1, 2].map((n) => player.control<Image>('Wnd_ShowGetCard', `mult${n}`, 'ImgItem').source);
    await player.close('Wnd_ShowGetCard');
    return pictures;
  };
  const before = heroes();
  await player.tap('WndBattleInfo', 'btn_carzy_lottery');
  await player.tap(EVENT, 'lottery0', 'btn');
  await leaveResult(player);
  await player.tap(EVENT, 'checkSkip');
  await player.tap(EVENT, 'lottery2', 'btn');
  await leaveResult(player);
  expect([buttons(), player.text(EVENT, 'desc4'), heroes()]).toEqual([['Redeem', 'Draw', 'Redeem', 'Draw', 'Recharge'], '11/12', before]);
  await player.picture('with two draws');
  const firstRound = await preview();
  await player.tap(EVENT, 'round1');
  expect(player.tips()).toEqual(['This round has not begun yet.']);
  await player.tap(EVENT, 'lottery2', 'btn');
  await player.tap('WndChooseConfirm', 'Btn_Yes');
  await player.sees('WndTrialTower');

  climbTo(player.session, 12);
  await player.relogin();
  await player.tap('WndBattleInfo', 'btn_carzy_lottery');
  await player.tap(EVENT, 'lottery2', 'btn');
  await player.tap('WndChooseConfirm', 'Btn_Yes');
  expect([heroes() - before, player.text(EVENT, 'desc4'), buttons()]).toEqual([10, '25/30', ['Draw', 'Draw', 'Draw', 'Draw', 'Recharge']]);
  await player.closeRewards();
  await player.tap(EVENT, 'round0');
  expect(await preview()).toEqual(firstRound);
});

road(
  'a ten-draw is not kept without room for its heroes',
  {
    level: 30,
    map: 100025,
    serverAge: 2,
    prepare(actor) {
      climbTo(actor, 12);
      fillHeroBag(actor);
    },
  },
  async (player) => {
    await player.tap('WndBattleInfo', 'btn_carzy_lottery');
    await player.tap(EVENT, 'checkSkip');
    await player.tap(EVENT, 'lottery0', 'btn');
    await leaveResult(player);
    player.gains();
    await player.tap(EVENT, 'lottery0', 'btn');
    await player.tap('WndChooseConfirm', 'Btn_Yes');
    expect([await player.confirm(), player.gains()]).toEqual([expect.stringContaining('hero list is full'), {}]);
    await player.sees('WndHeroList');
    expect(player.windows).not.toContain(EVENT);
  },
);

road('when the first week is over, no draw begins', climber, async (player) => {
  await player.tap('WndBattleInfo', 'btn_carzy_lottery');
  await player.pass({ days: 5 });
  player.tips();
  await player.tap(EVENT, 'lottery0', 'btn');
  expect([player.tips(), player.popups[0]]).toEqual([['Over'], EVENT]);
});
