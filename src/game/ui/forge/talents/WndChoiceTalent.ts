import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { ALL_POSITIONS } from '#game/ui/rune/talents/PositionTabs';
import { hasMasterSkill, openTalentShop, positionOf } from '#game/ui/rune/talents/talentViews';
import { WND } from '#game/ui/windows';
import { candidatesFor, type MaterialDemand } from './materials';
import { pickerParts, TalentPicker } from './TalentPicker';

const FULL = 22000384;

/** A material slot, as the picker gets it: what it takes, the ids chosen for it, and the ids that may not be chosen. */
export interface MaterialChoice extends MaterialDemand {
  readonly list: readonly number[];
  readonly exList: readonly number[];
}

/** Picks the talents for one material slot of the upgrade tab. */
export class WndChoiceTalent extends TalentPicker {
  static get Ins(): WndChoiceTalent {
    return singleton(this);
  }

  protected readonly words = { title: 22000383, none: 22000386 };
  protected override readonly fullTip = FULL;
  private slot = 0;
  private choice: MaterialChoice = { lev: 0, num: 0, list: [], exList: [] };

  Open(slot: number, choice: MaterialChoice): void {
    this.slot = slot;
    this.choice = choice;
    this.mTab.pos = choice.pos ?? ALL_POSITIONS;
    this.mChoice = [...choice.list];
    UIMgr.Ins.OpenWindow(WND.WndChoiceTalent);
  }

  /** Talents of one type are all alike, so the slot fills itself if there are enough. */
  override OnInit(): void {
    const { tType, pos, num } = this.choice;
    const ids = this.candidates();
    visible(this.ui.gTab, !tType && !pos);
    if (tType && ids.length >= num) this.mChoice = [...new Set([...this.mChoice, ...ids])].slice(0, num);
  }

  ReloginClearData(): void {
    this.choice = { lev: 0, num: 0, list: [], exList: [] };
  }

  protected get limit(): number {
    return this.choice.num;
  }

  protected candidates(): number[] {
    return candidatesFor({ ...this.choice, pos: this.mTab.pos }, this.choice.exList)
      .sort(
        (a, b) => positionOf(a) - positionOf(b) || Number(hasMasterSkill(a.nType)) - Number(hasMasterSkill(b.nType)) || a.nType - b.nType,
      )
      .map(({ idTalent }) => idTalent);
  }

  protected OnConfirm(chosen: number[]): void {
    getWnd('WndCompTalentUp').SetMaterial(this.slot, chosen);
  }

  protected OnBtnGo(): void {
    openTalentShop();
    this.SimpleClose();
  }
}

registerWindow('WndChoiceTalent', WndChoiceTalent, pickerParts, DIALOG);
