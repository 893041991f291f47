import './bench/pages/battle';
import { frameLoop } from '#platform/time/FrameLoop';
import { ticker } from '#platform/time/Ticker';
const spent: Record<string, number[]> = {};
let cur: Record<string, number> = {};
const w = <T extends (...a: any[]) => any>(name: string, f: T): T => ((...a: any[]) => { const s = performance.now(); try { return f(...a); } finally { cur[name] = (cur[name] ?? 0) + performance.now() - s; } }) as T;
Object.assign(window, {
  wrap() {
    const fl = frameLoop as any;
    for (const k of Object.keys(fl.steps)) fl.steps[k] = fl.steps[k].map((f: any, i: number) => w(`${k}${i}`, f));
    (ticker as any).tick = w('tick', ticker.tick.bind(ticker));
    (ticker as any).runLater = w('later', ticker.runLater.bind(ticker));
    const step = frameLoop.step.bind(frameLoop);
    (frameLoop as any).step = () => { cur = {}; const s = performance.now(); step(); cur.all = performance.now() - s; for (const k in cur) (spent[k] ??= []).push(cur[k]); };
  },
  spent: () => Object.fromEntries(Object.entries(spent).map(([k, v]) => { const s = v.slice(60).sort((a, b) => a - b); return [k, [0.1, 0.5, 0.95].map((p) => s[Math.floor(s.length * p)]?.toFixed(3)).join(' ')]; })),
});
