import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { FuncOpen } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { canSweepTemple } from '#game/ui/pve/temple/temple';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';

/** The red dot of the ancient temple: a clearance step can be claimed, or a free sweep is left. */
export class AncientTempleFlag extends ZXFlagBase {
  static get Ins(): AncientTempleFlag {
    return singleton(this);
  }

  private mFlagCache = false;

  GetFlag(): boolean {
    return this.mFlagCache;
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.mapProgressChanged, this.Notify, this);
    AchieveObserver.addEventListener(AchieveType.ancientTempleRewards, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const hasTry = !!s_activity_map.Ins.Query(MapType.ancientTemple) && !!ZXActivityMapMgr.Ins.GetInfo(MapType.ancientTemple)?.RemainAmount;
    this.mFlagCache =
      FuncOpen(Func.ancientTemple) && (!!s_achieve.Ins.QueryCanGet(AchieveType.ancientTempleRewards) || (canSweepTemple() && hasTry));
  }

  ReloginClearData(): void {
    this.mFlagCache = false;
  }
}
