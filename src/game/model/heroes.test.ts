import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import { s_equip, type s_equip_item } from '#game/data/tables/s_equip';
import { s_equip_camp_attr } from '#game/data/tables/s_equip_camp_attr';
import { AttrObser } from '#game/msg/AttrObser';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import type { Given } from '#wire/layout';
import { MapType } from '#wire/MapType';
import * as MsgCard2 from '#wire/MsgCard2';
import * as Msgh5new from '#wire/Msgh5new';
import * as MsgRoleAttr from '#wire/MsgRoleAttr';
import { parseActivityMapInfo } from '#wire/MsgVD';
import { CardAttr2EffectType } from './CardInfo';
import { ZXComAttrMgr } from './ZXComAttrMgr';
import { ZxCardMgr } from './ZxCardMgr';
import { ZxEquipMgr } from './ZxEquipMgr';
import { ZxFormMgr } from './ZxFormMgr';

/** Two ids that would be equal if they were not kept with 64 bits. */
const ADA = 2 ** 53 - 2;
const BEN = 2 ** 53 - 1;
const KNIGHT = 100100;

const card = (idCard: number, more: Given<typeof MsgCard2.card> = {}) => ({ idCard, idCardType: KNIGHT, u8Lev: 1, ...more });
const form = (eForm: number, posObj: number[], more: Given<(typeof Msgh5new.parseFormInfo)['body']> = {}) =>
  receive(Msgh5new.parseFormInfo, { eForm, posObj, ...more });

let player: TestPlayer;
beforeEach(() => {
  player = new TestPlayer();
});

describe('heroes', () => {
  it('reads every value under its number', () => {
    const attr7to29 = Array.from({ length: 23 }, (_, i) => 700 + i);
    const attr50to59 = Array.from({ length: 10 }, (_, i) => 500 + i);
    receive(MsgCard2.parseCardInfoList, [card(ADA, { u32Star: 9, nHp: 2 ** 40, attr7to29, attr50to59, nTopTenz: -1 }), card(BEN)]);
    const ada = ZxCardMgr.Ins.GetCInfo(ADA);
    expect([ada?.nHp, ada?.nHitRate, ada?.nCriDmgDel, ada?.nHold, ada?.nTopTenz, ada?.GetAttrNum(11), ada?.i64Exp]).toEqual([
      2 ** 40,
      700,
      722,
      509,
      -1,
      704,
      0,
    ]);
    expect(ZxCardMgr.Ins.AllCardNum).toBe(2);
  });

  it('tells of heroes when all of them are there, and of a change with both values', () => {
    const counts: number[] = [];
    Observer.addEventListener(Evt.nineStarCardParsed, () => counts.push(ZxCardMgr.Ins.AllCardNum));
    receive(MsgCard2.parseCardInfoList, [card(ADA, { u32Star: 9 }), card(BEN, { u32Star: 9 })]);
    expect(counts).toEqual([2, 2]);
    const changes = hearing(Evt.cardAttrChanged);
    for (const idCard of [ADA, 5]) receive(MsgCard2.parseCardInfoUpdate, { idCard, attrType: 2, newValue: 8 });
    expect(changes).toEqual([{ idCard: ADA, attrType: 2, newValue: 8, oldValue: 0 }]);
  });

  it('finds who is spare', () => {
    receive(MsgCard2.parseCardInfoList, [card(ADA, { u8Lev: 5 }), card(BEN, { u32Star: 3 }), card(3, { u32Star: 3 })]);
    form(FormType.main, [0, ADA]);
    form(FormType.serverBattle, [BEN]);
    const cards = ZxCardMgr.Ins;
    expect([cards.GetCardCounts(KNIGHT), cards.GetCardCounts(KNIGHT, 3, 3), cards.GetCardCounts(0)]).toEqual([2, 1, 0]);
    expect([cards.GetCInfo_FPos(2)?.idCard, cards.GetCInfo_FPos(1), cards.GetCInfo_FPos(2, 7)]).toEqual([ADA, undefined, undefined]);
    expect([cards.CheckSkinActive(0), cards.CheckSkinActive(5)]).toEqual([true, false]);
  });

  test.each([
    [4, 1],
    [29, 26],
    [30, 0],
    [50, 27],
    [59, 36],
  ])('attribute %i is raised by effect %i', (attribute, effect) => expect(CardAttr2EffectType(attribute)).toBe(effect));
});

