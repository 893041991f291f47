import type { TextFace } from '../host/Host';

/** Returns the font in CSS for a 2D canvas. Texts must be measured and drawn with the same font, so both use this. */
export function cssFont({ family, size, bold, italic }: TextFace): string {
  return `${italic ? 'italic ' : ''}${bold ? 'bold ' : ''}${size}px ${family || 'sans-serif'}`;
}
