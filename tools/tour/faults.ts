/** Finds faults in the look of a window. The rules recognise frames, paper and buttons by the pictures of the local world's theme. */
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { Rectangle } from '#platform/display/geometry';
import type { TextFace } from '#platform/host/Host';
import { TouchEvents } from '#platform/input/TouchEvent';
import { describe, shownIn, UNFINISHED } from '#world/game/testing/screen';
import { common, type Sight, sightsOf } from '#world/game/testing/sights';

export interface Scene {
  /** Everything that can be seen, from the bottom up. */
  readonly sights: readonly Sight[];
  readonly screen: Rectangle;
  /** Whether the game's own fonts have a character. Other fonts may be missing on a player's device. */
  hasGlyph(character: string, face: TextFace): boolean;
}

const FRAME = /^ui_window_png$/;
const TITLE_PLATE = /^ui_title_png$/;
const BUTTON = /^ui_btn_/;
const PAPER = /^ui_panel_png$/;
/** The grounds of pills and tags. */
const LABEL = /^ui_(pill|tag)_png$/;
/** Pictures that only frame or decorate a window. */
const FURNITURE = /^ui_(window|title|panel|panel_dark|close|divider|tip)_png$/;
const UNKNOWN_ITEM = 'item_0_png';

/** Smaller distances than this don't count, in stage units. */
const TOLERANCE = 4;
/** Paper counts as bare if an empty part has at least this share of its height and at least this height. */
const BARE = { share: 0.6, height: 240 };
/** With no more letters than this, nobody knows what a cut text says. */
const FEW_LETTERS = 8;
/** The greatest allowed overlap of two texts, as a part of the smaller one. Outlines and line gaps may touch. */
const MOST_OVERLAP = 0.3;

const area = ({ width, height }: Rectangle) => width * height;
const holdsMiddleOf = (outer: Rectangle, { x, y, width, height }: Rectangle) => outer.contains(x + width / 2, y + height / 2);
const pictures = ({ sights }: Scene, key: RegExp) => sights.filter(({ source }) => key.test(source));
const texts = ({ sights }: Scene) => sights.filter(({ text }) => text.trim());
const nameOf = ({ text, source }: Sight) => (text ? JSON.stringify(text.slice(0, 40)) : source);

/** Everything that is drawn on a background, except for other backgrounds. */
const contentOf = ({ sights }: Scene, ground: Sight) =>
  sights.slice(sights.indexOf(ground) + 1).filter(({ box, source }) => holdsMiddleOf(ground.box, box) && !FURNITURE.test(source));

/** Everything that a player must be able to read or tap. */
const essentials = (scene: Scene) => [...texts(scene), ...pictures(scene, BUTTON), ...pictures(scene, /^ui_close_png$/)];

function missingThings(scene: Scene): string[] {
  return [
    ...scene.sights.filter(({ isMissing }) => isMissing).map(({ source }) => `missing picture: ${source}`),
    ...scene.sights.filter(({ source }) => source === UNKNOWN_ITEM).map(() => 'shows an unknown item'),
    ...texts(scene).flatMap((sight) => (UNFINISHED.test(sight.text) ? `missing text: ${nameOf(sight)}` : [])),
  ];
}

function missingGlyphs(scene: Scene): string[] {
  const spans = scene.sights.flatMap((sight) => sight.spans);
  const lacking = spans.flatMap(({ text, face }) => [...text].filter((character) => character > '~' && !scene.hasGlyph(character, face)));
  return lacking.length ? [`no glyph for ${[...new Set(lacking)].join(' ')}`] : [];
}

function emptyPlaces(scene: Scene): string[] {
  if (!scene.sights.length) return ['looks empty'];
  const empty = (key: RegExp, what: string) =>
    pictures(scene, key).flatMap((ground) => (ground.isCut || contentOf(scene, ground).length ? [] : `empty ${what}`));
  return [
    ...empty(FRAME, 'frame'),
    ...empty(TITLE_PLATE, 'title'),
    ...empty(BUTTON, 'button'),
    ...empty(PAPER, 'paper'),
    ...empty(LABEL, 'label'),
  ];
}

function barePaper(scene: Scene): string[] {
  return pictures(scene, PAPER).flatMap((paper) => {
    const content = contentOf(scene, paper);
    // The length of a list depends on the player, so it may leave paper empty.
    if (!content.length || content.some(({ scrolls, text }) => scrolls && !text)) return [];
    let [reached, bare] = [paper.box.y, 0];
    for (const { y, bottom } of content.map(({ box }) => box).sort((a, b) => a.y - b.y)) {
      bare = Math.max(bare, y - reached);
      reached = Math.max(reached, bottom);
    }
    bare = Math.max(bare, paper.box.bottom - reached);
    return bare > Math.max(BARE.height, BARE.share * paper.box.height) ? 'mostly bare paper' : [];
  });
}

