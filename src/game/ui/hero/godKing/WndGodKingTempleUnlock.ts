import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_card, type s_card_item } from '#game/data/tables/s_card';
import { s_gift } from '#game/data/tables/s_gift';
import { s_godking } from '#game/data/tables/s_godking';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { CardParam } from '#game/ui/common/CardParam';
import { item } from '#game/ui/common/item';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { OnGetRet } from '#wire/MsgAchieve2';
import { GOD_KINGS, showHeroModel, showHeroPlate } from '../common/heroPlate';
import { HeroInfo } from '../list/HeroInfo';
import { WndHeroMain } from '../main/WndHeroMain';
import { floorNumber } from './godKingRules';
import { WndGodKingTemple } from './WndGodKingTemple';

/** God kings of this type stand before a backdrop of their own. */
const OWN_BACKDROP = 2;

const parts = {
  btnChgLeft: Button,
  btnChgRight: Button,
  btnInfo: Button,
  achi_item: Component,
  achi_item_name: Label,
  achi_desc: Label,
  g_achi_prg: Group,
  achi_prg: Label,
  btnGet: Button,
  btnGo: Button,
};

const allGodKings = (): s_card_item[] =>
  Object.values(s_card.Ins.QueryAll())
    .filter(({ sk_camp, sk_sort }) => sk_camp === GOD_KINGS && sk_sort)
    .sort((a, b) => a.sk_sort - b.sk_sort);

const isUnlocked = (): boolean => s_achieve.Ins.AchieveTypeIsDone(AchieveType.godKingUnlock);

/** Opens in place of the god-king temple until that is unlocked. It shows the god kings, and the progress towards the unlocking. */
export class WndGodKingTempleUnlock extends UIBase<typeof parts> {
  static get Ins(): WndGodKingTempleUnlock {
    return singleton(this);
  }

  /** The index of the god king who is shown. */
  private mIdx = 0;
  private readonly subscriptions = new Subscriptions(this);
  private readonly guard = new ClaimGuard(Evt.achievementClaimed, OnGetRet);

  Open(): void {
    if (!isUnlocked()) UIMgr.Ins.OpenWindow(WND.WndGodKingTempleUnlock);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnChgLeft, () => this.OnBtnChg(-1));
    this.tap(ui.btnChgRight, () => this.OnBtnChg(1));
    this.tap(ui.btnGo, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.trialTower, [WND.WndGodKingTempleUnlock]));
    this.tap(ui.btnInfo, () => {
      const row = allGodKings()[this.mIdx];
      if (row) WndHeroMain.Ins.Open({ card: HeroInfo.preview(row.sk_id, row.sk_star), bSingle: true });
    });
    this.tap(ui.btnGet, () => {
      const goal = s_achieve.Ins.QueryCanGet(AchieveType.godKingUnlock);
      if (goal) this.guard.send(MsgAchieve2.CreateGet(goal.sk_id));
    });
  }

  override OnInit(): void {
    this.subscriptions.on(AchieveObserver, AchieveType.godKingUnlock, this.OnAchieve);
  }

  override OnUpdateUI(): void {
    this.PartUI_CardInfo();
    this.PartUI_Achi();
  }

  override OnHideWindow(): void {
    this.mIdx = 0;
  }

  private PartUI_CardInfo(): void {
    const all = allGodKings();
    const row = all[this.mIdx];
    visible(this.ui.btnChgLeft, this.mIdx > 0);
    visible(this.ui.btnChgRight, this.mIdx < all.length - 1);
    if (!row) return;
    const hero = new CardParam().SetType(row.sk_id).SetAttr(1, row.sk_star, true);
    this.setCurState(s_godking.Ins.QueryCard(row.sk_id)?.sk_godking_type === OWN_BACKDROP ? 'p3' : 'p2');
    showHeroPlate(this.curSkin, hero);
    showHeroModel(this.curSkin, hero);
  }

  private PartUI_Achi(): void {
    const { ui } = this;
    const goal = s_achieve.Ins.QueryCurAchieve(AchieveType.godKingUnlock);
    if (!goal) return;
    const gift = s_gift.Ins.QueryFirstItem(goal.sk_achieveItem);
    const map = goal.sk_goalVal;
    if (gift) item.SetBase(ui.achi_item, gift);
    ui.achi_item_name.text = gift ? item.GetName(gift.itemType) : '';
    ui.achi_desc.text = goal.desc;
    ui.achi_prg.text = `${floorNumber(s_achieve.Ins.QueryCurVal(AchieveType.godKingUnlock), map)}/${floorNumber(map)}`;
    visible(ui.btnGet, goal.CanGet());
    visible(ui.g_achi_prg, !goal.CanGet());
  }

  private OnBtnChg(step: number): void {
    if (!allGodKings()[this.mIdx + step]) return;
    this.mIdx += step;
    this.PartUI_CardInfo();
  }

  private OnAchieve(): void {
    if (!isUnlocked()) {
      this.PartUI_Achi();
      return;
    }
    WndGodKingTemple.Ins.Open();
    this.SimpleClose();
  }
}

registerWindow('WndGodKingTempleUnlock', WndGodKingTempleUnlock, parts);
