import type { Skins } from '../skins/skins';

/** Smaller letters are hard to read on a phone, whose screen shows 720 units side by side. */
const SMALLEST_LETTERS = 20;
/** What stands above the fighters of a battle moves with them and is as small as they are. */
const MAY_BE_SMALL = /^(Battle_|RunRoleName)/;

/** What a player comes for. A button with one of these words is gold. */
const WANTED = /^(Attack|Challenge|Claim|Collect|Fight)\b/;
/** What cannot be undone. Only a button with one of these words may be red. */
const DESTROYS = /^(Block|Decompose|Delete|Discard|End run|Release|Unfriend)\b/;

const LETTERS = /<s:(?:Label|ZXRichText)\b[^>]*\ssize="(\d+)"/g;
const BUTTON = /<s:Button\b[^>]*>/g;
const BUTTON_COLOUR = /\bui_btn_(\w+)_png/;

const attributeOf = (attribute: string, tag: string) => new RegExp(`\\s${attribute}="([^"]*)"`).exec(tag)?.[1] ?? '';

/** Tells what is against the rules that all skins share: how small letters may be, and what the colour of a button means. */
export function* lookFaults(name: string, skins: Skins): Iterable<string> {
  const layout = skins[name];
  const tooSmall = [...layout.matchAll(LETTERS)].filter(([, size]) => Number(size) < SMALLEST_LETTERS);
  if (tooSmall.length && !MAY_BE_SMALL.test(name))
    yield `letters of size ${tooSmall[0][1]} are too small; the least is ${SMALLEST_LETTERS}`;
  for (const [tag] of layout.matchAll(BUTTON)) {
    const label = attributeOf('label', tag);
    const colour = BUTTON_COLOUR.exec(skins[attributeOf('skinName', tag)] ?? '')?.[1];
    if (!label || !colour) continue;
    if (WANTED.test(label) && colour !== 'gold') yield `the button "${label}" is ${colour}; what a player comes for is gold`;
    if (colour === 'red' && !DESTROYS.test(label)) yield `the button "${label}" is red, but destroys nothing`;
  }
}
