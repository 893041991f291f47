import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { NumValFormate } from '#game/data/text/numberTexts';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Label } from '#platform/ui/Label';
import type { ToptenzUserInfo } from '../../rankings/ToptenzUserInfo';

const parts = { pos: Label, player_name: Label, power: Label };

/** A player who has registered. */
export class RegistrantRow extends BaseItemRenderer<typeof parts, ToptenzUserInfo> {
  OnDataChg(): void {
    const { ui, data } = this;
    ui.pos.text = String(data.pos);
    SetUserNameWithGrowthVip(ui.player_name, data.name, data.growthVip);
    ui.power.text = NumValFormate(data.val);
  }
}

registerView('RegistrantRow', RegistrantRow, parts, 'ServerBattle_RegisterList_tblSkin');
