import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_soul } from '#game/data/tables/s_soul';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCommon';

export class UserSoulInfo {
  id = 0;
  /** The ancient rune that holds it; 0 for none. */
  idOwner = 0;
  Type = 0;
  star = 0;
}

/** The hero souls that the player has activated. */
export class ZXUserHeroSoulMgr {
  static get Ins(): ZXUserHeroSoulMgr {
    return singleton(this);
  }

  private readonly souls = new Map<number, UserSoulInfo>();

  /** Souls by type. */
  get UserSoulInfoList(): ReadonlyMap<number, UserSoulInfo> {
    return this.souls;
  }

  get Lenght(): number {
    return this.souls.size;
  }

  getSoul(type: number): UserSoulInfo | undefined {
    return this.souls.get(type);
  }

  getSoulByID(id: number): UserSoulInfo | undefined {
    return [...this.souls.values()].find((soul) => soul.id === id);
  }

  /** The star of a soul; 0 if it is not active. */
  GetHeroSoulStar(type: number): number {
    return this.getSoul(type)?.star ?? 0;
  }

  /** The first, second or third attribute of all souls together. */
  GetAttrSum(which: number): number {
    return [...this.souls.values()].reduce((sum, { Type, star }) => sum + s_soul.Ins.GetAttrVal(Type, star, which), 0);
  }

  parseUserSoulInfoList(buf: InBuffer): void {
    const records = readRecord(buf, wire.parseUserSoulInfoList);
    this.souls.clear();
    for (const record of records) this.souls.set(record.Type, Object.assign(new UserSoulInfo(), record));
  }

  parseAddUserSoulInfo(buf: InBuffer): void {
    const soul = this.parseUserSoulInfo(buf);
    const held = this.getSoul(soul.Type);
    if (held) {
      Object.assign(held, soul, { id: held.id });
      return;
    }
    this.souls.set(soul.Type, soul);
    Observer.dispatchEvent(Evt.soulTypeAdded, soul.Type);
  }

  parseUserSoulInfo(buf: InBuffer): UserSoulInfo {
    return Object.assign(new UserSoulInfo(), readRecord(buf, wire.parseAddUserSoulInfo));
  }

  ReloginClearData(): void {
    this.souls.clear();
  }
}
