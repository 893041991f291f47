import { CreatePKResult, OnPKResRetEnd } from '#wire/MsgCard2';
import { CreateBattleAwardReq } from '#wire/MsgVD';
import { answer, type Feature } from '#world/game/Feature';
import { give } from '#world/game/goods';
import { type Grant, grantAward } from '#world/game/mapModes';

/** The answers after a battle, for modes that do not answer themselves. Until the client gets them, it stays on the battleground. */
export const rules = (): Feature => ({
  answers: [
    answer(CreateBattleAwardReq, (session, request) => grantAward(session, request, givePrize)),
    answer(CreatePKResult, (session, { idBattle, kind }) => {
      session.send(OnPKResRetEnd, { bWin: session.player.awards[idBattle]?.won, nToptenzType: kind });
    }),
  ],
});

const givePrize: Grant = (session, { won, prize = [] }, seenOut) => {
  const goods = won && seenOut ? prize : [];
  give(session, goods);
  return goods;
};
