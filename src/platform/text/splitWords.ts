import { onReset } from '../reset';

/**
 * What stays together on a line: a word with the marks and the blanks that follow it. Chinese, Japanese and Korean letters
 * each stand alone, but no line begins with a closing mark.
 */
const PIECES =
  /(?:[(（《【“「]*(?:[\u2e80-\u9fff\uac00-\ud7af\uf900-\ufaff]|[^\s\u2e80-\u9fff\uac00-\ud7af\uf900-\uffef]+)|\S)[)）》】”」，。、：；！？…]*\s*|\s+/gu;

let pattern: RegExp | undefined;

/** Sets where lines may break instead; none goes back to the rule above. */
export function setLineSplitPattern(next: RegExp | undefined): void {
  pattern = next;
}

/** The pieces of a text between which a line may break; joined, they are the text again. */
export function splitWords(text: string): string[] {
  return pattern ? text.split(pattern).filter(Boolean) : (text.match(PIECES) ?? []);
}

onReset(() => setLineSplitPattern(undefined));
