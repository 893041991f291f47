/*
 * Shows lists that make renderers for what is in view and give them other data as they scroll.
 * Collections hold plain numbers or strings, and the renderer classes turn these into pictures and
 * text in dataChanged. The samples cover one class of row, a class chosen by the value, and
 * horizontal and tiled layouts. A shared counter records how many rows of the first list were
 * built.
 */
import { MoveListFocus } from '#core/ui/listFocus';
import { Events, type GameEvent } from '#platform/events/GameEvent';
import { Image } from '#platform/ui/Image';
import { HorizontalLayout } from '#platform/ui/layout/HorizontalLayout';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { VerticalLayout } from '#platform/ui/layout/VerticalLayout';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { type ItemTap, List } from '#platform/ui/list/List';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { button, colors, column, edges, label, rect, row } from '../look';
import { page } from '../page';
import { gems } from '../samples';

/**
 * It stands outside the page callback because the Row constructor, which the list calls, has to
 * reach it.
 */
let made = 0;

/**
 * A row for a number, with a background that follows its state. The parts are made once in the
 * constructor; later data only changes their contents.
 */
class Row extends ItemRenderer {
  private readonly back = rect({ ...edges, ellipseWidth: 12, ellipseHeight: 12 });
  private readonly gem = Object.assign(new Image(), { width: 44, height: 44, left: 12, verticalCenter: 0 });
  private readonly text = label('', { left: 70, verticalCenter: 0 });

  constructor() {
    super();
    made++;
    this.height = 60;
    // Touches land on the row as a whole and not on its gem or label.
    this.touchChildren = false;
    for (const part of [this.back, this.gem, this.text]) this.addChild(part);
  }

  /**
   * The row may have shown another number before, so everything that depends on the data is set
   * here. Data counts from 0 and the text from 1: 4999 reads Stone 5000.
   */
  protected override dataChanged(): void {
    const number = this.data as number;
    this.gem.source = gems[number % gems.length];
    this.text.text = `Stone ${number + 1}`;
  }

  protected override commitProperties(): void {
    super.commitProperties();
    // Selection is tested first, so a selected row stays blue even while it is pressed.
    this.back.fillColor = this.selected ? colors.blue : this.currentState === 'down' ? 0x3f4b66 : colors.line;
  }
}

class Stone extends ItemRenderer {
  private readonly gem = this.addChild(new Image());
  protected override dataChanged(): void {
    this.gem.source = gems[(this.data as number) % gems.length];
  }
}

/** A row that is as high as its text. */
class Speech extends ItemRenderer {
  /**
   * Tied left and right, the text wraps at the width of the row less 28. Its own height, with 12
   * above and below, then decides how high the row is.
   */
  private readonly words = label('', { left: 14, right: 14, top: 12, bottom: 12, lineSpacing: 4, wordWrap: true });

  constructor() {
    super();
    this.addChild(rect({ ...edges, fillColor: colors.line, ellipseWidth: 20 }));
    this.addChild(this.words);
  }

  protected override dataChanged(): void {
    this.words.text = this.data as string;
  }
}

class Hour extends ItemRenderer {
  private readonly time = this.addChild(label('', { size: 16, textColor: colors.quiet, horizontalCenter: 0, top: 6, bottom: 6 }));

  protected override dataChanged(): void {
    // The count of hours runs past a day and wraps: 25 shows as 1:00.
    this.time.text = `${(this.data as number) % 24}:00`;
  }
}

const SAYINGS = [
  'Anybody for the tower?',
  'The third floor wants a healer in the back row, and somebody in front who can take a blow or two.',
  'Thanks!',
  'I drew ten times and got nothing but goblins. Tomorrow, then.',
];
/**
 * Every sixth entry is a number, the hour, and the rest are sayings. Entry 6 gives 1, and entry 7
 * gives the saying at 7 % 4 = 3. The list tells the two apart by their type alone.
 */
const chatLine = (i: number) => (i % 6 ? SAYINGS[i % SAYINGS.length] : i / 6);

const numbers = (count: number) => new ArrayCollection(Array.from({ length: count }, (_, i) => i));

page('Lists', 'Rows exist only while they are in view.', (show) => {
  // Starts the count afresh for this showing, before the list can make any rows.
  made = 0;
  const layout = Object.assign(new VerticalLayout(), { horizontalAlign: 'justify', gap: 4 });
  const list = Object.assign(new List(), { itemRenderer: Row, dataProvider: numbers(10_000), layout });
  const state = label('', { textColor: colors.quiet });
  list.addEventListener(Events.ITEM_TAP, (e: GameEvent<ItemTap>) => {
    state.text = `Tapped ${Number(e.data?.item) + 1}; ${made} rows made in all.`;
  });
  // Indexes count from 0, so the button 5000 passes 4999. Last passes 9993 because the seven rows
  // from there take 7 * 60 + 6 * 4 = 444, enough to fill the 420 of the scroller.
  const jump = (index: number) => {
    list.scrollV = layout.getStartPosition(index);
  };
  show(
    'Ten thousand',
    column([
      Object.assign(new Scroller(), { viewport: list, width: 390, height: 420 }),
      row([button('First', () => jump(0)), button('5000', () => jump(4999)), button('Last', () => jump(9993))]),
      state,
    ]),
  );

  const lines = new ArrayCollection(Array.from({ length: 300 }, (_, i) => chatLine(i)));
  const chat = Object.assign(new List(), {
    // This test has to agree with chatLine: a number becomes an Hour, anything else a Speech that
    // reads its data as a string.
    itemRendererFunction: (line: unknown) => (typeof line === 'number' ? Hour : Speech),
    dataProvider: lines,
    layout: Object.assign(new VerticalLayout(), { horizontalAlign: 'justify', gap: 6 }),
  });
  const say = () => {
    // The length before adding is the index of the new entry, so the pattern goes on. The first
    // tap adds entry 300, which is hour 50 and shows as 2:00.
    lines.addItem(chatLine(lines.length));
    // Comes after the entry is added, so that the list already holds the line to move to.
    MoveListFocus(chat, 1, 99999);
  };
  show(
    'Rows of two classes and of any height',
    column([Object.assign(new Scroller(), { viewport: chat, width: 390, height: 420 }), button('One more at the end', say)]),
  );

  const strip = Object.assign(new List(), { itemRenderer: Stone, dataProvider: numbers(200), layout: new HorizontalLayout() });
  show('Sideways', Object.assign(new Scroller(), { viewport: strip, width: 390, height: 100 }));

  const shelf = Object.assign(new List(), { itemRenderer: Stone, dataProvider: numbers(400), layout: new TileLayout() });
  // With horizontal scrolling off, the shelf moves only up and down.
  show('In tiles', Object.assign(new Scroller(), { viewport: shelf, width: 390, height: 300, scrollPolicyH: 'off' }));
});
