import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { FuncOpen } from '#game/flag/check';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { WndBattleInfo } from '#game/ui/hub/hud/WndBattleInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { guardsOfField } from '../parts/fieldGuards';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

/** For how many floors, and how many fields on each, the guards are requested in advance. */
const [FLOORS_AHEAD, FIELDS_AHEAD] = [3, 4];

const parts = { btn_open: Button, g_icon: Group, btn_ico: Image, num: Label };

/** The entrance to the void realm, with a preview of what is there. */
export class WndVanityPreview extends UIBase<typeof parts> {
  static get Ins(): WndVanityPreview {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndVanityPreview);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn_open, () => this.OnBtnOpen());
  }

  override OnInit(): void {
    const next = Math.min(ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.voidTower) + 1, s_sgmap.Ins.GetEndMapId(MapType.voidTower));
    for (let mapId = next; mapId < next + FLOORS_AHEAD; mapId++) {
      const fields = Math.min(s_sgmap.Ins.Query(mapId)?.sk_battle_field_num ?? 0, FIELDS_AHEAD);
      for (let field = 1; field <= fields; field++) guardsOfField(mapId, FormType.voidTower1, field);
    }
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.btn_open.icon = `ywwd595_${FuncOpen(Func.voidTower) ? 1 : 2}_png`;
    ui.g_icon.visible = !UserDataMgr.Ins.GetData(UserData.voidRealmEntered);
    ui.btn_ico.source = IconInfoMgr.Ins.QueryItem(Item.voidCoins);
    ui.num.text = String(amountHeld(Item.voidCoins));
  }

  private OnBtnOpen(): void {
    if (!FuncOpen(Func.voidTower, true)) return;
    WndBattleInfo.Ins.SetEnteVoid();
    this.SimpleClose();
  }
}

registerWindow('WndVanityPreview', WndVanityPreview, parts, DIALOG);
