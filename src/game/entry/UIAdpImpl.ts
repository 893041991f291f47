/*
 * Ties the controls of windows to the game. A control that is added gets its touch sound and,
 * while payment is controlled, is registered with `IOSPayCtrMgr`; removal undoes both. Later
 * changes of a pay control's visibility go to the same manager, and a changed pay state runs
 * `UpdateIosPay`. Apart from that, it moves the launcher's windows to the game's ids and lets
 * `BattleMgr` follow the full-screen windows.
 */
import { PAY_STATE_CHANGED } from '#core/host/AdpData';
import { UIAdp } from '#core/host/adapters';
import { Observer } from '#core/host/Observer';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { IsIOSCtrl } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { type BaseWindow, baseWindows, WND_BASEID } from '#core/window/WND_BASEID';
import { WndConfirm2 } from '#core/window/WndConfirm2';
import { IOSPayCtrMgr } from '#game/ui/shop/pay/IOSPayCtrMgr';
import { UpdateIosPay } from '#game/ui/shop/pay/iosPay';
import { UIComponent } from '#platform/ui/UIComponent';
import { BattleMgr } from '../battle/flow/BattleMgr';
import { addSound, removeSound } from './partSounds';

/** Gives the controls of every window their sounds, and hides what leads to payment where nobody can pay. */
export class UIAdpImpl extends UIAdp {
  constructor() {
    super();
    Observer.addEventListener(PAY_STATE_CHANGED, UpdateIosPay);
  }

  override UI_partAdded(name: string, part: unknown): void {
    if (!(part instanceof UIComponent)) return;
    if (payIsControlled()) {
      // Pay controls are told by their names.
      part.name ||= name;
      // Comes after the naming, since a control without a name could not be recognised here.
      IOSPayCtrMgr.Ins.AddCtr(part);
    }
    addSound(name, part);
  }

  override UI_partRemoved(name: string, part: unknown): void {
    if (!(part instanceof UIComponent)) return;
    if (payIsControlled()) IOSPayCtrMgr.Ins.RemoveCtr(part);
    // Finds the listener only if the control's name and the sound setting are still those of
    // `UI_partAdded`.
    removeSound(name, part);
  }

  override UI_ctrlVisible(control: unknown, visible: boolean, inLayout?: boolean): void {
    if (control instanceof UIComponent && IsIOSCtrl(control)) IOSPayCtrMgr.Ins.OnUIVisible(control, visible, inLayout);
  }

  /** Moves the launcher's windows among the game's, open ones included, and has the game's own dialog ask all questions. */
  override ReflectLoginWnd(): void {
    const names = Object.keys(baseWindows) as BaseWindow[];
    UIMgr.Ins.ReflectWnds(
      names.map((name) => WND_BASEID[name]),
      names.map((name) => baseWindows[name].gameId),
    );
    // Must follow `ReflectWnds`, whose list of old ids is read from `WND_BASEID`. Afterwards the
    // launcher's own names lead to the game's windows: `WND_CONFIRM` becomes 11.
    for (const name of names) WND_BASEID[name] = baseWindows[name].gameId;
    tmpConfirmInfo.GSetConfirmWnd(WndConfirm2.Ins);
  }

  override InitFullScrLsn(): void {
    UIMgr.Ins.AddListener(UIEvent.ON_FULL_SCR_WND_UPDATE, BattleMgr.Ins.OnFullScrUpdate, BattleMgr.Ins);
  }
}

function payIsControlled(): boolean {
  const pay = gGameAdp.GetData();
  return pay.CFG_ASIosPay() || pay.IsPFClosePay() || pay.CFG_PFCtrolPay();
}
