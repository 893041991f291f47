import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { FuncOpen } from '#game/flag/check';
import type { Heard } from '#game/msg/EventData';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetArtifactBall } from '#game/ui/common/main/cards';
import { SetUserNameWithGrowthVip, setComponentGray } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { getWnd } from '#game/ui/getWnd';
import { openGodKingTemple } from '#game/ui/pve/parts/godKingPanel';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';

const FLOOR = 440000141;
const LAST = 4;
/** What the temple has in store for a player who has not passed this map of the tower yet. */
const PROMISES = [
  { before: 2_700_299, text: 320000068 },
  { before: 2_700_499, text: 320000069 },
];

const parts = {
  g_model: each(Group, 0, LAST),
  nobody: each(UIComponent, 0, LAST),
  card_role: each(UIComponent, 0, LAST),
  pName: each(Label, 0, LAST),
  power: each(Label, 0, LAST),
  time: each(Label, 0, LAST),
  templete_desc: Label,
  btnReward: Button,
  btnGodKingTemple: Button,
};

const holderOf = (index: number) => ZXToptenzMgr.Ins.GetTUInfo(Ranking.godKingTemple, index + 1);

/** The five players who have climbed highest in the trial tower. */
export class WndAct_GodKingToptenz extends UIBase<typeof parts> {
  static get Ins(): WndAct_GodKingToptenz {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_GodKingToptenz);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_model, (index) => this.OnBtnPlayer(index));
    this.tap(this.ui.btnReward, () => getWnd('WndPKReward').OpenParam(Ranking.godKingTemple));
    this.tap(this.ui.btnGodKingTemple, openGodKingTemple);
  }

  override OnInit(): void {
    this.AddObserver(Evt.rankingArrived, this.OnRanking);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.godKingTemple, 0, LAST + 1);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const passed = ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower);
    const promise = PROMISES.find(({ before }) => passed < before);
    ui.templete_desc.text = promise ? strGet(promise.text) : '';
    setComponentGray(ui.btnGodKingTemple, !FuncOpen(Func.godKingTemple));
    for (const [index] of ui.g_model.entries()) this.PartUI_Place(index);
  }

  private PartUI_Place(index: number): void {
    const { ui, curSkin } = this;
    const holder = holderOf(index);
    visible(ui.g_model[index], !!holder);
    visible(ui.nobody[index], !holder);
    if (curSkin) SetArtifactBall(curSkin, holder?.u32FacadeCardGodWeapon ?? 0, holder?.u8FacadeCardGodWeaponStar ?? 0, index);
    if (!holder) return;
    UIEffect.SetModel(ui.card_role[index], tmpMdParams.get().SetCardMP(holder));
    SetUserNameWithGrowthVip(ui.pName[index], holder.name, holder.growthVip);
    ui.power[index].text = NumValFormate(holder.battlePower, 1);
    ui.time[index].text = strFormat(FLOOR, s_sgmap.Ins.numberOf(holder.val, MapType.trialTower));
  }

  private OnRanking({ data: topType }: Heard<'rankingArrived'>): void {
    if (topType === Ranking.godKingTemple) this.OnUpdateUI();
  }

  private OnBtnPlayer(index: number): void {
    const holder = holderOf(index);
    if (holder) getWnd('WndPlayerInfo').Open(holder.idRole);
  }
}

registerWindow('WndAct_GodKingToptenz', WndAct_GodKingToptenz, parts);
