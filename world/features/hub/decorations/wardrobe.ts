import type { s_decorate_item } from '#game/data/tables/s_decorate';
import { DecorateKind } from '#game/model/ZXDecorateMgr';
import * as wire from '#wire/MsgKVRE';
import type { Actor } from '#world/game/Actor';
import { playerPart } from '#world/game/parts';
import { refreshHeroes } from '#world/game/power';

/** The active decorations, and by kind the ones that the player wears. */
export const wardrobe = playerPart('hub/decorations', () => ({ owned: [] as number[], worn: {} as Record<number, number | undefined> }));

export const decorationRow = ({ server }: Actor, sk_id: number) => server.tables.row<s_decorate_item>('s_decorate', { sk_id });

export const ownsDecoration = (actor: Actor, id: number, kind: number): boolean =>
  wardrobe.of(actor.player).owned.includes(id) && decorationRow(actor, id)?.sk_equip_type === kind;

/** 0 if he wears none. */
export const wornDecoration = ({ player }: Actor, kind: number): number => wardrobe.of(player).worn[kind] ?? 0;

export function recordOf({ player }: Actor, id: number) {
  return { nDecorateType: id, idEquipRole: Object.values(wardrobe.of(player).worn).includes(id) ? player.id : 0 };
}

/** Replaces the decoration that the player wears of this kind. With 0 he wears none. */
export function wearDecoration(actor: Actor, kind: number, id: number): void {
  const before = wornDecoration(actor, kind);
  if (before === id) return;
  wardrobe.of(actor.player).worn[kind] = id;
  for (const changed of [before, id]) if (changed) actor.send(wire.parseAddUserDecorate, recordOf(actor, changed));
  if (kind === DecorateKind.lookFace) refreshHeroes(actor);
}
