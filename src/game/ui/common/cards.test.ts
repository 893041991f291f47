/*
 * Checks the values that a card works out from small tables, and what a portrait draws from such a
 * card. The tables are filled again before each test and hold one hero with stars 5 to 7 and
 * levels 1 to 3, so the cases can easily go past both ends. The portrait test adds frames, skins
 * and a scene of its own.
 */
import '#core/controls/elements';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_battle_power } from '#game/data/tables/s_battle_power';
import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_rank } from '#game/data/tables/s_card_rank';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_config } from '#game/data/tables/s_config';
import { CardAttr, CardInfo } from '#game/model/CardInfo';
import { setLogSink } from '#platform/log';
import { Component } from '#platform/ui/Component';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import { readSkins } from '#world/content/skins/skins';
import { CardParam, tmpCardParam } from './CardParam';
import { CardPortrait } from './CardPortrait';

const ADA = 100110;

beforeEach(() => {
  fillTable(s_card.Ins, [
    {
      sk_id: ADA,
      sk_name: 'Ada',
      sk_star: 5,
      sk_camp: 3,
      sk_profession: 2,
      sk_hp: 10,
      sk_hp_growth: 1.5,
      sk_atk: 5,
      sk_attr_type1: 6,
      sk_attr_val1: 300,
    },
  ]);
  // Each star gives as much attack as its number, so an expected attack shows which star row was
  // used: 5 from the hero and 7 from star 7 make 12.
  fillTable(
    s_card_star.Ins,
    [5, 6, 7].map((sk_star) => ({ sk_card_type: ADA, sk_star, sk_atk: sk_star })),
    'sk_card_type',
    'sk_star',
  );
  // Defence does the same for the rank: 1 means rank 1, and 2 means rank 2.
  fillTable(
    s_card_rank.Ins,
    [1, 2].map((sk_rank) => ({ sk_card_type: ADA, sk_rank, sk_def: sk_rank })),
    'sk_card_type',
    'sk_rank',
  );
  // Levels 1 and 2 share a rank. Level 3 needs star 6, so a hero with star 5 can get no further
  // than level 2, which the case with `toMax` relies on.
  fillTable(s_card_lev.Ins, [
    { sk_id: 1, sk_rank: 1 },
    { sk_id: 2, sk_rank: 1 },
    { sk_id: 3, sk_rank: 2, sk_need_star: 6 },
  ]);
  fillTable(s_battle_power.Ins, [
    { sk_id: 1, sk_rate: 0.5 },
    { sk_id: 2, sk_rate: 2 },
  ]);
  fillTable(s_card_clergy.Ins, [{ sk_card_type: ADA, sk_lev: 1, sk_name: 'Lady' }], 'sk_card_type', 'sk_lev');
});

describe('a hero who is only shown', () => {
  it.each<
    [what: string, star: number, lev: number, toMax: boolean, expected: { star: number; lev: number; hp: number; atk: number; def: number }]
  >([
    ['below his first star and level', 3, 0, false, { star: 5, lev: 1, hp: 12, atk: 10, def: 1 }],
    ['above his last ones', 12, 200, false, { star: 7, lev: 3, hp: 15, atk: 12, def: 2 }],
    ['at the highest level of his star', 5, 1, true, { star: 5, lev: 2, hp: 13, atk: 10, def: 1 }],
  ])('has what he would have %s', (_what, star, lev, toMax, expected) => {
    const card = tmpCardParam.get().SetType(ADA).SetAttr(lev, star, toMax);
    expect({ star: card.u32Star, lev: card.u8Lev, hp: card.nHp, atk: card.nAtk, def: card.nDef }).toEqual(expected);
    // The factors are the two rates from the table, 0.5 and 2. The second case gives 15 / 2 + 12 *
    // 2 = 31.5, which is rounded down to 31.
    expect(card.nBattlePower).toBe(Math.floor(expected.hp / 2 + expected.atk * 2));
  });

  it('stays as he is when nobody knows him', () => {
    const lines: string[] = [];
    // The sink is in place before the card is made, so the single line expected below counts for
    // all calls on it.
    setLogSink((_level, line) => lines.push(line));
    const card = new CardParam().SetType(5).SetLev(9);
    card.SetAttr(1, 1);
    // Level 9 is still there, so the failed `SetAttr(1, 1)` hasn't written its level of 1.
    expect([card.u8Lev, lines.length]).toEqual([9, 1]);
  });

  it('mirrors a hero of the player, and follows him', () => {
    const own = new CardInfo();
    Object.assign(own, { idCard: 7, idCardType: ADA });
    own.SetAttrNum(CardAttr.u8Lev, 20);
    const card = new CardParam().SetCInfo(own);
    // These changes come after `SetCInfo`, and the card must not show them before `UpdateCInfo` is
    // called.
    own.SetAttrNum(CardAttr.u8Lev, 21);
    own.SetAttrNum(CardAttr.u16ClergyLev, 1);
    // The values are read into an array here, because the card itself changes with the next call.
    const before = [card.u8Lev, card.GetClergyName()];
    card.UpdateCInfo();
    expect([before, [card.u8Lev, card.GetClergyName()]]).toEqual([
      [20, 'Ada'],
      [21, 'Lady·Ada'],
    ]);
  });
});

it('a portrait has the frame of the star that the hero begins with, or of a higher one', () => {
  const stage = startScene();
  useTestSkins(readSkins('items'));
  // Every question to the config table is answered with 5, so the test needs no rows for it.
  vi.spyOn(s_config.Ins, 'QueryVal').mockReturnValue(5);
  fillTable(s_card_frame.Ins, [
    { sk_id: 5, sk_bust: 'frame_5', sk_base: 'base_5' },
    { sk_id: 7, sk_bust: 'frame_7', sk_base: 'base_7', sk_hur_star_num: 2 },
  ]);
  const portrait = stage.addChild(Object.assign(new Component(), { skinName: 'resource/cardportraitSkin.exml' }));
  const seen = (card: CardParam) => {
    CardPortrait.SetParam(portrait, card);
    const { cardimg, qua, lev, cardName, g_hur_star, hur_star_num } = portrait.parts as Record<string, Image & Label>;
    // The last entry is `false` while the extra stars are hidden, and otherwise the number drawn
    // for them.
    return [cardimg.source, qua.source, lev.text, cardName.text, g_hur_star.visible && hur_star_num.text];
  };
  const card = new CardParam().SetType(ADA).SetStar(1);
  // Star 1 is raised to the 5 that the hero begins with. Frame 5 has no number of extra stars, so
  // their group stays hidden.
  expect(seen(card)).toEqual(['cardpic_100110_png', 'frame_5', '1', 'Ada', false]);
  // The same portrait is filled a second time, so this also shows that old contents are replaced:
  // level 0 empties the label that read 1, and the skin id takes the place of the hero's id in the
  // picture's name.
  card.SetStar(7).SetLev(0).SetParam(CardAttr.nSkinId, 18001);
  expect(seen(card)).toEqual(['cardpic_18001_png', 'frame_7', '', 'Ada', '2']);
});
