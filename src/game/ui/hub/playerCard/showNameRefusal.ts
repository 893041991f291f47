import { ShowMoudelError } from '#game/ui/common/helpers';
import { ShowGuildErrCode } from '#game/ui/guild/home/ShowGuildErrCode';
import { GuildCode } from '#wire/GuildCode';
import { NameAnswer } from '#wire/NameAnswer';

/** The same refusals of a guild's name, which have texts. */
const AS_FOR_GUILD: Readonly<Record<number, GuildCode | undefined>> = {
  [NameAnswer.taken]: GuildCode.nameTaken,
  [NameAnswer.cannotPay]: GuildCode.cannotPay,
  [NameAnswer.impossible]: GuildCode.badName,
};

/** Says why the server has refused a new name of the player or of his league, in the words that are also used for a guild. */
export function showNameRefusal(answer: number): void {
  const code = AS_FOR_GUILD[answer];
  if (code) ShowGuildErrCode(code);
  else ShowMoudelError(answer);
}
