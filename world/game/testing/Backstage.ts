import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { declineAdverts } from '#world/features/activity/frame/adverts';
import { markOffersSeen } from '#world/features/activity/offers/seen';
import { spareOffers } from '#world/features/activity/packs/uninvited';
import { markGiftsTaken } from '#world/features/social/gifts/taken';
import type { Actor } from '../Actor';
import type { GameServer } from '../GameServer';
import { amountOf, give, isAttribute, objectKinds, setAttribute, take } from '../goods';
import { longTimePlayer, newPlayer, veteran } from '../newPlayer';
import { runCommand } from '../operator';
import type { Session } from '../Session';
import { RawClient } from './RawClient';
import type { TestChannel } from './TestChannel';
import type { TestWorld } from './TestWorld';

/** Amounts by item type. */
export type Goods = Record<number, number>;

/** The state of an account at the beginning of a road. */
export interface Somebody {
  /** The player has played for two months and owns some of everything. Otherwise he is new. */
  readonly veteran?: boolean;
  /** The same player as he is who logs in as "veteran": he was in until yesterday. */
  readonly upToDate?: boolean;
  readonly server?: number;
  readonly level?: number;
  /** The highest map of the main line that he has passed. */
  readonly map?: number;
  /** The player has exactly these amounts, whatever he had before. */
  readonly items?: Goods;
  /** Attributes by the ids of `Attr`. */
  readonly attributes?: Readonly<Record<number, number>>;
  /** Lines of the operator's console. */
  readonly commands?: readonly string[];
  /** The pages that advertise activities open after the login. Otherwise the player has ticked "not again" on them. */
  readonly seesAdverts?: boolean;
  /** Time-limited offers pop up. Otherwise the player has already seen one of each kind. */
  readonly seesOffers?: boolean;
  /** The player can still claim the gifts of channels and hosts. Otherwise he has claimed them. */
  readonly seesGifts?: boolean;
  /** Runs last and does anything else: `(actor) => addHero(actor, 101003, 40)`. */
  readonly prepare?: (actor: Actor) => void;
}

/** The servers' side of a road: it puts accounts into any state, counts what they own and moves the clock. */
export class Backstage {
  /** The server of each account. */
  private readonly homes = new Map<string, GameServer>();

  constructor(
    private readonly world: TestWorld,
    readonly channel: TestChannel,
  ) {}

  get server(): GameServer {
    return this.world.game;
  }

  // ---- accounts

  /** Puts the account into this state, without a login. An account that doesn't exist is made, with a role of the same name. */
  make(account: string, who: Somebody): void {
    const { accounts } = this.world.launcher;
    const { uid } = accounts.named(account) ?? accounts.enter(account);
    const server = who.server ? this.world.gameServer(who.server) : this.homeOf(account);
    this.homes.set(account, server);
    accounts.find(uid)?.history.unshift(server.id);
    if (!server.playerOfAccount(uid)) {
      const role = { id: server.newRoleId(), uid, name: account, lookFace: ZX_GLOBAL.COMMON_HEAD[0], avatarUrl: '' };
      (who.upToDate ? veteran : who.veteran ? longTimePlayer : newPlayer)(server, role);
    }
    this.shape(account, who);
  }

  private shape(
    account: string,
    { level, map, items = {}, attributes = {}, commands = [], seesAdverts, seesOffers, seesGifts, prepare }: Somebody,
  ): void {
    const actor = this.actorOf(account);
    if (level) setAttribute(actor, Attr.teamLevel, level);
    if (map !== undefined) runCommand(actor, `map ${map}`);
    for (const [itemType, amount] of entriesOf(items)) {
      const more = amount - (this.goodsOf(account)[itemType] ?? 0);
      if (isAttribute(itemType)) setAttribute(actor, itemType, amount);
      else (more > 0 ? give : take)(actor, [{ itemType, amount: Math.abs(more) }]);
    }
    for (const [id, value] of entriesOf(attributes)) setAttribute(actor, id, value);
    for (const line of commands) runCommand(actor, line);
    if (!seesAdverts) declineAdverts(actor);
    spareOffers(actor);
    if (!seesOffers) markOffersSeen(actor);
    if (!seesGifts) markGiftsTaken(actor);
    prepare?.(actor);
  }

  /** Makes a second player and logs him in. */
  meet(account: string, who: Somebody): RawClient {
    this.make(account, who);
    const { uid, token } = this.world.launcher.accounts.enter(account);
    const server = this.homeOf(account);
    return new RawClient(server).logIn(uid, { token, serverId: server.id });
  }

  isIn(account: string): boolean {
    return this.homeOf(account).playing.some(({ uid }) => uid === this.uidOf(account));
  }

  sessionOf(account: string): Session {
    const session = this.homeOf(account).sessionOf(this.actorOf(account).player);
    if (!session) throw new Error(`${account} is not in the game`);
    return session;
  }

  actorOf(account: string): Actor {
    const server = this.homeOf(account);
    const player = server.playerOfAccount(this.uidOf(account));
    if (!player) throw new Error(`${account} has no role`);
    return server.actor(player);
  }

  private homeOf(account: string): GameServer {
    return this.homes.get(account) ?? this.server;
  }

  private uidOf(account: string): number {
    return this.world.launcher.accounts.named(account)?.uid ?? 0;
  }

  /** Counts currencies, stacks, equipment and heroes. Of the kinds of object that features add, only the spare ones count. */
  goodsOf(account: string): Goods {
    const actor = this.actorOf(account);
    const { player, server } = actor;
    const goods: Goods = {};
    const objects = [
      ...Object.values(player.equipment).map(({ TypeID }) => TypeID),
      ...Object.values(player.heroes).map(({ idCardType }) => idCardType),
    ];
    for (const type of objects) goods[type] = (goods[type] ?? 0) + 1;
    for (const { TypeID, amount } of Object.values(player.items)) goods[TypeID] = (goods[TypeID] ?? 0) + amount;
    for (const { sk_id: type } of server.tables.rows('s_item_type'))
      goods[type] ??= isAttribute(type) ? amountOf(player, type) : (objectKinds.find(server, type)?.spare?.(actor, type).length ?? 0);
    return goods;
  }

  // ---- the clock

  /** Milliseconds since 1970. */
  get now(): number {
    return this.server.world.clock();
  }

  /** Moves the servers' clock and the device's calendar. The client's timers don't notice. */
  moveClockTo(time: number): void {
    testHost.wallStart += Math.max(0, time - this.now);
    this.server.world.pass(0);
  }
}

export const entriesOf = (amounts: Readonly<Goods>): [number, number][] =>
  Object.entries(amounts).map(([key, amount]) => [Number(key), amount]);
