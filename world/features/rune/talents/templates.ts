import { type FeatureContent, fill, idOf, rest } from '#world/content/kit';

const VALUE_KEYS = ['hp', 'atk', 'def'];

/** The skin parts that the talent windows share. */
export const talentTemplates: FeatureContent['templates'] = {
  /** The five tabs of a `PositionTabs`. */
  PositionTabs: (values) => `<t:Tabs names="All,Slot 1,Slot 2,Slot 3,Slot 4"${rest({ wide: '112', ...values })}/>`,

  /** A talent, shown as its skill in a ring. Its skin is 110 pixels wide, and is scaled to `size`. */
  Talent: (values) => `<t:RuneSkill${rest({ size: '110', ...values })}/>`,

  /**
   * Health, attack and defence with their icons. The names of the parts begin with `block`. They are side by side, or below each other with
   * `down`.
   */
  TalentValues: (values) => {
    const { block = 'base' } = values;
    const value = (key: string) => `
      <t:Row gap="8"><s:Image id="${block}_icon_${key}" width="30" height="30"/><t:Text id="${block}_attr_${key}" tone="light" size="22"/></t:Row>`;
    return `<t:Row${rest({ gap: '22', ...values }, 'block')}>${VALUE_KEYS.map(value).join('')}</t:Row>`;
  },

  /** A section of the talent tip: a heading above what is inside. */
  TalentSection: ({ id, title = '', titleId }, inside) => `
    <t:Row${idOf(id)} down="1" gap="8" align="left" width="540"><t:Text${idOf(titleId)} tone="gold" size="23" text="${title}"/>${inside}</t:Row>`,

  /** The frame around the chosen item of a list. */
  ChosenFrame: (values) => `<s:Image source="forge_picked_png" touchEnabled="false"${rest({ width: '122', height: '122', ...values })}/>`,

  /** An empty place for a talent, with a plus sign. */
  TalentPlace: (values) =>
    `<s:Group${rest({ width: '110', height: '110', ...values })}><s:Image source="forge_empty_png" ${fill}/></s:Group>`,
};
