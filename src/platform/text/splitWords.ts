import { onReset } from '../reset';

/**
 * Matches the pieces of a text that must stay on one line: a word with the marks and blanks that follow it. Each Chinese, Japanese or
 * Korean character is a piece of its own, but no line begins with a closing mark.
 */
const PIECES =
  /(?:[(（《【“「]*(?:[\u2e80-\u9fff\uac00-\ud7af\uf900-\ufaff]|[^\s\u2e80-\u9fff\uac00-\ud7af\uf900-\uffef]+)|\S)[)）》】”」，。、：；！？…]*\s*|\s+/gu;

let pattern: RegExp | undefined;

/** Sets another pattern for the places at which lines may break. Undefined restores the rule above. */
export function setLineSplitPattern(next: RegExp | undefined): void {
  pattern = next;
}

/** Splits a text into pieces between which a line may break. Without a pattern of its own, the pieces together are the whole text. */
export function splitWords(text: string): string[] {
  return pattern ? text.split(pattern).filter(Boolean) : (text.match(PIECES) ?? []);
}

onReset(() => setLineSplitPattern(undefined));
