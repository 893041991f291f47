import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, type Numbered } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { setComponentGray } from '#game/ui/common/main/colours';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { qualityOfStar } from '../godWeapon/weaponRules';
import { GetColorChange, heartComposeCosts, isFullyGrown, shortAmount } from './heartCompose';
import { heartPicture, showHeartLine } from './heartViews';
import { WndGodWeaponHeartComposeSuccess } from './WndGodWeaponHeartComposeSuccess';
import { WndGodWeaponHeartSelection } from './WndGodWeaponHeartSelection';
import { WndQualityMain } from './WndQualityMain';
import { type UserGodWeaponHeartInfo, ZxGodWeaponHeartMgr } from './ZxGodWeaponHeartMgr';

const NO_MATERIAL = 20004136;
const FULLY_GROWN = 20004144;
const NOTHING_TO_GAIN = 20004145;

const ENOUGH = 0x4efe00;
const LACKING = 0xff4431;

const parts = {
  /** The main heart, the material and the result. */
  gem: each(Image, 1, 3),
  g_gem2: Group,
  g_gem3: Group,
  gflag2: Image,
  pick_txt: Label,
  result: Image,
  ani: Group,
  now_icon: each(Image, 1, 4),
  now_type: each(Label, 1, 4),
  now_value: each(Label, 1, 4),
  after_icon: each(Image, 1, 4),
  after_type: each(Label, 1, 4),
  after_value: each(Label, 1, 4),
  quality_now: each(Image, 1, 4),
  lm: each(Image, 1, 4),
  consume: Group,
  costIcon: each(Image, 1, 2),
  costNum: each(Label, 1, 2),
  sign: each(Label, 1, 2),
  /** The amount held for the second cost is number 0, that for the first is number 1. */
  haveNum: each(Label, 0, 1),
  btnIdx: Button,
  flagStar: Image,
};

type Heart = UserGodWeaponHeartInfo;

/** Makes a heart better, for a second heart and two items. */
export class WndGodWeaponHeartComposeMain extends UIBase<typeof parts> {
  static get Ins(): WndGodWeaponHeartComposeMain {
    return singleton(this);
  }

  private mMain?: Heart;
  private mMaterial?: Heart;
  /** The heart that composing has made; 0 before that. */
  private SucId = 0;
  private readonly guard = new RequestGuard(Evt.weaponHeartComposeAnswered);

  OnOpen(heartId: number): void {
    this.OnInitSolidItem(ZxGodWeaponHeartMgr.Ins.QueryGodWeaponHeart(heartId));
    if (this.mMain) UIMgr.Ins.OpenWindow(WND.WndGodWeaponHeartComposeMain);
  }

  OnClose(): void {
    this.SimpleClose();
  }

  OnInitSolidItem(heart: Heart | undefined): void {
    this.mMain = heart ?? this.mMain;
    this.OnUpdateUI();
  }

  OnInitAddItem(heart: Heart | undefined): void {
    this.mMaterial = heart ?? this.mMaterial;
    this.OnUpdateUI();
  }

  GetSelItemId(): number {
    return this.mMaterial?.idCard ?? 0;
  }

