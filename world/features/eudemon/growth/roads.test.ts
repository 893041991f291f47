import { expect } from 'vitest';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { evolutions } from '../evolution/content';
import { bring, DEWCAP, named, openDetail, PYRELORD, tick } from '../store/testing';
import { AWAKENING_STONE, HEART_CRYSTAL } from './content';

const [LIST, MAIN, BATCH, EVOLUTION] = ['WndEudemonsList', 'WndEudemonsMain', 'WndEudemonsChoiceAll', 'WndEudemonPowerSkillTips'];
const MOON_SIGIL = evolutions[1].itemType;
const WEAK = [110, 110, 110, 110, 110];

function litter(actor: Actor): void {
  bring(actor, 'Ash', PYRELORD, [200, 300, 400, 500, 600], { u8PassiveLev: 0 });
  bring(actor, 'Bo', PYRELORD, [250, 250, 450, 450, 700], { u8PowerLev: 2 });
  bring(actor, 'Cy', PYRELORD, WEAK);
  bring(actor, 'Di', PYRELORD, WEAK, { bIsAwake: 1 });
  bring(actor, 'Ed', DEWCAP, WEAK, { u8PassiveLev: 0 });
}

const start = {
  level: 30,
  items: { [Item.spiritDust]: 100, [AWAKENING_STONE]: 20, [HEART_CRYSTAL]: 15, [MOON_SIGIL]: 1 },
  prepare: litter,
};

road('a fusion keeps the larger value of each attribute', start, async (player) => {
  await openDetail(player, 'Ash');
  expect(player.hasDot(MAIN, 'g_culture', 'flag_fuse')).toBe(true);
  await player.tap(MAIN, 'g_culture', 'btnFuse');
  await player.picture('no material');
  await player.tap('WndEudemonsFuse', 'add');
  expect(player.items('WndEudemonsChoice', 'DataList')).toEqual([named(player, 'Bo').idEudemon]);
  await tick(player, 'WndEudemonsChoice', 'Bo');
  await player.tap('WndEudemonsChoice', 'btnConfirm');
  await player.picture('with material');
  expect(['endPreScore', 'endScore'].map((part) => player.text('WndEudemonsFuse', part))).toEqual(['4100', '4500']);
  await player.tap('WndEudemonsFuse', 'btnCompose');
  await player.sees('WndEudemonsFuseSuc', 'newScore');
  expect(['oldScore', 'newScore', 'addScore'].map((part) => player.text('WndEudemonsFuseSuc', part))).toEqual(['4100', '4500', '400']);
  await player.close('WndEudemonsFuseSuc');
  await player.until(() => !player.hasDot(MAIN, 'g_culture', 'flag_fuse'));
  expect(player.gains()).toEqual({ [PYRELORD]: -1, [Item.spiritDust]: -65 });

  await player.relogin();
  await openDetail(player, 'Ash');
  expect([0, 1, 2, 3, 4].map((i) => player.text(MAIN, 'g_culture', `max${i}`))).toEqual(['250', '300', '450', '500', '700']);
});

road('a eudemon awakens, raises its heart, swallows a batch and evolves', start, async (player) => {
  const score = () => Number(player.text(MAIN, 'score'));
  await openDetail(player, 'Ash');
  await player.tap(MAIN, 'btn_wake');
  await player.tap('WndEudemonsAwake', 'btnwake');
  await player.tap('WndConfirmWake', 'Btn_No');
  expect([player.gains(), player.text('WndEudemonsAwake', 'endScore')]).toEqual([{}, '5100']);
  await player.tap('WndEudemonsAwake', 'btnwake');
  await player.tap('WndConfirmWake', 'Btn_Yes');
  await player.sees('WndConfirmWake', /not your entrant/);
  await player.tap('WndConfirmWake', 'Btn_Yes');
  await player.sees('WndEudemonsAwakeSuc');
  await player.close('WndEudemonsAwakeSuc');
  expect([player.gains(), score(), named(player, 'Ash').bIsSetAwakeSkin]).toEqual([{ [AWAKENING_STONE]: -20 }, 5100, 1]);
  await player.picture('awake');

  await player.tap(MAIN, 'star');
  await player.tap('WndEudemonsHeart', 'btnSwitch');
  expect([player.text('WndEudemonsHeart', 'now1'), player.control('WndEudemonsHeart', 'btnSwitch').enabled]).toEqual(['2.5%', false]);
  await player.close('WndEudemonsHeart');
  expect([player.gains(), score()]).toEqual([{ [HEART_CRYSTAL]: -10 }, 5198]);

  await player.tap(MAIN, 'eat');
  await player.tap('WndEudemonsDevour', 'add');
  expect(player.items(BATCH, 'DataList')).toEqual([named(player, 'Ed').idEudemon]);
  await player.tap(BATCH, 'tab1');
  await player.tap(BATCH, 'btnskill1lev');
  await player.picture('filters');
  await player.tap(BATCH, 'skill1lev', /Lv.1/);
  await player.tap(BATCH, 'check');
  await player.tap(BATCH, 'btnConfirm');
  // The awakened eudemon is the last of the batch.
  expect(await player.confirm()).toMatch(/awakened/);
  expect(player.text('WndEudemonsDevour', 'endVal5')).toMatch(/0\.2% to 2%/);
  await player.picture('a batch');
  await player.tap('WndEudemonsDevour', 'btnCompose');
  await player.sees('WndEudemonsSwallowSuc');
  await player.close('WndEudemonsSwallowSuc');
  await player.close('WndEudemonsDevour');
  expect([player.gains(), score() > 5198]).toEqual([{ [PYRELORD]: -2 }, true]);

  await player.tap(MAIN, 'g_culture', 'showSkill2');
  expect(player.control(EVOLUTION, 'btnSwitch').enabled).toBe(false);
  await player.tap(EVOLUTION, 'gbtn2');
  await player.tap(EVOLUTION, 'btnSwitch');
  await player.tap(EVOLUTION, 'btnSwitch');
  expect([player.gains(), player.text(EVOLUTION, 'btnSwitch')]).toEqual([{ [MOON_SIGIL]: -1 }, 'Remove']);

  await player.relogin();
  await openDetail(player, 'Ash');
  await player.tap(MAIN, 'btn_wake');
  expect(named(player, 'Ash')).toMatchObject({ bIsAwake: 1, bIsSetAwakeSkin: 0, u32HeartStar: 1, u32EvolutionMagicId: 2 });
  expect([player.text(MAIN, 'astarnum'), player.gains()]).toEqual(['1', {}]);
});

