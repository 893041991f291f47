import { strGet } from '#core/base/strings';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_guild_battle_item } from '#game/data/tables/s_guild_battle';
import { NumValFormate } from '#game/data/text/numberTexts';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ZXGuildBattleMgr } from '../ZXGuildBattleMgr';
import { approachFort, checkFortAccess, fortPicture, showFortHp } from './fortAttack';

const NO_TOP_HOLDER = 21002048;
const ATTACK = 410000399;
const TAKE = 410000400;
const EMPTY = 410000364;
const OURS = { text: 410000357, textColor: 0x6dcaff, strokeColor: 0x0e2070 };
const THEIRS = { text: 410000356, textColor: 0xff5959, strokeColor: 0xa41e1e };

const parts = {
  imgFort: Image,
  gName: Label,
  topName: Label,
  pName: Label,
  owner: Label,
  /** The owner's side with its frame. */
  g_owner: optional(UIComponent),
  g_power: Group,
  power: Label,
  gHP: Group,
  barHp: ZXProgressBar,
  labHp: Label,
  btnTop: Button,
  btnFight: Button,
};

/** A fort with its holder, and who has held it longest. */
export class WndGuildBattleReport_Tbl extends BaseItemRenderer<typeof parts, s_guild_battle_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnTop, () => getWnd('WndGuildFortRank').Open(this.data.sk_id));
    this.tap(this.ui.btnFight, () => checkFortAccess(this.data) && approachFort(this.data.sk_id));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_id, sk_name, sk_dytoptenz } = this.data;
    const best = ZXToptenzMgr.Ins.GetTUInfo(sk_dytoptenz, 1);
    const fort = ZXGuildBattleMgr.Ins.heldFort(sk_id);
    SetUserNameWithGrowthVip(ui.topName, best?.name ?? strGet(NO_TOP_HOLDER), best?.growthVip);
    SetUserNameWithGrowthVip(ui.pName, fort?.user.szName ?? strGet(EMPTY), fort?.user.u8GrowthVip);
    ui.imgFort.source = fortPicture(sk_id);
    ui.gName.text = sk_name;
    ui.btnFight.label = strGet(fort ? ATTACK : TAKE);
    ui.btnFight.enabled = !fort || !IsMe(fort.user.idUser);
    for (const part of [ui.owner, ui.g_owner, ui.g_power, ui.gHP]) visible(part, !!fort);
    if (!fort) return;
    const side = ZXGuildBattleMgr.Ins.CheckFortOwn(sk_id) ? OURS : THEIRS;
    Object.assign(ui.owner, side, { text: strGet(side.text) });
    ui.power.text = NumValFormate(fort.user.i64BattlePower);
    showFortHp(ui.barHp, ui.labHp, fort);
  }
}

registerView('WndGuildBattleReport_Tbl', WndGuildBattleReport_Tbl, parts, 'GuildBattle_Report_tblSkin');
