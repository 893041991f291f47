/** Helpers for all windows of the mine. */

import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import type { Numbered } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import type { ItemBase } from '#game/data/ItemBase';
import { s_ore_vein, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { closeWithGuild } from '#game/ui/guild/home/guildWindows';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import type { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import type { OreVeinCaptureInfo } from './mineRecords';

export const PERCENT = 550010803;
const MINE_CLOSED = 34500282;
const NEEDS_GUILD_LEVEL = 34500284;

/** Whether the player may enter the mine. If not, he is told so. */
export function checkMineOpen(): boolean {
  const isOpen = FuncOpen(Func.mine);
  if (!isOpen) errorTip_strGet(MINE_CLOSED);
  return isOpen;
}

/** Whether the player's guild may enter the area. If not, he is told the level that it needs. */
export function checkArea(area: number): boolean {
  const needed = s_ore_vein.Ins.getItemByGroup(area)?.sk_guild_lev ?? 0;
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  const mayEnter = !!guild?.idGuild && guild.lev >= needed;
  if (!mayEnter) errorTip_strFormat(NEEDS_GUILD_LEVEL, needed);
  return mayEnter;
}

/** Call this in `OnInit`. It closes the window if the player loses his guild; one without a guild may stay in his private mine. */
export function closeOnLeavingGuild(window: Pick<UIBase, 'AddObserver' | 'SimpleClose'>, onRecord?: () => void): void {
  if (ZXGuildMgr.Ins.GetMyGuildInfo()) closeWithGuild(window, onRecord);
}

export const areaName = (area: number): string => ZX_GLOBAL.getKuangAreaLevImg(area)[1] ?? '';

export const veinPicture = (vein?: s_ore_vein_item): string => `mine_vein_${vein?.sk_type ?? 1}_png`;

type Miner = Pick<OreVeinCaptureInfo, 'idUser' | 'szName' | 'u32Lookface' | 'lev' | 'vip' | 'vipGrowth' | 'headFrame'>;

/** `tip`: whether a tap on the head opens the player's card. */
export function showMiner(portrait: Component, name: Label, miner: Miner & { readonly avatarUrl?: string }, tip = true): void {
  const { idUser, szName, u32Lookface, lev, vip, vipGrowth, headFrame, avatarUrl = '' } = miner;
  const face = tmpHeadParam.get().SetPlayerID(idUser).SetCardType(u32Lookface).SetLev(lev).SetSvip(vip).SetDecorate(headFrame);
  head.SetHead(portrait, face.SetAvatarUrl(avatarUrl).SetTip(tip));
  SetUserNameWithGrowthVip(name, szName, vipGrowth);
}

/** Shows items and their names in numbered slots. Groups without an item are hidden. */
export function showNamedItems(
  ui: { item: Numbered<Component>; name: Numbered<Label> },
  groups: Numbered<UIComponent>,
  items: readonly ItemBase[],
): void {
  for (const [n, group] of groups.entries()) {
    visible(group, n < items.length);
    if (n >= items.length) continue;
    item.SetBase(ui.item[n], items[n]);
    item.SetTypeName(ui.name[n], items[n].itemType);
  }
}
