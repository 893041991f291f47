/** A picture, shape or text that a player sees, with its place on the stage. */
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import type { TextDrawing, TextSpan } from '#platform/display/TextDrawing';

export interface Sight {
  /** The area on the stage, without what a scroller cuts off. */
  readonly box: Rectangle;
  /** The object's alpha times that of everything around it. */
  readonly alpha: number;
  /** Whether it is inside a scroller. */
  readonly scrolls: boolean;
  /** Whether a scroller cuts off a part of it. */
  readonly isCut: boolean;
  /** The key of a picture; empty for anything else. */
  readonly source: string;
  /** Whether this is a picture that has not been loaded. */
  readonly isMissing: boolean;
  readonly text: string;
  readonly spans: readonly TextSpan[];
}

type Shown = DisplayObject & { text?: unknown; source?: unknown; texture?: unknown };

/** What has a lower alpha than this cannot be seen. */
const FAINT = 0.1;

/** Everything that a player sees of an object, from the bottom up. */
export function sightsOf(object: Shown, clip?: Rectangle, outerAlpha = 1): Sight[] {
  const alpha = outerAlpha * object.alpha;
  if (!object.visible || alpha < FAINT || !object.scaleX || !object.scaleY) return [];
  const { scrollRect: view, drawing, worldMatrix } = object;
  const inner = view ? common(worldMatrix.applyToRect(new Rectangle(0, 0, view.width, view.height)), clip) : clip;

  const source = typeof object.source === 'string' ? object.source : '';
  const isMissing = !!source && !object.texture;
  const whole = worldMatrix.applyToRect(drawing?.bounds(new Rectangle()) ?? new Rectangle());
  const box = common(whole, clip);
  const own: Sight = {
    box,
    alpha,
    scrolls: !!clip,
    isCut: whole.width - box.width > 1 || whole.height - box.height > 1,
    source,
    isMissing,
    text: typeof object.text === 'string' ? object.text : '',
    spans: drawing?.kind === 'text' ? (drawing as TextDrawing).spans : [],
  };
  return [...(isMissing || !box.isEmpty ? [own] : []), ...object.children.flatMap((child) => sightsOf(child, inner, alpha))];
}

/** Where two boxes overlap; empty if they do not. */
export function common(a: Rectangle, b = a): Rectangle {
  const [x, y] = [Math.max(a.x, b.x), Math.max(a.y, b.y)];
  return new Rectangle(x, y, Math.max(0, Math.min(a.right, b.right) - x), Math.max(0, Math.min(a.bottom, b.bottom) - y));
}
