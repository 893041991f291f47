import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_godking_contract_group } from '#game/data/tables/s_godking_contract_group';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { tmpCardParam } from '#game/ui/common/CardParam';
import { CardPortrait } from '#game/ui/common/CardPortrait';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { ZXUserCardHandBookMgr } from '../handbook/ZXUserCardHandBookMgr';
import type { HeroInfo } from './HeroInfo';

const CHOOSE_A_GOD_KING = 320000665;

export const HEROES_A_ROW = 4;
/** The number of the player's record that holds the god-king contract: its group, the chosen hero and the tasks done. */
export const CONTRACT_RECORD = 18;

const parts = {
  g: each(Group, 0, 3),
  item: each(Component, 0, 3),
  lock: each(Group, 0, 3),
  isBattle: each(Image, 0, 3),
  flag: each(Image, 0, 3),
  /** Covers the first cell. */
  g_contract: Group,
  contract_img: Group,
  contract_desc: Label,
};

/** Four cells of the hero bag. */
export class WndHeroList_tbl extends BaseItemRenderer<typeof parts, readonly HeroInfo[]> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g, (n) => {
      const card = this.data[n];
      if (card.godkingContract) ZXGoFuncMgr.Ins.OnGoFunc(Func.godKingContract);
      else getWnd('WndHeroMain').Open({ card });
    });
  }

  OnDataChg(): void {
    const { ui } = this;
    ui.g_contract.visible = false;
    UIEffect.DelSeqAni(ui.g_contract);
    for (const [n, cell] of ui.g.entries()) {
      const hero = this.data.at(n);
      cell.visible = !!hero;
      if (hero?.godkingContract) this.PartUI_Contract(n);
      else if (hero) this.PartUI_Hero(n, hero);
    }
  }

  private PartUI_Hero(n: number, hero: HeroInfo): void {
    const { ui } = this;
    const { CInfo: owned, idCard, idCardType } = hero;
    const handbook = ZXUserCardHandBookMgr.Ins;
    ui.item[n].visible = true;
    CardPortrait.SetParam(ui.item[n], owned ? tmpCardParam.get().SetCInfo(owned).SetLev(owned.CrystalLev) : hero);
    ui.lock[n].visible = !owned && !handbook.GetInfo(idCardType)?.bActiveFlag;
    ui.isBattle[n].visible = ZxFormMgr.Ins.CheckInForm(idCard);
    ui.flag[n].visible = owned ? HeroFlag.Ins.GetFlag(idCard) : handbook.GetPreFlag(idCardType);
  }

  private PartUI_Contract(n: number): void {
    const { ui } = this;
    const record = UserDataMgr.Ins.GetUserDataInfo(CONTRACT_RECORD);
    const [group, cardType, done] = [0, 1, 2].map((slot) => record.GetData(slot));
    ui.g_contract.visible = true;
    UIEffect.AddEffectFront(ui.g_contract, tmpEft.get().SetEft('kuang'));
    ui.contract_desc.text = cardType ? `${done}/${s_godking_contract_group.Ins.Query(group)?.sk_task_num ?? 0}` : strGet(CHOOSE_A_GOD_KING);
    ui.contract_img.visible = !cardType;
    ui.item[n].visible = !!cardType;
    if (cardType) CardPortrait.SetParam(ui.item[n], tmpCardParam.get().SetType(cardType).SetLev(0));
    for (const mark of [ui.lock[n], ui.isBattle[n], ui.flag[n]]) mark.visible = false;
  }
}

registerView('WndHeroList_tbl', WndHeroList_tbl, parts, 'HeroList_tblSkin');
