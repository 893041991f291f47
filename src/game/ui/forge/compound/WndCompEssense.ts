/*
 * Supplies what the shared bench needs for refining: the pieces that qualify, how many are needed,
 * the star that comes out, the centre of the window and the request to the server. The choice
 * itself lives in the bench. Taps and OnBtnAuto fill it, PartUI_Centre draws the cost and the
 * result from it, OnBtnCompound sends its IDs, and OnSuccess empties it after the answer.
 */
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { neededText } from '#game/data/text/numberTexts';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { showImage } from '#game/ui/common/fill';
import { MainCommon } from '#game/ui/common/MainCommon';
import { SetCommonTextColor } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { EQUIP_POSITIONS, REFINING } from '../equipment/equipNumbers';
import type { EquipEntry } from '../equipment/pieces';
import { SetFakeStarEquip } from '../equipment/SetFakeStarEquip';
import { turnOfFive } from '../workbench/Workbench';
import { benchParts, EquipBench, TOO_FEW_CHOSEN } from './EquipBench';
import { refiningMaterials } from './materials';

const BENCH_IS_FULL = 30000062;
const TOO_FEW_OWNED = 550000448;
const TOO_FEW_DIAMONDS = 31000000052;

/** The mark of a camp that is still to be drawn. */
const ANY_CAMP = 'ywbg091_00_png';

/**
 * Read from the table at each use, so the shown price and the check before sending follow the same
 * value.
 */
const price = () => s_config.Ins.QueryVal('EQUIP_SUCCINCT_NEED_EMONEY_NUM');

/** The refining tab of the forge: five of the best compounded pieces and diamonds make a piece of god equipment. */
export class WndCompEssense extends EquipBench {
  static get Ins(): WndCompEssense {
    return singleton(this);
  }

  protected readonly fullTip = BENCH_IS_FULL;

  constructor() {
    super(Evt.equipRefiningAnswered);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndCompEssense);
  }

  CheckFlag(): boolean {
    return EQUIP_POSITIONS.some((position) => this.CheckFlag_Type(position));
  }

  /**
   * Counts pieces only. Diamonds are not looked at, so the dot can be on while OnBtnCompound still
   * refuses for lack of them.
   */
  CheckFlag_Type(position: number): boolean {
    return refiningMaterials(position).length >= REFINING.pieces;
  }

  /**
   * The window is a singleton, so without this reset the last position would survive until the
   * next opening.
   */
  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mEquipPos = 1;
  }

  protected get mNeedNum(): number {
    return REFINING.pieces;
  }

  protected get resultStar(): number {
    return REFINING.to;
  }

  protected materials(): EquipEntry[] {
    return refiningMaterials(this.mEquipPos);
  }

  protected hasDot(position: number): boolean {
    return this.CheckFlag_Type(position);
  }

  protected PartUI_Centre(): void {
    const { ui } = this;
    // The cost appears with the first chosen piece, the result further down only with a full set.
    // With four of five chosen, the player sees the price but no item.
    ui.g_cost.visible = this.mEquipSel.length > 0;
    ui.cost_money.text = neededText(price());
    SetCommonTextColor(ui.cost_money, MainCommon.CheckItemNum(Item.diamonds, price()));
    ui.item_center.visible = this.mEquipSel.length === REFINING.pieces;
    SetFakeStarEquip(ui.item_center, this.mEquipPos, REFINING.to);
    showImage(ui.item_center, 'head_class', ANY_CAMP);
  }

  protected OnBtnAuto(): void {
    const pieces = this.materials();
    if (pieces.length < REFINING.pieces) errorTip_strFormat(TOO_FEW_OWNED, REFINING.pieces);
    else {
      // Replaces whatever was chosen before. The list is sorted by refiningMaterials, so pieces
      // without a camp are used up first.
      this.bench.chosen = pieces.slice(0, REFINING.pieces);
      this.PartUI_Choice();
    }
  }

  protected OnBtnCompound(): void {
    if (this.mEquipSel.length < REFINING.pieces) errorTip_strGet(TOO_FEW_CHOSEN);
    else if (!MainCommon.CheckItemNum(Item.diamonds, price())) errorTip_strGet(TOO_FEW_DIAMONDS);
    else this.bench.send(Msgh5new.CreateEquipSuccinctReq(REFINING.pieces, this.bench.ids));
  }

  protected OnSuccess(): void {
    // Emptied before OnUpdateUI, so that the redraw starts from an empty bench.
    this.bench.chosen = [];
    // Only the last entry of the received items is celebrated. If there is none, slice gives an
    // empty list.
    this.celebrate(AMDynInfoMgr.Ins.GetItemArr().slice(-1), true, REFINING.to, turnOfFive);
    this.OnUpdateUI();
  }
}

registerWindow('WndCompEssense', WndCompEssense, benchParts);
