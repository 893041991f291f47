/** A week of login days as a calendar: seven cells, and a button for the chosen day. */

import { strFormat, strGet } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { ActItem } from '#game/model/ActItem';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { LineState, showClaimBtn } from '../frame/page/lines';

const DAY = 320000209;
const CLAIM = 10000305;
const CLAIMED = 20000201;
const CLAIMABLE_EFFECT = 'ui_7rdl';

export const DAYS_A_WEEK = 7;

export const eachDay = <T extends object>(cls: abstract new () => T) => each(cls, 0, DAYS_A_WEEK - 1);

/** What every calendar has. */
export const cellParts = {
  g_day: eachDay(UIComponent),
  eff_get: eachDay(UIComponent),
  flag_day: eachDay(UIComponent),
  g_hasGet: eachDay(UIComponent),
  sel: eachDay(UIComponent),
  showDay: Label,
  btnGet: Button,
};

/** A calendar whose cells show their day's number and the picture of its first reward. */
export const picturedCellParts = {
  ...cellParts,
  showday: eachDay(Label),
  itemname: eachDay(Label),
  showitem: eachDay(Image),
  curItem: each(Component, 0, 3),
};

export const nameOfDay = ({ maxPrg }: ActItem): string => strFormat(DAY, maxPrg);

export function markCell(ui: Ui<typeof cellParts>, cell: number, state: LineState, isChosen: boolean): void {
  loopWhile(state === LineState.claimable, ui.eff_get[cell], CLAIMABLE_EFFECT);
  visible(ui.flag_day[cell], state === LineState.claimable);
  visible(ui.g_hasGet[cell], state === LineState.claimed);
  visible(ui.sel[cell], isChosen);
}

/** Draws a cell of a calendar. A cell without a line hides. */
export function pictureCell(ui: Ui<typeof picturedCellParts>, cell: number, line: ActItem | undefined): void {
  visible(ui.g_day[cell], !!line);
  if (!line) return;
  const [first] = line.ArrItem;
  ui.showday[cell].text = nameOfDay(line);
  ui.showitem[cell].source = first ? item.GetItemImgInfo(tmpItemParam.get().SetItemBase(first)).img : '';
  if (first) item.SetBaseName(ui.itemname[cell], first);
  else ui.itemname[cell].text = '';
}

export function showChosenDay(ui: Ui<typeof picturedCellParts>, line: ActItem): void {
  ui.showDay.text = nameOfDay(line);
  showRewards(ui.curItem, line.ArrItem);
}

/** Draws the button of a day. It is enabled only if there is something to claim. */
export function showDayButton(button: Button, state: LineState, claimedText = CLAIMED): void {
  showClaimBtn(button, state, strGet(state === LineState.claimed ? claimedText : CLAIM));
  button.enabled = state === LineState.claimable;
}
