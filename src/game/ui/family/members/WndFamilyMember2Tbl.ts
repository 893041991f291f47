import { strFormat, strHtmlFormateParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_league_glory } from '#game/data/tables/s_league_glory';
import { NumValFormate } from '#game/data/text/numberTexts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showRungTitle } from '../league/leagueMedal';
import { type LeagueMemberInfo, RUNGS } from '../league/leagueRecords';

const POWER = 10000183;
const WEEK = 10000184;
const TOTAL = 10000185;
const DAY = 10000186;
const ONLINE = 10000200;
const OFFLINE = 10000201;

const parts = {
  head: Component,
  Name: Label,
  UserClass: Image,
  btl_userClass: BitmapLabel,
  OnLineTime: Label,
  BattlePower: Label,
  Day: Label,
  Week: Label,
  Total: Label,
  gloryLev: BitmapLabel,
  btnInfo: Button,
};

/** One member: his title, his points and his glory. */
export class WndFamilyMember2Tbl extends BaseItemRenderer<typeof parts, LeagueMemberInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnInfo, () => getWnd('WndPlayerInfo').Open(this.data.idUser));
  }

  OnDataChg(): void {
    const { ui, data: member } = this;
    const glory = s_league_glory.Ins.Query(member.nGloryLev);
    SetUserNameWithGrowthVip(ui.Name, member.name, member.growthVip);
    showRungTitle(member.leaguePkPos > RUNGS ? 0 : member.leaguePkPos, ui.UserClass, ui.btl_userClass);
    ui.OnLineTime.textFlow = strHtmlFormateParse(member.online ? ONLINE : OFFLINE);
    ui.BattlePower.text = strFormat(POWER, NumValFormate(member.nBattlePower));
    ui.Day.text = strFormat(DAY, member.nTodayPoint);
    ui.Week.text = strFormat(WEEK, member.nWeekPoinit);
    ui.Total.text = strFormat(TOTAL, member.nTotalPoint);
    head.SetHead(
      ui.head,
      tmpHeadParam.get().SetCardType(member.nLookface).SetLev(member.lev).SetSvip(member.vip).SetPlayerID(member.idUser),
    );
    if (glory) ui.gloryLev.font = glory.font;
    ui.gloryLev.text = String(glory?.sk_lev ?? '');
    visible(ui.btnInfo, !!glory && !IsMe(member.idUser));
  }
}

registerView('WndFamilyMember2Tbl', WndFamilyMember2Tbl, parts, 'family_membertblSkin');
