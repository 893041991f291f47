import type { TextFace } from '../host/Host';

/**
 * How 2D canvases place letters, when texts are measured and when they are drawn. Otherwise some browsers move each letter to a whole pixel,
 * and words run together or fall apart.
 */
export const TEXT_RENDERING = 'geometricPrecision';

/** Returns the font in CSS for a 2D canvas. Texts must be measured and drawn with the same font, so both use this. */
export function cssFont({ family, size, bold, italic }: TextFace): string {
  return `${italic ? 'italic ' : ''}${bold ? 'bold ' : ''}${size}px ${family || 'sans-serif'}`;
}
