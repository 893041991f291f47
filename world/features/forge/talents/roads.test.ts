import { expect } from 'vitest';
import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { Item } from '#wire/Item';
import { leadGuild, openInGuild } from '#world/features/guild/home/testing';
import { RED, specialTalent, TOP_LEVEL, talentType } from '#world/features/hero/talents/kinds';
import { addTalent, changeTalent, talentsOf } from '#world/features/hero/talents/talents';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { chipOf } from './content';
import { lastRoll } from './rules';

const [FURY, VIGOUR, BULWARK] = [talentType(11), talentType(12), talentType(32)];
const [UP, SWAP] = ['WndCompTalentUp', 'WndCompTalentSwitch'];

const talents = (player: Gamer) => Object.values(talentsOf.of(player.record));

async function openTab(player: Gamer, tab: COMP_TYPE): Promise<void> {
  await openInGuild(player, 'btnTalent');
  await player.tap('WndCompMain', `btnTab${tab}`);
}

/** Puts the first candidates into a material slot. */
async function fillSlot(player: Gamer, slot: number, picks: number): Promise<void> {
  await player.tap(UP, `itemComp${slot}`);
  for (let row = 0; row < picks; row++) await player.tap('WndChoiceTalent', 'DataList', row);
  await player.tap('WndChoiceTalent', 'btnConfirm');
}

road(
  'a talent is composed of chips, and raised to red',
  { level: 50, prepare: leadGuild, items: { [chipOf(FURY)]: 53, [chipOf(BULWARK)]: 12, [FURY]: 1, [VIGOUR]: 2, [Item.gold]: 60_000 } },
  async (player) => {
    await openTab(player, COMP_TYPE.talent);
    await player.settle('WndCompTalent');
    expect([1, 3].map((pos) => player.shows('WndCompTalent', `flagTalentPos${pos}`))).toEqual([true, false]);
    await player.tap('WndCompTalent', 'btnCompoundTalent');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [chipOf(FURY)]: -50, [FURY]: 1 });
    expect([player.text('WndCompTalent', 'leftNum'), player.text('WndCompTalent', 'btnCompoundTalent')]).toEqual(['12/50', 'Go plunder']);
    await player.until(() => !player.shows('WndCompTalent', 'flagTalentPos1'));

    await player.until(() => player.shows('WndCompMain', 'flagTab3'));
    await player.tap('WndCompMain', 'btnTab3');
    await player.tap(UP, 'btnUp');
    expect(player.tips()).toEqual(['Choose all the materials first.']);
    await fillSlot(player, 1, 0);
    await fillSlot(player, 2, 2);
    expect([player.text(UP, 'itemNum1'), player.text(UP, 'itemNum2'), player.shows(UP, 'flagUp')]).toEqual(['1/1', '2/2', true]);
    await player.wait(3000);
    await player.picture('with its materials');
    await player.tap(UP, 'btnUp');
    await player.settle('WndTalentUpRet');
    expect(player.text('WndTalentUpRet', 'skillDes')).toBe('Raises attack by 4%.');
    expect(player.gains()).toEqual({ [FURY]: -1, [VIGOUR]: -2, [Item.gold]: -50_000 });
    for (const held of [talents(player), [...ZxTalentMgr.Ins.GetAllUTInfo().values()]])
      expect(held).toMatchObject([{ nType: FURY, u8Quality: RED }]);
    await player.until(() => !player.shows('WndCompMain', 'flagTab3'));

    await player.close('WndTalentUpRet');
    await player.close('WndCompMain');
    expect(player.windows).toContain('WndGuildMain');
  },
);

function withRipeRed(actor: Actor): void {
  leadGuild(actor);
  changeTalent(actor, addTalent(actor, specialTalent(11, RED)), { u16Lev: TOP_LEVEL });
}

