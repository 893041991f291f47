import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { CreatePKReq } from '#wire/Msgh5new';
import { Ranking } from '#wire/Ranking';
import { leaveResult } from '#world/features/guild/boss/testing';
import { dark, lit } from '#world/features/hub/dots/testing';
import { progressIn, tellModes } from '#world/features/pve/progress/progress';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { attributeOf, setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { league, membersOf } from '../league/league';
import { rungOf } from '../league/standing';
import { HOME, onRung, openFamily, openInFamily, pastGuards } from '../league/testing';

const [LADDER, READY, BUY] = ['WndFamilyKingMain', 'WndFamilyKingReady', 'WndTipBuyHatred'] as const;
const triesOf = (actor: Actor) => progressIn(actor, MapType.familyKingLadder);

async function winFight(player: Gamer): Promise<void> {
  await player.watchBattle();
  await player.picture('won');
  await leaveResult(player);
}

async function challenge(player: Gamer): Promise<void> {
  await player.tap(LADDER, 'btnFight');
  await player.tap(READY, 'btnFight');
  await winFight(player);
}

/** For `prepare`: a member who has beaten this number of guards, or all of them, and has some tries left. */
const withTries =
  (tries: number, guards?: number) =>
  (actor: Actor): void => {
    pastGuards(guards)(actor);
    triesOf(actor).tries = tries;
  };

road('the guards of a gate bring a medal and a reward', { veteran: true, prepare: withTries(2, 1) }, async (player) => {
  await openFamily(player);
  await lit(player, [HOME, 'FlagKing']);
  await player.tap(HOME, 'FamilyKing');
  expect(player.shows(LADDER, 'fight_flag')).toBe(true);
  await player.sees(LADDER, /Outer Gate: 1\/3/);
  await player.picture('the first gate');
  await challenge(player);
  expect(player.gains()).toEqual({ [Item.familyCrest]: 30, [Item.gold]: 4000 });

  await player.tap(LADDER, 'btnFight');
  await player.tap(READY, 'btnForm');
  await player.tap('WndForm', 'btnSave');
  await winFight(player);
  await player.sees('WndFamilyKingMedal', /^Page$/);
  await player.settle('WndFamilyKingMedal');
  await player.close('WndFamilyKingMedal');
  await player.sees(LADDER, /River Gate: 0\/3/);
  expect([player.gains(), triesOf(player.session).tries]).toEqual([{ [Item.familyCrest]: 35, [Item.gold]: 6000 }, 0]);
  expect(player.shows(LADDER, 'fight_flag')).toBe(false);

  expect(player.shows(LADDER, 'flag0')).toBe(true);
  await player.tap(LADDER, 'btnTab0');
  await player.tap(LADDER, 'btnRewardGet');
  expect([player.gains(), player.shows(LADDER, 'img_reward_get')]).toEqual([
    { [Item.diamonds]: 50, [Item.recruitmentScroll]: 1, [Item.merit]: 100 },
    true,
  ]);
  expect(player.shows(LADDER, 'flag0')).toBe(false);
  await player.tap(LADDER, 'btnSwitch');
  expect([player.shows(LADDER, 'tip_pk'), player.shows(LADDER, 'g_fight')]).toEqual([true, false]);

  // The home has one dot for the ladder and its shop.
  await player.tap(LADDER, 'btnShop');
  await player.close('WndShopNew');
  await dark(player, [HOME, 'FlagKing']);
});

road("after a fight that began from another one's result, the next guard can be challenged", { veteran: true }, async (player) => {
  await openInFamily(player, 'FamilyKing');
  await player.tap(LADDER, 'btnFight');
  await player.tap(READY, 'btnFight');
  await player.watchBattle();
  await player.tap('WndBattleRes', 'btnNext');
  await winFight(player);
  await player.sees(LADDER, /Outer Gate: 2\/3/);
  await challenge(player);
  await player.sees('WndFamilyKingMedal', /^Page$/);
});

road('a new level that comes with the result of a fight hides nothing', { veteran: true, prepare: withTries(2, 1) }, async (player) => {
  await openInFamily(player, 'FamilyKing');
  await player.tap(LADDER, 'btnFight');
  await player.tap(READY, 'btnFight');
  await player.watchBattle();
  setAttribute(player.session, Attr.teamLevel, attributeOf(player.record, Attr.teamLevel) + 1);
  await leaveResult(player);
  await player.close('WndTeamLevUp');
  // The strip moves on to the next guard.
  await player.wait(5000);
  expect(player.shows(LADDER, 'g_fight')).toBe(true);
});

road('midnight during a fight skips no rung', { veteran: true, prepare: onRung(24), time: 'Mon 23:59' }, async (player) => {
  await openInFamily(player, 'FamilyKing');
  await player.tap(LADDER, 'btnFight');
  await player.tap(READY, 'btnFight');
  await player.pass('Tue 00:00');
  await player.wait(3000);
  await winFight(player);
  await player.wait(5000);
  expect([rungOf(player.session), player.shows(LADDER, 'g_fight')]).toEqual([23, true]);
});

road('with bought tries the last rung is won, and pays each day', { veteran: true, prepare: withTries(0) }, async (player) => {
  await openInFamily(player, 'FamilyKing');
  await player.tap(LADDER, 'btnFight');
  expect(player.tips()).toEqual(['No tries left today.']);
  await player.tap(BUY, 'btnAdd');
  expect(player.text(BUY, 'CostNum')).toBe('60');
  await player.tap(BUY, 'btnBuy');
  expect([player.gains(), player.text(LADDER, 'fight_num')]).toEqual([{ [Item.diamonds]: -60 }, '2']);

  const loser = league.of(player.server).rungs[26];
  await challenge(player);
  await player.sees('WndFamilyKingMedal', /^Baron$/);
  await player.close('WndFamilyKingMedal');
  await player.sees(LADDER, 'g_fight');
  expect([rungOf(player.session), league.of(player.server).rungs.includes(loser), triesOf(player.session).tries]).toEqual([27, false, 1]);

  await player.relogin();
  await openInFamily(player, 'FamilyKing');
  await player.sees(LADDER, 'g_fight');
  await player.picture('on a rung');
  await player.tap(LADDER, 'btnReward');
  await player.sees('WndFamilyKingReward', /^Baron XI$/);
  await player.close('WndFamilyKingReward');
  await player.tap(LADDER, 'g_pos');
  await player.sees('WndFamilyJobBuff', /Hold a rung from 17 to 27/);
  await player.settle('WndFamilyJobBuff');

  await player.relogin('Mon 22:01');
  await takeMail(player, /Family ladder/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.familyCrest]: 50 });
});

