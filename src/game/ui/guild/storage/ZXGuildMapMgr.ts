/*
 * Keeps the state of the guild map and works out which boss boxes the player can still take.
 * `SetMapInfo` supplies the chapter being fought and the HP of its bosses, while `parseMapInfo`
 * brings the taken boxes, the best damage and the highest gift chapter. The public box queries, by
 * map, by chapter or over the table, end in `hasBox`, which joins both sources. Until the map info
 * is set they answer false.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_guild_map, type s_guild_map_item } from '#game/data/tables/s_guild_map';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetGuildMapFloor } from '#game/ui/common/helpers';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgGuild';
import { BOSS_SLOTS, type GuildMapInfo } from './GuildMapInfo';

export type GuildMapGiftRecord = ValueOf<typeof wire.parseMapGiftRecord.body>;
/** The manager never looks into these entries. */
export type GuildMapGiftLog = object;

const MAPS_A_TYPE = 100_000;
const BITS_A_WORD = 32;

/** The guild map: chapters of four bosses, and the boxes that the fallen ones leave. */
export class ZXGuildMapMgr {
  static get Ins(): ZXGuildMapMgr {
    return singleton(this);
  }

  private m_MapInfo?: GuildMapInfo;
  private readonly m_GiftLog = new Map<number, GuildMapGiftLog[]>();
  private readonly _map_gift_record = new Map<number, GuildMapGiftRecord>();
  /** A bit for each map whose box the player has taken. */
  private _map_user_info: readonly number[] = [];
  private _map_user_max_dmg: readonly number[] = [];
  private _map_max_gift_section = 0;

  SetMapInfo(info: GuildMapInfo | undefined): void {
    this.m_MapInfo = info;
  }

  GetMapInfo(): GuildMapInfo | undefined {
    return this.m_MapInfo;
  }

  SetResetType(kind: number): void {
    if (this.m_MapInfo) this.m_MapInfo.ResetType = kind;
  }

  AddGiftLog(key: number, entry: GuildMapGiftLog | undefined): void {
    // Builds a new array instead of adding to the old one, so a list handed out earlier by
    // `GetGiftLogList` doesn't change.
    if (entry) this.m_GiftLog.set(key, [...(this.m_GiftLog.get(key) ?? []), entry]);
  }

  GetGiftLogList(key: number): readonly GuildMapGiftLog[] | undefined {
    return this.m_GiftLog.get(key);
  }

  ClearGiftLog(key: number): void {
    this.m_GiftLog.delete(key);
  }

  ClearGiftLogList(): void {
    this.m_GiftLog.clear();
  }

  GetMapGiftRecord(mapId: number): GuildMapGiftRecord | undefined {
    return this._map_gift_record.get(mapId);
  }

  ClearMapGiftRecord(): void {
    this._map_gift_record.clear();
  }

  GetUserMaxDmg(slot: number): number {
    // Slots count from 1 and the array from 0. A slot without an entry gives 0.
    return this._map_user_max_dmg[slot - 1] ?? 0;
  }

  GetMaxGiftSection(): number {
    return this._map_max_gift_section;
  }

  /** Each word has a bit for 32 maps. Maps beyond the last word are looked up in the first. */
  CheckMapBoxGiftHasGet(mapId: number): boolean {
    // Map 300045 becomes 45, which is bit 13 of word 1. The unsigned shift also makes bit 31
    // readable as a plain 0 or 1. With no words loaded, the box counts as not taken.
    const n = mapId % MAPS_A_TYPE;
    const word = this._map_user_info[Math.floor(n / BITS_A_WORD)] ?? this._map_user_info[0] ?? 0;
    return ((word >>> (n % BITS_A_WORD)) & 1) === 1;
  }

  HasMapBoxGiftGetByMapid(mapId: number): boolean {
    const firstMap = GetGuildMapFloor(mapId);
    // The distance from the chapter's first map gives the slot: if that map is 100005, map 100007
    // is slot 3.
    return this.hasBox(s_guild_map.Ins.QueryByIdMap(firstMap), mapId - firstMap + 1);
  }

  HasMapBoxGiftGetByChapter(chapter: number): boolean {
    return BOSS_SLOTS.some((slot) => this.hasBox(s_guild_map.Ins.Query(chapter), slot));
  }

  HasAnyMapBoxGiftGet(): boolean {
    const info = this.m_MapInfo;
    if (!info) return false;
    // After a reset the search starts at the chapter that was reset to, and otherwise at the
    // current one. Boxes of earlier chapters are left out here, though `HasMapBoxGiftGetByChapter`
    // can still report them.
    const first = info.resetChapter || info.curChapter;
    return Object.values(s_guild_map.Ins.QueryAll()).some(
      (row) => !!row && row.sk_id >= first && this.HasMapBoxGiftGetByChapter(row.sk_id),
    );
  }

  parseMapGiftRecord(buf: InBuffer): void {
    const record = readRecord(buf, wire.parseMapGiftRecord);
    // Map id 0 marks a record without a map; it is dropped without an event.
    if (!record.nMapId) return;
    this._map_gift_record.set(record.nMapId, record);
    Observer.dispatchEvent(Evt.guildMapGiftArrived, record.nMapId);
  }

  parseMapInfo(buf: InBuffer): void {
    const { boxFlag, maxDmg, maxGiftSection } = readRecord(buf, wire.parseMapInfo);
    this._map_user_info = boxFlag;
    this._map_user_max_dmg = maxDmg;
    this._map_max_gift_section = maxGiftSection;
    Observer.dispatchEvent(Evt.guildMapRecordArrived);
  }

  ReloginClearData(): void {
    this.m_MapInfo = undefined;
    this.ClearGiftLogList();
    this.ClearMapGiftRecord();
    this._map_user_info = [];
    this._map_user_max_dmg = [];
    this._map_max_gift_section = 0;
  }

  /** Whether the boss of a slot has fallen, and his box is neither taken nor too old. */
  private hasBox(chapter: s_guild_map_item | undefined, slot: number): boolean {
    const info = this.m_MapInfo;
    if (!info || !chapter) return false;
    // With chapter 5 being fought, the bosses of chapter 4 count as fallen, those of chapter 5 do
    // at 0 HP, and those of chapter 6 don't. `GetHp` also gives 0 for a slot whose HP was not set.
    const hasFallen = chapter.sk_id < info.curChapter || (chapter.sk_id === info.curChapter && info.GetHp(slot) === 0);
    // The limit itself is already too old: with a highest chapter of 20 and a limit of 5, chapter
    // 15 is out and chapter 16 still counts.
    const isTooOld = this._map_max_gift_section - chapter.sk_id >= ZX_GLOBAL.GUILD_MAP_ALLOW_GIFT_SECTION;
    // The maps of a chapter have consecutive ids, starting with slot 1 at `sk_map_id`.
    return hasFallen && !isTooOld && !this.CheckMapBoxGiftHasGet(chapter.sk_map_id + slot - 1);
  }
}
