import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { FuncOpen } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { elementTowers } from '#game/ui/pve/elementTower/towers';
import { tmpAtkInfo } from '#game/ui/pve/progress/MapAtkInfo';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { AdventureFlag } from './AdventureFlag';

/** The red dots of the element towers: the next floor can be fought now. */
export class ElementTowerFlag extends ZXFlagBase {
  static get Ins(): ElementTowerFlag {
    return singleton(this);
  }

  /** The map types whose dot shows. */
  private mFlag: number[] = [];

  GetFlag(mapType: number): boolean {
    return this.mFlag.includes(mapType);
  }

  GetAllFlag(): boolean {
    return this.mFlag.length > 0;
  }

  override Init(): boolean {
    for (const event of [Evt.mapProgressChanged, Evt.newDay]) Observer.addEventListener(event, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.mFlag = FuncOpen(Func.elementTowers) ? elementTowers.map(({ mapType }) => mapType).filter(canClimb) : [];
    // The tab bar listens only to the adventure's flag.
    AdventureFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.mFlag = [];
  }
}

function canClimb(mapType: number): boolean {
  const progress = ZXActivityMapMgr.Ins;
  const next = progress.GetPassMapbyAType(mapType) + 1;
  const hasTries = !!progress.GetInfo(mapType)?.RemainAmount;
  return hasTries && s_activity_map.Ins.CheckOpen(mapType) && !!s_sgmap.Ins.Query(next) && tmpAtkInfo.SetMapID(next).CanAtk;
}
