import type { RecordOf } from '#wire/layout';
import type { card } from '#wire/MsgCard2';
import type { formation } from '#wire/Msgh5new';
import type { equipment, item } from '#wire/MsgRoleAttr';
import type { Good } from './goods';
import type { Parts } from './parts';

export type Item = RecordOf<typeof item>;
export type Equipment = RecordOf<typeof equipment>;
export type Hero = Partial<RecordOf<typeof card>> & { readonly idCard: number; idCardType: number };
export type Formation = RecordOf<typeof formation> & { nBattlePower: number };

/** A battle that was fought, until its player has asked for what it brings. */
export interface Award {
  /** 0 for a battle that was not about a map. */
  readonly mapId: number;
  /** Chooses who grants it; that of the map unless given. */
  readonly mapType?: number;
  readonly won: boolean;
  /** The HP that the enemy has lost. */
  readonly dealt: number;
  /** 0 unless the report was kept. */
  readonly idReport: number;
  /** What a victory brings, where the mode does not grant the award itself. */
  readonly prize?: readonly Good[];
  /** What the mode wants to know again when it grants the award: a field, a place, an event. */
  readonly data?: Readonly<Record<string, number>>;
}

/**
 * All that a game server knows of a player: plain values, without methods and references, so that a record can be printed,
 * copied and compared. Here stands what many features share; each keeps the rest in a `playerPart`.
 */
export interface Player {
  readonly id: number;
  /** The account; 0 for a resident. */
  readonly uid: number;
  name: string;
  lookFace: number;
  avatarUrl: string;
  /** Under the ids of `Attr`, in the units of the wire. */
  attributes: Record<number, number>;
  /** Items by object id, as for equipment and heroes. */
  items: Record<number, Item>;
  equipment: Record<number, Equipment>;
  heroes: Record<number, Hero>;
  /** Formations by `FormType`. */
  formations: Record<number, Formation>;
  /** What the client keeps here, under the keys of `UserData`. */
  userData: Record<number, number>;
  awards: Record<number, Award>;
  /** The features that have given him his start. */
  begun: string[];
  parts: Parts;
}
