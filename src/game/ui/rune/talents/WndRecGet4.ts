/*
 * Previews what resetting a talent gives back, shows the price and sends the reset request once
 * the player can pay. `Open` stores the talent that the other methods work on, and hiding the
 * window drops it. Success is noticed in two ways: by the callback of the request sent here, and
 * by an observer that checks the state of the talent after any reset answer.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { WndRecGet2_tbl } from '../runeStars/WndRecGet2_tbl';
import { canReset, returnsForReset } from './resetReturns';

const TITLE = 10000401;
const TIPS = 30000000200;
/**
 * Item type and amount that `resetPrice` falls back to.
 */
const USUAL_PRICE = [Item.diamonds, 300] as const;

const parts = { title: Label, tips: Label, list: rows(WndRecGet2_tbl), g_cost: Group, cost_icon: Image, cost_num: Label, btnYes: Button };

/** Shows what the player gets when he resets a talent, and sends the request. */
export class WndRecGet4 extends UIBase<typeof parts> {
  static get Ins(): WndRecGet4 {
    return singleton(this);
  }

  private mTalent?: UserTalentInfo;
  private readonly guard = new RequestGuard(Evt.talentResetAnswered);

  /**
   * Without a talent the window is not opened, and a talent that is already shown stays.
   */
  Open(talent: UserTalentInfo | undefined): void {
    if (!talent) return;
    this.mTalent = talent;
    UIMgr.Ins.OpenWindow(WND.WndRecGet4);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  /**
   * The observer ignores whether the answer reports success. It closes the window only if the
   * talent shown can no longer be reset, so an answer about another talent does no harm.
   */
  override OnInit(): void {
    // The window may have been opened again for a talent that was being reset.
    this.AddObserver(Evt.talentResetAnswered, () => this.mTalent && !canReset(this.mTalent) && this.SimpleClose());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const [itemType, amount] = resetPrice();
    ui.title.text = strGet(TITLE);
    ui.tips.text = strGet(TIPS);
    fillList(ui.list, this.mTalent ? returnsForReset(this.mTalent) : []);
    visible(ui.g_cost, true);
    ui.cost_icon.source = IconInfoMgr.Ins.QueryItem(itemType);
    ui.cost_num.text = String(amount);
  }

  /**
   * Once the talent is dropped, `OnBtnYes` does nothing and the observer from `OnInit` finds
   * nothing to close.
   */
  override OnHideWindow(): void {
    fillList(this.ui.list, []);
    this.mTalent = undefined;
  }

  /**
   * The price is read again here instead of being taken from the label, and it is checked before
   * anything is sent. The request itself carries only the id of the talent. A refused reset leaves
   * the window open, as `OnReset` runs only for a true answer.
   */
  private OnBtnYes(): void {
    const { mTalent: talent } = this;
    if (talent && MainCommon.CheckItemNum(...resetPrice(), true))
      this.guard.send(
        Msgh5new.CreateUserTalentResetReq(talent.idTalent),
        this.whileShown((ok) => ok && this.OnReset()),
      );
  }

  /**
   * The tip window of the talent is closed too, since it would go on showing the talent as it was
   * before the reset.
   */
  private OnReset(): void {
    UIMgr.Ins.CloseWindow(WND.WndTipTalent);
    this.SimpleClose();
  }
}

/**
 * The pair is replaced as a whole: if the item type is set but the amount is 0 or missing, the
 * result is 300 diamonds, never the configured type with the usual amount.
 */
function resetPrice(): readonly [itemType: number, amount: number] {
  const itemType = s_config.Ins.QueryVal('RESET_TALENT_COMSUME_ITEMTYPE');
  const amount = s_config.Ins.QueryVal('RESET_TALENT_COMSUME_ITEMNUM');
  return itemType && amount ? [itemType, amount] : USUAL_PRICE;
}

registerWindow('WndRecGet4', WndRecGet4, parts, { skin: 'Recovery_GetSkin', need_black: true, ani: true });
