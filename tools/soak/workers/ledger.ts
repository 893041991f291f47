import '#core/controls/elements';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WndFlyGetItem2Base } from '#game/ui/hub/gains/WndFlyGetItem2';
import { useTestHost } from '#platform/host/testing/TestHost';
import { TouchInput } from '#platform/input/TouchInput';
import { resetAll } from '#platform/reset';
import { readRecord } from '#wire/codec';
import { Item } from '#wire/Item';
import { deedDone } from '#world/game/deeds';
import { kindOf } from '#world/game/goods';
import { Session } from '#world/game/Session';
import type { Gamer } from '#world/game/testing/Gamer';
import { openWindows, textsIn, viewName } from '#world/game/testing/screen';
import { type Road, walk } from '#world/game/testing/walk';
import { copyOf } from '../shared/copyOf';
import { examineRoads } from '../shared/examineRoads';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { isNamedIn } from '../shared/isNamedIn';

/** The player chooses a number of tickets for this, and those that are too few for another draw stay with him. */
const LEAVES_A_REST = 'MsgCommon.UserSkinLotteryReq';
/** The server's answer can be so late that the player has tapped something else. */
const SCREENS = 4;
/** The popup of rewards can wait until the player has looked at some new heroes. */
const TAPS_IN_POPUP = 4;

const play = (file: string): Promise<Report> => examineRoads(file, keepBooks);

/** Walks a road, and tells where the screen has named another price, or more rewards, than the server has booked. */
export async function keepBooks(road: Road): Promise<Report> {
  useTestHost();
  resetAll();
  let ledger: Ledger | undefined;
  const steps: Road['steps'] = (player) => {
    ledger = new Ledger(player);
    return road.steps(player);
  };
  const failures = await walk({ ...road, steps }).then(
    () => [],
    ({ message }: Error) => [message],
  );
  ledger?.leave();
  return { problems: [...(ledger?.problems ?? []), ...failures], reached: [...(ledger?.requests ?? [])] };
}

/** Amounts by item type. Both kinds of diamonds pay the same prices, and count as one. */
class Tally extends Map<number, number> {
  add(type: number, amount: number): this {
    const kind = type === Item.boundDiamonds ? Item.diamonds : type;
    return this.set(kind, (this.get(kind) ?? 0) + amount);
  }
}

class Ledger {
  readonly problems = new Set<string>();
  /** The names of the requests that have taken something. */
  readonly requests = new Set<string>();
  /** Restores the functions that the ledger has replaced. */
  readonly leave: () => void;
  /** The texts of the last screens, the latest first: when the finger rose, and when a request went out. */
  private screens: readonly (readonly string[])[] = [];
  /** What the current request has taken. */
  private spent = new Tally();
  /** What has come since each of the last taps, the latest first. */
  private gained = [new Tally()];

  constructor(private readonly player: Gamer) {
    this.leave = this.watch();
  }

  /** `numbers` are those in the request. One of them may be the count of what the player wants, and the price that of a single one. */
  private checkPrices(request: string, numbers: readonly number[]): void {
    if (!this.spent.size) return;
    this.requests.add(request);
    // A single thing often has its picture for a price.
    const isNamed = (price: number) => price === 1 || isNamedIn(this.screens.flat(), price);
    for (const [type, price] of this.spent)
      if (request !== LEAVES_A_REST && ![1, ...numbers].some((count) => isNamed(price / count)))
        this.problems.add(`${request} has taken ${price} ${nameOf(type)}, a price that stood nowhere`);
  }

  /** Remembers what the windows over the main screens say. */
  private look(): void {
    const { popups } = this.player;
    const texts = openWindows().flatMap((host) => (popups.includes(viewName(host)) ? textsIn(host) : []));
    this.screens = [texts, ...this.screens.slice(0, SCREENS - 1)];
  }

  private checkRewards(items: readonly ItemBase[]): void {
    const told = new Tally();
    for (const { itemType, itemNum } of items) told.add(itemType, itemNum);
    for (const [type, amount] of told) {
      const came = this.gained.reduce((sum, gains) => sum + (gains.get(type) ?? 0), 0);
      if (came < amount && !kindOf(this.player.server, type))
        this.problems.add(`the popup tells of ${amount} ${nameOf(type)}, and ${came} came`);
    }
  }

  private watch(): () => void {
    const { end } = TouchInput.prototype;
    const { send } = RequestGuard.prototype;
    const { take } = Session.prototype;
    const { OnInit } = WndFlyGetItem2Base.prototype;
    const { raise } = deedDone;
    const ledger = this;
    TouchInput.prototype.end = function (x, y) {
      ledger.look();
      ledger.gained = [new Tally(), ...ledger.gained.slice(0, TAPS_IN_POPUP - 1)];
      end.call(this, x, y);
    };
    RequestGuard.prototype.send = function (request, onAnswer) {
      ledger.look();
      return send.call(this, request, onAnswer as (data: unknown) => void);
    };
    deedDone.raise = function (actor, deed, times, detail) {
      if (actor.player === ledger.player.record) {
        if (deed === 'goodsSpent') ledger.spent.add(detail, times);
        if (deed === 'goodsGained') ledger.gained[0].add(detail, times);
      }
      raise.call(this, actor, deed, times, detail);
    };
    Session.prototype.take = function (message, name, buf) {
      const request = readRecord(copyOf(buf), message) as object;
      ledger.spent = new Tally();
      // Throws if the request is refused. Then nothing is taken.
      take.call(this, message, name, buf);
      ledger.checkPrices(
        name,
        Object.values(request).filter((value) => value > 0),
      );
    };
    WndFlyGetItem2Base.prototype.OnInit = function () {
      ledger.checkRewards((this as object as { mItemArr: readonly ItemBase[] }).mItemArr);
      OnInit.call(this);
    };
    return () => {
      TouchInput.prototype.end = end;
      RequestGuard.prototype.send = send;
      Session.prototype.take = take;
      WndFlyGetItem2Base.prototype.OnInit = OnInit;
      deedDone.raise = raise;
    };
  }
}

const nameOf = (type: number) => s_item_type.Ins.QueryName(type);

workIfAsked(import.meta.url, play);
