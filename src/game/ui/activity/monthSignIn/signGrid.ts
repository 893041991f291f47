/** What the pages of both sign-ins have: five awards along a bar, and a cell for each day. */

import { MoveListFocus } from '#core/ui/listFocus';
import type { Ui } from '#core/ui/parts';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_month_sign_award_item } from '#game/data/tables/s_month_sign_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { setComponentWithColorFilter } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { showGiftSlot } from '../frame/page/giftSlot';
import { PrgValue } from './signRules';

const AWARDS = 5;
const DAYS_A_ROW = 5;
const ROW_HEIGHT = 108;

export const signPageParts = {
  txt_prg: Label,
  prg_bar: ProgressBar,
  award: each(Component, 0, AWARDS - 1),
  awardCount: each(Label, 0, AWARDS - 1),
  g_getFlag: each(UIComponent, 0, AWARDS - 1),
  btnRule: Button,
};

export const signDayParts = {
  g_signIn: UIComponent,
  item: Component,
  g_hasGet: UIComponent,
  g_canGet: UIComponent,
  g_canReSign: UIComponent,
  g_getMore: UIComponent,
};

type Award = s_month_sign_award_item;

export interface SignProgress {
  readonly signs: number;
  readonly days: number;
  readonly awards: readonly Award[];
  isAwardDue(award: Award): boolean;
  isAwardTaken(award: Award): boolean;
}

export function showSignProgress(ui: Ui<typeof signPageParts>, { signs, days, awards, isAwardDue, isAwardTaken }: SignProgress): void {
  const counts = awards.map((row) => row.sk_sign_count);
  ui.txt_prg.text = `${signs}/${days}`;
  ui.prg_bar.value = PrgValue(signs, counts);
  for (const [n, row] of awards.slice(0, AWARDS).entries()) {
    showGiftSlot(ui.award[n], s_gift.Ins.QueryFirstItem(row.sk_package_id), { shines: isAwardDue(row), hasTip: !isAwardDue(row) });
    setComponentWithColorFilter(ui.award[n], ZX_GLOBAL.SIGNIN_TBL_COLOR_FILTER, isAwardTaken(row));
    visible(ui.g_getFlag[n], isAwardTaken(row));
    ui.awardCount[n].text = String(row.sk_sign_count);
  }
}

/** Brings the row of the last sign to the top. */
export function scrollToSigns(list: DataGroup, signs: number): void {
  MoveListFocus(list, Math.max(0, Math.ceil(signs / DAYS_A_ROW) - 1), ROW_HEIGHT);
}
