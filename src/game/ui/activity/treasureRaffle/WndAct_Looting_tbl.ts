/*
 * Draws one rolling name: the row's data is just a role id, and the name and VIP growth are looked
 * up in the round that `TreasureMgr` holds at that moment.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Label } from '#platform/ui/Label';
import { TreasureMgr } from './TreasureMgr';

const parts = { pName: Label };

/** Somebody who has joined the round, by his role id. */
export class WndAct_Looting_tbl extends BaseItemRenderer<typeof parts, number> {
  OnDataChg(): void {
    const joiner = TreasureMgr.Ins.TreasureInfo.joiners.find(({ idJoiner }) => idJoiner === this.data);
    // An id that is no longer among the joiners gives an empty name.
    SetUserNameWithGrowthVip(this.ui.pName, joiner?.name ?? '', joiner?.growthVip);
  }
}

registerView('WndAct_Looting_tbl', WndAct_Looting_tbl, parts, 'Looting_tblSkin');
