import { gGameAdp } from '#core/host/ZXGameAdp';
import { Events } from '#platform/events/GameEvent';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import type { NoParts, Parts, Ui } from './parts';
import { StageView } from './StageView';

/**
 * A row of a list. It is used for one item after the other: bind controls in `OnCreateTbl`, and draw everything that depends
 * on the item in `OnDataChg`.
 *
 * ```ts
 * const parts = { txt_title: Label, btnTake: Button };
 *
 * export class WndMail_Tbl extends BaseItemRenderer<typeof parts, MailInfo> {
 *   override OnCreateTbl(): void { this.tap(this.ui.btnTake, () => MailMgr.Ins.Take(this.data.id)); }
 *   OnDataChg(): void { this.ui.txt_title.text = this.data.title; }
 * }
 * registerView('WndMail_Tbl', WndMail_Tbl, parts, 'mail_tblSkin');
 * ```
 */
export abstract class BaseItemRenderer<P extends Parts = NoParts, D = unknown> extends StageView(ItemRenderer) {
  constructor() {
    super();
    this.once(Events.CREATION_COMPLETE, this.onComplete, this);
  }

  get ui(): Ui<P> {
    return this.boundParts() as Ui<P>;
  }

  /** The item that the row shows. Only code that runs before the row has an item gets undefined. */
  override get data(): D {
    return super.data as D;
  }
  override set data(item: D) {
    super.data = item;
  }

  /** Called when the row's skin is complete. It can run several times for the same skin. */
  OnCreateTbl(): void {}
  /** Called when the row has a new item, or when its item has changed. */
  abstract OnDataChg(): void;

  protected createView(): void {
    this.OnCreateTbl();
  }

  override $partAdded(name: string, part: unknown): void {
    gGameAdp.GetUIAdp().UI_partAdded(name, part);
  }

  override $partRemoved(name: string, part: unknown): void {
    gGameAdp.GetUIAdp().UI_partRemoved(name, part);
  }

  /** Draws the item again, because a row can change its skin together with its item. */
  protected override onSkinComplete(): void {
    super.onSkinComplete();
    if (this.stage) this.dataChanged();
  }

  protected override dataChanged(): void {
    super.dataChanged();
    if (this.skin && this.itemIndex !== -1) this.OnDataChg();
  }

  /** Called once for each row, after its first layout. Listeners from when it was put on the stage are registered anew. */
  onComplete(): void {
    this.SetListTypicalItemRect();
    this.mCreatedTbl = false;
    this.mCompMgr?.RemoveAllCtrlLsns();
    this.OnCreateTbl();
    this.DisPartedAdded();
    this.DisPartedRemoved();
    this.mCreatedTbl = true;
    this.dataChanged();
  }

  /** When a row has another skin than the ones before, the list measures its rows again. */
  SetListTypicalItemRect(): void {
    const list = this.parent;
    if (!(list instanceof DataGroup) || list.ZXSkinLoad === this.skinName) return;
    list.ZXSkinLoad = this.skinName;
    list.forgetTypicalSize();
  }
}
