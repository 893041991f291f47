/*
 * Supplies `CampSwitchWindow` with what is particular to equipment: the answer event, the piece
 * with its present camp, and the request for a new camp. Only the ID of the piece is stored here,
 * so `Open` has to set it before the other methods are of use.
 */
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Message } from '#game/msg/Message';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ItemParam } from '#game/ui/common/ItemParam';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { CampSwitchWindow, campSwitchParts } from '../campSpin/CampSwitchWindow';

/** Draws a new camp for a piece of god equipment. */
export class WndEquipSwitch extends CampSwitchWindow {
  static get Ins(): WndEquipSwitch {
    return singleton(this);
  }

  private mIdPiece = 0;

  constructor() {
    super(Evt.equipCampAnswered);
  }

  Open(param: ItemParam | undefined): void {
    if (!param) return;
    this.mIdPiece = param.ID;
    UIMgr.Ins.OpenWindow(WND.WndEquipSwitch);
  }

  ReloginClearData(): void {
    this.mIdPiece = 0;
  }

  /**
   * Queries the piece at each call instead of keeping it, so the camp is the present one.
   * Undefined if the query finds no piece.
   */
  protected subject(): { param: ItemParam; camp: number } | undefined {
    const piece = ZXComAttrMgr.Ins.QueryItem(this.mIdPiece);
    return piece && { param: new ItemParam().SetIInfo(piece), camp: piece.Camp };
  }

  protected request(): Message {
    return MsgT7VQ2.CreateUserRandEquipCampReq(this.mIdPiece);
  }
}

registerWindow('WndEquipSwitch', WndEquipSwitch, campSwitchParts, { skin: 'CampSwitchSkin', need_black: true, ani: true });
