/**
 * Words that players must not read, by the word that has the same meaning everywhere else. `docs/content.md` lists the meanings, and some
 * more words that only a reader can tell apart, such as "Fire", which is also an element.
 */
const OTHERS: Readonly<Record<string, RegExp>> = {
  'Line-up': /\bformations?\b|^line up$/i,
  Team: /\bparty\b/i,
  Merge: /\b(?:compos|compound|smelt|melt)\w*/i,
  Absorb: /\bswallow\w*/i,
  Claim: /^(?:take|receive)(?: all)?$/i,
  'Red envelope': /\b(?:red )?packets?\b|\bred packs?\b/i,
  Pack: /\b(?:package|bundle)s?\b/i,
  Set: /\bsuits?\b/i,
  Health: /\bHP\b/,
  Attack: /\bATK\b/,
  Defence: /\bDEF\b/,
  Speed: /\bSPD\b/,
  'Lv.5': /\b(?:LV\.?|lv\.?|Lv|Lv\. )(?=\d|\{)|\bLv\s/,
  Explore: /\badventures?\b/i,
  'Catch up': /\bre-?sign\b|\bma(?:k|d)e up\b/i,
  Family: /\bleagues?\b/i,
  Armour: /\barmor\b/i,
  Violet: /\bpurple\b/i,
  'Tap to continue': /^tap (?:anywhere )?to go on/i,
};

/** The words on the plate of a window's title. */
const TITLE = /source="ui_title_png"[^>]*>\s*<s:Label[^>]* text="([^"]+)"/g;
const SMALL_WORDS = /^(?:an?|the|and|or|of|to|in|on|at|by|for|from|with)$/;

const SHOWN = /\s(?:label|text|prompt)="([^"]+)"/g;

/** Names the words in a text that stand for something that has another name. */
export function* wordFaults(text: string): Iterable<string> {
  for (const [word, others] of Object.entries(OTHERS)) {
    const found = others.exec(text);
    if (found) yield `say "${word}" for "${found[0]}"`;
  }
}

/** Does the same for all that a skin says. */
export function* wordFaultsOfSkin(layout: string): Iterable<string> {
  const texts = [...layout.matchAll(SHOWN)].map(([, text]) => text);
  for (const text of texts) yield* wordFaults(text);
  if (texts.includes('Next') && texts.includes('Back')) yield 'say "Previous" for "Back" beside "Next"';
  for (const [, title] of layout.matchAll(TITLE)) yield* titleFaults(title);
}

/** Names the words of a title that lack their capital. */
function* titleFaults(title: string): Iterable<string> {
  for (const [n, word] of title.split(' ').entries())
    if (/^\p{Ll}/u.test(word) && !(n && SMALL_WORDS.test(word))) yield `write "${word}" with a capital in the title "${title}"`;
}
