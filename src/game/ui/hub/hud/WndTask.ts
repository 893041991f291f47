import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { registerView } from '#core/ui/views';
import { UISubBase } from '#core/window/WndSet';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve_op } from '#game/data/tables/s_achieve_op';
import { s_gift } from '#game/data/tables/s_gift';
import { s_main_quest } from '#game/data/tables/s_main_quest';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchiState, GetAchiCheckTip, GetAchiState } from '#game/flag/achi';
import { TeamLev } from '#game/flag/check';
import { WeekGuideMgr } from '#game/guide/WeekGuideMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { TaskMgr, TaskType } from '#game/model/TaskMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import type { Heard } from '#game/msg/EventData';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { missingOf, WndBossPreCheckCanFight, WndBossPreOnBtnFight } from '../../common/main/maps';
import { WndPreViewItem } from '../gains/WndPreViewItem';
import { WndPreViewItem_INFO } from '../gains/WndPreViewItem_INFO';
import { Subscriptions } from '../Subscriptions';
import { showChapterBox, showTask, taskParts } from './taskBar';

/** The main quest, and the task for which there is a guide. */
const [MAIN, GUIDED] = [TaskType.bar1, TaskType.bar2];
/** Goals of this kind are reached by fighting the boss of the map. */
const BY_BOSS = 15;
/** This achievement is done after the first automatic fight. */
const AUTO_BATTLE = 220224;
const CLAIM_DELAY = 1000;
const RETRY_DELAY = 1000;

const BOSS_NOT_YET = 510000012;
const TOO_EARLY = 21001303;
const ALL_PASSED = 10300017;
const BOX_TITLE = 21001001;
const NO_BOX = 21001260;

/** A task as it was shown last. */
interface Shown {
  readonly goal: s_achieve_item;
  readonly order: number;
  readonly total: number;
  readonly claimed: number;
}

/** The player's tasks on the main screen. It claims what is reached, and can fight one boss after another automatically. */
export class WndTask extends UISubBase<typeof taskParts> {
  static get Ins(): WndTask {
    return singleton(this);
  }

  /** The tasks that are shown, by task type. */
  private readonly _curTask = new Map<number, Shown>();
  private _autoTask = false;
  /** The goal that was last handled automatically. A battle resets it, so that there can be another try. */
  private curAchiveId = 0;
  /** The timer of an automatic fight that has to wait. */
  private nextTry = 0;
  private readonly subscriptions = new Subscriptions(this);
  private readonly claiming = new ClaimGuard(Evt.mainQuestUpdated);

  override OnCreateWindow(): void {
    this.tap(this.ui.g_task, (type) => this.OnBtnTask(type));
    this.tap(this.ui.btnChapterBox, () => this.OnChapterBox());
    this.tap(this.ui.btnAutoTask, () => {
      this.OnBtnAutoTask();
      this.PartUI_Auto();
    });
  }

  override OnInit(): void {
    const { subscriptions } = this;
    subscriptions.on(Observer, Evt.mainQuestUpdated, this.OnUpdateTask);
    subscriptions.on(Observer, Evt.battleGroundCreated, this.EnterBattleMap);
    subscriptions.onGroup(AchieveGroup.mainQuest, this.OnUpdateAchieve);
    subscriptions.on(AchieveObserver, ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND, this.OnRoudAchieveUpdate);
    subscriptions.on(AchieveObserver, ZX_GLOBAL.ACHIEVE_TYPE_BOSS_MAP, this.PartUI_ChapterBox);
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    this.UpdateAllTask();
    this.PartUI_Auto();
    this.PartUI_ChapterBox();
  }

  private PartUI_Auto(): void {
    this.ui.btnAutoTask.selected = this._autoTask;
  }

  private PartUI_ChapterBox(): void {
    showChapterBox(this.ui);
  }

  override OnHideWindow(): void {
    this.subscriptions.end();
    clearTimeOut(this.nextTry);
    this.nextTry = 0;
    Observer.removeEventListener(Evt.mainQuestUpdated, this.OnRoudAchieveUpdate, this);
  }

