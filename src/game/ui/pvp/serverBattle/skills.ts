import type { s_server_battle_extra_skill_item } from '#game/data/tables/s_server_battle_extra_skill';

/** Some skills give an extra skill once they were collected often enough. The results are sorted by the ids of the collected skills. */
export function extraSkillsOf(
  collected: readonly number[],
  rowOf: (skill: number) => s_server_battle_extra_skill_item | undefined,
): number[] {
  return [...new Set(collected)]
    .sort((a, b) => a - b)
    .flatMap((skill) => {
      const row = rowOf(skill);
      return row && collected.filter((one) => one === skill).length >= row.sk_skill_num ? row.sk_extra_skill : [];
    });
}
