/** Rows for tasks that pay money, and for payments. */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_qq_task } from '#game/data/tables/s_qq_task';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { type IQQTask, inUnits, TaskStatus } from './QQTaskInfo';
import { QQWithdrawalMgr } from './QQWithdrawalMgr';

const REWARD = 420000594;
const LABELS = { [TaskStatus.running]: 420000596, [TaskStatus.claimable]: 420000598, [TaskStatus.claimed]: 420000597 };

/**
 * A task without any info counts as running, so its row shows the running label and a disabled
 * button.
 */
export const statusOf = (taskId: number): TaskStatus => QQWithdrawalMgr.Ins.GetTaskInfo(taskId)?.nStatus ?? TaskStatus.running;

const taskParts = { desc: Label, num: Label, btnDo: Button };

/** One task. The data is its id. */
export class WndQQWithdrawal_CheckPoint_tbl extends BaseItemRenderer<typeof taskParts, number> {
  override OnCreateTbl(): void {
    // The id is read at the moment of the tap, so the handler set up once here follows the row
    // when its data changes.
    this.tap(this.ui.btnDo, () => getWnd('WndQQWithdrawal_CheckPoint').SendMsg(this.data));
  }

  /**
   * Redraws the whole row from the task's id. An id that is not in the table gives an empty name
   * and an amount of 0.
   */
  OnDataChg(): void {
    const { ui } = this;
    const task = s_qq_task.Ins.Query(this.data);
    const status = statusOf(this.data);
    ui.desc.text = task?.sk_name ?? '';
    ui.num.text = strFormat(REWARD, inUnits(task?.sk_rmb ?? 0));
    // A status without a label of its own borrows the running one. The button stays disabled then,
    // because the next line enables it for claimable alone.
    ui.btnDo.label = strGet(LABELS[status] ?? LABELS[TaskStatus.running]);
    ui.btnDo.enabled = status === TaskStatus.claimable;
  }
}

const detailParts = { sName: Label, money: Label, time: Label };

/** A withdrawal, or a task for which the player got money. */
export class WndQQWithdrawal_Detail_tbl extends BaseItemRenderer<typeof detailParts, IQQTask> {
  /**
   * The entry formats its own texts, so withdrawals and task payments need no separate cases here.
   */
  OnDataChg(): void {
    const { ui, data } = this;
    ui.sName.text = data.strType();
    ui.money.text = data.strMoney();
    ui.time.text = data.strTime();
  }
}

registerView('WndQQWithdrawal_CheckPoint_tbl', WndQQWithdrawal_CheckPoint_tbl, taskParts, 'QQWithdrawal_checkpoint_tblSkin');
registerView('WndQQWithdrawal_Detail_tbl', WndQQWithdrawal_Detail_tbl, detailParts, 'QQWithdrawal_detail_tblSkin');
