/*
 * Draws one row of the achievements window and handles its button, which claims the reward or
 * leads to where the goal can be worked on. OnDataChg fills the row from its entry and leaves the
 * differences at the end to showEnd. The button reads the entry again when tapped and then claims
 * through askAboutHonour or calls go. The row for achievements inherits all this and replaces only
 * showEnd and go.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_achieve_getway } from '#game/data/tables/s_achieve_getway';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_gift } from '#game/data/tables/s_gift';
import { AchiState, GetAchiBtn, GetAchiPrg, SetAchiPrg } from '#game/flag/achi';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ButtonSkin } from '#game/ui/activity/frame/page/ButtonSkin';
import { loopWhile } from '#game/ui/common/loopWhile';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { item } from '../../common/item';
import { WND } from '../../windows';
import { askAboutHonour } from './askAboutHonour';
import { type AchieveEntry, DAILY } from './entries';

/**
 * Both views are registered with these parts. The two optional ones may be missing from a skin.
 */
const parts = {
  txt_title: Label,
  txt_pro: Label,
  g_prg: Group,
  ProBar: ProgressBar,
  btn_do: Button,
  item: each(Component, 0, 1),
  resetInfo: optional(UIComponent),
  img_done: optional(UIComponent),
};

const GO = 10400005;
const GLOW = 'kelingqu';

/** A daily task. */
export class WndAchieve_tbl extends BaseItemRenderer<typeof parts, AchieveEntry> {
  override OnCreateTbl(): void {
    // The handler takes no entry along. OnBtnDo reads this.data at the tap, so a row that was
    // given another entry acts for the new one.
    this.tap(this.ui.btn_do, () => this.OnBtnDo());
  }

  OnDataChg(): void {
    const { info, state } = this.data;
    const { ui } = this;
    ui.txt_title.text = info.desc;
    ui.txt_pro.text = GetAchiPrg(info.sk_id);
    visible(ui.g_prg, true);
    SetAchiPrg(ui.ProBar, info.sk_id);

    // Only a running goal with a target turns the button into a way there. A claimable goal keeps
    // the claim button even if it has a target.
    const canGo = state === AchiState.running && !!this.target;
    const { btnStr, btnEnable } = GetAchiBtn(state);
    ui.btn_do.label = canGo ? strGet(GO) : btnStr;
    // A running goal without a target gets its label and its enabled state from GetAchiBtn alone.
    ui.btn_do.enabled = canGo || btnEnable;
    // The callback uses the state read above, so the glow fits the entry that was drawn with this
    // skin.
    wearSkin(ui.btn_do, canGo ? ButtonSkin.other : ButtonSkin.main, () => loopWhile(state === AchiState.claimable, ui.btn_do, GLOW));

    const rewards = s_gift.Ins.Query(info.sk_achieveItem);
    // The row has two slots. With one reward the second is hidden, and a third reward would not be
    // shown.
    for (const [n, slot] of ui.item.entries()) {
      visible(slot, !!rewards[n]);
      if (rewards[n]) item.SetBase(slot, rewards[n]);
    }
    this.showEnd();
  }

  /** Draws what is different once the goal is reached. */
  protected showEnd(): void {
    const isDone = this.data.state === AchiState.claimed;
    visible(this.ui.resetInfo, false);
    visible(this.ui.img_done, isDone);
    visible(this.ui.btn_do, !isDone);
    visible(this.ui.g_prg, !isDone);
  }

  /** The function where the player can work on the goal; 0 for none. */
  private get target(): number {
    // A function counts only if it also has a row in s_getway_detail; otherwise the result is 0,
    // and the button does not lead anywhere.
    const func = s_achieve_getway.Ins.Query(this.data.info.sk_achieveType);
    return s_getway_detail.Ins.Query(func) ? func : 0;
  }

  private OnBtnDo(): void {
    const { state, info } = this.data;
    const { target } = this;
    // A claim names the single goal by its id, and is sent only once askAboutHonour lets it
    // through. A claimed goal, or a running one without a target, ignores the tap.
    if (state === AchiState.claimable) askAboutHonour([info], () => MsgAchieve2.CreateGet(info.sk_id).send());
    else if (state === AchiState.running && target) this.go(target);
  }

  protected go(func: number): void {
    ZXGoFuncMgr.Ins.OnGoFunc(func, [WND.WndAchieve]);
  }
}
registerView('WndAchieve_tbl', WndAchieve_tbl, parts, 'Achievement_tblSkin');

/** An achievement. */
export class WndAchieve_tbl2 extends WndAchieve_tbl {
  /**
   * Button and progress stay visible even when the goal is claimed, unlike in a daily task. The
   * note about the reset depends on isShow alone.
   */
  protected override showEnd(): void {
    visible(this.ui.resetInfo, this.data.isShow);
    visible(this.ui.img_done, false);
  }

  protected override go(func: number): void {
    // The daily tasks are the other tab of this same window, so it only switches. The window is
    // fetched by name, as WndAchieve itself imports this module.
    if (func === Func.dailyTasks) getWnd('WndAchieve').OnBtnTab(DAILY);
    else super.go(func);
  }
}
registerView('WndAchieve_tbl2', WndAchieve_tbl2, parts, 'Achievement_tbl2Skin');
