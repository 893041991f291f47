import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';

const binding = { name: 'Phone Binding', desc: 'Keeps your account safe, and brings a gift.', icon: 'vibrating-smartphone', level: 16 };

export const content: FeatureContent = {
  functions: { [Func.phoneBinding1]: binding, [Func.phoneBinding]: binding },
};
