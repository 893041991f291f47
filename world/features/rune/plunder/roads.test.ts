/*
 * Plays the plunder through the windows of the client: choosing a chip, drawing and fighting an
 * opponent, reading the records, taking revenge, sharing it and composing a talent. The helpers at
 * the top cover the way into the hall and the end of a fight. `gains()` reports what has changed
 * since it was last called, so each call also resets the account for the next check, and the order
 * of these calls matters.
 */
import { expect } from 'vitest';
import { RobPkFlag } from '#game/flag/rune/RobPkFlag';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { withoutFamily } from '#world/features/family/league/testing';
import { chipOf } from '#world/features/forge/talents/content';
import { talentType } from '#world/features/hero/talents/kinds';
import { enterMode } from '#world/features/pve/adventure/testing';
import { CHAT, chatLines, openChat } from '#world/features/social/chat/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';

const [HALL, OPPONENT, RECORDS] = ['WndTalentRob', 'WndTalentlearn_Plunder', 'WndTalentRecord'];
const CHIP = chipOf(talentType(32));

const enterHall = (player: Gamer) => enterMode(player, 'btnAdventure', Func.talentPlunder);

async function chooseChip(player: Gamer): Promise<void> {
  await enterHall(player);
  await pickChip(player);
}

/**
 * Kept apart from `enterHall`, because one road has to reconnect between entering the hall and
 * picking the chip.
 */
async function pickChip(player: Gamer): Promise<void> {
  await player.tap(HALL, 'g_talnet');
  await player.tap('WndTalentChoise', 'DataList', { itemType: CHIP }, 'item');
  await player.tap('WndTipTalentChip', 'btnR');
}

async function fight(player: Gamer): Promise<void> {
  await player.tap('WndForm', 'btnSave');
  await player.watchBattle();
}

road('a plunder costs a try, which comes back', { veteran: true }, async (player) => {
  await chooseChip(player);
  const first = player.text(HALL, 'targetName');
  // The first opponent after a login is free, so nothing has been paid yet.
  expect(player.gains()).toEqual({});
  await player.tap(HALL, 'btnRefresh');
  // The second draw costs the 10 diamonds of the settings, and the button counts down from 5
  // seconds.
  expect([player.gains(), player.text(HALL, 'btnRefresh')]).toEqual([{ [Item.diamonds]: -10 }, '5 s']);
  // The current opponent is left out of the draw, so the name must change and this check doesn't
  // depend on luck.
  expect(player.text(HALL, 'targetName')).not.toBe(first);
  await player.until(() => player.control(HALL, 'btnRefresh').enabled);
  await player.picture('with an opponent');
  expect(RobPkFlag.Ins.FlagTimes).toBe(true);

  await player.tap(HALL, 'btnGo');
  await player.settle(OPPONENT);
  // `btnTarget0` is option 1, with 10 talent dust as its certain reward.
  await player.tap(OPPONENT, 'btnTarget0');
  await fight(player);
  // The chips depend on the dice (80% for this option), so they are split off and the rest can be
  // compared exactly.
  const { [CHIP]: chips = 0, ...sure } = player.gains();
  expect(sure).toEqual({ [Item.talentDust]: 10 });
  await player.tap('WndBattleRes', /^OK$/);
  // The player held 31 chips before the fight, so the hall shows 31 or 33 now.
  expect([player.text(HALL, 'LeftFree'), player.text(HALL, 'itemNum')]).toEqual(['Free tries 4/5', `You have ${31 + chips}/50`]);
  // A try comes back after two hours, of which a few moments have passed.
  expect(player.text(HALL, 'leftTm')).toMatch(/^01:5\d:\d\d$/);

  await player.tap(HALL, 'btnRecord');
  await player.tap(RECORDS, 'btnAtk');
  expect([player.text(RECORDS, 'list', 0, 'fightRes'), player.shows(RECORDS, 'list', 0, 'talentItem')]).toEqual(['Plundered', chips > 0]);
  await player.picture('attacks');
  // Two hours are just enough for the spent try to return. The login also makes the next opponent
  // free again, hence the empty gains below, while the chosen chip is remembered.
  await player.relogin({ hours: 2 });
  await enterHall(player);
  await player.settle(HALL);
  expect([player.text(HALL, 'LeftFree'), player.text(HALL, 'itemName'), player.gains()]).toEqual(['Free tries 5/5', 'Bulwark Chip', {}]);
});

road('the hall still has an opponent if the link was lost as it opened', { veteran: true }, async (player) => {
  player.cutLink();
  await enterHall(player);
  await player.reconnect();
  await pickChip(player);
  // The empty gains demand that the opponent shown after the reconnect has cost no diamonds.
  expect([player.text(HALL, 'targetName'), player.gains()]).toEqual([expect.stringMatching(/./), {}]);
});

