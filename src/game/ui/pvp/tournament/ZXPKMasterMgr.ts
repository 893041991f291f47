/*
 * Stores what the server sends about the tournament, one PKMData for each ranking type. A parser
 * reads a message, files its entries under their own nToptenzType, and then announces the change
 * by an event. Storing comes first, so that listeners find the new data when they redraw. A new
 * week empties the data objects, whereas a relogin discards them.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { PKMasterFlag } from '#game/flag/pvp/PKMasterFlag';
import type { PlainEvent } from '#game/msg/EventData';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { parsePosInfoList, parseUSER_GUESS_LOG_LIST } from '#wire/MsgT7VQ2';
import * as wire from '#wire/MsgVD';
import { PKMData } from './PKMData';
import { type PKMGuessInfo, type PKMGuessLogInfo, type PKMSystemInfo, withFighters } from './records';

/** Players after this place count as unplaced. */
const LAST_PLACE = 128;

/**
 * Stands in until the server's info arrives. Its nSeason of 0 is below the first season of both
 * editions.
 */
const NO_SEASON: PKMSystemInfo = { nRound: 0, nGuessGenerate: 0, nPkOver: 0, nGuessBattleId: 0, nPkOpen: 0, nPkBattleTime: 0, nSeason: 0 };

/** The weekly master tournament with its two editions. Each entry in the server's lists contains the edition to which it belongs. */
export class ZXPKMasterMgr {
  static get Ins(): ZXPKMasterMgr {
    return singleton(this);
  }

  private mSystem = NO_SEASON;
  private readonly mData = new Map<number, PKMData>();

  constructor() {
    Observer.addEventListener(Evt.newWeek, this.Clear, this);
  }

  GetSysInfo(): PKMSystemInfo {
    return this.mSystem;
  }

  /**
   * Creates the data at the first request, so callers never get undefined, and parsers and windows
   * work on the same object. After a relogin an object fetched earlier is no longer the stored
   * one, so fetch it again instead of keeping it.
   */
  GetData(topType: number): PKMData {
    const data = this.mData.get(topType) ?? new PKMData(topType);
    this.mData.set(topType, data);
    return data;
  }

  /**
   * Empties the objects but leaves them in the map, so references to them remain valid.
   */
  Clear(): void {
    this.mSystem = NO_SEASON;
    for (const data of this.mData.values()) data.Clear();
    PKMasterFlag.Ins.Notify();
  }

  /** The schedules are dropped too, because the next login may be in another week. */
  ReloginClearData(): void {
    // The processes must end before the map is cleared, because afterwards the objects can no
    // longer be reached from here.
    for (const data of this.mData.values()) data.EndProcess();
    this.mData.clear();
    this.mSystem = NO_SEASON;
  }

  // ---- what the server sends

  parseSYS_CHAMPION_INFO(buf: InBuffer): void {
    this.mSystem = readRecord(buf, wire.parseSYS_CHAMPION_INFO);
    PKMasterFlag.Ins.OnInitMsg();
    Observer.dispatchEvent(Evt.masterSystemStored);
  }

  parseGUESS_LIST(buf: InBuffer): void {
    // Entries are added or replaced by id, and those missing from the message stay. The change is
    // announced once, after the whole list.
    for (const guess of readRecord(buf, wire.parseGUESS_LIST)) this.storeGuess(withFighters(guess));
    changed(Evt.masterGuessesStored);
  }

  parseGUESS_INFO(buf: InBuffer): void {
    this.storeGuess(withFighters(readRecord(buf, wire.guess)));
    changed(Evt.masterGuessesStored);
  }

  parseUSER_GUESS_LOG_LIST(buf: InBuffer): void {
    for (const log of readRecord(buf, parseUSER_GUESS_LOG_LIST)) this.storeLog(withFighters(log));
    changed(Evt.masterGuessLogStored);
  }

  parseUSER_GUESS_LOG_INFO(buf: InBuffer): void {
    this.storeLog(withFighters(readRecord(buf, wire.guessLog)));
    changed(Evt.masterGuessLogStored);
  }

  parseCHAMPION_LIST(buf: InBuffer): void {
    for (const match of readRecord(buf, wire.parseCHAMPION_LIST)) {
      const rounds = this.GetData(match.nToptenzType).GetAllChampionInfo();
      // Matches are kept by round and then by group, and the inner map is made for the first match
      // of its round. A later message with the same round and group replaces the match.
      rounds.set(match.nRound, (rounds.get(match.nRound) ?? new Map()).set(match.nGroup, withFighters(match)));
    }
    Observer.dispatchEvent(Evt.masterBracketStored);
  }

  parseCHAMPION_BATTLE_LIST(buf: InBuffer): void {
    for (const battle of readRecord(buf, wire.parseCHAMPION_BATTLE_LIST))
      this.GetData(battle.nToptenzType).GetAllBattleInfo().set(battle.idBattle, withFighters(battle));
    Observer.dispatchEvent(Evt.masterBattlesStored);
  }

  parsePosInfoList(buf: InBuffer): void {
    for (const { idUser, nToptenzType, nPos: fromZero, ...PData } of readRecord(buf, parsePosInfoList)) {
      // The server counts places from 0 and the records from 1, so a sent 0 is stored as place 1.
      // The fields not named in the pattern become the player's data.
      const nPos = fromZero + 1;
      this.GetData(nToptenzType).GetAllPosInfo().set(nPos, { idUser, nToptenzType, nPos, PData });
    }
    changed(Evt.masterStandingsStored);
  }

  parseUSER_GUESS_INFO(buf: InBuffer): void {
    const { nToptenzType, nMaxPos, ...figures } = readRecord(buf, wire.parseUSER_GUESS_INFO);
    // A sent 0 becomes place 1 and 127 becomes 128, the last that counts. From 128 on the result
    // is 0, which means no place.
    this.GetData(nToptenzType).mUserInfo = { ...figures, nMaxPos: nMaxPos < LAST_PLACE ? nMaxPos + 1 : 0 };
    changed(Evt.masterGuessFiguresStored);
  }

  /**
   * Stores nothing; the listeners get just the success value of the answer.
   */
  parseUSER_GUESS_RET(buf: InBuffer): void {
    Observer.dispatchEvent(Evt.masterBetAnswered, readRecord(buf, wire.parseUSER_GUESS_RET).suc);
  }

  private storeGuess(guess: PKMGuessInfo): void {
    this.GetData(guess.nToptenzType).GetAllGuessInfo().set(guess.idGuess, guess);
  }

  private storeLog(log: PKMGuessLogInfo): void {
    this.GetData(log.nToptenzType).GetAllGuessLog().set(log.idLog, log);
  }
}

/**
 * The flags are told before the event goes out. Use this for data that may change a flag; the
 * bracket and the battles send their event directly.
 */
function changed(event: PlainEvent): void {
  PKMasterFlag.Ins.Notify();
  Observer.dispatchEvent(event);
}
