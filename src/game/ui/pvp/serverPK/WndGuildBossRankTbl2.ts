import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { GoodsTbl, type ShownGoods } from '#game/ui/guild/boss/GoodsTbl';
import { Label } from '#platform/ui/Label';
import { placingName } from './words';

const AMONG_THE_BEST = 30000000320;

export interface IAwardData {
  readonly rank: number;
  readonly itemArr: readonly ShownGoods[];
}

/** Champion, runner-up and unplaced players have a title of their own. All others are shown as "Top 8" and the like. */
export function showPlacing(title: Label, band: Label, place: number): void {
  const hasTitle = place <= 2;
  visible(title, hasTitle);
  visible(band, !hasTitle);
  title.text = placingName(place);
  band.text = strFormat(AMONG_THE_BEST, place);
}

const parts = { pos: Label, pos_num: Label, list: rows(GoodsTbl) };

/** The reward for a placing: items, or lots for the auction. */
export class WndGuildBossRankTbl2 extends BaseItemRenderer<typeof parts, IAwardData> {
  OnDataChg(): void {
    const { ui, data } = this;
    showPlacing(ui.pos, ui.pos_num, data.rank);
    fillList(ui.list, data.itemArr);
    MoveListFocus(ui.list, 0, 0);
  }
}

registerView('WndGuildBossRankTbl2', WndGuildBossRankTbl2, parts, 'ServerPK_reward_tblSkin');
