import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_wicked_equip_recipe, type s_wicked_equip_recipe_item } from '#game/data/tables/s_wicked_equip_recipe';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Message } from '#game/msg/Message';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { ZXStatisticMgr } from '../market/ZXStatisticMgr';
import { MAKE_SLOTS } from '../wicked/makeRecords';
import { WickedEquipMgr } from '../wicked/WickedEquipMgr';
import { onSuccess } from '../wicked/wickedWindows';
import { MakeSlotView } from './MakeSlotView';
import { WndWickedEquipMakeTbl } from './WndWickedEquipMakeTbl';

const NOTHING_FINISHED = 320000650;
const RULES = 320000660;

const parts = {
  g_make: Group,
  make_pos: each(MakeSlotView, 1, MAKE_SLOTS),
  btnGetAll: Button,
  g_recipe: Group,
  list_recipe: rows(WndWickedEquipMakeTbl),
  g_none: Group,
  btnCloseRecipe: Button,
  btnAllRecipe: ToggleButton,
  btnProfession: each(ToggleButton, 1, 4),
  btnEquipPos: each(ToggleButton, 1, 4),
  flagProfession: each(Image, 1, 4),
  flagEquipPos: each(Image, 1, 4),
  item_icon: each(Image, 0, 1),
  item_num: each(Label, 0, 1),
  btnShop: Button,
  btnRule: Button,
};

const specialItems = () => [WickedEquipMgr.Ins.MakeBindItemType, WickedEquipMgr.Ins.MakeUnbindItemType];

/** The six slots in which equipment is made. When the player taps an idle one, his recipes are shown instead. */
export class WndWickedEquipMake extends UIBase<typeof parts> {
  static get Ins(): WndWickedEquipMake {
    return singleton(this);
  }

  /** The slot for which the player is choosing a recipe; 0 if the slots are shown. */
  private mMakePos = 0;
  /** The filters for the recipes. 0 stands for all. */
  private mProfession = 0;
  private mEquipPos = 0;
  private readonly mList = new ArrayCollection<s_wicked_equip_recipe_item>();
  private readonly subscriptions = new Subscriptions(this);
  private readonly collecting = new RequestGuard(Evt.madePiecesAnswered);

  Open(): void {
    this.mMakePos = this.mProfession = this.mEquipPos = 0;
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipMake);
  }

  GetMakePos(): number {
    return this.mMakePos;
  }

  SetMakePos(pos: number): void {
    this.mMakePos = pos;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list_recipe.dataProvider = this.mList;
    this.tap(ui.make_pos, (pos) => this.OnBtnMakePos(pos));
    this.tap(ui.btnGetAll, () => this.OnBtnGetAll());
    this.tap(ui.btnCloseRecipe, () => this.show(0));
    this.tap(ui.btnAllRecipe, () => this.show(this.mMakePos));
    this.tap(ui.btnProfession, (profession) => this.show(this.mMakePos, profession, this.mEquipPos));
    this.tap(ui.btnEquipPos, (equipPos) => this.show(this.mMakePos, this.mProfession, equipPos));
    this.tap(ui.btnShop, () => getWnd('WndShopWickedEquip').Open());
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    // The window may be closed before the answer.
    this.collecting.onFree = () => ZXStatisticMgr.Ins.WEquipMakeLock(false);
  }

  override OnInit(): void {
    onSuccess(this, Evt.makeStartAnswered, () => this.show(0));
    onSuccess(this, Evt.recipeGiftAnswered, () => this.mList.refresh());
    onSuccess(this, Evt.madePiecesAnswered, () => this.OnUpdateUI());
    for (const itemType of specialItems()) this.subscriptions.on(AttrObser, itemType, this.PartUI_Item);
    this.subscriptions.onFlag(WickedEquipFlag.Ins, this.OnFlag);
    this.subscriptions.every(SECOND_MS, this.OnTimer);
  }

  override OnUpdateUI(): void {
    this.PartUI_MakePos();
    this.PartUI_MakeList();
    this.PartUI_Item();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mMakePos = this.mProfession = this.mEquipPos = 0;
  }

  private show(makePos: number, profession = 0, equipPos = 0): void {
    this.mMakePos = makePos;
    this.mProfession = profession;
    this.mEquipPos = equipPos;
    this.OnUpdateUI();
  }

  private PartUI_MakePos(): void {
    visible(this.ui.g_make, !this.mMakePos);
    if (!this.mMakePos) for (const [pos, slot] of this.ui.make_pos.entries()) slot.show(WickedEquipMgr.Ins.GetMakeInfo(pos));
  }

  private PartUI_MakeList(): void {
    const { ui, mProfession, mEquipPos } = this;
    this.mList.removeAll();
    visible(ui.g_recipe, this.mMakePos > 0);
    if (!this.mMakePos) return;
    const recipes = Object.values(s_wicked_equip_recipe.Ins.QueryAll())
      .filter(({ profession, equip_pos }) => (!mProfession || profession === mProfession) && (!mEquipPos || equip_pos === mEquipPos))
      .filter(({ sk_id }) => amountHeld(sk_id))
      .sort((a, b) => b.lev - a.lev);
    fillList(ui.list_recipe, recipes, `${mProfession} ${mEquipPos}`);
    visible(ui.g_none, !recipes.length);
    ui.btnAllRecipe.selected = !mProfession && !mEquipPos;
    selectOnly(ui.btnProfession, mProfession);
    selectOnly(ui.btnEquipPos, mEquipPos);
  }

  private PartUI_Item(): void {
    for (const [n, itemType] of specialItems().entries()) {
      this.ui.item_icon[n].source = IconInfoMgr.Ins.QueryItem(itemType);
      this.ui.item_num[n].text = String(amountHeld(itemType));
    }
  }

  private OnFlag(): void {
    if (!this.mMakePos) return;
    for (const [n, dot] of this.ui.flagProfession.entries()) visible(dot, WickedEquipFlag.Ins.GetRecipeFlag(n, this.mEquipPos));
    for (const [n, dot] of this.ui.flagEquipPos.entries()) visible(dot, WickedEquipFlag.Ins.GetRecipeFlag(this.mProfession, n));
  }

  private OnTimer(): void {
    this.PartUI_MakePos();
    WickedEquipFlag.Ins.NotifyMake();
  }

  private OnBtnMakePos(pos: number): void {
    if (!WickedEquipMgr.Ins.GetMakeInfo(pos)?.idRecipe) this.show(pos);
    else if (WickedEquipMgr.Ins.GetDoneMakePos().includes(pos)) this.collect(1, MsgCommon.WickedEquipMakeGet(pos));
  }

  private OnBtnGetAll(): void {
    const finished = WickedEquipMgr.Ins.GetDoneMakePos().length;
    if (finished) this.collect(finished, MsgCommon.WickedEquipMakeGetAll());
    else errorTip_strGet(NOTHING_FINISHED);
  }

  private collect(pieces: number, request: Message): void {
    if (WickedEquipMgr.Ins.CheckBag(pieces, true) && this.collecting.send(request)) ZXStatisticMgr.Ins.WEquipMakeLock(true);
  }
}

registerWindow('WndWickedEquipMake', WndWickedEquipMake, parts, { fullScr: { keepWnds: [] }, needSkins: ['ItemSkin'] });
