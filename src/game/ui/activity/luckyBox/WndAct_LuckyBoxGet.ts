import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { Delays } from '#game/ui/common/Delays';
import { item } from '#game/ui/common/item';
import { UIEffect } from '#game/ui/common/UIEffect';
import { playSound } from '#game/ui/hub/playSound';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { OVER_HUBS } from '../draws/overHubs';

const SLOTS = 10;
/** The longest wait for the grid's opening animation, and the time from one slot to the next. */
const [GRID_MS, SLOT_MS] = [1000, 200];

const parts = {
  g_one: Group,
  one: Component,
  one_0: TweenGroup,
  eft12: Group,
  g_mult: Group,
  mult: TweenGroup,
  slotGroup: each(Group, 0, SLOTS - 1, 'g_mult#'),
  slot: each(Component, 0, SLOTS - 1, 'mult#'),
  slotTween: each(TweenGroup, 0, SLOTS - 1, 'mult_#'),
  eft: each(Group, 0, SLOTS - 1),
};

/** What was in the lucky boxes: one thing, or up to ten that appear one after the other. */
export class WndAct_LuckyBoxGet extends UIBase<typeof parts> {
  static get Ins(): WndAct_LuckyBoxGet {
    return singleton(this);
  }

  private readonly delays = new Delays();
  private awaitsGrid = false;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_LuckyBoxGet);
  }

  override OnCreateWindow(): void {
    this.AddCtrlLsn(this.ui.mult, this.reveal, Events.COMPLETE);
  }

  override OnInit(): void {
    playSound('lottery_get_mp3', this);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const drawn = ZXLotteryMgr.Ins.drawnTypes;
    this.delays.cancel();
    this.awaitsGrid = drawn.length !== 1;
    ui.g_one.visible = !this.awaitsGrid;
    ui.g_mult.visible = this.awaitsGrid;
    if (this.awaitsGrid) {
      for (const group of ui.slotGroup) group.visible = false;
      this.delays.after(GRID_MS, () => this.reveal());
      this.PlayUITween(ui.mult, 0);
    } else {
      item.SetType(ui.one, drawn[0]);
      UIEffect.DelSeqAni(ui.eft12);
      this.PlayUITween(ui.one_0, 0);
    }
  }

  override OnHideWindow(): void {
    this.delays.cancel();
    this.awaitsGrid = false;
  }

  private reveal(): void {
    if (!this.awaitsGrid) return;
    const { ui } = this;
    this.awaitsGrid = false;
    for (const [r, itemType] of ZXLotteryMgr.Ins.drawnTypes.slice(0, SLOTS).entries()) {
      item.SetType(ui.slot[r], itemType);
      UIEffect.DelSeqAni(ui.eft[r]);
      this.delays.after(r * SLOT_MS, () => {
        ui.slotGroup[r].visible = true;
        playSound('chouka2_mp3', this);
        this.PlayUITween(ui.slotTween[r], 0);
      });
    }
  }
}

registerWindow('WndAct_LuckyBoxGet', WndAct_LuckyBoxGet, parts, OVER_HUBS);
