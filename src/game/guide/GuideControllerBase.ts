import { CacheMgr } from '#core/base/CacheMgr';
import { TaskControllerBase } from '#game/battle/flow/TaskControllerBase';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve_op } from '#game/data/tables/s_achieve_op';
import { s_guide } from '#game/data/tables/s_guide';
import { s_guide_achieve } from '#game/data/tables/s_guide_achieve';
import type { UIComponent } from '#platform/ui/UIComponent';
import { type GuideGoal, GuideTaskBase } from './GuideTaskBase';
import type { WndFinger } from './WndFinger';
import { WndFingerMgr } from './WndFingerMgr';

/** Leads a finger from control to control, to where an achievement is reached. It stores nothing, and darkens nothing. */
export class GuideControllerBase extends TaskControllerBase<GuideTaskBase> {
  /** All kinds of step are run alike. */
  static CreateTaskByType(_stepType: number): GuideTaskBase {
    return CacheMgr.Ins.New(GuideTaskBase);
  }

  protected mAchItem?: s_achieve_item;
  private mFinger?: WndFinger;

  GetAch(): s_achieve_item | undefined {
    return this.mAchItem;
  }

  StartByAch(row: s_achieve_item | undefined): boolean {
    if (!row) return false;
    this.mAchItem = row;
    return this.StartByType(s_achieve_op.Ins.QueryGuideType(row.sk_achieveType), { achiId: row.sk_id, goal: row.sk_goalVal });
  }

  /** Ends the guide that runs, unless this type has no steps. */
  StartByType(guideType: number, goal?: GuideGoal): boolean {
    const steps = this.GetTaskList(guideType, goal);
    this.DoTasks(steps, this.OnEndTask, this);
    return steps.length > 0;
  }

  override End(ok: boolean): void {
    const steps = [...this.tasks];
    if (ok) this.mAchItem = undefined;
    super.End(ok);
    CacheMgr.Ins.Clear(steps);
  }

  ShowFinger(control: UIComponent, container?: UIComponent): void {
    WndFingerMgr.ShowFinger((this.mFinger ??= WndFingerMgr.GetNewFinger()), control, container);
  }

  /** The step still waits for its tap. */
  HideFiger(): void {
    WndFingerMgr.DeleteFinger(this.mFinger);
    this.mFinger = undefined;
  }

  private OnEndTask(): void {
    this.End(true);
  }

  private GetTaskList(guideType: number, goal?: GuideGoal): GuideTaskBase[] {
    // Type 0 holds the step that all guides begin with, and is what an achievement without a guide has.
    const places = guideType ? s_guide.Ins.Query(guideType) : [];
    if (!places.length) return [];
    const variant = goal?.achiId ? s_guide_achieve.Ins.GetStepIndex(goal.achiId) : 0;
    const rows = [s_guide.Ins.GetFirstStep() ?? [], places.map((variants) => variants[variant] ?? variants[0])].flat();
    return rows.map((row) => {
      const step = GuideControllerBase.CreateTaskByType(row.stepType);
      step.SetData(row, goal);
      step.SetMgr(this);
      return step;
    });
  }
}
