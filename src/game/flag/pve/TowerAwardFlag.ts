import { Observer } from '#core/host/Observer';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { Evt } from '#wire/Evt';

export interface TowerAwards {
  readonly mapType: number;
  readonly achieveType: number;
  readonly achieveGroup: number;
  /** The setting that lists the goals worth showing, and the one with the distance between those that follow them. */
  readonly specialGoals: string;
  readonly goalStep: string;
  /** The kind of its fight order. */
  readonly order: number;
}

/** The red dots of a tower: a clearance step or a reward of its fight order waits. */
export abstract class TowerAwardFlag extends ZXFlagBase {
  /** A reward of the fight order can be claimed. */
  FlagOrder = false;
  private mFlagAll = false;
  /** The steps worth showing, by goal. */
  private mArrSpec: s_achieve_item[] = [];

  protected abstract get tower(): TowerAwards;

  /** A clearance step can be claimed. */
  get FlagAll(): boolean {
    return this.mFlagAll;
  }

  GetRelAll(): boolean {
    return this.FlagAll || this.GetConfig() || this.FlagOrder;
  }

  /** The operator wants the towers' dots lit all the time. */
  GetConfig(): boolean {
    return s_config.Ins.QueryVal('TRIAL_TOWER_FIGHT_RED') === 1;
  }

  /** The step that the tower shows as the next thing to climb for. */
  GetShowAchi(): s_achieve_item | undefined {
    const { achieveType, mapType, goalStep } = this.tower;
    const last = this.mArrSpec.at(-1);
    if (!last) return undefined;
    const current = s_achieve.Ins.QueryCurAchieve(achieveType);
    if (current?.sk_goalVal === s_sgmap.Ins.GetEndMapId(mapType) && current.HasGetAll()) return undefined;
    if (current && current.sk_goalVal <= last.sk_goalVal) return this.mArrSpec.find((step) => !step.HasGetAll());
    const distance = s_config.Ins.QueryVal(goalStep);
    let target = last.sk_goalVal + distance;
    for (const step of s_achieve.Ins.QueryAllAchiData(achieveType)) {
      if (step.sk_goalVal !== target) continue;
      if (!step.HasGetAll()) return step;
      target += distance;
    }
    return undefined;
  }

  override Init(): boolean {
    this.Init_ArrSpe();
    AchieveObserver.addEventListenerGroup(this.tower.achieveGroup, this.Notify, this);
    Observer.addEventListener(Evt.fightOrderChanged, this.OnOrderChanged, this);
    this.DoUpdate();
    return super.Init();
  }

  Notify(): void {
    this.OnNotifyToUpdate();
  }

  override DoUpdate(): void {
    this.mFlagAll = !!s_achieve.Ins.QueryCanGet(this.tower.achieveType);
    this.FlagOrder = RewardOrderMgr.Ins.IsCanGet(this.tower.order);
    this.notifyEntrance();
  }

  ReloginClearData(): void {
    this.mFlagAll = this.FlagOrder = false;
    this.mArrSpec = [];
  }

  /** A listed goal that no step has ends the list. */
  private Init_ArrSpe(): void {
    const goals = s_config.Ins.QueryComment(this.tower.specialGoals)
      .map(Number)
      .sort((a, b) => a - b);
    this.mArrSpec = [];
    for (const step of s_achieve.Ins.QueryAllAchiData(this.tower.achieveType))
      if (step.sk_goalVal === goals[this.mArrSpec.length]) this.mArrSpec.push(step);
  }

  private OnOrderChanged({ data: orders }: { data?: readonly number[] }): void {
    if (orders?.includes(this.tower.order)) this.Notify();
  }

  /** The entrance's flag reads the towers' flags, so their base must not import it. */
  protected abstract notifyEntrance(): void;
}
