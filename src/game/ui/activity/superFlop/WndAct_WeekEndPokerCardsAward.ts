/*
 * Lets the player mark a group of prizes and sends his choice to the server. The mark lives in
 * `mGroup`, which the rows of the list read and change through `toggle`, while `mTen` says which
 * of the two tabs is shown. Both start from the manager's record at opening and are reset on
 * hiding. Nothing is sent until the player confirms, so marking and switching tabs are free of
 * consequences.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_super_flop_lottery } from '#game/data/tables/s_super_flop_lottery';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { canChooseToday } from './flopDays';
import { GroupType, TENTH } from './flopRounds';
import { grandPrizeOf } from './prizes';
import { WndAct_WeekEndPokerCardsAward_tbl } from './WndAct_WeekEndPokerCardsAward_tbl';
import { ZxUserSuperFlopMgr } from './ZxUserSuperFlopMgr';

const ROUND = 420000523;

const parts = {
  round: Label,
  finalItem: Component,
  desc: Label,
  btnTab: each(ToggleButton, 0, 1),
  DataList: rows(WndAct_WeekEndPokerCardsAward_tbl),
  lock_desc: UIComponent,
  gBtn: UIComponent,
  btnYes: Button,
  btnNo: Button,
};

/** Chooses the grand prize of a round, before its first flip. */
export class WndAct_WeekEndPokerCardsAward extends UIBase<typeof parts> {
  static get Ins(): WndAct_WeekEndPokerCardsAward {
    return singleton(this);
  }

  /** The group that is marked; 0 for none. */
  mGroup = 0;
  /**
   * True while the tab with the groups of the tenth round is shown, whichever round is being
   * played.
   */
  private mTen = false;
  private readonly choosing = new RequestGuard(Evt.superFlopRecordArrived);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_WeekEndPokerCardsAward);
  }

  /**
   * A second tap on the marked group takes the mark away. Only the choice is redrawn, because
   * `OnUpdateUI` would also move the list back to its top.
   */
  toggle(group: number): void {
    this.mGroup = group === this.mGroup ? 0 : group;
    this.PartUI_Choice();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => {
      this.mTen = tab === 1;
      this.OnUpdateUI();
    });
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
    this.tap(this.ui.btnNo, () => this.close());
  }

  override OnInit(): void {
    this.mGroup = ZxUserSuperFlopMgr.Ins.GetGroup();
    // Opens on the tab of the current round. With 9 in the record, `GetRound` gives 10 and the
    // tenth tab is chosen; without a record it gives 1.
    this.mTen = ZxUserSuperFlopMgr.Ins.GetRound() === TENTH;
    this.AddObserver(Evt.newWeek, this.close);
  }

  /**
   * The list is filled by `PartUI_Choice` before the focus moves to its first row, so a switch of
   * tabs starts the new list at the top.
   */
  override OnUpdateUI(): void {
    const { ui } = this;
    ui.round.text = strFormat(ROUND, ZxUserSuperFlopMgr.Ins.GetRound());
    selectOnly(ui.btnTab, Number(this.mTen));
    this.PartUI_Choice();
    MoveListFocus(ui.DataList, 0, 0);
    this.PartUI_Buttons();
  }

  override OnHideWindow(): void {
    fillList(this.ui.DataList, []);
    this.mGroup = 0;
    this.mTen = false;
  }

  /**
   * With no group marked there is no prize, so the slot is emptied and the description becomes
   * blank.
   */
  private PartUI_Choice(): void {
    const { ui } = this;
    const prize = grandPrizeOf(this.mGroup);
    const groups = s_super_flop_lottery.Ins.QueryGroup(this.mTen ? GroupType.tenth : GroupType.ordinary).map(({ sk_id }) => sk_id);
    showRewards([ui.finalItem], prize ? [prize] : []);
    ui.desc.text = s_item_type.Ins.Query(prize?.itemType ?? 0)?.sk_desc ?? '';
    // The sort works on the array that `map` has made and leaves the table's order alone. It needs
    // the comparison by number, since the default would put 1001 before 2. Filling the list again
    // also lets the rows show a changed mark.
    fillList(
      ui.DataList,
      groups.sort((a, b) => a - b),
    );
  }

  /**
   * The buttons need a day on which choosing is allowed and a round without a flip. On other days
   * the notice appears instead.
   */
  private PartUI_Buttons(): void {
    visible(this.ui.lock_desc, !canChooseToday());
    visible(this.ui.gBtn, canChooseToday() && !ZxUserSuperFlopMgr.Ins.GetNum());
  }

  private OnBtnYes(): void {
    // The window does not redraw when a record arrives, so the buttons may still be visible after
    // a first flip. The count is therefore asked again here.
    if (ZxUserSuperFlopMgr.Ins.GetNum()) return;
    // Without a mark the window just closes and sends nothing. With one it closes only if the
    // guard let the request out.
    if (!this.mGroup || this.choosing.send(MsgCommon.CreateUserSelectSuperFlopGroupReq(this.mGroup))) this.close();
  }

  private close(): void {
    UIMgr.Ins.CloseWindow(WND.WndAct_WeekEndPokerCardsAward);
  }
}

registerWindow('WndAct_WeekEndPokerCardsAward', WndAct_WeekEndPokerCardsAward, parts, DIALOG);
