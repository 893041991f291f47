/*
 * Lets the player pick a gem from the bag for one position of a god weapon, filtered by type of
 * gem. `Open` stores position, weapon and type before the window opens, and `OnUpdateUI` draws
 * both lists from them. A tap on a type changes the filter and redraws; a tap on a gem sends the
 * request to set it and closes the window. Hiding resets the stored values.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { type GemRow, GemTypeTbl, GemWearTbl } from './gemRows';
import { bagGems } from './gemRules';

const TYPE_ROW_SIZE = 128;

const parts = { list_type: rows(GemTypeTbl), list_gem: rows(GemWearTbl), g_none: Group, btnClose1: Button };

/** The gems of the bag that fit one slot of a god weapon. */
export class WndGodWeaponGemChoose extends UIBase<typeof parts> {
  static get Ins(): WndGodWeaponGemChoose {
    return singleton(this);
  }

  private selpos = 1;
  /** The type of the god weapon. */
  private mitemtype = 0;
  private seltype = 0;
  private readonly types = new ArrayCollection<GemRow>();
  private readonly gems = new ArrayCollection<GemRow>();
  private readonly guard = new RequestGuard(Evt.gemSetAnswered);

  Open(position: number, godWeapon = 0, gemType = 0): void {
    const all = s_gem_suit.Ins.GetAllTypeList();
    this.selpos = position;
    this.mitemtype = godWeapon;
    // A `gemType` of 0 means no preference: the first type with a fitting gem in the bag is taken,
    // else the first type of the table, else 0. With types 1, 2 and 3 and fitting gems just of
    // type 2, the window opens on 2.
    this.seltype = gemType || (all.find((type) => bagGems(position, type).length) ?? all[0] ?? 0);
    UIMgr.Ins.OpenWindow(WND.WndGodWeaponGemChoose);
  }

  override OnCreateWindow(): void {
    this.ui.list_type.dataProvider = this.types;
    this.ui.list_gem.dataProvider = this.gems;
    this.tap(this.ui.btnClose1, () => this.SimpleClose());
  }

  override OnInit(): void {
    // Gems can enter or leave the bag while the window is open, so these events rebuild both lists
    // and the grey state of the types.
    for (const event of [Evt.gemSetAnswered, Evt.godWeaponsRead, Evt.bagRecordChanged]) this.AddObserver(event, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, selpos, seltype } = this;
    const all = s_gem_suit.Ins.GetAllTypeList();
    this.types.source = all.map((id) => ({
      id,
      isPicked: id === seltype,
      isGrey: !bagGems(selpos, id).length,
      // A grey type can still be tapped; its gem list is then empty and `g_none` appears.
      onTap: () => this.OnBtnType(id),
    }));
    // `indexOf` gives -1 for a type that is not in the table, so the focus is held at row 0 or
    // above.
    MoveListFocus(ui.list_type, Math.max(0, all.indexOf(seltype)), TYPE_ROW_SIZE);
    // `bagGems` reads 0 as any type, so a `seltype` of 0 lists all gems that fit the position.
    this.gems.source = bagGems(selpos, seltype).map(({ TypeID: id }) => ({ id, onTap: () => this.OnBtnSet(id) }));
    visible(ui.g_none, !this.gems.length);
  }

  override OnHideWindow(): void {
    this.selpos = 1;
    this.seltype = this.mitemtype = 0;
    this.types.removeAll();
    this.gems.removeAll();
  }

  private OnBtnType(gemType: number): void {
    // There is no early return for the same type, so tapping it again still moves the gem list
    // back to its first row. The move comes after the redraw because it has to act on the new
    // rows.
    this.seltype = gemType;
    this.OnUpdateUI();
    MoveListFocus(this.ui.list_gem, 0, 0);
  }

  private OnBtnSet(gem: number): void {
    // The position sent is read from the gem, not from `selpos`. The request is built before
    // `SimpleClose`, as hiding resets `mitemtype`, and the window stays open if the guard does not
    // send.
    if (this.guard.send(MsgCommon.CreateUserGodWeaponGemSetReq(this.mitemtype, s_gem_star.GetPos(gem), gem))) this.SimpleClose();
  }
}

registerWindow('WndGodWeaponGemChoose', WndGodWeaponGemChoose, parts, DIALOG);
