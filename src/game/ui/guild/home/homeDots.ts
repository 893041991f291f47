/*
 * Maps parts of the home's skin to functions that tell whether their red dot shows. The values
 * come from flag objects kept elsewhere; nothing is stored here, so a dot is current only when its
 * function is called again.
 */
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { WishesFlag } from '#game/flag/rune/WishesFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { SeekHelpFlag } from '#game/flag/social/SeekHelpFlag';
import { ShopType } from '#game/ui/shop/goods/ShopType';

/**
 * A function rather than a constant, so the instance is looked up at each call and not while the
 * module loads.
 */
const guild = () => GuildFlag.Ins;
const shopCalls = () => ShopFlag.Ins.GetFlag(ShopType.guild);

/** The red dots of the guild's home, by their skin parts. */
export const homeDots = {
  flagBattle: () => guild().FlagGuildBattle,
  FlagEntrust: () => guild().FlagGuildEntrust,
  flagMelting: () => guild().FlagGuildMelting,
  // Combines the two dots shown separately as `flagWishes` and `flagMelting`.
  flagShowWishes: () => WishesFlag.Ins.FlagCache || guild().FlagGuildMelting,
  FlagHelp: () => guild().FlagHelp,
  flagGuildBoss: () => guild().FlagGuildBoss,
  flagWishes: () => WishesFlag.Ins.FlagCache,
  flag_redpackage: () => guild().FlagRedPackage,
  FlagAuction: () => guild().FlagAuction,
  flagSeek: () => SeekHelpFlag.Ins.FlagCache || ShopFlag.Ins.GetFlag(ShopType.helpWeekly),
  FlagSkill: () => guild().FlagSkillAll,
  FlagPray: () => guild().GetFlagPray() || guild().GetFlagHall(),
  FlagTalent: () => TalentFlag.Ins.GetFlagOut(),
  shop_has_refresh: shopCalls,
  shop_line: shopCalls,
  FlagShop: shopCalls,
};
