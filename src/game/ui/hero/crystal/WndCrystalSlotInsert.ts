/*
 * Lets the player choose one hero for a given slot and asks the crystal to put him in.
 * `OpenWindow` keeps the slot, the rows report taps to `Choose`, and `OnBtnConfirm` joins hero and
 * slot into a request. Changing the camp draws the candidates anew. Hiding the window forgets
 * slot, choice and camp, so each opening starts empty.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { CampBar } from '../common/CampBar';
import type { CrystalSlotInfo } from './CrystalSlotInfo';
import { CRYSTAL_CAMPS, slotCandidates } from './crystalRules';
import { WndCrystalSlotInsertTbl } from './WndCrystalSlotInsertTbl';
import { ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

const SAME_HERO_AGAIN = 21999993;

const parts = { DataList: rows(WndCrystalSlotInsertTbl), g_none: Group, btnCamp: each(ToggleButton, 0, 6), btnConfirm: Button };

/**
 * Asked anew at each use, because the crystal's window replaces its array of guardians whenever it
 * draws its level part.
 */
const guardians = (): readonly number[] => getWnd('WndCrystalSlot').GetArrModel();

/** The player picks the hero for an empty slot of the crystal. */
export class WndCrystalSlotInsert extends UIBase<typeof parts> {
  static get Ins(): WndCrystalSlotInsert {
    return singleton(this);
  }

  /** The chosen hero; 0 while nobody is chosen. */
  mCardIdToInsert = 0;
  private mSlotInfo?: CrystalSlotInfo;
  private readonly mArrShow = new ArrayCollection<CardInfo>();
  private readonly camps = new CampBar(CRYSTAL_CAMPS, () => this.OnUpdateUI());

  OpenWindow(slot: CrystalSlotInfo): void {
    this.mSlotInfo = slot;
    UIMgr.Ins.OpenWindow(WND.WndCrystalSlotInsert);
  }

  /**
   * The id must be stored before the rows are updated, since they read it to draw their mark.
   * Going from hero 12 to hero 15 redraws both, so the old mark vanishes as the new one appears.
   * An id of 0 takes the choice back.
   */
  Choose(idCard: number): void {
    const changed = [this.mCardIdToInsert, idCard];
    this.mCardIdToInsert = idCard;
    for (const card of this.mArrShow.source) if (changed.includes(card.idCard)) this.mArrShow.itemUpdated(card);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.mArrShow;
    this.tap(ui.btnCamp, (n) => this.camps.choose(n));
    this.tap(ui.btnConfirm, () => this.OnBtnConfirm());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    this.camps.show(ui.btnCamp);
    this.mArrShow.source = slotCandidates(guardians(), this.camps.camp);
    MoveListFocus(ui.DataList, 0, 0);
    visible(ui.g_none, !this.mArrShow.length);
  }

  override OnHideWindow(): void {
    this.camps.index = this.mCardIdToInsert = 0;
    this.mSlotInfo = undefined;
    this.mArrShow.removeAll();
  }

  private OnBtnConfirm(): void {
    const card = ZxCardMgr.Ins.GetCInfo(this.mCardIdToInsert);
    const pos = this.mSlotInfo?.nSlotPos;
    // With nobody chosen, confirming just closes the window. Positions count from 1, so 0 can
    // stand for a missing slot here.
    if (!card || !pos) {
      this.SimpleClose();
      return;
    }
    // The window closes only if `OnCrystalSlotReq` returns a true value; otherwise it stays open
    // with the choice intact. Hero and position are captured beforehand, so the callback does not
    // depend on the window's fields.
    const putIn = () => ZxCrystalSlotMgr.Ins.OnCrystalSlotReq(card.idCard, pos, true) && this.SimpleClose();
    // Looks for a hero of the same card type who is already a guardian or in a slot. After
    // activation the list of guardians is empty, so the slots alone decide.
    const hasTwin = ZxCardMgr.Ins.QueryType(card.idCardType).some(
      ({ idCard }) => guardians().includes(idCard) || ZxCrystalSlotMgr.Ins.IsIntSlot(idCard),
    );
    // With such a hero present, the request waits for the player's consent: `putIn` is handed over
    // as the callback instead of being called.
    if (hasTwin) tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(SAME_HERO_AGAIN)).SetCostWarn(false).SetCbFunc(putIn).OpenWnd();
    else putIn();
  }
}

registerWindow('WndCrystalSlotInsert', WndCrystalSlotInsert, parts, DIALOG);
