/*
 * Shows the champions found so far for unlocking the server battle, one slot for each place of the
 * unlock ranking. AskServer requests the places, and their arrival redraws the slots and the
 * count. Closing the window leads on to the start page if the lock has gone in the meantime.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { NumValFormate } from '#game/data/text/numberTexts';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetArtifactBall } from '#game/ui/common/main/cards';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import type { ToptenzUserInfo } from '../../rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '../../rankings/ZXToptenzMgr';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { WndServerBattleBase } from './WndServerBattleBase';

const FOUND_SO_FAR = 320000632;
/**
 * Slots count from 0, so there are five. The same number ends the range requested from the
 * ranking.
 */
const LAST_SLOT = 4;

const parts = {
  g_card: each(UIComponent, 0, LAST_SLOT),
  g_nocard: each(UIComponent, 0, LAST_SLOT),
  card_role: each(UIMapRole, 0, LAST_SLOT),
  card_name: each(Label, 0, LAST_SLOT),
  card_power: each(Label, 0, LAST_SLOT),
  need_desc: Label,
};

/** Opens in place of the start page as long as the server battle is locked. It opens once the server has five champions. */
export class WndServerBattleUnlock extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleUnlock {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndServerBattleUnlock);
  }

  override OnInit(): void {
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === Ranking.serverBattleUnlock && this.OnUpdateUI());
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.serverBattleUnlock, 0, LAST_SLOT, true);
  }

  override OnUpdateUI(): void {
    // Slots start at 0 but places at 1: slot 0 shows place 1, slot 4 place 5. Missing champions
    // stay in the array as undefined, which keeps each entry at its slot.
    const champions = [...this.ui.g_card.entries()].map(([slot]) => ZXToptenzMgr.Ins.GetTUInfo(Ranking.serverBattleUnlock, slot + 1));
    for (const [slot, champion] of champions.entries()) this.PartUI_Slot(slot, champion);
    // Counts the filled places: with three champions and two gaps the text gets 3.
    this.ui.need_desc.text = strFormat(FOUND_SO_FAR, champions.filter(Boolean).length);
  }

  /**
   * While the battle is still locked, closing does nothing more. Otherwise the process is started
   * first and the start page opened after it.
   */
  override OnHideWindow(): void {
    if (ServerBattleMgr.Ins.IsLock()) return;
    ServerBattleMgr.Ins.StartProcess();
    WndServerBattleBase.Ins.Open();
  }

  private PartUI_Slot(slot: number, champion: ToptenzUserInfo | undefined): void {
    const { ui, curSkin } = this;
    visible(ui.g_card[slot], !!champion);
    visible(ui.g_nocard[slot], !champion);
    // Runs for an empty slot too, with zeros, so that the values of an earlier champion are not
    // kept.
    if (curSkin) SetArtifactBall(curSkin, champion?.u32FacadeCardGodWeapon ?? 0, champion?.u8FacadeCardGodWeaponStar ?? 0, slot);
    if (!champion) {
      // Removes the model of an earlier champion. The name and power can keep their old text,
      // since g_card is hidden.
      UIEffect.DelModel(ui.card_role[slot]);
      return;
    }
    ui.card_power[slot].text = NumValFormate(champion.battlePower, 1);
    SetUserNameWithGrowthVip(ui.card_name[slot], champion.name, champion.growthVip);
    UIEffect.SetModel(ui.card_role[slot], tmpMdParams.get().SetCardMP(champion));
  }
}

registerWindow('WndServerBattleUnlock', WndServerBattleUnlock, parts, DIALOG);