/** Four attributes are full, and any eudemon fills the fifth. */
const ALMOST_FULL = {
  u32SwallowStrngthUp: 2995,
  u32SwallowManaUp: 3000,
  u32SwallowGuardUp: 3000,
  u32SwallowRecoverUp: 3000,
  u32SwallowDexterityUp: 3000,
};

function bringTooMany(actor: Actor): void {
  bring(actor, 'Ash', PYRELORD, WEAK, { bIsAwake: 1, ...ALMOST_FULL });
  for (const name of ['Bo', 'Cy', 'Di']) bring(actor, name, DEWCAP, WEAK);
}

road('a eudemon swallows no more of a batch than it can grow by', { level: 30, prepare: bringTooMany }, async (player) => {
  await openDetail(player, 'Ash');
  await player.tap(MAIN, 'eat');
  await player.tap('WndEudemonsDevour', 'add');
  await player.tap(BATCH, 'check');
  await player.tap(BATCH, 'btnConfirm');
  await player.tap('WndEudemonsDevour', 'btnCompose');
  await player.close('WndEudemonsSwallowSuc');
  expect([named(player, 'Ash').u32SwallowStrngthUp, player.gains()]).toEqual([3000, { [DEWCAP]: -1 }]);
  await player.tap('WndEudemonsDevour', 'add');
  expect(player.tips()).toContain('It has grown as much as it can by absorbing.');
});

function placeOne(actor: Actor): void {
  const { idEudemon } = bring(actor, 'Ash', PYRELORD, [200, 300, 400, 500, 600]);
  actor.player.formations[FormType.main].posEudemon[0] = idEudemon;
}

road('the dots of an awakening go out with it', { level: 30, items: { [AWAKENING_STONE]: 39 }, prepare: placeOne }, async (player) => {
  const dots = () => [player.hasDot(MAIN, 'flag_wake'), player.hasDot(LIST, 'DataList', 0), player.hasDot(LIST, 'flagEudemon')];
  await openDetail(player, 'Ash');
  expect(dots()).toEqual([true, true, true]);
  await player.tap(MAIN, 'btn_wake');
  await player.tap('WndEudemonsAwake', 'btnwake');
  await player.tap('WndConfirmWake', 'Btn_Yes');
  await player.close('WndEudemonsAwakeSuc');
  expect([player.gains(), dots()]).toEqual([{ [AWAKENING_STONE]: -20 }, [false, false, false]]);
});

road('an awakened eudemon fights in its new skin', { level: 30, prepare: placeAwake }, async (player) => {
  await player.tap('WndBarrageTalkBattle', 'btnTask');
  await player.until(() => !!RoleMgr.Ins.GetEudemon(1));
  expect(RoleMgr.Ins.GetEudemon(1)?.SubImg).toBe('1');
});

function placeAwake(actor: Actor): void {
  const { idEudemon } = bring(actor, 'Ash', PYRELORD, WEAK, { bIsAwake: 1, bIsSetAwakeSkin: 1 });
  actor.player.formations[FormType.main].posEudemon[0] = idEudemon;
}

road(
  'the dots of a heart and an evolution go out with them',
  { level: 30, items: { [HEART_CRYSTAL]: 10, [MOON_SIGIL]: 1 }, prepare: placeAwake },
  async (player) => {
    const dots = () => [
      player.hasDot(MAIN, 'heart_flag'),
      player.hasDot(MAIN, 'g_culture', 'flag_ev'),
      player.hasDot(LIST, 'DataList', 0),
      player.hasDot(LIST, 'flagEudemon'),
    ];
    await openDetail(player, 'Ash');
    expect(dots()).toEqual([true, true, true, true]);
    await player.tap(MAIN, 'star');
    await player.tap('WndEudemonsHeart', 'btnSwitch');
    await player.close('WndEudemonsHeart');
    expect([player.gains(), dots()]).toEqual([{ [HEART_CRYSTAL]: -10 }, [false, true, true, true]]);

    await player.tap(MAIN, 'g_culture', 'showSkill2');
    await player.tap(EVOLUTION, 'gbtn2');
    for (let i = 0; i < 2; i++) await player.tap(EVOLUTION, 'btnSwitch');
    await player.close(EVOLUTION);
    expect([player.gains(), dots()]).toEqual([{ [MOON_SIGIL]: -1 }, [false, false, false, false]]);
  },
);
