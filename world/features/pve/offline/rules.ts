import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { CreateGetOfflinePrize, SetAttrPlain } from '#wire/Msgh5new';
import { VIP_INCOME } from '#world/content/tables/progress';
import { countDeed } from '#world/game/deeds';
import { answer, type Feature } from '#world/game/Feature';
import { attributeOf, give } from '#world/game/goods';
import { HERO_EXP, INFORMATION, incomeOf } from '#world/game/income';
import type { Session } from '#world/game/Session';

/** The chest in which gathers what the heroes earn on their road. */
export const rules = (): Feature => ({
  newPlayer: ({ player, now }) => {
    player.attributes[Attr.offlineStart] = now;
  },
  longTimePlayer: ({ player, now }) => {
    player.attributes[Attr.offlineStart] = now - 6 * HOUR_S;
  },
  answers: [answer(CreateGetOfflinePrize, empty)],
});

function empty(session: Session): void {
  const { player, server, now } = session;
  const most = server.tables.rows('s_config').find(({ sk_id }) => sk_id === 'SG_OFFLINE_MAX_MINUTES')?.sk_val ?? 0;
  const minutes = Math.min(most, Math.floor((now - attributeOf(player, Attr.offlineStart)) / 60));
  if (minutes < 1) return;
  player.attributes[Attr.offlineStart] = now;
  session.send(SetAttrPlain, { attributeId: Attr.offlineStart, value: now });
  const more = server.tables.rows('s_vip2').find(({ sk_id }) => sk_id === VIP_INCOME)?.[`sk_vip${attributeOf(player, Attr.vipLevel)}`] ?? 0;
  const income = incomeOf(session, minutes, [Attr.teamExp, Attr.gold, HERO_EXP, INFORMATION]);
  give(
    session,
    income.map(({ itemType, amount }) => ({ itemType, amount: Math.floor(amount * (1 + more / 10_000)) })),
    GainGroup.offlineBox,
  );
  countDeed(session, 'chestEmptied');
}
