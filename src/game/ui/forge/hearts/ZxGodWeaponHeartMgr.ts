import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ItemAttr, ZXItemInfo } from '#game/model/ZXItemInfo';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgRoleAttr';

export const GOD_WEAPON_HEART_ATTR_NUM = 4;

/** `idCard` is the heart's own id; `idOwner` is the type of the god weapon that holds it, or 0. */
export type UserGodWeaponHeartInfo = RecordOf<typeof wire.godWeaponHeart>;

/** The player's hearts of god weapons, free or set. Each is a thing in the bag too. */
export class ZxGodWeaponHeartMgr {
  static get Ins(): ZxGodWeaponHeartMgr {
    return singleton(this);
  }

  private readonly hearts = new Map<number, UserGodWeaponHeartInfo>();

  QueryGodWeaponHeart(id: number): UserGodWeaponHeartInfo | undefined {
    return this.hearts.get(id);
  }

  QueryAllGWInfo(): ReadonlyMap<number, UserGodWeaponHeartInfo> {
    return this.hearts;
  }

  GetObj(): ReadonlyMap<number, UserGodWeaponHeartInfo> {
    return this.hearts;
  }

  GetAllArr(): UserGodWeaponHeartInfo[] {
    return [...this.hearts.values()];
  }

  GetNoOwnerAllArr(): UserGodWeaponHeartInfo[] {
    return this.GetAllArr().filter(({ idOwner }) => !idOwner);
  }

  parseUserGodWeaponHeartInfo(buf: InBuffer, notify = false): void {
    this.store(readRecord(buf, wire.godWeaponHeart));
    if (notify) Observer.dispatchEvent(Evt.weaponHeartsChanged);
  }

  parseUserGodWeaponHeartList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseUserGodWeaponHeartList)) this.store(record);
    Observer.dispatchEvent(Evt.weaponHeartsChanged);
  }

  DeleteHeart(id: number): void {
    this.hearts.delete(id);
    Observer.dispatchEvent(Evt.weaponHeartsChanged);
  }

  ReloginClearData(): void {
    this.hearts.clear();
  }

  private store(record: UserGodWeaponHeartInfo): void {
    const { idCard: id, nType, idOwner } = record;
    const known = this.hearts.get(id);
    // A composed heart comes back under another item type.
    if (known) ZXComAttrMgr.Ins.Bag.Remove(id, known.nType);
    this.hearts.set(id, Object.assign(known ?? {}, record));
    ZXComAttrMgr.Ins.Bag.Put(new ZXItemInfo(id, nType).SetAttr(ItemAttr.amount, 1).SetAttr(ItemAttr.owner, idOwner));
    AMDynInfoMgr.Ins.AddUnStack(nType, id);
    ZXComAttrMgr.Ins.OnItemNumChged(nType);
  }
}
