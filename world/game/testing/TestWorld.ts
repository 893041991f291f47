import './loadWindows';
import { gGameCfg } from '#core/host/GameCfg';
import type { BootPage } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { WndConfirm2 } from '#core/window/WndConfirm2';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { g_OnMainJSLoaded } from '#game/entry/g_OnMainJSLoaded';
import { WndReconnectConfirm } from '#game/ui/hub/link/WndReconnectConfirm';
import { WndWxReconnect } from '#game/ui/hub/link/WndWxReconnect';
import { WND } from '#game/ui/windows';
import { WndLogin } from '#loader/login/WndLogin';
import { WndNoneLogin } from '#loader/login/WndNoneLogin';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { wallTime } from '#platform/time/clock';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { gameServers } from '#world/account/servers';
import { GameScript, ORIGIN, TestLauncher } from '#world/account/testing/TestLauncher';
import { ChatServer } from '#world/chat/ChatServer';
import { hideNotices } from '#world/features/pvp/serverBattle/testing';
import { findRoutes, joinRoutes } from '#world/http/featureRoutes';
import { localInvites, localPhoneRouter, localQuestionnaire } from '#world/http/localDeployment';
import { emptyDeployment } from '../../../pages/Deployment';
import type { Connection } from '../attach';
import { GameServer, type GameServerSettings } from '../GameServer';
import type { Peer } from '../Peer';
import { World } from '../World';
import { TestLine } from './TestLine';

type Files = ReadonlyMap<string, Uint8Array>;

/** The address of a game server, without the server's number at its end. */
const GAME = 'ws://world/game/';

const after = (ms: number, run: () => void) => {
  const timer = setTimeOut(run, undefined, ms);
  return () => clearTimeOut(timer);
};

/** The page that the client runs in. */
export interface TestPage {
  /** Values that replace those of the page's record, such as `{ sdkType: 10000 }`. */
  readonly record?: object;
  /** What the boot script would have set: the address query, a channel adapter. */
  readonly boot?: Partial<BootPage>;
  /** The size of the stage, 720 by 1280 by default. */
  readonly stage?: { readonly width: number; readonly height: number };
}

/**
 * The real client on a stage, and the servers that it talks to, all in this process and on the test's clock.
 *
 * ```ts
 * const world = await TestWorld.start();
 * await world.enter('ada');
 * world.line.cut();
 * await world.pass(10_000);
 * ```
 */
export class TestWorld {
  readonly launcher: TestLauncher;
  readonly game: GameServer;
  readonly chat: ChatServer;
  /** Every socket that the client has opened. */
  readonly lines: TestLine[] = [];
  /** The lines of the game server's log. */
  readonly serverLog: string[] = [];
  /** Called for each new socket, before any frame passes. */
  onLine: (line: TestLine) => void = () => {};

  private readonly games = new Map<number, GameServer>();
  private readonly settings: GameServerSettings;

  private constructor(settings: Partial<GameServerSettings>, files: Files | undefined, { record, boot, stage }: TestPage) {
    const resources = files && emptyDeployment.resources;
    this.launcher = new TestLauncher(
      { ...resources, ...record },
      { zxgame: { g_OnMainJSLoaded }, ...boot },
      files,
      new Stage(stage?.width, stage?.height),
    );
    // On a page the engine does this. The map's camera depends on the result.
    if (stage) ZXScreenAdapter.Ins.calculateStageSize('showAll', stage.width, stage.height);
    hideNotices();
    const { accounts } = this.launcher;
    const shared = { check: (uid: number, token: string) => !!accounts.check(uid, token), clock: wallTime };
    const world = new World(settings.clock ?? wallTime);
    this.settings = { ...shared, world, id: 1, withoutGuides: true, log: (line) => this.serverLog.push(line), ...settings };
    this.game = this.gameServer(this.settings.id);
    for (const { id } of gameServers) this.gameServer(id);
    this.chat = new ChatServer({ ...shared, clock: world.clock, after, connector: { host: 'world/chat/connector', port: '' } });
    Object.assign(gGameCfg.deploy, { chatHost: 'world/chat/gate', chatPort: '', chatSecure: false }, localQuestionnaire('world'));
    Object.assign(gGameCfg.deploy, localInvites(ORIGIN));
    Object.assign(gGameCfg.deploy, localPhoneRouter(ORIGIN));
    const servers: Record<string, (peer: Peer) => Connection> = {
      'ws://world/chat/gate': (peer) => this.chat.connectGate(peer),
      'ws://world/chat/connector': (peer) => this.chat.connect(peer),
    };
    testHost.sockets.open = (url, handlers) => {
      const line = new TestLine(url, handlers, servers[url] ?? ((peer) => this.gameServer(Number(url.slice(GAME.length))).connect(peer)));
      this.lines.push(line);
      this.onLine(line);
      return line;
    };
  }

