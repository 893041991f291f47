import { gGameCfg } from '#core/host/GameCfg';
import { onReset } from '#platform/reset';
import { fields, text } from '#platform/resource/checked';
import { resources } from '#platform/resource/ResourceManager';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { describeProperties, registerComponent } from '#platform/ui/properties';
import { TextInput } from '#platform/ui/TextInput';

/** The translations for this build, by the original texts and pictures in the skins. */
const tables = { ZXTTexts: {} as Readonly<Record<string, unknown>>, ZXTImages: {} as Readonly<Record<string, unknown>> };

onReset(() => Object.assign(tables, { ZXTTexts: {}, ZXTImages: {} }));

/** The translation of a skin's text, or the text itself if there is none. */
export const translated = (original: string): string => text(tables.ZXTTexts[original], original);

/** The translated picture for a picture's key. */
export const translatedImage = (original: string): string => text(tables.ZXTImages[original], original);

/** The controls for builds with a translation. Skins set their texts to special properties, which translate them. */
export class ZXTLabel extends Label {
  set ZXTtext(original: string) {
    this.text = translated(original);
  }
}

export class ZXTButton extends Button {
  set ZXTlabel(original: string) {
    this.label = translated(original);
  }
}

export class ZXTTextInput extends TextInput {
  set ZXTtext(original: string) {
    this.text = translated(original);
  }
  set ZXTprompt(original: string) {
    this.prompt = translated(original);
  }
}

describeProperties(ZXTLabel, { ZXTtext: 'string' });
describeProperties(ZXTButton, { ZXTlabel: 'string' });
describeProperties(ZXTTextInput, { ZXTtext: 'string', ZXTprompt: 'string' });

/** Loads the translation file, if this build has one. All skins that are created later use it. */
export async function loadTranslations(): Promise<void> {
  const key = gGameCfg.euiTransFile;
  if (!key) return;
  const { ZXTTexts, ZXTImages } = fields(await new Promise((resolve) => resources.load(key, resolve)));
  if (!ZXTTexts && !ZXTImages) return;
  Object.assign(tables, { ZXTTexts: fields(ZXTTexts), ZXTImages: fields(ZXTImages) });
  registerComponent('Label', ZXTLabel);
  registerComponent('Button', ZXTButton);
  registerComponent('TextInput', ZXTTextInput);
}
