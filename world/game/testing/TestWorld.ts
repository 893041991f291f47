import { gGameCfg } from '#core/host/GameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { WndConfirm2 } from '#core/window/WndConfirm2';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { g_OnMainJSLoaded } from '#game/entry/g_OnMainJSLoaded';
import { WndReconnectConfirm } from '#game/ui/hub/link/WndReconnectConfirm';
import { WND } from '#game/ui/windows';
import { WndLogin } from '#loader/login/WndLogin';
import { WndNoneLogin } from '#loader/login/WndNoneLogin';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { wallTime } from '#platform/time/clock';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { GameScript, TestLauncher } from '#world/account/testing/TestLauncher';
import { ChatServer } from '#world/chat/ChatServer';
import { emptyDeployment } from '../../../pages/Deployment';
import type { Connection } from '../attach';
import { GameServer, type GameServerSettings } from '../GameServer';
import type { Peer } from '../Peer';
import { TestLine } from './TestLine';

const after = (ms: number, run: () => void) => {
  const timer = setTimeOut(run, undefined, ms);
  return () => clearTimeOut(timer);
};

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
  /** What the game server has to say of its clients. */
  readonly serverLog: string[] = [];
  /** Called for each new socket, before anything passes. */
  onLine: (line: TestLine) => void = () => {};

  private constructor(settings: Partial<GameServerSettings>, files?: ReadonlyMap<string, Uint8Array>) {
    this.launcher = new TestLauncher(files && emptyDeployment.resources, { zxgame: { g_OnMainJSLoaded } }, files);
    const { accounts } = this.launcher;
    const shared = { check: (uid: number, token: string) => !!accounts.check(uid, token), clock: wallTime };
    this.game = new GameServer({ ...shared, id: 1, log: (line) => this.serverLog.push(line), ...settings });
    this.chat = new ChatServer({ ...shared, after, connector: { host: 'world/chat/connector', port: '' } });
    Object.assign(gGameCfg.deploy, { chatHost: 'world/chat/gate', chatPort: '', chatSecure: false });
    const servers: Record<string, (peer: Peer) => Connection> = {
      'ws://world/game/1': (peer) => this.game.connect(peer),
      'ws://world/chat/gate': (peer) => this.chat.connectGate(peer),
      'ws://world/chat/connector': (peer) => this.chat.connect(peer),
    };
    testHost.sockets.open = (url, handlers) => {
      const line = new TestLine(url, handlers, servers[url]);
      this.lines.push(line);
      this.onLine(line);
      return line;
    };
  }

  /** Up to the login window, with the game's script loaded. The client shows empty windows unless it gets the content's files. */
  static async start(settings: Partial<GameServerSettings> = {}, files?: ReadonlyMap<string, Uint8Array>): Promise<TestWorld> {
    const world = new TestWorld(settings, files);
    await world.pass();
    GameScript.arrive();
    return world;
  }

  /** Lets time pass and answers what is asked of the web services. */
  pass(ms = 300): Promise<void> {
    return this.launcher.run(ms);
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

  /** All the way into the game. */
  async enter(name: string): Promise<void> {
    await this.logIn(name);
    await this.begin();
  }

  /** What the player has before him. */
  get shows(): 'reconnect' | 'question' | 'login' | 'loading' | 'game' {
    const isOpen = (id: number) => UIMgr.Ins.IsWndVisible(id);
    if (isOpen(WND.WndReconnectConfirm)) return 'reconnect';
    if (isOpen(WND_BASEID.WND_CONFIRM)) return 'question';
    if (isOpen(WND_BASEID.WND_LOGIN)) return WndLogin.Ins.IsInLoading() ? 'loading' : 'login';
    return BattleMgr.Ins.IsEnteredGame() ? 'game' : 'loading';
  }

  /** Presses the button of the dialog on the screen. */
  async pressYes(): Promise<void> {
    tapObject((this.shows === 'reconnect' ? WndReconnectConfirm : WndConfirm2).Ins.ui.Btn_Yes2);
    await this.pass();
  }

  /** Presses what there is to press until the player is in the game again. */
  async comeBack(name: string): Promise<void> {
    for (let presses = 0; this.shows !== 'game'; presses++) {
      if (presses > 5) throw new Error(`no way out of "${this.shows}"`);
      if (this.shows === 'login') await this.enter(name);
      else await this.pressYes();
    }
  }

  /** Back to the login, as from the settings. */
  async logOut(): Promise<void> {
    gGameAdp.GetLogicAdp().ReOpenLoginWnd();
    await this.pass();
  }
}
