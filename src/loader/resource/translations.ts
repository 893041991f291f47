import { translated, useTranslations } from '#core/base/translated';
import { gGameCfg } from '#core/host/GameCfg';
import { onReset } from '#platform/reset';
import { fields } from '#platform/resource/checked';
import { resources } from '#platform/resource/ResourceManager';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { registerComponent } from '#platform/ui/properties';
import { TextInput } from '#platform/ui/TextInput';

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

function useControls(label: typeof Label, button: typeof Button, input: typeof TextInput): void {
  registerComponent('Label', label);
  registerComponent('Button', button);
  registerComponent('TextInput', input);
}

onReset(() => useControls(Label, Button, TextInput));

/** Loads the translation file, if the content has one. All skins that are created later use it. */
export async function loadTranslations(): Promise<void> {
  const key = gGameCfg.euiTransFile;
  const file = key && (await new Promise((resolve) => resources.load(key, resolve)));
  if (!file) return;
  useTranslations(fields(file));
  useControls(ZXTLabel, ZXTButton, ZXTTextInput);
}
