import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { HeroChooser } from '../choose/HeroChooser';
import { isInMainLineUp, SO_MANY_OF, soulMaterials } from './soulRules';
import { WndChoiceItem4Tbl } from './WndChoiceItem4Tbl';

const GIVE_UP_FIGHTER = 30000000283;

const parts = { DataList: rows(WndChoiceItem4Tbl), btnGo: Button };

export interface SoulCost {
  readonly cardType: number;
  readonly star: number;
  readonly needCardNum: number;
}

const NO_COST: SoulCost = { cardType: 0, star: 0, needCardNum: 0 };
const soulWindow = () => getWnd('WndHeroSoul');

/** The player chooses the heroes that are spent on a soul's next star. */
export class WndChoiceItem4 extends HeroChooser<typeof parts> {
  static get Ins(): WndChoiceItem4 {
    return singleton(this);
  }

  private cost = NO_COST;

  OpenWindow(cost: SoulCost | undefined): void {
    if (!cost) return;
    this.cost = cost;
    const chosen = soulWindow().SelectCardID.flatMap((id) => ZxCardMgr.Ins.GetCInfo(id) ?? []);
    this.mChoice = chosen.slice(0, cost.needCardNum);
    UIMgr.Ins.OpenWindow(WND.WndChoiceItem4);
  }

  GetList(cardType: number, star: number): CardInfo[] {
    return soulMaterials(cardType, star);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  override OnHideWindow(): void {
    this.cost = NO_COST;
    super.OnHideWindow();
  }

  protected get limit(): number {
    return this.cost.needCardNum;
  }

  protected candidates(): CardInfo[] {
    return this.GetList(this.cost.cardType, this.cost.star);
  }

  protected override choose(card: CardInfo): void {
    if (!isInMainLineUp(card.idCard)) super.choose(card);
    else
      tmpConfirmInfo
        .get()
        .SetBtnNum(2)
        .SetContent(strGet(GIVE_UP_FIGHTER))
        .SetCbFunc(() => super.choose(card))
        .OpenWnd();
  }

  protected override ratioText(): string {
    return strFormat(SO_MANY_OF, this.mChoice.length, this.limit);
  }

  protected OnConfirm(chosen: CardInfo[]): void {
    soulWindow().setSelectCardId(chosen.map(({ idCard }) => idCard));
  }

  private OnBtnGo(): void {
    for (const window of [this, getWnd('WndHeroSoulMain'), soulWindow()]) window.SimpleClose();
    getWnd('WndLotteryPreview2').OpenWindow();
  }
}

registerWindow('WndChoiceItem4', WndChoiceItem4, parts, DIALOG);
