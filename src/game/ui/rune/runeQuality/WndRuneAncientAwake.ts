/*
 * Fills in what differs in the shared raise window when both costs are plain items. The base class
 * draws the first cost and then calls showSecondCost; a tap on the button runs checkSecondCost
 * and, once the flash effect has ended, request. The event passed to the constructor is the one
 * that the base class observes, so it must be the answer to the message that request builds.
 */
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { s_rune_quality_cost_item } from '#game/data/tables/s_rune_quality_cost';
import type { Message } from '#game/msg/Message';
import { MsgVD } from '#game/msg/MsgVD';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import type { RuneInfo } from '../runes/RuneInfo';
import { WndRuneAncientTip } from '../runeTips/WndRuneAncientTip';
import { WndTipsRuneUp } from '../runeTips/WndTipsRuneUp';
import { type RaiseTarget, RuneRaiseWindow, showItemCost } from './RuneRaiseWindow';

const RULES = 700000005;

/** The second item that it costs. */
const parts = { item0: Component, itemName0: Label, materialNum0: Label };

/** Turns a colourful rune into an ancient one. This costs two kinds of items. */
export class WndRuneAncientAwake extends RuneRaiseWindow<typeof parts> {
  static get Ins(): WndRuneAncientAwake {
    return singleton(this);
  }

  constructor() {
    super({ window: WND.WndRuneAncientAwake, rules: RULES, answer: Evt.runeAwakeningAnswered, circle: 'yg_hc', flash: 'yg_xs' });
  }

  protected showSecondCost({ sk_item_type2, sk_item_num2 }: s_rune_quality_cost_item): void {
    showItemCost(this.ui.item0, this.ui.itemName0, this.ui.materialNum0, sk_item_type2, sk_item_num2);
  }

  /**
   * Reached only when the player has enough of the first item, so a tap stops at the first
   * shortage.
   */
  protected checkSecondCost({ sk_item_type2, sk_item_num2 }: s_rune_quality_cost_item): boolean {
    return MainCommon.CheckItemNum(sk_item_type2, sk_item_num2, true);
  }

  protected request(idRune: number): Message {
    return MsgVD.CreateRuneAwakeReq(true, idRune);
  }

  /**
   * Owner and position come from the rune itself here, while openPreview uses those that the
   * window was opened with.
   */
  protected openTip(rune: RuneInfo): void {
    WndTipsRuneUp.Ins.Open(rune, rune.idOwner, rune.equipPos, false, false, true);
  }

  protected openPreview({ rune, idCard, pos }: RaiseTarget): void {
    WndRuneAncientTip.Ins.Open(rune, idCard, pos, false, true);
  }
}

registerWindow('WndRuneAncientAwake', WndRuneAncientAwake, parts, DIALOG);
