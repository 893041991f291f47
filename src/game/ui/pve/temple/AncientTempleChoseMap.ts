import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { TempleNode } from './TempleNode';
import { firstMapOf, lookOf, MAPS_A_TEMPLE_CHAPTER, targetMap } from './temple';

/** The view starts this far above the arrow. */
const ROOM_ABOVE = 115;
const LAST_NODE = MAPS_A_TEMPLE_CHAPTER - 1;

const parts = { m: each(TempleNode, 0, LAST_NODE), link: each(Image, 0, LAST_NODE), arrow: UIComponent, arrowtween: TweenGroup };

/** The path with the fifteen maps of a chapter. Chapters have different skins. */
export class AncientTempleChoseMap extends ComponentEx<typeof parts> {
  private chapter = 1;

  SetSkinName(chapter: number): void {
    this.chapter = chapter;
    wearSkin(this, `Ancient_temple_chose_tbl${lookOf(chapter)}Skin`, () => this.OnUpdateUI());
  }

  override OnCreate(): void {
    this.tap(this.ui.m, (n) => this.OnNode(n));
  }

  OnUpdateUI(): void {
    const { ui } = this;
    this.StopArrow();
    for (const [n, node] of ui.m.entries()) {
      const map = s_sgmap.Ins.Query(firstMapOf(this.chapter) + n);
      if (!map) continue;
      node.Show(map);
      ui.link[n].source = `ywbg708_${map.sk_id < targetMap() ? 2 : 1}_png`;
      if (map.sk_id === targetMap()) this.pointAt(node);
    }
  }

  StopArrow(): void {
    this.ui.arrow.visible = false;
    this.StopUITween(this.ui.arrowtween);
  }

  private pointAt({ x, y, width }: TempleNode): void {
    Object.assign(this.ui.arrow, { visible: true, x: x + width / 2, y });
    this.PlayUITween(this.ui.arrowtween, 0);
    getWnd('WndAncientTempleChose').ScrollFocus(y - ROOM_ABOVE);
  }

  private OnNode(n: number): void {
    if (firstMapOf(this.chapter) + n === targetMap()) getWnd('WndAncientTempleBattle').Open();
  }
}

registerView('AncientTempleChoseMap', AncientTempleChoseMap, parts, 'Ancient_temple_chose_tbl1Skin');
