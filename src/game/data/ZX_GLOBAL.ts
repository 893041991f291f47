import { onReset } from '#platform/reset';
import { activityConstants } from './constants/activities';
import { battleConstants, STANDARD_FRAME_RATE } from './constants/battle';
import { battleNumbers } from './constants/battleNumbers';
import { battlePlaces } from './constants/battlePlaces';
import { colourConstants } from './constants/colours';
import { drawConstants } from './constants/draws';
import { equipmentConstants } from './constants/equipment';
import { eudemonConstants } from './constants/eudemons';
import { formationConstants } from './constants/formation';
import { giftConstants } from './constants/gifts';
import { guildConstants } from './constants/guild';
import { heroConstants } from './constants/heroes';
import { idleConstants } from './constants/idle';
import { mapConstants } from './constants/maps';
import { mineConstants } from './constants/mine';
import { progressConstants } from './constants/progress';
import { pvpConstants } from './constants/pvp';
import { qualityConstants } from './constants/quality';
import { runMapConstants } from './constants/runMap';
import { shopConstants } from './constants/shops';
import { socialConstants } from './constants/social';
import { timeConstants } from './constants/time';
import { voyageConstants } from './constants/voyages';

const constants = {
  ...timeConstants,
  ...colourConstants,
  ...qualityConstants,
  ...battlePlaces,
  ...battleConstants,
  ...battleNumbers,
  ...runMapConstants,
  ...formationConstants,
  ...mapConstants,
  ...voyageConstants,
  ...heroConstants,
  ...equipmentConstants,
  ...eudemonConstants,
  ...drawConstants,
  ...giftConstants,
  ...shopConstants,
  ...activityConstants,
  ...guildConstants,
  ...mineConstants,
  ...pvpConstants,
  ...socialConstants,
  ...idleConstants,
  ...progressConstants,
};

/**
 * The game's fixed numbers, small tables and look-ups from all files in `constants/`.
 * For a key outside its table, a look-up returns 0, '', an empty list or undefined.
 */
export const ZX_GLOBAL: Readonly<typeof constants> & {
  /** The standard speed of battles. This is the only member that changes: the operators' console can set it. */
  ZXFRAME_RATE: number;
} = { ...constants, ZXFRAME_RATE: STANDARD_FRAME_RATE };

onReset(() => {
  ZX_GLOBAL.ZXFRAME_RATE = STANDARD_FRAME_RATE;
});
