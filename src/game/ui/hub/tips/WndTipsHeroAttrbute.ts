import type { Point } from '#core/base/geometry';
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_effect } from '#game/data/tables/s_effect';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { WND } from '../../windows';

const parts = { g_main: Group, attribute: Label, explain: Label };

/** Whose attribute is meant. */
enum AttributeOf {
  hero = 1,
  eudemon = 2,
}

/** The texts with the name and the explanation of a eudemon's attribute have these ids plus the attribute's number. */
export const EUDEMON_NAMES = 30000000020;
export const EUDEMON_TEXTS = 30000000120;
const EUDEMON_ATTRIBUTES = 5;

/** Explains an attribute, at the place that was touched. */
export class WndTipsHeroAttrbute extends UIBase<typeof parts> {
  static get Ins(): WndTipsHeroAttrbute {
    return singleton(this);
  }

  private mIndex = 0;
  private mShowPos: Point = { x: 0, y: 0 };
  private mTipType = AttributeOf.hero;

  /** `at` is a point on the stage. */
  Open(index: number, at: Point, of = AttributeOf.hero): void {
    if (!index) return;
    this.mIndex = index;
    this.mShowPos = at;
    this.mTipType = of;
    UIMgr.Ins.OpenWindow(WND.WndTipsHeroAttrbute);
  }

  private get texts(): readonly [name: string, text: string] | undefined {
    const { mIndex: n } = this;
    if (this.mTipType === AttributeOf.eudemon)
      return n <= EUDEMON_ATTRIBUTES ? [strGet(EUDEMON_NAMES + n), strGet(EUDEMON_TEXTS + n)] : undefined;
    const row = s_effect.Ins.Query(n);
    return row && [row.sk_name, row.sk_detail];
  }

  override OnUpdateUI(): void {
    const { ui, curSkin: skin, texts, mShowPos: at } = this;
    if (!skin) return;
    if (!texts) {
      this.SimpleClose();
      return;
    }
    skin.visible = false;
    [ui.attribute.text, ui.explain.text] = texts;
    skin.validateNow();
    const { x, y } = skin.parent?.globalToLocal(at.x, at.y) ?? at;
    // The tip is moved back if it would pass the right or the lower edge.
    skin.x = x - Math.max(0, x + ui.g_main.width - skin.width);
    skin.y = y - Math.max(0, y + ui.g_main.height - skin.height);
    skin.visible = true;
  }
}

registerWindow('WndTipsHeroAttrbute', WndTipsHeroAttrbute, parts, { need_black: true });