  private OnReloginClearData(): void {
    this.SetAutoTask(false);
    this._curTask.clear();
    this.curAchiveId = 0;
  }

  ReloginClearData(): void {
    this.OnReloginClearData();
  }

  private EnterBattleMap(): void {
    this.curAchiveId = 0;
  }

  // ---- following the tasks

  /** The event brings the type of the tasks that have changed, or nothing for all. */
  private OnUpdateTask({ data }: Heard<'mainQuestUpdated'>): void {
    if (data) this.UpdateTaskByType(Number(data));
    else this.UpdateAllTask();
  }

  private OnUpdateAchieve(): void {
    this.UpdateAllTask();
  }

  UpdateAllTask(): void {
    this.UpdateTaskByType(MAIN);
    this.UpdateTaskByType(GUIDED);
  }

  private UpdateTaskByType(type: number): void {
    if (type !== MAIN && type !== GUIDED) return;
    const task = currentTask(type);
    showTask(this.ui, type, task?.goal);
    if (!task) {
      this._curTask.delete(type);
      if (type === GUIDED) WeekGuideMgr.Ins.HideFiger();
      return;
    }
    const before = this._curTask.get(type);
    this._curTask.set(type, task);
    const isSame =
      before?.goal === task.goal && before.order === task.order && before.total === task.total && before.claimed === task.claimed;
    if (isSame || !this.curSkin) return;
    if (type === MAIN) this.UpdateTaskMain(task.goal);
    else this.UpdateTask2(task.goal);
  }

  private UpdateTask2(goal: s_achieve_item): void {
    if (!WeekGuideMgr.Ins.IsDoingGuide()) WeekGuideMgr.Ins.StartByAch(goal);
  }

  private UpdateTaskMain(goal: s_achieve_item): void {
    if (!goal.CanGet(true)) return;
    if (goal.sk_achieveType === ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND) setTimeOut(() => this.OnGetMainReward(MAIN), this, CLAIM_DELAY);
    else if (this._autoTask || isByBoss(goal)) this.autoBtnTask(goal);
  }

  /** Does what a tap on the main quest would do, once for each goal. */
  private autoBtnTask({ sk_id }: s_achieve_item): void {
    if (this.curAchiveId !== sk_id && this.OnBtnTask(MAIN)) this.curAchiveId = sk_id;
  }

  /** Claims the reward for a stage of the main line, unless it has been claimed in the meantime. */
  OnGetMainReward(type: number): void {
    const goal = this._curTask.get(type)?.goal;
    if (goal?.CanGet() && goal.sk_achieveType === ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND) MsgKVRE.CreateGetMainRewardReq(type).send();
  }

  GetCurTask2(): s_achieve_item | undefined {
    return this._curTask.get(GUIDED)?.goal;
  }

  // ---- taps

  /** Claims a task, or starts what it needs. Returns false if there is no task. */
  OnBtnTask(type: number): boolean {
    const goal = this._curTask.get(type)?.goal;
    if (!goal) return false;
    if (goal.CanGet(true)) this.claiming.send(MsgKVRE.CreateGetMainRewardReq(type));
    else if (type === GUIDED) WeekGuideMgr.Ins.StartByAch(goal);
    else if (isByBoss(goal)) WndBossPreOnBtnFight();
    return true;
  }

  /** Whether the main quest allows the player to fight the boss now. If not, he is told how much is missing. */
  CheckStepFightBoss(): boolean {
    const goal = this._curTask.get(MAIN)?.goal;
    if (!goal) {
      log.error('WndTask里面MAIN_TASK不存在');
      return false;
    }
    const { sk_achieveType: type } = goal;
    if (goal.CanGet(true) || s_achieve_op.Ins.Query(type)) return true;
    errorTip_strFormat(BOSS_NOT_YET, missingOf(goal, goal.GetCurVal(), s_achieve_op.Ins.IsBrief(type)));
    return false;
  }

