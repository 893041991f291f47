/*
 * Draws one group of prizes in the list of the choice window and handles a tap on it. The row
 * keeps no mark of its own: it compares its group with the window's `mGroup`, and a tap goes back
 * to the window's `toggle`, which fills the list anew.
 */
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { s_super_flop_lottery } from '#game/data/tables/s_super_flop_lottery';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { isGroupOfRound } from './flopRounds';
import { grandPrizeOf } from './prizes';
import { ZxUserSuperFlopMgr } from './ZxUserSuperFlopMgr';

const USED_UP = 420000524;

const parts = { gItem: UIComponent, item: Component, limitNum: Label, gSel: UIComponent, imgSel: Image, gUnlock: UIComponent, desc: Label };

/**
 * Fetches the window by name, because its file imports this one and an import in return would
 * close a circle.
 */
const choice = () => getWnd('WndAct_WeekEndPokerCardsAward');

/** A group of prizes, by its id. */
export class WndAct_WeekEndPokerCardsAward_tbl extends BaseItemRenderer<typeof parts, number> {
  /**
   * Groups from 1000 up belong to the tenth round, so 1003 fits round 10 but not round 3.
   */
  private get isOfThisRound(): boolean {
    return isGroupOfRound(this.data, ZxUserSuperFlopMgr.Ins.GetRound());
  }

  override OnCreateTbl(): void {
    this.tap(this.ui.gItem, () => this.OnBtnItem());
  }

  OnDataChg(): void {
    const { ui, data: group } = this;
    const [row, prize] = [s_super_flop_lottery.Ins.Query(group), grandPrizeOf(group)];
    if (!row) return;
    const left = row.sk_max_num - ZxUserSuperFlopMgr.Ins.GetGroupNum(group);
    // The overlay `gSel` serves two ends: it marks the chosen group, and it covers groups of the
    // other kind of round with a different picture. The locked sign gives way to it in both cases.
    const isMarked = !this.isOfThisRound || choice().mGroup === group;
    if (prize) item.SetType(ui.item, prize.itemType, prize.itemNum);
    setComponentGray(ui.item, left <= 0);
    ui.limitNum.text = `${left}/${row.sk_max_num}`;
    visible(ui.gSel, isMarked);
    ui.imgSel.source = this.isOfThisRound ? 'ywbg284_png' : 'ywbg172_png';
    visible(ui.gUnlock, !isMarked && !row.IsUnlock());
    ui.desc.text = row.sk_desc;
  }

  /**
   * A group of another round does not react. A used-up group gives its tip even if it is locked as
   * well, and only an unlocked one with wins left can be marked.
   */
  private OnBtnItem(): void {
    const row = s_super_flop_lottery.Ins.Query(this.data);
    if (!row || !this.isOfThisRound) return;
    if (ZxUserSuperFlopMgr.Ins.GetGroupNum(this.data) >= row.sk_max_num) errorTip_strGet(USED_UP);
    else if (row.IsUnlock()) choice().toggle(this.data);
    else {
      // A locked group closes the choice first and then hands over to the row's `OnGo`.
      UIMgr.Ins.CloseWindow(WND.WndAct_WeekEndPokerCardsAward);
      row.OnGo();
    }
  }
}

registerView('WndAct_WeekEndPokerCardsAward_tbl', WndAct_WeekEndPokerCardsAward_tbl, parts, 'Activity_Weekend_awardtblSkin');
