/** The attributes of a template's element. */
export type Values = Readonly<Record<string, string>>;

/** The attributes that a template does not use itself. They go to the element that it writes. */
export function rest(values: Values, ...used: string[]): string {
  return Object.entries(values)
    .filter(([name]) => !used.includes(name))
    .map(([name, value]) => ` ${name}="${value}"`)
    .join('');
}

/** The `id` attribute, which makes an element a part of the skin. Empty without a name. */
export const idOf = (name?: string): string => (name ? ` id="${name}"` : '');

export const CENTRED: Values = { horizontalCenter: '0', verticalCenter: '0' };

/** The attributes of an element that fills its parent. */
export const fill = 'left="0" right="0" top="0" bottom="0"';