  /** Shows the reward of the next chapter. */
  OnChapterBox(): void {
    const goal = s_achieve.Ins.QueryCurAchieve(ZX_GLOBAL.ACHIEVE_TYPE_BOSS_MAP);
    const state = goal && GetAchiState(goal.sk_id);
    if (!goal || !state || state === AchiState.claimed) {
      errorTip_strGet(NO_BOX);
      return;
    }
    const claim = () => {
      if (!GetAchiCheckTip(state)) return;
      MsgAchieve2.CreateGet(goal.sk_id).send();
      WndPreViewItem.Ins.SimpleClose();
    };
    WndPreViewItem.Ins.OpenFor(
      Object.assign(new WndPreViewItem_INFO(), {
        Title: strGet(BOX_TITLE),
        State: state,
        ItemArr: s_gift.Ins.Query(goal.sk_achieveItem),
        Desc: s_sgmap.Ins.Query(goal.sk_goalVal) ? goal.GetDesc() : '',
        cbOkfunc: claim,
      }),
    );
  }

  // ---- from boss to boss

  OnBtnAutoTask(): void {
    if (!TeamLev(ZX_GLOBAL.SHOW_BOSS_AUTO_LEV, true).bOpen) return;
    const next = ZXMapMgr.Ins.GetNormalMapID();
    if (next < ZX_GLOBAL.OPEN_BOSS_AUTO) {
      errorTip_strFormat(TOO_EARLY, s_sgmap.Ins.Query(ZX_GLOBAL.OPEN_BOSS_AUTO - 1)?.sk_name ?? '');
      return;
    }
    if (next >= s_sgmap.Ins.GetEndMapId(MapType.mainLine)) {
      errorTip_strGet(ALL_PASSED);
      return;
    }
    this._autoTask = !this._autoTask;
    this.SendAutoTask();
    this.AutoTask();
  }

  SetAutoTask(on: boolean): void {
    this._autoTask = on;
    this.PartUI_Auto();
  }

  SendAutoTask(): void {
    if (this._autoTask && !s_achieve.Ins.AchieveTypeIsDone(AUTO_BATTLE)) MsgVD.CreateAutoBattle().send();
  }

  /** Starts the next fight. It has to wait until the last battle and its result are closed. */
  AutoTask(): void {
    clearTimeOut(this.nextTry);
    if (!this._autoTask) return;
    const mustWait = BtlTypeMgr.Ins.HasType(BtlKind.normal) && !this._curTask.get(MAIN)?.goal.CanGet(true);
    if (mustWait) this.nextTry = setTimeOut(this.AutoTask, this, RETRY_DELAY);
    else this.OnBtnTask(MAIN);
  }

  /**
   * Called when the player has passed another map of the main line. If a reward can be claimed, that comes first, and the next quest
   * continues here.
   */
  private OnRoudAchieveUpdate(): void {
    Observer.removeEventListener(Evt.mainQuestUpdated, this.OnRoudAchieveUpdate, this);
    const goal = this._curTask.get(MAIN)?.goal;
    if (!goal || !WndBossPreCheckCanFight()) return;
    if (goal.CanGet()) Observer.addEventListener(Evt.mainQuestUpdated, this.OnRoudAchieveUpdate, this);
    this.AutoTask();
  }
}

const isByBoss = ({ sk_achieveType }: s_achieve_item): boolean => s_achieve_op.Ins.Query(sk_achieveType) === BY_BOSS;

function currentTask(type: number): Shown | undefined {
  const order = TaskMgr.Ins.GetOrder(type);
  const quest = order < 0 ? undefined : s_main_quest.Ins.QueryTask(type, order);
  const goal = quest && s_achieve.Ins.QueryForTask(quest.sk_achieve_id1, quest.sk_achieve_val1);
  return goal && { goal, order, total: goal.GetCurVal(), claimed: goal.GetGetVal() };
}

registerView('WndTask', WndTask, taskParts, 'BattleInfoSkin');
