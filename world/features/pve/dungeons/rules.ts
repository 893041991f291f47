import { DUNGEONS } from '#game/ui/pve/dungeons/dungeons';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { attributeChanged, attributeOf, battlePowerOf, setAttribute } from '#world/game/goods';
import { type MapMode, rulesOfModes } from '../progress/modes';
import { hasPassed } from '../progress/progress';

/** The daily dungeons. A victory or a sweep uses up an attempt. The growth VIP level limits how many can be bought. */
export function rules(): Feature {
  const { answers, adds } = rulesOfModes(
    ...DUNGEONS.map(
      ({ mapType, buyType, privilege }): MapMode => ({
        type: mapType,
        triesToWin: 1,
        sweep: {},
        buy: { buyType, limit: ({ server, player }) => server.tables.privilege(privilege, attributeOf(player, Attr.growthVipLevel)) },
        check: (actor, map) =>
          refuseUnless(
            hasPassed(actor, map.sk_id) || attributeOf(actor.player, Attr.dungeonGatePower) >= map.sk_battle_power,
            `map ${map.sk_id} needs more power`,
          ),
      }),
    ),
  );
  return {
    answers,
    afterLogin: raiseGatePower,
    adds: [...adds, attributeChanged.on((actor, id) => id === Attr.battlePower && raiseGatePower(actor))],
  };
}

/** The conditions of the dungeons use the highest power that the player has ever had. */
function raiseGatePower(actor: Actor): void {
  const power = battlePowerOf(actor);
  if (power > attributeOf(actor.player, Attr.dungeonGatePower)) setAttribute(actor, Attr.dungeonGatePower, power);
}
