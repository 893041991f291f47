import { each, optional, rows } from '#core/ui/parts';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { List } from '#platform/ui/list/List';
import type { AnyClass } from '#platform/ui/properties';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { allCityButtons } from './cityButtons';
import { allCityDots, allCityNews } from './cityMarks';
import { allGates } from './gates';
import { WndMapEntrance_tbl } from './WndMapEntrance_tbl';

/** Declares a part of the same class for each name. */
function named<K extends string, T extends object>(names: readonly K[], cls: AnyClass<T>): Record<K, AnyClass<T>> {
  return Object.fromEntries(names.map((name) => [name, cls])) as Record<K, AnyClass<T>>;
}

export const cityParts = {
  scr: Scroller,
  moreLeft: optional(UIComponent),
  moreRight: optional(UIComponent),
  ...named(
    allGates.map(([group]) => group),
    Group,
  ),
  ...named(allCityButtons, UIComponent),
  ...named(allCityDots, UIComponent),
  ...named(allCityNews, UIComponent),
  new: UIComponent,

  btnMine: Button,
  btnGodKingTemple: Button,
  btnBottom: ToggleButton,
  btnRightStretch: ToggleButton,

  g_bottomButton: Group,
  g_achieve: Group,
  g_btnShop: Group,
  g_mail: Group,
  g_friend: Group,
  g_video: Group,
  flag_bottom: UIComponent,
  g_stretch: Group,
  /** The part of the list that can be folded. */
  g_offers: Group,
  list_stretch: rows(WndMapEntrance_tbl),
  act_btn_list: List,

  /** The houses of the single auctions. They appear when the main auction house is tapped. */
  g_auctionTips: Group,
  g_auction_num: Group,
  g_league_auction_num: Group,
  g_fail_auction_num: Group,
  g_guild_auction_num: Group,
  auction_num: Label,
  league_auction_num: Label,
  fail_auction_num: Label,
  guild_auction_num: Label,
  FlagAuction: UIComponent,
  FlagLeagueAuction: UIComponent,
  FlagFailAuction: UIComponent,
  FlagGuildAuction: UIComponent,
  EffectAuction: Group,
  EffectLeagueAuction: Group,
  EffectFailAuction: Group,
  EffectGuildAuction: Group,

  g_dailyEvent: Group,
  g_havenTreasure: Group,
  flag_havenTreasure: UIComponent,
  time_havenTreasure: Label,
  g_monthFund: Group,
  flag_monthFund: UIComponent,
  time_monthFund: Label,
  g_fund: Group,
  g_levGift: Group,
  familyLev: Label,
  leftTime: Label,
  GodKing_left_tm: Label,
  DailyEventTime: Label,
  mine_left_tm: Label,
  FestivalActTime0: Label,
  EudArenaTime: Label,
  timerEudShop: Label,

  npc: each(optional(Group), 1, 15),
  hero: each(optional(Group), 1, 15),
  ani: each(optional(Group), 1, 7),
  rectFestivalAct: Group,
  Down: TweenGroup,
  d_open: TweenGroup,
  anm1: TweenGroup,
};
