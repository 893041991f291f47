import { Func } from '#wire/Func';

interface Gate {
  /** The house is open while one of these functions is. */
  readonly functions: readonly number[];
  /** Whether something is sold there. Such houses are hidden while the shop is closed. */
  readonly sells?: true;
  /** Whether the house is hidden while it is closed. The others turn grey. */
  readonly passing?: true;
}

/** The houses of the city, by their groups in the skin. */
export const gates = {
  g_shop: { functions: [Func.shop] },
  g_goddessBless: { functions: [Func.crystalSlots] },
  g_fusion: { functions: [Func.fusionTemple] },
  g_family: { functions: [Func.league] },
  g_recover: { functions: [Func.heroRecovery] },
  g_equipCompound: { functions: [Func.equipCompound] },
  g_campTemple: { functions: [Func.campTemple] },
  g_Mine: { functions: [Func.mine] },
  g_guild: { functions: [Func.guild] },
  g_auction: { functions: [Func.leagueAuction, Func.worldAuction], sells: true },
  g_league_auction: { functions: [Func.leagueAuction], sells: true },
  g_fail_auction: { functions: [Func.worldAuction], sells: true },
  g_guild_auction: { functions: [Func.guildAuction], sells: true },
  g_hero_rank: { functions: [Func.rankings] },
  g_FestivalAct0: { functions: [Func.festival], sells: true, passing: true },
  g_EudArena: { functions: [Func.eudemonArena], sells: true, passing: true },
  gEudShop: { functions: [Func.eudemonShopActivity], sells: true, passing: true },
  g_AncientTemple: { functions: [Func.ancientTemple] },
  g_vanityBattle: { functions: [Func.voidTower] },
  g_ServerPK: { functions: [Func.serverPk] },
  g_mist: { functions: [Func.mistIllusion] },
  g_soul: { functions: [Func.heroSouls] },
  g_contract: { functions: [Func.godKingContract] },
  g_godKingTemple: { functions: [Func.godKingTemple] },
  g_serverBattle: { functions: [Func.serverBattle] },
} as const satisfies Readonly<Record<string, Gate>>;

export const allGates: readonly [group: keyof typeof gates, gate: Gate][] = Object.entries(gates) as [keyof typeof gates, Gate][];