function outOfPlace(scene: Scene): string[] {
  const { sights, screen } = scene;
  const isBeside = (outer: Rectangle, box: Rectangle) => box.x < outer.x - TOLERANCE || box.right > outer.right + TOLERANCE;
  return essentials(scene).flatMap((sight) => {
    const { box, source } = sight;
    if (isBeside(screen, box) || box.y < screen.y - TOLERANCE || box.bottom > screen.bottom + TOLERANCE)
      return sight.scrolls ? [] : `outside the screen: ${nameOf(sight)}`;
    const frame = sights.slice(0, sights.indexOf(sight)).findLast((below) => FRAME.test(below.source) && below.box.intersects(box));
    return frame && !FURNITURE.test(source) && isBeside(frame.box, box) ? `sticks out of its frame: ${nameOf(sight)}` : [];
  });
}

/** Finds lines that end in the middle of a word, because the word is wider than its place. */
function brokenWords(scene: Scene): string[] {
  return texts(scene).flatMap(({ text, spans }) =>
    spans.flatMap((span, i) => {
      const next = spans.at(i + 1);
      const [start] = /[a-z]+$/i.exec(span.text) ?? [];
      const [end] = /^[a-z]+/i.exec(next?.text ?? '') ?? [];
      return next?.y !== span.y && start && end && text.includes(start + end) ? `breaks the word ${start}-${end}` : [];
    }),
  );
}

/** Finds texts that end with "…" after a few letters, because their place is too narrow. */
function cutTexts(scene: Scene): string[] {
  return texts(scene).flatMap(({ spans }) => {
    const shown = spans.map(({ text }) => text).join('');
    return shown.endsWith('…') && shown.length <= FEW_LETTERS ? `too narrow for its words: ${JSON.stringify(shown)}` : [];
  });
}

function collidingTexts(scene: Scene): string[] {
  const { sights } = scene;
  const all = texts(scene);
  return all.flatMap((lower, i) =>
    all.slice(i + 1).flatMap((upper) => {
      const shared = common(lower.box, upper.box);
      if (lower.text === upper.text || area(shared) <= MOST_OVERLAP * Math.min(area(lower.box), area(upper.box))) return [];
      const isCovered = sights
        .slice(sights.indexOf(lower), sights.indexOf(upper))
        .some(({ box, text }) => !text && holdsMiddleOf(box, shared));
      return isCovered ? [] : `${nameOf(upper)} is written over ${nameOf(lower)}`;
    }),
  );
}

/** Finds texts under buttons. A button doesn't count if it is on something larger that covers the text, too, such as a panel. */
function coveredTexts(scene: Scene): string[] {
  const { sights } = scene;
  return texts(scene).flatMap((words) => {
    const above = sights.slice(sights.indexOf(words) + 1);
    const isCovered = above.some((button, i) => {
      if (!BUTTON.test(button.source)) return false;
      const shared = common(words.box, button.box);
      if (shared.width <= 2 * TOLERANCE || shared.height <= MOST_OVERLAP * words.box.height) return false;
      return !above.slice(0, i).some(({ box, text }) => !text && area(box) > area(button.box) && holdsMiddleOf(box, shared));
    });
    return isCovered ? `a button covers ${nameOf(words)}` : [];
  });
}

const rules = [missingThings, missingGlyphs, emptyPlaces, barePaper, outOfPlace, brokenWords, cutTexts, collidingTexts, coveredTexts];

export const faultsOf = (scene: Scene): string[] => [...new Set(rules.flatMap((rule) => rule(scene)))];

/** Finds objects that listen for taps but take none in the middle of their largest picture or effect, where players tap. */
export function touchFaultsOf(view: DisplayObject): string[] {
  const tappable = shownIn(view).filter((object) => object !== view && object.touchEnabled && object.hasEventListener(TouchEvents.TAP));
  return tappable.flatMap((object) => {
    const shown = sightsOf(object).filter(({ text, isMissing }) => !text && !isMissing);
    const [largest] = shown.map(({ box }) => box).sort((a, b) => area(b) - area(a));
    const isMissed = largest && !object.hitTest(largest.x + largest.width / 2, largest.y + largest.height / 2);
    return isMissed ? `the picture of ${describe(object)} lies outside its touch area` : [];
  });
}
