import { Attr } from '#wire/Attr';
import * as wire from '#wire/Msgh5new';
import { parseLotteryNum } from '#wire/MsgLottery';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { playerPart } from '#world/game/parts';

/** Kinds of draws that are counted, and camps that heroes can be wished from. */
const KINDS = [1, 2, 3, 4, 5, 6, 7, 9, 10, 13, 14, 15, 16];
const CAMPS = [1, 2, 3, 4, 5, 6];
const WISHES = 5;

const draws = playerPart('hero/recruit', () => ({
  /** By kind. */
  drawn: {} as Record<number, { total: number; today: number }>,
  /** By camp. */
  wishes: {} as Record<number, number[]>,
}));

/** How often the player has drawn heroes, and whom he hopes for. */
export const rules = (): Feature => ({
  newPlayer: ({ player }) => {
    player.attributes[Attr.freeDraws1] = 1;
  },
  atLogin: (session) => {
    const { drawn, wishes } = draws.of(session.player);
    for (const kind of KINDS) session.send(parseLotteryNum, { kind, ...drawn[kind] });
    session.send(
      wire.parseWishList,
      CAMPS.map((camp) => ({ camp, cardType: wishes[camp] ?? new Array(WISHES).fill(0) })),
    );
  },
  answers: [
    answer(
      wire.CreateLotteryWishSet,
      (session, { camp, cardType }) => {
        refuseUnless(CAMPS.includes(camp), `no camp ${camp}`);
        draws.of(session.player).wishes[camp] = cardType;
        session.send(wire.OnLotteryWishSetRet, { ok: 1 });
      },
      (session) => session.send(wire.OnLotteryWishSetRet, { ok: 0 }),
    ),
  ],
});
