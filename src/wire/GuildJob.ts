/** The jobs of a guild; a larger number is a higher rank. */
export enum GuildJob {
  member = 0,
  elite = 98,
  official = 99,
  deputy = 100,
  leader = 200,
}

/** The jobs with a limited number of places, the highest first, each with its column of `s_guild_up`. */
export const LIMITED_JOBS = [
  [GuildJob.deputy, 'sk_leader2_max_member'],
  [GuildJob.official, 'sk_official_max_member'],
  [GuildJob.elite, 'sk_elite_max_member'],
] as const;