describe('formations', () => {
  it("looks in one, in all, or in those whose cards are the player's", () => {
    form(FormType.main, [0, ADA], { posEudemon: [0, 31] });
    form(FormType.serverBattle, [BEN], { posEudemon: [32] });
    const forms = ZxFormMgr.Ins;
    expect([forms.CheckInForm(ADA), forms.CheckInForm(BEN, -1), forms.CheckInForm(BEN, -1, false), forms.CheckInForm(0, -1)]).toEqual([
      true,
      false,
      true,
      false,
    ]);
    expect([forms.CheckEudemonInForm(32, -1), forms.CheckEudemonInForm(32, -1, true)]).toEqual([true, false]);
    expect([forms.GetFormPos(ADA), forms.GetFormPos(BEN), forms.GetFormPos(ADA, 3)]).toEqual([2, 0, 0]);
    expect([forms.GetCardForm(31), forms.GetCardForm(BEN), forms.GetCardForm(BEN, false)]).toEqual([[0], [], [24]]);
    expect([forms.GetAllFormCardList(), forms.GetAllFormCardList(true)]).toEqual([[ADA, BEN], [ADA]]);
  });

  it('the main one gives the player his power without a word', () => {
    const heard = hearing(Attr.battlePower, AttrObser);
    fillTable(s_config.Ins, [{ sk_key: 'Pk_Defensive_Redpoint', sk_val: 8000 }]);
    form(FormType.main, [], { nBattlePower: 1000 });
    form(FormType.defence, [], { nBattlePower: 700 });
    expect([ZXComAttrMgr.Ins.Query(Attr.battlePower), heard, ZxFormMgr.Ins.CheckPKFormLowPower()]).toEqual([1000, [], true]);
  });

  it('takes a hero out everywhere, if the player agrees', () => {
    const link = TestLink.open();
    form(FormType.main, [BEN, ADA]);
    form(FormType.defence, [0, ADA, BEN]);
    form(FormType.serverBattle, [ADA]);
    const done = vi.fn();
    ZxFormMgr.Ins.OffCardAllForm(ADA, done);
    expect([player.asked, link.taken()]).toEqual(['#21999970', []]);
    player.pressYes();
    expect(done).toHaveBeenCalledOnce();
    expect(link.taken().map(([, record]) => record)).toMatchObject([
      { eForm: 0, posObj: [BEN, 0, 0, 0, 0, 0, 0, 0, 0] },
      { eForm: 1, posObj: [0, 0, BEN, 0, 0, 0, 0, 0, 0] },
    ]);
    expect(ZxFormMgr.Ins.CheckInForm(ADA)).toBe(true);
  });

  it('takes a hero out nowhere as long as one of his teams has won its field, and says why', () => {
    const link = TestLink.open();
    form(FormType.main, [BEN, ADA]);
    form(FormType.ancientTemple2, [ADA]);
    const setWonFields = (nMultiFieldFlag: number) => receive(parseActivityMapInfo, [{ AType: MapType.ancientTemple, nMultiFieldFlag }]);
    setWonFields(0b010);
    ZxFormMgr.Ins.OffCardAllForm(ADA);
    expect([player.asked, player.tips]).toEqual([undefined, ['#21999975']]);
    setWonFields(0b001);
    ZxFormMgr.Ins.OffCardAllForm(ADA);
    player.pressYes();
    expect(link.taken()).toHaveLength(2);
  });

  it('heroes who leave one after the other are all out, though not every answer has come yet', () => {
    const link = TestLink.open();
    const leave = (id: number) => ZxFormMgr.Ins.SetCardOffForm(id, [FormType.main]);
    form(FormType.main, [BEN, ADA, 7, 8]);
    leave(ADA);
    leave(BEN);
    form(FormType.main, [BEN, 0, 7, 8]);
    leave(7);
    const sent = [
      [BEN, 0, 7, 8],
      [0, 0, 7, 8],
      [0, 0, 0, 8],
    ];
    expect(link.taken().map(([, record]) => record)).toMatchObject(sent.map((posObj) => ({ posObj: [...posObj, 0, 0, 0, 0, 0] })));
    for (const posObj of sent.slice(1)) form(FormType.main, posObj);
    form(FormType.main, [BEN, 0, 0, 8]);
    leave(8);
    expect(link.taken()).toMatchObject([['Msgh5new.CreateFormSet', { posObj: [BEN, 0, 0, 0, 0, 0, 0, 0, 0] }]]);
  });

  it('forgets a removal that got lost with the link', () => {
    const link = TestLink.open();
    form(FormType.main, [BEN, ADA, 7]);
    ZxFormMgr.Ins.SetCardOffForm(ADA, [FormType.main]);
    Observer.dispatchEvent(Evt.missedMessagesArrived);
    link.taken();
    ZxFormMgr.Ins.SetCardOffForm(BEN, [FormType.main]);
    expect(link.taken().map(([, record]) => record)).toMatchObject([{ posObj: [0, ADA, 7, 0, 0, 0, 0, 0, 0] }]);
  });

  it.each([
    ['and no other', [], [ADA]],
    ['and another with several', [ADA, BEN], [0, ADA]],
    ['whose second hero is already leaving', [BEN, 7], [ADA, BEN]],
  ])('keeps the last hero of a formation that needs one, %s', (_, main, defence) => {
    form(FormType.main, main);
    form(FormType.defence, defence);
    const link = TestLink.open();
    ZxFormMgr.Ins.SetCardOffForm(BEN, defence.includes(BEN) ? [FormType.defence] : []);
    link.taken();
    ZxFormMgr.Ins.OffCardAllForm(ADA);
    player.pressYes();
    expect([player.tips, link.taken()]).toEqual([['#21999974 Defensive'], []]);
  });

  it('nobody can give away all heroes of such a formation at once', () => {
    form(FormType.defence, [0, ADA, BEN]);
    expect([[ADA, 7], [7], [BEN, ADA]].map((ids) => ZxFormMgr.Ins.CheckCanSpare(ids))).toEqual([true, true, false]);
    expect(player.tips).toEqual(['#21999974 Defensive']);
  });
});

