/*
 * Runs the choice at a golden chest, from the tap on a box to the view of what was missed. Open
 * stores the grid, a tap on a box sends the request to explore it, and the answer opens the picked
 * box, whose callback then fills the other two. The index of the picked box is the state that ties
 * this together: while it is unset a box can be tapped but the window's buttons refuse to close
 * it, and once it is set the reverse holds.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_roguelike_event_package } from '#game/data/tables/s_roguelike_event_package';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { RoguelikeMgr } from '../RoguelikeMgr';
import { GoldenBox } from './GoldenBox';

const PICK_FIRST = 420000636;
const NO_BOX = -1;

const parts = { box: each(GoldenBox, 0, 2), btnGet: Button, btnLeave: Button };

/** The golden chest. The player picks one of three boxes, and then sees what was in the others. */
export class WndRoguelikeObtain extends UIBase<typeof parts> {
  static get Ins(): WndRoguelikeObtain {
    return singleton(this);
  }

  private mGrid = 0;
  /** The picked box. It is set only when the server has sent the prize, so after a refusal the player can pick again. */
  private mBoxIdx = NO_BOX;
  /** The prize comes before the grid. After a refusal there is only the grid. */
  private readonly picking = new RequestGuard(Evt.roguelikeBagArrived, Evt.roguelikeGridChanged);

  Open(grid: number): void {
    // Must be stored before any box can be tapped, because OnBox sends this number.
    this.mGrid = grid;
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeObtain);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.box, (n) => this.OnBox(n));
    for (const button of [ui.btnGet, ui.btnLeave])
      this.tap(button, () => (this.mBoxIdx === NO_BOX ? errorTip_strGet(PICK_FIRST) : this.SimpleClose()));
  }

  override OnInit(): void {
    this.mBoxIdx = NO_BOX;
    this.ui.btnGet.visible = false;
    for (const [, box] of this.ui.box.entries()) box.Close();
  }

  override OnHideWindow(): void {
    this.picking.free();
    this.mGrid = 0;
    this.mBoxIdx = NO_BOX;
  }

  private OnBox(n: number): void {
    if (this.mBoxIdx !== NO_BOX) return;
    // Remembered before the request, since a refusal is recognised by the last item still being
    // the same object afterwards.
    const before = RoguelikeMgr.Ins.GetLastItem();
    this.picking.send(MsgCommon.CreateUserRoguelikeExploreGridReq(this.mGrid), () => {
      if (RoguelikeMgr.Ins.GetLastItem() !== before) this.showPrize(n);
    });
  }

  private showPrize(n: number): void {
    const prize = RoguelikeMgr.Ins.GetLastItem();
    if (!prize) return;
    this.mBoxIdx = n;
    this.ui.btnGet.visible = true;
    this.ui.box[n].Open(prize, () => this.showOthers());
  }

  private showOthers(): void {
    const row = s_roguelike_event_package.Ins.Query(RoguelikeMgr.Ins.GetCurFloor());
    if (!row) return;
    const missed = s_gift.Ins.Query(row.sk_package);
    const others = [...this.ui.box.entries()].filter(([n]) => n !== this.mBoxIdx);
    // The filter keeps each box's own number, and the outer entries() counts the remaining boxes
    // anew. If box 1 was picked, boxes 0 and 2 get the gifts at 0 and 1; a box beyond the end of
    // the list gets undefined.
    for (const [place, [, box]] of others.entries()) box.Open(missed.at(place));
  }
}

registerWindow('WndRoguelikeObtain', WndRoguelikeObtain, parts, DIALOG);
