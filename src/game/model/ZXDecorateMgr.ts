import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_decorate } from '#game/data/tables/s_decorate';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgKVRE';

/** A decoration that the player owns; `idEquipRole` is the role that wears it, 0 for none. */
export type UserDecorateInfo = RecordOf<typeof wire.decoration>;

export const DecorateKind = { none: 0, headFrame: 1, nameFrame: 2, lookFace: 3, chatBubble: 4 } as const;

export enum DecorateState {
  none = 0,
  /** The item that unlocks it is in the bag. */
  unlockable = 1,
  owned = 2,
  worn = 3,
}

/** Frames, head pictures and chat bubbles. The player can wear one of each kind. */
export class ZXDecorateMgr {
  static get Ins(): ZXDecorateMgr {
    return singleton(this);
  }

  /** The decorations stay valid for the same account. For another one they are removed when somebody asks for them. */
  static readonly keptAtRelogin = ['held', 'owner'];

  private readonly held = new Map<number, UserDecorateInfo>();
  /** The account to which the decorations belong. */
  private owner = '';

  /** The decorations. They are removed first if the account or the server has changed. */
  private get mUDInfoObj(): Map<number, UserDecorateInfo> {
    const { UID, SELSVRID } = ZXAccMgr.Ins;
    const owner = `${UID}@${SELSVRID}`;
    if (UID && owner !== this.owner) {
      this.held.clear();
      this.owner = owner;
    }
    return this.held;
  }

  GetUDInfo(id: number): UserDecorateInfo | undefined {
    return this.mUDInfoObj.get(id);
  }

  GetAllUDInfo(): ReadonlyMap<number, UserDecorateInfo> {
    return this.mUDInfoObj;
  }

  GetUDInfoState(id: number): DecorateState {
    const info = this.GetUDInfo(id);
    if (info) return info.idEquipRole ? DecorateState.worn : DecorateState.owned;
    return amountHeld(id) >= 1 ? DecorateState.unlockable : DecorateState.none;
  }

  /** One of `DecorateKind`. */
  QueryTypeById(id: number): number {
    return s_decorate.Ins.Query(id)?.sk_equip_type ?? DecorateKind.none;
  }

  GetUsingDecorate(): number {
    return this.worn(DecorateKind.headFrame);
  }
  GetUsingNameDecorate(): number {
    return this.worn(DecorateKind.nameFrame);
  }
  GetUsingLookFaceDecorate(): number {
    return this.worn(DecorateKind.lookFace);
  }
  GetUsingChatBubble(): number {
    return this.worn(DecorateKind.chatBubble);
  }

  /** While the server replaces a decoration, two are worn for a moment. Then the one with the lower id counts. */
  private worn(kind: number): number {
    let lowest = 0;
    for (const [id, { idEquipRole }] of this.mUDInfoObj)
      if (idEquipRole && (!lowest || id < lowest) && this.QueryTypeById(id) === kind) lowest = id;
    return lowest;
  }

  parseAddUserDecorate(buf: InBuffer): void {
    this.add(readRecord(buf, wire.parseAddUserDecorate));
  }

  parseUserDecorateList(buf: InBuffer): void {
    for (const info of readRecord(buf, wire.parseUserDecorateList)) this.add(info);
    Observer.dispatchEvent(Evt.decorationsArrived);
  }

  /** Changes the known record itself, so that everybody who holds it sees the new values. */
  private add(info: UserDecorateInfo): void {
    const known = this.GetUDInfo(info.nDecorateType);
    if (known) Object.assign(known, info);
    else this.mUDInfoObj.set(info.nDecorateType, info);
  }
}
