import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { NeedCost } from '#game/data/bases/NeedCost';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { CardInfo } from '#game/model/CardInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Func } from '#wire/Func';
import { HeroChoiceTbl } from './HeroChoiceTbl';
import { HeroChooser } from './HeroChooser';
import { fitsCost, GetAccessibleCard, type HeroSelection, isSpare, weakestFirst } from './heroCosts';

const ENOUGH_CHOSEN = 21999973;

const parts = { DataList: rows(HeroChoiceTbl), btnGo: Button };

/** One slot of a star-up, among the others. */
export interface MaterialRequest {
  readonly cost: NeedCost;
  readonly slot: number;
  /** Of all slots; the hero himself is in slot 0. */
  readonly selection: Readonly<HeroSelection>;
  readonly camp: number;
  readonly onChosen: (heroes: CardInfo[]) => void;
}

/** The player chooses the heroes for one slot of a star-up. */
export class WndChoiceItem extends HeroChooser<typeof parts> {
  static get Ins(): WndChoiceItem {
    return singleton(this);
  }

  protected override readonly fullTip = ENOUGH_CHOSEN;
  private mRequest?: MaterialRequest;

  Open(request: MaterialRequest): void {
    this.mRequest = request;
    this.mChoice = [...(request.selection[request.slot] ?? [])];
    UIMgr.Ins.OpenWindow(WND.WndChoiceItem);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnGo, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.recruitment, [WND.WndChoiceItem, WND.WndHeroMain]));
  }

  override OnHideWindow(): void {
    this.mRequest = undefined;
    super.OnHideWindow();
  }

  protected get limit(): number {
    return this.mRequest?.cost.num ?? 0;
  }

  /** Those that are easiest to spare come first. */
  protected candidates(): CardInfo[] {
    if (!this.mRequest) return [];
    const { cost, slot, selection, camp } = this.mRequest;
    const fitting = GetAccessibleCard({ ...selection, [slot]: [] }).filter((card) => fitsCost(card, cost, camp));
    return fitting.sort((a, b) => Number(isSpare(b)) - Number(isSpare(a)) || weakestFirst(a, b));
  }

  protected OnConfirm(chosen: CardInfo[]): void {
    this.mRequest?.onChosen(chosen);
  }
}

registerWindow('WndChoiceItem', WndChoiceItem, parts, { skin: 'ChoiceHeroSkin', need_black: true, ani: true });
