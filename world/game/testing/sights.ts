/** What a player sees of a window: its pictures, shapes and texts, each with its place on the stage. */
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import type { TextDrawing, TextSpan } from '#platform/display/TextDrawing';

export interface Sight {
  /** The part of it that no scroller cuts off. */
  readonly box: Rectangle;
  /** With that of all around it. */
  readonly alpha: number;
  /** It stands in something that scrolls. */
  readonly scrolls: boolean;
  /** A part of it has been scrolled away. */
  readonly isCut: boolean;
  /** The key of a picture; empty for anything else. */
  readonly source: string;
  /** A picture that has been asked for and has not come. */
  readonly isMissing: boolean;
  readonly text: string;
  readonly spans: readonly TextSpan[];
}

type Shown = DisplayObject & { text?: unknown; source?: unknown; texture?: unknown };

/** Less than this cannot be made out. */
const FAINT = 0.1;

/** From the bottom up. */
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
