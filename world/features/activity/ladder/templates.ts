import type { SkinTemplate } from '#core/skin/templates';
import { fill, rest } from '#world/content/kit';

const SLOT = 78;
/** The left edges of the three columns of a step: its threshold, the free rewards, and the paid ones. */
const [NUMBER, FREE, PAID] = [46, 134, 310];
const TRACK = 2 * SLOT + 4;
const NODE = 32;
/** The gap between the rows of a list. */
const GAP = 8;

/** A row of slots, which stand in the middle of their column if there are fewer than two. In the names, "{n}" stands for the slot's number. */
const track = (left: number, from: number, [group, slot, done, lock]: readonly string[], place = 'verticalCenter="-1"', count = 2) => `
  <s:Group left="${left}" width="${TRACK}" height="${SLOT}" ${place}>
    <t:Row gap="4" horizontalCenter="0">
      <t:Times from="${from}" to="${from + count - 1}">
        <s:Group id="${group}" width="${SLOT}" height="${SLOT}">
          <t:Slot id="${slot}" size="${SLOT}"/>
          <s:Group id="${done}" ${fill} touchEnabled="false" touchChildren="false">
            <s:Rect fillColor="0x0D1330" fillAlpha="0.45" left="4" right="4" top="4" bottom="4"/>
            <s:Image source="ladder_taken_png" right="-6" top="-6" width="42" height="42"/>
          </s:Group>
          ${lock ? `<s:Image id="${lock}" source="ui_lock_png" right="-3" top="-5" width="28" height="31" touchEnabled="false"/>` : ''}
        </s:Group>
      </t:Times>
    </t:Row>
  </s:Group>`;

/** The progress bar from the step before to this one, with both nodes. The node of the step before is in the middle of the row above. */
function rail(height: number): string {
  const [own, last] = [(height - NODE) / 2, (height - NODE) / 2 - height - GAP];
  const node = (group: string, id: string, y: number) =>
    `<s:Group id="${group}" x="2" y="${y}"><s:Image id="${id}" width="${NODE}" height="${NODE}"/></s:Group>`;
  return `
    <s:Group id="gPrg" x="26" y="${last + NODE}" touchEnabled="false" touchChildren="false">
      <s:ProgressBar id="prg" skinName="ladder_barSkin" rotation="90" width="${height + GAP - NODE}" height="16"/>
    </s:Group>
    ${node('gLast', 'lastRect', last)}${node('gCur', 'curRect', own)}
    <t:Text id="curNum" tone="accent" size="22" left="${NUMBER}" width="${FREE - NUMBER - 2}" textAlign="center" verticalCenter="-1"/>`;
}

const cell = (left: number) => `<s:Image source="ui_cell_png" left="${left}" right="0" top="0" bottom="0"/>`;
const paidGround = (left: number, place: string) =>
  `<s:Image source="ladder_paid_png" left="${left - 8}" width="${TRACK + 16}" height="96" ${place}/>`;

const button = (bottom: number) => `
  <s:Button id="btnGet" skinName="Button_uf_redwSkin" right="14" width="166" height="58" bottom="${bottom}"/>
  <t:Dot id="flagGet" right="6" bottom="${bottom + 36}"/>`;

const step = (tracks: string) => `${cell(40)}${paidGround(PAID, 'verticalCenter="-1"')}${rail(124)}${tracks}${button(33)}`;

const lettered = (letter: string) => [`g_${letter}item{n}`, `${letter}item{n}`, `g_${letter}item_get{n}`, `${letter}item_lock{n}`];
const NUMBERED = ['g_gift{n}', 'item{n}', 'itemDone{n}', 'giftLock{n}'];

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /** A step with its progress bar, with the parts for `letteredParts`, in a skin of 668 by 124 pixels. */
  LadderRow: () => step(track(FREE, 0, lettered('a')) + track(PAID, 0, lettered('b'))),

  /** The same with a single free slot, and with the names that the fight orders use. */
  FightLadderRow: () =>
    step(
      track(FREE, 0, ['gItem', 'item', 'itemDone'], undefined, 1) + track(PAID, 0, ['g_gift{n}', 'gift{n}', 'giftDone{n}', 'giftLock{n}']),
    ),

  /**
   * A step below the text of its task (`titleId`) with `prg_num`. It has the parts for `numberedParts`, in a skin of 668 by 150 pixels.
   * With `rail="136"`, the height of the skin, it also has a progress bar.
   */
  TaskLadderRow: ({ titleId = 'title', rail: height }, inside) => {
    const [left, bottom] = height ? [FREE, 6] : [20, 10];
    const slots = `bottom="${bottom + 9}"`;
    return `
      ${cell(height ? 40 : 0)}${paidGround(PAID, `bottom="${bottom}"`)}${height ? rail(Number(height)) : ''}
      <t:Text id="${titleId}" size="22" left="${left}" right="130" top="${bottom + 2}" maxLines="1"/>
      <t:Text id="prg_num" tone="quiet" size="22" right="14" width="166" textAlign="center" bottom="${bottom + 70}"/>
      ${track(FREE, 0, NUMBERED.slice(0, 3), slots)}${track(PAID, 2, NUMBERED, slots)}${button(bottom + 8)}${inside}`;
  },

  /** The names of the free and the paid rewards, above a list of steps that is 696 pixels wide. */
  LadderHead: (values) => {
    const { first = 'Free', second = 'Premium', goal = '' } = values;
    const name = (text: string, left: number, width: number, tone: string) =>
      `<t:Text tone="${tone}" size="22" text="${text}" left="${left + 14}" width="${width}" textAlign="center" verticalCenter="0"/>`;
    return `
      <s:Group left="0" right="0" height="42"${rest(values, 'first', 'second', 'goal')}>
        <s:Image source="ui_pill_png" ${fill}/>
        ${goal && name(goal, NUMBER - 12, FREE - NUMBER + 22, 'mist')}${name(first, FREE, TRACK, 'light')}${name(second, PAID, TRACK, 'gold')}
      </s:Group>`;
  },

  /** The whole page of a pass. What is inside is placed on its banner, which has the attributes of `t:Banner`. */
  LadderPage: (values, inside) => {
    const { mood = 'dusk', goal = '', second = 'Premium' } = values;
    return `
      <t:ActArea mood="${mood}">
        <t:Banner left="12" right="12" top="10" height="240"${rest(values, 'goal', 'second')}>${inside}</t:Banner>
        <s:Group left="12" right="12" top="258" bottom="12">
          <t:LadderHead goal="${goal}" second="${second}" top="0"/>
          <t:ListSheet id="list" top="48" bottom="0"/>
        </s:Group>
      </t:ActArea>`;
  },

  /** The picture of the paid rewards on a banner, above the button that sells them. Without a `source` the page chooses the picture. */
  PassSign: (values) => {
    const { id, source = '', buttonId, label = 'Unlock', dye = 'gold' } = values;
    return `
      <s:Group width="180" top="14" bottom="14"${rest({ right: '70', ...values }, 'id', 'source', 'buttonId', 'label', 'dye')}>
        <s:Image source="ui_glow_png" width="200" height="170" horizontalCenter="0" top="-6" alpha="0.7"/>
        <s:Image id="${id}" source="${source}" width="136" height="136" horizontalCenter="0" top="10"/>
        <s:Button id="${buttonId}" skinName="${dye === 'gold' ? 'btn_gold_smallSkin' : 'ladder_priceSkin'}" label="${label}" left="4" right="4" height="58" bottom="0"${dye === 'gold' ? '' : ' icon="thing_diamond_png"'}/>
      </s:Group>`;
  },
};
