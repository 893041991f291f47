/*
 * Draws one row of the floor ranking and passes a tap on to the ranking window. The row keeps no
 * selection of its own: it asks the window, which redraws the rows concerned after a change.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { PowerFormate } from '#game/data/text/numberTexts';
import { getWnd } from '#game/ui/getWnd';
import type { PlayerPlace } from '#game/ui/hub/rankings/hallRows';
import { playerLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const POWER = 21001562;
const FLOORS = 440000713;

/**
 * The ranking window uses this too, so the player's own result reads like the rows.
 */
export const floorsText = (floors: number): string => strFormat(FLOORS, PowerFormate(floors));

const parts = { selFlag: UIComponent, Desc0: Label, floor: Label };

/**
 * Looked up by name at each call, because the window's module already imports this one and an
 * import back would form a cycle.
 */
const ranking = () => getWnd('WndRoguelikeTop');

/** A ranked player, with the floors that he has passed. */
export class WndToptenzRoguelikeTbl_Player extends BaseItemRenderer<typeof parts, PlayerPlace> {
  override OnCreateTbl(): void {
    this.tap(this, () => ranking().SetSelData(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const line = playerLine(this.data.info);
    showRankLine(this, line);
    ui.selFlag.visible = ranking().CheckSelData(this.data);
    ui.Desc0.text = strFormat(POWER, line.power);
    ui.floor.text = floorsText(this.data.info.val);
  }
}

registerView('WndToptenzRoguelikeTbl_Player', WndToptenzRoguelikeTbl_Player, parts, 'Roguelike_ToptenzAll_tblplayerSkin');
