import { fields } from '#platform/resource/checked';
import type { Account } from '../account/Accounts';
import { type ChatState, newChatState } from '../chat/ChatServer';
import type { Player } from '../game/Player';
import { newRealm } from '../game/Realm';
import type { Tables } from '../game/Tables';
import { newWorldState, type WorldState } from '../game/World';

/**
 * The version of the saved format. Raise it when saved data changes its meaning; worlds of another version are then set aside. A new part,
 * or a new field of a part, doesn't need that.
 */
const FORMAT = 2;

/** The saved state of the local world, as plain data. Tokens and sessions are not saved. */
export interface Memory {
  readonly format: number;
  readonly accounts: Account[];
  readonly games: WorldState;
  readonly chat: ChatState;
}

export const newMemory = (): Memory => ({ format: FORMAT, accounts: [], games: newWorldState(), chat: newChatState() });

const ACCOUNT: Account = { uid: 0, name: '', history: [] };
const PLAYER: Partial<Player> = {
  id: 0,
  uid: 0,
  name: '',
  attributes: {},
  items: {},
  equipment: {},
  heroes: {},
  formations: {},
  userData: {},
  begun: [],
  parts: {},
};

/** Reads a saved world. Throws with the reason if the text is no saved world, or doesn't fit the present servers and tables. */
export function readMemory(text: string, tables: Tables): Memory {
  const saved: unknown = JSON.parse(text);
  const { format } = fields(saved);
  if (format !== FORMAT) throw new Error(`its format is ${format}, not ${FORMAT}`);
  const memory = shaped(saved, newMemory(), 'the world');
  shaped(memory.games, newWorldState(), 'the game servers');
  shaped(memory.chat, newChatState(), 'the chat');
  for (const account of memory.accounts) shaped(account, ACCOUNT, 'an account');
  const checkTypes = typeChecker(tables);
  for (const [id, realm] of Object.entries(memory.games.realms))
    for (const player of Object.values(shaped(realm, newRealm(0, 0), `server ${id}`).players)) {
      shaped(player, PLAYER, `a player of server ${id}`);
      checkTypes(player);
    }
  return memory;
}

const kindOf = (value: unknown) => (value === null ? 'null' : Array.isArray(value) ? 'list' : typeof value);

/** Returns the value if it has every field of the model, each of the same kind. Throws otherwise. */
function shaped<T extends object>(value: unknown, model: T, what: string): T {
  for (const [key, wanted] of Object.entries(model))
    if (kindOf(fields(value)[key]) !== kindOf(wanted)) throw new Error(`"${key}" of ${what} is no ${kindOf(wanted)}`);
  return value as T;
}

/**
 * Returns a function that throws if a player owns a hero or an item that is no longer in the tables. Neither the servers nor the client
 * could handle it.
 */
function typeChecker(tables: Tables): (player: Player) => void {
  const heroTypes = new Set(tables.rows('s_card').map(({ sk_id }) => sk_id));
  const itemTypes = new Set(tables.rows('s_item_type').map(({ sk_id }) => sk_id));
  return ({ name, heroes, items, equipment }) => {
    const hero = Object.values(heroes).find(({ idCardType }) => !heroTypes.has(idCardType));
    if (hero) throw new Error(`${name} has hero ${hero.idCardType}, who is not in the tables`);
    const thing = [...Object.values(items), ...Object.values(equipment)].find(({ TypeID }) => !itemTypes.has(TypeID));
    if (thing) throw new Error(`${name} has item ${thing.TypeID}, which is not in the tables`);
  };
}
