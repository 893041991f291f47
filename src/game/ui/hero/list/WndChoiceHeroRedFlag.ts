import { strFormat } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { ChoiceWindow } from '../choose/ChoiceWindow';
import { type ItemCardTypeGroup, WndChoiceHeroRedFlagTbl } from './WndChoiceHeroRedFlagTbl';
import { heroesOfCrystal, isWatched, storeWatched } from './watchedHeroes';

const SO_MANY_OF = 10000081;

const parts = { DataList: rows(WndChoiceHeroRedFlagTbl) };

/** The player chooses the crystal positions whose heroes show red dots. Without a choice, the main formation shows them. */
export class WndChoiceHeroRedFlag extends ChoiceWindow<ItemCardTypeGroup, typeof parts> {
  static get Ins(): WndChoiceHeroRedFlag {
    return singleton(this);
  }

  private mArrCInfo: ItemCardTypeGroup[] = [];

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndChoiceHeroRedFlag);
  }

  /** Reads which heroes stand in the crystal. While the window is open its rows stay the same, as the player is choosing among them. */
  InitArrShow(): void {
    if (!this.curSkin) this.mArrCInfo = rowsOfCrystal();
  }

  IsInSel(position: number): boolean {
    return isWatched(position);
  }

  /** Whether the hero is watched and has a red dot, by the rows of the last `InitArrShow`. */
  GetSelIdCard(idCard: number): boolean {
    const row = this.mArrCInfo.find(({ c1 }) => c1.idCard === idCard);
    return !!row && this.IsInSel(row.index) && !!HeroFlag.Ins.GetCrtstalCardFlag(idCard);
  }

  override OnInit(): void {
    this.mArrCInfo = rowsOfCrystal();
    this.mChoice = this.mArrCInfo.filter(({ index }) => this.IsInSel(index));
  }

  override OnHideWindow(): void {
    this.mArrCInfo = [];
    super.OnHideWindow();
  }

  ReloginClearData(): void {
    this.mArrCInfo = [];
  }

  protected candidates(): readonly ItemCardTypeGroup[] {
    return this.mArrCInfo;
  }

  protected get limit(): number {
    return this.mArrCInfo.length;
  }

  protected override ratioText(): string {
    return strFormat(SO_MANY_OF, this.mChoice.length, this.limit);
  }

  protected OnConfirm(chosen: ItemCardTypeGroup[]): void {
    storeWatched(chosen.map(({ index }) => index));
    Observer.dispatchEvent(Evt.heroDotChoiceSaved);
    getWnd('WndHeroList').OnUpdateUI();
  }
}

function rowsOfCrystal(): ItemCardTypeGroup[] {
  return [...heroesOfCrystal()].flatMap(([index, idCard]) => {
    const c1 = ZxCardMgr.Ins.GetCInfo(idCard);
    return c1 ? [{ c1, index }] : [];
  });
}

registerWindow('WndChoiceHeroRedFlag', WndChoiceHeroRedFlag, parts, DIALOG);
