/*
 * Lists the free runes so that the player can put one into a given slot of a given hero. Open
 * stores the hero and the slot, which the rows also read for their tips, and OnUpdateUI refills
 * the sorted list. A row's button calls Wear, which sends the request and closes the window
 * through CloseFor once it has succeeded. While the window is open, rune events refresh the list.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BagRuneSort } from '#game/flag/sort';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import type { RuneInfo } from '../runes/RuneInfo';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { WndRuneList_tbl } from './WndRuneList_tbl';

const TITLE = 10100034;
const NO_RUNES = 10100037;

const parts = { title: Label, tip_lbl: Label, tip_none: Group, list: rows(WndRuneList_tbl) };

/** Runes that no hero wears. The player chooses one for a hero's slot. */
export class WndRuneList extends UIBase<typeof parts> {
  static get Ins(): WndRuneList {
    return singleton(this);
  }

  CardID = 0;
  EquipPos = 0;
  private readonly mList = new ArrayCollection<RuneInfo>();
  private readonly wearing = new RequestGuard(Evt.runeWornAnswered);

  Open(idCard: number, pos: number): void {
    this.CardID = idCard;
    this.EquipPos = pos;
    UIMgr.Ins.OpenWindow(WND.WndRuneList);
  }

  Wear({ idRune }: RuneInfo): void {
    const { CardID, EquipPos } = this;
    // The hero and slot are copied before sending, so that CloseFor can compare those of the
    // request with those now on show. If the request fails, the window stays open for another
    // choice.
    this.wearing.send(MsgVD.CreateEquipRuneReq(idRune, CardID, EquipPos), (ok) => ok && this.CloseFor(CardID, EquipPos));
  }

  /** Called when this slot has got its rune. Meanwhile the list may have been opened for another one. */
  CloseFor(idCard: number, pos: number): void {
    if (idCard === this.CardID && pos === this.EquipPos) this.SimpleClose();
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
  }

  override OnInit(): void {
    this.AddObserver(Evt.runeCountChanged, this.OnCount);
    this.AddObserver(Evt.runeChanged, this.OnUpdateUI);
    // The list goes to the top here and not in OnUpdateUI, so that a refresh caused by a rune
    // event does not move the player away from the row he was looking at.
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    ui.tip_lbl.text = strGet(NO_RUNES);
    // Here sort reorders in place the very array that GetFreeRuneList returns.
    this.mList.source = ZXRuneMgr.Ins.GetFreeRuneList().sort(BagRuneSort);
    visible(ui.tip_none, !this.mList.length);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }

  ReloginClearData(): void {
    this.CardID = this.EquipPos = 0;
  }

  private OnCount({ data: change }: Heard<'runeCountChanged'>): void {
    // A change of 0 leaves the list as it is and needs no redraw.
    if (change) this.OnUpdateUI();
  }
}

registerWindow('WndRuneList', WndRuneList, parts, DIALOG);
