/*
 * Shows a series of advertising pictures, one page for each activity that is due. `IsPushPage`
 * chooses the pages and `Open` stores their order numbers before the window opens; the page number
 * then selects the row that is drawn and the place to which the OK button leads. If the box is
 * ticked when the window hides, the current edition of each activity is saved in the user data,
 * and `IsPushPage` leaves that page out until the edition changes.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_activity_push, type s_activity_push_item } from '#game/data/tables/s_activity_push';
import { IsSatisfied } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getTimeServer_HHMM } from '#game/model/packedTimes';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';

const parts = { pic: Image, btnChgL: Button, btnChgR: Button, btnCheck0: CheckBox, btnOK: Button, r: each(ToggleButton, 0, 10) };

/** The user data that holds the edition which the player does not want to see again. */
const declinedKeyOf = (order: number): number => UserData.activityPushFirst + order - 1;

/** Pictures that advertise running activities, once after the player has entered the game. */
export class WndAct_Push extends UIBase<typeof parts> {
  static get Ins(): WndAct_Push {
    return singleton(this);
  }

  /** The order numbers of its pages. */
  private openActOrder: readonly number[] = [];
  private curPage = 0;
  private tipsSkip = false;

  /** Opens with the pages that are due, if there are any. */
  IsPushPage(): void {
    const due = Object.values(s_activity_push.Ins.QueryAll()).filter(
      (row) =>
        ActInfoMgr.Ins.IsOpen(row.sk_actid) &&
        this.IsOpenTime(row.sk_order) &&
        IsSatisfied({ eType: row.sk_preview_type, goal: row.sk_preview_param }).bOpen,
    );
    // One due activity without info holds back the whole window. Its edition could not be compared
    // with the declined one, so a declined page would count as new.
    if (due.some((row) => editionOf(row) === undefined)) return;
    const orders = due.filter((row) => !isDeclined(row)).map(({ sk_order }) => sk_order);
    if (orders.length) this.Open(orders);
  }

  IsOpenTime(order: number): boolean {
    const row = s_activity_push.Ins.Query(order);
    // An order number that is not in the table is never open.
    return !!row && getTimeServer_HHMM() >= row.sk_opentime;
  }

  Open(orders: readonly number[]): void {
    this.openActOrder = orders;
    UIMgr.Ins.OpenWindow(WND.WndAct_Push);
  }

  override SimpleClose(): void {
    // Listeners hear of the closing before the base class carries it out.
    Observer.dispatchEvent(Evt.activityPushClosed);
    super.SimpleClose();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnChgL, () => this.turn(-1));
    this.tap(ui.btnChgR, () => this.turn(1));
    // The tick is only remembered here; it is saved when the window hides, so the player can still
    // take it back.
    this.tap(ui.btnCheck0, () => (this.tipsSkip = ui.btnCheck0.selected));
    this.tap(ui.btnOK, () => this.OnBtnOK());
  }

  override OnInit(): void {
    // The page and the tick start afresh, but `openActOrder` must be left alone: `Open` has filled
    // it already.
    this.curPage = 0;
    this.ui.btnCheck0.selected = this.tipsSkip = false;
  }

  override OnUpdateUI(): void {
    const { ui, curPage, actSum } = this;
    // With three pages, page 0 has only the right arrow, page 1 both and page 2 only the left one.
    visible(ui.btnChgL, curPage > 0);
    visible(ui.btnChgR, curPage < actSum - 1);
    ui.pic.source = this.data?.sk_image ?? '';
    for (const [n, dot] of ui.r.entries()) {
      // A single page needs no dots; with three pages, dots 0 to 2 are shown.
      visible(dot, actSum > 1 && n < actSum);
      dot.selected = n === curPage;
    }
  }

  override OnHideWindow(): void {
    // Must come before the reset, which empties the list of pages and clears the tick.
    if (this.tipsSkip) this.declineAll();
    this.ReloginClearData();
  }

  ReloginClearData(): void {
    this.openActOrder = [];
    this.curPage = 0;
    this.tipsSkip = false;
  }

  private get actSum(): number {
    return this.openActOrder.length;
  }

  private get data(): s_activity_push_item | undefined {
    return s_activity_push.Ins.Query(this.openActOrder[this.curPage]);
  }

  private turn(step: number): void {
    // Keeps the page in range: of three pages, a step right from page 2 gives 3 and is cut back to
    // 2. With no pages the upper limit is -1, and the outer `Math.max` still gives 0.
    this.curPage = Math.max(0, Math.min(this.curPage + step, this.actSum - 1));
    this.OnUpdateUI();
  }

  private OnBtnOK(): void {
    const goToWhere = this.data?.sk_getway;
    // A page without a destination leaves the window open.
    if (!goToWhere) return;
    ZXGoFuncMgr.Ins.OnGoFunc(goToWhere);
    this.SimpleClose();
  }

  private declineAll(): void {
    for (const order of this.openActOrder) {
      const row = s_activity_push.Ins.Query(order);
      const edition = row && editionOf(row);
      if (edition === undefined) return;
      // All pages of this showing are declined, also those to which the player did not turn. Order
      // 3 is stored under `activityPushFirst` + 2.
      UserDataMgr.Ins.SetData(declinedKeyOf(order), edition);
    }
  }
}

/**
 * Undefined as long as there is no info for the activity. A new value makes a declined page appear
 * again.
 */
const editionOf = ({ sk_actid }: s_activity_push_item): number | undefined => ActInfoMgr.Ins.QueryActInfo(sk_actid)?.u32CheckFlag;

function isDeclined(row: s_activity_push_item): boolean {
  const declined = UserDataMgr.Ins.GetData(declinedKeyOf(row.sk_order));
  // A stored 0 stands for nothing declined, so an edition of 0 would be shown even after the
  // player declined it.
  return declined !== 0 && declined === editionOf(row);
}

registerWindow('WndAct_Push', WndAct_Push, parts, { need_black: true, ani: true, opensByItself: true });
