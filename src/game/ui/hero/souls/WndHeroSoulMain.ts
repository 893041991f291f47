import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_soul, type s_soul_item } from '#game/data/tables/s_soul';
import { item } from '#game/ui/common/item';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { callsForCampDot, canTakeStep, isLocked, nextSoulRow, openHeroSouls, SOUL_ATTRIBUTE_NAMES, soulAttributes } from './soulRules';
import { ZXUserHeroSoulMgr } from './ZXUserHeroSoulMgr';

const RULES = 30000000206;

const parts = {
  /** Button n stands for camp n + 1. */
  btnCamp: each(ToggleButton, 0, 5),
  img_flag: each(Image, 0, 5),
  soul: each(Component, 0, 6),
  act_icon: each(Image, 1, 3),
  old_act_Attr: each(Label, 1, 3),
  btnRule: Button,
};

/** The souls of a camp, each with the row of its first star. */
const soulsOfCamp = (camp: number): s_soul_item[] => s_soul.Ins.QueryBaseItemObj()[camp] ?? [];

/** The soul hall: the souls of one camp, and what all active souls give together. */
export class WndHeroSoulMain extends UIBase<typeof parts> {
  static get Ins(): WndHeroSoulMain {
    return singleton(this);
  }

  private camp = 1;

  open(): void {
    UIMgr.Ins.OpenWindow(WND.WndHeroSoulMain);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.soul, (n) => getWnd('WndHeroSoul').Open(soulsOfCamp(this.camp)[n].sk_type));
    this.tap(ui.btnCamp, (n) => {
      this.camp = n + 1;
      this.OnUpdateUI();
    });
  }

  override OnInit(): void {
    this.AddObserver(Evt.soulsChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    for (const [n, button] of ui.btnCamp.entries()) {
      button.selected = n + 1 === this.camp;
      ui.img_flag[n].visible = soulsOfCamp(n + 1).some(({ sk_type }) => callsForCampDot(sk_type));
    }
    const souls = soulsOfCamp(this.camp);
    for (const [n, slot] of ui.soul.entries()) showSoul(slot, souls.at(n));
    this.PartUI_Totals();
  }

  ReloginClearData(): void {
    this.camp = 1;
  }

  private PartUI_Totals(): void {
    const { ui } = this;
    const first = s_soul.Ins.Query(1);
    if (!first) return;
    for (const [i, { icon }] of soulAttributes(first).entries()) {
      ui.act_icon[i + 1].source = icon;
      ui.old_act_Attr[i + 1].text = strGet(SOUL_ATTRIBUTE_NAMES[i]) + ZXUserHeroSoulMgr.Ins.GetAttrSum(i + 1);
    }
  }
}

function showSoul(slot: Component, row: s_soul_item | undefined): void {
  visible(slot, !!row);
  if (!row) return;
  const star = ZXUserHeroSoulMgr.Ins.GetHeroSoulStar(row.sk_type);
  const next = nextSoulRow(row.sk_type);
  item.SetSoul(slot, row.sk_camp, row.sk_icon, row.sk_name, !star, star, !!next && isLocked(next), canTakeStep(row.sk_type));
}

registerWindow('WndHeroSoulMain', WndHeroSoulMain, parts);
registerEntrance(Func.heroSouls, { open: openHeroSouls });
