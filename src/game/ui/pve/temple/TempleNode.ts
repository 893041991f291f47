import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Image } from '#platform/ui/Image';
import { targetMap } from './temple';

const parts = { head: Image, lock: Image, pass: Image, sel: Image };

/** One map on the way through a chapter. */
export class TempleNode extends ComponentEx<typeof parts> {
  Show({ sk_id: mapId, sk_lookface }: s_sgmap_item): void {
    const { ui } = this;
    ui.head.source = IconInfoMgr.Ins.QueryCard(sk_lookface);
    ui.pass.visible = mapId < targetMap();
    ui.sel.visible = mapId === targetMap();
    ui.lock.visible = mapId > targetMap();
    MainCommon.setComponentGray(ui.head, ui.lock.visible);
  }
}

registerView('TempleNode', TempleNode, parts, 'TempleNodeSkin');
