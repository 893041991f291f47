import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { takeAnswer } from '#game/msg/refusals';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';

/** `WearGemArr` has the gems of slots 1 to 6; 0 stands for no wearer, no gem, no heart. */
export type UserGodWeaponInfo = ValueOf<typeof wire.parseUserGodWeaponList.body>[number];

/** The god weapons that the player has activated, by their types. */
export class ZXGodWeaponMgr {
  static get Ins(): ZXGodWeaponMgr {
    return singleton(this);
  }

  private readonly weapons = new Map<number, UserGodWeaponInfo>();

  QueryGodWeapon(type: number): UserGodWeaponInfo | undefined {
    return this.weapons.get(type);
  }

  QueryAllGWInfo(): ReadonlyMap<number, UserGodWeaponInfo> {
    return this.weapons;
  }

  GetObj(): ReadonlyMap<number, UserGodWeaponInfo> {
    return this.weapons;
  }

  GetGodWeaponByCard(idCard: number): UserGodWeaponInfo | undefined {
    return [...this.weapons.values()].find(({ idWearCard }) => !!idCard && idWearCard === idCard);
  }

  /** Whether every weapon of a group is activated; a group without weapons is complete. */
  CheckGroup(group: number): boolean {
    return (s_god_weapon.Ins.QueryGroup(group) ?? []).every((type) => this.weapons.has(type));
  }

  parseUserGodWeaponList(buf: InBuffer): void {
    const types = readRecord(buf, wire.parseUserGodWeaponList).map((record) => this.parseUserGodWeaponInfo(record));
    takeAnswer(types, () => Observer.dispatchEvent(Evt.godWeaponsRead, types), !types.length);
  }

  ReloginClearData(): void {
    this.weapons.clear();
  }

  /** Changes the record in place, so that whoever holds it sees the new values. */
  private parseUserGodWeaponInfo(record: UserGodWeaponInfo): number {
    this.weapons.set(record.nType, Object.assign(this.weapons.get(record.nType) ?? {}, record));
    return record.nType;
  }
}