/** Puts the weakest member of the ladder on the throne, and the player just below it. */
function belowWeakKing(actor: Actor): void {
  membersOf(actor.server);
  league.of(actor.server).rungs.reverse();
  onRung(2)(actor);
}

road('who beats the king is proclaimed, and a rung cannot be skipped', { veteran: true, prepare: belowWeakKing }, async (player) => {
  const { rungs } = league.of(player.server);
  const [oldKing] = rungs;
  await openInFamily(player, 'FamilyKing');
  await challenge(player);
  await player.close('WndFamilyKingMedal');
  await player.wait(3000);
  await player.close(LADDER);
  await player.sees('WndFamilyLeaderFightAppoint', /Crowned on 2026-1-5/);
  await player.settle('WndFamilyLeaderFightAppoint');
  await player.close('WndFamilyLeaderFightAppoint');
  expect([rungs.slice(0, 2), player.text(HOME, 'kingName')]).toEqual([[player.record.id, oldKing], player.record.name]);
  await player.tap(HOME, 'FamilyMember');
  await player.settle('WndFamilyMember2');
  expect([player.text('WndFamilyMember2', 'list', 0, 'Name'), player.text('WndFamilyMember2', 'list', 0, 'btl_userClass')]).toEqual([
    player.record.name,
    'King',
  ]);

  const before = [...rungs];
  player.meet('bob', { veteran: true, prepare: pastGuards() }).say(CreatePKReq, { idTarget: oldKing, type: Ranking.familyKing });
  expect(rungs).toEqual(before);
});

road('who loses his rung while he looks at the ladder sees his new one', { level: 30, prepare: onRung(5) }, async (player) => {
  await openInFamily(player, 'FamilyKing');
  await player.sees(LADDER, /^130$/);
  const rival = player.meet('rival', { veteran: true, prepare: onRung(6) });
  rival.say(CreatePKReq, { idTarget: player.record.id, type: Ranking.familyKing });
  await player.sees(LADDER, /^125$/);
});

road('nobody fights a rival who has moved on, or without a try', { veteran: true, prepare: onRung(20) }, async (player) => {
  const { rungs } = league.of(player.server);
  const swap = (a: number, b: number) => ([rungs[a - 1], rungs[b - 1]] = [rungs[b - 1], rungs[a - 1]]);
  const rival = () => player.server.actorOf(rungs[rungOf(player.session) - 2])?.player.name;
  await openInFamily(player, 'FamilyKing');
  await player.sees(LADDER, 'g_fight');
  swap(19, 18);
  await player.tap(LADDER, 'btnFight');
  await player.sees(READY, 'btnFight');
  expect(player.text(READY, 'card_name')).toBe(rival());

  await player.tap(READY, 'btnForm');
  swap(20, 21);
  await player.tap('WndForm', 'btnSave');
  await player.until(() => !player.windows.includes(READY));
  expect([player.tips(), triesOf(player.session).tries]).toEqual([['Others have fought, too, and the ladder has changed.'], 5]);
  await player.tap(LADDER, 'btnFight');
  await player.sees(READY, 'btnFight');
  expect(player.text(READY, 'card_name')).toBe(rival());

  triesOf(player.session).tries = 0;
  tellModes(player.session, MapType.familyKingLadder);
  await player.wait(1000);
  await player.tap(READY, 'btnFight');
  await player.sees(BUY, 'btnBuy');
  expect(player.tips()).toEqual(['No tries left today.']);
});
