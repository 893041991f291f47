import type { s_magic_lottery_item } from '#game/data/tables/s_magic_lottery';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { isWishLocked } from '#game/ui/activity/magicCall/magicWish';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { OnSelectMagicLotteryWishAwardRet, SelectMagicLotteryWishAwardReq } from '#wire/MsgCommon';
import { CreatePickCard } from '#wire/MsgLottery';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { answer, answerCase, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, type Good, packageOf } from '#world/game/goods';
import { chancesOf, type DrawRequest, deliverDraw, drawGoods, drawsToday, payForDraw } from '../../hero/recruit/draws';
import { SHOWN_BY_PAGE } from '../draws/drawing';
import { running, setUserRecord, userRecordOf } from '../frame/server';

const KIND = 18;
/** The slots of the user record. */
const [WISH, IS_DONE] = [0, 1];

/** The magic call, a lottery. Once a day, after a certain number of draws, the player gets the prize that he has wished for. */
export const rules = (): Feature => ({
  newDay(actor) {
    if (userRecordOf(actor, UserRecord.magicCall)[IS_DONE]) setUserRecord(actor, UserRecord.magicCall, { [IS_DONE]: 0 });
  },
  answers: [
    answer(
      SelectMagicLotteryWishAwardReq,
      (session, { wishId }) => chooseWish(session, wishId),
      (session) => setUserRecord(session, UserRecord.magicCall, {}),
    ),
    answerCase(CreatePickCard, 'kind', KIND, call),
  ],
});

function wishRow({ server }: Actor, sk_id: number): s_magic_lottery_item {
  const row = server.tables.row<s_magic_lottery_item>('s_magic_lottery', { sk_id });
  refuseUnless(row, `no wish ${sk_id}`);
  return row;
}

function chooseWish(actor: Actor, wishId: number): void {
  running(actor, Act.magicCall);
  refuseUnless(!isWishLocked(wishRow(actor, wishId), attributeOf(actor.player, Attr.vipLevel)), 'VIP level too low');
  setUserRecord(actor, UserRecord.magicCall, { [WISH]: wishId });
  actor.send(OnSelectMagicLotteryWishAwardRet, {});
}

function call(actor: Actor, request: DrawRequest): void {
  running(actor, Act.magicCall);
  const record = userRecordOf(actor, UserRecord.magicCall);
  const wish = wishRow(actor, record[WISH]);
  const drawn = drawGoods(actor, chancesOf(actor, KIND), payForDraw(actor, request));
  const wishAt = record[IS_DONE] ? drawn.length : Math.max(0, wish.sk_need_num - drawsToday(actor, KIND) - 1);
  if (wishAt < drawn.length) {
    [drawn[wishAt]] = packageOf(actor.server, wish.sk_package_id);
    setUserRecord(actor, UserRecord.magicCall, { [IS_DONE]: 1 });
  }
  if (request.ten) addSpecialPrize(actor, drawn, wishAt ? 0 : 1);
  deliverDraw(actor, KIND, drawn, SHOWN_BY_PAGE);
}

/** Adds the special prize to ten draws, unless they already contain it. */
function addSpecialPrize({ server }: Actor, drawn: Good[], place: number): void {
  const [special] = packageOf(server, ZX_GLOBAL.MAGIC_ACT_CFG.lottery_gift_item);
  if (!drawn.some(({ itemType }) => itemType === special.itemType)) drawn[place] = special;
}
