import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxGodWeaponHeartMgr } from '#game/ui/forge/hearts/ZxGodWeaponHeartMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { HBdropMgr } from '#game/ui/social/envelopes/HBdropMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgRoleAttr';
import { Message } from './Message';
import { RoleAttrMap } from './RoleAttrMap';
import { request } from './request';
import { on, pass, passEach, routes } from './routes';

/** Changes of the attributes and of the bag: message type 6005. */
export class MsgRoleAttr extends Message {
  static readonly CreateCheck = request(wire.CreateCheck);

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const GUILD_VALUES: readonly number[] = [
  Attr.guildSkill1,
  Attr.guildSkill2,
  Attr.guildSkill3,
  Attr.guildSkill4,
  Attr.guildContributionTotal,
];

const answers = routes(
  on(wire.OnAttr, ({ idRole, value, key }) => {
    if (isOwn(idRole)) OnAttr(key, value);
  }),
  on(wire.OnAttrList, ({ idRole, changes }) => {
    if (!isOwn(idRole)) return;
    for (const { key, value } of changes) update(key, value);
    Observer.dispatchEvent(Evt.roleAttrChanged);
  }),
  on(wire.OnAttr64, ({ value, key }) => update(key, value)),
  pass(wire.parseItemAdd, (buf) => ZXComAttrMgr.Ins.parseItemAdd(buf)),
  passEach(wire.parseItemAddList, (buf) => ZXComAttrMgr.Ins.parseItemAdd(buf)),
  passEach(wire.parseEquipAddList, (buf) => ZXComAttrMgr.Ins.parseEquipAdd(buf)),
  pass(wire.parseItemDel, (buf) => ZXComAttrMgr.Ins.parseItemDel(buf)),
  pass(wire.parseItemUpdate, (buf) => ZXComAttrMgr.Ins.parseItemUpdate(buf)),
  pass(wire.parseEquipAdd, (buf) => ZXComAttrMgr.Ins.parseEquipAdd(buf)),
  on(wire.AddUnStack, ({ itemType, ID }) => AMDynInfoMgr.Ins.AddUnStack(itemType, ID)),
  pass(wire.CheckItemBegin, () => ZXComAttrMgr.Ins.CheckItemBegin()),
  pass(wire.CheckItemInfo, (buf) => ZXComAttrMgr.Ins.CheckItemInfo(buf)),
  pass(wire.CheckItemEnd, () => ZXComAttrMgr.Ins.CheckItemEnd()),
  pass(wire.parseUserGodWeaponHeartInfo, (buf) => ZxGodWeaponHeartMgr.Ins.parseUserGodWeaponHeartInfo(buf, true)),
  pass(wire.parseUserGodWeaponHeartList, (buf) => ZxGodWeaponHeartMgr.Ins.parseUserGodWeaponHeartList(buf)),
  pass(wire.parseWickedEquipAdd, (buf) => WickedEquipMgr.Ins.parseEquipAdd(buf)),
  pass(wire.parseWickedEquipAddList, (buf) => WickedEquipMgr.Ins.parseEquipAddList(buf)),
);

const isOwn = (idRole: number): boolean => idRole === ZXComAttrMgr.Ins.Query(Attr.roleId, 0);

/** Stores one change and returns the attribute. An unknown key is only logged. */
function update(key: number, value: number): number | undefined {
  const attribute = RoleAttrMap[key];
  if (attribute === undefined) log.Alert(`nKey_${key} newVal_${value}`, true);
  else ZXComAttrMgr.Ins.Update(attribute, value, 1);
  return attribute;
}

/** Handles a single change. Some modules need to know about it before it is stored. */
function OnAttr(key: number, value: number): void {
  const attribute = RoleAttrMap[key];
  if (attribute === Attr.redEnvelopeOpensLeft) {
    const left = ZXComAttrMgr.Ins.Query(attribute, 0);
    if (left && value > left) {
      ZXComAttrMgr.Ins.Update(attribute, value, 1);
      HBdropMgr.Ins.NotifyAddNum();
    }
  }
  if (attribute !== undefined && GUILD_VALUES.includes(attribute)) ZXGuildMgr.Ins.UpdateSkill(attribute, value);
  if (attribute === Attr.lookFace) ZXComAttrMgr.Ins.QueryDataSet(0).set(attribute, value);
  if (update(key, value) !== undefined) Observer.dispatchEvent(Evt.roleAttrChanged, attribute);
}
