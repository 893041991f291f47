import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CardParam } from '#game/ui/common/CardParam';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openSkillTip } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { byTheTables } from '../main/heroStats';
import { WndHeroMain } from '../main/WndHeroMain';
import { comparisonParts, powerText, showComparison } from './comparison';
import { showSkillChange, skillChangeParts } from './skillChange';
import { WndSkillUp_Show } from './WndSkillUp_Show';

const WHAT_A_BREAKTHROUGH_BRINGS = 6000000000131;
const LEVEL_UP_FAILED = 510000538;

const parts = {
  ...comparisonParts,
  ...skillChangeParts,
  Tip1: Label,
  g_skill: Group,
  newSkill: Group,
  /** The hero's power after the level-up, and before it. */
  power: each(Label, 0, 1),
  /** The costs: breakthrough stones, experience, gold. */
  g_item: each(Group, 0, 2),
  cost_num: each(Label, 0, 2),
  BtnOK1: Button,
};

/** Asks before a level-up that changes a skill or costs breakthrough stones, and then sends it. */
export class WndSkillUp_Conf extends UIBase<typeof parts> {
  static get Ins(): WndSkillUp_Conf {
    return singleton(this);
  }

  /** The skill that changes. The old id is 0 if the skill is new; both are 0 if no skill changes. */
  mOldSkillId = 0;
  mNewSkillId = 0;
  private readonly mCardNow = new CardParam();
  /** The number of levels whose costs are shown. The same number is requested. */
  private levels = 0;
  private readonly guard = new RequestGuard(Evt.cardLevelUpAnswered);

  Open(oldSkill: number, newSkill: number, card: CardParam): void {
    this.mOldSkillId = oldSkill;
    this.mNewSkillId = newSkill;
    this.mCardNow.get().CloneFrom(card);
    UIMgr.Ins.OpenWindow(WND.WndSkillUp_Conf);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    const showSkill = (id: number) => openSkillTip(id);
    this.tap(ui.BtnOK1, () => this.OnBtnOK());
    this.tap(ui.g_skillLeft, () => showSkill(this.mOldSkillId));
    this.tap(ui.g_skillRight, () => showSkill(this.mNewSkillId));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.Tip1.text = strGet(WHAT_A_BREAKTHROUGH_BRINGS);
    visible(ui.g_skill, !!showSkillChange(ui, this.mOldSkillId, this.mNewSkillId));
    visible(ui.newSkill, !this.mOldSkillId);

    const { mUpLev, mNeedBreach, mNeedExp, mNeedMoney } = WndHeroMain.Ins;
    this.levels = mUpLev;
    for (const [n, amount] of [mNeedBreach, mNeedExp, mNeedMoney].entries()) {
      visible(ui.g_item[n], amount > 0);
      ui.cost_num[n].text = MainCommon.MoneyFormateForHero(amount, 1);
    }

    const [before, after] = [byTheTables(this.mCardNow), byTheTables(this.mCardNow).SetAttr_NextLev(this.levels)];
    showComparison(ui, before, after);
    ui.power[1].text = powerText(before);
    ui.power[0].text = powerText(after);
  }

  override OnHideWindow(): void {
    WndHeroMain.Ins.LevUpEnd();
  }

  override OnNeverShown(): void {
    WndHeroMain.Ins.LevUpEnd();
  }

  ReloginClearData(): void {
    this.mOldSkillId = this.mNewSkillId = this.levels = 0;
    this.mCardNow.Reset();
  }

  private OnBtnOK(): void {
    const mCardOld = new CardParam().CloneFrom(this.mCardNow);
    this.guard.send(Msgh5new.CreateCardUpLev(mCardOld.idCard, this.levels), (ok) => {
      if (ok) WndSkillUp_Show.Ins.Open(mCardOld, new CardParam().SetCInfo(mCardOld.CInfo));
      else errorTip_strGet(LEVEL_UP_FAILED);
    });
  }
}

registerWindow('WndSkillUp_Conf', WndSkillUp_Conf, parts, DIALOG);
