import { WX_SUBSCRIBE_TYPE } from '#game/ui/social/hosts/WX_SUBSCRIBE_TYPE';
import { CreateWxSubscribeReq, ParseSubInfo, UpdSubscribe } from '#wire/MsgT7VQ2';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { playerPart } from '#world/game/parts';

const subscriptions = playerPart('social/subscriptions', () => ({ types: [] as number[] }));

/** The platform's messages to which players have subscribed. None is sent from this machine. */
export const rules = (): Feature => ({
  atLogin: (session) => session.send(ParseSubInfo, subscriptions.of(session.player)),
  answers: [
    answer(CreateWxSubscribeReq, (session, { types }) => {
      const own = subscriptions.of(session.player);
      refuseUnless(
        types.every((type) => type in WX_SUBSCRIBE_TYPE),
        `no such messages: ${types}`,
      );
      own.types = [...new Set([...own.types, ...types])];
      for (const type of types) session.send(UpdSubscribe, { type, flag: 0 });
    }),
  ],
});
