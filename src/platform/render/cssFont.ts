import type { TextFace } from '../host/Host';

/** A face as a 2D canvas wants it. Measuring and drawing must name it alike. */
export function cssFont({ family, size, bold, italic }: TextFace): string {
  return `${italic ? 'italic ' : ''}${bold ? 'bold ' : ''}${size}px ${family || 'sans-serif'}`;
}
