import { Observer } from '#core/host/Observer';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import type { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import type { Heard } from '#game/msg/EventData';
import { Evt } from '#wire/Evt';
import { AdventureFlag } from './AdventureFlag';

interface TowerFacts {
  readonly mapType: number;
  readonly achieveType: number;
  readonly achieveGroup: number;
  /** The setting with the special goals, and the one with the distance between the goals after them. */
  readonly specialGoals: string;
  readonly goalStep: string;
  /** The kind of its fight order. */
  readonly order: number;
}

/** The rewards of a tower: those of its clearance steps and of its fight order. */
export class TowerAwards {
  /** The steps with a special goal, by goal. */
  private mArrSpec: s_achieve_item[] = [];
  private flag?: ZXFlagBase;

  constructor(private readonly facts: TowerFacts) {}

  get hasStep(): boolean {
    return !!s_achieve.Ins.QueryCanGet(this.facts.achieveType);
  }

  get hasOrderReward(): boolean {
    return RewardOrderMgr.Ins.IsCanGet(this.facts.order);
  }

  /** Whether a setting turns the towers' dots on all the time. */
  get isAlwaysLit(): boolean {
    return s_config.Ins.QueryVal('TRIAL_TOWER_FIGHT_RED') === 1;
  }

  /** The next step that the tower shows as a goal. */
  GetShowAchi(): s_achieve_item | undefined {
    const { achieveType, mapType, goalStep } = this.facts;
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

  /** Reads the special steps, up to the first goal that has none. */
  Init_ArrSpe(): void {
    const goals = s_config.Ins.QueryComment(this.facts.specialGoals)
      .map(Number)
      .sort((a, b) => a - b);
    this.mArrSpec = [];
    for (const step of s_achieve.Ins.QueryAllAchiData(this.facts.achieveType))
      if (step.sk_goalVal === goals[this.mArrSpec.length]) this.mArrSpec.push(step);
  }

  /** Updates the flag whenever a reward may have changed. */
  watchFor(flag: ZXFlagBase): void {
    this.flag = flag;
    AchieveObserver.addEventListenerGroup(this.facts.achieveGroup, flag.OnNotifyToUpdate, flag);
    Observer.addEventListener(Evt.fightOrderChanged, this.OnOrderChanged, this);
  }

  /** Updates the dot of the adventure tab, which depends on those of the towers. */
  tellAdventure(): void {
    AdventureFlag.Ins.Notify();
  }

  private OnOrderChanged({ data: orders }: Heard<'fightOrderChanged'>): void {
    if (orders?.includes(this.facts.order)) this.flag?.OnNotifyToUpdate();
  }
}
