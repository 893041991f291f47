import { Func } from '#wire/Func';
import { type FeatureContent, Page } from '#world/content/kit';
import { templates } from './templates';

const [GUESS_POINTS, REALM_GUESS_POINTS] = [168, 169];

export const content: FeatureContent = {
  // The modes count these points themselves. The items only give them a name and a picture.
  items: {
    [GUESS_POINTS]: {
      name: 'Guess Points',
      quality: 4,
      page: Page.things,
      icon: 'two-coins',
      desc: 'Staked on a fighter.',
      to: Func.masterServer,
    },
    [REALM_GUESS_POINTS]: {
      name: 'Realm Guess Points',
      quality: 5,
      page: Page.things,
      icon: 'token',
      desc: 'Staked across the realms.',
      to: Func.serverPk,
    },
  },
  templates,
};
