/*
 * Shows which voyage privileges the player owns and leads from a missing one to the recharge
 * window. `VOYAGE_CARDS` supplies the order, the activity of each sale and the name of the
 * `ZxVoyageMgr` getter that tells whether the privilege is owned.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { VOYAGE_CARDS } from '#game/ui/shop/vip/cardTerms';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { UIComponent } from '#platform/ui/UIComponent';
import { WndVoyageList } from './WndVoyageList';
import { isSaleShown, ZxVoyageMgr } from './ZxVoyageMgr';

const NONE = -1;
const PRIVILEGES_TAB = 2;
const PRIVILEGES = 5;

/**
 * These parts are numbered from 1, but `VOYAGE_CARDS` from 0. Hence `i + 1` when filling and `n -
 * 1` when tapped.
 */
const parts = { g: each(Group, 1, PRIVILEGES), is_get: each(UIComponent, 1, PRIVILEGES), btnGo: each(Button, 1, PRIVILEGES) };

/** The five voyage privileges. Those that the player lacks have a button that leads to their sale. */
export class WndVoyagePrivilegeTips extends UIBase<typeof parts> {
  static get Ins(): WndVoyagePrivilegeTips {
    return singleton(this);
  }

  /** The sale to which the recharge centre scrolls when it opens. The centre resets it afterwards. */
  mGoActIdx: number = NONE;

  Open(): void {
    // Drops a target left from an earlier tap.
    this.mGoActIdx = NONE;
    UIMgr.Ins.OpenWindow(WND.WndVoyagePrivilegeTips);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGo, (n) => this.OnBtnGo(VOYAGE_CARDS[n - 1].actID));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    for (const [i, { actID, owned }] of VOYAGE_CARDS.entries()) {
      // The first privilege is shown in any case, the others only while their sale is.
      visible(ui.g[i + 1], !i || isSaleShown(actID));
      ui.is_get[i + 1].visible = ZxVoyageMgr.Ins[owned];
      ui.btnGo[i + 1].visible = !ZxVoyageMgr.Ins[owned];
    }
  }

  private OnBtnGo(activity: number): void {
    // Must be set before the recharge window opens, because that is when the target is used.
    this.mGoActIdx = activity;
    this.SimpleClose();
    WndVoyageList.Ins.SimpleClose();
    getWnd('WndRmbMain').Open(PRIVILEGES_TAB);
  }
}

registerWindow('WndVoyagePrivilegeTips', WndVoyagePrivilegeTips, parts, DIALOG);