road('a red talent gains a star', { level: 50, prepare: withRipeRed, items: { [BULWARK]: 2, [Item.gold]: 60_000 } }, async (player) => {
  await openTab(player, COMP_TYPE.talent_star);
  await player.tap(UP, 'itemComp1');
  for (const row of [0, 1]) await player.tap('WndChoiceTalent', 'DataList', row);
  expect(player.tips()).toEqual(['You have chosen enough.']);
  await player.tap('WndChoiceTalent', 'btnConfirm');
  await player.wait(3000);
  await player.picture('for a star');

  // After a refusal the player chooses the materials anew.
  const [fury] = talents(player).filter(({ nType }) => nType === FURY);
  fury.u16Lev = 0;
  await player.tap(UP, 'btnUp');
  expect([player.tips(), player.gains()]).toEqual([['That did not work. Please try again.'], {}]);
  fury.u16Lev = TOP_LEVEL;
  await player.tap(UP, 'btnUp');
  expect(player.tips()).toEqual(['Choose all the materials first.']);
  await fillSlot(player, 1, 1);
  await player.tap(UP, 'btnUp');
  await player.settle('WndTalentStarUpRet');
  expect(player.gains()).toEqual({ [BULWARK]: -1, [Item.gold]: -20_000 });
  expect(talents(player).find(({ nType }) => nType === FURY)).toMatchObject({ u8Star: 1, u16Lev: 0 });
});

road(
  'a roll is kept when the player stays, and saved',
  { level: 50, prepare: withRipeRed, items: { [Item.talentDust]: 400 } },
  async (player) => {
    await openTab(player, COMP_TYPE.talent_switch);
    await player.tap(SWAP, 'btn_switch');
    expect(await player.confirm()).toContain('Spend 200 Talent Dust on a roll?');
    await player.tap(SWAP, 'btn_switch');
    expect(await player.confirm()).toMatch(/master talent/);
    // The player has switched off the question about the price with the first roll.
    expect(player.gains()).toEqual({ [Item.talentDust]: -400 });
    const rolled = player.text(SWAP, 'itemName4');

    // Whoever comes back need not pay for the same roll again, even if he has nothing left.
    await player.relogin();
    await openTab(player, COMP_TYPE.talent_switch);
    await player.tap(SWAP, 'btn_switch');
    expect([player.gains(), player.text(SWAP, 'itemName4')]).toEqual([{}, rolled]);

    await player.tap('WndCompMain', 'btnTab2');
    await player.decline();
    await player.picture('with a roll');
    await player.tap(SWAP, 'btnSave');
    await player.confirm();
    await player.close('WndFlyGetItemSwitch');
    expect(player.shows(SWAP, 'g_switch_right')).toBe(false);

    await player.relogin();
    await openTab(player, COMP_TYPE.talent_switch);
    await player.settle(SWAP);
    expect(player.text(SWAP, 'itemName3')).toBe(rolled);
    expect(talents(player)).toMatchObject([{ u8Quality: RED, u16Lev: TOP_LEVEL }]);
    expect(talents(player)[0].nType).not.toBe(FURY);
  },
);

const twoToSwap = { level: 50, prepare: withRipeRed, items: { [Item.talentDust]: 900, [VIGOUR]: 1 } };

road('neither a tap on another talent nor a refused save loses a roll', twoToSwap, async (player) => {
  await openTab(player, COMP_TYPE.talent_switch);
  await player.tap(SWAP, 'btn_switch');
  player.world.gameLine.delay = 1500;
  await player.confirm();
  await player.tap(SWAP, 'DataList', 1);
  player.world.gameLine.delay = 5;
  await player.decline();
  await player.wait(4000);
  expect([player.gains(), player.text(SWAP, 'itemName3'), player.shows(SWAP, 'g_switch_right')]).toEqual([
    { [Item.talentDust]: -200 },
    'True Fury',
    true,
  ]);

  lastRoll.of(player.record).nType = 0;
  await player.tap(SWAP, 'btnSave');
  await player.confirm();
  await player.tap(SWAP, 'btn_switch');
  await player.confirm();
  expect([player.gains(), player.shows(SWAP, 'g_switch_right')]).toEqual([{ [Item.talentDust]: -200 }, true]);
  expect(player.windows).not.toContain('WndFlyGetItemSwitch');
});
