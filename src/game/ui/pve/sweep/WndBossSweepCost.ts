/*
 * Lets the player set a number of tickets and sends it as a number of sweeps on the map of a
 * yearly boss. `Open` stores the choice and opens the window, the step buttons change the ticket
 * count by whole sweeps, and `OnUpdateUI` redraws from the choice. Confirming divides the tickets
 * by the cost of a sweep; the result window opens only if the request has gone out.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { WndSweep } from './WndSweep';

const OWNED = 440000704;
const AT_MOST = 440000701;
const AT_LEAST = 440000702;

const parts = {
  pic: Component,
  itemname: Label,
  desc: Label,
  MyNum: Label,
  OpenNum: Label,
  btnDec1: Button,
  btnDec10: Button,
  btnAdd1: Button,
  btnAdd10: Button,
  OpenOkBt: Button,
};

/**
 * `costnum` is 1 so that the division in `OnBtnOk` also works before a choice is made.
 */
const noChoice = { mapType: -1, mItemType: 0, mBuyNum: 0, mLimitNum: 0, costnum: 1 };

/** Asks how many tickets the player wants to spend on sweeps of an activity boss. */
export class WndBossSweepCost extends UIBase<typeof parts> {
  static get Ins(): WndBossSweepCost {
    return singleton(this);
  }

  /**
   * A copy, because `OnStep` writes to the choice and would otherwise change `noChoice` for later
   * resets.
   */
  private choice = { ...noChoice };
  private readonly sweeping = new RequestGuard(Evt.sweepAnswered);

  /** `chosen` and `limit` are numbers of tickets, not of sweeps. A `limit` of 0 means that there is none. */
  Open(mapType: number, ticket: number, chosen = 0, limit = 0, perSweep = 1): void {
    // For an unknown ticket nothing opens, and the earlier choice stays.
    if (!s_item_type.Ins.Query(ticket)) return;
    this.choice = { mapType, mItemType: ticket, mBuyNum: chosen, mLimitNum: limit, costnum: perSweep };
    UIMgr.Ins.OpenWindow(WND.WndBossSweepCost);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnDec10, () => this.OnStep(-10));
    this.tap(ui.btnDec1, () => this.OnStep(-1));
    this.tap(ui.btnAdd1, () => this.OnStep(1));
    this.tap(ui.btnAdd10, () => this.OnStep(10));
    this.tap(ui.OpenOkBt, () => this.OnBtnOk());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { mItemType: ticket, mBuyNum } = this.choice;
    item.SetType(ui.pic, ticket);
    ui.itemname.text = s_item_type.Ins.QueryName(ticket);
    ui.desc.text = s_item_type.Ins.Query(ticket)?.sk_desc ?? '';
    ui.MyNum.text = strFormat(OWNED, amountHeld(ticket));
    ui.OpenNum.text = String(mBuyNum);
  }

  ReloginClearData(): void {
    this.choice = { ...noChoice };
  }

  private OnStep(sweeps: number): void {
    const { mBuyNum, mLimitNum, costnum } = this.choice;
    // Never less than one sweep, unless the limit is lower still, since it is applied last. With
    // `costnum` 3, 6 tickets and a limit of 20, a step of +10 gives 36, cut to 20; a step of -10
    // gives 3.
    const count = Math.min(Math.max(costnum, mBuyNum + sweeps * costnum), mLimitNum || Number.POSITIVE_INFINITY);
    // The tip appears only when a step changes nothing. A step that is merely cut short moves the
    // count without one.
    if (count === mBuyNum) errorTip_strGet(sweeps > 0 ? AT_MOST : AT_LEAST);
    this.choice.mBuyNum = count;
    this.OnUpdateUI();
  }

  private OnBtnOk(): void {
    const { mapType, mBuyNum, costnum } = this.choice;
    const mapId = bossMapOf(mapType);
    // The count may have been cut to a limit that is no multiple of `costnum`, so it is rounded
    // down: 20 tickets at 3 each make 6 sweeps. If nothing is sent, the window stays open with the
    // choice intact.
    if (!this.sweeping.send(MsgVD.CreateSweepMap(mapId, Math.floor(mBuyNum / costnum)))) return;
    WndSweep.Ins.Open(mapId);
    this.SimpleClose();
  }
}

function bossMapOf(mapType: number): number {
  if (mapType === MapType.yearBoss) return getWnd('WndActYearBossChallenge').GetMapID();
  // Other kinds of map have no boss window to ask and give 0.
  return mapType === MapType.yearEudemonBoss ? getWnd('WndActYearEuBossChallenge').GetMapID() : 0;
}

registerWindow('WndBossSweepCost', WndBossSweepCost, parts, DIALOG);
