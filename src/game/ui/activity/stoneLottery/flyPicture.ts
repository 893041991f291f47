import { Tween } from '#platform/tween/Tween';
import { Image } from '#platform/ui/Image';
import type { UIComponent } from '#platform/ui/UIComponent';
import { placeOn } from '../draws/runner';

const SIZE = 64;

/** Lets a picture swell at one control and fly to another, in about 1.8 s. Returns a function that calls it off. */
export function flyPicture(source: string, from: UIComponent, to: UIComponent, onLanded: () => void): () => void {
  const picture = Object.assign(new Image(), {
    source,
    width: SIZE,
    height: SIZE,
    anchorOffsetX: SIZE / 2,
    anchorOffsetY: SIZE / 2,
    touchEnabled: false,
  });
  const remove = () => {
    Tween.removeTweens(picture);
    picture.parent?.removeChild(picture);
  };
  from.parent?.addChild(picture);
  const { x, y } = placeOn(picture, from);
  Tween.get(Object.assign(picture, { x, y }))
    .to({ y: y + 20, scaleX: 2, scaleY: 2 }, 500)
    .to({ scaleX: 1, scaleY: 1 }, 200)
    .to({ x: x - 5 }, 100)
    .wait(225)
    .to(placeOn(picture, to), 800)
    .call(() => {
      remove();
      onLanded();
    });
  return remove;
}
