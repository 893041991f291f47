import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_skill } from '#game/data/tables/s_card_skill';
import { SKILL_LEV_EXTENDING_BASIC_NUM, s_skill } from '#game/data/tables/s_skill';
import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import { Guide2Manager } from '#game/guide/Guide2Manager';
import { getWnd } from '#game/ui/getWnd';
import { levelOf } from '#game/ui/hero/main/heroStats';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { GetFormCInfo } from '../lineUp/formCards';
import type { FormCard } from '../lineUp/modes';
import { showCardHead } from '../lineUp/places';

const parts = {
  mainCard: Component,
  comp_card: each(Component, 0, 1),
  /** The second partner, and the sign that joins him. */
  group1: UIComponent,
  group11: UIComponent,
  skillName: Label,
  skillDes: Label,
  /** The animation for a combination of two heroes, and that for three. */
  card: each(TweenGroup, 2, 3),
};

/** The skill of a combination has the same level as the first skill of its main hero. */
function skillStepOf(card: FormCard | undefined): number {
  const skills = card && s_card_skill.Ins.Query(card.idCardType, s_card_lev.Ins.QueryRank(levelOf(card)));
  return skills ? s_skill.getSkillLevel(skills.sk_skill1) : 1;
}

/** Announces that the heroes of a combination skill stand together. Several are shown one after the other. */
export class WndFormSkillComb extends UIBase<typeof parts> {
  static get Ins(): WndFormSkillComb {
    return singleton(this);
  }

  /** Skill types; the first one is on show. */
  private mShowData: number[] = [];
  private mPosObj: readonly number[] = [];
  private mTw?: TweenGroup;

  private get mTwPlay(): boolean {
    return !!this.mTw;
  }

  Open(skillType: number, posObj: readonly number[]): void {
    this.mPosObj = [...posObj];
    if (this.mShowData.push(skillType) === 1) UIMgr.Ins.OpenWindow(WND.WndFormSkillComb);
  }

  /** A running announcement can only be closed during the tutorial. */
  override SimpleClose(): void {
    if (!this.mTwPlay || Guide2Manager.Ins.IsGuide) super.SimpleClose();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    this.dropBroken();
    const row = s_skill_convert_show.Ins.Query(this.mShowData[0]);
    if (!row) {
      super.SimpleClose();
      return;
    }
    const placed = this.mPosObj.flatMap((id) => GetFormCInfo(id) ?? []);
    const cards = row.all_card.map((type) => placed.find((card) => card.idCardType === type));
    const { mForm } = getWnd('WndForm');
    for (const [i, head] of [ui.mainCard, ...ui.comp_card].entries()) visible(head, showCardHead(head, cards[i]?.idCard ?? 0, mForm));

    const skill = s_skill.Ins.Query(row.sk_comb_skill * SKILL_LEV_EXTENDING_BASIC_NUM + skillStepOf(cards[0]));
    ui.skillName.text = skill?.sk_name ?? '';
    ui.skillDes.text = skill?.sk_real_desc ?? '';

    const areThree = cards.length > 2;
    visible(ui.group1, areThree);
    visible(ui.group11, areThree);
    this.endTween();
    this.mTw = ui.card[areThree ? 3 : 2];
    this.mTw.addEventListener(Events.COMPLETE, this.OnTwComplete, this);
    this.PlayUITween(this.mTw, 0);
  }

  override OnHideWindow(): void {
    this.endTween();
    this.mShowData = [];
    this.mPosObj = [];
  }

  override OnNeverShown(): void {
    this.OnHideWindow();
  }

  /** The window may have come late. By then the player may have taken a hero out, put him back, or left the editor. */
  private dropBroken(): void {
    const complete = getWnd('WndForm').fields.flatMap((field) => field.completeCombinations);
    this.mShowData = [...new Set(this.mShowData)].filter((skillType) => complete.includes(skillType));
  }

  private OnTwComplete(): void {
    this.endTween();
    this.mShowData.shift();
    if (this.mShowData.length) this.OnUpdateUI();
  }

  private endTween(): void {
    this.mTw?.removeEventListener(Events.COMPLETE, this.OnTwComplete, this);
    this.mTw = undefined;
  }
}

registerWindow('WndFormSkillComb', WndFormSkillComb, parts, { need_black: true, opensByItself: true });
