import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { readRecord } from '#wire/codec';
import { Item } from '#wire/Item';
import type { MessageLayout } from '#wire/message';
import type { Player } from '#world/game/Player';
import { Session } from '#world/game/Session';
import type { Moment } from '#world/game/testing/calendar';
import { type Road, type Start, walk } from '#world/game/testing/walk';
import { copyOf } from '../shared/copyOf';
import { examineRoads } from '../shared/examineRoads';
import { type Goods, gainsBetween } from '../shared/goods';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { isMeantToLapse } from '../shared/meantToLapse';
import { goodsOf } from '../shared/ownedGoods';
import { momentOf, WorldCopy } from '../shared/WorldCopy';

/** Within this time every edition of an activity ends, and a month. */
const AWAY_DAYS = 32;
/** Roads that name no time begin then. So do the editions of repeated activities, which therefore go on over a Monday. */
const MID_WEEK: Moment = 'Thu 18:00';
/** Some requests claim the next one of several rewards. */
const MOST_REWARDS = 10;
/** The deeds that a claim counts. If a request counts any other, the player has played for his gains, or bought them. */
const DEEDS_OF_CLAIMS = /^(goodsGained|dailyPoints|signedIn|chestEmptied|voyageFinished)$/;
/** These differ between any two copies. */
const RESTLESS = /[/](dice|lastId)\b/;
/** How often a kind of request is examined: those that change what the player owns, and the others. */
const [MOST_DEALS, MOST_QUERIES] = [2, 20];

/** What a request has changed. */
interface Deal {
  /** The world before it. */
  readonly before: string;
  readonly gains: Goods;
  /** Whether the player has only taken what was his. */
  readonly isClaim: boolean;
}

/** By kind of request, how much of its examination this process has done. At 1 it is finished. */
const known = new Map<string, number>();

const play = (file: string): Promise<Report> => examineRoads(file, (road) => leaveBeforeClaims(road, known));

/** Walks a road. Of each kind of claim and purchase that is new, it examines what would have happened without the player. */
export async function leaveBeforeClaims(road: Road, examined = new Map<string, number>()): Promise<Report> {
  const [problems, reached] = [new Set<string>(), new Set<string>()];
  const { take } = Session.prototype;
  const steps: Road['steps'] = async (player) => {
    Session.prototype.take = function (message, name, buf) {
      const answer = () => take.call(this, message, name, buf);
      if (!this.hasPlayer || this.player !== player.record) return answer();
      const request = readRecord(copyOf(buf), message);
      const title = `${name} ${JSON.stringify(request)}`;
      const kind = kindOf(title);
      const share = examined.get(kind) ?? 0;
      if (share >= 1 || isMeantToLapse(title)) return answer();
      const deal = observe(this, answer);
      examined.set(kind, share + 1 / (deal ? MOST_DEALS : MOST_QUERIES));
      if (!deal) return;
      reached.add(kind);
      const fault = deal.isClaim ? faultOfClaim(this, deal, message, request) : faultOfPurchase(this, deal);
      if (fault) problems.add(`${title} ${fault}`);
    };
    await road.steps(player);
  };
  const walkFrom = (start: Start) => {
    useTestHost();
    resetAll();
    return walk({ ...road, start, steps }).finally(() => {
      Session.prototype.take = take;
    });
  };
  // Some roads need their Monday. One that fails then, too, is a matter for the tests.
  await walkFrom({ time: MID_WEEK, ...road.start })
    .catch(() => walkFrom(road.start))
    .catch(() => {});
  return { problems: [...problems], reached: [...reached] };
}

/** Rewards of one activity have ids that differ only in the last three digits: 2696001 and 2696002. */
const kindOf = (title: string): string => title.replace(/(?<=\d)\d{3}(?!\d)/g, '###');

/** Answers a request. Returns nothing if that has not changed what the player owns. */
function observe(session: Session, answer: () => void): Deal | undefined {
  const [before, owned, deeds] = [momentOf(session), goodsOf(session), deedsOf(session.player)];
  answer();
  const gains = gainsBetween(owned, goodsOf(session));
  const amounts = Object.values(gains);
  return amounts.length
    ? { before, gains, isClaim: amounts.every((amount) => amount > 0) && deeds === deedsOf(session.player) }
    : undefined;
}

const deedsOf = ({ parts }: Player): string =>
  JSON.stringify(parts.deeds, (name, value) => (DEEDS_OF_CLAIMS.test(name) ? undefined : value));

/** Compares a player who leaves after the claim with one who leaves before it. Back again, both claim what they can. */
function faultOfClaim(session: Session, { before, gains }: Deal, message: MessageLayout, request: unknown): string | undefined {
  const late = new WorldCopy(session, before).comeBackAfter(AWAY_DAYS);
  const refusal = late.claim(message, request, MOST_REWARDS);
  const early = new WorldCopy(session, momentOf(session)).comeBackAfter(AWAY_DAYS);
  early.claim(message, request, MOST_REWARDS - 1);
  const missing = gainsBetween(late.goods, early.goods);
  const types = Object.keys(gains).map(Number);
  if (types.every((type) => missing[type] <= -gains[type])) return `gives ${told(session, gains)}, and that twice to somebody who was away`;
  // He may have got something else for having waited.
  if (Object.values(missing).some((amount) => amount < 0)) return undefined;
  const lost = Object.fromEntries(types.flatMap((type) => (missing[type] ? [[type, Math.min(missing[type], gains[type])]] : [])));
  const why = refusal ?? 'it can be claimed again, but not for the time before';
  return Object.keys(lost).length
    ? `gives ${told(session, gains)}. Somebody who was away has lost ${told(session, lost)}: ${why}`
    : undefined;
}

/** Compares a player who has paid diamonds with one from whom they were just taken. There must be a difference on the next day. */
function faultOfPurchase(session: Session, { before, gains }: Deal): string | undefined {
  const isPaid = gains[Item.diamonds] < 0 || gains[Item.boundDiamonds] < 0;
  if (!isPaid || Object.values(gains).some((amount) => amount > 0)) return undefined;
  const [robbed, served] = [new WorldCopy(session, before).rob(gains), new WorldCopy(session, momentOf(session))];
  const left = differingPaths(robbed.comeBackAfter(1).state, served.comeBackAfter(1).state).filter((path) => !RESTLESS.test(path));
  return left.length ? undefined : `costs ${told(session, gains)}, and on the next day nothing is left of it`;
}

function differingPaths(one: unknown, other: unknown, path = ''): string[] {
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return one === other ? [] : [path];
  const keys = new Set([...Object.keys(one), ...Object.keys(other)]);
  return [...keys].flatMap((key) => differingPaths(Reflect.get(one, key), Reflect.get(other, key), `${path}/${key}`));
}

function told({ server }: Session, goods: Goods): string {
  const names = new Map(server.tables.rows('s_item_type').map(({ sk_id, sk_name }) => [sk_id, sk_name]));
  return Object.entries(goods)
    .map(([type, amount]) => `${Math.abs(amount)} ${names.get(Number(type)) ?? type}`)
    .join(', ');
}

workIfAsked(import.meta.url, play);
