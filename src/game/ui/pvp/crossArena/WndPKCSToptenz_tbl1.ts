/*
 * Draws a ranking row through the shared showRankLine, for a player or for an empty place, and
 * then switches between the player's parts and the nobody mark.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { playerLine, showRankLine } from '../rankings/rankLines';
import type { ToptenzUserInfo } from '../rankings/ToptenzUserInfo';

const parts = { pos: Label, player_name: Label, g_score: UIComponent, g_power: UIComponent, nobody: UIComponent };

/** One place in the season's ranking. The data is 0 if nobody has that place. */
export class WndPKCSToptenz_tbl1 extends BaseItemRenderer<typeof parts, ToptenzUserInfo | 0> {
  OnDataChg(): void {
    const { ui, data: row } = this;
    // itemIndex counts from 0 and places from 1, so the third row still shows place 3 when nobody
    // holds it.
    const empty = { place: this.itemIndex + 1, name: '', power: '', score: '' };
    // The name and score come after the spread and so replace those of playerLine.
    showRankLine(this, row ? { ...playerLine(row), name: row.NameByGS(), score: String(row.val) } : empty, 'player_name');
    for (const part of [ui.g_score, ui.g_power, ui.player_name]) visible(part, !!row);
    visible(ui.nobody, !row);
  }
}

registerView('WndPKCSToptenz_tbl1', WndPKCSToptenz_tbl1, parts, 'PK_CS_Toptenz_tbl1Skin');
