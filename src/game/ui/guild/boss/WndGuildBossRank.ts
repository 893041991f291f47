import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndGuildBossRank {
  static get Ins(): WndGuildBossRank {
    return singleton(this);
  }

  QueryToptenz(): void {
    later('WndGuildBossRank.QueryToptenz');
  }
}

registerController('WndGuildBossRank', WndGuildBossRank);
