import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { AchiState } from '#game/flag/achi';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { Commission } from './commissions';

const AMOUNT = 420000267;
const CLAIM = 420000268;
const GO = 420000269;
const REACHED = 0x399f0c;
const NOT_REACHED = 0xfb4230;
/** The outline of a title, by its grade from 1. */
const STROKES = [0x000000, 0x2d6716, 0x3459a0, 0x673199, 0x7d3f21, 0x8c2929, 0x95671e, 0xa53273];
/** Achievement types that are only done or not done. */
const UNCOUNTED = [220250, 220251, 120251];

const parts = {
  img_title: Image,
  title: Label,
  desc: Label,
  amount: Label,
  item: each(Component, 0, 1),
  btnFinish: Button,
  flag_get: UIComponent,
  g_complete: UIComponent,
};

/** A commission. */
export class WndGuildEntrust_Tbl extends BaseItemRenderer<typeof parts, Commission> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnFinish, () => getWnd('WndGuildEntrust').OnCommission(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { goal, state } = this.data;
    const isDone = state !== AchiState.running;
    const grade = (goal.sk_rewardTitle % 10) + 1;
    const progress = UNCOUNTED.includes(goal.sk_achieveType) ? [Number(isDone), 1] : [goal.GetCurVal(), goal.sk_goalVal];
    ui.img_title.source = `ywbg643_${grade}_png`;
    ui.title.text = goal.Title;
    ui.title.strokeColor = STROKES[grade - 1] ?? 0;
    ui.desc.text = goal.desc;
    ui.amount.text = strFormat(AMOUNT, ...progress);
    ui.amount.textColor = isDone ? REACHED : NOT_REACHED;
    item.SetGifts(goal.sk_achieveItem, 'item', 2, this);
    ui.btnFinish.skinName = state === AchiState.claimable ? 'Button_uf_redwSkin' : 'Button_wd_yellowSkin';
    ui.btnFinish.label = strGet(isDone ? CLAIM : GO);
    visible(ui.btnFinish, state !== AchiState.claimed);
    visible(ui.g_complete, state === AchiState.claimed);
    visible(ui.flag_get, state === AchiState.claimable);
  }
}

registerView('WndGuildEntrust_Tbl', WndGuildEntrust_Tbl, parts, 'GuildEntrust_tblSkin');
