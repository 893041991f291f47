/*
 * Runs the daily exchange of items between guild members, and the commissions that count it. A
 * player's message reaches `ask`, `help` or `claim`, which check it first and then change the
 * requests kept in `helpDay`. Each request by a player also starts an alarm, through which
 * residents help him step by step. Helps given by players are counted as deeds, and these advance
 * the goals registered here. At the end of the day the requests are settled by mail and cleared
 * for the whole server, while the counters of each player are reset separately in `newDay`.
 */
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import { countDeed } from '#world/game/deeds';
import { pickSome, realmDice } from '#world/game/dice';
import { answer, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { advanceGoal, goalCounts, resetGoals } from '#world/game/goals';
import { addToAttribute, attributeOf, clearAttributes, type Good, give, packageOf, take } from '#world/game/goods';
import { leftGoals } from '#world/game/leftovers';
import { sendMail } from '#world/game/mail';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { Alarm, daily } from '#world/game/schedule';
import { guildJoined, guildLeft, guildOf, ownGuild, residentMembersOf } from '../home/guilds';
import { listenersOf } from '../home/telling';
import { Errand, HELPERS_THANKS } from './content';
import {
  addHelp,
  addRequest,
  type HelpRequest,
  helpDay,
  helpItems,
  isFulfilled,
  listedRequestOf,
  ownRequestOf,
  requestsBy,
  requestsIn,
  tellHelpLogs,
  tellRequests,
} from './requests';

/** Seconds between two helps of residents for a player's request, until it is fulfilled. */
const RESIDENTS_HELP_S = 60;

/**
 * Holds one alarm for each request, under the request's id. It is set first by `ask`, and again by
 * `letResidentHelp` after each help.
 */
const residentHelps = new Alarm<{ idHelp: number }>('guild/help');

/** Requests for items among the members, and the commissions, which are goals for each day. */
export const rules = (): Feature => ({
  afterLogin: (session) => guildOf(session) && tellRequests(session),
  schedule: [daily(0, 0, endDay)],
  // The number of helps given sets the price of the next one, so clearing it also brings back the
  // first prices.
  newDay(actor) {
    clearAttributes(actor, Attr.guildHelpsGiven);
    resetGoals(actor, AchieveType.guildHelpBoxes, ...Object.values(Errand));
  },
  adds: [
    residentHelps.on(letResidentHelp),
    guildJoined.on((actor) => actor.server.sessionOf(actor.player) && tellRequests(actor)),
    // The others cannot help him any more.
    guildLeft.on(({ server }, guild) => listenersOf(server, guild).forEach(tellRequests)),
    goalCounts(AchieveType.guildHelpBoxes, 'guildHelp'),
    goalCounts(Errand.help, 'guildHelp'),
    goalCounts(Errand.build, 'guildBuild'),
    goalCounts(Errand.redPackage, 'guildRedPackageTaken'),
    goalCounts(Errand.shop, 'shopPurchase', ShopType.guild),
    leftGoals('Guild Help', AchieveType.guildHelpBoxes),
    leftGoals('Commissions', ...Object.values(Errand)),
  ],
  answers: [
    answer(wire.CreateGuildHelpInfoQuery, tellRequests),
    answer(wire.CreateGuildHelpLogQuery, tellHelpLogs),
    answerOk(wire.CreateGuildHelpSeek, wire.OnGuildHelpSeekRet, ask),
    answerOk(wire.CreateGuildHelp, wire.OnGuildHelpRet, help),
    answerOk(wire.CreateGuildHelpGetItem, wire.OnGuildHelpGetItemRet, claim),
  ],
});

/**
 * One point of progress is one item. With a progress of 5 and 2 claimed, the amount is 3.
 */
const unclaimedOf = ({ itemType, progress, claimed }: HelpRequest): Good => ({ itemType, amount: progress - claimed });

function ask(session: Session, { itemType }: { itemType: number }): void {
  const { server, now } = session;
  const guild = ownGuild(session);
  const own = requestsBy(session);
  refuseUnless(helpItems(server).includes(itemType), `nobody asks for ${itemType}`);
  // The player's requests are counted by his id, so those he made in an earlier guild on the same
  // day count as well.
  refuseUnless(own.length < server.tables.setting('GUILD_HELP_SEEK_HELP_NUM'), 'he has made all his requests');
  refuseUnless(!own.some((request) => request.itemType === itemType), `he has asked for ${itemType}`);
  const request = addRequest(session, itemType);
  for (const member of listenersOf(server, guild)) member.send(wire.parseHelpInfo, listedRequestOf(server, request));
  residentHelps.set(server, request.id, now + RESIDENTS_HELP_S, { idHelp: request.id });
  // Asking is not among the deeds counted in `adds`, so this goal is advanced directly.
  advanceGoal(session, Errand.ask);
}

function help(session: Session, { idHelp }: { idHelp: number }): void {
  const { server, player } = session;
  const guild = ownGuild(session);
  // Only requests of present members are searched, so one whose asker has left the guild is
  // refused below, like one that is fulfilled.
  const request = requestsIn(server, guild).find(({ id }) => id === idHelp);
  const given = attributeOf(player, Attr.guildHelpsGiven);
  refuseUnless(request && request.idUser !== player.id && !isFulfilled(server, request), `request ${idHelp} needs no help of his`);
  refuseUnless(given < server.tables.setting('GUILD_HELP_MAX_HELP_NUM'), 'he has no help left today');
  // The price depends on the helps given before this one: the fourth help is priced with `given`
  // at 3. Without a price it costs nothing. Payment comes before the request is changed, so a
  // refusal here leaves the request as it was.
  take(session, [{ itemType: Item.diamonds, amount: server.tables.price(BuyType.guildHelp, given) ?? 0 }]);
  addHelp(guild, session, request);
  addToAttribute(session, Attr.guildHelpsGiven);
  give(session, packageOf(server, HELPERS_THANKS), GainGroup.itemUse);
  countDeed(session, 'guildHelp');
}

/**
 * Needs no guild, so a player can still claim after leaving. A request can be claimed in parts: 2
 * items at a progress of 2, then 3 more at 5.
 */
function claim(session: Session, { idHelp }: { idHelp: number }): void {
  const request = requestsBy(session).find(({ id }) => id === idHelp);
  refuseUnless(request && request.claimed < request.progress, `request ${idHelp} has nothing for him`);
  // The amount is worked out from the old `claimed`, so this must come before the next line, which
  // would make it zero.
  give(session, [unclaimedOf(request)], GainGroup.itemUse);
  request.claimed = request.progress;
  session.send(wire.parseMyHelpInfo, ownRequestOf(request));
}

function letResidentHelp(server: GameServer, { idHelp }: { idHelp: number }): void {
  const request = helpDay.of(server).requests.find(({ id }) => id === idHelp);
  const asker = request && server.actorOf(request.idUser);
  const guild = asker && guildOf(asker);
  // The alarm is not set again here, so the helps end when the request is gone with its day, when
  // the asker has no guild, or when it is fulfilled. The alarm set after the last help ends in
  // this way.
  if (!request || !guild || isFulfilled(server, request)) return;
  const [helper] = pickSome(realmDice(server, 'guild/help'), residentMembersOf(server, guild), 1);
  if (!helper) return;
  addHelp(guild, helper, request);
  residentHelps.set(server, idHelp, server.now + RESIDENTS_HELP_S, { idHelp });
}

/** Requests end after a day. A player gets by mail what he has not claimed. */
function endDay(server: GameServer): void {
  const day = helpDay.of(server);
  for (const request of day.requests) {
    const asker = server.actorOf(request.idUser);
    // Residents get no mail, and neither does a player who has claimed everything.
    if (!asker || isResident(asker.player) || request.claimed === request.progress) continue;
    sendMail(asker, { title: 'Help from your guild', text: 'Your fellows left this for you yesterday.', goods: [unclaimedOf(request)] });
  }
  // The lists are replaced inside the same object, after the mails have been written from them.
  // Emptying `askedIn` lets the residents of each guild ask again.
  Object.assign(day, { requests: [], helps: [], askedIn: [] });
}
