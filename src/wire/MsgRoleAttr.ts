/** Changes of attributes and of the bag. */
import { i32, i64, list, times, u8, u16, u32, u64 } from './layout';
import { messageType } from './message';

/**
 * Lays out the packets of message type 6005, which keep the attributes and the bag up to date.
 * Items, equipment, hearts and wicked equipment each have one record for a single addition and for
 * a list. The check packets send ids between a begin and an end.
 */
const { client, server } = messageType(6005);

export const CreateCheck = client(21);
/** `key` is a key of `RoleAttrMap`. */
export const OnAttr = server(6, { idRole: u64, value: u32, key: u8 });
/**
 * The values are signed here and unsigned in `OnAttr`: four bytes of 255 read as -1 in this list,
 * but as 4294967295 there.
 */
export const OnAttrList = server(7, { idRole: u64, changes: list(u8, { value: i32, key: u8 }) });
export const OnAttr64 = server(8, { value: i64, key: u8 });
export const item = { ID: u64, TypeID: u32, amount: i64, gainTime: i64 };
export const parseItemAdd = server(10, item);
export const parseItemDel = server(11, { ID: u64, TypeID: u32 });
export const parseItemUpdate = server(12, { ID: u64, attrType: u32, newValue: u64, TypeID: u32 });
export const equipment = { ID: i64, TypeID: u32, owner: i64, camp: u8 };
export const parseEquipAdd = server(15, equipment);
export const parseItemAddList = server(17, list(u32, item));
export const parseEquipAddList = server(18, list(u32, equipment));
export const AddUnStack = server(19, { itemType: u32, ID: i64 });
export const CheckItemBegin = server(20);
export const CheckItemInfo = server(22, list(u8, { ID: i64, TypeID: u32 }));
export const CheckItemEnd = server(23);
/**
 * The four attributes come first and the four values after them, not in pairs. Neither array has a
 * count.
 */
export const godWeaponHeart = { idCard: i64, nType: u32, idOwner: i64, AttrArr: times(4, u32), AttrValue: times(4, u32) };
export const parseUserGodWeaponHeartInfo = server(24, godWeaponHeart);
export const parseUserGodWeaponHeartList = server(25, list(u32, godWeaponHeart));
/** The individual values of a piece of wicked equipment, in the bag and on the market. */
export const wickedValues = {
  idSuit: u32,
  arrType: times(10, u16),
  arrVal: times(10, u16),
  idMagic1: u32,
  idMagic2: u32,
  idSkill1: u32,
  idSkill2: u32,
  realLevDecay: u32,
  realScore: u32,
};
/**
 * The place of the spread matters: `wickedValues` starts after `bind` and ends before
 * `expireTime`. A field added to that record shifts the rest here and wherever else it is used.
 */
export const wickedEquip = {
  idEquip: i64,
  itemType: u32,
  idOwner: i64,
  bind: u8,
  ...wickedValues,
  expireTime: u32,
  arrInscriptio: times(5, u32),
};

export const parseWickedEquipAdd = server(26, wickedEquip);
export const parseWickedEquipAddList = server(27, list(u32, wickedEquip));
