import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_team } from '#game/data/tables/s_team';
import { AttrObser } from '#game/msg/AttrObser';
import { hearing } from '#game/msg/testing/hearing';
import { receive } from '#game/msg/testing/TestLink';
import { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgRoleAttr';
import { AMDynInfoMgr } from './AMDynInfoMgr';
import { ZXComAttrMgr } from './ZXComAttrMgr';
import { ItemAttr } from './ZXItemInfo';

/** An id that stays correct only if it is never treated as a 32-bit number. */
const ID = 2 ** 53 - 9;
const SWORD = 21000;
const HERO = 2 ** 40 + 5;

let attr: ZXComAttrMgr;
beforeEach(() => {
  attr = ZXComAttrMgr.Ins;
  fillTable(s_item_type.Ins, [
    { sk_id: 15, sk_package_type: 2 },
    { sk_id: 100, sk_package_type: 1 },
  ]);
  AMDynInfoMgr.Ins.LockGroup(128);
});

const addItem = (TypeID: number, amount: number, id = ID) => receive(wire.parseItemAdd, { ID: id, TypeID, amount, gainTime: 5 });
const gains = () => {
  const items = AMDynInfoMgr.Ins.GetItemArr().map(({ itemType, itemNum }) => [itemType, itemNum]);
  AMDynInfoMgr.Ins.DestroyGroup();
  return items;
};

describe('attributes', () => {
  it('looks for a key in one set after the other', () => {
    addItem(100, 3);
    attr.QueryDataSet(1).set(Attr.diamonds, 0);
    expect([attr.Query(100, 7), attr.Query(100, 7, 0), attr.Query(5, 7)]).toEqual([0, 7, 7]);
    expect(attr.Query(100, 0, 3)).toBe(attr.QueryDataSet(3).get(100));
    expect([attr.QueryAmount(100), attr.QueryAmount(100, 0, 3)]).toEqual([0, 3]);
  });

  it('shows what a change has brought', () => {
    fillTable(
      s_team.Ins,
      [100, 200, 400].map((sk_exp, i) => ({ sk_lev: 10 + i, sk_exp })),
    );
    attr.QueryDataSet(1).set(Attr.goldBefore, 50).set(Attr.teamLevel, 10).set(Attr.diamonds, 9);
    attr.Update(Attr.gold, 80, 1);
    attr.Update(Attr.teamLevel, 12, 1);
    attr.Update(Attr.diamonds, 4, 1);
    expect(gains()).toEqual([
      [3, 300],
      [100, -5],
      [101, 30],
    ]);
    expect(attr.Query(Attr.goldBefore)).toBe(80);
    // A damaged message with an impossible level must not keep the client busy.
    attr.Update(Attr.teamLevel, 2 ** 32 - 1, 1);
    expect(gains()).toEqual([[3, 400]]);
    attr.Update(Attr.teamLevel, -(2 ** 53), 1);
    attr.Update(Attr.teamLevel, 11, 1);
    expect(gains()).toEqual([[3, 100]]);
  });

  it('tells of a change when it is stored, the attribute itself last', () => {
    const heard: unknown[] = [];
    const note = () => heard.push(attr.Query(Attr.teamLevel));
    Observer.addEventListener(Evt.teamLevelChanged, ({ data }) => heard.push(data));
    AttrObser.addEventListener(Attr.teamLevel, note);
    attr.Update(Attr.teamLevel, 7, 1);
    expect(heard).toEqual([{ pre: 0, cur: 7 }, 7]);
  });
});

describe('the bag', () => {
  it('tells of an item with its type and its package', () => {
    const heard = [hearing(15, AttrObser), hearing(Evt.bagRecordChanged)];
    const byPackage: unknown[] = [];
    AttrObser.addEventListenerPackage(2, () => byPackage.push(attr.QueryAmount(15)));
    addItem(15, 4);
    expect([...heard, byPackage]).toEqual([[undefined], [15], [4]]);
    expect(gains()).toEqual([[15, 4]]);
    expect(attr.GetItemInfoList(2)[0].GetAttr(ItemAttr.gainTime)).toBe(5);
  });

  it('keeps a stack that is used up until it is deleted', () => {
    addItem(15, 4);
    gains();
    receive(wire.parseItemUpdate, { ID, attrType: ItemAttr.amount, newValue: 0, TypeID: 15 });
    expect([attr.QueryItem(ID)?.Amount, gains()]).toEqual([0, [[15, -4]]]);
    receive(wire.parseItemDel, { ID, TypeID: 15 });
    expect(attr.QueryItem(ID)).toBeUndefined();
  });

  it('moves raised equipment to its new type, and counts what nobody wears', () => {
    const equip = (id: number, TypeID: number, owner: number) => receive(wire.parseEquipAdd, { ID: id, TypeID, owner, camp: 2 });
    equip(ID, SWORD, 0);
    equip(ID, SWORD + 1, 0);
    equip(ID - 1, SWORD + 1, HERO);
    expect(attr.GetIInfoList(() => true).map((item) => [item.ID, item.TypeID, item.Owner])).toEqual([
      [ID, SWORD + 1, 0],
      [ID - 1, SWORD + 1, HERO],
    ]);
    expect([attr.QueryAmount(SWORD), attr.QueryAmount(SWORD + 1)]).toEqual([0, 1]);
    receive(wire.parseItemUpdate, { ID: ID - 1, attrType: ItemAttr.owner, newValue: 0, TypeID: SWORD + 1 });
    expect(attr.QueryAmount(SWORD + 1)).toBe(2);
  });

  it('walks through item types in ascending order, whenever they came', () => {
    for (const type of [501, 15, 100]) addItem(type, 1);
    const types = () => attr.GetIInfoList(() => true).map(({ TypeID }) => TypeID);
    expect(types()).toEqual([15, 100, 501]);
    addItem(7, 1, 1);
    attr.parseUserReuseDel(100);
    expect(types()).toEqual([7, 15, 501]);
  });

  it('lets the manager of wicked equipment know what has gone', () => {
    const gone = vi.spyOn(WickedEquipMgr.Ins, 'parseEquipDel');
    const heard = hearing(Evt.equipmentChanged);
    attr.parseWickedEquipAdd({ idEquip: ID, itemType: 90000001, idOwner: 0, idSuit: 3 });
    attr.parseEquipDel([ID, 5], [90000001, SWORD]);
    expect([gone.mock.calls, attr.QueryItem(ID), heard]).toEqual([[[ID]], undefined, [undefined]]);
  });
});

test('talents that are alike are one stack, and one with a hero is in no bag', () => {
  const TALENT = 40001;
  const talent = (idTalent: number, more: Partial<UserTalentInfo> = {}) =>
    Object.assign(new UserTalentInfo(), { idTalent, nType: TALENT, u8Quality: 3, u16Lev: 1 }, more);
  for (const id of [1, 2]) attr.parseTalentItemAdd(talent(id), false);
  attr.parseTalentItemAdd(talent(3, { u8Quality: 4 }), false);
  attr.parseTalentItemAdd(talent(4, { idOwner: HERO }), false);
  const amounts = () => attr.GetIInfoList(() => true).map(({ ID: id, Amount }) => [id, Amount]);
  expect(amounts()).toEqual([
    [1, 2],
    [2, 2],
    [3, 1],
  ]);
  expect([attr.TalentAmount(TALENT, { qua: 3 }), attr.TalentAmount(TALENT, undefined, true)]).toEqual([2, 3]);
  const told = hearing(Evt.bagRecordChanged);
  attr.parseTalentItemUpdate(talent(1, { nType: TALENT + 1 }), TALENT);
  expect(told).toEqual([TALENT, TALENT + 1]);
  attr.parseTalentItemUpdate(talent(2, { nType: TALENT + 1, idOwner: HERO }), TALENT);
  expect(amounts()).toEqual([
    [3, 1],
    [1, 1],
  ]);
});
