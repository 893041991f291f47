/*
 * Builds five samples of moving content. The first three hand a finished viewport to a scroller,
 * while the ring and the overlapping group take a renderer and data themselves. The lists share
 * the same cards, whose data is a plain number that picks a gem.
 */
import { MoveScroller } from '#core/controls/scroll/MoveScroller';
import { RingGroup } from '#core/controls/scroll/RingGroup';
import { ScaleLayoutH } from '#core/controls/scroll/ScaleLayoutH';
import { StepScroller } from '#core/controls/scroll/StepScroller';
import { ZXMoveGroup } from '#core/controls/scroll/ZXMoveGroup';
import { Rectangle } from '#platform/display/geometry';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Image } from '#platform/ui/Image';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { List } from '#platform/ui/list/List';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { area, colors, label, panel, row } from '../look';
import { page } from '../page';
import { frame, gems, tile } from '../samples';

/** A framed stone whose position is that of its centre. */
class Card extends ItemRenderer {
  private readonly gem = Object.assign(new Image(), { width: 96, height: 96, horizontalCenter: 0, verticalCenter: 0 });

  constructor() {
    super();
    this.addChild(Object.assign(new Image(frame), { width: 130, height: 130 }));
    this.addChild(this.gem);
  }

  protected override dataChanged(): void {
    // Wraps the number, so that 30 items can share six gems: item 7 shows gem 1.
    this.gem.source = gems[(this.data as number) % gems.length];
  }
}

class CentredCard extends Card {
  /**
   * The anchor is set at layout because the size is known here: a card 130 wide gets an anchor of
   * 65. Scaling then happens around the middle too.
   */
  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height / 2;
  }
}

const numbers = (count: number) => new ArrayCollection(Array.from({ length: count }, (_, i) => i));

page('Scrollers', 'Drag them; throw them; pull them beyond their ends.', (show) => {
  const floor = Object.assign(new Image(tile), { width: 1200, height: 900, fillMode: 'repeat' as const });
  // Forty stones fill 8 columns and 5 rows: stone 10 has column 2 and row 1, so it lies at x 330,
  // y 200. The last one ends at 1176 by 836, still inside the map.
  const stones = Array.from({ length: 40 }, (_, i) =>
    Object.assign(new Image(gems[i % gems.length]), { x: 30 + (i % 8) * 150, y: 20 + Math.floor(i / 8) * 180 }),
  );
  const map = area(1200, 900, floor, ...stones);
  show('Both ways', Object.assign(new Scroller(), { viewport: map, width: 390, height: 260 }));

  const sheets = row(
    ['One', 'Two', 'Three', 'Four'].map((text) =>
      Object.assign(panel(label(text, { size: 40, horizontalCenter: 0, verticalCenter: 0 }), colors.line), { width: 380, height: 120 }),
    ),
    { gap: 10 },
  );
  // A step is one sheet of 380 plus the gap of 10, so that each page starts where a sheet starts.
  // Change the three numbers together.
  show('Page by page', Object.assign(new StepScroller(), { viewport: sheets, width: 390, height: 120, step: 390 }));

  const layout = Object.assign(new ScaleLayoutH(), { gap: 10 });
  const strip = Object.assign(new List(), { itemRenderer: CentredCard, dataProvider: numbers(30), layout });
  const carousel = Object.assign(new MoveScroller(), { viewport: strip, width: 390, height: 150 });
  // The layout is no display object and hears no touches itself, so the end of a drag is passed on
  // to it. The second type covers a finger that is lifted outside the carousel.
  for (const type of [TouchEvents.END, TouchEvents.RELEASE_OUTSIDE]) carousel.addEventListener(type, () => layout.OnTouchEnd());
  show('The middle is the choice', carousel);

  const ring = Object.assign(new RingGroup(), {
    itemRenderer: CentredCard,
    dataProvider: numbers(6),
    width: 380,
    height: 220,
    a: 140,
    b: 40,
  });
  // The cards are made from the data, so their listeners wait until the ring has been created.
  ring.addEventListener(Events.CREATION_COMPLETE, () => {
    for (const card of ring.children) card.addEventListener(TouchEvents.TAP, () => ring.ActItem((card as Card).itemIndex));
  });
  show('A ring; tap an item', ring);

  const group = Object.assign(new ZXMoveGroup(), { itemRenderer: CentredCard, dataProvider: numbers(12), gap: -50 });
  group.selectIndex = 4;
  const holder = area(390, 170, group);
  // No scroller surrounds this group, so a mask of the holder's size cuts off the cards that reach
  // beyond it.
  holder.mask = new Rectangle(0, 0, 390, 170);
  show('Overlapping, with a selection', holder);
});
