/*
 * Lists the free pieces that a hero can wear at a position and sends the request to wear one.
 * `Open` stores the hero, the position and a piece to leave out, and `OnUpdateUI` rebuilds the
 * list from these three, also when equipment changes. The rows call back into `Wear` and
 * `GetIDCard`.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { type EquipEntry, piecesFor } from './pieces';
import { WndEquipList_tbl } from './WndEquipList_tbl';

const TITLE = 10100033;
const NOTHING_FITS = 10100036;

const parts = { title: Label, DataList: rows(WndEquipList_tbl), tip_none: Group, tip_lbl: Label };

/** The free equipment that fits a position of a hero, the best first. */
export class WndEquipList extends UIBase<typeof parts> {
  static get Ins(): WndEquipList {
    return singleton(this);
  }

  private mIdCard = 0;
  private mPos = 0;
  /**
   * ID of a piece that the list leaves out; 0 if the caller names none.
   */
  private mExceptId = 0;
  private readonly mList = new ArrayCollection<EquipEntry>();
  private readonly guard = new RequestGuard(Evt.equipAnswered);

  Open(idCard: number, pos: number, exceptId = 0): void {
    this.mIdCard = idCard;
    this.mPos = pos;
    this.mExceptId = exceptId;
    UIMgr.Ins.OpenWindow(WND.WndEquipList);
  }

  GetIDCard(): number {
    return this.mIdCard;
  }

  /**
   * The request takes a list of pieces, here with a single one. Its answer event is also observed
   * in `OnInit`, so it rebuilds the list as well.
   */
  Wear(idPiece: number): void {
    this.guard.send(Msgh5new.CreateEquipSet(this.mIdCard, [idPiece]), this.thenClose());
  }

  override OnCreateWindow(): void {
    // The collection is bound once; later updates replace only its source.
    this.ui.DataList.dataProvider = this.mList;
  }

  override OnInit(): void {
    // A piece can be sold from its tip, and one that was given to a hero before this opening leaves the list late.
    for (const event of [Evt.equipmentChanged, Evt.equipAnswered]) this.AddObserver(event, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    ui.tip_lbl.text = strGet(NOTHING_FITS);
    this.mList.source = piecesFor(this.mIdCard, this.mPos).filter(({ IInfo }) => IInfo.ID !== this.mExceptId);
    // Row 0 holds the best piece, because the filter keeps the order in which `piecesFor` sorted
    // them.
    MoveListFocus(ui.DataList, 0, 0);
    // Has to follow the new source, or the notice would tell of the former list.
    visible(ui.tip_none, !this.mList.length);
  }

  ReloginClearData(): void {
    this.mIdCard = this.mPos = this.mExceptId = 0;
    this.mList.removeAll();
  }
}

registerWindow('WndEquipList', WndEquipList, parts, DIALOG);
