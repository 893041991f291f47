import type { ActInfo_Buff_Word, BuffEffectEntry } from '#game/battle/buff/BuffEffectMgr';
import type { buff_desc_item } from '#game/data/tables/buff_desc';
import type { buff_special_type_item } from '#game/data/tables/buff_special_type';
import type { s_buff_icon_item } from '#game/data/tables/s_buff_icon';
import type { s_buff_info_item } from '#game/data/tables/s_buff_info';
import type { s_buff_word_item } from '#game/data/tables/s_buff_word';
import { type Documents, table } from './table';

interface Buff {
  icon: string;
  /** The effect on the fighter who gets the buff. */
  effect?: BuffEffectEntry;
  /** The word that rises above him when he gets the buff. */
  word?: string;
  /** The number of the word that stands before the numbers of this buff. The words are the texts from 10100200 on. */
  prefix?: number;
  isBad?: boolean;
  /** The explanation in the tips of skills. */
  does: string;
}

const onGround = (tag: string): BuffEffectEntry => ({ tag, times: 1, IsBack: 1, oY: 0 });
const around = (tag: string): BuffEffectEntry => ({ tag, times: 1, oY: -0.5 });

/** The looks and texts of buffs, by type. The server decides what they do. */
export const buffs: Readonly<Record<number, Buff>> = {
  100001: {
    icon: 'poison-bottle',
    word: 'Poison',
    effect: onGround('sk_poison'),
    prefix: 1,
    isBad: true,
    does: 'Loses health at the start of each turn.',
  },
  100002: { icon: 'frozen-body', word: 'Frozen', effect: onGround('sk_crystals'), isBad: true, does: 'Cannot act for two turns.' },
  100011: { icon: 'checked-shield', word: 'Shield', effect: around('sk_shell'), does: 'Absorbs damage until it breaks.' },
  100012: {
    icon: 'shield-reflect',
    word: 'Bark',
    effect: around('sk_shell_green'),
    does: 'Absorbs damage until it splinters.',
  },
  100013: { icon: 'sprout', word: 'Mending', effect: onGround('sk_heal'), does: 'Regains health each round.' },
  100014: { icon: 'on-target', word: 'Marked', effect: around('sk_mark'), isBad: true, does: "Wears the hunter's mark." },
  100015: { icon: 'evil-moon', word: 'Shade', does: 'Fights along for a while.' },
  100021: { icon: 'thorned-arrow', word: 'Thorns', prefix: 3, does: 'Reflects a fifth of each blow.' },
  100022: { icon: 'heart-plus', word: 'Vigour', effect: onGround('sk_courage'), does: 'Has more health.' },
  100023: { icon: 'ghost', word: 'Phantom', does: 'Withstands two more blows after losing all health.' },
  100024: { icon: 'angel-wings', word: 'Rebirth', does: 'Comes back from death, once.' },
  100025: { icon: 'double-dragon', word: 'Dragon Blood', does: 'Turns into a dragon after losing all health.' },
  100026: {
    icon: 'dragon-head',
    word: 'Dragon',
    effect: onGround('sk_pillar_gold'),
    does: 'Cannot be wounded any more. Falls when he turns back.',
  },
};

const wordOf = ({ word, isBad }: Buff): ActInfo_Buff_Word | undefined =>
  word
    ? {
        text: word,
        size: 26,
        textColor: isBad ? 'FF9A7A' : 'B8FF8A',
        stroke: 3,
        strokeColor: isBad ? '5E0F10' : '1D4C12',
        idTween: 'rise',
        offY: 0.25,
      }
    : undefined;

const entries = Object.entries(buffs).map(([id, buff]) => [Number(id), buff] as const);

export const buffTables: Documents = {
  ...table<s_buff_info_item & { sk_id: number }>(
    's_buff_info',
    ['sk_id'],
    entries.map(([sk_id]) => ({ sk_id, sk_effect: sk_id, sk_con: 1 })),
  ),
  ...table<s_buff_icon_item & { sk_id: number }>(
    's_buff_icon',
    ['sk_id'],
    entries.map(([sk_id]) => ({ sk_id, sk_icon: `buff_${sk_id}_png` })),
  ),
  ...table<s_buff_word_item & { sk_id: number }>(
    's_buff_word',
    ['sk_id'],
    entries.filter(([, { prefix }]) => prefix).map(([sk_id, { prefix }]) => ({ sk_id, sk_word: prefix, sk_thorns: prefix === 3 ? 1 : 0 })),
  ),
  ...table<buff_special_type_item & { sk_id: number }>(
    'buff_special_type',
    ['sk_id'],
    [
      { sk_id: 100015, sk_type: 228, sk_share: 0, sk_need_equal: 0 },
      // Whoever has this has another look.
      { sk_id: 100026, sk_type: 225, sk_share: 0, sk_need_equal: 0 },
    ],
  ),
  ...table<buff_desc_item & { sk_id: number }>(
    'buff_desc',
    ['sk_id'],
    entries.map(([sk_id, { word = '', does }]) => ({ sk_id, sk_buff_name: word, sk_buff_desc: does })),
  ),
  buffEffect_json: { buffeffect: entries.map(([id, buff]) => ({ id, effect: buff.effect, wordAdd: wordOf(buff) })) },
};
