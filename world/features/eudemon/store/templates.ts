import type { SkinTemplate } from '#core/skin/templates';
import { fill, idOf, rest } from '#world/content/kit';

/** The five attributes with the pictures that their tips show. */
const attributes = [
  ['Strength', 'ywbg033_23_png'],
  ['Mana', 'ywbg033_24_png'],
  ['Guard', 'ywbg033_27_png'],
  ['Recovery', 'ywbg033_26_png'],
  ['Dexterity', 'ywbg033_25_png'],
];

/** Templates for the skins of eudemons. */
export const templates: Readonly<Record<string, SkinTemplate>> = {
  /**
   * A line for each attribute, `line` pixels high: its picture, its name unless `bare` is set, and what is inside. `{n}` stands for the
   * number of the line, from `from` on. `id` with that number is the name of the line.
   */
  EudemonLines: (values, inside) => {
    const { id, from = '0', line = '44', bare } = values;
    const size = Math.min(32, Number(line) - 4);
    const lines = attributes.map(([name, picture], i) =>
      `<s:Group${idOf(id && `${id}{n}`)} left="0" right="0" top="${i * Number(line)}" height="${line}">
        <s:Image source="${picture}" left="0" verticalCenter="0" width="${size}" height="${size}"/>
        ${bare ? '' : `<t:Text tone="quiet" size="21" text="${name}" left="38" verticalCenter="0"/>`}${inside}
      </s:Group>`.replaceAll('{n}', String(Number(from) + i)),
    );
    return `<s:Group height="${attributes.length * Number(line)}"${rest(values, 'id', 'from', 'line', 'bare')}>${lines.join('')}</s:Group>`;
  },

  /** A bar for an attribute, `wide` pixels long, with a text (`textId`) and a `mark` that a window moves to the end of the bar. */
  EudemonBar: (values) => {
    const { id = '', mark, textId, wide = '220', dye = 'green', high = '24' } = values;
    const words = textId ? `<t:Text id="${textId}" tone="bar" size="20" horizontalCenter="0" verticalCenter="0"/>` : '';
    const tick = '<s:Rect x="-4" width="3" top="3" bottom="3" fillColor="0xFFF6CF"/>';
    return `
      <s:Group width="${wide}" height="${high}"${rest(values, 'id', 'mark', 'textId', 'wide', 'dye', 'high')}>
        <s:ProgressBar id="${id}" skinName="bar_${dye}Skin" width="${wide}" height="${high}" slideDuration="0"/>
        ${mark ? `<s:Group id="${mark}" width="1" height="${high}">${tick}</s:Group>` : ''}${words}
      </s:Group>`;
  },

  /** The value of an attribute on a dark background, because the game uses bright colours for it. */
  EudemonValue: (values) => `
    <s:Group width="62" height="28" verticalCenter="0"${rest(values, 'id')}>
      <s:Image source="ui_bar_bg_png" ${fill}/><t:Text id="${values.id}" tone="light" size="21" horizontalCenter="0" verticalCenter="0"/>
    </s:Group>`,

  /** A framed view of a eudemon on a pedestal, with the id "card_role". */
  EudemonStage: (values, inside) => `
    <s:Group${rest({ height: '340', ...values }, 'mood')}>
      <s:Image source="eudemon_stage_${values.mood ?? 'forest'}_jpg" left="5" right="5" top="5" bottom="5"/>
      <s:Image source="ui_glow_png" horizontalCenter="0" bottom="20" width="340" height="300" alpha="0.55"/>
      <s:Image source="ui_pedestal_png" horizontalCenter="0" bottom="8" scaleX="0.8" scaleY="0.8"/>
      <s:Image source="ui_frame_png" ${fill}/>
      <s:UIMapRole id="card_role" horizontalCenter="0" bottom="54" width="200" height="240" touchEnabled="false"/>${inside}
    </s:Group>`,

  /** A score before and after a change, and the gain. */
  EudemonScores: (values) => `
    <t:Row gap="14"${rest({ horizontalCenter: '0', ...values }, 'before', 'after', 'gain')}>
      <t:Text tone="quiet" size="24" text="Score"/><t:Text id="${values.before}" size="28"/>
      <s:Image source="ui_arrow_png" width="34" height="28"/><t:Text id="${values.after}" tone="accent" size="28"/>
      <t:Row gap="2"><t:Text tone="good" size="24" text="+"/><t:Text id="${values.gain}" tone="good" size="24"/></t:Row>
    </t:Row>`,
};
