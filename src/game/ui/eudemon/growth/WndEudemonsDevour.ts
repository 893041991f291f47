/*
 * Feeds a batch of eudemons to one main eudemon and shows beforehand what the batch may bring.
 * `Open` stores the main eudemon, the add button leads to the choice window, and `PartUI_Attr`
 * redraws from the current selection. A confirmed batch passes through `feed`, which checks the
 * pause and the growth limit before it sends one request with the ids. The real gain comes only
 * with the answer, so the window shows a range in percent.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { isFodder, NO_SKILL_KIND } from '../picker/materials';
import { WndEudemonsChoiceAll } from '../picker/WndEudemonsChoiceAll';
import type { EudemonInfo } from '../store/EudemonInfo';
import { swallowLines } from './attributeLines';
import { AWAKENED, PLAIN } from './EudemonAttributes';
import { FeedingWindow } from './FeedingWindow';
import { WndEudemonsSwallowSuc } from './WndEudemonsSwallowSuc';

const RULES = 440000593;
const MATERIALS = 440000623;
const GAIN_OF_KIN = 440000609;
const GAIN_OF_FODDER = 440000610;
const FULLY_GROWN = 440000611;
const PAUSE_MS = 3000;

const parts = { g_num: Group, num: Label, endVal5: Label, eat_ani: Group };

/** Lets an awakened eudemon swallow a batch of others, for a bonus on all its attributes. */
export class WndEudemonsDevour extends FeedingWindow<typeof parts> {
  static get Ins(): WndEudemonsDevour {
    return singleton(this);
  }

  protected readonly guard = new RequestGuard(Evt.eudemonSwallowAnswered);
  protected readonly ruleText = RULES;
  /** When the last request went out; 0 for none. */
  private lastClickTime = 0;

  Open(main: EudemonInfo | undefined): void {
    if (!main) return;
    this.mMainEudemon = main;
    UIMgr.Ins.OpenWindow(WND.WndEudemonsDevour);
  }

  /**
   * Clears the time of the last request, so that the pause does not carry over to the next opening
   * of this shared instance.
   */
  override OnHideWindow(): void {
    super.OnHideWindow();
    this.lastClickTime = 0;
  }

  protected override get effect(): { name: string; place: Group } {
    return { name: 'hsts', place: this.ui.eat_ani };
  }

  protected PartUI_Attr(main: EudemonInfo, material?: EudemonInfo): void {
    const { ui } = this;
    const count = this.mSelList.length;
    this.showColumn('cur', main, (attribute) => main.GetAllVal(attribute), colourOf(main));
    ui.curScore.text = String(main.GetScore());
    // One material shows its own panel, two or more show the counter instead, and an empty
    // selection hides both.
    visible(ui.g_have, count === 1);
    visible(ui.g_num, count > 1);
    visible(ui.endVal5, !!material);
    if (!material) return;

    this.showColumn('add', material, (attribute) => material.GetVal(attribute) || main.GetVal(attribute), colourOf(material));
    for (const arrow of ui.addup) visible(arrow, false);
    // Only the main eudemon goes in here, because the gain is unknown. Arrows mark attributes
    // still below the swallow limit, whatever the material is.
    ui.attributes.show(swallowLines(main), colourOf(main));
    ui.addScore.text = String(material.GetScore());
    ui.num.text = strFormat(MATERIALS, count);
    ui.endVal5.text = gainText(material, count);
  }

  /** The choice always starts empty. */
  protected OnBtnAdd(): void {
    if (!this.CheckCanGrow()) return;
    this.SetSelList([]);
    WndEudemonsChoiceAll.Ins.Open(NO_SKILL_KIND, this.mMainEudemon, []);
  }

  protected feed(main: EudemonInfo, materials: readonly EudemonInfo[]): void {
    // A second try within 3000 ms is dropped silently: after a request at 10000, one at 12500 is
    // ignored and one at 13000 goes on. The pause is tested first, so a dropped try brings up no
    // limit message either.
    if ((this.lastClickTime && GetTime() - this.lastClickTime < PAUSE_MS) || !this.CheckCanGrow()) return;
    // Entries without an id are left out, since an empty array adds nothing in `flatMap`.
    const ids = materials.flatMap(({ idEudemon }) => idEudemon || []);
    // The pause starts only if `grow` reports success; a refused request can be repeated at once.
    if (this.grow(main, MsgCommon.UserEudemonOneKeySwallowReq(main.idEudemon, ids))) this.lastClickTime = GetTime();
  }

  /** The server takes no materials for a eudemon whose attributes have all reached the limit. The player is told so. */
  private CheckCanGrow(): boolean {
    const canGrow = !!this.mMainEudemon && swallowLines(this.mMainEudemon).some(({ rises }) => rises);
    if (!canGrow) errorTip_strGet(FULLY_GROWN);
    return canGrow;
  }

  protected openResult(now: EudemonInfo, before: EudemonInfo): void {
    WndEudemonsSwallowSuc.Ins.Open(now, before);
  }
}

const colourOf = (eudemon: EudemonInfo): number => (eudemon.IsAwake() ? AWAKENED : PLAIN);

/** The least and the most percent that a batch adds to each attribute. */
function gainText(first: EudemonInfo, count: number): string {
  // One eudemon decides the rate for the entire batch. Three fodder give 0.15 to 0.45 percent,
  // three others 0.3 to 3. `toFixed` hides floating-point remainders such as 0.30000000000000004.
  if (isFodder(first)) return strFormat(GAIN_OF_FODDER, (0.05 * count).toFixed(2), (0.15 * count).toFixed(2));
  return strFormat(GAIN_OF_KIN, (0.1 * count).toFixed(1), count);
}

registerWindow('WndEudemonsDevour', WndEudemonsDevour, parts, DIALOG);
