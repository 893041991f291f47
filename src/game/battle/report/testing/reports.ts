/*
 * Turns plain event lists into battles for tests. fightOf and addFight encode each part with the
 * wire layouts and let the battle's own parser read the bytes back, while read plays finished
 * frames through the message reader.
 */
import { readBattleReportUnit } from '#game/msg/battleReport';
import { writeRecord } from '#wire/codec';
import { readHeader } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import type { GivenOf } from '#wire/layout';
import { type reportBlocks as Blocks, reportBlocks } from '#wire/MsgVD';
import { OutBuffer } from '#wire/OutBuffer';
import type { BattleReport } from '#world/battle/battleReport';
import type { ReportEvent } from '#world/battle/Story';
import { BtlKind } from '../../flow/BtlKind';
import { BtlTypeBase } from '../../flow/BtlTypeBase';
import { BtlTypeMgr } from '../../flow/BtlTypeMgr';
import type { BattleInfoMgr } from '../BattleInfoMgr';

type BlockTag = keyof typeof Blocks;

/** The bytes of one block of a report. */
export function block<T extends BlockTag>(tag: T, content: GivenOf<(typeof Blocks)[T]>): InBuffer {
  const out = new OutBuffer(1 << 16);
  writeRecord(out, reportBlocks[tag], content as never);
  return new InBuffer(out.buffer);
}

export function newBattle(kind = BtlKind.normal): BtlTypeBase {
  const battle = BtlTypeBase.GetBtl(kind);
  if (!battle) throw new Error('no such kind');
  return battle;
}

/** A fight with the given events. `hp` lists the fighters' HP by their places, as reports count them. */
export function fightOf(events: readonly ReportEvent[], hp: Readonly<Record<number, number>> = {}, bWin = 1): BattleInfoMgr {
  return addFight(newBattle().Data.Info, events, hp, bWin);
}

/**
 * Closes the unit but doesn't call OnAllEvtRcv, so a caller that wants to play the fight has to do
 * that afterwards.
 */
export function addFight(
  info: BattleInfoMgr,
  events: readonly ReportEvent[],
  hp: Readonly<Record<number, number>> = {},
  bWin = 1,
): BattleInfoMgr {
  info.OnOneUnitBeg({ battleId: 7, roundCount: 20, bWin });
  // With hp { 51: 30 } there is one card at pos 51 whose mHp and mMaxHP are both 30. An empty hp
  // gives an empty list of cards.
  info.ParseForm(block(1, { cards: Object.entries(hp).map(([pos, mHp]) => ({ mCardType: 101000, pos: Number(pos), mHp, mMaxHP: mHp })) }));
  info.ParseReportData(block(6, { events }));
  info.OnOneUnitEnd();
  return info;
}

/** Puts a whole report into a battle, as it arrives from the server. */
export function read({ frames }: BattleReport, battle: BtlTypeBase): void {
  const { GetParseBtl } = BtlTypeMgr.Ins;
  // While the frames are read, the lookup of the battle to fill answers with the given one; the
  // saved method is put back after the loop.
  BtlTypeMgr.Ins.GetParseBtl = () => battle;
  // The last frame is not fed to the reader; OnAllEvtRcv is called directly at the end instead.
  for (const frame of frames.slice(0, -1)) {
    const buf = new InBuffer(frame);
    readHeader(buf);
    buf.popUint8();
    readBattleReportUnit(buf);
  }
  BtlTypeMgr.Ins.GetParseBtl = GetParseBtl;
  battle.Data.Info.OnAllEvtRcv();
}
