import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import type { RuneInfo } from '../runes/RuneInfo';
import { hasQualityItems } from '../runes/runeRules';
import { runeParam } from '../runes/runeViews';
import { CampRuneTip } from './CampRuneTip';
import type { TipView } from './RuneTip';

/** A colourful rune has two camp attributes. */
const OPEN_CAMP_ATTRIBUTES = 2;

const parts = { awake_g: Group, btnAwake: Button, flagawake: Image, btnIdx1: Button };

/** The tip of a colourful rune. It also shows how another rune would be with this quality, and a rune that is being awakened. */
export class WndTipsRuneUp extends CampRuneTip<typeof parts> {
  static get Ins(): WndTipsRuneUp {
    return singleton(this);
  }

  private mAwake = false;

  Open(rune: RuneInfo, cardId = 0, pos = 0, showBtn = true, isPre = false, awake = false): void {
    this.mAwake = awake;
    this.show(WND.WndTipsRuneUp, { rune, cardId, pos, showBtn, isPre });
  }

  GetRuneParam(): ItemParam {
    return runeParam(this.mView?.rune);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.leadsOn(this.ui.btnAwake, ({ rune, cardId, pos }) => getWnd('WndRuneAncientAwake').Open(rune, cardId, pos));
    this.onTap(this.ui.btnIdx1, ({ rune }) => getWnd('WndRecGet2').Open(rune, true));
  }

  protected drawOwn(view: TipView): void {
    const { ui } = this;
    const { rune, isPre } = view;
    const isPlain = !isPre && !this.mAwake;
    this.PartUI_Camp(view, isPlain, OPEN_CAMP_ATTRIBUTES);
    visible(ui.awake_g, isPlain);
    ui.flagawake.visible = isPlain && hasQualityItems(rune);
    visible(ui.btnIdx1, !this.mOwner && !!s_item_sell.Ins.Query(rune.itemType));
  }
}

/** Directly below the preview of a sale. With its own id, the tip would cover that. */
const UNDER_SALE = WND.WndRecGet2 + 1;
registerWindow('WndTipsRuneUp', WndTipsRuneUp, parts, { uiZIndex: UNDER_SALE, need_black: UNDER_SALE, ani: true });
