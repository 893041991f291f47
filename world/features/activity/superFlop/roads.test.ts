import { expect } from 'vitest';
import { CARDS } from '#game/ui/activity/superFlop/flopRounds';
import { awardOf } from '#game/ui/activity/superFlop/prizes';
import { ZxUserSuperFlopMgr } from '#game/ui/activity/superFlop/ZxUserSuperFlopMgr';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { road } from '#world/game/testing/road';
import { balanceOf } from '../draws/testing';
import { openActivity } from '../frame/testing';

const [PAGE, GROUPS] = ['WndAct_WeekEndPokerCards', 'WndAct_WeekEndPokerCardsAward'];

road(
  'cards are flipped from Friday on, until the chosen prize ends the round',
  { level: 30, time: 'Thu 20:00', items: { [Item.flopCoin]: 15 } },
  async (player) => {
    await openActivity(player, LocalAct.superFlop);
    player.tips();
    await player.tap(PAGE, 'piece0');
    expect([player.tips(), player.text(PAGE, 'timer')]).toEqual([
      ['The flop opens on Friday.'],
      expect.stringMatching(/^Opens in 03h 59m/),
    ]);
    await player.relogin({ days: 1 });
    expect(await player.decline()).toContain('chest is full');
    await openActivity(player, LocalAct.superFlop);
    player.tips();
    await player.tap(PAGE, 'piece0');
    expect(player.tips()).toEqual(['Choose a grand prize first.']);
    await player.tap(PAGE, 'gFinal');
    await player.tap(GROUPS, 'DataList', 1, 'gItem');
    await player.picture('a prize is chosen');
    await player.tap(GROUPS, 'btnYes');

    const { Ins: flop } = ZxUserSuperFlopMgr;
    let flips = 0;
    while (flop.GetGroup()) await player.tap(PAGE, `piece${flips++}`);
    await player.tap('WndAct_WeekEndPokerCardsGet', 'btnOk');
    const awards = flop.GetAwards().flatMap((id) => awardOf(id) ?? []);
    expect(awards.at(-1)).toMatchObject({ itemType: Item.greaterSeal, itemNum: 1 });
    expect(player.gains()).toEqual(balanceOf(awards, { [Item.flopCoin]: flips }));
    await player.picture('a round is over');

    await player.relogin();
    await player.decline();
    expect([flop.GetRound(), flop.GetGroupNum(102)]).toEqual([2, 1]);
    await openActivity(player, LocalAct.superFlop);
    await player.pass('Mon 00:01');
    await player.until(() => !player.windows.includes(PAGE));
    expect([flop.GetRound(), flop.GetGroupNum(102)]).toEqual([1, 0]);
  },
);

road('a refused flip does not block the next', { level: 30, time: 'Sat 12:00', items: { [Item.flopCoin]: 1 } }, async (player) => {
  await openActivity(player, LocalAct.superFlop);
  await player.tap(PAGE, 'gFinal');
  await player.tap(GROUPS, 'DataList', 0, 'gItem');
  await player.tap(GROUPS, 'btnYes');
  ZxUserSuperFlopMgr.Ins.UserSuperFlopReq(CARDS);
  await player.wait(500);
  await player.tap(PAGE, 'piece3');
  expect(player.gains()[Item.flopCoin]).toBe(-1);
});
