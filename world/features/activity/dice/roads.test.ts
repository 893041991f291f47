import { expect } from 'vitest';
import { DICE_GAME, DICE_RANKING, DiceSlot } from '#game/ui/activity/dice/board';
import { giftOfCell } from '#game/ui/activity/dice/DiceTrack';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { give, take } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { takeMail } from '../../social/mail/testing';
import { balanceOf } from '../draws/testing';
import { addScore, setUserRecord, userRecordOf } from '../frame/server';
import { openActivity, tapTab } from '../frame/testing';
import { RUNE_MINE } from '../pickCard/activities';

const [PAGE, EVENT] = ['WndAct_DiceGame', 'WndAct_DiceGameEvent'];

const slot = (player: Gamer, n: number) => userRecordOf(player.session, UserRecord.diceGame)[n];
const hasSpent =
  (amount: number, steps = 0) =>
  (actor: Actor) => {
    give(actor, [{ itemType: Item.diamonds, amount }]);
    take(actor, [{ itemType: Item.diamonds, amount }]);
    setUserRecord(actor, UserRecord.diceGame, { [DiceSlot.steps]: steps });
  };

road('a walk collects the gifts that it passes, and shows its event once', { level: 30, prepare: hasSpent(250, 1) }, async (player) => {
  await openActivity(player, DICE_GAME);
  expect([player.text(PAGE, 'dice_num'), player.text(PAGE, 'next_desc')]).toEqual(['2', 'Spend 50 more diamonds for a throw.']);
  await player.tap(PAGE, 'btnThrow');
  await player.confirm();
  await player.tap(PAGE, 'btnThrow');
  expect(player.tips()).toEqual(['The runner is still on his way.']);
  await player.sees(EVENT, 'desc');
  const event = player.text(EVENT, 'desc');
  await player.tap(EVENT, 'btnOk');
  const isAgain = event.includes('clover');
  if (!isAgain) await player.closeRewards();
  await player.wait(6000);

  const eventGifts = event.includes('purse')
    ? [{ itemType: Item.gold, itemNum: 20000 }]
    : [{ itemType: Item.recruitmentScroll, itemNum: Number(!isAgain) }];
  const passed = Array.from({ length: slot(player, DiceSlot.steps) - 1 }, (_, i) => giftOfCell(i + 2) ?? []).flat();
  expect(player.gains()).toEqual(balanceOf([...passed, ...eventGifts]));
  expect([player.windows.includes(EVENT), player.text(PAGE, 'dice_num')]).toEqual([false, isAgain ? '2' : '1']);
});

road('with the pack, ten throws go at once and their rewards show once', { level: 30, prepare: hasSpent(1100) }, async (player) => {
  await openActivity(player, DICE_GAME);
  await player.tap(PAGE, 'btnAddrmb');
  await player.tap('WndAct_DiceGameBuy', 'btnBuy');
  await pay(player);
  expect([player.gains()[Item.diamonds], player.shows(PAGE, 'g_addrmb')]).toEqual([60, false]);
  await player.tap(PAGE, 'checkTen');
  await player.tap(PAGE, 'btnThrow');
  await player.closeRewards();
  expect([slot(player, DiceSlot.steps) >= 20, player.text(PAGE, 'total_num')]).toEqual([true, '5200']);

  const throws = slot(player, DiceSlot.throws);
  hasSpent(100, slot(player, DiceSlot.steps))(player.session);
  await player.wait(1000);
  expect([player.windows.includes('WndFlyGetItem2'), player.text(PAGE, 'dice_num')]).toEqual([false, String(throws + 1)]);

  await player.pass('Sun 23:00');
  await player.sees(PAGE, /Closed/);
  player.tips();
  await player.tap(PAGE, 'btnThrow');
  expect(player.tips()).toEqual(['Closed']);
});

road(
  'a throw is walked from where it began, though its answer finds the page opened again',
  { level: 30, prepare: hasSpent(250, 74) },
  async (player) => {
    const HUB = 'WndActMainNormal';
    await openActivity(player, DICE_GAME);
    await player.tap(PAGE, 'btnThrow');
    player.world.gameLine.delay = 1500;
    await player.confirm();
    await tapTab(player, HUB, RUNE_MINE);
    await tapTab(player, HUB, DICE_GAME);
    player.world.gameLine.delay = 5;
    await player.wait(9000);
    player.tips();
    await player.tap(PAGE, 'btnThrow');
    expect([slot(player, DiceSlot.steps) > 74, player.tips()]).toEqual([true, []]);
  },
);

road('a closed game takes neither a throw nor money', { level: 30, prepare: hasSpent(100) }, async (player) => {
  await player.pass('Sun 22:58');
  await openActivity(player, DICE_GAME);
  await player.tap(PAGE, 'btnThrow');
  player.tips();
  await player.pass('Sun 23:01');
  await player.confirm();
  expect([player.tips(), slot(player, DiceSlot.throws)]).toEqual([['Closed'], 1]);
  await player.wait(3000);
  await player.tap(PAGE, 'btnAddrmb');
  await player.tap('WndAct_DiceGameBuy', 'btnBuy');
  expect(player.tips()).toEqual(['Closed']);
});

road(
  'the pool grows until the race ends, and its winner gets a tenth',
  {
    level: 30,
    // The race of this server ends on Monday.
    serverAge: 75,
    time: 'Sun 20:00',
    prepare(actor) {
      hasSpent(100)(actor);
      addScore(actor, DICE_RANKING, 400);
    },
  },
  async (player) => {
    await openActivity(player, DICE_GAME);
    await player.tap(PAGE, 'btnThrow');
    await player.confirm();
    await player.relogin('Mon 05:00');
    await openActivity(player, DICE_GAME);
    expect(player.text(PAGE, 'total_num')).toBe('5020');
    await player.pass('Tue 00:00');
    player.gains();
    await takeMail(player, /Dice Race/);
    expect(player.gains()).toEqual({ [Item.diamonds]: 500 + 502, [Item.recruitmentScroll]: 10, [Item.gold]: 100_000 });
  },
);
