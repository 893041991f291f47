import { ZXRichText } from '#core/controls/text/ZXRichText';
import { ZXRichTextPic } from '#core/controls/text/ZXRichTextPic';
import { Events } from '#platform/events/GameEvent';
import { useAssetAdapter } from '#platform/ui/assets';
import { colors } from '../look';
import { page } from '../page';
import { gems } from '../samples';

page('Rich texts', 'Looks, faces and line breaks in one text.', (show) => {
  useAssetAdapter({ getAsset: (key, callback, owner) => callback.call(owner, gems[Number(/\d+/.exec(key)?.[0]) % gems.length], key) });
  const text = Object.assign(new ZXRichText(), { maxWidth: 380, size: 24, textColor: colors.text });
  text.text =
    'Well done <font color=0x4EFE00>Ann</font>#2#, that was the <font color=0xF2B544 size=30>third</font> chest today.#0#Next one #3#?';
  show('With pictures', text);
  const marked = Object.assign(new ZXRichTextPic(), { emWord: 'fire', size: 24, textColor: colors.text });
  marked.text = '#flame_1_png#Friendly fire, fire at will';
  show('Pictures over a word', marked);
  text.addEventListener(Events.REMOVED_FROM_STAGE, () => useAssetAdapter(undefined));
});
