/*
 * Checks what a fighter's buffs do to the role that carries them: the calls it gets, the effects,
 * the floating words, the shield numbers and the changed look. Each test starts from a fresh duel
 * and a few table rows that tie buff types to effects and words. The tests then drive the knight's
 * BuffMgr directly and read the outcome from spies, the map layer or the role, moving time on with
 * testHost where words are due later.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import { s_buff_info } from '#game/data/tables/s_buff_info';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { publishEffects } from '#game/map/testing/effects';
import { testHost } from '#platform/host/testing/TestHost';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { type ActInfo_Buff_Word, BuffEffectMgr } from './BuffEffectMgr';
import { BuffParam } from './BuffParam';
import { BuffWordComp } from './BuffWordComp';
import { duel } from './testing/duel';

const POISON = 100101;
const BEAST = 100102;
const SHIELD = 100103;

let knight: MapRoleBase;

beforeEach(async () => {
  ({ knight } = await duel());
  fillTable(s_buff_info.Ins, [
    { sk_id: POISON, sk_effect: 1, sk_con: 1 },
    { sk_id: SHIELD, sk_effect: 2, sk_con: 2 },
  ]);
  fillTable(buff_special_type.Ins, [{ sk_id: BEAST, sk_type: 225 }]);
  BuffEffectMgr.Ins.Init('', {
    buffeffect: [
      { id: 1, effect: { tag: 'smoke', times: -1 }, effect1: { tag: 'splash' }, wordAdd: { text: 'Poison', idTween: 'rise' } },
      { id: 2, wordAdd: { text: 'Shield' }, wordAdd1: { text: 'Up' }, wordTrg: { text: 'Holds' } },
    ],
  });
});

/**
 * A buff id is the type times 1000 plus a rest, here 2, so POISON gives 100101002. The tables and
 * the role's callbacks use the type, while DelBuff and the shield calls take the whole id.
 */
const buff = (type: number, { BuffID = type * 1000 + 2, Result = 1, Round = 3, BtlStart = false }: Partial<BuffParam> = {}) =>
  new BuffParam().SetID(BuffID).SetResult(Result).SetRound(Round).SetBtlStart(BtlStart);
const words = () =>
  MapLayers.Ins.GetLayer(MapLayerName.Ground_F)
    .children.filter((child) => child instanceof BuffWordComp)
    .map((word) => word.ui.txt.text);

it('a buff stacks, and goes with its last stack', () => {
  const told = [vi.spyOn(knight, 'OnBuffAdded'), vi.spyOn(knight, 'OnBuffCount'), vi.spyOn(knight, 'OnBuffDeled')];
  const effects: string[] = [];
  vi.spyOn(knight.EffectMgr, 'AddEffect').mockImplementation(({ Tag, Times }) => effects.push(`${Tag} ${Times}`));
  knight.BuffMgr.AddBuff(buff(POISON));
  knight.BuffMgr.AddBuff(buff(POISON, { Round: 5 }));
  // Two stacks meet three removals: the first reports a count of 1, the second reports the buff as
  // gone, and the third finds nothing and reports nothing.
  for (let i = 0; i < 3; i++) knight.BuffMgr.DelBuff(POISON * 1000 + 2);
  expect(told.map(({ mock }) => mock.calls)).toEqual([
    [[POISON, 3]],
    [
      [POISON, 2, 5],
      [POISON, 1, undefined],
    ],
    [[POISON]],
  ]);
  expect(effects).toEqual(['smoke -1', 'splash 1']);
});

it('endless effects go with their buff, also when its owner has come back from death meanwhile', async () => {
  await publishEffects('smoke');
  const isSmoking = () => !!knight.EffectMgr.GetEffect('smoke');
  knight.BuffMgr.AddBuff(buff(POISON));
  // Smoke has times -1 and does not run out by itself. The rebirth comes in between, and the buff
  // must still find its smoke afterwards to end it.
  knight.BuffMgr.OnRebornEvent();
  expect(isSmoking()).toBe(true);
  knight.BuffMgr.DelBuff(POISON * 1000 + 2);
  expect(isSmoking()).toBe(false);
});

