import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class ZxHeroNpcMgr {
  static get Ins(): ZxHeroNpcMgr {
    return singleton(this);
  }

  /** The visitor who wants a fight. */
  GetNpcInfo(): { readonly u32NpcId: number; readonly u32IsKill: number } | undefined {
    later('ZxHeroNpcMgr.GetNpcInfo');
    return undefined;
  }

  /** Where he is fought. */
  GetMapID(): number {
    later('ZxHeroNpcMgr.GetMapID');
    return 0;
  }
}
