import { Item } from '#wire/Item';
import { CreateACTIVEGIFTCODE_REQ, OnACTIVEGIFTCODERet } from '#wire/Msgdbthread';
import { SpareAct } from '#wire/SpareAct';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { type Good, give } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import type { Session } from '#world/game/Session';
import { declineAdverts } from '../frame/adverts';

const Result = { granted: 0, unknown: 40, used: 41, expired: 42, hadItAlready: 43, notChecked: 47 } as const;
const GIFT_GAINS = 9;

/** The gift of each code, or the result with which it is refused. */
const codes = new Map<string, readonly Good[] | number>([
  [
    'WELCOME',
    [
      { itemType: Item.diamonds, amount: 200 },
      { itemType: Item.recruitmentScroll, amount: 3 },
    ],
  ],
  ['FIRSTONE', Result.used],
  ['LASTYEAR', Result.expired],
]);

const redeemed = playerPart('activity/giftCode', () => ({ codes: [] as string[] }));

/** Gift codes. Each player can redeem a code once. Upper and lower case do not matter. */
export const rules = (): Feature => ({
  answers: [
    answer(CreateACTIVEGIFTCODE_REQ, redeem, (session, _, code = Result.notChecked) => session.send(OnACTIVEGIFTCODERet, { code })),
  ],
});

function redeem(session: Session, request: RequestOf<typeof CreateACTIVEGIFTCODE_REQ>): void {
  const code = request.code.trim().toUpperCase();
  const gift = codes.get(code) ?? Result.unknown;
  const own = redeemed.of(session.player).codes;
  refuseUnless(request.idRole === session.player.id, 'a code for another role');
  refuseUnless(typeof gift !== 'number', 'the code is not valid', Number(gift));
  refuseUnless(!own.includes(code), 'the code was redeemed before', Result.hadItAlready);
  own.push(code);
  give(session, gift, GIFT_GAINS);
  declineAdverts(session, SpareAct.giftCode);
  session.send(OnACTIVEGIFTCODERet, { code: Result.granted });
}
