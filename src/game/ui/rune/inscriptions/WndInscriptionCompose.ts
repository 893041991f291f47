import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_inscription_compose, type s_inscription_compose_item } from '#game/data/tables/s_inscription_compose';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { onSuccess } from '../wicked/wickedWindows';
import { WndInscriptionWord } from './WndInscriptionWord';

const RULES = 320000699;
const OPENS_WITH = 320000700;
const COSTS = 2;

const parts = {
  g_comp: each(Group, 0, 1),
  check_comp: each(CheckBox, 0, 1),
  g_unlock: each(Group, 0, 1),
  unlock_desc: each(Label, 0, 1),
  btnCompose: Button,
  btnShop: Button,
  btnRule: Button,
  btnWord: Button,
};

const recipes = () => s_inscription_compose.Ins.QueryArr();

const isLocked = ({ sk_unlock_value: map }: s_inscription_compose_item) => !!map && ZXActivityMapMgr.Ins.GetPassMapbyMapID(map) < map;

/** The name of the game mode and of the map. Some maps have the mode in their own names already. */
function fullName({ sk_activity_type, sk_name }: s_sgmap_item): string {
  const mode = s_activity_map.Ins.QueryName(sk_activity_type);
  return sk_name.startsWith(mode) ? sk_name : mode + sk_name;
}

/** Composes an inscription by one of two recipes. */
export class WndInscriptionCompose extends UIBase<typeof parts> {
  static get Ins(): WndInscriptionCompose {
    return singleton(this);
  }

  private mIdx = 0;
  private readonly composing = new RequestGuard(Evt.inscriptionComposeAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndInscriptionCompose);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.check_comp, (n) => {
      this.mIdx = n;
      this.OnUpdateUI();
    });
    this.tap(ui.btnCompose, () => this.OnBtnCompose());
    this.tap(ui.btnShop, () => getWnd('WndShopWickedEquip').Open());
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(ui.btnWord, () => WndInscriptionWord.Ins.Open());
  }

  override OnInit(): void {
    onSuccess(this, Evt.inscriptionComposeAnswered, () => this.OnUpdateUI());
    this.AddObserver(Evt.bagRecordChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    selectOnly(this.ui.check_comp, this.mIdx);
    for (const [n, card] of this.ui.g_comp.entries()) {
      const recipe = recipes()[n];
      visible(card, !!recipe);
      if (recipe) this.showRecipe(n, recipe);
    }
  }

  override OnHideWindow(): void {
    this.mIdx = 0;
  }

  private showRecipe(n: number, recipe: s_inscription_compose_item): void {
    for (let place = 0; place < COSTS; place++) {
      const cost = recipe.arrCost[place];
      visible(this.ctr(`g_cost_item${n}${place}`, Group), !!cost);
      const icon = this.ctr(`item_icon${n}${place}`, Image);
      if (!cost || !icon) continue;
      icon.source = IconInfoMgr.Ins.QueryItem(cost.itemType);
      item.SetCost_Base(this.ctr(`item_num${n}${place}`, Label), cost);
    }
    visible(this.ui.g_unlock[n], isLocked(recipe));
    const map = s_sgmap.Ins.Query(recipe.sk_unlock_value);
    if (map) this.ui.unlock_desc[n].text = strFormat(OPENS_WITH, fullName(map));
  }

  private OnBtnCompose(): void {
    const recipe = recipes()[this.mIdx];
    if (recipe && !isLocked(recipe) && MainCommon.CheckItemArr(recipe.arrCost, true))
      this.composing.send(MsgCommon.InscriptionCompose(recipe.sk_id));
  }
}

registerWindow('WndInscriptionCompose', WndInscriptionCompose, parts, { fullScr: { keepWnds: [] } });
