import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { show } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openRules } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { GuildLogAction } from '#wire/GuildCode';
import { Item } from '#wire/Item';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { GuildBattlePhase } from './phases';
import { WndGuildBattleInspire_Tbl } from './WndGuildBattleInspire_Tbl';
import { ZXGuildBattleMgr } from './ZXGuildBattleMgr';

const RULES = 10000293;
const NOT_BOUGHT = 320000412;
const AT_MOST = 320000413;
const NO_MORE = 320000414;
const INSPIRED = 320000416;

const parts = {
  list: rows(WndGuildBattleInspire_Tbl),
  img_none: UIComponent,
  g_item: each(Group, 0, 1),
  item: each(Component, 0, 1),
  item_name: each(Label, 0, 1),
  inspire_desc: Label,
  btnInspire: Button,
  btnRule: Button,
};

const bought = () => ZXGuildBattleMgr.Ins.GetUserInfo().dragonInspireNum;
const isAtMost = () => bought() >= s_config.Ins.QueryVal('EVIL_DRAGON_MAX_INSPIRE');
const nextCost = () => s_sacrifice_price.Ins.QueryPrice(BuyType.guildBattleInspiration, bought());

/** Sells inspirations, which make the whole guild stronger in the battle, and lists who has bought one. */
export class WndGuildBattleInspire extends UIBase<typeof parts> {
  static get Ins(): WndGuildBattleInspire {
    return singleton(this);
  }

  private readonly buying = new RequestGuard(Evt.diamondBuyAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleInspire);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnInspire, () => this.OnBtnInspire());
    this.tap(this.ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    const { ui } = this;
    MoveListFocus(ui.list, 0, 0);
    this.AddObserver(Evt.diamondBuyAnswered, this.OnBought);
    this.AddObserver(Evt.guildLogArrived, this.PartUI_Log);
    closeWithGuild(this, this.PartUI_Inspire);
    const goods = s_gift.Ins.Query(s_config.Ins.QueryVal('EVIL_DRAGON_INSPIRE_GIFT'));
    for (const [n, group] of ui.g_item.entries()) {
      visible(group, n < goods.length);
      if (n >= goods.length) continue;
      item.SetBase(ui.item[n], goods[n]);
      item.SetTypeName(ui.item_name[n], goods[n].itemType);
    }
  }

  override OnUpdateUI(): void {
    this.PartUI_Log();
    this.PartUI_Inspire();
  }

  private PartUI_Log(): void {
    const lines = ZXGuildMgr.Ins.GetGuildLogList().filter(({ action }) => action === GuildLogAction.inspiration);
    fillList(this.ui.list, lines);
    visible(this.ui.img_none, !lines.length);
  }

  private PartUI_Inspire(): void {
    const { inspire_desc, btnInspire } = this.ui;
    inspire_desc.textFlow = strHtmlFormateParse(INSPIRED, ZXGuildMgr.Ins.GetMyGuildInfo()?.nInspireNum ?? 0);
    btnInspire.label = isAtMost() ? strGet(AT_MOST) : String(nextCost());
    show(btnInspire, 'iconDisplay', !isAtMost());
    setComponentGray(btnInspire, isAtMost());
  }

  private OnBtnInspire(): void {
    const isOver = ZXGuildBattleMgr.Ins.GetTimeState() === GuildBattlePhase.none;
    if (isAtMost() || isOver) errorTip_strGet(NO_MORE);
    else if (CheckItemNum(Item.diamonds, nextCost(), true)) this.buying.send(MsgCard2.CreateSacrifice(BuyType.guildBattleInspiration));
  }

  private OnBought({ data }: Heard<'diamondBuyAnswered'>): void {
    if (!data?.bSuc) {
      errorTip_strGet(NOT_BOUGHT);
      return;
    }
    this.PartUI_Inspire();
    ZXGuildMgr.Ins.QueryLog();
  }
}

registerWindow('WndGuildBattleInspire', WndGuildBattleInspire, parts, DIALOG);
