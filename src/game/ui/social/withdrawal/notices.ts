/** Small windows that tell the player something about the money from tasks. */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_qq_task } from '#game/data/tables/s_qq_task';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { inUnits } from './QQTaskInfo';

const AMOUNT = 420000581;

const parts = { money: Label, btnOK: Button };

abstract class MoneyNotice<P extends typeof parts = typeof parts> extends UIBase<P> {
  private cents = 0;

  override OnCreateWindow(): void {
    this.tap(this.ctr('btnOK'), () => this.OnBtnOK());
  }

  override OnUpdateUI(): void {
    const money = this.ctr('money', Label);
    if (money) money.text = strFormat(AMOUNT, inUnits(this.cents));
  }

  override OnHideWindow(): void {
    this.cents = 0;
  }

  protected show(window: number, cents: number): void {
    this.cents = cents;
    UIMgr.Ins.OpenWindow(window);
  }

  protected OnBtnOK(): void {
    this.SimpleClose();
  }
}

/** Tells the player how much he has withdrawn. */
export class WndQQWithdrawal_Num extends MoneyNotice {
  static get Ins(): WndQQWithdrawal_Num {
    return singleton(this);
  }

  Open(cents: number): void {
    this.show(WND.WndQQWithdrawal_Num, cents);
  }
}

const finishParts = { ...parts, desc: Label };

/** Tells the player how much he got for a task. */
export class WndQQWithdrawal_Finish extends MoneyNotice<typeof finishParts> {
  static get Ins(): WndQQWithdrawal_Finish {
    return singleton(this);
  }

  private taskName = '';

  Open(taskId: number): void {
    const task = s_qq_task.Ins.Query(taskId);
    this.taskName = task?.sk_name ?? '';
    this.show(WND.WndQQWithdrawal_Finish, task?.sk_rmb ?? 0);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    this.ui.desc.text = this.taskName;
  }

  ReloginClearData(): void {
    this.taskName = '';
  }
}

/** A notice for players who come from the promotion. It shows how much the tasks on the first tab pay in total, and leads to them. */
export class WndQQWithdrawal_First extends MoneyNotice {
  static get Ins(): WndQQWithdrawal_First {
    return singleton(this);
  }

  Open(): void {
    this.show(WND.WndQQWithdrawal_First, s_qq_task.Ins.QueryAll());
  }

  protected override OnBtnOK(): void {
    super.OnBtnOK();
    getWnd('WndQQWithdrawal_CheckPoint').Open();
  }
}

/** Explains QQ's own red packets. */
export class WndQQWithdrawal_ddz extends UIBase {
  static get Ins(): WndQQWithdrawal_ddz {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndQQWithdrawal_ddz);
  }
}

registerWindow('WndQQWithdrawal_Num', WndQQWithdrawal_Num, parts, DIALOG);
registerWindow('WndQQWithdrawal_Finish', WndQQWithdrawal_Finish, finishParts, DIALOG);
registerWindow('WndQQWithdrawal_First', WndQQWithdrawal_First, parts, { ...DIALOG, opensByItself: true });
registerWindow('WndQQWithdrawal_ddz', WndQQWithdrawal_ddz, {}, DIALOG);
