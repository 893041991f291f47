import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';
import { poster } from '../frame/pictures';

export const content: FeatureContent = {
  functions: { [Func.giftCode]: { name: 'Gift Code', desc: 'Turn a code into a gift.', icon: 'key', level: 5 } },
  pictures: () => ({ push_gift_code_jpg: poster('rose', 'present', 'A Gift for You', 'Enter the code WELCOME') }),
};
