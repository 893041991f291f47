import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_config } from '#game/data/tables/s_config';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { IsUserID } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import type { InBuffer } from '#wire/InBuffer';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgCommon';
import { CSArenaSeasonInfo } from './CSArenaSeasonInfo';
import { CSArenaUserInfo } from './CSArenaUserInfo';
import type { CSTargeInfo } from './CSTargeInfo';

/** The cross-server arena: its season, the player's standing, and the opponents whose details have been requested. */
export class ZXPKCSMgr {
  static get Ins(): ZXPKCSMgr {
    return singleton(this);
  }

  private mUserInfo = new CSArenaUserInfo();
  private mSeasonInfo = new CSArenaSeasonInfo();
  private readonly mAllTtInfo = new Map<number, CSTargeInfo>();
  /** The player's tier before his last fight. */
  private mPreRank = 0;

  GetUserInfo(): CSArenaUserInfo {
    return this.mUserInfo;
  }

  GetSeasonInfo(): CSArenaSeasonInfo {
    return this.mSeasonInfo;
  }

  /** The number of the season; 0 if there is none. */
  GetSeason(): number {
    return this.mSeasonInfo.nSeason;
  }

  InSeason(): boolean {
    const { nSeason, begDate, endDate } = this.mSeasonInfo;
    const { now } = TimeSeviceGet.Ins;
    return nSeason !== 0 && begDate <= now && now <= endDate;
  }

  /** Whether there is a season and the arena is open at this hour. */
  get isOpen(): boolean {
    return this.InSeason() && s_activity_map.Ins.CheckOpen(MapType.csArena);
  }

  get freeFights(): number {
    return ZXActivityMapMgr.Ins.triesLeft(MapType.csArena);
  }

  /** The item that pays for a fight when there are no free ones left. */
  get ticket(): number {
    return s_config.Ins.QueryVal('CS_ARENA_COST_ITEM');
  }

  get tickets(): number {
    return amountHeld(this.ticket);
  }

  get canPayFight(): boolean {
    return this.freeFights > 0 || this.tickets > 0;
  }

  GetTInfo(id: number): CSTargeInfo | undefined {
    return this.mAllTtInfo.get(id);
  }

  /** The details of an opponent, if they have arrived. He can be a player or a robot. */
  opponent(id: number, checkExpiry = true): CSTargeInfo | PlayerInfo | undefined {
    return IsUserID(id) ? this.GetTInfo(id) : ZXPlayerMgr.Ins.QueryPlayer(id, FormType.defence, checkExpiry);
  }

  /** The points for a victory over an opponent. There are more if he is stronger than the player. */
  GetTargetScore(id: number): number {
    const isStronger = (this.opponent(id, false)?.power ?? 0) > ZXComAttrMgr.Ins.Query(Attr.battlePower, 0);
    return s_config.Ins.QueryVal(isStronger ? 'CS_ARENA_SCORE_HIGH' : 'CS_ARENA_SCORE_LOW');
  }

  SetPreRank(): void {
    this.mPreRank = this.mUserInfo.nRank;
  }

  CheckRankUp(): void {
    if (this.mUserInfo.nRank > this.mPreRank) getWnd('WndPKCSMain').OnRankUPAnimation();
  }

  parseUsreInfo(buf: InBuffer): void {
    Object.assign(this.mUserInfo, readRecord(buf, wire.parseUsreInfo));
    Observer.dispatchEvent(Evt.csArenaRecordArrived);
  }

  parseSeasonInfo(buf: InBuffer): void {
    Object.assign(this.mSeasonInfo, readRecord(buf, wire.parseSeasonInfo));
    Observer.dispatchEvent(Evt.csArenaSeasonArrived);
  }

  parseTargetAdd(target: CSTargeInfo | undefined): void {
    if (!target) return;
    this.mAllTtInfo.set(target.id, target);
    Observer.dispatchEvent(Evt.csArenaOpponentStored, target.id);
  }

  ReloginClearData(): void {
    this.mUserInfo = new CSArenaUserInfo();
    this.mSeasonInfo = new CSArenaSeasonInfo();
    this.mAllTtInfo.clear();
    this.mPreRank = 0;
  }
}