  SetSucId(heartId = 0): void {
    if (this.curSkin) this.SucId = heartId;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.g_gem2, () => this.OnBtnMaterial());
    this.tap(ui.g_gem3, () => this.withBoth((main, material) => WndQualityMain.Ins.Open(main, material)));
    this.tap(ui.btnIdx, () => this.withBoth((main, material) => this.compose(main, material)));
  }

  override OnInit(): void {
    this.AddObserver(Evt.weaponHeartComposeAnswered, this.OnAnswer);
  }

  override OnUpdateUI(): void {
    const { ui, mMain: main, mMaterial: material } = this;
    if (!main) return;
    ui.gem[1].source = ui.gem[3].source = heartPicture(main);
    ui.gem[2].source = material && heartPicture(material);
    setComponentGray(ui.gem[3], true);
    ui.result.source = material ? 'ywwd509_2_png' : 'ywwd509_1_png';
    ui.gflag2.visible = !material && !isFullyGrown(main) && ZxGodWeaponHeartMgr.Ins.GetObj().size > 1;
    ui.pick_txt.visible = !material;
    showAttributesOf(main, ui.now_icon, ui.now_type, ui.now_value);
    showAttributesOf(material, ui.after_icon, ui.after_type, ui.after_value);
    const letters = material ? [main, material].map(({ nType }) => qualityOfStar(GetColorChange(s_item_type.Ins.QueryQua(nType)))) : [];
    for (const [n, mark] of ui.lm.entries())
      mark.source = letters.some((one) => one === ui.quality_now[n].source) ? 'ywbg778_png' : undefined;
    this.PartUI_Costs(material && heartComposeCosts(main, material));
  }

  override OnHideWindow(): void {
    this.mMain = this.mMaterial = undefined;
    this.SucId = 0;
    UIEffect.DelSeqAni(this.ui.ani);
  }

  private PartUI_Costs(costs: readonly ItemBase[] | undefined): void {
    const { ui } = this;
    ui.consume.visible = !!costs;
    ui.flagStar.visible = !!costs && MainCommon.CheckItemArr(costs);
    for (const [i, { itemType, itemNum }] of (costs ?? []).entries()) {
      const held = amountHeld(itemType);
      const [have, need] = [ui.haveNum[1 - i], ui.costNum[i + 1]];
      ui.costIcon[i + 1].source = IconInfoMgr.Ins.QueryItem(itemType);
      have.text = shortAmount(held);
      need.text = String(itemNum);
      for (const label of [have, ui.sign[i + 1], need]) label.textColor = held >= itemNum ? ENOUGH : LACKING;
    }
  }

  private OnBtnMaterial(): void {
    if (this.mMain && isFullyGrown(this.mMain)) errorTip_strGet(FULLY_GROWN);
    else WndGodWeaponHeartSelection.Ins.Open(this.mMain?.idCard);
  }

  private withBoth(then: (main: Heart, material: Heart) => void): void {
    if (this.mMain && this.mMaterial) then(this.mMain, this.mMaterial);
    else errorTip_strGet(NO_MATERIAL);
  }

  private compose(main: Heart, material: Heart): void {
    const costs = heartComposeCosts(main, material);
    if (costs && MainCommon.CheckItemArr(costs, true))
      this.guard.send(MsgCommon.UserGodWeaponHeartComposeReq(main.idCard, material.idCard));
  }

  /** The server refuses a material that would improve nothing, and takes nothing for it. */
  private OnAnswer({ data: ok }: Heard<'weaponHeartComposeAnswered'>): void {
    if (!ok) {
      errorTip_strGet(NOTHING_TO_GAIN);
      return;
    }
    this.mMaterial = undefined;
    this.OnUpdateUI();
    playOnce(this.ui.ani, 'sqzxrl', { action: 'd_show', onEnd: () => WndGodWeaponHeartComposeSuccess.Ins.Open(this.SucId) });
  }
}

function showAttributesOf(heart: Heart | undefined, pictures: Numbered<Image>, names: Numbered<Label>, values: Numbered<Label>): void {
  for (const [n, picture] of pictures.entries())
    names[n].visible = values[n].visible = showHeartLine(
      { picture, name: names[n], value: values[n] },
      heart?.AttrArr[n - 1] ?? 0,
      heart?.AttrValue[n - 1] ?? 0,
    );
}

/** Directly below the ways to an item. With its own id, the window would cover them. */
const UNDER_WAYS = WND.WndTipItemGetway + 0.5;
registerWindow('WndGodWeaponHeartComposeMain', WndGodWeaponHeartComposeMain, parts, {
  uiZIndex: UNDER_WAYS,
  need_black: UNDER_WAYS,
  ani: true,
});
