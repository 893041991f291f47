import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { GUILD_SKILLS } from '#game/ui/guild/home/guildRecords';
import { Attr } from '#wire/Attr';
import { isAttribute } from '#world/game/goods';
import type { Player } from '#world/game/Player';
import type { Gamer } from '#world/game/testing/Gamer';

type Values = Readonly<Record<string, unknown>>;

/**
 * Attributes that the client gets in other messages: the face with the role's identity, the builds with the guild's list of members, and
 * the others with the player's own guild.
 */
const SAID_OTHERWISE: readonly number[] = [
  Attr.lookFace,
  Attr.highGuildBuilds,
  Attr.guildContributionTotal,
  ...GUILD_SKILLS.map(({ attribute }) => attribute),
];

/** What the server has said last can take so long until a slow device has read it. */
const ON_ITS_WAY_MS = 3000;

/** The differences that do not go away by themselves, because the last answers are still on their way. */
export async function lastingDifferences(player: Gamer): Promise<string[]> {
  await player.wait(1000);
  for (let waited = 0; waited < ON_ITS_WAY_MS && compareModels(player.record).length; waited += 500) await player.wait(500);
  return compareModels(player.record);
}

/** The differences between the client's and the server's data of the player: attributes, items, equipment, heroes and formations. */
export function compareModels({ attributes, items, equipment, heroes, formations }: Player): string[] {
  const { Bag } = ZXComAttrMgr.Ins;
  const cards = ZxCardMgr.Ins.GetCInfoAll();
  const forms = ZxFormMgr.Ins.GetFormAll();
  const ids = Object.keys(attributes).map(Number);
  const known = ids.filter((id) => isAttribute(id) && !SAID_OTHERWISE.includes(id));
  return [
    ...known.flatMap((id) => differences(`attribute ${id}`, { value: ZXComAttrMgr.Ins.Query(id) }, { value: attributes[id] })),
    ...Object.values(items).flatMap(({ ID, TypeID, amount }) =>
      differences(`item ${TypeID}`, { amount: Bag.Find(ID, TypeID)?.Amount }, { amount }),
    ),
    ...Object.values(equipment).flatMap(({ ID, TypeID, owner }) =>
      differences(`equipment ${ID} of type ${TypeID}`, { owner: Bag.Find(ID, TypeID)?.Owner }, { owner }),
    ),
    ...differences('heroes', { number: cards.size }, { number: Object.keys(heroes).length }),
    ...Object.values(heroes).flatMap((hero) => differences(`hero ${hero.idCard}`, cards.get(hero.idCard) as Values | undefined, hero)),
    ...Object.values(formations).flatMap((one) => differences(`formation ${one.eForm}`, forms.get(one.eForm)?.Record, one)),
  ];
}

/** Compares only the fields that the server has. A field that the server has not set is 0 in the client. */
function differences(what: string, client: Values = {}, server: Values): string[] {
  const isSame = (a: unknown, b: unknown) => JSON.stringify(a ?? 0) === JSON.stringify(b ?? 0);
  return Object.entries(server).flatMap(([name, value]) =>
    isSame(client[name], value) || (Array.isArray(value) && !(name in client))
      ? []
      : `${what}: ${name} is ${JSON.stringify(client[name])} in the client, ${JSON.stringify(value)} at the server`,
  );
}
