import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, Page } from '#world/content/kit';
import { templates } from './templates';

export const content: FeatureContent = {
  // The modes count these points themselves. The items only give them a name and a picture.
  items: {
    [Item.guessPoints]: {
      name: 'Guess Points',
      quality: 4,
      page: Page.things,
      icon: 'two-coins',
      desc: 'Staked on a fighter.',
      to: Func.masterServer,
    },
    [Item.realmGuessPoints]: {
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
