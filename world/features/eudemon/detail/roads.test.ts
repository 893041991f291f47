import { expect } from 'vitest';
import { ZXChatMgr } from '#game/ui/social/chat/ZXChatMgr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { eudemonsOf } from '#world/game/eudemons';
import { road } from '#world/game/testing/road';
import { bring, EMBERWING, named, openDetail, openEudemons, owned, PYRELORD, tick, WINTERFANG } from '../store/testing';

const STARFIRE = 883005001;
const [MAIN, PICKER] = ['WndEudemonsMain', 'WndEudemonsChoice'];
const PLAIN = [200, 200, 200, 200, 200];

function litter(actor: Actor): void {
  bring(actor, 'Ash', PYRELORD, [600, 600, 600, 600, 600], { u8PowerLev: 3 });
  bring(actor, 'Bo', EMBERWING, PLAIN);
  bring(actor, 'Cy', EMBERWING, PLAIN);
  const di = bring(actor, 'Di', EMBERWING, PLAIN);
  const ed = bring(actor, 'Ed', WINTERFANG, PLAIN, { u32ActiveSkill: STARFIRE });
  actor.player.formations[FormType.main].posEudemon.splice(0, 2, ed.idEudemon, di.idEudemon);
}

const start = { level: 30, items: { [Item.spiritDust]: 500, [Item.lesserSeal]: 1, [Item.diamonds]: 150 }, prepare: litter };

road('a skill is raised under a seal, and an active skill is handed on', start, async (player) => {
  await openDetail(player, 'Ash');
  await player.picture('attributes');
  await player.tap(MAIN, 'tab1');
  await player.tap(MAIN, 'g_skill', 'btnSkillUp');
  await player.tap(MAIN, 'g_skill', 'add');
  await tick(player, PICKER, 'Bo', 'Cy', 'Di');
  expect(player.tips()).toEqual(['Choose more eudemons first.', 'You have chosen enough.']);
  await player.tap(PICKER, 'btnConfirm');
  await player.tap(MAIN, 'g_skill', 'checkProtect');
  await player.picture('power skill');
  await player.tap(MAIN, 'g_skill', 'btnSkillUp');
  expect(player.gains()).toEqual({ [EMBERWING]: -2, [Item.spiritDust]: -60, [Item.lesserSeal]: -1 });
  // The chance is 80 percent, and the seal prevents the loss of a level.
  const level = named(player, 'Ash').u8PowerLev;
  expect([3, 4]).toContain(level);
  if (level === 4) await player.close('WndSkillUpUnlock');

  await player.tap(MAIN, 'tab3');
  await player.tap(MAIN, 'g_ActiveSkill', 'btnTransfer');
  await tick(player, PICKER, 'Ed');
  expect(await player.confirm()).toMatch(/stands in a line-up/);
  await player.tap(PICKER, 'btnConfirm');
  await player.picture('transfer');
  player.gains();
  await player.tap(MAIN, 'g_ActiveSkill', 'btnTransfer');
  await player.sees('WndSkillUpUnlock');
  expect(player.gains()).toEqual({ [WINTERFANG]: -1, [Item.spiritDust]: -40 });

  await player.relogin();
  await openDetail(player, 'Ash');
  expect(named(player, 'Ash').u32ActiveSkill).toBe(STARFIRE);
  expect(player.text(MAIN, 'g_culture', 'showSkill2', 'skillLev')).toBe(String(level));
});

road('a eudemon is renamed, the first time for nothing, and shared', start, async (player) => {
  const rename = async (name: string) => {
    await player.type(name, 'WndEudemonsName', 'txt');
    await player.tap('WndEudemonsName', 'btnYes');
  };
  await openDetail(player, 'Ash');
  await player.tap(MAIN, 'btnRename');
  await rename('!?');
  await rename('火'.repeat(11));
  expect(player.tips()).toEqual(['Please enter a name.', 'The name is too long.']);
  await rename('Old Flame!');
  expect(await player.confirm()).toMatch(/OldFlame\?/);
  await player.sees(MAIN, /OldFlame/);
  expect(player.gains()).toEqual({});

  await player.tap(MAIN, 'btnRename');
  await rename('Blaze');
  await player.confirm();
  expect(await player.confirm()).toMatch(/50 diamonds/);
  expect(player.gains()).toEqual({ [Item.diamonds]: -50 });

  // From the third time on, each new name costs the same.
  Object.assign(named(player, 'Blaze'), { u16SetNameNum: 3 });
  await player.relogin();
  await openDetail(player, 'Blaze');
  await player.tap(MAIN, 'btnRename');
  await rename('Cinder');
  await player.confirm();
  expect(await player.confirm()).toMatch(/100 diamonds/);
  expect(player.gains()).toEqual({ [Item.diamonds]: -100 });

  await player.tap(MAIN, 'btnShare');
  await player.confirm();
  const shared = () => ZXChatMgr.Ins.GetUIAllRecv().find(({ pEudemonID }) => pEudemonID === named(player, 'Cinder').idEudemon);
  await player.until(() => !!shared());
  expect(shared()).toMatchObject({ pEudName: 'Cinder', pEudWeight: 'S', pOwnerID: player.record.id });
});

function placeBoFirst(actor: Actor): void {
  litter(actor);
  const form = actor.player.formations[FormType.main];
  const bo = Object.values(eudemonsOf.of(actor.player)).find(({ szName }) => szName === 'Bo');
  form.posEudemon = [bo?.idEudemon ?? 0, form.posEudemon[0], 0, 0, 0];
}

road('eudemons are released, one from its details and several at once', { ...start, prepare: placeBoFirst }, async (player) => {
  await openDetail(player, 'Bo');
  expect(player.shows(MAIN, 'btnChgLeft')).toBe(false);
  await player.tap(MAIN, 'btnRelease');
  expect(await player.confirm()).toMatch(/stands in a line-up/);
  expect(player.gains()).toEqual({ [EMBERWING]: 1 });
  // Out of the formation, Bo is no longer the first in the list.
  await player.tap(MAIN, 'btnChgLeft');
  await player.tap(MAIN, 'btnRelease');
  await player.tap('WndRecGetEudemons', 'btnYes');
  expect(player.gains()).toEqual({ [PYRELORD]: -1, [Item.spiritDust]: 52, [Item.gold]: 13_000 });
  expect(player.text(MAIN, 'eName')).toBe('Bo');
  await player.close(MAIN);

  await player.tap('WndEudemonsList', 'btnSell');
  expect(player.items('WndEudemonsSell', 'DataList')).toHaveLength(3);
  for (const szName of ['Bo', 'Di']) await player.tap('WndEudemonsSell', 'DataList', { szName });
  await player.picture('two chosen');
  await player.tap('WndEudemonsSell', 'btnSell');
  await player.tap('WndRecGetEudemons', 'btnYes');
  expect(player.gains()).toEqual({ [EMBERWING]: -2, [Item.spiritDust]: 40, [Item.gold]: 10_000 });

  await player.relogin();
  await openEudemons(player, 1);
  expect([player.items('WndEudemonsList', 'DataList'), owned(player).length]).toMatchObject([[{ szName: 'Ed' }, { szName: 'Cy' }], 2]);
});
