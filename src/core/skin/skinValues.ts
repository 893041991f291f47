import { Rectangle } from '#platform/display/geometry';
import type { SkinType } from '#platform/ui/properties';
import { PlainText } from './EXCodeBlock';

/** Unifies the line breaks in a text. They can be real ones or be written as \n. */
export function formatString(text: string): string {
  return text.replace(/\r\n?|\\n/g, '\n');
}

const number = (text: string): number => Number(text) || 0;

function skinNumber(text: string): number {
  if (/^#[\da-f]+$/i.test(text)) return Number.parseInt(text.slice(1), 16);
  return number(text.includes('%') ? text.slice(0, text.indexOf('%')) : text);
}

function rectangle(text: string): Rectangle {
  const [x, y, width, height] = text.split(',').map(number);
  return new Rectangle(x, y, width, height);
}

/** The value of a property without a known type. Numbers and booleans are recognised by their form. */
export function looseValue(text: string): unknown {
  if (text === 'true' || text === 'false') return text === 'true';
  return text !== '' && !Number.isNaN(Number(text)) ? Number(text) : PlainText.from(formatString(text));
}

/** Turns an attribute's text into a value of the property's type. */
export function typedValue(type: SkinType | undefined, text: string): unknown {
  const trimmed = text.trim();
  switch (type) {
    case 'Rectangle':
      return rectangle(trimmed);
    case 'number':
    case 'Percentage':
      return skinNumber(trimmed);
    case 'boolean':
      return trimmed !== '' && trimmed !== 'false';
    case 'string':
    case 'any':
      return PlainText.from(formatString(text));
    default:
      return PlainText.from(trimmed);
  }
}
