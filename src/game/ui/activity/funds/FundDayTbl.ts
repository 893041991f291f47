/*
 * Draws one day of a fund as a card and passes a tap on it to the subclass. Each redraw looks up
 * the activity by the id in the line and asks `stateOfFundDay` for the day's state, which then
 * decides the picture, the claimed cover and the looping effect. A subclass supplies the text id
 * and the effect name, and says in `onTap` what a tap does, with `showRewardTip` at hand for days
 * on which there is nothing else to do.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { ActLine } from '../frame/page/lines';
import { dayOfLine, type FundDayState, stateOfFundDay } from './fundDays';

/**
 * The `Record` type makes a new `FundDayState` a compile error until it has an entry here.
 */
const PICTURES: Readonly<Record<FundDayState, string>> = {
  claimed: 'ywwd403_2_png',
  missed: 'ywwd403_3_png',
  reached: 'ywwd403_1_png',
  ahead: '',
};

const parts = { gTbl: UIComponent, imgTbl: Image, item: Component, day: Label, imgState: Image, rectB: UIComponent, rectEft: UIComponent };

/** One day of a fund. The whole card is its button. */
export abstract class FundDayTbl extends BaseItemRenderer<typeof parts, ActLine> {
  /** The id of the text around the day's number. */
  protected abstract readonly dayText: number;
  protected abstract readonly reachedEffect: string;

  override OnCreateTbl(): void {
    // A tap does nothing while the activity is unknown, so `onTap` can rely on getting an `info`.
    this.tap(this.ui.gTbl, () => this.info && this.onTap(this.info));
  }

  OnDataChg(): void {
    const { ui, info } = this;
    const { AItem: line } = this.data;
    const [reward] = line.ArrItem;
    // Without activity info the day is drawn as still ahead, with neither cover nor effect.
    const state = info ? stateOfFundDay(info, line) : 'ahead';
    visible(ui.item, !!reward);
    if (reward) item.SetType(ui.item, reward.itemType, reward.itemNum);
    // The day is the last three digits of the line's id: 2612003 shows day 3.
    ui.day.text = strFormat(this.dayText, dayOfLine(line));
    ui.imgState.source = PICTURES[state];
    visible(ui.rectB, state === 'claimed');
    loopWhile(state === 'reached', ui.rectEft, this.reachedEffect);
  }

  protected abstract onTap(info: ActInfo): void;

  protected showRewardTip(): void {
    const [reward] = this.data.AItem.ArrItem;
    if (reward) getWnd('WndTipItemInfo').OpenFor(reward.itemType);
  }

  private get info(): ActInfo | undefined {
    return ActInfoMgr.Ins.QueryActInfo(this.data.ActID);
  }
}

registerView('FundDayTbl', FundDayTbl, parts);
