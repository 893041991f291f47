import { optional, type Parts } from '#core/ui/parts';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { activityIcons, channelIcons } from './activityIcons';
import { giftIcons } from './giftIcons';
import type { Icon } from './icons';

/** All icons beside the map. */
export const hudIcons = { ...giftIcons, ...activityIcons, ...channelIcons };
export type IconName = keyof typeof hudIcons;
export const allHudIcons: readonly Icon[] = Object.values(hudIcons);

/** All parts of icons are optional, because no skin has all icons. */
export function partsOfIcons(): Parts {
  const parts: Record<string, Parts[string]> = {};
  for (const { group, button, label, dot, effect } of allHudIcons) {
    for (const name of [group, button, dot, effect]) if (name) parts[name] = optional(UIComponent);
    if (label) parts[label] = optional(Label);
  }
  return parts;
}
