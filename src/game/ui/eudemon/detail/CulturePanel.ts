import { strFormat } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_eudemon_attr_qua } from '#game/data/tables/s_eudemon_attr_qua';
import { s_eudemon_awake } from '#game/data/tables/s_eudemon_awake';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { EudemonInfo } from '../store/EudemonInfo';
import { EudemonSkill } from '../store/EudemonSkill';
import { SkillKind } from '../store/traits';

const RANGE = 410000528;

export const isAwakeable = ({ GroupType }: EudemonInfo): boolean => !!s_eudemon_awake.Ins.Query(GroupType);

const parts = {
  attrRule: Button,
  showSkill: each(EudemonSkill, 1, 4),
  // For an own eudemon: a line for each attribute, with a second bar for its bonus.
  gAttr: Group,
  g_skill_bar: each(Group, 0, 4),
  weight: each(Image, 0, 4),
  bar: each(ProgressBar, 0, 4),
  cur: each(Label, 0, 4),
  addbar: each(ProgressBar, 0, 4),
  endAdd: each(Label, 0, 4),
  max: each(Label, 0, 4),
  g_fuse: Group,
  btnFuse: Button,
  flag_fuse: Image,
  flag_ev: Image,
  // For a preview: the range of each attribute.
  gPre: Group,
  g_skill_pre_bar: each(Group, 0, 4),
  preAttr: each(Label, 1, 5),
  btnMoreSkill: Button,
};

/** The attributes and skills of a eudemon; of a preview, the ranges that its type has. */
export class CulturePanel extends ComponentEx<typeof parts> {
  private eudemon?: EudemonInfo;
  private isOwn = false;

  override OnCreate(): void {
    const explain = (i: number) => getWnd('WndTipsEudemonsAttrbute').Open(i + 1, this.eudemon);
    this.tap(this.ui.g_skill_bar, explain);
    this.tap(this.ui.g_skill_pre_bar, explain);
    // The power skill of an own eudemon leads to its evolutions.
    this.tap(this.ui.showSkill, (kind) => this.eudemon && MainCommon.OnEudemonSkill(this.eudemon, kind, 0, true, !this.isOwn));
  }

  show(eudemon: EudemonInfo, isOwn: boolean): void {
    const { ui } = this;
    const { Ins: bands } = s_eudemon_attr_qua;
    this.eudemon = eudemon;
    this.isOwn = isOwn;
    MainCommon.SetEudemonCulture(this, eudemon);
    visible(ui.showSkill[SkillKind.awake], isOwn ? eudemon.IsAwake() : isAwakeable(eudemon));
    visible(ui.gAttr, isOwn);
    visible(ui.gPre, !isOwn);
    visible(ui.btnMoreSkill, !isOwn);
    for (const [attribute, label] of ui.preAttr.entries())
      label.text = strFormat(RANGE, bands.QueryMinVal(eudemon.nType, attribute), bands.QueryMaxVal(eudemon.nType, attribute));
  }
}

registerView('EudemonCulturePanel', CulturePanel, parts, 'EudemonsMain_cultureSkin');
