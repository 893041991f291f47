import { each, optional } from '#core/ui/parts';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';

/** Parts of "Achieve_achievementSkin", which two notices use. */
export const achievementParts = {
  bg: Image,
  icon: Image,
  title: Label,
  desc: Label,
  g_star: Group,
  star: each(Image, 1, 3),
  ani: optional(TweenGroup),
};
