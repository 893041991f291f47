import { strFormat } from '#core/base/strings';
import { fillList } from '#core/ui/lists';
import { optional, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { PassTask, PassTasks } from '#game/data/bases/PassTasks';
import type { OrderPass } from '#game/model/OrderPass';
import type { Message } from '#game/msg/Message';
import { setComponentGray } from '#game/ui/common/main/colours';
import { openRules } from '#game/ui/common/openTips';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { ActPage } from '../frame/page/ActPage';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { giftsOf, OrderPassTbl, type PassGifts, type PassLook } from '../ladder/OrderPassTbl';

const GO = 22000344;

/** The differences between the pages of passes, in addition to their `spec`. */
export interface PassFacts<Task extends PassTask = PassTask> {
  readonly pass: OrderPass<Task>;
  readonly tasks: PassTasks<Task>;
  /** The ids of the text around its progress, and of its rules. */
  readonly progressText: number;
  readonly ruleText: number;
  /** The pictures of the page. If `left` is missing, its place stays empty. */
  readonly pictures: { readonly left?: string; readonly right: string; readonly bg: string };
  claimRequest(task: Task): Message;
  /** Opens the function in which the player makes progress. */
  go(): void;
  buy(): void;
}

interface PassStep extends PassGifts {
  readonly info: PassTask;
  readonly facts: PassFacts;
}

/** A row with one step of the pass. While the step is not reached, its button leads to the task. */
export class PassPageTbl extends OrderPassTbl<PassTask, PassStep> {
  protected get pass() {
    return this.data.facts.pass;
  }

  protected get tasks() {
    return this.data.facts.tasks;
  }

  protected get task() {
    return this.data.info;
  }

  protected get place() {
    return { isFirst: this.task.sk_id === 1, showsOwnNode: true };
  }

  protected get lockedLook(): PassLook {
    return { des: GO, enable: true, skinName: ButtonSkin.other, GoFuc: () => this.data.facts.go() };
  }

  protected claimRequest(): Message {
    return this.data.facts.claimRequest(this.task);
  }
}

registerView('PassPageTbl', PassPageTbl, {});

export const passPageParts = {
  list: rows(PassPageTbl),
  btnGuildAdvance: Button,
  btnGuildElite: optional(UIComponent),
  img_guild_elite: Image,
  img_guild_advance: Image,
  guild_active_point: Label,
  bg: Image,
  time: Label,
  btnRule2: Button,
};

/** A page that shows one pass of a typed user record as a list of all its steps. */
export abstract class PassPage<Task extends PassTask = PassTask> extends ActPage<typeof passPageParts> {
  protected abstract get facts(): PassFacts<Task>;

  GetFlag(): boolean {
    return this.facts.pass.CheckCanGet();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGuildAdvance, () => this.facts.buy());
    this.tap(this.ui.btnRule2, () => openRules(this.facts.ruleText));
  }

  override OnInit(): void {
    this.AddObserver(Evt.userRecordArrived, this.redraw);
  }

  override OnUpdateUI(): void {
    this.Part_List();
    this.Partial_UI();
  }

  override OnHideWindow(): void {
    fillList(this.ui.list, []);
  }

  private Part_List(): void {
    const { facts } = this;
    const steps = facts.tasks.GetArr().map((info) => ({ info, facts, ...giftsOf(info) }));
    fillList(this.ui.list, steps);
  }

  private Partial_UI(): void {
    const { ui } = this;
    const { pass, progressText, pictures } = this.facts;
    ui.guild_active_point.text = strFormat(progressText, pass.TaskValue);
    visible(ui.btnGuildElite, false);
    visible(ui.btnGuildAdvance, !pass.IsBuy);
    visible(ui.img_guild_elite, !!pictures.left);
    ui.img_guild_elite.source = pictures.left ?? '';
    ui.img_guild_advance.source = pictures.right;
    for (const picture of [ui.img_guild_elite, ui.img_guild_advance]) setComponentGray(picture, !pass.IsBuy);
    ui.bg.source = pictures.bg;
  }
}
