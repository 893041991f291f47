import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { HOUR_S, MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreateGetOfflinePrize, SetAttrPlain } from '#wire/Msgh5new';
import { VIP_INCOME } from '#world/content/tables/progress';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { answer, type Feature } from '#world/game/Feature';
import { attributeOf, give } from '#world/game/goods';
import { dropsOf, incomeOf } from '#world/game/income';
import type { Session } from '#world/game/Session';
import { MORE_MINUTES } from './content';

/** What the chest of a newcomer already holds. A lesson and a task have him open it in his first minute. */
const FIRST_MINUTES = 5;

/** The chest that collects the income of the running heroes. */
export const rules = (): Feature => ({
  newPlayer: ({ player, now }) => {
    player.attributes[Attr.offlineStart] = now - FIRST_MINUTES * MINUTE_S;
  },
  longTimePlayer: ({ player, now }) => {
    player.attributes[Attr.offlineStart] = now - 6 * HOUR_S;
  },
  answers: [answer(CreateGetOfflinePrize, empty)],
});

function empty(session: Session): void {
  const { player, now } = session;
  const { minutes: most, exp } = chestOf(session);
  const minutes = Math.min(most, Math.floor((now - attributeOf(player, Attr.offlineStart)) / 60));
  if (minutes < 1) return;
  player.attributes[Attr.offlineStart] = now;
  session.send(SetAttrPlain, { attributeId: Attr.offlineStart, value: now });
  const more = session.server.tables.privilege(VIP_INCOME, attributeOf(player, Attr.vipLevel));
  const types = [Item.teamExperience, Item.gold, Item.heroExperience, Item.information];
  const income = incomeOf(session, minutes, types, (itemType) => more + (itemType === Item.teamExperience ? exp : 0));
  give(session, [...income, ...dropsOf(session, minutes)], GainGroup.offlineBox);
  countDeed(session, 'chestEmptied');
}

/** For how many minutes the chest fills, and the bonus of the player's cards to its team experience. */
function chestOf({ player, server: { tables }, now }: Actor): { minutes: number; exp: number } {
  const hasMonthCard = attributeOf(player, Attr.monthCardExpiry) > now;
  const { MONTH_CARD_OFFLINE_MINUTES, MONTH_CARD_OFFLINE_REWARD, FOREVER_CARD_OFFLINE_REWARD } = ZX_GLOBAL;
  return {
    minutes:
      tables.setting('SG_OFFLINE_MAX_MINUTES') +
      (hasMonthCard ? MONTH_CARD_OFFLINE_MINUTES : 0) +
      tables.privilege(MORE_MINUTES, attributeOf(player, Attr.growthVipLevel)),
    exp: (hasMonthCard ? MONTH_CARD_OFFLINE_REWARD : 0) + (attributeOf(player, Attr.permanentCard) === 1 ? FOREVER_CARD_OFFLINE_REWARD : 0),
  };
}
