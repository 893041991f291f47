import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { setComponentGray } from '#game/ui/common/main/colours';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { canEnter, hasVipFor, mistDataOf } from './mist';

const parts = { mapName: Label, flag: UIComponent };

/** The button of a map. It is grey if the player can neither enter the map nor buy an entry. */
export class MistMapCard extends ComponentEx<typeof parts> {
  Show(mapId: number): void {
    const [map, data] = [s_sgmap.Ins.Query(mapId), mistDataOf(mapId)];
    visible(this, !!map);
    if (!map || !data) return;
    this.ui.mapName.text = map.sk_name;
    this.ui.flag.visible = canEnter(mapId);
    setComponentGray(this, !canEnter(mapId) && !(data.canbuy && hasVipFor(data)));
  }
}

registerView('MistMapCard', MistMapCard, parts, 'MistIllusion_Card0Skin');
