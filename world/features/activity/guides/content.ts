import { type FeatureContent, fill, idOf, rest, scenery } from '#world/content/kit';
import { compassGuide, flopGuide, type Guide, quickFightGuides, welfareGuides } from './guides';

const loopGuides = [...welfareGuides, flopGuide];

const pictures = (guides: readonly Omit<Guide, 'id'>[]) =>
  guides
    .map(
      ({ picture, title, look: [mood, sign] }) =>
        `<t:GuidePicture id="${picture}" mood="${mood}" sign="${sign.replaceAll('-', '_')}" title="${title}"/>`,
    )
    .join('');

const page = (attributes: string, inside: string) => `<s:Skin><t:ActGuide ${attributes}>${inside}</t:ActGuide></s:Skin>`;
const fixedPage = (mood: string, sign: string, title: string, attributes: string) =>
  page(`mood="${mood}" ${attributes}`, `<t:GuidePicture mood="${mood}" sign="${sign}" title="${title}"/>`);

export const content: FeatureContent = {
  pictures: () => Object.fromEntries(loopGuides.map(({ picture, look }) => [`${picture}_jpg`, scenery(look[0], 720, 560)])),
  templates: {
    /** A page that describes an activity: a scene with the `t:GuidePicture` inside, a text, and a button unless `button=""`. */
    ActGuide: ({ mood, sceneId, text = '', textId, button = 'btnGo', label = 'Go' }, inside) => {
      const [foot, height] = button ? [172, 240] : [12, 320];
      return `
      <t:ActArea mood="${mood}">
        <s:Group left="12" right="12" top="10" bottom="${foot + height + 14}">
          <s:Image${idOf(sceneId)} source="scene_${mood}_jpg" fillMode="cover" left="5" right="5" top="5" bottom="5"/>${inside}
          <s:Image source="ui_frame_png" ${fill}/>
          <t:ActTime horizontalCenter="0" bottom="24"/>
        </s:Group>
        <t:Panel left="12" right="12" bottom="${foot}" height="${height}">
          <t:Text${idOf(textId)} size="26" text="${text}" width="608" horizontalCenter="0" verticalCenter="0" textAlign="center" lineSpacing="8"/>
        </t:Panel>
        ${button && `<t:Button id="${button}" dye="gold" label="${label}" width="320" horizontalCenter="0" bottom="60"/>`}
      </t:ActArea>`;
    },

    GuidePicture: (values) => `
      <s:Group ${fill}${rest(values, 'mood', 'sign', 'title')}>
        <s:Image source="emblem_${values.mood}_${values.sign}_png" width="380" height="380" horizontalCenter="0" verticalCenter="14"/>
        <t:Text tone="title" size="52" text="${values.title}" horizontalCenter="0" top="34"/>
      </s:Group>`,
  },
  skins: {
    Act_LoopWelfareSkin: page('mood="dusk" sceneId="welImg" textId="act_desc"', pictures(loopGuides)),
    ActCompassOnlineSkin: page('mood="noon" textId="act_desc" label="Quick Fight"', pictures([...quickFightGuides, compassGuide])),
    ActMagicLoginOnlineSkin: fixedPage(
      'void',
      'sands_of_time',
      'Magic Hours',
      'label="Quick Fight" text="Turn the glass, and hours pass in a moment. Your first Quick Fight of the day is free."',
    ),
    Act_DoubleEarningsSkin: fixedPage(
      'noon',
      'fast_forward_button',
      'Double Time',
      'label="Quick Fight" text="Earn twice at once: a Quick Fight pays two hours of loot while your chest goes on filling."',
    ),
    ActAuctionSkin: fixedPage('ember', 'gavel', 'Spring Auction', 'label="To the auction" textId="des"'),
    ActCelebration_AuctionSkin: fixedPage(
      'gold',
      'gavel',
      'Grand Auction',
      'label="To the auction" text="What your family has won goes under the hammer. The highest bid takes it."',
    ),
  },
};
