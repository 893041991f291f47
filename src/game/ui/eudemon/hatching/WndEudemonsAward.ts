/*
 * Shows a list of new eudemons in one window, a eudemon at a time. `Open` copies the lists and
 * resets the index, and `SimpleClose` moves the index on until the list is used up. Each drawing
 * fills in the texts at once but starts loading the figure, which appears later through
 * `letAppear`. Since closing or moving on can overtake a load or a timer, `dropFigure` cancels
 * whatever is pending.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { ActionTag } from '#game/battle/role/roleConst';
import type { ItemBase } from '#game/data/ItemBase';
import { s_ani_key } from '#game/data/tables/s_ani_key';
import { percentText } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { WND } from '#game/ui/windows';
import { resources } from '#platform/resource/ResourceManager';
import { clearTimeOut, onceWithin, setTimeOut } from '#platform/time/Ticker';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { gradePicture, showFigure, showShare, weightPicture } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';
import { EudemonSkill } from '../store/EudemonSkill';
import { ATTRIBUTES, SkillKind } from '../store/traits';

const APPEAR_GROUP = 'eAppear';
const LOAD_PRIORITY = 10;
const LOAD_LIMIT_MS = 5000;

const parts = {
  card_role: UIMapRole,
  imgInt: Image,
  imgQua: Image,
  eName: Label,
  score: Label,
  skill: each(EudemonSkill, 1, 4),
  weight: each(Image, 1, 5),
  endVal: each(Label, 1, 5),
  curVal: each(Label, 1, 5),
  prg: each(ProgressBar, 1, 5),
  g_cur: each(Group, 1, 5),
  g_extra_item: Group,
  extra_item: Component,
  ani: TweenGroup,
};

/** Presents new eudemons, one after the other: each closing shows the next. */
export class WndEudemonsAward extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsAward {
    return singleton(this);
  }

  private mArrEInfo: readonly EudemonInfo[] = [];
  /** What came with them; the first is shown. */
  private mArrItem: readonly ItemBase[] = [];
  private mIdx = 0;
  /** Whether the figure of the shown eudemon no longer waits for its files. */
  private mLoadEnd = true;
  /** Ends the wait for the files, and after that the pause before the figure appears; 0 for none. */
  private mTimeOut = 0;

  Open(eudemons: readonly EudemonInfo[], items: readonly ItemBase[] = []): void {
    // Without a eudemon nothing opens, and any items passed along are not shown here.
    if (!eudemons[0]) return;
    // Copies keep the presentation steady if the caller changes its arrays later.
    this.mArrEInfo = [...eudemons];
    this.mArrItem = [...items];
    this.mIdx = 0;
    EudemonFlag.Ins.Notify();
    UIMgr.Ins.OpenRefresh(WND.WndEudemonsAward);
  }

  override SimpleClose(): void {
    // The index advances before the test. With two eudemons the first closing moves it from 0 to 1
    // and redraws; the second moves it to 2, finds nothing and really closes.
    if (this.mArrEInfo[++this.mIdx]) this.OnUpdateUI();
    else super.SimpleClose();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // The item does not follow the index: the first one is shown beside each eudemon of the list.
    const [eudemon, extra] = [this.mArrEInfo[this.mIdx], this.mArrItem[0]];
    if (!eudemon) return;
    ui.imgInt.source = gradePicture(eudemon.TotalInt);
    item.SetTypeName(ui.eName, eudemon.nType);
    ui.score.text = MainCommon.NumValFormate(eudemon.GetScore());
    for (const [kind, icon] of ui.skill.entries()) icon.show(eudemon, kind);
    visible(ui.skill[SkillKind.awake], !!eudemon.GetSkillID(SkillKind.awake));
    if (eudemon.row) this.PartUI_Attr(eudemon);
    this.loadFigure(eudemon);
    visible(ui.g_extra_item, !!extra);
    if (!extra) return;
    item.SetBase(ui.extra_item, extra);
    this.PlayUITween(ui.ani, 0);
  }

  override OnHideWindow(): void {
    // Stops a pending load or timer from putting a figure into the hidden window.
    this.dropFigure();
    this.mArrEInfo = this.mArrItem = [];
    this.mIdx = 0;
  }

  private PartUI_Attr(eudemon: EudemonInfo): void {
    const { ui } = this;
    MainCommon.SetStarQuaImage(ui.imgQua, eudemon.GetSQua());
    for (const attribute of ATTRIBUTES) {
      const percent = eudemon.percentOf(attribute);
      ui.weight[attribute].source = weightPicture(eudemon.GetOneWeight(attribute));
      ui.endVal[attribute].text = String(eudemon.GetVal(attribute));
      ui.curVal[attribute].text = percentText(percent);
      showShare(ui.prg[attribute], ui.g_cur[attribute], percent);
    }
  }

  /** The figure is put in when its files are there, have failed, or take too long. */
  private loadFigure(eudemon: EudemonInfo): void {
    // Ends the wait of the eudemon shown before and removes its figure, even if the new one turns
    // out to have no files.
    this.dropFigure();
    const files = s_ani_key.Ins.Query(RoleInfoMgr.Ins.Query(eudemon.nType)?.look ?? '', 'd_appear');
    if (!files) return;
    // Both tests are needed. `mLoadEnd` stops a load that ends after the window was hidden; the
    // comparison stops an earlier eudemon's load once the next one has begun its own wait and set
    // `mLoadEnd` to false again.
    const loaded = () => !this.mLoadEnd && eudemon === this.mArrEInfo[this.mIdx] && this.letAppear(eudemon);
    this.mLoadEnd = false;
    // Empty file names are filtered out, so only real entries are requested.
    resources.createGroup(APPEAR_GROUP, [files.img, files.json, files.bin].filter(Boolean));
    void resources.loadGroup(APPEAR_GROUP, LOAD_PRIORITY).then(onceWithin(LOAD_LIMIT_MS, loaded));
  }

  private letAppear(eudemon: EudemonInfo): void {
    const place = this.ui.card_role;
    const appear = () => {
      this.mTimeOut = 0;
      place.visible = true;
      // When the appearing action reports its end, the figure changes to standing.
      place.SetAction(ActionTag.appear, 1, () => place.SetAction(ActionTag.stand));
    };
    // Comes before the new timer, which it would otherwise cancel. It also marks the wait as over,
    // so a further call of `loaded` does nothing.
    this.dropFigure();
    // The figure is put in while hidden and becomes visible only when the timer fires.
    place.visible = false;
    showFigure(place, eudemon);
    // The handle is kept so that `dropFigure` can still call off the appearance.
    this.mTimeOut = setTimeOut(appear, this, ZX_GLOBAL.EUDMEON_AWARD_TIME_OUT);
  }

  /**
   * Returns to the resting state: no timer, no wait, no model. It may be called when nothing is
   * pending, as happens before the first figure.
   */
  private dropFigure(): void {
    clearTimeOut(this.mTimeOut);
    this.mTimeOut = 0;
    this.mLoadEnd = true;
    UIEffect.DelModel(this.ui.card_role);
  }
}

registerWindow('WndEudemonsAward', WndEudemonsAward, parts, { need_black: true, opensByItself: true });