road('without a free try a plunder costs a token', { veteran: true, attributes: { [Attr.talentPlunderFreeTries]: 0 } }, async (player) => {
  await chooseChip(player);
  await player.tap(HALL, 'btnGo');
  await player.tap(OPPONENT, 'btnTarget2');
  await fight(player);
  // The match is partial because the reward of option 3 and a possible chip may come on top of the
  // token that was paid.
  expect(player.gains()).toMatchObject({ [Item.plunderToken]: -1 });
});

road('a robbery is replayed and avenged once', { veteran: true, prepare: withoutFamily }, async (player) => {
  const column = (part: string) => [0, 1].map((row) => player.text(RECORDS, 'list', row, part));
  await enterHall(player);
  await player.tap(HALL, 'btnRecord');
  await player.settle(RECORDS);
  // A long-time player was robbed 30 hours and 1 hour ago, and the newer robbery stands first.
  // Revenge is possible for 12 hours, so about 11 are left for that one and none for the other.
  expect(column('lbl_tip')).toEqual([expect.stringMatching(/^Revenge: 1[01]:/), 'Too late for revenge.']);
  await player.picture('defences');
  await player.tap(RECORDS, 'list', 0, 'btnReport');
  await player.watchBattle();
  // The first robbers fight with a strengthened line-up, so the replay ends in the player's
  // defeat.
  expect(player.shows('WndVideoRes', 'g_fail')).toBe(true);
  await player.close('WndVideoRes');

  await player.tap(HALL, 'btnRecord');
  await player.tap(RECORDS, 'list', 0, 'btnGo');
  await fight(player);
  // Revenge brings back the two chips and nothing else, and it takes no token.
  expect(player.gains()).toEqual({ [CHIP]: 2 });
  await player.tap('WndBattleRes', /^OK$/);
  await player.tap(HALL, 'btnRecord');
  await player.settle(RECORDS);
  expect([column('lbl_tip')[0], player.shows(RECORDS, 'list', 0, 'btnGo')]).toEqual(['You have had your revenge.', false]);

  await player.tap(RECORDS, 'btnRevenge');
  await player.picture('revenges');
  await player.tap(RECORDS, 'list', /Avenged/, 'btnShare');
  // `withoutFamily` prepared this player, so sharing must fail here. The next road covers the case
  // that succeeds.
  expect(player.tips().at(-1)).toBe('You need a family for that.');

  // Now both robberies are past the 12 hours, and the list must still show how each of them ended.
  await player.pass({ hours: 12 });
  await player.tap(RECORDS, 'btnDefend');
  await player.tap(RECORDS, 'btnRevenge');
  expect([player.items(RECORDS, 'list').length, column('fightRes')]).toEqual([2, ['Not avenged', 'Avenged']]);
});

road('a member of a family shares his revenge, and it is watched from the chat', { veteran: true }, async (player) => {
  await enterHall(player);
  await player.tap(HALL, 'btnRecord');
  await player.settle(RECORDS);
  // The name is read before the fight, since the chat line has to contain it later.
  const robber = player.text(RECORDS, 'list', 0, 'targetName');
  await player.tap(RECORDS, 'list', 0, 'btnGo');
  await fight(player);
  await player.tap('WndBattleRes', /^OK$/);
  await player.tap(HALL, 'btnRecord');
  await player.tap(RECORDS, 'btnRevenge');
  await player.tap(RECORDS, 'list', /Avenged/, 'btnShare');
  expect(player.tips().at(-1)).toBe('Shared.');

  await player.relogin();
  await openChat(player, 'btnWorld');
  expect(chatLines(player)).toContain(`ada: ada has taken revenge on ${robber}. [Watch]`);
  // Discards the gains of the revenge, so that the last check covers the replay alone: watching it
  // pays no prize.
  player.gains();
  await player.tap(CHAT, 'DataList', /taken revenge/, /Watch/);
  await player.watchBattle();
  expect(player.gains()).toEqual({});
});

road('with enough chips the hall composes the talent, once for two taps', { veteran: true, items: { [CHIP]: 103 } }, async (player) => {
  await chooseChip(player);
  // The slow answer lets the second tap happen while the first request is still under way.
  player.world.gameLine.delay = 500;
  await player.tap(HALL, 'btnGo');
  await player.tap(HALL, 'btnGo');
  await player.closeRewards();
  // 103 chips would pay for two talents at 50 each, so a second composition could not fail for
  // want of chips. 53 left and one talent prove that the second tap did nothing.
  expect([player.gains(), player.text(HALL, 'itemNum')]).toEqual([{ [CHIP]: -50, [talentType(32)]: 1 }, 'You have 53/50']);
});
