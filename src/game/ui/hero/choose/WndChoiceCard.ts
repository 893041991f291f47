import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { NeedCost } from '#game/data/bases/NeedCost';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Func } from '#wire/Func';
import { ChoiceMode } from './ChoiceMode';
import { HeroChooser } from './HeroChooser';
import { heroesFor, isSpare, weakestFirst } from './heroCosts';
import { WndChoiceCard_tbl } from './WndChoiceCard_tbl';

const ENOUGH_CHOSEN = 320000505;

const parts = { DataList: rows(WndChoiceCard_tbl), btnGo: Button };

/** Ids of heroes, by the slot of the cost that they are chosen for. */
type Selections = Readonly<Record<number, readonly number[]>>;

/** The player chooses the heroes for one slot of a cost: of a clergy level, a totem's rank or a star. */
export class WndChoiceCard extends HeroChooser<typeof parts> {
  static get Ins(): WndChoiceCard {
    return singleton(this);
  }

  protected override readonly fullTip = ENOUGH_CHOSEN;
  private mCost: NeedCost = { type: 0, num: 0, star: 0 };
  private mSlot = 0;
  private mMode = ChoiceMode.clergy;
  private mCamp = 0;
  /** The ids of heroes that cannot be chosen: those in the other slots, and the one who is being raised. */
  private mExcluded: number[] = [];
  private onChosen?: (heroes: CardInfo[]) => void;

  /**
   * Clergy levels and totems receive the choice through their windows, a star-up through `onChosen`. A star-up also names the hero who is
   * being raised, in slot 0 of `selections`.
   */
  Open(cost: NeedCost, selections: Selections, slot: number, mode: ChoiceMode, camp = 0, onChosen?: (heroes: CardInfo[]) => void): void {
    Object.assign(this, { mCost: cost, mSlot: slot, mMode: mode, mCamp: camp, onChosen });
    this.mExcluded = Object.values({ ...selections, [slot]: [] }).flat();
    if (mode === ChoiceMode.clergy) this.mExcluded.push(getWnd('WndHeroMain').mCard.idCard);
    this.mChoice = (selections[slot] ?? []).flatMap((id) => ZxCardMgr.Ins.GetCInfo(id) ?? []);
    UIMgr.Ins.OpenWindow(WND.WndChoiceCard);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  override OnInit(): void {
    if (this.mMode === ChoiceMode.clergy) this.fill();
  }

  override OnHideWindow(): void {
    this.mExcluded = [];
    this.onChosen = undefined;
    super.OnHideWindow();
  }

  protected get limit(): number {
    return this.mCost.num;
  }

  protected candidates(): CardInfo[] {
    return heroesFor(this.mCost, this.mCamp, this.mExcluded).sort((a, b) => Number(isSpare(a)) - Number(isSpare(b)) || weakestFirst(a, b));
  }

  /** The hero who is being raised, in slot 0, stays in his formations. */
  protected override mustLeave(card: CardInfo): boolean {
    return this.mSlot !== 0 && super.mustLeave(card);
  }

  /** Chooses the missing heroes. Only if the spare ones do not suffice, the player is asked to take one out of his formations. */
  private fill(): void {
    const unchosen = this.candidates().filter((card) => !this.IsSel(card));
    const missing = this.limit - this.mChoice.length;
    if (unchosen.length < missing) return;
    const spare = unchosen.filter(isSpare).slice(0, missing);
    const next = spare.length < missing ? unchosen.filter((card) => !isSpare(card)).slice(0, 1) : [];
    for (const card of [...spare, ...next]) this.OnSel(card);
  }

  protected OnConfirm(chosen: CardInfo[]): void {
    const ids = chosen.map(({ idCard }) => idCard);
    if (this.mMode === ChoiceMode.clergy) getWnd('WndHeroMain').SetClergySel(this.mSlot, ids);
    else if (this.mMode === ChoiceMode.totem) getWnd('WndHeroList').OnSelTotem(this.mSlot, ids);
    else this.onChosen?.(chosen);
  }

  /** Placeholders are found in the holy land, heroes in the recruitment hall. */
  private OnBtnGo(): void {
    if (ZX_GLOBAL.NO_CARD_IMG_SHOW.includes(this.mCost.type)) ZXGoFuncMgr.Ins.OnGoFunc(Func.holyLand);
    else ZXGoFuncMgr.Ins.OnGoFunc(Func.recruitment, [WND.WndChoiceCard]);
  }
}

registerWindow('WndChoiceCard', WndChoiceCard, parts, DIALOG);
