import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { CreateClientAchReq } from '#wire/MsgAchieve2';
import { answerOperation, setOff, wasSetOff } from '#world/features/activity/frame/server';
import { dayOf } from '#world/game/calendar';
import { answerCase, type Feature } from '#world/game/Feature';
import { claimGoals, progressOf, reachGoal } from '#world/game/goals';
import { attributeOf } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { QQ_CHANNEL, WECHAT_CHANNEL } from '#world/http/channel/record';
import { AUTHORISATION, activities } from './activities';
import { markClaimed } from './taken';

const { newbieGift, autoSignGifts, appShortcut, reviewNotice, phoneBound } = AchieveType;
const HOST_CHANNELS: readonly number[] = [WECHAT_CHANNEL, QQ_CHANNEL];

/** Gifts for actions on the platform. The server cannot check these, so it believes the client, but gives each gift only once. */
export const rules = (): Feature => ({
  // The goals are sent at the login after these rules have updated them.
  order: -1,
  longTimePlayer: (actor) => markClaimed(actor, newbieGift, autoSignGifts),
  atLogin(session) {
    offerRoleGift(session);
    // The gift is offered from the second day on, when the guides are over.
    if (dayOf(session.now) > dayOf(attributeOf(session.player, Attr.roleCreateTime))) progressOf(session, newbieGift).now = 1;
  },
  afterLogin(session) {
    if (session.channelType === WECHAT_CHANNEL && !wasSetOff(session, AUTHORISATION)) setOff(session, AUTHORISATION);
  },
  answers: [
    answerOperation(
      activities.map(({ id }) => id),
      (_session, { state }) => {
        state.progress = 1;
      },
    ),
    answerCase(CreateClientAchReq, 'achieveType', appShortcut, (session) => reachGoal(session, appShortcut, 1)),
    // The windows of these two gifts have no button for claiming.
    answerCase(CreateClientAchReq, 'achieveType', [reviewNotice, phoneBound], (session, { achieveType }) => {
      progressOf(session, achieveType).now = 1;
      claimGoals(session, achieveType);
    }),
  ],
});

/**
 * Offers a gift to players whose channel is a mini-game host. For all others it is marked as claimed, because the client shows it until
 * then.
 */
function offerRoleGift(session: Session): void {
  const progress = progressOf(session, autoSignGifts);
  if (progress.now) return;
  if (HOST_CHANNELS.includes(session.channelType)) progress.now = 1;
  else markClaimed(session, autoSignGifts);
}
