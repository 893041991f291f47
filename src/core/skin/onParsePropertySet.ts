import { translated } from '#core/base/translated';
import { gGameCfg } from '#core/host/GameCfg';

/** The properties with which the translating controls take texts from skins. */
const TRANSLATING = new Map([
  ['text', 'ZXTtext'],
  ['label', 'ZXTlabel'],
  ['prompt', 'ZXTprompt'],
]);

/** Sets a property for a skin. With a translation file, texts are translated, by the control itself if it can do that. */
export function onParsePropertySet(object: object, name: string, value: unknown): void {
  const target = object as Record<string, unknown>;
  const translating = gGameCfg.euiTransFile ? TRANSLATING.get(name) : undefined;
  if (!translating) target[name] = value;
  else if (translating in object) target[translating] = value;
  else target[name] = typeof value === 'string' ? translated(value) : value;
}
