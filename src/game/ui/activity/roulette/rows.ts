/*
 * Draws one rung of a turntable's point ladder and lets the player claim its reward. OnDataChg
 * works out the row's state afresh from the rung, the points held and LuckyRouletteMgr, then uses
 * it to choose between the claimed mark, the claim button and the go button. The row sends no
 * claim itself: OnBtnGet checks the order and hands over to the gift window. A row class for the
 * draw log is registered here as well.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_turntable_point_item } from '#game/data/tables/s_turntable_point';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { loopWhile } from '#game/ui/common/loopWhile';
import { showRewards } from '#game/ui/common/showRewards';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { DrawLogTbl } from '../draws/DrawLogTbl';
import { LuckyRouletteMgr } from './LuckyRouletteMgr';
import { type TURNTABLE_TYPE, TURNTABLES } from './turntables';

const POINTS_REACHED = 22000333;
const PROGRESS = 10000081;
const EARLIER_FIRST = 310000476;

export class WndTurnCardTbl extends DrawLogTbl {}

const parts = {
  chapter: Label,
  item: each(Component, 0, 3),
  btnGet: Button,
  btnGo: Button,
  img_get: UIComponent,
  g_prg: UIComponent,
  prg_bar: ProgressBar,
  txt_prg: Label,
};

const giftWindow = () => getWnd('WndLuckyRouletteGift');

/** A rung of the ladder of point rewards. */
export class WndLuckyRouletteGift_tbl extends BaseItemRenderer<typeof parts, s_turntable_point_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGo, () => UIMgr.Ins.CloseWindow(WND.WndLuckyRouletteGift));
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  OnDataChg(): void {
    const { ui, data: rung } = this;
    const type: TURNTABLE_TYPE = rung.sk_type;
    const points = amountHeld(TURNTABLES[type].points);
    // Claims are kept as one number, not as a flag for each rung: with 3 claimed, the rung with
    // sk_idx 3 counts as claimed and the one with 4 does not.
    const isClaimed = rung.sk_idx <= LuckyRouletteMgr.Ins.claimedRungs(type);
    const canClaim = LuckyRouletteMgr.Ins.canClaim(type, rung);
    ui.chapter.text = strFormat(POINTS_REACHED, rung.sk_point);
    showRewards(ui.item, s_gift.Ins.Query(rung.sk_gift));
    visible(ui.img_get, isClaimed);
    visible(ui.g_prg, !isClaimed);
    visible(ui.btnGet, canClaim);
    visible(ui.btnGo, !isClaimed && !canClaim);
    loopWhile(canClaim, ui.btnGet, 'kelingqu');
    // The points are capped at the rung's target so that the bar stops at 100, and rounded down so
    // that it is not full too early: 199 of 200 gives 99, and 250 of 200 gives 100. The text below
    // shows the points without the cap.
    ui.prg_bar.value = Math.floor((100 * Math.min(points, rung.sk_point)) / rung.sk_point);
    ui.txt_prg.text = strFormat(PROGRESS, points, rung.sk_point);
  }

  private OnBtnGet(): void {
    const { sk_type, sk_idx } = this.data;
    // claimNext is given no rung, so the tapped one must be next in line. With 2 claimed, rung 4
    // gets the tip because 2 < 3, while rung 3 goes through.
    if (LuckyRouletteMgr.Ins.claimedRungs(sk_type) < sk_idx - 1) errorTip_strGet(EARLIER_FIRST);
    else giftWindow().claimNext();
  }
}

registerView('WndTurnCardTbl', WndTurnCardTbl, {}, 'LuckyRoulette_tblSkin');
registerView('WndLuckyRouletteGift_tbl', WndLuckyRouletteGift_tbl, parts, 'LuckyRoulette_gift_tblSkin');
