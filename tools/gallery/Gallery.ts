/*
 * Shows the registered pages with a menu that lists them by title. Opening a page stores it as the
 * current one and writes its title to the address, then the parts are arranged and the menu is
 * scrolled to its row. Arranging also builds the page's elements anew, and it runs after each
 * resize of the stage, so whatever a page has counted or changed starts over then. The current
 * page and the width of the stage together decide which parts are visible.
 */
import { Observer } from '#core/host/Observer';
import { animationClock } from '#platform/anim/AnimationClock';
import type { PageEngine } from '#platform/engine/PageEngine';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { frameLoop } from '#platform/time/FrameLoop';
import { ticker } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { Group } from '#platform/ui/Group';
import { HorizontalLayout } from '#platform/ui/layout/HorizontalLayout';
import { VerticalLayout } from '#platform/ui/layout/VerticalLayout';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { List } from '#platform/ui/list/List';
import { Scroller } from '#platform/ui/scroll/Scroller';
import type { UIComponent } from '#platform/ui/UIComponent';
import { colors, column, edges, label, panel, rect } from './look';
import { type GalleryPage, pages } from './page';

const MENU_WIDTH = 300;
/**
 * The row height and the gap also enter the arithmetic of showInMenu, so rows of any other height
 * would make it scroll to the wrong place.
 */
const MENU_ROW = 54;
const MENU_GAP = 8;
const HEAD = 96;

/** An entry of the menu. */
class MenuRow extends ItemRenderer {
  private readonly back = rect({ ...edges, ellipseWidth: 20, ellipseHeight: 20 });
  private readonly title = label('', { left: 20, right: 20, verticalCenter: 0, size: 24 });

  constructor() {
    super();
    this.height = MENU_ROW;
    // Touches then belong to the row as a whole and not to its label or background.
    this.touchChildren = false;
    this.addChild(this.back);
    this.addChild(this.title);
  }

  protected override dataChanged(): void {
    this.title.text = (this.data as GalleryPage).title;
  }

  /**
   * A row is lit while it is selected and also while it is pressed. The text turns dark at the
   * same time, to stay readable on the bright accent.
   */
  protected override commitProperties(): void {
    super.commitProperties();
    const lit = this.selected || this.currentState === 'down';
    this.back.fillColor = lit ? colors.accent : colors.card;
    this.title.textColor = lit ? colors.ground : colors.text;
  }
}

/** The gallery, with a menu beside the page. On a narrow screen only one of them is shown. */
export class Gallery extends Group {
  /**
   * The layout stretches the rows to the width of the menu, which is why MenuRow sets only its
   * height.
   */
  private readonly menu = Object.assign(new List(), {
    itemRenderer: MenuRow,
    layout: Object.assign(new VerticalLayout(), { horizontalAlign: 'justify', gap: MENU_GAP }),
  });
  private readonly menuScroller = Object.assign(new Scroller(), { viewport: this.menu, top: HEAD + 12, bottom: 12, left: 16 });
  private readonly title = label('', { size: 34, bold: true, verticalCenter: -14 });
  private readonly about = label('', { size: 18, textColor: colors.quiet, verticalCenter: 24 });
  private readonly back = label('‹', { size: 64, left: 20, verticalCenter: -6, textColor: colors.accent });
  private readonly content = new Scroller();
  /**
   * Undefined while no page is open. A narrow stage then shows the menu alone.
   */
  private current?: GalleryPage;

  constructor(private readonly engine: PageEngine) {
    super();
    // The background is added first, so that it lies behind everything else.
    this.addChild(rect({ ...edges, fillColor: colors.ground }));
    const head = this.addChild(Object.assign(new Group(), { left: 0, right: 0, top: 0, height: HEAD }));
    head.addChild(rect({ ...edges, fillColor: colors.card }));
    for (const part of [this.back, this.title, this.about]) head.addChild(part);
    this.addChild(this.menuScroller);
    // No width is set here: the right edge is fixed and arrange moves the left one, so the page
    // takes what the menu leaves.
    this.addChild(Object.assign(this.content, { top: HEAD, bottom: 0, right: 0 }));
    // Sorts a copy, because `pages` is the shared registry and `titles` reports its order. The
    // first page beside the menu is therefore the first by title, not the first registered.
    this.menu.dataProvider = new ArrayCollection([...pages].sort((a, b) => a.title.localeCompare(b.title)));
    this.menu.addEventListener(Events.ITEM_TAP, () => this.open((this.menu.selectedItem as GalleryPage).title));
    // An empty title is treated like an unknown one. The arrow is visible only on a narrow stage,
    // where this leads back to the menu.
    this.back.addEventListener(TouchEvents.TAP, () => this.open(''));
    engine.stage.addEventListener(Events.RESIZE, this.arrange, this);
  }

  get titles(): string[] {
    return pages.map((page) => page.title);
  }

