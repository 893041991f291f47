import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { contenderParts, openDefence, showContender } from './contenders';
import type { ServerPKUserDetail } from './records';

/** One of the two finalists, or the champion. */
export class FinalistCell extends ComponentEx<typeof contenderParts> {
  private side?: ServerPKUserDetail;

  override OnCreate(): void {
    this.tap(this.ui.role, () => openDefence(this.side));
  }

  Show(side: ServerPKUserDetail | undefined, idWinner = 0): void {
    this.side = side;
    showContender(this, '', side, idWinner);
  }
}

registerView('FinalistCell', FinalistCell, contenderParts, 'PK_Master_plan_tbl2skin');
