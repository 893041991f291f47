import { BattleInfoMgr } from '../report/BattleInfoMgr';
import type { BtlTypeBase } from './BtlTypeBase';

/** The data of a battle, by number. Some come from the request, the others from the server's answer. */
export const Slot = {
  serial: 0, // counts all battles of the run
  serverId: 1,
  awardId: 2,
  startType: 3, // 0 plays in the background when it is answered
  map: 4,
  helpEvent: 5, // a player who has asked for help
  field: 6, // of a map with several, from 1
  target: 7, // the other player
  pos: 8, // rank or fort
  type: 9, // the mode, within a kind of battle
  extra: 10,
  report: 11,
  playUnits: 12, // the fights of a report that are shown; all when not set
  revengeEvent: 13,
  oreVein: 14,
  mineOp: 15,
  localReport: 16, // JSON
  quit: 17, // no award is asked for; see `Quit`
  exitReason: 18,
  inspired: 20, // of the own side
  enemyInspired: 21,
  expeditionMap: 22,
  expeditionRank: 23,
  expeditionType: 24,
  expeditionWon: 25,
  group: 26,
  groupPos: 27,
  grid: 28,
} as const;

/** Why a battle ends without an award. */
export const Quit = {
  replay: 1,
  /** The player has left it. */
  left: 2,
  /** The player has changed the tab. */
  tabSwitched: 4,
} as const;

export type SlotNumber = (typeof Slot)[keyof typeof Slot];
type SlotValue<S> = S extends typeof Slot.playUnits ? readonly number[] : S extends typeof Slot.localReport ? string : number;

export class BtlTypeData {
  private readonly slots = new Map<SlotNumber, unknown>();
  private info?: BattleInfoMgr;

  constructor(readonly BtlType?: BtlTypeBase) {}

  /** The server's report. */
  get Info(): BattleInfoMgr {
    return (this.info ??= new BattleInfoMgr(this));
  }

  SetData<S extends SlotNumber>(slot: S, value: SlotValue<S> | undefined): void {
    this.slots.set(slot, value);
  }

  GetData<S extends SlotNumber>(slot: S): SlotValue<S> | undefined {
    return this.slots.get(slot) as SlotValue<S> | undefined;
  }

  ClearData(): void {
    this.slots.clear();
  }
}
