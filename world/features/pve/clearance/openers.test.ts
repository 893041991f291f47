import { WndClearanceRewardVoid } from '#game/ui/pve/clearance/WndClearanceRewardVoid';
import { AchieveType } from '#wire/AchieveType';
import { opener } from '#world/game/testing/road';

opener('WndClearanceRewardVoid', () => WndClearanceRewardVoid.Ins.Open(AchieveType.chapterRewards));
