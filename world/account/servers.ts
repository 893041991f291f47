/** A game server in the server list. */
export interface GameServer {
  id: number;
  region: string;
  name: string;
  /** How many days the server has been open when a new world begins. */
  ageDays: number;
  /** How many days ago the server was merged with another one. */
  mergedDays?: number;
  inMaintenance?: boolean;
  /** The message for players who may not enter. */
  tip?: string;
  isNew?: boolean;
}

export const gameServers: readonly GameServer[] = [
  { id: 1, region: 'S1', name: 'Dawnfield', ageDays: 70, mergedDays: 30 },
  { id: 2, region: 'S2', name: 'Silverleaf', ageDays: 23 },
  {
    id: 3,
    region: 'S3',
    name: 'Frostgorge',
    ageDays: 20,
    inMaintenance: true,
    tip: 'Frostgorge is being worked on.',
  },
  { id: 4, region: 'S4', name: 'Glimmer Bay', ageDays: 16 },
  { id: 5, region: 'S5', name: 'Redsand Keep', ageDays: 9 },
  { id: 6, region: 'S6', name: 'Skygate', ageDays: 0, isNew: true },
];

/** The entry of a server, with its fields in the order in which clients read them. `address` has no scheme. */
export function entryOf(server: GameServer, address: string): unknown[] {
  const { id, region, name, inMaintenance, tip = '', isNew } = server;
  return [id, region, name, address, address, Number(!!inMaintenance), tip, Number(!!isNew), 1, 1, 1];
}
