import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_eudemon_awake } from '#game/data/tables/s_eudemon_awake';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { bonusOf } from '#game/ui/eudemon/store/traits';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { WND } from '../../windows';
import { EUDEMON_NAMES, EUDEMON_TEXTS } from './WndTipsHeroAttrbute';

const parts = {
  attribute: Label,
  explain: Label,
  desc: Label,
  icon: Image,
  // The value itself, and what awakening, swallowing and the heart add.
  curbar1: ProgressBar,
  endVal1: Label,
  addbar1: ProgressBar,
  endVal2: Label,
  addbar2: ProgressBar,
  endVal3: Label,
  addbar3: ProgressBar,
  endVal4: Label,
};

const ICONS: Readonly<Record<number, string>> = {
  1: 'ywbg033_23_png',
  2: 'ywbg033_24_png',
  3: 'ywbg033_27_png',
  4: 'ywbg033_26_png',
  5: 'ywbg033_25_png',
};
const WORTH = 410000560;
const MOST_FROM_HEART = 50;

/** Explains an attribute of a eudemon, and where its value comes from. */
export class WndTipsEudemonsAttrbute extends UIBase<typeof parts> {
  static get Ins(): WndTipsEudemonsAttrbute {
    return singleton(this);
  }

  private mIndex = 0;
  private mEudemon?: EudemonInfo;

  Open(index: number, eudemon?: EudemonInfo): void {
    if (!index) return;
    this.mIndex = index;
    this.mEudemon = eudemon;
    UIMgr.Ins.OpenWindow(WND.WndTipsEudemonsAttrbute);
  }

  override OnUpdateUI(): void {
    const { ui, mIndex: index, mEudemon: eudemon } = this;
    ui.attribute.text = strGet(EUDEMON_NAMES + index);
    ui.explain.text = strGet(EUDEMON_TEXTS + index);
    if (!eudemon || !ICONS[index]) return;
    ui.desc.textFlow = strHtmlFormateParse(WORTH + index, bonusOf(index, eudemon.GetAllVal(index)));
    ui.icon.source = ICONS[index];

    const value = eudemon.GetVal(index);
    ui.curbar1.value = eudemon.GetCalcPercent(value, eudemon.nType, index);
    ui.endVal1.text = String(value);
    const fromAwakening = (s_eudemon_awake.Ins.Query(eudemon.GroupType)?.sk_attr_quality_up ?? 0) / 100;
    showPart(ui.addbar1, ui.endVal2, eudemon.bIsAwake ? fromAwakening : 0, fromAwakening);
    const mostSwallowed = s_config.Ins.QueryVal('EUDEMON_SWALLOW_ATTR_UP_LIMIT') / 100;
    showPart(ui.addbar2, ui.endVal3, eudemon.GetSwallowAddUp(index), mostSwallowed);
    showPart(ui.addbar3, ui.endVal4, eudemon.GetHeartAddUp(), MOST_FROM_HEART);
  }
}

function showPart(bar: ProgressBar, label: Label, percent: number, most: number): void {
  bar.maximum = most;
  bar.value = percent;
  label.text = `+${percent}%`;
}

registerWindow('WndTipsEudemonsAttrbute', WndTipsEudemonsAttrbute, parts, DIALOG);
