import { WndContest5v5Ready } from '#game/ui/pvp/contest/WndContest5v5Ready';
import { FormType } from '#wire/FormType';
import { opener } from '#world/game/testing/road';

opener('WndContest5v5Ready', (player) => {
  const maps = player.server.tables.rows('s_sgmap');
  const widest = maps.reduce((most, map) => (map.sk_battle_field_num > (most.sk_battle_field_num ?? 0) ? map : most));
  WndContest5v5Ready.Ins.Open(widest.sk_id, FormType.voidTower1);
});
