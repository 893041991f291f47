import { translated } from '#core/base/translated';
import { log } from './log';
import { type MiniGameApi, type MiniGameHostName, type MiniGameSystemInfo, miniGameHost } from './MiniGameApi';

const DAKOR = [16, 27, 29, 30];
const PEMRILTA = [15, 20, 21, 28, 32, 34, 35];
const TARVOSSE = [19, 23, 36];
const MIXED = [12, 13, 14, 17, 18, 24, 25, 26, 33, 37, ...DAKOR, ...PEMRILTA, ...TARVOSSE];

/** The hosts on which the client itself caches files. */
const CACHING = [1, 6, 7, 8, 12, 22, 31];

/** The host ids for mixed channels. The first existing host counts. */
const MIXED_HOSTS: readonly [MiniGameHostName, number][] = [
  ['wx', 1],
  ['qq', 7],
  ['tt', 6],
  ['bl', 8],
];

/** For each host id, the global name of its functions, and whether its file system can create and remove whole trees. */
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

/** Finds out in which host the client runs. Some channels exist in several hosts, so this is only known at run time. */
export class Platform {
  wxSystemInfo?: MiniGameSystemInfo | null;
  ctrInfo: { ctr?: MiniGameApi; recursive: boolean } = { recursive: false };

  /** `configured` gives the platform id of the host configuration. */
  constructor(private readonly configured: () => number) {}

  /** The id of the current host: 0 is a page, 3 a phone shell, and all others are mini-game hosts. */
  get MidPlatform(): number {
    const id = this.configured();
    return this.IsMixPlatform(id) ? (MIXED_HOSTS.find(([name]) => miniGameHost(name))?.[1] ?? id) : id;
  }

  /** Whether resources are stored in the host's file system. */
  get UseCache(): boolean {
    return CACHING.includes(this.MidPlatform);
  }

  /** How much is stored: 2 everything useful, 1 the common groups, 0 nothing. */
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

  /** The system information of a mini-game host, which is read once; null outside such a host. */
  get SysInfo(): MiniGameSystemInfo | null {
    if (this.wxSystemInfo === undefined) this.wxSystemInfo = this.ctrInfo.ctr?.getSystemInfoSync?.() ?? null;
    return this.wxSystemInfo;
  }

  InitPTCtr(): void {
    const id = this.MidPlatform;
    const entry = HOST_API[id];
    const ctr = entry && miniGameHost(entry[0]);
    this.ctrInfo = { ctr, recursive: false };
    if (!entry && this.UseCache) log.Alert(translated('未实现渠道'));
    if (!entry) return;
    this.ctrInfo.recursive = entry[1] === 'sdk>2.3.0' ? this.CompareSDKV(this.SysInfo?.SDKVersion ?? '', '2.3.0') > 0 : entry[1];
    if (id === 8) ctr?.setKeepScreenOn?.({ keepScreenOn: true });
  }

  /** Positive if version `a` is newer than `b`, negative if it is older. */
  CompareSDKV(a: string, b: string): number {
    const [left, right] = [a, b].map((v) => v.split('.').map((n) => Number.parseInt(n, 10) || 0));
    for (let i = 0; i < Math.max(left.length, right.length); i++) {
      const difference = (left[i] ?? 0) - (right[i] ?? 0);
      if (difference) return difference;
    }
    return 0;
  }
}
