/*
 * Keeps the guild storage as the server last sent it and announces new data through `Observer`.
 * Items and log are replaced as a whole by each message, while exchanged item types gather in a
 * set until a new day or `Clear`. Reading the exchanges also requests the storage's contents,
 * which arrive later through `parseItem`.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgGuild } from '#game/msg/MsgGuild';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgGuild';

export type GuildStorageLog = ValueOf<typeof wire.parseStorageLogList.body>[number];

/** The guild's storage: what it holds, what the player has exchanged today, and its log. */
export class GuildStorageMgr {
  static get Ins(): GuildStorageMgr {
    return singleton(this);
  }

  private _itemList: ItemBase[] = [];
  /**
   * Holds item types, so its size is the number of different items exchanged; a type that is
   * reported twice counts once.
   */
  private readonly _exchangeList = new Set<number>();
  private _logList: GuildStorageLog[] = [];

  constructor() {
    Observer.addEventListener(Evt.newDay, () => this._exchangeList.clear(), this);
  }

  GetItemList(): ItemBase[] {
    return this._itemList;
  }

  /** The newest first. */
  GetLogList(): GuildStorageLog[] {
    return this._logList;
  }

  CheckExchanged(itemType: number): boolean {
    return this._exchangeList.has(itemType);
  }

  CheckExchangedMaxTimes(): boolean {
    return this._exchangeList.size >= ZX_GLOBAL.GUILD_DEPOT_EXCHANGE;
  }

  /** The list has a place for each exchange of a day. Unused places hold 0. */
  parseExchange(buf: InBuffer): void {
    // The number of places has to be passed in for the record to be read.
    const { itemTypes } = readRecord(buf, wire.parseExchange, { exchanges: ZX_GLOBAL.GUILD_DEPOT_EXCHANGE });
    // A stored 0 would count as an exchange. Places holding 301, 0 and 0 add one entry, not two.
    for (const itemType of itemTypes) if (itemType) this._exchangeList.add(itemType);
    MsgGuild.CreateMSGMSGGUILD2_DEPOT_QUERY_REQ().send();
  }

  parseItem(buf: InBuffer): void {
    this._itemList = readRecord(buf, wire.parseStorageItem).map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum));
    Observer.dispatchEvent(Evt.guildStorageArrived);
  }

  parseLogList(buf: InBuffer): void {
    this._logList = readRecord(buf, wire.parseStorageLogList).sort((a, b) => b.time - a.time);
    Observer.dispatchEvent(Evt.guildStorageLogArrived);
  }

  /**
   * Sends no event, so open windows aren't told by this.
   */
  Clear(): void {
    this._itemList = [];
    this._exchangeList.clear();
    this._logList = [];
  }

  ReloginClearData(): void {
    this.Clear();
  }
}
