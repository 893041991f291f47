import type { RecordOf } from '#wire/layout';
import type { card } from '#wire/MsgCard2';
import type { formation } from '#wire/Msgh5new';
import type { equipment, item } from '#wire/MsgRoleAttr';
import type { Progress } from './goals';

export type Item = RecordOf<typeof item>;
export type Equipment = RecordOf<typeof equipment>;
export type Hero = Partial<RecordOf<typeof card>> & { readonly idCard: number; idCardType: number };
export type Formation = RecordOf<typeof formation> & { nBattlePower: number };

/** A battle that was fought, until its player has asked for what it brings. */
export interface Award {
  /** Of the main line; 0 for any other battle. */
  readonly mapId: number;
  readonly won: boolean;
}

/**
 * All that a game server knows of a player: plain values, without methods and references, so that a record can be printed,
 * copied and compared. A feature keeps what it needs in a field of its own here; `newPlayer` says how it begins.
 */
export interface Player {
  readonly id: number;
  /** The account. */
  readonly uid: number;
  name: string;
  lookFace: number;
  avatarUrl: string;
  /** Counts the objects that the player has been given; each has a number of its own. */
  lastObject: number;
  /** Under the ids of `Attr`, in the units of the wire. */
  attributes: Record<number, number>;
  /** By object id, like equipment and heroes. */
  items: Record<number, Item>;
  equipment: Record<number, Equipment>;
  heroes: Record<number, Hero>;
  /** By `FormType`. */
  formations: Record<number, Formation>;
  /** What the client keeps here, under the keys of `UserData`. */
  userData: Record<number, number>;
  awards: Record<number, Award>;
  /** By counter, and the day since 1970 to which those of the day belong. */
  goals: Record<number, Progress>;
  goalDay: number;
  /** Reports of others. */
  liked: number[];
  /** Other players by id. */
  muted: number[];
  /** Draws by kind, and wishes by camp. */
  drawn: Record<number, { total: number; today: number }>;
  wishes: Record<number, number[]>;
}
