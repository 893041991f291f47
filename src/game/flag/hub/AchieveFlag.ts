import { singleton } from '#core/host/singleton';
import { gGameAdp, IsPayClosed } from '#core/host/ZXGameAdp';
import { s_achieve } from '#game/data/tables/s_achieve';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

/** The achievement types of each dot, in the order in which they are checked. */
const groups = {
  daily: { func: Func.dailyTasks, types: () => [AchieveType.dailyPoints, ...s_achieve.Ins.QueryTypeIdGroup(AchieveGroup.daily)] },
  achievements: {
    func: Func.achievements,
    types: () => [AchieveType.points, ...s_achieve.Ins.QueryTypeIdGroup(AchieveGroup.achievements)],
  },
  vipGift: { func: 0, types: () => [AchieveType.vipGift] },
};
type Group = keyof typeof groups;
const allGroups = Object.keys(groups) as Group[];

/** Whether something can be claimed, and its function is open. */
function isWaiting(type: number): boolean {
  const { Ins } = s_achieve;
  return !(IsPayClosed() && Ins.IsNotShowAch(type)) && Ins.CheckGetway(type) && !!Ins.QueryCanGet(type);
}

/** The dots for rewards in the two lists of the achievements window, and for the gift of the growth VIP. */
export class AchieveFlag extends ZXFlagBase {
  static get Ins(): AchieveFlag {
    return singleton(this);
  }

  private readonly mAllFlag = new Map<Group, boolean>();
  /** The types that have changed since the last update. */
  private readonly mUpdate = new Set<number>();

  override Init(): boolean {
    // This may be another player, with fewer open functions.
    this.mAllFlag.clear();
    this.SetUpdateFlagAll();
    this.DoUpdate();
    return super.Init();
  }

  /** Called when the rewards of an achievement type have changed. */
  override Notify(achieveType: number): void {
    if (!allGroups.some((group) => groups[group].types().includes(achieveType))) return;
    this.mUpdate.add(achieveType);
    this.OnNotifyToUpdate();
  }

  override DoUpdate(): void {
    for (const group of allGroups) {
      const { func, types } = groups[group];
      const all = types();
      const hasChanged = this.TestFlagAll() || all.some((type) => this.mUpdate.has(type));
      if (hasChanged && (!func || FuncOpen(func))) this.mAllFlag.set(group, all.some(isWaiting));
    }
    this.mUpdate.clear();
  }

  get FlagWndAchi(): boolean {
    return !gGameAdp.GetData().IsIOSShopClose() && (this.FlagDailyTab || this.FlagAchiTab);
  }

  get FlagDailyTab(): boolean {
    return !!this.mAllFlag.get('daily');
  }

  get FlagAchiTab(): boolean {
    return !!this.mAllFlag.get('achievements');
  }

  get FlagVipGift(): boolean {
    return !!this.mAllFlag.get('vipGift');
  }
}
