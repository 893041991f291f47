import { translated } from '#core/base/translated';
/** Tells the open-data context how to draw the ranking of friends. Sizes are in pixels. It replaces texts like "${curPage}" by values. */

export enum ElementType {
  text = 1,
  image = 2,
}

const place = (name: string): string => `\${${name}}`;

const text = (val: string, x: number, y: number, look: { textAlign?: string; font?: string; fillStyle?: string } = {}) => ({
  type: ElementType.text as const,
  val,
  textAlign: 'center',
  font: '24px Arial',
  lineWidth: 2,
  strokeStyle: '',
  fillStyle: '#824C11',
  x,
  y,
  ...look,
});

export const rankingLayout = () => ({
  elements: [text(`${place('curPage')} / ${place('totalPage')}`, 330, 790, { fillStyle: '#ffffff' })],
  /** These elements are drawn for each friend on the page. */
  repeat: {
    width: 660,
    height: 101,
    dtY: 10,
    elements: [
      text(translated('第{0}名', place('id')), 89, 42),
      { type: ElementType.image as const, val: place('data.avatarUrl'), x: 167, y: 15, width: 75, height: 75, circle: true },
      text(place('data.nickname'), 319, 42),
      text(place('data.battlepower'), 445, 40, { textAlign: 'start', font: '30px Arial' }),
    ],
  },
});
