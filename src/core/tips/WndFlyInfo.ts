import { Label } from '#platform/ui/Label';
import { Rect } from '#platform/ui/Rect';
import { FlyWnd } from './FlyWnd';
import { g_flyLayer } from './UIFlyWndMgrBase';

const PULSE_MS = 100;
/** How far the dark ground reaches beyond the text on each side. */
const MARGIN = 26;

/** A short message to the player. */
export class WndFlyInfo extends FlyWnd {
  readonly CAMaxCount = 5;
  readonly lab = new Label();
  /** A tip floats over anything. Its ground keeps it readable. */
  private readonly ground = new Rect();
  /** Whether the tip grows and shrinks while it rises. */
  playScale = true;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    const width = g_flyLayer.stage?.stageWidth ?? Number.NaN;
    Object.assign(this.lab, {
      fontFamily: 'Microsoft YaHei',
      size: 22,
      stroke: 2,
      top: 0,
      bottom: 8,
      horizontalCenter: 0,
      lineSpacing: 6,
      textAlign: 'center',
      width,
    });
    Object.assign(this.ground, { fillColor: 0x0d1330, fillAlpha: 0.86, ellipseWidth: 36, top: -6, bottom: 2, horizontalCenter: 0 });
    this.addChild(this.ground);
    this.addChild(this.lab);
  }

  set text(text: string) {
    this.lab.text = text;
    // The label keeps its size, but the ground is as wide as the text.
    this.invalidateDisplayList();
  }
  set textColor(color: number) {
    this.lab.textColor = color;
  }
  set strokeColor(color: number) {
    this.lab.strokeColor = color;
  }
  set fontSize(size: number) {
    this.lab.size = size;
  }
  set scaleTw(play: boolean) {
    this.playScale = play;
  }

  override GetFlyType(): number {
    return 0;
  }

  override Reset(): void {
    super.Reset();
    this.playScale = true;
    this.scaleX = this.scaleY = 1;
  }

  override IsEqual(other: FlyWnd): boolean {
    return other instanceof WndFlyInfo && other.lab.text === this.lab.text;
  }

  protected override updateDisplayList(width: number, height: number): void {
    // The label is as wide as the screen.
    this.ground.width = Math.min(width, this.lab.textWidth + 2 * MARGIN);
    super.updateDisplayList(width, height);
  }

  override OnUpdate(elapsed: number): void {
    const rising = this.toUpTime < 2 * PULSE_MS;
    super.OnUpdate(elapsed);
    if (!this.playScale) return;
    const way = 1 - Math.abs(this.toUpTime - PULSE_MS) / PULSE_MS;
    this.scaleX = this.scaleY = rising ? 1 + 0.3 * way : 1;
  }
}
