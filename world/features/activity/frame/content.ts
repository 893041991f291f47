import { Func } from '#wire/Func';
import { type FeatureContent, medal, Sketch } from '#world/content/kit';
import { skins } from './buttons';
import { activityTables, buttonPictures, functionsOfLocalActs } from './rows';
import { templates } from './templates';

/** From the colour of the back button's corner to nothing, for a hub with a picture beside that corner. */
function fade(): Sketch {
  const s = new Sketch(260, 20);
  return s.box(0, 0, 260, 20, 0, { fill: s.across('#161f47', '#161f4700') });
}

export const content: FeatureContent = {
  tables: activityTables(),
  functions: {
    [Func.activityHub]: { name: 'Activities', desc: 'Gifts, tasks and offers that come and go.', icon: 'present', level: 3 },
    ...functionsOfLocalActs(),
  },
  // A folded list shows four buttons, as many as fit beside the button that unfolds it.
  settings: { TOP_LIST_LIMITE_NUM: 4, TOP_LIST_HIDE_NUM: 5 },
  // The "Go" button of an advertising page leads to an activity, by a function id that needs no row.
  references: { 's_activity_push.sk_getway': '' },
  pictures: () => ({
    ...buttonPictures(),
    // The channel's VIP entrance before and after the player has joined, and the national treasure of merged servers.
    ywwd170_21_png: medal('night', 'crown'),
    ywwd170_20_png: medal('gold', 'crown'),
    ywwd170_47_png: medal('gold', 'open-treasure-chest'),
    hub_fade_png: fade(),
  }),
  templates,
  skins,
};
