import { HELPS_A_DAY, REQUESTS_A_DAY } from '#game/ui/social/seekHelp/HelpInfo';
import { HOUR_S } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, ground, idsOf, lettering } from '#world/content/kit';

const HELP_GIFT = idsOf('pve', 12).gift(1);

export const content: FeatureContent = {
  functions: {
    [Func.seekHelp]: { name: 'Seek Help', desc: 'Others fight for you, and you for them.', icon: 'life-buoy', level: 15 },
    [Func.seekHelpTab1]: { name: 'Your Calls', desc: 'Who has fought for you.', icon: 'life-buoy', level: 15 },
  },
  settings: { HELP_ENENT_TIMEOUT: HOUR_S, BATTLE_HELP_GIFT: HELP_GIFT },
  packages: { [HELP_GIFT]: [[Item.thankYouNote, 10]] },
  privileges: {
    ...Object.fromEntries(Object.values(REQUESTS_A_DAY).map((privilege) => [privilege, (vip: number) => 2 + Math.floor(vip / 4)])),
    [HELPS_A_DAY]: (vip) => 5 + Math.floor(vip / 3),
  },
  pictures: () => ({
    ywbg373_1_png: ground('night'),
    ywbg373_2_png: ground('sea'),
    ywbg373_3_png: ground('forest'),
    ywwd185_1_png: lettering('Won', 'forest', 40),
    ywwd185_2_png: lettering('Waiting', 'gold', 34),
  }),
};
