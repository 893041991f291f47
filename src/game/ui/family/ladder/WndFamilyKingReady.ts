import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** Who holds the rung that the player fights for. */
interface KingTarget {
  readonly idRole: number;
  readonly name: string;
  readonly growthVip: number;
  readonly lookface: number;
  readonly lev: number;
  readonly vipLev: number;
  readonly headFrame: number;
  readonly qua: number;
  readonly avatarUrl: string;
  readonly pos: number;
}

export class WndFamilyKingReady {
  static get Ins(): WndFamilyKingReady {
    return singleton(this);
  }

  GetTargetInfo(): KingTarget | undefined {
    later('WndFamilyKingReady.GetTargetInfo');
    return undefined;
  }
}

registerController('WndFamilyKingReady', WndFamilyKingReady);
