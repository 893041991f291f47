import { singleton } from '#core/host/singleton';
import { s_user_lookface } from '#game/data/tables/s_user_lookface';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZXFlagBase } from '../ZXFlagBase';

/** The soul level at which a hero's head becomes available as a portrait. */
export const CARD_HEAD_ACTIVE_BREACH_LEV = 3;

/** Marks the heads that are new. It needs no updates: it tells its listeners as soon as a mark changes. */
export class UserLookfaceFlag extends ZXFlagBase {
  static get Ins(): UserLookfaceFlag {
    return singleton(this);
  }

  /** The card types with a mark. */
  private readonly _flag = new Set<number>();
  /** The hero whose soul breach may unlock his head; 0 for none. */
  private _lastIdCard = 0;

  get flagAll(): boolean {
    return this._flag.size > 0;
  }

  GetFlag(cardType: number): boolean {
    return this._flag.has(cardType);
  }

  SetFlag(cardType: number, on: boolean): void {
    if (on === this.GetFlag(cardType)) return;
    if (on) this._flag.add(cardType);
    else this._flag.delete(cardType);
    this.NotifyAllListneners();
  }

  CancelAllFlag(): void {
    if (!this.flagAll) return;
    this._flag.clear();
    this.NotifyAllListneners();
  }

  /** Called before a hero's soul breach is requested. */
  ToBreach(idCard: number): void {
    this._lastIdCard = 0;
    const card = ZxCardMgr.Ins.GetCInfo(idCard);
    const head = card && s_user_lookface.Ins.Query(card.idCardType);
    if (!card || !head || head.sk_group) return;
    const best = ZxCardMgr.Ins.GetCInfo_Best(card.idCardType);
    if (Math.max(card.nSoulLev, best?.nSoulLev ?? 0) < CARD_HEAD_ACTIVE_BREACH_LEV) this._lastIdCard = idCard;
  }

  /** Called when the request has been answered. */
  BreachRet(): void {
    const card = ZxCardMgr.Ins.GetCInfo(this._lastIdCard);
    this._lastIdCard = 0;
    if (card && card.nSoulLev >= CARD_HEAD_ACTIVE_BREACH_LEV) this.SetFlag(card.idCardType, true);
  }

  ReloginClearData(): void {
    this._flag.clear();
    this._lastIdCard = 0;
  }
}