describe('equipment', () => {
  const rows: Record<number, Partial<s_equip_item>> = {
    21001: { sk_pos: 1, sk_profession: 2, sk_star: 5, sk_score: 100, HasSuit: true },
    21002: { sk_pos: 1, sk_profession: 2, sk_star: 6, sk_score: 110, HasSuit: true },
    21003: { sk_pos: 2, sk_profession: 2, sk_star: 5, sk_score: 10, HasSuit: true },
    21004: { sk_pos: 1, sk_profession: 3, sk_star: 9, sk_score: 900 },
  };
  const equip = (ID: number, TypeID: number, owner = 0, camp = 0) => receive(MsgRoleAttr.parseEquipAdd, { ID, TypeID, owner, camp });
  const ids = (worn: ReadonlyMap<number, { ID: number }>) => [...worn].map(([pos, item]) => [pos, item.ID]);

  beforeEach(() => {
    vi.spyOn(s_equip.Ins, 'Query').mockImplementation((type) => rows[Number(type)] as s_equip_item);
    fillTable(s_card.Ins, [{ sk_id: KNIGHT, sk_profession: 2, sk_camp: 4 }]);
    fillTable(s_equip_camp_attr.Ins, [{ sk_star: 5, sk_percent: 0.1 }]);
    receive(MsgCard2.parseCardInfoAdd, card(ADA));
  });

  it('the best piece is one of the own camp, and on a tie the one that is worn; what another hero wears stays with him', () => {
    equip(1, 21001, ADA);
    equip(2, 21002);
    equip(3, 21004);
    equip(5, 21002, BEN);
    expect(ids(ZxEquipMgr.Ins.GetBestEquipObj(ADA))).toEqual([[1, 2]]);
    equip(4, 21001, 0, 4);
    expect(ids(ZxEquipMgr.Ins.GetBestEquipObj(ADA))).toEqual([[1, 2]]);
    rows[21002].sk_score = 100;
    expect(ids(ZxEquipMgr.Ins.GetBestEquipObj(ADA))).toEqual([[1, 4]]);
    expect([ZxEquipMgr.Ins.CheckFree(3, 1), ZxEquipMgr.Ins.CheckFree(0, 2)]).toEqual([true, false]);
  });

  it('follows a piece from hero to hero and out of the bag', () => {
    equip(1, 21001, ADA);
    equip(2, 21003, BEN);
    const change = (newValue: number) => receive(MsgRoleAttr.parseItemUpdate, { ID: 1, TypeID: 21001, attrType: 2, newValue });
    const worn = () => [ADA, BEN].map((hero) => ids(ZxEquipMgr.Ins.GetEquipObj(hero)));
    change(BEN);
    expect(worn()).toEqual([
      [],
      [
        [1, 1],
        [2, 2],
      ],
    ]);
    receive(Msgh5new.parseEquipDel, [{ ID: 2, TypeID: 21003 }]);
    change(0);
    expect(worn()).toEqual([[], []]);
  });

  it('counts suit pieces with their star or a higher one', () => {
    for (const [id, type] of [21003, 21002, 21001].entries()) equip(id + 1, type, ADA);
    const worn = new Map(ZXComAttrMgr.Ins.GetIInfoList(() => true).map((item, i) => [i, item]));
    const [suits, counts] = ZxEquipMgr.Ins.GetSuitEqpArr(worn);
    expect([suits.map((row) => row.sk_star), [...counts]]).toEqual([
      [5, 6],
      [
        [5, 3],
        [6, 1],
      ],
    ]);
    expect([0, 1, 2].map((bonus) => ZxEquipMgr.Ins.GetSuitEqp(suits, bonus, counts)?.sk_star)).toEqual([5, 5, undefined]);
  });
});
