/*
 * Lists, step by step, the skills that god kings of one camp bring, and highlights the step that
 * the line-up has reached. Open() reduces the line-up to a camp and a count before the window
 * opens, so nothing of the line-up itself is kept. OnUpdateUI() then walks through the five steps,
 * hides those without a table row and leaves the others to showStep().
 */
import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_godking_skill } from '#game/data/tables/s_godking_skill';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { type CardTypes, godKingsOf } from './campBonds';

/** The text ids with the names of the camps 1 to 6 follow this one. */
const STEP_TITLE = 10100508;
const WITH_COOLDOWN = 510000700;
const CAST_ONCE = 510000701;

const REACHED = { title: 0x4efd00, desc: 0xfff195 };
const NOT_REACHED = { title: 0xfb4230, desc: 0xbcb89e };

const steps = <T extends object>(cls: new () => T) => each(cls, 1, 5);
const parts = {
  imgCamp: Image,
  campName: Label,
  gSkill: steps(UIComponent),
  desc: steps(Label),
  skillName: steps(Label),
  skillDesc: steps(Label),
  lbl_cd: steps(Label),
};

/** The skills that one to five god kings of the same camp bring. */
export class WndTipsGaySkill extends UIBase<typeof parts> {
  static get Ins(): WndTipsGaySkill {
    return singleton(this);
  }

  private subCamp = 0;
  /**
   * The number of god kings of subCamp; 0 matches no step, since steps begin at 1.
   */
  private reached = 0;

  Open(subCamp: number, cardTypes: CardTypes): void {
    this.subCamp = subCamp;
    this.reached = godKingsOf(cardTypes, subCamp).length;
    UIMgr.Ins.OpenWindow(WND.WndTipsGaySkill);
  }

  /** Shows the skills without saying which of them are reached. */
  OpenPre(subCamp: number): void {
    // An empty line-up has no god kings, so reached becomes 0 and every step gets the colours of
    // NOT_REACHED.
    this.Open(subCamp, {});
  }

  override OnUpdateUI(): void {
    const { ui, subCamp } = this;
    ui.imgCamp.source = `ywbg091_8_${subCamp}_png`;
    // Camp 2 gives the id 10100510. This has to run before the loop, because showStep() reads the
    // camp name back from the label.
    ui.campName.text = strGet(STEP_TITLE + subCamp);
    for (const [step, group] of ui.gSkill.entries()) {
      const row = s_godking_skill.Ins.Query(subCamp, step);
      visible(group, !!row);
      if (row) this.showStep(step, s_skill.Ins.Query(row.sk_skill1));
    }
  }

  ReloginClearData(): void {
    this.subCamp = this.reached = 0;
  }

  private showStep(step: number, skill: s_skill_item | undefined): void {
    const { ui } = this;
    // Only the step equal to the count is highlighted: with three god kings that is step 3, while
    // 1 and 2 look like 4 and 5.
    const colours = step === this.reached ? REACHED : NOT_REACHED;
    // Here the base id itself is the format, filled with the step and the camp name. The title is
    // set before the check below, so a step whose skill is not found still has one.
    Object.assign(ui.desc[step], { text: strFormat(STEP_TITLE, step, ui.campName.text), textColor: colours.title });
    if (!skill) return;
    ui.skillName[step].text = skill.sk_name;
    Object.assign(ui.skillDesc[step], { text: skill.sk_real_desc, textColor: colours.desc });
    // A cooldown of 0 selects the text without a repeat. Both numbers are shown one higher than in
    // the table: sk_cd 3 and sk_pre_cd 0 appear as 4 and 1.
    ui.lbl_cd[step].textFlow = skill.sk_cd
      ? strHtmlFormateParse(WITH_COOLDOWN, skill.sk_cd + 1, skill.sk_pre_cd + 1)
      : strHtmlFormateParse(CAST_ONCE, skill.sk_pre_cd + 1);
  }
}

registerWindow('WndTipsGaySkill', WndTipsGaySkill, parts, DIALOG);
