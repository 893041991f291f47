import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { leaveFor } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { ARENA_WELFARE } from './arenaActs';

const BOSS_BONUS = 560015666;

const parts = { act_desc: Label, btnGo: Button };

/** Tells what the guild boss brings while the arena runs. */
export class WndActEudemonFightWelfare extends ActPage<typeof parts> {
  static get Ins(): WndActEudemonFightWelfare {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActEudemonFightWelfare, countdown: 'end' };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGo, () => this.mActID === ARENA_WELFARE && leaveFor(Func.guildBoss));
  }

  override OnUpdateUI(): void {
    this.ui.act_desc.text = this.mActID === ARENA_WELFARE ? strGet(BOSS_BONUS) : '';
  }
}

registerWindow('WndActEudemonFightWelfare', WndActEudemonFightWelfare, parts);
registerActs(ARENA_WELFARE, { page: 'WndActEudemonFightWelfare' });