  /** Opens the page with this title. An unknown title opens the menu, with the first page beside it if there is room. */
  open(title: string): void {
    this.current = pages.find((page) => page.title === title);
    if (!this.current && this.isWide) this.current = (this.menu.dataProvider?.getItemAt(0) as GalleryPage) ?? undefined;
    this.menu.selectedItem = this.current;
    // Replacing the entry keeps the browser's history short: its back button leaves the gallery
    // instead of going through the pages that were opened.
    history.replaceState(null, '', `#${this.current?.title ?? ''}`);
    // The menu must have its new size before showInMenu measures it, so this order matters.
    this.arrange();
    this.showInMenu();
  }

  /** Scrolls the menu to the open page, which may be far down if it was opened by its address. */
  private showInMenu(): void {
    const { menu } = this;
    // The height of the menu is read below, so a pending layout has to be carried out first.
    this.validateNow();
    const top = Math.max(0, menu.selectedIndex) * (MENU_ROW + MENU_GAP);
    // Moves no further than needed. For row 20, `top` is 20 * 62 = 1240. With a menu 600 high, a
    // position of 0 becomes 1240 + 54 - 600 = 694, which puts the row at the lower edge, and a
    // position of 1500 becomes 1240, which puts it at the upper edge. Positions between 694 and
    // 1240 stay as they are.
    if (this.current) menu.scrollV = Math.min(top, Math.max(menu.scrollV, top + MENU_ROW - menu.height));
  }

  private get isWide(): boolean {
    return this.engine.stage.stageWidth >= 1000;
  }

  private arrange(): void {
    const { stageWidth, stageHeight } = this.engine.stage;
    const { isWide, current } = this;
    this.width = stageWidth;
    this.height = stageHeight;
    this.back.visible = !isWide && !!current;
    this.menuScroller.visible = isWide || !current;
    this.menuScroller.width = isWide ? MENU_WIDTH : stageWidth - 32;
    this.content.visible = !!current;
    this.content.left = isWide ? MENU_WIDTH + 32 : 0;
    // Beside the menu the title starts at 348, in line with the cards: the page begins at 332 and
    // has a padding of 16. On a narrow stage, 70 leaves room for the arrow.
    this.title.left = this.about.left = this.back.visible ? 70 : isWide ? MENU_WIDTH + 48 : 24;
    this.title.text = current?.title ?? 'Gallery';
    this.about.text = current?.about ?? 'Every component alive';
    // The number of columns depends on the width, so the page is built again each time. The
    // elements of the previous viewport are given up here.
    this.content.viewport = current && this.build(current, stageWidth - (isWide ? MENU_WIDTH + 32 : 0));
  }

  /** Builds the page, with its cards in as many columns as fit. */
  private build(page: GalleryPage, width: number): Group {
    const count = Math.max(1, Math.floor(width / 480));
    // Takes off the padding of 16 at both sides and the gaps between columns. A width of 1068
    // gives 2 columns of (1068 - 32 - 16) / 2 = 510. Below 480 there is still one column.
    const columnWidth = (width - 32 - (count - 1) * 16) / count;
    const columns = Array.from({ length: count }, () =>
      Object.assign(column([], { gap: 16, horizontalAlign: 'justify' }), { width: columnWidth }),
    );
    let next = 0;
    page.fill((caption, element) => {
      // Deals the cards out in turn, so with two columns the first, third and fifth go to the
      // left, whatever their heights.
      columns[next++ % count].addChild(card(caption, element));
      return element;
    });
    const group = new Group();
    group.layout = Object.assign(new HorizontalLayout(), { gap: 16, paddingLeft: 16, paddingRight: 16, paddingTop: 16, paddingBottom: 32 });
    for (const part of columns) group.addChild(part);
    return group;
  }

  /** Resolves when the next frame has been laid out and drawn. Tests use this. */
  nextFrame(): Promise<void> {
    return new Promise((done) => {
      // The subscription ends at its first call, so a waiting test leaves no listener behind.
      const stop = frameLoop.on('cleanUp', () => {
        stop();
        done();
      });
    });
  }

  /** The numbers of live objects of each kind. Tests compare them before and after. */
  get load(): Record<string, number> {
    return {
      ...ticker.load,
      ...this.engine.renderer?.load,
      tweens: Tween.count,
      animations: animationClock.size,
      listeners: this.engine.stage.listenerCount() + Observer.listenerCount(),
      fields: document.querySelectorAll('input, textarea').length,
    };
  }
}

function card(caption: string, element: UIComponent): Group {
  const inside = column([label(caption, { size: 18, textColor: colors.quiet }), element], {
    paddingLeft: 20,
    paddingRight: 20,
    paddingTop: 16,
    paddingBottom: 20,
  });
  // The content is tied to the sides of the panel, so a card is as wide as its column.
  return panel(Object.assign(inside, { left: 0, right: 0 }));
}