describe('words', () => {
  it('come one after the other, also those of different buffs', () => {
    knight.BuffMgr.AddBuff(buff(SHIELD));
    knight.BuffMgr.AddBuff(buff(POISON));
    // Only the first word shows at once. Up follows after one delay and Poison after two, while
    // Holds, the shield's wordTrg, does not come from adding the buff.
    expect(words()).toEqual(['Shield']);
    testHost.advance(ZX_GLOBAL.BUFF_WORD_DELAY_TIME);
    expect([words(), knight.BuffMgr.InWordShow()]).toEqual([['Shield', 'Up'], true]);
    testHost.advance(ZX_GLOBAL.BUFF_WORD_DELAY_TIME);
    expect(words()).toEqual(['Shield', 'Up', 'Poison']);
    for (let i = 0; i < 3; i++) testHost.advance(ZX_GLOBAL.BUFF_WORD_TOTAL_TIME);
    expect([words(), knight.BuffMgr.InWordShow()]).toEqual([[], false]);
  });

  it('come once for all buffs of a kind with which a battle begins', () => {
    for (let i = 0; i < 3; i++) knight.BuffMgr.AddBuff(buff(POISON, { BtlStart: true }));
    expect(words()).toEqual(['Poison']);
  });

  it('go with the role, those that are still to come as well, and nobody waits for them', () => {
    knight.BuffMgr.AddBuff(buff(SHIELD));
    // Up is still waiting at this point. Poison then shows at once and a further delay brings no
    // Up, so neither the queue nor its waiting time may outlive DelAll.
    knight.BuffMgr.DelAll();
    expect([words(), knight.BuffMgr.InWordShow()]).toEqual([[], false]);
    knight.BuffMgr.AddBuff(buff(POISON));
    expect(words()).toEqual(['Poison']);
    testHost.advance(ZX_GLOBAL.BUFF_WORD_DELAY_TIME);
    expect(words()).toEqual(['Poison']);
  });

  it('do not have the colours of the word before', () => {
    const colours = (word: ActInfo_Buff_Word) => {
      const view = CacheMgr.Ins.New(BuffWordComp);
      view.Create(knight, word, 1, 1, 1);
      testHost.frame();
      const { textColor, strokeColor } = view.ui.txt;
      // The view goes back before the next one is made, so a reused view that kept its red would
      // spoil the third result, which has to equal the first.
      view.Release();
      return [textColor, strokeColor];
    };
    const [own, red, again] = [{}, { textColor: 'ff0000', strokeColor: '00ff00' }, {}].map(colours);
    expect([red, again]).toEqual([[0xff0000, 0x00ff00], own]);
  });
});

it('a shield says what it is worth, and what it has taken when it works', () => {
  const shown: number[][] = [];
  vi.spyOn(knight, 'OnBeHit').mockImplementation(({ ChgNum, Type, FromEvt }) => void shown.push([ChgNum, Type, FromEvt]));
  const mgr = knight.BuffMgr;
  mgr.AddShield(SHIELD * 1000 + 2, 300);
  mgr.AddBuff(buff(SHIELD));
  // The report names both hits before either is shown.
  mgr.DecShield(SHIELD * 1000 + 2, 120, 17);
  mgr.DecShield(SHIELD * 1000 + 2, 30, 18);
  // Three updates meet two recorded hits. They come out in the order of the report, 120 and then
  // 30, and the third update shows nothing. Event 17 leads to type 9 and event 18 to type 10.
  for (let i = 0; i < 3; i++) mgr.Update(buff(SHIELD, { Result: 2 }));
  expect(shown).toEqual([
    [300, 9, 17],
    [120, 9, 5],
    [30, 10, 5],
  ]);
});

it('who is transformed looks otherwise, and falls if only that has kept him on his feet', () => {
  const looks = vi.spyOn(knight, 'ChgLook').mockImplementation(() => {});
  const mgr = knight.BuffMgr;
  mgr.AddBuff(buff(BEAST));
  expect([mgr.HasBuff(225), mgr.HasBuff(228)]).toEqual([true, false]);
  knight.AttrMgr.SetAttr(RoleAttr.hp, 0);
  // HP is already 0 while the buff is on, so the removal has to bring the death. ChgLook may be
  // called only once for adding and removing together.
  mgr.DelBuff(BEAST * 1000 + 2);
  expect([knight.IsDead(), looks.mock.calls.length]).toEqual([true, 1]);
});
