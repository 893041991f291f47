/** The attributes of a template's element. */
export type Values = Readonly<Record<string, string>>;

/** What a template does not use itself goes to the element that it writes. */
export function rest(values: Values, ...used: string[]): string {
  return Object.entries(values)
    .filter(([name]) => !used.includes(name))
    .map(([name, value]) => ` ${name}="${value}"`)
    .join('');
}

/** The attribute that makes an element a part, if there is a name for it. */
export const idOf = (name?: string): string => (name ? ` id="${name}"` : '');

export const CENTRED: Values = { horizontalCenter: '0', verticalCenter: '0' };

/** Fills the parent. */
export const fill = 'left="0" right="0" top="0" bottom="0"';
