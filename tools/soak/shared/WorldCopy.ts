import { DAY_S } from '#platform/time/durations';
import { CreateTakeAllItem } from '#wire/MsgPackage';
import type { MessageLayout } from '#wire/message';
import { GameServer } from '#world/game/GameServer';
import { take } from '#world/game/goods';
import type { Player } from '#world/game/Player';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { RawClient } from '#world/game/testing/RawClient';
import { World, type WorldState } from '#world/game/World';
import { type Goods, gainsBetween } from './goods';
import { goodsOf } from './ownedGoods';
import { quickRules } from './quickRules';

/** A copy of a player's server, which he has left. Nothing that happens in it changes the original. */
export class WorldCopy {
  private readonly server: GameServer;
  private readonly log: string[] = [];
  private readonly client: RawClient;

  /** `moment` is what `momentOf` has returned. */
  constructor(
    private readonly session: Session,
    moment: string,
  ) {
    const { settings, world, rules, realm } = session.server;
    const now = world.realClock();
    const state = JSON.parse(moment) as WorldState;
    const { players } = state.realms[settings.id];
    for (const player of Object.values(realm.players)) if (isResident(player)) players[player.id] = structuredClone(player);
    const copy = new World(() => now, state);
    const log = (line: string) => this.log.push(line);
    this.server = new GameServer({ ...settings, world: copy, check: () => true, log, rules: quickRules(rules) });
    this.client = new RawClient(this.server);
  }

  private get player(): Player {
    return this.server.realm.players[this.session.player.id];
  }

  get state(): WorldState {
    return this.server.world.state;
  }

  get goods(): Goods {
    return goodsOf(this.server.actor(this.player));
  }

  /** Takes what the player has paid for something, and gives him nothing for it. */
  rob(price: Goods): this {
    const goods = Object.entries(price).map(([itemType, amount]) => ({ itemType: Number(itemType), amount: Math.abs(amount) }));
    take(this.server.actor(this.player), goods);
    return this;
  }

  /** Lets days pass without the player, who then logs in and empties his mailbox. */
  comeBackAfter(days: number): this {
    this.server.world.pass(days * DAY_S);
    const { uid, channelType: sdkType } = this.session;
    this.client.logIn(uid, { serverId: this.server.id, sdkType });
    return this.emptyMailbox();
  }

  emptyMailbox(): this {
    this.client.say(CreateTakeAllItem);
    return this;
  }

  /**
   * Lets the player send a request until it gives nothing more, but at most so many times. Returns why the last one was refused, if it was.
   */
  claim(message: MessageLayout, request: unknown, most: number): string | undefined {
    for (let times = 0; times < most; times++) {
      const before = this.goods;
      this.log.length = 0;
      this.client.say(message, request as never);
      if (!Object.keys(gainsBetween(before, this.goods)).length) break;
    }
    return this.log.at(-1);
  }
}

/** The player's server as text, without its residents. They are most of it, and no claim changes them. */
export function momentOf({ server }: Session): string {
  const { state } = server.world;
  const players = Object.fromEntries(Object.entries(server.realm.players).filter(([, player]) => !isResident(player)));
  return JSON.stringify({ ...state, realms: { [server.id]: { ...server.realm, players } } } satisfies WorldState);
}
