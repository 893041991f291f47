/*
 * Shows the eudemons that count towards opening the cards and sends the request when there are
 * enough. Each update lets `countingEudemons` pick from the stored ones; the picks fill the slots
 * from 0 on, and their number sets the counter, its colour and the button. A successful answer
 * closes this page and opens the main one in its place.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ActionTag } from '#game/battle/role/roleConst';
import { s_eudemon, type s_eudemon_item } from '#game/data/tables/s_eudemon';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { typePicture } from '#game/ui/eudemon/store/display';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { countingEudemons, EUDEMONS_NEEDED } from './openingCondition';
import { WndKataMain } from './WndKataMain';

const ENOUGH = 0x0ec000;
const TOO_FEW = 0xff2b2b;
const FIGURE_SCALE = 0.72;

const parts = {
  role: each(UIMapRole, 0, 4),
  g_name: each(Group, 0, 4),
  name: each(Label, 0, 4),
  imgType: each(Image, 0, 4),
  nocard: each(Image, 0, 4),
  desc: Label,
  btnOpen: Button,
};

/** The kata page as long as the cards are locked: it shows the eudemons that open them. */
export class WndKataOpen extends UIBase<typeof parts> {
  static get Ins(): WndKataOpen {
    return singleton(this);
  }

  private readonly opening = new RequestGuard(Evt.kataOpenAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndKataOpen);
  }

  /** Closes only this page, while `SimpleClose` closes the whole home screen. */
  Close(): void {
    UIMgr.Ins.CloseWindow(WND.WndKataOpen);
  }

  override SimpleClose(): void {
    getWnd('WndEudemonsList').SimpleClose();
  }

  override OnCreateWindow(): void {
    // No callback is passed, because the observer added in `OnInit` hears the same event and
    // changes the page on success.
    this.tap(this.ui.btnOpen, () => this.opening.send(MsgCommon.CreateKataOpen()));
  }

  override OnInit(): void {
    this.AddObserver(Evt.kataOpenAnswered, ({ data: ok }) => ok && this.OnOpened());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const picked = countingEudemons(ZxEudemonMgr.Ins.all.map(({ nType }) => s_eudemon.Ins.Query(nType)));
    // The loop runs over all slots, not just the picks, so that slots filled by an earlier update
    // are emptied. With 3 picks, slots 0 to 2 get one each and slot 3 gets undefined.
    for (let slot = 0; slot < EUDEMONS_NEEDED; slot++) this.showSlot(slot, picked.at(slot));
    // Equality relies on `countingEudemons` returning at most `EUDEMONS_NEEDED` entries; a longer
    // list would disable the button.
    const isEnough = picked.length === EUDEMONS_NEEDED;
    ui.desc.text = `${picked.length}/${EUDEMONS_NEEDED}`;
    ui.desc.textColor = isEnough ? ENOUGH : TOO_FEW;
    ui.btnOpen.enabled = isEnough;
  }

  private showSlot(slot: number, eudemon: s_eudemon_item | undefined): void {
    const { ui } = this;
    visible(ui.nocard[slot], !eudemon);
    visible(ui.g_name[slot], !!eudemon);
    if (!eudemon) {
      // Removes the figure that an earlier update may have left in this slot; hiding the name
      // group doesn't affect it.
      UIEffect.DelModel(ui.role[slot]);
      return;
    }
    UIEffect.SetModel(ui.role[slot], tmpMdParams.get().CardType(eudemon.sk_id).Act(ActionTag.stand).Scale(FIGURE_SCALE));
    item.SetParamName(ui.name[slot], tmpItemParam.get().SetItemType(eudemon.sk_id));
    ui.imgType[slot].source = typePicture(eudemon.sk_type);
  }

  private OnOpened(): void {
    // `SimpleClose` would be wrong here, as it closes the home screen in which the main page is
    // about to open.
    this.Close();
    WndKataMain.Ins.Open();
  }
}

registerWindow('WndKataOpen', WndKataOpen, parts);
