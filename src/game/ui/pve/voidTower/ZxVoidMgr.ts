import { singleton } from '#core/host/singleton';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { getWnd } from '#game/ui/getWnd';
import { MapType } from '#wire/MapType';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

/** The void realm: whether the player is in it, and his energy for the void tower. */
export class ZxVoidMgr {
  static get Ins(): ZxVoidMgr {
    return singleton(this);
  }

  isInVoid(): boolean {
    return getWnd('WndBattleInfo').isInVoid === true;
  }

  /** The energy. The server reports it as the number of tries in the void tower. */
  GetCurZxNum(): number {
    return ZXActivityMapMgr.Ins.triesLeft(MapType.voidTower);
  }

  GetCurMaxHpNum(): number {
    return s_activity_map.Ins.Query(MapType.voidTower)?.sk_amount ?? 0;
  }
}
