import { expect } from 'vitest';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { EASY, HARD } from '#game/ui/pve/expedition/difficulties';
import { WndMSExpeditionBox } from '#game/ui/pve/expedition/WndMSExpeditionBox';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { MINUTE_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { parseCrystalSlotInfo } from '#wire/MsgVD';
import { leaveResult } from '#world/features/guild/boss/testing';
import type { Actor } from '#world/game/Actor';
import { deedsOf } from '#world/game/deeds';
import { packageOf, setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterMode } from '../adventure/testing';
import { boxGiftOf } from './content';
import { journeys, tellJourney, tellTeam } from './journey';
import { setOutWithMainFormation } from './testing';

const [MAIN, HELP, PARTY, BOX] = ['WndMSExpeditionMain', 'WndMSExpeditionCard', 'WndMSExpeditionSelCard', 'WndMSExpeditionBox'];
const [SKILL, RECORD] = ['WndMSExpeditionBuff', 'WndMSExpeditionRecord'];

const enter = (player: Gamer) => enterMode(player, 'btnAdventure', Func.easyExpedition);
const journeyOf = (player: Gamer) => journeys.of(player.record);

/** Puts five heroes of different types into the formation in the editor. */
async function lineUp(player: Gamer): Promise<void> {
  const kinds = new Map(
    journeyOf(player)
      .party.toReversed()
      .map(({ idCardType, idCard }) => [idCardType, idCard]),
  );
  for (const id of [...kinds.values()].slice(-5)) await player.tap('WndForm', 'list_card', { id }, 'card_head');
}

async function seeOut(player: Gamer, picture?: string): Promise<void> {
  await player.skipBattle();
  if (picture) await player.picture(picture);
  await leaveResult(player);
  await player.sees(MAIN);
}

async function fightOn(player: Gamer): Promise<void> {
  await player.tap(MAIN, 'challenge');
  // The first fight has fixed the eudemons, so nobody can join them.
  await player.sees('WndForm', 'btnEudemon');
  expect(player.hasDot('WndForm', 'flagForm')).toBe(false);
  await player.tap('WndForm', 'btnSave');
}

/** Starts the expedition without a hired hero, and goes on to the editor. */
async function setOutAlone(player: Gamer): Promise<void> {
  await player.tap(MAIN, 'challenge');
  await player.tap(PARTY, 'btnAuto');
  await player.tap(PARTY, 'btnYes');
  expect(await player.confirm()).toMatch(/hired nobody/);
  await lineUp(player);
}

road('heroes are lent, hired and locked, fight with lasting wounds, and open a box', { veteran: true }, async (player) => {
  await enter(player);
  await player.sees(MAIN, 'friend_flag');
  await player.picture('the start');
  await player.tap(MAIN, 'rank');
  expect([player.tips(), player.shows(MAIN, 'img_loop')]).toEqual([['Pass all maps of the easy expedition first.'], false]);

  await player.tap(MAIN, 'friend');
  await player.sees(HELP, 'list', /Too strong/);
  expect(player.items(HELP, 'list')).toHaveLength(5);
  await player.tap(HELP, 'list', 0, 'btnSelect');
  await player.tap(HELP, 'list', 1, 'btnSelect');
  expect([player.tips(), player.text(HELP, 'list', 0, 'btnSelect')]).toEqual([['You have already hired a hero.'], 'Hired']);
  await player.picture('hired');
  await player.tap(HELP, 'btnTab1');
  await player.tap(HELP, 'list', 0, 'btnSelect');
  await player.picture('lent');
  await player.close(HELP);
  await player.wait(1500);
  expect(player.shows(MAIN, 'friend_flag')).toBe(false);

  await player.tap(MAIN, 'compDragon1');
  await player.tap(MAIN, 'compDragon0');
  expect(player.text(PARTY, 'sel_num')).toBe('1/10');
  await player.tap(PARTY, 'btnAuto');
  await player.tap(PARTY, 'list_card', -1);
  expect([player.text(PARTY, 'sel_num'), player.tips()]).toEqual(['10/10', ['No more heroes can go.']]);
  await player.tap(PARTY, 'btnCamp1');
  await player.picture('ten are chosen');
  await player.tap(PARTY, 'btnYes');
  await lineUp(player);
  await player.picture('the party in the editor');
  player.gains();
  await player.tap('WndForm', 'btnSave');
  await seeOut(player, 'a map is won');
  expect(player.gains()).toEqual({ [Item.gold]: 1000 });

  // One hero has fallen and one is wounded. The wound lasts through the next fight, and the feather heals only the fallen one.
  const [hurt, fallen] = [journeyOf(player).party[9].idCard, journeyOf(player).party[8].idCard];
  Object.assign(journeyOf(player).health, { [hurt]: 7, [fallen]: 0 });
  tellTeam(player.session);
  await fightOn(player);
  await player.tap(SKILL, 'list', 0, 'btnSelect');
  await seeOut(player);
  await player.picture('a skill, and a fallen hero');
  await player.tap(MAIN, 'btnRevive');
  await player.confirm();
  expect([player.gains(), player.tips().at(-1)]).toEqual([{ [Item.gold]: 2000, [Item.phoenixFeather]: -1 }, 'The fallen are back.']);
  expect([journeyOf(player).health[fallen], player.shows(MAIN, 'g_Revive'), player.shows(MAIN, 'skill_img0')]).toEqual([
    undefined,
    false,
    true,
  ]);
  expect(ZXMSExpeditionMgr.Ins.GetUserInfo()?.mPersonInfo.GetHp(hurt)).toBe(7);

  await player.tap(MAIN, 'btnBox0');
  expect([player.text(BOX, 'lable_lock'), player.shows(BOX, 'btnGet')]).toEqual(['Pass map 3 to open it', false]);
  await player.close(BOX);
  await fightOn(player);
  await seeOut(player);

  await player.relogin();
  await enter(player);
  await player.sees(MAIN, 'flag_dragon0');
  await player.tap(MAIN, 'btnBox0');
  player.gains();
  await player.tap(BOX, 'btnGet');
  await player.tap(BOX, 'btnGet');
  const prizes = Object.entries(player.gains());
  const slot = packageOf(player.server, boxGiftOf(EASY, 0)).findIndex(({ itemType, amount }) => `${itemType},${amount}` === prizes.join());
  expect([prizes.length, journeyOf(player).roads[EASY].bought[0]]).toEqual([1, 1]);
  await player.until(() => WndMSExpeditionBox.Ins.ui.ani.isPlaying);
  expect(player.shows(BOX, `img_sel${slot}`)).toBe(true);
  await player.picture('the draw');
  await player.closeRewards();
  expect(player.text(BOX, 'btnGet')).toBe('20');
  const spent = deedsOf(player.session, 'diamondsSpent').total;
  await player.tap(BOX, 'btnGet');
  await player.close(BOX);
  await player.closeRewards();
  expect([deedsOf(player.session, 'diamondsSpent').total - spent, player.shows(MAIN, 'flag_dragon0')]).toEqual([20, false]);

  await player.tap(MAIN, 'btnRank');
  await player.sees('WndMSExpeditionRank', 'myRank', /Stage 3/);
  await player.close('WndMSExpeditionRank');
  await player.tap(MAIN, 'btnRecord');
  await player.sees(RECORD, 'DataList', /Victory/);
  expect(player.items(RECORD, 'DataList')).toHaveLength(3);
  await player.tap(RECORD, 'DataList', 0, 'btnPlay');
  await player.sees(/Easy expedition, 3/);
  await player.watchBattle();
  await player.tap('WndVideoRes', 'btnReplay');
  await player.watchBattle();
  expect(player.shows('WndVideoRes', 'g_suc')).toBe(true);
});

const nearTheEnd = { veteran: true, prepare: (actor: Actor) => void (journeys.of(actor.player).roads[EASY].curMap = 15) };

road('the last map opens the hard road and the last box, and the next day begins anew', nearTheEnd, async (player) => {
  await enter(player);
  await player.picture('the last map');
  await setOutAlone(player);
  await player.tap('WndForm', 'btnSave');
  await seeOut(player);
  await player.sees(MAIN, 'img_loop');
  await player.wait(2000);
  await player.picture('the hard road');
  expect(journeyOf(player).roads[HARD].opponents).toHaveLength(15);

  await player.tap(MAIN, 'rank');
  expect([player.shows(MAIN, 'suc_all'), player.shows(MAIN, 'g_btn')]).toEqual([true, false]);
  await player.picture('passed');
  player.gains();
  await player.tap(MAIN, 'btnBox4');
  await player.picture('the last box');
  expect(player.gains()).toEqual({});
  await player.tap(BOX, 'btnGet');
  await player.closeRewards();
  expect([player.gains(), player.shows(BOX, 'btnGet')]).toEqual([{ [Item.diamonds]: 100, [Item.recruitmentScroll]: 2 }, false]);

  await player.pass('Tue 00:01');
  expect(player.record.formations[FormType.expedition].posObj.filter(Boolean)).toEqual([]);
  await player.until(() => !player.windows.includes(MAIN) && !player.windows.includes(BOX));
  await player.tap('WndAdventure', 'list', { sk_getway: Func.easyExpedition }, 'img_adv');
  expect(player.tips()).toEqual(
    expect.arrayContaining(['A new day: the expedition begins anew.', 'The expedition is open from 6:00 to 24:00.']),
  );
  await player.pass('Tue 06:00');
  await player.tap('WndAdventure', 'list', { sk_getway: Func.easyExpedition }, 'img_adv');
  await player.tap(MAIN, 'compDragon0');
  await player.sees(PARTY);
  expect(player.shows(MAIN, 'img_loop')).toBe(false);
});

road(
  'who enters the crystal on the way is shown with the level with which he fights, until the day ends',
  { veteran: true },
  async (player) => {
    setOutWithMainFormation(player.session);
    const [{ idCard, u8Lev }] = journeyOf(player).party;
    const slot = { nSlotPos: 6, idCard, nLeaveTimeStamp: 0 };
    player.session.send(parseCrystalSlotInfo, slot);
    setAttribute(player.session, Attr.crystalLevel, 177);
    await enter(player);
    await player.tap(MAIN, 'challenge');
    expect(player.text('WndForm', 'list_card', { id: idCard }, 'card_head')).toBe(String(u8Lev));
    await player.pass({ days: 1 });
    await player.until(() => ![MAIN, 'WndForm'].some((name) => player.windows.includes(name)));
  },
);

road('between the end of a fight and its result, nobody chooses the next opponent', { veteran: true }, async (player) => {
  await enter(player);
  await setOutAlone(player);
  const opponent = player.text(MAIN, 'compDragon0', 'boss_name');
  await player.tap('WndForm', 'btnSave');
  await player.sees('WndBattleLineUp');
  await player.tap('WndBattle', 'btnAdventure');
  player.world.gameLine.delay = 2000;
  await player.until(() => !runningBattleOf(Func.easyExpedition), MINUTE_MS);
  await enter(player);
  player.tips();
  await player.tap(MAIN, 'challenge');
  expect([player.tips(), player.popups[0]]).toEqual([['The reward is on its way.'], MAIN]);
  await player.sees('WndBattleRes', 'contest_name2_s');
  expect(player.text('WndBattleRes', 'contest_name2_s')).toBe(opponent);
});

road('a party that falls has wounded its enemy, and is revived without a question', nearTheEnd, async (player) => {
  await enter(player);
  await setOutAlone(player);
  const journey = journeyOf(player);
  for (const hero of journey.party) Object.assign(hero, { nHp: 1, nAtk: 50 });
  await player.tap('WndForm', 'btnSave');
  await seeOut(player, 'a map is lost');
  player.tips();
  await player.tap(MAIN, 'friend');
  await player.tap(HELP, 'list', 0, 'btnSelect');
  expect(player.tips()).toEqual(['No more heroes can go.']);
  await player.close(HELP);
  expect(Number.parseFloat(player.text(MAIN, 'compDragon14', 'boss_hp'))).toBeLessThan(100);
  expect(player.shows(MAIN, 'g_Revive')).toBe(true);

  journeyOf(player).health = Object.fromEntries(journey.party.map(({ idCard }) => [idCard, 0]));
  tellJourney(player.session);
  await player.sees(MAIN, 'fail_all');
  expect([player.shows(MAIN, 'g_btn'), player.shows(MAIN, 'challenge_flag')]).toEqual([false, true]);
  await player.picture('all have fallen');
  player.gains();
  await player.tap(MAIN, 'btnRevive');
  expect([player.gains(), player.shows(MAIN, 'g_btn')]).toEqual([{ [Item.phoenixFeather]: -1 }, true]);
});
