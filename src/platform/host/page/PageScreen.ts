/** The area of the page that shows the stage, in pixels of the page. */
export class PageScreen {
  left = 0;
  top = 0;
  width = 1;
  height = 1;
  stageWidth = 1;
  stageHeight = 1;

  toStage(pageX: number, pageY: number): [x: number, y: number] {
    return [((pageX - this.left) * this.stageWidth) / this.width, ((pageY - this.top) * this.stageHeight) / this.height];
  }

  toPage(x: number, y: number): [pageX: number, pageY: number] {
    return [this.left + (x * this.width) / this.stageWidth, this.top + (y * this.height) / this.stageHeight];
  }

  /** The number of page pixels for each unit of the stage, measured vertically. */
  get scale(): number {
    return this.height / this.stageHeight;
  }
}

/** The area of the page's only stage. */
export const pageScreen = new PageScreen();
