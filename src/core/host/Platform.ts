import { log } from './log';
import { type MiniGameApi, type MiniGameHostName, type MiniGameSystemInfo, miniGameHost } from './MiniGameApi';

const DAKOR = [16, 27, 29, 30];
const PEMRILTA = [15, 20, 21, 28, 32, 34, 35];
const TARVOSSE = [19, 23, 36];
const MIXED = [12, 13, 14, 17, 18, 24, 25, 26, 33, 37, ...DAKOR, ...PEMRILTA, ...TARVOSSE];

/** Hosts whose files the client caches itself. */
const CACHING = [1, 6, 7, 8, 12, 22, 31];

/** The host id of a mixed channel, by the first host that is there. */
const MIXED_HOSTS: readonly [MiniGameHostName, number][] = [
  ['wx', 1],
  ['qq', 7],
  ['tt', 6],
  ['bl', 8],
];

/** Under which name each host id publishes its functions, and whether its file system makes and removes whole trees. */
const HOST_API: Record<number, readonly [MiniGameHostName, recursive: boolean | 'sdk>2.3.0']> = {
  1: ['wx', 'sdk>2.3.0'],
  22: ['wx', true],
  31: ['wx', true],
  7: ['qq', true],
  8: ['bl', true],
  6: ['tt', false],
  2: ['qg', false],
  4: ['qg', false],
  9: ['qg', false],
  10: ['qg', false],
};

/** Which host the client runs in. Some channels come in several, and only the running client can tell. */
export class Platform {
  wxSystemInfo?: MiniGameSystemInfo | null;
  ctrInfo: { ctr?: MiniGameApi; recursive: boolean } = { recursive: false };

  /** `configured` gives the platform id of the host configuration. */
  constructor(private readonly configured: () => number) {}

  /** The id that the client tests: 0 is a page, 3 a phone shell, the others are mini-game hosts. */
  get MidPlatform(): number {
    const id = this.configured();
    return this.IsMixPlatform(id) ? (MIXED_HOSTS.find(([name]) => miniGameHost(name))?.[1] ?? id) : id;
  }

  /** Resources are kept in the host's file system. */
  get UseCache(): boolean {
    return CACHING.includes(this.MidPlatform);
  }

  /** How much is kept: 2 everything worth it, 1 the common groups, 0 nothing. */
  get MaxCacheM(): number {
    const id = this.MidPlatform;
    return id === 1 || id === 8 ? 2 : Number(this.UseCache);
  }

  PFIsDakor(id: number): boolean {
    return DAKOR.includes(id);
  }

  PFIsPemrilta(id: number): boolean {
    return PEMRILTA.includes(id);
  }

  PFIsTarvosse(id: number): boolean {
    return TARVOSSE.includes(id);
  }

  IsMixPlatform(id: number): boolean {
    return MIXED.includes(id);
  }

  Init(): void {
    this.wxSystemInfo = undefined;
    this.InitPTCtr();
  }

  get PTCtr(): { ctr?: MiniGameApi; recursive: boolean } {
    return this.ctrInfo;
  }

  /** Asked of the host once; none outside a mini-game host. */
  get SysInfo(): MiniGameSystemInfo | null {
    if (this.wxSystemInfo === undefined) this.wxSystemInfo = this.ctrInfo.ctr?.getSystemInfoSync?.() ?? null;
    return this.wxSystemInfo;
  }

  InitPTCtr(): void {
    const id = this.MidPlatform;
    const entry = HOST_API[id];
    const ctr = entry && miniGameHost(entry[0]);
    this.ctrInfo = { ctr, recursive: false };
    if (!entry && this.UseCache) log.Alert('未实现渠道');
    if (!entry) return;
    this.ctrInfo.recursive = entry[1] === 'sdk>2.3.0' ? this.CompareSDKV(this.SysInfo?.SDKVersion ?? '', '2.3.0') > 0 : entry[1];
    if (id === 8) ctr?.setKeepScreenOn?.({ keepScreenOn: true });
  }

  /** Above 0 when version `a` is newer than `b`, below 0 when it is older. */
  CompareSDKV(a: string, b: string): number {
    const [left, right] = [a, b].map((v) => v.split('.').map((n) => Number.parseInt(n, 10) || 0));
    for (let i = 0; i < Math.max(left.length, right.length); i++) {
      const difference = (left[i] ?? 0) - (right[i] ?? 0);
      if (difference) return difference;
    }
    return 0;
  }
}
