import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgKVRE';
import { answer, type Feature } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import type { Player } from '#world/game/Player';
import type { Session } from '#world/game/Session';

const MOST = 20;

/** The other players on the running map: those with a similar progress in the main line. */
export const rules = (): Feature => ({ answers: [answer(wire.createQueryUserMaxMap, tellOthers)] });

function tellOthers(session: Session): void {
  const { player, server } = session;
  const distance = (other: Player) => Math.abs(attributeOf(other, Attr.highestMap) - attributeOf(player, Attr.highestMap));
  const others = server.players.filter((other) => other !== player).sort((a, b) => distance(a) - distance(b));
  session.send(
    wire.RunMapOtherData,
    others.slice(0, MOST).map(({ id, name, lookFace, avatarUrl, heroes }) => {
      const best = Math.max(...Object.values(heroes).map(({ u32Star = 1 }) => u32Star));
      return { id, name, lookFace, avatarUrl, qua: ZX_GLOBAL.GetCardQua(best) };
    }),
  );
}
