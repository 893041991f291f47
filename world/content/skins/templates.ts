import type { SkinTemplate } from '#core/skin/templates';
import { CENTRED, fill, rest, type Values } from './attributes';
import { pageTemplates } from './pageTemplates';
import { partTemplates } from './partTemplates';

/**
 * The colour of a text on paper. The game itself colours some texts, such as names by quality. `groundColor` lets it darken colours that
 * would be hard to read on paper. It is the deepest colour of all paper: that of the fields for prices.
 */
const onPaper = (colour: string) => `textColor="${colour}" groundColor="0xE4D0A6"`;

/** The looks of texts, for paper, dark grounds and gold. */
const tones: Record<string, string> = {
  ink: onPaper('0x4A2D18'),
  quiet: onPaper('0x745535'),
  accent: onPaper('0xA34808'),
  good: onPaper('0x2F6B15'),
  bad: onPaper('0xB92A18'),
  light: 'textColor="0xFFFFFF" stroke="2" strokeColor="0x141B3C" groundColor="0x22306A"',
  /** For a text on a bar of any colour. */
  bar: 'textColor="0xFFFFFF" stroke="3" strokeColor="0x0D1330"',
  mist: 'textColor="0xB9C6F0"',
  gold: 'textColor="0xFFE08A" stroke="2" strokeColor="0x3A2008" groundColor="0x3A2008"',
  title: 'textColor="0xFFF6D8" stroke="3" strokeColor="0x351663" groundColor="0x351663"',
  /** For a text whose colour and outline come from the game, on any ground. */
  own: '',
};

/** The distance from the middle of the lowest screen down to the tabs at its foot. */
const ABOVE_TABS = 500;

/**
 * The templates of skins. A skin is written with these elements, and the content build turns them into plain layouts.
 *
 * ```xml
 * <s:Skin>
 *   <t:Window title="Mail" width="640" height="900">
 *     <t:Paper left="30" right="30" top="80" bottom="120"/>
 *     <t:List id="list" left="40" right="40" top="90" bottom="130"/>
 *     <t:Button id="btnAll" dye="gold" label="Take all" horizontalCenter="0" bottom="32"/>
 *   </t:Window>
 * </s:Skin>
 * ```
 */
