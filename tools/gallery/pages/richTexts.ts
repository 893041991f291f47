/*
 * Shows two texts that mix letters with pictures. A shared asset adapter serves their picture keys
 * from the drawn samples, and it stays in place until the first text leaves the stage.
 */
import { ZXRichText } from '#core/controls/text/ZXRichText';
import { ZXRichTextPic } from '#core/controls/text/ZXRichTextPic';
import { Events } from '#platform/events/GameEvent';
import { useAssetAdapter } from '#platform/ui/assets';
import { colors } from '../look';
import { page } from '../page';
import { gems, picture } from '../samples';

const ring = picture(50, 52, (c) => {
  c.lineWidth = 3;
  c.strokeStyle = '#f2b544';
  c.beginPath();
  c.ellipse(25, 26, 22, 15, 0, 0, Math.PI * 2);
  c.stroke();
});

page('Rich texts', 'Looks, faces and line breaks in one text.', (show) => {
  // Any key but ring_png is cut down to its first run of digits and wrapped: with six gems, key 8
  // gives gem 2. A key without digits gives NaN as the index, and so undefined.
  const pictureOf = (key: string) => (key === 'ring_png' ? ring : gems[Number(/\d+/.exec(key)?.[0]) % gems.length]);
  useAssetAdapter({ getAsset: (key, callback, owner) => callback.call(owner, pictureOf(key), key) });
  const text = Object.assign(new ZXRichText(), { maxWidth: 380, size: 24, textColor: colors.text });
  text.text =
    'Well done <font color=0x4EFE00>Ann</font>#2#!#0#That was the <font color=0xF2B544 size=30>third</font> chest.#0#Next one #3#?';
  show('With pictures', text);
  const marked = Object.assign(new ZXRichTextPic(), { emWord: 'HP', size: 24, textColor: colors.text });
  marked.text = '#ring_png#More HP, and then full HP';
  show('Pictures over a word', marked);
  text.addEventListener(Events.REMOVED_FROM_STAGE, () => useAssetAdapter(undefined));
});
