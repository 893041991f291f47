import { numFixed } from '#game/data/text/numberTexts';
import { countdownText } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import type { ProgressBar } from '#platform/ui/controls/ProgressBar';
import type { Label } from '#platform/ui/Label';
import { MapType } from '#wire/MapType';
import type { EvilDragonInfo } from '../battleRecords';

/** The map types of the dragons. */
export const dragonTypes = (): number[] => Array.from({ length: 10 }, (_, n) => MapType.evilDragonFirst + n);

type Listed = Pick<EvilDragonInfo, 'nCurHp' | 'nCurMap' | 'nReviveTime'>;

/** Sorts living dragons first, by their stage. Dead ones follow in the order in which they come back. */
export function byReadiness(a: Listed, b: Listed): number {
  if (a.nCurHp > 0 !== b.nCurHp > 0) return a.nCurHp > 0 ? -1 : 1;
  if (a.nCurHp <= 0) return a.nReviveTime - b.nReviveTime;
  return (a.nCurMap % 1000) - (b.nCurMap % 1000) || a.nCurMap - b.nCurMap;
}

export function showDragonHp(bar: ProgressBar, words: Label, { nCurHp, nMaxHp }: EvilDragonInfo): void {
  const percent = numFixed(nMaxHp ? (nCurHp * 100) / nMaxHp : 0, 2);
  bar.value = Math.ceil(Number(percent));
  words.text = `${percent}%`;
}

/** The time until a dead dragon comes back, as HH:MM:SS. Empty if it lives or is due. */
export function revivalText({ nCurHp, nReviveTime }: EvilDragonInfo): string {
  const seconds = nReviveTime - TimeSeviceGet.Ins.NowSec;
  return nCurHp <= 0 && seconds > 0 ? countdownText(seconds) : '';
}
