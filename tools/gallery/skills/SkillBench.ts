/*
 * Shows a battlefield on a gallery card and keeps a panel beside or below it while the card is on
 * the stage. Ticks first count frames, then start the loading of the content, and once there is a
 * panel each tick fits the field to the card and places the panel anew. The battlefield and the
 * loading promise belong to the module, so a later bench finds the content already made.
 */
import { pageScreen } from '#platform/host/page/PageScreen';
import { ticker } from '#platform/time/Ticker';
import { Group } from '#platform/ui/Group';
import { colors, label } from '../look';
import { Battlefield, FIELD } from './Battlefield';
import { loadBattleContent } from './battleContent';
import { Panel } from './Panel';

/** The scale of the battlefield if its card has enough room. */
const SCALE = 0.74;
/** The number of frames before the content is drawn. Somebody who only passes by doesn't wait for it. */
const PATIENCE = 24;

let field: Battlefield | undefined;
let loading: Promise<void> | undefined;

/** The battlefield with its controls. */
export class SkillBench extends Group {
  private readonly note = label('', { size: 26, textColor: colors.quiet, horizontalCenter: 0, verticalCenter: 0 });
  private panel?: Panel;
  private frames = 0;

  constructor() {
    super();
    this.percentWidth = 100;
    this.height = FIELD.height * SCALE;
    this.addChild(this.note);
  }

  protected override addedToStage(): void {
    super.addedToStage();
    this.frames = 0;
    ticker.add(this.tick, this);
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    ticker.remove(this.tick, this);
    this.panel?.close();
    field?.clear();
    this.panel = undefined;
  }

  private tick(): undefined {
    // The count runs on while the content loads, and the strict comparison lets only one frame per
    // visit start it.
    if (this.panel) this.follow(this.panel);
    else if (++this.frames === PATIENCE) {
      loading ??= loadBattleContent((share) => {
        this.note.text = `Drawing… ${Math.round(share * 100)} %`;
      });
      loading.then(() => this.begin());
    }
  }

  private begin(): void {
    // The card may have left the stage during the loading, and removedFromStage, which closes the
    // panel, has then already run.
    if (!this.stage) return;
    this.note.text = '';
    field ??= new Battlefield();
    field.start();
    this.addChild(field);
    // Goes through this.panel, so a call before the assignment below or after the removal does
    // nothing.
    const panel = new Panel(() => this.panel && field?.play(this.panel.order));
    this.panel = panel;
    panel.open();
    this.follow(panel);
    field.play(panel.order);
    Object.assign(window, { skillBench: { panel, field } });
  }

  private fit(): void {
    // A card half as wide as the field gives 0.5, and one of full width stays at 0.74.
    const scale = Math.min(SCALE, this.width / FIELD.width);
    this.height = FIELD.height * scale;
    if (field) field.scaleX = field.scaleY = scale;
  }

  /** Places the panel beside the battlefield, or below it on a phone. */
  private follow(panel: Panel): void {
    this.fit();
    panel.update(field?.show(panel.order.skillType)?.passtime);
    const corner = this.localToGlobal(this.width, 0);
    const [left, top] = pageScreen.toPage(corner.x + 40, corner.y);
    const room = innerWidth - left - 20;
    if (room > 320) panel.place(left, Math.max(top, 90), room, innerHeight - Math.max(top, 90) - 20);
    else panel.place(12, innerHeight * 0.66, innerWidth - 24, innerHeight * 0.33);
  }
}
