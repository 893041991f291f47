import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { pickerParts, TalentPicker } from '#game/ui/forge/talents/TalentPicker';
import { getWnd } from '#game/ui/getWnd';

import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ALL_POSITIONS } from '../talents/PositionTabs';
import { positionOf, takeOff } from '../talents/talentViews';
import { meltableTalents, TALENTS_IN_A_MELTING } from './meltingRules';

const TAKE_OFF_FIRST = 420000264;
const FULL = 420000265;
const CHOOSE_FIVE = 420000272;

const TALENT_EVENTS = [
  Evt.talentPutOnAnswered,
  Evt.talentTakenOffAnswered,
  Evt.talentRaiseAnswered,
  Evt.cardTalentsChanged,
  Evt.talentSaleAnswered,
];

/** The player chooses the talents for a melting. His choice is kept even if he closes the window without the button. */
export class WndGuildMeltingSelect extends TalentPicker {
  static get Ins(): WndGuildMeltingSelect {
    return singleton(this);
  }

  protected readonly words = { title: 420000261, none: 420000262 };
  protected override readonly fullTip = FULL;

  Open(chosen: readonly number[]): void {
    this.mTab.pos = ALL_POSITIONS;
    this.mChoice = [...chosen];
    UIMgr.Ins.OpenWindow(WND.WndGuildMeltingSelect);
  }

  override OnInit(): void {
    for (const event of TALENT_EVENTS) this.AddObserver(event, this.OnUpdateUI);
  }

  override OnHideWindow(): void {
    this.OnConfirm(this.mChoice);
    super.OnHideWindow();
  }

  override OnSel(idTalent: number): void {
    const talent = ZxTalentMgr.Ins.GetUTInfo(idTalent);
    if (talent?.idOwner) askThen(strGet(TAKE_OFF_FIRST), () => takeOff(talent));
    else super.OnSel(idTalent);
  }

  protected get limit(): number {
    return TALENTS_IN_A_MELTING;
  }

  protected candidates(): number[] {
    return meltableTalents()
      .filter((talent) => this.mTab.passes(positionOf(talent)))
      .sort((a, b) => Number(!!a.idOwner) - Number(!!b.idOwner) || positionOf(a) - positionOf(b) || a.nType - b.nType)
      .map(({ idTalent }) => idTalent);
  }

  protected override mayConfirm(): boolean {
    const isComplete = this.mChoice.length >= this.limit;
    if (!isComplete) errorTip_strGet(CHOOSE_FIVE);
    return isComplete;
  }

  protected OnConfirm(chosen: number[]): void {
    getWnd('WndGuildMelting').SetSelList(chosen);
  }

  protected OnBtnGo(): void {
    ZXGoFuncMgr.Ins.OnGoFunc(Func.talentVows);
  }
}

registerWindow('WndGuildMeltingSelect', WndGuildMeltingSelect, pickerParts, { skin: 'ChoiceTalentSkin', need_black: true, ani: true });
