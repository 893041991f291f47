import { type FeatureContent, fill, idOf, rest } from '#world/content/kit';

const VALUE_KEYS = ['hp', 'atk', 'def'];

/** What the skins of the talent windows share. */
export const talentTemplates: FeatureContent['templates'] = {
  /** The five tabs of a `PositionTabs`. */
  PositionTabs: (values) => `<t:Tabs names="All,Slot 1,Slot 2,Slot 3,Slot 4"${rest({ wide: '112', ...values })}/>`,

  /** A talent as its skill in a ring. Drawn for 110, shown in `size`. */
  Talent: (values) => `<t:RuneSkill${rest({ size: '110', ...values })}/>`,

  /** Health, attack and defence with their icons; their parts begin with `block`. Side by side unless `down`. */
  TalentValues: (values) => {
    const { block = 'base' } = values;
    const value = (key: string) => `
      <t:Row gap="8"><s:Image id="${block}_icon_${key}" width="30" height="30"/><t:Text id="${block}_attr_${key}" tone="light" size="22"/></t:Row>`;
    return `<t:Row${rest({ gap: '22', ...values }, 'block')}>${VALUE_KEYS.map(value).join('')}</t:Row>`;
  },

  /** A section of the talent tip: a heading over what is inside. */
  TalentSection: ({ id, title = '', titleId }, inside) => `
    <t:Row${idOf(id)} down="1" gap="8" align="left" width="540"><t:Text${idOf(titleId)} tone="gold" size="23" text="${title}"/>${inside}</t:Row>`,

  /** The frame of what is chosen in a list. */
  ChosenFrame: (values) => `<s:Image source="forge_picked_png" touchEnabled="false"${rest({ width: '122', height: '122', ...values })}/>`,

  /** An empty place for a talent, with a plus in it. */
  TalentPlace: (values) =>
    `<s:Group${rest({ width: '110', height: '110', ...values })}><s:Image source="forge_empty_png" ${fill}/></s:Group>`,
};
