import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { reachedTier, relationOf, tierText } from '../cards/relations';
import { ZXKataMgr } from '../cards/ZXKataMgr';

const REACHED = 0x3cff00;
const OTHER = 0xbcb89e;

const parts = { icon: Image, relation_name: Label, relation_type_name: Label, g_attr: each(Group, 0, 2), attr: each(Label, 0, 2) };

/** A relation with its tiers. The highest one that the equipped cards reach is green. */
export class WndKataRelation extends UIBase<typeof parts> {
  static get Ins(): WndKataRelation {
    return singleton(this);
  }

  private mRelationType = 0;

  Open(relationType: number): void {
    this.mRelationType = relationType;
    UIMgr.Ins.OpenWindow(WND.WndKataRelation);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const relation = relationOf(this.mRelationType, ZXKataMgr.Ins.records);
    const highest = relation.arrSRELAT.at(-1);
    ui.icon.source = highest?.sk_relation_icon;
    ui.relation_name.text = highest?.sk_relation_name ?? '';
    ui.relation_type_name.text = highest?.sk_relation_type_name ?? '';
    for (const [i, line] of ui.g_attr.entries()) {
      const tier = relation.arrSRELAT.at(i);
      visible(line, !!tier);
      if (!tier) continue;
      ui.attr[i].text = tierText(tier);
      ui.attr[i].textColor = tier === reachedTier(relation) ? REACHED : OTHER;
    }
  }

  ReloginClearData(): void {
    this.mRelationType = 0;
  }
}

registerWindow('WndKataRelation', WndKataRelation, parts, DIALOG);
