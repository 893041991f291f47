import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Button } from '#platform/ui/controls/Button';
import { openDefence, pairParts, showContender } from './contenders';
import type { ServerPKMatchInfo } from './records';
import { replayMatch } from './replay';

const parts = { ...pairParts, role: each(UIMapRole, 0, 1), btnReplay: Button };

/** One match of the bracket. */
export class MatchCell extends ComponentEx<typeof parts> {
  private match?: ServerPKMatchInfo;

  override OnCreate(): void {
    this.tap(this.ui.role, (side) => openDefence(this.match?.GetInfoIdx(side)));
    this.tap(this.ui.btnReplay, () => replayMatch(this.match));
  }

  Show(match: ServerPKMatchInfo | undefined): void {
    this.match = match;
    visible(this.ui.btnReplay, !!match?.nWinUser);
    for (const side of [0, 1]) showContender(this, side, match?.GetInfoIdx(side), match?.nWinUser ?? 0);
  }
}

registerView('MatchCell', MatchCell, parts, 'PK_Master_plan_tblskin');
