import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

interface PkTarget {
  readonly idRole: number;
  readonly name: string;
  readonly growthVip: number;
  readonly lookface: number;
  readonly lev: number;
  readonly vipLev: number;
  readonly headFrame: number;
  readonly val: number;
}

export class WndPKMain2 {
  static get Ins(): WndPKMain2 {
    return singleton(this);
  }

  GetFightTarget(): PkTarget | undefined {
    later('WndPKMain2.GetFightTarget');
    return undefined;
  }

  ClearFightTarget(): void {
    later('WndPKMain2.ClearFightTarget');
  }

  Open(): void {
    later('WndPKMain2.Open');
  }
}

registerController('WndPKMain2', WndPKMain2);
