import { errorTip_strGet } from '#core/base/tips';
import { GuildCode } from '#wire/GuildCode';

const TEXTS: Readonly<Record<number, number | undefined>> = {
  [GuildCode.nameTaken]: 10400018,
  [GuildCode.badName]: 10400019,
  [GuildCode.hasGuild]: 10400020,
  [GuildCode.noSuchGuild]: 10400021,
  [GuildCode.full]: 10400022,
  [GuildCode.noRight]: 10400023,
  [GuildCode.notMember]: 10400024,
  [GuildCode.alreadyApplied]: 10400025,
  [GuildCode.noPlace]: 10400026,
  [GuildCode.cannotPay]: 10400027,
  [GuildCode.coolingDown]: 10400032,
  [GuildCode.membersRemain]: 10400030,
  [GuildCode.tooFewPoints]: 10400031,
  [GuildCode.vipTooLow]: 10400033,
  [GuildCode.noApplication]: 10400034,
  [GuildCode.tooWeak]: 510000373,
};

/** Says why the server has refused. Returns false for a code without a text of its own, and shows `fallback` then. */
export function ShowGuildErrCode(code: number, fallback?: number): boolean {
  const text = TEXTS[code] ?? fallback;
  if (text) errorTip_strGet(text);
  return !!TEXTS[code];
}
