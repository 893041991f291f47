import { Func } from '#wire/Func';
import { type FeatureContent, lettering } from '#world/content/kit';
import { guidePictures } from '../hosts/pictures';

export const content: FeatureContent = {
  functions: { [Func.liveTasks]: { name: 'Go Live', desc: 'Rewards for broadcasting the game.', icon: 'video-camera', level: 28 } },
  pictures: () => ({
    ywbg520_1_png: lettering('Time on Air', 'gold', 32),
    ywbg520_2_png: lettering('Days on Air', 'gold', 32),
    ...guidePictures('rose', {
      live_guide_1_png: ['hamburger-menu', 'Tap the menu/at the top right'],
      live_guide_2_png: ['video-camera', 'Choose/"Go live"'],
      live_guide_3_png: ['present', 'Play on, and/claim your rewards'],
    }),
  }),
};
