import { InitGameCfg } from '#core/host/GameCfg';
import { type BootPage, type ScriptLoader, usePage } from '#core/host/page';
import { useTestSkins } from '#core/window/testing/testWindows';
import { Main } from '#loader/start/Main';
import { Stage } from '#platform/display/Stage';
import { type PendingRequest, testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { settle } from '#platform/resource/testing/serveFiles';
import { wallTime } from '#platform/time/clock';
import type { Answering } from '#world/http/Answering';
import { Accounts } from '../Accounts';
import { accountService } from '../accountService';
import { dataServer } from '../dataServer';

export const ORIGIN = 'http://world';
const SALT = 'salt';

/** A script loader for tests. The scripts are only loaded when the test calls `arrive`. */
export class GameScript implements ScriptLoader {
  static waiting: ((ok: boolean) => void)[] = [];

  loadScripts(_list: readonly string[], done: (ok: boolean) => void): void {
    GameScript.waiting.push(done);
  }

  fetchAhead(): void {}

  static arrive(ok = true): void {
    for (const done of GameScript.waiting.splice(0)) done(ok);
  }
}

const THEME = { exmls: [{ content: '<s:Skin xmlns:s="urn:skin" class="anySkin"/>' }] };

/**
 * The launcher on a stage, with the services of the local world. Requests are only answered while `run` runs, and only those in `answers`.
 */
export class TestLauncher {
  readonly accounts = new Accounts(SALT);
  readonly steps: string[] = [];
  /** All lines of the client's log. */
  readonly log: string[] = [];
  /** Files and services by path; a test may replace or remove one. */
  readonly answers: Record<string, Answering | undefined> = {
    ...accountService(this.accounts, 'key'),
    ...dataServer((id) => `world/game/${id}`, wallTime),
    'resource/loader.json': () => ({ items: [], groups: { preload: [] } }),
    'resource/default.thm.json': () => THEME,
    'resource/game.json': () => ({ items: [], groups: {} }),
  };

  /** `files` are the content's files, for tests that need the real skins and tables instead of empty ones. */
  constructor(
    record: object = {},
    page: Partial<BootPage> = {},
    private readonly files?: ReadonlyMap<string, Uint8Array>,
    readonly stage = new Stage(),
  ) {
    GameScript.waiting = [];
    setLogSink((_level, text) => this.log.push(text));
    usePage({ PrintPT: (step) => this.steps.push(step), loadLib: GameScript, zxgame: { g_OnMainJSLoaded: () => {} }, ...page });
    const host = { accountHost: ORIGIN, testAccountHost: ORIGIN, dataHost: ORIGIN, testDataHost: ORIGIN };
    InitGameCfg({
      loaderCFG: 'resource/loader.json',
      loaderThem: 'resource/default.thm.json',
      secLoaderCFG: 'resource/game.json',
      deploy: { ...host, loginCheckKey: 'key', loginFreeSalt: SALT },
      ...record,
    });
    new Main(this.stage);
    if (!files) useTestSkins();
  }

  /** Answers requests and lets this much time pass. */
  async run(ms = 200): Promise<void> {
    for (let passed = 0; passed < ms; passed += 50) {
      for (await settle(); this.answerAll(); await settle());
      testHost.advance(50);
    }
  }

  /** Whether there is a file or a service for a request. */
  serves(request: PendingRequest): boolean {
    return !!(this.fileOf(request) ?? this.answerOf(request));
  }

  private answerAll(): number {
    const open = testHost.requests.filter((request) => this.serves(request));
    for (const request of open) {
      const content = this.fileOf(request) ?? this.answerOf(request)?.(fieldsOf(request), askedOf(request)) ?? '';
      request.answer(typeof content === 'string' || content instanceof Uint8Array ? content : JSON.stringify(content));
    }
    return open.length;
  }

  private fileOf({ url }: PendingRequest): Uint8Array | undefined {
    return this.files?.get(url.split('?')[0]);
  }

  private answerOf({ url }: PendingRequest): Answering | undefined {
    return this.answers[url.split('?')[0].replace(ORIGIN, '')];
  }
}

const askedOf = ({ body }: PendingRequest) => ({ text: typeof body === 'string' ? body : '', fromThisMachine: true });

function fieldsOf({ url, body }: PendingRequest): URLSearchParams {
  return new URLSearchParams(typeof body === 'string' && body ? body : url.split('?')[1]);
}
