/** The rows of the two lists in the hall of rankings. */

import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { NumberToChinese, NumValFormate, PowerFormate } from '#game/data/text/numberTexts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { SetNameFrame } from '#game/ui/common/helpers';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { SetHead } from '#game/ui/common/playerHeads';
import { UIEffect } from '#game/ui/common/UIEffect';
import { getWnd } from '#game/ui/getWnd';
import type { GuildListInfo } from '#game/ui/guild/home/guildRecords';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Component } from '#platform/ui/Component';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Ranking } from '#wire/Ranking';
import { formOf, labelOfRanking, lineOf, lookOf } from './rankLooks';

const LAST_NUMERAL = 6;
const GUILD = 510000363;
const LEADER = 510000364;
const POWER = 510000365;
const LEVEL = 510000366;
const MEMBERS = 510000367;

/**
 * The type travels with the player because the look, the form of the head and the reward of a row
 * depend on it.
 */
export interface PlayerPlace {
  readonly topType: number;
  readonly info: ToptenzUserInfo;
}
export interface GuildPlace {
  readonly guild: GuildListInfo;
}
/**
 * showChosen tells the two apart by the guild key, so PlayerPlace must not get a field of that
 * name.
 */
export type Place = PlayerPlace | GuildPlace;

/**
 * A function and not a constant, so that the window is looked up at the time of use and not while
 * this module loads.
 */
const hall = () => getWnd('WndToptenzAll');

/** Whether the game's texts are Chinese. Nobody else could read Chinese numerals. */
const readsChinese = (): boolean => /[\u4e00-\u9fff]/.test(strGet(LEVEL));

const buttonParts = { btn: ToggleButton };

/** The button of a ranking. */
export class WndToptenzAll_Tbl_Button extends BaseItemRenderer<typeof buttonParts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn, () => {
      // The damage ranking has a window of its own, so its button leaves the hall instead of
      // selecting a ranking in it.
      if (this.data === Ranking.damage) openDamageRanking();
      else hall().SetSelButton(this.data);
      // The tap has flipped the toggle button by itself. Drawing it again takes the selected state
      // from the hall, which alone decides it.
      this.OnDataChg();
    });
  }

  OnDataChg(): void {
    this.ui.btn.label = labelOfRanking(this.data);
    this.ui.btn.selected = hall().CheckSelButton(this.data);
  }
}

function openDamageRanking(): void {
  // The hall is closed before the other window opens. That window is given neither a reward type
  // nor an earlier ranking, so it uses the type's own rewards and hides the third tab.
  hall().SimpleClose();
  ZXToptenzMgr.Ins.UpdateData(Ranking.damage, 0, 19, true);
  getWnd('WndToptenzHurt').Open(0, Ranking.damage);
}

/**
 * gift, ItemIcon and ItemNum must keep the same range, because showGift walks them with one index.
 */
const playerParts = {
  selFlag: UIComponent,
  Pos: Label,
  head: Component,
  Name: Label,
  namecard: Image,
  Lev: Label,
  Desc: each(Label, 0, 1),
  g_Item: UIComponent,
  gift: each(UIComponent, 0, 1, 'g_Item#'),
  ItemIcon: each(Image, 0, 1),
  ItemNum: each(Label, 0, 1),
};

/** A row with a ranked player, and the reward for his place. */
export class WndToptenzAll_Tbl_Player extends BaseItemRenderer<typeof playerParts, PlayerPlace> {
  override OnCreateTbl(): void {
    this.tap(this, () => hall().SetSelData(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { topType, info } = this.data;
    const { lev, desc0, desc1 } = lineOf(topType, info);
    const look = lookOf(topType);
    // The row does not change its flag when tapped. It asks the hall whenever it is drawn, so a
    // new selection appears once the hall draws the rows again.
    visible(ui.selFlag, hall().CheckSelData(this.data));
    // Place 3 is written as a numeral if the look asks for it and the texts are Chinese. Place 7,
    // or any place in another language, gets the usual flag or number.
    if (look.hasNumerals && info.pos <= LAST_NUMERAL && readsChinese()) {
      // The same label may have carried a badge from SetRankPosFlag when the row showed another
      // player, so its effect is removed before the numeral is written.
      UIEffect.DelSeqAni(ui.Pos);
      ui.Pos.text = NumberToChinese(info.pos);
    } else SetRankPosFlag(ui.Pos, info.pos);
    SetHead(ui.head, tmpHeadParam.get().SetRankInfo(info).SetPlayerID(info.idRole).SetForm(formOf(topType)));
    SetUserNameWithGrowthVip(ui.Name, info.name, info.growthVip);
    SetNameFrame(ui.namecard, info.nNameFrame, ui.Name);
    visible(ui.Lev, !!lev);
    ui.Lev.text = lev;
    ui.Desc[0].text = desc0;
    ui.Desc[1].text = desc1 ?? '';
    // A ranking without rewards, or a place without one, passes undefined, which showGift turns
    // into gift id 0.
    this.showGift(look.reward?.(info.pos, topType)?.sk_gift);
  }

  private showGift(idGift = 0): void {
    const { ui } = this;
    const goods = s_gift.Ins.Query(idGift);
    visible(ui.g_Item, goods.length > 0);
    // With one item in the gift, slot 0 is filled and slot 1 is hidden. The loop skips the hidden
    // slot because goods[1] does not exist. There are two slots, so further items are not shown.
    for (const [n, group] of ui.gift.entries()) {
      visible(group, n < goods.length);
      if (n >= goods.length) continue;
      ui.ItemIcon[n].source = IconInfoMgr.Ins.QueryItem(goods[n].itemType);
      ui.ItemNum[n].text = NumValFormate(goods[n].itemNum);
    }
  }
}

const guildParts = {
  btn: UIComponent,
  selFlag: UIComponent,
  Pos: Label,
  Name: Label,
  leaderName: Label,
  power: Label,
  Lev: Label,
  memberNum: Label,
};

/** A row with a ranked guild. */
export class WndToptenzAll_Tbl_Family extends BaseItemRenderer<typeof guildParts, GuildPlace> {
  override OnCreateTbl(): void {
    // The data is read at the tap, so a reused row selects the guild that it shows at that moment.
    this.tap(this.ui.btn, () => hall().SetSelData(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { guild } = this.data;
    visible(ui.selFlag, hall().CheckSelData(this.data));
    SetRankPosFlag(ui.Pos, guild.pos);
    ui.Name.text = strFormat(GUILD, guild.guildName);
    ui.leaderName.text = strFormat(LEADER, guild.leaderName);
    ui.power.text = strFormat(POWER, PowerFormate(guild.battlePower));
    ui.Lev.text = strFormat(LEVEL, guild.lev);
    // The guild record has the present number of members; the highest number allowed is looked up
    // by the guild's level.
    ui.memberNum.text = strFormat(MEMBERS, guild.memberNum, s_guild_up.Ins.GetMaxMember(guild.lev));
  }
}

registerView('WndToptenzAll_Tbl_Button', WndToptenzAll_Tbl_Button, buttonParts, 'ToptenzAll_tbl_buttonSkin');
registerView('WndToptenzAll_Tbl_Player', WndToptenzAll_Tbl_Player, playerParts, 'ToptenzAll_tbl_playerSkin');
registerView('WndToptenzAll_Tbl_Family', WndToptenzAll_Tbl_Family, guildParts, 'ToptenzAll_tbl_familySkin');
