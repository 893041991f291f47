import type { GameServer } from '#world/game/GameServer';
import { guardsOf } from '#world/game/guards';
import { lineUpOf } from '#world/game/lineUps';
import { holdRecord } from '#world/game/replays';
import { residentsOf } from '#world/game/residents';
import { mapsOfMode } from './progress';

/** Gives the strongest resident the records of a mode's first maps. Each map was won field by field. */
export function holdFieldRecords(server: GameServer, mapType: number, count: number): void {
  const holder = residentsOf(server).at(-1);
  if (!holder) return;
  const left = lineUpOf(holder);
  for (const map of mapsOfMode(server, mapType).slice(0, count)) {
    const orders = Array.from({ length: map.sk_battle_field_num }, (_, n) => ({
      occasion: { mapId: map.sk_id },
      fights: [{ left, right: guardsOf(server, map, n + 1), field: n + 1 }],
      seed: map.sk_id + n,
      idBattle: server.newId(),
      idAward: 0,
    }));
    holdRecord(holder, map.sk_id, ...orders);
  }
}