  /**
   * Starts the client up to the login window, with the game's script loaded. Without the content's files the client shows empty windows.
   */
  static async start(settings: Partial<GameServerSettings> = {}, files?: Files, page: TestPage = {}): Promise<TestWorld> {
    const world = new TestWorld(settings, files, page);
    const { accounts, answers } = world.launcher;
    Object.assign(
      answers,
      joinRoutes(await findRoutes(), { accounts, games: world.game.world.servers, origin: ORIGIN }, Object.keys(answers)),
    );
    await world.pass();
    GameScript.arrive();
    if (gGameCfg.IsMiniGame) {
      // The packages have been loaded. After them the login window asks for its scripts.
      await world.pass();
      GameScript.arrive();
    }
    return world;
  }

  /** Lets time pass and answers the client's requests to the web services. */
  pass(ms = 300): Promise<void> {
    return this.launcher.run(ms);
  }

  /** The game server with this number. Its age is that in the list of servers. */
  gameServer(id: number): GameServer {
    const { ageDays, mergedDays } = gameServers.find((listed) => listed.id === id) ?? {};
    const own = id === this.settings.id && this.settings;
    const server = this.games.get(id) ?? new GameServer({ ...this.settings, ageDays, mergedDays, ...own, id });
    this.games.set(id, server);
    return server;
  }

  /** The latest socket to a game server. */
  get gameLine(): TestLine {
    return this.lines.findLast(({ url }) => url.startsWith(GAME)) ?? this.line;
  }

  /** The latest socket. */
  get line(): TestLine {
    const line = this.lines.at(-1);
    if (!line) throw new Error('no socket was opened');
    return line;
  }

  async logIn(name: string): Promise<void> {
    WndNoneLogin.Ins.ui.idtext.text = name;
    tapObject(WndNoneLogin.Ins.ui.Btn_Yes2);
    await this.pass();
  }

  async begin(): Promise<void> {
    tapObject(WndLogin.Ins.ui.btnBegin);
    await this.pass(2000);
  }

  /** Logs in and enters the game. */
  async enter(name: string): Promise<void> {
    await this.logIn(name);
    await this.begin();
  }

  /** What the client is showing. */
  get shows(): 'reconnect' | 'question' | 'login' | 'loading' | 'game' {
    const isOpen = (id: number) => UIMgr.Ins.IsWndVisible(id);
    if (isOpen(WND.WndReconnectConfirm) || isOpen(WND.WndWxReconnect)) return 'reconnect';
    if (isOpen(WND_BASEID.WND_CONFIRM)) return 'question';
    if (isOpen(WND_BASEID.WND_LOGIN)) return WndLogin.Ins.IsInLoading() ? 'loading' : 'login';
    return BattleMgr.Ins.IsEnteredGame() ? 'game' : 'loading';
  }

  /** Presses the button of the dialog on the screen. */
  async pressYes(): Promise<void> {
    const prompt = UIMgr.Ins.IsWndVisible(WND.WndWxReconnect) ? WndWxReconnect : WndReconnectConfirm;
    tapObject((this.shows === 'reconnect' ? prompt : WndConfirm2).Ins.ui.Btn_Yes2);
    await this.pass();
  }

  /** Answers dialogs and logs in again until the player is back in the game. */
  async comeBack(name: string): Promise<void> {
    for (let presses = 0; this.shows !== 'game'; presses++) {
      if (presses > 5) throw new Error(`no way out of "${this.shows}"`);
      if (this.shows === 'login') await this.enter(name);
      else await this.pressYes();
    }
  }

  /** Returns to the login window, like the button in the settings. */
  async logOut(): Promise<void> {
    gGameAdp.GetLogicAdp().ReOpenLoginWnd();
    await this.pass();
  }
}
