import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { banner, type FeatureContent, type Goods, icon, idsOf, lettering, rest } from '#world/content/kit';
import { guidePictures } from '../hosts/pictures';

const ids = idsOf('social', 20);
/** The group of goals that no list shows. */
const UNLISTED = 0;

const gifts = (
  [
    [
      AchieveType.newbieGift,
      'Come back on your second day',
      [
        [Item.boundDiamonds, 200],
        [Item.gold, 100_000],
        [Item.recruitmentScroll, 3],
      ],
    ],
    [
      AchieveType.autoSignGifts,
      'Create a role',
      [
        [Item.boundDiamonds, 88],
        [Item.heroExperience, 5000],
      ],
    ],
    [
      AchieveType.phoneBound,
      'Bind your phone',
      [
        [Item.boundDiamonds, 300],
        [Item.recruitmentScroll, 5],
        [Item.gold, 80_000],
        [Item.breakthroughStone, 50],
      ],
    ],
    [
      AchieveType.appShortcut,
      'Install the app',
      [
        [Item.boundDiamonds, 120],
        [Item.recruitmentScroll, 1],
      ],
    ],
    [
      AchieveType.reviewNotice,
      'Review the game',
      [
        [Item.boundDiamonds, 150],
        [Item.gold, 20_000],
      ],
    ],
  ] satisfies [number, string, Goods][]
).map(([counter, text, goods], i) => ({
  id: ids.row(i + 1),
  goods,
  goal: { group: UNLISTED, counter, goal: 1, text, gift: ids.gift(i + 1) },
}));

/** The team level from which these entrances are shown. Newcomers have enough others. */
const level = 18;

export const content: FeatureContent = {
  goals: Object.fromEntries(gifts.map(({ id, goal }) => [id, goal])),
  packages: Object.fromEntries(gifts.map(({ goal, goods }) => [goal.gift, goods])),
  functions: {
    [Func.followAccount]: { name: 'Follow Us', desc: 'A gift for following the game.', icon: 'hearts', level },
    [Func.followPage]: { name: 'My Mini-Games', desc: 'A gift for keeping the game at hand.', icon: 'bookmark', level },
    [Func.miniGameGuide]: { name: 'Find Us Again', desc: 'A gift for reading the guide.', icon: 'compass', level },
    [Func.authorisationGift]: { name: 'Profile Gift', desc: 'Play under your own name and picture.', icon: 'id-card', level },
    [Func.subscriptionGift]: { name: 'Reminder Gift', desc: 'Hear when your chest is full.', icon: 'ringing-bell', level },
    [Func.shortcutGift]: { name: 'Desktop Gift', desc: 'A gift for a place on your desktop.', icon: 'smartphone', level },
    [Func.appShortcutGift]: { name: 'App Gift', desc: 'A gift for installing the app.', icon: 'cloud-download', level },
  },
  pictures: () => ({
    SqBG004_1_png: lettering('Get the App'),
    SqBG004_2_png: lettering('Free gift!', 'rose', 30),
    ywyl001_3_png: banner('forest'),
    ywyl001_4_png: banner('rose'),
    item_999997_png: icon('crown', 'gold'),
    ...guidePictures('sea', {
      xcx001_1_png: ['hamburger-menu', 'Tap the menu/at the top right'],
      xcx001_2_png: ['bookmark', 'Choose "Add to/My Mini-Games"'],
      xcx001_3_png: ['click', 'Pull down your/list of chats'],
      xcx001_4_png: ['castle', 'There we are!/Tap to play'],
    }),
    ...guidePictures('frost', {
      qqq002_1_png: ['click', 'Tap "Join"/below'],
      qqq002_2_png: ['talk', 'Our service/sends you a link'],
      qqq002_3_png: ['three-friends', 'Open it and/meet the others'],
    }),
    ...guidePictures('dusk', { qqq002_1_1_png: ['click', 'Tap "Join"/below'] }),
    ...guidePictures('dusk', { qqq002_3_1_png: ['three-friends', 'Open it and/meet the others'] }, 3),
  }),
  templates: {
    /** A gift under a banner that says what it is for, with its button. With `glow` the glow surrounds a group around the button. */
    Gift: (values, inside) => `
      <t:Window title="${values.window}" width="660" height="620">
        <t:Banner${rest({ left: '28', right: '28', top: '66', ...values }, 'window', 'glow')}>${inside}</t:Banner>
        <t:Panel id="g_gift" left="28" right="28" top="316" height="176">
          <t:Text tone="accent" size="23" text="Your gift" horizontalCenter="0" top="14"/>
          <t:Slots id="item" size="100" gap="18" horizontalCenter="0" bottom="20"/>
        </t:Panel>
        <s:Group${values.glow ? ' id="btn_get"' : ''} horizontalCenter="0" bottom="34"><t:Button id="btnGet" dye="gold" label="Claim" width="280"/></s:Group>
      </t:Window>`,
  },
};
