import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { showHeroHead } from '#game/ui/pve/expedition/party/heroHead';
import { Component } from '#platform/ui/Component';
import type { ServerBattleCardBrief } from '../records';

const parts = { card: Component };

/** A hero whom a participant has brought into the battle. */
export class BroughtHeroRow extends BaseItemRenderer<typeof parts, ServerBattleCardBrief> {
  OnDataChg(): void {
    const { nCardType, nCardStar, nCardLev } = this.data;
    showHeroHead(this.ui.card, { idCardType: nCardType, u32Star: nCardStar, u8Lev: nCardLev });
  }
}

registerView('BroughtHeroRow', BroughtHeroRow, parts, 'ServerBattle_player_tblSkin');
