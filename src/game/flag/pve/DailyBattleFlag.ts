import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { buyLimitOf, lacksFor } from '#game/ui/pve/dungeons/dungeons';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { AdventureFlag } from './AdventureFlag';

/** The red dots of the daily dungeons: an attempt is left, or can be bought. */
export class DailyBattleFlag extends ZXFlagBase {
  static get Ins(): DailyBattleFlag {
    return singleton(this);
  }

  /** The map types whose dot shows. */
  private mFlagActMap: number[] = [];

  get FlagAll(): boolean {
    return this.mFlagActMap.length > 0;
  }

  GetMapFlag(mapType: number): boolean {
    return this.mFlagActMap.includes(mapType);
  }

  override Init(): boolean {
    for (const event of [Evt.battleResultComing, Evt.mainMapChanged, Evt.mapProgressChanged])
      Observer.addEventListener(event, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.mFlagActMap = FuncOpen(Func.dailyDungeons) ? ZX_GLOBAL.Daily2AdvMap.filter(hasTry) : [];
    AdventureFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.mFlagActMap = [];
  }
}

function hasTry(mapType: number): boolean {
  const progress = ZXActivityMapMgr.Ins.GetInfo(mapType);
  const first = s_sgmap.Ins.Query(s_sgmap.Ins.GetBeginMapId(mapType));
  if (!progress || !first) return false;
  const lacks = lacksFor(first);
  return !lacks.level && !lacks.map && (progress.RemainAmount > 0 || progress.BuyAmount < buyLimitOf(mapType));
}
