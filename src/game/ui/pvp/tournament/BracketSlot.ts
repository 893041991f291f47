/*
 * Draws one place of the tournament's bracket: the head and name of the player who holds it, or a
 * number derived from the round while it is vacant. Show receives the seat together with its
 * battle and stores the battle's id, so a later tap on the replay button passes the id of the
 * latest call to replayBattle.
 */
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip, setComponentGray } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { Seat } from './bracket';
import { replayBattle } from './MasterPage';
import { FINAL, QUARTERFINALS } from './schedule';

const parts = { g_head: UIComponent, head: Component, Name: Label, g_pos: UIComponent, pos: Label, btnReplay: Button };

/** A player's slot in the tournament's plan. */
export class BracketSlot extends ComponentEx<typeof parts> {
  /** The battle whose winner stands in this slot. */
  private idBattle?: number;

  override OnCreate(): void {
    this.tap(this.ui.btnReplay, () => replayBattle(this.idBattle));
  }

  Show(round: number, { id, fighter, hasWon, hasLost }: Seat, idBattle: number | undefined): void {
    const { ui } = this;
    const isTaken = !!id && !!fighter;
    this.idBattle = idBattle;
    visible(ui.g_head, isTaken);
    visible(ui.g_pos, !isTaken);
    // Slots of rounds up to and including QUARTERFINALS get no replay button, even when they are
    // taken.
    visible(ui.btnReplay, isTaken && round > QUARTERFINALS);
    // The number halves from round to round: the round before FINAL gives 2 ** 2 = 4, and FINAL
    // itself gives 2 ** 1 = 2.
    ui.pos.text = String(2 ** (FINAL + 1 - round));
    if (!isTaken) return;
    head.SetHead(ui.head, tmpHeadParam.get().SetPlayerID(id).SetCardType(fighter.lookface));
    setComponentGray(ui.head, hasLost);
    // The mark of the winner covers the place of his name.
    SetUserNameWithGrowthVip(ui.Name, hasWon ? '' : fighter.name, fighter.growthVip);
  }
}

registerView('BracketSlot', BracketSlot, parts, 'PK_Master_slotSkin');
