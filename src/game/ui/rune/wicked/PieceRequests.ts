import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { ItemBase } from '#game/data/ItemBase';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import type { WickedEquipInfo } from './WickedEquipInfo';
import { WickedEquipMgr } from './WickedEquipMgr';

const WILL_BE_BOUND = 320000658;
const CLAIM_FOR_FREE = 560015760;

export enum ClaimMode {
  free = 0,
  paid = 1,
}

/**
 * Requests about a piece of wicked equipment that several windows send: to wear it, and to claim it if it is time-limited. A window that
 * closes with the answer does so in `done`, because by then it may have been opened for another piece.
 */
export class PieceRequests {
  static get Ins(): PieceRequests {
    return singleton(this);
  }

  private readonly wearing = new RequestGuard(Evt.wickedEquipWornAnswered);
  /** No `ClaimGuard`: the player may pay for a piece, and the next one is then under his finger. */
  private readonly claiming = new RequestGuard(Evt.timeLimitedPieceAnswered);

  /** Wearing binds a piece to the player. If it is not bound yet, he is asked first. */
  wear({ idEquip, bind }: WickedEquipInfo, idCard: number, done: () => void): void {
    if (!WickedEquipMgr.Ins.CheckFree(idEquip)) return;
    const send = () => this.wearing.send(MsgT7VQ2.SetWickedEquip(idCard, true, [idEquip]), (ok) => ok && done());
    if (bind) send();
    else askThen(strGet(WILL_BE_BOUND), send);
  }

  takeOff({ idEquip, idOwner }: WickedEquipInfo, done: () => void): void {
    this.wearing.send(MsgT7VQ2.SetWickedEquip(idOwner, false, [idEquip]), (ok) => ok && done());
  }

  claimByPaying(idEquip: number, done?: () => void): void {
    const row = WickedEquipMgr.Ins.GetWEInfo(idEquip)?.row;
    if (row && MainCommon.CheckItemNum(Item.voidCoins, row.sk_unbinding_cost, true)) this.claim(idEquip, ClaimMode.paid, done);
  }

  claimForFree(idEquip: number, done?: () => void): void {
    const question = tmpConfirmInfo.get().SetBtnNum(2).SetContent(strFormat(CLAIM_FOR_FREE)).SetCheckType(ConfirmKey.freeTimeLimitedPiece);
    question.SetCbFunc(() => this.claim(idEquip, ClaimMode.free, done)).OpenWnd();
  }

  /** If the piece has expired meanwhile, nothing is sent. */
  private claim(idEquip: number, mode: ClaimMode, done?: () => void): void {
    const piece = WickedEquipMgr.Ins.GetWEInfo(idEquip);
    if (!piece || !WickedEquipMgr.Ins.GetHistoryAllEquipDic().has(idEquip)) return;
    this.claiming.send(MsgCommon.GetCanUnbindWickedEquipReq(idEquip, mode), (ok) => {
      if (ok) getWnd('WndFlyGetItem2').AddItem([new ItemBase(piece.itemType, 1, 0, idEquip)]);
      done?.();
    });
  }
}
