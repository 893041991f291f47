import { strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_eudemon_power_skill_evolution } from '#game/data/tables/s_eudemon_power_skill_evolution';
import { TimeLimitedGiftMgr } from '#game/ui/activity/offers/TimeLimitedGiftMgr';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { showSkillChange, skillChangeParts } from './skillChange';

const RAISED = 'ywwd089_1_png';
const UNLOCKED = 'ywwd089_2_png';
const TRANSFERRED = 'ywwd089_8_png';

const parts = {
  ...skillChangeParts,
  /** The animations for a new skill, and for a raised one. */
  sT0: TweenGroup,
  sT1: TweenGroup,
  g_all: Group,
  img_title: Image,
  img_skill1_eft: Image,
  pic_left: Image,
  pic_right: Image,
  skill_desc: Label,
};

/** The banner for a new or raised skill of a hero or eudemon. Call `SetSkill` before opening it. */
export class WndSkillUpUnlock extends UIBase<typeof parts> {
  static get Ins(): WndSkillUpUnlock {
    return singleton(this);
  }

  private mOldSkill = 0;
  private mNewSkill = 0;
  /** Set when an active skill was moved from one eudemon to another. */
  private mIsAct = false;
  /** The evolution of a power skill; 0 for none. It decides about the picture on both sides of the banner. */
  private mIsMag = 0;

  /** `oldSkill` is 0 if the skill is new. */
  SetSkill(oldSkill: number, newSkill: number, isTransfer = false, evolution = 0): void {
    this.mOldSkill = oldSkill;
    this.mNewSkill = newSkill;
    this.mIsAct = isTransfer;
    this.mIsMag = evolution;
  }

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndSkillUpUnlock);
  }

  override SimpleClose(): void {
    if (!this.curSkin) return;
    super.SimpleClose();
    TimeLimitedGiftMgr.Ins.OpenBreach();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_all, () => this.SimpleClose());
  }

  override OnInit(): void {
    this.RemoveTw();
    this.PlayUITween(this.mOldSkill ? this.ui.sT1 : this.ui.sT0, 0);
  }

  override OnUpdateUI(): void {
    const { ui, mOldSkill: old } = this;
    const skill = showSkillChange(ui, old, this.mNewSkill);
    visible(ui.img_skill1_eft, !old);
    ui.img_title.source = this.mIsAct ? TRANSFERRED : old ? RAISED : UNLOCKED;
    ui.pic_left.source = ui.pic_right.source = this.mIsMag ? s_eudemon_power_skill_evolution.Ins.QueryImg(this.mIsMag) : undefined;
    ui.skill_desc.textFlow = strHtmlParse(skill?.sk_real_desc ?? '');
  }

  override OnHideWindow(): void {
    this.SetSkill(0, 0);
  }

  ReloginClearData(): void {
    this.SetSkill(0, 0);
  }
}

registerWindow('WndSkillUpUnlock', WndSkillUpUnlock, parts, { need_black: true });
