/*
 * Checks that the list and the tip show the same score for a piece that shares its hero's camp,
 * with the bonus included.
 */
import { expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_equip } from '#game/data/tables/s_equip';
import { s_equip_camp_attr } from '#game/data/tables/s_equip_camp_attr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive } from '#game/msg/testing/TestLink';
import { ItemParam } from '#game/ui/common/ItemParam';
import { parseCardInfoAdd } from '#wire/MsgCard2';
import { parseEquipAdd } from '#wire/MsgRoleAttr';
import { piecesFor } from './pieces';
import { WndTipEquip } from './WndTipEquip';

const BLADE = 21001;
const KNIGHT = 100100;
const HERO = 5;
const CAMP = 3;

// The second case guards the rounding: 100 * 0.29 is 28.999999999999996 in floating point, so
// cutting off the fraction would give 128 instead of 129.
it.each([
  [0.15, 115],
  [0.29, 129],
])('with a camp share of %d, a piece of score 100 has %d in the list and in its tip', (sk_percent, score) => {
  fillTable(s_card.Ins, [{ sk_id: KNIGHT, sk_camp: CAMP }]);
  fillTable(s_equip.Ins, [{ sk_id: BLADE, sk_pos: 1, sk_star: 5, sk_score: 100 }], 'sk_id');
  fillTable(s_equip_camp_attr.Ins, [{ sk_star: 5, sk_percent }]);
  receive(parseCardInfoAdd, { idCard: HERO, idCardType: KNIGHT });
  const blade = { ID: 1, TypeID: BLADE, camp: CAMP };
  receive(parseEquipAdd, blade);
  const [listed] = piecesFor(HERO, 1);
  // The list has to be read before this step, as `piecesFor` leaves out a piece with an owner. The
  // tip is then opened for the worn piece.
  receive(parseEquipAdd, { ...blade, owner: HERO });
  WndTipEquip.Ins.Open(new ItemParam().SetIInfo(ZXComAttrMgr.Ins.QueryItem(blade.ID)));
  const { ui } = openTestWindow(WndTipEquip);
  expect([listed.score, ui.equip_score.text]).toEqual([score, String(score)]);
});
