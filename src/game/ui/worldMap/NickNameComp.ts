import { strFormat } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { getWnd } from '#game/ui/getWnd';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { UIEffect } from '../common/UIEffect';
import { tmpEft } from '../common/UIEftParam';

/** "{0}/{1}": the number of the map within its chapter, and how many maps the chapter has. */
const PROGRESS = 21000780;

const parts = {
  g_nickname: Group,
  rect_nickname: UIComponent,
  labelDisplay: Label,
  lab_jindu: Label,
  ani_PL: TweenGroup,
  effect_pl: Group,
};

/** The name of the map on which the player's figure stands. */
export class NickNameComp extends ComponentEx<typeof parts> {
  private curMap?: s_sgmap_item;
  private btlIdx = 0;
  /** The number of maps in the chapter, plus one. */
  private btlNum = 20;

  Create(figure: Group): void {
    this.horizontalCenter = 0;
    figure.addChild(this);
  }

  override OnCreate(): void {
    this.OnUpdateUI();
  }

  SetData(map: s_sgmap_item | undefined, index: number, count: number): void {
    this.curMap = map;
    this.btlIdx = index;
    this.btlNum = count;
    this.OnUpdateUI();
  }

  Rest(): void {
    this.curMap = undefined;
    this.btlIdx = 0;
    this.OnHide();
  }

  OnUpdateUI(): void {
    const { curMap: map, parent } = this;
    if (!map || !parent || !this.skin) return;
    this.y = parent.height / 2;
    this.show(map);
  }

  private show(map: s_sgmap_item): void {
    visible(this.ui.g_nickname, true);
    visible(this.ui.rect_nickname, true);
    this.ui.labelDisplay.text = map.sk_nickname;
    this.ui.lab_jindu.text = strFormat(PROGRESS, this.btlIdx, this.btlNum - 1);
  }

  OnHide(): void {
    if (!this.skin) return;
    this.ui.labelDisplay.text = '';
    visible(this.ui.g_nickname, false);
    visible(this.ui.rect_nickname, false);
  }

  /** Called when the figure has reached a map. Shows its name, and after that the way to the next map. */
  PlayShow(map: s_sgmap_item | undefined, index: number, count: number): void {
    if (!this.curMap || !this.parent || !this.skin) return;
    this.SetData(map, index, count);
    this.PlayUITween(this.ui.ani_PL, 0);
    const shown = tmpEft.get().SetEft('ui_dianqq01').SetPlayCount(1);
    UIEffect.AddEffectFront(
      this.ui.effect_pl,
      shown.SetCB(() => getWnd('WndWorldMap').PlayRunToLink()),
    );
  }

  /** Called when the battle begins before the name has come up. */
  StopShow(): void {
    UIEffect.DelSeqAni(this.ui.effect_pl);
  }
}
registerView('NickNameComp', NickNameComp, parts, 'Button_WorldMap_LabelSkin');
