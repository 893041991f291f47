import { fillGiven } from '#core/host/given';
import { singleton } from '#core/host/singleton';
import { MAIN_HERO_TYPE } from '#game/data/itemKinds';
import { type KeyMap, keyMap } from '#game/data/reader/KeyMap';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { type Fields, fields, list, number, text } from '#platform/resource/checked';
import { SystemShow } from './systemShows';

/** What a fighter looks like. Every member but the look has a default, so that most records are one line. */
export class RoleInfo {
  id = 0;
  /** The name of its animations. */
  look = '';
  /** The card that it is the look of, when that is not its own id. */
  cardType = 0;
  /** Two bodies that act together; `s_colla` says which. */
  collab = false;
  /** How large its figure is on the map. */
  scaleMap = 1;
  /** The model that shows off in windows. */
  showActType = 0;
  /** The scales of that model in windows, in the second kind of window, and of the standing figure. */
  scaleUID = 1;
  scaleUID2 = 1;
  scaleD = 1;
  /** The role has no death animation and just fades. */
  noneDie = false;
  /** An effect where it has fallen. */
  dieEffect = '';
  /** The show of its hits on the running map. The role stays in its place meanwhile. */
  strike: number = SystemShow.strike;
}

/** An effect on a bone. */
export type BoundEffect = readonly [tag: string, bone: string, scale: number, action: string];

/** What a god weapon of some rank adds to a body that faces left (`u`) or right (`d`). */
export interface GodWeaponInfo {
  readonly u: readonly BoundEffect[];
  readonly d: readonly BoundEffect[];
}

const readBound = (entries: unknown): BoundEffect[] =>
  list(entries).map((entry) => {
    const [tag, bone, scale, action] = list(entry);
    return [text(tag), text(bone), number(scale, 1), text(action)];
  });

/**
 * The looks of all fighters, from one document:
 *
 * ```json
 * {
 *   "roles": { "101000": { "look": "hero_knight" }, "100901": { "look": "dragon", "scaleUID": 1.5, "noneDie": true } },
 *   "godWeapons": { "1": { "u": [["gw_fire", "weapon", 1, ""]], "d": [["gw_fire", "weapon", 1, ""]] } }
 * }
 * ```
 */
export class RoleInfoMgr {
  static get Ins(): RoleInfoMgr {
    return singleton(this);
  }

  private readonly roles: KeyMap<RoleInfo> = keyMap();
  private readonly godWeapons: KeyMap<GodWeaponInfo> = keyMap();

  static IsMainCard(cardType: number): boolean {
    return cardType === MAIN_HERO_TYPE;
  }

  Init(_key: string, document: Fields): boolean {
    for (const [id, entry] of Object.entries(fields(document.roles))) {
      const info = new RoleInfo();
      fillGiven(info, new RoleInfo(), fields(entry));
      info.id = Number(id);
      this.roles[id] = info;
    }
    for (const [rank, entry] of Object.entries(fields(document.godWeapons))) {
      const { u, d } = fields(entry);
      this.godWeapons[rank] = { u: readBound(u), d: readBound(d) };
    }
    return true;
  }

  /** Finds a role's data by the type of a card or eudemon, or by the id of a skin. */
  Query(id: number): RoleInfo | undefined {
    return this.roles[id];
  }

  QueryGodWeapon(rank: number): GodWeaponInfo | undefined {
    return this.godWeapons[rank];
  }
}
TBDataMgr.DclIns(RoleInfoMgr, 'roleInfo');
