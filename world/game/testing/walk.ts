import '#core/controls/elements';
import { useMiniGameHost } from '#core/host/MiniGameApi';
import { getWnd } from '#game/ui/getWnd';
import { testHost } from '#platform/host/testing/TestHost';
import { seedRandom } from '#platform/random';
import { testContent } from '#world/content/build/testContent';
import { documents } from '#world/content/tables/documents';
import { takePayment } from '#world/features/shop/pay/orders';
import { LOCAL_CHANNEL } from '#world/http/channel/record';
import { HOSTS, type HostKind, StandInHost } from '#world/http/hosts/StandInHost';
import { Tables } from '../Tables';
import { Backstage, type Somebody } from './Backstage';
import { type Moment, timeOf } from './calendar';
import { Gamer, type Onlooker } from './Gamer';
import { staleDotsAfter } from './staleDots';
import { TestChannel } from './TestChannel';
import { type TestPage, TestWorld } from './TestWorld';
import { Witness } from './Witness';

/** The situation at the beginning of a road. The player is in the game, on the main screen. */
export interface Start extends Somebody {
  /** The servers' time, Monday, 2026-01-05, 18:00 by default. */
  readonly time?: Moment;
  /** How many days ago the player's server opened. By default the list of servers tells. */
  readonly serverAge?: number;
  /** The seed of all random numbers, in the client and at the servers. */
  readonly seed?: number;
  /** The query of the page's address: "asIOS&from=7". */
  readonly query?: string;
  /** The client runs on the page of the local channel, which logs in and takes payments. */
  readonly channel?: boolean;
  /** The client runs in the stand-in of this mini-game host, with the local channel under the channel type that belongs to the host. */
  readonly host?: HostKind;
  /** Changes what the host and the channel offer and answer, before the client starts. */
  readonly onHost?: (host: StandInHost, channel: TestChannel) => void;
  /** Anything else of the page. */
  readonly page?: TestPage;
  /** The account is new and the client makes its role. Nothing else of the account's state can be set. */
  readonly firstVisit?: boolean;
  /** The guides for new players run. Otherwise the player has finished them all. */
  readonly guided?: boolean;
  /** Runs before the client starts, to prepare the host's stand-in or what the device has stored. */
  readonly before?: () => void;
}

export interface Road {
  readonly title: string;
  readonly start: Start;
  readonly steps: (player: Gamer) => Promise<void>;
  /** What happens on the device before the player logs in. */
  readonly atLogin?: (player: Gamer) => Promise<void>;
  /** The window that the road opens, if it does nothing else. */
  readonly opens?: string;
}

const ACCOUNT = 'ada';
/** The local world's pages set text in the same way. */
const TYPESETTING = { ZX_WORD_WRAP: true, ZXFontMap: ['', 'Microsoft YaHei'] };

/** The tables are read only once in a process. */
let sharedTables: Tables | undefined;

/** Walks a road in a game that has just been reset. The error of a failed road describes the situation. */
export async function walk({ start, steps, atLogin }: Road, onlooker?: Onlooker): Promise<void> {
  const { world, backstage } = await setUp(start);
  const witness = new Witness(world);
  const player = new Gamer(world, backstage, witness, ACCOUNT, onlooker);
  try {
    if (!start.firstVisit) backstage.make(ACCOUNT, start);
    await atLogin?.(player);
    await player.enter();
    // Roads find all buttons of the city's list.
    getWnd('WndMapEntrance').BtnListStretch = false;
    player.gains();
    player.tips();
    witness.deeds.length = 0;
    await steps(player);
    // The effects of the last tap may still go wrong.
    await player.wait(500);
    for (const dot of await staleDotsAfter(player)) witness.report(`a red dot that has missed a change: ${dot}`);
    witness.check();
  } catch (error) {
    if (error instanceof Error) tell(error, witness.account);
    throw error;
  } finally {
    witness.leave();
  }
}

function tell(error: Error, account: string): void {
  const message = `${error.message}\n\n${account}\n`;
  error.stack = error.stack?.replace(error.message, () => message);
  error.message = message;
}

async function setUp(start: Start): Promise<{ world: TestWorld; backstage: Backstage }> {
  const [files, tables] = [testContent(), (sharedTables ??= new Tables(documents()))];
  seedRandom(start.seed ?? 1);
  if (start.time) testHost.wallStart = timeOf(start.time, testHost.wallStart);
  start.before?.();

  const channel = new TestChannel(new StandInHost(start.host));
  const inHost = start.host && HOSTS[start.host];
  if (inHost) useMiniGameHost({ [inHost.name]: channel.host });
  start.onHost?.(channel.host, channel);
  const adapter = (start.channel || inHost) && { zx_allsdk: channel, zxAllSDKState: true };
  const page: TestPage = {
    record: { sdkType: start.channel ? LOCAL_CHANNEL : 0, ...inHost?.record, ...start.page?.record },
    boot: { ...TYPESETTING, $_GET: Object.fromEntries(new URLSearchParams(start.query)), ...adapter, ...start.page?.boot },
    stage: start.page?.stage,
  };
  const id = start.server ?? 1;
  const age = start.serverAge !== undefined && { ageDays: start.serverAge, mergedDays: undefined };
  const world = await TestWorld.start({ id, ...age, tables, isOperator: () => true, withoutGuides: !start.guided }, files, page);
  channel.world = {
    logIn: () => {
      const { uid, token, history } = world.launcher.accounts.enter(ACCOUNT);
      return { uid, token, svr: history[0] ?? 0, sdkuid: ACCOUNT };
    },
    paid: (payment) => takePayment(world.game.world.servers, payment),
  };
  // The server derives a player's random numbers from the id of his role.
  world.game.realm.lastRole += (start.seed ?? 1) - 1;
  return { world, backstage: new Backstage(world, channel) };
}
