import type { RecordOf } from '#wire/layout';
import type { card } from '#wire/MsgCard2';
import type { formation } from '#wire/Msgh5new';
import type { equipment, item } from '#wire/MsgRoleAttr';
import type { Good } from './goods';
import type { Parts } from './parts';

export type HeldItem = RecordOf<typeof item>;
export type Equipment = RecordOf<typeof equipment>;
export type Hero = Partial<RecordOf<typeof card>> & { readonly idCard: number; idCardType: number };
export type Formation = RecordOf<typeof formation> & { nBattlePower: number };

/** The award of a battle, which is stored until the player requests it. */
export interface Award {
  /** The battle's map; 0 for none. */
  readonly mapId: number;
  /** The map type whose mode grants the award, by default the type of the map. */
  readonly mapType?: number;
  readonly won: boolean;
  /** How many HP the enemy has lost. */
  readonly dealt: number;
  /** The id of the report; 0 if it was not stored. */
  readonly idReport: number;
  /** The reward for a victory, if the mode does not grant the award itself. */
  readonly prize?: readonly Good[];
  /** Data that the mode needs when it grants the award, such as a field, a place or an event. */
  readonly data?: Readonly<Record<string, number>>;
}

/**
 * All data of a player on a game server. They are plain values without methods and references, so that a record can be printed, copied and
 * compared. Features store their own data in a `playerPart`; the fields here are shared by many.
 */
export interface Player {
  readonly id: number;
  /** The id of the account; 0 for a resident. */
  readonly uid: number;
  name: string;
  lookFace: number;
  avatarUrl: string;
  /** The attributes by the ids of `Attr`, in the units of the protocol. */
  attributes: Record<number, number>;
  /** The items by object id, like equipment and heroes. */
  items: Record<number, HeldItem>;
  equipment: Record<number, Equipment>;
  heroes: Record<number, Hero>;
  /** Formations by `FormType`. */
  formations: Record<number, Formation>;
  /** The values that the client stores on the server, by the keys of `UserData`. */
  userData: Record<number, number>;
  awards: Record<number, Award>;
  /** The features whose `newPlayer` has run for this player. */
  begun: string[];
  parts: Parts;
}
