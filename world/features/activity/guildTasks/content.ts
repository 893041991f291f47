import { Func } from '#wire/Func';
import { emblem, type FeatureContent } from '#world/content/kit';
import { headline } from '../frame/pictures';

export const content: FeatureContent = {
  functions: {
    [Func.guildCompetition]: { name: 'Guild Race', desc: 'Tasks and rankings for the guilds of a new server.', icon: 'flying-flag' },
    [Func.guildGoal2700]: { name: 'Year Beast', desc: 'The beast of the spring festival.', icon: 'fangs' },
    [Func.guildGoal2701]: { name: 'Guild Building', desc: 'Build in the hall of your guild.', icon: 'stone-tower' },
  },
  pictures: () => ({
    Nywwd017_1_png: headline('Guild Day'),
    Nywwd017_2_png: headline('Guild Feats'),
    Nywwd017_3_png: headline('Guild Week'),
    ywbg421_0_png: emblem('dusk', 'shield'),
  }),
};
