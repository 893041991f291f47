import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { FuncOpen } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { IsCanOpen, lastPassed, starsOn } from '#game/ui/pve/biography/biography';
import { tmpAtkInfo } from '#game/ui/pve/progress/MapAtkInfo';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { AdventureFlag } from './AdventureFlag';

/** The red dot of the heroic biography: a star box can be claimed, or a map without a star can be attacked. */
export class HeroicBiographyFlag extends ZXFlagBase {
  static get Ins(): HeroicBiographyFlag {
    return singleton(this);
  }

  private mFlag = false;

  GetAllFlag(): boolean {
    return this.mFlag;
  }

  override Init(): boolean {
    for (const event of [Evt.mapProgressChanged, Evt.mapBossesArrived, Evt.newDay]) Observer.addEventListener(event, this.Notify, this);
    AchieveObserver.addEventListenerGroup(AchieveGroup.biography, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.mFlag = FuncOpen(Func.heroicBiography) && (!!s_achieve.Ins.QueryCanGetByTypeId(AchieveGroup.biography) || hasFreshMap());
    // The tab bar listens only to the adventure's flag.
    AdventureFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.mFlag = false;
  }
}

function hasFreshMap(): boolean {
  const current = s_sgmap.Ins.Query(lastPassed())?.sk_chapter ?? 0;
  const chapters = IsCanOpen(current + 1) ? [current, current + 1] : [current];
  const mapIds = chapters.flatMap((chapter) => Object.keys(s_sgmap.Ins.QueryMapGroup(MapType.heroicBiography, chapter) ?? {}).map(Number));
  return mapIds.some((mapId) => !starsOn(mapId) && tmpAtkInfo.SetMapID(mapId).CanAtk);
}
