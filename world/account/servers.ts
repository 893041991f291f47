/** A game server as the server list names it. */
export interface GameServer {
  id: number;
  region: string;
  name: string;
  inMaintenance?: boolean;
  /** Shown to who may not enter. */
  tip?: string;
  isNew?: boolean;
}

export const gameServers: readonly GameServer[] = [
  { id: 1, region: '1区', name: '晨星原野' },
  { id: 2, region: '2区', name: '银叶森林' },
  { id: 3, region: '3区', name: '霜语峡谷', inMaintenance: true, tip: '霜语峡谷正在维护，预计今晚八点开放。' },
  { id: 4, region: '4区', name: '流光海湾' },
  { id: 5, region: '5区', name: '赤砂要塞' },
  { id: 6, region: '6区', name: '苍穹之门', isNew: true },
];

/** The entry of one server, in the order that clients read it in. `address` is without a scheme. */
export function entryOf(server: GameServer, address: string): unknown[] {
  const { id, region, name, inMaintenance, tip = '', isNew } = server;
  return [id, region, name, address, address, Number(!!inMaintenance), tip, Number(!!isNew), 1, 1, 1];
}
