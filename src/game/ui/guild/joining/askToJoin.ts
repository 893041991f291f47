import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { askThen } from '#core/window/askThen';
import { MsgGuild } from '#game/msg/MsgGuild';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Evt } from '#wire/Evt';
import type { GuildListInfo } from '../home/guildRecords';
import { isStrongEnoughFor } from '../home/membership';

const REALLY_APPLY = 20004022;
const TOO_WEAK = 510000370;
export const APPLIED = 550010825;

const applying = new RequestGuard(Evt.guildJoinAnswered);

/** Applies to a guild once the player has agreed, if he is strong enough. It is the same from the list of guilds and from the chat. */
export function askToJoin(guild: Pick<GuildListInfo, 'idGuild' | 'guildName' | 'joinNeedPower'>, onSuccess?: () => void): void {
  if (!isStrongEnoughFor(guild)) errorTip_strGet(TOO_WEAK);
  else askThen(strHtmlFormat(REALLY_APPLY, guild.guildName), () => applyToGuild(guild.idGuild, onSuccess));
}

/** A refusal is explained to the player. Success means that he is in, or that his application waits for approval. */
export function applyToGuild(idGuild: number, onSuccess?: () => void): void {
  applying.send(MsgGuild.CreateMSGGUILD_JOINGUILD_REQ(idGuild), (code) => code || onSuccess?.());
}
