import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { type Prize, prizeParts, type Standing, showPrize, showStanding, standingParts } from './standingLines';

export class WarStandingRow extends BaseItemRenderer<typeof standingParts, Standing> {
  OnDataChg(): void {
    showStanding(this.ui, this.data);
  }
}

export class WarPrizeRow extends BaseItemRenderer<typeof prizeParts, Prize> {
  OnDataChg(): void {
    showPrize(this.ui, this.data);
  }
}

export class OwnStanding extends ComponentEx<typeof standingParts> {}

export class OwnPrize extends ComponentEx<typeof prizeParts> {}

registerView('WarStandingRow', WarStandingRow, standingParts, 'ServerBattle_Ranking_tblSkin');
registerView('WarPrizeRow', WarPrizeRow, prizeParts, 'ServerBattle_Ranking_tblAureSkin');
registerView('OwnStanding', OwnStanding, standingParts, 'ServerBattle_Ranking_ownSkin');
registerView('OwnPrize', OwnPrize, prizeParts, 'ServerBattle_Ranking_ownAureSkin');
