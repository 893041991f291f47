/**
 * What the formation editor knows of the modes that open it. Each mode registers its own line, below its window's class:
 *
 * ```ts
 * registerFightMode(MapType.mistIllusion, { map: () => WndMistIllusionMap.Ins.GetMapID() });
 * ```
 *
 * This file imports types only, so it can be used while modules load.
 */
import type { BtlTypeReqStartType } from '#game/battle/flow/params';
import type { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';

/** Whose line-up the enemy pane shows, and how the server is asked for it. */
export interface Enemy {
  /** A map, a player or a robot. */
  readonly id: number;
  /** The formation kind that the server is asked for, and under which his details are kept. */
  readonly form: number;
  /** Undefined when the mode has fetched his details itself. */
  readonly queryType?: E_QUERY_INFO_TYPE;
  readonly selector?: number;
  readonly param?: number;
}

export interface FightMode {
  /** The formation that fights, even if the editor was opened with another. */
  readonly form?: number;
  /** The map that is fought. Its guards are the enemy, and the battle is an ordinary one. */
  map?(mapType: number): number | undefined;
  /** Names an enemy in place of the guards of `map`. */
  enemy?(mapType: number): Enemy | undefined;
  /**
   * Names another battle than the ordinary one on `map`. `idEnemy` is the map or player for whom the editor was opened, 0 if there was
   * nobody. Without a battle, none begins and the editor stays open: the mode has told the player why, or begins the battle itself.
   */
  battle?(idEnemy: number): BtlTypeReqStartType | undefined;
  /** Called when the editor has closed. `posObj` has the heroes on the positions 1 to 9, saved or not. */
  closed?(posObj: readonly number[]): void;
}

/** What every hero that can be lined up has, whether the player owns him or not. */
export interface FormCard {
  readonly idCard: number;
  readonly idCardType: number;
  readonly u32Star: number;
  readonly u8Lev: number;
  readonly nBattlePower: number;
  readonly nSkinId?: number;
}

export interface CardHealth {
  readonly hp: number;
  readonly maxHp: number;
  /** Whether he already stands somewhere on the mode's map. */
  readonly isPosted?: boolean;
}

/** The heroes of a mode that has its own. Their health lasts from fight to fight. */
export interface CardSource {
  cards(): readonly FormCard[];
  find(idCard: number): FormCard | undefined;
  /** Undefined counts as fallen. */
  health(idCard: number): CardHealth | undefined;
  /** Whether the health is shown only as a percentage, because its numbers mean nothing to the player. */
  readonly percentOnly?: boolean;
  /** Whether heroes who cannot be placed go to the end of the list. */
  readonly unfitLast?: boolean;
  /** Whether a friend has lent him. */
  isLent?(idCard: number): boolean;
  eudemonsLocked?(): boolean;
}

const fightModes = new Map<number, FightMode>();
const cardSources = new Map<number, CardSource>();

export function registerFightMode(mapTypes: number | readonly number[], mode: FightMode): void {
  for (const mapType of [mapTypes].flat()) fightModes.set(mapType, mode);
}

export function registerCardSource(form: number, source: CardSource): void {
  cardSources.set(form, source);
}

export const registeredFightMode = (mapType: number): FightMode | undefined => fightModes.get(mapType);

/** Undefined for formations of the player's own heroes. */
export const cardSourceOf = (form: number): CardSource | undefined => cardSources.get(form);
