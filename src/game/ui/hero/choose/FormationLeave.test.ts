/*
 * Checks in three windows that a hero in a formation is not asked to leave it once the choice is
 * full. The player owns one hero more than the limit, and the last one fights. Tapping the rows in
 * order fills the choice with spare heroes, so the fighter must bring up the tip and no question.
 */
import { expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { receive } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import type { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';
import { FormType } from '#wire/FormType';
import { parseCardInfoList } from '#wire/MsgCard2';
import { parseFormInfo } from '#wire/Msgh5new';
import { WndGodKingContractSubmit } from '../contract/WndGodKingContractSubmit';
import { GODKING_MATERIAL_STAR } from '../godKing/godKingRules';
import { WndGodKingTemple } from '../godKing/WndGodKingTemple';
import { ownHeroes } from '../picking/PickList';
import { WndRecMain } from '../recovery/WndRecMain';
import type { ChoiceRow } from './ChoiceItemTbl';

const ADA = 101001;

/**
 * This window gets its candidates and limit through `Open`; the 2 has to equal the limit in its
 * test case.
 */
function contractList(): List {
  const candidates = ownHeroes().map((CInfo) => ({ id: CInfo.idCard, CInfo }));
  WndGodKingContractSubmit.Ins.Open(candidates, 2, false, GODKING_MATERIAL_STAR);
  return openTestWindow(WndGodKingContractSubmit).ui.list;
}

it.each([
  ['recovery', 50, () => openTestWindow(WndRecMain).ui.list, '#320000505'],
  ['god-king temple', 2, () => openTestWindow(WndGodKingTemple).ui.DataList, '#320000505'],
  ['god-king contract', 2, contractList, '#320000692'],
])('the %s takes nobody out of his formations once %i heroes are chosen', (_, most, open, tip) => {
  fillTable(s_card.Ins, [{ sk_id: ADA, sk_star: GODKING_MATERIAL_STAR, sk_recycle_package: 1 }], 'sk_id');
  // With a limit of 2 the ids are 1, 2 and 3, and hero 3 is put into the main formation below.
  const ids = Array.from({ length: most + 1 }, (_hero, n) => n + 1);
  receive(
    parseCardInfoList,
    ids.map((idCard) => ({ idCard, idCardType: ADA, u32Star: GODKING_MATERIAL_STAR, u8Lev: 1 })),
  );
  receive(parseFormInfo, { eForm: FormType.main, posObj: [most + 1] });
  const player = new TestPlayer();
  // The one who fights comes last in each list.
  const { source: rows } = open().dataProvider as ArrayCollection<ChoiceRow<unknown>>;
  for (const { item, chooser } of rows) chooser.OnSel(item);
  // A single tip proves that just one tap was refused, and `undefined` that no question was put.
  expect([player.asked, player.tips]).toEqual([undefined, [tip]]);
});
