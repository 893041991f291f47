import { expect } from 'vitest';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { IsEudemon } from '#game/data/itemKinds';
import { RunMapMgr } from '#game/map/run/RunMapMgr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { CreateEudemonHatchReq, CreateQueryEudemonsInfo, parseEudemonBroad, parseOtherEudemonInfo } from '#wire/MsgT7VQ2';
import { lineUpOf } from '#world/game/lineUps';
import { road } from '#world/game/testing/road';
import { bring, openEudemons, owned, PYRELORD } from '../store/testing';

const LIST = 'WndEudemonsList';

/** The type of the eudemon that hatches is random, so all eudemons are counted together. */
function counted(gains: Record<number, number>): Record<string, number> {
  const sums: Record<string, number> = {};
  for (const [type, amount] of Object.entries(gains)) {
    const key = IsEudemon(Number(type)) ? 'eudemons' : type;
    sums[key] = (sums[key] ?? 0) + amount;
  }
  return sums;
}

const items = { [Item.emberEgg]: 5, [Item.frostEgg]: 1, [Item.smithsHammer]: 3, [Item.diamonds]: 500 };

road('eggs hatch with time, for diamonds and under a hammer', { level: 30, items }, async (player) => {
  const lay = async (slot: number) => {
    await player.tap(LIST, `eudemon${slot}`);
    await player.tap('WndEudemonsChoiceItem', 'btnConfirm');
  };
  await openEudemons(player);
  await player.tap(LIST, 'eudemon3');
  expect(player.text(LIST, 'eudemon3', 'descLock')).toMatch(/Growth VIP 3\s+or VIP 2/);
  // The best egg is selected at first.
  await lay(1);
  await lay(2);
  await player.tap(LIST, 'btnGetAll');
  await player.picture('two eggs');
  expect(player.text(LIST, 'eudemon1', 'descTime')).toMatch(/^00:59:/);
  expect([player.gains(), player.tips()]).toEqual([{ [Item.frostEgg]: -1, [Item.emberEgg]: -1 }, ['No egg is ready yet.']]);

  await player.tap(LIST, 'eudemon1');
  expect(await player.confirm()).toMatch(/120 diamonds/);
  await player.wait(1500);
  await player.tap('WndEudemonsAward', 'btnClose');
  expect(counted(player.gains())).toEqual({ [Item.diamonds]: -120, [Item.spiritDust]: 20, eudemons: 1 });

  await lay(1);
  await player.relogin({ minutes: 2 });
  await openEudemons(player);
  expect(player.hasDot(LIST, 'flagHatch')).toBe(true);
  await player.tap(LIST, 'btnGetAll');
  await player.closeRewards();
  expect(counted(player.gains())).toEqual({ [Item.emberEgg]: -1, [Item.spiritDust]: 20, eudemons: 2 });

  await player.tap(LIST, 'gHammer0');
  expect(player.text('WndEudemonsFasthatch', 'btnFast')).toBe('Open 3');
  await player.picture('hammers');
  await player.tap('WndEudemonsFasthatch', 'btnFast');
  await player.closeRewards();
  expect(player.text('WndEudemonsFasthatch', 'btnFast')).toBe('Open 1');
  await player.close('WndEudemonsFasthatch');
  expect(counted(player.gains())).toEqual({ [Item.emberEgg]: -3, [Item.smithsHammer]: -3, [Item.spiritDust]: 30, eudemons: 3 });
  await player.until(() => !player.hasDot(LIST, 'flagHatch'));

  await player.tap(LIST, 'btnTab1');
  await player.tap(LIST, 'btnAdd');
  await player.tap('WndKnapsack', 'Btn_Yes1');
  expect(player.gains()).toEqual({ [Item.diamonds]: -50 });
  await player.relogin();
  await openEudemons(player, 1);
  expect([player.text(LIST, 'bagNum'), player.gains()]).toEqual(['6/60', {}]);
});

road(
  'a placed eudemon runs on the map and joins the next battle',
  { level: 30, prepare: (actor) => bring(actor, 'Ash', PYRELORD, [400, 600, 300, 300, 300]) },
  async (player) => {
    await openEudemons(player, 1);
    expect(player.hasDot(LIST, 'flagForm')).toBe(true);
    await player.tap(LIST, 'btnForm');
    await player.tap('WndForm', 'list_card', 0);
    await player.tap('WndForm', 'compEudemon', 'btnSave');
    expect(player.record.formations[FormType.main].posEudemon[0]).toBe(owned(player)[0].idEudemon);
    await player.relogin();
    await player.until(() => RunMapMgr.Ins.Team.HasEudemon());
    expect(lineUpOf(player.session).eudemons).toMatchObject([{ type: PYRELORD, attack: 500 }]);
    await openEudemons(player, 1);
    expect([player.shows(LIST, 'DataList', 0, 'battle'), player.hasDot(LIST, 'flagForm')]).toEqual([true, false]);
    await player.tap('WndEudemonsList', 'btnClose');
    await player.tap('WndBarrageTalkBattle', 'btnTask');
    await player.until(() => !!RoleMgr.Ins.GetEudemon(1));
    await player.watchBattle();
  },
);

road('the collection and the handbook are filtered and paged through', { veteran: true }, async (player) => {
  await openEudemons(player, 1);
  await player.picture('own');
  await player.tap(LIST, 'btnType2');
  expect(player.items(LIST, 'DataList')).toHaveLength(6);
  await player.tap(LIST, 'btnTab2');
  await player.picture('handbook');
  expect(player.items(LIST, 'DataList')).toHaveLength(10);
  await player.tap(LIST, 'DataList', -1);
  expect([player.shows('WndEudemonsMain', 'btnChgRight'), player.shows('WndEudemonsMain', 'g_up')]).toEqual([false, false]);
  await player.tap('WndEudemonsMain', 'btnChgLeft');
  await player.picture('preview');
  expect([player.text('WndEudemonsMain', 'eName'), player.text('WndEudemonsMain', 'g_culture', 'preAttr1')]).toEqual([
    'Squall',
    '104 to 831',
  ]);
  await player.tap('WndEudemonsMain', 'g_culture', 'btnMoreSkill');
  expect(player.rows('WndEudemonsSkillPre', 'DataList')[0]).toMatch(/Phoenix Down/);
  await player.tap('WndEudemonsSkillPre', 'DataList', 0, 'skill');
  await player.sees('WndTipSkill', 'lbl_desc');
  expect(player.text('WndTipSkill').match(/\d+%/g)).toEqual(['24%']);
});

road('who waits for an egg hears of the luck of a resident', { level: 30 }, async (player) => {
  const bob = player.meet('bob', { level: 30 });
  bob.say(CreateEudemonHatchReq, { eggItemType: Item.emberEgg, u8Idx: 1 });
  await player.pass({ minutes: 21 });
  const [{ idUser, idEudemon }] = bob.heard(parseEudemonBroad);
  expect(bob.say(CreateQueryEudemonsInfo, { idUser, idEudemon }).heard(parseOtherEudemonInfo)).toMatchObject([{ idEudemon }]);
});
