import type { SkinTemplate } from '#core/skin/templates';
import { fill, idOf, rest } from './attributes';

/** Templates for small parts that many windows have. */
export const partTemplates: Readonly<Record<string, SkinTemplate>> = {
  /** The heading of a section, between two ornaments. */
  Heading: (values) => {
    const { id, text = '', tone = 'accent' } = values;
    const ornament = '<s:Image source="ui_divider_png" width="120" height="14"/>';
    return `
      <t:Row gap="12"${rest({ horizontalCenter: '0', ...values }, 'id', 'text', 'tone')}>
        ${ornament}<t:Text${idOf(id)} tone="${tone}" size="26" text="${text}"/>${ornament}
      </t:Row>`;
  },

  /** The button with a question mark that opens the rules. */
  Rule: (values) => `<s:Button skinName="helpSkin"${rest({ id: 'btnRule', ...values })}/>`,

  /** Numbered slots in a row. Their ids are `id` with the numbers `from` to `to`. */
  Slots: (values) => {
    const { id = 'item', from = '0', to = '3', size = '88' } = values;
    return `<t:Row${rest(values, 'id', 'from', 'to', 'size')}><t:Times from="${from}" to="${to}"><t:Slot id="${id}{n}" size="${size}"/></t:Times></t:Row>`;
  },

  /**
   * A number between buttons that change it. `less10`, `more10`, `min` and `max` name more buttons. With `input="1"` the number can be
   * typed.
   */
  Stepper: (values) => {
    const { id = 'count', less = 'btnDec', more = 'btnAdd', less10, more10, min, max, input } = values;
    const step = (name: string | undefined, label: string) =>
      name ? `<t:Button id="${name}" small="1" label="${label}" width="76" height="56"/>` : '';
    const number = input ? `<s:TextInput id="${id}" skinName="numberSkin" width="120" height="54"/>` : `<t:Count id="${id}" width="120"/>`;
    return `
      <t:Row${rest(values, 'id', 'less', 'more', 'less10', 'more10', 'min', 'max', 'input')}>
        ${step(min, 'Min')}${step(less10, '-10')}<s:Button id="${less}" skinName="minusSkin" width="52" height="52"/>${number}
        <s:Button id="${more}" skinName="plusSkin" width="52" height="52"/>${step(more10, '+10')}${step(max, 'Max')}
      </t:Row>`;
  },

  /** A button with a price above it (`costId`, `iconId`, `icon`) and a red dot (`dot`). `group` names the whole. */
  Action: (values) => {
    const { id, group, label = '', dye = 'gold', costId, iconId, icon = '', tone = 'light', dot, wide = '220' } = values;
    const named = iconId ? ` iconId="${iconId}"` : '';
    return `
      <s:Group${idOf(group)} width="${wide}" height="${costId ? 116 : 78}"${rest(values, 'id', 'group', 'label', 'dye', 'costId', 'iconId', 'icon', 'tone', 'dot', 'wide')}>
        ${costId ? `<t:Cost id="${costId}"${named} icon="${icon}" tone="${tone}" horizontalCenter="0" top="0"/>` : ''}
        <t:Button${idOf(id)} dye="${dye}" label="${label}" left="0" right="0" bottom="0" height="78"/>
        ${dot ? `<t:Dot id="${dot}" right="-4" bottom="52"/>` : ''}
      </s:Group>`;
  },

  /** A value with its name, on paper. With `nextId`, an arrow leads to the value after the next upgrade. */
  Stat: (values) => {
    const { id, nextId, name = '', nameId, icon, iconId, group, dark, tone = dark ? 'light' : 'ink' } = values;
    const picture =
      icon || iconId ? `<s:Image${idOf(iconId)} source="${icon ?? ''}" left="0" verticalCenter="0" width="32" height="32"/>` : '';
    const next = `<s:Image source="ui_arrow_png" width="34" height="28"/><t:Text id="${nextId}" tone="${dark ? 'gold' : 'good'}" size="24" minWidth="90"/>`;
    return `
      <s:Group${idOf(group)}${rest({ width: '480', height: '40', ...values }, 'id', 'nextId', 'name', 'nameId', 'icon', 'iconId', 'group', 'dark', 'tone')}>
        ${picture}<t:Text${idOf(nameId)} tone="${dark ? 'mist' : 'quiet'}" size="23" text="${name}" left="${picture ? 40 : 0}" verticalCenter="0"/>
        <t:Row gap="14" right="0" verticalCenter="0"><t:Text${idOf(id)} tone="${tone}" size="24"/>${nextId ? next : ''}</t:Row>
      </s:Group>`;
  },

  /** A short text on a dark ground that grows with it, such as the time or the tries left. `sign` adds a sign in front. */
  Pill: (values) => {
    const { id, text = '', sign, tone = 'light', group } = values;
    return `
      <s:Group${idOf(group)} height="42"${rest(values, 'id', 'text', 'sign', 'tone', 'group')}>
        <s:Image source="ui_pill_png" ${fill}/>
        <t:Row gap="6" left="14" right="16" verticalCenter="0">
          ${sign ? `<s:Image source="sign_${sign}_png" width="28" height="28"/>` : ''}<t:Text${idOf(id)} tone="${tone}" size="22" text="${text}"/>
        </t:Row>
      </s:Group>`;
  },

  /** A red label with one or two words, such as a discount or "Best". */
  Tag: (values) => `
    <s:Group${idOf(values.group)} height="34" touchEnabled="false" touchChildren="false"${rest(values, 'id', 'text', 'group')}>
      <s:Image source="ui_tag_png" ${fill}/><t:Text${idOf(values.id)} tone="light" size="20" text="${values.text ?? ''}" left="12" right="12" verticalCenter="0"/>
    </s:Group>`,

  /**
   * A player's name on his ribbon, or alone if he has none. The name begins at the `side` "left", "center" or "right", and leaves the
   * sign at the other end of the ribbon free.
   */
  Ribbon: (values) => {
    const { id = 'Name', side = 'left', tone = 'ink', size = '24', width = '240' } = values;
    const place = side === 'center' ? 'horizontalCenter="0"' : `${side}="${Math.round(0.08 * Number(width))}"`;
    const room = Math.round((side === 'center' ? 0.6 : 0.71) * Number(width));
    const turned = side === 'right' ? ` scaleX="-1" anchorOffsetX="${width}"` : '';
    return `
      <s:Group${rest({ height: '40', ...values, width }, 'id', 'side', 'tone', 'size')}>
        <s:Image id="namecard" ${fill}${turned}/>
        <t:Text id="${id}" tone="${tone}" size="${size}" ${place} verticalCenter="-2" maxWidth="${room}" maxLines="1"/>
      </s:Group>`;
  },

  /** The stamp "Claimed". */
  Claimed: (values) => `<s:Image source="ufwd068_1_png" touchEnabled="false"${rest(values)}/>`,

  /** Numbered stars in a row. */
  Stars: (values) => {
    const { id = 'star', from = '0', to = '4', size = '32' } = values;
    const star = `<s:Image id="${id}{n}" source="ui_star_png" width="${size}" height="${size}"/>`;
    return `<t:Row gap="2"${rest(values, 'id', 'from', 'to', 'size')}><t:Times from="${from}" to="${to}">${star}</t:Times></t:Row>`;
  },

  /** A check box, for paper, or with `dark="1"` for a dark ground. */
  Check: (values) => `<s:CheckBox skinName="${values.dark ? 'checkSkin' : 'inkCheckSkin'}"${rest(values, 'dark')}/>`,

  Input: (values) => `<s:TextInput skinName="inputSkin"${rest({ height: '64', ...values })}/>`,

  /** The point at which a window plays an effect or shows a figure. */
  Anchor: (values) => `<s:Group width="1" height="1" touchEnabled="false" touchChildren="false"${rest(values)}/>`,
};
