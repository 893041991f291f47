import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_card_handbook } from '#game/data/tables/s_card_handbook';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { Evt } from '#wire/Evt';
import { parseCardInfoList } from '#wire/MsgCard2';
import { ParseHandBookInfo } from '#wire/MsgCommon';
import { parseFormInfo } from '#wire/Msgh5new';
import { UserData } from '#wire/UserData';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { isWatched, storeWatched } from './watchedHeroes';

const [FIGHTER, PUPIL] = [1, 2];
const ADA = 101001;
const BEA = 101002;

beforeEach(() => {
  TestLink.open();
});

it('watches every position until a choice is stored, and then those of both words', () => {
  expect([3, 31, 40].map(isWatched)).toEqual([true, true, true]);
  storeWatched([3, 31, 33]);
  expect([UserData.heroDotChoice1, UserData.heroDotChoice2].map((key) => UserDataMgr.Ins.GetData(key))).toEqual([2 ** 31 + 8, 2]);
  expect([-1, 3, 4, 31, 33, 40].map(isWatched)).toEqual([false, true, false, true, true, false]);
});

it('moves the dots from the formation to the chosen positions, where the handbook counts and equipment does not', () => {
  fillTable(
    s_card.Ins,
    [ADA, BEA].map((sk_id) => ({ sk_id, sk_handbook_id: sk_id })),
    'sk_id',
  );
  fillTable(s_card_handbook.Ins, [{ sk_id: BEA, sk_item_num: 30 }], 'sk_id');
  receive(parseCardInfoList, [
    { idCard: FIGHTER, idCardType: ADA },
    { idCard: PUPIL, idCardType: BEA },
  ]);
  receive(parseFormInfo, { eForm: 0, posObj: [FIGHTER] });
  receive(ParseHandBookInfo, { handBookId: BEA, unlocked: 1 });
  vi.spyOn(EquipFlag.Ins, 'GetFlag').mockReturnValue(true);
  const slots: Record<number, { idCard: number }> = { 6: { idCard: FIGHTER }, 7: { idCard: PUPIL } };
  vi.spyOn(ZxCrystalSlotMgr.Ins, 'GetCrystalSlotInfoByPos').mockImplementation((position) => slots[position] as never);
  const flag = HeroFlag.Ins;
  const dots = () => [FIGHTER, PUPIL].map((id) => flag.GetCrtstalCardFlag(id));

  flag.Init();
  flag.DoUpdate();
  expect(dots()).toEqual([true, undefined]);
  storeWatched([6, 7]);
  Observer.dispatchEvent(Evt.heroDotChoiceSaved);
  expect(dots()).toEqual([false, true]);

  receive(ParseHandBookInfo, { handBookId: BEA, received: 1, unlocked: 1 });
  flag.DoUpdate();
  expect(dots()).toEqual([false, false]);
});
