import { KUANG_PRIVATE_GROUP, KUANG_PRIVATE_INDEX, s_ore_vein } from '#game/data/tables/s_ore_vein';
import { gPlatUserInfo } from '#game/model/PlatformUserInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Attr } from '#wire/Attr';
import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgT7VQ2';
import { WHOLE } from './veins';

/** The area and number of a position. Both are 0 if it is not in the table. */
export interface Place {
  readonly group: number;
  readonly pos: number;
}

type Occupant = ValueOf<typeof wire.OreVeinBattleInfo.body>[number];

/** The holder of a position. `idUser` is 0 if he has left it. */
export type OreVeinCaptureInfo = Readonly<Occupant & Place & { u8HpPercent: number; avatarUrl: string }>;
/** A position that a member of the player's guild holds. */
export type GuildOreVeinCaptureInfo = Readonly<ValueOf<typeof wire.GuildOreVeinCaptureInfo.body>[number] & Place>;
/** The player's own state. `u8ViePos`: the id of his position. `battleCD`: the time from which he may attack again. */
export type UserOreVeinInfo = Readonly<ValueOf<typeof wire.UserOreVeinInfo.body> & Place>;
export type PersonalOreVeinInfo = Readonly<ValueOf<typeof wire.PersonalOreVeinInfo.body>>;
/** A multiplier `nExtAdd` for the points in an area, which runs for a limited time. */
export type OreVeinRandAddInfo = Readonly<ValueOf<typeof wire.OreVeinRandAddInfo.body>[number]>;

export const PRIVATE_MINE: Place = { group: KUANG_PRIVATE_GROUP, pos: KUANG_PRIVATE_INDEX };

export const isSamePlace = (a: Place | undefined, b: Place): boolean => a?.group === b.group && a.pos === b.pos;

export function placeOf(idOreVein: number): Place {
  const row = s_ore_vein.Ins.Query(idOreVein);
  return { group: row?.Group ?? 0, pos: row?.Pos ?? 0 };
}

/** HP in percent, with at most two decimals. It is never less than 0.01. */
export const hpPercentOf = (curHp: number, totalHp: number): number =>
  totalHp ? Math.max(Math.floor((curHp * WHOLE) / totalHp), 1) / 100 : 100;

export const captureOf = (record: Occupant): OreVeinCaptureInfo => ({
  ...record,
  ...placeOf(record.sk_id),
  u8HpPercent: hpPercentOf(record.curHp, record.totalHp),
  avatarUrl: '',
});

/** For the private mine, the server sends only its end. The holder is the player, with his present data. */
export function SetMyPirvateData({ idOreVein, nEndTime }: PersonalOreVeinInfo): OreVeinCaptureInfo {
  const attributes = ZXComAttrMgr.Ins;
  return {
    ...PRIVATE_MINE,
    sk_id: idOreVein,
    nEndTime,
    curHp: 100,
    totalHp: 100,
    u8HpPercent: 100,
    idUser: attributes.Query(Attr.roleId, 0),
    szName: attributes.Query(Attr.roleName, ''),
    u32Lookface: attributes.Query(Attr.lookFace, 0),
    lev: attributes.Query(Attr.teamLevel, 0),
    vip: attributes.Query(Attr.vipLevel, 0),
    vipGrowth: attributes.Query(Attr.growthVipLevel, 0),
    i64BattlePower: attributes.Query(Attr.battlePower, 0),
    guildName: ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName ?? '',
    headFrame: ZXDecorateMgr.Ins.GetUsingDecorate(),
    nNameFrame: ZXDecorateMgr.Ins.GetUsingNameDecorate(),
    avatarUrl: (attributes.Query(Attr.platformAvatar, 0) && gPlatUserInfo.avatarUrl) || '',
  };
}
