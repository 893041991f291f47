import { errorTip_strGet } from '#core/base/tips';
import { translated } from '#core/base/translated';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgVD } from '#game/msg/MsgVD';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wireCard from '#wire/MsgCard2';
import * as wire from '#wire/MsgVD';
import { BtlKind } from './BtlKind';
import type { BtlTypeBase } from './BtlTypeBase';
import { Slot } from './BtlTypeData';
import { BtlTypeMgr } from './BtlTypeMgr';
import { EndType } from './phases';

const NO_AWARD = 30010000;

/** What a fight against another player has changed. */
export class PKResultRet {
  /** The attacker's best rank, and the one that he has now, from 1. */
  nAtkerMaxPos = 0;
  nCurPos = 0;
  nAwardMoney = 0;
  bWin = false;
  nAwardPKPoint = 0;
  nAtkChgPos = 0;
  nToptenzType = 0;
  bExpired = 0;
  nErr = 0;
  nAwardEmoney = 0;
}

/** What the server answers about one battle's result. */
export class BtlTypeResItem {
  mItems: readonly ItemBase[] = [];
  mPkInfo?: PKResultRet;

  constructor(readonly mAwardId: number) {}
}

/**
 * Asks for the awards of battles. Answers name no battle, but they come in the order of the requests. So everything up to a closing answer
 * belongs to the oldest request, which that answer closes.
 */
export class BtlTypeResMgr {
  static get Ins(): BtlTypeResMgr {
    return singleton(this);
  }

  private pending: readonly BtlTypeResItem[] = [];
  /** Answered, and not yet taken by the result window. */
  private kept: readonly BtlTypeResItem[] = [];

  OnConnectClose(): void {
    this.pending = this.kept = [];
  }

  ReloginClearData(): void {
    this.OnConnectClose();
  }

  ReqRes(battle: BtlTypeBase): void {
    if (battle.Type === BtlKind.pk && battle.Data.GetData(Slot.target)) this.ReqPKRes(battle);
    this.ReqNormalRes(battle);
    this.pending = [...this.pending, new BtlTypeResItem(battle.Data.GetData(Slot.awardId) ?? 0)];
  }

  ReqPKRes({ Data }: BtlTypeBase): void {
    const [id, target, pos, type] = [Slot.serverId, Slot.target, Slot.pos, Slot.type].map((slot) => Number(Data.GetData(slot) ?? 0));
    MsgCard2.CreatePKResult(id, target, pos, Data.Info.Win, type).send();
  }

  ReqNormalRes(battle: BtlTypeBase): void {
    const id = battle.Data.GetData(Slot.awardId) ?? 0;
    log.Print(`get award: ${id}`);
    MsgVD.CreateBattleAwardReq(id, battle.GetPhaRes().GetEEndType()).send();
  }

  // ---- answers

  /** Keeps the items that were won. */
  OnAwardRet(items: readonly ItemBase[]): void {
    const [oldest] = this.pending;
    if (oldest) oldest.mItems = [...items];
  }

  OnPKResRetEnd(buf: InBuffer): void {
    const [oldest] = this.pending;
    if (!oldest) return;
    const { bWin, ...result } = readRecord(buf, wireCard.OnPKResRetEnd);
    oldest.mPkInfo = Object.assign(new PKResultRet(), result, { bWin: !!bWin });
    oldest.mPkInfo.nAtkerMaxPos++;
    oldest.mPkInfo.nCurPos++;
    Observer.dispatchEvent(Evt.pkResultArrived, oldest.mPkInfo.nErr);
  }

  /** Ends the answer to a request for an award. */
  OnAwardRetEnd(buf: InBuffer): void {
    const { suc, items } = readRecord(buf, wire.OnAwardRetEnd);
    if (items) this.OnAwardRet(items.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum)));
    if (!suc && SDKProxy.Ins.IsNoneSDK) log.Alert(translated('获取奖励失败'));
    const [answered, ...rest] = this.pending;
    this.pending = rest;
    const battle = answered && BtlTypeMgr.Ins.GetBtlByAwardId(answered.mAwardId);
    if (battle) {
      this.kept = [...this.kept, answered];
      if (!suc) {
        battle.GetPhaRes().SetEEndType(EndType.noAward);
        errorTip_strGet(NO_AWARD);
      }
      battle.GetPhaRes().Decide2Res();
    }
    Observer.dispatchEvent(Evt.battleAwardHandled, battle);
  }

  GetResByID(awardId: number): BtlTypeResItem | undefined {
    return this.kept.findLast((item) => item.mAwardId === awardId);
  }

  /** Returns the result and removes it. */
  DelResByID(awardId: number): BtlTypeResItem | undefined {
    const found = this.GetResByID(awardId);
    this.kept = this.kept.filter((item) => item !== found);
    return found;
  }
}
