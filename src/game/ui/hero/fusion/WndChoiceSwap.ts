/*
 * Lets the player pick heroes up to the number a cost asks for, and hands them to the temple on
 * confirmation. Open stores the cost, the earlier choice and the swapped hero before the window
 * opens, and the candidates and the limit are derived from these. A hero in a crystal slot takes a
 * detour: the player is asked first, then his release is requested, and he is selected only when
 * the slot change is reported.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { NeedCost } from '#game/data/bases/NeedCost';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { CardInfo } from '#game/model/CardInfo';
import type { Heard } from '#game/msg/EventData';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { HeroChooser } from '../choose/HeroChooser';
import { WndChoiceCard_tbl } from '../choose/WndChoiceCard_tbl';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { swapMaterials } from './swapKinds';
import { WndFusionTemple2 } from './WndFusionTemple2';

const ENOUGH_CHOSEN = 21999973;
const TITLE = 21999976;
const NOBODY_FITS = 21999977;
const LEAVE_CRYSTAL = 22000057;

const parts = { DataList: rows(WndChoiceCard_tbl), title: Label, lbl_none: Label, btnGo: Button };

/** The player chooses the heroes who pay for a swap in the fusion temple. */
export class WndChoiceSwap extends HeroChooser<typeof parts> {
  static get Ins(): WndChoiceSwap {
    return singleton(this);
  }

  protected override readonly fullTip = ENOUGH_CHOSEN;
  /**
   * Holds a cost of nothing until Open supplies the real one, so the limit is 0 until then.
   */
  private mCost: NeedCost = { type: 0, num: 0, star: 0 };
  private idSwapped = 0;
  /** The tapped hero, while he is being taken out of his crystal slot. */
  private mTmpCard?: CardInfo;

  Open(cost: NeedCost, chosen: readonly CardInfo[], idSwapped = 0): void {
    this.mCost = cost;
    // Copied, so that picks made here do not alter the caller's list before the player confirms.
    this.mChoice = [...chosen];
    this.idSwapped = idSwapped;
    UIMgr.Ins.OpenWindow(WND.WndChoiceSwap);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnGo, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.recruitment, [WND.WndChoiceSwap]));
  }

  override OnInit(): void {
    this.ui.title.text = strGet(TITLE);
    this.ui.lbl_none.text = strGet(NOBODY_FITS);
    this.AddObserver(Evt.crystalSlotChanged, this.OnCrystalSlot);
  }

  override OnHideWindow(): void {
    // Forgetting the waiting hero keeps a late slot event from selecting him after the window was
    // hidden.
    this.mTmpCard = undefined;
    this.idSwapped = 0;
    super.OnHideWindow();
  }

  protected get limit(): number {
    return this.mCost.num;
  }

  protected candidates(): CardInfo[] {
    // The swapped hero's id is passed along so that he is not offered as payment for his own swap.
    return swapMaterials(this.mCost, this.idSwapped);
  }

  protected override choose(card: CardInfo): void {
    const slot = ZxCrystalSlotMgr.Ins.GetCrystalSlotInfoByIdCard(card.idCard);
    if (!slot) super.choose(card);
    else
      askThen(strGet(LEAVE_CRYSTAL), () => {
        // Remembered before the request goes out, because OnCrystalSlot ignores any change for
        // which no hero is waiting.
        this.mTmpCard = card;
        ZxCrystalSlotMgr.Ins.OnCrystalSlotReq(card.idCard, slot.nSlotPos, false);
      });
  }

  protected OnConfirm(chosen: CardInfo[]): void {
    WndFusionTemple2.Ins.SetSwapList(chosen);
  }

  private OnCrystalSlot({ data: position }: Heard<'crystalSlotChanged'>): void {
    const card = this.mTmpCard;
    // Ignores events with a zero or absent position, and slot changes that this window did not ask
    // for.
    if (!position || !card) return;
    // Cleared before the selection, so one release selects the hero only once. He then goes
    // through the normal selection path instead of being added directly.
    this.mTmpCard = undefined;
    this.OnSel(card);
  }
}

registerWindow('WndChoiceSwap', WndChoiceSwap, parts, DIALOG);