export const templates: Readonly<Record<string, SkinTemplate>> = {
  ...pageTemplates,
  ...partTemplates,

  /**
   * A frame in the middle of the screen, with its title and a button that closes it (`close=""` for none). A high one stands higher, so that it
   * ends above the tabs of the main screens. With `top` and `bottom` it grows with the screen.
   */
  Window: (values, inside) => {
    const { title = '', titleId, close = 'btnClose', top, height = '0' } = values;
    const rise = Math.min(0, ABOVE_TABS - Number(height) / 2);
    const place: Values = top ? { horizontalCenter: '0' } : { ...CENTRED, verticalCenter: String(rise) };
    const name = titleId ? ` id="${titleId}"` : '';
    const heading = title || titleId ? `<t:Title${name} text="${title}"/>` : '';
    const button = close ? `<s:Button id="${close}" skinName="btnCloseSkin" right="-8" top="-8"/>` : '';
    return `
      <s:Group${rest({ ...place, ...values }, 'title', 'titleId', 'close')}>
        <s:Image source="ui_window_png" ${fill}/>
        ${inside}${heading}${button}
      </s:Group>`;
  },

  /** The plate with the title, on the upper edge of a window. */
  Title: (values) => `
    <s:Group horizontalCenter="0" top="-30" height="84" minWidth="380" touchEnabled="false" touchChildren="false">
      <s:Image source="ui_title_png" ${fill}/>
      <t:Text tone="title" size="32" left="40" right="40" textAlign="center" verticalCenter="-2"${rest(values)}/>
    </s:Group>`,

  Paper: (values) => `<s:Image source="ui_panel_png"${rest(values)}/>`,
  Dark: (values) => `<s:Image source="ui_panel_dark_png"${rest(values)}/>`,

  Text: (values) => `<s:Label ${tones[values.tone ?? 'ink'] ?? ''}${rest(values, 'tone')}/>`,

  /** A number in a small white field, for buttons beside it to change. */
  Count: (values) => `
    <s:Group height="54"${rest(values, 'id')}>
      <s:Image source="ui_input_png" ${fill}/><t:Text id="${values.id}" size="26" horizontalCenter="0" verticalCenter="0"/>
    </s:Group>`,

  /** A button. `dye` is its colour: gold for what the player came for, red for what destroys something, blue for the rest. `small` is for rows. */
  Button: (values) =>
    `<s:Button skinName="btn_${values.dye ?? 'blue'}${values.small ? '_small' : ''}Skin"${rest(values, 'dye', 'small')}/>`,

  /** Numbered tabs in a row. Their ids are `id` with 0, 1, 2… With `dot`, each has a numbered red dot. */
  Tabs: (values) => {
    const { id = 'tab', dot, names = '', from = '0', wide = '150' } = values;
    const tabs = names.split(',').map((label, i) => {
      const n = Number(from) + i;
      const flag = dot ? `<t:Dot id="${dot}${n}" right="-2" top="-6"/>` : '';
      return `<s:Group width="${wide}" height="64"><s:ToggleButton id="${id}${n}" skinName="tabSkin" label="${label}" ${fill}/>${flag}</s:Group>`;
    });
    const others = rest(values, 'id', 'dot', 'names', 'from', 'wide');
    return `<s:Group${others}><s:layout><s:HorizontalLayout gap="4"/></s:layout>${tabs.join('')}</s:Group>`;
  },

  /** A red dot, which shows that something waits for the player. It is hidden until a window shows it. */
  Dot: (values) => `<s:Image source="ui_dot_png" visible="false" touchEnabled="false"${rest(values)}/>`,

  /** A list that scrolls vertically, with `gap` between its rows. */
  List: (values) => {
    const { id = 'list', gap = '8', scroller } = values;
    const name = scroller ? ` id="${scroller}"` : '';
    return `
      <s:Scroller${name} scrollPolicyH="off"${rest(values, 'id', 'gap', 'scroller')}>
        <s:List id="${id}"><s:layout><s:VerticalLayout gap="${gap}" horizontalAlign="justify"/></s:layout></s:List>
      </s:Scroller>`;
  },

  /** Arranges its contents side by side, or with `down="1"` one below the other. */
  Row: (values, inside) => {
    const { gap = '8', down, align = down ? 'center' : 'middle' } = values;
    const layout = down
      ? `<s:VerticalLayout gap="${gap}" horizontalAlign="${align}"/>`
      : `<s:HorizontalLayout gap="${gap}" verticalAlign="${align}"/>`;
    return `<s:Group${rest(values, 'gap', 'down', 'align')}><s:layout>${layout}</s:layout>${inside}</s:Group>`;
  },

  /**
   * Repeats its contents for each number from `from` to `to`, and replaces `{n}` by the number: `<t:Times to="3"><t:Slot
   * id="item{n}"/></t:Times>`.
   */
  Times: ({ from = '0', to = '0' }, inside) =>
    Array.from({ length: Number(to) - Number(from) + 1 }, (_, i) => inside.replaceAll('{n}', String(Number(from) + i))).join(''),

  /** An amount with the picture of the item. `id` names the amount, and `iconId` the picture. */
  Cost: (values) => {
    const { id = 'cost', iconId, icon = '', tone = 'light' } = values;
    const name = iconId ? ` id="${iconId}"` : '';
    return `
      <t:Row gap="4"${rest(values, 'id', 'iconId', 'icon', 'tone')}>
        <s:Image${name} source="${icon}" width="36" height="36"/><t:Text id="${id}" tone="${tone}" size="24"/>
      </t:Row>`;
  },

  /** A slot, in which the game shows an item, a hero or a piece. It is designed for a size of 110, and scaled to `size`. */
  Slot: (values) => {
    const scale = Number(values.size ?? 110) / 110;
    const scaled = scale === 1 ? '' : ` scaleX="${scale}" scaleY="${scale}"`;
    return `<s:Component skinName="ItemSkin"${scaled}${rest(values, 'size')}/>`;
  },

  /** A button with a sign and a word below it, like those around the map. `dot` names its red dot, and `isNew` its mark for news. */
  Entry: (values) => {
    const { id = '', icon = '', label = '', size = '84', dot, isNew, labelId } = values;
    const named = labelId ? ` id="${labelId}"` : '';
    const marks = [dot && `<t:Dot id="${dot}" right="2" top="0"/>`, isNew && `<t:New id="${isNew}" right="-8" top="-10"/>`];
    return `
      <s:Group width="${Number(size) + 16}" height="${Number(size) + 26}"${rest(values, 'id', 'icon', 'label', 'size', 'dot', 'isNew', 'labelId')}>
        <s:Button id="${id}" skinName="namedEntrySkin" icon="${icon}" left="0" right="0" top="0" bottom="0"/>
        <t:Text${named} tone="light" size="21" text="${label}" horizontalCenter="0" bottom="0" touchEnabled="false"/>
        ${marks.filter(Boolean).join('')}
      </s:Group>`;
  },

  /** How much of a currency the player has, on a dark ground, with its picture in front. */
  Purse: (values) => {
    const { id = '', icon = '', iconId, add, wide = '176' } = values;
    const named = iconId ? ` id="${iconId}"` : '';
    const plus = add ? `<s:Button id="${add}" skinName="plusSkin" right="-8" verticalCenter="0"/>` : '';
    return `
      <s:Group width="${wide}" height="44"${rest(values, 'id', 'icon', 'iconId', 'add', 'wide')}>
        <s:Image source="ui_pill_png" left="14" right="0" top="2" bottom="2"/>
        <s:Image${named} source="${icon}" left="0" verticalCenter="0" width="46" height="46"/>
        <t:Text id="${id}" tone="light" size="23" right="${add ? '40' : '16'}" verticalCenter="0"/>${plus}
      </s:Group>`;
  },

  /** A progress bar. `textId` names a text on it. */
  Bar: (values) => {
    const { textId, dye, size = '20' } = values;
    const words = textId ? `<t:Text id="${textId}" tone="bar" size="${size}" horizontalCenter="0" verticalCenter="0"/>` : '';
    const skin = dye ? `bar_${dye}Skin` : 'barSkin';
    const { id = '', ...others } = values;
    return `<s:Group${rest(others, 'textId', 'dye', 'size')}><s:ZXProgressBar id="${id}" skinName="${skin}" left="0" right="0" top="0" bottom="0"/>${words}</s:Group>`;
  },

  /**
   * The head and the name of a fighter, with the contents below. `id` names the head, `medal` the winner's medal, and `group` the whole.
   */
  Fighter: (values, inside) => {
    const { id = '', nameId = '', medal, group } = values;
    const won = medal ? `<s:Image id="${medal}" source="ywwd189_1_png" right="-34" top="-4" width="56" height="56"/>` : '';
    return `
      <t:Row${group ? ` id="${group}"` : ''} down="1" gap="6" width="240"${rest(values, 'id', 'nameId', 'medal', 'group')}>
        <s:Group width="110" height="124"><s:Component id="${id}" skinName="playerheadSkin" top="12"/>${won}</s:Group>
        <t:Text id="${nameId}" tone="light" size="24" height="30" maxWidth="240" maxLines="1"/>${inside}
      </t:Row>`;
  },

  /**
   * The top of a result window: a sign above a plate. `won` tells whether it is a victory. The contents are the text on the plate. `raysId`
   * names rays that can turn behind it.
   */
  Outcome: (values, inside) => {
    const { won, raysId } = values;
    const rays = `<s:Image id="${raysId}" source="ui_rays_png" width="520" height="520" anchorOffsetX="260" anchorOffsetY="260" x="330" y="120"/>`;
    return `
      <s:Group width="660" height="250" touchEnabled="false" touchChildren="false"${rest(values, 'won', 'raysId')}>
        ${raysId ? rays : ''}
        <s:Image source="ui_glow${won ? '' : '_blue'}_png" horizontalCenter="0" top="-50" width="420" height="320" alpha="${won ? 0.9 : 0.45}"/>
        <s:Image source="sign_${won ? 'laurels_trophy' : 'broken_shield'}_png" horizontalCenter="0" top="-14" width="190" height="190"/>
        <s:Image source="ui_title_png" horizontalCenter="0" bottom="0" width="500" height="110"/>
        <s:Group width="0" height="0" x="330" y="194">${inside}</s:Group>
      </s:Group>`;
  },

  /** A dark board that is as high as its contents, which stand one below the other. */
  Board: (values, inside) => `
    <s:Group${rest({ width: '660', ...values })}>
      <s:Image source="ui_tip_png" ${fill}/>
      <t:Row down="1" gap="18" left="0" right="0" top="20" bottom="26">${inside}</t:Row>
    </s:Group>`,

  /**
   * A number with its meaning, on a dark ground. `id` names the number, `group` the whole, and `nameId` and `iconId` the text and the
   * picture in front.
   */
  Figure: (values) => {
    const { id = '', group, name = '', nameId, icon = '', iconId, wide = '440' } = values;
    const named = (part?: string) => (part ? ` id="${part}"` : '');
    return `
      <s:Group${named(group)} width="${wide}" height="52"${rest(values, 'id', 'group', 'name', 'nameId', 'icon', 'iconId', 'wide')}>
        <s:Image source="ui_pill_png" left="12" right="0" top="2" bottom="2"/>
        <s:Image${named(iconId)} source="${icon}" left="0" verticalCenter="0" width="52" height="52"/>
        <t:Text${named(nameId)} tone="mist" size="20" text="${name}" left="58" verticalCenter="0"/>
        <t:Text id="${id}" tone="gold" size="26" right="18" verticalCenter="0"/>
      </s:Group>`;
  },

  /** A row for a goal, with its progress, its rewards and a button. The parts have the names that the rows of goals expect. */
  Goal: (values) => `
    <s:Group height="134"${rest(values)}>
      <s:Image source="ui_cell_png" ${fill}/>
      <t:Slot id="item0" size="92" left="16" verticalCenter="0"/>
      <t:Slot id="item1" size="92" left="114" verticalCenter="0"/>
      <t:Text id="txt_title" size="22" left="222" right="170" top="22"/>
      <s:Group id="g_prg" left="222" right="176" bottom="20" height="34">
        <s:ProgressBar id="ProBar" skinName="barSkin" ${fill}/>
        <t:Text id="txt_pro" tone="bar" size="21" horizontalCenter="0" verticalCenter="0"/>
      </s:Group>
      <t:Button id="btn_do" dye="gold" small="1" right="14" width="148" verticalCenter="0"/>
      <s:Image id="img_done" source="ufwd068_1_png" right="22" verticalCenter="0"/>
      <s:Image id="resetInfo" source="time_limit_png" right="8" top="4"/>
    </s:Group>`,

  /**
   * A house of the city. `id` names the button, `house` chooses the picture, `icon` and `label` are its sign and name, and `dot` and
   * `isNew` name its marks. `group` names the whole.
   */
  Building: (values, inside) => {
    const { id = '', group, icon = '', label = '', house = '', dot, isNew } = values;
    const marks = [dot && `<t:Dot id="${dot}" right="-6" top="158"/>`, isNew && `<t:New id="${isNew}" right="14" top="34"/>`];
    return `
      <s:Group${group ? ` id="${group}"` : ''} width="210" height="244" touchEnabled="false"${rest(values, 'id', 'group', 'icon', 'label', 'house', 'dot', 'isNew')}>
        <s:Button id="${id}" skinName="house_${house}Skin"${icon && ` icon="sign_${icon}_png"`} width="210" height="220"/>
        <t:Text tone="gold" size="23" text="${label}" horizontalCenter="20" top="185" touchEnabled="false"/>
        ${inside}${marks.filter(Boolean).join('')}
      </s:Group>`;
  },

  /**
   * An offer beside the map, hidden until a window shows it. `id` names the whole, and `button`, `time`, `dot` and `shine` its parts. `pay`
   * ("ios…") names a group around them that is hidden while payments are closed.
   */
  Offer: (values, inside) => {
    const { id = '', button, icon = '', label = '', time, dot, shine, pay } = values;
    const extras = [
      shine && `<s:Group id="${shine}" horizontalCenter="0" top="38" width="1" height="1" touchEnabled="false"/>`,
      label && `<t:Text tone="light" size="20" text="${label}" horizontalCenter="0" top="74" touchEnabled="false"/>`,
      time && `<t:Text id="${time}" tone="gold" size="20" horizontalCenter="0" top="95" touchEnabled="false"/>`,
      dot && `<t:Dot id="${dot}" right="8" top="0"/>`,
    ];
    const face = `
        <s:Button${button ? ` id="${button}"` : ''} skinName="offerSkin" icon="sign_${icon}_png" ${fill}/>
        ${extras.filter(Boolean).join('')}${inside}`;
    return `
      <s:Group id="${id}" width="96" height="118" visible="false" includeInLayout="false">
        ${pay ? `<s:Group id="${pay}" ${fill} touchEnabled="false">${face}</s:Group>` : face}
      </s:Group>`;
  },

  /** The number of goods on sale in an auction house. `name` is the middle part of its parts' names. */
  Lots: ({ name = '', light = '' }) => `
    <s:Group left="0" right="0" top="0" height="200" touchEnabled="false" touchChildren="false">
      <s:Group id="${light}" x="105" y="100" width="1" height="1"/>
      <s:Group id="g_${name}_num" right="10" top="130" width="44" height="44" visible="false">
        <s:Image source="ui_round_png" ${fill}/>
        <t:Text id="${name}_num" tone="light" size="22" horizontalCenter="0" verticalCenter="0"/>
      </s:Group>
    </s:Group>`,

  /** A mark for news. It is hidden until a window shows it. */
  New: (values) => `<s:Image source="ui_new_png" scaleX="0.62" scaleY="0.62" visible="false" touchEnabled="false"${rest(values)}/>`,
};
